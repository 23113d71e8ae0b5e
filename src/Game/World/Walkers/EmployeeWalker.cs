/*
 * Keeps a worker in the park until a randomly drawn end of shift, which Live checks against the
 * time it is given.
 */
namespace Brambleholt.World;

/// <summary>Somebody who works in the park, until the end of the shift.</summary>
public sealed class EmployeeWalker : Walker
{
    private readonly WalkersProperties _numbers;
    private DateTime _workEnd;

    public EmployeeWalker(WalkerProperties walkerProperties, WalkerDependencies dependencies) : base(walkerProperties, dependencies)
    {
        _numbers = dependencies.WalkersProperties;
        // Needs _numbers, so it comes after that is set.
        BeginShift();
    }

    /// <summary>
    /// Draws a new end; the old one, already past, would have him removed at the next Live.
    /// </summary>
    public override void ComeBack(WalkerProperties walkerProperties)
    {
        base.ComeBack(walkerProperties);
        BeginShift();
    }

    public override void Live(DateTime now)
    {
        if (_workEnd <= now) Remove();
    }

    private void BeginShift() => _workEnd = AntiCheatDateTime.UtcNow.AddSeconds(_numbers.EmployeeWorkDurationRangeInSeconds.PickRandom());
}
