using Engine.Host;

namespace Bench;

/// <summary>The scenes that are measured: always the same, so that numbers of different days can be compared.</summary>
internal static class Scenes
{
    private static readonly TextStyle Outlined = new("Outlined")
    {
        Outline = Color.Black,
        OutlineWidth = 0.1f,
        Shadow = new Color(0f, 0f, 0f, 0.4f),
        ShadowOffset = new Vector2(0f, -0.08f),
    };

    private static readonly string[] Icons = [.. Sprites.All.Where(sprite => sprite.Name.StartsWith("currency/")).Select(sprite => sprite.Name).Order()];

    /// <summary>A full screen: pictures in rows and words between them.</summary>
    public static void Interface(Node root, int pictures, int labels)
    {
        var canvas = AddCanvas(root);
        for (var i = 0; i < pictures; i++)
        {
            var node = new Node($"Picture {i}", new Picture { Sprite = Sprites.Get(Icons[i % Icons.Length]) });
            Place(node, i, 40, 30f, 28f);
            canvas.Add(node);
        }

        for (var i = 0; i < labels; i++)
        {
            var node = new Node($"Label {i}", new Label { Text = $"Words {i / 3}", FontSize = 18f, Style = Outlined, Wraps = false });
            Place(node, i, 10, 120f, 40f);
            canvas.Add(node);
        }
    }

    public static void IdleNodes(Node root, int count)
    {
        AddCanvas(root);
        for (var i = 0; i < count; i++) root.Add(new Node("Idle", new Idle()));
    }

    /// <summary>A window full of cards, as the shop has them.</summary>
    public static void Popup(Node root, int nodes, string words)
    {
        var canvas = AddCanvas(root);
        for (var i = 0; i < nodes / 5; i++)
        {
            var icon = new Node("Icon", new Picture { Sprite = Sprites.Get(Icons[i % Icons.Length]), PreserveAspect = true });
            var name = new Node("Name", new Label { Text = $"{words} {i}", FontSize = 16f, Style = Outlined });
            var price = new Node("Price", new Label { Text = $"{i * 125} {words}", FontSize = 16f, Style = Outlined });
            var badge = new Node("Badge", new Picture { Sprite = Sprites.Get("ui/badge") });
            Place(icon, 45f, 30f);
            Place(name, 14f, 20f);
            Place(price, -14f, 20f);
            Place(badge, 60f, 16f);
            var card = new Node("Card", new Picture { Sprite = Sprites.Get("ui/card/plain"), Type = PictureType.Sliced }, new Button()) { icon, name, price, badge };
            Place(card, i, 10, 124f, 70f);
            canvas.Add(card);
        }
    }

    /// <summary>An island's worth of things, of which the camera sees a part that changes.</summary>
    public static void World(Node root, int sprites)
    {
        var camera = new Camera { OrthographicSize = 500f, Background = Color.Hex("8CCB6E") };
        camera.Sources.Add(DrawnWorld.Instance);
        root.Add(new Node("Camera", camera));
        for (var i = 0; i < sprites; i++)
        {
            var view = new SpriteView { Sprite = Sprites.Get(Icons[i % Icons.Length]), SortingOrder = i / 80 * 25 };
            root.Add(new Node("Thing", view) { LocalPosition = new Vector3((i % 80 - 40) * 50f, (i / 80 - 30) * -40f, 0f), LocalScale = new Vector3(0.5f) });
        }
    }

    /// <summary>Animals of all species side by side, each at its own pace; their pictures are drawn in the first seconds.</summary>
    public static void Animals(Node root, int count)
    {
        var camera = new Camera { OrthographicSize = 320f, Background = Color.Hex("8CCB6E") };
        camera.Sources.Add(DrawnWorld.Instance);
        root.Add(new Node("Camera", camera));
        string[] clips = ["idle", "happy", "idle", "special", "sad", "eat"];
        var figures = Figures.All.Where(static figure => figure.Key.EndsWith("ale", StringComparison.Ordinal)).Select(static figure => figure.Value).ToArray();
        SpinWait.SpinUntil(() => figures.Take(count).All(static figure => figure.IsReady));
        for (var i = 0; i < count; i++)
        {
            var view = new FigureView { SortingOrder = i };
            view.Player.Figure = figures[i % figures.Length];
            view.Player.Turn = i % 4 * 90;
            view.Player.Play(clips[i % clips.Length], i * 0.37f % 1f);
            root.Add(new Node("Animal", view) { LocalPosition = new Vector3((i % 10 - 4.5f) * 108f, 240f - i / 10 * 96f, 0f) });
        }
    }

