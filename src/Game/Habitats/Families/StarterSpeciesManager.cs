/*
 * Remembers which species the park began with and whether a baby of it has been bred since. The
 * constructor takes the choice from storage or, failing that, from the habitats that already
 * stand, so the islands must have their buildings by then. SetStarterSpecies settles an open
 * choice, stocks the warehouse and then tells its listeners. Breeding is noticed through the
 * deeds, and Serialize writes both facts back.
 */
namespace Brambleholt.Habitats;

/// <summary>The first animals of the park, which the player chooses, and what they bring along.</summary>
public sealed class StarterSpeciesManager : IStorable
{
    private const string SpeciesKey = "StarterSpeciesBaseKey";
    private const string HasBredKey = "HasBredStarterSpecies";

    /// <summary>Their first meals, and some for company that comes before the first harvest.</summary>
    private const long Food = 60;

    private readonly StorageDictionary _storage;
    private readonly GameState _gameState;
    private readonly WarehouseManager _warehouseManager;
    private readonly BuildingPropertiesList _buildingPropertiesList;

    public StarterSpeciesManager(
        StorageDictionary storage, GameState gameState, Deeds deeds, WarehouseManager warehouseManager, IslandsManager islandsManager, Properties properties)
    {
        (_storage, _gameState, _warehouseManager, _buildingPropertiesList) = (storage, gameState, warehouseManager, properties.BuildingPropertiesList);
        // A saved key decides alone, even if its species is no longer found. Otherwise the first
        // habitat with a species counts; with none the choice stays open.
        StarterSpeciesProperties = storage.Contains(SpeciesKey)
            ? properties.HabitatGridObjectPropertiesList.GetSpeciesProperties(storage.Get(SpeciesKey, ""))
            // Parks that were begun before there was a choice have made it by themselves.
            : islandsManager.FindBuildings<HabitatBuilding>().Select(static habitat => habitat.CurrentSpecies).FirstOrDefault(static species => species is not null);
        HasBredStarterSpecies = storage.Get(HasBredKey, false);
        deeds.DoneEvent += OnDone;
    }

    public event Action<SpeciesProperties>? StarterSpeciesSetEvent;

    public SpeciesProperties? StarterSpeciesProperties { get; private set; }

    public bool HasStarterSpecies => StarterSpeciesProperties is not null;

    public bool HasBredStarterSpecies { get; private set; }

    /// <summary>Once: a home, a pair and their first meals lie in the warehouse then.</summary>
    public void SetStarterSpecies(SpeciesProperties species)
    {
        // A second call must not hand out the gifts again.
        if (HasStarterSpecies) return;
        StarterSpeciesProperties = species;
        // Of the habitats for this biome the one that unlocks earliest is given: levels 5, 2 and 3
        // yield the one of level 2. Without a match no home is added.
        if (_buildingPropertiesList.GetAllBuildingPropertiesOfType<HabitatBuildingProperties>()
            .Where(habitat => habitat.BiomeType == species.BiomeType).MinBy(static habitat => habitat.FirstUnlockLevel) is { } home)
            _warehouseManager.AddBuilding(home, WarehouseSource.StarterSpecies, GridObjectObtainSource.StarterSpecies, showAddedAnimationPling: false);
        foreach (var gender in (ReadOnlySpan<AnimalGender>)[AnimalGender.Male, AnimalGender.Female])
        {
            // Only adults; a gender that the species lacks is passed over.
            if (species.GetAnimalProperties(animal => !animal.IsBaby && animal.Gender == gender) is { } animal)
                _warehouseManager.AddHabitatObject(animal, WarehouseSource.StarterSpecies, GridObjectObtainSource.StarterSpecies, showAddedAnimationPling: false);
        }

        _gameState.EarnCurrencies(new Currencies(species.NeedsType, Food), CurrenciesEarnedReason.TutorialGift, new FlyingCurrenciesData(AmountOfFlyingCurrencies: 0));
        // Comes last, so listeners find the gifts already handed out.
        StarterSpeciesSetEvent?.Invoke(species);
    }

    public StorageDictionary Serialize()
    {
        _storage.SetOrRemove(SpeciesKey, StarterSpeciesProperties?.FullBaseKey);
        _storage.Set(HasBredKey, HasBredStarterSpecies);
        return _storage;
    }

    /// <summary>
    /// Once true it stays true. Before a choice nothing matches, since the starter species is null.
    /// </summary>
    private void OnDone(Deed deed) =>
        HasBredStarterSpecies |= deed is { Type: DeedType.AnimalBred, Thing: Animal baby } && baby.SpeciesProperties == StarterSpeciesProperties;
}
