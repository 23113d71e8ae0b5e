/*
 * Ranks players of this month or of all time, or the player's own months, on a podium and in a
 * list. A change of tab, or of a board while the popup is open, leads to Refresh, which rebuilds
 * everything from the entries of the selected tab. Rows with a user id put their face into _faces;
 * ShowFaces fills these at once and again whenever the social manager reports a change in syncing.
 * What OnPopupOpen subscribes to, Release must give back.
 */
namespace Brambleholt.Ui;

public enum RankingTab
{
    Month = 0,
    AllTime = 1,
    OwnMonths = 2,
}

/// <summary>The best three stand on the podium, the others below each other: whoever plays at the same server, or the player's own months.</summary>
public sealed class LeaderboardPopup : Popup<LeaderboardPopupRequest>
{
    private const float Width = 700f;
    /// <summary>
    /// Also the rank after which the player's own row is repeated below the list. Steps must have
    /// at least this many places.
    /// </summary>
    private const int OnPodium = 3;
    private const float Face = 44f;
    private const float RowHeight = 56f;

    /// <summary>Where they stand: in the middle, left and right of it.</summary>
    private static readonly IReadOnlyList<(float X, float Y)> Steps = [(0f, -12f), (-186f, -58f), (186f, -78f)];

    private readonly IReadOnlyList<Winner> _best;
    private readonly Node _list;
    private readonly Node _area;

    /// <summary>The player's own place, for who isn't among the first.</summary>
    private readonly Node _own = new Node("Own").AlongBottom(RowHeight);

    private readonly Node _top;
    private readonly BadgeTabController<RankingTab> _tabs;
    private readonly DateTimeFormatTimerView _timer = new() { TimerLabel = Kit.Text(FontSize.Size22, TextStyleType.BrownLightDefault, minSize: FontSize.Size18) };

    /// <summary>Those whose faces may still be on their way.</summary>
    private readonly List<(AvatarView View, string UserId)> _faces = [];

    public LeaderboardPopup() : base(new PopupShell("LeaderboardPopup", 820f, 0f, "your_best_months"))
    {
        (_area, _list) = Kit.ScrollColumn("Ranks", 6f);
        _tabs = BadgeTabController<RankingTab>.Build(
            Kit.Row("Tabs", 8f),
            BadgeTabView<RankingTab>.Build(RankingTab.Month, "monthly_score", 215f),
            BadgeTabView<RankingTab>.Build(RankingTab.AllTime, "all_time_score", 215f),
            BadgeTabView<RankingTab>.Build(RankingTab.OwnMonths, "your_best_months", 215f));
        _top = _tabs.Node.Fixed(Width, 50f);
        var podium = new Node("Podium") { new Node("Steps", Kit.Icon("ui/podium")).Sized(600f, 170f).At(TextAnchor.LowerCenter) };
        // The index is the place, counted from 0, in the order of Steps: the first stands in the
        // middle, the second left, the third right.
        _best = [.. Steps.Select((step, i) => new Winner(podium, i, step))];
        podium.Add(new Node("MonthEnds", _timer, _timer.TimerLabel).Sized(200f, 60f).At(TextAnchor.UpperLeft).AtReadingSide());
        var info = Kit.SignButton("Info", ButtonStyleType.InfoButton, "info", 56f);
        // The tab is read at the click, so the popup explains the ranking that is open then.
        info.Clicked += () => PopupManager.RequestInActiveSequence(new LeaderboardScoreInformationPopupRequest(isOfThisMonth: _tabs.SelectedTabId == RankingTab.Month));
        podium.Add(info.Node.At(TextAnchor.UpperRight).AtReadingSide());
        Shell.FitHeight(12f, _top, podium.Fixed(Width, 290f), new Node("Places") { _area, _own }.Fixed(Width + 14f, 206f));
        // Listens only after the tabs are set up. No tab is opened here, as there is nothing to
        // show before OnPopupOpen.
        _tabs.Initialize();
        _tabs.TabChangedEvent += _ => OnTabChanged();
    }

    public override string AnalyticsScreenName => "leaderboard";

    /// <summary>
    /// Null when the game has no ranking of players; the code that uses it for boards and events
    /// then skips them.
    /// </summary>
    private PlayersRanking? Players => Game.PlayersRanking;

    /// <summary>
    /// Null for the player's own months, and also without a ranking of players. Refresh then falls
    /// back to the months from the journal.
    /// </summary>
    private PlayerBoard? Board => _tabs.SelectedTabId switch
    {
        RankingTab.Month => Players?.OfThisMonth,
        RankingTab.AllTime => Players?.OfAllTime,
        _ => null,
    };

