/*
 * Brings a park into as many unfinished states as it can, then compares two saves with a restart
 * between them. Each save is flattened to lines of path and value, so a value that is lost, added
 * or altered by loading shows up as a differing line. The steps build on each other: money and
 * levels come first, then the buildings, then the processes that are left running.
 */
namespace Brambleholt.Tests.Core;

/// <summary>A park in the middle of everything is saved, loaded, and saved once more in the same moment.</summary>
public sealed class SavedAgainTests
{
    [Fact]
    public void Nothing_changes_while_time_stands_still()
    {
        using var park = new TestPark();
        park.Earn(CurrencyType.Cash, 1_000_000);
        park.Earn(CurrencyType.Gold, 1_000);
        park.Earn(CurrencyType.Crane, 10);
        park.Game.GameState.EarnLevels(9, FlyingCurrenciesData.Default);
        park.Open<ProviderBuilding>("windmill");
        foreach (var kind in park.Game.Properties.BuildingPropertiesList.GetBuildings(GridObjectAvailability.Shop, BuildingType.AllBuildings))
            if (park.Buy(kind.BaseKey, instant: true) is { IsActive: false } building) building.FinishConstruction();
        park.ComeBackAfter(TimeSpan.FromHours(1));
        // False sorts before true, so suspended shops come last. Three different shops are needed,
        // because each is put into a state of its own.
        var shops = park.Island.FindBuildings<FacilityBuilding>().OrderBy(shop => shop.IsSuspended).ToArray();
        Assert.True(shops[0].UpgradeModule.StartUpgrade());
        shops[1].TryMoveToWarehouse(park.Game.WarehouseManager);
        shops[2].StartDemolishing(park.Game.WarehouseManager);
        // Bought without instant, so one building is still under construction when the park is
        // saved.
        Assert.NotNull(park.Buy("lemonadeStand"));
        park.Island.ExpansionManager.BlocksForSale.First().TryUnlock(new Currencies(Currency.CashCurrency(1000)), instant: false);
        park.Game.WarehouseManager.AddBuilding(park.Kind<BuildingProperties>("appleTree"), WarehouseSource.Chest, GridObjectObtainSource.Chest, false);
        park.Island.Roads[0].TrashSpawnerModule.SpawnTrash();
        park.App.Step(1f, 3);

        var saved = Save(park);
        park.Restart(TimeSpan.Zero);
        var again = Save(park);
        // Comes first because a failure here lists only the new or altered lines. The comparison
        // below also catches lost lines and a changed order.
        Assert.Equal([], again.Except(saved));
        Assert.Equal(saved, again);
    }

    /// <summary>Every value with its path, but for the count of visits.</summary>
    private static List<string> Save(TestPark park)
    {
        park.Model.StorageController.Save(SaveContext.ForceSave);
        var values = new List<string>();
        Collect("", park.Model.StorageController.GameRoot.InternalDictionary);
        // The restart is itself another visit, so this count may rightly differ.
        values.RemoveAll(value => value.StartsWith("/GameStats/NumberOfTimesPlayed"));
        return values;

        // Walks down through dictionaries by key and lists by index until it meets a plain value,
        // giving lines like "/A/0 = 5". An empty dictionary or list leaves no line, so its coming
        // or going is not noticed.
        void Collect(string path, object? value)
        {
            if (value is Dictionary<string, object?> node)
                foreach (var (key, below) in node) Collect($"{path}/{key}", below);
            else if (value is System.Collections.IList list)
                for (var i = 0; i < list.Count; i++) Collect($"{path}/{i}", list[i]);
            else
                values.Add($"{path} = {value}");
        }
    }
}