    /// <summary>As the shop shows it, and the album.</summary>
    public static void AnimalToTurn(Node root, AnimalProperties animal)
    {
        var stage = new AnimalStage(canTurn: true);
        AddCanvas(root).Add(stage.Node.Sized(540f, 400f).At(TextAnchor.MiddleCenter));
        stage.Show(animal);
        SpinWait.SpinUntil(() => stage.Picture!.Player.Figure!.IsReady);
    }

    /// <summary>Somebody keeps the button pressed.</summary>
    public static void TurnAnimal(Node root) => root.GetBelow<AnimalTurner>()!.TurnRight();

    public static void MoveCamera(Node root)
    {
        var time = (float)Clock.UnscaledTime;
        root.Children[0].LocalPosition = new Vector3(MathF.Sin(time) * 300f, MathF.Cos(time) * 300f, 0f);
    }

    /// <summary>Round, with a lake, all soils and a net of paths.</summary>
    public static void Island(Node root, float halfHeight)
    {
        var map = new GroundMap(128, 128);
        for (var v = 0; v < 128; v++)
        {
            for (var u = 0; u < 128; u++)
            {
                var fromCenter = new Vector2(u - 64f, v - 64f).Length() + (LatticeNoise.Smooth(u / 9f, v / 9f) - 0.5f) * 16f;
                var isLake = Vector2.Distance(new Vector2(u, v), new Vector2(72f, 60f)) < 5f;
                map[u, v] = fromCenter > 56f || isLake ? Soil.Water : fromCenter < 26f ? Soil.Grass : (Soil)(1 + (u / 8 + v / 8) % 7);
                if (map[u, v] == Soil.Water) continue;
                if (u % 12 == 4 || v % 12 == 4) map.SetPaving(u, v, (Paving)(1 + (u / 24 + v / 24) % 6));
                if (u is > 60 and < 68 && v is > 60 and < 68) map.SetPaving(u, v, Paving.Plaza);
                map.SetClosed(u, v, fromCenter > 45f);
            }
        }

        var camera = new Camera { OrthographicSize = halfHeight, Background = Color.Black };
        camera.Sources.Add(DrawnWorld.Instance);
        root.Add(new Node("Camera", camera) { LocalPosition = new Vector3(100f, -3250f, 0f) });
        root.Add(new Node("Ground", new GroundView { Map = map }));
    }

    /// <summary>The first island with the whole game behind it: so many buildings on the land that every park begins with.</summary>
    public static void Park(Node root, Game game, int buildings, float halfHeight)
    {
        var island = game.IslandsManager.CurrentIsland!;
        var kinds = game.Properties.BuildingPropertiesList;
        string[] shops = ["lemonadeStand", "appleCart", "pretzelHut", "postcardKiosk"];
        string[] ornaments = ["appleTree", "silverBirch", "cherryTree", "roundBush", "lavender", "oakBench", "gardenLantern", "wayPost"];
        var placed = island.FindBuildings<Building>().Count();
        foreach (var block in island.ExpansionManager.AllExpansionBlocks.Where(block => block.IsUnlocked))
        {
            foreach (var tile in block.AvailableIndices)
            {
                if (placed >= buildings) break;
                var isShop = tile.U % 4 == 1 && tile.V % 4 == 1;
                var kind = kinds.GetBuildingProperties(isShop ? shops[placed % shops.Length] : ornaments[placed % ornaments.Length])!;
                if (!island.CanPlaceGridObject(new GridArea(tile, kind.Size), kind.SurfaceType)) continue;
                island.PlaceNewBuilding(kind, tile, isFlipped: placed % 2 == 0, instant: true, GridObjectObtainSource.Initial)!.FinishConstruction();
                placed++;
            }
        }

        var timing = new TimingView();
        var islands = new IslandsManagerView();
        root.Add(new Node("Park", new InputDisableRequestHandler(), timing, islands));
        timing.Initialize(game.Timing);
        islands.Initialize(game, root.GetBelow<InputDisableRequestHandler>()!);
        var camera = islands.CurrentIslandView!.CameraOperatorView;
        camera.StopAllAnimations();
        camera.Zoom = halfHeight;
        camera.CameraPosition = new Vector2(-900f, -4900f);
        root.Add(new Node("Faces", new Faces()) { LocalPosition = new Vector3(camera.CameraPosition, 0f) });
    }

