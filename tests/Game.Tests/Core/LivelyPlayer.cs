/*
 * Plays a running game through its own builders and modules, so that tests can watch how a park
 * grows. Each call of Play collects what is ready, looks after the animals and lays paths, and
 * then begins at most one new thing. Tapping, level rewards and the placing of bought buildings
 * are left to CarefulPlayer. Time doesn't pass in here: the caller has to step the game between
 * two looks.
 */
namespace Brambleholt.Tests.Core;

/// <summary>
/// Plays as most people do: builds what is new, gives animals a home and feeds them, plants something for what is left over, and
/// buys land when he can spare the money. He never waits for one thing when there is another.
/// </summary>
public sealed class LivelyPlayer(Game game)
{
    /// <summary>Of what he has; the rest is for the next thing that opens.</summary>
    private const decimal ShareForPleasure = 0.15m;

    /// <summary>Homes for animals fit in between.</summary>
    private const int PathDistance = 7;

    private readonly CarefulPlayer _careful = new(game);
    /// <summary>
    /// How many tiles were available when paths were last laid. It starts at 0, so the first look
    /// lays them, and later ones only when land was added.
    /// </summary>
    private int _landWithPaths;

    private GameState State => game.GameState;

    private Island Island => game.IslandsManager.GetIsland(IslandId.Island01)!;

    /// <summary>One look at the park: he taps what is ready and begins one thing, which he answers in a few words.</summary>
    public string? Play()
    {
        // Income comes first, so that it can be spent further down in the same look.
        _careful.TapWhatIsReady();
        _careful.TakeLevelRewards();
        // The copy keeps what LookAfter changes in the park from disturbing a search that is still
        // running.
        foreach (var habitat in Island.FindBuildings<HabitatBuilding>(habitat => habitat.IsActive).ToArray()) LookAfter(habitat);
        foreach (var block in Island.ExpansionManager.AllExpansionBlocks)
            if (block.State == ExpansionBlockUnlockState.WaitingToFinish) block.OnPressed();
        if (_landWithPaths < Island.ExpansionManager.TotalAvailableIndices) LayPaths();
        var hasCrane = game.CraneManager.AvailableWorkerCount > 0;
        // The chain stops at the first answer that isn't null. Without a free crane only Plant is
        // tried; with one, Plant is what remains when the four others find nothing. Null means
        // that nothing was begun.
        return (hasCrane ? Adopt() ?? Build() ?? BuyLand() ?? Improve() : null) ?? Plant();
    }

    private void LookAfter(HabitatBuilding habitat)
    {
        foreach (var crate in habitat.Grid.AllGridObjects.Where(crate => crate.CurrentObjectState == ObjectState.ReadyForReveal))
        {
            crate.OnPressed();
            crate.FinishRevealingObject();
        }

        // Collected before the needs are looked at, so that the profit can help to pay for them.
        habitat.ProfitModule.TryCollectProfit();
        // Needs are met in full or not at all: if the money doesn't reach, the habitat waits for a
        // later look.
        if (!habitat.IsSuspended && habitat.NeedsModule.RequiredNeeds > 0 && State.CanAfford(habitat.NeedsModule.RequiredNeedsCost)) habitat.OnPressed();
    }

    /// <summary>So that whatever comes later stands beside one.</summary>
    private void LayPaths()
    {
        // Noted even if some tiles refuse a road; those are tried again only when more land is
        // available.
        _landWithPaths = Island.ExpansionManager.TotalAvailableIndices;
        // Paths run where V is 0, 7, 14 and so on, which leaves six rows between two of them.
        foreach (var tile in Island.ExpansionManager.AllExpansionBlocks.Where(block => block.IsUnlocked).SelectMany(block => block.AvailableIndices))
            if (tile.V % PathDistance == 0 && Island.CanPlaceGridObject(new GridArea(tile, GridSize.One), SurfaceType.AnyTypeOfLand)) Island.AddRoad(tile, RoadType.Path);
    }

    private string? Adopt()
    {
        // A home with 3 free slots still gets an animal, one with 2 doesn't.
        foreach (var habitat in Island.FindBuildings<HabitatBuilding>(habitat => habitat is { IsActive: true, AvailableAnimalSlots: > 2 }))
        {
            if (habitat.GetSuggestedAnimal() is not { } animal || !animal.IsUnlocked(State.Level)) continue;
            var purchase = game.HabitatGridObjectsManager.CreatePurchase(animal, instant: false, habitat);
            // An animal that costs gold or too much isn't swapped for a cheaper one; the next home
            // is asked instead.
            if (purchase.Price.GetValue(CurrencyType.Gold) > 0 || !State.CanAfford(purchase.Price)) continue;
            HabitatBaseObject? adopted = null;
            Island.HabitatGridObjectBuilder.StartBuilding(purchase, GridIndex.Invalid, moveCameraToTarget: false);
            // adopted stays null unless an animal was really placed, and then the next home gets
            // its turn.
            Island.HabitatGridObjectBuilder.FinishProcess(placed => adopted = placed);
            // Comes after success and failure alike, so that no process stays open in the builder.
            Island.HabitatGridObjectBuilder.CancelProcess();
            if (adopted is not null) return $"adopts {animal.FullBaseKey} for {purchase.Price.GetValue(CurrencyType.Cash)}";
        }

        return null;
    }

