/*
 * Plays the tutorials in a whole test park: the introduction, single lessons with their arrows,
 * and their waiting for windows, scenes and visits. A test mostly opens a park in which one lesson
 * is left, changes something, calls Look so that the tutorial manager decides anew, and then
 * compares Step. OpenPark, OpenParkWithOnly and BeginWithOnly prepare the park in growing detail,
 * and the latter also limits the wishes. TutorialProgress.IsShownAround is static, so it is set
 * for each test and taken back in Dispose.
 */
using System.Text.RegularExpressions;

namespace Brambleholt.Tests.Lessons;

public sealed class LessonTests : IDisposable
{
    private readonly TestPark _park;

    public LessonTests()
    {
        // The flag is set before the park is made, so the park starts with it; a field initializer
        // for the park would run too early.
        TutorialProgress.IsShownAround = true;
        _park = new TestPark();
    }

    private Game Game => _park.Game;

    /// <summary>
    /// Asks the manager afresh at each use, so the same expression can give another step after a
    /// Look.
    /// </summary>
    private TutorialStep? Step => Game.TutorialManager.Step;

    public void Dispose()
    {
        // The flag outlives this object, so it is reset for tests that run later in the same
        // process.
        TutorialProgress.IsShownAround = false;
        _park.Dispose();
    }

    [Fact]
    public void The_till_of_a_gate_that_is_still_shut_does_not_ask_to_be_emptied() =>
        Assert.False(Game.IslandsManager.GetIsland(IslandId.Island01)!.FindBuilding<ZooEntranceBuilding>()!.LevelsProfitModule.IsFull);

    [Fact]
    public void An_introduction_that_was_broken_off_goes_on_where_the_park_is()
    {
        // These two choices are the part of the introduction that was done before the break, so
        // after the return the next thing asked for is a place for the home.
        Game.TutorialProgress.ChooseTutorialCharacter(TutorialCharacterType.CharacterFemale);
        Game.StarterSpeciesManager.SetStarterSpecies(Game.Properties.AnimalsProperties.StarterSpecies[0]);
        ComeBack();
        var place = Assert.IsType<BuildConfirmPopupRequest>(Game.PopupManager.TopPopupRequest);
        Building? home = null;
        _park.Island.BuildingBuilder.StartBuilding(place.BuildingBuilderRequest, new GridIndex(78, 108), moveCameraToTarget: false);
        // The callback hands over the finished building, which is the one way the test gets hold
        // of it.
        _park.Island.BuildingBuilder.FinishProcess(built => home = built);
        Assert.True(home!.IsActive);
        // Nobody carries it away again, or takes it down.
        Game.PopupManager.CloseAllPopups(instant: true);
        // A long press on this home must open no window while the introduction is going on.
        home.OnLongPressed();
        Assert.Null(Game.PopupManager.TopPopupRequest);
        ComeBack();
        // With the home standing, the second return skips its placing and goes on with the first
        // object inside it.
        Assert.IsType<BuildHabitatObjectConfirmPopupRequest>(Game.PopupManager.TopPopupRequest);
        Assert.False(Game.TutorialProgress.IsIntroductionFinished);
    }

    [Fact]
    public void Who_wants_no_lessons_gets_one_when_he_asks()
    {
        OpenPark(wantsLessons: false);
        // Fifty steps of 0.1 are 5 seconds, during which no lesson may start on its own.
        _park.App.Step(0.1f, 50);
        Assert.Null(Game.TutorialManager.ActiveTutorial);
        // A lesson asked for from an open window must put the shop on top of it. The same is tried
        // from the wishes and, further down, from a story chapter.
        Game.PopupManager.RequestSinglePopup(new PersonalizedQuestsPopupRequest());
        Assert.True(Game.TutorialManager.TryTeach("BuildFirstZookeeperProviderSequence"));
        Assert.Equal(TutorialType.BuildFirstZookeeperProvider, Game.TutorialManager.ActiveTutorial?.Type);
        Assert.IsType<ShopPopupRequest>(Game.PopupManager.TopPopupRequest);
        Game.PopupManager.CloseAllPopups(instant: true);
        // An unknown lesson name gives false, not an exception.
        Assert.False(Game.TutorialManager.TryTeach("NoSuchSequence"));
        Game.PopupManager.RequestSinglePopup(new StoryChapterPopupRequest(Game.StoryManager.Main!));
        Assert.True(Game.TutorialManager.TryTeach("BuildFirstPowerGeneratorSequence"));
        Assert.Equal(TutorialType.BuildFirstPowerGenerator, Game.TutorialManager.ActiveTutorial?.Type);
    }

