/*
 * Gives each scene a name and a builder, and puts the parts of the game scene together. Register
 * only passes method references to Stage, so registering runs none of the builders. BuildGame
 * makes the components, hangs them on nodes below the root and hands the same instances to a
 * GameBootstrapper, which finds its partners through these properties and not by searching the
 * tree.
 */
namespace Brambleholt.Presentation;

/// <summary>Every scene of the game by name, and how it is built.</summary>
public static class GameScenes
{
    public const string First = "First";

    /// <summary>The program calls it once, before it loads <see cref="First"/>.</summary>
    public static void Register()
    {
        Stage.Register(First, StartScenes.BuildFirst);
        Stage.Register("SplashOrvane", StartScenes.BuildSplash);
        Stage.Register("Welcome", StartScenes.BuildWelcome);
        Stage.Register("Loading", StartScenes.BuildLoading);
        Stage.Register("Game", BuildGame);
    }

    private static void BuildGame(Node root)
    {
        var requests = new InputDisableRequestHandler();
        var touches = new MultiTouchInputModule();
        root.Add(new Node("Touches", touches, requests, new MouseLight()));
        var islands = new IslandsManagerView();
        root.Add(new Node("Islands", islands));
        // Shares the module that sits on the Touches node; a second instance here would leave the
        // loader holding one that is on no node.
        var sceneLoader = new GameSceneLoader { EventSystem = touches };
        var autoSaver = new AutoSaver();
        var timingView = new TimingView();
        var sessionRestarter = new SessionRestarter();
        var performanceMonitorView = new GameScenePerformanceMonitorView();
        var gameStateView = new GameStateView();
        var skinBaker = new AnimalSkinBaker();
        var switches = new PerformanceSwitches();
        // Built before the Bootstrapper node because the initializer below needs the result.
        // BuildSplashTrigger also runs inside that initializer, so both have received the root
        // before the bootstrapper is added to it.
        var gameInterface = GameInterface.Template.New(root);
        root.Add(new Node("Bootstrapper", sceneLoader, autoSaver, timingView, performanceMonitorView, sessionRestarter, gameStateView, skinBaker, switches, new GameBootstrapper
        {
            TimingView = timingView,
            InputDisableRequestHandler = requests,
            IslandsManagerView = islands,
            GameInterface = gameInterface,
            AutoSaver = autoSaver,
            PerformanceMonitorView = performanceMonitorView,
            SceneLoader = sceneLoader,
            SessionRestarter = sessionRestarter,
            GameStateView = gameStateView,
            AnimalSkinBaker = skinBaker,
            PerformanceSwitches = switches,
            SplashScreenTriggerView = StartScenes.BuildSplashTrigger(root),
        }));
    }
}
