namespace Brambleholt.World;

/// <summary>What is to be placed, for what price, and what follows.</summary>
public abstract class BuildingBuilderRequest(BuildingProperties buildingProperties, Building? building, Currency price, int durationSeconds)
{
    public BuildingProperties BuildingProperties => buildingProperties;

    /// <summary>A building that exists already; null when one is to be bought.</summary>
    public Building? Building => building;

    public Currency Price => price;

    public bool IsInstantBuild => durationSeconds < 1;

    /// <summary>After one is placed, the next one waits for its place.</summary>
    public abstract bool CanBuildMore { get; }

    public abstract BuildingAnimationSource BuildingSource { get; }

    public abstract GridObjectObtainSource ObtainSource { get; }
}

public sealed class MoveBuildingBuilderRequest(Building building)
    : BuildingBuilderRequest(building.BuildingProperties, building, Currency.Invalid, durationSeconds: 0)
{
    public override bool CanBuildMore => false;

    public override BuildingAnimationSource BuildingSource => BuildingAnimationSource.Moving;

    public override GridObjectObtainSource ObtainSource { get; } = building.ObtainSource;
}

public sealed class ShopBuildingBuilderRequest(
    BuildingProperties buildingProperties, Currency price, int durationSeconds, GridObjectObtainSource obtainSource)
    : BuildingBuilderRequest(buildingProperties, null, price, durationSeconds)
{
    /// <summary>Nobody plants a single bush.</summary>
    public override bool CanBuildMore => BuildingProperties.BuildingType.IsDecoration();

    public override BuildingAnimationSource BuildingSource => BuildingAnimationSource.Shop;

    public override GridObjectObtainSource ObtainSource => obtainSource;
}