    [Fact]
    public void Whoever_asks_for_something_for_a_home_stands_before_its_shelf()
    {
        OpenPark(wantsLessons: false);
        _park.ReachLevel(5);
        var story = Game.StoryManager.Main!;
        // Plays the story forward until a task contains the quest with this lesson. The quests are
        // achieved first, then the task is completed, and a chapter is closed once it is achieved;
        // ActiveChapter is read again in each round because it moves on.
        while (!story.ActiveChapter!.ActiveTask!.Quests.Any(static quest => quest.Properties is StoryQuestProperties { Lesson: "AddFirstSleepingHutSequence" }))
        {
            foreach (var quest in story.ActiveChapter.ActiveTask.Quests) quest.Achieve();
            story.ActiveChapter.CompleteTask();
            if (story.ActiveChapter.IsAchieved) story.ActiveChapter.Complete();
        }

        Assert.True(Game.TutorialManager.TryTeach("AddFirstSleepingHutSequence"));
        var offered = Assert.IsType<ShopPopupRequest>(Game.PopupManager.TopPopupRequest).HabitatGridObjectProperties;
        // The shop must open with an offer of the kind the lesson is about, here a sleeping hut,
        // and not just on its first page.
        Assert.Equal(HabitatObjectType.SleepingHut, Assert.IsType<HabitatObjectProperties>(offered).ObjectType);
        Assert.IsType<TutorialTarget.Offer>(Step?.Target);
    }

    [Fact]
    public void A_lesson_lets_go_of_whoever_has_no_coins_left()
    {
        OpenPark(wantsLessons: true);
        // The lesson has to be active first, otherwise its absence at the end would prove nothing.
        _park.App.StepUntil(() => Game.TutorialManager.ActiveTutorial is { Type: TutorialType.BuildFirstZookeeperProvider });
        Assert.False(Game.GameState.SpendCurrencies(Currency.CashCurrency(1_000_000), CurrenciesSpentReason.CashBuilding, deed: null));
        _park.App.Step(0.1f, 5);
        Assert.Null(Game.TutorialManager.ActiveTutorial);
    }

    [Fact]
    public void Windows_wait_for_the_end_of_a_scene_and_then_open()
    {
        Game.TutorialProgress.SkipsOptionalTutorials = true;
        Game.TutorialProgress.Complete(TutorialType.Introduction);
        var end = 0;
        // The counter shows how often the scene's closing action runs. Finish is called twice
        // below and the count must stay at 1.
        Game.CutsceneManager.Play(new Cutscene([], () => end++));
        _park.App.StepUntil(() => Game.CutsceneManager.HasActiveCutscene);
        Game.PopupManager.RequestSinglePopup(new WarehousePopupRequest());
        // The request is kept while the scene plays, and its window is on top once the scene is
        // finished.
        Assert.False(Game.PopupManager.IsShowingPopup);
        Game.CutsceneManager.Finish();
        Game.CutsceneManager.Finish();
        Assert.Equal(1, end);
        Assert.IsType<WarehousePopupRequest>(Game.PopupManager.TopPopupRequest);
    }

    [Fact]
    public void An_old_park_is_not_introduced()
    {
        Game.TutorialProgress.Complete(TutorialType.Introduction);
        // The completed introduction has to survive the restart, or a long-standing park would be
        // introduced again.
        _park.Restart(TimeSpan.FromHours(1));
        Assert.True(Game.TutorialProgress.IsIntroductionFinished);
    }

    [Fact]
    public void The_first_key_leads_to_the_chest_it_opens_once()
    {
        OpenParkWithOnly(TutorialType.HighlightChest);
        _park.Earn(CurrencyType.XP, Game.GameState.GetXpForLevel(Game.Properties.AllTutorialsProperties.HighlightChestTutorialUnlockLevel));
        Look();
        // The level alone does not start the lesson; it also needs enough silver keys, which are
        // earned next in exactly the chest's price.
        Assert.Null(Step);
        var silver = Game.ChestManager.GetChest(ChestType.Silver)!;
        _park.Earn(CurrencyType.SilverKey, silver.Properties.Cost.Value);
        Look();
        Step!.Continue!();
        Look();
        // Targets are compared by value, so a newly made one can be set against the one from the
        // step.
        Assert.Equal(new TutorialTarget.OnShelf(ChestType.Silver), Step!.Target);
        Game.PopupManager.RequestSinglePopup(new ChestContentsPopupRequest(silver));
        // The window stays open here because opening the chest's contents is what ends the lesson.
        // The next Look closes it and checks that the arrow does not come back.
        Look(closesWindows: false);
        Assert.Null(Step);
        Look();
        Assert.Null(Step);
    }

    [Fact]
    public void An_arrow_to_something_new_goes_when_nobody_follows_it()
    {
        HearOfChest();
        // After 50 seconds the arrow is still there and after 12 more it is gone, so its patience
        // ends somewhere between 50 and 62 seconds.
        _park.App.Step(1f, 50);
        Look();
        Assert.NotNull(Step);
        _park.App.Step(1f, 12);
        Look();
        Assert.Null(Step);
    }

