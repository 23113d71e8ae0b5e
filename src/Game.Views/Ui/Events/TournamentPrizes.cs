namespace Brambleholt.Ui;

/// <summary>The four leagues side by side, the best first.</summary>
internal sealed class TournamentPrizes
{
    private const float CardWidth = 190f;
    private const float CardHeight = 400f;

    private readonly List<Node> _cards = [];

    public Node Node { get; } = Kit.Row("Prizes", 10f);

    public void Show(LeaderboardEventProperties properties)
    {
        foreach (var card in _cards) card.Destroy();
        _cards.Clear();
        var first = 1;
        foreach (var league in properties.Leagues)
        {
            var card = Build(league, first);
            first = league.MaxRank + 1;
            _cards.Add(card);
            Node.Add(card.Fixed(CardWidth, CardHeight));
        }
    }

    private static Node Build(LeaderboardEventLeagueProperties league, int first)
    {
        var (name, places, prize) = (
            Text(FontSize.Size30, TextStyleType.BrownDefault),
            Text(FontSize.Size22, TextStyleType.BrownDefault),
            Text(FontSize.Size22, TextStyleType.BrownDefault));
        name.LocalizedString = league.LeagueType.ToLocalization();
        places.LocalizedString = Localization.Format(Localization.Key("tournament_places"), Localization.Integer(first), Localization.Integer(league.MaxRank));
        var (picture, prizeName) = RewardPicture.OfFirst(league.Rewards);
        prize.LocalizedString = prizeName;
        var money = league.Rewards.Currencies.Rewards.Where(currency => currency.Value > 0).ToArray();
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
            new Node("Prize", Kit.Icon(picture)).Sized(150f, 116f).At(TextAnchor.UpperCenter, 0f, -134f),
            new Node("PrizeName", prize).AlongTop(30f, 252f, 2f, 2f),
            Kit.Row("Money", 2f, [.. money.Select(BuildMoney)]).AlongBottom(92f, 12f, 4f, 4f),
        };

        static OMBText Text(FontSize size, TextStyleType style) => Kit.Text(size, style, minSize: FontSize.Size18);
    }

    /// <summary>Four of them stand side by side in a card.</summary>
    private static Node BuildMoney(Currency currency)
    {
        var amount = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        amount.LocalizedString = Localization.Integer(currency.Value);
        return Kit.Column(
            currency.Name,
            0f,
            new Node("Icon", Kit.Icon(CurrencySpriteAssetCollection.GetCurrencySprite(currency))).Fixed(44f, 44f),
            new Node("Amount", amount).Preferring(44f, 38f));
    }
}
