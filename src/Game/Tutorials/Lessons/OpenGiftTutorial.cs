namespace Brambleholt.Tutorials;

/// <summary>A wish that is done is a gift: for the first few times somebody shows where it waits.</summary>
public sealed class OpenGiftTutorial(Game game) : Tutorial(TutorialType.HighlightPersonalizedQuests, game)
{
    private const int Letter = 1;
    private const int Gift = 2;

    public override bool IsRepeatable => true;

    public override bool CanBegin => MayInterrupt && !Game.TutorialProgress.IsCompleted(TutorialType.UpgradeFirstFacility) && Game.WishManager.GiftCount > 0;

    public override TutorialStep? FindStep()
    {
        var hasGift = Game.WishManager.GiftCount > 0;
        return Window switch
        {
            null when !hasGift => null,
            null => new TutorialStep(Letter)
            {
                Target = new TutorialTarget.Display(HUDRegionType.PersonalizedQuestsButton),
                Speech = HasReached(Gift) ? null : Localization.Format(
                    Localization.Key("tutorial.view_your_available_0_tasks_here_to_help_you_decide_what_to_do_next"), Localization.Key("zoo")),
            },
            PersonalizedQuestsPopupRequest when hasGift => new TutorialStep(Gift) { Target = new TutorialTarget.InWindow(TutorialWindowPart.OpenGift) },
            // The next letter is a hint of its own.
            PersonalizedQuestsPopupRequest => null,
            _ => TutorialStep.Waiting,
        };
    }
}