    [Fact]
    public void A_pair_that_may_have_a_family_is_led_from_the_nurserys_door_to_the_start()
    {
        // Its wish comes first.
        Resources.Replace(PropertiesFileParser.PropertiesFileName, Regex.Replace(
            Resources.ReadText(PropertiesFileParser.PropertiesFileName).Replace("&staticQuestAchieved=personalizedQuests.staticQuests.nurseryHouse", ""),
            @"(staticQuests\.(?!firstBaby)\w+\.enabled = )true", "$1false"));
        OpenParkWithOnly(TutorialType.BreedFirstSpecies);
        _park.FoundFamily();
        Game.WishManager.Refresh();
        var nursery = _park.Island.FindBuilding<BreedingCenterBuilding>()!;
        var room = nursery.BreedingModule.BreedingSlots[0];
        Look();
        Step!.Continue!();
        Look();
        Assert.Equal(new TutorialTarget.InPark(nursery), Step?.Target);

        // The same pair is used to the end, because its chance, price and timer are what the later
        // windows show.
        var pair = Game.BreedingOpportunities.Begin(Game.BreedingOpportunities.GetAll()[0]);
        (PopupRequest Window, TutorialTarget Target)[] way =
        [
            (new BreedingCenterPopupRequest(nursery.BreedingModule), new TutorialTarget.InWindow(TutorialWindowPart.FreeRoom)),
            (new BreedingCenterSelectAnimalPopupRequest(room), new TutorialTarget.Mother(pair.Mother.SpeciesProperties)),
            (new BreedingProcessPopupRequest(pair, room), new TutorialTarget.InWindow(TutorialWindowPart.BreedingChance)),
        ];
        Follow(way);

        // A treat for better luck, once, and then they may begin.
        var treat = pair.Option.IncreaseChanceCostOptions[0];
        var before = _park.Balance.GetValue(treat.Name);
        // The first Continue gives the treat and the second must not, so the balance may grow by
        // one treat however often the player taps.
        foreach (var _ in (int[])[1, 2])
        {
            Step!.Continue!();
            Look(closesWindows: false);
        }

        Assert.Equal(before + treat.Value, _park.Balance.GetValue(treat.Name));
        Assert.Equal(new TutorialTarget.InWindow(TutorialWindowPart.BetterChance), Step!.Target);
        Assert.False(pair.Chance >= 1f);
        Assert.True(pair.TryIncreaseChance(treat));
        // One treat raises the chance to 1, and the pair's price then consists of just that treat.
        Assert.Equal((1f, new Currencies(treat)), (pair.Chance, pair.Price));
        Look(closesWindows: false);
        Assert.Equal(new TutorialTarget.InWindow(TutorialWindowPart.StartBreeding), Step!.Target);

        // Nobody has to wait for his first family.
        Assert.True(room.TryStart(pair));
        // Also if he looks elsewhere first.
        Look();
        // Look has closed the windows, so the arrow starts again at the building and not inside a
        // window that has gone.
        Assert.Equal(new TutorialTarget.InPark(nursery), Step?.Target);
        (PopupRequest Window, TutorialTarget Target)[] wayBack =
        [
            (new BreedingCenterPopupRequest(nursery.BreedingModule), new TutorialTarget.InWindow(TutorialWindowPart.WaitingRoom)),
            (new BreedingProcessPopupRequest(pair, room), new TutorialTarget.InWindow(TutorialWindowPart.FinishNow)),
        ];
        Follow(wayBack);
        Step!.Continue!();
        Look(closesWindows: false);
        // Going on does not finish this step; the arrow stays until the time has been shortened.
        Assert.Equal(new TutorialTarget.InWindow(TutorialWindowPart.FinishNow), Step!.Target);
        Assert.True(pair.Timer!.PaidSpeedup());
        Look();
        Assert.True(Game.TutorialProgress.IsCompleted(TutorialType.BreedFirstSpecies));
        // The lesson is completed when the waiting is over, although the baby has not been
        // revealed yet; that happens here.
        Assert.NotNull(room.Reveal()?.Mother);
        Assert.NotNull(room.Baby);
    }

    [Fact]
    public void Somebody_shows_where_the_story_says_thank_you()
    {
        OpenParkWithOnly(TutorialType.StoryReward);
        var story = Game.StoryManager.Main!;
        story.TryStart();
        // The quests are achieved but the task is not completed, so the reward is still waiting,
        // which is what the lesson needs.
        foreach (var quest in story.ActiveChapter!.ActiveTask!.Quests) quest.Achieve();
        Look();
        Assert.Equal(new TutorialTarget.Display(HUDRegionType.StoryChapterButton), Step?.Target);
        Game.PopupManager.RequestSinglePopup(new StoryChapterPopupRequest(story));
        Look(closesWindows: false);
        Assert.Equal(new TutorialTarget.InWindow(TutorialWindowPart.StoryReward), Step?.Target);
        Assert.NotNull(story.ActiveChapter.CompleteTask());
        Look();
        Assert.Null(Step);
    }

