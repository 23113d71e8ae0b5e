namespace Brambleholt.Tutorials;

/// <summary>Finds out for what a lesson is wanted: a wish or the story names it, together with what is to be built, fed or improved.</summary>
public sealed class LessonGoals(WishManager wishes, StoryManager stories, TutorialProgress progress)
{
    private (string Sequence, QuestSubject Subject)? _followed;

    /// <summary>The player has just asked for this one.</summary>
    public string? Requested { get; set; }

    /// <summary>
    /// Nobody wants any more what the lesson under way is about: the player has got there in another way. Who asked for the lesson,
    /// and how much it mattered, is of no account by now.
    /// </summary>
    public bool IsSettled => _followed is var (sequence, subject) && (FindInWishes(sequence, subject) ?? FindInStories(sequence, subject)) is null;

    public QuestSubject? Find(TutorialType type)
    {
        var sequence = type.GetSequence();
        return FindInWishes(sequence) ?? FindInStories(sequence);
    }

    /// <summary>This lesson begins.</summary>
    public void Follow(TutorialType type) => _followed = Find(type) is { } subject ? (type.GetSequence(), subject) : null;

    private QuestSubject? FindInWishes(string sequence, QuestSubject? followed = null)
    {
        for (var i = 0; i < wishes.Places.Count; i++)
        {
            if (wishes.Places[i].Wish is not { } wish) continue;
            for (var j = 0; j < wish.Goals.Count; j++)
            {
                var goal = wish.Goals[j];
                if (goal.State == QuestState.Completed) continue;
                if (goal.State == QuestState.InProgress && goal.Lesson == sequence
                    && IsMeant(goal.Properties.Subject, followed, sequence, goal.LessonImportance)) return goal.Properties.Subject;
                break;
            }
        }

        return null;
    }

    private QuestSubject? FindInStories(string sequence, QuestSubject? followed = null)
    {
        for (var i = 0; i < stories.All.Count; i++)
        {
            if (stories.All[i].ActiveChapter?.ActiveTask is not { } task) continue;
            for (var j = 0; j < task.Quests.Count; j++)
            {
                var quest = task.Quests[j];
                if (quest is { State: QuestState.InProgress, Properties: StoryQuestProperties properties }
                    && properties.Lesson == sequence
                    && IsMeant(properties.Subject, followed, sequence, properties.LessonImportance))
                {
                    return properties.Subject;
                }
            }
        }

        return null;
    }

    private bool IsMeant(QuestSubject subject, QuestSubject? followed, string sequence, LessonImportance importance) =>
        followed is null ? IsWanted(sequence, importance) : subject == followed;

    private bool IsWanted(string sequence, LessonImportance importance) =>
        sequence == Requested || importance == LessonImportance.Mandatory || importance == LessonImportance.Optional && !progress.SkipsOptionalTutorials;
}
