/*
 * Plays the end of a story chapter in the running game: tasks are completed through the model,
 * then the cutscene is tapped through on the screen until the popup of the next chapter is
 * requested. Popups in between are closed, as they would keep the cutscene waiting.
 */
namespace Brambleholt.Tests.Presentation;

public sealed class StoryWordsTests : IDisposable
{
    private readonly RunningGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Whoever_taps_on_hears_both_of_them_and_then_reads_what_they_want()
    {
        _game.EnterPark();
        Ui.SampleArt.Register();
        var game = _game.Model.Game!;
        game.PopupManager.CloseAllPopups(instant: true);
        while (game.GameState.Level < 5) game.GameState.EarnCurrencies(Currency.XPCurrency(100), CurrenciesEarnedReason.Quest, FlyingCurrenciesData.Default);
        var (story, chapter) = (game.StoryManager.Main!, game.StoryManager.Main!.ActiveChapter!);
        while (chapter.ActiveTask is { } task)
        {
            foreach (var quest in task.Quests) quest.Achieve();
            chapter.CompleteTask();
        }

        // The level that comes with it is celebrated first.
        var level = game.GameState.Level;
        while (game.GameState.Level == level) game.GameState.EarnCurrencies(Currency.XPCurrency(100), CurrenciesEarnedReason.Quest, FlyingCurrenciesData.Default);
        // Whenever the cutscene changes, the new level must already have been seen, so the
        // celebration has to come before the talk.
        game.CutsceneManager.CutsceneChangedEvent += () => Assert.Equal(game.GameState.Level, game.GameState.SeenLevel);
        chapter.Complete();
        for (var moment = 0; !game.PopupManager.IsPopupRequested<StoryChapterPopupRequest>(); moment++)
        {
            // At thirty frames a round this allows a minute, so a talk that hangs fails instead of
            // looping forever.
            Assert.True(moment < 120, "They never come to an end.");
            if (!game.CutsceneManager.HasActiveCutscene) game.PopupManager.CloseAllPopups(instant: true);
            else _game.App.Touch((640f, 300f));
            _game.App.Step(times: 30);
        }

        Assert.NotSame(chapter, story.ActiveChapter);
        // A hold left on the popups would keep later ones from showing.
        Assert.False(game.PopupManager.IsHeld);
    }
}
