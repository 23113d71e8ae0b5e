/*
 * Runs script commands inside the game's frame loop. Begin hooks the player to the host; from then
 * on each starting frame calls Step, which advances Play by one step. Play takes line after line,
 * Guarded runs one line and turns its errors into Failure, and Do picks the iterator that carries
 * the command out. Nested iterators are advanced by hand, as nothing else would run them. Pictures
 * go the other way: Shoot leaves a path in _shot, and SaveShot, called after drawing, saves the
 * picture and clears it.
 */
using System.Collections;
using System.Diagnostics;
using System.Globalization;
using Raylib_cs;

namespace Engine.Host.Driving;

/// <summary>
/// Plays a script, a step each frame. Fingers enter where the window's own do, so whatever would stop a player's finger
/// stops this one.
/// </summary>
public sealed class ScriptPlayer(DesktopHost host, IEnumerable<ScriptLine> script, PlayedClock clock)
{
    /// <summary>
    /// Seconds of game time that "wait" and "gone" allow when the line names no limit.
    /// </summary>
    private const float Patience = 60f;
    /// <summary>
    /// The most frames a shot waits for pictures that are still loading.
    /// </summary>
    private const int FramesForPictures = 120;

    /// <summary>Whoever only waits needs to see little.</summary>
    private const int FramesForAGlance = 15;

    /// <summary>What he did just before may open a window, and he sees every frame of that.</summary>
    private const float SecondsOfInterest = 0.3f;

    /// <summary>
    /// Made at the first Step, so no command runs before the first frame starts.
    /// </summary>
    private IEnumerator? _play;
    /// <summary>
    /// Set from the moment Shoot asks for a picture until SaveShot has saved it.
    /// </summary>
    private string? _shot;
    /// <summary>
    /// Begins at the start of the process, so the first "clock" line includes the time the program
    /// took to launch.
    /// </summary>
    private DateTime _lastClock = Process.GetCurrentProcess().StartTime;

    /// <summary>Somebody types the commands: he is asked for each, and one that fails doesn't end the game.</summary>
    public bool IsLive { get; init; }

    /// <summary>Where the script stopped, if it didn't come to its end.</summary>
    public string? Failure { get; private set; }

