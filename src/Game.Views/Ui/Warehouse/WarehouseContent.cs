namespace Brambleholt.Ui;

public enum WarehouseMode
{
    /// <summary>Won, and never placed.</summary>
    Rewarded = 0,

    /// <summary>Taken off an island.</summary>
    Stored = 1,
}

/// <summary>A tab of the warehouse: what lies in it, and where the shop sells the like.</summary>
public sealed record WarehouseContent(WarehouseContentTab Tab, string TextKey, ContentTab ShopTab, BuildingType BuildingTypes = BuildingType.None)
{
    /// <summary>In the order in which to look for something when nothing is wanted.</summary>
    public static readonly IReadOnlyList<WarehouseContent> All =
    [
        new(WarehouseContentTab.Animals, "animals", ContentTab.Animals),
        new(WarehouseContentTab.Habitats, "habitats", ContentTab.Habitats, BuildingType.Habitat),
        new(WarehouseContentTab.Facilities, "buildings", ContentTab.Facilities, BuildingType.AllBuildings & ~(BuildingType.Habitat | BuildingType.AllDecorations)),
        new(WarehouseContentTab.HabitatItems, "habitat_items", ContentTab.HabitatObjects),
        new(WarehouseContentTab.Decorations, "decorations", ContentTab.Decorations, BuildingType.AllDecorations),
    ];

    public static WarehouseContent Get(WarehouseContentTab tab) => All.Single(content => content.Tab == tab);

    public bool Contains(WarehouseSlot slot) => slot switch
    {
        HabitatObjectWarehouseSlot { HabitatGridObjectProperties: AnimalProperties } => Tab == WarehouseContentTab.Animals,
        HabitatObjectWarehouseSlot => Tab == WarehouseContentTab.HabitatItems,
        BuildingWarehouseSlot { BuildingProperties: { } kind } => (BuildingTypes & kind.BuildingType) != 0,
        _ => false,
    };
}
