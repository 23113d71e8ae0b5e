/*
 * Plays tutorial lessons in a running game by touching whatever the pointer marks, and checks that
 * this leads to the lesson's goal. EnterParkFor enters the park with the other lessons completed
 * and the level and cash earned, then Open and MoveIn supply buildings and animals without
 * waiting. Follow repeats touch and step until a condition holds. Tests that alter the properties
 * text do so before they enter the park, and Game can be used only after that, because the model
 * has no game earlier.
 */
using System.Text.RegularExpressions;

namespace Brambleholt.Tests.Presentation;

/// <summary>Lessons for who knows the park already, followed by touching what the pointer shows.</summary>
public sealed class LaterLessonsTests : IDisposable
{
    private readonly RunningGame _game = new();

    private Game Game => _game.Model.Game!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_pointer_leads_to_the_chest_that_a_key_opens()
    {
        EnterParkFor(TutorialType.HighlightChest);
        // The keys come after EnterParkFor, which closes all popups at its end and would close
        // whatever the keys bring up.
        Game.GameState.EarnCurrencies(new Currencies(CurrencyType.SilverKey, 10), CurrenciesEarnedReason.Quest, FlyingCurrenciesData.Default);
        Follow(() => Game.PopupManager.TopPopupRequest is ChestContentsPopupRequest);
        Assert.Equal(ChestType.Silver, ((ChestContentsPopupRequest)Game.PopupManager.TopPopupRequest!).Chest.ChestType);
    }

    [Theory]
    [InlineData(TutorialType.HighlightFestivalTerrain, 14)]
    [InlineData(TutorialType.GiftShop, 14)]
    [InlineData(TutorialType.WorldMap, 14)]
    public void The_pointer_leads_through_what_a_level_has_opened_on_the_plaza(TutorialType lesson, int level)
    {
        EnterParkFor(lesson, level);
        Follow(() => Game.TutorialProgress.IsCompleted(lesson));
    }

    [Fact]
    public void The_pointer_leads_a_pair_into_the_nursery_and_to_their_baby()
    {
        // Two edits before the park is entered. The condition that asks for the nurseryHouse quest
        // is cut out, because the pattern then switches that quest off. The lookahead spares names
        // that begin with firstBaby, while "staticQuests.nurseryHouse.enabled = true", for one,
        // ends in false.
        Resources.Replace(PropertiesFileParser.PropertiesFileName, Regex.Replace(
            Resources.ReadText(PropertiesFileParser.PropertiesFileName).Replace("&staticQuestAchieved=personalizedQuests.staticQuests.nurseryHouse", ""),
            @"(staticQuests\.(?!firstBaby)\w+\.enabled = )true", "$1false"));
        EnterParkFor(TutorialType.BreedFirstSpecies, also: TutorialType.FirstBirth);
        // The meadow has to stand before the pair and the hut move in, since MoveIn places things
        // in a home.
        Open("savannaMeadow");
        var hut = Game.Properties.HabitatGridObjectPropertiesList.GetFirstShopHabitatObject(static thing =>
            thing.RequiredForBreeding && thing.FitsBiome(HabitatBiomeType.Savanna))!;
        foreach (var key in (string[])["meerkat.adultFemale", "meerkat.adultMale", hut.FullBaseKey]) MoveIn(key);
        var nursery = (BreedingCenterBuilding)Open("nurseryHouse");
        Game.WishManager.Refresh();
        Game.PopupManager.CloseAllPopups(instant: true);
        var room = nursery.BreedingModule.BreedingSlots[0];
        // Three goals in a row instead of one: the slot waits, the slot has a baby, the lesson is
        // completed. Each has its own 300 rounds, and a failure tells at which of them the pointer
        // got stuck.
        Follow(() => room.State == BreedingSlotState.Waiting);
        Follow(() => room.Baby is not null);
        Follow(() => Game.TutorialProgress.IsCompleted(TutorialType.FirstBirth));
        Assert.Contains(Game.IslandsManager.FindBuildings<HabitatBuilding>().Single().Grid.AllAnimals, static animal => animal.IsBaby);
    }

    [Fact]
    public void Nobody_has_to_hear_somebody_out_to_close_a_window()
    {
        EnterParkFor(TutorialType.WorldMap, 14);
        Follow(() => Game.PopupManager.TopPopupRequest is UnlockIslandPopupRequest);
        // The window is closed only once a step with a speech is up; an earlier tap would not show
        // that the speech leaves the button free.
        _game.App.StepUntil(() => Game.TutorialManager.Step is { Speech: not null });
        _game.Tap("UnlockIslandPopup/Close");
        Assert.IsType<WorldMapPopupRequest>(Game.PopupManager.TopPopupRequest);
    }

