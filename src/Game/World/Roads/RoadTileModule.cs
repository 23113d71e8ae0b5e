namespace Brambleholt.World;

/// <summary>The layers of a road's tile, and how they join those of its neighbours.</summary>
/// <param name="getRoadsGrid">Where to look for neighbours; nowhere while the road is on no island.</param>
public class RoadTileModule(StorageDictionary storage, Func<RoadsGrid?> getRoadsGrid) : IStorable
{
    private const string RoadLayersKey = "RoadLayers";

    private readonly List<RoadLayer> _roadLayers = storage.GetModelsWithoutNulls<RoadLayer>(RoadLayersKey, RoadLayer.TryDeserialize);

    /// <summary>The tile looks different now.</summary>
    public event Action? RoadTileChangedEvent;

    public GridArea Area { get; private set; }

    public GridArea AreaOfEffect => Area;

    public IReadOnlyList<RoadLayer> RoadLayers => _roadLayers;

    public RoadType RoadType => _roadLayers.CombineRoadTypes();

    public RoadTile RoadTile { get; private set; }

    public bool IsCrossing => _roadLayers.Count > 1;

    public void UpdateBuildingArea(GridArea area)
    {
        Area = area;
        UpdateRoadTile();
    }

    public void EvaluateArea() => UpdateRoadTile();

    public void EvaluateIsland() => UpdateRoadTile();

    public void UpdateWithNeighbours() => UpdateRoadTile();

    public void SetRoadLayers(IEnumerable<RoadLayer> roadLayers)
    {
        RoadLayer[] layers = [.. roadLayers];
        _roadLayers.Clear();
        _roadLayers.AddRange(layers);
        UpdateRoadTile();
    }

    public StorageDictionary Serialize()
    {
        storage.SetModels(RoadLayersKey, _roadLayers);
        return storage;
    }

    protected void AddRoadLayer(RoadLayer roadLayer) => _roadLayers.Add(roadLayer);

    protected void RemoveRoadLayer(RoadLayer roadLayer) => _roadLayers.Remove(roadLayer);

    protected void ClearRoadLayers() => _roadLayers.Clear();

    protected void UpdateRoadTile()
    {
        var roadTile = CalculateRoadTile();
        if (roadTile.Compare(RoadTile)) return;
        RoadTile = roadTile;
        RoadTileChangedEvent?.Invoke();
    }

    protected virtual RoadTile CalculateRoadTile()
    {
        var (roadsGrid, roadTile) = (getRoadsGrid(), RoadTile.Empty);
        foreach (var layer in _roadLayers)
        {
            layer.UpdateConnections(roadsGrid, Area.Index);
            roadTile |= layer.Connections;
        }

        return roadTile;
    }
}
