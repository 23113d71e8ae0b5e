namespace Brambleholt.Presentation;

/// <summary>The two windows that the title screen may need, and the shade below them.</summary>
public sealed class WelcomeScenePopupManagerView : Component
{
    public required ModalBackground ModalBackground { get; init; }

    public required ModelCrashedPopupWelcome ModelCrashedPopup { get; init; }

    public required QuitGamePopupWelcome QuitGamePopup { get; init; }

    public WelcomePopup? TopPopup => ModelCrashedPopup.IsOpen ? ModelCrashedPopup : QuitGamePopup.IsOpen ? QuitGamePopup : null;

    public void Initialize(SceneLoader sceneLoader, Camera uiCamera)
    {
        ModalBackground.Initialize(uiCamera);
        ModelCrashedPopup.Initialize(sceneLoader, ModalBackground, uiCamera);
        QuitGamePopup.Initialize(ModalBackground, uiCamera);
    }

    public void ShowModelCrashedPopup() => ModelCrashedPopup.Open();

    public void ShowQuitGamePopup(GameQuitter gameQuitter) => QuitGamePopup.Open(gameQuitter);
}

/// <summary>Escape on the title screen.</summary>
public sealed class BackButtonHandlerViewWelcome : BackButtonHandlerViewBase
{
    private GameQuitter? _gameQuitter;
    private WelcomeScenePopupManagerView? _popupManagerView;

    public void Initialize(GameQuitter gameQuitter, WelcomeScenePopupManagerView popupManagerView)
    {
        (_gameQuitter, _popupManagerView) = (gameQuitter, popupManagerView);
        Initialize(gameQuitter);
    }

    protected override IBackButtonReceiver? GetTopReceiver() => _popupManagerView?.TopPopup;

    protected override void OpenQuitGamePopup() => _popupManagerView?.ShowQuitGamePopup(_gameQuitter!);
}
