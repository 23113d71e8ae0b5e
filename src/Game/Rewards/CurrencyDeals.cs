/*
 * Carries out a currency deal in a fixed order: check that the profit may be received, spend the
 * cost, credit the profit, then tell the caller. The table gives the reason under which the cost
 * is booked. A purchase that fails for lack of currency hands itself on as a callback and can so
 * be run again from the start.
 */
namespace Brambleholt.Rewards;

/// <summary>Buys more of what has run out.</summary>
public static class CurrencyDeals
{
    /// <summary>
    /// Only goes into the data for the flying icons; the profit is credited in full whatever this
    /// is.
    /// </summary>
    private const int FlyingIcons = 5;

    /// <summary>What the price of a deal is spent on, by what it brings.</summary>
    public static readonly IReadOnlyDictionary<CurrencyType, CurrenciesSpentReason> CurrencyDealsSpentReasons = new Dictionary<CurrencyType, CurrenciesSpentReason>
    {
        [CurrencyType.Shovel] = CurrenciesSpentReason.CurrencyDealShovel,
        [CurrencyType.Soap] = CurrenciesSpentReason.CurrencyDealSoap,
        [CurrencyType.Grease] = CurrenciesSpentReason.CurrencyDealGrease,
        [CurrencyType.Drill] = CurrenciesSpentReason.CurrencyDealDrill,
        [CurrencyType.Part] = CurrenciesSpentReason.CurrencyDealParts,
        [CurrencyType.Water] = CurrenciesSpentReason.CurrencyDealWater,
        [CurrencyType.Broom] = CurrenciesSpentReason.CurrencyDealBroom,
        [CurrencyType.Ticket] = CurrenciesSpentReason.CurrencyDealTickets,
        [CurrencyType.GenderPotion] = CurrenciesSpentReason.CurrencyDealGenderPotions,
        [CurrencyType.YouthPotion] = CurrenciesSpentReason.CurrencyDealYouthPotions,
        [CurrencyType.GrowPotion] = CurrenciesSpentReason.CurrencyDealGrowPotions,
        [CurrencyType.MiningMadnessEventFirstMaterial] = CurrenciesSpentReason.CurrencyDealMiningFirstMaterial,
        [CurrencyType.MiningMadnessEventSecondMaterial] = CurrenciesSpentReason.CurrencyDealMiningSecondMaterial,
        [CurrencyType.MiningMadnessEventThirdMaterial] = CurrenciesSpentReason.CurrencyDealMiningThirdMaterial,
        [CurrencyType.Vegetable] = CurrenciesSpentReason.CurrencyDealVegetables,
        [CurrencyType.Meat] = CurrenciesSpentReason.CurrencyDealMeat,
        [CurrencyType.Fish] = CurrenciesSpentReason.CurrencyDealFish,
        [CurrencyType.Card] = CurrenciesSpentReason.CurrencyDealCards,
    };

    /// <summary>Pays and receives, or neither.</summary>
    /// <param name="bought">Called also when it is bought later, since something was missing.</param>
    public static bool TryBuy(this CurrencyDealOptionProperties option, GameState gameState, EventDirector events, Action? bought = null)
    {
        // Both checks come before the spending, so nothing is paid for a currency that can't be
        // received or isn't sold now.
        if (!gameState.CanEarn(option.Profit.ToCurrencyType()) || !events.IsCurrencySold(option.Profit.ToCurrencyType())) return false;
        // Looked up by what is received, not by what is paid: a deal that costs gold and brings
        // meat is booked as CurrencyDealMeat. A type without an entry is still sold, under
        // CurrencyDealUnknown.
        var reason = CurrencyDealsSpentReasons.GetValueOrDefault(option.Profit.ToCurrencyType(), CurrenciesSpentReason.CurrencyDealUnknown);
        // The callback repeats the whole method with the same arguments, so the checks are made
        // again and the caller's action isn't lost.
        if (!gameState.SpendCurrencies(option.Cost, reason, () => option.TryBuy(gameState, events, bought))) return false;
        gameState.EarnCurrencies(option.Profit, CurrenciesEarnedReason.CurrencyDeal, new FlyingCurrenciesData(AmountOfFlyingCurrencies: FlyingIcons));
        // Runs after the profit has been handed to the game state, and not at all on the ways out
        // above.
        bought?.Invoke();
        return true;
    }
}
