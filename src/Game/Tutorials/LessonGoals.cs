namespace Brambleholt.Tutorials;

/// <summary>Finds out for what a lesson is wanted: a wish names it, together with what is to be built, fed or improved.</summary>
public sealed class LessonGoals(WishManager wishes, TutorialProgress progress)
{
    private const string Mandatory = "Mandatory";
    private const string OnRequest = "OnRequest";

    /// <summary>The player has just asked for this one.</summary>
    public string? Requested { get; set; }

    public QuestSubject? Find(TutorialType type)
    {
        var sequence = type.GetSequence();
        for (var i = 0; i < wishes.Places.Count; i++)
        {
            if (wishes.Places[i].Wish is not { } wish) continue;
            for (var j = 0; j < wish.Goals.Count; j++)
            {
                var goal = wish.Goals[j];
                if (goal.State == QuestState.Completed) continue;
                if (goal.State == QuestState.InProgress && goal.Lesson == sequence && IsWanted(goal)) return goal.Properties.Subject;
                break;
            }
        }

        return null;
    }

    private bool IsWanted(WishGoal goal) => goal.Lesson == Requested
        || goal.LessonImportance == Mandatory
        || (goal.LessonImportance != OnRequest && !progress.SkipsOptionalTutorials);
}
