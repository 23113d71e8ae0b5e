namespace Brambleholt.Quests;

/// <summary>Which things a rule chooses from, and how closely it names what it chose.</summary>
[Flags]
public enum WishTargets
{
    None = 0,

    /// <summary>The very building, or the very thing for a home.</summary>
    SpecificTarget = 1,
    SpecificAnimalTarget = 2,
    SpecificSpeciesTarget = 4,
    SpecificBuildingType = 8,
    SpecificDecorationType = 16,
    SpecificHabitatObjectType = 32,
    SpecificAnimalGender = 64,
    SpecificAnimalAge = 128,
    SpecificBiomeType = 256,
    SpecificRarity = 512,
    SpecificCurrencyType = 1024,

    /// <summary>Whatever fits the rule's own lists.</summary>
    Any = 2048,
}

/// <summary>How much a wish asks for, of what, and which lesson belongs to it. Rules say from which things they may choose.</summary>
public sealed class WishTargetProperties(
        IReadOnlyDictionary<string, string> values, BuildingPropertiesList buildings, HabitatGridObjectPropertiesList habitatGridObjects)
    : ParsableProperties(values)
{
    private readonly IReadOnlyDictionary<string, string> _values = values;

    public ProfitMeasurementType Measurement => GetOptionalProperty("targetProfitMeasurementType", ProfitMeasurementType.NumberOfTimes);

    /// <summary>The lesson that shows how it is done; empty without one.</summary>
    public string Lesson => GetOptionalProperty("triggerTutorial", "");

    public LessonImportance LessonImportance => GetOptionalProperty("tutorialImportance", LessonImportance.Mandatory);

    public bool UsesStarterSpecies => GetOptionalProperty("useStarterSpecies", false);

    public Range<int>? LevelRange => GetOptionalProperty<Range<int>?>("levelRange", null);

    /// <summary>The wish is about this island alone; none for all.</summary>
    public IslandId? Island => GetOptionalProperty<IslandId?>("targetIsland", null);

    /// <summary>As it stands there.</summary>
    public QuestSubject Subject => new()
    {
        Building = buildings.GetBuildingProperties(GetText("targetBuilding"), allowNull: true),
        BuildingType = GetOptionalProperty<BuildingType?>("targetBuildingType", null),
        DecorationType = GetOptionalProperty<DecorationType?>("targetDecorationType", null),
        Species = habitatGridObjects.GetSpeciesProperties(GetText("targetSpecies")),
        Animal = habitatGridObjects.GetAnimalProperties(GetText("targetAnimal")),
        Gender = GetOptionalProperty<AnimalGender?>("targetAnimalGender", null),
        Age = GetOptionalProperty<AnimalAge?>("targetAnimalAge", null),
        BiomeType = GetOptionalProperty<HabitatBiomeType?>("targetBiomeType", null),
        HabitatObject = habitatGridObjects.GetHabitatObjectProperties(GetText("targetHabitatObject")),
        HabitatObjectType = GetOptionalProperty<HabitatObjectType?>("targetHabitatObjectType", null),
        UpgradeLevel = GetOptionalProperty("targetUpgradeLevel", 0),
        IsMaxUpgradeLevel = GetOptionalProperty("targetMaxUpgradeLevel", false),
        Currency = GetOptionalProperty<CurrencyType?>("targetCurrencyType", null),
        Rarity = GetOptionalProperty<Rarity?>("targetRarity", null),
        Island = Island,
    };

    /// <summary>For rules: whichever of the four fits their kind.</summary>
    public WishTargets AllowedTargets =>
        new[] { "allowedBuildingTargets", "allowedAnimalTargets", "allowedHabitatObjectTargets", "allowedProfitCollectionTargets" }
            .Select(key => GetOptionalProperty(key, WishTargets.None)).FirstOrDefault(targets => targets != WishTargets.None, WishTargets.Any);

    /// <summary>Only what the player never had.</summary>
    public bool IsUniqueContentOnly => GetOptionalProperty("uniqueContentOnly", false);

    /// <summary>No second wish of its kind beside it, if it can be helped.</summary>
    public bool IsPreferablyUnique => GetOptionalProperty("preferablyUniqueObjectiveType", false);

    public double? CooldownSeconds => GetOptionalProperty<int?>("cooldownInHours", null) * 3600.0;

    public int MinBuildingLevel => GetOptionalProperty("minBuildingLevel", 0);

    public int MaxBuildingLevel => GetOptionalProperty("maxBuildingLevel", int.MaxValue);

    public IReadOnlyList<T> GetOptions<T>(string key) => GetOptionalPropertyList<T>(key);

    /// <summary>Within its range it grows with the player's level.</summary>
    public long GetAmount(int level)
    {
        var amount = GetOptionalProperty<int?>("targetAmount", null)
            ?? GetOptionalProperty<Range<int>?>("targetAmountRange", null)?.PercentageOfRange(LevelRange?.PercentageInRange(level) ?? 0f)
            ?? 1;
        var step = GetOptionalProperty("targetAmountStepSize", 1);
        return step > 1 ? step * (long)MathF.Round(amount / (float)step) : amount;
    }

    private string? GetText(string key) => _values.GetValueOrDefault(key);
}
