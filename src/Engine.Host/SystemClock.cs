using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine.Host;

/// <summary>
/// The computer's date, and a count of time that changing the date doesn't touch. The count must go on while the lid is
/// closed: a park left open overnight has lived through the night.
/// </summary>
public sealed partial class SystemClock : IDeviceClock
{
    private const int LinuxBootTime = 7;
    private const int MacMonotonicTime = 4;
    private const string LinuxBootId = "/proc/sys/kernel/random/boot_id";

    private const string WindowsBootCount =
        @"HKEY_LOCAL_MACHINE\SYSTEM\CurrentControlSet\Control\Session Manager\Memory Management\PrefetchParameters";

    public DateTime UtcNow => DateTime.UtcNow;

    public TimeSpan Uptime
    {
        get
        {
            if (OperatingSystem.IsWindows()) return TimeSpan.FromMilliseconds(Environment.TickCount64);
            if (GetClockTime(OperatingSystem.IsMacOS() ? MacMonotonicTime : LinuxBootTime, out var time) == 0)
                return TimeSpan.FromSeconds(time.Seconds) + TimeSpan.FromTicks(time.Nanoseconds / 100);
            return Stopwatch.GetElapsedTime(0);
        }
    }

    public string BootId { get; } = ReadBootId();

    private static string ReadBootId()
    {
        try
        {
            if (OperatingSystem.IsWindows()) return $"{Microsoft.Win32.Registry.GetValue(WindowsBootCount, "BootId", "")}";
            return File.Exists(LinuxBootId) ? File.ReadAllText(LinuxBootId).Trim() : "";
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or System.Security.SecurityException)
        {
            return "";
        }
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetClockTime(int clock, out ClockTime time);

    [StructLayout(LayoutKind.Sequential)]
    private readonly record struct ClockTime(nint Seconds, nint Nanoseconds);
}
