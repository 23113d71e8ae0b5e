namespace Engine.Touch;

public enum FingerPhase
{
    Down,
    Move,
    Up,
}

/// <summary>What a finger did; the mouse is finger 0. Pixels from the lower left corner of the window.</summary>
public readonly record struct FingerEvent(int Finger, FingerPhase Phase, Vector2 Position);

/// <summary>Keys that mean something beyond the letters they type.</summary>
public enum Key
{
    Back,
    Enter,
    Tab,
    Backspace,
    Delete,
    Left,
    Right,
    Home,
    End,
    Copy,
    Cut,
    Paste,
    SelectAll,
    TakePicture,
}

/// <summary>
/// The one door through which touches, keys and typed text come in: from the window, from a script that plays the game,
/// from a test.
/// </summary>
public static class Input
{
    private static readonly Queue<FingerEvent> Fingers = new();
    private static readonly Queue<Vector2> SecondaryClicks = new();
    private static readonly Queue<Key> Keys = new();
    private static readonly Queue<string> Texts = new();

    /// <summary>Where the mouse is, pressed or not.</summary>
    public static Vector2 MousePosition { get; private set; }

    /// <summary>Turns of the wheel since the last frame; away from the user is positive.</summary>
    public static float Wheel { get; private set; }

    public static void Feed(in FingerEvent finger)
    {
        if (finger.Finger == 0) MousePosition = finger.Position;
        Fingers.Enqueue(finger);
    }

    public static void Hover(Vector2 position) => MousePosition = position;

    /// <summary>The mouse's other button was pressed.</summary>
    public static void ClickSecondary(Vector2 position) => SecondaryClicks.Enqueue(position);

    public static void TurnWheel(float turns) => Wheel += turns;

    public static void Press(Key key) => Keys.Enqueue(key);

    /// <summary>Letters as they are meant: whatever keyboard or input method made them.</summary>
    public static void Type(string text) => Texts.Enqueue(text);

    public static bool TryTakeFinger(out FingerEvent finger) => Fingers.TryDequeue(out finger);

    public static bool TryTakeSecondaryClick(out Vector2 position) => SecondaryClicks.TryDequeue(out position);

    public static bool TryTakeKey(out Key key) => Keys.TryDequeue(out key);

    public static bool TryTakeText(out string text)
    {
        var found = Texts.TryDequeue(out var typed);
        text = typed ?? "";
        return found;
    }

    public static float TakeWheel()
    {
        var wheel = Wheel;
        Wheel = 0f;
        return wheel;
    }

    /// <summary>What nobody wanted in this frame must not turn up in the next text field.</summary>
    internal static void ForgetKeys()
    {
        Keys.Clear();
        Texts.Clear();
    }

    internal static void Clear()
    {
        Fingers.Clear();
        SecondaryClicks.Clear();
        Keys.Clear();
        Texts.Clear();
        (MousePosition, Wheel) = (default, 0f);
    }
}
