namespace Brambleholt.World;

/// <summary>Strews plants and stones over land that nobody has bought: the same ones at every start, from the island's seed.</summary>
public static class SceneryManager
{
    public static void PlaceScenery(Island island, IRandomProvider seededRandom)
    {
        foreach (var block in island.ExpansionManager.AllExpansionBlocks)
        {
            if (block.IsUnlocked) RemoveSceneryFromExpansion(island.IsometricGrid, block);
            else AddSceneryToExpansion(island, block, seededRandom);
        }
    }

    private static void RemoveSceneryFromExpansion(IsometricGrid grid, ExpansionBlock block)
    {
        foreach (var tile in block.AvailableIndices)
            if (grid.FindGridObject(tile) is Scenery scenery) scenery.Destroy();
    }

    private static void AddSceneryToExpansion(Island island, ExpansionBlock block, IRandomProvider seededRandom)
    {
        var grid = island.IsometricGrid;
        var missing = block.SceneryAmount - block.AvailableIndices.Count(tile => grid.FindGridObject(tile) is Scenery);
        foreach (var tile in block.AvailableIndices.Shuffle(seededRandom))
        {
            if (missing <= 0) return;
            var surface = grid.GetSurfaceType(tile);
            var candidates = island.IslandProperties.ApplicableScenery.Where(kind => (surface & ~kind.SurfaceType) == 0).ToList();
            if (candidates.PickRandom(seededRandom) is not { } chosen) continue;
            var isFlipped = chosen.CanMirror && seededRandom.Range() >= 0.5f;
            if (island.TryBuildSpecialGridTile(chosen, tile, isFlipped, out _)) missing--;
        }
    }
}
