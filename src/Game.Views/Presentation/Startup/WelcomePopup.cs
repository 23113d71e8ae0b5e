/*
 * Shows windows over the title screen, with a ModalBackground that the manager hands to them.
 * Initialize has to come before Open, which uses the shade without looking whether it is there.
 * Opening marks the window as open before shade and window are shown; closing clears the mark
 * first and then hides the shade. The crash window leads back into the welcome scene, while the
 * quit window passes the player's answer to a GameQuitter.
 */
namespace Brambleholt.Presentation;

/// <summary>A window over the title screen. There is no queue there: whoever wants it opens it.</summary>
public abstract class WelcomePopup(PopupShell shell) : BasePopup(shell)
{
    private ModalBackground? _modalBackground;
    private bool _isOpen;

    public override bool IsOpen => _isOpen;

    public void Initialize(ModalBackground modalBackground, Camera uiCamera)
    {
        _modalBackground = modalBackground;
        Initialize(uiCamera);
    }

    public void Open()
    {
        // A second call while the window is open would show the shade and push the screen view
        // again.
        if (_isOpen) return;
        _isOpen = true;
        _modalBackground!.Show(this);
        _modalBackground.UpdateSortingOrder();
        UpdateSortingOrder();
        OpenInternal();
        PushScreenView();
    }

    public void Close(bool instant)
    {
        // Cleared before the window has gone, so that another click on close during the closing
        // stops in OnCloseClicked.
        _isOpen = false;
        _modalBackground!.Hide(this);
        // Only when CloseInternal returns true does OnPopupClosed run from here.
        if (CloseInternal(instant)) OnPopupClosed();
    }

    public override void OnCloseClicked()
    {
        if (!_isOpen) return;
        AudioManager.PlayClip(Clip.PopupClose);
        Close(instant: false);
    }
}

/// <summary>The park couldn't be opened. Nothing is lost by that, and the next try may succeed.</summary>
public sealed class ModelCrashedPopupWelcome : WelcomePopup
{
    private SceneLoader? _sceneLoader;

    public ModelCrashedPopupWelcome() : base(new PopupShell("ModelCrashedPopup", 700f, 0f, "oops_exclamation"))
    {
        var body = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault);
        body.LocalizedString = Localization.Format(Localization.Key("game_loading_failed_notice_body"), OMBUtilities.GameTitleLocalization);
        var restart = Kit.Button("Restart", ButtonStyleType.RectangleRoundedGreen, "try_again");
        var buttons = Kit.ButtonRow(restart.Node);
        // Without a support address the row holds the restart button alone.
        if (PublisherAddresses.Support is not null)
        {
            var support = Kit.Button("Support", ButtonStyleType.RectangleRoundedBlue, "get_help");
            support.Clicked += static () => WebPages.Open(PublisherAddresses.Support);
            buttons.Add(support.Node);
        }

        Shell.FitHeight(24f, new Node("Body", body), buttons);
        restart.Clicked += OnRestartClicked;
    }

    public override string AnalyticsScreenName => "model_crash_notice";

    public void Initialize(SceneLoader sceneLoader, ModalBackground modalBackground, Camera uiCamera)
    {
        _sceneLoader = sceneLoader;
        Initialize(modalBackground, uiCamera);
    }

    /// <summary>
    /// Loads the welcome scene anew, and with it comes another try at the game. The window isn't
    /// closed first.
    /// </summary>
    public void OnRestartClicked() => _sceneLoader!.LoadScene(new WelcomeSceneRequest());
}

/// <summary>Asks on the title screen whether the player really wants to leave.</summary>
public sealed class QuitGamePopupWelcome : WelcomePopup
{
    private GameQuitter? _gameQuitter;

    public QuitGamePopupWelcome() : base(QuitGamePopupGame.BuildShell(out _, out var quit, out var stay))
    {
        quit.Clicked += OnQuitClicked;
        stay.Clicked += OnCloseClicked;
    }

    public override string AnalyticsScreenName => "quit_game_confirm";

    public void Open(GameQuitter gameQuitter)
    {
        // Kept before the window opens, since both of its buttons answer through it.
        _gameQuitter = gameQuitter;
        Open();
    }

    public void OnQuitClicked() => _gameQuitter!.AcceptRequest();

    public override void OnCloseClicked()
    {
        // The request is denied before the window closes. Until the first Open there is no
        // quitter, and the denial is skipped.
        _gameQuitter?.DenyRequest();
        base.OnCloseClicked();
    }
}
