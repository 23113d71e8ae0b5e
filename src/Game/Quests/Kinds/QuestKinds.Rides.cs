/*
 * Builds the quest rows for attractions and roller coasters from one template. OfRides fills a
 * RideQuests with the quest types of each ride type, and OfRide turns it into sixteen rows that
 * share counts, texts and ways. Counts of deeds ask what was done to a ride, while standing counts
 * ask which buildings meet a condition. IsRide is the common test behind many counts and behind
 * the ways, so what is counted and where the player is led agree on which rides fit the subject.
 */
using static Brambleholt.Quests.QuestWords;

namespace Brambleholt.Quests;

public static partial class QuestKinds
{
    /// <summary>
    /// The two initializers differ only in ride type, noun and quest types; a quest type put in the
    /// wrong slot compiles but gets another quest's count and text. The appeal row exists for
    /// attractions alone, so it stands outside the template and has to set its own Place.
    /// </summary>
    private static IEnumerable<(QuestType Type, QuestKind Kind)> OfRides() =>
    [
        .. OfRide(new RideQuests(BuildingType.Attraction, "attraction")
        {
            Build = QuestType.BuildAttraction,
            Have = QuestType.ActiveAttractions,
            BuildStage = QuestType.ConstructAttractionStage,
            HaveStages = QuestType.ActiveConstructedAttractionStages,
            BuildAllStages = QuestType.ConstructAllAttractionStages,
            HaveAllStages = QuestType.ActiveAttractionsWithAllStages,
            BuildSpecificStage = QuestType.ConstructSpecificAttractionStage,
            Supply = QuestType.FulfillAttractionNeeds,
            SupplySpecific = QuestType.FulfillSpecificAttractionNeeds,
            AddMusic = QuestType.BuyAttractionMusic,
            HaveMusic = QuestType.ActiveAttractionMusic,
            AddShow = QuestType.BuyAttractionShow,
            HaveShows = QuestType.ActiveAttractionShows,
            AddSpecificEffect = QuestType.AddSpecialEffectToSpecificAttraction,
            HaveAllEffects = QuestType.HaveTotalAttractionsWithAllSpecialEffects,
            HaveComplete = QuestType.ActiveCompleteAttractions,
        }),
        .. OfRide(new RideQuests(BuildingType.RollerCoaster, "roller_coaster")
        {
            Build = QuestType.BuildRollerCoaster,
            Have = QuestType.ActiveRollerCoasters,
            BuildStage = QuestType.ConstructRollerCoasterStage,
            HaveStages = QuestType.ActiveConstructedRollerCoasterStages,
            BuildAllStages = QuestType.ConstructAllRollerCoasterStages,
            HaveAllStages = QuestType.ActiveRollerCoastersWithAllStages,
            BuildSpecificStage = QuestType.ConstructSpecificRollerCoasterStage,
            Supply = QuestType.FulfillRollerCoasterNeeds,
            SupplySpecific = QuestType.FulfillSpecificRollerCoasterNeeds,
            AddMusic = QuestType.BuyRollerCoasterMusic,
            HaveMusic = QuestType.ActiveRollerCoasterMusic,
            AddShow = QuestType.BuyRollerCoasterShow,
            HaveShows = QuestType.ActiveRollerCoasterShows,
            AddSpecificEffect = QuestType.AddSpecialEffectToSpecificRollerCoaster,
            HaveAllEffects = QuestType.HaveTotalRollerCoastersWithAllSpecialEffects,
            HaveComplete = QuestType.ActiveCompleteRollerCoasters,
        }),
        (QuestType.CollectAttractionAppeal, new(
            (from, about) => from.Done(DeedType.ProfitCollected, deed => IsProfit(deed, CurrencyType.Appeal, building => IsRide(building, BuildingType.Attraction, about))),
            Says("collect_x_from_y", Currency(CurrencyType.Appeal), OfRarity(Many("attraction"))),
            about => guide => GoToRide(guide, BuildingType.Attraction, about),
            Place: BuildingType.Attraction)),
    ];

