using System.Diagnostics;
using Engine.Host;
using Raylib_cs;

namespace Bench;

/// <summary>
/// Measures scenes as a player's computer would run them, frame after frame without a pause, beside a bare loop that only
/// sends the same vertices again.
/// </summary>
internal sealed class Gauge(DesktopHost host)
{
    private const int WarmUpFrames = 60;

    /// <summary>New faces keep coming into sight for a while, and each of their pictures is painted once.</summary>
    private const int MostWarmUpFrames = 2400;

    /// <summary>One frame of so many shows all pictures that there are, in a fraction of the time.</summary>
    private const int DrawnWhileWarmingUp = 3;

    private const int Frames = 600;
    private const int BareFrames = 200;

    private static readonly TimeSpan LongestFrame = TimeSpan.FromSeconds(1.0 / 60.0);

    private static readonly double[] Times = new double[Frames];
    private static readonly double[] OwnTimes = new double[Frames];
    private static readonly long[] Allocated = new long[Frames];

    private int _frame;

    /// <summary>The last columns tell what a frame allocates: the median, how many of the frames did at all, and the most that one did.</summary>
    public static void PrintHead() =>
        Console.WriteLine($"{"",-44}{"frame ms",10}{"ours ms",9}{"floor ms",10}{"ratio",8}{"calls",8}{"vertices",10}{"bytes",8}{"frames",8}{"most",8}");

    public void Measure(string name, Action<Node> build, Action<Node>? eachFrame = null)
    {
        var root = new Node(name);
        Stage.Kept.Add(root);
        build(root);
        host.DrawEvery = DrawnWhileWarmingUp;
        WarmUp(RunFrame);
        host.DrawEvery = 1;
        for (var i = 0; i < WarmUpFrames; i++) RunFrame();
        var frame = MedianOf(RunFrame, Frames);
        if (!App.IsPlaying)
        {
            // Frames after the end take no time, and would look like a splendid result.
            Console.Error.WriteLine("Stopped before everything was measured.");
            Environment.Exit(1);
        }

        Array.Sort(OwnTimes);
        var ours = OwnTimes[Frames / 2];
        Array.Sort(Allocated);
        // One frame that sweeps up what a hundred have left behind is one that stutters, so the median doesn't tell enough.
        var (allocated, most) = (Allocated[Frames / 2], Allocated[^1]);
        var allocating = Allocated.Count(static bytes => bytes > 0);
        var (calls, vertices) = (host.Renderer.DrawCalls, host.Renderer.VertexCount);
        // Only one camera's picture can be sent again.
        var (floor, ratio) = ("-", "-");
        if (Camera.All.Count == 1)
        {
            var bare = MedianOf(RunBareFrame, BareFrames);
            (floor, ratio) = ($"{bare:0.00}", $"{frame / bare:0.00}");
        }

        Console.WriteLine($"{name,-44}{frame,10:0.00}{ours,9:0.00}{floor,10}{ratio,8}{calls,8}{vertices,10}{allocated,8}{allocating,8}{most,8}");
        root.Destroy();
        RunFrame();

        void RunFrame()
        {
            eachFrame?.Invoke(root);
            var before = GC.GetAllocatedBytesForCurrentThread();
            host.RunFrame();
            Allocated[_frame % Frames] = GC.GetAllocatedBytesForCurrentThread() - before;
            OwnTimes[_frame++ % Frames] = host.OwnTime.TotalMilliseconds;
        }
    }

    /// <summary>How long the frame takes in which something large appears, pictures and letters included: the median of several.</summary>
    public void MeasureFirst(string name, string[] words, Action<Node, string> build)
    {
        var times = new double[words.Length];
        for (var round = 0; round < words.Length; round++)
        {
            var start = Stopwatch.GetTimestamp();
            var root = new Node(name);
            build(root, words[round]);
            Stage.Kept.Add(root);
            host.RunFrame();
            times[round] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            root.Destroy();
            for (var i = 0; i < WarmUpFrames; i++) host.RunFrame();
        }

        Array.Sort(times);
        Console.WriteLine($"{name,-44}{times[times.Length / 2],10:0.00}");
    }

    /// <summary>What a player does with something that has just opened, at sixty frames a second: how many of them come late.</summary>
    public void MeasurePlay(string name, string[] kinds, Action<Node, string> build, Action<Node> eachFrame)
    {
        const int opening = 20;
        const int frames = 180;
        var own = new List<double>();
        foreach (var kind in kinds)
        {
            var root = new Node(name);
            Stage.Kept.Add(root);
            build(root, kind);
            for (var i = 0; i < opening; i++) host.RunFrame();
            for (var i = 0; i < frames; i++)
            {
                var (start, worked) = (Stopwatch.GetTimestamp(), GetWorkedTime());
                eachFrame(root);
                host.RunFrame();
                own.Add((GetWorkedTime() - worked).TotalMilliseconds);
                if (LongestFrame - Stopwatch.GetElapsedTime(start) is { Ticks: > 0 } rest) Thread.Sleep(rest);
            }

            root.Destroy();
        }

        own.Sort();
        Console.WriteLine($"{name,-44}{"",10}{own[own.Count / 2],9:0.00}   {own.Count(static time => time > LongestFrame.TotalMilliseconds)} of {own.Count} frames late, the worst by {Math.Max(0.0, own[^1] - LongestFrame.TotalMilliseconds):0.0} ms");
    }

    /// <summary>What this thread has worked since it began. Other programs that keep the processors busy don't count, where that can be told.</summary>
    private static TimeSpan GetWorkedTime()
    {
        const string statistics = "/proc/thread-self/schedstat";
        const int nanosecondsPerTick = 100;
        return File.Exists(statistics)
            ? TimeSpan.FromTicks(long.Parse(File.ReadAllText(statistics).Split(' ')[0], System.Globalization.CultureInfo.InvariantCulture) / nanosecondsPerTick)
            : Stopwatch.GetElapsedTime(0L);
    }

    /// <summary>Until everything has been seen: for a second nothing new was needed.</summary>
    private static void WarmUp(Action frame)
    {
        for (int i = 0, quiet = 0; i < MostWarmUpFrames && quiet < WarmUpFrames; i++, quiet++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            frame();
            if (GC.GetAllocatedBytesForCurrentThread() > before) quiet = 0;
        }
    }

    private void RunBareFrame()
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        host.Renderer.Repeat();
        Raylib.EndDrawing();
    }

    private static double MedianOf(Action frame, int frames)
    {
        for (var i = 0; i < frames; i++)
        {
            var start = Stopwatch.GetTimestamp();
            frame();
            Times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }

        Array.Sort(Times, 0, frames);
        return Times[frames / 2];
    }
}
