/*
 * Plays the introduction through the running game, from entering the park to the opening of its
 * gate and the first levels. Most tests tap the few choices themselves and leave the rest to
 * Follow, which touches the pointer's spot until a condition holds. Others leave the game again
 * and again through Leave, or let a RestlessPlayer interfere. Loops are bounded by a number of
 * moments, so that a lost pointer fails with a message instead of running on.
 */
namespace Brambleholt.Tests.Presentation;

/// <summary>Somebody who has never played touches nothing but what the pointer shows.</summary>
public sealed class FirstMinutesTests : IDisposable
{
    private readonly RunningGame _game;

    public FirstMinutesTests()
    {
        // The flag is static: it is set before the game starts and taken back in Dispose, or it
        // would reach the tests that run afterwards.
        TutorialProgress.IsShownAround = true;
        _game = new RunningGame();
        Ui.SampleArt.Register();
    }

    /// <summary>
    /// Asked for anew at each use, since Leave can reopen the game and a kept reference could
    /// belong to the one that was closed.
    /// </summary>
    private Game Game => _game.Model.Game!;

    private Island Island => Game.IslandsManager.CurrentIsland!;

    public void Dispose()
    {
        TutorialProgress.IsShownAround = false;
        _game.Dispose();
    }

    [Theory]
    [InlineData("meerkat")]
    [InlineData("scarletMacaw")]
    [InlineData("ringTailedLemur")]
    public void Following_the_pointer_opens_a_park_and_builds_what_it_needs(string species)
    {
        _game.EnterPark();
        _game.Tap("CharacterFemale");
        // The pointer leads only as far as the choice of a species; the test makes the choice
        // itself.
        Follow(() => ScreenPlace.FindNode("StarterSpeciesPopup") is not null);
        _game.Tap($"{species}/Choose");
        Follow(() => Game.TutorialProgress.IsIntroductionFinished);
        Assert.Equal(2, Island.FindBuildings<HabitatBuilding>().Single().Grid.AllAnimals.Count());
        Follow(() => Game.TutorialProgress.IsCompleted(TutorialType.BuildFirstDecoration));
        foreach (var key in (string[])["keepersHut", "greensGarden", "windmill", "lemonadeStand", "oakBench"])
            Assert.Contains(Island.FindBuildings<Building>(), building => building.IsActive && building.BuildingProperties.BaseKey == key);
        // The cart comes after the first decoration, so the pointer has to be followed further for
        // it.
        Follow(() => Island.FindBuildings<Building>().Any(building => building.IsActive && building.BuildingProperties.BaseKey == "appleCart"));
        Assert.True(Game.GameState.Balance.GetValue(CurrencyType.Cash) > 1000);
        Assert.False(Game.PopupManager.IsHeld);
    }

    /// <summary>It left, and whoever tapped for it was offered the land behind.</summary>
    [Fact]
    public void Who_taps_the_letter_while_he_is_spoken_to_reads_it()
    {
        _game.EnterPark();
        _game.Tap("CharacterFemale");
        Follow(() => ScreenPlace.FindNode("StarterSpeciesPopup") is not null);
        _game.Tap("meerkat/Choose");
        Follow(() => Game.TutorialProgress.IsIntroductionFinished);
        Follow(() => Game.GameState.SeenLevel == 2);
        // Where nothing is pointed at, a tap anywhere only means that he has read.
        Follow(() => Game.TutorialManager.Step is { Speech: not null, Target: TutorialTarget.InPark }
            && ScreenPlace.FindNode("Advisor") is not null
            && !Game.PopupManager.IsShowingPopup);
        _game.App.Step(times: 60);
        _game.Tap("HUD/Wishes");
        Assert.IsType<PersonalizedQuestsPopupRequest>(Game.PopupManager.TopPopupRequest);
    }