    /// <summary>Every ride there is up to its last stage, with guests on it, close together.</summary>
    public static void Rides(Node root, Game game)
    {
        var island = game.IslandsManager.CurrentIsland!;
        Currencies savings = new(new Currency(CurrencyType.XP, game.GameState.GetXpForLevel(60)), Currency.GoldCurrency(1_000_000));
        game.GameState.EarnCurrencies(savings, CurrenciesEarnedReason.Unknown, FlyingCurrenciesData.Default);
        foreach (var block in island.ExpansionManager.AllExpansionBlocks) block.Unlock();
        var free = island.ExpansionManager.AllExpansionBlocks.SelectMany(block => block.AvailableIndices).ToArray();
        foreach (var tile in free)
            if ((tile.V % 8 == 0 || tile.U % 16 == 0) && island.CanPlaceGridObject(new GridArea(tile, GridSize.One), SurfaceType.AnyTypeOfLand)) island.AddRoad(tile, RoadType.Path);
        foreach (var kind in game.Properties.BuildingPropertiesList.GetAllBuildingPropertiesOfType<RideBuildingProperties>().Take(10))
        {
            var place = free.First(tile => island.RoadsGrid.GetRoad(new GridIndex(tile.U, tile.V + 1)) is not null && island.CanPlaceGridObject(new GridArea(tile, kind.Size), kind.SurfaceType));
            var ride = (RideBuilding)island.PlaceNewBuilding(kind, place, isFlipped: false, instant: true, GridObjectObtainSource.Initial)!;
            ride.FinishConstruction();
            while (ride.StagesModule.UpgradeImmediately())
            {
            }

            ride.PowerModule.AddProvider();
            game.GameState.EarnCurrencies(new Currency(ride.NeedsModule.CurrentNeedsType, ride.NeedsModule.RequiredNeeds), CurrenciesEarnedReason.Unknown, FlyingCurrenciesData.Default);
            if (!ride.Supply() || !ride.IsRunning) throw new InvalidOperationException($"{ride} doesn't run: {ride.Lack}.");
        }

        Park(root, game, 0, 650f);
        var rides = island.FindBuildings<RideBuilding>().ToArray();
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
        var model = ((LoadModelSceneRequest)Loader.LastSceneRequest!).Model!;
        var game = model.Game!;
        var island = game.IslandsManager.CurrentIsland!;
        game.GameState.EarnCurrencies(new Currency(CurrencyType.Appeal, game.GameState.GetAppealForParkLevel(20)), CurrenciesEarnedReason.Unknown, FlyingCurrenciesData.Default);
        foreach (var block in island.ExpansionManager.AllExpansionBlocks) block.Unlock();
        LayPaths(island);
        FullPark.Furnish(game, buildings: 1500, animals: 300);
        Provide(game, island);
        AddGuests(island, people);
        Loader.LoadScene(new GameSceneRequest(model));
        RunUntilOpen("Game");
        var camera = Stage.Find("Game")!.Root.GetBelow<IslandsManagerView>()!.CurrentIslandView!.CameraOperatorView;
        camera.StopAllAnimations();
        camera.Zoom = halfHeight;
        var home = GridGeometry.ToPosition(island.FindBuildings<HabitatBuilding>().First().Area.Index);
        camera.CameraPosition = new Vector2(home.X, home.Y);
        var animals = Stage.Find("Game")!.Root.AllBelow<FigureView>().Select(static view => view.Player.Figure!).Distinct();
        Stage.Kept.Add(new Node("Faces", new Faces { Animals = [.. animals] }) { LocalPosition = home });

        void RunUntilOpen(string scene)
        {
            do host.RunFrame();
            while (Loader.IsLoading || Stage.Find(scene) is null);
        }
    }

    private static void LayPaths(Island island)
    {
        foreach (var tile in island.ExpansionManager.AllExpansionBlocks.SelectMany(block => block.AvailableIndices))
            if ((tile.V % 9 == 0 || tile.U % 18 == 0) && island.CanPlaceGridObject(new GridArea(tile, GridSize.One), SurfaceType.AnyTypeOfLand)) island.AddRoad(tile, RoadType.Path);
        island.RoadsGrid.RefreshWalkerPaths();
    }

