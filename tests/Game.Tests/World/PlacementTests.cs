/*
 * Carries buildings through the BuildingBuilder and checks where they may stand, which place the
 * game proposes and what happens when the land is full. StartBuilding or StartMoving creates a
 * preview at a place searched from the given tile; MoveTo carries it, FinishProcess builds or
 * refuses, and CancelProcess gives up. Many tests fill the land with trees first and then ask
 * PlacementSearch, PlacementSurvey or the popups for an answer. Since an area's index is its
 * corner with the highest U and V, adding to both moves it towards the viewer.
 */
namespace Brambleholt.Tests.World;

public sealed class PlacementTests : IDisposable
{
    private readonly TestPark _park = new();

    public PlacementTests() => _park.Earn(CurrencyType.Cash, 1_000_000);

    private Island Island => _park.Island;

    private BuildingBuilder Builder => Island.BuildingBuilder;

    public void Dispose() => _park.Dispose();

    [Theory]
    [InlineData("on a road")]
    [InlineData("on another building")]
    [InlineData("on land that isn't bought")]
    [InlineData("in the water")]
    [InlineData("half outside the island")]
    public void A_building_cannot_stand(string where)
    {
        var other = _park.Open<FacilityBuilding>("lemonadeStand");
        // Row 1 is searched from U 0 for the first water tile; First throws if that row has none.
        var water = Enumerable.Range(0, Island.IsometricGrid.Size.U).Select(u => new GridIndex(u, 1)).First(tile => Island.IslandSetup[tile] == SurfaceType.Water);
        var cash = _park.Balance.GetValue(CurrencyType.Cash);
        Builder.StartBuilding(Request("windmill"), Island.Roads[0].Area.Index, moveCameraToTarget: false);
        // The proposed place is kept, because the test carries the windmill back to it after the
        // refusal.
        var place = Builder.BuildingPreview!.Area.Index;
        // The block for sale has all 64 tiles available, so nothing but its being unsold stands in
        // the way. At (0,0) the area reaches into negative tiles, because the index is its highest
        // corner.
        Builder.BuildingPreview.MoveTo(where switch
        {
            "on a road" => Island.Roads[0].Area.Index,
            "on another building" => other.Area.Index,
            "on land that isn't bought" => Island.ExpansionManager.BlocksForSale.First(block => block.AvailableIndices.Count == 64).Area.Index,
            "in the water" => water,
            _ => new GridIndex(0, 0),
        });
        var answer = new List<Building?>();
        Builder.FinishProcess(answer.Add);
        // A refusal answers with null, takes no money and leaves the builder in its mode, so that
        // the player can go on carrying.
        Assert.Equal((null, BuilderMode.Building, cash), (Assert.Single(answer), Builder.Mode, _park.Balance.GetValue(CurrencyType.Cash)));

        // The player carries it on, and pays when it fits.
        Builder.BuildingPreview.MoveTo(place);
        Builder.FinishProcess(answer.Add);
        Assert.Equal((BuilderMode.Idle, cash - answer[1]!.BuildingProperties.GetConstructionCost(0).Value), (Builder.Mode, _park.Balance.GetValue(CurrencyType.Cash)));
    }

    [Fact]
    public void Who_asks_for_a_place_may_want_a_certain_one()
    {
        var kind = _park.Kind<BuildingProperties>("lemonadeStand");
        var (wanted, answer) = (new GridIndex(85, 107), new List<Building?>());
        Builder.StartBuilding(new PickyRequest(kind, wanted), Island.Roads[0].Area.Index, moveCameraToTarget: false);
        // The proposed place suits the grid but not the request, so the first answer is null; the
        // second comes from the wanted tile.
        Builder.FinishProcess(answer.Add);
        Builder.BuildingPreview!.MoveTo(wanted);
        Builder.FinishProcess(answer.Add);
        Assert.Equal([null, wanted], answer.Select(building => building?.Area.Index));
    }

    [Fact]
    public void Whoever_needs_help_is_shown_a_place_where_it_reaches()
    {
        var hut = _park.Open<ProviderBuilding>("keepersHut");
        var windmill = _park.Open<ProviderBuilding>("windmill");
        Builder.StartBuilding(Request("savannaMeadow"), hut.Area.Index, moveCameraToTarget: false);
        // The search starts at the provider itself, and the proposal must lie where its service
        // reaches.
        Assert.True(hut.ProviderModule.AreaOfEffect.IsOverlapping(Builder.BuildingPreview!.Area));
        Builder.CancelProcess();
        Builder.StartBuilding(Request("lemonadeStand"), windmill.Area.Index, moveCameraToTarget: false);
        Assert.True(windmill.ProviderModule.AreaOfEffect.IsOverlapping(Builder.BuildingPreview!.Area));
    }

