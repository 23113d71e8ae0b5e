/*
 * Checks the drawing of roads, from a started process to roads on the island. RoadBuilder holds at
 * most one process; it collects previews tile by tile, and the grid changes only when ApplyRoads
 * is called, while Cancel drops them. Tests reach the running process through Process and note its
 * events in a shared list, whose order is then compared. The last tests start from a building
 * without a road, whose message can lead into the same drawing.
 */
namespace Brambleholt.Tests.World;

public sealed class RoadBuilderTests : IDisposable
{
    private readonly TestPark _park = new();
    /// <summary>
    /// Holds what the handlers report, in order, so that one comparison checks the kind, the number
    /// and the sequence of events.
    /// </summary>
    private readonly List<string> _events = [];

    private RoadBuilder Builder => _park.Island.RoadBuilder;

    /// <summary>
    /// Only valid between StartProcess and the end of the process, as CurrentProcess is null
    /// otherwise.
    /// </summary>
    private RoadBuilderProcess Process => Builder.CurrentProcess!;

    /// <summary>A road with free land beside it.</summary>
    private Road Road => _park.Island.Roads.First(road => _park.Island.CanPlaceGridObject(new GridArea(Beside(road), GridSize.One), SurfaceType.All))!;

    public void Dispose() => _park.Dispose();

    /// <summary>
    /// The road lies to the NW of the tile returned here, which is the side from which the new tile
    /// is entered later.
    /// </summary>
    private static GridIndex Beside(Road road) => road.Area.Index.GetNeighbour(Direction.SE);

    [Fact]
    public void What_is_drawn_becomes_road_when_the_player_agrees()
    {
        var free = Beside(Road);
        Builder.RoadsAppliedEvent += () => _events.Add("applied");
        Builder.ProcessEndedEvent += () => _events.Add("ended");
        Builder.StartProcess(RoadType.Path);
        var process = Process;
        // Starting again while a process runs is ignored: the first one stays, with its own road
        // type.
        Builder.StartProcess(RoadType.Canal);
        Assert.Same(process, Process);
        Assert.IsType<RoadSelectionPopupRequest>(_park.Game.PopupManager.TopPopupRequest);
        Assert.False(process.HasChanges);

        // Path and then canal on the same tile merge into one crossing. The tile at -5 lies
        // outside the land and adds nothing. Until the drawing is applied, the grid has no road
        // here.
        process.PlaceRoad(free, canRotate: true, canRemove: true);
        process.SetRoadType(RoadType.Canal);
        process.PlaceRoad(free, canRotate: true, canRemove: true);
        process.PlaceRoad(new GridIndex(-5, 3), canRotate: true, canRemove: true);
        Assert.True(process.HasChanges);
        Assert.Null(_park.Island.RoadsGrid.GetRoad(free));

        process.ApplyRoads();
        // Cancelling after applying must do nothing, which is why the list holds one "applied" and
        // one "ended".
        process.Cancel();
        Assert.Equal(["applied", "ended"], _events);
        Assert.Null(Builder.CurrentProcess);
        Assert.Equal(RoadType.PathOverCanal, _park.Island.RoadsGrid.GetRoad(free)!.RoadType);
        // Having the road is not enough: a pedestrian coming from the old road in the NW must also
        // find a way across it.
        Assert.NotEmpty(_park.Island.RoadsGrid.GetPathsFromDirectionAtIndex(free, WalkerType.Pedestrian, Direction.NW, turnAround: false));

        _park.ComeBackAfter(TimeSpan.FromMinutes(1));
        Assert.Equal(RoadType.PathOverCanal, _park.Island.RoadsGrid.GetRoad(free)!.RoadType);
    }

    /// <summary>
    /// Each refused tile reports its own reason, in the order of the tiles: one under a windmill,
    /// one on land not yet bought, and one outside the ground.
    /// </summary>
    [Fact]
    public void Where_no_road_can_be_the_player_hears_why()
    {
        var taken = _park.Open<Building>("windmill").Area.Index;
        var locked = _park.Island.ExpansionManager.BlocksForSale.First().Area.Index;
        Builder.StartProcess(RoadType.Path);
        Process.RefusedEvent += problem => _events.Add(problem.ToString());
        foreach (var tile in (GridIndex[])[taken, locked, new(-5, 3)]) Process.PlaceRoad(tile, canRotate: true, canRemove: true);
        Assert.Equal([nameof(PlacementProblem.TilesAreTaken), nameof(PlacementProblem.LandIsLocked), nameof(PlacementProblem.GroundIsWrong)], _events);
    }

    [Fact]
    public void A_drawing_that_is_cancelled_changes_nothing()
    {
        var (road, count) = (Road, _park.Island.Roads.Count);
        // RoadType.None is the tool that takes roads away, so the drawing has a change to lose
        // when it is cancelled.
        Builder.StartProcess(RoadType.None);
        Process.PlaceRoad(road.Area.Index, canRotate: true, canRemove: true);
        Assert.True(Process.HasChanges);
        Process.Cancel();
        Assert.Equal(count, _park.Island.Roads.Count);
    }