    /// <summary>
    /// Another habitat is wanted only when each one standing has at least two animals. All is true
    /// for an empty list, so the first may be built at once.
    /// </summary>
    private string? Build() => Buy(
        BuildingType.AllFacilities | BuildingType.AllSpecialBuildings | BuildingType.Habitat,
        kind => kind is not HabitatBuildingProperties || Island.FindBuildings<HabitatBuilding>().All(home => home.Grid.TotalAnimals > 1),
        share: 1m);

    /// <summary>Trees need no crane.</summary>
    private string? Plant() => Buy(BuildingType.AllDecorations, _ => true, ShareForPleasure);

    /// <summary>
    /// The share limits the price: of 1000 cash, 0.15 allows up to 150. What is dearer is left out
    /// before sorting, so he doesn't save up for it.
    /// </summary>
    private string? Buy(BuildingType types, Func<BuildingProperties, bool> isWanted, decimal share)
    {
        var isDark = Island.FindBuildings<FacilityBuilding>().Any(shop => shop.IsActive && shop.PowerModule.IsSuspended);
        var isLonely = Island.FindBuildings<HabitatBuilding>().Any(habitat => habitat.IsActive && habitat.ZookeepersModule.IsSuspended);
        // Whatever ends a shortage of power or zookeepers comes first, then the kind with the
        // fewest copies, then the one unlocked latest. Providers count as two more than there are,
        // so without a shortage a first generator ranks level with a shop that stands twice.
        var kind = game.Properties.BuildingPropertiesList.GetBuildings(GridObjectAvailability.Shop, types)
            .Where(kind => kind.IsUnlocked(State.Level) && !game.BuildingsManager.IsBuildingLimitReached(kind) && isWanted(kind))
            .Where(kind => game.BuildingsManager.GetConstructionCost(kind).DiscountedCurrency.Value <= State.Balance.GetValue(CurrencyType.Cash) * share)
            .OrderBy(kind => (kind is PowerGeneratorBuildingProperties && isDark) || (kind is ZookeeperProviderBuildingProperties && isLonely) ? 0 : 1)
            .ThenBy(kind => game.BuildingsManager.GetTotalBuildingCount(kind) + (kind is PowerGeneratorBuildingProperties or ZookeeperProviderBuildingProperties ? 2 : 0))
            .ThenByDescending(kind => kind.FirstUnlockLevel)
            .FirstOrDefault();
        if (kind is null) return null;
        // Read before buying, because the price depends on how many copies there are.
        var price = game.BuildingsManager.GetConstructionCost(kind).DiscountedCurrency;
        return CarefulPlayer.Buy(game, kind.BaseKey) is null ? null : $"builds {kind.BaseKey} for {price.Value}";
    }

    private string? BuyLand()
    {
        // At least half of the cash must remain: with 1000, a block may cost up to 500. Blocks
        // that need shovels or a higher park level are passed over.
        var block = Island.ExpansionManager.BlocksForSale.FirstOrDefault(block => block.Prices is var price
            && price.AppealLevelRequired <= State.ParkLevel
            && price.ShovelPrice.CurrentCurrency.Value == 0
            && price.CashPrice.CurrentCurrency.Value * 2 <= State.Balance.GetValue(CurrencyType.Cash));
        if (block is null) return null;
        var price = block.Prices.CashPrice.CurrentCurrency;
        block.TryUnlock(new Currencies(price), instant: false);
        // Success is read from the state of the block, not from what TryUnlock answers.
        return block.State == ExpansionBlockUnlockState.Unlocking ? $"buys land for {price.Value}" : null;
    }

    private string? Improve()
    {
        // The shortest upgrade wins, which keeps the crane busy for the least time.
        var shop = Island.FindBuildings<FacilityBuilding>()
            .Where(shop => shop.UpgradeModule.CanUpgrade && State.CanAfford(shop.UpgradeModule.CurrentLevelProperties.TimedUpgradeCost))
            .MinBy(shop => shop.UpgradeModule.CurrentLevelProperties.UpgradeDurationSeconds);
        if (shop is null) return null;
        // Taken before the start, so that the answer names the cost and duration he chose by.
        var level = shop.UpgradeModule.CurrentLevelProperties;
        return shop.UpgradeModule.StartUpgrade() ? $"improves {shop.BaseKey} to {shop.Level + 1} for {level.TimedUpgradeCost.Value} in {level.UpgradeDurationSeconds} s" : null;
    }
}
