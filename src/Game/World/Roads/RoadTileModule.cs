/*
 * Keeps the layers of one road tile and works out from them what the tile joins on each side.
 * Moves, new layers and changed neighbours lead to UpdateRoadTile, which raises
 * RoadTileChangedEvent only if the result differs. The layers are saved; the joined tile is not,
 * and is calculated again.
 */
namespace Brambleholt.World;

/// <summary>The layers of a road's tile, and how they join those of its neighbours.</summary>
public class RoadTileModule(StorageDictionary storage) : IBuildingIslandModule, IStorable
{
    private const string RoadLayersKey = "RoadLayers";

    private readonly List<RoadLayer> _roadLayers = storage.GetModelsWithoutNulls<RoadLayer>(RoadLayersKey, RoadLayer.TryDeserialize);

    /// <summary>The tile looks different now.</summary>
    public event Action? RoadTileChangedEvent;

    public GridArea Area { get; private set; }

    public IReadOnlyList<RoadLayer> RoadLayers => _roadLayers;

    public RoadType RoadType => _roadLayers.CombineRoadTypes();

    public RoadTile RoadTile { get; private set; }

    public bool IsCrossing => _roadLayers.Count > 1;

    /// <summary>Where to look for neighbours; nowhere while the road is on no island.</summary>
    protected RoadsGrid? RoadsGrid { get; set; }

    public void UpdateBuildingArea(GridArea area)
    {
        Area = area;
        UpdateRoadTile();
    }

    /// <summary>
    /// Notes the grid without recalculating; neighbours count from the next UpdateRoadTile on, for
    /// instance through EvaluateIsland.
    /// </summary>
    public void AddToIsland(Island island) => RoadsGrid = island.RoadsGrid;

    public void RemoveFromIsland(Island island)
    {
        // Cleared before the update, or the tile would keep its joins to the island it has left.
        RoadsGrid = null;
        UpdateRoadTile();
    }

    public void EvaluateIsland() => UpdateRoadTile();

    public void UpdateWithNeighbours() => UpdateRoadTile();

    public void SetRoadLayers(IEnumerable<RoadLayer> roadLayers)
    {
        // Copied before the list is cleared: a caller may pass RoadLayers itself or a query over
        // it, which Clear would empty.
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

    /// <summary>
    /// Changes the list alone, so a subclass has to call UpdateRoadTile once it is done.
    /// </summary>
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
        var roadTile = RoadTile.Empty;
        foreach (var layer in _roadLayers)
        {
            layer.UpdateConnections(RoadsGrid, Area.Index);
            roadTile |= layer.Connections;
        }

        return roadTile;
    }
}
