namespace Brambleholt.Ui;

/// <summary>Escape closes the top popup, then leads back to the usual view, and at last asks whether to leave the game.</summary>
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

    /// <summary>Whether there was something to come back from before the game itself.</summary>
    protected virtual bool TryGoBack() => false;

    /// <summary>After everybody else: a text field takes the key first.</summary>
    protected override void OnLateFrame()
    {
        while (Input.TryTakeKey(out var key))
        {
            if (key == Key.Back) OnBackPressed();
            else if (key == Key.TakePicture) OnTakePicturePressed();
        }
    }

    protected virtual void OnTakePicturePressed() { }

    protected override void OnDestroy()
    {
        if (_gameQuitter is not null) _gameQuitter.RequestQuitGameEvent -= OpenQuitGamePopup;
    }

    private void OnBackPressed()
    {
        if (GetTopReceiver() is { } receiver) receiver.OnBackButtonPressed();
        else if (TryGoBack()) AudioManager.PlayClip(Clip.ToggleClick);
        else if (_gameQuitter is { HasQuitGameRequest: false }) _gameQuitter.RequestQuitGame();
        else OpenQuitGamePopup();
    }
}

public sealed class BackButtonHandlerViewGame : BackButtonHandlerViewBase
{
    private PopupManagerView? _popupManagerView;
    private ParkVisits? _visits;
    private PopupRequest? _popupRequest;

    public ParkPhotographer? Photographer { get; init; }

    public void Initialize(GameQuitter gameQuitter, PopupManagerView popupManagerView, ParkVisits visits)
    {
        (_popupManagerView, _visits) = (popupManagerView, visits);
        Initialize(gameQuitter);
    }

    protected override IBackButtonReceiver? GetTopReceiver() => _popupManagerView?.TopPopup;

    /// <summary>Whoever looks at the park in another way, or at somebody else's, wants the usual one back.</summary>
    protected override bool TryGoBack()
    {
        if (IsometricGridView.TilesHidden) IsometricGridView.TilesHidden = false;
        else if (UpgradeBuildingModuleView.UpgradeIconsActive) UpgradeBuildingModuleView.ToggleUpgradeIcons(false);
        else if (_visits is { IsVisiting: true }) _visits.StopVisiting();
        else return false;
        return true;
    }

    /// <summary>Windows and the display aren't in the picture.</summary>
    protected override void OnTakePicturePressed() => Photographer?.Take();

    protected override void OpenQuitGamePopup()
    {
        if (_popupManagerView?.PopupManager is not { } popupManager) return;
        if (_popupRequest is not null && popupManager.IsPopupRequested(_popupRequest)) return;
        _popupRequest = new QuitGamePopupRequest();
        popupManager.RequestSinglePopup(_popupRequest);
    }
}
