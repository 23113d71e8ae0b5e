/*
 * Plays through the story of the park and that of a coaster: tasks, rewards, level locks, chapter
 * ends and the scenes and windows around them. A test usually calls Achieve to fulfil the quests
 * of the active task, then CompleteTask to take its reward, and Complete once the chapter has no
 * task left. ComeBackAfter stands between steps to show what outlasts a return to the park.
 * Objects fetched before it belong to the earlier game, so they are looked up again afterwards.
 */
namespace Brambleholt.Tests.Quests;

public sealed class StoryTests : IDisposable
{
    private readonly TestPark _park = new();

    /// <summary>
    /// Read through the park at each use, so it still points at the right story after
    /// ComeBackAfter.
    /// </summary>
    private StorySequence Story => _park.Game.StoryManager.Main!;

    /// <summary>
    /// Only valid while a chapter is active; once the book is full there is none, and a loop that
    /// runs to the end has to ask Story.ActiveChapter itself.
    /// </summary>
    private StoryChapter Chapter => Story.ActiveChapter!;

    public void Dispose() => _park.Dispose();

    /// <summary>Nobody can order brooms before a level later.</summary>
    [Fact]
    public void When_guests_begin_to_drop_things_everybody_has_brooms_for_what_the_story_asks()
    {
        var level = _park.Kind<TrashCanBuildingProperties>("wickerBin").FirstUnlockLevel;
        Assert.InRange(_park.Game.GameState.GetLevelReward(level).GetValue(CurrencyType.Broom), 10, 20);
    }

    [Fact]
    public void A_tasks_reward_is_paid_once_and_the_next_task_follows()
    {
        // Kept now, because ActiveTask moves on as soon as the task is completed.
        var task = Chapter.ActiveTask!;
        // Nothing is achieved yet, so completing is refused with null and pays nothing.
        Assert.Null(Chapter.CompleteTask());
        Achieve();
        Assert.True(Story.HasReward);
        _park.ComeBackAfter(TimeSpan.FromSeconds(5));
        Assert.True(Story.HasReward);
        var before = _park.Balance.GetValue(CurrencyType.Cash);
        // The XP arrives between reading the balance and taking the reward, so the sum below also
        // shows that it changes nothing about the cash.
        _park.Earn(CurrencyType.XP, 100);
        Assert.NotNull(Chapter.CompleteTask());
        Assert.Null(Chapter.CompleteTask());
        Assert.Equal(before + task.Properties.Reward.Currencies.Rewards.GetValue(CurrencyType.Cash), _park.Balance.GetValue(CurrencyType.Cash));
        Assert.NotEqual(task.Properties.Identifier, Chapter.ActiveTask!.Properties.Identifier);
        _park.ComeBackAfter(TimeSpan.FromSeconds(5));
        Assert.False(Story.HasReward);
    }

    [Fact]
    public void Whoever_has_a_family_already_is_not_asked_for_his_first_one()
    {
        _park.FoundFamily();
        _park.Earn(CurrencyType.Gold, 100);
        var pair = _park.Game.BreedingOpportunities.Begin(_park.Game.BreedingOpportunities.GetAll()[0]);
        pair.IsBlessed = true;
        var room = _park.Island.FindBuilding<BreedingCenterBuilding>()!.BreedingModule.BreedingSlots[0];
        // The steps depend on each other: the room takes the pair, the timer is bought off with
        // the gold earned above, and only then can the baby be revealed. The first one that fails
        // ends the chain.
        Assert.True(room.TryStart(pair) && pair.Timer!.PaidSpeedup() && room.Reveal() is not null);
        var asked = Story.Properties.Chapters.SelectMany(static chapter => chapter.Tasks)
            .Where(static task => task.Identifier.Contains(".baby.", StringComparison.Ordinal));
        // The storage is new and empty, so a quest can only be achieved here at once if its origin
        // lets it count the baby that was born before.
        foreach (var quest in asked.Take(3).SelectMany(static task => task.Quests))
            Assert.Equal(QuestState.Achieved, _park.Game.QuestFactory.Create(
                new StorageDictionary(), quest, quest.Origin, node => new SingleQuestTarget(node, quest.Target, Currency.Invalid), CurrenciesEarnedReason.Quest)!.State);
    }

