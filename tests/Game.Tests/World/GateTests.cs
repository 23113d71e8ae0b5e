/*
 * Covers the looks of the park entrance: trying one on, choosing and buying it, and what a reload
 * keeps. The look on trial and the chosen one are separate values on the island, and choosing
 * takes hold only once the style is purchased. The constructor first earns levels and steps the
 * game. The style with a gold price is built from property text, so its costs are set by the test
 * itself.
 */
namespace Brambleholt.Tests.World;

public sealed class GateTests : IDisposable
{
    private readonly TestPark _park = new();

    public GateTests()
    {
        _park.Earn(CurrencyType.LevelUp, 5);
        _park.App.Step(times: 5);
    }

    private ZooEntranceStylesManager Styles => _park.Game.ZooEntranceStylesManager;

    public void Dispose() => _park.Dispose();

    [Fact]
    public void A_look_is_tried_on_for_nothing_and_bought_for_good()
    {
        var (usual, roses) = (Styles.Styles[0], Find(ZooEntranceStyleType.Roses));
        Assert.True(usual.IsPurchased && Styles.IsChosen(usual) && !roses.IsPurchased);
        Styles.TryOut(roses);
        Assert.Equal((ZooEntranceStyleType.Roses, ZooEntranceStyleType.Default), (_park.Island.EntranceLook.Shown, _park.Island.EntranceLook.Chosen));
        // Roses are not bought yet, so this leaves Chosen alone, and ending the trial brings
        // Default back.
        Styles.Choose(roses);
        Styles.EndTryingOut();
        Assert.Equal(ZooEntranceStyleType.Default, _park.Island.EntranceLook.Shown);

        // Exactly the price: the balance is 0 after the purchase.
        _park.Earn(CurrencyType.WildlifeToken, 40);
        _park.Game.PurchaseHandler.InitiatePurchase(
            _park.Game.ShopManager.FindBundle(StoreProductCategory.ZooEntranceStyle, roses.Properties.PriceIdentifier)!.ActiveProduct,
            _ => Styles.Choose(roses));
        Assert.Equal((true, true, 0L), (roses.IsPurchased, Styles.IsChosen(roses), _park.Balance.GetValue(CurrencyType.WildlifeToken)));

        _park.ComeBackAfter(TimeSpan.FromDays(1));
        Assert.True(Find(ZooEntranceStyleType.Roses).IsPurchased && Styles.IsChosen(Find(ZooEntranceStyleType.Roses)));
        Assert.False(Find(ZooEntranceStyleType.Lanterns).IsPurchased);
        // Each island wears its own.
        Assert.Equal(ZooEntranceStyleType.Default, _park.Game.IslandsManager.GetIsland(IslandId.Island02)!.EntranceLook.Chosen);
    }

    [Theory]
    [InlineData(false, 70L)]
    [InlineData(true, 80L)]
    public void A_look_can_cost_what_the_park_earns_and_less_in_a_sale(bool hasDiscount, long rest)
    {
        IPropertyDictionaryRoot root = PropertiesFileParser.ParsePropertyFileFormat("ice.style = Lanterns\nice.currencyCost = Gold,30\nice.discountedCurrencyCost = Gold,20");
        var properties = new ZooEntranceStyleProperties(root.GetPropertyDictionary("ice"));
        var style = new ZooEntranceStyle(new StorageDictionary(), properties, _park.Game.GameState, _park.Game.IAPStore);
        // The wallet is emptied so that the first attempt must fail. With 100 Gold the style then
        // costs 30, or 20 in a sale, and leaves 70 or 80.
        _park.Game.GameState.SpendCurrencies(_park.Balance.GetCurrency(CurrencyType.Gold), CurrenciesSpentReason.Unknown, deed: null);
        Assert.False(style.TryPurchaseWithCurrency(hasDiscount, again: null));
        _park.Earn(CurrencyType.Gold, 100);
        Assert.True(style.TryPurchaseWithCurrency(hasDiscount, again: null));
        // A second attempt is refused and takes nothing, or the rest would be lower.
        Assert.False(style.TryPurchaseWithCurrency(hasDiscount, again: null));
        // Rebuilt from its serialized form, to show that the purchase is saved with the style.
        Assert.Equal(
            (true, rest),
            (new ZooEntranceStyle(style.Serialize(), properties, _park.Game.GameState, _park.Game.IAPStore).IsPurchased,
             _park.Balance.GetValue(CurrencyType.Gold)));
    }

    private ZooEntranceStyle Find(ZooEntranceStyleType type) => Styles.Styles.Single(style => style.Style == type);
}