    [Fact]
    public void Whoever_watches_his_animals_is_not_called_to_what_he_does_not_see()
    {
        OpenParkWithOnly(TutorialType.NextDeed);
        _park.Earn(CurrencyType.XP, Game.GameState.GetXpForLevel(3));
        _park.Earn(CurrencyType.Gold, 10);
        // The stand is built but waits for the player to finish it, so the park does hold
        // something an arrow could point to.
        Assert.Equal(BuildingState.WaitingForConstructionFinish, _park.Buy("lemonadeStand", instant: true)?.State);
        // With this the camera sees nothing in the park, so a target there would be out of the
        // player's sight.
        _park.Island.CameraOperator.Sight = _ => false;
        // Looks once a second for 2 minutes, since an arrow that showed up briefly would be missed
        // by one check at the end.
        for (var i = 0; i < 120; i++)
        {
            _park.App.Step(seconds: 1f);
            Look();
            Assert.False(Step?.Target is TutorialTarget.InPark);
        }
    }

    [Fact]
    public void Whoever_dreams_of_something_too_dear_still_hears_what_his_park_wishes()
    {
        OpenParkWithOnly(TutorialType.NextDeed);
        Game.WishManager.Refresh();
        Assert.False(Game.GameState.SpendCurrencies(new Currencies(CurrencyType.Cash, 1_000_000), CurrenciesSpentReason.GoldBuilding, deed: null));
        // Gives the arrow up to 60 seconds and stops as soon as it points to the wishes. If the
        // time runs out, the comparison after the loop fails.
        for (var i = 0; i < 60 && Step?.Target is not TutorialTarget.Display { Region: HUDRegionType.PersonalizedQuestsButton }; i++)
        {
            _park.App.Step(seconds: 1f);
            Look();
        }

        Assert.Equal(new TutorialTarget.Display(HUDRegionType.PersonalizedQuestsButton), Step?.Target);
        Game.PopupManager.RequestSinglePopup(new PersonalizedQuestsPopupRequest());
        Look(closesWindows: false);
        // Inside the window the arrow changes from the button to the way that leads to the wish.
        Assert.IsType<TutorialTarget.WayToWish>(Step?.Target);
    }

    [Fact]
    public void Whoever_idles_is_led_to_his_free_chest_on_its_shelf()
    {
        OpenParkWithOnly(TutorialType.NextDeed);
        _park.ReachLevel(5);
        _park.HearNews();
        Assert.True(Game.ChestManager.CanOpenChest(ChestType.Free));
        // Nothing in the park can be seen, so the arrow has to choose something on the display,
        // and the free chest is left.
        _park.Island.CameraOperator.Sight = _ => false;
        _park.App.Step(seconds: 1f, times: 60);
        var chest = new TutorialTarget.OnShelf(ChestType.Free);
        Assert.Equal(chest, Step?.Target);
        Game.PopupManager.RequestSinglePopup(new ShopPopupRequest());
        Look(closesWindows: false);
        // The target is the same before and after the shop is open, so the arrow keeps naming the
        // shelf whichever window is in front.
        Assert.Equal(chest, Step?.Target);
    }

    [Fact]
    public void Whoever_sees_many_tills_waiting_hears_once_that_one_stroke_empties_them()
    {
        OpenParkWithOnly(TutorialType.ManyTills);
        _park.Earn(CurrencyType.Cash, 1_000_000);
        _park.ReachLevel(8);
        _park.Open<ProviderBuilding>("windmill");
        FacilityBuilding[] shops = [.. Enumerable.Range(0, 5).Select(_ => _park.Open<FacilityBuilding>("lemonadeStand"))];
        // Waits up to 300 seconds of game time until each of the five stands has something to
        // collect.
        _park.App.StepUntil(() => shops.All(static shop => shop.ProfitModule.HasProfitStacks), seconds: 300f);
        _park.Island.CameraOperator.Sight = _ => false;
        Look();
        // Tills out of sight do not start the lesson; once the camera sees them again, the next
        // Look does.
        Assert.Null(Step);
        _park.Island.CameraOperator.Sight = null;
        Look();
        Assert.NotNull(Step?.Speech);
        _park.App.Step(seconds: 1f, times: 5);
        Assert.NotNull(Step?.Speech);
        // A touch counts as the player's answer. Five seconds without one leave the speech
        // standing, and the Look after the touch completes the lesson.
        Game.TutorialManager.LastTouch = Clock.UnscaledTime;
        Look();
        Assert.Null(Step);
        Assert.True(Game.TutorialProgress.IsCompleted(TutorialType.ManyTills));
    }

