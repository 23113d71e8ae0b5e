namespace Brambleholt.Rewards;

/// <summary>Buys more of what has run out.</summary>
public static class CurrencyDeals
{
    private const int FlyingIcons = 5;

    /// <summary>Pays and receives, or neither.</summary>
    public static bool TryBuy(this CurrencyDealOptionProperties option, GameState gameState)
    {
        if (!gameState.SpendCurrencies(option.Cost, GetReason(option.Profit.ToCurrencyType()))) return false;
        gameState.EarnCurrencies(option.Profit, CurrenciesEarnedReason.CurrencyDeal, new FlyingCurrenciesData(AmountOfFlyingCurrencies: FlyingIcons));
        return true;
    }

    private static CurrenciesSpentReason GetReason(CurrencyType type) => type switch
    {
        CurrencyType.Shovel => CurrenciesSpentReason.CurrencyDealShovel,
        CurrencyType.Soap => CurrenciesSpentReason.CurrencyDealSoap,
        CurrencyType.Grease => CurrenciesSpentReason.CurrencyDealGrease,
        CurrencyType.Drill => CurrenciesSpentReason.CurrencyDealDrill,
        CurrencyType.Water => CurrenciesSpentReason.CurrencyDealWater,
        CurrencyType.Broom => CurrenciesSpentReason.CurrencyDealBroom,
        CurrencyType.Vegetable => CurrenciesSpentReason.CurrencyDealVegetables,
        CurrencyType.Meat => CurrenciesSpentReason.CurrencyDealMeat,
        CurrencyType.Fish => CurrenciesSpentReason.CurrencyDealFish,
        _ => CurrenciesSpentReason.CurrencyDealUnknown,
    };
}
