/*
 * Puts together the card of one combined deal and keeps no state, so a changed deal needs a new
 * card. Build spreads the currencies over two rows, adds the buy button, and then hangs on a star
 * for the saving and a countdown where they apply. The store page calls it for the rotating deal
 * with its process, and for permanent deals with null.
 */
namespace Brambleholt.Ui;

/// <summary>Several things that are cheaper together, with how long they are.</summary>
public static class CombiDealView
{
    private const float Width = 372f;
    private const int InTopRow = 2;

    /// <summary>
    /// The star turns a surplus into a saving: 0.25 more for the same money is 0.25 / 1.25, so 20
    /// percent. Fractions are cut off, so 0.5 gives 33 and the card doesn't promise too much. A
    /// surplus of zero or less gets no star.
    /// </summary>
    public static Node Build(Game game, CombiDealShopProductBundle deal, IRoutineAction? process, Action<Purchase>? collected = null)
    {
        var title = Kit.Text(deal.Properties.StringReference, FontSize.Size30, TextStyleType.BordeauxSh, minSize: FontSize.Size18);
        var buy = ProductButton.Build();
        buy.Show(game, () => deal.NormalStoreProduct, collected: collected);
        var currencies = game.ShopManager.GetCurrencies(deal.NormalStoreProduct).ToList();
        var (top, bottom) = (Kit.Row("Top", 14f), Kit.Row("Bottom", 14f));
        // The first two go on top and the rest below: five become two and three. Up to four are
        // drawn large, from five on all are small.
        foreach (var (index, currency) in currencies.Index()) (index < InTopRow ? top : bottom).Add(BuildCurrency(currency, currencies.Count <= InTopRow * 2));
        var card = StoreCard.Build(
            deal.Properties.Identifier, GetCard(deal.Properties.VisualisationType), Width, glow: true,
            new Node("Title", title).AlongTop(50f, 16f, 62f, 62f),
            Kit.Column("Currencies", 10f, top, bottom).Filling(14f, 136f, 14f, 70f),
            buy.Button.Node.Sized(236f, 72f).At(TextAnchor.LowerCenter, 0f, 20f));
        card.Find("Currencies")!.Get<Column>()!.ChildAlignment = TextAnchor.MiddleCenter;
        // More for the same money is a bargain only to those who know the usual price: what one saves everybody understands.
        if (deal.FindDealAmount(game.ShopManager, game.IAPStore) is > 0m and var more)
            card.Add(StoreCard.BuildStar(Localization.Format(
                Localization.Key("minus_percentage"), Localization.Integer((long)Math.Floor(more / (1m + more) * 100m)))));
        // Without a process there is no end to count down to, so the card shows no time.
        if (process is not null) card.Add(StoreCard.BuildTime(process));
        return card;
    }

    private static string GetCard(CombiDealVisualisationType look) => look switch
    {
        CombiDealVisualisationType.PioneerPack or CombiDealVisualisationType.SnackAttack => "common",
        CombiDealVisualisationType.KeyExplosion => "legendary",
        CombiDealVisualisationType.ShovelSet => "rare",
        _ => "mythical",
    };

    private static Node BuildCurrency(Currency currency, bool large)
    {
        var amount = Kit.Text(FontSize.Size30, TextStyleType.GoldSh, minSize: FontSize.Size18);
        amount.LocalizedString = Localization.Integer(currency.Value);
        var size = large ? 104f : 88f;
        return new Node(currency.Name, Kit.Icon(CurrencySpriteAssetCollection.GetCurrencySprite(currency.ToCurrencyType())))
        {
            new Node("Amount", amount).AlongBottom(38f, -6f, -14f, -14f),
        }.Fixed(size, size);
    }
}
