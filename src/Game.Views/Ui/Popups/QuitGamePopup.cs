namespace Brambleholt.Ui;

public sealed class QuitGamePopupRequest() : PopupRequest(enqueue: true);

/// <summary>Asks whether the player really wants to leave.</summary>
public sealed class QuitGamePopupGame : Popup
{
    private GameQuitter? _gameQuitter;

    public static readonly Template<QuitGamePopupGame> Template = new(() =>
    {
        var popup = Build(shell => new QuitGamePopupGame { Shell = shell }, out var quit);
        quit.Clicked += popup.OnQuitClicked;
        return popup;
    });

    public override string AnalyticsScreenName => "quit_game_confirm";

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        _gameQuitter = model.GameQuitter;
    }

    public void OnQuitClicked() => _gameQuitter!.AcceptRequest();

    public override void OnCloseClicked()
    {
        _gameQuitter!.DenyRequest();
        base.OnCloseClicked();
    }

    /// <summary>The title screen asks the same question in a window of its own.</summary>
    internal static T Build<T>(Func<PopupShell, T> create, out OMBButton quit) where T : BasePopup
    {
        var shell = new PopupShell("QuitGamePopup", 780f, 0f, "quit_game");
        quit = Kit.Button("Quit", ButtonStyleType.RectangleRoundedRed, "quit");
        var stay = Kit.Button("Stay", ButtonStyleType.RectangleRoundedGreen, "keep_playing");
        shell.FitHeight(
            24f,
            new Node("Question", Kit.Text("quit_game_description", FontSize.Size30, TextStyleType.BrownDefault)),
            Kit.ButtonRow(quit.Node, stay.Node));
        shell.ShowSpeaker(Sprites.Get("advisor/wren/worry"));
        var popup = shell.Complete(create(shell));
        stay.Clicked += popup.OnCloseClicked;
        return popup;
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
    }
}
