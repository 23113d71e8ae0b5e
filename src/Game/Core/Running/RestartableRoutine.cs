/*
 * Asks a factory for a fresh routine at each start, and hides whether a runner or a component
 * carries it. The _routine field is the state that IsPlaying reads: set on start, and cleared by
 * StopRoutine or, at the natural end, by RunToEnd.
 */
using System.Collections;

namespace Brambleholt.Core;

/// <summary>A routine that can be stopped and begun anew, on a runner or on a component that is active.</summary>
public sealed class RestartableRoutine
{
    private readonly Func<IEnumerator> _getRoutine;
    private readonly Action<IEnumerator> _start;
    private readonly Action<IEnumerator> _stop;
    private IEnumerator? _routine;

    public RestartableRoutine(RoutineRunner runner, Func<IEnumerator> getRoutine)
    {
        _getRoutine = getRoutine;
        _start = runner.StartRoutine;
        _stop = runner.StopRoutine;
    }

    public RestartableRoutine(Component component, Func<IEnumerator> getRoutine)
    {
        // Shared by both lambdas, since a component's routine is stopped through what Run
        // returned, not through the enumerator.
        Routine? running = null;
        _getRoutine = getRoutine;
        _start = routine => running = component.Node.ActiveInTree ? component.Run(routine) : null;
        _stop = _ => running?.Stop();
    }

    public bool IsPlaying => _routine is not null;

    public void StartRoutine(bool restartIfPlaying)
    {
        if (IsPlaying && !restartIfPlaying) return;
        StopRoutine();
        _routine = RunToEnd();
        // The field is set before this call, so that a routine ending within it can clear the
        // field for good.
        _start(_routine);
    }

    public void StopRoutine()
    {
        if (_routine is null) return;
        _stop(_routine);
        _routine = null;
    }

    public void Release() => StopRoutine();

    private IEnumerator RunToEnd()
    {
        yield return _getRoutine();
        _routine = null;
    }
}
