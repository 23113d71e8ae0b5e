/*
 * Puts the question whether to leave the game to the player and passes his answer to the
 * GameQuitter. The constructor gets its window from the static BuildShell, Initialize takes the
 * quitter and the storage from the model, and OnPopupOpen words the question by what is unsaved.
 * Both button handlers use the quitter, so Initialize must come before a click.
 */
namespace Brambleholt.Ui;

public sealed class QuitGamePopupRequest() : PopupRequest(enqueue: false)
{
    public override bool OpensOnVisits => true;
}

/// <summary>Asks whether the player really wants to leave, and tells him what he would lose.</summary>
public sealed class QuitGamePopupGame : Popup<QuitGamePopupRequest>
{
    private readonly OMBText _question;
    private GameQuitter? _gameQuitter;
    private StorageController? _storage;

    /// <summary>
    /// BuildShell runs in the base call, before there is an instance to store controls in, so it
    /// hands them back as out variables for the body to wire up.
    /// </summary>
    public QuitGamePopupGame() : base(BuildShell(out var question, out var quit, out var stay))
    {
        _question = question;
        quit.Clicked += OnQuitClicked;
        stay.Clicked += OnCloseClicked;
    }

    public override string AnalyticsScreenName => "quit_game_confirm";

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        (_gameQuitter, _storage) = (model.GameQuitter, model.StorageController);
    }

    public void OnQuitClicked() => _gameQuitter!.AcceptRequest();

    /// <summary>
    /// Closing counts as staying: the quitter is told no before the window goes, so that its
    /// request doesn't remain unanswered.
    /// </summary>
    public override void OnCloseClicked()
    {
        _gameQuitter!.DenyRequest();
        base.OnCloseClicked();
    }

    /// <summary>The title screen asks the same question in a window of its own.</summary>
    internal static PopupShell BuildShell(out OMBText question, out OMBButton quit, out OMBButton stay)
    {
        var shell = new PopupShell("QuitGamePopup", 780f, 0f, "quit_game");
        quit = Kit.Button("Quit", ButtonStyleType.RectangleRoundedRed, "quit");
        stay = Kit.Button("Stay", ButtonStyleType.RectangleRoundedGreen, "keep_playing");
        question = Kit.Text("quit_game_description", FontSize.Size30, TextStyleType.BrownDefault);
        shell.FitHeight(
            24f,
            new Node("Question", question),
            Kit.ButtonRow(quit.Node, stay.Node));
        // A static method has no park to ask, so this is a fixed speaker, which OnPopupOpen
        // replaces with the park's own tutorial character.
        shell.ShowSpeaker(Sprites.Get("advisor/wren/worry"));
        return shell;
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        Shell.ShowSpeaker(Game.TutorialProgress.TutorialCharacterType.GetPicture("worry"));
        // UnsavedSince is turned into the player's own time: 14:05 UTC reads as 16:05 two hours
        // further east. Where it is null, the plain question is set again.
        _question.LocalizedString = _storage!.UnsavedSince is { } since
            ? Localization.Format(Localization.Key("quit_game_unsaved"), Localization.Date(since.ToLocalTime(), DateFormatting.DateHourMinute))
            : Localization.Key("quit_game_description");
    }
}
