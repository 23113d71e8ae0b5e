/*
 * Plays the litter rules on a complete test park. A test first raises the park to the level at
 * which litter begins, then asks roads to drop trash and reads the result from the roads
 * themselves, with Littered as the count. The island is read through the park at each use, because
 * coming back after an absence may put new road objects in place of the old ones. xUnit makes a
 * new instance for each test, so no litter passes from one test to the next.
 */
namespace Brambleholt.Tests.World;

public sealed class TrashTests : IDisposable
{
    private readonly TestPark _park = new();

    private Island Island => _park.Island;

    private int Littered => Island.Roads.Count(road => road.TrashSpawnerModule.HasTrash);

    public void Dispose() => _park.Dispose();

    [Fact]
    public void Litter_begins_at_a_level_and_never_covers_more_than_a_share_of_the_roads()
    {
        DropEverywhere();
        Assert.Equal(0, Littered);
        ReachLitterLevel();
        DropEverywhere();
        // The limit is rounded up, so the piece of litter that crosses the share still falls: with
        // a share of 0.1 and 25 roads that can be littered, 2.5 becomes 3.
        var most = _park.Game.Properties.TrashManagerProperties.MaxRoadTrashedPercentage * Island.Roads.Count(road => road.IsTrashable);
        Assert.Equal((int)MathF.Ceiling(most), Littered);
        Assert.False(Island.TrashManager.CanSpawnTrashOnRoads);
    }

    [Fact]
    public void Sweeping_takes_a_broom_and_is_rewarded()
    {
        ReachLitterLevel();
        var spawner = Island.Roads[0].TrashSpawnerModule;
        spawner.RequestSpawnTrash();
        // Without a broom the press is still taken as handled, but the trash stays.
        Assert.True(spawner.OnPressed());
        Assert.True(spawner.HasTrash);

        // Two brooms show the exact price: the sweep takes one, the press on the clean road takes
        // none, and one is left.
        _park.Earn(CurrencyType.Broom, 2);
        var before = _park.Balance.GetValue(CurrencyType.XP);
        Assert.True(spawner.OnPressed());
        Assert.False(spawner.HasTrash);
        Assert.False(spawner.OnPressed());
        Assert.Equal(1, _park.Balance.GetValue(CurrencyType.Broom));
        Assert.Equal(before + _park.Game.Properties.TrashManagerProperties.CleanTrashReward.Value, _park.Balance.GetValue(CurrencyType.XP));
        Assert.Equal(1, _park.Game.GameStats.IslandsStats.NumberOfTrashCleaned.Value);
    }

    [Fact]
    public void The_way_to_litter_leads_to_where_most_of_it_lies()
    {
        ReachLitterLevel();
        var roads = Island.Roads.Where(static road => road.IsTrashable).ToArray();
        // One piece lies at the first road and three around the road farthest from it, so the
        // answer must follow the crowd and not the start of the list.
        var far = roads.MaxBy(road => road.Area.Index.DistanceSquaredTo(roads[0].Area.Index))!;
        roads[0].TrashSpawnerModule.SpawnTrash();
        foreach (var road in roads.OrderBy(road => road.Area.Index.DistanceSquaredTo(far.Area.Index)).Take(3)) road.TrashSpawnerModule.SpawnTrash();
        Assert.InRange(WayFinder.FindLitter(Island)!.Area.Index.DistanceSquaredTo(far.Area.Index), 0, 16);
    }

    [Fact]
    public void A_bin_nearby_keeps_the_road_clean_even_when_it_is_full()
    {
        ReachLitterLevel();
        _park.Earn(CurrencyType.Cash, 1_000_000);
        var bin = _park.Open<TrashCanBuilding>("wickerBin");
        var road = Island.Roads.First(road => bin.TrashCollectorModule.IsApplicableCollector(road.Area))!;
        // The requests must outnumber the bin's capacity: the first ones fill it, and those left
        // over show that a full bin still keeps its road clean.
        for (var i = 0; i < 100; i++) road.TrashSpawnerModule.RequestSpawnTrash();
        Assert.True(bin.TrashCollectorModule.IsFull);
        Assert.Equal(bin.TrashCollectorModule.Capacity, bin.TrashCollectorModule.TrashCollected);
        Assert.False(road.TrashSpawnerModule.HasTrash);
    }

    [Fact]
    public void Guests_drop_litter_while_the_player_is_away_and_it_stays_where_it_fell()
    {
        ReachLitterLevel();
        var littered = Island.Roads[0];
        littered.TrashSpawnerModule.RequestSpawnTrash();
        _park.ComeBackAfter(TimeSpan.FromMinutes(1));
        // The road is found again by its area, as the one held from before belongs to the time
        // before the absence.
        Assert.True(Island.Roads.Single(road => road.Area == littered.Area).TrashSpawnerModule.HasTrash);
        Assert.Equal(1, Littered);
        _park.ComeBackAfter(TimeSpan.FromDays(3));
        Assert.False(Island.TrashManager.CanSpawnTrashOnRoads);
    }

    [Fact]
    public void The_same_hours_never_litter_twice()
    {
        ReachLitterLevel();
        _park.ComeBackAfter(TimeSpan.FromHours(1));
        var littered = Littered;
        // Coming back ten times with no time in between must add nothing, which fails if hours
        // already counted are counted again.
        for (var i = 0; i < 10; i++) _park.ComeBackAfter(TimeSpan.Zero);
        Assert.Equal(littered, Littered);
    }

    private void ReachLitterLevel()
    {
        // With litter from level 5 and a park at level 1, four levels are earned.
        var missing = _park.Game.Properties.TrashManagerProperties.UnlockLevel - _park.Game.GameState.Level;
        _park.Game.GameState.EarnLevels(missing, FlyingCurrenciesData.Default);
    }

    private void DropEverywhere()
    {
        foreach (var road in Island.Roads) road.TrashSpawnerModule.RequestSpawnTrash();
    }
}
