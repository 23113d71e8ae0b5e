/*
 * Turns what happens to currencies, levels, quests, tutorials, films and festivals into named
 * events with their values. Most methods go through Tell, which sends to both sinks; the two for
 * currencies leave the choice to the caller, and Fault goes to the in-house sink alone. Some names
 * are put together from a deed, so the caller's word becomes part of the event: Story with
 * "story_chapter_task" and "completed" sends "story_chapter_task_completed". These strings are
 * what the sinks receive, so a changed one is a different event to them.
 */
namespace Brambleholt.Reporting;

/// <summary>Economy, levels and time.</summary>
public static partial class Analytics
{
    public static void EarnVirtualCurrency(
        string currencyName, CurrenciesEarnedReason earnedReason, long amount, long currentTotal, AnalyticsSinks sinks)
    {
        // Nothing was earned, so nothing is told. Only an exact 0 is held back; a negative amount
        // would go out as it is.
        if (amount == 0) return;
        LogEvent("earn_virtual_currency", sinks,
            With("virtual_currency_name", currencyName), With("value", amount), With("item_name", earnedReason), With("total", currentTotal));
    }

    /// <summary>
    /// Unlike earning, spending sends no total. The amount goes out with the sign it came with, as
    /// the event's name already tells the direction.
    /// </summary>
    public static void SpendVirtualCurrency(string currencyName, CurrenciesSpentReason spentReason, long amount, AnalyticsSinks sinks)
    {
        if (amount == 0) return;
        LogEvent("spend_virtual_currency", sinks,
            With("virtual_currency_name", currencyName), With("value", amount), With("item_name", spentReason));
    }

    /// <summary>
    /// Sends two events for one level: the first with the level alone, the second with the minutes
    /// played up to it. Call it once for each level reached, as nothing here holds back a repeat.
    /// </summary>
    public static void LevelUp(int newLevel, long totalMinutesPlayed)
    {
        Tell("level_up", With("level", newLevel));
        Tell("level_stats", With("level", newLevel), With("minutes_played", totalMinutesPlayed));
    }

    public static void LeaderboardScorePosted(long score, int level) => Tell("post_score", With("score", score), With("level", level));

    /// <summary>
    /// The number is widened to long, so that sinks get the same type as for other whole numbers
    /// such as scores and amounts.
    /// </summary>
    public static void OtherGameSeen(uint ad) => Tell("ad_impression", With("ad_id", (long)ad));

    public static void OtherGameOpened(uint ad) => Tell("ad_click", With("ad_id", (long)ad));

    public static void Engagement(long milliseconds) => Tell("ov_engagement", With("value", milliseconds));

    /// <summary>
    /// One call stands for one completion: delta is fixed at 1, and total is the count that the
    /// caller has kept, this one included or not as he passes it.
    /// </summary>
    public static void QuestCompleted(string questName, long target, int total)
    {
        Tell("quest_completed", With("quest", questName), With("delta", 1), With("abs_value", total));
        // The target is part of the achievement, so one quest with several targets gives several:
        // "feed" with 10 and with 50 become "feed_10" and "feed_50".
        Tell("unlock_achievement", With("achievement_id", $"{questName}_{target}"));
    }

    /// <summary>
    /// Has the same values as the completion but no achievement, which was told when the quest was
    /// completed.
    /// </summary>
    public static void QuestRewardClaimed(string questName, int total) =>
        Tell("quest_reward_claimed", With("quest", questName), With("delta", 1), With("abs_value", total));

    public static void DailyQuestCompleted(string identifier) => Tell("daily_quest_completed", With("daily_quest", identifier));

    public static void DailyQuestClaimed(string identifier) => Tell("daily_quest_reward_claimed", With("daily_quest", identifier));

    /// <param name="part">Of the story: "story_chapter", "story_chapter_task" or "story_chapter_task_quest".</param>
    /// <param name="deed">As in "started" or "completed".</param>
    public static void Story(string part, string deed, string identifier, int chapterIndex, int taskIndex = 0) => Tell(
        $"{part}_{deed}", With(part, identifier), With("story_chapter_index", chapterIndex), With("story_chapter_task_index", taskIndex),
        With("story_chapter_task_quest_index", part == "story_chapter_task_quest" ? 1 : 0));

    /// <summary>
    /// Total goes out as abs_value beside a delta of 1, as with quests. The step is optional and
    /// decides which further values go along.
    /// </summary>
    public static void Tutorial(string eventName, TutorialIdentity tutorial, int total, int? step)
    {
        List<KeyValuePair<string, object?>> values =
        [
            With("type", tutorial.Type), With("sequence_number", tutorial.SequenceNumber), With("tutorial_number", tutorial.TutorialNumber),
            With("delta", 1), With("abs_value", total),
        ];
        // Null adds neither value, 0 adds only tutorial_event_number, and 3 adds both. The second
        // check needs no test for null, since null > 0 is false in C#.
        if (step is not null) values.Add(With("tutorial_event_number", step));
        if (step > 0) values.Add(With("step", step));
        Tell(eventName, [.. values]);
    }

    /// <param name="source">None for films that nobody asked for.</param>
    public static void FilmEvent(string eventName, VideoSource? source, int total)
    {
        // Without a source the key is left out altogether, so that sinks don't get a video_source
        // that is null.
        if (source is null) Tell(eventName, With("delta", 1), With("abs_value", total));
        else Tell(eventName, With("video_source", source), With("delta", 1), With("abs_value", total));
    }

    /// <summary>
    /// Carries the same two keys as EventCompleted, so that a start can be matched with its end.
    /// </summary>
    public static void EventStarted(string eventIdentifier, EventType eventType) =>
        Tell("event_started", With("event_id", eventIdentifier), With("event_type", eventType));

    public static void EventCompleted(string eventIdentifier, EventType eventType) =>
        Tell("event_completed", With("event_id", eventIdentifier), With("event_type", eventType));

    /// <param name="deed">As in "reached" or "completed".</param>
    public static void FestivalMilestone(string deed, string eventIdentifier, EventType eventType, string milestone) =>
        Tell($"event_milestone_{deed}", With("event_id", eventIdentifier), With("event_type", eventType), With("milestone", milestone));

    /// <param name="deed">As in "started", "completed" or "reward_claimed".</param>
    public static void FestivalTask(string deed, string eventIdentifier, EventType eventType, string quest) =>
        Tell($"event_milestones_event_task_quest_{deed}", With("event_id", eventIdentifier), With("event_type", eventType), With("milestones_event_task_quest", quest));

    public static void GoldPassPurchased(string eventIdentifier, bool isLastChance) =>
        Tell("gold_pass_purchased", With("event_id", eventIdentifier), With("is_last_chance", isLastChance));

    /// <summary>
    /// Sent as one event with the screen's two sides joined in a text: 1920 by 1080 gives
    /// "1920x1080".
    /// </summary>
    public static void DeviceInfo(DeviceInfo deviceInfo) => LogEvent("device_info", AnalyticsSinks.Both,
        With("device_model", deviceInfo.DeviceModel),
        With("graphics_device_name", deviceInfo.GraphicsDeviceName),
        With("graphics_memory_size", deviceInfo.GraphicsMemorySize),
        With("system_memory_size", deviceInfo.SystemMemorySize),
        With("resolution", $"{deviceInfo.ScreenWidth}x{deviceInfo.ScreenHeight}"));

    /// <summary>The log has it already.</summary>
    public static void Fault(string kind, string text) =>
        LogEvent("fault", AnalyticsSinks.InHouse, With("kind", kind), With("text", text), With("version", OMBGameVersion.Current));
}
