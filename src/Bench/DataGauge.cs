/*
 * Times saving, reading balance data and stepping a large park, and prints each result beside a
 * limit. Measure first points PlayerFolder.Files at a temporary folder, then runs the three
 * measurements one after another. They build what they need, let Time run the work repeatedly and
 * pass a median, or in one case a maximum, to Report. A ratio above 1 means that the limit is
 * exceeded; it is only printed and stops nothing.
 */
using System.Collections;
using System.Diagnostics;

namespace Bench;

/// <summary>Measures what it takes to save a large park and to read the balance data. Runs without a window.</summary>
internal static class DataGauge
{
    private const double FrameMilliseconds = 1000.0 / 60.0;
    /// <summary>
    /// Rounds that count. Time runs as many again beforehand, so work given to it happens 400 times
    /// and must bear repeating.
    /// </summary>
    private const int Rounds = 200;

    public static void Measure()
    {
        var folder = Directory.CreateTempSubdirectory("bench");
        try
        {
            PlayerFolder.Files = new FolderFiles(folder.FullName);
            Console.WriteLine($"{"",-44}{"ms",10}{"limit ms",10}{"ratio",8}");
            MeasureSaving();
            MeasureBalance();
            MeasureModel();
        }
        finally
        {
            // In a finally block, so that the app is reset and the folder deleted even when a
            // measurement throws.
            App.Reset();
            folder.Delete(recursive: true);
        }
    }

    private static void MeasureSaving()
    {
        var model = FullPark.Build(buildings: 1500, animals: 500);
        model.StorageController.Save(SaveContext.ForceSave);
        IEnumerator? saving = null;
        var root = model.StorageController.GameRoot.InternalDictionary;
        var plain = new PlainWriter(root);
        var bytes = new MemoryStream();
        long size = 0;
        var (written, floor) = Time(
            () =>
            {
                // Both writers share one stream. The size is kept here because the plain writer
                // empties the stream and fills it again.
                SaveGameSerialization.Serialize(Emptied(bytes), root);
                size = bytes.Length;
            },
            () => plain.Write(Emptied(bytes)));
        // The plain writer ran last, so the stream holds its bytes. Only the lengths are compared.
        if (bytes.Length != size) throw new InvalidOperationException("Both must write the same bytes.");
        Report($"a park of {size / 1024:N0} KB as bytes, and BinaryWriter", written, floor);
        // Only the start of the save is reported. Finish runs it to its end as the second action,
        // so each round begins with no save under way.
        Report("the frame in which it is auto-saved", Time(() => saving = StartAutoSave(model), () => Finish(saving!)).First, FrameMilliseconds);
        Report("a save that waits for the disk", Time(() => model.StorageController.Save(SaveContext.ForceSave)), FrameMilliseconds);
        model.Release();
    }

    private static IEnumerator StartAutoSave(Model model)
    {
        // The first MoveNext takes the routine to its first yield, which is the part that the
        // frame has to bear.
        var saving = model.StorageController.SaveRoutine(SaveContext.AutoSave);
        saving.MoveNext();
        return saving;
    }

    private static void Finish(IEnumerator saving)
    {
        while (saving.MoveNext()) Thread.Yield();
    }

    private static void MeasureBalance()
    {
        var text = string.Concat(Enumerable.Range(0, 12_000).Select(i => $"section{i / 20}.level{i % 20 / 5}.key{i % 5} = [Cash,{i}|Gold,{i}]\n"));
        Report("12,000 lines of balance data", Time(() => PropertiesFileParser.ParsePropertyFileFormat(text)), 60.0);
        Report("all properties of the game", Time(() => _ = new Properties([])), 60.0);
    }

    /// <summary>A park on five islands that lives, without anybody who looks at it.</summary>
    private static void MeasureModel()
    {
        var model = FullPark.Build(buildings: 1500, animals: 300);
        var slowest = 0.0;
        Report("a frame of 1,500 buildings on five islands", Time(() => App.Step(1f / 60f)), 1.0);
        for (var second = 0; second < 600; second++)
        {
            var start = Stopwatch.GetTimestamp();
            App.Step(1f);
            // The maximum and not a median, because a single slow step is what a player would
            // notice.
            slowest = Math.Max(slowest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }

        Report("the slowest second of ten minutes", slowest, FrameMilliseconds);
        model.Release();
    }

    private static MemoryStream Emptied(MemoryStream stream)
    {
        // The capacity stays, so after the first rounds the stream need not grow while the clock
        // runs.
        stream.SetLength(0);
        return stream;
    }

    private static void Report(string name, double time, double limit) => Console.WriteLine($"{name,-44}{time,10:0.00}{limit,10:0.00}{time / limit,8:0.00}");

    private static double Time(Action work) => Time(work, static () => { }).First;

    /// <summary>The medians, once everything is warm. Both take turns: whatever slows the computer slows them alike.</summary>
    private static (double First, double Second) Time(Action first, Action second)
    {
        var times = (First: new double[Rounds], Second: new double[Rounds]);
        // Negative rounds warm up and are thrown away; they must not reach the arrays, which they
        // would index below zero.
        for (var round = -Rounds; round < Rounds; round++)
        {
            var start = Stopwatch.GetTimestamp();
            first();
            var between = Stopwatch.GetTimestamp();
            second();
            if (round < 0) continue;
            times.First[round] = Stopwatch.GetElapsedTime(start, between).TotalMilliseconds;
            times.Second[round] = Stopwatch.GetElapsedTime(between).TotalMilliseconds;
        }

        Array.Sort(times.First);
        Array.Sort(times.Second);
        return (times.First[Rounds / 2], times.Second[Rounds / 2]);
    }
}
