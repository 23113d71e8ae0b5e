namespace Brambleholt.Popups;

/// <summary>What the interface says of work that keeps a crane busy.</summary>
public static class CraneJobs
{
    /// <summary>Land is known by its sign.</summary>
    public static Sprite GetPicture(this INeedCrane job) => Sprites.Get(
        job is HabitatBaseObject gridObject ? gridObject.HabitatGridObjectProperties.PictureName
            : $"building/{job.BuildingInfo?.BaseKey ?? ExpansionSignProperties.PropertiesBaseKey}");

    public static ILocalizedString GetName(this INeedCrane job) =>
        (job as HabitatBaseObject)?.LocalizedName ?? job.BuildingInfo?.BuildingProperties.LocalizedName ?? Localization.Key("buy_expansion");
}
