/*
 * Maps each AchievementType to one shared MedalKind with its texts, the way to show and the rule
 * for earning. Deed kinds set Deed and Read: DeedMedal compares the deed's type first, then Read
 * decides whether it fits and what goes into the entry. Ladder kinds set Counted instead, and
 * LadderMedal follows the count of that quest. JournalManager chooses the medal class by whether
 * Deed is null, so a kind needs exactly one of the two. Goal is worded from the medal's settings,
 * Text from an entry already written.
 */
using static Brambleholt.Support.Localization;

namespace Brambleholt.Quests;

/// <summary>What one kind of medal is for: a deed that fits, or a count that climbs a ladder; what to do for it, and what the journal says then.</summary>
/// <param name="Goal">Before it is earned.</param>
/// <param name="Way">Null where there is nothing to show.</param>
public sealed record MedalKind(Func<MedalProperties, ILocalizedString> Goal, Func<JournalEntry, ILocalizedString> Text, Func<MedalProperties, Way>? Way = null)
{
    /// <summary>
    /// Filled once, when the type is first used. The ladder lines look up QuestKinds while it is
    /// being filled, so a quest kind missing there fails the whole table and not just one medal.
    /// The instances are shared by all medals of a type and must keep no state of their own.
    /// </summary>
    private static readonly Dictionary<AchievementType, MedalKind> Kinds = new()
    {
        [AchievementType.BuildBuilding] = new(
            medal => Format(Key("add_0_to_your_zoo"), Building(medal)),
            entry => Format(Key("you_built_0_guests_love_it"), Name(entry)),
            medal => guide => guide.BuyBuilding(medal.Subject.Fits))
        {
            // Writes down the kind of building and not the building itself. The amount stays 0, as
            // the text has no number to show.
            Deed = DeedType.BuildingBuilt,
            Read = (medal, deed) => deed.Thing is Building { BuildingProperties: var kind } && medal.Subject.Fits(kind) ? (kind, 0) : null,
        },
        [AchievementType.UpgradeBuilding] = new(
            medal => medal.Subject.UpgradeLevel > 0 ? Format(Key("upgrade_x_to_y"), Building(medal), Format(Key("level_x"), Integer(medal.Subject.UpgradeLevel)))
                : Format(Key("upgrade_x_to_max_level"), Building(medal)),
            entry => Format(Key(entry.Properties.Subject.UpgradeLevel > 0 ? "0_has_reached_level_1" : "0_has_reached_its_maximum_level_peak_quality"), Name(entry)),
            medal => guide => QuestKinds.GoToUpgrade(guide, building => medal.Subject.Fits(building.BuildingProperties)) || guide.Buy(ContentTab.Facilities))
        {
            // The level goes along as the amount. All three conditions must hold, or the null
            // tells DeedMedal to write nothing.
            Deed = DeedType.BuildingUpgraded,
            Read = (medal, deed) => deed.Thing is Building building
                && medal.Subject.Fits(building.BuildingProperties)
                && IsHighEnough(medal.Subject, building)
                    ? (building.BuildingProperties, building.Level)
                    : null,
        },
        [AchievementType.AddAnimal] = new(
            medal => Format(Key("add_0_to_your_zoo"), OfRarity(medal, Key("animal$1"))),
            entry => Format(Key(entry.Thing is AnimalProperties { Rarity: Rarity.Legendary } ? "today_you_welcomed_0_to_your_zoo" : "0_joined_your_zoo"), KindName(entry)),
            medal => guide => QuestKinds.GoToNewAnimal(guide, medal.Subject))
        {
            // The three animal kinds below share this reader too; the deed's type alone tells
            // adding, breeding, growing up and releasing apart.
            Deed = DeedType.AnimalAdded,
            Read = ReadAnimal,
        },
        [AchievementType.BreedAnimal] = new(
            medal => NameRarity(medal, Key("baby_born_in_zoo")),
            entry => Format(Key("so_cute_baby_0_was_born_in_your_zoo_today"), Name(entry)),
            _ => QuestKinds.GoToNursery)
        {
            Deed = DeedType.AnimalBred,
            Read = ReadAnimal,
        },
        [AchievementType.MatureAnimal] = new(
            medal => NameRarity(medal, Key("baby_matures_to_adulthood")),
            entry => Format(Key("they_grow_up_so_fast_0_has_reached_adulthood"), Name(entry)),
            _ => QuestKinds.GoToGrowing)
        {
            Deed = DeedType.AnimalMatured,
            Read = ReadAnimal,
        },
        [AchievementType.ReleaseAnimal] = new(
            _ => Key("release_an_animal_to_the_wild"),
            entry => Format(Key("0_was_released_to_the_wild_good_luck_0"), Name(entry)),
            _ => QuestKinds.Find(QuestType.ReleaseAnimals)!.Way!(QuestSubject.Anything))
        {
            // The way is borrowed from the release quest with a subject that names nothing
            // special, so the medal's own subject plays no part in it.
            Deed = DeedType.AnimalReleased,
            Read = ReadAnimal,
        },
        [AchievementType.OpenChest] = new(
            medal => Key(GetChestText(medal, "open_a_silver_chest", "open_a_golden_chest", "open_a_diamond_chest", "open_a_chest")),
            entry => Key(GetChestText(
                entry.Properties,
                "a_small_treat_you_opened_a_silver_chest_today",
                "rewards_incoming_you_opened_a_golden_chest_today",
                "shiny_treasures_await_you_opened_a_diamond_chest_today",
                "a_small_treat_you_opened_a_silver_chest_today")),
            _ => guide => guide.Buy(ContentTab.Chests))
        {
            // Without a chest type the medal takes the opened one, and so fits: for a golden
            // chest, null becomes Golden and matches, while Silver does not. The pair (null, 0)
            // still counts as earned, with no thing to name; a plain null earns nothing.
            Deed = DeedType.ChestOpened,
            Read = (medal, deed) => deed.Detail is ChestType type && (medal.ChestType ?? type) == type ? (null, 0) : null,
        },
        [AchievementType.CompleteMilestonesEvent] = new(
            medal => Key(medal.IsForGoldPass ? "complete_a_game_event_with_the_gold_pass" : "complete_a_game_event"),
            entry => Format(
                Key(entry.Properties.IsForGoldPass
                    ? "congratulations_you_completed_0_with_a_gold_pass"
                    : "congratulations_you_completed_0"),
                Literal(entry.Title)),
            _ => SeeWhatIsOn)
        {
            // The type test binds tighter than the comparison, so both sides must agree: a gold
            // pass medal needs the gold pass, and a medal for the free one isn't earned with gold.
            Deed = DeedType.FestivalCompleted,
            Read = (medal, deed) => medal.IsForGoldPass == deed.Detail is FestivalPass.Gold ? (deed.Thing, 0) : null,
        },
        [AchievementType.CompleteAdventCalendarEvent] = new(
            _ => Key("complete_a_calendar"), entry => Format(Key("you_opened_all_gifts_in_0"), Literal(entry.Title)), _ => SeeWhatIsOn)
        {
            // There is nothing to compare, so each completed calendar earns it.
            Deed = DeedType.CalendarCompleted,
            Read = (_, deed) => (deed.Thing, 0),
        },
        [AchievementType.ReachXPLevel] = Ladder("your_zoo_has_reached_xp_level_0", QuestType.ReachXPLevel, _ => Format(Key("increase_0"), Key("xp_level"))),
        [AchievementType.ReachAppealLevel] = Ladder("your_zoo_has_reached_popularity_level_0", QuestType.ReachAppealLevel, _ => Format(Key("increase_0"), Key("appeal_level"))),
        [AchievementType.ReceiveLikes] = Ladder("other_players_love_your_zoo_you_have_reached_0_likes", QuestType.LikesReceived, _ => Key("receive_likes_from_other_players")),
        [AchievementType.PlayDaysStreak] = Ladder("you_have_built_a_0_day_streak_lets_see_how_far_you_can_go", QuestType.PlayDaysStreak, _ => Key("play_days_in_a_row")),
        [AchievementType.GuideVisitors] = Ladder("good_job_you_guided_0_guests_to_what_they_were_looking_for", QuestType.GuideVisitors, _ => Key("guide_visitors_successfully")),
        [AchievementType.WaterFlowers] = Ladder("your_flowers_are_blooming_happily_you_have_watered_0_flowers_already", QuestType.WaterFlowers, _ => Key("quest_water_flowers")),
        [AchievementType.BuyExpansions] = Ladder("your_zoo_keeps_growing_bigger_0_expansions_opened_so_far", QuestType.BuyExpansions, _ => Key("buy_expansions")),
    };

