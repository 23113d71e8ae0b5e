/*
 * Moves buildings into the warehouse and out again and checks what they keep on the way. The tests
 * store, win or sell a building, often let the park restart in between, and then place it through
 * the island's builder with a request that names the warehouse slot. FinishProcess must follow
 * StartBuilding, and the building is then looked up anew on the island. A slot is used up once its
 * building stands or is sold.
 */
namespace Brambleholt.Tests.World;

public sealed class WarehouseTests : IDisposable
{
    private readonly TestPark _park = new();

    public WarehouseTests()
    {
        _park.Earn(CurrencyType.Cash, 1_000_000);
        _park.Earn(CurrencyType.Gold, 1_000);
    }

    public void Dispose() => _park.Dispose();

    private WarehouseManager Warehouse => _park.Game.WarehouseManager;

    [Fact]
    public void A_stored_shop_keeps_its_till_and_is_put_up_again_at_once()
    {
        var shop = _park.Open<FacilityBuilding>("lemonadeStand");
        _park.Open<ProviderBuilding>("windmill");
        _park.App.StepUntil(() => shop.ProfitModule.HasProfitStacks, 600f);
        var stacks = shop.ProfitModule.StackingProfitProcess.CurrentStacks;
        Assert.True(shop.TryMoveToWarehouse(Warehouse));
        Assert.Empty(_park.Island.FindBuildings<FacilityBuilding>());
        // A building that the player stored himself is not announced as new, unlike one that was
        // won.
        Assert.Equal(0, Warehouse.NewSlotCount);

        // A whole day passes in storage, and the till must hold the same stacks afterwards,
        // neither emptied nor filled further.
        _park.ComeBackAfter(TimeSpan.FromDays(1));
        var builder = _park.Island.BuildingBuilder;
        builder.StartBuilding(new WarehouseBuildingBuilderRequest(Warehouse, Warehouse.FindBuilding("lemonadeStand")!, 60), new GridIndex(85, 107), false);
        builder.FinishProcess();
        shop = _park.Island.FindBuilding<FacilityBuilding>()!;
        // The state is Normal directly after placing, so a stored building goes through no second
        // construction.
        Assert.Equal((BuildingState.Normal, stacks), (shop.State, shop.ProfitModule.StackingProfitProcess.CurrentStacks));
        Assert.Equal((BuilderMode.Idle, 0), (builder.Mode, Warehouse.Slots.Count));
    }

    [Fact]
    public void A_stored_ride_keeps_its_stages_and_its_music()
    {
        _park.Open<ProviderBuilding>("windmill");
        var ride = _park.Open<RideBuilding>("kiteSwing");
        ride.StagesModule.OpenFirstStage();
        // The stage and the effect lift level and strength above their starting values; otherwise
        // a ride that lost them in storage would look the same.
        Assert.True(ride.SpecialEffects[0].UpgradeImmediately());
        _park.App.Step(times: 5);
        var (level, strength) = (ride.Level, ride.EffectsStrength);
        Assert.True(ride.TryMoveToWarehouse(Warehouse));

        _park.ComeBackAfter(TimeSpan.FromDays(1));
        var builder = _park.Island.BuildingBuilder;
        // A place that fits the ride is searched from the first road outwards, instead of relying
        // on fixed coordinates as for the smaller buildings.
        var place = new PlacementSearch(_park.Island, _park.Kind<BuildingProperties>("kiteSwing")).Find(_park.Island.Roads[0].Area.Index);
        builder.StartBuilding(new WarehouseBuildingBuilderRequest(Warehouse, Warehouse.FindBuilding("kiteSwing")!, 60), place, false);
        builder.FinishProcess();
        ride = _park.Island.FindBuilding<RideBuilding>()!;
        // The last value guards the comparison of strengths, which would also hold if both were 0.
        Assert.Equal((BuildingState.Normal, level, strength, true), (ride.State, ride.Level, ride.EffectsStrength, strength > 0));
    }

    [Fact]
    public void Things_won_are_built_from_the_warehouse_and_a_thing_is_sold_once()
    {
        var kind = _park.Kind<BuildingProperties>("appleTree");
        // The same kind is named twice, so two trees arrive: one to sell and one to build.
        _park.Game.RewardDistributor.AddPendingReward(new Reward(new BuildingsRewardOption(kind, kind)), new RewardOrigin(CurrenciesEarnedReason.Quest));
        Assert.Equal(2, Warehouse.NewSlotCount);
        var before = _park.Balance.GetValue(CurrencyType.Cash);
        var slot = Warehouse.FindBuilding("appleTree")!;
        Warehouse.SellSlot(slot);
        // The slot is already sold. The second call must neither pay again nor take the other
        // tree, which is still needed below.
        Warehouse.SellSlot(slot);
        Assert.Equal(kind.SellValue.Value, _park.Balance.GetValue(CurrencyType.Cash) - before);

        var builder = _park.Island.BuildingBuilder;
        builder.StartBuilding(new WarehouseBuildingBuilderRequest(Warehouse, Warehouse.FindBuilding("appleTree")!, 0), new GridIndex(85, 107), false);
        builder.FinishProcess();
        Assert.Equal((BuildingState.Normal, 0), (_park.Island.FindBuilding<DecorationBuilding>()!.State, Warehouse.Slots.Count));
    }

    [Fact]
    public void A_building_whose_ground_is_gone_waits_in_the_warehouse()
    {
        _park.Open<FacilityBuilding>("lemonadeStand");
        // Changes the saved data while it is being written: the stand is moved to a tile where it
        // cannot stand, so the next start finds it without ground. The handler has to be in place
        // before ComeBackAfter, which saves and loads.
        _park.Model.StorageController.SerializeEvent += _ =>
        {
            var now = _park.Model.StorageController.GameRoot.GetStorageDict("Island01").GetStorageDict("IsometricGrid");
            foreach (var key in now.InternalDictionary.Keys.ToArray())
                if (now.GetStorageDict(key).Get("TileBaseKey", "") == "lemonadeStand") now.GetStorageDict(key).Set("Index", new GridIndex(2, 2));
        };
        _park.ComeBackAfter(TimeSpan.FromMinutes(1));
        Assert.NotNull(Warehouse.FindBuilding("lemonadeStand"));
        Assert.Null(_park.Island.FindBuilding<FacilityBuilding>());
        // In the warehouse the stand no longer counts among the buildings of the park, though it
        // was counted when it was opened.
        Assert.Equal(0, _park.Game.GameStats.AllBuildingStats.GetBuildingCountProperty("lemonadeStand").Value);
    }
}
