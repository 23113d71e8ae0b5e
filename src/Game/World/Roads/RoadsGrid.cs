namespace Brambleholt.World;

/// <summary>
/// Which road lies on which tile, and the ways through it. Nobody who walks knows more than the tile he is on: at its end he
/// asks here where he can go on.
/// </summary>
public sealed class RoadsGrid
{
    private readonly Dictionary<GridIndex, RoadBase> _roads = [];
    private readonly Dictionary<GridIndex, PathsPerWalkerTypeCache> _paths = [];
    private readonly Dictionary<WalkerType, List<GridIndex>> _spawnableIndicesCache = [];

    public RoadsGrid() => RouteSearch = new RoadRouteSearch(this);

    public RoadRouteSearch RouteSearch { get; }

    /// <summary>Its paths come with the next refresh: neighbours that arrive together are not looked at one by one.</summary>
    public void AddRoad(GridIndex gridIndex, RoadBase road) => _roads[gridIndex] = road;

    public void RemoveRoad(GridIndex gridIndex)
    {
        _roads.Remove(gridIndex);
        RemovePaths(gridIndex);
    }

    public void RemovePaths(GridIndex gridIndex)
    {
        if (!_paths.Remove(gridIndex)) return;
        foreach (var indices in _spawnableIndicesCache.Values) indices.Remove(gridIndex);
    }

    public RoadBase? GetRoad(GridIndex gridIndex) => _roads.GetValueOrDefault(gridIndex);

    public RoadBase? GetNeighbourRoad(GridIndex gridIndex, Direction direction) => GetRoad(gridIndex.GetNeighbour(direction));

    public void RefreshWalkerPaths()
    {
        _paths.Clear();
        _spawnableIndicesCache.Clear();
        foreach (var (gridIndex, road) in _roads) GenerateWalkerPaths(gridIndex, road);
    }

    /// <summary>For tiles that changed, and their neighbours.</summary>
    public void UpdateWalkerPaths(IReadOnlyCollection<GridIndex> gridIndices)
    {
        foreach (var gridIndex in gridIndices) RemovePaths(gridIndex);
        foreach (var gridIndex in gridIndices)
            if (GetRoad(gridIndex) is { } road) GenerateWalkerPaths(gridIndex, road);
    }

    public void GenerateWalkerPaths(GridIndex gridIndex, RoadBase road)
    {
        if (!_paths.TryGetValue(gridIndex, out var paths)) _paths[gridIndex] = paths = new PathsPerWalkerTypeCache();
        foreach (var layer in road.RoadLayers)
        {
            foreach (var pathData in RoadTileAssetCollection.GetAsset(layer.RoadTypeData.RoadType)?.RoadPathDatas ?? [])
            {
                paths.Add(pathData.WalkerType, RoadsGridPathGenerator.GeneratePaths(gridIndex, layer, pathData));
                var spawnable = GetOrCreateSpawnableIndices(pathData.WalkerType);
                if (!spawnable.Contains(gridIndex)) spawnable.Add(gridIndex);
            }
        }
    }

    /// <summary>The tiles on which someone can appear; the list stays up to date until the next full refresh.</summary>
    public IReadOnlyList<GridIndex> GetSpawnableIndices(WalkerType walkerType) => GetOrCreateSpawnableIndices(walkerType);

    public IReadOnlyList<RoadAgentPath> GetPathsAtIndex(GridIndex gridIndex, WalkerType walkerType) =>
        _paths.GetValueOrDefault(gridIndex)?.Get(walkerType)?.AllPaths ?? [];

    /// <param name="turnAround">Whether one may go back where there is another way.</param>
    public IReadOnlyList<RoadAgentPath> GetPathsFromDirectionAtIndex(
        GridIndex gridIndex, WalkerType walkerType, Direction entryDirection, bool turnAround) =>
        _paths.GetValueOrDefault(gridIndex)?.Get(walkerType)?.GetPathsFromDirection(entryDirection, turnAround) ?? [];

    private List<GridIndex> GetOrCreateSpawnableIndices(WalkerType walkerType)
    {
        if (!_spawnableIndicesCache.TryGetValue(walkerType, out var indices)) _spawnableIndicesCache[walkerType] = indices = [];
        return indices;
    }
}
