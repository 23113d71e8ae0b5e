namespace Brambleholt.World;

/// <summary>What buildings can need from others that stand near: power for shops, keepers for animals.</summary>
public enum Provision
{
    None = 0,
    Power = 1,
    Zookeepers = 2,
}

public static class Provisions
{
    /// <summary>In a park without power nobody needs any.</summary>
    public static bool IsEnabled(this Provision provision, FeatureFlagProperties features) => provision switch
    {
        Provision.Power => features.PowerGenerationEnabled,
        Provision.Zookeepers => features.ZookeepersEnabled,
        _ => false,
    };

    /// <summary>The kind of building that provides it.</summary>
    public static BuildingType GetSeller(this Provision provision) => provision == Provision.Power ? BuildingType.PowerGenerator : BuildingType.ZookeeperProvider;

    /// <summary>One that is near enough to provide for the building but doesn't work yet; first of all one that only needs time.</summary>
    public static ProviderBuilding? FindIdleProvider(this Building building) => building.Island?
        .FindBuildings<ProviderBuilding>(each => each.Provides == building.BuildingProperties.Needs && each.IsSuspended && each.ProviderModule.IsInRange(building.Area))
        .MinBy(each => each.Lack);

    /// <summary>One that stands where nobody needs it: nobody has to buy another.</summary>
    public static ProviderBuilding? FindUselessProvider(this Building building) => building.Island is { } island
        ? island.FindBuildings<ProviderBuilding>(each => each.Provides == building.BuildingProperties.Needs && each is { IsActive: true, CanMove: true }
            && !island.FindBuildings<INeedProvision>(client => client.ProvisionModule.Provision == each.Provides && each.ProviderModule.IsInRange(client.Area)).Any()).FirstOrDefault()
        : null;

    /// <summary>Lets the player carry it there.</summary>
    public static void BringTo(this ProviderBuilding provider, Building building) =>
        provider.RequestMoveBuilding(closePopups: true, new PlacementSearch(building.Island!, provider.BuildingProperties).Find(building.Area.Index));
}

public interface INeedProvision : IGridObject
{
    ResourceProvisionBuildingModule ProvisionModule { get; }
}

public interface INeedPower : INeedProvision
{
    PowerBuildingModule PowerModule { get; }

    ResourceProvisionBuildingModule INeedProvision.ProvisionModule => PowerModule;
}

public interface INeedZookeeper : INeedProvision
{
    ZookeepersBuildingModule ZookeepersModule { get; }

    ResourceProvisionBuildingModule INeedProvision.ProvisionModule => ZookeepersModule;
}