    [Fact]
    public void The_story_has_a_film_for_whoever_has_seen_all_of_today()
    {
        var films = _park.Game.VideoAds1Manager;
        // Watches films until the next one is more than an hour away, which means that the
        // allowance is used up. The step before each film lets the short pause between two of them
        // pass.
        while (films.RemainingSecondsUntilNextVideo < 3600.0)
        {
            _park.App.Step(seconds: 31f);
            films.ShowAd(null, VideoSource.DailyBonusReward);
            _park.EndFilm(isWatched: true);
        }

        // Single also demands that the whole story holds exactly one quest of this kind.
        var asked = Story.Properties.Chapters.SelectMany(static chapter => chapter.Tasks).SelectMany(static task => task.Quests)
            .Single(static quest => quest.QuestType == QuestType.WatchStoryChapterVideo);
        var quest = _park.Game.QuestFactory.Create(
            new StorageDictionary(), asked, asked.Origin, node => new SingleQuestTarget(node, asked.Target, Currency.Invalid), CurrenciesEarnedReason.Quest)!;
        _park.App.Step(times: 3);
        quest.WatchFilm();
        _park.EndFilm(isWatched: true);
        Assert.Equal(QuestState.Achieved, quest.State);
    }

    [Fact]
    public void A_task_waits_for_its_level()
    {
        // Ends when no task is active, which here means that the next one is locked behind a level
        // and not that the chapter is done.
        while (Chapter.ActiveTask is not null)
        {
            Achieve();
            Chapter.CompleteTask();
        }

        var level = Chapter.LockLevel!.Value;
        Assert.True(level > _park.Game.GameState.Level);
        while (_park.Game.GameState.Level < level) _park.Earn(CurrencyType.XP, 50);
        Assert.Null(Chapter.LockLevel);
        Assert.NotNull(Chapter.ActiveTask);
    }

    [Fact]
    public void Each_chapter_ends_with_a_gift_and_the_book_is_full_one_day()
    {
        // Level 30 is reached first so that no level lock leaves ActiveTask empty halfway through
        // a chapter; the inner loop would take that for its end.
        _park.Earn(CurrencyType.XP, _park.Game.GameState.GetXpForLevel(30));
        var gifts = 0;
        while (Story.ActiveChapter is { } chapter)
        {
            while (chapter.ActiveTask is not null)
            {
                Achieve();
                Assert.NotNull(chapter.CompleteTask());
            }

            _park.ComeBackAfter(TimeSpan.FromSeconds(5));
            // Asks the property and not the loop variable, which still holds the chapter from
            // before the return.
            Assert.True(Chapter.IsAchieved);
            Assert.NotNull(Chapter.Complete());
            gifts++;
        }

        Assert.Equal(Story.Chapters.Count, gifts);
        Assert.True(Story.IsCompleted);
        Assert.False(Story.HasReward);
    }

    [Fact]
    public void A_new_chapter_begins_with_words_and_then_the_book_opens()
    {
        // Play reads these two variables each time it runs. Assigning them anew after the return
        // is therefore enough to make it work on the new managers.
        var (scenes, popups) = (_park.Game.CutsceneManager, _park.Game.PopupManager);
        while (scenes.HasCutsceneScheduled) Play();
        _park.Earn(CurrencyType.XP, 100_000);
        while (Chapter.ActiveTask is not null)
        {
            Achieve();
            Chapter.CompleteTask();
        }

        Chapter.Complete();
        // He leaves before they have spoken.
        _park.ComeBackAfter(TimeSpan.FromMinutes(1));
        (scenes, popups) = (_park.Game.CutsceneManager, _park.Game.PopupManager);
        // What one chapter ends with, and what the next begins with.
        Play();
        Assert.True(scenes.HasCutsceneScheduled);
        Play();
        Assert.True(popups.IsPopupRequested<StoryChapterPopupRequest>());
        // Scenes that were played to their end must not be scheduled again after another return.
        _park.ComeBackAfter(TimeSpan.FromMinutes(1));
        Assert.False(_park.Game.CutsceneManager.HasCutsceneScheduled);

        // Closes the windows first, then starts the next scheduled scene, which must have at least
        // one shot, and finishes it at once.
        void Play()
        {
            popups.CloseAllPopups(instant: true);
            scenes.TryStartNext();
            Assert.NotEmpty(scenes.ActiveCutscene!.Shots);
            scenes.Finish();
        }
    }