    /// <summary>
    /// Null for ladders, which is how JournalManager tells them apart. Where it is set, Read must
    /// be set as well, since DeedMedal calls it without a check.
    /// </summary>
    public DeedType? Deed { get; private init; }

    /// <summary>What such a deed was about, and how much; null when it earns nothing.</summary>
    public Func<MedalProperties, Deed, (object? Thing, long Amount)?>? Read { get; private init; }

    /// <summary>The quest that counts the same.</summary>
    public QuestType? Counted { get; private init; }

    /// <summary>
    /// Throws for a type without a line in the table. Medals ask for their kind while they are
    /// constructed, so a new AchievementType needs its line before any medal uses it.
    /// </summary>
    public static MedalKind Get(AchievementType type) => Kinds[type];

    /// <summary>
    /// Leads to the building that serves as festival ground and presses it on arrival, so that its
    /// own reaction to a press follows. Festivals and calendars share this way.
    /// </summary>
    private static bool SeeWhatIsOn(WayFinder guide) =>
        guide.GoTo<ZooEntrancePlazaBuilding>(static building => building.IsFestivalGround, arrived: static ground => ground.OnPressed());

    /// <summary>
    /// The entry's amount is the step that was reached, not the count at that moment: a jump from
    /// 40 to 120 over the steps 50 and 100 reads 50. The quest's way is looked up once, here; if it
    /// has none, the medal has none either and CanShowWay is false.
    /// </summary>
    private static MedalKind Ladder(string text, QuestType counted, Func<MedalProperties, ILocalizedString> goal) =>
        new(goal, entry => Format(Key(text), Integer(entry.Amount)), QuestKinds.Find(counted)!.Way is { } way ? medal => way(medal.Subject) : null) { Counted = counted };

