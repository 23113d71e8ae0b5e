/*
 * Plays the tutorial from the start through touches on named nodes until the first task of the
 * story's first chapter is completed. Play holds the loop: it may interfere once per lesson step
 * through Indulge, touches whatever TryTouch finds, closes stray windows and lets the game run on.
 * Both theories share that loop; one varies species, display width and language, the other the
 * interference. The constructor must set the static IsShownAround before the game is built, and
 * Dispose takes it back.
 */
namespace Brambleholt.Tests.Presentation;

/// <summary>From an empty lawn to the first reward of the story, by touching nothing but what the pointer shows.</summary>
public sealed class GuidedParkTests : IDisposable
{
    private static readonly string[] FirstBuildings = ["keepersHut", "greensGarden", "windmill", "lemonadeStand", "oakBench"];

    private readonly RunningGame _game;
    /// <summary>
    /// Counts the touches that were checked against the speech box, so the first theory can tell
    /// that the check in TryTouch really ran.
    /// </summary>
    private int _touchesBesideWords;

    public GuidedParkTests()
    {
        TutorialProgress.IsShownAround = true;
        _game = new RunningGame();
    }

    /// <summary>What a player may do at any moment instead of what he is shown.</summary>
    public enum Whim
    {
        None,
        ClosesGame,
        GoesBack,
        SpendsAll,
    }

    /// <summary>
    /// Read through the model at each use and not kept, since Indulge may reopen the game in the
    /// middle of Play.
    /// </summary>
    private Game Game => _game.Model.Game!;

    private bool HasStoryReward => Game.StoryManager.Main?.Chapters[0].Tasks[0].State == StoryState.Completed;

    public void Dispose()
    {
        TutorialProgress.IsShownAround = false;
        _game.Dispose();
    }

    [Theory]
    [InlineData("meerkat", 960, LanguageType.English)]
    [InlineData("scarletMacaw", 1280, LanguageType.German)]
    [InlineData("ringTailedLemur", 1680, LanguageType.Arabic)]
    [InlineData("meerkat", 1680, LanguageType.Japanese)]
    [InlineData("scarletMacaw", 960, LanguageType.Thai)]
    public void The_pointer_leads_to_the_first_reward_and_nobody_stands_before_it(string species, int width, LanguageType language)
    {
        Display.Set(width, 720, 96f);
        Play(species, Whim.None, language);
        Assert.True(Game.GameState.Balance.GetValue(CurrencyType.Cash) > 500);
        Assert.True(_touchesBesideWords > 3);
    }

    [Theory]
    [InlineData(Whim.ClosesGame)]
    [InlineData(Whim.GoesBack)]
    [InlineData(Whim.SpendsAll)]
    public void Whatever_the_player_does_at_each_new_step_he_finds_his_way(Whim whim) => Play("ringTailedLemur", whim);

    private void Play(string species, Whim whim, LanguageType language = LanguageType.English)
    {
        Enter();
        Localization.SetCulture(language);
        // Steps already met, by lesson and number. A step may last for several rounds of the loop,
        // and without this set its whim would be indulged in each round.
        HashSet<(TutorialType, int)> seen = [];
        for (var moment = 0; !HasStoryReward; moment++)
        {
            // Whoever breaks off a hint is left in peace for up to two minutes.
            Assert.True(
                moment < 4000,
                $"The pointer ended at {Game.TutorialManager.ActiveTutorial?.Type}, step {Game.TutorialManager.Step?.Number}, before {Game.PopupManager.TopPopupRequest}.");
            // Add comes last, so a step is noted only once the introduction is over and its number
            // is above 0; a step met too early still gets its whim later.
            if (Game.TutorialProgress.IsIntroductionFinished
                && Game.TutorialManager is { ActiveTutorial: { } lesson, Step: { Number: > 0 } step }
                && seen.Add((lesson.Type, step.Number))) Indulge(whim);
            // A window that no lesson speaks of is closed.
            if (Game.PopupManager.TopPopupRequest is QuitGamePopupRequest or NotEnoughPopupRequest
                || !TryTouch("CharacterFemale") && !TryTouch($"{species}/Choose") && !TryTouch("TutorialSpot")
                && Game.PopupManager.IsShowingPopup && Game.TutorialManager.Step is null) _game.Press(Key.Back);
            _game.App.Step(times: 30);
        }

        var island = Game.IslandsManager.CurrentIsland!;
        Assert.Equal(2, island.FindBuildings<HabitatBuilding>().First().Grid.AllAnimals.Count());
        foreach (var key in FirstBuildings) Assert.Contains(island.FindBuildings<Building>(), building => building.IsActive && building.BuildingProperties.BaseKey == key);
        Assert.False(Game.PopupManager.IsHeld);
    }

    private void Enter()
    {
        _game.EnterPark();
        Ui.SampleArt.Register();
        _game.App.StepUntil(() => _game.Model.Game is { TutorialManager: not null });
    }

    private void Indulge(Whim whim)
    {
        switch (whim)
        {
            case Whim.ClosesGame:
                // A reopened game has to be entered anew before the loop may ask it for its
                // tutorial.
                _game.Reopen();
                Enter();
                break;
            case Whim.GoesBack:
                _game.Press(Key.Back);
                break;
            case Whim.SpendsAll:
                // Holds the whole balance before it is spent; the same amount is given back below,
                // so a lesson that costs cash can still be finished.
                var purse = new Currencies(CurrencyType.Cash, Game.GameState.Balance.GetValue(CurrencyType.Cash));
                Game.GameState.SpendCurrencies(purse, CurrenciesSpentReason.CashBuilding, deed: null);
                for (var i = 0; i < 6; i++)
                {
                    TryTouch("TutorialSpot");
                    _game.App.Step(times: 30);
                }

                _game.App.StepUntil(() => Game.PopupManager.IsShowingPopup || ScreenPlace.FindNode("TutorialSpot") is not null || ScreenPlace.FindNode("HUD/Shop") is not null);
                Game.GameState.EarnCurrencies(purse, CurrenciesEarnedReason.Quest, FlyingCurrenciesData.Default);
                break;
        }
    }

    private bool TryTouch(string name)
    {
        // A node that is missing or has no place on the display gives false, which lets the chain
        // of names in Play go on to the next; the first hit ends the chain.
        if (ScreenPlace.FindNode(name) is not { } node || ScreenPlace.Of(node) is not { } place) return false;
        // What leads on lies on his words; everything else is to be seen.
        if (Game.TutorialManager.Step is { Speech: not null, Continue: null, Question: null } step
            && ScreenPlace.FindNode("Speech") is { Box: { } speech }
            && speech.Node.TryToLocal(node.Position, out var inside))
        {
            Assert.False(speech.Rect.Contains(new Vector2(inside.X, inside.Y)), $"{Game.TutorialManager.ActiveTutorial?.Type}, step {step.Number}");
            _touchesBesideWords++;
        }

        _game.App.Touch((place.X, place.Y));
        return true;
    }
}
