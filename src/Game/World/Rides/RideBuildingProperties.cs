namespace Brambleholt.World;

/// <summary>A stage of a ride. Costs and conditions are those of building the next one; the last one leads nowhere.</summary>
public abstract class RideStageProperties(IPropertyDictionary properties, BuildingType buildingType, MultiplierPropertiesHandler multipliers)
    : UpgradeBuildingLevelProperties(properties, buildingType, multipliers)
{
    /// <summary>Of the player.</summary>
    public int UnlockLevel { get; } = properties.GetProperty<int>("unlockLevel");

    /// <summary>Parts of this ride; invalid where none are needed.</summary>
    public Currency PartCost { get; } = properties.GetOptionalProperty("partCost", Currency.Invalid);

    /// <summary>Supplies for one round of rides.</summary>
    public long NeedsAmount { get; } = (long)(properties.GetProperty<int>("needsAmount") * multipliers.GetMultiplier(MultiplierType.AttractionSuppliesCost));
}

/// <summary>Music or a show. It is built once and adds to what the ride is worth.</summary>
public sealed class RideEffectProperties(IPropertyDictionary properties, BuildingType buildingType, MultiplierPropertiesHandler multipliers)
    : UpgradeBuildingLevelProperties(properties, buildingType, multipliers)
{
    public string BaseKey { get; } = properties.BaseKey;

    public AttractionSpecialEffectType SpecialEffectType { get; } = properties.GetProperty<AttractionSpecialEffectType>("specialEffectType");

    /// <summary>The tune that it plays.</summary>
    public string MusicKey { get; } = properties.GetOptionalProperty("musicKey", "");

    /// <summary>Appeal for each round, or what a coaster's cheer gains in percent.</summary>
    public long Strength { get; } = properties.GetProperty<int>("strength");
}

/// <summary>A ride: built stage by stage, and made merrier with music and shows.</summary>
public abstract class RideBuildingProperties(IPropertyDictionary properties, MultiplierProperties multiplierProperties) : BuildingProperties(properties, multiplierProperties)
{
    public override Provision Needs => Provision.Power;

    public abstract IReadOnlyList<RideStageProperties> Stages { get; }

    public IReadOnlyList<RideEffectProperties> SpecialEffects { get; protected init; } = [];
}

public sealed class AttractionBuildingStageProperties(IPropertyDictionary properties, BuildingType buildingType, MultiplierPropertiesHandler multipliers)
    : RideStageProperties(properties, buildingType, multipliers), IProfitLevelProperties
{
    private readonly decimal _multiplier = multipliers.GetMultiplier(MultiplierType.AttractionTimeAndProfit);
    private readonly Currencies _profitPerStack = properties.GetProperty<Currencies>("profitPerStack");
    private readonly double _profitIntervalSeconds = properties.GetProperty<double>("profitIntervalSeconds");

    public Currencies ProfitPerStack => (_profitPerStack * _multiplier)!;

    public int ProfitMaxStacks => 1;

    public double ProfitIntervalSeconds => _profitIntervalSeconds * (double)_multiplier;
}

/// <summary>Carousels and whatever else makes a park famous.</summary>
public sealed class AttractionBuildingProperties : RideBuildingProperties
{
    public const string PropertiesTypeKey = "attraction";

    public AttractionBuildingProperties(IPropertyDictionary properties, MultiplierProperties multiplierProperties) : base(properties, multiplierProperties)
    {
        Levels = properties.GetAllNestedPropertyDictionariesWithType("attractionStage", section => new AttractionBuildingStageProperties(section, BuildingType, Multipliers));
        SpecialEffects = properties.GetAllNestedPropertyDictionariesWithType("attractionSpecialEffect", section => new RideEffectProperties(section, BuildingType, Multipliers));
    }

    public override BuildingType BuildingType => BuildingType.Attraction;

    public override IReadOnlyList<RideStageProperties> Stages => Levels;

    public IReadOnlyList<AttractionBuildingStageProperties> Levels { get; }
}

/// <summary>How much merrier everybody around a coaster is, how far it is heard, and for how long.</summary>
public sealed class RollerCoasterBuildingStageProperties(IPropertyDictionary properties, BuildingType buildingType, MultiplierPropertiesHandler multipliers)
    : RideStageProperties(properties, buildingType, multipliers)
{
    public int BoostPercentage { get; } = properties.GetProperty<int>("boostPercentage");

    public int BoostRange { get; } = properties.GetProperty<int>("boostRange");

    public double BoostDurationSeconds { get; } = properties.GetProperty<double>("boostDurationSeconds");
}

public sealed class RollerCoasterBuildingProperties : RideBuildingProperties
{
    public const string PropertiesTypeKey = "rollerCoaster";

    public RollerCoasterBuildingProperties(IPropertyDictionary properties, MultiplierProperties multiplierProperties) : base(properties, multiplierProperties)
    {
        Levels = properties.GetAllNestedPropertyDictionariesWithType("rollerCoasterStage", section => new RollerCoasterBuildingStageProperties(section, BuildingType, Multipliers));
        SpecialEffects = properties.GetAllNestedPropertyDictionariesWithType("rollerCoasterSpecialEffect", section => new RideEffectProperties(section, BuildingType, Multipliers));
    }

    public override BuildingType BuildingType => BuildingType.RollerCoaster;

    public override IReadOnlyList<RideStageProperties> Stages => Levels;

    public IReadOnlyList<RollerCoasterBuildingStageProperties> Levels { get; }

    public override int GetRange(int level) => Levels[Math.Clamp(level, 0, Levels.Count - 1)].BoostRange;
}
