using Raylib_cs;

namespace Engine.Host.Input;

/// <summary>Brings what the window hears to <see cref="Touch.Input"/>: the mouse is a finger, Escape goes back.</summary>
internal sealed class WindowInput
{
    private static readonly (KeyboardKey Pressed, Key Means)[] Keys =
    [
        (KeyboardKey.Escape, Key.Back),
        (KeyboardKey.Back, Key.Back),
        (KeyboardKey.Enter, Key.Enter),
        (KeyboardKey.KpEnter, Key.Enter),
        (KeyboardKey.Tab, Key.Tab),
        (KeyboardKey.Backspace, Key.Backspace),
        (KeyboardKey.Delete, Key.Delete),
        (KeyboardKey.Left, Key.Left),
        (KeyboardKey.Right, Key.Right),
        (KeyboardKey.Home, Key.Home),
        (KeyboardKey.End, Key.End),
        (KeyboardKey.F12, Key.TakePicture),
    ];

    private static readonly (KeyboardKey Pressed, Key Means)[] Shortcuts =
    [
        (KeyboardKey.C, Key.Copy),
        (KeyboardKey.X, Key.Cut),
        (KeyboardKey.V, Key.Paste),
        (KeyboardKey.A, Key.SelectAll),
    ];

    private Vector2 _mouse;
    private bool _isDown;
    private bool _hasMoved;

    /// <summary>What has happened since the last look; called far more often than frames are drawn.</summary>
    public void Read()
    {
        ReadMouse();
        ReadKeys();
    }

    /// <summary>Of all the places that a pressed mouse has passed between two frames, the game hears the last.</summary>
    public void FinishMove()
    {
        if (_hasMoved) Touch.Input.Feed(new FingerEvent(0, FingerPhase.Move, _mouse));
        _hasMoved = false;
    }

    private void ReadMouse()
    {
        // On dense screens the window is measured in other units than its pixels.
        var density = new Vector2(
            Raylib.GetRenderWidth() / (float)Math.Max(1, Raylib.GetScreenWidth()), Raylib.GetRenderHeight() / (float)Math.Max(1, Raylib.GetScreenHeight()));
        var position = Raylib.GetMousePosition() * density;
        position.Y = Display.Height - position.Y;
        var moved = position != _mouse;
        _mouse = position;
        if (_isDown) _hasMoved |= moved;
        else if (moved) Touch.Input.Hover(position);

        while (ButtonEvents.TryTake(out var isPress, out var place)) Turn(isPress, place with { Y = Display.Height - place.Y });
        Turn(Raylib.IsMouseButtonDown(MouseButton.Left), position);

        if (Raylib.IsMouseButtonPressed(MouseButton.Right)) Touch.Input.ClickSecondary(position);
        var wheel = Raylib.GetMouseWheelMove();
        if (wheel != 0f) Touch.Input.TurnWheel(wheel);
    }

    private void Turn(bool isDown, Vector2 position)
    {
        if (isDown == _isDown) return;
        // What was drawn across between two looks is no click.
        if (!isDown) Touch.Input.Feed(new FingerEvent(0, FingerPhase.Move, position));
        Touch.Input.Feed(new FingerEvent(0, isDown ? FingerPhase.Down : FingerPhase.Up, position));
        (_isDown, _hasMoved) = (isDown, false);
    }

    private static void ReadKeys()
    {
        for (var letter = Raylib.GetCharPressed(); letter > 0; letter = Raylib.GetCharPressed())
            Touch.Input.Type(char.ConvertFromUtf32(letter));
        var isCommand = Raylib.IsKeyDown(KeyboardKey.LeftControl) || Raylib.IsKeyDown(KeyboardKey.RightControl) || Raylib.IsKeyDown(KeyboardKey.LeftSuper);
        // The queue has those, too, that are up again.
        for (var key = Raylib.GetKeyPressed(); key > 0; key = Raylib.GetKeyPressed())
        {
            if ((KeyboardKey)key == KeyboardKey.F11) Raylib.ToggleBorderlessWindowed();
            Press(Keys, (KeyboardKey)key);
            if (isCommand) Press(Shortcuts, (KeyboardKey)key);
        }

        foreach (var (pressed, means) in Keys)
            if (Raylib.IsKeyPressedRepeat(pressed)) Touch.Input.Press(means);
    }

    private static void Press((KeyboardKey Pressed, Key Means)[] keys, KeyboardKey key)
    {
        foreach (var (pressed, means) in keys)
            if (pressed == key) Touch.Input.Press(means);
    }
}
