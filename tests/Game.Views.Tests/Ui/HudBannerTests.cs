/*
 * Tests how HUDBannerQueue lets banners take turns. The constructor hangs two banners of priority
 * 1 and 2 into one display, and the queue counts the player as busy while the shared PopupManager
 * shows a popup. Tests ask for a banner, step the app and look at which node is active; the
 * callbacks write to _seen, which keeps the order in which they ran.
 */
namespace Brambleholt.Tests.Ui;

public sealed class HudBannerTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    private readonly PopupManager _popups = new();
    private readonly Banner _low;
    private readonly Banner _high;
    private readonly Node _display;
    private readonly List<string> _seen = [];

    public HudBannerTests()
    {
        (_low, _high) = (Build(1), Build(2));
        // With no time to watch first, a banner can come up within the three steps that the tests
        // take.
        _display = new Node("Display", new HUDBannerQueue { Banners = [_low, _high], SecondsToWatch = 0f, IsPlayerBusy = () => _popups.IsShowingPopup }) { _low.Node, _high.Node };
        _app.Root.Add(_display);
    }

    [Fact]
    public void Banners_take_turns_and_what_matters_most_goes_first()
    {
        Assert.True(_low.Ask(() => _seen.Add("low")));
        Assert.True(_high.Ask(() => _seen.Add("high")));
        // A banner that is still waiting turns down a second request, so "low again" does not
        // reach _seen. The last line shows that it accepts one again after its turn.
        Assert.False(_low.Ask(() => _seen.Add("low again")));
        _app.Step(times: 3);
        // The low banner was asked first, yet the high one is shown: priority counts, not the
        // order of asking.
        Assert.Equal((false, true), (_low.Node.Active, _high.Node.Active));

        _app.StepUntil(() => _low.Node.Active);
        Assert.False(_high.Node.Active);
        _app.StepUntil(() => !_low.Node.Active);
        Assert.Equal(["high", "low"], _seen);
        Assert.True(_low.Ask(null));
    }

    [Fact]
    public void What_is_no_longer_true_is_left_out_and_may_come_again()
    {
        // The condition fails when the turn comes, so the update is not run. The banner must also
        // be free again, or the second request would be refused.
        _low.Ask(() => _seen.Add("old"), isValid: () => false);
        _app.Step(times: 3);
        Assert.Empty(_seen);
        Assert.True(_low.Ask(null));
    }

    [Fact]
    public void A_tap_leads_there_and_while_a_popup_is_open_there_is_nothing_to_tap()
    {
        _low.Ask(null, () => _seen.Add("tapped"));
        _app.Step(times: 3);
        _low.OnBannerClicked();
        // The second tap must not lead there again; _seen still has a single entry.
        _low.OnBannerClicked();
        Assert.Equal(["tapped"], _seen);

        _app.StepUntil(() => !_low.Node.Active);
        _low.Ask(null, () => _seen.Add("tapped later"));
        _app.Step(times: 3);
        _popups.RequestSinglePopup(GenericPopupRequest.CreateWIPRequest());
        // This tap is lost because a popup is open, and the banner leaves the display. The request
        // itself is kept: once the popup is closed, the banner returns and its tap works.
        _low.OnBannerClicked();
        _app.Step(times: 100);
        Assert.False(_low.Node.Active);

        _popups.CloseAllOpenPopups();
        _app.StepUntil(() => _low.Node.Active);
        _app.Step(times: 3);
        _low.OnBannerClicked();
        Assert.Equal(["tapped", "tapped later"], _seen);
    }

    [Fact]
    public void The_popup_that_tells_the_same_sends_it_away()
    {
        _low.Ask(null);
        _app.Step(times: 3);
        // This is the kind of request that IsToldBy below recognises as telling the same as the
        // banner.
        _popups.RequestSinglePopup(new ToolsQueuePopupRequest());
        _app.Step(times: 30);
        Assert.False(_low.Node.Active);
    }

    [Fact]
    public void A_display_that_is_put_away_forgets_them()
    {
        _low.Ask(null);
        _high.Ask(null);
        _app.Step(times: 3);
        // Switching the display off must drop both the banner on show and the one still waiting,
        // so neither returns when it is switched on.
        _display.SetActive(false);
        _display.SetActive(true);
        _app.Step(times: 3);
        Assert.Equal((false, false), (_low.Node.Active, _high.Node.Active));
        Assert.True(_low.Ask(null));
    }

    public void Dispose() => _app.Dispose();

    private Banner Build(int priority)
    {
        var node = new Node($"Banner{priority}");
        var slide = new Tweener { Tracks = [new AnchoredPositionYTweenerTrack { Component = node.RequireBox(), From = 0f, To = 1f, Duration = 0.2f }] };
        var banner = new Banner(priority) { ShowTweener = slide, ActiveTime = 1f };
        node.Add(slide);
        node.Add(banner);
        // The banner has to know the PopupManager before anyone asks for it, so Build does not
        // hand it out earlier.
        banner.Begin(_popups);
        return banner;
    }

    /// <summary>
    /// Adds just enough to the base class for the tests: a priority chosen by the caller, and Begin
    /// and Ask, which pass on to Initialize and TryShowBanner.
    /// </summary>
    private sealed class Banner(int priority) : BaseHUDBannerView
    {
        public override int Priority => priority;

        public void Begin(PopupManager popupManager) => Initialize(popupManager);

        public bool Ask(Action? update, Action? clicked = null, Func<bool>? isValid = null) => TryShowBanner(update, clicked, isValid);

        protected override bool IsToldBy(PopupRequest request) => request is ToolsQueuePopupRequest;
    }
}
