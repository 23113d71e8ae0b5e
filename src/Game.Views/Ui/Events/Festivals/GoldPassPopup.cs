/*
 * Offers a festival's pass for sale, with the final milestone's pass gift as the large prize, the
 * pass rewards together as tiles, and three fixed lines on its benefits. The constructor builds
 * the layout once, and each opening fills it from the festival in the request. The price button
 * closes the popup by itself when there is nothing to sell, and a click closes it once the
 * purchase succeeds.
 */
namespace Brambleholt.Ui;

/// <summary>All that a festival's pass brings: the animals, everything on the second row of the track, and what makes each day easier.</summary>
public sealed class GoldPassPopup : Popup<GoldPassPopupRequest>
{
    private const float Width = 900f;
    /// <summary>
    /// Sets the width of the text lines beside the prize: 270 for the prize card, 20 for the gap
    /// and 530 here make 820, which leaves a margin inside Width. Five gift tiles take 492 and fit
    /// as well.
    /// </summary>
    private const float GiftsWidth = 530f;

    private readonly Picture _prize = Kit.Icon();
    private readonly OMBText _prizeName = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);
    private readonly GiftTiles _gifts = new(rows: 2, inRow: 5);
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
        Shell.FitHeight(
            16f,
            Kit.Row(
                "Offer",
                20f,
                prize,
                Kit.Column(
                    "All",
                    10f,
                    _gifts.Node,
                    Line("gift", "festival_pass_daily"),
                    Line("clock", "festival_pass_tasks"),
                    Line("boost", "festival_pass_boost"))),
            Kit.ButtonRow(_buy.Node));
        Shell.AddPurse();
        _buy.Button.Clicked += OnBuyClicked;
    }

    public override string AnalyticsScreenName => "gold_pass";

    protected override void OnPopupOpen(PopupRequest request)
    {
        var festival = Request.MilestonesEvent;
        (_prize.Sprite, _prizeName.LocalizedString) = RewardPicture.OfFirst(festival.FinalMilestone.GoldPassReward.Reward);
        _gifts.Show(festival.AllGoldPassRewards, Game.Properties.AllEventsProperties.RewardOrder);
        // The price is handed over as a function, not as a value, so it reflects the festival's
        // state when asked. It gives null once the pass is bought or the festival is neither
        // active nor expired; an expired festival still sells its pass.
        _buy.Sell(() => festival is { IsGoldPassPurchased: false, State: EventState.Active or EventState.Expired } ? festival.GoldPassCost : null, ClosePopup);
        _buy.Watch(Game.GameState);
        // Purse is there because the constructor called AddPurse. It shows the currency that this
        // pass costs.
        Shell.Purse!.Show(festival.GoldPassCost.ToCurrencyType());
    }

    private static Node Line(string sign, string textKey) => new Node(textKey, Kit.Panel("card/plain"))
    {
        new Node("Sign", Kit.Icon($"ui/sign/{sign}")).Sized(38f, 38f).At(TextAnchor.MiddleLeft, 12f),
        new Node("Text", Kit.Text(textKey, FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18)).Filling(62f, 2f, 12f, 0f),
    }.InReadingOrder().Fixed(GiftsWidth, 48f);

    private void OnBuyClicked()
    {
        // A purchase that fails returns false and leaves the offer open.
        if (Request.MilestonesEvent.TryBuyGoldPass()) ClosePopup();
    }
}
