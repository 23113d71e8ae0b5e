namespace Brambleholt.Tutorials;

/// <summary>The first thing that the story has asked for is done: somebody shows the book in which the thanks are waiting.</summary>
public sealed class StoryRewardTutorial(Game game) : Tutorial(TutorialType.StoryReward, game)
{
    private const int Book = 1;
    private const int Reward = 2;
    private const int Way = 3;
    private const int Close = 4;

    public override bool CanBegin => MayInterrupt && HasReward;

    private bool HasReward => Game.StoryManager.Main is { HasReward: true };

    /// <summary>The next task stands there already, with a button that leads to it.</summary>
    private bool HasWay => Game.StoryManager.Main?.OpenQuests.Any() == true;

    public override TutorialStep? FindStep() => Window switch
    {
        null when !HasReward => null,
        null => new TutorialStep(Book) { Speech = Localization.Key("tutorial_story_reward"), Target = new TutorialTarget.Display(HUDRegionType.StoryChapterButton) },
        StoryChapterPopupRequest when HasReward => new TutorialStep(Reward) { Target = new TutorialTarget.InWindow(TutorialWindowPart.StoryReward) },
        StoryChapterPopupRequest when HasWay => new TutorialStep(Way) { Target = new TutorialTarget.InWindow(TutorialWindowPart.WayOfStory) },
        StoryChapterPopupRequest => new TutorialStep(Close) { Target = new TutorialTarget.InWindow(TutorialWindowPart.Close) },
        _ => TutorialStep.Waiting,
    };
}
