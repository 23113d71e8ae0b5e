/*
 * Numbers the kinds of events, leagues, medals and quest looks, and the actions that events
 * reward. ActionType and MilestonesEventCurrencyInfoItemType are matched by member name when their
 * texts are looked up, so a member they share must be renamed in both.
 */
namespace Brambleholt.Kinds;

/// <summary>
/// The families are interleaved, as ParkFestival holds 0, 1, 7, 8 and 9, so a range of numbers
/// can't tell them apart.
/// </summary>
public enum MilestonesEventType
{
    ParkFestivalDefault = 0,
    ParkFestivalFaunaFestival = 1,
    AdventureLandPolarExpedition = 2,
    AdventureLandOrientTales = 3,
    AdventureLandRainforestRumble = 4,
    MiningMadnessDefault = 6,
    ParkFestivalFeatherFlight = 7,
    ParkFestivalMarineMarvels = 8,
    ParkFestivalSavannaSafari = 9,
    AdventureLandHolidaySeason = 10,
    AdventureLandLoveSeason = 11,
    AdventureLandSpringSeason = 12,
}

public enum AdventCalendarEventType
{
    GiveawaySpecial = 0,
}

public enum LeaderboardEventType
{
    ParkTournament = 0,
}

public enum LeaderboardLeagueType
{
    Bronze = 0,
    Silver = 1,
    Gold = 2,
    Diamond = 3,
}

/// <summary>
/// Not in step with the leagues: Bronze is 1 here but 0 there, so a cast between them lands one
/// off.
/// </summary>
public enum LeaderboardMedalType
{
    Variable = 0,
    Bronze = 1,
    Silver = 2,
    Gold = 3,
}

public enum DailyQuestsVisualisationType
{
    Default = 0,
}

public enum StoryChapterVisualisationType
{
    Default = 0,
    RollerCoaster = 1,
}

/// <summary>What a player does that an event can reward.</summary>
public enum ActionType
{
    CollectAppeal = 0,
    CollectProfit = 1,
    BuildDecorations = 2,
    FulfillAttractionNeeds = 3,
    WaterFlowers = 4,
    EmptyTrashCans = 5,
    GuideVisitors = 6,
    CleanPark = 7,
    UpgradeFacilities = 8,
    HelpGuests = 9,
    HelpAngryGuests = 10,
    FulfillAnimalNeeds = 11,
}

/// <summary>The same as an event lists it to the player; numbered on its own.</summary>
public enum MilestonesEventCurrencyInfoItemType
{
    CollectAppeal = 0,
    CollectProfit = 1,
    BuildDecorations = 2,
    FulfillAttractionNeeds = 3,
    WaterFlowers = 4,
    EmptyTrashCans = 5,
    /// <summary>
    /// Has no matching action and so needs its own arm for its text. From here on the numbers run
    /// one ahead of ActionType.
    /// </summary>
    OpenChests = 6,
    GuideVisitors = 7,
    CleanPark = 8,
    UpgradeFacilities = 9,
    HelpGuests = 10,
    HelpAngryGuests = 11,
    FulfillAnimalNeeds = 12,
}
