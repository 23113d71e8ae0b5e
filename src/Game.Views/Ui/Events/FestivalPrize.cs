/*
 * Shows the reward that the gold pass gives at the festival's last milestone, with a button to buy
 * the pass. Show binds a festival and a buyer, fills in picture, name and price, and ends with
 * Update. Update reads the purchase state anew, so it can be called alone once that has changed.
 */
namespace Brambleholt.Ui;

/// <summary>What a festival is about: the animal at the end of its track, and the pass that leads to it.</summary>
internal sealed class FestivalPrize
{
    public const float Width = 282f;

    private readonly Picture _picture = Kit.Icon();
    private readonly OMBText _name = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);
    private readonly OMBText _about = Kit.Text("festival_pass_about", FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
    private readonly CurrencyButton _buy = PriceButton.Build("GoldPass", "gold_pass");
    private MilestonesEvent? _festival;

    public FestivalPrize()
    {
        var rays = Kit.Rays(270f);
        rays.Node.At(TextAnchor.UpperCenter, 0f, -8f);
        Node = new Node("Prize", Kit.Panel("card/legendary"))
        {
            new Node("Light", new BoxClip()) { rays.Node }.Filling(10f, 200f, 10f, 10f),
            new Node("Picture", _picture).Sized(236f, 190f).At(TextAnchor.UpperCenter, 0f, -18f),
            new Node("Name", _name).AlongTop(40f, 212f, 10f, 10f),
            new Node("About", _about).AlongBottom(84f, 108f, 14f, 14f),
            _buy.Node.Sized(230f, 92f).At(TextAnchor.LowerCenter, 0f, 14f),
        };
        // Subscribed once, the handler looks up the festival at the moment of the click, so
        // another Show needs no new subscription. Before the first Show a click does nothing.
        _buy.Button.Clicked += () => _festival?.TryBuyGoldPass();
    }

    public Node Node { get; }

    public void Show(MilestonesEvent festival, GameState buyer)
    {
        _festival = festival;
        (_picture.Sprite, _name.LocalizedString) = RewardPicture.OfFirst(festival.FinalMilestone.GoldPassReward.Reward);
        _buy.Initialize(new DiscountableCurrency(festival.GoldPassCost));
        _buy.Watch(buyer);
        Update();
    }

    public void Update()
    {
        // The pattern fails for null too: without a festival the button is hidden, as it is after
        // a purchase.
        var isMissing = _festival is { IsGoldPassPurchased: false };
        _buy.Node.SetActive(isMissing);
        _about.LocalizedString = Localization.Key(isMissing ? "festival_pass_about" : "gold_pass_unlocked");
    }
}
