/*
 * Gives the research building its own answer to a tap. The properties class turns the ordinary
 * building popup off, and the building's OnPressed lets the base class react first, then requests
 * the research popup in its place.
 */
namespace Brambleholt.World;

/// <summary>Where roller coasters are drawn up.</summary>
public sealed class ResearchBuildingProperties(IPropertyDictionary properties, MultiplierProperties multiplierProperties) : BuildingProperties(properties, multiplierProperties)
{
    public const string PropertiesTypeKey = "rollerCoasterResearch";

    public override BuildingType BuildingType => BuildingType.RollerCoasterResearch;

    /// <summary>The plans are shown instead.</summary>
    public override bool ShowBuildingPopup => false;
}

public sealed class ResearchBuilding(
    StorageDictionary storage, ResearchBuildingProperties properties, GridTileDependencies services, GridIndex index, GridObjectObtainSource obtainSource)
    : Building(storage, properties, services, index, obtainSource)
{
    public ResearchManager ResearchManager => Services.ResearchManager;

    public override bool CanMoveToWarehouse => false;

    public override bool OnPressed()
    {
        // Without a road it says that first.
        var isAnswered = base.OnPressed();
        // An answer from the base ends the tap here, so two reactions never follow one touch. An
        // inactive building hands back the base's answer and requests no research popup.
        if (isAnswered || !IsActive) return isAnswered;
        Services.PopupManager.RequestSinglePopup(new ResearchPopupRequest());
        return true;
    }
}
