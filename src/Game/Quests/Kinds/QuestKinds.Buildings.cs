/*
 * Supplies the rows that tie quest types about buildings, decorations, upgrades and land to a
 * count, a text and mostly a way. Rows that differ only in type, rarity or statistic come from the
 * factories at the end, which keep the three in step; the others are written out. Counts of what
 * was built, moved or upgraded follow statistics, while those of what the park has mostly look at
 * finished buildings. Ways try the park first where something there can serve, then storage or the
 * shop, and stop at the first step that returns true. Texts and ways may use the subject's
 * building with "!", because the count is null without one.
 */
using static Brambleholt.Quests.QuestWords;

namespace Brambleholt.Quests;

public static partial class QuestKinds
{
    /// <summary>
    /// A building quest without a building has a null count, so its text and way must not be used
    /// then. For upgrades of a specific building the level decides what is counted: below 1 it is
    /// the upgrades themselves, from 1 on the finished buildings at that level or above. With level
    /// 3 asked for and copies at 2, 3 and 5, the count is 2. The wording splits at the same limit,
    /// so both must change together.
    /// </summary>
    private static IEnumerable<(QuestType Type, QuestKind Kind)> OfBuildings() =>
    [
        (QuestType.BuildFacility, Build(BuildingType.Commercial, "facility")),
        (QuestType.BuildDecoration, Build(BuildingType.AllDecorations, "decoration")),
        (QuestType.BuildRareFacility, Build(BuildingType.Commercial, "facility", Rarity.Rare)),
        (QuestType.BuildRareDecoration, Build(BuildingType.AllDecorations, "decoration", Rarity.Rare)),
        (QuestType.BuildingConstruct, new(
            (from, _) => from.Of(from.Buildings.BuildingStats.BuildingStats.NumberOfBuildingsBuilt), Says("build_x", Says("buildings")))),
        (QuestType.GoldBuildingsBuild, new(
            (from, _) => from.Of(from.Buildings.BuildingStats.GetBuildingStats(Rarity.Rare).NumberOfBuildingsBuilt),
            Says("build_x", OfRarity(Says("buildings"), Rarity.Rare)),
            _ => guide => guide.BuyBuilding(building => building.BuildingRarity == Rarity.Rare))),
        (QuestType.ActiveFacilities, Have(BuildingType.Commercial, "facility")),
        (QuestType.ActiveDecorations, Have(BuildingType.AllDecorations, "decoration")),
        (QuestType.BuildSpecificBuilding, new(
            (from, about) => about.Building is { } building ? from.Standing<Building>(one => one.BuildingProperties == building) : null,
            Says("x_in_zoo", BuildingName), GoToOrBuild)),
        (QuestType.BuildDecorationOfType, Decorations("add_x", (from, type) => from.Buildings.DecorationBuildingStats.GetBuildingCountPerDecorationTypeProperty(type))),
        (QuestType.HaveTotalDecorationsOfType, Decorations(
            "x_in_zoo", (from, type) => from.Buildings.DecorationBuildingStats.GetActiveBuildingCountPerDecorationTypeProperty(type))),
        (QuestType.MoveSpecificBuilding, Specific("move_x", (from, key) => from.Buildings.GetMoveCountPerBuilding(key))),
        (QuestType.ConnectRoadToSpecificBuilding, new(
            (from, about) => about.Building is { } building ? from.Of(from.Buildings.GetBuildingConnectedToRoadCountProperty(building.BaseKey)) : null,
            Says("x_has_y", BuildingName, Says("path$1")),
            about => guide => guide.GoTo<Building>(building => building.BuildingProperties == about.Building, building => building.RoadModule is { HasRoad: false },
                building => building.Island?.RoadBuilder.StartProcess(RoadType.Path, building.Area)))),
        (QuestType.ProvidePowerToSpecificBuilding, new(
            (from, about) => about.Building is { } building ? from.Of(from.Buildings.GetBuildingProvidedWithPowerCountPropertyBaseKey(building.BaseKey)) : null,
            Says("x_with_y", BuildingName, (_, _) => Localization.Key("shop_power").ToLower(isNoun: true)),
            about => guide => guide.GoTo<FacilityBuilding>(
                building => building.BuildingProperties == about.Building && !building.PowerModule.IsProvided,
                arrived: _ => guide.Buy(BuildingType.PowerGenerator)) || GoToOrBuild(about)(guide))),

        (QuestType.UpgradeFacilities, Upgrade((from, level) => from.Buildings.GetBuildingTypeCountPerUpgradeLevel(BuildingType.Commercial, level))),
        (QuestType.ActiveUpgradedFacilities, Upgrade((from, level) => from.Buildings.GetActiveBuildingTypeCountPerUpgradeLevel(BuildingType.Commercial, level))),
        (QuestType.BuildingUpgrade, Upgrade(null)),
        (QuestType.UpgradeRareFacilities, new(
            (from, _) => from.Of(from.Buildings.FacilityBuildingStats.NumberOfRareUpgrades),
            Says("warehouse.upgrade_building_name", OfRarity(Many("facility"), Rarity.Rare)),
            _ => guide => GoToUpgrade(guide, building => building.Rarity == Rarity.Rare))),
        (QuestType.UpgradeFacilityMaximum, new(
            (from, _) => from.Of(from.Buildings.FacilityBuildingStats.NumberOfMaxLevelUpgrades),
            Says("upgrade_x_to_max_level", Many("facility")),
            _ => guide => GoToUpgrade(guide) || guide.Buy(ContentTab.Facilities))),
        (QuestType.ActiveMaximumUpgradedFacilities, new(
            (from, _) => from.Standing<FacilityBuilding>(
                static shop => shop is { BuildingProperties.BuildingType: BuildingType.Commercial, UpgradeModule.IsMaxLevel: true }),
            Says("max_upgraded_x_in_zoo", Many("facility")),
            _ => guide => GoToUpgrade(guide) || guide.Buy(ContentTab.Facilities))),
        (QuestType.UpgradeSpecificBuilding, new(
            (from, about) => about.Building is not { } building ? null
                : about.UpgradeLevel < 1 ? from.Of(from.Buildings.GetActiveUpgradeCountPerBuildingBaseKey(building.BaseKey))
                : from.Standing<Building>(one => one.BuildingProperties == building && one.Level >= about.UpgradeLevel),
            (about, amount) => (about.UpgradeLevel < 1 ? Says("warehouse.upgrade_building_name", BuildingName) : Says("upgrade_x_to_y", BuildingName, Level))(about, amount),
            about => guide => GoToUpgrade(guide, building => building.BuildingProperties == about.Building) || guide.Buy(about.Building!))),
        (QuestType.Speedup, new(
            (from, _) => from.Of(from.Stats.CurrenciesSpentStats.SpeedupsExecuted), Says("speed_ups_executed"),
            _ => guide => guide.GoTo<Building>(building => building.WorkerProcess is { CanSpeedup: true }))),

        (QuestType.EmptyTrashcan, new(
            (from, _) => from.Of(from.Buildings.NumberOfTimesTrashCanEmptied), Says("quest_empty_trash_cans"),
            _ => guide => guide.GoTo<TrashCanBuilding>(bin => bin.IsActive, bin => bin.TrashCollectorModule.IsFull) || guide.Buy(BuildingType.TrashCan))),
        (QuestType.WaterFlowers, new(
            (from, _) => from.Of(from.Buildings.NumberOfTimesSpecialDecorationsRestored), Says("quest_water_flowers"), _ => GoToFlowers, Place: BuildingType.SpecialDecoration)),
        (QuestType.BuyExpansions, new(
            (from, _) => from.Of(from.Stats.IslandsStats.NumberOfExpansionsPurchased), Says("buy_expansions"), _ => guide => guide.BuyLand())),
    ];