    /// <summary>
    /// Some kinds serve several rows: BuildStage and HaveStages get the very same one, and three
    /// rows start from finished. The with expressions copy the record, so a Text or Count replaced
    /// in one row leaves the others as they were.
    /// </summary>
    private static IEnumerable<(QuestType Type, QuestKind Kind)> OfRide(RideQuests asked)
    {
        var (type, noun) = (asked.Ride, asked.Noun);
        // The noun doubles as the stem of text keys: roller_coaster gives roller_coaster_stage, so
        // a new noun needs texts under both keys.
        var (rides, stage) = (OfRarity(Many(noun)), $"{noun}_stage");
        // UpgradeLevel decides both count and text, and the two conditions must stay alike. At
        // level 3 it counts through GetBuildingTypeCountPerUpgradeLevel and names stage 3; at 0 it
        // takes the upgrade count of the whole ride type and speaks of stages in general. Neither
        // count goes through IsRide, so nothing else in the subject narrows it.
        var stages = new QuestKind(
            (from, about) => from.Of(about.UpgradeLevel > 0 ? from.Buildings.GetBuildingTypeCountPerUpgradeLevel(type, about.UpgradeLevel) : from.Buildings.GetUpgradeCount(type)),
            (about, amount) => (about.UpgradeLevel > 0 ? Says("proceed_x_to_y", Many(noun), Stage) : Says("complete_x", Many(stage)))(about, amount), Lead);
        // A building without an upgrade module fails the pattern and isn't counted. Two rows
        // replace only the text; HaveComplete keeps the text and replaces the count with a
        // stricter one that also wants all effects.
        var finished = new QuestKind(
            (from, about) => from.Standing<Building>(one => IsRide(one, type, about) && one.BuildingUpgradeModule is { IsMaxLevel: true }),
            Says("complete_x_in_park", rides),
            Lead);
        (QuestType Type, QuestKind Kind)[] all =
        [
            (asked.Build, Build(type, noun)),
            (asked.Have, Have(type, noun)),
            (asked.BuildStage, stages),
            (asked.HaveStages, stages),
            (asked.BuildAllStages, finished with { Text = Says("complete_last_x", Says($"{stage}$1")) }),
            (asked.HaveAllStages, finished with { Text = Says("x_with_all_y_in_zoo", rides, Says("stage$n")) }),
            (asked.BuildSpecificStage, new(
                (from, about) => about.Building is { } building
                    ? from.Standing<Building>(one => one.BuildingProperties == building && one.Level >= Math.Max(1, about.UpgradeLevel))
                    : null,
                (about, amount) => (about.UpgradeLevel > 0
                    ? Says("proceed_to_x_of_y", Stage, BuildingName)
                    : Says("complete_x_of_y", Many(stage), BuildingName))(about, amount),
                Lead)),
            (asked.Supply, Supply(isSpecific: false)),
            (asked.SupplySpecific, Supply(isSpecific: true)),
            (asked.AddMusic, Effect(AttractionSpecialEffectType.Music)),
            (asked.HaveMusic, HaveEffect(AttractionSpecialEffectType.Music)),
            (asked.AddShow, Effect(AttractionSpecialEffectType.Show)),
            (asked.HaveShows, HaveEffect(AttractionSpecialEffectType.Show)),
            (asked.AddSpecificEffect, new(
                (from, about) => about.Building is null
                    ? null
                    : from.Done(
                        DeedType.RideEffectAdded,
                        deed => IsRide(deed.Thing, type, about) && (about.EffectType is null || Equals(deed.Detail, about.EffectType))),
                Says("add_x_to_y", (about, _) => about.EffectType?.ToLocalizedString() ?? Localization.Key("special_effect$n"), BuildingName), Lead)),
            (asked.HaveAllEffects, new(
                (from, about) => from.Standing<RideBuilding>(ride => IsRide(ride, type, about) && HasAllEffects(ride)),
                Says("x_with_all_y_in_zoo", rides, Says("special_effect$n")),
                Lead)),
            (asked.HaveComplete, finished with
            {
                Count = (from, about) => from.Standing<RideBuilding>(
                    ride => IsRide(ride, type, about) && ride.StagesModule.IsMaxLevel && HasAllEffects(ride)),
            }),
        ];
        // Sets Place for all rows at once, overriding whatever Build, Have or a row above may have
        // set.
        return all.Select(row => (row.Type, row.Kind with { Place = type }));

        // Binds the subject first and the guide later, which is the shape a kind's Way needs; that
        // lets rows pass Lead by name.
        Way Lead(QuestSubject about) => guide => GoToRide(guide, type, about);

        // The specific form needs a Building and gives no count without one; its text reads that
        // building unchecked. A subject without a Currency accepts any supply, otherwise the
        // deed's Detail must equal it. The way tries a ride that is short of something first and
        // settles for any fitting ride after that.
        QuestKind Supply(bool isSpecific) => new(
            (from, about) => isSpecific && about.Building is null ? null
                : from.Done(DeedType.RideSupplied, deed => IsRide(deed.Thing, type, about) && (about.Currency is null || Equals(deed.Detail, about.Currency))),
            (about, amount) => Localization.Format(
                about.Currency?.ToLocalizedSupplyString() ?? Localization.Key("supply_x"), isSpecific ? about.Building!.LocalizedName : Localization.PluralKey(noun, amount)),
            about => guide => GoToHungryRide(guide, type, about) || GoToRide(guide, type, about));

        // Counts the deeds of adding this effect, whereas HaveEffect looks at the rides that have
        // it now.
        QuestKind Effect(AttractionSpecialEffectType effect) => new(
            (from, about) => from.Done(DeedType.RideEffectAdded, deed => IsRide(deed.Thing, type, about) && Equals(deed.Detail, effect)),
            Says("add_x_to_y", EffectName(effect), rides),
            Lead);

        // Any makes a ride count once, however many effects of this type it has unlocked. Effects
        // still locked don't count.
        QuestKind HaveEffect(AttractionSpecialEffectType effect) => new(
            (from, about) => from.Standing<RideBuilding>(ride => IsRide(ride, type, about) && ride.SpecialEffects.Any(one => one.IsUnlocked && one.SpecialEffectType == effect)),
            Says("x_with_y_in_park", rides, EffectName(effect)), Lead);
    }

