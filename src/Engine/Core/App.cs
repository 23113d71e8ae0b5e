namespace Engine.Core;

/// <summary>
/// The running program, frame by frame. The host calls <see cref="Step"/> once for each frame that it draws;
/// tests call it as fast as they like, with steps of their own choosing.
/// </summary>
public static class App
{
    public static bool IsPlaying { get; private set; } = true;

    public static bool IsPaused { get; private set; }

    public static bool HasFocus { get; private set; } = true;

    public static int TargetFrameRate { get; set; } = 60;

    /// <summary>
    /// A still picture hides what the next frames prepare, and somebody waits for it: they follow each other as fast as they
    /// can, and only the uppermost camera draws.
    /// </summary>
    public static bool IsCovered { get; set; }

    /// <summary>
    /// Asked when somebody closes the window from outside. Whoever answers yes has a question first; null where nothing is lost.
    /// </summary>
    public static Func<bool>? AsksBeforeClosing { get; set; }

    /// <summary>The system runs short of memory: let go of what can be made again.</summary>
    public static event Action? LowMemory;

    /// <summary>Draws what the scenes show; absent when nobody looks.</summary>
    public static event Action? Drawing;

    public static void Step(float seconds)
    {
        Clock.Advance(seconds);
        Stage.Step();
        Listeners.Tell(Touches.StepCurrent);
        Lifecycle.StartNewcomers();
        Lifecycle.Frames.Call();
        Routines.Step();
        Animations.Step(Clock.Delta);
        Mixer.Pass(seconds);
        Lifecycle.LateFrames.Call();
        Input.ForgetKeys();
        LayoutQueue.Run();
        Listeners.Tell(Drawing);
        Routines.StepAtFrameEnd();
        Lifecycle.FinishDestruction();
    }

    public static void Pause(bool paused)
    {
        if (IsPaused == paused) return;
        IsPaused = paused;
        foreach (var component in Lifecycle.Listeners.ToArray()) component.TellPause(paused);
    }

    public static void Focus(bool focused)
    {
        if (HasFocus == focused) return;
        HasFocus = focused;
        foreach (var component in Lifecycle.Listeners.ToArray()) component.TellFocus(focused);
    }

    public static void TellLowMemory() => Listeners.Tell(LowMemory);

    /// <summary>Tells every component, in the order in which they joined, and lets the host close the window.</summary>
    public static void Quit()
    {
        if (!IsPlaying) return;
        foreach (var component in Lifecycle.Listeners.ToArray()) component.TellQuit();
        Prefs.FinishWriting();
        IsPlaying = false;
    }

    /// <summary>Back to the moment before the first frame. For tests, and for a start after a crash.</summary>
    public static void Reset()
    {
        Routines.Clear();
        Stage.Clear();
        Lifecycle.Clear();
        LayoutQueue.Clear();
        DrawnWorld.Clear();
        UiScreens.Clear();
        Input.Clear();
        Animations.Clear();
        Mixer.Clear();
        Probes.Clear();
        PlayerFolder.Files = null;
        Display.Reset();
        Clock.Reset();
        IsPlaying = true;
        IsPaused = IsCovered = false;
        HasFocus = true;
        LowMemory = Drawing = null;
        AsksBeforeClosing = null;
    }
}
