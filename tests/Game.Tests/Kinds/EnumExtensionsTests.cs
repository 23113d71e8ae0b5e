/*
 * Checks the extension methods that turn the game's enums into sets, groups, texts and directions.
 * Most tests are tables of input and expected result; the large one collects texts for whole enums
 * and translates them. The app is made for each test and disposed after it, which matters because
 * translation errors surface at that point.
 */
namespace Brambleholt.Tests.Kinds;

public sealed class EnumExtensionsTests : IDisposable
{
    private readonly HeadlessApp _app = new();

    public void Dispose() => _app.Dispose();

    /// <summary>
    /// A value is contained when its bits lie within the container. A mixed value fails if one bit
    /// is outside, as Decoration with Attraction does. An empty value is the special case:
    /// Decoration does not contain None, but None contains None.
    /// </summary>
    [Theory]
    [InlineData(BuildingType.AllDecorations, BuildingType.Decoration, true)]
    [InlineData(BuildingType.Commercial, BuildingType.Decoration, false)]
    [InlineData(BuildingType.Decoration, BuildingType.None, false)]
    [InlineData(BuildingType.None, BuildingType.None, true)]
    [InlineData(BuildingType.AllDecorations, BuildingType.Decoration | BuildingType.Attraction, false)]
    public void A_set_contains_what_has_no_bit_outside_it(BuildingType container, BuildingType value, bool expected) =>
        Assert.Equal(expected, container.Contains(value));

    /// <summary>
    /// The expected list is also in order, so a new surface type that continues the run of single
    /// values must be added here at its place.
    /// </summary>
    [Fact]
    public void Single_kinds_end_at_the_first_gap() => Assert.Equal(
        [SurfaceType.Grass, SurfaceType.Beach, SurfaceType.Water, SurfaceType.Sand, SurfaceType.Rock, SurfaceType.Mud, SurfaceType.Snow, SurfaceType.Plaza, SurfaceType.Jungle],
        EnumExtensions.GetAllBaseValues<SurfaceType>());

    /// <summary>
    /// The first step widens a type to its group, and the second maps that group to a level-up
    /// type. Habitat is its own group and has no level-up type, so it ends at None. The last row
    /// shows that a combined value also falls into one group.
    /// </summary>
    [Theory]
    [InlineData(BuildingType.OrderCenter, BuildingType.AllSpecialBuildings, LevelupBuildingType.SpecialFacility)]
    [InlineData(BuildingType.SpecialDecoration, BuildingType.AllDecorations, LevelupBuildingType.Decoration)]
    [InlineData(BuildingType.Habitat, BuildingType.Habitat, LevelupBuildingType.None)]
    [InlineData(BuildingType.AllLevelBuildings, BuildingType.AllFacilities, LevelupBuildingType.Facility)]
    public void Buildings_belong_to_groups(BuildingType type, BuildingType group, LevelupBuildingType levelup)
    {
        Assert.Equal(group, type.ToBuildingTypeGroup());
        Assert.Equal(levelup, type.ToBuildingTypeGroup().ToLevelupType());
    }

    /// <summary>
    /// The singular is for exactly 1; an amount of 0 takes the plural, as "diamonds" shows. Gold is
    /// called diamond in the texts, so the enum name is no guide to the words.
    /// </summary>
    [Theory]
    [InlineData(CurrencyType.DiamondKey, 1, "diamond key")]
    [InlineData(CurrencyType.DiamondKey, 2, "diamond keys")]
    [InlineData(CurrencyType.Ticket, 1, "ticket")]
    [InlineData(CurrencyType.Drill, 1, "drill")]
    [InlineData(CurrencyType.Gold, 1, "diamond")]
    [InlineData(CurrencyType.Gold, 0, "diamonds")]
    public void One_of_a_kind_is_one(CurrencyType type, long amount, string name) =>
        Assert.Equal(name, Localization.Translate(type.ToLocalizationInSentence(amount)));

