/*
 * Shows one of three states read from the quest manager: a guest is waiting, the quest limit is
 * reached, or the next quest is still to come. Opening subscribes the Show without parameters to
 * quest changes and calls it once; it chooses the texts and an end time, and the other Show writes
 * them and starts the timer. Release unsubscribes and stops the timer.
 */
namespace Brambleholt.Ui;

/// <summary>Whether a guest needs somebody who knows the way, how long he waits, and a button that leads to him.</summary>
public sealed class VisitorCenterPopup : Popup<VisitorCenterPopupRequest>
{
    private const float TextWidth = 470f;

    private readonly Picture _picture = Kit.Icon();
    private readonly OMBText _status = Kit.Text(FontSize.Size30, TextStyleType.GreenDarkDefault, minSize: FontSize.Size18);
    private readonly OMBText _description = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);
    private readonly OMBText _patience = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
    private readonly DateTimeTimerView _timer = new() { TimerLabel = Kit.Text(FontSize.Size40, TextStyleType.BrownSh, minSize: FontSize.Size22) };
    private readonly OMBButton _action = Kit.Button("Action", ButtonStyleType.RectangleRoundedGreen, "show_me");

    public VisitorCenterPopup() : base(new PopupShell("VisitorCenterPopup", 860f, 0f))
    {
        var info = Kit.SignButton("Info", ButtonStyleType.InfoButton, "info", 60f);
        // Request is read at the click and not while the button is built, so the pictures open for
        // the building that this popup is showing.
        info.Clicked += () => PopupManager.RequestInActiveSequence(new VisitorCenterInfoPopupRequest(Request.Building));
        _action.Clicked += OnTakeActionClicked;
        var preview = new Node("Preview", Kit.Panel("card/common"))
        {
            new Node("Glow", Kit.Icon("ui/glow")).Filling(),
            new Node("Picture", _picture).Filling(14f, 20f, 14f, 14f),
            info.Node.At(TextAnchor.LowerRight, 10f, -10f),
        };
        var timer = new Node("Timer", Kit.Panel("well"), _timer) { new Node("Time", _timer.TimerLabel).Filling(16f, 6f, 16f, 2f) };
        Shell.FitHeight(0f, Kit.Row(
            "Overview", 26f, preview.Fixed(270f, 290f).Flexible(width: -1f, height: 1f),
            Kit.Column(
                "Facts", 10f, new Node("Status", _status).Preferring(TextWidth, 40f), new Node("Description", _description).Preferring(TextWidth, 64f),
                new Node("Patience", _patience).Preferring(TextWidth, 30f), timer.Fixed(260f, 62f), _action.Node)));
    }

    public override string AnalyticsScreenName => "visitor_center";

    private VisitorQuestManager Quests => Game.VisitorQuestManager;

    protected override void OnPopupOpen(PopupRequest request)
    {
        Shell.Title.LocalizedString = Request.Building.LocalizedName;
        _picture.Sprite = Sprites.Get($"building/{Request.Building.BaseKey}");
        Quests.ActiveQuestChangedEvent += Show;
        // The event tells only of later changes, so the state at opening has to be drawn by hand.
        Show();
    }

    protected override void Release()
    {
        Quests.ActiveQuestChangedEvent -= Show;
        _timer.StopTimer();
    }

    private void Show()
    {
        var quest = Quests.ActiveVisitorQuest;
        // An active quest is asked for first, so a waiting guest is shown even if the limit has
        // been reached, with the timer running to his ExpireTime. Without a quest it runs to
        // NextDay at the limit, and otherwise to NextQuestTryStartTime.
        if (quest is not null) Show("the_x_is_open", "x_needs_guidance", "show_me", quest.ExpireTime);
        else if (Quests.HasReachedQuestLimit) Show("the_x_is_closed", "help_x_limit_reached", "will_be_back", Quests.NextDay);
        else Show("the_x_is_open", "x_needs_guidance_soon", "will_be_ready", Quests.NextQuestTryStartTime);
        // Only a waiting guest has patience to lose; in the other two states the timer counts
        // towards something else, so this line is hidden.
        _patience.Node.SetActive(quest is not null);
        _patience.LocalizedString = Localization.Key("x_patience_will_run_out_in");
    }

    private void Show(string statusKey, string descriptionKey, string actionKey, DateTime until)
    {
        _status.LocalizedString = Localization.Key(statusKey);
        _description.LocalizedString = Localization.Key(descriptionKey);
        _action.Texts[0].LocalizedString = Localization.Key(actionKey);
        _timer.StartTimer(until, useAntiCheatDateTime: true);
    }

    private void OnTakeActionClicked()
    {
        // The quest is looked up again at the click, since it may have changed after the texts
        // were drawn. Without one the button just closes the popup.
        if (Quests.ActiveVisitorQuest is { } quest) Game.IslandsManager.CurrentIsland?.CameraOperator.ScrollTo(quest.Walker.Position);
        OnCloseClicked();
    }
}