    [Fact]
    public void What_is_won_for_the_first_time_is_explained_once_and_then_to_whoever_asks()
    {
        OpenParkWithOnly(TutorialType.FirstFind);
        Look();
        Assert.Null(Step);
        _park.Earn(CurrencyType.Shovel, 1);
        Look();
        // The shovel is there, but the player has not been home long enough.
        Assert.Null(Step);
        // Time passes, but the player keeps touching the screen, so the explanation still waits.
        // It comes after 5 quiet seconds.
        Settle(isBusy: true);
        Look();
        Assert.Null(Step);
        _park.App.Step(seconds: 1f, times: 5);
        Look();
        // The step number is derived from the currency, so it tells which find is being explained.
        Assert.Equal(FirstFindTutorial.GetStep(CurrencyType.Shovel), Step?.Number);
        Game.PopupManager.RequestSinglePopup(new WarehousePopupRequest());
        Look(closesWindows: false);
        // Under another window the step remains but falls silent, and it can go on when the window
        // is closed.
        Assert.Null(Step!.Speech);
        Look();
        Step!.Continue!();
        Look();
        Assert.Null(Step);
        // More of the same find gives no second explanation, even after 40 seconds.
        _park.Earn(CurrencyType.Shovel, 5);
        _park.App.Step(seconds: 1f, times: 40);
        Look();
        Assert.Null(Step);

        Game.PopupManager.RequestSinglePopup(new PersonalizedQuestsPopupRequest());
        // Asking directly works with a window open and although the lesson has had its turn. It
        // takes effect at once, without a Look.
        Game.TutorialManager.Explain(CurrencyType.Shovel);
        Assert.Equal(FirstFindTutorial.GetStep(CurrencyType.Shovel), Step?.Number);
        Step!.Continue!();
        Assert.Null(Step);
        // Nobody goes on speaking about a window that has gone.
        Game.TutorialManager.Explain(CurrencyType.Shovel);
        Game.PopupManager.CloseAllOpenPopups();
        Assert.Null(Step);
    }

    [Fact]
    public void Lessons_and_scenes_wait_until_the_player_is_back_from_a_friend()
    {
        HearOfChest();
        var arrow = Assert.IsType<TutorialTarget.OnShelf>(Step!.Target);

        Visit();
        Game.CutsceneManager.Play(new Cutscene([]) { FollowsCelebration = true });
        // This is longer than the arrow's patience of about a minute, yet the lesson must not run
        // out, because time in a friend's park does not count.
        _park.App.Step(1f, 100);
        Look();
        // Step 0 is the waiting state: the lesson is still there but shows nothing, and the scene
        // has not begun either.
        Assert.Equal((false, 0), (Game.CutsceneManager.HasActiveCutscene, Step!.Number));
        Assert.False(Game.TutorialProgress.IsCompleted(TutorialType.HighlightChest));

        Game.ParkVisits.StopVisiting();
        Game.ParkVisits.EnterPark();
        Look();
        Assert.Equal(arrow, Step!.Target);
        // At home the clock goes on. After 62 seconds the arrow has run out, and one more step
        // must find the scene that was held back playing.
        _park.App.Step(1f, 62);
        Look();
        _park.App.Step(1f);
        Assert.True(Game.TutorialProgress.IsCompleted(TutorialType.HighlightChest));
        Assert.True(Game.CutsceneManager.HasActiveCutscene);
    }

    [Fact]
    public void A_lesson_waits_while_the_player_sets_foot_on_an_island()
    {
        HearOfChest();
        var arrow = Step!.Target;
        var (islands, scenes, popups) = (Game.IslandsManager, Game.CutsceneManager, Game.PopupManager);
        islands.UnlockIsland(IslandId.Island02, instant: true);
        popups.RequestSinglePopup(new WorldMapPopupRequest());
        islands.OpenIsland(IslandId.Island02);
        // The shop is asked for while the arrival scene is due. Closing the open windows must not
        // drop this request, which is shown after the scene.
        popups.RequestSinglePopup(new ShopPopupRequest());
        popups.CloseAllOpenPopups();
        Look(closesWindows: false);
        // The scene plays, no window shows, and the lesson waits at step 0 instead of ending.
        Assert.Equal((true, false, 0), (scenes.HasActiveCutscene, popups.IsShowingPopup, Step.Number));
        scenes.Finish();
        Look(closesWindows: false);
        Assert.IsType<ShopPopupRequest>(popups.TopPopupRequest);
        Assert.Equal(arrow, Step.Target);
    }

    [Fact]
    public void Nothing_new_is_explained_in_a_friends_park()
    {
        OpenParkWithOnly(TutorialType.FirstFind);
        Visit();
        _park.Earn(CurrencyType.Shovel, 1);
        _park.App.Step(1f, 5);
        Look();
        // The find is made during the visit and not explained there; the manager has to remember
        // it until the player has settled at home.
        Assert.Null(Step);
        Game.ParkVisits.StopVisiting();
        Game.ParkVisits.EnterPark();
        Settle();
        Look();
        Assert.Equal(FirstFindTutorial.GetStep(CurrencyType.Shovel), Step?.Number);
    }

    [Fact]
    public void The_first_dinner_is_a_present_the_second_is_not()
    {
        OpenParkWithOnly(TutorialType.FeedFirstSpecies);
        _park.Open<Building>("keepersHut");
        // Takes a copy of the goals, so that the loop does not depend on the list while achieving
        // and collecting change the wish.
        foreach (var goal in Game.WishManager.Places[0].Wish!.Goals.ToArray())
        {
            goal.Achieve();
            goal.Collect();
        }

        var home = _park.Island.FindBuilding<HabitatBuilding>()!;
        var food = home.NeedsModule.CurrentNeedsType;
        // Spends exactly what is there, so the first meal can be paid for afterwards only if the
        // lesson gives the food.
        Assert.True(Game.GameState.SpendCurrencies(new Currency(food, _park.Balance.GetValue(food)), CurrenciesSpentReason.FulfillNeedsMode, deed: null));
        Look();
        Assert.Equal(TutorialType.FeedFirstSpecies, Game.TutorialManager.ActiveTutorial?.Type);
        Assert.True(Game.GameState.CanAfford(home.NeedsModule.RequiredNeedsCost));
        Assert.True(Game.GameState.SpendCurrencies(new Currency(food, _park.Balance.GetValue(food)), CurrenciesSpentReason.FulfillNeedsMode, deed: null));
        Look();
        // The food was given once. With the store emptied again, a further Look must leave it at
        // 0.
        Assert.Equal(0, _park.Balance.GetValue(food));
    }

