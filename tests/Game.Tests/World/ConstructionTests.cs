/*
 * Checks what a building reports while it is being built and how the statistics count one that an
 * island starts with. State changes and the finish event go into one list, so a single string
 * comparison covers both content and order.
 */
namespace Brambleholt.Tests.World;

public sealed class ConstructionTests
{
    [Theory]
    [InlineData("lemonadeStand", false, "Constructing, done, WaitingForConstructionFinish")]
    [InlineData("lemonadeStand", true, "done, WaitingForConstructionFinish")]
    [InlineData("roundBush", false, "WaitingForConstructionFinish")]
    public void Work_is_done_before_the_ribbon_hangs_and_what_took_none_says_nothing(string key, bool instant, string expected)
    {
        using var park = new TestPark();
        var building = park.Game.IslandsManager.GridTileFactory.DeserializeBuilding(
            new StorageDictionary(), park.Kind<BuildingProperties>(key), new GridIndex(85, 107), GridObjectObtainSource.ShopPurchase)!;
        var heard = new List<string>();
        building.StateChangedEvent += (_, state) => heard.Add(state.ToString());
        building.ConstructionFinishedEvent += () => heard.Add("done");
        building.StartConstructing(instant);
        // Shortened after the start, since the four steps of one second then run past the 2
        // seconds.
        building.OverrideConstructionDuration(2.0);
        park.App.Step(1f, 4);
        Assert.Equal(expected, string.Join(", ", heard));
    }

    [Fact]
    public void What_a_new_park_begins_with_counts_until_it_is_gone()
    {
        // Replaced before the park is created, so that the stand is on the island from the first
        // load.
        Resources.Replace("islands/Island01.txt", "building lemonadeStand 85,107\n" + Resources.ReadText("islands/Island01.txt"));
        using var park = new TestPark();
        var count = park.Game.GameStats.AllBuildingStats.GetBuildingCountProperty("lemonadeStand");
        Assert.Equal(1, count.Value);
        park.Island.FindBuilding<FacilityBuilding>(stand => stand.IsActive)!.Destroy();
        Assert.Equal(0, count.Value);
    }
}
