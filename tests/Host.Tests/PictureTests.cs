/*
 * Draws real frames and reads single pixels back with ColorAt, to check how sprites are placed,
 * mirrored, sorted, masked and painted at the right size. Most tests add a camera for a draw
 * source, hang nodes below app.Root and compare colours at points in the world. The pictures come
 * from two nested kinds of art: PaintedArt draws with a callback, and SlowArt blocks until an
 * event is set. Tests about batches and texture pages step frames with RunFrame and read the
 * renderer's counters instead.
 */
using Engine.Skia;
using SkiaSharp;

namespace Brambleholt.Tests;

[Trait("Category", "Window")]
public sealed class PictureTests
{
    private static readonly Color8 Red = new(255, 0, 0);
    private static readonly Color8 Green = new(0, 255, 0);
    private static readonly Color8 Blue = new(0, 0, 255);
    private static readonly Color8 Black = new(0, 0, 0);

    /// <summary>Red above, green below, with a blue left edge: whatever is turned or mirrored shows.</summary>
    private static Sprite Flag { get; } = new("flag", new Vector2(40f, 40f), new PaintedArt(40f, 40f, static canvas =>
    {
        // The canvas counts y downwards, so this half from 0 to 20 is the upper one, while in the
        // world y grows upwards.
        canvas.DrawRect(0f, 0f, 40f, 20f, new SKPaint { Color = SKColors.Red });
        // Lime is the full green (0, 255, 0) that the field Green expects; SKColors.Green is
        // darker.
        canvas.DrawRect(0f, 20f, 40f, 20f, new SKPaint { Color = SKColors.Lime });
        // Drawn last, so it covers the left quarter of both halves.
        canvas.DrawRect(0f, 0f, 10f, 40f, new SKPaint { Color = SKColors.Blue });
    }));

    [Fact]
    public void A_sprite_stands_upright_at_its_place_and_mirrors()
    {
        using var app = new WindowApp();
        app.AddCamera(DrawnWorld.Instance);
        var view = new SpriteView { Sprite = Flag };
        // The sprite is centred on its node: 40 units around (100, 50) reach from 80 to 120 across
        // and from 30 to 70 upwards. The blue edge is 80 to 90, and 110 to 120 once mirrored. The
        // point at y = 75 lies above the sprite and shows the background.
        app.Root.Add(new Node("Flag", view) { LocalPosition = new Vector3(100f, 50f, 0f) });

        Assert.Equal(Red, app.ColorAt(105f, 60f));
        Assert.Equal(Green, app.ColorAt(105f, 40f));
        Assert.Equal(Blue, app.ColorAt(83f, 60f));
        Assert.Equal(Black, app.ColorAt(105f, 75f));

        view.FlipX = true;
        Assert.Equal(Blue, app.ColorAt(117f, 60f));
    }

    /// <summary>
    /// Two mirrorings cancel each other. The other picture shows only if exactly one of the flip
    /// and the negative scale of the parent is there, so true with -1 gives the first picture
    /// again.
    /// </summary>
    [Theory]
    [InlineData(false, 1f, false)]
    [InlineData(true, 1f, true)]
    [InlineData(false, -1f, true)]
    [InlineData(true, -1f, false)]
    public void Where_it_is_mirrored_another_picture_can_take_its_place(bool isFlipped, float parentScale, bool isOther)
    {
        using var app = new WindowApp();
        app.AddCamera(DrawnWorld.Instance);
        var other = new Sprite("other", new Vector2(40f, 40f), new PaintedArt(40f, 40f, static canvas => canvas.Clear(SKColors.Blue)));
        // Both pictures have a single colour, so the colour tells which picture was taken and not
        // how it was turned.
        var sprite = new Sprite("some", new Vector2(40f, 40f), new PaintedArt(40f, 40f, static canvas => canvas.Clear(SKColors.Red))) { Mirrored = other };
        var (parent, view) = (new Node("Parent"), new SpriteView { Sprite = sprite });
        parent.Add(new Node("Picture", view));
        app.Root.Add(parent);
        Assert.Equal(Red, app.ColorAt(5f, 10f));

        (view.FlipX, parent.LocalScale) = (isFlipped, new Vector3(parentScale, 1f, 1f));
        Assert.Equal(isOther ? Blue : Red, app.ColorAt(5f, 10f));
    }