    /// <summary>Whoever plays alone competes with himself.</summary>
    protected override void OnPopupOpen(PopupRequest request)
    {
        // Without a profile of one's own the tabs are hidden and only the own months are opened,
        // so the other boards can't be reached.
        var isSignedIn = Game.SocialManager.GetOwnProfileData() is not null;
        _top.SetActive(isSignedIn);
        Shell.Title.LocalizedString = Localization.Key(isSignedIn ? "players_of_the_month" : "your_best_months");
        if (Players is { } players)
        {
            players.OfThisMonth.ChangedEvent += Refresh;
            players.OfAllTime.ChangedEvent += Refresh;
            // Only the board of the month is asked for here; the one of all time is asked for when
            // its tab is opened.
            players.OfThisMonth.Refresh();
        }

        Game.SocialManager.SyncingChangedEvent += ShowFaces;
        _tabs.OpenTab(isSignedIn ? RankingTab.Month : RankingTab.OwnMonths);
    }

    /// <summary>
    /// Mirrors OnPopupOpen. A handler left behind would keep this popup referenced and call it
    /// after closing.
    /// </summary>
    protected override void Release()
    {
        Game.SocialManager.SyncingChangedEvent -= ShowFaces;
        if (Players is not { } players) return;
        players.OfThisMonth.ChangedEvent -= Refresh;
        players.OfAllTime.ChangedEvent -= Refresh;
    }

    private void OnTabChanged()
    {
        Shell.Title.LocalizedString = Localization.Key(_tabs.SelectedTabId switch
        {
            RankingTab.Month => "players_of_the_month",
            RankingTab.AllTime => "players_of_all_time",
            _ => "your_best_months",
        });
        // The board is asked for new entries, and the next line draws what is known already. If
        // the board reports a change later, Refresh runs again.
        Board?.Refresh();
        Refresh();
    }

    private void Refresh()
    {
        // A board may report a change when the popup isn't open, and then there is nothing to
        // draw.
        if (!IsOpen) return;
        var entries = Board?.GetEntries() ?? new OwnMonthsRanking(Game.JournalManager).GetEntries();
        var isMonth = _tabs.SelectedTabId == RankingTab.Month;
        // Places without an entry are passed null and hide themselves: with two entries the third
        // step stays empty. Prizes are shown for the month only, and that tab needs Players to be
        // there.
        for (var i = 0; i < OnPodium; i++) _best[i].Show(i < entries.Count ? entries[i] : null, isMonth ? Players!.Prizes.OnPodium[i] : null);
        if (isMonth) _timer.StartTimer(Players!.MonthEnd, "month_ends_in_0");
        else _timer.StopTimer();
        _timer.TimerLabel.Node.SetActive(isMonth);

        // Must be emptied before the rows are built, as BuildRow adds to it. Otherwise it would
        // still hold faces of the rows destroyed below.
        _faces.Clear();
        foreach (var old in _list.Children.ToArray()) old.Destroy();
        foreach (var old in _own.Children.ToArray()) old.Destroy();
        // The first three are listed too, although they stand on the podium.
        foreach (var entry in entries) _list.Add(BuildRow(entry));
        // At rank 7 the player's row is repeated under the list, where it stays in sight; at rank
        // 2 he is on the podium already. Own months carry no user id and so never count here.
        var own = entries.FirstOrDefault(static entry => entry is { IsMine: true, Rank: > OnPodium, UserId.Length: > 0 });
        if (own is not null) _own.Add(BuildRow(own).Sized(Width, RowHeight).At(TextAnchor.MiddleCenter));
        // Leaves 56 + 8 = 64 free at the bottom for the own row, or nothing if there is none.
        _area.Filling(0f, own is null ? 0f : RowHeight + 8f, 0f, 0f);
        if (entries.Count == 0)
            _list.Add(new Node("Empty", Kit.Text("no_medals_yet", FontSize.Size22, TextStyleType.BrownLightDefault, minSize: FontSize.Size18)).Fixed(Width, 80f));
        // Asks for all profiles in one call. ShowFaces then draws what is known by now, and runs
        // again when syncing changes.
        if (_faces.Count > 0) Game.SocialManager.PullGameProfiles([.. _faces.Select(static face => face.UserId)]);
        ShowFaces();
    }

    private void ShowFaces()
    {
        foreach (var (view, userId) in _faces) view.UpdateVisuals(Game.SocialManager.GetProfileData(userId));
    }

