using Raylib_cs;

namespace Engine.Host.Input;

/// <summary>
/// Hears what the player does, when he does it: the window library only knows where the mouse is and how its buttons stand, not
/// what has happened. So the time until the next frame is spent looking.
/// </summary>
internal sealed class InputWatch
{
    private readonly WindowInput _input = new();
    private bool _isAskedToClose;

    /// <summary>What has been done since the last frame, and what is done until the next one is due. Without a pace it is due at once.</summary>
    public void Look(FramePace? pace)
    {
        LookOnce();
        while (pace is { IsDue: false })
        {
            Thread.Sleep(1);
            Take();
            LookOnce();
        }

        _input.FinishMove();
    }

    /// <summary>Takes what waits at the window. It has to be looked at before the next time.</summary>
    public static void Take()
    {
        ButtonEvents.Look();
        Raylib.PollInputEvents();
    }

    /// <summary>Whether somebody has closed the window since this was asked last.</summary>
    public bool TakeClosing()
    {
        var isAsked = _isAskedToClose;
        _isAskedToClose = false;
        return isAsked;
    }

    private void LookOnce()
    {
        _isAskedToClose |= Raylib.WindowShouldClose();
        _input.Read();
    }
}
