/*
 * Turns a park into the reduced form that guests see, and reads that form back. WriteIslands
 * starts from the player's live islands and ReadIslands from a received dictionary; both send
 * their grids through Copy, so one filter holds in either direction. CopyTile builds a fresh node
 * from the keys it knows and leaves levels, inhabitants and road layers to helpers. A value that
 * is missing or of another type becomes a default in Read, so odd input thins the park out instead
 * of stopping the reading. SupplyWell and Complete instead write straight into the node they are
 * given.
 */
namespace Brambleholt.Friends;

/// <summary>
/// What others see of a thing in the park: what it is, where it stands and how far it has come. Nothing else leaves the computer,
/// and nothing else is taken from what a stranger sends: each value is looked at and written anew.
/// </summary>
public static class VisitingLook
{
    private const int LargestIsland = 1024;
    private const int HighestLevel = 100;
    private const int LongestKey = 64;

    private const string IslandsKey = "Islands";
    private const string GridKey = "IsometricGrid";
    private const string LandKey = "Land";
    private const string LevelKey = "Level";
    private const string UpgradeKey = "UpgradeModule";
    private const string HabitatKey = "HabitatGrid";
    private const string InhabitantKey = "PrefabName";
    private const string RoadKey = "RoadTileModule";
    private const string RoadLayersKey = "RoadLayers";

    private const string EffectsKey = "SpecialEffectsModule";
    private const int MostEffects = 16;

    /// <summary>More than anybody asks for.</summary>
    private const long Plenty = 1_000_000L;

    /// <summary>The player's islands as others are to see them.</summary>
    public static StorageDictionary WriteIslands(IslandsManager islandsManager)
    {
        var root = new StorageDictionary();
        foreach (var island in islandsManager.Islands.Where(static island => island.IsUnlocked))
        {
            var node = root.GetStorageDict(IslandsKey).GetStorageDict(island.IslandId.ToString());
            // Serialize gives the grid as it is saved; Copy passes on just the fields that
            // CopyTile picks, so a new field in a save stays private until it is added there.
            node.Set(GridKey, Copy(island.IsometricGrid.Serialize()));
            node.SetEnum(Island.EntranceLookKey, island.EntranceLook.Chosen);
            node.SetModels(LandKey, island.ExpansionManager.AllExpansionBlocks.Where(static block => block.IsUnlocked).Select(static block => new GridIndex(block.U, block.V)));
        }

        return root;
    }

    public static Dictionary<IslandId, (StorageDictionary Grid, IReadOnlyList<GridIndex> Land, ZooEntranceStyleType Gate)> ReadIslands(StorageDictionary root)
    {
        var islands = new Dictionary<IslandId, (StorageDictionary, IReadOnlyList<GridIndex>, ZooEntranceStyleType)>();
        // Without a usable entry the empty dictionary makes each lookup below miss, and the result
        // is empty, not null.
        var saved = Read<Dictionary<string, object?>>(root.InternalDictionary, IslandsKey) ?? [];
        // Asks for the known ids instead of walking the sent keys, so an invented island name is
        // never looked at.
        foreach (var id in IslandExtensions.AllIslandIds)
        {
            if (Read<Dictionary<string, object?>>(saved, id.ToString()) is not { } island) continue;
            // Entries that aren't dictionaries drop out, and Distinct below merges repeats: a
            // block (2, 3) sent twice gives one index.
            var land = (Read<List<object?>>(island, LandKey) ?? []).OfType<Dictionary<string, object?>>()
                .Select(static block => new GridIndex(Read<int>(block, nameof(GridIndex.U)), Read<int>(block, nameof(GridIndex.V))));
            islands[id] = (
                Copy(new StorageDictionary(Read<Dictionary<string, object?>>(island, GridKey) ?? [])),
                [.. land.Distinct()],
                (ZooEntranceStyleType)Read<int>(island, Island.EntranceLookKey));
        }

        return islands;
    }

    /// <summary>Nobody shows his guests hungry animals, or a carousel that stands still.</summary>
    /// <param name="thing">As a save holds it.</param>
    public static void SupplyWell(StorageDictionary thing)
    {
        // Both nodes are written whatever the thing is, so callers needn't know its kind; a
        // habitat keeps its needs under the first name.
        foreach (var module in (ReadOnlySpan<string>)["HabitatNeedsModule", "NeedsModule"]) thing.GetStorageDict(module).Set("CurrentNeeds", Plenty);
    }

    /// <summary>A ride with all its stages, music and shows.</summary>
    /// <param name="thing">As a save is to hold it.</param>
    public static void Complete(StorageDictionary thing, RideBuildingProperties ride)
    {
        // Levels count from 0: a ride with four stages gets level 3.
        thing.GetStorageDict(RideBuilding.StagesKey).Set(LevelKey, ride.Stages.Count - 1);
        foreach (var effect in ride.SpecialEffects) thing.GetStorageDict(EffectsKey).GetStorageDict(effect.BaseKey).Set(LevelKey, 1);
        SupplyWell(thing);
    }

    /// <param name="grid">As an island's grid saves itself.</param>
    private static StorageDictionary Copy(StorageDictionary grid)
    {
        var copy = new StorageDictionary();
        // A tile that can't be used is skipped alone; the others keep the keys they had.
        foreach (var (key, value) in grid.InternalDictionary)
            if (value is Dictionary<string, object?> tile && CopyTile(tile) is { } seen) copy.Set(key, seen);
        return copy;
    }

