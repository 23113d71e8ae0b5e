namespace Brambleholt.Core;

/// <summary>
/// What other threads have asked for since the last frame. Starts are done before stops, so that something started and
/// stopped within one frame ends up stopped.
/// </summary>
internal sealed class PendingCalls
{
    private readonly List<Action>[] _steps = [[], [], [], []];
    private readonly List<Action> _current = [];

    public enum Step
    {
        Start,
        Invoke,
        Stop,
        Cancel,
    }

    public void Add(Step step, Action call)
    {
        lock (_steps) _steps[(int)step].Add(call);
    }

    public void CallAll()
    {
        foreach (var step in _steps)
        {
            // Only the main thread comes here, and a stale count merely waits a frame.
            if (step.Count == 0) continue;
            lock (_steps)
            {
                _current.AddRange(step);
                step.Clear();
            }

            foreach (var call in _current) call();
            _current.Clear();
        }
    }

    public void Clear()
    {
        lock (_steps)
            foreach (var step in _steps) step.Clear();
    }
}
