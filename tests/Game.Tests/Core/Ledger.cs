namespace Brambleholt.Tests.Core;

/// <summary>
/// What a park must have cost and brought in by the numbers of the balance data, worked out from what stands in it: every coin
/// that the player has or has spent must have come from somewhere.
/// </summary>
public sealed class Ledger(Game game)
{
    private GameState State => game.GameState;

    /// <summary>Coins and experience agree, as long as no land was bought and nothing was sold, taken down or won.</summary>
    public void AssertBalanced()
    {
        Assert.Equal(GetPrices(), State.CurrenciesSpent.GetValue(CurrencyType.Cash));
        Assert.Equal(GetIncome(), State.Balance.GetValue(CurrencyType.Cash) + State.CurrenciesSpent.GetValue(CurrencyType.Cash));
        Assert.Equal(GetExperience(), State.Balance.GetValue(CurrencyType.XP));
    }

    private long GetPrices() => Buildings
        .GroupBy(building => building.BuildingProperties)
        .Sum(copies => Enumerable.Range(0, copies.Count()).Sum(copy => copies.Key.GetConstructionCost(copy).Value)
            + copies.OfType<UpgradableBuilding>().Sum(building => GetLevels(building)
                .Take(building.Level + (building.UpgradeModule.UpgradeState == UpgradeState.Idle ? 0 : 1)).Sum(level => level.TimedUpgradeCost.Value)));

    private long GetIncome() => game.Properties.StartingCurrenciesProperties.CashValue
        + Enumerable.Range(2, State.Level - 1).Sum(level => State.GetLevelReward(level).GetValue(CurrencyType.Cash))
        + game.GameStats.AllBuildingStats.NumberOfTimesCashProfitCollected.Value;

    private long GetExperience() => Buildings.Where(building => building.IsActive).Sum(building => building.BuildingProperties.ConstructionReward.Value)
        + Buildings.OfType<UpgradableBuilding>().Sum(building => GetLevels(building).Take(building.Level).Sum(level => level.UpgradeCompletionReward.Value));

    private IEnumerable<Building> Buildings => game.IslandsManager.FindBuildings<Building>()
        .Concat(game.WarehouseManager.BuildingSlots.Select(slot => slot.Building!));

    private static IEnumerable<UpgradeBuildingLevelProperties> GetLevels(UpgradableBuilding building) => building.BuildingProperties switch
    {
        FacilityBuildingProperties facility => facility.LevelPropertiesList,
        ProviderBuildingProperties provider => provider.LevelPropertiesList,
        TrashCanBuildingProperties bin => bin.LevelPropertiesList,
        var other => throw new ArgumentException($"Nobody told the prices of '{other}'."),
    };
}