    /// <summary>What had come earlier lay elsewhere: the longer somebody played, the more commands each frame took.</summary>
    [Fact]
    public void What_is_seen_together_is_drawn_at_once_however_much_was_seen_before()
    {
        using var app = new WindowApp();
        app.AddCamera(DrawnWorld.Instance);
        app.Root.Add(new Node("Old", new SpriteView { Sprite = Flag }));
        app.Host.RunFrame();
        app.Host.DrawEvery = 10_000;
        // A thousand frames pass between the flag's first showing and the pictures that follow.
        for (var i = 0; i < 1000; i++) app.Host.RunFrame();
        app.Host.DrawEvery = 1;
        var sights = new Node("Sights");
        // Five pictures of 1900 units each come between the flag and the late sprite, so that the
        // two don't simply land next to each other in the order of their coming.
        for (var i = 0; i < 5; i++)
            sights.Add(new Node("Sight", new SpriteView { Sprite = new Sprite($"sight{i}", new Vector2(1900f), new PaintedArt(1900f, 1900f, static _ => { })) }));
        app.Root.Add(sights);
        app.Host.RunFrame();
        sights.Destroy();

        var late = new Sprite("late", new Vector2(40f, 40f), new PaintedArt(40f, 40f, static canvas => canvas.Clear(SKColors.Red)));
        foreach (var sprite in (Sprite[])[late, Flag, late]) app.Root.Add(new Node("Late", new SpriteView { Sprite = sprite }));
        app.Host.RunFrame();
        // The images may need some frames to come together. The loop stops as soon as one draw
        // call is enough, and gives up after 1000 frames with 5 ms of sleep each, at least five
        // seconds.
        for (var i = 0; i < 1000 && app.Host.Renderer.DrawCalls > 1; i++)
        {
            Thread.Sleep(5);
            app.Host.RunFrame();
        }

        // The late sprites and the flags alternate, so one call is possible only if both images
        // can be drawn from the same texture.
        Assert.Equal(1, app.Host.Renderer.DrawCalls);
    }

    [Fact]
    public void Greater_orders_cover_smaller_ones()
    {
        using var app = new WindowApp();
        app.AddCamera(DrawnWorld.Instance);
        var first = new SpriteView { Sprite = Flag };
        // Upside down it is green where the first is red, so the colour at (5, 10) tells which of
        // the two lies on top.
        var second = new SpriteView { Sprite = Flag, FlipY = true };
        app.Root.Add(new Node("First", first));
        app.Root.Add(new Node("Second", second));

        // Nothing has been set to order them yet: the node added later covers the earlier one.
        Assert.Equal(Green, app.ColorAt(5f, 10f));
        first.SortingOrder = 1;
        Assert.Equal(Red, app.ColorAt(5f, 10f));
        // The layer counts before the order: the first keeps its greater SortingOrder and is
        // covered all the same.
        second.SortingLayer = SortingLayer.BuildingPreview;
        Assert.Equal(Green, app.ColorAt(5f, 10f));
    }

    [Fact]
    public void One_picture_shows_at_many_sizes_at_once_and_is_painted_once_for_each()
    {
        using var app = new WindowApp();
        app.AddCamera(DrawnWorld.Instance);
        var painted = 0;
        var sprite = new Sprite("dot", new Vector2(40f, 40f), new PaintedArt(40f, 40f, canvas =>
        {
            // Painting can run on several threads at once, where a plain increment could lose a
            // count.
            Interlocked.Increment(ref painted);
            canvas.Clear(SKColors.Red);
        }));
        float[] sizes = [0.3f, 0.45f, 0.6f, 0.9f, 1.2f, 1.8f];
        for (var i = 0; i < sizes.Length; i++)
            app.Root.Add(new Node("Dot", new SpriteView { Sprite = sprite })
            {
                // The centres lie 90 apart, from -240 to 210. The largest sprite is 40 * 1.8 = 72
                // wide, so no two of them touch.
                LocalPosition = new Vector3(i * 90f - 240f, 0f, 0f),
                LocalScale = new Vector3(sizes[i], sizes[i], 1f),
            });

        // Two units from the centre is still inside the smallest sprite, which reaches 40 * 0.3 /
        // 2 = 6 units to each side.
        for (var i = 0; i < sizes.Length; i++) Assert.Equal(Red, app.ColorAt(i * 90f - 240f + 2f, 2f));
        // Six sizes make six paintings: no size borrows the picture of another, and none is
        // painted again in a later frame.
        Assert.Equal(sizes.Length, painted);
    }

