/*
 * Describes the places for a festival's quests and the quests that can fill them, both read from
 * the configuration. A place names the difficulties it accepts, a quest its own difficulty, the
 * level from which it may come and its reward. FestivalTasks matches the two and asks GetTarget
 * how much the player has to do.
 */
namespace Brambleholt.Events;

/// <summary>
/// Each is a bit of its own, so a place can accept several: Easy and Medium make 3, which lets in 1
/// and 2 but not 4. A quest with None would fit everywhere, as HasFlag is true for 0.
/// </summary>
[Flags]
public enum EventTaskDifficulty
{
    None = 0,
    Easy = 1,
    Medium = 2,
    Hard = 4,
    All = Easy | Medium | Hard,
}

/// <param name="Difficulties">Of the quests that it may hold.</param>
/// <param name="IsOngoing">The next quest follows when one is done, not at midnight.</param>
/// <param name="PauseMinutes">Between two quests.</param>
public sealed record FestivalTaskProperties(string Identifier, EventTaskDifficulty Difficulties, bool IsOngoing, int PauseMinutes)
{
    public const string DailyType = "milestonesEventDailyTask";
    public const string OngoingType = "milestonesEventOngoingTask";

    /// <summary>
    /// Daily places come first, then the ongoing ones, and FestivalTasks.All keeps that order.
    /// </summary>
    public static IReadOnlyList<FestivalTaskProperties> ReadAll(IPropertyDictionary section) =>
    [
        .. section.GetAllNestedPropertyDictionariesWithType(DailyType, static task => Read(task, isOngoing: false)),
        .. section.GetAllNestedPropertyDictionariesWithType(OngoingType, static task => Read(task, isOngoing: true)),
    ];

    /// <summary>
    /// The key of the section becomes the identifier under which the place is saved, so renaming it
    /// makes a saved place a lost one. Only ongoing places need a pause in the configuration.
    /// </summary>
    private static FestivalTaskProperties Read(IPropertyDictionary task, bool isOngoing) =>
        new(task.BaseKey, task.GetProperty<EventTaskDifficulty>("difficulties"), isOngoing, isOngoing ? task.GetProperty<int>("cooldownInMinutes") : 0);
}

/// <summary>Something that any festival may ask for. It asks for more with each level.</summary>
public sealed class FestivalQuestProperties(IPropertyDictionary section, BuildingPropertiesList buildings, HabitatGridObjectPropertiesList habitatGridObjects)
    : QuestProperties(section, buildings, habitatGridObjects)
{
    private readonly int _target = section.GetProperty<int>("target");
    private readonly float _targetPerLevel = section.GetProperty<float>("targetLevelMultiplier");

    public EventTaskDifficulty Difficulty { get; } = section.GetProperty<EventTaskDifficulty>("difficulty");

    /// <summary>Of the festival's own money.</summary>
    public int Reward { get; } = section.GetProperty<int>("reward");

    /// <summary>
    /// The level itself is enough.
    /// </summary>
    public int UnlockLevel { get; } = section.GetProperty<int>("playerUnlockLevel");

    public static IReadOnlyList<FestivalQuestProperties> ReadAll(
        IPropertyDictionaryRoot root, BuildingPropertiesList buildings, HabitatGridObjectPropertiesList habitatGridObjects) =>
        root.GetPropertyDictionary("festivalQuests").GetAllNestedPropertyDictionariesWithType(
            "festivalQuest", quest => new FestivalQuestProperties(quest, buildings, habitatGridObjects));

    /// <summary>
    /// The part for the level is cut off, not rounded: a target of 10 with 0.5 for each level gives
    /// 10 + 3 = 13 at level 7.
    /// </summary>
    public long GetTarget(int level) => _target + (int)(_targetPerLevel * level);
}
