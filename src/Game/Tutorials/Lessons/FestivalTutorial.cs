/*
 * Introduces the active festival of one event type: a speech in the park, the way to its window,
 * then gifts, tasks and the gold pass inside it. The public FindStep deals with the park and finds
 * the right window; the protected overload takes over there and counts speeches from where it came
 * in. Subclasses may replace the introduction and put steps of their own before those of the
 * overload.
 */
namespace Brambleholt.Tutorials;

/// <summary>
/// The first festival of a kind: what counts, where it leads, and who waits at the end. Whoever has looked around for himself
/// already only hears what is left.
/// </summary>
public class FestivalTutorial(TutorialType type, EventType eventType, Game game) : Tutorial(type, game)
{
    protected const int Button = 2;
    private const int Intro = 1;
    private const int Rewards = 20;
    private const int Gifts = 21;
    private const int FirstGift = 22;
    private const int Tasks = 23;
    private const int Pass = 24;

    /// <summary>So many speeches come before those about the gifts.</summary>
    private int _heardBefore;
    /// <summary>
    /// How many gifts were waiting when the gift speech was last due; the mark against which a
    /// collected gift is noticed.
    /// </summary>
    private int _waitingGifts;

    public override bool IsNews => true;

    public override bool CanBegin => MayInterrupt && Festival is not null;

    protected MilestonesEvent? Festival => Game.EventDirector.GetActiveEvent<MilestonesEvent>(festival => festival.EventType == eventType);

    /// <summary>
    /// An override has to call this, or the counts of an earlier run would carry over into the
    /// next.
    /// </summary>
    protected override void OnBegin() => (_heardBefore, _waitingGifts) = (0, 0);

    public override TutorialStep? FindStep()
    {
        if (Festival is not { } festival) return TutorialStep.Lost;
        return Window switch
        {
            null when Heard == 0 => Say(Intro, GetIntroduction(festival)),
            null => new TutorialStep(Button) { Target = new TutorialTarget.EventOnDisplay(festival) },
            MilestonesEventPopupRequest window when window.MilestonesEvent == festival => FindStep(festival, window),
            _ => TutorialStep.Waiting,
        };
    }

    protected virtual ILocalizedString GetIntroduction(MilestonesEvent festival) =>
        Localization.Format(Localization.Key("tutorial_look_at_what_is_going_on"), EventUtils.GetEventTitle(festival));

    protected virtual TutorialStep? FindStep(MilestonesEvent festival, MilestonesEventPopupRequest window)
    {
        if (_heardBefore == 0) _heardBefore = Heard;
        var isOnTrack = window.Tab == MilestonesEventTab.Rewards;
        // The count follows the festival until the gift speech has been heard, then stands still.
        // With 2 gifts waiting, FirstGift is shown until fewer than 2 are left; with none, it is
        // skipped.
        if (Heard == _heardBefore) _waitingGifts = festival.WaitingGifts;
        else if (_waitingGifts > 0 && festival.WaitingGifts >= _waitingGifts)
            return new TutorialStep(FirstGift)
            {
                Target = isOnTrack
                    ? new TutorialTarget.FestivalGift(NeedsGoldPass: false)
                    : new TutorialTarget.FestivalTab(MilestonesEventTab.Rewards),
            };
        // With one speech heard before, Heard 1 gives the gifts, 2 the tasks and 3 the pass. A
        // purchased pass falls through to null and ends the lesson.
        return (Heard - _heardBefore) switch
        {
            0 when !isOnTrack => new TutorialStep(Rewards) { Target = new TutorialTarget.FestivalTab(MilestonesEventTab.Rewards) },
            0 => Say(Gifts, Localization.Format(Localization.Key("tutorial_earn_rewards_during_these_festivities"), EventUtils.GetCurrencyName(festival, festival.Kind.Points))),
            1 => Say(Tasks, Localization.Key("tutorial_collect_x_by_completing_y"), new TutorialTarget.FestivalTab(MilestonesEventTab.Tasks)),
            2 when !festival.IsGoldPassPurchased => Say(
                Pass,
                Localization.Key("tutorial_earn_more_reward_by_purchasing_x"),
                isOnTrack ? new TutorialTarget.FestivalGift(NeedsGoldPass: true) : null),
            _ => null,
        };
    }
}