    private static StorageDictionary? CopyTile(Dictionary<string, object?> tile)
    {
        if (CopyPlace(tile, IsometricGrid.BaseKeyKey) is not { } copy) return null;
        var (saved, seen) = (Read<Dictionary<string, object?>>(tile, IsometricGrid.GridTileKey) ?? [], copy.GetStorageDict(IsometricGrid.GridTileKey));
        // The saved state isn't read: whatever state a building was in, guests get it as Normal.
        seen.SetEnum("State", BuildingState.Normal);
        if (Read<bool>(saved, "Mirrored")) seen.Set("Mirrored", true);
        foreach (var key in (ReadOnlySpan<string>)[UpgradeKey, RideBuilding.StagesKey]) CopyLevel(saved, seen, key);
        // Overlong names are filtered out before Take, so they don't use up any of the 16 places.
        if (Read<Dictionary<string, object?>>(saved, EffectsKey) is { } effects)
            foreach (var effect in effects.Keys.Where(static key => key.Length <= LongestKey).Take(MostEffects)) CopyLevel(effects, seen.GetStorageDict(EffectsKey), effect);
        SupplyWell(seen);
        if (Read<Dictionary<string, object?>>(saved, RoadKey) is { } road) seen.GetStorageDict(RoadKey).SetCollection(RoadLayersKey, CopyRoadLayers(road));
        if (Read<Dictionary<string, object?>>(saved, HabitatKey) is { } home) seen.Set(HabitatKey, CopyInhabitants(home));
        return copy;
    }

    private static void CopyLevel(Dictionary<string, object?> saved, StorageDictionary seen, string key)
    {
        // Without the module no node is made, which keeps "has none" apart from level 0. A saved
        // level of 250 becomes 100, and -3 becomes 0.
        if (Read<Dictionary<string, object?>>(saved, key) is { } module) seen.GetStorageDict(key).Set(LevelKey, Math.Clamp(Read<int>(module, LevelKey), 0, HighestLevel));
    }

    private static StorageDictionary CopyInhabitants(Dictionary<string, object?> home)
    {
        var copy = new StorageDictionary();
        foreach (var (key, value) in home)
        {
            // Inhabitants pass the same test of name and index as tiles do, but are named under
            // PrefabName; one that fails is left out and the rest stay.
            if (value is not Dictionary<string, object?> inhabitant || CopyPlace(inhabitant, InhabitantKey) is not { } seen) continue;
            var saved = Read<Dictionary<string, object?>>(inhabitant, IsometricGrid.GridTileKey) ?? [];
            // What still waits in its crate isn't shown yet.
            if ((ObjectState)Read<int>(saved, "CurrentObjectState") != ObjectState.Revealed) continue;
            var look = seen.GetStorageDict(IsometricGrid.GridTileKey);
            look.SetEnum("CurrentObjectState", ObjectState.Revealed);
            // Four directions exist, 0 to 3; a saved 7 becomes 3.
            look.Set("LookDirection", Math.Clamp(Read<int>(saved, "LookDirection"), 0, 3));
            if (Read<bool>(saved, "IsFlipped")) look.Set("IsFlipped", true);
            copy.Set(key, seen);
        }

        return copy;
    }

    private static IEnumerable<Dictionary<string, object?>> CopyRoadLayers(Dictionary<string, object?> road)
    {
        // Take counts dictionaries before their road type is checked, so an unknown type among the
        // first two isn't replaced by a third layer.
        foreach (var layer in (Read<List<object?>>(road, RoadLayersKey) ?? []).OfType<Dictionary<string, object?>>().Take(2))
        {
            var (type, direction) = ((RoadType)Read<int>(layer, "RoadType"), (Direction)Read<int>(layer, "MoveDirection"));
            if (!type.TryGetBaseRoadTypeData(out _)) continue;
            var copy = new StorageDictionary();
            copy.SetEnum("RoadType", type);
            // The mask clears bits that stand for no direction, and combined directions survive
            // it.
            copy.SetEnum("MoveDirection", direction & RoadLayer.AllDirections);
            yield return copy.InternalDictionary;
        }
    }

    /// <summary>What stands where; null for what names no kind or no place.</summary>
    private static StorageDictionary? CopyPlace(Dictionary<string, object?> thing, string nameKey)
    {
        var place = Read<Dictionary<string, object?>>(thing, IsometricGrid.GridTileIndexKey) ?? [];
        var index = new GridIndex(Read<int>(place, nameof(GridIndex.U)), Read<int>(place, nameof(GridIndex.V)));
        // Both ends are checked: index 1023 and a name of 64 characters pass, while 1024, -1, an
        // empty name or one of 65 characters give null, and the caller drops the thing.
        if (Read<string>(thing, nameKey) is not { Length: > 0 and <= LongestKey } name
            || index is not { U: >= 0 and < LargestIsland, V: >= 0 and < LargestIsland }) return null;
        var copy = new StorageDictionary();
        copy.Set(nameKey, name);
        copy.Set(IsometricGrid.GridTileIndexKey, index);
        return copy;
    }

    /// <summary>
    /// The type must match exactly, as nothing is converted: a long asked for as int gives 0. For
    /// value types the default is 0 or false, for dictionaries, lists and strings null, which
    /// callers must handle.
    /// </summary>
    private static T? Read<T>(Dictionary<string, object?> node, string key) => node.GetValueOrDefault(key) is T value ? value : default;
}
