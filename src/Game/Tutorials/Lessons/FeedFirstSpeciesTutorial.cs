/*
 * Has the player feed a hungry habitat of the wished species and then explains what that brings.
 * OnBegin picks the home, and FindStep leads from the park into feed mode and to the meal, giving
 * food first if he can't pay for it. Once the needs are fulfilled, it waits a moment, closes the
 * needs window and gives the explanation, whose Continue sets the flag that ends the lesson.
 */
namespace Brambleholt.Tutorials;

/// <summary>The first dinner. Whoever has no food for it gets some.</summary>
public sealed class FeedFirstSpeciesTutorial(Game game, LessonGoals goals) : Tutorial(TutorialType.FeedFirstSpecies, game)
{
    private const long Present = 20;
    private const double SecondsToEat = 2.5;

    private const int Hungry = 1;
    private const int Drag = 2;
    private const int Explain = 3;

    private HabitatBuilding? _home;
    /// <summary>
    /// The time at which FindStep first saw the needs fulfilled; null until then.
    /// </summary>
    private double? _fedAt;
    private bool _isExplained;
    private bool _hasGiven;

    public override bool CanBegin =>
        Game.TutorialProgress.IsIntroductionFinished
        && goals.Find(Type)?.Species is { } species
        && Game.PopupManager.TopPopupRequest is null
        && FindHome(species) is not null;

    public override TutorialStep? FindStep()
    {
        if (_home is not { IsOnIsland: true } home) return TutorialStep.Lost;
        if (home.NeedsModule.IsFulfilled)
        {
            // Set only once, so later calls measure from the same moment: fed at 10.0, the
            // explanation can come from 12.5 on.
            _fedAt ??= Clock.UnscaledTime;
            if (Clock.UnscaledTime < _fedAt + SecondsToEat) return TutorialStep.Waiting;
            // The explanation is shown only with no window open, so the needs window must not stay
            // in the way.
            if (Window is NeedsPopupRequest) Game.PopupManager.CloseAllOpenPopups();
            return _isExplained ? null : Window is not null ? TutorialStep.Waiting : new TutorialStep(Explain)
            {
                Speech = Localization.Format(
                    Localization.Key("tutorial.once_they_have_eaten_your_1_will_gain_more_0_more_0_means_more_2_and_higher_entrance_profits"),
                    Localization.Key("stat.appeal").ToLower(isNoun: true), Localization.Key("zoo"), Localization.PluralKey("guest", 7)),
                Target = new TutorialTarget.Display(HUDRegionType.Appeal),
                Continue = () => _isExplained = true,
            };
        }

        if (goals.IsSettled) return null;
        // Somebody took the keepers away.
        if (home.Lack != BuildingLack.Food) return TutorialStep.Lost;
        if (!Game.GameState.CanAfford(home.NeedsModule.RequiredNeedsCost))
        {
            // Others have eaten it: where more comes from is the next lesson.
            if (_hasGiven) return null;
            // Set before the food is given, so a later shortage ends the lesson instead of
            // bringing a second present.
            _hasGiven = true;
            Game.GameState.EarnCurrencies(
                new Currencies(home.NeedsModule.CurrentNeedsType, Present),
                CurrenciesEarnedReason.TutorialGift,
                new FlyingCurrenciesData(AmountOfFlyingCurrencies: 1));
        }

        return Window switch
        {
            null => new TutorialStep(Hungry) { Speech = Localization.Key("tutorial_hungry"), Target = new TutorialTarget.InPark(home) },
            FeedModePopupRequest => new TutorialStep(Drag)
            {
                Speech = Localization.Format(Localization.Key("tutorial.drag_some_0_to_fill_the_tray"), home.NeedsModule.CurrentNeedsType.ToLocalizationInSentence(Localization.Many)),
                Target = new TutorialTarget.Meal(home.NeedsModule.CurrentNeedsType, home),
            },
            _ => TutorialStep.Waiting,
        };
    }

    /// <summary>
    /// _hasGiven is left alone here: the present comes at most once for each lesson object, however
    /// often the lesson begins.
    /// </summary>
    protected override void OnBegin() => (_home, _fedAt, _isExplained) = (goals.Find(Type)?.Species is { } species ? FindHome(species) : null, null, false);

    private HabitatBuilding? FindHome(SpeciesProperties species)
    {
        if (Island is not { } island) return null;
        // The home must lack food and nothing else will do, as FindStep gives up on any other
        // lack. It also needs a revealed animal.
        for (var i = 0; i < island.Buildings.Count; i++)
            if (island.Buildings[i] is HabitatBuilding { Lack: BuildingLack.Food } home && home.CurrentSpecies == species && home.Grid.HasRevealedAnimal) return home;
        return null;
    }
}
