namespace Brambleholt.Ui;

public enum ContentTab
{
    Animals = 0,
    Habitats = 1,
    HabitatObjects = 2,
    Facilities = 3,
    Decorations = 4,
    Special = 5,
    Chests = 6,
}

/// <summary>A tab of the shop. Its kind decides which list shows it.</summary>
public abstract record ContentTabSettings(ContentTab Tab, string LocalizationKey)
{
    /// <summary>Whether the game sells anything of the kind.</summary>
    public abstract bool HasContent(Game game);

    /// <summary>How many of its things the player hasn't seen.</summary>
    public abstract int GetHighlightedAmount(Game game);
}

public sealed record BuildingsContentTabSettings(ContentTab Tab, string LocalizationKey, BuildingType BuildingType) : ContentTabSettings(Tab, LocalizationKey)
{
    public override bool HasContent(Game game) => game.Properties.BuildingPropertiesList.GetBuildings(GridObjectAvailability.Shop, BuildingType).Any();

    public override int GetHighlightedAmount(Game game) => game.BuildingsManager.GetNewBuildingCount(BuildingType);
}
