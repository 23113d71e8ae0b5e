/*
 * Builds scenes out of counts and fixed formulas below a root that Gauge hands in and destroys
 * again. Screens begin with AddCanvas and lay out their nodes with Place; worlds bring a camera of
 * their own. MoveCamera, TurnAnimal and AwaitGround are called before each frame and look for what
 * their scene has put below the root, so each belongs to certain scenes. Numbers and places come
 * from an index, not from chance.
 */
namespace Bench;

/// <summary>Scenes that are measured: always the same, so that numbers of different days can be compared.</summary>
internal static class Scenes
{
    private static readonly TextStyle Outlined = new("Outlined")
    {
        Outline = Color.Black,
        OutlineWidth = 0.1f,
        Shadow = new Color(0f, 0f, 0f, 0.4f),
        ShadowOffset = new Vector2(0f, -0.08f),
    };

    /// <summary>
    /// Sorted by name, so that the order in which sprites were registered doesn't change the
    /// scenes.
    /// </summary>
    private static readonly string[] Icons = [.. Sprites.All.Where(sprite => sprite.Name.StartsWith("currency/")).Select(sprite => sprite.Name).Order()];

    /// <summary>A full screen: pictures in rows and words between them.</summary>
    public static void Interface(Node root, int pictures, int labels)
    {
        var canvas = AddCanvas(root);
        for (var i = 0; i < pictures; i++)
        {
            var node = new Node($"Picture {i}", new Picture { Sprite = Sprites.Get(Icons[i % Icons.Length]) });
            // 40 in a row are 32 units apart, so 800 pictures make 20 rows of 32 units, 640 in
            // height.
            Place(node, i, 40, 30f, 28f);
            canvas.Add(node);
        }

        for (var i = 0; i < labels; i++)
        {
            // Three neighbors share their words: 150 labels show 50 different texts.
            var node = new Node($"Label {i}", new Label { Text = $"Words {i / 3}", FontSize = 18f, Style = Outlined, Wraps = false });
            Place(node, i, 10, 120f, 40f);
            canvas.Add(node);
        }
    }

    public static void IdleNodes(Node root, int count)
    {
        // The canvas is there even for a count of zero, so both measurements draw the same empty
        // screen. The idle nodes hang beside it, below the root.
        AddCanvas(root);
        for (var i = 0; i < count; i++) root.Add(new Node("Idle", new Idle()));
    }

