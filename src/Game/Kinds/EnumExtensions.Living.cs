/*
 * Names biomes, habitat objects, genders, ages, dialog characters and walkers for the player or
 * for saves. Methods are plain switches from a value to a key, and they part ways on unknown
 * values: biomes and characters answer an empty text, while habitat objects, genders and ages
 * throw. AnimalAgeGenderLocalization takes both facts as optional and answers null if neither is
 * given, so its callers must check before filling in the species. ToGameStatsKey writes the
 * walker's number and not its name, so members may be renamed but not renumbered without losing
 * touch with saved counts.
 */
using System.Globalization;
using static Brambleholt.Support.Localization;

namespace Brambleholt.Kinds;

/// <summary>Names of animals, what belongs to them, and people.</summary>
public static partial class EnumExtensions
{
    /// <summary>
    /// Forest borrows its key from the surface types, so a change to that text shows in both
    /// places. An unknown biome gives an empty text.
    /// </summary>
    public static ILocalizedString ToLocalizedString(this HabitatBiomeType type) => type switch
    {
        HabitatBiomeType.Arctic => Key("arctic"),
        HabitatBiomeType.Savanna => Key("biome_savanna"),
        HabitatBiomeType.Forest => Key("surfacetype_forest"),
        HabitatBiomeType.Jungle => Key("jungle"),
        HabitatBiomeType.SeaLife => Key("sea_life"),
        HabitatBiomeType.Mountains => Key("biome_mountains"),
        _ => LiteralEmpty,
    };

    /// <summary>As in "animals that love the forest".</summary>
    public static ILocalizedString ToLandscape(this HabitatBiomeType type) => type switch
    {
        HabitatBiomeType.Arctic => Key("landscape_arctic"),
        HabitatBiomeType.Savanna => Key("landscape_savanna"),
        HabitatBiomeType.Forest => Key("landscape_forest"),
        HabitatBiomeType.Jungle => Key("landscape_jungle"),
        HabitatBiomeType.SeaLife => Key("landscape_sea"),
        HabitatBiomeType.Mountains => Key("landscape_mountains"),
        _ => LiteralEmpty,
    };

    /// <summary>
    /// The keys don't follow the member names: a SleepingHut is looked up as "shed".
    /// </summary>
    public static ILocalizedString ToLocalizedString(this HabitatObjectType type, bool plural) => type switch
    {
        HabitatObjectType.Decoration => Plural("decoration", plural),
        HabitatObjectType.SleepingHut => Plural("shed", plural),
        HabitatObjectType.Toy => Plural("toy", plural),
        _ => throw NotSupported(type),
    };

    /// <summary>
    /// Needs a known gender; where it may be missing, AnimalAgeGenderLocalization takes null
    /// instead.
    /// </summary>
    public static ILocalizedString ToLocalizedString(this AnimalGender gender) => gender switch
    {
        AnimalGender.Male => Key("male"),
        AnimalGender.Female => Key("female"),
        _ => throw NotSupported(gender),
    };

    /// <summary>
    /// Gives the age as a word by itself, without a gap for the species.
    /// </summary>
    public static ILocalizedString ToLocalizedString(this AnimalAge age) => age switch
    {
        AnimalAge.Adult => Key("adult"),
        AnimalAge.Baby => Key("baby"),
        _ => throw NotSupported(age),
    };

    /// <summary>As in "adult female {0}"; the caller fills in the species. Null when nothing is known.</summary>
    public static ILocalizedString? AnimalAgeGenderLocalization(AnimalGender? gender, AnimalAge? age) => (gender, age) switch
    {
        (AnimalGender.Male, null) => Key("male_x"),
        (AnimalGender.Male, AnimalAge.Adult) => Key("adult_male_x"),
        (AnimalGender.Male, AnimalAge.Baby) => Key("baby_male_x"),
        (AnimalGender.Female, null) => Key("female_x"),
        (AnimalGender.Female, AnimalAge.Adult) => Key("adult_female_x"),
        (AnimalGender.Female, AnimalAge.Baby) => Key("baby_female_x"),
        (null, AnimalAge.Adult) => Key("adult_x"),
        (null, AnimalAge.Baby) => Key("baby_x"),
        _ => null,
    };

    /// <summary>
    /// A character other than these two has an empty name and doesn't throw.
    /// </summary>
    public static ILocalizedString ToCharacterName(this DialogCharacterType character) => character switch
    {
        DialogCharacterType.CharacterMale => Key("character_alder"),
        DialogCharacterType.CharacterFemale => Key("character_wren"),
        _ => LiteralEmpty,
    };

    /// <summary>Saves count people by this.</summary>
    public static string ToGameStatsKey(this WalkerType walkerType) => ((int)walkerType).ToString(CultureInfo.InvariantCulture);
}
