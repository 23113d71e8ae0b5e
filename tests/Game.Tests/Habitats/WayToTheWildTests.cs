/*
 * Checks the route that WayToTheWild finds for an animal, in a real park with a home, a stand and
 * a zebra. The park needs cash and level 8 before the buildings are opened.
 */
namespace Brambleholt.Tests.Habitats;

public sealed class WayToTheWildTests : IDisposable
{
    private readonly TestPark _park = new();

    public void Dispose() => _park.Dispose();

    [Fact]
    public void It_leads_step_by_step_from_home_over_open_ground_to_land_that_nobody_has_cleared()
    {
        _park.Earn(CurrencyType.Cash, 1_000_000);
        _park.ReachLevel(8);
        var home = _park.Open<HabitatBuilding>("savannaMeadow");
        _park.Open<FacilityBuilding>("lemonadeStand");
        var animal = (Animal)_park.MoveIn("zebra.adultMale", home);
        var way = WayToTheWild.Find(_park.Island, home, animal);

        Assert.Equal(home.ToIslandIndex(animal.Area.Index), way[0]);
        // Zipping the route with itself, shifted by one, pairs each tile with the next, so a jump
        // would fail.
        Assert.All(way.Zip(way.Skip(1)), static step => Assert.True(step.First.IsNeighbour(step.Second)));
        Assert.False(_park.Island.ExpansionManager.GetBlockForIndex(way[^1])!.IsUnlocked);
        // The tiles up to the first locked block must be empty, road or part of the home; the
        // tiles beyond are not checked for obstacles.
        Assert.All(
            way.TakeWhile(tile => _park.Island.ExpansionManager.GetBlockForIndex(tile) is { IsUnlocked: true }),
            tile => Assert.True(_park.Island.IsometricGrid.FindGridObject(tile) is null or Road || home.Area.IsWithinBounds(tile)));
    }
}