    /// <summary>A window full of cards, as the shop has them.</summary>
    public static void Popup(Node root, int nodes, string words)
    {
        var canvas = AddCanvas(root);
        // A card counts as five nodes, itself and its four children: 500 nodes are 100 cards.
        for (var i = 0; i < nodes / 5; i++)
        {
            var icon = new Node("Icon", new Picture { Sprite = Sprites.Get(Icons[i % Icons.Length]), PreserveAspect = true });
            var name = new Node("Name", new Label { Text = $"{words} {i}", FontSize = 16f, Style = Outlined });
            // Price and name change with the number, so most labels need a text of their own.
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
        // The camera has to be the root's first child, as MoveCamera takes Children[0].
        root.Add(new Node("Camera", camera));
        for (var i = 0; i < sprites; i++)
        {
            // Worked out from the left, i / 80 gives the row first: number 170 is in row 2 and
            // gets 50. A whole row shares one order.
            var view = new SpriteView { Sprite = Sprites.Get(Icons[i % Icons.Length]), SortingOrder = i / 80 * 25 };
            // Rows of 80 reach from -2000 to 1950, far more than the camera shows. With 5,000
            // sprites there are 63 rows, from 1200 down to -1280.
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
        // The ending "ale" fits keys of males and females alike, such as lion.adultMale and
        // hedgehog.adultFemale.
        var figures = Figures.All.Where(static figure => figure.Key.EndsWith("ale", StringComparison.Ordinal)).Select(static figure => figure.Value).ToArray();
        // The figures must be ready before the first frame, or the wait for them would be
        // measured. With fewer figures than animals they repeat.
        SpinWait.SpinUntil(() => figures.Take(count).All(static figure => figure.IsReady));
        for (var i = 0; i < count; i++)
        {
            var view = new FigureView { SortingOrder = i };
            view.Player.Figure = figures[i % figures.Length];
            view.Player.Turn = i % 4 * 90;
            // The starts are spread over the clip: 0, 0.37, 0.74, then 0.11, as whole turns are
            // cut off. Neighbors thus don't change their pictures together.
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
        // Show comes first, since the picture waited for here is the one it sets.
        SpinWait.SpinUntil(() => stage.Picture!.Player.Figure!.IsReady);
    }

    /// <summary>Somebody keeps the button pressed.</summary>
    public static void TurnAnimal(Node root) => root.GetBelow<AnimalTurner>()!.TurnRight();

    public static void MoveCamera(Node root)
    {
        // The camera goes round in a circle of 300 units, once in about 6.3 seconds, so that
        // sprites keep entering and leaving the view.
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
                // The distance from the middle is shifted by smooth noise, so coast and borders
                // are ragged and not true circles.
                var fromCenter = new Vector2(u - 64f, v - 64f).Length() + (LatticeNoise.Smooth(u / 9f, v / 9f) - 0.5f) * 16f;
                var isLake = Vector2.Distance(new Vector2(u, v), new Vector2(72f, 60f)) < 5f;
                // Beyond 56 lies water and within 26 grass. Between them soils 1 to 7 change in
                // patches of 8 by 8 tiles: (20, 40) gives 2 + 5 = 7, modulo 7 is 0, so soil 1.
                map[u, v] = fromCenter > 56f || isLake ? Soil.Water : fromCenter < 26f ? Soil.Grass : (Soil)(1 + (u / 8 + v / 8) % 7);
                // Water is left without paving and isn't marked as closed or open.
                if (map[u, v] == Soil.Water) continue;
                // Paths run along each twelfth row and column; their paving, 1 to 6, changes every
                // 24 tiles.
                if (u % 12 == 4 || v % 12 == 4) map.SetPaving(u, v, (Paving)(1 + (u / 24 + v / 24) % 6));
                // Set after the paths, because two of them cross here and the plaza of 7 by 7
                // tiles has to cover them.
                if (u is > 60 and < 68 && v is > 60 and < 68) map.SetPaving(u, v, Paving.Plaza);
                map.SetClosed(u, v, fromCenter > 45f);
            }
        }

        var camera = new Camera { OrthographicSize = halfHeight, Background = Color.Black };
        camera.Sources.Add(DrawnWorld.Instance);
        root.Add(new Node("Camera", camera) { LocalPosition = new Vector3(100f, -3250f, 0f) });
        root.Add(new Node("Ground", new GroundView { Map = map }));
    }

    /// <summary>
    /// Called before each frame, this keeps a half-finished ground from being drawn and measured.
    /// It needs a GroundView below the root and gives up the processor while others work.
    /// </summary>
    public static void AwaitGround(Node root)
    {
        var ground = root.GetBelow<GroundView>()!;
        while (!ground.IsReady) Thread.Yield();
    }

    private static Node AddCanvas(Node root)
    {
        // The canvas is drawn by this camera, so each screen brings its own and both vanish with
        // the root.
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
        // Counted from the lower left corner, rows going down from 700. Index 45 at 40 in a row
        // and height 28 is column 5 of row 1: x = 5.5 * 32 = 176, y = 700 - 32 = 668.
        box.AnchoredPosition = new Vector2((index % perRow + 0.5f) * 1280f / perRow, 700f - index / perRow * (height + 4f));
    }

    private static void Place(Node node, float fromMiddle, float height)
    {
        var box = node.RequireBox();
        // The anchors span the parent's full width at half its height, so a width of zero in
        // SizeDelta means as wide as the card. The offset is halved: 45 puts the icon 22.5 above
        // the middle.
        box.AnchorMinimum = new Vector2(0f, 0.5f);
        box.AnchorMaximum = new Vector2(1f, 0.5f);
        box.AnchoredPosition = new Vector2(0f, fromMiddle * 0.5f);
        box.SizeDelta = new Vector2(0f, height);
    }

    /// <summary>
    /// Overrides nothing, so what it costs is merely its being there.
    /// </summary>
    private sealed class Idle : Component;
}