    /// <summary>A camera that for one frame came far too near once had a whole park's signs painted for gigabytes.</summary>
    [Fact]
    public void However_near_a_camera_comes_nothing_is_painted_larger_than_the_window()
    {
        using var app = new WindowApp();
        var camera = app.AddCamera(DrawnWorld.Instance);
        var finest = 0f;
        var sprite = new Sprite("sign", new Vector2(40f, 40f), new PaintedArt(40f, 40f, canvas =>
        {
            // The matrix of the canvas holds the scale the picture is painted at; the greatest one
            // seen is kept.
            finest = Math.Max(finest, canvas.TotalMatrix.ScaleX);
            canvas.Clear(SKColors.Red);
        }));
        app.Root.Add(new Node("Sign", new SpriteView { Sprite = sprite }));
        // From 180 to 0.1 the camera comes 1800 times nearer, and without a limit the scale would
        // grow with it.
        foreach (var size in (float[])[180f, 5f, 0.1f])
        {
            camera.OrthographicSize = size;
            Assert.Equal(Red, app.ColorAt(5f, 10f));
        }

        // At this scale the 40 units of the sprite are exactly as wide as the window; with a width
        // of 1280 it would be 32.
        Assert.Equal(Display.Width / 40f, finest);
    }

    [Fact]
    public void While_a_frame_of_a_film_is_on_its_way_the_one_before_stays()
    {
        using var app = new WindowApp();
        app.AddCamera(DrawnWorld.Instance);
        using var isDry = new ManualResetEventSlim();
        var view = new SpriteView { Sprite = Flag };
        app.Root.Add(new Node("Film", view));
        // The flag has to be painted and seen once before it can stand in for another picture.
        Assert.Equal(Red, app.ColorAt(5f, 10f));

        view.Sprite = new Sprite("slow", new Vector2(40f, 40f), new SlowArt(isDry)) { StandIn = Flag };
        // The slow picture can't be finished in these frames, because its event isn't set yet.
        for (var frame = 0; frame < 3; frame++) Assert.Equal(Red, app.ColorAt(5f, 10f));
        isDry.Set();
        // How soon the painted picture arrives depends on other threads, so the test looks again
        // and again. The ten minutes are only a limit: the wait ends with the first blue pixel.
        Assert.True(SpinWait.SpinUntil(() => app.ColorAt(5f, 10f) == Blue, TimeSpan.FromMinutes(10)));
    }

    [Fact]
    public void A_picture_whose_stand_ins_wait_for_each_other_holds_nobody_up()
    {
        using var app = new WindowApp();
        app.AddCamera(DrawnWorld.Instance);
        using var isDry = new ManualResetEventSlim();
        // Each call makes a new sprite, and they all wait for the same event.
        Sprite Slow(PaintedImage? standIn) => new("slow", new Vector2(40f, 40f), new SlowArt(isDry)) { StandIn = standIn };
        var first = Slow(null);
        first.StandIn = Slow(first);
        app.Root.Add(new Node("Film", new SpriteView { Sprite = Slow(first) }));
        Assert.Equal(Black, app.ColorAt(5f, 10f));
        // Painters may still be blocked in SlowArt.Paint; they are let go before the event and the
        // app are disposed.
        isDry.Set();
    }

    [Fact]
    public void What_a_camera_drew_into_a_target_shows_upright()
    {
        using var app = new WindowApp();
        var target = new Target(40, 40);
        var hidden = Layer.Named("Hidden");
        // A size of 20 shows 20 units above and below the middle, so the flag of 40 units just
        // fills the target.
        var inner = app.AddCamera(DrawnWorld.Instance, 20f);
        (inner.Target, inner.Layers) = (target, hidden);
        app.Root.Add(new Node("Flag", new SpriteView { Sprite = Flag }) { Layer = hidden });

        // This camera leaves out the hidden layer, so the flag can reach the window only by way of
        // the target.
        app.AddCamera(DrawnWorld.Instance).Layers = ~hidden;
        var picture = new MeshView();
        picture.Mesh.Quad(target, new Rect(0f, 0f, 40f, 40f), Color8.White);
        app.Root.Add(new Node("Picture", picture));

        // The quad reaches from 0 to 40, so its middle is at (20, 20). The point (25, 30) is
        // therefore the flag's own (5, 10), in the red upper half; a target shown upside down
        // would be green here.
        Assert.Equal(Red, app.ColorAt(25f, 30f));
        Assert.Equal(Green, app.ColorAt(25f, 10f));
        Assert.Equal(Blue, app.ColorAt(5f, 30f));
    }

    [Fact]
    public void Every_look_can_be_drawn_with_and_without_a_mask()
    {
        using var app = new WindowApp();
        var camera = app.AddCamera(new Looks());

        Assert.NotEmpty(camera.Sources);
        // The square of a look with the value 0 reaches from -320 to -280, so this point is its
        // middle.
        Assert.NotEqual(Black, app.ColorAt(-300f, 0f));
    }

