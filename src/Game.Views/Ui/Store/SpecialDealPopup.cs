/*
 * Presents one limited deal with its countdown, its rewards and a buy button that also shows the
 * regular price. The constructor lays out the fixed parts once; each opening fills them from the
 * deal in the request and rebuilds the reward rows. The button looks up both products through
 * Find, and a finished purchase closes the popup.
 */
namespace Brambleholt.Ui;

/// <summary>A bundle that is cheaper for a few hours: what is in it, how long, and what it would cost otherwise.</summary>
public sealed class SpecialDealPopup : Popup<SpecialDealPopupRequest>
{
    private const int InRow = 3;

    public SpecialDealPopup() : base(new PopupShell("SpecialDealPopup", 900f, 0f))
    {
        // The button takes 76 of the 108 in its place and sits at the bottom; the 32 above it make
        // room for the old price.
        Shell.FitHeight(
            14f,
            new Node("Time", Kit.Panel("pill"), Timer) { new Node("Text", Timer.TimerLabel).Filling(14f, 2f, 14f, 2f) }.Fixed(190f, 44f),
            Rewards,
            new Node("Price") { BuyButton.Button.Node.Sized(250f, 76f).At(TextAnchor.LowerCenter) }.Fixed(300f, 108f));
        Shell.ShowSpeaker(Sprites.Get("advisor/alder"));
        Shell.AddPurse();
    }

    public RoutineActionView Timer { get; } = new()
    {
        TimerLabel = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18),
        TimeSpanType = TimeSpanType.Short,
    };

    public Node Rewards { get; } = Kit.Column("Rewards", 12f);

    public ProductButton BuyButton { get; } = ProductButton.Build();

    public override string AnalyticsScreenName => "special_deal";

    private SpecialDeal Deal => Request.SpecialDeal;

    protected override void OnPopupOpen(PopupRequest request)
    {
        var properties = Deal.Properties;
        Shell.Title.LocalizedString = Localization.Key(properties.StringReference);
        Shell.Purse!.Show(CurrencyType.WildlifeToken);
        Timer.Show(Deal.Process, updateObject: true);
        foreach (var old in Rewards.Children.ToArray()) old.Destroy();
        // Seven rewards make rows of three, three and one.
        foreach (var row in RewardItemView.BuildAll(properties.Reward, Game.Properties, PopupManager).Chunk(InRow)) Rewards.Add(Kit.Row("Row", 12f, row));
        // Passed as functions and not as products, so that the button's watcher can look them up
        // itself when the store isn't ready yet at opening.
        BuyButton.Show(Game, () => Find(properties.PriceIdentifier), () => Find(properties.OriginalPriceIdentifier), _ => OnCloseClicked());
    }

    /// <summary>
    /// Without a match there is no product: the button then shows the loading words and can't be
    /// pressed, or, for the original price, leaves the old price hidden.
    /// </summary>
    private StoreProduct? Find(string gameProductName) => Game.IAPStore.FindProduct(product => product.GameProductName == gameProductName);
}
