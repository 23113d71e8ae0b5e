/*
 * Lists the kinds of boosts, and for those on sale also effect and rarity, each a single choice,
 * not flags.
 */
namespace Brambleholt.Kinds;

public enum BoostType
{
    Unknown = 0,
    CollectProfit = 1,
    MilestonesEventMultipliedEventCurrency = 2,
    MilestonesEventWalkersEventCurrency = 3,
    BoostShopModule = 4,
}

public enum PurchasableBoostType
{
    SpeedUp = 0,
    Discount = 1,
    Multiplier = 2,
    Collect = 3,
}

public enum PurchasableBoostRarityType
{
    Common = 0,
    Rare = 1,
    Legendary = 2,
}
