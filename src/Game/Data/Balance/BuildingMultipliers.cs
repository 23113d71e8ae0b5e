namespace Brambleholt.Data;

/// <summary>What is done with a building that costs or earns something.</summary>
public enum BuildingAction
{
    StartConstruction = 0,
    StartConstructionInstant = 1,
    StartUpgrade = 2,
    StartUpgradeInstant = 3,
    CollectProfit = 4,
}

public enum RewardType
{
    BuildingCompleteConstruction = 0,
    BuildingStartUpgrade = 1,
    BuildingStartUpgradeInstant = 2,
    BuildingCompleteUpgrade = 3,
}

/// <summary>Finds the family that scales an amount of one building.</summary>
public sealed class MultiplierPropertiesHandler(string? baseKey, MultiplierProperties multiplierProperties)
{
    /// <summary>The single kinds and groups, in the order in which they are tried, with the beginning of their families' names.</summary>
    private static readonly (BuildingType Types, string Family)[] Families =
    [
        (BuildingType.Attraction, "Attraction"),
        (BuildingType.RollerCoaster, "RollerCoaster"),
        (BuildingType.AllFacilities, "Facility"),
        (BuildingType.AllSpecialBuildings, "SpecialFacility"),
        (BuildingType.Decoration, "Decoration"),
        (BuildingType.SpecialDecoration, "SpecialDecoration"),
    ];

    public decimal GetMultiplier(MultiplierType? type) => multiplierProperties.GetMultiplier(type, baseKey);

    public decimal GetBuildingMultiplier(BuildingType buildingType, BuildingAction action, CurrencyType currencyType) =>
        GetMultiplier(FindType(buildingType, action, currencyType));

    public decimal GetRewardMultiplier(RewardType rewardType, CurrencyType currencyType) => GetMultiplier((rewardType, currencyType) switch
    {
        (RewardType.BuildingCompleteConstruction or RewardType.BuildingCompleteUpgrade, CurrencyType.XP) => MultiplierType.BuildingXP,
        (RewardType.BuildingStartUpgrade, CurrencyType.SilverKey) => MultiplierType.BuildingUpgradeSilverKeyReward,
        (RewardType.BuildingStartUpgradeInstant, CurrencyType.GoldKey) => MultiplierType.BuildingUpgradeGoldKeyReward,
        _ => null,
    });

    /// <summary>Families are named after what they scale; a kind that has none for an amount isn't scaled there.</summary>
    private static MultiplierType? FindType(BuildingType buildingType, BuildingAction action, CurrencyType currencyType)
    {
        var family = Array.Find(Families, known => (known.Types & buildingType) != 0).Family;
        var amount = (action, currencyType) switch
        {
            (BuildingAction.StartConstruction, CurrencyType.Cash) => "ConstructionCashCost",
            (BuildingAction.StartConstruction, CurrencyType.Gold) => "ConstructionGoldCost",
            (BuildingAction.StartConstructionInstant, _) => "ConstructionInstantGoldCost",
            (BuildingAction.StartUpgrade, CurrencyType.Cash) => "UpgradeCashCost",
            (BuildingAction.StartUpgradeInstant, CurrencyType.Gold) => "UpgradeInstantGoldCost",
            (BuildingAction.CollectProfit, _) => "Profit",
            _ => null,
        };
        return Enum.TryParse<MultiplierType>(family + amount, out var type) && amount is not null ? type : null;
    }
}
