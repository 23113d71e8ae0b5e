/*
 * Takes the pressed keys at the end of each frame and turns Back into one of three actions: tell
 * the top receiver, ask the GameQuitter to quit, or open the quit popup. The base class holds the
 * key loop and the GameQuitter subscription; the derived class says what is on top and how the
 * question is shown. Initialize subscribes and OnDestroy unsubscribes.
 */
namespace Brambleholt.Ui;

/// <summary>Escape closes the top popup; where there is none, it asks whether to leave the game.</summary>
public abstract class BackButtonHandlerViewBase : Component
{
    private GameQuitter? _gameQuitter;

    protected void Initialize(GameQuitter gameQuitter)
    {
        _gameQuitter = gameQuitter;
        gameQuitter.RequestQuitGameEvent += OpenQuitGamePopup;
        // Asked for in the scene before.
        if (gameQuitter.HasQuitGameRequest) OpenQuitGamePopup();
    }

    protected abstract IBackButtonReceiver? GetTopReceiver();

    protected abstract void OpenQuitGamePopup();

    /// <summary>After everybody else: a text field takes the key first.</summary>
    protected override void OnLateFrame()
    {
        // Empties the queue each frame, so keys other than Back are taken here too and dropped.
        while (Input.TryTakeKey(out var key))
            if (key == Key.Back) OnBackPressed();
    }

    protected override void OnDestroy()
    {
        if (_gameQuitter is not null) _gameQuitter.RequestQuitGameEvent -= OpenQuitGamePopup;
    }

    private void OnBackPressed()
    {
        // A first request goes to the quitter, whose event this view listens to. With a request
        // already pending, or before Initialize, the popup is opened directly.
        if (GetTopReceiver() is { } receiver) receiver.OnBackButtonPressed();
        else if (_gameQuitter is { HasQuitGameRequest: false }) _gameQuitter.RequestQuitGame();
        else OpenQuitGamePopup();
    }
}

public sealed class BackButtonHandlerViewGame : BackButtonHandlerViewBase
{
    private PopupManagerView? _popupManagerView;
    private PopupRequest? _popupRequest;

    public void Initialize(GameQuitter gameQuitter, PopupManagerView popupManagerView)
    {
        // Must come before the base call, which may open the quit popup at once; without a manager
        // that does nothing.
        _popupManagerView = popupManagerView;
        Initialize(gameQuitter);
    }

    protected override IBackButtonReceiver? GetTopReceiver() => _popupManagerView?.TopPopup;

    protected override void OpenQuitGamePopup()
    {
        if (_popupManagerView?.PopupManager is not { } popupManager) return;
        // Pressing Back again while the question is still requested doesn't ask it twice.
        if (_popupRequest is not null && popupManager.IsPopupRequested(_popupRequest)) return;
        _popupRequest = new QuitGamePopupRequest();
        popupManager.RequestSinglePopup(_popupRequest);
    }
}
