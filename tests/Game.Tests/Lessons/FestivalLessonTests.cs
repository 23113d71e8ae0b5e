/*
 * Plays the dig festival's lesson from its first words to its end, once for a new digger and once
 * for a player whose pickaxes are used up. The lesson object is made by the test and asked
 * directly for its next step, so the test itself carries out what a step points to. BeginAndOpen
 * starts the festival and opens its window, and ReadOn goes through the remaining steps until
 * FindStep returns null.
 */
namespace Brambleholt.Tests.Lessons;

public sealed class FestivalLessonTests : IDisposable
{
    private readonly TestPark _park = new();
    private readonly DigTutorial _lesson;

    public FestivalLessonTests()
    {
        _lesson = new DigTutorial(_park.Game);
        // The lesson is an optional one, so skipping is switched off before it is asked whether it
        // can begin.
        _park.Game.TutorialProgress.SkipsOptionalTutorials = false;
    }

    private MilestonesEvent Festival => _park.Game.EventDirector.GetEvent<MilestonesEvent>()!;

    public void Dispose() => _park.Dispose();

    [Fact]
    public void Somebody_leads_to_the_first_fossil_and_from_there_to_the_gifts()
    {
        // Without a running festival there is nothing to teach; BeginAndOpen expects the opposite
        // once the festival has begun.
        Assert.False(_lesson.CanBegin);
        var window = BeginAndOpen();
        var block = Assert.IsType<TutorialTarget.DigBlock>(_lesson.FindStep()!.Target).Tile;
        Assert.True(block is { IsUnlocked: true, CanBeHit: true });
        while (Festival.Points == 0) Festival.Dig!.TryStrike(((TutorialTarget.DigBlock)_lesson.FindStep()!.Target!).Tile, DigTool.Pickaxe);
        // The first points turn the arrow from the board to the tab with the rewards.
        Assert.Equal(new TutorialTarget.FestivalTab(MilestonesEventTab.Rewards), _lesson.FindStep()!.Target);
        window.Tab = MilestonesEventTab.Rewards;
        ReadOn();
    }

    [Fact]
    public void Whoever_has_dug_before_or_has_no_pickaxe_left_hears_only_the_rest()
    {
        var window = BeginAndOpen(() =>
        {
            // Strikes the first block that can be hit until no pickaxe is left. The last row of
            // the board is left out of the search.
            while (Festival.Dig!.Count(DigTool.Pickaxe) > 0)
                Festival.Dig.TryStrike(
                    Festival.Dig.Board.Rows.SkipLast(1).SelectMany(row => row).First(tile => tile is { IsUnlocked: true, CanBeHit: true })!,
                    DigTool.Pickaxe);
        });
        window.Tab = MilestonesEventTab.Rewards;
        ReadOn();
    }

    private MilestonesEventPopupRequest BeginAndOpen(Action? before = null)
    {
        _park.BeginFestival("dig");
        _park.Game.PopupManager.CloseAllPopups(instant: true);
        // The extra work runs after the festival has begun but before the lesson does, so the
        // lesson finds the changed board at its start.
        before?.Invoke();
        Assert.True(_lesson.CanBegin);
        _lesson.Begin();
        _lesson.FindStep()!.Continue!();
        Assert.Equal(new TutorialTarget.EventOnDisplay(Festival), _lesson.FindStep()!.Target);
        var window = new MilestonesEventPopupRequest(Festival, MilestonesEventTab.Mining);
        _park.Game.PopupManager.RequestSinglePopup(window);
        _park.App.Step(times: 3);
        return window;
    }

    /// <summary>To the end; a gift that waits is collected on the way.</summary>
    private void ReadOn()
    {
        // Twelve rounds are the limit, so a lesson that repeats a step fails below instead of
        // looping forever.
        for (var step = 0; step < 12; step++)
        {
            if (_lesson.FindStep() is not { } next) return;
            if (next.Continue is { } heard) heard();
            else if (next.Target is TutorialTarget.FestivalGift) Festival.Collect(Festival.Milestones.Select(milestone => milestone.FreeReward).First(gift => gift.CanCollect)!);
            _park.Game.PopupManager.ClosePopup(_park.Game.PopupManager.OpenedPopupRequests.FirstOrDefault(request => request is GiftBoxRewardPopupRequest)!);
        }

        Assert.Fail("It has no end.");
    }
}
