/*
 * Shows how a finished tournament ended. The constructor lays out podium, own place, list and
 * button once, and OnPopupOpen fills them from the request's tournament at each opening. BuildStep
 * makes one step of the podium, while TournamentBoard draws the whole list below. Ranks count from
 * zero, so one is added wherever a place is shown.
 */
namespace Brambleholt.Ui;

/// <summary>A tournament is over: the first three on their steps, the player's own place and prize, and the whole list to look through.</summary>
public sealed class LeaderboardEventEndPopup : Popup<LeaderboardEventEndPopupRequest>
{
    private const float Width = 880f;
    private const float StepWidth = 210f;
    private const float PodiumHeight = 206f;

    /// <summary>From left to right, as on every podium: the second, the first, the third.</summary>
    private static readonly int[] Steps = [1, 0, 2];

    private readonly TournamentBoard _board = new(Width - 90f);
    private readonly Node _podium = new("Podium");
    private readonly OMBText _own = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);

    public LeaderboardEventEndPopup() : base(new PopupShell("LeaderboardEventEndPopup", Width, 660f, "tournament_over"))
    {
        var open = Kit.Button("Open", ButtonStyleType.RectangleRoundedGreen, "rewards.collect");
        // Measured from the top, the podium ends at 206, the own place runs from 210 to 250 and
        // the list begins at 254; it stops 84 above the bottom, clear of the 76 of the button row.
        Shell.Content.With(
            _podium.AlongTop(PodiumHeight),
            new Node("Own", _own).AlongTop(40f, PodiumHeight + 4f, 20f, 20f),
            _board.Node.Filling(0f, 84f, 0f, PodiumHeight + 48f),
            Kit.ButtonRow(open.Node).AlongBottom(76f));
        open.Clicked += ClosePopup;
    }

    public override string AnalyticsScreenName => "leaderboard_event_end";

    protected override void OnPopupOpen(PopupRequest request)
    {
        var tournament = Request.LeaderboardEvent;
        var places = tournament.GetLeaderboard();
        // Steps of an earlier opening go first. The children are copied to an array because
        // destroying one may change the collection that is being walked.
        foreach (var old in _podium.Children.ToArray()) old.Destroy();
        // The place is an index into the list, which must therefore be ordered by rank. Positions
        // 0, 1 and 2 land at -220, 0 and 220; with only two players the third step is left out.
        foreach (var (position, place) in Steps.Index())
            if (place < places.Count) _podium.Add(BuildStep(places[place]).At(TextAnchor.LowerCenter, (position - 1) * (StepWidth + 10f), 0f));
        _own.LocalizedString = Localization.Format(Localization.Key("tournament_own_place"), Localization.Integer(tournament.OwnRank + 1), Localization.Integer(places.Count));
        _board.Show(tournament);
    }

    private static Node BuildStep(LeaderboardEntry entry)
    {
        var (name, place) = (Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18), Kit.Text(FontSize.Size30, TextStyleType.BrownDefault));
        name.LocalizedString = Localization.Literal(entry.DisplayName);
        place.LocalizedString = Localization.Integer(entry.Rank + 1);
        // Ranks 0, 1 and 2 give heights of 104, 88 and 72. On the highest, the portrait ends at
        // 104 + 2 + 92 = 198, within the 206 of the podium.
        var height = PodiumHeight - 102f - entry.Rank * 16f;
        return new Node(entry.UserId)
        {
            new Node("Step", Kit.Panel(entry.UserId == LeaderboardEvent.MyUserId ? "card/legendary" : "card/plain"))
            {
                new Node("Place", place).AlongTop(36f, 4f),
                new Node("Name", name).AlongTop(30f, 36f, 8f, 8f),
            }.AlongBottom(height),
            new Node("Portrait", Kit.Icon(AvatarPortraitAssetCollection.GetAsset(entry.Portrait))).Sized(92f, 92f).At(TextAnchor.LowerCenter, 0f, height + 2f),
        }.Sized(StepWidth, PodiumHeight);
    }
}
