/*
 * Drives the island camera with fed fingers, wheel turns and fixed frames, and compares what it
 * shows with world points and display edges. The constructor adds the input module, the island
 * input, the view and its camera to the tree before it initializes them with bounds of 10000 by
 * 6000. Since the view starts with a flight of its own, tests that measure something else call
 * Arrive first; otherwise that flight would move the camera meanwhile. Zoom is half the height of
 * the view in world units, so a smaller number is nearer, and MaxZoom is the nearest.
 */
namespace Brambleholt.Tests.Presentation;

public sealed class IslandCameraTests : IDisposable
{
    private const float Frame = 1f / 60f;

    private readonly HeadlessApp _app = new();
    private readonly Camera _camera = new();
    private readonly IslandCameraOperator _operator = new();
    private readonly InputDisableRequestHandler _requests = new();
    private readonly IslandCameraOperatorView _view;

    public IslandCameraTests()
    {
        _view = new IslandCameraOperatorView { CameraToOperate = _camera };
        var input = new IslandInput();
        _app.Root.Add(new Node("Touches", new MultiTouchInputModule(), _requests));
        _app.Root.Add(new Node("Island", input, _view) { new Node("Camera", _camera) });
        Picker.WorldCamera = _camera;
        input.Initialize(_requests);
        _view.Initialize(
            new Timing(new StorageDictionary()), _requests, _operator, input, new Rect(-5000f, -6000f, 10000f, 6000f), new Vector2(0f, -3000f));
    }

    [Fact]
    public void It_comes_in_from_above_and_a_touch_stops_it()
    {
        Assert.Equal(160f, _view.MaxZoom);
        Assert.Equal(480f, _view.Zoom, 1f);
        _app.Step(Frame, 60);
        Assert.InRange(_view.Zoom, 376f, 480f);

        _app.Finger(FingerPhase.Down, new(600f, 300f));
        var position = _view.CameraPosition;
        _app.Step(Frame, 30);
        Assert.Equal(position, _view.CameraPosition);
        Assert.False(_view.IsAnimating);
    }

    [Fact]
    public void Land_follows_the_finger_and_glides_on()
    {
        Arrive();
        _app.Finger(FingerPhase.Down, new(600f, 300f));
        _app.Finger(FingerPhase.Move, new(700f, 300f));
        // The point under the finger is noted after the first move, so the test judges only
        // whether the land then keeps to it for the next 100 pixels.
        var world = _camera.ScreenToWorld(new Vector2(700f, 300f));
        for (var x = 720f; x <= 800f; x += 20f) _app.Finger(FingerPhase.Move, new(x, 300f));
        Assert.Equal(world.X, _camera.ScreenToWorld(new Vector2(800f, 300f)).X, 0.5f);

        _app.Finger(FingerPhase.Up, new(800f, 300f));
        // The finger went right, so the camera goes left and X falls. Zoom * 2 * Aspect is the
        // width of the view, and the glide may use less than 0.3 of it: with a zoom of 360 and an
        // aspect of 16 to 9, under 384 units.
        var released = _view.CameraPosition.X;
        _app.Step(Frame, 20);
        Assert.True(_view.CameraPosition.X < released - 20f);
        _app.Step(Frame, 200);
        Assert.False(_view.IsAnimating);
        // Nobody loses what he was looking at.
        Assert.True(released - _view.CameraPosition.X < _view.Zoom * 2f * _camera.Aspect * 0.3f);
    }

    /// <summary>On a slow computer all of it fits between two frames.</summary>
    [Fact]
    public void A_quick_drag_moves_the_land_as_far_as_a_slow_one()
    {
        Arrive();
        var world = _camera.ScreenToWorld(new Vector2(600f, 300f));
        // All three events are fed before the one step, so down, move and up must be worked off in
        // a single frame without losing any of the distance.
        Input.Feed(new FingerEvent(0, FingerPhase.Down, new(600f, 300f)));
        Input.Feed(new FingerEvent(0, FingerPhase.Move, new(700f, 340f)));
        Input.Feed(new FingerEvent(0, FingerPhase.Up, new(700f, 340f)));
        _app.Step(Frame);
        Assert.Equal(world.X, _camera.ScreenToWorld(new Vector2(700f, 340f)).X, 0.5f);
    }

