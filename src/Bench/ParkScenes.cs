/*
 * Fills an island through the game's own calls, then puts its views on the stage for Gauge to
 * measure. Park is the common part: Rides and BusyPark call it with zero buildings to show the
 * island, Rides after it has built and BusyPark before it sends people out. What is placed stays
 * in the game that was passed in, so a later call on the same game finds it there. OpenGame goes
 * another way: it runs the start scene, furnishes that scene's model and loads the game scene with
 * it.
 */
using Engine.Host;

namespace Bench;

/// <summary>Parks that are measured, as players have them.</summary>
internal static class ParkScenes
{
    /// <summary>The first island with the whole game behind it: so many buildings on the land that every park begins with.</summary>
    public static void Park(Node root, Game game, int buildings, float halfHeight)
    {
        var island = game.IslandsManager.CurrentIsland!;
        var kinds = game.Properties.BuildingPropertiesList;
        string[] shops = ["lemonadeStand", "appleCart", "pretzelHut", "postcardKiosk"];
        string[] ornaments = ["appleTree", "silverBirch", "cherryTree", "roundBush", "lavender", "oakBench", "gardenLantern", "wayPost"];
        // Buildings that already stand count too, so with zero wanted, or with enough of them
        // there, nothing is added.
        var placed = island.FindBuildings<Building>().Count();
        foreach (var block in island.ExpansionManager.AllExpansionBlocks.Where(block => block.IsUnlocked))
        {
            foreach (var tile in block.AvailableIndices)
            {
                // This leaves the inner loop alone; the blocks that follow stop at their first
                // tile in the same way.
                if (placed >= buildings) break;
                // One tile in sixteen is meant for a shop: (5, 9) is one, (5, 10) gets an
                // ornament.
                var isShop = tile.U % 4 == 1 && tile.V % 4 == 1;
                var kind = kinds.GetBuildingProperties(isShop ? shops[placed % shops.Length] : ornaments[placed % ornaments.Length])!;
                // A tile without room isn't counted, so the same shop or ornament number is tried
                // on the next one.
                if (!island.CanPlaceGridObject(new GridArea(tile, kind.Size), kind.SurfaceType)) continue;
                island.PlaceNewBuilding(kind, tile, isFlipped: placed % 2 == 0, instant: true, GridObjectObtainSource.Initial)!.FinishConstruction();
                placed++;
            }
        }

        var timing = new TimingView();
        var islands = new IslandsManagerView();
        // The handler goes into the tree first, because the islands' view is initialized with the
        // one found below the root.
        root.Add(new Node("Park", new InputDisableRequestHandler(), timing, islands));
        timing.Initialize(game.Timing);
        islands.Initialize(game, root.GetBelow<InputDisableRequestHandler>()!);
        var camera = islands.CurrentIslandView!.CameraOperatorView;
        // Animations are stopped before zoom and position are set, so that none of them moves the
        // camera on afterwards.
        camera.StopAllAnimations();
        camera.Zoom = halfHeight;
        camera.CameraPosition = new Vector2(-900f, -4900f);
        // Faces sits where the camera looks and removes itself after 45 frames, which is within
        // the warm-up.
        root.Add(new Node("Faces", new Faces()) { LocalPosition = new Vector3(camera.CameraPosition, 0f) });
    }

