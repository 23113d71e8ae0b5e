namespace Brambleholt.Ui;

/// <summary>What the interface says of work that keeps a crane busy.</summary>
public static class CraneJobs
{
    public static Building? GetBuilding(this INeedCrane job) => job as Building ?? (job as UpgradeBuildingModule)?.Building;

    /// <summary>Land is known by its sign.</summary>
    public static Sprite GetPicture(this INeedCrane job) => Sprites.Get(
        job is HabitatBaseObject gridObject ? gridObject.HabitatGridObjectProperties.PictureName
            : $"building/{job.GetBuilding()?.BaseKey ?? ExpansionSignProperties.PropertiesBaseKey}");

    public static ILocalizedString GetName(this INeedCrane job) =>
        (job as HabitatBaseObject)?.LocalizedName ?? job.GetBuilding()?.BuildingProperties.LocalizedName ?? Localization.Key("buy_expansion");
}