    /// <summary>Power for every shop, keepers and a meal for every animal.</summary>
    private static void Provide(Game game, Island island)
    {
        foreach (var building in island.FindBuildings<INeedProvision>()) building.ProvisionModule.AddProvider();
        foreach (var home in island.FindBuildings<HabitatBuilding>())
        {
            var meal = home.NeedsModule.RequiredNeedsCost;
            game.GameState.EarnCurrencies(meal, CurrenciesEarnedReason.Unknown, FlyingCurrenciesData.Default);
            home.NeedsModule.TryFulfillNeeds(home.NeedsModule.CurrentNeedsType, meal.Value);
        }
    }

    private static void AddGuests(Island island, int people)
    {
        var kinds = island.WalkerManager.GetAvailableWalkers(WalkerType.Pedestrian);
        var spawners = island.WalkerSpawnerManager;
        var moods = spawners.WalkerSpawners[0].RoleSpawners.OfType<GuestWalkerSpawner>().First();
        while (island.RoadAgentManager.RoadAgents.Count < people)
            island.RoadAgentManager.TrySpawnRoadAgent(new GuestWalker(kinds.PickRandom()!, spawners.Dependencies, moods.CanHaveProblematicEmotion, moods.CanHaveAngryEmotion));
    }

    public static void AwaitGround(Node root)
    {
        var ground = root.GetBelow<GroundView>()!;
        while (!ground.IsReady) Thread.Yield();
    }

    private static Node AddCanvas(Node root)
    {
        var camera = new Camera { Background = Color.Black };
        camera.Sources.Add(UiScreens.Instance);
        root.Add(new Node("Camera", camera));
        var canvas = new Node("Canvas", new Canvas { Camera = camera }, new CanvasFit());
        root.Add(canvas);
        return canvas;
    }

    private static void Place(Node node, int index, int perRow, float width, float height)
    {
        var box = node.RequireBox();
        box.AnchorMinimum = box.AnchorMaximum = Vector2.Zero;
        box.SizeDelta = new Vector2(width, height);
        box.AnchoredPosition = new Vector2((index % perRow + 0.5f) * 1280f / perRow, 700f - index / perRow * (height + 4f));
    }

    private static void Place(Node node, float fromMiddle, float height)
    {
        var box = node.RequireBox();
        box.AnchorMinimum = new Vector2(0f, 0.5f);
        box.AnchorMaximum = new Vector2(1f, 0.5f);
        box.AnchoredPosition = new Vector2(0f, fromMiddle * 0.5f);
        box.SizeDelta = new Vector2(0f, height);
    }

    private sealed class Idle : Component;

    /// <summary>
    /// Everybody who may come by, shown for a moment: the first of each kind would else have his pictures painted while frames are
    /// measured.
    /// </summary>
    private sealed class Faces : Component
    {
        /// <summary>Fewer than the quiet frames that end the warm-up: that they leave is part of it.</summary>
        private const int Frames = 45;

        private static readonly string[] Kinds = ["walker/", "life/", "ui/sign/"];

        /// <summary>Shadows are smaller than who casts them, and moods grow as they rise: each size is painted anew.</summary>
        private static readonly float[] Sizes = [1f, 0.7f, 0.5f, 0.42f, 0.3f, 0.21f];

        private int _frame;

        public IReadOnlyList<Figure> Animals { get; init; } = [];

        protected override void OnCreate()
        {
            foreach (var sprite in Sprites.All.Where(static sprite => Kinds.Any(sprite.Name.StartsWith)))
                foreach (var size in Sizes) Show(sprite, size);
            foreach (var figure in Animals)
            {
                SpinWait.SpinUntil(() => figure.IsReady);
                foreach (var clip in figure.Clips)
                    for (var turn = 0; turn < 360; turn += 90)
                        for (var frame = 0; frame < clip.Frames; frame++) Show(figure.GetFrame(clip, frame, turn), 1f);
            }
        }

        protected override void OnFrame()
        {
            if (++_frame == Frames) Node.Destroy();
        }

        /// <summary>From both sides: who walks the other way is a picture of his own.</summary>
        private void Show(Sprite sprite, float size)
        {
            foreach (var isFlipped in (ReadOnlySpan<bool>)[false, true])
                Node.Add(new Node("Face", new SpriteView { Sprite = sprite, FlipX = isFlipped }) { LocalScale = new Vector3(size, size, 1f) });
        }
    }
}
