namespace Engine.Core;

/// <summary>The device's own idea of the date, and a count of time that no user can set.</summary>
public interface IDeviceClock
{
    DateTime UtcNow { get; }

    /// <summary>Time since the device started: only ever grows while it runs.</summary>
    TimeSpan Uptime { get; }

    /// <summary>Another one after each start of the device: a count of time goes on only where it hasn't changed. Empty when unknown.</summary>
    string BootId { get; }
}

/// <summary>A device clock that stands still until it is moved.</summary>
public sealed class ManualDeviceClock : IDeviceClock
{
    public DateTime UtcNow { get; set; } = new(2030, 1, 1, 12, 0, 0, DateTimeKind.Utc);

    public TimeSpan Uptime { get; set; } = TimeSpan.FromHours(1);

    public string BootId { get; set; } = "";

    public void Advance(TimeSpan time)
    {
        UtcNow += time;
        Uptime += time;
    }
}