    [Fact]
    public void A_lesson_whose_building_is_gone_comes_again_with_the_next_one()
    {
        // Its wish comes first.
        Resources.Replace(PropertiesFileParser.PropertiesFileName, Regex.Replace(
            Resources.ReadText(PropertiesFileParser.PropertiesFileName), @"(staticQuests\.(?!betterLemonade)\w+\.enabled = )true", "$1false"));
        OpenParkWithOnly(TutorialType.UpgradeFirstFacility);
        _park.Open<Building>("windmill");
        var stand = _park.Open<FacilityBuilding>("lemonadeStand");
        Look();
        Assert.Equal(new TutorialTarget.InPark(stand), Step?.Target);
        stand.Destroy();
        Look();
        // Losing the building ends the step but does not complete the lesson, or the second stand
        // could not bring it back.
        Assert.Null(Step);
        stand = _park.Open<FacilityBuilding>("lemonadeStand");
        Look();
        Assert.Equal(new TutorialTarget.InPark(stand), Step?.Target);
    }

    /// <summary>He has been home for a while.</summary>
    private void Settle(bool isBusy = false)
    {
        while (!Game.UninvitedOffers.HasSettled)
        {
            // Refreshing the touch before each second makes the player look busy to the end, so
            // lessons that need a quiet moment hold back.
            if (isBusy) Game.TutorialManager.LastTouch = Clock.UnscaledTime;
            _park.App.Step(seconds: 1f);
        }
    }

    /// <summary>The player has found his own way to what the arrow was about.</summary>
    [Theory]
    [InlineData(TutorialType.BuildFirstZookeeperProvider, "keepersHut")]
    [InlineData(TutorialType.BuildFirstFacility, "lemonadeStand")]
    [InlineData(TutorialType.AddFirstDecoration, "tallGrass")]
    [InlineData(TutorialType.AddFirstAdultAnimal, "moreFriends")]
    [InlineData(TutorialType.UpgradeFirstFacility, "betterLemonade")]
    [InlineData(TutorialType.FeedFirstSpecies, "firstMeal")]
    public void A_lesson_ends_when_nobody_wants_any_more_what_it_is_about(TutorialType lesson, string wish)
    {
        BeginWithOnly(lesson, wish);
        // The wish is fulfilled without following the arrow, and the lesson must then count as
        // completed and not merely as broken off.
        Game.WishManager.Places[0].Wish!.Current!.Achieve();
        Look();
        Assert.Null(Step);
        Assert.True(Game.TutorialProgress.IsCompleted(lesson));
    }

    [Fact]
    public void Where_a_hut_serves_nobody_its_lesson_shows_a_better_place_and_later_it_is_moved()
    {
        BeginWithOnly(TutorialType.BuildFirstZookeeperProvider, "keepersHut");
        var (hut, builder) = (_park.Kind<BuildingProperties>("keepersHut"), _park.Island.BuildingBuilder);
        var home = _park.Island.FindBuilding<HabitatBuilding>()!;
        var request = new ShopBuildingBuilderRequest(hut, Currency.CashCurrency(50), durationSeconds: 0, GridObjectObtainSource.ShopPurchase);
        Game.PopupManager.RequestSinglePopup(new BuildConfirmPopupRequest(builder, request));
        // Begins on the home's own ground, where the hut cannot stand. The arrow then stays in the
        // confirming window.
        builder.StartBuilding(request, home.Area.Index, moveCameraToTarget: false);
        var preview = builder.BuildingPreview!;
        Look(closesWindows: false);
        Assert.IsType<TutorialTarget.InWindow>(Step!.Target);
        var size = _park.Island.IsometricGrid.Size;
        // Goes over the whole grid, turning a running number into two coordinates: with a V size
        // of 100, number 205 becomes (2, 5). It takes the first place where the hut may stand but
        // where its area, widened by its range, does not touch the home.
        preview.MoveTo(Enumerable.Range(0, size.U * size.V).Select(i => new GridIndex(i / size.V, i % size.V)).First(index =>
            new GridArea(index, hut.Size) is var area && _park.Island.CanPlaceGridObject(area, hut.SurfaceType) && !area.AddRange(hut.GetRange(0)).IsOverlapping(home.Area)));
        Look(closesWindows: false);
        Assert.False(Game.TutorialManager.ActiveTutorial!.Accepts(preview));
        var useless = preview.Area.Index;
        // Follows the lesson's own suggestion, which must then be accepted, so the offered place
        // has to serve the home.
        preview.MoveTo(Assert.IsType<TutorialTarget.BetterPlace>(Step!.Target).Area.Index);
        Look(closesWindows: false);
        Assert.True(Game.TutorialManager.ActiveTutorial.Accepts(preview));
        Assert.IsType<TutorialTarget.InWindow>(Step!.Target);

        // Goes back to the bad place and builds there all the same, to see how a hut that is
        // already standing is helped.
        preview.MoveTo(useless);
        Building? built = null;
        builder.FinishProcess(one => built = one);
        built!.FinishConstruction();
        Game.PopupManager.CloseAllPopups(instant: true);
        BuildingAdvice.Get(home, Game.PopupManager, Game.WarehouseManager)!.Help!();
        var move = Assert.IsType<BuildConfirmPopupRequest>(Game.PopupManager.TopPopupRequest).BuildingBuilderRequest;
        // The advice must offer to move this very hut, and the request's From must not be the
        // useless place.
        Assert.Equal((built, false), (move.Building, ((MoveBuildingBuilderRequest)move).From == useless));
    }

