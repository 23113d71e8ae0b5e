namespace Brambleholt.Notices;

/// <summary>How a park has done while nobody looked.</summary>
/// <param name="StirringBaskets">In the nursery: somebody may have been born.</param>
/// <param name="GrownBabies">They wait for a word.</param>
/// <param name="Coins">In all tills together.</param>
/// <param name="FinishedWorks">They wait to be opened.</param>
/// <param name="GratefulHomes">Whoever lives there has something for the player.</param>
public readonly record struct TimeAway(int StirringBaskets, int GrownBabies, long Coins, int FinishedWorks, int GratefulHomes, int HungryHomes, bool HasFreeChest)
{
    public static TimeAway Read(Game game)
    {
        var islands = game.IslandsManager;
        var tills = islands.FindBuildings<FacilityBuilding>().Select(static shop => shop.ProfitModule.AvailableProfit).Append(islands.ZooEntranceProfitModule.AvailableProfit);
        return new TimeAway(
            islands.FindBuildings<BreedingCenterBuilding>().Sum(static nursery => nursery.BreedingModule.BreedingSlots.Count(
                static room => room.State is BreedingSlotState.ReadyToReveal or BreedingSlotState.Revealed)),
            islands.FindBuildings<HabitatBuilding>().Sum(static home => home.WhoWantsToGrowUp.Count()),
            tills.Where(static profit => profit.ToCurrencyType() == CurrencyType.Cash).Sum(static profit => profit.Value),
            islands.FindBuildings<Building>().Count(static building => building.State == BuildingState.WaitingForConstructionFinish),
            islands.FindBuildings<HabitatBuilding>().Count(static home => home.ProfitModule.HasProfitStacks),
            islands.FindBuildings<HabitatBuilding>().Count(static home => home.Grid.HasRevealedAnimal && !home.NeedsModule.IsFulfilled),
            game.ChestManager.CanOpenChest(ChestType.Free));
    }
}
