/*
 * Turns values for buildings, surfaces, islands, decorations, food storages, effects and entrance
 * styles into localized strings, and works out building groups and grid directions. Building types
 * are treated as sets of bits: Contains tests them against the group masks, ToBuildingTypeGroup
 * reduces a type to its group, and the building's name is chosen from that group. ToLevelupType
 * expects a type already reduced in this way. Words with a singular and a plural go through
 * Plural, which the habitat objects use too. Values without an arm are treated differently by each
 * method: some show the enum name, some a general word, and some throw.
 */
using static Brambleholt.Support.Localization;

namespace Brambleholt.Kinds;

/// <summary>How buildings and places are grouped and named.</summary>
public static partial class EnumExtensions
{
    /// <summary>
    /// Searched in this order, and the first mask that shares a bit wins, so the order decides for
    /// a type with bits in two groups.
    /// </summary>
    private static readonly BuildingType[] Groups =
        [BuildingType.AllFacilities, BuildingType.AllSpecialBuildings, BuildingType.AllDecorations];

    /// <summary>
    /// Needs every bit of the type to lie within the mask, whereas ToBuildingTypeGroup is content
    /// with one shared bit. A type of zero counts as contained only in an empty mask.
    /// </summary>
    public static bool IsFacilityBuilding(this BuildingType type) => BuildingType.AllFacilities.Contains(type);

    public static bool IsSpecialFacilityBuilding(this BuildingType type) => BuildingType.AllSpecialBuildings.Contains(type);

    public static bool IsDecoration(this BuildingType type) => BuildingType.AllDecorations.Contains(type);

    /// <summary>Attractions, roller coasters and habitats are groups of their own.</summary>
    public static BuildingType ToBuildingTypeGroup(this BuildingType type)
    {
        // One shared bit is enough. With masks of 6 and 24, say, type 2 gives 2 & 6 = 2 and
        // answers 6, while type 32 meets neither and comes back unchanged.
        foreach (var group in Groups)
            if ((type & group) != 0) return group;
        return type;
    }

    public static ILocalizedString ToLocalizedString(this BuildingType type, bool plural)
    {
        // The three masks are matched as whole values, just as the grouping returns them. Other
        // types come back as they were, so HasFlag also accepts an attraction that carries further
        // bits.
        var key = type.ToBuildingTypeGroup() switch
        {
            BuildingType.AllFacilities => "facility",
            BuildingType.AllSpecialBuildings => "special_facility",
            BuildingType.AllDecorations => "decoration",
            var other when other.HasFlag(BuildingType.Attraction) => "attraction",
            var other when other.HasFlag(BuildingType.RollerCoaster) => "roller_coaster",
            var other when other.HasFlag(BuildingType.Habitat) => "habitat",
            _ => null,
        };
        // A type that fits no arm shows its enum name untranslated instead of failing.
        return key is null ? Literal(type.ToString()) : Plural(key, plural);
    }

    /// <summary>Of a group, as <see cref="ToBuildingTypeGroup"/> answers it.</summary>
    public static LevelupBuildingType ToLevelupType(this BuildingType group) => group switch
    {
        BuildingType.Attraction => LevelupBuildingType.Attraction,
        BuildingType.AllFacilities => LevelupBuildingType.Facility,
        BuildingType.AllDecorations => LevelupBuildingType.Decoration,
        BuildingType.RollerCoaster => LevelupBuildingType.RollerCoaster,
        BuildingType.AllSpecialBuildings => LevelupBuildingType.SpecialFacility,
        _ => LevelupBuildingType.None,
    };

    /// <summary>
    /// Compares the whole value without reducing it to a group, so an attraction with extra bits
    /// gets the general word.
    /// </summary>
    public static ILocalizedString ToPartLocalizedString(this BuildingType type, bool plural) => Plural(
        type switch { BuildingType.Attraction => "attraction_part", BuildingType.RollerCoaster => "roller_coaster_part", _ => "part" }, plural);