    [Fact]
    public void Whoever_sets_foot_on_an_island_sees_it_before_the_next_window_opens()
    {
        var (scenes, popups, islands) = (_park.Game.CutsceneManager, _park.Game.PopupManager, _park.Game.IslandsManager);
        // Windows are closed before the first check and again after each scene, so the scenes of
        // the beginning are all gone before the island is unlocked.
        for (popups.CloseAllPopups(instant: true); scenes.HasCutsceneScheduled; popups.CloseAllPopups(instant: true))
        {
            scenes.TryStartNext();
            scenes.Finish();
        }

        islands.UnlockIsland(IslandId.Island02, instant: true);
        popups.RequestSinglePopup(new WorldMapPopupRequest());
        islands.OpenIsland(IslandId.Island02);
        // Requested while the scene of the new island is still due. It has to wait: after the
        // closing below the scene is active and no window shows, and finishing the scene brings
        // the shop up.
        popups.RequestSinglePopup(new ShopPopupRequest());
        popups.CloseAllOpenPopups();
        Assert.Equal((true, false), (scenes.HasActiveCutscene, popups.IsShowingPopup));
        scenes.Finish();
        Assert.IsType<ShopPopupRequest>(popups.TopPopupRequest);
    }

    [Fact]
    public void A_book_that_was_closed_before_a_scene_stays_closed()
    {
        var (scenes, popups) = (_park.Game.CutsceneManager, _park.Game.PopupManager);
        _park.Earn(CurrencyType.XP, 100_000);
        popups.CloseAllPopups(instant: true);
        for (; scenes.HasCutsceneScheduled; popups.CloseAllPopups(instant: true)) Play();
        popups.RequestSinglePopup(new StoryChapterPopupRequest(Story));
        while (Chapter.ActiveTask is not null)
        {
            Achieve();
            Chapter.CompleteTask();
        }

        // The book is open at this moment and is closed before the scenes play. Their end must not
        // bring it back, unlike in the test above, where a new chapter opens it.
        Chapter.Complete();
        popups.CloseAllPopups(instant: true);
        while (scenes.HasCutsceneScheduled) Play();
        Assert.False(popups.IsPopupRequested<StoryChapterPopupRequest>());

        void Play()
        {
            scenes.TryStartNext();
            scenes.Finish();
        }
    }

    [Fact]
    public void A_coaster_tells_its_story_first_and_opens_at_its_end_for_nothing()
    {
        _park.Earn(CurrencyType.XP, _park.Game.GameState.GetXpForLevel(30));
        _park.Earn(CurrencyType.Cash, 100_000_000);
        foreach (var block in _park.Island.ExpansionManager.AllExpansionBlocks.Take(30)) block.Unlock();
        var coaster = _park.Open<RollerCoasterBuilding>("brambleRacer");
        // While the coaster still has a story it can't be upgraded, though there is plenty of
        // cash.
        Assert.Equal((false, false), (coaster.StagesModule.CanUpgrade, coaster.Story!.HasReward));
        Assert.True(coaster.OnPressed());
        _park.ComeBackAfter(TimeSpan.FromMinutes(1));
        // The return has rebuilt the park, so the coaster and its story are fetched again before
        // they are compared with the window.
        coaster = _park.Island.FindBuildings<RollerCoasterBuilding>().Single();
        var story = coaster.Story!;
        _park.Game.PopupManager.CloseAllPopups(instant: true);
        Assert.True(coaster.OnPressed());
        Assert.Same(story, _park.Game.PopupManager.OpenedPopupRequests.OfType<StoryChapterPopupRequest>().Single().Sequence);

        var cash = _park.Balance.GetValue(CurrencyType.Cash);
        // Stops when the chapter has no active task left, while the chapter itself is still open.
        // The cash promised by each task is added up on the way, so the comparison at the end
        // shows that opening the coaster took nothing.
        while (story.ActiveChapter is { ActiveTask: { } task } chapter)
        {
            cash += task.Reward.Currencies.Rewards.GetValue(CurrencyType.Cash);
            foreach (var quest in task.Quests) quest.Achieve();
            chapter.CompleteTask();
        }

        Assert.NotNull(story.ActiveChapter!.Complete());
        Assert.Equal((1, null, cash), (coaster.StagesModule.Level, coaster.Story, _park.Balance.GetValue(CurrencyType.Cash)));
    }

    /// <summary>
    /// Fulfils the quests only; the reward is still waiting and the task stays active until
    /// CompleteTask is called.
    /// </summary>
    private void Achieve()
    {
        foreach (var quest in Chapter.ActiveTask!.Quests) quest.Achieve();
    }

    [Fact]
    public void A_shop_without_power_is_no_shop_yet()
    {
        _park.Earn(CurrencyType.Cash, 100_000);
        var quest = Story.ActiveChapter!.ActiveTask!.Quests.Single(quest => quest.QuestType == QuestType.ProvidePowerToSpecificBuilding);
        // Standing is not enough: the quest stays in progress until the windmill supplies the
        // power.
        _park.Open<Building>("lemonadeStand");
        Assert.Equal(QuestState.InProgress, quest.State);
        _park.Open<Building>("windmill");
        Assert.Equal(QuestState.Achieved, quest.State);
    }
}