    /// <summary>
    /// Builds a row for the list or for the own place. Its size for the list is set at the end; the
    /// own row is sized and placed again by Refresh.
    /// </summary>
    private Node BuildRow(RankingEntry entry)
    {
        var (rank, name, score) = (
            Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18),
            Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18),
            Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.MiddleRight, FontSize.Size18));
        (rank.LocalizedString, name.LocalizedString, score.LocalizedString) = (Localization.Integer(entry.Rank), entry.Name, GetPoints(entry.Score));
        var row = new Node("Rank", Kit.Panel(entry.IsMine ? "card/rare" : "card/plain")) { new Node("Number", rank).Sized(56f, 50f).At(TextAnchor.MiddleLeft, 12f) };
        // An entry without a user id is no player to visit, so it gets neither face nor button,
        // and name and score have more room.
        if (entry.UserId.Length == 0)
        {
            return row.With(
                new Node("Name", name).Filling(84f, 0f, 220f, 0f),
                new Node("Score", score).Sized(190f, 50f).At(TextAnchor.MiddleRight, -22f)).InReadingOrder().Fixed(Width, RowHeight);
        }

        var face = AvatarView.Build(Face);
        // Only noted here; ShowFaces fills it once all rows are built.
        _faces.Add((face, entry.UserId));
        row.With(
            face.Node.At(TextAnchor.MiddleLeft, 76f),
            new Node("Name", name).Filling(134f, 0f, 300f, 0f),
            new Node("Score", score).Sized(150f, 50f).At(TextAnchor.MiddleRight, -142f));
        // Nobody can visit himself. The score keeps its place all the same, so the column stays
        // straight.
        if (!entry.IsMine)
        {
            row.Add(
                PersonRow.Button("Visit", ButtonStyleType.VisitButton, "visit", () => Game.ParkVisits.StartVisiting(entry.UserId))
                    .Sized(116f, 46f)
                    .At(TextAnchor.MiddleRight, -12f));
        }

        return row.InReadingOrder().Fixed(Width, RowHeight);
    }

    /// <summary>
    /// The score is passed twice: as a number to choose the plural form, and formatted to be put
    /// into the text.
    /// </summary>
    internal static ILocalizedString GetPoints(long score) => Localization.Format(Localization.PluralKey("0_point", score), Localization.Integer(score));

    /// <summary>Somebody on the podium, with what his place brings.</summary>
    private sealed class Winner
    {
        private readonly Node _node;
        private readonly Node _medal;
        private readonly Node _prize;
        private readonly Picture _prizeIcon = Kit.Icon();
        private readonly OMBText _name = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        private readonly OMBText _score = Kit.Text(FontSize.Size22, TextStyleType.BrownLightDefault, minSize: FontSize.Size18);
        private readonly OMBText _prizeAmount = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);

        public Winner(Node podium, int place, (float X, float Y) step)
        {
            // Counts down from Gold: place 0 gets Gold itself, place 1 the value one below it and
            // place 2 the value two below.
            _medal = new Node("Medal", Kit.Icon(MedalPictures.Get(LeaderboardMedalType.Gold - place))).Sized(56f, 64f);
            _prize = new Node("Prize", Kit.Panel("pill"))
            {
                new Node("Icon", _prizeIcon).Sized(30f, 30f).At(TextAnchor.MiddleLeft, 8f),
                new Node("Amount", _prizeAmount).Filling(42f, 2f, 4f, 2f),
            }.InReadingOrder().Sized(96f, 40f);
            _node = new Node("Winner")
            {
                _medal,
                _prize,
                new Node("Name", _name).AlongTop(30f, 64f),
                new Node("Score", _score).AlongTop(26f, 92f),
            }.Sized(176f, 122f).At(TextAnchor.UpperCenter, step.X, step.Y);
            podium.Add(_node);
        }

        /// <summary>
        /// Called at each refresh, so it has to undo what the last one showed. Without an entry the
        /// whole place is hidden, even if a prize is given.
        /// </summary>
        public void Show(RankingEntry? entry, Currency? prize)
        {
            _node.SetActive(entry is not null);
            // With a prize the medal moves 46 to the left to make room; without one it stands in
            // the middle.
            _prize.SetActive(prize is not null);
            // Side by side where there is something to win.
            _medal.At(TextAnchor.UpperCenter, prize is null ? 0f : -46f);
            _prize.At(TextAnchor.UpperCenter, 30f, -12f);
            if (entry is not null) (_name.LocalizedString, _score.LocalizedString) = (entry.Name, GetPoints(entry.Score));
            // Icon and amount keep their old values here, which nobody sees because the prize is
            // hidden.
            if (prize is not { } won) return;
            _prizeIcon.Sprite = CurrencySpriteAssetCollection.GetCurrencySprite(won.ToCurrencyType());
            _prizeAmount.LocalizedString = Localization.Integer(won.Value);
        }
    }
}
