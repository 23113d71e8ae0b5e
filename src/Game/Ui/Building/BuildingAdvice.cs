namespace Brambleholt.Ui;

/// <summary>Why a building stands still, and the button that helps.</summary>
public sealed record BuildingAdvice(string TextKey, string ButtonKey, Action Help)
{
    /// <summary>The most pressing one; null when all is well.</summary>
    public static BuildingAdvice? Get(Building building, Game game)
    {
        if (building.RoadModule is { IsSuspended: true })
            return new BuildingAdvice("needs_road", "build_paths", () => building.Island?.RoadBuilder.StartProcess(RoadType.Path));
        if (building is INeedPower { PowerModule.IsProvided: false })
            return new BuildingAdvice("needs_power", "gotoshop", () => OpenShop(BuildingType.PowerGenerator));
        if (building is INeedZookeeper { ZookeepersModule.IsProvided: false })
            return new BuildingAdvice("this_habitat_needs_a_zookeeper", "gotoshop", () => OpenShop(BuildingType.ZookeeperProvider));
        return null;

        void OpenShop(BuildingType type) => game.PopupManager.RequestInActiveSequence(new ShopPopupRequest(type));
    }
}
