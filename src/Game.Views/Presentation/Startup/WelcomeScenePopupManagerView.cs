/*
 * Holds the title screen's windows and decides which one Escape reaches. Initialize gives them the
 * shared shade and has to run before any is opened. AskForConsent is a coroutine that shows the
 * needed consent windows one after another. BackButtonHandlerViewWelcome takes TopPopup as its
 * receiver and can open the quit window through the manager.
 */
using System.Collections;

namespace Brambleholt.Presentation;

/// <summary>The windows that the title screen may need, and the shade below them.</summary>
public sealed class WelcomeScenePopupManagerView : Component
{
    public required ModalBackground ModalBackground { get; init; }

    public required ModelCrashedPopupWelcome ModelCrashedPopup { get; init; }

    public required QuitGamePopupWelcome QuitGamePopup { get; init; }

    /// <summary>In the order in which they are asked.</summary>
    public required IReadOnlyList<ConsentPopupWelcome> ConsentPopups { get; init; }

    /// <summary>
    /// The order settles who gets Escape: with the quit window open over a consent window, the quit
    /// window does. Null when nothing is open.
    /// </summary>
    public WelcomePopup? TopPopup =>
        ModelCrashedPopup.IsOpen ? ModelCrashedPopup : QuitGamePopup.IsOpen ? QuitGamePopup : ConsentPopups.FirstOrDefault(static popup => popup.IsOpen);

    public void Initialize(SceneLoader sceneLoader, Consent? consent, Camera uiCamera)
    {
        foreach (var popup in ConsentPopups) popup.Initialize(consent, ModalBackground, uiCamera);
        ModalBackground.Initialize(uiCamera);
        ModelCrashedPopup.Initialize(sceneLoader, ModalBackground, uiCamera);
        QuitGamePopup.Initialize(ModalBackground, uiCamera);
    }

    public void ShowModelCrashedPopup() => ModelCrashedPopup.Open();

    /// <summary>What the player has already answered isn't asked again.</summary>
    public IEnumerator AskForConsent()
    {
        // Where is lazy: IsNeeded is asked only when a window's turn comes, so it sees what was
        // answered in the windows before.
        foreach (var popup in ConsentPopups.Where(static popup => popup.IsNeeded))
        {
            // The loop below waits frame by frame until the window is neither open nor closing, so
            // two consent windows never overlap here.
            popup.Open();
            while (popup.IsOpen || popup.IsClosing) yield return null;
        }
    }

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

    /// <summary>
    /// Null before Initialize as well as when no window is open.
    /// </summary>
    protected override IBackButtonReceiver? GetTopReceiver() => _popupManagerView?.TopPopup;

    protected override void OpenQuitGamePopup() => _popupManagerView?.ShowQuitGamePopup(_gameQuitter!);
}
