using System.Collections;

namespace Brambleholt.Tutorials;

/// <summary>
/// Gives the player one lesson at a time. A few times a second it looks whether one is due, and how far he has come in the one that
/// is under way. In a friend's park nothing is taught: all that lessons and scenes speak of is at home.
/// </summary>
public sealed class TutorialManager
{
    private const double SecondsBetweenLooks = 0.2;
    private const double SecondsBetweenNews = 90.0;
    private const double LongestPointing = 60.0;

    private readonly Game _game;
    private readonly Tutorial[] _tutorials;
    private double _nextLook;
    private double _nextNews;
    private double _shownSince;
    private TutorialStep? _answer;
    private PopupRequest? _askedIn;

    public TutorialManager(Game game)
    {
        _game = game;
        Goals = new LessonGoals(game.WishManager, game.StoryManager, game.TutorialProgress);
        _tutorials =
        [
            new IntroductionTutorial(game),
            new FirstFindTutorial(game),
            new BuildingShopTutorial(TutorialType.BuildFirstZookeeperProvider, game, Goals, static _ => Localization.Format(
                Localization.Key("tutorial.in_order_to_care_for_animals_they_need_a_0_nearby"), Localization.Key("zookeeper_hut"))),
            new FeedFirstSpeciesTutorial(game, Goals),
            new OpenGiftTutorial(game),
            new BuildingShopTutorial(TutorialType.BuildFirstFoodStorage, game, Goals, static building => Localization.Format(
                Localization.Key("tutorial.when_you_run_out_of_0_build_a_1_to_produce_more"), CurrencyType.Vegetable.ToLocalizationInSentence(Localization.Many), building.LocalizedName)),
            new BuildingShopTutorial(TutorialType.BuildFirstPowerGenerator, game, Goals, static _ => Localization.Key(
                "tutorial.all_facilities_in_this_zoo_require_power_in_order_to_operate_build_a_power_generator_close_to_the_farm_so_it_can_start_producing_vegetables")),
            new CollectFirstAppealTutorial(game, Goals),
            new BuildingShopTutorial(TutorialType.BuildFirstFacility, game, Goals),
            new BuildingShopTutorial(TutorialType.BuildFirstDecoration, game, Goals),
            new BuildingShopTutorial(TutorialType.BuildFirstBreedingCenter, game, Goals),
            new BuildingShopTutorial(TutorialType.BuildFirstFlower, game, Goals),
            new UpgradeFirstFacilityTutorial(game, Goals),
            new HabitatShopTutorial(TutorialType.AddFirstAdultAnimal, game, Goals),
            new HabitatShopTutorial(TutorialType.AddFirstSleepingHut, game, Goals, "tip_pairs"),
            new HabitatShopTutorial(TutorialType.AddFirstToy, game, Goals),
            new HabitatShopTutorial(TutorialType.AddFirstDecoration, game, Goals, "tutorial_cosy_home"),
            new BreedFirstSpeciesTutorial(game, Goals),
            new FirstBirthTutorial(game),
            new StoryRewardTutorial(game),
            new FirstChestTutorial(game),
            new FestivalGroundTutorial(game),
            new TournamentTutorial(game),
            new GiftShopTutorial(game),
            new WorldMapTutorial(game),
            new FirstMapTutorial(game),
            new GetMoreXPTutorial(game),
            new DigTutorial(game),
            new FestivalTutorial(TutorialType.ParkFestivalEvent, EventType.ParkFestival, game),
            new FestivalTutorial(TutorialType.AdventureLandEvent, EventType.AdventureLand, game),
            new ManyTillsTutorial(game),
            new NextDeedTutorial(game),
        ];
        if (game.IsVisited) return;
        game.GameRoutineRunner.StartRoutine(Watch());
        // Whoever has used something knows what it is for.
        game.GameState.CurrenciesSpentEvent += (spent, _) =>
        {
            foreach (var currency in spent) game.TutorialProgress.SetExplained(currency.ToCurrencyType());
        };
        game.PopupManager.PopupClosedEvent += (closed, _) =>
        {
            // What he asked about has gone with its window.
            if (_answer is not null && closed == _askedIn) EndAnswer();
            StartUrgentScene();
        };
    }

