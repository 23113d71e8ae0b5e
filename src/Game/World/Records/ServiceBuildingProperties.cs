/*
 * Describes the buildings that serve a park: those that provide power or zookeepers, trash cans,
 * food and water storages, the office and decorations that need care. Providers and trash cans
 * read one nested section per level after the base constructor has run, and hand each level their
 * building type and multipliers. Their GetRange then picks a level by its index. The remaining
 * classes mostly say which building type they are and override what sets them apart.
 */
namespace Brambleholt.World;

/// <summary>How far a building reaches at one of its levels.</summary>
public sealed class ResourceProviderBuildingLevelProperties(IPropertyDictionary properties, BuildingType buildingType, MultiplierPropertiesHandler multipliers)
    : UpgradeBuildingLevelProperties(properties, buildingType, multipliers)
{
    public int Range { get; } = properties.GetProperty<int>("range");
}

/// <summary>
/// A subclass supplies the key of its level sections, its building type and what it provides;
/// reading the levels and looking up the range happen here. With three levels, GetRange(5) is held
/// to index 2 and GetRange(-1) to index 0. At least one level is needed, because Math.Clamp throws
/// when its upper bound is -1.
/// </summary>
public abstract class ProviderBuildingProperties : BuildingProperties
{
    /// <summary>
    /// BuildingType is overridden in the subclass and may be asked for before that subclass's
    /// constructor body has run. The overrides here return a constant, so the order does not matter
    /// to them; one that relied on a value assigned in such a body would read its default.
    /// Multipliers has to come from the base constructor, which runs first.
    /// </summary>
    protected ProviderBuildingProperties(IPropertyDictionary properties, MultiplierProperties multiplierProperties, string levelTypeKey)
        : base(properties, multiplierProperties) =>
        LevelPropertiesList = properties.GetAllNestedPropertyDictionariesWithType(
            levelTypeKey, section => new ResourceProviderBuildingLevelProperties(section, BuildingType, Multipliers));

    /// <summary>
    /// The position in the list is the level, counted from 0.
    /// </summary>
    public IReadOnlyList<ResourceProviderBuildingLevelProperties> LevelPropertiesList { get; }

    /// <summary>Where nobody needs what it provides, it is to be had nowhere.</summary>
    public void Withdraw() => Availability = GridObjectAvailability.Nowhere;

    /// <summary>The last level's range stays.</summary>
    public override int GetRange(int level) => LevelPropertiesList[Math.Clamp(level, 0, LevelPropertiesList.Count - 1)].Range;
}

public sealed class PowerGeneratorBuildingProperties(IPropertyDictionary properties, MultiplierProperties multiplierProperties)
    : ProviderBuildingProperties(properties, multiplierProperties, "powerGeneratorLevel")
{
    public const string PropertiesTypeKey = "powerGenerator";

    public override BuildingType BuildingType => BuildingType.PowerGenerator;

    public override Provision Provides => Provision.Power;
}

public sealed class ZookeeperProviderBuildingProperties(IPropertyDictionary properties, MultiplierProperties multiplierProperties)
    : ProviderBuildingProperties(properties, multiplierProperties, "zookeeperProviderLevel")
{
    public const string PropertiesTypeKey = "zookeeperProvider";

    public override BuildingType BuildingType => BuildingType.ZookeeperProvider;

    public override Provision Provides => Provision.Zookeepers;
}

public sealed class TrashCanBuildingLevelProperties(IPropertyDictionary properties, BuildingType buildingType, MultiplierPropertiesHandler multipliers)
    : UpgradeBuildingLevelProperties(properties, buildingType, multipliers)
{
    /// <summary>
    /// Declared here anew, since a trash can's level does not derive from that of a provider.
    /// </summary>
    public int Range { get; } = properties.GetProperty<int>("range");

    /// <summary>Below 1 it never fills.</summary>
    public int Capacity { get; } = properties.GetProperty<int>("capacity");

    /// <summary>
    /// Handed out as it was read. The multipliers that the base class puts on upgrade costs and
    /// rewards are not applied here.
    /// </summary>
    public Currency ProfitPerTrash { get; } = properties.GetProperty<Currency>("profitPerTrash");
}

