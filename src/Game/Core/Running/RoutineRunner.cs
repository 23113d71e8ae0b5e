using System.Collections;

namespace Brambleholt.Core;

/// <summary>
/// Runs routines and later calls for objects that live in no scene. Any thread may ask: what comes from elsewhere is done on
/// the main thread in the next frame. Whoever makes a runner releases it, and everything it runs ends with it.
/// </summary>
public sealed class RoutineRunner : IReleasable
{
    private readonly Dictionary<IEnumerator, Routine?> _routines = new(ReferenceEqualityComparer.Instance);
    private readonly PendingCalls _pending = new();
    private readonly RoutineRunnerBehaviour? _host;

    public RoutineRunner(string name)
    {
        if (!App.IsPlaying) return;
        _host = new RoutineRunnerBehaviour();
        Stage.Kept.Add(new Node(name, _host));
        _host.Run(HandlePendingRoutines());
    }

    public bool IsOnMainThread => _host?.ThreadId == Environment.CurrentManagedThreadId;

    private bool IsAvailable => _host is { Destroyed: false };

    public void StartRoutine(IEnumerator routine)
    {
        if (!IsAvailable) Refuse(Log.Warning, "RoutineRunner is already destroyed. Cannot start a new routine.");
        else if (!IsOnMainThread) _pending.Add(PendingCalls.Step.Start, () => StartRoutine(routine));
        else if (!_routines.TryAdd(routine, null)) Log.Warning($"Routine '{routine}' already started. Cannot start again.");
        else
        {
            var running = _host!.Run(RunToEnd(routine));
            if (_routines.ContainsKey(routine)) _routines[routine] = running;
        }
    }

    public void StopRoutine(IEnumerator routine)
    {
        if (!IsAvailable) return;
        if (!IsOnMainThread) _pending.Add(PendingCalls.Step.Stop, () => StopRoutine(routine));
        else if (_routines.Remove(routine, out var running)) running?.Stop();
        else Log.Warning($"Routine '{routine}' didn't start. Cannot stop it.");
    }

    /// <summary>Calls once, in a later frame at the earliest. The same action may wait several times over.</summary>
    public void Invoke(Action action, float time = 0f, bool realTime = false)
    {
        if (!IsAvailable) Refuse(Log.Error, "RoutineRunner is already destroyed. Cannot invoke.");
        else if (!IsOnMainThread) _pending.Add(PendingCalls.Step.Invoke, () => Invoke(action, time, realTime));
        else ActionInvoker.Invoke(_host!, () => action(), time, realTime);
    }

    public void InvokeRepeating(Action action, float time, float repeatRate, bool realTime = false)
    {
        if (!IsAvailable) Refuse(Log.Error, "RoutineRunner is already destroyed. Cannot invoke-repeating.");
        else if (!IsOnMainThread) _pending.Add(PendingCalls.Step.Invoke, () => InvokeRepeating(action, time, repeatRate, realTime));
        else ActionInvoker.InvokeRepeating(_host!, action, time, repeatRate, realTime);
    }

    /// <summary>Ends a repeating call.</summary>
    public void CancelInvoke(Action action)
    {
        if (!IsAvailable) return;
        if (!IsOnMainThread) _pending.Add(PendingCalls.Step.Cancel, () => CancelInvoke(action));
        else ActionInvoker.CancelInvoke(action);
    }

    /// <summary>Asks a server and hands over whatever came of it, good or bad.</summary>
    public void SendWebRequest(WebCall call, Action<WebRequest>? callback) => StartRoutine(SendWebRequestRoutine(call, callback));

    public void Release()
    {
        _host?.Node.Destroy();
        _routines.Clear();
        _pending.Clear();
    }

    private static IEnumerator SendWebRequestRoutine(WebCall call, Action<WebRequest>? callback)
    {
        using var request = WebRequest.Send(call);
        // Even an answer that is there at once waits until whoever has asked is ready to hear it.
        do yield return null;
        while (!request.IsDone);
        callback?.Invoke(request);
    }

    private static void Refuse(Action<string> log, string message)
    {
        if (App.IsPlaying) log(message);
    }

    private IEnumerator RunToEnd(IEnumerator routine)
    {
        yield return routine;
        _routines.Remove(routine);
    }

    private IEnumerator HandlePendingRoutines()
    {
        while (true)
        {
            _pending.CallAll();
            yield return null;
        }
    }
}
