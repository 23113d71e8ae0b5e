using System.Collections;

namespace Brambleholt.Support;

/// <summary>
/// Calls an action later, or again and again, as a routine of a component; never within the call that asks for it. An action
/// is registered once for the whole game, and a call happens only while it is registered.
/// </summary>
public static class ActionInvoker
{
    private static readonly Dictionary<Action, Routine> InvokeMethods = [];

    public static void Invoke(Component host, Action action, float time, bool realtime = false) =>
        Schedule(host, action, Once(action, After(time, realtime)));

    public static void InvokeNextFrame(Component host, Action action) => Schedule(host, action, Once(action, null));

    public static void InvokeRepeating(Component host, Action action, float time, float repeatRate, bool realtime = false) =>
        Schedule(host, action, Repeat(action, time, repeatRate, realtime));

    public static bool IsInvoking(Action action) => InvokeMethods.TryGetValue(action, out var routine) && !routine.IsDone;

    public static void CancelInvoke(Action action)
    {
        if (InvokeMethods.Remove(action, out var routine)) routine.Stop();
    }

    /// <summary>A call that is already under way goes on: whichever comes first makes the call.</summary>
    private static void Schedule(Component host, Action action, IEnumerator call)
    {
        if (IsInvoking(action)) Log.Warning($"[ActionInvoker] Overriding enumerator for action '{action.Method}'.");
        // Hosts that ended took their routines with them.
        foreach (var (old, routine) in InvokeMethods)
            if (routine.IsDone) InvokeMethods.Remove(old);
        InvokeMethods[action] = host.Run(call);
    }

    private static IEnumerator Once(Action action, Wait? wait)
    {
        yield return wait;
        if (InvokeMethods.Remove(action)) action();
    }

    private static IEnumerator Repeat(Action action, float time, float repeatRate, bool realtime)
    {
        yield return After(time, realtime);
        while (InvokeMethods.ContainsKey(action))
        {
            action();
            yield return After(repeatRate, realtime);
        }
    }

    /// <summary>At least a frame.</summary>
    private static Wait? After(float seconds, bool realtime) =>
        seconds <= 0f ? null : realtime ? Wait.RealSeconds(seconds) : Wait.Seconds(seconds);
}