    /// <summary>
    /// A deed may carry a living animal or merely its kind, and either is reduced to its properties
    /// for the comparison. The thing itself is handed on, so an animal isn't replaced by its kind
    /// before the entry is made.
    /// </summary>
    private static (object? Thing, long Amount)? ReadAnimal(MedalProperties medal, Deed deed) =>
        (deed.Thing as AnimalProperties ?? (deed.Thing as Animal)?.Properties) is { } kind && medal.Subject.Fits(kind) ? (deed.Thing, 0) : null;

    /// <summary>
    /// A wanted level must be met exactly: with 3, the upgrade to 3 earns the medal and the one to
    /// 4 doesn't earn it again. Level 0 means that none is named, and then the maximum counts if
    /// the medal asks for it. With neither setting nothing is earned.
    /// </summary>
    private static bool IsHighEnough(QuestSubject wanted, Building building) =>
        wanted.UpgradeLevel > 0 ? building.Level == wanted.UpgradeLevel : wanted.IsMaxUpgradeLevel && building.BuildingUpgradeModule is { IsMaxLevel: true };

    /// <summary>
    /// The last text stands in for a medal without a chest type, and for a type that isn't among
    /// the three.
    /// </summary>
    private static string GetChestText(MedalProperties medal, string silver, string golden, string diamond, string any) =>
        medal.ChestType switch { ChestType.Silver => silver, ChestType.Golden => golden, ChestType.Diamond => diamond, _ => any };

    /// <summary>
    /// A subject without a building type, or with another one, gets the general word. The rarity is
    /// put around whichever word was chosen.
    /// </summary>
    private static ILocalizedString Building(MedalProperties medal) => OfRarity(medal, medal.Subject.BuildingType switch
    {
        BuildingType.Commercial => Key("facility$1"),
        BuildingType.Attraction => Key("attraction$1"),
        BuildingType.RollerCoaster => Key("roller_coaster$1"),
        _ => Key("building$1"),
    });

    /// <summary>
    /// Without a rarity the name is passed through unchanged.
    /// </summary>
    private static ILocalizedString OfRarity(MedalProperties medal, ILocalizedString name) => medal.Subject.Rarity is { } rarity ? rarity.ToLocalizedString(name) : name;

    /// <summary>For each rarity there is another medal.</summary>
    private static ILocalizedString NameRarity(MedalProperties medal, ILocalizedString goal) =>
        medal.Subject.Rarity is { } rarity ? Format("{0} ({1})", goal, rarity.ToLocalizedString()) : goal;

    /// <summary>
    /// An animal's own name comes first; an empty one falls back to the kind, which also serves
    /// buildings. AnimalName must not be null, since its length is read unchecked.
    /// </summary>
    private static ILocalizedString Name(JournalEntry entry) => entry.AnimalName.Length > 0 ? Literal(entry.AnimalName) : KindName(entry);

    /// <summary>
    /// Anything else, null included, gives an empty text, so that formatting goes on without a
    /// name.
    /// </summary>
    private static ILocalizedString KindName(JournalEntry entry) => entry.Thing switch
    {
        BuildingProperties building => building.LocalizedName,
        AnimalProperties animal => animal.LocalizedName,
        _ => LiteralEmpty,
    };
}