    /// <summary>
    /// Painting the kind that is already there marks the road for removal, and painting it once
    /// more takes the mark back. The None tool marks it again, and only applying removes the road.
    /// </summary>
    [Fact]
    public void Roads_are_taken_away_by_the_tool_or_by_painting_them_again()
    {
        var (road, count) = (Road, _park.Island.Roads.Count);
        var (index, look) = (road.Area.Index, road.RoadTileModule.RoadTile);
        Builder.StartProcess(RoadType.Path);
        Process.PlaceRoad(index, canRotate: true, canRemove: true);
        var preview = Process.AllRoadPreviews.Single(preview => preview.Area.Index == index).PreviewRoadTileModule;
        Assert.True(preview.IsDestroyPreview);
        // A road marked for removal keeps its look in the preview, so the player can see what will
        // go.
        Assert.Equal(look, preview.RoadTile);

        Process.PlaceRoad(index, canRotate: true, canRemove: true);
        Assert.False(preview.IsDirty);
        Process.SetRoadType(RoadType.None);
        Process.PlaceRoad(index, canRotate: false, canRemove: false);
        // The tile is already marked for removal, so the None tool has nothing more to do there.
        Assert.False(Process.CanUpdateIndex(index));
        Process.ApplyRoads();
        Assert.Equal((count - 1, null), (_park.Island.Roads.Count, _park.Island.RoadsGrid.GetRoad(index)));
    }

    /// <summary>
    /// During a drag a tile that has been painted is closed to further changes, so passing over it
    /// twice does not undo it. After the drag the same paint removes the preview, and the drawing
    /// is back to no changes.
    /// </summary>
    [Fact]
    public void A_drag_changes_each_tile_once_and_previews_come_and_go()
    {
        var free = Beside(Road);
        Builder.StartProcess(RoadType.StonePath);
        Process.RoadPreviewAddedEvent += (index, _) => _events.Add($"added {index}");
        Process.RoadPreviewRemovedEvent += (index, _) => _events.Add($"removed {index}");
        Process.StartDragging();
        Process.PlaceRoad(free, canRotate: false, canRemove: false);
        Assert.False(Process.CanUpdateIndex(free));
        Process.StopDragging();
        Assert.True(Process.CanUpdateIndex(free));
        Process.PlaceRoad(free, canRotate: true, canRemove: true);
        Assert.Equal([$"added {free}", $"removed {free}"], _events);
        Assert.False(Process.HasChanges);
    }

    [Fact]
    public void A_tap_on_a_building_without_a_road_offers_one_or_lets_the_player_draw_it()
    {
        var shop = _park.Open<FacilityBuilding>("lemonadeStand");
        Assert.False(shop.RoadModule!.OnPressed());
        // ToArray takes a copy first, because destroying a road changes the collection that is
        // being searched. Clearing three tiles around the shop leaves more distant roads standing
        // for a path to start from.
        foreach (var road in _park.Island.Roads.Where(road => shop.Area.AddRange(3).IsOverlapping(road.Area)).ToArray()) road.Destroy();
        Assert.Equal((false, true), (shop.RoadModule.HasRoad, shop.IsSuspended));

        Assert.True(shop.OnPressed());
        TakeMessage().GoldButton!.Action!();
        Assert.Equal(RoadType.Path, Process.CurrentRoadType);
        // The gap marks where the road is still missing, and it has to lie near the shop that was
        // tapped.
        Assert.True(Process.Gap is { } gap && gap.DistanceTo(shop.Area.Center) < 10f);
        Assert.IsType<RoadSelectionPopupRequest>(_park.Game.PopupManager.TopPopupRequest);
        Process.Cancel();

        shop.OnPressed();
        TakeMessage().GreenButton!.Action!();
        Assert.True(shop.RoadModule.HasRoad);
        Assert.Null(Builder.CurrentProcess);
    }

    /// <summary>
    /// With no road left anywhere there is nothing to join the shop to, so the message comes
    /// without its gold button and LeadPathTo returns false.
    /// </summary>
    [Fact]
    public void Where_there_is_no_room_for_a_path_none_is_promised()
    {
        var shop = _park.Open<FacilityBuilding>("lemonadeStand");
        foreach (var road in _park.Island.Roads.ToArray()) road.Destroy();
        Assert.True(shop.OnPressed());
        Assert.Null(TakeMessage().GoldButton);
        Assert.False(Builder.LeadPathTo(shop.Area));
    }

    /// <summary>
    /// Closes the message at once, as the game's popups would otherwise still have it on top when
    /// the next one is checked.
    /// </summary>
    private GenericPopupRequest TakeMessage()
    {
        var message = Assert.IsType<GenericPopupRequest>(_park.Game.PopupManager.TopPopupRequest);
        _park.Game.PopupManager.ClosePopup(message, instant: true);
        return message;
    }
}
