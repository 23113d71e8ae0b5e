namespace Brambleholt.World;

/// <summary>A tile while the player draws on it: what it will become, and what stands there now.</summary>
public sealed class PreviewRoadTileModule : RoadTileModule
{
    /// <summary>How well a neighbour suggests where a new one-way road leads.</summary>
    private enum ConnectionScore
    {
        None = 0,
        TwoWay = 1,
        OneWayCorner = 2,
        OneWayMoveDirection = 3,
    }

    private readonly RoadsGrid _previewRoadsGrid;

    public PreviewRoadTileModule(Road? existingRoad, RoadsGrid previewRoadsGrid) : base(new StorageDictionary())
    {
        ExistingRoad = existingRoad;
        RoadsGrid = _previewRoadsGrid = previewRoadsGrid;
    }

    public event Action? RoadLayersChangedEvent;

    public event Action? DirectionChangedEvent;

    /// <summary>None where there was no road before.</summary>
    public Road? ExistingRoad { get; }

    /// <summary>The tile's road is to go.</summary>
    public bool IsDestroyPreview => RoadLayers.Count == 0;

    public bool IsDirty => ExistingRoad is null || !RoadExtensions.Equals(ExistingRoad.RoadLayers, RoadLayers);

    /// <summary>
    /// The player paints over the tile: a kind that it doesn't have is added, if the two can cross; one that it has is turned
    /// or taken away, as far as that is allowed.
    /// </summary>
    /// <returns>Whether that has changed anything.</returns>
    public bool UpdateLayer(RoadType roadType, bool canRotate, bool canRemove)
    {
        if (RoadLayers.TryGetLayer(roadType, out var layer))
        {
            if (canRotate && layer.RoadTypeData.IsOneWay)
            {
                layer.SetMoveDirection(layer.MoveDirection.Next());
                DirectionChangedEvent?.Invoke();
            }
            else if (canRemove)
            {
                RemoveRoadLayer(layer);
                RoadLayersChangedEvent?.Invoke();
            }
            else
            {
                return false;
            }
        }
        else
        {
            if (!(roadType ^ RoadType).IsValid() || !roadType.TryGetBaseRoadTypeData(out var data)) return false;
            AddRoadLayer(new RoadLayer(data, data.IsOneWay ? FindMoveDirection() : RoadLayer.AllDirections));
            RoadLayersChangedEvent?.Invoke();
        }

        UpdateRoadTile();
        return true;
    }

    public void SetDirection(RoadType roadType, Direction direction)
    {
        if (direction == Direction.None || !RoadLayers.TryGetLayer(roadType, out var layer) || !layer.RoadTypeData.IsOneWay) return;
        layer.SetMoveDirection(direction);
        DirectionChangedEvent?.Invoke();
    }

    public void RemoveRoadLayers()
    {
        ClearRoadLayers();
        RoadLayersChangedEvent?.Invoke();
    }

    public RoadLayer? GetOneWayRoadLayer()
    {
        var layers = IsDestroyPreview && ExistingRoad is not null ? ExistingRoad.RoadLayers : RoadLayers;
        return layers.FirstOrDefault(layer => layer.RoadTypeData.IsOneWay);
    }

    /// <summary>A road that is to go is shown as it was.</summary>
    protected override RoadTile CalculateRoadTile() =>
        IsDestroyPreview ? ExistingRoad?.RoadTileModule.RoadTile ?? RoadTile.Empty : base.CalculateRoadTile();

    /// <summary>Goes on where a neighbour leads, or else leads to one.</summary>
    private Direction FindMoveDirection()
    {
        var (best, exit) = (ConnectionScore.None, Direction.NE);
        foreach (var side in DirectionExtensions.OrdinalDirections)
        {
            if (_previewRoadsGrid.GetNeighbourRoad(Area.Index, side)?.RoadTileModule is not PreviewRoadTileModule neighbour) continue;
            var score = ConnectionScore.TwoWay;
            if (neighbour.GetOneWayRoadLayer() is { MoveDirection: var flow })
            {
                if (flow == side || flow.IsOpposite(side)) return flow;
                score = ConnectionScore.OneWayCorner;
            }

            if (score > best) (best, exit) = (score, side);
        }

        return exit;
    }
}
