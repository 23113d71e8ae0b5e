/*
 * Registers the scenes' build functions by name and assembles the main game scene. BuildGame first
 * sets up camera, input and background from an island setup, then centres the view on the zoo
 * entrance. The loader, saver, timing view and interface follow and are handed to the
 * GameBootstrapper. One input-disabling handler is shared by input, camera view and bootstrapper.
 */
namespace Brambleholt.Presentation;

/// <summary>Every scene of the game by name, and how it is built.</summary>
public static class GameScenes
{
    public const string First = "First";

    /// <summary>The program calls it once, before it loads <see cref="First"/>.</summary>
    public static void Register()
    {
        // Stage receives the method itself, so registering a scene does not build it.
        Stage.Register(First, StartScenes.BuildFirst);
        Stage.Register("SplashOrvane", StartScenes.BuildSplash);
        Stage.Register("Welcome", StartScenes.BuildWelcome);
        Stage.Register("Loading", StartScenes.BuildLoading);
        Stage.Register("Game", BuildGame);
    }

    private static void BuildGame(Node root)
    {
        // The first setup is used, so the list must not be empty.
        var setup = IslandSetups.Load()[0];
        var camera = new Camera { Background = Color.Hex("3FB4D8") };
        camera.Sources.Add(DrawnWorld.Instance);
        Picker.WorldCamera = camera;
        var requests = new InputDisableRequestHandler();
        var input = new IslandInput();
        var cameraView = new IslandCameraOperatorView { CameraToOperate = camera };
        var background = new IslandBackgroundLoader();
        var touches = new MultiTouchInputModule();
        root.Add(new Node("Touches", touches, requests));
        root.Add(new Node("Island", input, cameraView, background) { new Node("Camera", camera) });
        background.Initialize(setup);
        // The background is initialised from the setup before the starting roads are laid on it.
        foreach (var road in setup.StartingRoads) background.SetRoad(road.Index, road.RoadType);
        input.Initialize(requests);
        // Single throws unless the setup has exactly one zoo entrance.
        var entrance = setup.SpecialBuildings.Single(building => building.Type == SpecialBuildingType.ZooEntrance);
        var arrival = GridGeometry.ToPosition(entrance.Index);
        // The camera view gets a Timing of its own with new, empty storage, and starts from the
        // entrance's position with the island's bounds.
        cameraView.Initialize(
            new Timing(new StorageDictionary()), requests, new IslandCameraOperator(), input, setup.IslandBounds, new Vector2(arrival.X, arrival.Y));
        var sceneLoader = new GameSceneLoader { EventSystem = touches };
        var autoSaver = new AutoSaver();
        var timingView = new TimingView();
        var gameInterface = GameInterface.Template.New(root);
        // Added last, as the bootstrapper needs the parts made above.
        root.Add(new Node("Bootstrapper", sceneLoader, autoSaver, timingView, new GameBootstrapper
        {
            TimingView = timingView,
            InputDisableRequestHandler = requests,
            GameInterface = gameInterface,
            AutoSaver = autoSaver,
            SceneLoader = sceneLoader,
        }));
    }
}
