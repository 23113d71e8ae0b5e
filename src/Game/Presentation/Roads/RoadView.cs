/*
 * Draws a road through a RoadRenderer and redraws it whenever its RoadTileModule reports a change.
 * Initialize must run first: it supplies the module and the background that the later callbacks
 * use.
 */
namespace Brambleholt.Presentation;

/// <summary>A road of the park.</summary>
public sealed class RoadView : GridObjectView
{
    private readonly RoadRenderer _roadRenderer = new();
    private IslandBackgroundLoader? _background;
    private RoadTileModule? _roadTileModule;

    public void Initialize(Road road, IsometricGridView isometricGridView, IslandBackgroundLoader background)
    {
        (_background, _roadTileModule) = (background, road.RoadTileModule);
        Node.Add(_roadRenderer);
        _roadRenderer.Initialize(background);
        // The renderer has its node and background by now, before the base sets up the grid object
        // and before the first drawing.
        Initialize(road, isometricGridView);
        UpdateSprites();
        _roadTileModule.RoadTileChangedEvent += UpdateSprites;
    }

    protected override void OnSortingOrderChanged(int sortingOrder) => _roadRenderer.SetSortingOrder(sortingOrder);

    protected override void OnGridObjectViewRemoved()
    {
        // Done on removal only; OnDestroy leaves the background's entry for this index alone.
        _background!.SetRoad(GridObject.Area.Index, RoadType.None);
        base.OnGridObjectViewRemoved();
    }

    protected override void OnDestroy()
    {
        if (_roadTileModule is not null) _roadTileModule.RoadTileChangedEvent -= UpdateSprites;
        base.OnDestroy();
    }

    private void UpdateSprites() => _roadRenderer.UpdateSprites(_roadTileModule!);
}
