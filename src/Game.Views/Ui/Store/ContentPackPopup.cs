/*
 * Shows one bundle in full: an animal on a stage, the rewards in rows, and the prices below. The
 * parts are built once in the constructor and filled again at each opening from the request's pack
 * and variant. The offer itself is looked up on the shelf, and a purchase closes the popup through
 * the callback given to Prices.
 */
namespace Brambleholt.Ui;

/// <summary>All that is in a bundle, and what it costs together.</summary>
public sealed class ContentPackPopup : Popup<ContentPackPopupRequest>
{
    private const int InRow = 3;

    /// <summary>The usual price stands above the button while there is a lower one.</summary>
    private const float OldPriceHeight = 36f;

    private const float PricesWidth = 460f;

    /// <summary>
    /// Holds the prices at its lower edge, so that height added to it becomes room above the
    /// button.
    /// </summary>
    private readonly Node _price = new("Price");

    public ContentPackPopup() : base(new PopupShell("ContentPackPopup", 1030f, 0f))
    {
        Shell.FitHeight(
            16f,
            new Node("Description", Kit.Text("bundle_description", FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18)),
            Kit.Row("Content", 20f, Stage.Node.Fixed(390f, 316f), Rewards),
            _price.With(Prices.Node.Sized(PricesWidth, ContentPackPrices.ButtonHeight).At(TextAnchor.LowerCenter)));
        Shell.AddPurse();
    }

    /// <summary>Who comes with it, from all sides.</summary>
    public AnimalStage Stage { get; } = new(canTurn: true);

    public Node Rewards { get; } = Kit.Column("Rewards", 12f);

    public ContentPackPrices Prices { get; } = new();

    public override string AnalyticsScreenName => "content_pack";

    protected override void OnPopupOpen(PopupRequest request)
    {
        var (pack, variant) = (Request.ContentPackProperties, Request.Variant);
        Shell.Title.LocalizedString = Localization.Key(ContentPackView.GetNameKey(pack));
        Shell.Purse!.Show(CurrencyType.WildlifeToken);
        var animal = variant.Reward.Animals.Rewards.FirstOrDefault();
        // A bundle may have no animal; the stage is hidden then and gets nothing to show.
        Stage.Node.SetActive(animal is not null);
        if (animal is not null) Stage.Show(animal);
        // The rows of the last opening have to go first, or the new ones would be added to them.
        // The copy keeps the loop independent of the list that Destroy may change.
        foreach (var old in Rewards.Children.ToArray()) old.Destroy();
        // Seven rewards make rows of three, three and one.
        foreach (var row in RewardItemView.BuildAll(variant.Reward, Game.Properties, PopupManager).Chunk(InRow)) Rewards.Add(Kit.Row("Row", 12f, row));
        var offer = Game.ContentPackShelf.Find(pack, variant);
        _price.Fixed(PricesWidth, offer.IsCheaper ? ContentPackPrices.ButtonHeight + OldPriceHeight : ContentPackPrices.ButtonHeight);
        Prices.Show(Game, () => Game.ContentPackShelf.Find(pack, variant), PricesWidth, OnCloseClicked);
    }

    protected override void OnPopupClosed()
    {
        Stage.Clear();
        base.OnPopupClosed();
    }
}
