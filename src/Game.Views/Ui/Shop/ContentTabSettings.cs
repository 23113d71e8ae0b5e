/*
 * Describes tabs as records, so that the shop can ask any of them the same questions: is there
 * something in it, how much is worth a badge, and which elements belong on the list. Buildings
 * share one record that is told the building type; the other kinds have fixed tabs and keys.
 * Nothing is stored besides these values, and the answers come from the game passed in.
 */
namespace Brambleholt.Ui;

/// <summary>A tab of the shop, and what lies in it.</summary>
public abstract record ContentTabSettings(ContentTab Tab, string LocalizationKey)
{
    /// <summary>Whether the game sells anything of the kind.</summary>
    public abstract bool HasContent(Game game);

    /// <summary>How many of its things the player hasn't seen.</summary>
    public abstract int GetHighlightedAmount(Game game);

    /// <summary>In any order: the list sorts them.</summary>
    /// <param name="requestOriginator">The building for which the player came.</param>
    public abstract IEnumerable<GridObjectItemElement> CreateElements(Game game, Building? requestOriginator);
}

/// <summary>
/// One instance stands for one building type, so several building tabs can exist side by side.
/// </summary>
public sealed record BuildingsContentTabSettings(ContentTab Tab, string LocalizationKey, BuildingType BuildingType) : ContentTabSettings(Tab, LocalizationKey)
{
    public override bool HasContent(Game game) => GetBuildings(game).Any();

    public override int GetHighlightedAmount(Game game) => game.BuildingsManager.GetNewBuildingCount(BuildingType);

    /// <summary>
    /// The originator makes no difference to buildings. Select is lazy: going through the result
    /// twice creates two sets of elements.
    /// </summary>
    public override IEnumerable<GridObjectItemElement> CreateElements(Game game, Building? requestOriginator) =>
        GetBuildings(game).Select(building => new BuildingItemElement(building, game));

    /// <summary>
    /// Used for both HasContent and CreateElements, so the tab has content exactly when it would
    /// yield at least one element.
    /// </summary>
    private IEnumerable<BuildingProperties> GetBuildings(Game game) => game.Properties.BuildingPropertiesList.GetBuildings(GridObjectAvailability.Shop, BuildingType);
}

public sealed record AnimalsContentTabSettings() : ContentTabSettings(ContentTab.Animals, "animals")
{
    public override bool HasContent(Game game) => true;

    public override int GetHighlightedAmount(Game game) => game.HabitatGridObjectsManager.NewAnimalsCount;

    /// <summary>
    /// The originator is passed on, unlike for buildings.
    /// </summary>
    public override IEnumerable<GridObjectItemElement> CreateElements(Game game, Building? requestOriginator) =>
        HabitatGridObjectItemElement.CreateAll<AnimalProperties>(game, requestOriginator);
}

public sealed record HabitatObjectsContentTabSettings() : ContentTabSettings(ContentTab.HabitatObjects, "habitat_items")
{
    public override bool HasContent(Game game) => true;

    public override int GetHighlightedAmount(Game game) => game.HabitatGridObjectsManager.NewHabitatObjectsCount;

    public override IEnumerable<GridObjectItemElement> CreateElements(Game game, Building? requestOriginator) =>
        HabitatGridObjectItemElement.CreateAll<HabitatObjectProperties>(game, requestOriginator);
}

/// <summary>Chests, which are opened there and then.</summary>
public sealed record ChestsContentTabSettings() : ContentTabSettings(ContentTab.Chests, "chests")
{
    public override bool HasContent(Game game) => game.ChestManager.IsUnlocked;

    /// <summary>
    /// Counts chests that can be opened now, not things that are unseen, so the number can return.
    /// </summary>
    public override int GetHighlightedAmount(Game game) => game.ChestManager.TotalOpenableChests;

    /// <summary>
    /// Empty because ChestsContentView builds its own cards from the chest manager.
    /// </summary>
    public override IEnumerable<GridObjectItemElement> CreateElements(Game game, Building? requestOriginator) => [];
}