    /// <summary>Another lesson, another step, or none any more.</summary>
    public event Action? StepChangedEvent;

    public LessonGoals Goals { get; }

    public Tutorial? ActiveTutorial { get; private set; }

    /// <summary>What the player is shown; null without a lesson.</summary>
    public TutorialStep? Step { get; private set; }

    /// <summary>Somebody speaks, and waits until the player has heard him.</summary>
    public bool IsSpeaking => Step is { Continue: not null } or { Question: not null };

    /// <summary>When the player has last had a finger on the screen, in <see cref="Clock.UnscaledTime"/>.</summary>
    public double LastTouch { get; set; }

    /// <summary>The player has asked something, whatever else goes on.</summary>
    public bool IsAnswering => _answer is not null;

    /// <summary>The player wonders what something is for. A lesson under way goes on afterwards.</summary>
    public void Explain(CurrencyType type)
    {
        _answer = new TutorialStep(FirstFindTutorial.GetStep(type)) { Speech = GetExplanation(type), Continue = EndAnswer };
        _askedIn = _game.PopupManager.TopPopupRequest;
        _game.TutorialProgress.SetExplained(type);
        Look();
    }

    /// <summary>What it is for. Keys are found before there are chests: then also from when on.</summary>
    public ILocalizedString GetExplanation(CurrencyType type)
    {
        var words = type.ToLocalizedExplanation();
        return type is not (CurrencyType.SilverKey or CurrencyType.GoldKey or CurrencyType.DiamondKey) || _game.ChestManager.IsUnlocked
            ? words
            : Localization.Format("{0} ({1})", words, Localization.Format(Localization.Key("unlocks_at_level_x"), Localization.Integer(_game.ChestManager.FirstLevel)));
    }

    /// <summary>The player asks how something is done. False when no lesson shows it, or has anything to show just now.</summary>
    /// <param name="sequence">As wishes and the story name it.</param>
    public bool TryTeach(string sequence)
    {
        if (!Array.Exists(_tutorials, tutorial => tutorial.Type.GetSequence() == sequence)) return false;
        // He asks in a window, and lessons begin in the park.
        _game.PopupManager.CloseAllOpenPopups();
        Goals.Requested = sequence;
        var wanted = Array.Find(_tutorials, tutorial => tutorial.Type.GetSequence() == sequence && tutorial.CanBegin);
        if (wanted is not null)
        {
            // Also one that is under way: he wants to be taken there again.
            Stop();
            Begin(wanted);
        }

        Goals.Requested = null;
        wanted?.OnRequested();
        Look();
        return wanted is not null && wanted == ActiveTutorial && Step is { Number: > 0 };
    }

    /// <summary>Whoever taps what is spoken about needs no more words, but still gets the present that comes with them.</summary>
    public void HearOut(TutorialTarget target)
    {
        while (Step is { Continue: { } next } step && target.Equals(step.Target))
        {
            next();
            Look();
            if (step.IsSameAs(Step)) return;
        }
    }

    /// <summary>Looks at once, for whoever can't wait.</summary>
    public void Look()
    {
        if (_answer is not null)
        {
            Show(_answer);
            return;
        }

        if (_game.IslandsManager.IsLoadingIsland
            || _game.ParkVisits.IsVisiting
            || _game.CutsceneManager.HasActiveCutscene
            || _game.CutsceneManager.HasCutsceneScheduled && ActiveTutorial is null)
        {
            Show(ActiveTutorial is null ? null : TutorialStep.Waiting);
            return;
        }

        // Whoever begins to speak now would be interrupted by the new level.
        if (ActiveTutorial is null && !_game.CutsceneManager.IsCelebrating && FindNext() is { } next) Begin(next);
        if (ActiveTutorial is not { } tutorial) return;
        var step = IsIgnored(tutorial) ? null : tutorial.FindStep();
        if (step is null) Finish(tutorial);
        else if (step == TutorialStep.Lost) Stop();
        else Show(step);
    }

