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

    public void Read()
    {
        ReadMouse();
        ReadKeys();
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
        if (Raylib.IsMouseButtonPressed(MouseButton.Left))
        {
            _isDown = true;
            Touch.Input.Feed(new FingerEvent(0, FingerPhase.Down, position));
        }
        else if (moved && _isDown) Touch.Input.Feed(new FingerEvent(0, FingerPhase.Move, position));
        else if (moved) Touch.Input.Hover(position);

        if (_isDown && !Raylib.IsMouseButtonDown(MouseButton.Left))
        {
            _isDown = false;
            Touch.Input.Feed(new FingerEvent(0, FingerPhase.Up, position));
        }

        if (Raylib.IsMouseButtonPressed(MouseButton.Right)) Touch.Input.ClickSecondary(position);
        var wheel = Raylib.GetMouseWheelMove();
        if (wheel != 0f) Touch.Input.TurnWheel(wheel);
    }

    private static void ReadKeys()
    {
        for (var letter = Raylib.GetCharPressed(); letter > 0; letter = Raylib.GetCharPressed())
            Touch.Input.Type(char.ConvertFromUtf32(letter));
        foreach (var (pressed, means) in Keys)
            if (Raylib.IsKeyPressed(pressed) || Raylib.IsKeyPressedRepeat(pressed)) Touch.Input.Press(means);
        if (!Raylib.IsKeyDown(KeyboardKey.LeftControl) && !Raylib.IsKeyDown(KeyboardKey.RightControl) && !Raylib.IsKeyDown(KeyboardKey.LeftSuper)) return;
        foreach (var (pressed, means) in Shortcuts)
            if (Raylib.IsKeyPressed(pressed)) Touch.Input.Press(means);
    }
}
