namespace Brambleholt.Ui;

/// <summary>All that a festival's pass brings: the animals, everything on the second row of the track, and what makes each day easier.</summary>
public sealed class GoldPassPopup : Popup<GoldPassPopupRequest>
{
    private const float Width = 900f;
    private const float GiftsWidth = 530f;
    private const int GiftsInRow = 5;

    private readonly Picture _prize = Kit.Icon();
    private readonly OMBText _prizeName = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);
    private readonly Node[] _gifts = [Kit.Row("Gifts", 8f), Kit.Row("MoreGifts", 8f)];
    private readonly CurrencyButton _buy = PriceButton.Build("Buy", "festival_activate_pass");

    public GoldPassPopup() : base(new PopupShell("GoldPassPopup", Width, 0f, "gold_pass"))
    {
        var rays = Kit.Rays(300f);
        var prize = new Node("Prize", Kit.Panel("card/legendary"))
        {
            new Node("Light", new BoxClip()) { rays.Node.At(TextAnchor.MiddleCenter, 0f, 20f) }.Filling(10f, 10f, 10f, 10f),
            new Node("Picture", _prize).Filling(16f, 60f, 16f, 20f),
            new Node("Name", _prizeName).AlongBottom(44f, 14f, 10f, 10f),
        }.Fixed(270f, 380f);
        Shell.FitHeight(16f, Kit.Row("Offer", 20f, prize, Kit.Column("All", 10f, _gifts[0], _gifts[1], Line("gift", "festival_pass_daily"), Line("clock", "festival_pass_tasks"), Line("boost", "festival_pass_boost"))), Kit.ButtonRow(_buy.Node));
        Shell.AddPurse();
        _buy.Button.Clicked += OnBuyClicked;
    }

    public override string AnalyticsScreenName => "gold_pass";

    protected override void OnPopupOpen(PopupRequest request)
    {
        var festival = Request.MilestonesEvent;
        (_prize.Sprite, _prizeName.LocalizedString) = RewardPicture.OfFirst(festival.FinalMilestone.GoldPassReward.Reward);
        foreach (var old in _gifts.SelectMany(static row => row.Children).ToArray()) old.Destroy();
        foreach (var (place, gift) in Describe(festival.AllGoldPassRewards).Index()) _gifts[Math.Min(1, place / GiftsInRow)].Add(gift);
        _buy.Initialize(new DiscountableCurrency(festival.GoldPassCost));
        _buy.Watch(Game.GameState);
        Shell.Purse!.Show(festival.GoldPassCost.ToCurrencyType());
    }

    private static Node Line(string sign, string textKey) => new Node(textKey, Kit.Panel("card/plain"))
    {
        new Node("Sign", Kit.Icon($"ui/sign/{sign}")).Sized(38f, 38f).At(TextAnchor.MiddleLeft, 12f),
        new Node("Text", Kit.Text(textKey, FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18)).Filling(62f, 2f, 12f, 0f),
    }.InReadingOrder().Fixed(GiftsWidth, 48f);

    /// <summary>The animal has a card of its own.</summary>
    private static IEnumerable<Node> Describe(Reward reward) => reward.Currencies.Rewards.Where(static currency => currency.Value > 0).Select(static currency => Build(CurrencySpriteAssetCollection.GetCurrencySprite(currency), currency.Value))
        .Concat(reward.Animals.Rewards.Distinct().Select(static animal => Build(Sprites.Get(animal.PictureName), 1)));

    private static Node Build(Sprite? picture, long amount)
    {
        var text = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        text.LocalizedString = Localization.Integer(amount, NumberFormatting.XTimes);
        return new Node("Gift", Kit.Panel("card/common")) { new Node("Picture", Kit.Icon(picture)).Filling(10f, 32f, 10f, 8f), new Node("Amount", text).AlongBottom(28f, 6f, 4f, 4f) }.Fixed(98f, 106f);
    }

    private void OnBuyClicked()
    {
        if (Request.MilestonesEvent.TryBuyGoldPass()) ClosePopup();
    }
}