    /// <summary>Whoever sets foot on an island sees it before the next window opens and before he learns on.</summary>
    private void StartUrgentScene()
    {
        if (_game.CutsceneManager.HoldsCelebration) TryStartScene();
    }

    private void TryStartScene()
    {
        if ((ActiveTutorial is null || _game.CutsceneManager.HoldsCelebration) && !_game.ParkVisits.IsVisiting) _game.CutsceneManager.TryStartNext();
    }

    private void EndAnswer()
    {
        _answer = null;
        Show(ActiveTutorial is null ? null : TutorialStep.Waiting);
    }

    private IEnumerator Watch()
    {
        // Whoever looks for a lesson wants to find the whole park.
        do yield return null;
        while (_game.IslandsManager.CurrentIsland is null);
        foreach (var tutorial in _tutorials)
            if (_game.TutorialProgress.IsCompleted(tutorial.Type)) tutorial.OnReturn();
        while (true)
        {
            yield return null;
            if (Clock.UnscaledTime < _nextLook) continue;
            _nextLook = Clock.UnscaledTime + SecondsBetweenLooks;
            TryStartScene();
            Look();
            // A hint teaches nothing: whoever leaves it alone is at leisure.
            _game.LessonStatus.IsActive = ActiveTutorial is { IsRepeatable: false } || _game.CutsceneManager.HasActiveCutscene;
        }
    }

    /// <summary>Whoever doesn't follow an arrow to something new has seen it, and wants to do something else.</summary>
    private bool IsIgnored(Tutorial tutorial) => tutorial.IsNews && Step is { Number: > 0, Speech: null } && Clock.UnscaledTime > _shownSince + LongestPointing;

    private Tutorial? FindNext()
    {
        for (var i = 0; i < _tutorials.Length; i++)
        {
            var tutorial = _tutorials[i];
            if (!_game.TutorialProgress.IsCompleted(tutorial.Type) && !(tutorial.IsNews && Clock.UnscaledTime < _nextNews) && tutorial.CanBegin) return tutorial;
        }

        return null;
    }

    private void Begin(Tutorial tutorial)
    {
        ActiveTutorial = tutorial;
        if (_game.TutorialProgress.HasBegun(tutorial.Type)) _game.GameStats.TutorialStats.TutorialRestarted(GetIdentity(tutorial));
        else _game.GameStats.TutorialStats.TutorialStarted(GetIdentity(tutorial));
        Goals.Follow(tutorial.Type);
        tutorial.Begin();
    }

    private void Finish(Tutorial tutorial)
    {
        End(tutorial, isLearned: !tutorial.IsRepeatable);
        _game.GameStats.TutorialStats.TutorialFinished(GetIdentity(tutorial));
    }

    private void Stop()
    {
        if (ActiveTutorial is not { } tutorial) return;
        End(tutorial, isLearned: false);
        _game.GameStats.TutorialStats.TutorialStopped(GetIdentity(tutorial));
    }

    /// <summary>Whoever hears that there is no step any more finds the lesson learned: the display comes back with the first one.</summary>
    private void End(Tutorial tutorial, bool isLearned)
    {
        ActiveTutorial = null;
        _nextNews = Clock.UnscaledTime + SecondsBetweenNews;
        tutorial.End();
        if (isLearned) _game.TutorialProgress.Complete(tutorial.Type);
        Show(null);
    }

    private void Show(TutorialStep? step)
    {
        if (step is null ? Step is null : step.IsSameAs(Step)) return;
        (Step, _shownSince) = (step, Clock.UnscaledTime);
        if (step is { Number: > 0 } && ActiveTutorial is { } tutorial && _game.TutorialProgress.TryReach(tutorial.Type, step.Number))
            _game.GameStats.TutorialStats.TutorialStepReached(GetIdentity(tutorial), step.Number);
        StepChangedEvent?.Invoke();
    }

    private static TutorialIdentity GetIdentity(Tutorial tutorial) => new(tutorial.Type.ToString(), (int)tutorial.Type, 0);
}
