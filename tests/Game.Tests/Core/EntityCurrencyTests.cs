/*
 * Follows cards and machine parts through trading, being new and being unlocked. The card tests
 * use the zebra card of a full test park and watch its balance beside the player's dust. The part
 * test reads its own small property text and builds a PartsManager on it, tied to the park's game
 * state.
 */
namespace Brambleholt.Tests.Core;

public sealed class EntityCurrencyTests : IDisposable
{
    private readonly TestPark _park = new();

    public void Dispose() => _park.Dispose();

    /// <summary>
    /// Looked up anew at each use, so it still finds the current card after ComeBackAfter.
    /// </summary>
    private Card Zebra => _park.Game.CardsManager.GetCard(card => card.Properties.ObjectBaseKey == "zebra")!;

    [Fact]
    public void Cards_are_traded_for_dust_and_back()
    {
        var (changes, sale, price) = (0, Zebra.Properties.SellValue, Zebra.Properties.GetPurchaseCost(2, CurrencyType.CardDust));
        // Exactly the price of two cards, so the purchase leaves no dust and the next one must
        // fail.
        _park.Earn(CurrencyType.CardDust, price.Value);
        _park.Game.CardsManager.CurrencyChangedEvent += () => changes++;
        Assert.False(Zebra.Sell(1));
        Assert.True(Zebra.Buy(2));
        // One change in all: the refused sale before the purchase raised no event.
        Assert.Equal((2L, 0L, 1), (Zebra.Balance.Value, _park.Balance.GetValue(CurrencyType.CardDust), changes));
        Assert.False(Zebra.Buy(1));
        Assert.True(Zebra.Sell(2));
        Assert.Equal((0L, 2 * sale.Value), (Zebra.Balance.Value, _park.Balance.GetValue(CurrencyType.CardDust)));
        var stats = _park.Game.GameStats.CardStats;
        Assert.Equal((2, 2), (stats.GetNumberPurchased(Rarity.Common)!.Value, stats.GetNumberSold(Rarity.Common)!.Value));
    }

    [Fact]
    public void Cards_are_new_from_the_first_on_until_the_player_has_looked()
    {
        Zebra.SetViewed();
        Assert.False(Zebra.IsNew);
        _park.Game.GameState.EarnCurrencies(Zebra.Properties.CreateCurrency(1), CurrenciesEarnedReason.Quest, FlyingCurrenciesData.Default);
        Assert.True(Zebra.IsNew);
        Zebra.SetViewed();
        // With the last card sold the balance is zero, yet the card must stay unlocked and not
        // become new again.
        Assert.True(Zebra.Sell(1));
        _park.ComeBackAfter(TimeSpan.FromHours(1));
        Assert.Equal((false, true, 0), (Zebra.IsNew, Zebra.IsUnlocked, _park.Game.CardsManager.NewAmount));
    }

    /// <summary>Rounded once, not for each.</summary>
    [Fact]
    public void Parts_belong_to_a_machine_and_many_are_priced_at_once()
    {
        // Three parts at 5 gold with a factor of 1.25 make 18.75, so 19. Rounding each 6.25 to 6
        // first would give 18. Cash is not among the purchase costs, so its price is Invalid.
        IPropertyDictionaryRoot root = PropertiesFileParser.ParsePropertyFileFormat("""
            multipliers.partGoldCost = 1.25
            windmillPart.type = part
            windmillPart.buildingBaseKey = windmill
            windmillPart.stringReference = building_windmill
            windmillPart.unlockLevel = 3
            windmillPart.convertableCurrencyType = Bolt
            windmillPart.sellValue = Bolt,1
            windmillPart.purchaseCosts = [Gold,5|Bolt,4]
            """);
        var part = PartProperties.ReadAll(root, _park.Game.Properties.BuildingPropertiesList, new MultiplierProperties(root)).Single();
        Assert.Equal(
            ("windmillPart", Currency.GoldCurrency(19), Currency.Invalid),
            (part.BaseKey, part.GetPurchaseCost(3, CurrencyType.Gold), part.GetPurchaseCost(3, CurrencyType.Cash)));
        Assert.Equal((false, true), (part.IsUnlocked(2, _park.Game.GameStats), part.IsUnlocked(3, _park.Game.GameStats)));

        // Built on empty storage before the windmill is opened, so the same instance has to notice
        // the opening.
        var owned = new PartsManager(new StorageDictionary(), [part], _park.Game.GameState, _park.Game.GameStats, _park.Game.IslandsManager).Entities[0];
        Assert.False(owned.IsUnlocked);
        _park.Earn(CurrencyType.Gold, 1000);
        _park.Open<ProviderBuilding>("windmill");
        Assert.True(owned.IsUnlocked);
    }
}
