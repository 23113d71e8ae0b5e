namespace Brambleholt.World;

/// <summary>
/// Strews plants and stones over land that nobody has bought: the same ones at every start, from the island's seed. Alike
/// stands beside alike, so that there are woods, meadows and rocky corners.
/// </summary>
public static class SceneryManager
{
    /// <summary>A wood is about so many tiles wide.</summary>
    private const float PatchSize = 9f;

    /// <summary>How far a plant strays from where its kind grows, as a share of all kinds.</summary>
    private const float Straying = 0.4f;

    public static void PlaceScenery(Island island, int seed)
    {
        var blockSeed = seed;
        foreach (var block in island.ExpansionManager.AllExpansionBlocks)
        {
            // Of its own: land that is bought must not move the trees on all other land.
            blockSeed = unchecked(blockSeed * 31 + 17);
            if (block.IsUnlocked) RemoveSceneryFromExpansion(island.IsometricGrid, block);
            else AddSceneryToExpansion(island, block, new SystemRandomProvider(blockSeed));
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
        var missing = block.SceneryAmount;
        // Signs and chests come later and take the place of what grew there: it must neither grow elsewhere instead nor make room.
        var grown = new HashSet<GridIndex>();
        var kinds = new Dictionary<SurfaceType, SceneryProperties[]>();
        foreach (var tile in block.AvailableIndices.Shuffle(seededRandom))
        {
            if (missing <= 0) return;
            var surface = grid.GetSurfaceType(tile);
            if (!kinds.TryGetValue(surface, out var candidates))
                kinds[surface] = candidates = [.. island.IslandProperties.ApplicableScenery.Where(kind => (surface & ~kind.SurfaceType) == 0)];
            if (candidates.Length == 0) continue;
            var chosen = candidates[FindKind(tile, seededRandom.Range(), candidates.Length)];
            var area = new GridArea(tile, chosen.Size);
            // What is wide doesn't reach over onto land that may be the player's.
            if (!block.Area.IsWithinBounds(area)) continue;
            var isFlipped = chosen.CanMirror && seededRandom.Range() >= 0.5f;
            if (!area.Indices.All(place => grid.IsBuildable(place.U, place.V, chosen.SurfaceType) && !grown.Contains(place))) continue;
            grown.UnionWith(area.Indices);
            missing--;
            island.TryBuildSpecialGridTile(chosen, tile, isFlipped, out _);
        }
    }

    /// <summary>A soft noise over the island goes through the kinds, in their order.</summary>
    private static int FindKind(GridIndex tile, float chance, int kinds)
    {
        var patch = (Maths.Perlin(tile.U / PatchSize, tile.V / PatchSize) - 0.5f) * 2f + 0.5f;
        return Math.Clamp((int)((patch + (chance - 0.5f) * Straying) * kinds), 0, kinds - 1);
    }
}
