/*
 * Reads what the balance data says of things on the tiles into objects that offer only getters.
 * The base class takes the shared values from the dictionary once, while the object is being
 * built, and the sealed classes add a constant with the base key or type key of their kind. The
 * plaza's class covers several type keys at once and is also handed an unlock level by whoever
 * creates it.
 */
namespace Brambleholt.World;

/// <summary>What the balance data says of a kind of thing that can stand on an island.</summary>
public abstract class GridTileProperties(IPropertyDictionary properties)
{
    public string BaseKey { get; } = properties.BaseKey;

    public string? Type { get; } = properties.Type;

    /// <summary>
    /// Both sides are read without a fallback, unlike the two flags below, so a section is expected
    /// to name them.
    /// </summary>
    public GridSize Size { get; } = new(properties.GetProperty<int>("blocksX"), properties.GetProperty<int>("blocksY"));

    public bool CanMirror { get; } = properties.GetOptionalProperty("mirrorable", true);

    /// <summary>
    /// A section that mentions neither flag describes a thing that can be mirrored but not moved.
    /// </summary>
    public bool Movable { get; } = properties.GetOptionalProperty("movable", false);

    public SurfaceType SurfaceType { get; } = properties.GetProperty<SurfaceType>("surface");

    public override string ToString() => BaseKey;
}

/// <summary>Things that belong to the island rather than to the player's buildings.</summary>
public abstract class SpecialGridTileProperties(IPropertyDictionary properties) : GridTileProperties(properties);

public sealed class SceneryProperties(IPropertyDictionary properties) : SpecialGridTileProperties(properties)
{
    public const string PropertiesTypeKey = "scenery";
}

public sealed class RoadProperties(IPropertyDictionary properties) : SpecialGridTileProperties(properties)
{
    public const string PropertiesBaseKey = "road";
}

public sealed class ExpansionSignProperties(IPropertyDictionary properties) : SpecialGridTileProperties(properties)
{
    public const string PropertiesBaseKey = "BuySign";
}

public sealed class EntranceBuildingProperties(IPropertyDictionary properties) : SpecialGridTileProperties(properties)
{
    public const string PropertiesBaseKey = "entrance";
}

public sealed class EntranceExtensionBuildingProperties(IPropertyDictionary properties) : SpecialGridTileProperties(properties)
{
    public const string PropertiesBaseKey = "entranceExtension";
}

/// <summary>The plaza's own buildings: each kind has its type.</summary>
public sealed class EntrancePlazaBuildingProperties(IPropertyDictionary properties, int unlockLevel) : SpecialGridTileProperties(properties)
{
    public const string VisitorCenter = "visitorCenter";
    public const string GiftShop = "specialOffersStore";
    public const string FestivalTerrain = "festivalTerrain";
    public const string Harbour = "harbour";

    /// <summary>
    /// One class answers to all six type keys, so Type is what tells a harbour from a gift shop.
    /// Two of the keys have no constant of their own and are written out here.
    /// </summary>
    public static readonly string[] PropertiesTypeKeys = ["entrancePlaza", VisitorCenter, GiftShop, FestivalTerrain, Harbour, "harbourExtension"];

    public string StringReference { get; } = properties.GetOptionalProperty("stringReference", "");

    /// <summary>That of what is done inside.</summary>
    public int UnlockLevel => unlockLevel;
}
