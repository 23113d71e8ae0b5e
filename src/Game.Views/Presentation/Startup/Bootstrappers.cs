/*
 * Starts up the scenes, each through the OnStart of its bootstrapper. The first one creates what
 * outlives a scene change and loads the title scene. The other two take the model from
 * Loader.LastSceneRequest, hand it to the views of their scene and later pass pause and quit on to
 * it. If the request is not of a fitting kind, they log an error and leave the views
 * uninitialized. The scene loaders at the end switch touch input off as soon as loading starts.
 */
using System.Collections;

namespace Brambleholt.Presentation;

/// <summary>The first thing that runs: it asks for the title screen.</summary>
public sealed class FirstBootstrapper : Component
{
    protected override void OnStart()
    {
        // The scene change comes last in this method, so that the dispatcher, the kept nodes and
        // the title park are set up before another scene starts.
        MainThreadDispatcher.Initialize();
        Stage.Kept.Add(new Node(nameof(ExceptionReporter), new ExceptionReporter()));
        Stage.Kept.Add(new Node(nameof(FPSLimiter), new FPSLimiter.FocusListener()));
        // Sound goes on while the scenes change.
        AudioTemplates.AudioManager.New(Stage.Kept);
        TitlePark.Prepare();
        Loader.LoadScene(new WelcomeSceneRequest());
    }
}

/// <summary>Hands the model to the title screen, or tells it that there is none.</summary>
public sealed class WelcomeBootstrapper : Component
{
    /// <summary>
    /// Stays null until OnStart has run, and also afterwards if the request brings no model;
    /// everything below has to cope with that.
    /// </summary>
    private Model? _model;

    public required AutoSaver AutoSaver { get; init; }

    public required WelcomeSceneLoader SceneLoader { get; init; }

    public required TitlePark TitlePark { get; init; }

    public required WelcomeView WelcomeView { get; init; }

    public required WelcomeScenePopupManagerView PopupManagerView { get; init; }

    public required BackButtonHandlerViewWelcome BackButtonHandler { get; init; }

    public required Camera UICamera { get; init; }

    protected override void OnStart()
    {
        if (Loader.LastSceneRequest is not LoadModelSceneRequest request)
        {
            Log.Error("Scene was not loaded using Scene Loader!");
            return;
        }

        // Takes a condition and not a value, because the title park may still be loading when this
        // method has ended.
        request.CoverWhile(() => TitlePark.IsLoading);
        _model = request.Model;
        // Without a model there is no storage to save to, so the saver isn't initialized at all.
        if (_model is not null) AutoSaver.Initialize(_model.StorageController);
        // Comes before the two calls below, which both receive this popup manager.
        PopupManagerView.Initialize(SceneLoader, _model?.Device.Consent, UICamera);
        WelcomeView.Initialize(_model, SceneLoader, PopupManagerView);
        // Quitting has to work without a model too, hence a quitter of its own in that case.
        BackButtonHandler.Initialize(_model?.GameQuitter ?? new GameQuitter(), PopupManagerView);
        AudioManager.Initialize(_model?.Device.Settings);
        AudioManager.PlayMusic(MusicScene.Welcome);
    }

    /// <summary>
    /// A pause can come before OnStart or without a model; then there is nobody to tell.
    /// </summary>
    protected override void OnPause(bool paused) => _model?.ApplicationPaused(paused);

    protected override void OnQuit() => _model?.ApplicationQuit();
}

/// <summary>Hands the model to everything that shows the park.</summary>
public sealed class GameBootstrapper : Component
{
    private Model? _model;

    public required TimingView TimingView { get; init; }

    public required InputDisableRequestHandler InputDisableRequestHandler { get; init; }

    public required IslandsManagerView IslandsManagerView { get; init; }

    public required GameInterface GameInterface { get; init; }

    public required AutoSaver AutoSaver { get; init; }

    public required GameScenePerformanceMonitorView PerformanceMonitorView { get; init; }

    public required GameSceneLoader SceneLoader { get; init; }

    public required SessionRestarter SessionRestarter { get; init; }

    public required GameStateView GameStateView { get; init; }

