namespace Brambleholt.Tests.Lessons;

public sealed class LessonTests : IDisposable
{
    private readonly TestPark _park;

    public LessonTests()
    {
        TutorialProgress.IsShownAround = true;
        _park = new TestPark();
    }

    private Game Game => _park.Game;

    private TutorialStep? Step => Game.TutorialManager.Step;

    public void Dispose()
    {
        TutorialProgress.IsShownAround = false;
        _park.Dispose();
    }

    [Fact]
    public void An_introduction_that_was_broken_off_goes_on_where_the_park_is()
    {
        Game.TutorialProgress.ChooseTutorialCharacter(TutorialCharacterType.CharacterFemale);
        Game.StarterSpeciesManager.SetStarterSpecies(Game.Properties.AnimalsProperties.StarterSpecies[0]);
        ComeBack();
        var place = Assert.IsType<BuildConfirmPopupRequest>(Game.PopupManager.TopPopupRequest);
        Building? home = null;
        _park.Island.BuildingBuilder.StartBuilding(place.BuildingBuilderRequest, new GridIndex(78, 108), moveCameraToTarget: false);
        _park.Island.BuildingBuilder.FinishProcess(built => home = built);
        Assert.True(home!.IsActive);
        ComeBack();
        Assert.IsType<BuildHabitatObjectConfirmPopupRequest>(Game.PopupManager.TopPopupRequest);
        Assert.False(Game.TutorialProgress.IsIntroductionFinished);
    }

    [Fact]
    public void Who_wants_no_lessons_gets_one_when_he_asks()
    {
        OpenPark(wantsLessons: false);
        _park.App.Step(0.1f, 50);
        Assert.Null(Game.TutorialManager.ActiveTutorial);
        Assert.True(Game.TutorialManager.TryTeach("BuildFirstZookeeperProviderSequence"));
        Assert.Equal(TutorialType.BuildFirstZookeeperProvider, Game.TutorialManager.ActiveTutorial?.Type);
        Assert.False(Game.TutorialManager.TryTeach("NoSuchSequence"));
    }

    [Fact]
    public void A_lesson_lets_go_of_whoever_has_no_coins_left()
    {
        OpenPark(wantsLessons: true);
        _park.App.StepUntil(() => Game.TutorialManager.ActiveTutorial is { Type: TutorialType.BuildFirstZookeeperProvider });
        Assert.False(Game.GameState.SpendCurrencies(Currency.CashCurrency(1_000_000), CurrenciesSpentReason.CashBuilding));
        _park.App.Step(0.1f, 5);
        Assert.Null(Game.TutorialManager.ActiveTutorial);
    }

    [Fact]
    public void Windows_wait_for_the_end_of_a_scene_and_then_open()
    {
        Game.TutorialProgress.SkipsOptionalTutorials = true;
        Game.TutorialProgress.Complete(TutorialType.Introduction);
        var end = 0;
        Game.CutsceneManager.Play(new Cutscene([], () => end++));
        _park.App.StepUntil(() => Game.CutsceneManager.HasActiveCutscene);
        Game.PopupManager.RequestSinglePopup(new WarehousePopupRequest());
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
        _park.Restart(TimeSpan.FromHours(1));
        Assert.True(Game.TutorialProgress.IsIntroductionFinished);
    }

    private void OpenPark(bool wantsLessons)
    {
        Game.TutorialProgress.SkipsOptionalTutorials = !wantsLessons;
        Game.TutorialProgress.Complete(TutorialType.Introduction);
        _park.MoveIn(Game.Properties.AnimalsProperties.StarterSpecies[0].Animals[0].FullBaseKey, _park.Open<HabitatBuilding>("savannaMeadow"));
        _park.ComeBackAfter(TimeSpan.FromMinutes(1));
    }

    private void ComeBack()
    {
        _park.ComeBackAfter(TimeSpan.FromHours(1));
        _park.App.Step(0.1f, 50);
    }
}