    /// <summary>A tap anywhere else means that he has read.</summary>
    [Fact]
    public void A_button_answers_while_somebody_speaks()
    {
        EnterParkFor(TutorialType.WorldMap, 14);
        // EnterParkFor left this lesson open. It is completed here so that the speech asked for by
        // Explain has no lesson beside it.
        Game.TutorialProgress.Complete(TutorialType.WorldMap);
        Game.PopupManager.RequestSinglePopup(new PersonalizedQuestsPopupRequest());
        Game.TutorialManager.Explain(CurrencyType.PurpleGem);
        _game.App.Step(times: 60);
        Assert.True(Game.TutorialManager.IsSpeaking);
        _game.Tap("Tabs/Challenges");
        Assert.IsType<QuestPopupRequest>(Game.PopupManager.TopPopupRequest);
    }

    [Fact]
    public void A_new_level_is_celebrated_before_a_wish_leads_on()
    {
        Resources.Replace(PropertiesFileParser.PropertiesFileName, Resources.ReadText(PropertiesFileParser.PropertiesFileName)
            .Replace("(conditions=HasStarterSpecies,ZookeepersEnabled)", "(conditions=ZookeepersEnabled)"));
        EnterParkFor(TutorialType.BuildFirstZookeeperProvider);
        // The first wish must carry a lesson, or its Go button would have nothing to lead to and
        // the last assertion would prove nothing.
        Assert.NotEmpty(Game.WishManager.Places[0].Wish!.Current!.Lesson);
        Game.WishManager.Refresh();
        Game.PopupManager.RequestSinglePopup(new PersonalizedQuestsPopupRequest());
        _game.App.Step(times: 60);
        var celebration = new LevelUpPopupRequest(5, Currencies.Empty);
        Game.PopupManager.RequestSinglePopup(celebration);
        // The card lies beneath the celebration. Its Go button is looked up in the node tree, and
        // the touch goes to its place on the screen, so the celebration is what the finger meets
        // first.
        var card = ScreenPlace.FindNode("PersonalizedQuestsPopup")!.AllBelow<WishCard>().First();
        var go = ScreenPlace.Of(card.Node.AllBelow<OMBButton>().First(static button => button.Node.Name == "Go").Node)!.Value;
        _game.App.Touch((go.X, go.Y));
        Assert.Same(celebration, Game.PopupManager.TopPopupRequest);
    }

    [Fact]
    public void Whoever_improves_his_shop_while_he_hears_how_pays_with_the_present()
    {
        // Switches off the static quests whose names don't begin with betterLemonade, so that the
        // wish for the lemonade stand has no rivals among them.
        Resources.Replace(PropertiesFileParser.PropertiesFileName, Regex.Replace(
            Resources.ReadText(PropertiesFileParser.PropertiesFileName), @"(staticQuests\.(?!betterLemonade)\w+\.enabled = )true", "$1false"));
        EnterParkFor(TutorialType.UpgradeFirstFacility);
        Open("windmill");
        var stand = (FacilityBuilding)Open("lemonadeStand");
        Game.WishManager.Refresh();
        Follow(() => Game.PopupManager.TopPopupRequest is BuildingPopupRequest);
        _game.App.StepUntil(() => Game.TutorialManager.IsSpeaking);
        _game.App.Step(times: 90);
        // Level and gold are noted before the purchase. An instant upgrade that takes gold must
        // leave the balance where it was, which shows that the player has been given what it
        // costs.
        var (level, diamonds) = (stand.Level, Game.GameState.Balance.GetValue(CurrencyType.Gold));
        var improve = ScreenPlace.Of(((BuildingPopup)Stage.Find("Game")!.Root.GetBelow<PopupManagerView>()!.TopPopup!).PurchaseOptions.InstantPurchaseButtonMaskTransform!.Node)!.Value;
        _game.App.Touch((improve.X, improve.Y));
        _game.App.StepUntil(() => stand.Level > level);
        Assert.Equal(diamonds, Game.GameState.Balance.GetValue(CurrencyType.Gold));
    }

