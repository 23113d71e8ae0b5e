namespace Brambleholt.Ui;

public sealed class QuitGamePopupRequest() : PopupRequest(enqueue: true)
{
    public override bool OpensOnVisits => true;
}

/// <summary>Asks whether the player really wants to leave.</summary>
public sealed class QuitGamePopupGame : Popup<QuitGamePopupRequest>
{
    private GameQuitter? _gameQuitter;

    public QuitGamePopupGame() : base(BuildShell(out var quit, out var stay))
    {
        quit.Clicked += OnQuitClicked;
        stay.Clicked += OnCloseClicked;
    }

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
    internal static PopupShell BuildShell(out OMBButton quit, out OMBButton stay)
    {
        var shell = new PopupShell("QuitGamePopup", 780f, 0f, "quit_game");
        quit = Kit.Button("Quit", ButtonStyleType.RectangleRoundedRed, "quit");
        stay = Kit.Button("Stay", ButtonStyleType.RectangleRoundedGreen, "keep_playing");
        shell.FitHeight(
            24f,
            new Node("Question", Kit.Text("quit_game_description", FontSize.Size30, TextStyleType.BrownDefault)),
            Kit.ButtonRow(quit.Node, stay.Node));
        shell.ShowSpeaker(Sprites.Get("advisor/wren/worry"));
        return shell;
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
    }
}
