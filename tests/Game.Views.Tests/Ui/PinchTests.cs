/*
 * Sends simulated fingers and a mouse wheel into a headless app and checks which pinch events
 * reach a component in the scene. The constructor puts a camera, the touch module and a receiver
 * under the root and gives the same camera to the picker. The receiver writes each begin, pinch
 * and end as text into a list that it shares with the test, so the tests compare plain strings and
 * their order.
 */
namespace Brambleholt.Tests.Ui;

public sealed class PinchTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    private readonly List<string> _events = [];
    private readonly Receiver _receiver;

    public PinchTests()
    {
        _receiver = new Receiver(_events);
        var camera = new Camera { OrthographicSize = 360f };
        _app.Root.Add(new Node("Camera", camera));
        _app.Root.Add(new Node("Touches", new MultiTouchInputModule()));
        // The box reaches from -10000 to 10000 both ways, so the touches of all tests land on the
        // receiver.
        _app.Root.Add(new Node("Land", _receiver, new BoxShape { Rect = new Rect(-1e4f, -1e4f, 2e4f, 2e4f) }));
        Picker.WorldCamera = camera;
    }

    [Fact]
    public void One_finger_pinches_from_its_drag_to_its_end()
    {
        // The two units to 102 are too few to begin a pinch. The first delta still counts from the
        // touch at 100, hence 20 and not 18; the next is 130 - 120 and 105 - 100.
        _app.Finger(FingerPhase.Down, new(100f, 100f));
        _app.Finger(FingerPhase.Move, new(102f, 100f));
        Assert.Empty(_events);

        _app.Finger(FingerPhase.Move, new(120f, 100f));
        _app.Finger(FingerPhase.Move, new(130f, 105f));
        Assert.Equal(["begin 1", "pinch (20, 0) 1", "pinch (10, 5) 1"], _events);
        Assert.True(_receiver.Last!.Velocity.X > 500f);

        _app.Finger(FingerPhase.Up, new(130f, 105f));
        Assert.Equal("end 0", _events[^1]);
    }

    [Fact]
    public void Two_fingers_zoom_by_their_distance_and_the_second_begins_nothing()
    {
        Drag(1, 100f, 200f);
        Drag(2, 400f, 300f);
        _events.Clear();

        // The fingers rest at 200 and 300. Moving the second to 400 doubles their distance from
        // 100 to 200 and shifts their middle from 250 to 300, hence a delta of 50 and a scale of
        // 2.
        _app.Finger(FingerPhase.Move, new(400f, 100f), 2);
        Assert.Equal(["pinch (50, 0) 2"], _events);

        _app.Finger(FingerPhase.Up, new(400f, 100f), 2);
        Assert.Single(_events);
        _app.Finger(FingerPhase.Up, new(200f, 100f));
        Assert.Equal("end 0", _events[^1]);
    }

    [Fact]
    public void Fingers_that_rest_have_no_velocity_left()
    {
        Drag(1, 100f, 200f);
        _app.Finger(FingerPhase.Move, new(300f, 100f));
        // Time has to pass here, or the jump of 100 units just before would still count in the
        // velocity.
        _app.Step(times: 4);
        _app.Finger(FingerPhase.Move, new(300.5f, 100f));
        _app.Finger(FingerPhase.Up, new(300.5f, 100f));

        Assert.InRange(_receiver.Last!.Velocity.Length(), 0f, 30f);
    }

    [Fact]
    public void The_wheel_pinches_around_the_mouse()
    {
        Input.Hover(new Vector2(640f, 200f));
        Input.TurnWheel(1f);
        _app.Step(times: 40);

        // The wheel counts as two pointers.
        Assert.Equal("begin 2", _events[0]);
        Assert.Equal("end 0", _events[^1]);
        Assert.Equal(1.2f, _receiver.Scale, 0.001f);
        Assert.Equal(new Vector2(640f, 200f), _receiver.Last!.Center);
    }

    public void Dispose() => _app.Dispose();

    private void Drag(int finger, float from, float to)
    {
        _app.Finger(FingerPhase.Down, new(from, 100f), finger);
        _app.Finger(FingerPhase.Move, new(to, 100f), finger);
    }

    private sealed class Receiver(List<string> events) : Component, IBeginPinchHandler, IPinchHandler, IEndPinchHandler
    {
        public PinchEventData? Last { get; private set; }

        public float Scale { get; private set; } = 1f;

        public void OnBeginPinch(PinchEventData pinch) => events.Add($"begin {pinch.Pointers}");

        public void OnPinch(PinchEventData pinch)
        {
            Last = pinch;
            // Each event brings a factor, so the product is the whole zoom since the start.
            Scale *= pinch.ScaleDelta;
            events.Add(FormattableString.Invariant($"pinch ({pinch.Delta.X:0.#}, {pinch.Delta.Y:0.#}) {pinch.ScaleDelta:0.##}"));
        }

        public void OnEndPinch(PinchEventData pinch) => events.Add($"end {pinch.Pointers}");
    }
}
