namespace Brambleholt.Quests;

/// <summary>What a quest is about. Whatever it doesn't name fits.</summary>
public sealed partial record QuestSubject
{
    public static readonly QuestSubject Anything = new();

    public BuildingProperties? Building { get; init; }

    /// <summary>May be several kinds.</summary>
    public BuildingType? BuildingType { get; init; }

    public DecorationType? DecorationType { get; init; }

    public FoodStorageType? FoodStorageType { get; init; }

    public AttractionSpecialEffectType? EffectType { get; init; }

    public Rarity? Rarity { get; init; }

    /// <summary>The level that a building is to reach; 0 for any.</summary>
    public int UpgradeLevel { get; init; }

    /// <summary>As high as it can be.</summary>
    public bool IsMaxUpgradeLevel { get; init; }

    public SpeciesProperties? Species { get; init; }

    public AnimalProperties? Animal { get; init; }

    public AnimalGender? Gender { get; init; }

    public AnimalAge? Age { get; init; }

    public HabitatBiomeType? BiomeType { get; init; }

    public HabitatObjectProperties? HabitatObject { get; init; }

    public HabitatObjectType? HabitatObjectType { get; init; }

    public CurrencyType? Currency { get; init; }

    /// <summary>Of what tills hold: how often, or how much.</summary>
    public ProfitMeasurementType Measurement { get; init; }

    public string? GiftCode { get; init; }

    /// <summary>What a film brings.</summary>
    public Currency FilmReward { get; init; } = Core.Currency.Invalid;

    /// <summary>Guests who need help are to come of themselves while it runs.</summary>
    public bool CreatesProblems { get; init; }

    /// <summary>Only what happens there counts.</summary>
    public IslandId? Island { get; init; }

    /// <summary>Shown for it, although it may be about others too.</summary>
    public BuildingProperties? Picture { get; init; }

    /// <summary>Nobody builds a bush.</summary>
    public bool IsDecoration => DecorationType is not null || (Building?.BuildingType ?? BuildingType) is { } type && type.IsDecoration();

    public SpeciesProperties? AnySpecies => Species ?? Animal?.SpeciesProperties;

    /// <summary>The one to offer first: the animal that is meant, or the one that stands for its species.</summary>
    public AnimalProperties? FirstAnimal => Animal ?? Species?.GetAnimalProperties(animal => animal.Gender == (Gender ?? default) && animal.Age == (Age ?? default))
        ?? Species?.GetAnimalProperties();

    /// <summary>Whoever does what one asks for does something for the other, too.</summary>
    public bool Overlaps(QuestSubject other) =>
        this == other
        || Building is { } building && other.Fits(building)
        || other.Building is { } otherBuilding && Fits(otherBuilding)
        || AnySpecies is not null && AnySpecies == other.AnySpecies;

    public bool Fits(BuildingProperties building) =>
        (Building is null || Building == building)
        && (BuildingType is not { } type || (type & building.BuildingType) != 0)
        && (DecorationType is not { } decoration || building is DecorationBuildingProperties other && other.DecorationType == decoration)
        && (FoodStorageType is not { } storage || building is FoodStorageBuildingProperties food && food.FoodStorageType == storage)
        && (Rarity is not { } rarity || building.BuildingRarity == rarity);

    public bool Fits(SpeciesProperties species) =>
        (AnySpecies is not { } wanted || wanted == species)
        && (BiomeType is not { } biome || species.BiomeType == biome)
        && (Rarity is not { } rarity || species.Rarity == rarity);

    public bool Fits(AnimalProperties animal) =>
        Fits(animal.SpeciesProperties)
        && (Animal is null || Animal == animal)
        && (Gender is not { } gender || animal.Gender == gender)
        && (Age is not { } age || animal.Age == age);

    public bool Fits(HabitatObjectProperties habitatObject) =>
        (HabitatObject is null || HabitatObject == habitatObject)
        && (HabitatObjectType is not { } type || habitatObject.ObjectType == type)
        && (BiomeType is not { } biome || habitatObject.BiomeType == biome)
        && (Rarity is not { } rarity || habitatObject.Rarity == rarity);

    /// <summary>An animal that it asks for, or a thing for a home.</summary>
    public bool AsksFor(HabitatGridObjectProperties resident) => resident switch
    {
        AnimalProperties animal => AnySpecies is not null && Fits(animal),
        HabitatObjectProperties thing => (HabitatObject is not null || HabitatObjectType is not null) && Fits(thing),
        _ => false,
    };

    /// <summary>Such animals live there.</summary>
    public bool Fits(HabitatBuilding home) => home is { CurrentSpecies: { } species, Grid.HasRevealedAnimal: true } && Fits(species);
}
