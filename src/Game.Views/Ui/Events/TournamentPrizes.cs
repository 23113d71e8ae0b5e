/*
 * Builds one card for each league, with medal, range of places and prizes. Show replaces all cards
 * and works out the ranges, since a league holds only its last place; Build lays out a card, and
 * BuildOther the smaller prizes at its foot. The leagues must come in order from best to last,
 * because each range begins where the one before ended.
 */
namespace Brambleholt.Ui;

/// <summary>The four leagues side by side, the best first.</summary>
internal sealed class TournamentPrizes
{
    private const float CardWidth = 190f;
    private const float CardHeight = 400f;

    /// <summary>
    /// Kept so that a new Show can remove the cards of the last one from the row.
    /// </summary>
    private readonly List<Node> _cards = [];

    public Node Node { get; } = Kit.Row("Prizes", 10f);

    /// <param name="participants">To the last league belongs everybody who is left.</param>
    public void Show(LeaderboardEventProperties properties, int participants)
    {
        foreach (var card in _cards) card.Destroy();
        _cards.Clear();
        // Places count from one here, as does MaxRank, unlike the ranks of the leaderboard's
        // entries.
        var first = 1;
        foreach (var league in properties.Leagues)
        {
            // With limits of 3, 10 and 25 and 50 participants, the cards read 1 to 3, 4 to 10, 11
            // to 25 and 26 to 50. With only 12, the last reads 26 to 26, as its end never falls
            // below its beginning.
            var card = Build(league, first, league == properties.Leagues[^1] ? Math.Max(first, participants) : league.MaxRank);
            first = league.MaxRank + 1;
            _cards.Add(card);
            Node.Add(card.Fixed(CardWidth, CardHeight));
        }
    }

    private static Node Build(LeaderboardEventLeagueProperties league, int first, int last)
    {
        var (name, places, prize) = (
            Text(FontSize.Size30, TextStyleType.BrownDefault),
            Text(FontSize.Size22, TextStyleType.BrownDefault),
            Text(FontSize.Size22, TextStyleType.BrownDefault));
        name.LocalizedString = league.LeagueType.ToLocalization();
        places.LocalizedString = Localization.Format(Localization.Key("tournament_places"), Localization.Integer(first), Localization.Integer(last));
        // The first reward gets the large picture and the name, so a league needs at least one.
        // The others share the foot of the card.
        var prizes = RewardPicture.OfAll(league.Rewards).ToArray();
        prize.LocalizedString = prizes[0].Name;
        return new Node(league.LeagueType.ToString(), Kit.Panel(league.LeagueType switch
        {
            LeaderboardLeagueType.Diamond => "card/rare",
            LeaderboardLeagueType.Gold => "card/legendary",
            LeaderboardLeagueType.Silver => "card/plain",
            _ => "card/special",
        }))
        {
            new Node("Medal", Kit.Icon(TournamentBoard.GetMedal(league.LeagueType))).Sized(58f, 58f).At(TextAnchor.UpperCenter, 0f, -8f),
            new Node("Name", name).AlongTop(38f, 64f, 8f, 8f),
            new Node("Places", places).AlongTop(28f, 100f, 8f, 8f),
            new Node("Prize", Kit.Icon(prizes[0].Picture)).Sized(150f, 116f).At(TextAnchor.UpperCenter, 0f, -134f),
            new Node("PrizeName", prize).AlongTop(30f, 252f, 2f, 2f),
            Kit.Row("Others", 2f, [.. prizes.Skip(1).Select(other => BuildOther(other, Math.Min(44f, (CardWidth - 10f) / (prizes.Length - 1) - 2f)))]).AlongBottom(92f, 12f, 4f, 4f),
        };

        static OMBText Text(FontSize size, TextStyleType style) => Kit.Text(size, style, minSize: FontSize.Size18);
    }

    /// <summary>
    /// The caller divides the card's width among these: four get 180 / 4 - 2 = 43 each, three would
    /// get 58 and are held to 44. For a single prize there are none, and the width is never worked
    /// out.
    /// </summary>
    private static Node BuildOther((Sprite? Picture, ILocalizedString Name, long Amount) prize, float width)
    {
        var amount = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        amount.LocalizedString = Localization.Integer(prize.Amount);
        return Kit.Column(
            "Other",
            0f,
            new Node("Icon", Kit.Icon(prize.Picture)).Fixed(width, 44f),
            new Node("Amount", amount).Preferring(width, 38f));
    }
}