    [Fact]
    public void Whoever_asks_again_how_it_is_done_is_taken_there_again()
    {
        Resources.Replace(PropertiesFileParser.PropertiesFileName, Regex.Replace(
            Resources.ReadText(PropertiesFileParser.PropertiesFileName), @"(staticQuests\.(?!betterLemonade)\w+\.enabled = )true", "$1false"));
        EnterParkFor(TutorialType.UpgradeFirstFacility);
        Open("windmill");
        var stand = Open("lemonadeStand");
        Game.WishManager.Refresh();
        var camera = Game.IslandsManager.CurrentIsland!.CameraOperator;
        // Up to 60 rounds of 30 frames wait for a step with a target. Popups are closed in every
        // round, as one that stays open could hold the lesson back.
        for (var moment = 0; moment < 60 && Game.TutorialManager.Step?.Target is null; moment++)
        {
            Game.PopupManager.CloseAllPopups(instant: true);
            _game.App.Step(times: 30);
        }

        Assert.Equal(new TutorialTarget.InPark(stand), Game.TutorialManager.Step?.Target);

        // He has been shown it and left it alone.
        _game.App.Step(seconds: 0.1f, times: 200);
        // Thirty tiles along U take the stand out of sight. The check below confirms it, or the
        // camera's return would prove nothing.
        camera.ScrollTo(new GridPoint(stand.Area.Center.U - 30f, stand.Area.Center.V));
        _game.App.Step(times: 120);
        Assert.False(camera.IsInSight(stand.Area.Center));
        Game.PopupManager.CloseAllPopups(instant: true);
        Game.PopupManager.RequestSinglePopup(new PersonalizedQuestsPopupRequest());
        _game.App.Step(times: 60);
        Game.WishManager.Places[0].Wish!.ShowWay(Game.TutorialManager.TryTeach);
        _game.App.Step(times: 150);
        Assert.True(camera.IsInSight(stand.Area.Center));
    }

    /// <summary>
    /// Leaves open just the lesson under test and, if given, a second one that follows from it. XP
    /// is earned up to the level, then come frames in which its popups can appear, and these are
    /// closed. SkipsOptionalTutorials is cleared last, when the other lessons are already
    /// completed.
    /// </summary>
    private void EnterParkFor(TutorialType lesson, int level = 5, TutorialType? also = null)
    {
        _game.EnterPark();
        Ui.SampleArt.Register();
        foreach (var other in Enum.GetValues<TutorialType>())
            if (other != lesson && other != also) Game.TutorialProgress.Complete(other);
        Game.GameState.EarnCurrencies(new Currencies(CurrencyType.XP, Game.GameState.GetXpForLevel(level)), CurrenciesEarnedReason.Quest, FlyingCurrenciesData.Default);
        Game.GameState.EarnCurrencies(new Currencies(CurrencyType.Cash, 100_000), CurrenciesEarnedReason.Quest, FlyingCurrenciesData.Default);
        _game.App.Step(times: 60);
        Game.PopupManager.CloseAllPopups(instant: true);
        Game.GameState.VisuallyLevelledUp(level);
        Game.TutorialProgress.SkipsOptionalTutorials = false;
    }

    /// <summary>
    /// Buys instantly and finishes the construction if the building isn't active by then, so that
    /// callers get one that works.
    /// </summary>
    private Building Open(string key)
    {
        var building = CarefulPlayer.Buy(Game, key, instant: true)!;
        if (!building.IsActive) building.FinishConstruction();
        return building;
    }

    /// <summary>
    /// Goes through the builder as a free purchase would, with an invalid index in place of a
    /// chosen tile, and reveals the newcomer at once. CancelProcess ends the placement, so that the
    /// next key starts with an idle builder.
    /// </summary>
    private void MoveIn(string key)
    {
        var (builder, kind) = (Game.IslandsManager.CurrentIsland!.HabitatGridObjectBuilder, Game.Properties.HabitatGridObjectPropertiesList.GetHabitatGridObjectProperties(key)!);
        builder.StartBuilding(new ShopHabitatObjectBuilderRequest(kind, Currencies.Empty, 0.0, GridObjectObtainSource.ShopPurchase), GridIndex.Invalid, moveCameraToTarget: false);
        builder.FinishProcess(static resident => resident!.FinishRevealingObject());
        builder.CancelProcess();
    }

    /// <summary>
    /// Each round closes popups that keep a lesson waiting, touches the pointer's spot if there is
    /// one on the screen, and runs 30 frames. A birth popup is left open, since closing it would
    /// skip a part of what is being followed.
    /// </summary>
    private void Follow(Func<bool> isThere)
    {
        for (var moment = 0; !isThere(); moment++)
        {
            // The limit of 300 rounds, 9000 frames in all, turns a pointer that leads nowhere into
            // a failure that names the lesson, the step and the popup.
            Assert.True(
                moment < 300,
                $"The pointer ended at {Game.TutorialManager.ActiveTutorial?.Type}, step {Game.TutorialManager.Step?.Number}, before {Game.PopupManager.TopPopupRequest}.");
            // A new level, the daily gift: lessons and scenes wait until they are closed.
            if ((Game.TutorialManager.Step is null || Game.TutorialManager.Step == TutorialStep.Waiting)
                && Game.PopupManager.TopPopupRequest is not BirthPopupRequest) Game.PopupManager.CloseAllPopups(instant: true);
            if (ScreenPlace.FindNode("TutorialSpot") is { } spot && ScreenPlace.Of(spot) is { } place) _game.App.Touch((place.X, place.Y));
            _game.App.Step(times: 30);
        }
    }
}
