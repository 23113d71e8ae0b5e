/*
 * Builds the store's cards for currency packs and for the free offer. Build and BuildFree each
 * prepare their own button and hand it to BuildCard, which lays out the picture, the amount and
 * the button. Build then adds to the finished card whatever applies: ribbon, star, event bonus or
 * sale time. Nothing is kept between calls, so amounts and decorations stay as they were when the
 * card was built, while the buy button follows the store through its own watcher.
 */
namespace Brambleholt.Ui;

/// <summary>A pack of coins or gold, or the little that is free today.</summary>
public static class CurrencyPackView
{
    private const float Width = 236f;
    private const float PopularWidth = 286f;

    /// <summary>Below the ribbon and the time that is left.</summary>
    private const float StarHeight = -36f;

    /// <param name="collected">The player has what he bought.</param>
    public static Node Build(Game game, CurrencyShopProductBundle pack, Action<Purchase>? collected = null)
    {
        var (isPopular, normal, active) = (pack.Properties.IapValueType != IapValueType.None, pack.NormalCurrency, pack.ActiveCurrency);
        var buy = ProductButton.Build();
        buy.Show(game, () => pack.ActiveProduct, () => pack.NormalStoreProduct, collected);
        var card = BuildCard(pack.Properties.Identifier, active, pack.Properties.IapVisualisationType, isPopular, buy.Button.Node);
        if (isPopular) card.Add(StoreCard.BuildRibbon(pack.Properties.IapValueType == IapValueType.BestValue ? "iap.best_value" : "most_popular", PopularWidth - 10f));
        // With 1200 now against 1000 normally, 1200 / 1000 - 1 gives 0.2, and the star says 20
        // percent. Dividing as decimal keeps the fraction, and the test for a normal value above
        // zero also keeps the division from failing.
        if (active.Value > normal.Value && normal.Value > 0)
            card.Add(StoreCard.BuildStar(ProductButton.GetPercentage(active.Value / (decimal)normal.Value - 1m), StarHeight));
        // The pattern takes the first bonus alone; an empty list adds no pill.
        if (game.ShopManager.GetEventBonuses(pack.Properties.Identifier) is [var bonus, ..]) card.Add(EventBonusPill.Build(bonus).At(TextAnchor.LowerCenter, 0f, 160f));
        // The ribbon has that place.
        if (!isPopular && game.ShopManager.FindSale(active.ToCurrencyType())?.EndProcess is { } process) card.Add(StoreCard.BuildTime(process));
        return card;
    }

    public static Node BuildFree(Game game)
    {
        var take = Kit.Button("Take", ButtonStyleType.RectangleRoundedGreen, "free");
        take.Clicked += game.ShopManager.TryClaimFreeOffer;
        take.Node.Preferring(190f, 72f);
        return BuildCard("Free", game.ShopManager.Properties.FreeOffer, game.ShopManager.Properties.FreeOfferVisualisationType, false, take.Node);
    }

    private static Node BuildCard(string name, Currency currency, IapVisualisationType visualisation, bool isPopular, Node button)
    {
        var width = isPopular ? PopularWidth : Width;
        var (amount, type) = (Kit.Text(FontSize.Size40, TextStyleType.BrownDefault, minSize: FontSize.Size22), currency.ToCurrencyType());
        amount.LocalizedString = Localization.Integer(currency.Value);
        var pictureWidth = isPopular ? 250f : 200f;
        // The name becomes the node's name. GetMoreCurrencyIAPPopup compares it with pack
        // identifiers to avoid offering a pack twice, so it has to stay the identifier.
        return StoreCard.Build(
            name, isPopular ? "legendary" : type == CurrencyType.Gold ? "rare" : "common", width, isPopular,
            new Node("Picture", Kit.Icon($"currency/{type}/{visualisation}")).Sized(pictureWidth, pictureWidth * 0.8f).At(TextAnchor.MiddleCenter, 0f, 50f),
            new Node("Amount", amount).AlongBottom(56f, 108f, 14f, 14f),
            button.Sized(width - 46f, 72f).At(TextAnchor.LowerCenter, 0f, 20f));
    }
}