    /// <summary>Every ride there is up to its last stage, with guests on it, close together.</summary>
    public static void Rides(Node root, Game game)
    {
        var island = game.IslandsManager.CurrentIsland!;
        Currencies savings = new(new Currency(CurrencyType.XP, game.GameState.GetXpForLevel(60)), Currency.GoldCurrency(1_000_000));
        game.GameState.EarnCurrencies(savings, CurrenciesEarnedReason.Unknown, FlyingCurrenciesData.Default);
        foreach (var block in island.ExpansionManager.AllExpansionBlocks) block.Unlock();
        // Kept as an array, since it is gone through once for the paths and again for each ride's
        // place.
        var free = island.ExpansionManager.AllExpansionBlocks.SelectMany(block => block.AvailableIndices).ToArray();
        // Paths form a net: (5, 8) and (16, 3) get one, (5, 3) doesn't. The rides need it, as
        // their places are sought beside a path.
        foreach (var tile in free)
            if ((tile.V % 8 == 0 || tile.U % 16 == 0) && island.CanPlaceGridObject(new GridArea(tile, GridSize.One), SurfaceType.AnyTypeOfLand)) island.AddRoad(tile, RoadType.Path);
        foreach (var kind in game.Properties.BuildingPropertiesList.GetAllBuildingPropertiesOfType<RideBuildingProperties>().Take(10))
        {
            // The first tile with a path at the next higher V and room for the whole ride. With
            // paths at V = 8, a tile at V = 7 qualifies. First throws if there is none.
            var place = free.First(tile => island.RoadsGrid.GetRoad(new GridIndex(tile.U, tile.V + 1)) is not null && island.CanPlaceGridObject(new GridArea(tile, kind.Size), kind.SurfaceType));
            var ride = (RideBuilding)island.PlaceNewBuilding(kind, place, isFlipped: false, instant: true, GridObjectObtainSource.Initial)!;
            ride.FinishConstruction();
            // The condition does the work: it upgrades stage by stage until the call reports that
            // no further one was made.
            while (ride.StagesModule.UpgradeImmediately())
            {
            }

            ride.PowerModule.AddProvider();
            // Exactly the amount that the ride needs is earned just before Supply asks for it.
            // Power comes first, and a ride that still stands idle ends the measurement with its
            // lack as the reason.
            game.GameState.EarnCurrencies(new Currency(ride.NeedsModule.CurrentNeedsType, ride.NeedsModule.RequiredNeeds), CurrenciesEarnedReason.Unknown, FlyingCurrenciesData.Default);
            if (!ride.Supply() || !ride.IsRunning) throw new InvalidOperationException($"{ride} doesn't run: {ride.Lack}.");
        }

        Park(root, game, 0, 650f);
        var rides = island.FindBuildings<RideBuilding>().ToArray();
        // The mean of the rides' centers replaces the camera position that Park has set.
        var middle = rides.Aggregate(Vector3.Zero, (sum, ride) => sum + GridGeometry.ToPosition(ride.Area.Center)) / rides.Length;
        root.GetBelow<IslandsManagerView>()!.CurrentIslandView!.CameraOperatorView.CameraPosition = new Vector2(middle.X, middle.Y);
    }

    /// <summary>The same on a busy day: so many people on the paths, guests and keepers.</summary>
    public static void BusyPark(Node root, Game game, int people, float halfHeight)
    {
        Park(root, game, 0, halfHeight);
        var island = game.IslandsManager.CurrentIsland!;
        var kinds = island.WalkerManager.GetAvailableWalkers(WalkerType.Pedestrian);
        var dependencies = island.WalkerSpawnerManager.Dependencies;
        // The number of agents decides, not the number of attempts, so one that fails is simply
        // followed by another. Both mood conditions answer false here, whereas AddGuests takes
        // those of the game's own spawner.
        while (island.RoadAgentManager.RoadAgents.Count < people)
            island.RoadAgentManager.TrySpawnRoadAgent(new GuestWalker(kinds.PickRandom()!, dependencies, static () => false, static () => false));
    }

