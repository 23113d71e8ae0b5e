using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine.Host;

/// <summary>
/// The computer's date, and a count of time that changing the date doesn't touch. The count must go on while the lid is
/// closed: a park left open overnight has lived through the night.
/// </summary>
public sealed partial class SystemClock : IDeviceClock
{
    private const int BootTime = 7;

    public DateTime UtcNow => DateTime.UtcNow;

    public TimeSpan Uptime
    {
        get
        {
            if (OperatingSystem.IsWindows()) return TimeSpan.FromMilliseconds(Environment.TickCount64);
            if (OperatingSystem.IsLinux() && GetClockTime(BootTime, out var time) == 0)
                return TimeSpan.FromSeconds(time.Seconds) + TimeSpan.FromTicks(time.Nanoseconds / 100);
            return Stopwatch.GetElapsedTime(0);
        }
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetClockTime(int clock, out ClockTime time);

    [StructLayout(LayoutKind.Sequential)]
    private readonly record struct ClockTime(nint Seconds, nint Nanoseconds);
}
