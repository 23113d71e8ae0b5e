namespace Brambleholt.Ui;

/// <summary>What a building lacks, and the button that helps.</summary>
/// <param name="StopsWork">Without it the building does nothing: its numbers mean nothing then.</param>
public sealed record BuildingAdvice(string TextKey, Sprite? Icon, string ButtonKey, Action Help, bool StopsWork = true)
{
    /// <summary>The most pressing one; null when all is well.</summary>
    public static BuildingAdvice? Get(Building building, Game game)
    {
        if (building.RoadModule is { IsSuspended: true })
            return new BuildingAdvice("needs_road", Sprites.Get("ui/sign/path"), "build_paths", () => building.Island?.RoadBuilder.StartProcess(RoadType.Path));
        if (building is INeedProvision { ProvisionModule: { Provision: Provision.Power, IsProvided: false } })
            return new BuildingAdvice("needs_power", Sprites.Get("ui/sign/power"), "gotoshop", () => OpenShop(BuildingType.PowerGenerator));
        if (building is INeedProvision { ProvisionModule.IsProvided: false })
            return new BuildingAdvice("this_habitat_needs_a_zookeeper", Sprites.Get("ui/sign/keeper"), "gotoshop", () => OpenShop(BuildingType.ZookeeperProvider));
        return building is HabitatBuilding habitat ? GetForHabitat(habitat, game) : null;

        void OpenShop(BuildingType type) => game.PopupManager.RequestInActiveSequence(new ShopPopupRequest(type));
    }

    /// <summary>First somebody must live there, then they must eat.</summary>
    private static BuildingAdvice? GetForHabitat(HabitatBuilding habitat, Game game)
    {
        if (habitat.CurrentSpecies is null)
            return new BuildingAdvice("habitat_is_empty", Sprites.Get("ui/sign/noanimal"), "animals", () => game.PopupManager.RequestInActiveSequence(
                habitat.GetSuggestedAnimal() is { } animal ? new ShopPopupRequest(animal, habitat) : new ShopPopupRequest(ContentTab.Animals)), StopsWork: false);
        var needs = habitat.NeedsModule;
        return needs.RequiredNeeds > 0
            ? new BuildingAdvice(
                "animals_are_hungry", CurrencySpriteAssetCollection.GetCurrencySprite(needs.CurrentNeedsType), "feed",
                () => needs.TryFulfillNeeds(needs.CurrentNeedsType, needs.RequiredNeeds), StopsWork: false)
            : null;
    }
}
