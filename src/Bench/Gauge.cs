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
    private const int Frames = 200;

    private static readonly double[] Times = new double[Frames];
    private static readonly double[] OwnTimes = new double[Frames];

    private int _frame;

    public static void PrintHead() =>
        Console.WriteLine($"{"",-44}{"frame ms",10}{"ours ms",9}{"floor ms",10}{"ratio",8}{"calls",8}{"vertices",10}{"bytes/frame",13}");

    public void Measure(string name, Action<Node> build, Action<Node>? eachFrame = null)
    {
        var root = new Node(name);
        Stage.Kept.Add(root);
        build(root);
        for (var i = 0; i < WarmUpFrames || host.Renderer.WaitingPictures > 0; i++) RunFrame();

        var allocated = GC.GetAllocatedBytesForCurrentThread();
        var frame = MedianOf(RunFrame);
        Array.Sort(OwnTimes);
        var ours = OwnTimes[Frames / 2];
        allocated = (GC.GetAllocatedBytesForCurrentThread() - allocated) / Frames;
        var (calls, vertices) = (host.Renderer.DrawCalls, host.Renderer.VertexCount);
        var floor = MedianOf(RunBareFrame);
        Console.WriteLine($"{name,-44}{frame,10:0.00}{ours,9:0.00}{floor,10:0.00}{frame / floor,8:0.00}{calls,8}{vertices,10}{allocated,13}");
        root.Destroy();
        RunFrame();

        void RunFrame()
        {
            eachFrame?.Invoke(root);
            host.RunFrame();
            OwnTimes[_frame++ % Frames] = host.OwnTime.TotalMilliseconds;
        }
    }

    /// <summary>How long the frame takes in which something large appears, pictures and letters included.</summary>
    public void MeasureFirst(string name, Action<Node> build)
    {
        var start = Stopwatch.GetTimestamp();
        var root = new Node(name);
        build(root);
        Stage.Kept.Add(root);
        host.RunFrame();
        Console.WriteLine($"{name,-44}{Stopwatch.GetElapsedTime(start).TotalMilliseconds,10:0.00}");
        root.Destroy();
        for (var i = 0; i < WarmUpFrames; i++) host.RunFrame();
    }

    private void RunBareFrame()
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        host.Renderer.Repeat();
        Raylib.EndDrawing();
    }

    private static double MedianOf(Action frame)
    {
        for (var i = 0; i < Frames; i++)
        {
            var start = Stopwatch.GetTimestamp();
            frame();
            Times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }

        Array.Sort(Times);
        return Times[Frames / 2];
    }
}
