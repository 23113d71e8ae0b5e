namespace Brambleholt.Ui;

/// <summary>Tells the park when the player turns to another window, and when he is back.</summary>
public sealed class AwayNotifications : Component
{
    private Game? _game;

    public void Initialize(Game game) => _game = game;

    protected override void OnFocus(bool focused)
    {
        _game?.LocalNotificationManager.ApplicationFocused(focused);
        if (focused) _game?.ComeBackRewards.PayDueRewards();
    }
}
