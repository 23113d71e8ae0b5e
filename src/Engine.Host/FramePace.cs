using System.Diagnostics;
using Raylib_cs;

namespace Engine.Host;

/// <summary>
/// When to begin a frame: as late as it can be and still be ready when the screen takes it, so that it shows what was done last.
/// </summary>
internal sealed class FramePace
{
    /// <summary>For a frame that takes a little longer than those before.</summary>
    private static readonly TimeSpan SpareTime = TimeSpan.FromMilliseconds(2);

    /// <summary>How much of a long frame's time the next one is still expected to take.</summary>
    private const double Memory = 0.98;

    /// <summary>The window may be carried to another screen.</summary>
    private const int FramesBetweenLooks = 300;

    /// <summary>Of screens that don't tell.</summary>
    private const double UsualRate = 60.0;

    private TimeSpan _work;
    private long _shown;
    private int _frames;
    private double _screenRate = UsualRate;

    public bool IsDue => Stopwatch.GetElapsedTime(_shown) >= Period - _work - SpareTime;

    /// <summary>From one frame to the next: as many pictures of the screen as come nearest to the wanted rate and aren't slower.</summary>
    private TimeSpan Period => TimeSpan.FromSeconds(Math.Max(1.0, Math.Floor(_screenRate / App.TargetFrameRate + 0.05)) / _screenRate);

    /// <param name="work">How long the frame has taken until the screen could have it.</param>
    public void NoteShown(TimeSpan work)
    {
        if (_frames++ % FramesBetweenLooks == 0) _screenRate = Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor()) is var rate and > 0 ? rate : UsualRate;
        // One that hung says nothing about the next.
        var expected = _work * Memory;
        _work = work > Period ? Period : work > expected ? work : expected;
        _shown = Stopwatch.GetTimestamp();
    }
}