    /// <summary>
    /// Takes its number from the subject and ignores the amount, so five facilities to level 3 uses
    /// 5 for the first word and 3 here. It is used only where the level is above 0.
    /// </summary>
    private static QuestText Level => (about, _) => Localization.Format(Localization.Key("level_x"), Localization.Integer(about.UpgradeLevel));

    /// <summary>Beds that are thirsty come first, then the one that will be next.</summary>
    public static bool GoToFlowers(WayFinder guide) =>
        guide.GoToNext<SpecialDecorationBuilding>(
            static bed => bed.IsActive,
            static bed => bed.DeteriorationModule.TimeLeft,
            bed => guide.Open(bed.DeteriorationModule is { IsSuspended: false, TimeLeft: var wait }
                ? GenericPopupRequest.AllIsWellPopup(bed.BuildingProperties, "flowers_wither", wait)
                : new WaterModePopupRequest()))
        || guide.Buy(BuildingType.SpecialDecoration);

    /// <summary>One that can be improved at once; a building whose work is done wants only a tap.</summary>
    public static bool GoToUpgrade(WayFinder guide, Func<FacilityBuilding, bool>? fits = null)
    {
        // A shop at its maximum level is left out: with a maximum of 5, level 4 passes and 5
        // doesn't. Without a filter, fits?.Invoke gives null, and null != false is true, so every
        // shop below its maximum remains. Comparing with == true would reject them all. The last
        // two conditions look for finished work that waits for a tap and for a shop that can be
        // upgraded now.
        var building = guide.Find<FacilityBuilding>(
            one => one.BuildingProperties.BuildingType == BuildingType.Commercial && one.UpgradeModule.Level < one.UpgradeModule.MaxLevel && fits?.Invoke(one) != false,
            one => one.UpgradeModule.UpgradeState == UpgradeState.WaitingForUpgradeFinish, one => one.UpgradeModule.CanUpgrade);
        // The card opens only for an active shop with no upgrade under way or waiting, so that it
        // doesn't cover one that needs just a tap. The result goes back to the callers, most of
        // which turn to the shop when it is false.
        return guide.GoTo(building, one =>
        {
            // Its card also says what it lacks first.
            if (one is { IsActive: true, UpgradeModule.UpgradeState: UpgradeState.Idle }) guide.Open(new BuildingPopupRequest(one));
        });
    }