/// <summary>
/// Stands beside the providers, not below them: it has no Provision and no Withdraw from there, so
/// it keeps its own list of levels and its own lookup of the range.
/// </summary>
public sealed class TrashCanBuildingProperties : BuildingProperties
{
    public const string PropertiesTypeKey = "trashCan";

    public TrashCanBuildingProperties(IPropertyDictionary properties, MultiplierProperties multiplierProperties) : base(properties, multiplierProperties) =>
        LevelPropertiesList = properties.GetAllNestedPropertyDictionariesWithType(
            "trashCanLevel", section => new TrashCanBuildingLevelProperties(section, BuildingType, Multipliers));

    public IReadOnlyList<TrashCanBuildingLevelProperties> LevelPropertiesList { get; }

    public override BuildingType BuildingType => BuildingType.TrashCan;

    /// <summary>
    /// Levels past the end keep the last range: with two levels, both 1 and 7 give index 1. An
    /// empty list makes Math.Clamp throw.
    /// </summary>
    public override int GetRange(int level) => LevelPropertiesList[Math.Clamp(level, 0, LevelPropertiesList.Count - 1)].Range;
}

/// <summary>Grows food for the animals.</summary>
public sealed class FoodStorageBuildingProperties(IPropertyDictionary properties, MultiplierProperties multiplierProperties)
    : FacilityBuildingProperties(properties, multiplierProperties)
{
    public const string PropertiesTypeKey = "foodStorage";

    public override BuildingType BuildingType => BuildingType.FoodStorage;

    public FoodStorageType FoodStorageType { get; } = properties.GetProperty<FoodStorageType>("foodStorageType");

    /// <summary>
    /// Worked out from FoodStorageType at each call. A type without a line of its own gets None
    /// instead of an exception, so a newly added storage type belongs to no event time group until
    /// it is listed here.
    /// </summary>
    public override EventTimeGroupType EventTimeGroupType => FoodStorageType switch
    {
        FoodStorageType.VegetableGarden => EventTimeGroupType.FoodStorageVegetableProfit,
        FoodStorageType.MeatLaboratory => EventTimeGroupType.FoodStorageMeatProfit,
        FoodStorageType.FishFarm => EventTimeGroupType.FoodStorageFishProfit,
        _ => EventTimeGroupType.None,
    };
}

/// <summary>Catches water for the flowers.</summary>
public sealed class WaterStorageBuildingProperties(IPropertyDictionary properties, MultiplierProperties multiplierProperties)
    : FacilityBuildingProperties(properties, multiplierProperties)
{
    public const string PropertiesTypeKey = "waterStorage";

    public override BuildingType BuildingType => BuildingType.WaterStorage;
}

/// <summary>Where each day's tasks are given out.</summary>
public sealed class ParkOfficeBuildingProperties(IPropertyDictionary properties, MultiplierProperties multiplierProperties) : BuildingProperties(properties, multiplierProperties)
{
    public const string PropertiesTypeKey = "orvaneHq";

    public override BuildingType BuildingType => BuildingType.OrvaneHq;

    /// <summary>The day's tasks are shown instead.</summary>
    public override bool ShowBuildingPopup => false;
}

/// <summary>A decoration that wants care.</summary>
public sealed class SpecialDecorationBuildingProperties(IPropertyDictionary properties, MultiplierProperties multiplierProperties)
    : DecorationBuildingProperties(properties, multiplierProperties)
{
    /// <summary>
    /// Hides the decoration's constant of the same name. Constants are bound to the type written in
    /// the code, so DecorationBuildingProperties.PropertiesTypeKey still gives the plain
    /// decoration's key, even where the object at hand is a special one.
    /// </summary>
    public new const string PropertiesTypeKey = "specialDecoration";

    public double DeteriorationIntervalSeconds { get; } = properties.GetProperty<double>("deteriorationIntervalSeconds");

    /// <summary>
    /// Also handed out as read, without a reward multiplier.
    /// </summary>
    public Currency RestoreReward { get; } = properties.GetProperty<Currency>("restoreReward");

    public override BuildingType BuildingType => BuildingType.SpecialDecoration;
}
