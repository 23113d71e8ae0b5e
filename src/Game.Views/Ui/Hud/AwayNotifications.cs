namespace Brambleholt.Ui;

/// <summary>Tells the park when the player turns to another window or leaves the mouse alone, and when he is back.</summary>
public sealed class AwayNotifications : Component
{
    private Game? _game;
    private Vector2 _mouse;

    public void Initialize(Game game) => _game = game;

    protected override void OnFrame()
    {
        if (Input.MousePosition == _mouse) return;
        _mouse = Input.MousePosition;
        _game?.Homecoming?.SetPresent();
    }

    protected override void OnFocus(bool focused)
    {
        _game?.LocalNotificationManager.ApplicationFocused(focused);
        if (focused) _game?.ComeBackRewards.PayDueRewards();
    }
}
