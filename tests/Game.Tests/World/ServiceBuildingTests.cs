/*
 * Checks the buildings that keep a park going: windmills that power shops, flowers that need
 * water, and bins that fill with trash. Each test opens real buildings in its own park and changes
 * their surroundings, by moving, waiting or filling, then reads the state of the building's
 * module. The purchase prices are covered by the cash earned in the constructor.
 */
namespace Brambleholt.Tests.World;

public sealed class ServiceBuildingTests : IDisposable
{
    private readonly TestPark _park = new();

    public ServiceBuildingTests() => _park.Earn(CurrencyType.Cash, 1_000_000);

    public void Dispose() => _park.Dispose();

    [Fact]
    public void A_shop_works_while_a_windmill_reaches_it()
    {
        var shop = _park.Open<FacilityBuilding>("lemonadeStand");
        Assert.True(shop.IsSuspended);
        Assert.NotNull(shop.PowerModule.InactiveTime);
        var first = _park.Open<ProviderBuilding>("windmill");
        Assert.False(shop.IsSuspended);
        Assert.Equal([shop], first.ProviderModule.ProvidedBuildings);

        // A second one takes over when the first is put away; far from both nothing turns.
        var second = _park.Open<ProviderBuilding>("windmill");
        first.TryMoveToWarehouse(_park.Game.WarehouseManager);
        Assert.False(shop.IsSuspended);
        // Moves the windmill far away, so the shop loses its power although the building still
        // stands.
        _park.Island.MoveBuilding(second, new GridIndex(95, 98), isFlipped: false);
        Assert.True(shop.IsSuspended);
        // The place of the first windmill is free, since that one is in the warehouse, and it is
        // known to reach the shop.
        _park.Island.MoveBuilding(second, first.Area.Index, isFlipped: false);
        Assert.False(shop.IsSuspended);
        second.TryMoveToWarehouse(_park.Game.WarehouseManager);
        Assert.True(shop.IsSuspended);
    }

    /// <summary>
    /// Switching a feature off makes its building exclusive, which takes it out of the shop, and
    /// leaves the other feature's building alone.
    /// </summary>
    [Theory]
    [InlineData("powerGenerationEnabled", "windmill", "keepersHut")]
    [InlineData("zookeepersEnabled", "keepersHut", "windmill")]
    public void What_nobody_needs_is_not_for_sale(string flag, string needless, string other)
    {
        using var park = new TestPark($"featureFlags.{flag} = false");
        Assert.True(park.Kind<BuildingProperties>(needless).IsExclusive);
        Assert.False(park.Kind<BuildingProperties>(other).IsExclusive);
    }

    [Fact]
    public void Flowers_wither_in_their_own_time_and_thank_for_water()
    {
        var flowers = _park.Open<SpecialDecorationBuilding>("daisyBed");
        var interval = ((SpecialDecorationBuildingProperties)flowers.BuildingProperties).DeteriorationIntervalSeconds;
        // Five seconds past the interval make sure that the flowers have withered during the
        // absence.
        _park.ComeBackAfter(TimeSpan.FromSeconds(interval + 5));
        flowers = _park.Island.FindBuilding<SpecialDecorationBuilding>()!;
        _park.App.Step(times: 3);
        Assert.Equal(SpecialDecorationState.Deteriorated, flowers.DeteriorationModule.CurrentState);
        Assert.False(flowers.DeteriorationModule.TryRestore());

        // One water more than needed is earned. The second TryRestore fails because the flowers
        // are already fresh, and the water left over proves that it cost nothing.
        _park.Earn(CurrencyType.Water, 2);
        var xp = _park.Balance.GetValue(CurrencyType.XP);
        Assert.True(flowers.OnPressed());
        Assert.False(flowers.DeteriorationModule.TryRestore());
        Assert.Equal((1L, SpecialDecorationState.Restored), (_park.Balance.GetValue(CurrencyType.Water), flowers.DeteriorationModule.CurrentState));
        Assert.True(_park.Balance.GetValue(CurrencyType.XP) > xp);
    }

    [Fact]
    public void A_full_bin_pays_once()
    {
        var bin = _park.Open<TrashCanBuilding>("wickerBin");
        var trash = bin.TrashCollectorModule;
        while (trash.CanCollectTrash) trash.CollectTrash();
        // A tile exactly Range away still belongs to the bin, so the limit is included.
        Assert.True(trash.IsApplicableCollector(new GridArea(bin.Area.Index.U + trash.Range, bin.Area.Index.V, 1, 1)));
        // The cash and the reward are read before the tap, which pays out and empties the bin.
        var (cash, reward) = (_park.Balance.GetValue(CurrencyType.Cash), trash.Reward.Value);
        Assert.True(bin.OnPressed());
        Assert.Equal((cash + reward, 0), (_park.Balance.GetValue(CurrencyType.Cash), trash.TrashCollected));
    }
}