    [Fact]
    public void Who_wants_no_lessons_has_his_display_and_his_level_when_the_gate_is_open()
    {
        _game.EnterPark();
        _game.Tap("CharacterFemale");
        Follow(() => ScreenPlace.FindNode("StarterSpeciesPopup") is not null);
        _game.Tap("meerkat/Choose");
        // The offer of lessons appears in the course of the introduction, so the pointer is
        // followed until it can be declined.
        Follow(() => ScreenPlace.FindNode("Answers/No") is not null);
        _game.Tap("Answers/No");
        _game.App.StepUntil(() => ScreenPlace.FindNode("HUD/Shop") is not null);
        _game.App.StepUntil(() => Game.PopupManager.TopPopupRequest is LevelUpPopupRequest);
    }

    /// <summary>Each time he is shown something new he closes the game or the window.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    [Trait("Category", "Slow")]
    public void Whoever_leaves_at_whatever_moment_finds_his_next_step_and_sees_the_gate_open(bool closesGame)
    {
        _game.EnterPark();
        HashSet<int> seen = [];
        var hasSeenGate = false;
        // Goes on until the gate was seen to open and level 2 was seen as well.
        for (var moment = 0; !hasSeenGate || Game.GameState.SeenLevel < 2; moment++)
        {
            Assert.True(
                moment < 300,
                $"It ended at {Game.TutorialManager.ActiveTutorial?.Type}, step {Game.TutorialManager.Step?.Number}, before {Game.PopupManager.TopPopupRequest}.");
            // Add is true only the first time a step number comes up, so each step is left once.
            // When step 4 returns after a restart it is played, and the loop gets on. Add stands
            // last because it changes the set.
            if (!Game.TutorialProgress.IsIntroductionFinished && Game.TutorialManager.Step is { Number: > 0 } step && seen.Add(step.Number)) Leave(closesGame);
            _game.App.StepUntil(IsGuided, seconds: 15f);
            // The cutscene may be over at the next look, so having seen it once is kept.
            hasSeenGate |= Game.CutsceneManager.HasActiveCutscene;
            // The level mustn't be shown before the gate has opened.
            Assert.True(hasSeenGate || Game.GameState.SeenLevel < 2);
            TouchWhatIsShown("CharacterFemale", "ringTailedLemur/Choose");
        }

        // Makes sure that he really left at many different steps and didn't just pass through.
        Assert.True(seen.Count > 10);
    }

    /// <summary>Now and then he does what comes into his head, and then what he is shown again. Each number is another one.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(20)]
    [InlineData(131)]
    [Trait("Category", "Slow")]
    public void Whatever_else_is_touched_in_between_the_way_still_leads_to_an_open_park(int number)
    {
        _game.EnterPark();
        var random = new Random(number);
        // Test and player draw from the same Random. A draw more or less on either side changes
        // all that follows for this number.
        var player = new RestlessPlayer(_game, random) { IsFirstPark = true };
        for (var (moment, lost) = (0, 0); !Game.TutorialProgress.IsIntroductionFinished; moment++)
        {
            Assert.True(moment < 400, $"He is lost before {Game.PopupManager.TopPopupRequest} after {player}.");
            // In the first 60 moments there is one chance in three of five acts at random. They
            // stop as soon as one of them has ended the game, which is then opened again.
            for (var i = moment < 60 && random.Next(3) == 0 ? 5 : 0; i > 0 && App.IsPlaying; i--) player.Act();
            if (!App.IsPlaying) Leave(closesGame: true);
            // Counts moments in a row without a pointer. From the thirteenth on Back is pressed at
            // each moment as long as a window is open, and the pointer's return sets the count to
            // 0.
            lost = ScreenPlace.FindNode("TutorialSpot") is null ? lost + 1 : 0;
            // He has carried something where it can't stand, or opened a window that is about something else.
            if (lost > 12 && Game.PopupManager.IsShowingPopup) _game.Press(Key.Back);
            TouchWhatIsShown("CharacterFemale", "ringTailedLemur/Choose");
        }
    }

