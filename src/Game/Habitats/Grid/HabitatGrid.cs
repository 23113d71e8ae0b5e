/*
 * Tracks what stands on which tile of a habitat and which species lives there. A list keeps the
 * order of arrival, a dictionary the area each object was entered with, and a tile array answers
 * who stands where; the three must change together. Adding and loading both go through Enter,
 * while removing and moving free the remembered area first. Whoever comes or goes makes
 * UpdateSpecies check the species again.
 */
using System.Diagnostics.CodeAnalysis;

namespace Brambleholt.Habitats;

/// <summary>
/// The inside of a habitat: which tiles are taken by whom. It is as large as the habitat on its island and counted from the
/// habitat's smallest corner. All its animals are of one species.
/// </summary>
public sealed class HabitatGrid : IStorable
{
    private const string IndexKey = "Index";
    private const string NameKey = "PrefabName";
    private const string ObjectKey = "GridTile";

    private readonly List<HabitatBaseObject> _gridObjects = [];
    /// <summary>
    /// The area as last entered here. An object that has moved already reports its new one, so only
    /// this tells which tiles to free.
    /// </summary>
    private readonly Dictionary<HabitatBaseObject, GridArea> _gridAreas = [];
    private readonly HabitatBaseObject?[,] _tiles;

    public HabitatGrid(StorageDictionary storage, GridSize size, GridTileDependencies services, HabitatBuilding habitat)
    {
        Size = size;
        _tiles = new HabitatBaseObject?[size.U, size.V];
        // The keys are copied first, so the loop doesn't depend on the dictionary staying
        // unchanged while nodes are fetched.
        foreach (var key in storage.InternalDictionary.Keys.ToArray())
        {
            var node = storage.GetStorageDict(key);
            // A name that is no longer known is skipped and so is missing from the next save,
            // which is built from the objects alone.
            if (services.Properties.HabitatGridObjectPropertiesList.GetHabitatGridObjectProperties(node.Get(NameKey, "")) is not { } properties) continue;
            var index = new GridIndex(node.GetStorageDict(IndexKey));
            // Saved objects are entered without the check for room that AddHabitatGridObject
            // makes.
            Enter(node.GetPart(
                ObjectKey, saved => HabitatObjectFactory.DeserializeHabitatObject(saved, properties, index, GridObjectObtainSource.Unknown, services, habitat)));
        }
    }

    public event Action? CurrentSpeciesChangedEvent;

    public GridSize Size { get; }

    /// <summary>Null while no animal lives here.</summary>
    public SpeciesProperties? CurrentSpecies { get; private set; }

    /// <summary>In the order in which they came.</summary>
    public IReadOnlyList<HabitatBaseObject> AllGridObjects => _gridObjects;

    public IEnumerable<Animal> AllAnimals => _gridObjects.OfType<Animal>();

    public IEnumerable<HabitatObject> AllHabitatObjects => _gridObjects.OfType<HabitatObject>();

    public int TotalAnimals => _gridObjects.Count(static gridObject => gridObject is Animal);

    public bool HasRevealedAnimal => _gridObjects.Exists(static gridObject => gridObject is Animal { Revealed: true });

    /// <summary>Two who could found a family, now or when the last one is out of the basket.</summary>
    public bool HasCouple => HasAdult(AnimalGender.Male) && HasAdult(AnimalGender.Female);

    public bool RequiresZookeeper => HasRevealedAnimal;

    public HabitatBaseObject? FindGridObject(GridIndex index) => IsWithinBounds(index) ? _tiles[index.U, index.V] : null;

    public bool ContainsGridObject([NotNullWhen(true)] HabitatBaseObject? gridObject) => gridObject is not null && _gridAreas.ContainsKey(gridObject);

    /// <summary>
    /// Counted from zero: with a size of 4 by 3, U runs from 0 to 3 and V from 0 to 2.
    /// </summary>
    public bool IsWithinBounds(GridIndex index) => index is { U: >= 0, V: >= 0 } && index.U < Size.U && index.V < Size.V;

