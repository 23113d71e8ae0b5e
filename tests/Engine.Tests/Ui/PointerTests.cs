/*
 * Sends fingers through the whole way from input to component and compares what was heard. The
 * constructor builds a canvas with a card in the middle of the screen, at (640, 360), and an icon
 * on top of it that listens to nothing. The card's Ear writes each call into the shared list, so
 * the order of calls can be checked as well as their number. Further tests put buttons or a second
 * window above the card to see what is kept from it.
 */
namespace Engine.Tests.Ui;

/// <summary>Who hears of a finger, and in which order.</summary>
public sealed class PointerTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    private readonly List<string> _heard = [];
    private readonly Node _canvas;

    public PointerTests()
    {
        var camera = new Camera();
        _canvas = new Node("canvas", new Canvas { Camera = camera });
        _app.Root.Add(new Node("camera", camera));
        _app.Root.Add(new Node("touches", new Touches()));
        _app.Root.Add(_canvas);
        var icon = new Node("icon", new Picture());
        icon.RequireBox().SizeDelta = new Vector2(40f, 40f);
        var card = new Node("card", new Picture(), new Ear("card", _heard)) { icon };
        card.RequireBox().SizeDelta = new Vector2(200f, 200f);
        _canvas.Add(card);
        // One step before the first touch, so that the canvas is in place when a finger comes
        // down.
        _app.Step();
    }

    [Fact]
    public void A_tap_is_down_up_and_click_for_the_nearest_that_listens()
    {
        // The finger lands on the icon, which has no listener, so the card as its parent hears of
        // it. The way of about 3.6 is too short for a drag.
        _app.Touch((640f, 360f), (643f, 362f));
        Assert.Equal(["card down", "card up", "card click"], _heard);
    }

    [Fact]
    public void A_press_that_became_a_drag_ends_it_and_doesnt_click()
    {
        // Coming back to the start doesn't undo the drag: once it has begun, the release is no
        // click any more.
        _app.Touch((640f, 360f), (660f, 360f), (640f, 360f));
        Assert.Equal(["card down", "card begins", "card drags", "card drags", "card up", "card ends"], _heard);
    }

    [Fact]
    public void Who_was_pressed_hears_the_end_even_where_something_else_lies()
    {
        // The card reaches from 540 to 740 and from 260 to 460, so the finger is lifted far
        // outside it.
        _app.Touch((640f, 360f), (100f, 100f));
        Assert.Equal(["card down", "card begins", "card drags", "card up", "card ends"], _heard);
    }

    /// <summary>
    /// The limit itself already counts as a drag: 5 at 96 dots per inch, 10 at 320.
    /// </summary>
    [Theory]
    [InlineData(96f, 4.9f, false)]
    [InlineData(96f, 5f, true)]
    [InlineData(320f, 9.9f, false)]
    [InlineData(320f, 10f, true)]
    public void Fingers_may_stray_further_on_denser_screens(float dpi, float way, bool drags)
    {
        Display.Set(Display.Width, Display.Height, dpi);
        _app.Touch((600f, 360f), (600f + way, 360f));
        Assert.Equal(drags, _heard.Contains("card begins"));
    }

    [Fact]
    public void Leaving_the_window_lets_go_of_everything_without_a_click()
    {
        Input.Feed(new FingerEvent(0, FingerPhase.Down, new Vector2(640f, 360f)));
        _app.Step();
        // No step follows: the release has to be heard within this call.
        App.Focus(false);
        Assert.Equal(["card down", "card up"], _heard);
    }

    [Fact]
    public void A_button_clicks_once_a_frame()
    {
        var clicks = 0;
        var button = new Button();
        button.Clicked += () => clicks++;
        _canvas.Add(new Node("button", new Picture(), button));
        _app.Step();
        _app.Touch((640f, 360f));
        Assert.Equal(1, clicks);

        // Two whole clicks reach the button within one frame, and only one of them may count: 1 +
        // 1 = 2.
        foreach (var phase in (ReadOnlySpan<FingerPhase>)[FingerPhase.Down, FingerPhase.Up, FingerPhase.Down, FingerPhase.Up])
            Input.Feed(new FingerEvent(0, phase, new Vector2(640f, 360f)));
        _app.Step();
        Assert.Equal(2, clicks);
    }

    /// <summary>Many people click everything twice: what lies below a window that has closed isn't what they meant.</summary>
    [Theory]
    [InlineData(0.1f, 0f, false)]
    [InlineData(0.3f, 6f, false)]
    [InlineData(0.6f, 0f, true)]
    [InlineData(0.1f, 60f, true)]
    public void The_second_half_of_a_double_click_reaches_nothing_that_lay_below(float pause, float way, bool reaches)
    {
        var close = OpenWindow();
        close.Clicked += () => close.Node.Parent!.Destroy();
        _app.Touch((640f, 360f));
        _app.Step(pause);
        _app.Touch((640f + way, 360f));
        Assert.Equal(reaches, _heard.Contains("card click"));
        // The press must be held back along with the click, or the card would be left with a down
        // that has no matching click.
        Assert.Equal(reaches, _heard.Contains("card down"));
        // After half a second without touches the same spot works again, so nothing stays blocked
        // for good.
        _app.Step(0.5f);
        _heard.Clear();
        _app.Touch((640f, 360f));
        Assert.Contains("card click", _heard);
    }

    /// <summary>Nobody has seen by then what his first click has done.</summary>
    [Fact]
    public void A_frame_that_takes_long_is_no_pause_between_two_clicks()
    {
        var close = OpenWindow();
        close.Clicked += () => close.Node.Parent!.Destroy();
        _app.Touch((640f, 360f));
        Input.Feed(new FingerEvent(0, FingerPhase.Down, new Vector2(640f, 360f)));
        // The press was already waiting when the long frame began, so its two seconds must not
        // count as a pause.
        _app.Step(seconds: 2f);
        Assert.Empty(_heard);
    }

    [Fact]
    public void Quick_clicks_reach_whatever_comes_up_in_the_same_window()
    {
        var clicks = 0;
        var first = OpenWindow();
        var second = new Button();
        first.Node.Parent!.Add(new Node("second", new Picture(), second));
        // First among its siblings means lowest, so the second button is covered until the first
        // one hides itself.
        second.Node.SiblingIndex = 0;
        first.Clicked += () => first.Node.SetActive(false);
        second.Clicked += () => clicks++;
        for (var i = 0; i < 4; i++) _app.Touch((640f, 360f));
        // The first of the four clicks hides the upper button. The other three go to the one
        // below, since the window they share is still open.
        Assert.Equal(3, clicks);
    }

    public void Dispose() => _app.Dispose();

    private Button OpenWindow()
    {
        var button = new Button();
        // Uses the same camera as the card's canvas, so the higher sorting order is what puts the
        // window in front.
        _app.Root.Add(new Node("window", new Canvas { Camera = _canvas.Get<Canvas>()!.Camera, SortingOrder = 1 }) { new Node("button", new Picture(), button) });
        _app.Step();
        return button;
    }

    private sealed class Ear(string name, List<string> heard) : Component, IDown, IUp, IClick, IDrag
    {
        public void OnPointerDown(Pointer pointer) => heard.Add($"{name} down");

        public void OnPointerUp(Pointer pointer) => heard.Add($"{name} up");

        public void OnPointerClick(Pointer pointer) => heard.Add($"{name} click");

        public void OnBeginDrag(Pointer pointer) => heard.Add($"{name} begins");

        public void OnDrag(Pointer pointer) => heard.Add($"{name} drags");

        public void OnEndDrag(Pointer pointer) => heard.Add($"{name} ends");
    }
}
