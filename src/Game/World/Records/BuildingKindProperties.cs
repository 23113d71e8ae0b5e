/*
 * Describes kinds of building by what sets them apart from the common BuildingProperties.
 * Facilities add a list of levels, from which their product is read, and a need for power; shops
 * are the facilities defined here. Decorations add a type and perhaps a story, and the cinema
 * turns the usual popup off. BuildingPropertiesList creates the concrete kinds, finding their
 * sections by each PropertiesTypeKey.
 */
namespace Brambleholt.World;

/// <summary>Earns stack by stack, and is improved level by level.</summary>
public abstract class FacilityBuildingProperties : BuildingProperties
{
    protected FacilityBuildingProperties(IPropertyDictionary properties, MultiplierProperties multiplierProperties) : base(properties, multiplierProperties)
    {
        // The factory reads BuildingType, which subclasses override, and this can happen before
        // their constructor bodies have run. An override must therefore not rely on anything set
        // there; a constant works.
        LevelPropertiesList = properties.GetAllNestedPropertyDictionariesWithType(
            FacilityBuildingLevelProperties.PropertiesTypeKey, section => new FacilityBuildingLevelProperties(section, BuildingType, Multipliers));
    }

    /// <summary>
    /// Product reads the first profit of the first level, so a facility needs at least one level
    /// with one profit.
    /// </summary>
    public IReadOnlyList<FacilityBuildingLevelProperties> LevelPropertiesList { get; }

    /// <summary>
    /// Through this ProvisionOutlook looks for power stations in reach, and PlacementSurvey answers
    /// NoPower where none is, unless the island's features switch power off.
    /// </summary>
    public override Provision Needs => Provision.Power;

    /// <summary>What its till is filled by; an event can make that faster.</summary>
    public virtual EventTimeGroupType EventTimeGroupType => EventTimeGroupType.None;

    /// <summary>What comes into its till.</summary>
    public CurrencyType Product => LevelPropertiesList[0].ProfitPerStack[0].ToCurrencyType();

    public bool IsStorageBuilding => BuildingType.AllStorageBuildings.Contains(BuildingType);
}

/// <summary>Shops.</summary>
public sealed class CommercialBuildingProperties(IPropertyDictionary properties, MultiplierProperties multiplierProperties)
    : FacilityBuildingProperties(properties, multiplierProperties)
{
    public const string PropertiesTypeKey = "commercial";

    public override BuildingType BuildingType => BuildingType.Commercial;
}

public class DecorationBuildingProperties(IPropertyDictionary properties, MultiplierProperties multiplierProperties)
    : BuildingProperties(properties, multiplierProperties)
{
    public const string PropertiesTypeKey = "decoration";

    public DecorationType DecorationType { get; } = properties.GetOptionalProperty("decorationType", DecorationType.Miscellaneous);

    /// <summary>What there is to tell about it; a bush needs no words.</summary>
    public ILocalizedString? Story => Localization.ContainsKey($"{StringReference}_description") ? Localization.Key($"{StringReference}_description") : null;

    public override BuildingType BuildingType => BuildingType.Decoration;
}

/// <summary>The cinema.</summary>
public sealed class MovieTheaterBuildingProperties(IPropertyDictionary properties, MultiplierProperties multiplierProperties)
    : BuildingProperties(properties, multiplierProperties)
{
    public const string PropertiesTypeKey = "movieTheater";

    public override BuildingType BuildingType => BuildingType.MovieTheater;

    /// <summary>It shows its programme instead.</summary>
    public override bool ShowBuildingPopup => false;
}
