using System.Diagnostics;

namespace Engine.Host;

/// <summary>The computer's date, and a count of time that changing the date doesn't touch.</summary>
public sealed class SystemClock : IDeviceClock
{
    public DateTime UtcNow => DateTime.UtcNow;

    public TimeSpan Uptime => Stopwatch.GetElapsedTime(0);
}
