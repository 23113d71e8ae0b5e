namespace Brambleholt.World;

/// <summary>Somebody who works in the park, until the end of the shift.</summary>
public sealed class EmployeeWalker : Walker
{
    private readonly RoutineAction _workProcess;

    public EmployeeWalker(WalkerProperties walkerProperties, WalkerDependencies dependencies) : base(walkerProperties, dependencies) =>
        _workProcess = new RoutineAction(
            dependencies.Services.RoutineRunner, dependencies.WalkersProperties.EmployeeWorkDurationRangeInSeconds.PickRandom(), Remove);

    protected override void OnRemoved()
    {
        _workProcess.CancelAction();
        base.OnRemoved();
    }
}
