/*
 * Fills the saved form of a habitat with a food tray, a hut, animals, toys and decorations that
 * suit its biome. Furnish chooses the things and hands them one by one to a Room, which remembers
 * the taken tiles and writes a node for whatever fits. The order matters: what comes first finds
 * room first, so animals go in before toys and decorations.
 */
namespace Brambleholt.Friends;

/// <summary>Lets families move into the homes of a planned park, one species after another, with all that they like.</summary>
public sealed class HomeFurnisher(Properties properties, IRandomProvider random)
{
    private readonly Dictionary<HabitatBiomeType, int> _nextSpecies = [];

    /// <param name="home">As a save holds it.</param>
    public void Furnish(HabitatBuildingProperties kind, StorageDictionary home)
    {
        var kinds = properties.HabitatGridObjectPropertiesList;
        SpeciesProperties[] candidates = [.. kinds.AllSpeciesProperties.Where(species => species.BiomeType == kind.BiomeType)];
        if (candidates.Length == 0) return;
        // The count grows with each furnished home of the biome and wraps at the modulo below:
        // with three candidates, homes 0, 1, 2 and 3 get species 0, 1, 2 and 0.
        var next = _nextSpecies.GetValueOrDefault(kind.BiomeType);
        _nextSpecies[kind.BiomeType] = next + 1;
        var room = new Room(kind.Size, home.GetStorageDict("HabitatGrid"), random);
        HabitatObjectProperties[] things = [.. kinds.AllHabitatObjectProperties.Where(thing => thing.FitsBiome(kind.BiomeType))];
        room.Add(things.FirstOrDefault(static thing => thing.ObjectType == HabitatObjectType.FoodTray));
        room.Add(things.LastOrDefault(static thing => thing.ObjectType == HabitatObjectType.SleepingHut));
        var family = candidates[next % candidates.Length].Animals;
        // A short family is gone through again: three animals and a limit of five give 0, 1, 2, 0,
        // 1.
        for (var i = 0; i < kind.MaxAnimals; i++) room.Add(family[i % family.Count]);
        AddSome(HabitatObjectType.Toy, kind.MaxAnimals / 2);
        AddSome(HabitatObjectType.Decoration, kind.MaxAnimals);
        VisitingLook.SupplyWell(home);

        void AddSome(HabitatObjectType type, int amount)
        {
            foreach (var thing in things.Where(thing => thing.ObjectType == type).ToArray().Shuffle(random).Take(amount)) room.Add(thing);
        }
    }

    private sealed class Room(GridSize size, StorageDictionary grid, IRandomProvider random)
    {
        private readonly HashSet<GridIndex> _taken = [];

        /// <summary>Anywhere there is room; without any it stays outside.</summary>
        public void Add(HabitatGridObjectProperties? thing)
        {
            if (thing is null) return;
            // An index names the largest corner of an area, so this one covers 0 to size minus one
            // on both axes.
            var places = new GridArea(size.U - 1, size.V - 1, size.U, size.V).Indices.ToArray().Shuffle(random);
            foreach (var index in places)
            {
                var area = new GridArea(index, thing.Size);
                // A thing reaches back from its index towards zero. One that is two tiles wide
                // can't stand at U 0, since 0 < 1 skips it; otherwise it would stick out of the
                // room.
                if (index.U < thing.Size.U - 1 || index.V < thing.Size.V - 1 || area.Indices.Any(_taken.Contains)) continue;
                _taken.UnionWith(area.Indices);
                var node = grid.GetStorageDict(index.ToString());
                node.Set("PrefabName", thing.FullBaseKey);
                node.Set("Index", index);
                var look = node.GetStorageDict("GridTile");
                look.SetEnum("CurrentObjectState", ObjectState.Revealed);
                look.SetEnum("LookDirection", random.Range() < 0.5f ? GridObjectDirection.SouthWest : GridObjectDirection.SouthEast);
                return;
            }
        }
    }
}
