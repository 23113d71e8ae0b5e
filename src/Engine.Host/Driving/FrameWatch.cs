using System.Diagnostics;

namespace Engine.Host.Driving;

/// <summary>
/// Stops a script at a single frame that takes many times what any has a right to: a player's game would stand still, or end for
/// want of memory, and no picture taken afterwards would show why. A slow machine alone doesn't get there.
/// </summary>
internal readonly record struct FrameWatch(long Start, long Memory)
{
    private const long Megabyte = 1 << 20;
    private const long MostMegabytes = 1000;
    private const double MostSeconds = 60.0;

    public static FrameWatch Begin() => new(Stopwatch.GetTimestamp(), Environment.WorkingSet);

    /// <summary>The frame is over.</summary>
    public void Check()
    {
        var (seconds, megabytes) = (Stopwatch.GetElapsedTime(Start).TotalSeconds, (Environment.WorkingSet - Memory) / Megabyte);
        if (megabytes > MostMegabytes) throw new ScriptException($"a single frame took {megabytes} MB of memory");
        if (seconds > MostSeconds) throw new ScriptException($"a single frame took {seconds:0} s");
    }
}
