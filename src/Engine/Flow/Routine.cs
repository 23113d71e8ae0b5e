using System.Collections;

namespace Engine.Flow;

/// <summary>
/// A running enumerator. The handle stays valid and harmless after the end, and another routine may yield it to wait
/// for it. Stopping disposes what it was in the middle of, so its finally blocks run.
/// </summary>
public sealed class Routine : Wait
{
    private readonly Stack<IEnumerator> _calls = new();
    private Wait? _wait;
    private int _sleepsThrough = -1;
    private bool _isStepping;

    internal Routine(IEnumerator body) => _calls.Push(body);

    public bool IsDone { get; private set; }

    public override bool KeepWaiting => !IsDone;

    internal bool WaitsForFrameEnd => ReferenceEquals(_wait, FrameEnd);

    public void Stop()
    {
        if (IsDone) return;
        IsDone = true;
        // An enumerator can't be disposed from inside itself: the step that runs it will do it.
        if (!_isStepping) DisposeCalls();
    }

    /// <summary>Goes on if nothing holds it up; at most once a frame.</summary>
    internal void Continue()
    {
        if (IsDone || Clock.Frame <= _sleepsThrough) return;
        _isStepping = true;
        try
        {
            if (_wait is { KeepWaiting: true }) return;
            Step();
        }
        catch (Exception exception)
        {
            IsDone = true;
            Log.Exception(exception);
        }
        finally
        {
            _isStepping = false;
            if (IsDone) DisposeCalls();
        }
    }

    internal void ContinueAtFrameEnd()
    {
        _wait = null;
        _sleepsThrough = Clock.Frame - 1;
        Continue();
    }

    private void Step()
    {
        _wait = null;
        while (!IsDone)
        {
            if (!_calls.TryPeek(out var call))
            {
                IsDone = true;
                return;
            }

            if (!call.MoveNext())
            {
                _calls.Pop();
                (call as IDisposable)?.Dispose();
                continue;
            }

            switch (call.Current)
            {
                case IEnumerator inner:
                    _calls.Push(inner);
                    continue;
                case Wait { KeepWaiting: false }:
                    continue;
                case Wait wait:
                    _wait = wait;
                    break;
                case null:
                    break;
                case var other:
                    throw new InvalidOperationException($"A routine yielded a {other.GetType().Name}, which nothing can wait for.");
            }

            _sleepsThrough = Clock.Frame;
            return;
        }
    }

    private void DisposeCalls()
    {
        while (_calls.TryPop(out var call))
        {
            try
            {
                (call as IDisposable)?.Dispose();
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
            }
        }
    }
}
