/*
 * Shows one road tile and passes presses on it to the model. Initialize stores the road, sets up
 * the renderer and subscribes to two of the road's events; after that a changed tile redraws the
 * sprites, and spawned litter adds a TrashView below this node. OnDestroy takes both subscriptions
 * back.
 */
namespace Brambleholt.Presentation;

/// <summary>A road of the park.</summary>
public sealed class RoadView : GridObjectView, IDown, IUp, IClick
{
    private readonly RoadRenderer _roadRenderer = new();
    private IslandBackgroundLoader? _background;
    private Road? _road;

    public void Initialize(Road road, IsometricGridView isometricGridView, IslandBackgroundLoader background)
    {
        (_background, _road) = (background, road);
        Node.Add(_roadRenderer);
        _roadRenderer.Initialize(background);
        Initialize(road, isometricGridView);
        // The event tells only of later changes, so the first picture is drawn by hand.
        UpdateSprites();
        road.RoadTileModule.RoadTileChangedEvent += UpdateSprites;
        road.TrashSpawnerModule.TrashSpawnedEvent += ShowTrash;
        // Litter may have spawned before the subscription, and no event would come for it any
        // more.
        if (road.TrashSpawnerModule.HasTrash) ShowTrash(road.TrashSpawnerModule);
    }

    /// <summary>A bin is near enough for what is dropped here.</summary>
    public bool IsWithinTrashCollectorRange(IEnumerable<TrashCanBuilding> trashCollectors) =>
        trashCollectors.Any(bin => bin.TrashCollectorModule.IsApplicableCollector(GridObject.Area));

    public void OnPointerDown(Pointer pointer) => _road?.OnPressDown(pointer.Position);

    public void OnPointerUp(Pointer pointer) => _road?.OnPressUp();

    public void OnPointerClick(Pointer pointer) => _road?.OnPressed();

    protected override void OnSortingOrderChanged(int sortingOrder) => _roadRenderer.SetSortingOrder(sortingOrder);

    protected internal override void OnGridObjectViewRemoved()
    {
        // Clears this cell in the background before the base class lets the view go. Initialize
        // must have run, as _background is null until then.
        _background!.SetRoad(GridObject.Area.Index, RoadType.None);
        base.OnGridObjectViewRemoved();
    }

    protected override void OnDestroy()
    {
        // The node can be destroyed without Initialize having run; then there is nothing to
        // unsubscribe from.
        if (_road is not null)
        {
            _road.RoadTileModule.RoadTileChangedEvent -= UpdateSprites;
            _road.TrashSpawnerModule.TrashSpawnedEvent -= ShowTrash;
        }

        base.OnDestroy();
    }

    /// <summary>Before the road, and behind everybody who walks past it.</summary>
    private void ShowTrash(TrashSpawnerBuildingModule module)
    {
        var order = GetSortingOrder(new GridPoint(GridObject.Area.Index), GridObject.Area.Size) - GridGeometry.SortingOrderOffset;
        Node.Add(new Node("Trash", new TrashView(module, order)) { LocalPosition = RoadRenderer.Middle });
    }

    private void UpdateSprites() => _roadRenderer.UpdateSprites(_road!.RoadTileModule);
}