    /// <summary>
    /// Looks for a copy under construction, then one in storage, then buys. Finished copies are
    /// passed over on purpose: when two are wanted and one stands, the way must lead to the next
    /// one. It returns a Way, so a caller inside another way has to invoke it with the guide, as
    /// the row for power does.
    /// </summary>
    private static Way GoToOrBuild(QuestSubject about) => guide =>
        guide.GoTo<Building>(building => building.BuildingProperties == about.Building && building.IsConstructing)
        || guide.Unpack(building => building == about.Building)
        || guide.Buy(about.Building!);

    /// <summary>
    /// A rarity given here wins over the subject's; without either, null goes to the statistic. The
    /// count, the text and the way each apply this same fallback, so that a quest for rare
    /// facilities counts, names and offers rare ones even if the subject says otherwise.
    /// Decorations have their own statistics and are "added", not "built".
    /// </summary>
    private static QuestKind Build(BuildingType type, string noun, Rarity? rarity = null) => new(
        (from, about) => from.Of(type.IsDecoration()
            ? from.Buildings.DecorationBuildingStats.GetBuildingStats(rarity ?? about.Rarity).NumberOfBuildingsBuilt
            : from.Buildings.GetBuiltCount(type, rarity ?? about.Rarity)),
        Says(type.IsDecoration() ? "add_x" : "build_x", OfRarity(Many(noun), rarity)),
        BuyFirst(type, rarity));

    /// <summary>
    /// Counts finished buildings in the park now, so earlier ones count and those that are gone
    /// don't. Here the rarity can come only from the subject: about.Fits, OfRarity and BuyFirst all
    /// get it from there.
    /// </summary>
    private static QuestKind Have(BuildingType type, string noun) => new(
        (from, about) => from.Standing<Building>(building => type.Contains(building.BuildingProperties.BuildingType) && about.Fits(building.BuildingProperties)),
        Says("x_in_zoo", OfRarity(Many(noun))), BuyFirst(type));

    /// <summary>
    /// The building's own rarity at the end of the ?? chain makes the comparison true when nobody
    /// asks for one. If the subject wants Rare, only rare buildings pass; if neither names a
    /// rarity, each is compared with itself and passes. Contains lets one argument, such as all
    /// decorations, cover several types.
    /// </summary>
    private static Func<QuestSubject, Way> BuyFirst(BuildingType type, Rarity? rarity = null) => about => guide => guide.BuyBuilding(
        building => type.Contains(building.BuildingType) && (rarity ?? about.Rarity ?? building.BuildingRarity) == building.BuildingRarity);

    /// <summary>
    /// The count is null without a decoration type, and the text relies on that with "!". The key
    /// is passed in because adding decorations and having them are worded differently, while the
    /// way is the same.
    /// </summary>
    private static QuestKind Decorations(string text, Func<QuestSources, DecorationType, TrackedPropertyReadOnly<int>> count) => new(
        (from, about) => about.DecorationType is { } type ? from.Of(count(from, type)) : null,
        Says(text, (about, _) => about.DecorationType!.Value.ToLocalization(plural: true)),
        about => guide => guide.BuyBuilding(about.Fits));

    /// <summary>
    /// The statistic is looked up by the building's base key, but the way compares the properties
    /// themselves. Any copy in the park will do; the shop is only for when there is none.
    /// </summary>
    private static QuestKind Specific(string text, Func<QuestSources, string, TrackedPropertyReadOnly<int>> count) => new(
        (from, about) => about.Building is { } building ? from.Of(count(from, building.BaseKey)) : null,
        Says(text, BuildingName),
        about => guide => guide.GoTo<Building>(building => building.BuildingProperties == about.Building) || guide.Buy(about.Building!));

    /// <param name="countLevel">Shops that reach a level; without one named, and for quests that name none, every improvement counts.</param>
    private static QuestKind Upgrade(Func<QuestSources, int, TrackedPropertyReadOnly<int>>? countLevel) => new(
        (from, about) => from.Of(about.UpgradeLevel > 0 && countLevel is not null ? countLevel(from, about.UpgradeLevel) : from.Buildings.GetUpgradeCount(BuildingType.Commercial)),
        (about, amount) => (about.UpgradeLevel > 0 && countLevel is not null
            ? Says("upgrade_x_to_y", Many("facility"), Level)
            : Says("warehouse.upgrade_building_name", Many("facility")))(about, amount),
        about => guide => GoToUpgrade(guide, building => about.UpgradeLevel == 0 || building.Level < about.UpgradeLevel) || guide.Buy(ContentTab.Facilities));
}