    [Fact]
    public void A_second_windmill_is_proposed_where_a_shop_waits_for_it()
    {
        var (dark, lit, windmill) = (_park.Open<FacilityBuilding>("lemonadeStand"), _park.Open<FacilityBuilding>("appleCart"), _park.Open<ProviderBuilding>("windmill"));
        // Steps from a road tile to the index of a 2x2 building that touches it. Index -1 covers
        // -2 to -1 and index 2 covers 1 to 2, so neither takes the road's own tile 0.
        GridIndex[] beside = [new(-1, 0), new(0, -1), new(2, 0), new(0, 2)];
        // Looks for a place beside a road that the windmill doesn't reach. The stand is passed as
        // the object to ignore, so its present tiles count as free.
        var far = Island.Roads.SelectMany(road => beside.Select(step => road.Area.Index + step)).First(index =>
            Island.CanPlaceGridObject(dark.Area with { Index = index }, dark.SurfaceType, dark)
            && !windmill.ProviderModule.AreaOfEffect.IsOverlapping(dark.Area with { Index = index }));
        Island.MoveBuilding(dark, far, isFlipped: false);
        // The player looks at the shop that already has power, yet the proposal has to reach the
        // dark one.
        Builder.StartBuilding(Request("windmill"), lit.Area.Index, moveCameraToTarget: false);
        Assert.True(Builder.BuildingPreview!.Area.AddRange(windmill.ProviderModule.ProvisionRange).IsOverlapping(dark.Area));
    }

    [Fact]
    public void A_windmill_is_proposed_where_it_reaches_both_shops()
    {
        var (first, second) = (_park.Open<FacilityBuilding>("lemonadeStand"), _park.Open<FacilityBuilding>("appleCart"));
        var range = _park.Kind<BuildingProperties>("windmill").GetRange(level: 0);
        GridIndex[] beside = [new(-1, 0), new(0, -1), new(2, 0), new(0, 2)];
        // The second shop must be farther from the first than the range and one tile more, so that
        // not just any place near the first one reaches both.
        var apart = Island.Roads.SelectMany(road => beside.Select(step => road.Area.Index + step)).First(index =>
            Island.CanPlaceGridObject(second.Area with { Index = index }, second.SurfaceType, second)
            && (second.Area with { Index = index }).GetDistance(first.Area.Index) > range + 1);
        Island.MoveBuilding(second, apart, isFlipped: false);
        // The player looks at the far side of the first one.
        Builder.StartBuilding(Request("windmill"), first.Area.Index + (first.Area.Index - apart), moveCameraToTarget: false);
        Assert.Equal(2, new PlacementSurvey(Island, Builder.BuildingPreview!).CountReached());
    }

    [Theory]
    [InlineData("lemonadeStand")]
    [InlineData("savannaMeadow")]
    [InlineData("rainCistern")]
    public void No_place_right_behind_the_gate_is_proposed(string key)
    {
        var gate = Island.FindBuilding<ZooEntranceBuilding>()!.Area;
        Builder.StartBuilding(Request(key), gate.Index + new GridIndex(-gate.Size.U, -gate.Size.V), moveCameraToTarget: false);
        var area = Builder.BuildingPreview!.Area;
        // Moving the area one to three steps towards the viewer must not meet the gate, which
        // would then hide the building.
        for (var step = 1; step <= 3; step++) Assert.False((area with { Index = area.Index + new GridIndex(step, step) }).IsOverlapping(gate));
    }

    [Fact]
    public void Wherever_the_game_puts_a_home_guests_can_reach_it()
    {
        var home = _park.Kind<BuildingProperties>("savannaMeadow");
        var built = 0;
        // Stops after 12 homes or when the land is full. The check after the loop makes sure that
        // it didn't end before anything was tested.
        for (; built < 12 && Island.HasRoomFor(home); built++)
        {
            // The player looks at the remotest corner of his land.
            var corner = Island.ExpansionManager.AllExpansionBlocks.Where(static block => block.IsUnlocked).MinBy(static block => block.U + block.V)!.Area.Index;
            Builder.StartBuilding(new ShopBuildingBuilderRequest(home, Currency.Invalid, 0, GridObjectObtainSource.Tutorial), corner, moveCameraToTarget: false);
            // The check runs inside the callback, with the home that has just been built.
            Builder.FinishProcess(building => Assert.True(building!.RoadModule!.HasRoad));
        }

        Assert.True(built > 2);
    }

    [Theory]
    [InlineData("savannaMeadow")]
    [InlineData("lemonadeStand")]
    [InlineData("appleTree")]
    public void No_proposed_place_takes_the_way_to_other_land(string key)
    {
        var kind = _park.Kind<BuildingProperties>(key);
        GridArea[] squares = [.. Island.ExpansionManager.AllExpansionBlocks.Where(static square => square.IsUnlocked).Select(static square => square.Area)];
        for (var built = 0; built < 5 && Island.HasRoomFor(kind); built++)
        {
            // Measured again in each round, because the building placed at the end of the last one
            // changes the ways.
            var ways = new WaysToRoad(Island);
            var places = squares.SelectMany(static square => square.Indices).Select(index => new GridArea(index, kind.Size))
                .Where(area => Island.CanPlaceGridObject(area, kind.SurfaceType) && ways.Measure(area) is not null).ToArray();
            // There may be none that is better.
            if (places.All(ways.LosesLandTo)) break;
            foreach (var looksAt in squares) Assert.False(ways.LosesLandTo(new GridArea(new PlacementSearch(Island, kind).Find(looksAt.Index), kind.Size)));
            // Takes the squares in turn, round after round, so that the buildings spread over the
            // land.
            Island.PlaceNewBuilding(
                kind, new PlacementSearch(Island, kind).Find(squares[built % squares.Length].Index), isFlipped: false, instant: true, GridObjectObtainSource.Initial);
        }
    }

