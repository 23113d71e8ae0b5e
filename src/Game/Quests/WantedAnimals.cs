namespace Brambleholt.Quests;

/// <summary>Which animals the player is asked for just now, by a wish or by a story.</summary>
/// <remarks>Whoever asks for no particular kind is content with all, and wants none more than others.</remarks>
public static class WantedAnimals
{
    /// <summary>To move in.</summary>
    public static IReadOnlyList<QuestSubject> Find(WishManager wishes, StoryManager stories) =>
        Find(wishes, stories, [QuestType.AddSpecificAnimal, QuestType.AddAnimal, QuestType.HaveTotalAnimals]);

    /// <summary>To be born.</summary>
    public static IReadOnlyList<QuestSubject> FindBabies(WishManager wishes, StoryManager stories) =>
        Find(wishes, stories, [QuestType.BreedAnimals, QuestType.BreedSpecificSpecies, QuestType.StartBreedingAttempt]);

    private static IReadOnlyList<QuestSubject> Find(WishManager wishes, StoryManager stories, QuestType[] asked) =>
    [
        .. wishes.Wishes.Select(wish => wish.Current).OfType<WishGoal>().Where(goal => goal.Kind.Twins.Any(asked.Contains))
            .Concat<Quest>(stories.All.SelectMany(story => story.ActiveChapter?.ActiveTask?.Quests ?? []).Where(quest => asked.Contains(quest.QuestType)))
            .Where(quest => quest.State == QuestState.InProgress)
            .Select(quest => quest.Properties.Subject)
            .Where(subject => subject.AnySpecies is not null || subject.Rarity is not null || subject.BiomeType is { } biome && biome != HabitatBiomeType.Any),
    ];
}
