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
        return building is HabitatBuilding habitat ? GetForHabitat(habitat, game) : null;

        void OpenShop(BuildingType type) => game.PopupManager.RequestInActiveSequence(new ShopPopupRequest(type));
    }

    /// <summary>First somebody must live there, then they must eat.</summary>
    private static BuildingAdvice? GetForHabitat(HabitatBuilding habitat, Game game)
    {
        if (habitat.CurrentSpecies is null)
            return new BuildingAdvice("habitat_is_empty", "animals", () => game.PopupManager.RequestInActiveSequence(
                habitat.GetSuggestedAnimal() is { } animal ? new ShopPopupRequest(animal, habitat) : new ShopPopupRequest(ContentTab.Animals)));
        var needs = habitat.NeedsModule;
        return needs.RequiredNeeds > 0 ? new BuildingAdvice("animals_are_hungry", "feed", () => needs.TryFulfillNeeds(needs.CurrentNeedsType, needs.RequiredNeeds)) : null;
    }
}