    /// <summary>Inside, and free but for the one that is being moved.</summary>
    public bool CanPlaceHabitatGridObject(GridArea area, HabitatBaseObject? ignoreObject)
    {
        // One bad tile is enough to refuse. Tiles of the ignored object count as free, so a thing
        // may move by less than its own width.
        foreach (var index in area.Indices)
            if (!IsWithinBounds(index) || (_tiles[index.U, index.V] is { } occupant && occupant != ignoreObject)) return false;
        return true;
    }

    /// <summary>How much of the ground such things cover.</summary>
    public float TotalPercentageOfGridObjects(Func<HabitatBaseObject, bool> predicate) =>
        _gridObjects.Where(predicate).Sum(gridObject => gridObject.Area.Size.Magnitude) / (float)Size.Magnitude;

    /// <summary>
    /// The object must carry its final area already. On false nothing has changed.
    /// </summary>
    public bool AddHabitatGridObject(HabitatBaseObject gridObject)
    {
        if (!CanPlaceHabitatGridObject(gridObject.Area, ignoreObject: null))
        {
            Log.Error($"[HabitatGrid] There is no room for {gridObject.BaseKey} at {gridObject.Area}.");
            return false;
        }

        Enter(gridObject);
        return true;
    }

    public void RemoveHabitatGridObject(HabitatBaseObject gridObject)
    {
        // Takes out the remembered area, and those are the tiles to free, whatever the object says
        // of itself by now.
        if (!_gridAreas.Remove(gridObject, out var area))
        {
            Log.Error($"[HabitatGrid] Grid does not contain {gridObject}.");
            return;
        }

        Fill(area, null);
        _gridObjects.Remove(gridObject);
        // Only after it has left the list, or the last animal would still count as living here.
        UpdateSpecies();
    }

    /// <summary>After it moved within the habitat.</summary>
    public void RefreshHabitatGridObjectArea(HabitatBaseObject gridObject)
    {
        if (!_gridAreas.TryGetValue(gridObject, out var area))
        {
            Log.Error($"[HabitatGrid] Grid does not contain {gridObject}.");
            return;
        }

        // Free the old tiles before taking the new ones. Moving from U 0–1 to U 1–2, the other
        // order would blank tile 1, which the object still covers. Room isn't checked here: ask
        // CanPlaceHabitatGridObject before.
        Fill(area, null);
        _gridAreas[gridObject] = gridObject.Area;
        Fill(gridObject.Area, gridObject);
    }

    public StorageDictionary Serialize()
    {
        var storage = new StorageDictionary();
        foreach (var gridObject in _gridObjects)
        {
            // The key is the object's own index, which is unique as long as no two objects share a
            // tile.
            var node = storage.GetStorageDict(gridObject.Area.Index.ToString());
            node.Set(IndexKey, gridObject.Area.Index);
            node.Set(NameKey, gridObject.BaseKey);
            node.Set(ObjectKey, gridObject);
        }

        return storage;
    }

    /// <summary>
    /// Closed crates, babies and retired animals don't count. An animal without a RetiringModule
    /// does.
    /// </summary>
    private bool HasAdult(AnimalGender gender) =>
        _gridObjects.Exists(resident => resident is Animal { Revealed: true, IsBaby: false, RetiringModule: not { IsRetired: true } } animal && animal.Properties.Gender == gender);

    private void Enter(HabitatBaseObject gridObject)
    {
        _gridObjects.Add(gridObject);
        // Throws if the object is in already, so nothing may be entered twice.
        _gridAreas.Add(gridObject, gridObject.Area);
        Fill(gridObject.Area, gridObject);
        UpdateSpecies();
    }

    /// <summary>
    /// Null frees the tiles. Those outside the habitat are passed over.
    /// </summary>
    private void Fill(GridArea area, HabitatBaseObject? gridObject)
    {
        foreach (var index in area.Indices)
            if (IsWithinBounds(index)) _tiles[index.U, index.V] = gridObject;
    }

    private void UpdateSpecies()
    {
        // The species holds while any animal is left, and becomes null when the last one goes. In
        // an empty habitat the first to arrive sets it.
        var species = CurrentSpecies is not null && AllAnimals.Any() ? CurrentSpecies : AllAnimals.FirstOrDefault()?.SpeciesProperties;
        if (species == CurrentSpecies) return;
        // Set before the event, so listeners read the new species.
        CurrentSpecies = species;
        CurrentSpeciesChangedEvent?.Invoke();
    }
}