    /// <summary>
    /// The key is made from the member's name, so renaming a member changes the text that is looked
    /// up. Invariant lower case keeps the key the same in every culture.
    /// </summary>
    public static ILocalizedString ToLocalizedString(this SurfaceType type) => Key($"surfacetype_{type.ToString().ToLowerInvariant()}");

    public static ILocalizedString ToLocalization(this IslandId island) => island switch
    {
        IslandId.Island01 => Key("island_name_woodlandwonders"),
        IslandId.Island02 => Key("island_name_goldenplains"),
        IslandId.Island03 => Key("island_name_aurorabay"),
        IslandId.Island04 => Key("island_name_jadejungle"),
        IslandId.Island05 => Key("island_name_acornvalley"),
        _ => Literal(island.ToString()),
    };

    /// <summary>
    /// A decoration without a word of its own is simply called a decoration.
    /// </summary>
    public static ILocalizedString ToLocalization(this DecorationType type, bool plural) => Plural(
        type switch
        {
            DecorationType.Tree => "tree",
            DecorationType.Bush => "bush",
            DecorationType.Lantern => "lantern",
            DecorationType.Bench => "bench",
            DecorationType.Park => "park",
            DecorationType.Fountain => "fountain",
            DecorationType.Flower => "flower",
            DecorationType.Statue => "statue",
            DecorationType.Plaza => "plaza",
            DecorationType.Sign => "sign",
            DecorationType.TrashCan => "trash_can",
            _ => "decoration",
        },
        plural);

    /// <summary>
    /// Has no fallback text: a new storage type throws until it gets an arm here.
    /// </summary>
    public static ILocalizedString ToLocalizedString(this FoodStorageType type) => type switch
    {
        FoodStorageType.VegetableGarden => Key("building_vegetable_garden"),
        FoodStorageType.MeatLaboratory => Key("building_meat_laboratory"),
        FoodStorageType.FishFarm => Key("building_fish_farm"),
        _ => throw NotSupported(type),
    };

    public static ILocalizedString ToLocalizedString(this AttractionSpecialEffectType type) => type switch
    {
        AttractionSpecialEffectType.Music => Key("music$1"),
        AttractionSpecialEffectType.Show => Key("show$1"),
        _ => Literal(type.ToString()),
    };

    /// <summary>
    /// A style added to ZooEntranceStyleType needs an arm here, or asking for its name throws.
    /// </summary>
    public static ILocalizedString ToLocalizedString(this ZooEntranceStyleType style) => style switch
    {
        ZooEntranceStyleType.Default => Key("gate_brambles"),
        ZooEntranceStyleType.Roses => Key("gate_roses"),
        ZooEntranceStyleType.Lanterns => Key("gate_lanterns"),
        _ => throw new ArgumentOutOfRangeException(nameof(style), style, null),
    };

    /// <summary>The way it faces when it is turned like a page.</summary>
    public static GridObjectDirection GetFlipped(this GridObjectDirection direction) =>
        Enum.IsDefined(direction) ? GridObjectDirection.SouthEast - (int)direction : GridObjectDirection.SouthEast;

    /// <summary>The next tile that way.</summary>
    public static GridIndex ToStep(this GridObjectDirection direction) => direction switch
    {
        GridObjectDirection.NorthWest => new(-1, 0),
        GridObjectDirection.NorthEast => new(0, -1),
        GridObjectDirection.SouthEast => new(1, 0),
        _ => new(0, 1),
    };

    /// <summary>The degrees by which a figure turns to look there.</summary>
    public static int ToTurn(this GridObjectDirection direction) => (4 - (int)direction) % 4 * 90;

    /// <summary>
    /// PluralKey chooses the form by amount, so 2 asks for the plural and 1 for the singular where
    /// no real count is known.
    /// </summary>
    private static ILocalizedString Plural(string key, bool plural) => PluralKey(key, plural ? 2 : 1);
}
