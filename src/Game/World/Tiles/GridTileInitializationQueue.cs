namespace Brambleholt.World;

/// <summary>
/// Tiles that come to an island together. All of them stand before the first one looks around: a shop that is loaded before
/// its road finds it all the same.
/// </summary>
public sealed class GridTileInitializationQueue(Island island)
{
    private readonly List<GridTile> _waiting = [];

    public void Enqueue(GridTile gridTile) => _waiting.Add(gridTile);

    public void HandleQueue()
    {
        var batch = _waiting.OrderBy(GetRank).ToArray();
        _waiting.Clear();
        foreach (var tile in batch) tile.AddToIsland(island);
        foreach (var tile in batch) tile.TryEvaluateIsland();
    }

    private static int GetRank(GridTile tile) => tile switch
    {
        Road => 0,
        Building => 1,
        _ => 2,
    };
}