    [Fact]
    public void A_walled_in_place_is_neither_proposed_nor_counted_as_room()
    {
        var (home, place) = (_park.Kind<BuildingProperties>("savannaMeadow"), Island.ExpansionManager.AllExpansionBlocks.First(block => block.IsUnlocked).Area);
        // Copied with ToArray, because Destroy changes the roads while the loop runs over them.
        foreach (var road in Island.Roads.ToArray()) road.Destroy();
        Assert.False(Island.HasRoomFor(home));
        Builder.StartBuilding(Request(home.BaseKey), place.Index, moveCameraToTarget: false);
        Assert.False(Builder.BuildingPreview!.CanPlace);
        // A tree needs no road, so for it the same land still has room.
        Assert.True(Island.HasRoomFor(_park.Kind<BuildingProperties>("cherryTree")));

        Builder.CancelProcess();
        _park.Game.IslandsManager.TryPurchaseBuilding(
            home, home.GetConstructionCost(0), instant: false, GridObjectObtainSource.ShopPurchase, () => home.GetConstructionCost(0));
        // There are free tiles, but none with a way to a road, so the answer speaks of walls and
        // not of full land.
        Assert.Equal("room_is_walled_in", Assert.IsType<GenericPopupRequest>(_park.Game.PopupManager.TopPopupRequest).AnalyticsScreenName);
    }

    [Fact]
    public void Who_has_walled_in_his_land_is_led_to_what_is_in_the_way_and_only_has_to_agree()
    {
        var (home, tree, land) = (_park.Kind<BuildingProperties>("savannaMeadow"), _park.Kind<BuildingProperties>("cherryTree"), Island.ExpansionManager);
        GridIndex[] own = [.. land.AllExpansionBlocks.Where(static block => block.IsUnlocked).SelectMany(static block => block.Area.Indices)];
        // The one place that will stay big enough: a home with a ring of free tiles around it.
        var room = own.Select(index => new GridArea(index, home.Size)).First(area => area.AddRange(1).Indices.All(tile => Approach.IsFree(Island, tile)));
        // Trees close the ring around that room. Elsewhere they stand on each third tile in both
        // directions, and since a square of 3x3 covers one such tile, no home of that size fits
        // there.
        foreach (var tile in own)
            if (room.GetDistance(tile) == 1 || !room.AddRange(1).IsOverlapping(tile) && tile.U % 3 == 0 && tile.V % 3 == 0)
                if (Approach.IsFree(Island, tile)) Island.PlaceNewBuilding(tree, tile, isFlipped: false, instant: true, GridObjectObtainSource.Initial);
        foreach (var ripe in Island.FindBuildings<Building>(static building => !building.IsActive).ToArray()) ripe.FinishConstruction();
        Assert.False(_park.Game.IslandsManager.TryMakeRoomFor(home));
        var answer = Assert.IsType<GenericPopupRequest>(_park.Game.PopupManager.TopPopupRequest);
        Assert.Equal("In the way: " + Localization.Translate(tree.LocalizedName), Localization.Translate(answer.Subtitle!));
        answer.GreenButton!.Action!();
        var carried = Assert.IsType<BuildConfirmPopupRequest>(_park.Game.PopupManager.TopPopupRequest);
        Builder.StartMoving((MoveBuildingBuilderRequest)carried.BuildingBuilderRequest, carried.MoveCameraToTarget);
        // Finishes without moving the preview: the proposed new place of the tree is good as it
        // is, so agreeing is enough.
        Builder.FinishProcess();
        Assert.True(Island.HasRoomFor(home));
    }