    public required SplashScreenTriggerView SplashScreenTriggerView { get; init; }

    public required AnimalSkinBaker AnimalSkinBaker { get; init; }

    public required PerformanceSwitches PerformanceSwitches { get; init; }

    protected override void OnStart()
    {
        // Both entering the park and restarting the session bring a model; any other request gives
        // null and ends in the error below.
        _model = Loader.LastSceneRequest switch
        {
            GameSceneRequest request => request.Model,
            SessionRestartSceneRequest request => request.Model,
            _ => null,
        };
        // Asks for two things at once: a model, and a game within it. A model without a game is
        // refused as well.
        if (_model?.Game is not { } game)
        {
            Log.Error("Scene was not loaded using Scene Loader!");
            return;
        }

        game.ParkVisits.ForgetVisit();
        Loader.LastSceneRequest!.CoverWhile(() => IslandsManagerView.IsLoading);
        // Each pass has its own type variable, so each probe reads its own currency. The balance
        // is looked up when the probe is asked, not now.
        foreach (var type in Enum.GetValues<CurrencyType>()) Probes.Add(type.ToString(), () => game.GameState.GetBalance(type));
        Probes.Add("Level", () => game.GameState.Level);
        // With no tutorial active and no step, both halves are empty and the probe shows just "/".
        Probes.Add("Lesson", () => $"{game.TutorialManager.ActiveTutorial?.Type}/{game.TutorialManager.Step?.Number}");
        TimingView.Initialize(game.Timing);
        GameInterface.Initialize(_model, InputDisableRequestHandler, SceneLoader);
        IslandsManagerView.Initialize(game, InputDisableRequestHandler);
        GameStateView.Initialize(game.GameState);
        SplashScreenTriggerView.Initialize(
            game.CriticalProcesses, game.Properties.SplashScreenTriggerProperties, game.Properties.FeatureFlagProperties, InputDisableRequestHandler);
        AutoSaver.Initialize(_model.StorageController);
        SessionRestarter.Initialize(_model, SceneLoader);
        PerformanceMonitorView.Initialize(game.PerformanceMonitor, IslandsManagerView);
        AudioManager.PlayMusic(MusicScene.Game);
        AudioManager.PlayAmbience(MusicScene.Game);
        AnimalSkinBaker.Initialize(game);
        PerformanceSwitches.Initialize(game);
        // The tutorial and the cutscenes work on the interface and the islands, so both of those
        // are initialized further up.
        GameInterface.TutorialView.Initialize(game, GameInterface, IslandsManagerView);
        GameInterface.CutsceneView.Initialize(game, GameInterface, IslandsManagerView, InputDisableRequestHandler);
        // Otherwise somebody introduces them.
        if (game.TutorialProgress.IsIntroductionFinished && !game.StarterSpeciesManager.HasStarterSpecies) Run(AskForFirstSpecies(game.PopupManager));
    }

    protected override void OnPause(bool paused) => _model?.ApplicationPaused(paused);

    protected override void OnQuit() => _model?.ApplicationQuit();

    /// <summary>
    /// Looks once a frame whether loading is over and asks for the popup only then, so that it
    /// doesn't open while the scene is still being loaded. If nothing is loading, the request goes
    /// out without a wait.
    /// </summary>
    private static IEnumerator AskForFirstSpecies(PopupManager popups)
    {
        while (Loader.IsLoading) yield return null;
        popups.RequestSinglePopup(new StarterSpeciesPopupRequest());
    }
}

/// <summary>A scene that is about to be left takes no more touches.</summary>
public abstract class TouchingSceneLoader : SceneLoader
{
    public required MultiTouchInputModule EventSystem { get; init; }

    /// <summary>
    /// Otherwise a second tap during loading could still press something in the old scene, such as
    /// a button that asks for another scene.
    /// </summary>
    protected override void OnStartLoading() => EventSystem.Enabled = false;
}

/// <summary>From the park to another scene, or into the same one again.</summary>
public sealed class GameSceneLoader : TouchingSceneLoader;

/// <summary>From the title into the park.</summary>
public sealed class WelcomeSceneLoader : TouchingSceneLoader;