    [Fact]
    public void Images_that_made_room_for_others_come_back()
    {
        using var app = new WindowApp();
        app.AddCamera(DrawnWorld.Instance);
        var flag = new Node("Flag", new SpriteView { Sprite = Flag });
        app.Root.Add(flag);
        Assert.Equal(Red, app.ColorAt(5f, 10f));
        // While the flag isn't shown, its image may have to make room.
        flag.SetActive(false);

        for (var i = 0; i < 40; i++)
        {
            // Each of the forty pictures has a name and art of its own, so none can use the image
            // of one before it.
            var large = new Sprite($"large {i}", new Vector2(1500f, 1500f), new PaintedArt(1500f, 1500f, static canvas => canvas.Clear(SKColors.Gray)));
            var node = new Node("Large", new SpriteView { Sprite = large });
            app.Root.Add(node);
            app.Host.RunFrame();
            node.Destroy();
            app.Host.RunFrame();
        }

        // Forty large pictures have passed through, and at most 16 pages may be left: the room of
        // destroyed ones has to be used again.
        Assert.InRange(app.Host.Renderer.TexturePages, 2, 16);
        // If the flag has lost its place meanwhile, it has to be brought back for this frame.
        flag.SetActive(true);
        Assert.Equal(Red, app.ColorAt(5f, 10f));
    }

    /// <summary>Else a window that opens late in the game would take a command for every one of its cards.</summary>
    [Fact]
    public void What_windows_are_made_of_lies_together_however_much_the_world_has_shown_meanwhile()
    {
        using var app = new WindowApp();
        app.AddCamera(UiScreens.Instance);
        // The canvas takes its camera from the list here, before the camera of the world joins it.
        var canvas = new Node("Canvas", new Canvas { Camera = Camera.All[0] }, new CanvasFit());
        app.Root.Add(canvas);
        canvas.Add(new Node("Old", new Picture { Sprite = Flag }));
        app.Host.RunFrame();

        app.AddCamera(DrawnWorld.Instance);
        // These large pictures of the world come between the interface's first image and its new
        // ones, and mustn't drive them apart.
        for (var i = 0; i < 3; i++)
        {
            var large = new Sprite($"large {i}", new Vector2(1500f, 1500f), new PaintedArt(1500f, 1500f, static canvas => canvas.Clear(SKColors.Gray)));
            app.Root.Add(new Node("Large", new SpriteView { Sprite = large }));
        }

        app.Host.RunFrame();
        // Counted with the world and the old picture already showing, so that a difference can
        // come only from the twenty pictures added below.
        var before = app.Host.Renderer.DrawCalls;
        // New and old pictures alternate. If their images lay on different pages, each change from
        // one to the other would need another command.
        for (var i = 0; i < 10; i++)
        {
            var sprite = new Sprite($"new {i}", new Vector2(30f, 30f), new PaintedArt(30f, 30f, static canvas => canvas.Clear(SKColors.Blue)));
            canvas.Add(new Node("New", new Picture { Sprite = sprite }));
            canvas.Add(new Node("Old", new Picture { Sprite = Flag }));
        }

        app.Host.RunFrame();
        Assert.Equal(before, app.Host.Renderer.DrawCalls);
    }

    /// <summary>
    /// The callback draws in the sprite's own units and the scale is applied around it, so the same
    /// callback serves every size. It may run outside the test's thread.
    /// </summary>
    private sealed class PaintedArt(float width, float height, Action<SKCanvas> draw) : SpriteArt
    {
        public override PixelImage Paint(float scale) => SkiaPixels.Paint(new Vector2(width, height), default, scale, draw);
    }

    private sealed class SlowArt(ManualResetEventSlim isDry) : SpriteArt
    {
        /// <summary>
        /// A frame may be drawn before this picture is ready. The tests rely on that: they look at
        /// frames first and set the event afterwards.
        /// </summary>
        public override bool MayComeLater => true;

        public override PixelImage Paint(float scale)
        {
            isDry.Wait();
            return SkiaPixels.Paint(new Vector2(40f, 40f), default, scale, static canvas => canvas.Clear(SKColors.Blue));
        }
    }

    /// <summary>A square for each look, and one more behind a mask.</summary>
    private sealed class Looks : IDrawSource
    {
        public void Collect(Camera camera, DrawList list)
        {
            // The mask covers 640 by 360 units around the middle and so encloses the squares; it
            // tests drawing with a mask, not cutting.
            var mask = new ShapeMask { Image = Flag, Place = new Rect(-320f, -180f, 640f, 360f) };
            foreach (var look in Enum.GetValues<Look>())
            {
                var pen = new Pen();
                // The value of the look gives the place, 40 units for each step: a look with the
                // value 2 begins at -320 + 80 = -240.
                pen.Quad(Flag, new Rect(-320f + (int)look * 40f, -20f, 40f, 40f), Color8.White);
                var item = new DrawItem(pen, Matrix4x4.Identity, new Material(look.ToString(), look), Color.White);
                list.Add(item);
                // The copy has the same place and material and differs only in its mask.
                list.Add(item with { Mask = mask });
            }
        }
    }
}