    /// <summary>Of a small one the middle is looked at, of a high one the sign above it.</summary>
    [Theory]
    [InlineData(60f, false)]
    [InlineData(700f, true)]
    public void Who_is_led_somewhere_sees_the_sign_there_below_the_purse(float height, bool looksHigher)
    {
        Arrive();
        var place = new GridPoint(60f, 50f);
        var ground = GridGeometry.ToPosition(place);
        var picture = new Rect(ground.X - 50f, ground.Y, 100f, height);
        _view.FindPicture = _ => picture;
        _operator.ScrollTo(place, duration: 0f);
        // The camera may lie above the ground point only for the high picture. Screen Y grows
        // upwards, so the picture's top has to stay under the display height less the hidden edge.
        Assert.Equal(looksHigher, _view.CameraPosition.Y > ground.Y + 1f);
        Assert.True(_camera.WorldToScreen(new Vector2(picture.Center.X, picture.Top)).Y < Display.Height - IslandCameraOperatorView.HiddenEdges.Top + 1f);
    }

    /// <summary>However large it is, and from however near somebody looked before.</summary>
    [Theory]
    [InlineData(600f, 480f)]
    [InlineData(1200f, 300f)]
    [InlineData(100f, 900f)]
    public void What_is_shown_whole_hides_nowhere_behind_the_display(float width, float height)
    {
        Arrive();
        // The nearest view is only 320 units high, so pictures 480 or 900 high cannot fit until
        // ShowWhole moves the camera out.
        _view.Zoom = _view.MaxZoom;
        var place = new GridPoint(60f, 50f);
        var ground = GridGeometry.ToPosition(place);
        var picture = new Rect(ground.X - width * 0.5f, ground.Y - 100f, width, height);
        _view.FindPicture = _ => picture;
        _operator.ShowWhole(new GridArea(new GridIndex(place), GridSize.One));
        _app.Step(Frame, 60);
        var (from, to, edges) = (_camera.WorldToScreen(picture.Minimum), _camera.WorldToScreen(picture.Maximum), IslandCameraOperatorView.HiddenEdges);
        Assert.True(from.X >= edges.Left - 1f && from.Y >= edges.Bottom - 1f);
        Assert.True(to.X <= Display.Width - edges.Right + 1f && to.Y <= Display.Height - edges.Top + 1f);
    }

    [Theory]
    [InlineData(0f, 0f)]
    [InlineData(600f, 0f)]
    [InlineData(-600f, 0f)]
    [InlineData(0f, 330f)]
    [InlineData(0f, -330f)]
    public void What_hides_behind_the_display_comes_out(float x, float y)
    {
        Arrive();
        // World units per pixel: a zoom of 360 on a display 720 high gives 1. It turns the offsets
        // and the 100 pixel square into a rectangle in the world.
        var (camera, unit) = (_view.CameraPosition, _view.Zoom * 2f / Display.Height);
        var thing = new Rect(camera.X + (x - 50f) * unit, camera.Y + (y - 50f) * unit, 100f * unit, 100f * unit);
        _view.BringIntoPicture(thing, 0f);
        Assert.Equal(x == 0f && y == 0f, _view.CameraPosition == camera);
        var (from, to, edges) = (_camera.WorldToScreen(thing.Minimum), _camera.WorldToScreen(thing.Maximum), IslandCameraOperatorView.HiddenEdges);
        Assert.InRange(from.X, edges.Left - 1f, to.X);
        Assert.InRange(to.X, from.X, Display.Width - edges.Right + 1f);
        Assert.InRange(from.Y, edges.Bottom - 1f, to.Y);
        Assert.InRange(to.Y, from.Y, Display.Height - edges.Top + 1f);
    }

    /// <summary>Wherever somebody drags it, there is some land in sight; only the nearest view fits into a bay.</summary>
    [Theory]
    [InlineData(304f)]
    [InlineData(800f)]
    public void It_is_never_lost_at_sea(float zoom)
    {
        var view = new Vector2(zoom * 16f / 9f, zoom);
        foreach (var setup in IslandSetups.Load())
        {
            var outline = new LandOutline(setup);
            for (var angle = 0f; angle < MathF.Tau; angle += 0.1f)
            {
                // The point asked for lies 9000 units from the island's centre, in some sixty
                // directions; Clamp has to bring each one back to where land is seen.
                var middle = outline.Clamp(setup.IslandBounds.Center + new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * 9000f, view.X * 0.8f);
                Assert.True(CountLand(setup, middle, view) >= 5, $"{setup.IslandId} at {middle}");
            }
        }
    }

