namespace Brambleholt.Core;

/// <summary>Carries the routines of a <see cref="RoutineRunner"/> through every change of scene.</summary>
internal sealed class RoutineRunnerBehaviour : Component
{
    public int ThreadId { get; } = Environment.CurrentManagedThreadId;

    public bool Destroyed => !Alive;
}
