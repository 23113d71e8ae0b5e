namespace Brambleholt.Tests;

/// <summary>
/// A fresh engine without a window for one test: time moves only by <see cref="Step"/>, and an exception or error that
/// nobody expected fails the test at its end.
/// </summary>
public sealed class HeadlessApp : IDisposable
{
    private readonly List<LogEntry> _log = [];

    public HeadlessApp()
    {
        Device = new ManualDeviceClock();
        Clock.Device = Device;
        App.Reset();
        // What another test has chosen is nobody else's taste.
        Prefs.Close();
        Rng.Seed(1);
        Log.Received += Write;
    }

    public ManualDeviceClock Device { get; }

    /// <summary>So far: other threads may have more to say meanwhile.</summary>
    public IReadOnlyList<LogEntry> Entries
    {
        get
        {
            lock (_log) return [.. _log];
        }
    }

    public IEnumerable<string> Errors => Entries.Where(entry => entry.Kind >= LogKind.Error).Select(entry => entry.Text);

    /// <summary>A root that is awake, for nodes that belong to no scene.</summary>
    public Node Root => Stage.Kept;

    public void Step(float seconds = 1f / 60f, int times = 1)
    {
        for (var i = 0; i < times; i++)
        {
            Device.Advance(TimeSpan.FromSeconds(seconds));
            App.Step(seconds);
        }
    }

    /// <summary>One finger moves, and a frame passes.</summary>
    public void Finger(FingerPhase phase, Vector2 place, int finger = 1)
    {
        Input.Feed(new FingerEvent(finger, phase, place));
        Step();
    }

    /// <summary>A finger goes down at the first place, over the others, and up at the last, all within a frame.</summary>
    public void Touch(params ReadOnlySpan<(float X, float Y)> way)
    {
        Feed(FingerPhase.Down, way[0]);
        foreach (var place in way[1..]) Feed(FingerPhase.Move, place);
        Feed(FingerPhase.Up, way[^1]);
        Step();
        static void Feed(FingerPhase phase, (float X, float Y) place) => Input.Feed(new FingerEvent(0, phase, new Vector2(place.X, place.Y)));
    }

    /// <summary>Frames of a sixtieth until a condition holds, or a failure after so many seconds of game time.</summary>
    public void StepUntil(Func<bool> condition, float seconds = 30f)
    {
        for (var frame = 0; frame < seconds * 60f; frame++)
        {
            if (condition()) return;
            Step();
        }

        Assert.Fail($"Nothing came of it within {seconds} s.");
    }

    /// <summary>
    /// Frames until something has come of what other threads, a server or a disk do. That takes real time, more of it on a busy machine,
    /// and no number of frames stands for it.
    /// </summary>
    /// <param name="times">Frames between two looks.</param>
    public void WaitFor(Func<bool> condition, int times = 1)
    {
        for (var end = Environment.TickCount64 + 60_000; !condition(); Thread.Sleep(1))
        {
            Assert.True(Environment.TickCount64 < end, "It takes too long.");
            Step(times: times);
        }
    }

    /// <summary>Asks somebody for something and waits until he says that it is done.</summary>
    public void WaitFor(Action<Action> call)
    {
        var isDone = false;
        call(() => isDone = true);
        WaitFor(() => isDone);
    }

    /// <summary>Takes the errors logged so far as expected and answers their texts.</summary>
    public string[] TakeErrors()
    {
        lock (_log)
        {
            var errors = Errors.ToArray();
            _log.RemoveAll(entry => entry.Kind >= LogKind.Error);
            return errors;
        }
    }

    public void Dispose()
    {
        Resources.ClearReplacements();
        Quit();
    }

    /// <summary>The test isn't over: a new start finds the files that it has put in place of the game's own.</summary>
    public void Quit()
    {
        App.Reset();
        Log.Received -= Write;
        Assert.Empty(Errors);
    }

    private void Write(LogEntry entry)
    {
        lock (_log) _log.Add(entry);
    }
}
