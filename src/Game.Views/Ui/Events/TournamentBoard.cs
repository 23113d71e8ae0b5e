/*
 * Draws the standings of a tournament as one scrolling column, with a heading wherever a new
 * league begins. Show rebuilds everything in a single walk through the leaderboard, which also
 * finds the player's position in the column and the nearest rival with more points. Update calls
 * Show only if the leaderboard has changed. While the event is active, a copy of the player's row
 * stays below the list, and a click on it runs ScrollToOwn, which uses the position noted by the
 * last Show.
 */
namespace Brambleholt.Ui;

/// <summary>
/// Everybody's place, by leagues. While the week runs, the player's own park stands below the list as well, wherever that is, with what he
/// has earned today and what the next place takes.
/// </summary>
internal sealed class TournamentBoard
{
    private const float Gap = 6f;
    private const float RowHeight = 58f;
    private const float LeagueHeight = 46f;
    private const float StandingHeight = 34f;

    /// <summary>
    /// Every row built by Show, headings and the copy at the bottom included, so that the next Show
    /// can destroy them all.
    /// </summary>
    private readonly List<Node> _rows = [];
    private readonly DynamicScrollRect _scrolling;
    private readonly Node _list;
    private readonly Node _own;
    private readonly Node _area;
    private readonly OMBText _today = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);
    private readonly OMBText _next = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.MiddleRight, FontSize.Size18);
    private readonly Node _standing;
    private readonly float _width;
    private IReadOnlyList<LeaderboardEntry> _places = [];
    /// <summary>
    /// Distance from the first row to the top of the player's row, gaps included, in the same units
    /// as the row heights.
    /// </summary>
    private float _ownTop;

    public TournamentBoard(float width)
    {
        _width = width;
        (_area, _list) = Kit.ScrollColumn("Board", Gap, new Insets(2f, 4f, 2f, 4f));
        _scrolling = _area.Get<DynamicScrollRect>()!;
        var touch = new Button();
        touch.Clicked += ScrollToOwn;
        _own = new Node("Own", touch);
        _standing = new Node("Standing") { new Node("Today", _today).Filling(20f, 0f, 240f, 0f), new Node("Next", _next).Filling(width - 320f, 0f, 20f, 0f) }.InReadingOrder();
        // From the bottom up: the own row takes 58, the standing runs from 60 to 94, and the list
        // begins at 96 while the event is active.
        Node = new Node("Places") { _area, _standing.AlongBottom(StandingHeight, RowHeight + 2f), _own.AlongBottom(RowHeight) };
    }

    public Node Node { get; }

    /// <summary>Only when somebody has earned something.</summary>
    public void Update(LeaderboardEvent tournament)
    {
        // Compares entry by entry, in order, with the list shown last. Without this check every
        // look would rebuild all rows.
        if (!tournament.GetLeaderboard().SequenceEqual(_places)) Show(tournament);
    }

    public void Show(LeaderboardEvent tournament)
    {
        _places = tournament.GetLeaderboard();
        foreach (var row in _rows) row.Destroy();
        _rows.Clear();
        var isRunning = tournament.State == EventState.Active;
        _standing.SetActive(isRunning);
        _own.SetActive(isRunning);
        // Once the event is no longer active, own row and standing are hidden and the list takes
        // their room.
        _area.Filling(0f, isRunning ? RowHeight + StandingHeight + 4f : 0f, 0f, 0f);
        // Null matches no league, so the first entry always gets a heading.
        LeaderboardLeagueType? league = null;
        LeaderboardEntry? ahead = null;
        var top = 0f;
        foreach (var entry in _places)
        {
            var itsLeague = tournament.EventProperties.GetLeague(entry.Rank);
            // A heading is added only when the league differs from that of the entry before. This
            // needs a leaderboard ordered by rank, or headings would repeat.
            if (itsLeague.LeagueType != league) top += Add(BuildLeague(itsLeague), LeagueHeight);
            league = itsLeague.LeagueType;
            // Noted before the row itself is added, but after a heading. For the third place in
            // the first league that is 52 + 2 * 64 = 180.
            if (entry.UserId == LeaderboardEvent.MyUserId) _ownTop = top;
            top += Add(BuildEntry(entry), RowHeight);
            if (entry.UserId != LeaderboardEvent.MyUserId)
            {
                // The last one found before the player's entry stays. With 90, 70 and 50 points
                // ahead of the player's own 50, the equal third is passed over and the 70 counts:
                // 20 points to place 2.
                if (entry.TotalScore > tournament.Score) ahead = entry;
                continue;
            }

            ShowStanding(tournament, ahead);
            var own = BuildEntry(entry);
            // This copy stands outside the list, so it isn't passed to Add, which would also count
            // its height.
            _rows.Add(own);
            _own.Add(own.Sized(_width - 30f, RowHeight).At(TextAnchor.MiddleCenter));
        }
    }

    /// <param name="ahead">The next that can be overtaken; none for the first.</param>
    private void ShowStanding(LeaderboardEvent tournament, LeaderboardEntry? ahead)
    {
        _today.LocalizedString = tournament.IsEnoughForToday
            ? Localization.Key("tournament_enough")
            : Localization.Format(
                Localization.Key("tournament_today"),
                Localization.Integer(tournament.PointsToday),
                Localization.Integer(tournament.EventProperties.PointsPerDay));
        // Nothing to catch up with is shown to the leader, nor to a player who has enough for
        // today.
        _next.LocalizedString = ahead is null || tournament.IsEnoughForToday
            ? Localization.LiteralEmpty
            : Localization.Format(Localization.Key("tournament_next"), Localization.Integer(ahead.TotalScore - tournament.Score), Localization.Integer(ahead.Rank + 1));
    }

    private static Node BuildLeague(LeaderboardEventLeagueProperties league)
    {
        var name = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);
        name.LocalizedString = league.LeagueType.ToLocalization();
        return new Node(league.LeagueType.ToString())
        {
            new Node("Medal", Kit.Icon(GetMedal(league.LeagueType))).Sized(42f, 42f).At(TextAnchor.MiddleLeft, 16f),
            new Node("Name", name).Filling(70f, 0f, 260f, 0f),
            Kit.Row("Prizes", 8f, [.. RewardPicture.OfAll(league.Rewards).Select(static prize => new Node("Prize", Kit.Icon(prize.Picture)).Fixed(42f, 42f))])
                .Sized(240f, 42f)
                .At(TextAnchor.MiddleRight, -16f),
        }.InReadingOrder();
    }

    /// <summary>
    /// The enum's name is part of the picture's path: Gold becomes ui/sign/medal/gold. Renaming a
    /// league therefore needs the picture renamed too. The invariant lower case keeps the path
    /// independent of the player's language.
    /// </summary>
    public static string GetMedal(LeaderboardLeagueType league) => $"ui/sign/medal/{league.ToString().ToLowerInvariant()}";

    private static Node BuildEntry(LeaderboardEntry entry)
    {
        var isMe = entry.UserId == LeaderboardEvent.MyUserId;
        var (rank, name, score) = (Text(TextAnchor.MiddleCenter), Text(TextAnchor.MiddleLeft), Text(TextAnchor.MiddleRight));
        rank.LocalizedString = Localization.Integer(entry.Rank + 1);
        name.LocalizedString = Localization.Literal(entry.DisplayName);
        score.LocalizedString = Localization.Integer(entry.TotalScore);
        return new Node(entry.UserId, Kit.Panel(isMe ? "card/legendary" : "card/plain"))
        {
            new Node("Rank", rank).Sized(70f, 44f).At(TextAnchor.MiddleLeft, 10f),
            new Node("Portrait", Kit.Icon(AvatarPortraitAssetCollection.GetAsset(entry.Portrait))).Sized(46f, 46f).At(TextAnchor.MiddleLeft, 86f),
            new Node("Name", name).Filling(146f, 4f, 200f, 2f),
            new Node("Score", score).Sized(120f, 44f).At(TextAnchor.MiddleRight, -66f),
            new Node("Point", Kit.Icon("currency/LeaderboardEventPoint")).Sized(38f, 38f).At(TextAnchor.MiddleRight, -18f),
        }.InReadingOrder();

        static OMBText Text(TextAnchor anchor) => Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, anchor, FontSize.Size18);
    }

    /// <returns>How much further down the next one stands.</returns>
    private float Add(Node row, float height)
    {
        // Order of calls is order in the column. The returned step includes the gap, so a row of
        // 58 moves the next one down by 64.
        _rows.Add(row);
        _list.Add(row.Fixed(_width - 30f, height));
        return height + Gap;
    }

    /// <summary>To his neighbours in the middle of the list.</summary>
    private void ScrollToOwn()
    {
        var (seen, all) = (_scrolling.View.Size.Y, _scrolling.Content.Size.Y);
        // A list that fits needs no scrolling, and the division below would otherwise be by zero
        // or less.
        if (all <= seen) return;
        _scrolling.StopMovement();
        // Position 1 is the top, hence the subtraction. With 400 of 1000 visible and the row at
        // 480, its middle is 509, so (509 - 200) / 600 = 0.515 gives 0.485. The clamp keeps the
        // first and last rows from scrolling past the ends.
        _scrolling.NormalizedPosition = new Vector2(0f, 1f - Math.Clamp((_ownTop + RowHeight * 0.5f - seen * 0.5f) / (all - seen), 0f, 1f));
    }
}
