namespace Brambleholt.Habitats;

/// <summary>Which habitats are meant: all of them, as long as nothing is said.</summary>
public readonly record struct HabitatFilter(
    SpeciesProperties? Species = null, int MinimumAnimals = 0, int MinimumObjects = 0, HabitatObjectType? ObjectType = null, bool HasZookeepers = false)
{
    public bool Fits(HabitatBuilding habitat) =>
        (Species is null || Species == habitat.CurrentSpecies)
        && HabitatCensus.CountAnimals(habitat, default) >= MinimumAnimals
        && HabitatCensus.CountObjects(habitat, ObjectType) >= MinimumObjects
        && (!HasZookeepers || (habitat.Grid.HasRevealedAnimal && habitat.ZookeepersModule.IsProvided));
}

/// <summary>
/// How many animals, things and habitats stand on the islands now. Nothing of it is saved, so it can't be wrong: whoever has asked
/// for a number holds one that follows the park.
/// </summary>
public sealed class HabitatCensus
{
    private readonly IslandsManager _islandsManager;
    private readonly Dictionary<object, (TrackedIntProperty Number, Func<int> Count)> _asked = [];

    public HabitatCensus(IslandsManager islandsManager)
    {
        _islandsManager = islandsManager;
        foreach (var habitat in islandsManager.Islands.SelectMany(island => island.FindBuildings<HabitatBuilding>())) habitat.ContentsChangedEvent += CountAgain;
        islandsManager.BuildingAddedEvent += OnBuildingAdded;
        islandsManager.BuildingRemovedEvent += OnBuildingRemoved;
    }

    public TrackedPropertyReadOnly<int> GetAnimalCount(AnimalFilter filter = default) =>
        Ask(filter, () => Habitats.Sum(habitat => CountAnimals(habitat, filter)));

    /// <summary>Somebody or something came, went, or left its crate anywhere.</summary>
    public event Action? CountedEvent;

    /// <param name="species">In the habitats of these.</param>
    public TrackedPropertyReadOnly<int> GetHabitatObjectCount(HabitatObjectType? type = null, SpeciesProperties? species = null) =>
        Ask((type, species), () => Habitats.Where(habitat => species is null || habitat.CurrentSpecies == species).Sum(habitat => CountObjects(habitat, type)));

    public TrackedPropertyReadOnly<int> GetHabitatCount(HabitatFilter filter = default) => Ask(filter, () => Habitats.Count(filter.Fits));

    /// <summary>Those out of their crates.</summary>
    internal static int CountAnimals(HabitatBuilding habitat, AnimalFilter filter) =>
        habitat.Grid.AllAnimals.Count(animal => animal.Revealed && filter.Fits(animal.Properties));

    /// <inheritdoc cref="CountAnimals"/>
    internal static int CountObjects(HabitatBuilding habitat, HabitatObjectType? type) =>
        habitat.Grid.AllHabitatObjects.Count(thing => thing.Revealed && (type ?? thing.Properties.ObjectType) == thing.Properties.ObjectType);

    private IEnumerable<HabitatBuilding> Habitats => _islandsManager.FindBuildings<HabitatBuilding>();

    private TrackedIntProperty Ask(object question, Func<int> count)
    {
        if (!_asked.TryGetValue(question, out var asked)) _asked[question] = asked = (new TrackedIntProperty(count()), count);
        return asked.Number;
    }

    private void OnBuildingAdded(Building building, IslandId islandId)
    {
        if (building is not HabitatBuilding habitat) return;
        habitat.ContentsChangedEvent += CountAgain;
        CountAgain();
    }

    private void OnBuildingRemoved(Building building, IslandId islandId)
    {
        if (building is not HabitatBuilding habitat) return;
        habitat.ContentsChangedEvent -= CountAgain;
        CountAgain();
    }

    private void CountAgain()
    {
        // Who hears of a change may ask for more.
        foreach (var (number, count) in _asked.Values.ToArray())
            if (count() is var counted && counted != number.Value) number.UpdateValue(counted);
        CountedEvent?.Invoke();
    }
}