    [Fact]
    public void Whoever_closes_the_game_before_the_gate_has_opened_sees_it_next_time()
    {
        _game.EnterPark();
        _game.Tap("CharacterFemale");
        Follow(() => ScreenPlace.FindNode("StarterSpeciesPopup") is not null);
        _game.Tap("meerkat/Choose");
        Follow(() => Game.TutorialProgress.IsIntroductionFinished);
        // He leaves after the introduction but before the gate has opened, so the scene must still
        // be due after the restart. Once level 2 was seen, a second restart must not schedule it
        // again.
        Leave(closesGame: true);
        _game.App.StepUntil(() => Game.CutsceneManager.HasActiveCutscene);
        _game.App.StepUntil(() => Game.PopupManager.TopPopupRequest is LevelUpPopupRequest);
        Follow(() => Game.GameState.SeenLevel == 2);
        Leave(closesGame: true);
        _game.App.Step(times: 60);
        Assert.False(Game.CutsceneManager.HasCutsceneScheduled);
    }

    [Fact]
    public void Whoever_is_shown_nothing_any_more_gets_his_buttons_back()
    {
        _game.EnterPark();
        _game.Tap("CharacterFemale");
        Follow(() => ScreenPlace.FindNode("StarterSpeciesPopup") is not null);
        _game.Tap("meerkat/Choose");
        _game.App.StepUntil(() => Game.PopupManager.TopPopupRequest is BuildConfirmPopupRequest);
        // Whatever may go wrong: the next window never opens.
        Game.PopupManager.Hold();
        // Back closes the window while the manager holds the next one, so for a moment there is
        // neither a window nor the shop button. The button must return by itself within ten
        // seconds.
        _game.Press(Key.Back);
        Assert.Null(ScreenPlace.FindNode("HUD/Shop"));
        _game.App.StepUntil(() => ScreenPlace.FindNode("HUD/Shop") is not null, seconds: 10f);
        Game.PopupManager.LetGo();
        // The window that was held back isn't lost: it opens after LetGo.
        _game.App.StepUntil(() => Game.PopupManager.TopPopupRequest is BuildConfirmPopupRequest);
    }

    /// <summary>
    /// Leaves either by closing the game and entering the park again, or with the Back key. Back
    /// may raise the question whether to quit; a second Back closes that, so the game goes on.
    /// </summary>
    private void Leave(bool closesGame)
    {
        if (!closesGame)
        {
            _game.Press(Key.Back);
            // Where there was no window he is asked whether he wants to go.
            if (Game.PopupManager.TopPopupRequest is Brambleholt.Ui.QuitGamePopupRequest) _game.Press(Key.Back);
            return;
        }

        _game.Reopen();
        _game.EnterPark();
    }

    /// <summary>
    /// True as soon as there is something to react to: a window, the cutscene, the pointer, the
    /// advisor or the shop button.
    /// </summary>
    private bool IsGuided() =>
        Game.PopupManager.IsShowingPopup
        || Game.CutsceneManager.HasActiveCutscene
        || ((string[])["TutorialSpot", "Advisor", "HUD/Shop"]).Any(static name => ScreenPlace.FindNode(name) is not null);

    private void TouchWhatIsShown(params ReadOnlySpan<string> choices)
    {
        // The choices come first and the pointer's spot last. Whatever of them is on the screen is
        // touched, not just the first one found; a missing node is passed over. The steps
        // afterwards let the game react.
        foreach (var choice in (ReadOnlySpan<string>)[.. choices, "TutorialSpot"])
            if (ScreenPlace.FindNode(choice) is { } spot && ScreenPlace.Of(spot) is { } place) _game.App.Touch((place.X, place.Y));
        _game.App.Step(times: 30);
    }

    private void Follow(Func<bool> isThere)
    {
        // The condition is tested before the first touch, so nothing is touched if it already
        // holds. After 400 moments the message tells the tutorial, the step and the window where
        // it got stuck.
        for (var moment = 0; !isThere(); moment++)
        {
            Assert.True(
                moment < 400,
                $"The pointer ended at {Game.TutorialManager.ActiveTutorial?.Type}, step {Game.TutorialManager.Step?.Number}, before {Game.PopupManager.TopPopupRequest}.");
            TouchWhatIsShown();
        }
    }
}
