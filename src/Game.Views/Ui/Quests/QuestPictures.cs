/*
 * Chooses the sprite for a wish goal or a quest in two steps. Find looks at the subject and
 * returns the picture of the thing it names, or null if it names none. Only then does a sign for
 * the kind of task stand in: a goal's kind supplies its own, while a quest's type goes through a
 * table and, failing that, through the words in its name. For a goal, an age missing from the
 * subject is first filled in from the kind, on a copy, so the goal's own properties stay as they
 * are.
 */
using Brambleholt.Presentation;

namespace Brambleholt.Ui;

/// <summary>What stands for a quest: the very thing if it names one, else a sign for what is to be done.</summary>
public static class QuestPictures
{
    /// <param name="island">Where the player is: it is built there.</param>
    public static Sprite Get(WishGoal goal, Island? island) =>
        Find(goal.Properties.Subject with { Age = goal.Properties.Subject.Age ?? goal.Kind.ShownAge }, island) ?? Sprites.Get(goal.Kind.Sign(goal.Properties.Subject));

    /// <summary>
    /// Types not in the table fall to GetSignByName, where the first matching word wins. A name
    /// with both "Attraction" and "Upgrade" in it gets the attraction sign, so the order of those
    /// tests matters. No island is passed here, unlike for a wish goal.
    /// </summary>
    public static Sprite Get(QuestProperties quest) => Find(quest.Subject) ?? Sprites.Get(quest.QuestType switch
    {
        QuestType.CollectProfit or QuestType.CollectEntranceProfit or QuestType.CollectBoostedProfit => "currency/Cash",
        QuestType.CollectAppeal or QuestType.CollectBoostedAppeal or QuestType.CollectAttractionAppeal or QuestType.ReachAppealLevel => "currency/Appeal",
        QuestType.ReachXPLevel => "currency/XP",
        QuestType.SpendGold or QuestType.Speedup => "currency/Gold",
        QuestType.OpenFreeChest or QuestType.OpenSilverChest or QuestType.OpenChallengeChest => "currency/SilverKey",
        QuestType.BuyExpansions => "ui/sign/land",
        QuestType.WaterFlowers => "ui/sign/wateringcan",
        QuestType.CleanTrash or QuestType.CleanPark or QuestType.EmptyTrashcan => "ui/sign/trash",
        QuestType.GuideVisitors => "ui/sign/signpost",
        QuestType.HelpGuests or QuestType.HelpAngryGuests or QuestType.TapGuests or QuestType.TapUniqueGuests => "ui/sign/face",
        QuestType.FeedAnimals or QuestType.FeedSpecificSpecies => "ui/sign/foodtray",
        QuestType.AddHabitatObject or QuestType.HaveTotalHabitatObjects => "ui/sign/toy",
        QuestType.PlayDaysStreak or QuestType.PlaySessions or QuestType.PlayMinutes or QuestType.PlayFiveMinuteSessions => "ui/sign/calendar",
        QuestType.WatchDailyQuestVideos or QuestType.WatchMovieTheaterVideo or QuestType.WatchStoryChapterVideo or QuestType.WatchCutTimeInHalfVideo => "ui/sign/video",
        QuestType.PlayInGiftShop => "ui/sign/gift",
        _ => GetSignByName(quest.QuestType.ToString()),
    });

    /// <summary>
    /// Goes from the most definite to the least: building, resident, decoration, type of habitat
    /// object, currency. A subject that names several gets the first of them, so moving a line
    /// changes pictures.
    /// </summary>
    private static Sprite? Find(QuestSubject subject, Island? island = null)
    {
        if ((subject.Building ?? subject.Picture) is { } building) return Sprites.Get($"building/{building.BaseKey}");
        // A habitat object goes before an animal. The cast only gives both sides of ?? a common
        // type.
        if ((subject.HabitatObject ?? (HabitatGridObjectProperties?)subject.FirstAnimal) is { } resident) return Sprites.Get(LocalPicture.Of(resident, island));
        if (subject.DecorationType is { } decoration) return DecorationSpriteAssetCollection.GetAsset(decoration);
        if (subject.HabitatObjectType is { } type)
        {
            return Sprites.Get(type switch
            {
                HabitatObjectType.SleepingHut => "ui/sign/hut",
                HabitatObjectType.Decoration => "ui/sign/leaf",
                _ => "ui/sign/toy",
            });
        }

        // Null is a proper answer here: it tells both Get methods to fall back on a sign.
        return subject.Currency is { } currency ? CurrencySpriteAssetCollection.GetCurrencySprite(currency) : null;
    }

    /// <summary>Kinds that come in many forms, as for each rarity.</summary>
    private static string GetSignByName(string type) =>
        type.Contains("Coaster") ? "ui/sign/coaster"
        : type.Contains("Attraction") || type.Contains("Parts") ? "ui/sign/attraction"
        : type.Contains("Upgrade") ? "ui/sign/upgrade"
        : type.Contains("Decoration") ? "ui/sign/fountain"
        : type.Contains("Breed") || type.Contains("Animal") || type.Contains("Species") || type.Contains("Cards") ? "ui/sign/paw"
        : type.Contains("Player") || type.Contains("Friend") || type.Contains("Like") ? "ui/sign/people"
        : "ui/sign/shop";
}
