/*
 * Checks what lies under a finger and what the controls there make of it: buttons, scroll areas,
 * text fields and shapes in the world. Park builds the app, an interface camera, the touches and a
 * canvas, and Place puts a node on that canvas. Tests either send whole touches through the app or
 * ask Picker directly what is hit. Points on the screen count from its lower left corner, and
 * (640, 360) is the middle, where a node placed at zero lies. Whatever is added later lies above
 * what was there before, as long as camera and sorting order are the same.
 */
namespace Engine.Tests.Ui;

public class TouchTests
{
    private sealed class Park : IDisposable
    {
        public HeadlessApp App { get; } = new();

        public Node Screen { get; }

        public Park()
        {
            // The depth lifts the interface above the world cameras that some tests add without a
            // depth of their own.
            var camera = new Camera { Depth = 1 };
            App.Root.Add(new Node("camera", camera));
            App.Root.Add(new Node("touches", new Touches()));
            Screen = new Node("canvas", new Canvas { Camera = camera });
            App.Root.Add(Screen);
            App.Step();
        }

        /// <summary>
        /// Position is that of the node's middle, counted from the middle of the canvas: (100, 0)
        /// is at (740, 360) on the screen.
        /// </summary>
        public Node Place(string name, Vector2 position, Vector2 size, params ReadOnlySpan<Component> components)
        {
            var node = new Node(name, components);
            node.RequireBox().SizeDelta = size;
            Screen.Add(node);
            node.Box!.AnchoredPosition = position;
            return node;
        }

        public void Dispose() => App.Dispose();
    }

    [Fact]
    public void A_tap_reaches_the_topmost_button_and_only_if_it_may_be_used()
    {
        using var park = new Park();
        var taps = new List<string>();
        var below = new Button();
        var above = new Button();
        below.Clicked += () => taps.Add("below");
        above.Clicked += () => taps.Add("above");
        park.Place("below", default, new Vector2(200f, 200f), new Picture(), below);
        var top = park.Place("above", new Vector2(100f, 0f), new Vector2(100f, 100f), new Picture(), above);
        park.App.Step();

        park.App.Touch((740f, 360f));
        park.App.Touch((600f, 360f));
        // The upper button covers 690 to 790 and the lower one 540 to 740, so 740 belongs to both
        // and 600 only to the lower.
        Assert.Equal(["above", "below"], taps);

        taps.Clear();
        above.Interactable = false;
        park.App.Touch((740f, 360f));
        // A button that may not be used still covers what lies below: the tap is lost and not
        // passed on.
        Assert.Empty(taps);

        // Only a picture that isn't touchable lets the finger through, and with it the button on
        // the same node is out of reach.
        top.Get<Picture>()!.Touchable = false;
        park.App.Touch((690f, 360f));
        Assert.Equal(["below"], taps);
    }

    [Fact]
    public void What_is_still_squeezed_to_nothing_takes_no_touches()
    {
        using var park = new Park();
        var card = park.Place("card", default, new Vector2(200f, 200f), new Picture());
        card.LocalScale = new Vector3(0f, 0f, 1f);
        park.App.Step();
        Assert.Null(Picker.Pick(new Vector2(640f, 360f)).Node);
        card.LocalScale = Vector3.One;
        // The pick follows the new scale at once, without a step between.
        Assert.Equal("card", Picker.Pick(new Vector2(640f, 360f)).Node?.Name);
    }

    [Fact]
    public void A_press_that_strays_scrolls_and_never_clicks()
    {
        using var park = new Park();
        var clicks = 0;
        var button = new Button();
        button.Clicked += () => clicks++;
        var item = new Node("item", new Picture(), button);
        var content = new Node("content") { item };
        content.RequireBox().SizeDelta = new Vector2(300f, 1000f);
        var area = new ScrollArea { Content = content.Box! };
        park.Place("list", default, new Vector2(300f, 300f), new Picture(), area).Add(content);
        // Content of 1000 in a window of 300 can move by (1000 - 300) / 2 = 350 either way, so
        // -350 shows its upper end.
        content.Box!.AnchoredPosition = new Vector2(0f, -350f);
        park.App.Step();

        var before = content.Box.AnchoredPosition.Y;
        park.App.Touch((640f, 300f), (640f, 330f), (640f, 380f));
        Assert.Equal(0, clicks);
        // The first 30 are spent on turning the press into a drag. The content follows from there:
        // 380 - 330 = 50.
        Assert.Equal(before + 50f, content.Box.AnchoredPosition.Y, 1);

        // Pulls the content from -300 far beyond its end at -350. The four seconds that follow
        // give it time to come back.
        park.App.Touch((640f, 380f), (640f, 370f), (640f, 20f));
        park.App.Step(1f / 60f, times: 240);
        Assert.Equal(-350f, content.Box.AnchoredPosition.Y, 0);
        Assert.Equal(1f, area.NormalizedPosition.Y, 2);
    }