    [Fact]
    public void Every_kind_has_its_words()
    {
        // Some kinds have no text for a given question and return null, so the list admits null
        // and OfType drops those entries before translation.
        var values = new List<ILocalizedString?>();
        foreach (var type in Enum.GetValues<CurrencyType>())
            values.AddRange(
            [
                type.ToLocalization(1),
                type.ToLocalization(Localization.Many),
                type.ToLocalizedTooltipString(),
                type.ToLocalizedSupplyString(),
                type.ToLocalizedClosedForNeedsString(),
            ]);
        foreach (var type in Enum.GetValues<BuildingType>()) values.AddRange([type.ToLocalizedString(false), type.ToPartLocalizedString(true)]);
        foreach (var rarity in Enum.GetValues<Rarity>()) values.AddRange([rarity.ToLocalizedString(), rarity.ToLocalizedString(Localization.Literal("fox"))]);
        // Null stands for an unspecified gender or age, so this covers 3 times 3, that is 9
        // combinations.
        foreach (var gender in (AnimalGender?[])[null, AnimalGender.Male, AnimalGender.Female])
            foreach (var age in (AnimalAge?[])[null, AnimalAge.Adult, AnimalAge.Baby])
                values.Add(EnumExtensions.AnimalAgeGenderLocalization(gender, age));
        values.AddRange(Enum.GetValues<DecorationType>().Select(type => type.ToLocalization(true)));
        values.AddRange(Enum.GetValues<SurfaceType>().Select(type => type.ToLocalizedString()));
        values.AddRange(Enum.GetValues<IslandId>().Select(type => type.ToLocalization()));
        values.AddRange(Enum.GetValues<HabitatBiomeType>().Select(type => type.ToLocalizedString()));
        values.AddRange(Enum.GetValues<FoodStorageType>().Select(type => type.ToLocalizedString()));
        values.AddRange(Enum.GetValues<AttractionSpecialEffectType>().Select(type => type.ToLocalizedString()));
        values.AddRange(Enum.GetValues<DialogCharacterType>().Select(type => type.ToCharacterName()));
        values.AddRange(Enum.GetValues<RewardHeaderTitleType>().Select(type => type.ToLocalizedString()));
        values.AddRange(Enum.GetValues<SaleBannerType>().Select(type => type.ToLocalizedString()));
        values.AddRange(Enum.GetValues<ActionType>().Select(type => type.ToLocalizedString()));
        values.AddRange(Enum.GetValues<MilestonesEventCurrencyInfoItemType>().Select(type => type.ToLocalizedString()));
        // A key without a text would be an error, which fails the test at its end.
        var texts = values.OfType<ILocalizedString>().Select(Localization.Translate).ToArray();
        // Translate leaves the placeholder {0} in the text when no argument was given, so the raw
        // pattern is what is found here.
        Assert.Contains("Adult female {0}", texts);
        Assert.Contains("Rare fox", texts);
        Assert.Contains("Repair rides", texts);
    }

    /// <summary>
    /// Locked rarities are refused with an exception instead of a text, so callers have to handle
    /// them before they ask for a name.
    /// </summary>
    [Fact]
    public void Nothing_locked_has_a_name_of_its_own() =>
        Assert.Throws<NotSupportedException>(() => VisualRarity.LockedRare.ToLocalizedString());

    /// <summary>
    /// Flipping swaps west for east and keeps north or south. The last row passes the raw number 7
    /// and expects SouthEast, as for SouthWest.
    /// </summary>
    [Theory]
    [InlineData(GridObjectDirection.NorthWest, GridObjectDirection.NorthEast)]
    [InlineData(GridObjectDirection.SouthWest, GridObjectDirection.SouthEast)]
    [InlineData((GridObjectDirection)7, GridObjectDirection.SouthEast)]
    public void Turning_like_a_page_changes_sides(GridObjectDirection direction, GridObjectDirection expected) =>
        Assert.Equal(expected, direction.GetFlipped());
}
