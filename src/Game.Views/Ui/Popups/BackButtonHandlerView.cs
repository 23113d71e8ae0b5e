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
    private Model? _model;
    private Game? _game;
    private PopupRequest? _popupRequest;

    public ParkPhotographer? Photographer { get; init; }

    /// <summary>What the next level brings.</summary>
    public XPNeededView? LevelCard { get; init; }

    public void Initialize(Model model, PopupManagerView popupManagerView)
    {
        (_popupManagerView, _model, _game) = (popupManagerView, model, model.Game);
        Initialize(model.GameQuitter);
        App.AsksBeforeClosing = AskWhoWouldLoseSomething;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        App.AsksBeforeClosing = null;
    }

    protected override IBackButtonReceiver? GetTopReceiver() => _popupManagerView?.TopPopup;

    /// <summary>Whoever reads a card or listens to somebody, or looks at the park in another way or at somebody else's, wants the usual one back.</summary>
    protected override bool TryGoBack()
    {
        if (FindTalkingGuest() is { } guest) guest.FallSilent();
        else if (_game?.HabitatObjectInfoManager is { Active: not null } animals) animals.Clear();
        else if (LevelCard is { IsShowing: true } card) card.Hide(animated: true);
        else if (IsometricGridView.TilesHidden) IsometricGridView.TilesHidden = false;
        else if (UpgradeBuildingModuleView.UpgradeIconsActive) UpgradeBuildingModuleView.ToggleUpgradeIcons(false);
        else if (_game?.ParkVisits is { IsVisiting: true } visits) visits.StopVisiting();
        else return false;
        return true;
    }

    /// <summary>Whoever closes the window once more means it.</summary>
    private bool AskWhoWouldLoseSomething()
    {
        if (_model is not { StorageController.UnsavedSince: not null, GameQuitter: { HasQuitGameRequest: false } quitter }) return false;
        quitter.RequestQuitGame();
        return true;
    }

    private GuestWalker? FindTalkingGuest() =>
        (_game?.ParkVisits.VisitedGame ?? _game)?.IslandsManager.CurrentIsland?.RoadAgentManager.RoadAgents
            .OfType<GuestWalker>()
            .FirstOrDefault(static guest => guest.InformationActive);

    /// <summary>Windows and the display aren't in the picture.</summary>
    protected override void OnTakePicturePressed() => Photographer?.Take();

    protected override void OpenQuitGamePopup()
    {
        if (_popupManagerView?.PopupManager is not { } popupManager) return;
        if (_popupRequest is not null && popupManager.IsPopupRequested(_popupRequest)) return;
        _popupRequest = new QuitGamePopupRequest();
        popupManager.RequestInActiveSequence(_popupRequest);
    }
}
