/*
 * Turns a building's current lack into a text, an icon and a button action that leads to the
 * remedy: building roads, opening the shop or feeding. Get picks the advice from Building.Lack and
 * returns null if no case fits. The actions run later, when the caller invokes Help.
 */
namespace Brambleholt.Ui;

/// <summary>How a building says what it lacks, and the button that helps.</summary>
/// <param name="IsProblem">False when nothing is wrong, and the player only may want more.</param>
public sealed record BuildingAdvice(string TextKey, Sprite? Icon, string ButtonKey, Action Help, bool IsProblem = true)
{
    /// <summary>Null when there is nothing to do.</summary>
    public static BuildingAdvice? Get(Building building, PopupManager popupManager)
    {
        // The named lacks come first, so the offer to buy another of the kind appears only when
        // none of them matches, the building is at its top level and the shop sells it. The
        // Animals and Food cases cast, and so rely on these lacks being reported by habitats
        // alone.
        return building.Lack switch
        {
            BuildingLack.Road => new("needs_road", Sprites.Get("ui/sign/path"), "build_paths", () => building.Island?.RoadBuilder.StartProcess(RoadType.Path)),
            BuildingLack.Power => new("needs_power", Sprites.Get("ui/sign/power"), "gotoshop", () => Open(new ShopPopupRequest(Provision.Power.GetSeller()))),
            BuildingLack.Zookeepers =>
                new("this_habitat_needs_a_zookeeper", Sprites.Get("ui/sign/keeper"), "gotoshop", () => Open(new ShopPopupRequest(Provision.Zookeepers.GetSeller()))),
            BuildingLack.Animals => new("habitat_is_empty", Sprites.Get("ui/sign/noanimal"), "animals", () => Open(ShopPopupRequest.ForHabitat((HabitatBuilding)building))),
            BuildingLack.Food => Feed(((HabitatBuilding)building).NeedsModule),
            _ when building is { BuildingUpgradeModule.IsMaxLevel: true, BuildingProperties: var kind } && kind.Availability.HasFlag(GridObjectAvailability.Shop) =>
                new("max_level_reached", Sprites.Get("ui/sign/check"), "get_extra", () => Open(new ShopPopupRequest(kind)), IsProblem: false),
            _ => null,
        };

        void Open(PopupRequest request) => popupManager.RequestInActiveSequence(request);
    }

    /// <summary>
    /// The icon is fixed when the advice is made, but the food type and amount are read again at
    /// the click.
    /// </summary>
    private static BuildingAdvice Feed(HabitatNeedsBuildingModule needs) => new(
        "animals_are_hungry", CurrencySpriteAssetCollection.GetCurrencySprite(needs.CurrentNeedsType), "feed", () => needs.TryFulfillNeeds(needs.CurrentNeedsType, needs.RequiredNeeds));
}