    /// <summary>
    /// Used only in texts chosen when UpgradeLevel is above 0, so no stage 0 is ever named.
    /// </summary>
    private static QuestText Stage => (about, _) => Localization.Format(Localization.Key("stage_x"), Localization.Integer(about.UpgradeLevel));

    private static QuestText EffectName(AttractionSpecialEffectType effect) => (_, _) => effect.ToLocalizedString();

    /// <summary>
    /// All is true for an empty list, so without the Count test a ride that has no effects would
    /// pass as having them all. Two unlocked out of three fails; three out of three passes.
    /// </summary>
    private static bool HasAllEffects(RideBuilding ride) => ride.SpecialEffects.Count > 0 && ride.SpecialEffects.All(static effect => effect.IsUnlocked);

    /// <summary>
    /// Takes any object so that a deed's Thing can be passed as it is: null or something other than
    /// a building is simply no match. The type must be equal, not just share a bit, and the
    /// subject's own conditions come on top.
    /// </summary>
    private static bool IsRide(object? thing, BuildingType type, QuestSubject about) =>
        thing is Building building && building.BuildingProperties.BuildingType == type && about.Fits(building.BuildingProperties);

    /// <summary>
    /// Gives false when no fitting ride needs anything, which lets the way in Supply go on to
    /// GoToRide. The window opened is the general supply mode and isn't told which ride was
    /// reached.
    /// </summary>
    private static bool GoToHungryRide(WayFinder guide, BuildingType type, QuestSubject about) => guide.GoTo<RideBuilding>(
        ride => IsRide(ride, type, about) && ride.NeedsModule.RequiredNeeds > 0, arrived: _ => guide.Open(new SupplyModePopupRequest()));

    /// <summary>One that isn't finished yet comes first.</summary>
    private static bool GoToRide(WayFinder guide, BuildingType type, QuestSubject about) =>
        guide.GoTo<Building>(
            building => IsRide(building, type, about),
            building => building.BuildingUpgradeModule is { IsMaxLevel: false },
            building =>
            {
                // One that waits for its story has nothing else to say.
                if (building is not RideBuilding ride || !ride.TryTellStory()) guide.Open(new BuildingPopupRequest(building));
            })
        || guide.Unpack(building => building.BuildingType == type && about.Fits(building))
        || guide.BuyBuilding(building => building.BuildingType == type && about.Fits(building))
        || guide.Buy(ContentTab.Special);

    /// <summary>Attractions and roller coasters are asked for the same things.</summary>
    private sealed record RideQuests(BuildingType Ride, string Noun)
    {
        /// <summary>
        /// All of these are required, so an initializer that forgets one fails to compile instead
        /// of putting the default QuestType into the table.
        /// </summary>
        public required QuestType Build { get; init; }

        public required QuestType Have { get; init; }

        public required QuestType BuildStage { get; init; }

        public required QuestType HaveStages { get; init; }

        public required QuestType BuildAllStages { get; init; }

        public required QuestType HaveAllStages { get; init; }

        public required QuestType BuildSpecificStage { get; init; }

        public required QuestType Supply { get; init; }

        /// <summary>
        /// Counts only when the subject names a Building, as does AddSpecificEffect; Supply does
        /// without one.
        /// </summary>
        public required QuestType SupplySpecific { get; init; }

        public required QuestType AddMusic { get; init; }

        public required QuestType HaveMusic { get; init; }

        public required QuestType AddShow { get; init; }

        public required QuestType HaveShows { get; init; }

        /// <summary>
        /// The subject's EffectType narrows this one, and without it any added effect counts.
        /// </summary>
        public required QuestType AddSpecificEffect { get; init; }

        public required QuestType HaveAllEffects { get; init; }

        /// <summary>
        /// Asks for both the last stage and all effects on the same ride.
        /// </summary>
        public required QuestType HaveComplete { get; init; }
    }
}