    [Fact]
    public void An_arrow_does_not_lead_away_from_what_another_wish_has_opened()
    {
        BeginWithOnly(TutorialType.AddFirstAdultAnimal, "moreFriends");
        Game.QuestFactory.WayFinder.Buy(Game.Properties.BuildingPropertiesList.GetBuildings(GridObjectAvailability.Shop, BuildingType.Decoration).First());
        Look(closesWindows: false);
        // Another wish has opened something of its own, so the lesson is still active but shows no
        // arrow. Closing the windows brings the offer back.
        Assert.Null(Step!.Target);
        Look();
        Assert.IsType<TutorialTarget.Offer>(Step!.Target);
    }

    [Fact]
    public void Nobody_is_shown_out_of_a_window_that_he_has_opened_himself()
    {
        BeginWithOnly(TutorialType.BuildFirstZookeeperProvider, "keepersHut");
        (PopupRequest Window, bool IsWanted)[] windows =
        [
            (new BuildingPopupRequest(_park.Island.FindBuilding<FacilityBuilding>()!), false),
            (new BuildingPopupRequest(_park.Kind<BuildingProperties>("lemonadeStand")), false),
            (new BuildingPopupRequest(_park.Kind<BuildingProperties>("keepersHut")), true),
        ];
        foreach (var (window, isWanted) in windows)
        {
            // The last window goes first, so that the one under test is in front when the lesson
            // looks at it.
            Game.PopupManager.CloseAllPopups(instant: true);
            Game.PopupManager.RequestSinglePopup(window);
            Look(closesWindows: false);
            // The arrow appears just for the kind that the lesson wants. A building of another
            // kind, standing or for sale, gets none.
            Assert.Equal(isWanted, Step!.Target is not null);
        }
    }

    /// <summary>Whoever is asked for company may choose whom; and nobody buys another one while the first waits in its crate.</summary>
    [Fact]
    public void Any_animal_that_is_wished_for_will_do_and_its_crate_ends_the_way_to_the_shop()
    {
        // The wish is for a meerkat, so both sexes get an arrow to the adoption button, while the
        // zebra gets none.
        BeginWithOnly(TutorialType.AddFirstAdultAnimal, "moreFriends");
        foreach (var (key, target) in ((string, TutorialTarget?)[])
            [("zebra.adultMale", null), ("meerkat.adultMale", new TutorialTarget.InWindow(TutorialWindowPart.Adopt)), ("meerkat.adultFemale", new TutorialTarget.InWindow(TutorialWindowPart.Adopt))])
        {
            Game.PopupManager.CloseAllPopups(instant: true);
            Game.PopupManager.RequestSinglePopup(new PurchaseAnimalPopupRequest(Game.Properties.HabitatGridObjectPropertiesList.GetAnimalProperties(key)!));
            Look(closesWindows: false);
            Assert.Equal(target, Step!.Target);
        }

        Look();
        Assert.IsType<TutorialTarget.Offer>(Step!.Target);
        // The new animal is still in its crate, and that is enough to end the arrow, though nobody
        // has seen it yet.
        Assert.False(_park.MoveIn("meerkat.adultFemale").Revealed);
        Look();
        Assert.Null(Step);
    }

    [Fact]
    public void Nobody_is_led_to_an_animal_for_which_there_is_no_room_any_more()
    {
        BeginWithOnly(TutorialType.AddFirstAdultAnimal, "moreFriends");
        // Keeps the kind on offer, then fills the homes with babies until none can take that kind.
        // The loop ends because each baby uses up room.
        var kind = ((TutorialTarget.Offer)Step!.Target!).GridObject!;
        while (Game.HabitatGridObjectsManager.HasApplicableHabitatOnCurrentIsland(kind)) _park.MoveIn("meerkat.babyFemale");
        Look();
        Assert.Null(Step);
        // The lesson is broken off and not completed, so it remains open for a time when there is
        // room again.
        Assert.False(Game.TutorialProgress.IsCompleted(TutorialType.AddFirstAdultAnimal));
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(5, false)]
    public void Keys_that_come_before_the_chests_say_when_those_do(int level, bool namesLevel)
    {
        OpenPark(wantsLessons: false);
        // A new park is at level 1 already, so this call is left out for the first row.
        if (level > 1) _park.ReachLevel(level);
        var words = Localization.Translate(Game.TutorialManager.GetExplanation(CurrencyType.SilverKey));
        // The explanation names the level of the first chest while that is still ahead; at level 5
        // the number must be missing.
        Assert.Equal(namesLevel, words.Contains($"{Game.ChestManager.FirstLevel}", StringComparison.Ordinal));
    }