    [Fact]
    public void Whoever_carries_a_home_a_step_aside_may_lead_a_path_over_its_old_place()
    {
        var home = _park.Open<HabitatBuilding>("savannaMeadow");
        GridIndex[] land = [.. Island.ExpansionManager.AllExpansionBlocks.Where(static block => block.IsUnlocked).SelectMany(static block => block.Area.Indices)];
        // Looks for two places one step apart, of which the first touches a path and the second
        // doesn't. The home is passed as the object to ignore, so its own tiles don't block it.
        var (from, to) = land.SelectMany(index => land.Where(index.IsNeighbour).Select(next => (home.Area with { Index = index }, home.Area with { Index = next })))
            .First(pair => CanStand(pair.Item1) && IsBesidePath(pair.Item1) && CanStand(pair.Item2) && !IsBesidePath(pair.Item2));
        Island.MoveBuilding(home, from.Index, isFlipped: false);
        // Plants the free tiles around the new place. The tiles the home still covers aren't free
        // and stay without a tree, so the way out leads over them.
        foreach (var tile in land.Where(tile => to.GetDistance(tile) == 1 && Approach.IsFree(Island, tile)).ToArray())
            Island.PlaceNewBuilding(_park.Kind<BuildingProperties>("cherryTree"), tile, isFlipped: false, instant: true, GridObjectObtainSource.Initial);
        Builder.StartMoving(new MoveBuildingBuilderRequest(home, to.Index), moveCameraToTarget: false);
        // The survey has to count the old place as free already, although the home stands there
        // until the move is finished.
        Assert.NotEqual(PlacementProblem.NoRoad, new PlacementSurvey(Island, Builder.BuildingPreview!).FindProblem());

        bool CanStand(GridArea area) => Island.CanPlaceGridObject(area, home.SurfaceType, home);

        bool IsBesidePath(GridArea area) => Island.IsometricGrid.ContainsDirectNeighbour(area, static neighbour => neighbour is Road);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_path_that_is_laid_for_a_building_keeps_to_what_stands_there_and_leaves_the_lawn_whole(bool isMirrored)
    {
        while (Island.ExpansionManager.HasExpansionsLeft) Island.ExpansionManager.BlocksForSale.First().Unlock();
        _park.App.Step(0.5f, 4);
        var (corner, length) = (new GridSize(7, 7), 4);
        // Wants an empty area of 7x7 tiles with no road within 8 tiles of it.
        var from = Island.ExpansionManager.AllExpansionBlocks.SelectMany(static block => block.Area.Indices).First(index =>
            new GridArea(index, corner).Indices.All(tile => Approach.IsFree(Island, tile))
            && Island.Roads.All(road => new GridArea(index, corner).GetDistance(road.Area.Index) > 2 * length));
        Island.RoadBuilder.Lay(new Approach([At(1, 1)], RoadType.Path));
        // Trees stand at 1, 3 and 5 along row 0, next to the path tile at (1,1), and mark the line
        // the path should keep to.
        for (var i = 1; i <= length + 1; i += 2)
            Island.PlaceNewBuilding(_park.Kind<BuildingProperties>("cherryTree"), At(i, 0), isFlipped: false, instant: true, GridObjectObtainSource.Initial);
        var way = Approach.Find(Island, new GridArea(At(length + 1, length), GridSize.One))!;
        // The way leads from (1,1) to the building at (5,4). It has to use the four tiles from
        // (2,1) to (5,1) and turn afterwards, although other ways of the same length cross the
        // lawn.
        Assert.Equal(length, way.Tiles.Count(tile => Enumerable.Range(2, length).Any(i => At(i, 1) == tile)));

        // Swaps the two axes when mirrored, so the same scene tests both directions.
        GridIndex At(int along, int aside) => from + (isMirrored ? new GridIndex(aside, along) : new GridIndex(along, aside));
    }

    [Fact]
    public void The_path_that_is_shown_while_a_building_is_carried_is_the_one_that_is_laid()
    {
        while (Island.ExpansionManager.HasExpansionsLeft) Island.ExpansionManager.BlocksForSale.First().Unlock();
        _park.App.Step(0.5f, 4);
        GridIndex[] land = [.. Island.ExpansionManager.AllExpansionBlocks.SelectMany(static block => block.Area.Indices)];
        var (stand, longest) = (_park.Open<FacilityBuilding>("lemonadeStand"), 0);
        // Tries one tile in 97, which spreads the samples over the island and keeps the test
        // short.
        for (var i = 0; i < land.Length; i += 97)
        {
            Builder.StartMoving(new MoveBuildingBuilderRequest(stand, stand.Area.Index), moveCameraToTarget: false);
            var carried = Builder.BuildingPreview!;
            carried.MoveTo(land[i]);
            // Without an approach the shown path is empty, and then no road may be added. The
            // roads are noted before finishing, so that those laid in earlier rounds aren't
            // counted.
            var (shown, before) = (carried.Approach?.Tiles ?? [], Island.Roads.Select(static road => road.Area.Index).ToHashSet());
            Builder.FinishProcess();
            // Needed where the place was refused, since the builder then still carries the stand.
            Builder.CancelProcess();
            Assert.Equal(shown.ToHashSet(), Island.Roads.Select(static road => road.Area.Index).Where(tile => !before.Contains(tile)).ToHashSet());
            longest = Math.Max(longest, shown.Count);
        }

        // Guards against a run in which the paths were empty or short and the comparison showed
        // little.
        Assert.True(longest > 3);
    }

    [Theory]
    [InlineData("landIsForSale", "land_is_full")]
    [InlineData("allLandIsOwned", "island_is_full")]
    public void Who_has_no_room_left_hears_what_would_help(string situation, string answer)
    {
        var (home, tree, land) = (_park.Kind<BuildingProperties>("savannaMeadow"), _park.Kind<BuildingProperties>("cherryTree"), Island.ExpansionManager);
        while (situation == "allLandIsOwned" && land.HasExpansionsLeft) land.BlocksForSale.First().Unlock();
        _park.App.Step(0.5f, 4);
        // Trees on each third tile both ways leave gaps of two tiles, so an area of 3x3 finds no
        // room anywhere.
        foreach (var tile in land.AllExpansionBlocks.Where(static block => block.IsUnlocked).SelectMany(static block => block.Area.Indices).ToArray())
            if (tile.U % 3 == 0 && tile.V % 3 == 0 && Island.CanPlaceGridObject(new GridArea(tile, tree.Size), tree.SurfaceType))
                Island.PlaceNewBuilding(tree, tile, isFlipped: false, instant: true, GridObjectObtainSource.Initial);
        Assert.False(_park.Game.IslandsManager.TryMakeRoomFor(home));
        // The land is equally full in both cases; the answer differs by whether there is still
        // land to buy.
        Assert.Equal(answer, Assert.IsType<GenericPopupRequest>(_park.Game.PopupManager.TopPopupRequest).AnalyticsScreenName);
    }

    [Fact]
    public void Land_behind_houses_is_offered_last_and_known_to_be_out_of_reach()
    {
        var (tree, land) = (_park.Kind<BuildingProperties>("cherryTree"), Island.ExpansionManager);
        var block = land.BlocksForSale.First(static block => !block.IsOutOfReach);
        // Asked from the block's own sign, the block is the closest. The same question is put
        // again once it is closed in.
        Assert.Same(block, land.GetClosestExpansionBlock(block.BuySign!.Area.Center));
        // Trees go on the tiles right around the block, as far as they can be placed, so that no
        // way leads up to it.
        foreach (var tile in block.Area.AddRange(1).Indices.ToArray())
            if (block.Area.GetDistance(tile) == 1 && Island.CanPlaceGridObject(new GridArea(tile, tree.Size), tree.SurfaceType))
                Island.PlaceNewBuilding(tree, tile, isFlipped: false, instant: true, GridObjectObtainSource.Initial);
        Assert.True(block.IsOutOfReach);
        Assert.NotSame(block, land.GetClosestExpansionBlock(block.BuySign!.Area.Center));
    }

    [Theory]
    [InlineData("cherryTree")]
    [InlineData("keepersHut")]
    public void Pretty_things_are_seen_and_huts_stay_away_from_the_gate(string key)
    {
        var (gate, stand) = (Island.FindBuilding<ZooEntranceBuilding>()!.Area, _park.Open<FacilityBuilding>("lemonadeStand"));
        // Both starting tiles lie just behind something, the gate or the stand, where a small
        // thing would be hidden.
        foreach (var looksAt in (GridIndex[])[gate.Index - new GridIndex(gate.Size.U, gate.Size.V), stand.Area.Index - new GridIndex(stand.Area.Size.U, stand.Area.Size.V)])
        {
            Builder.StartBuilding(Request(key), looksAt, moveCameraToTarget: false);
            var area = Builder.BuildingPreview!.Area;
            Builder.CancelProcess();
            if (key == "keepersHut")
            {
                // A hut keeps more than four tiles away from the gate. The checks below are about
                // being seen and don't concern it.
                Assert.False(gate.AddRange(4).IsOverlapping(area));
                continue;
            }

            // One and two steps towards the viewer there may be no scenery or tree, which would
            // cover the new one; the stand is kept three steps clear below.
            Assert.DoesNotContain(
                Enumerable.Range(1, 2).SelectMany(step => (area with { Index = area.Index + new GridIndex(step, step) }).Indices),
                tile => Island.IsometricGrid.FindGridObject(tile) is Scenery or DecorationBuilding { DecorationType: DecorationType.Tree });
            for (var step = 1; step <= 3; step++) Assert.False((area with { Index = area.Index + new GridIndex(step, step) }).IsOverlapping(stand.Area));
            Assert.Contains(Island.Roads, road => area.AddRange(2).IsOverlapping(road.Area));
        }
    }

    [Fact]
    public void A_bench_rather_stands_farther_away_than_where_nobody_comes_by()
    {
        // Tiles between 9 and 11 away from their nearest road, compared as squares: more than 81
        // and less than 121. From there the bench must still be proposed within two tiles of a
        // road.
        var remotest = Island.ExpansionManager.AllExpansionBlocks.Where(static block => block.IsUnlocked).SelectMany(static block => block.Area.Indices)
            .Where(tile => Island.Roads.Min(road => tile.DistanceSquaredTo(road.Area.Index)) is > 81 and < 121).ToArray();
        Assert.NotEmpty(remotest);
        foreach (var looksAt in remotest)
        {
            var area = new GridArea(new PlacementSearch(Island, _park.Kind<BuildingProperties>("oakBench")).Find(looksAt), new GridSize(1, 1));
            Assert.Contains(Island.Roads, road => area.AddRange(2).IsOverlapping(road.Area));
        }
    }

    /// <param name="carried">So far the player carries the second one from the first; 0 if he takes what is proposed.</param>
    [Theory]
    [InlineData("gardenLantern", 0, 4)]
    [InlineData("oakBench", 0, 4)]
    [InlineData("wayPost", 3, 3)]
    [InlineData("oakBench", 6, 6)]
    public void What_lines_a_path_goes_on_as_it_has_begun_and_is_praised_for_that_alone(string key, int carried, int step)
    {
        Builder.StartBuilding(new ShopBuildingBuilderRequest(_park.Kind<BuildingProperties>(key), Currency.Invalid, 0, GridObjectObtainSource.ShopPurchase), Island.Roads[0].Area.Index, moveCameraToTarget: false);
        var (preview, row) = (Builder.BuildingPreview!, new List<GridIndex>());
        // The preview is fetched again after each round, because finishing one copy puts the next
        // into the player's hand.
        for (var i = 0; i < 5; i++, preview = Builder.BuildingPreview!)
        {
            // Just the second copy is carried by hand. Those after it have to take over that
            // distance by themselves, so 6 replaces the bench's usual 4.
            if (i == 1 && carried > 0) preview.MoveTo(Along(row[0], carried));
            Assert.True(new PlacementSurvey(Island, preview).IsGood());
            Assert.Contains(Island.Roads, road => preview.Area.AddRange(1).IsOverlapping(road.Area));
            // Measures to the nearest one already standing, by the larger of the two axis
            // differences, so a diagonal step counts as one.
            if (i > 0) Assert.Equal(step, row.Min(other => Math.Max(Math.Abs(other.U - preview.Area.Index.U), Math.Abs(other.V - preview.Area.Index.V))));
            row.Add(preview.Area.Index);
            Builder.FinishProcess();
        }

        // Right beside the last one the place is allowed but breaks the row, so it earns no
        // praise.
        preview.MoveTo(Along(row[^1], 1));
        Assert.False(new PlacementSurvey(Island, preview).IsGood());

        // Finds the first tile exactly that many steps away where the object can stand and guests
        // pass by. It reads preview when it is called, and First throws if there is no such tile.
        GridIndex Along(GridIndex from, int steps) => new GridArea(from, GridSize.One).AddRange(steps).Indices.First(tile =>
            Math.Max(Math.Abs(tile.U - from.U), Math.Abs(tile.V - from.V)) == steps
            && Island.CanPlaceGridObject(new GridArea(tile, GridSize.One), preview.SurfaceType)
            && new PlaceInView(Island, preview.BuildingProperties).IsPassedByGuests(new GridArea(tile, GridSize.One)));
    }

    [Fact]
    public void Trees_leave_the_view_of_a_shop_to_its_guests()
    {
        var (shop, tree) = (_park.Open<FacilityBuilding>("lemonadeStand").Area, _park.Kind<BuildingProperties>("appleTree"));
        foreach (var looksAt in shop.AddRange(2).Indices)
        {
            var area = new GridArea(new PlacementSearch(Island, tree).Find(looksAt), tree.Size);
            // One step away from the viewer the tree must not meet the shop, or it would stand
            // right in front of it.
            Assert.False((area with { Index = area.Index - new GridIndex(1, 1) }).IsOverlapping(shop));
        }
    }

    [Fact]
    public void Whoever_takes_each_proposed_place_gets_no_heap()
    {
        var (looksAt, shops) = (Island.FindBuilding<ZooEntranceBuilding>()!.Area.Index - new GridIndex(8, 8), new List<GridArea>());
        foreach (var key in (string[])["forestClearing", "lemonadeStand", "windmill", "greensGarden", "keepersHut", "appleCart", "savannaMeadow", "pretzelHut", "postcardKiosk", "littleWashroom"])
        {
            Builder.StartBuilding(new ShopBuildingBuilderRequest(_park.Kind<BuildingProperties>(key), Currency.Invalid, 0, GridObjectObtainSource.Tutorial), looksAt, moveCameraToTarget: false);
            // The next search starts from the building just placed, the way a player goes on from
            // where he is.
            Builder.FinishProcess(building => looksAt = building!.Area.Index);
            // Homes are left out of the comparison and may stand in front of or behind the shops.
            if (Island.FindBuilding<Building>(each => each.BaseKey == key) is { } built and not HabitatBuilding) shops.Add(built.Area);
        }

        // Moved one or two steps towards the viewer, no shop may have half or more of its tiles on
        // another. Of four tiles one may overlap, as 1 * 2 is less than 4, but two may not.
        foreach (var shop in shops)
            for (var step = 1; step <= 2; step++)
                Assert.DoesNotContain(shops, other => other != shop && (shop with { Index = shop.Index + new GridIndex(step, step) }).Indices.Count(other.IsOverlapping) * 2 >= shop.Indices.Count());
    }

    [Fact]
    public void The_next_bin_is_proposed_where_none_keeps_the_paths_clean()
    {
        var first = _park.Open<TrashCanBuilding>("wickerBin");
        Builder.StartBuilding(Request("wickerBin"), first.Area.Index, moveCameraToTarget: false);
        var survey = new PlacementSurvey(Island, Builder.BuildingPreview!);
        Assert.True(survey.CountReached() > 0);
        // Beside the first bin hardly anything is left to reach, as the survey doesn't count again
        // what is already kept clean.
        Builder.BuildingPreview!.MoveTo(first.Area.Index + new GridIndex(1, 0));
        Assert.True(survey.CountReached() < 5);
    }

    [Theory]
    [InlineData("teapotHouse")]
    [InlineData("topiaryGiraffes")]
    public void A_prize_is_proposed_near_the_gate(string key)
    {
        var gate = Island.FindBuilding<ZooEntranceBuilding>()!.Area;
        // The player looks from the road farthest from the gate, so the short distance has to come
        // from the search and not from the start.
        Builder.StartBuilding(Request(key), Island.Roads.MaxBy(road => road.Area.Center.DistanceTo(gate.Center))!.Area.Index, moveCameraToTarget: false);
        Assert.InRange(Builder.BuildingPreview!.Area.Center.DistanceTo(gate.Center), 0f, 16f);
        Assert.True(Builder.BuildingPreview.CanPlace);
    }

    [Fact]
    public void Trees_are_planted_one_after_another_until_the_player_has_enough()
    {
        var (kind, cash) = (_park.Kind<BuildingProperties>("appleTree"), _park.Balance.GetValue(CurrencyType.Cash));
        // Another popup is open beforehand, and the request to confirm the building still has to
        // come out on top.
        _park.Game.PopupManager.RequestSinglePopup(GenericPopupRequest.CreateWIPRequest());
        _park.Game.BuildingsManager.TryPurchaseBuilding(kind, kind.GetConstructionCost(0), instant: false);
        var request = Assert.IsType<BuildConfirmPopupRequest>(_park.Game.PopupManager.TopPopupRequest).BuildingBuilderRequest;
        Builder.StartBuilding(request, Island.Roads[0].Area.Index, moveCameraToTarget: false);
        for (var i = 0; i < 3; i++) Builder.FinishProcess();
        // Each copy costs what its number demands, so the sum runs over the prices for 0, 1 and 2
        // trees already there.
        Assert.Equal(cash - Enumerable.Range(0, 3).Sum(copy => kind.GetConstructionCost(copy).Value), _park.Balance.GetValue(CurrencyType.Cash));
        // The same request goes on with the next copy and has already raised its price to that of
        // the fourth.
        Assert.Equal(kind.GetConstructionCost(3), request.Price);
        Assert.Equal(BuilderMode.Building, Builder.Mode);
        Builder.CancelProcess();
        Assert.Equal(3, Island.FindBuildings<DecorationBuilding>(tree => tree.IsActive).Count());
    }

    [Fact]
    public void One_hut_cares_for_the_first_three_homes_wherever_the_game_puts_them()
    {
        _park.Earn(CurrencyType.Cash, 10_000);
        var beside = Island.Roads[0].Area.Index;
        foreach (var key in (string[])["forestClearing", "keepersHut", "savannaMeadow", "jungleGlade"])
        {
            Builder.StartBuilding(
                new ShopBuildingBuilderRequest(_park.Kind<BuildingProperties>(key), Currency.Invalid, 0, GridObjectObtainSource.Tutorial),
                beside,
                moveCameraToTarget: false);
            // Each building is checked at its proposed place before it is built. For the second
            // and third home this means that the single hut reaches them.
            Assert.Equal(PlacementProblem.None, new PlacementSurvey(Island, Builder.BuildingPreview!).FindProblem());
            Builder.FinishProcess(building => beside = building!.Area.Index);
            Builder.CancelProcess();
        }
    }

    /// <summary>Who has a hut without a path needs a path, not another hut.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_next_hut_goes_to_the_home_that_is_still_being_built_and_has_none(bool hasPath)
    {
        var (provided, hut, home) = (_park.Open<HabitatBuilding>("savannaMeadow"), _park.Open<ProviderBuilding>("keepersHut"), _park.Kind<BuildingProperties>("savannaMeadow"));
        Assert.True(hut.ProviderModule.AreaOfEffect.IsOverlapping(provided.Area));
        // Each pass unlocks what is for sale at that moment, and the next takes what has come up
        // since. ToArray keeps the loop apart from a list that changes meanwhile.
        for (var ring = 0; ring < 3; ring++) foreach (var block in Island.ExpansionManager.BlocksForSale.ToArray()) block.Unlock();
        _park.App.Step(0.5f, 4);
        // The farthest tile from the hut where a home can stand, so that it lies outside the hut's
        // reach.
        var remote = Island.ExpansionManager.AllExpansionBlocks.Where(static block => block.IsUnlocked).SelectMany(static block => block.Area.Indices)
            .Where(tile => Island.CanPlaceGridObject(new GridArea(tile, home.Size), home.SurfaceType))
            .MaxBy(tile => tile.DistanceSquaredTo(hut.Area.Index));
        var site = Island.PlaceNewBuilding(home, remote, isFlipped: false, instant: false, GridObjectObtainSource.ShopPurchase)!;
        Assert.False(site.IsActive || hut.ProviderModule.AreaOfEffect.IsOverlapping(site.Area));
        // Removes the roads that touch the hut. It then lacks a road, but the homes around it must
        // not be taken for homes without a hut.
        if (!hasPath) foreach (var road in Island.Roads.Where(road => hut.Area.GetDistance(road.Area.Index) == 1).ToArray()) road.Destroy();
        Assert.Equal(hasPath ? BuildingLack.None : BuildingLack.Road, hut.Lack);
        // The search starts at the old hut, so a lazy proposal would land there; it has to reach
        // the remote site, although that is still being built.
        var place = new GridArea(new PlacementSearch(Island, hut.BuildingProperties).Find(hut.Area.Index), hut.Area.Size);
        Assert.True(place.AddRange(hut.BuildingProperties.GetRange(0)).IsOverlapping(site.Area));
    }

    [Theory]
    [InlineData(GridObjectObtainSource.ShopPurchase, BuildingState.WaitingForConstructionFinish)]
    [InlineData(GridObjectObtainSource.Tutorial, BuildingState.Normal)]
    [InlineData(GridObjectObtainSource.StarterSpecies, BuildingState.Normal)]
    public void What_a_beginner_is_given_needs_no_opening(GridObjectObtainSource source, BuildingState expected)
    {
        // The duration is 0 in all three cases, so the state depends on the source alone: a bought
        // stand still waits to be opened. With an invalid index the builder finds a starting place
        // itself.
        Builder.StartBuilding(
            new ShopBuildingBuilderRequest(_park.Kind<BuildingProperties>("lemonadeStand"), Currency.Invalid, 0, source),
            GridIndex.Invalid,
            moveCameraToTarget: false);
        Builder.FinishProcess(building => Assert.Equal(expected, building!.State));
        Assert.Equal(BuilderMode.Idle, Builder.Mode);
    }

    [Fact]
    public void Trees_from_the_warehouse_stand_side_by_side()
    {
        var (warehouse, kind) = (_park.Game.WarehouseManager, _park.Kind<BuildingProperties>("cherryTree"));
        for (var i = 0; i < 3; i++) warehouse.AddBuilding(kind, WarehouseSource.Gift, GridObjectObtainSource.Reward, showAddedAnimationPling: false);
        var chosen = new PlacementSearch(Island, kind).Find(Island.Roads[0].Area.Index + new GridIndex(5, -5));
        // With isPlaceChosen the preview takes the given tile as it is, and no search moves it.
        Builder.StartBuilding(
            new WarehouseBuildingBuilderRequest(warehouse, warehouse.FindBuilding("cherryTree")!, kind.ConstructionDurationSeconds),
            chosen,
            moveCameraToTarget: false,
            isPlaceChosen: true);
        Assert.Equal(chosen, Builder.BuildingPreview!.Area.Index);
        // The process goes on from tree to tree and ends by itself when the third has left the
        // warehouse empty.
        for (var i = 0; i < 3; i++) Builder.FinishProcess();
        Assert.Equal((3, BuilderMode.Idle), (Island.FindBuildings<DecorationBuilding>(tree => tree.IsActive).Count(), Builder.Mode));
    }

    [Fact]
    public void Carrying_a_building_costs_nothing_and_giving_up_leaves_it_where_it_was()
    {
        var stand = _park.Open<FacilityBuilding>("lemonadeStand");
        var (cash, from) = (_park.Balance.GetValue(CurrencyType.Cash), stand.Area.Index);
        var to = new PlacementSearch(Island, stand.BuildingProperties).Find(from + new GridIndex(0, -8));
        Builder.StartMoving(new MoveBuildingBuilderRequest(stand), moveCameraToTarget: false);
        Builder.BuildingPreview!.MoveTo(to);
        // The building itself stays at its place while the preview moves, so there is nothing to
        // put back.
        Builder.CancelProcess();
        Assert.Equal(from, stand.Area.Index);

        Builder.StartMoving(new MoveBuildingBuilderRequest(stand), moveCameraToTarget: false);
        Builder.BuildingPreview!.MoveTo(to);
        Builder.FlipPreviewBuilding();
        Builder.FinishProcess();
        Assert.Equal((to, true, BuilderMode.Idle, cash), (stand.Area.Index, stand.IsFlipped, Builder.Mode, _park.Balance.GetValue(CurrencyType.Cash)));
    }

    /// <summary>
    /// Accepts one tile and no other, to show that the builder asks the request as well as the
    /// grid. It costs nothing and ends after one building, as CanBuildMore is false.
    /// </summary>
    private sealed class PickyRequest(BuildingProperties kind, GridIndex wanted) : BuildingBuilderRequest(kind, Currency.Invalid, durationSeconds: 0)
    {
        public override bool CanBuildMore => false;

        public override BuildingAnimationSource BuildingSource => BuildingAnimationSource.Shop;

        public override GridObjectObtainSource ObtainSource => GridObjectObtainSource.Tutorial;

        public override bool CanPlace(GridArea area) => area.Index == wanted;
    }

    /// <summary>
    /// Asks for a building as the shop would, at the present price with any discount and with its
    /// real construction time. The price is fixed at this call, so money and copies have to be
    /// arranged before.
    /// </summary>
    private ShopBuildingBuilderRequest Request(string baseKey)
    {
        var kind = _park.Kind<BuildingProperties>(baseKey);
        return new ShopBuildingBuilderRequest(
            kind,
            _park.Game.BuildingsManager.GetConstructionCost(kind).DiscountedCurrency,
            kind.ConstructionDurationSeconds,
            GridObjectObtainSource.ShopPurchase);
    }
}
