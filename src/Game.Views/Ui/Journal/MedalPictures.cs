/*
 * Finds the sprite for a medal or a journal entry, and the text key for a kind of medal. An entry
 * is matched first by its thing; only without a building or animal does its achievement type
 * decide, with a trophy for the types not listed.
 */
namespace Brambleholt.Ui;

public static class MedalPictures
{
    /// <summary>
    /// The path is made from the enum member's name, so Gold gives ui/sign/medal/gold; renaming a
    /// member changes which sprite is looked up.
    /// </summary>
    public static Sprite Get(LeaderboardMedalType medal) => Sprites.Get($"ui/sign/medal/{medal.ToString().ToLowerInvariant()}");

    /// <summary>The very building or animal, else a sign for the deed.</summary>
    public static Sprite Get(JournalEntry entry) => entry.Thing switch
    {
        BuildingProperties building => Sprites.Get($"building/{building.BaseKey}"),
        AnimalProperties animal => Sprites.Get(animal.PictureName),
        _ => Sprites.Get(entry.Properties.Type switch
        {
            AchievementType.ReachXPLevel => "currency/XP",
            AchievementType.ReachAppealLevel => "currency/Appeal",
            AchievementType.OpenChest => $"chest/{entry.Properties.ChestType ?? ChestType.Silver}",
            AchievementType.ReceiveLikes => "ui/sign/like",
            AchievementType.PlayDaysStreak => "ui/sign/flame",
            AchievementType.GuideVisitors => "ui/sign/signpost",
            AchievementType.WaterFlowers => "ui/sign/wateringcan",
            AchievementType.BuyExpansions => "ui/sign/land",
            AchievementType.CompleteAdventCalendarEvent => "ui/sign/calendar",
            _ => "ui/sign/trophy",
        }),
    };

    /// <summary>
    /// Values other than the three metals share climbing_medals.
    /// </summary>
    public static string GetName(LeaderboardMedalType medal) => medal switch
    {
        LeaderboardMedalType.Gold => "gold_medals",
        LeaderboardMedalType.Silver => "silver_medals",
        LeaderboardMedalType.Bronze => "bronze_medals",
        _ => "climbing_medals",
    };
}