    /// <summary>
    /// To be called once: a second call would advance the script twice a frame and print each
    /// notice twice.
    /// </summary>
    public void Begin()
    {
        host.FrameStarting += Step;
        host.FrameDrawn += SaveShot;
        Notifier.Notified += static text => Console.WriteLine($"notice: {text}");
        Notifier.LeftForLater += static notices =>
        {
            foreach (var notice in notices) Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"notice in {notice.Seconds:0} s: {notice.Text}"));
        };
    }

    /// <summary>
    /// Once Play has ended, MoveNext does nothing, so frames that still come before the game closes
    /// do no harm.
    /// </summary>
    private void Step()
    {
        _play ??= Play();
        _play.MoveNext();
    }

    private IEnumerator Play()
    {
        if (IsLive) Console.WriteLine("ready");
        // With typed commands this blocks until a line comes, which is what makes the game stand
        // still.
        foreach (var line in script)
        {
            var step = Guarded(line);
            while (step.MoveNext()) yield return step.Current;
            // A typed command's failure is printed in place of "ready" and cleared, so the check
            // below ends only scripts that nobody types.
            if (IsLive)
            {
                Console.WriteLine(Failure ?? "ready");
                Failure = null;
            }

            if (Failure is not null) break;
        }

        App.Quit();
    }

    /// <summary>
    /// C# allows no yield inside a try that has a catch, so the command advances within it and its
    /// step is handed on after it.
    /// </summary>
    private IEnumerator Guarded(ScriptLine line)
    {
        IEnumerator? command = null;
        var watch = FrameWatch.Begin();
        while (true)
        {
            try
            {
                // Measures from the last yield to now, that is, the rest of that frame and the
                // start of this one. At the first pass next to nothing has gone by.
                watch.Check();
                // Do reads most of its words at once, so a missing or misspelt one is caught here
                // as well as errors from later steps.
                command ??= Do(line);
                if (!command.MoveNext()) yield break;
            }
            catch (Exception exception) when (exception is ScriptException or FormatException or IndexOutOfRangeException)
            {
                var reason = exception is ScriptException ? exception.Message : "this isn't how the command is written; see ./drive --help";
                Failure = $"{line}: {reason}";
                yield break;
            }

            watch = FrameWatch.Begin();
            yield return command.Current;
        }
    }

    /// <summary>
    /// A missing word shows as IndexOutOfRangeException, which Guarded reports as wrong usage.
    /// Cases with a number come before the general ones: "wait 2.5" pauses, "wait Close" looks for
    /// a node. Places given to tap, hold, drag and pinch are looked up once, before the gesture,
    /// and don't follow a node that moves.
    /// </summary>
    private IEnumerator Do(ScriptLine line)
    {
        var words = line.Words;
        switch (line.Command)
        {
            case "wait" when TryNumber(words[0], out var seconds): return Pause(seconds);
            case "wait": return WaitFor(words[0], words.Length > 1 ? Number(words[1]) : Patience, shows: true);
            case "gone": return WaitFor(words[0], words.Length > 1 ? Number(words[1]) : Patience, shows: false);
            case "tap": return ScriptFingers.Press(Find(words[0]), 0f);
            case "hold": return ScriptFingers.Press(Find(words[0]), Number(words[1]));
            case "drag" when TryNumber(words[^1], out var seconds): return ScriptFingers.Drag([.. words[..^1].Select(Find)], seconds);
            case "drag": return ScriptFingers.Drag([.. words.Select(Find)], 0.3f);
            case "follow": return Follow(words[0], words[1], Number(words[2]), words.Length > 3 ? words[3] : null);
            case "pinch": return ScriptFingers.Pinch(Find(words[0]), Number(words[1]));
            case "type": return Now(() => Touch.Input.Type(words[0].Trim('"')));
            case "key": return Now(() => Touch.Input.Press(Enum.TryParse<Key>(words[0], true, out var key) ? key : throw new FormatException()));
            case "shot": return Shoot(words[0]);
            case "print": return Now(() => Print(words.Length > 0 ? words : [.. Probes.Names]));
            case "assert": return Now(() => Assert(words));
            case "skip": return Now(() => Leave(TimeSpan.FromSeconds(Number(words[0]))));
            case "away": return StayAway(Number(words[0]));
            case "clock": return Now(() => TellTime(words[0].Trim('"')));
            case "resize": return Resize(words[0]);
            case "quit": return Now(App.Quit);
            default: throw new ScriptException("there is no such command; see ./drive --help");
        }
    }

    private void TellTime(string name)
    {
        var now = DateTime.Now;
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name,-44}{(now - _lastClock).TotalSeconds,10:0.00} s"));
        _lastClock = now;
    }

    /// <summary>
    /// The action runs at the first step, inside Guarded's try, and the next command has to wait a
    /// frame.
    /// </summary>
    private static IEnumerator Now(Action action)
    {
        action();
        yield return null;
    }

    /// <summary>The player turns to something else for a while.</summary>
    private void Leave(TimeSpan time)
    {
        // The clock jumps between pause and resume, so whatever the game does on coming back
        // already reads the later time.
        App.Focus(false);
        App.Pause(true);
        clock.Skip(time);
        App.Pause(false);
        App.Focus(true);
    }

    /// <summary>The game goes on, and nobody looks at it.</summary>
    private IEnumerator StayAway(float seconds)
    {
        host.IsLeft = true;
        var pause = Pause(seconds);
        while (pause.MoveNext()) yield return pause.Current;
        host.IsLeft = false;
        yield return null;
    }

    private IEnumerator Pause(float seconds)
    {
        var start = Clock.UnscaledTime;
        while (Clock.UnscaledTime < start + seconds)
        {
            // A pause of 2.5 s draws every frame for its first 0.3 s and then one in 15.
            host.DrawEvery = Clock.UnscaledTime < start + SecondsOfInterest ? 1 : FramesForAGlance;
            yield return null;
        }

        host.DrawEvery = 1;
    }

    private static IEnumerator WaitFor(string what, float seconds, bool shows)
    {
        var end = Clock.UnscaledTime + seconds;
        // Loops while what is seen differs from what is wanted. This is tested before the time
        // limit, so what comes in the last frame still counts.
        while (TryFind(what) is not null != shows)
        {
            if (Clock.UnscaledTime > end) throw new ScriptException($"{what} {(shows ? "didn't show" : "still shows")} after {seconds} s");
            yield return null;
        }

        // What has just come may still be on the move.
        yield return null;
    }

    /// <summary>Does what a pointer asks for, as somebody would who sees nothing else.</summary>
    private IEnumerator Follow(string pointer, string goal, float seconds, string? until)
    {
        const float aMoment = 0.8f;
        var end = Clock.UnscaledTime + seconds;
        // Without a last word, running out of time is a normal end; with one it is a failure. The
        // limit is looked at only between gestures, so the last drag and pause may run past it.
        while (until is null || TryFind(until) is null)
        {
            if (Clock.UnscaledTime > end)
            {
                if (until is null) yield break;
                throw new ScriptException($"{until} didn't show after {seconds} s");
            }

            if (TryFind(pointer) is { } from)
            {
                // Both places are looked up anew each round, as the pointer may have moved on.
                var step = TryFind(goal) is { } to ? ScriptFingers.Drag([from, to], aMoment) : ScriptFingers.Press(from, 0f);
                while (step.MoveNext()) yield return null;
            }

            var rest = Pause(aMoment);
            while (rest.MoveNext()) yield return null;
        }
    }

    private IEnumerator Shoot(string path)
    {
        // Pictures that are still being read would be missing.
        for (var frame = 0; frame < FramesForPictures && (frame < 2 || host.Renderer.WaitingPictures > 0); frame++)
        {
            // Loading needs real time, and frames may pass faster than that.
            Thread.Sleep(host.Renderer.WaitingPictures > 0 ? 5 : 0);
            yield return null;
        }

        // Waiting until the path is cleared keeps the next command from changing the scene before
        // it is saved.
        _shot = path.Trim('"');
        while (_shot is not null) yield return null;
    }

    private static IEnumerator Resize(string size)
    {
        var parts = size.Split('x');
        Raylib.SetWindowSize(int.Parse(parts[0], CultureInfo.InvariantCulture), int.Parse(parts[1], CultureInfo.InvariantCulture));
        for (var frame = 0; frame < 5; frame++) yield return null;
    }

    private void SaveShot()
    {
        if (_shot is not { } path) return;
        DesktopHost.SaveScreenshot(path);
        Console.WriteLine($"shot {path}");
        _shot = null;
    }

    private static void Print(string[] names)
    {
        foreach (var name in names) Console.WriteLine($"{name} = {Read(name)}");
    }

    private static string Read(string name) =>
        Probes.TryRead(name) ?? throw new ScriptException($"there is no value '{name}'; there are: {string.Join(", ", Probes.Names)}");

    /// <summary>
    /// One word asks whether something shows; three compare a value. Two fail at words[2] and count
    /// as wrong usage.
    /// </summary>
    private static void Assert(string[] words)
    {
        if (words.Length == 1)
        {
            if (TryFind(words[0]) is null) throw new ScriptException($"{words[0]} doesn't show");
            return;
        }

        var found = Read(words[0]);
        var expected = words[2].Trim('"');
        // Compared as numbers only if both sides are: 1000 is then more than 200, while as text it
        // would come first.
        var order = TryNumber(found, out var a) && TryNumber(expected, out var b) ? a.CompareTo(b) : string.CompareOrdinal(found, expected);
        var holds = words[1] switch
        {
            "=" => order == 0,
            "!=" => order != 0,
            "<" => order < 0,
            ">" => order > 0,
            "<=" => order <= 0,
            ">=" => order >= 0,
            _ => throw new FormatException(),
        };
        if (!holds) throw new ScriptException($"{words[0]} is {found}");
    }

    private static Vector2 Find(string what) => TryFind(what) ?? throw new ScriptException($"{what} doesn't show");

    /// <summary>
    /// Null means that it doesn't show. A quoted word is a text, "X,Y" a point, anything else a
    /// node; a point is found at any time.
    /// </summary>
    private static Vector2? TryFind(string what)
    {
        if (what.StartsWith('"')) return ScreenPlace.FindText(what.Trim('"')) is { } label ? ScreenPlace.Of(label.Node) : null;
        var comma = what.IndexOf(',');
        // Script points count from the top, places here from the bottom. With a design of 1280 ×
        // 720 and a window of 1920 × 1080, 640,180 becomes 960,810.
        if (comma > 0 && TryNumber(what[..comma], out var x) && TryNumber(what[(comma + 1)..], out var y))
            return new Vector2(x / Display.DesignWidth * Display.Width, (1f - y / Display.DesignHeight) * Display.Height);
        return ScreenPlace.FindNode(what) is { } node ? ScreenPlace.Of(node) : null;
    }

    /// <summary>
    /// This style takes no thousands separators, so "640,500" stays a point and isn't read as a
    /// drag's seconds.
    /// </summary>
    private static bool TryNumber(string word, out float number) => float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out number);

    private static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);
}
