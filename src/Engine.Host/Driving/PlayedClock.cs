namespace Engine.Host.Driving;

/// <summary>A device clock for scripts: it begins at a given date, goes with the game's frames and can be moved ahead.</summary>
public sealed class PlayedClock(DateTime start) : IDeviceClock
{
    private TimeSpan _skipped;

    public DateTime UtcNow => start + Uptime;

    public TimeSpan Uptime => TimeSpan.FromSeconds(Clock.UnscaledTime) + _skipped;

    /// <summary>The count begins anew with each script.</summary>
    public string BootId { get; } = Guid.NewGuid().ToString();

    public void Skip(TimeSpan time) => _skipped += time;
}
