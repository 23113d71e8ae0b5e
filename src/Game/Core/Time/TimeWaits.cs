namespace Brambleholt.Core;

/// <summary>Waits until a time of the game has come to a moment.</summary>
public sealed class WaitUntilTimeGroupSeconds(IBaseTimeGroup timeGroup, double endTime) : Wait
{
    public override bool KeepWaiting => timeGroup.GetTime() < endTime;
}

/// <summary>Waits while so many seconds of one of the game's times pass.</summary>
public sealed class WaitForTimeGroupSeconds(IBaseTimeGroup timeGroup, double seconds) : Wait
{
    private readonly double _endTime = timeGroup.GetTime() + seconds;

    public override bool KeepWaiting => timeGroup.GetTime() < _endTime;
}

/// <summary>Waits while so many seconds of the game's clock pass.</summary>
public sealed class WaitForUnscaledTimeSeconds(double seconds) : Wait
{
    private readonly double _endTime = Timing.UtcNow + seconds;

    public override bool KeepWaiting => Timing.UtcNow < _endTime;
}

public sealed class WaitForFrames(int count) : Wait
{
    private readonly int _endFrame = Clock.Frame + count;

    public override bool KeepWaiting => Clock.Frame < _endFrame;
}

/// <summary>Waits until the game's clock shows a date and time.</summary>
public sealed class WaitUntilUTCDateTime(DateTime end) : Wait
{
    public override bool KeepWaiting => end > AntiCheatDateTime.UtcNow;
}