    /// <summary>
    /// The game itself, from its start on, as a player has it after a year: display, weather and animals, shops that fill their tills,
    /// and so many people on the paths between them.
    /// </summary>
    public static void OpenGame(DesktopHost host, int people, float halfHeight)
    {
        GameScenes.Register();
        Stage.Load(GameScenes.First);
        RunUntilOpen("Welcome");
        // The request that opened the start scene carries the model. It is furnished here and
        // handed on below, so the game scene shows this very park.
        var model = ((LoadModelSceneRequest)Loader.LastSceneRequest!).Model!;
        var game = model.Game!;
        var island = game.IslandsManager.CurrentIsland!;
        game.GameState.EarnCurrencies(new Currency(CurrencyType.Appeal, game.GameState.GetAppealForParkLevel(20)), CurrenciesEarnedReason.Unknown, FlyingCurrenciesData.Default);
        foreach (var block in island.ExpansionManager.AllExpansionBlocks) block.Unlock();
        // Paths come before the buildings, which then fill the tiles between them; the other way
        // round they would find their tiles taken.
        LayPaths(island);
        FullPark.Furnish(game, buildings: 1500, animals: 300);
        Provide(game, island);
        AddGuests(island, people);
        // The scene is loaded when the park is complete, so its views are made for buildings,
        // animals and guests that are already there.
        Loader.LoadScene(new GameSceneRequest(model));
        RunUntilOpen("Game");
        var camera = Stage.Find("Game")!.Root.GetBelow<IslandsManagerView>()!.CurrentIslandView!.CameraOperatorView;
        camera.StopAllAnimations();
        camera.Zoom = halfHeight;
        var home = GridGeometry.ToPosition(island.FindBuildings<HabitatBuilding>().First().Area.Index);
        camera.CameraPosition = new Vector2(home.X, home.Y);
        // Several views may show the same figure, and its pictures need to be painted just once.
        var animals = Stage.Find("Game")!.Root.AllBelow<FigureView>().Select(static view => view.Player.Figure!).Distinct();
        Stage.Kept.Add(new Node("Faces", new Faces { Animals = [.. animals] }) { LocalPosition = home });

        void RunUntilOpen(string scene)
        {
            // At least one frame runs before the question is asked, and then as many as it takes
            // until loading has ended and the scene can be found.
            do host.RunFrame();
            while (Loader.IsLoading || Stage.Find(scene) is null);
        }
    }

    private static void LayPaths(Island island)
    {
        // The same kind of net as in Rides with wider meshes: rows 9 tiles apart and columns 18.
        foreach (var tile in island.ExpansionManager.AllExpansionBlocks.SelectMany(block => block.AvailableIndices))
            if ((tile.V % 9 == 0 || tile.U % 18 == 0) && island.CanPlaceGridObject(new GridArea(tile, GridSize.One), SurfaceType.AnyTypeOfLand)) island.AddRoad(tile, RoadType.Path);
        // Once, after the last road, and before AddGuests sends people onto them.
        island.RoadsGrid.RefreshWalkerPaths();
    }

    /// <summary>Power for every shop, keepers and a meal for every animal.</summary>
    private static void Provide(Game game, Island island)
    {
        foreach (var building in island.FindBuildings<INeedProvision>()) building.ProvisionModule.AddProvider();
        foreach (var home in island.FindBuildings<HabitatBuilding>())
        {
            var meal = home.NeedsModule.RequiredNeedsCost;
            // The cost of the meal is earned first and spent in the next line, so feeding doesn't
            // depend on what the player has saved.
            game.GameState.EarnCurrencies(meal, CurrenciesEarnedReason.Unknown, FlyingCurrenciesData.Default);
            home.NeedsModule.TryFulfillNeeds(home.NeedsModule.CurrentNeedsType, meal.Value);
        }
    }

    private static void AddGuests(Island island, int people)
    {
        var kinds = island.WalkerManager.GetAvailableWalkers(WalkerType.Pedestrian);
        var spawners = island.WalkerSpawnerManager;
        // The first guest spawner of the island's first spawner lends its mood rules, so that
        // these guests can be cross like the game's own.
        var moods = spawners.WalkerSpawners[0].RoleSpawners.OfType<GuestWalkerSpawner>().First();
        while (island.RoadAgentManager.RoadAgents.Count < people)
            island.RoadAgentManager.TrySpawnRoadAgent(new GuestWalker(kinds.PickRandom()!, spawners.Dependencies, moods.CanHaveProblematicEmotion, moods.CanHaveAngryEmotion));
    }
}