    private void BeginWithOnly(TutorialType lesson, string wish)
    {
        // Switches off each static quest but the named one. The word boundary makes the name match
        // as a whole, so a longer name that merely begins with it is switched off too.
        var rules = Regex.Replace(
            Resources.ReadText(PropertiesFileParser.PropertiesFileName), $@"(staticQuests\.(?!{wish}\b)\w+\.enabled = )true", "$1false");
        // Also removes the conditions that wait for another static quest, since those quests are
        // now off and could not be achieved.
        Resources.Replace(PropertiesFileParser.PropertiesFileName, Regex.Replace(rules, "&?staticQuestAchieved=personalizedQuests.staticQuests.\\w+", ""));
        OpenParkWithOnly(lesson);
        _park.ReachLevel(3);
        // Opens the usual first buildings but leaves out the one that is wished for, because
        // owning it would fulfil the wish before the lesson begins.
        foreach (var building in (ReadOnlySpan<string>)["windmill", "keepersHut", "lemonadeStand"])
            if (building != wish) _park.Open<Building>(building);
        Look();
        // Fails here, before the real test, if the park was not prepared so that this lesson is
        // the active one.
        Assert.Equal(lesson, Game.TutorialManager.ActiveTutorial?.Type);
        Assert.NotNull(Step);
    }

    private void Visit()
    {
        Game.ParkVisits.StartVisiting(Friend.DummyFriendUserId);
        // The visit does not begin at once, so the friend's park is entered only after the manager
        // reports it.
        _park.App.WaitFor(() => Game.ParkVisits.IsVisiting);
        Game.ParkVisits.EnterPark();
    }

    private void OpenParkWithOnly(TutorialType lesson)
    {
        OpenPark(wantsLessons: true);
        // Completing the other lessons keeps them from taking the turn of the one under test. The
        // introduction is among them, and OpenPark has completed it already.
        foreach (var other in Enum.GetValues<TutorialType>())
            if (other != lesson) Game.TutorialProgress.Complete(other);
    }

    /// <summary>An arrow leads to it now.</summary>
    private void HearOfChest()
    {
        OpenParkWithOnly(TutorialType.HighlightChest);
        _park.Earn(CurrencyType.XP, Game.GameState.GetXpForLevel(Game.Properties.AllTutorialsProperties.HighlightChestTutorialUnlockLevel));
        // Earns just the price of a silver chest, since the lesson waits until the chest can be
        // opened.
        _park.Earn(CurrencyType.SilverKey, Game.ChestManager.GetChest(ChestType.Silver)!.Properties.Cost.Value);
        Look();
        // The first step is only spoken; going on from it and looking again brings the arrow to
        // the shelf.
        Step!.Continue!();
        Look();
    }

    private void Follow((PopupRequest Window, TutorialTarget Target)[] way)
    {
        foreach (var (window, target) in way)
        {
            Game.PopupManager.CloseAllPopups(instant: true);
            Game.PopupManager.RequestSinglePopup(window);
            // The window has to stay open, because the expected target lies inside it.
            Look(closesWindows: false);
            Assert.Equal(target, Step?.Target);
        }
    }

    /// <summary>New levels bring windows, and lessons wait for them.</summary>
    private void Look(bool closesWindows = true)
    {
        // Callers pass false when the open window is itself what the lesson should react to.
        if (closesWindows) Game.PopupManager.CloseAllPopups(instant: true);
        Game.TutorialManager.Look();
    }

    private void OpenPark(bool wantsLessons)
    {
        // The choice and the finished introduction are set before the return at the end, so the
        // park comes back with both in force.
        Game.TutorialProgress.SkipsOptionalTutorials = !wantsLessons;
        Game.TutorialProgress.Complete(TutorialType.Introduction);
        // A home with one animal of the first starter species is what the introduction would have
        // left behind. The crate is skipped, so no animal waits to be revealed.
        _park.MoveIn(Game.Properties.AnimalsProperties.StarterSpecies[0].Animals[0].FullBaseKey, _park.Open<HabitatBuilding>("savannaMeadow")).RevealWithoutCrate();
        _park.ComeBackAfter(TimeSpan.FromMinutes(1));
    }

    private void ComeBack()
    {
        _park.ComeBackAfter(TimeSpan.FromHours(1));
        // Fifty steps of 0.1 give the returning park 5 seconds to open the window it wants to
        // show.
        _park.App.Step(0.1f, 50);
    }
}
