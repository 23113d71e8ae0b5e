namespace Brambleholt.Tests.Presentation;

/// <summary>Somebody who has never played touches nothing but what the pointer shows.</summary>
public sealed class FirstMinutesTests : IDisposable
{
    private readonly RunningGame _game;

    public FirstMinutesTests()
    {
        TutorialProgress.IsShownAround = true;
        _game = new RunningGame();
    }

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
        Ui.SampleArt.Register();
        _game.Tap("CharacterFemale");
        Follow(() => ScreenPlace.FindNode("StarterSpeciesPopup") is not null);
        _game.Tap($"{species}/Choose");
        Follow(() => Game.TutorialProgress.IsIntroductionFinished);
        Assert.Equal(2, Island.FindBuildings<HabitatBuilding>().Single().Grid.AllAnimals.Count());
        Follow(() => Game.TutorialProgress.IsCompleted(TutorialType.BuildFirstDecoration));
        foreach (var key in (string[])["keepersHut", "greensGarden", "windmill", "lemonadeStand", "oakBench"])
            Assert.Contains(Island.FindBuildings<Building>(), building => building.IsActive && building.BuildingProperties.BaseKey == key);
        Follow(() => Island.FindBuildings<Building>().Any(building => building.IsActive && building.BuildingProperties.BaseKey == "appleCart"));
        Assert.True(Game.GameState.Balance.GetValue(CurrencyType.Cash) > 1000);
        Assert.False(Game.PopupManager.IsHeld);
    }

    [Fact]
    public void Who_wants_no_lessons_has_his_display_and_his_level_when_the_gate_is_open()
    {
        _game.EnterPark();
        Ui.SampleArt.Register();
        _game.Tap("CharacterFemale");
        Follow(() => ScreenPlace.FindNode("StarterSpeciesPopup") is not null);
        _game.Tap("meerkat/Choose");
        Follow(() => ScreenPlace.FindNode("Answers/No") is not null);
        _game.Tap("Answers/No");
        _game.App.StepUntil(() => ScreenPlace.FindNode("HUD/Shop") is not null);
        _game.App.StepUntil(() => Game.PopupManager.TopPopupRequest is LevelUpPopupRequest);
    }

    private void Follow(Func<bool> isThere)
    {
        for (var moment = 0; !isThere(); moment++)
        {
            Assert.True(moment < 400, $"The pointer ended at {Game.TutorialManager.ActiveTutorial?.Type}, step {Game.TutorialManager.Step?.Number}, before {Game.PopupManager.TopPopupRequest}.");
            if (ScreenPlace.FindNode("TutorialSpot") is { } spot && ScreenPlace.Of(spot) is { } place) _game.App.Touch((place.X, place.Y));
            _game.App.Step(times: 30);
        }
    }
}
