/*
 * Tells the rules and the player's task for one tournament, and leads on from there. OnPopupOpen
 * sets the title and the task from the request. One button hands over to the tournament's own
 * action, the other goes through OnShowRewardsClicked to the page with the leagues' prizes.
 */
namespace Brambleholt.Ui;

/// <summary>Explains a tournament in three lines, with a way to where points are earned.</summary>
public sealed class LeaderboardEventInfoPopup : Popup<LeaderboardEventInfoPopupRequest>
{
    private readonly TournamentTask _task = new();

    public LeaderboardEventInfoPopup() : base(new PopupShell("LeaderboardEventInfoPopup", 640f, 0f))
    {
        var prizes = Kit.Button("Prizes", ButtonStyleType.RectangleRoundedGold, "tournament_prizes");
        var show = Kit.Button("Show", ButtonStyleType.RectangleRoundedGreen, "show_me");
        Shell.FitHeight(
            16f,
            new Node("Rules", Kit.Text("tournament_rules", FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18))
                .Preferring(540f, 90f),
            _task.Node,
            Kit.ButtonRow(prizes.Node, show.Node));
        prizes.Clicked += OnShowRewardsClicked;
        show.Clicked += () => Request.LeaderboardEvent.HandleLeaderboardAction();
    }

    public override string AnalyticsScreenName => "leaderboard_event_info";

    /// <summary>To the page of the tournament's window that is open below, or to a new one.</summary>
    public void OnShowRewardsClicked()
    {
        // A click that arrives when the popup is already closed must not close or open anything
        // else.
        if (!IsOpen) return;
        // Taken from the request before closing, because it is still needed afterwards.
        var tournament = Request.LeaderboardEvent;
        // Closed at once, so that the top request asked for next is that of the popup below and
        // not this one.
        ClosePopup(instant: true);
        if (PopupManager.TopPopupRequest is LeaderboardEventPopupRequest below)
        {
            below.RequestContentSwitch(LeaderboardEventPopupContentType.League);
            return;
        }

        // No tournament window lies directly below, so the rest is cleared away before a new one
        // is requested on its prize page.
        PopupManager.CloseAllOpenPopups(instant: true);
        tournament.RequestEventPopup(new LeaderboardEventPopupRequestData(LeaderboardEventPopupContentType.League));
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        Shell.Title.LocalizedString = EventUtils.GetEventTitle(Request.LeaderboardEvent);
        _task.Show(Request.LeaderboardEvent);
    }
}