    [Fact]
    public void The_world_is_touched_by_its_outlines_where_no_interface_covers_it()
    {
        using var park = new Park();
        var camera = new Camera { OrthographicSize = 360f };
        park.App.Root.Add(new Node("world camera", camera));
        Picker.WorldCamera = camera;
        var triangle = new PolygonShape { Paths = [[new(-50f, -50f), new(50f, -50f), new(0f, 50f)]] };
        park.App.Root.Add(new Node("tent", triangle));
        Assert.Equal("tent", Picker.Pick(new Vector2(640f, 360f)).Node?.Name);
        // This is 40 left of and 40 above the middle. The triangle is only 10 wide at that height,
        // so the point is within its bounds but outside its outline.
        Assert.Null(Picker.Pick(new Vector2(600f, 400f)).Node);

        // Same place as the tent, but on the canvas: the interface wins over the world.
        park.Place("roof", default, new Vector2(40f, 40f), new Picture());
        park.App.Step();
        Assert.Equal("roof", Picker.Pick(new Vector2(640f, 360f)).Node?.Name);
    }

    [Theory]
    [InlineData(400f, "rabbit")]
    [InlineData(260f, "garden")]
    public void What_shows_through_a_nearer_thing_can_be_touched_there(float y, string expected)
    {
        using var park = new Park();
        var camera = new Camera { OrthographicSize = 360f };
        park.App.Root.Add(new Node("world camera", camera));
        Picker.WorldCamera = camera;
        // The sprite is opaque only in its lower half and lies in front of the rabbit. Both boxes
        // are equally large, so only Sight can let the finger through the upper half.
        var garden = new SpriteView { Sprite = new Sprite("garden", new Vector2(400f), new LowerHalf()), SortingOrder = 1 };
        // No frame is drawn in this test, so the sprite is painted by hand before the pick asks
        // what can be seen of it.
        garden.Sprite.Paint(1f);
        park.App.Root.Add(new Node("garden", garden, new BoxShape { Rect = new Rect(-200f, -200f, 400f, 400f), Sight = garden.IsSeenAt }));
        park.App.Root.Add(new Node("rabbit", new SpriteView { Sprite = Sprites.Missing }, new BoxShape { Rect = new Rect(-200f, -200f, 400f, 400f) }));
        // 400 is 40 above the middle, where the garden is empty; 260 is 100 below it, where the
        // garden is opaque.
        Assert.Equal(expected, Picker.Pick(new Vector2(640f, y)).Node?.Name);
    }

    [Theory]
    [InlineData(260f, "roof")]
    [InlineData(400f, "meadow")]
    public void What_shows_beyond_its_outline_can_be_touched_there(float y, string expected)
    {
        using var park = new Park();
        var camera = new Camera { OrthographicSize = 360f };
        park.App.Root.Add(new Node("world camera", camera));
        Picker.WorldCamera = camera;
        var roof = new SpriteView { Sprite = new Sprite("roof", new Vector2(400f), new LowerHalf()), SortingOrder = 1 };
        roof.Sprite.Paint(1f);
        var whole = new Rect(-200f, -200f, 400f, 400f);
        // The outline is a small corner that neither point hits. Silhouette widens the area in
        // which Sight is asked, so the visible lower half can be touched and the empty upper half
        // still falls through to the meadow.
        park.App.Root.Add(new Node("roof", roof, new BoxShape { Rect = new Rect(-200f, -200f, 10f, 10f), Silhouette = whole, Sight = roof.IsSeenAt }));
        park.App.Root.Add(new Node("meadow", new SpriteView { Sprite = Sprites.Missing }, new BoxShape { Rect = whole }));
        Assert.Equal(expected, Picker.Pick(new Vector2(640f, y)).Node?.Name);
    }

    [Fact]
    public void What_a_higher_camera_shows_is_touched_first_whatever_its_order()
    {
        using var park = new Park();
        park.Place("button", default, new Vector2(40f, 40f), new Picture());
        // By sorting order alone the sign would win. The button is still hit first, because the
        // depth of its camera counts before the order of its canvas.
        park.Screen.Get<Canvas>()!.SortingOrder = -10;
        var camera = new Camera { OrthographicSize = 360f };
        park.App.Root.Add(new Node("world camera", camera));
        var sign = new Node("sign", new Picture());
        sign.RequireBox().SizeDelta = new Vector2(40f, 40f);
        park.App.Root.Add(new Node("signs", new Canvas { Camera = camera, IsInWorld = true }) { sign });
        park.App.Step();
        Assert.Equal("button", Picker.Pick(new Vector2(640f, 360f)).Node?.Name);
    }

