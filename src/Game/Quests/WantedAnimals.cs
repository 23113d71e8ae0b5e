namespace Brambleholt.Quests;

/// <summary>Which animals the player is asked for just now, by a wish or by a story.</summary>
public static class WantedAnimals
{
    /// <summary>Whoever asks for no particular kind is content with all, and wants none more than others.</summary>
    public static IReadOnlyList<QuestSubject> Find(WishManager wishes, StoryManager stories) =>
    [
        .. wishes.Wishes.Select(wish => wish.Current).OfType<WishGoal>()
            .Where(goal => goal is { State: QuestState.InProgress, Type: ObjectiveType.AddAnimal or ObjectiveType.TotalAnimals })
            .Concat<Quest>(stories.Active.SelectMany(story => story.ActiveChapter?.ActiveTask?.Quests ?? [])
                .Where(quest => quest is { State: QuestState.InProgress, QuestType: QuestType.AddSpecificAnimal or QuestType.AddAnimal or QuestType.HaveTotalAnimals }))
            .Select(quest => quest.Properties.Subject)
            .Where(subject => subject.AnySpecies is not null || subject.Rarity is not null || subject.BiomeType is { } biome && biome != HabitatBiomeType.Any),
    ];
}