    [Fact]
    public void The_wheel_zooms_around_the_mouse()
    {
        Arrive();
        var mouse = new Vector2(900f, 500f);
        var world = _camera.ScreenToWorld(mouse);
        var zoom = _view.Zoom;
        Input.Hover(mouse);
        Input.TurnWheel(-2f);
        _app.Step(Frame, 60);

        // One notch changes the zoom by a factor of 1.2, so two notches back give 1.2 * 1.2 =
        // 1.44, while the point under the mouse stays within 8 pixels.
        Assert.Equal(zoom * 1.44f, _view.Zoom, 1f);
        Assert.True(Vector2.Distance(mouse, _camera.WorldToScreen(world)) < 8f);
    }

    [Theory]
    [InlineData(0.2f, 1000f)]
    [InlineData(20f, 160f)]
    public void Zooming_past_a_limit_springs_back(float scale, float limit)
    {
        Arrive();
        Input.Hover(new Vector2(640f, 360f));
        // Turns a factor into notches of 1.2. A scale of 20 is about 16.4 notches, which divides
        // the zoom by 20 and would pass 160; 0.2 is about -8.8 and multiplies it by 5.
        Input.TurnWheel(MathF.Log(scale) / MathF.Log(1.2f));
        var farthest = 0f;
        for (var i = 0; i < 400; i++)
        {
            _app.Step(Frame);
            // Distance past the limit, outwards: the last sign is + for 1000 and - for 160, so a
            // zoom of 150 counts as 10 beyond 160.
            farthest = Math.Max(farthest, Math.Abs(_view.Zoom - limit) * Math.Sign(_view.Zoom - limit) * Math.Sign(limit - 500f));
        }

        Assert.True(farthest > 5f);
        Assert.Equal(limit, _view.Zoom, 2f);
    }

    [Fact]
    public void The_view_stays_within_the_island()
    {
        Arrive();
        _view.ScrollTo(null, new Vector2(99999f, 99999f), 0f);
        Assert.True(_camera.View.Right <= 5000.5f && _camera.View.Top <= 0.5f);

        _view.Zoom = 90000f;
        Assert.True(_camera.View.Height <= 6000.5f && _camera.View.Width <= 10000.5f);
    }

    [Fact]
    public void A_wider_window_shows_nothing_beyond_the_island()
    {
        Arrive();
        _view.Zoom = 90000f;
        // No frame is stepped after the change, so the width must be right as soon as the view is
        // read.
        Display.Set(2560, 720, 96f);
        Assert.True(_camera.View.Width <= 10000.5f);
    }

    [Fact]
    public void The_park_can_ask_for_a_place_and_switched_off_input_moves_nothing()
    {
        Arrive();
        _operator.ScrollTo(new GridPoint(60f, 50f), 10f);
        _app.Step(Frame, 60);
        Assert.Equal(new Vector2(500f, -2790f), _view.CameraPosition);

        _requests.RequestDisableInput(new(InputDisableRequestSource.Tutorial, InputHandlerFlags.IslandCamera));
        _app.Finger(FingerPhase.Down, new(600f, 300f));
        _app.Finger(FingerPhase.Move, new(700f, 300f));
        _app.Finger(FingerPhase.Move, new(800f, 300f));
        Assert.Equal(new Vector2(500f, -2790f), _view.CameraPosition);
    }

    public void Dispose() => _app.Dispose();

    private void Arrive()
    {
        _app.Step(Frame, 240);
        Assert.False(_view.IsAnimating);
    }

    /// <summary>Of a hundred places that are seen.</summary>
    private static int CountLand(IslandSetup setup, Vector2 middle, Vector2 view)
    {
        var count = 0;
        for (var i = 0; i < 100; i++)
        {
            // The term i % 10 / 4.5 - 1 runs from -1 to 1, and i / 10 is a whole division, so i =
            // 37 looks at 0.56 across and -0.33 up.
            var index = GridGeometry.ToIndex(new Vector3(middle + view * new Vector2(i % 10 / 4.5f - 1f, i / 10 / 4.5f - 1f), 0f));
            // The range is tested before setup is indexed; what lies off the map counts as sea.
            if (index.U >= 0 && index.V >= 0 && index.U < setup.Size.U && index.V < setup.Size.V && setup[index] != SurfaceType.Water) count++;
        }

        return count;
    }
}