    [Fact]
    public void Typing_goes_to_the_field_that_was_tapped()
    {
        using var park = new Park();
        var field = new TextField { Label = new Label(), CharacterLimit = 6 };
        park.Place("name", default, new Vector2(300f, 50f), new Picture(), field).Add(new Node("text", field.Label));
        park.App.Step();
        park.App.Touch((640f, 360f));
        Input.Type("Löwenpark");
        // Typed text and keys of one frame are taken in their order: the limit of 6 leaves
        // "Löwenp", and then the last letter goes.
        Input.Press(Key.Backspace);
        park.App.Step();
        Assert.Equal("Löwen", field.Text);

        // No room is left for both halves of the lion.
        Input.Type("🦁");
        park.App.Step();
        Assert.Equal("Löwen", field.Text);
        // The handler sets the text while the field is still reporting the change. The space is
        // trimmed away again, and the caret has to come back from 6 to 5, or it would stand behind
        // the end.
        field.TextChanged += text => field.Text = text.Trim();
        Input.Type(" ");
        park.App.Step();
        Assert.Equal(("Löwen", (5, 5)), (field.Text, field.Selection));
    }

    [Fact]
    public void Typing_replaces_what_is_selected_and_the_clipboard_takes_it()
    {
        using var park = new Park();
        var field = new TextField { Label = new Label { FontSize = 20f, Anchor = TextAnchor.MiddleLeft }, Text = "My Park" };
        var text = new Node("text", field.Label);
        text.RequireBox().Stretch();
        park.Place("name", default, new Vector2(300f, 50f), new Picture(), field).Add(text);
        park.App.Step();
        park.App.Touch((640f, 360f));
        // The tap that gives a field the focus selects all of its text; later taps only place the
        // caret.
        Assert.Equal((0, 7), field.Selection);
        // Right gives up the selection and puts the caret at its end, so the next text is added
        // and doesn't replace the name.
        Press(Key.Copy, Key.Right);
        Input.Type(" & ");
        Press(Key.Paste, Key.Left, Key.Backspace);
        // After pasting, Left puts the caret before the last k, so Backspace takes the r.
        Assert.Equal("My Park & My Pak", field.Text);

        // Letters are ten wide, and the text begins 150 to the left of the middle.
        park.App.Touch((640f - 150f + 21f, 360f));
        // 21 is nearest to the border between the second and third letter, which lies at 20.
        Assert.Equal((2, 2), field.Selection);
        Press(Key.SelectAll, Key.Cut);
        Assert.Equal(("", "My Park & My Pak"), (field.Text, TextField.Clipboard.Text));

        // The elephant is one letter of two halves: nothing comes between them.
        Input.Type("My 🐘s");
        park.App.Step();
        park.App.Touch((640f - 150f + 42f, 360f));
        // The elephant takes the indices 3 and 4, so the caret behind it stands at 5 and may never
        // stand at 4.
        Assert.Equal((5, 5), field.Selection);
        park.App.Touch((640f - 150f + 1f, 360f), (640f - 150f + 29f, 360f));
        // Dragging selects from the border nearest to the press, 0, to the one nearest to the
        // release, 30, just before the elephant.
        Assert.Equal((0, 3), field.Selection);

        park.App.Touch((20f, 20f));
        Assert.Null(TextField.Focused);

        // Hands over all keys before the one step, so they are worked off within the same frame.
        void Press(params ReadOnlySpan<Key> keys)
        {
            foreach (var key in keys) Input.Press(key);
            park.App.Step();
        }
    }

    [Fact]
    public void A_resting_interface_allocates_nothing()
    {
        using var park = new Park();
        for (var i = 0; i < 300; i++) park.Place("icon", new Vector2(i, 0f), new Vector2(30f, 30f), new Picture(), new Button());
        var list = new DrawList();
        var camera = Camera.All[0];
        void Frame()
        {
            App.Step(0.016f);
            // Emptied each time, so that the count at the end is that of a single frame.
            list.Clear();
            UiScreens.Instance.Collect(camera, list);
        }

        // The first frames may allocate while buffers grow and layouts settle; only what comes
        // after them is measured.
        for (var i = 0; i < 10; i++) Frame();
        // The measuring runs first and the list is read after it. The 300 items prove that the
        // frame did its work and wasn't free of allocations for having drawn nothing.
        Assert.Equal((0L, 300), (Allocations.Measure(Frame), list.Items.Length));
    }

    private sealed class LowerHalf : SpriteArt
    {
        public override float? StoredScale => 1f;

        public override PixelImage Paint(float scale)
        {
            var image = PixelImage.Blank(100, 100);
            // Four bytes a pixel and 100 pixels a row: skipping 50 rows leaves the upper half
            // blank and makes the rest opaque white. The size is the same for any scale.
            image.Pixels.AsSpan(100 * 50 * 4).Fill(255);
            return image;
        }
    }
}
