namespace Brambleholt.Ui;

/// <summary>The best three stand on the podium, the others below each other.</summary>
public sealed class LeaderboardPopup : Popup<LeaderboardPopupRequest>
{
    private const float Width = 700f;
    private const int OnPodium = 3;

    /// <summary>Where they stand: in the middle, left and right of it.</summary>
    private static readonly IReadOnlyList<(float X, float Y)> Steps = [(0f, -12f), (-186f, -58f), (186f, -78f)];

    private readonly IReadOnlyList<(Node Node, OMBText Name, OMBText Score)> _best;
    private readonly Node _list;
    private PlayersRanking? _players;

    public LeaderboardPopup() : base(new PopupShell("LeaderboardPopup", 820f, 0f, "your_best_months"))
    {
        (var area, _list) = Kit.ScrollColumn("Ranks", 6f);
        var podium = new Node("Podium") { new Node("Steps", Kit.Icon("ui/podium")).Sized(600f, 170f).At(TextAnchor.LowerCenter) };
        _best = [.. Steps.Select((step, i) => BuildWinner(podium, i, step))];
        var info = Kit.SignButton("Info", ButtonStyleType.InfoButton, "info", 56f);
        info.Clicked += () => PopupManager.RequestInActiveSequence(new LeaderboardScoreInformationPopupRequest());
        podium.Add(info.Node.At(TextAnchor.UpperRight).AtReadingSide());
        Shell.FitHeight(12f, podium.Fixed(Width, 290f), area.Fixed(Width + 14f, 190f));
    }

    public override string AnalyticsScreenName => "leaderboard";

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        if (model.Forever.Server is { } server) _players = new PlayersRanking(server, Game.JournalManager, Game.GameState);
    }

    /// <summary>Whoever plays with others is compared with them as soon as they are known.</summary>
    protected override void OnPopupOpen(PopupRequest request)
    {
        Shell.Title.LocalizedString = Localization.Key("your_best_months");
        Show(new OwnMonthsRanking(Game.JournalManager).GetEntries());
        _players?.Pull(() =>
        {
            if (!IsOpen || !_players.HasOthers) return;
            Shell.Title.LocalizedString = Localization.Key("players_of_the_month");
            Show(_players.GetEntries());
        });
    }

    private void Show(IReadOnlyList<RankingEntry> entries)
    {
        for (var i = 0; i < OnPodium; i++)
        {
            _best[i].Node.SetActive(i < entries.Count);
            if (i >= entries.Count) continue;
            _best[i].Name.LocalizedString = entries[i].Name;
            _best[i].Score.LocalizedString = GetPoints(entries[i].Score);
        }

        foreach (var old in _list.Children.ToArray()) old.Destroy();
        foreach (var entry in entries) _list.Add(BuildRow(entry));
        if (entries.Count == 0)
            _list.Add(new Node("Empty", Kit.Text("no_medals_yet", FontSize.Size22, TextStyleType.BrownLightDefault, minSize: FontSize.Size18)).Fixed(Width, 80f));
    }

    private static (Node Node, OMBText Name, OMBText Score) BuildWinner(Node podium, int place, (float X, float Y) step)
    {
        var (name, score) = (Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18), Kit.Text(FontSize.Size22, TextStyleType.BrownLightDefault, minSize: FontSize.Size18));
        var node = new Node("Winner")
        {
            new Node("Medal", Kit.Icon(MedalPictures.Get(LeaderboardMedalType.Gold - place))).Sized(56f, 64f).At(TextAnchor.UpperCenter),
            new Node("Name", name).AlongTop(30f, 64f),
            new Node("Score", score).AlongTop(26f, 92f),
        }.Sized(176f, 122f).At(TextAnchor.UpperCenter, step.X, step.Y);
        podium.Add(node);
        return (node, name, score);
    }

    private static Node BuildRow(RankingEntry entry)
    {
        var (rank, name, score) = (
            Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18), Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18),
            Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.MiddleRight, FontSize.Size18));
        (rank.LocalizedString, name.LocalizedString, score.LocalizedString) = (Localization.Integer(entry.Rank), entry.Name, GetPoints(entry.Score));
        return new Node("Rank", Kit.Panel(entry.IsMine ? "card/rare" : "card/plain"))
        {
            new Node("Number", rank).Sized(56f, 50f).At(TextAnchor.MiddleLeft, 12f),
            new Node("Name", name).Filling(84f, 0f, 220f, 0f),
            new Node("Score", score).Sized(190f, 50f).At(TextAnchor.MiddleRight, -22f),
        }.InReadingOrder().Fixed(Width, 56f);
    }

    internal static ILocalizedString GetPoints(long score) => Localization.Format(Localization.PluralKey("0_point", score), Localization.Integer(score));
}
