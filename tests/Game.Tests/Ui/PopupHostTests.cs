/*
 * Drives the popup window system without a screen, from request to closed window. Requests go to
 * the PopupManager of a started game, and the host view answers by showing a window as its
 * TopPopup. Opening and closing take time, so tests step the app until a state is reached or for a
 * fixed number of frames. Input is fed in as key presses and touches, and is handled on the
 * following step.
 */
using Brambleholt.Tests.Data;

namespace Brambleholt.Tests.Ui;

public sealed class PopupHostTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    private readonly Camera _camera = new();
    private readonly Model _model;
    private readonly PopupManager _popups;
    private readonly PopupManagerView _host;

    /// <summary>
    /// Order matters here: art and in-memory player files are in place before the model starts its
    /// game, and the camera and touch nodes are in the tree before the host is set up.
    /// </summary>
    public PopupHostTests()
    {
        SampleArt.Register();
        PlayerFolder.Files = new MemoryFiles();
        _app.Root.Add(new Node("Camera", _camera));
        _app.Root.Add(new Node("Touches", new Touches()));
        _model = new Model();
        _popups = _model.StartGame().PopupManager;
        _host = PopupTemplates.Host.New(_app.Root);
        _host.Initialize(_popups, _model, new PopupViewModel { UICamera = _camera });
    }

    /// <summary>
    /// Taken from the keys of the samples, so a popup added there is tested without a change here.
    /// </summary>
    public static TheoryData<string> Samples => [.. PopupSamples.All.Keys];

    [Theory]
    [MemberData(nameof(Samples))]
    public void Every_popup_opens_and_closes(string name)
    {
        var request = PopupSamples.All[name](_model.Game!);
        _popups.RequestSinglePopup(request);
        var popup = _host.TopPopup!;
        Assert.Equal((request, true), (popup.Request, popup.IsInFocus));
        _app.StepUntil(() => popup.IsOpened);

        _popups.ClosePopup(request);
        // Closing starts at once, but IsOpen stays true until the animation is over. The shade
        // needs further steps after that, hence the extra 30.
        Assert.True(popup.IsClosing);
        _app.StepUntil(() => !popup.IsOpen);
        Assert.False(popup.Node.Active);
        _app.Step(times: 30);
        Assert.False(_host.ModalBackground.Node.Active);
    }

    [Fact]
    public void Each_kind_has_one_window_and_a_second_request_fills_it_anew()
    {
        _popups.RequestSinglePopup(GenericPopupRequest.CreateWIPRequest());
        var popup = _host.GetPopup<GenericPopup>()!;
        _popups.RequestInActiveSequence(GenericPopupRequest.NimbalErrorPopup(null));
        // The window is reused, so whatever it takes from its request has to be refreshed; the
        // screen name for analytics stands for that here.
        Assert.Same(popup, _host.TopPopup);
        Assert.Equal("gs_error", popup.AnalyticsScreenName);
        Assert.Equal("gs_error", ScreenView.ScreenBreadcrumbTrail[^1]);
    }

    [Fact]
    public void Focus_and_shade_go_with_the_top_popup_and_come_back()
    {
        _popups.RequestSinglePopup(GenericPopupRequest.CreateWIPRequest());
        var below = _host.TopPopup!;
        var spinner = new SpinnerPopupRequest(Localization.Literal("…"));
        _popups.RequestInActiveSequence(spinner);
        Assert.Equal((false, true), (below.IsInFocus, _host.TopPopup!.IsInFocus));
        Assert.Same(_host.TopPopup, _host.ModalBackground.CurrentPopup);
        // The shade sits directly below the top popup among its siblings, so it covers the popups
        // underneath but not the top one.
        Assert.Equal(_host.TopPopup!.Node.SiblingIndex - 1, _host.ModalBackground.Node.SiblingIndex);

        // An instant close skips the animation, so focus and shade are back without a single step.
        _popups.ClosePopup(spinner, instant: true);
        Assert.True(below.IsInFocus);
        Assert.Same(below, _host.ModalBackground.CurrentPopup);
        Assert.Equal(below.Node.SiblingIndex - 1, _host.ModalBackground.Node.SiblingIndex);
    }

    [Fact]
    public void Back_closes_what_may_be_closed_and_asks_before_leaving()
    {
        var back = new BackButtonHandlerViewGame();
        _app.Root.Add(new Node("Back", back));
        back.Initialize(_model.GameQuitter, _host);

        // With nothing open, Back brings up the question about quitting. A second Back closes that
        // question, which must not count as a wish to leave.
        Back();
        Assert.IsType<QuitGamePopupGame>(_host.TopPopup);
        Back();
        Assert.Null(_host.TopPopup);
        Assert.False(_model.GameQuitter.HasQuitGameRequest);

        // This warning needs an answer, so Back leaves it open.
        _popups.RequestSinglePopup(GenericPopupRequest.CreateLimitedTimeOfferWarningRequest("sample", null));
        Back();
        Assert.IsType<GenericPopup>(_host.TopPopup);

        void Back()
        {
            Input.Press(Key.Back);
            _app.Step(times: 30);
        }
    }

    [Fact]
    public void An_answer_counts_once_and_after_the_window_has_closed()
    {
        var answers = new List<bool>();
        // Notes whether a popup is showing at the moment the answer arrives. The single false in
        // the list proves two things: the window was gone by then, and the second click was
        // ignored.
        var request = GenericPopupRequest.CreateWIPRequest().SetGreenOkButton(() => answers.Add(_popups.IsShowingPopup));
        _popups.RequestSinglePopup(request);
        var ok = _host.GetPopup<GenericPopup>()!.Buttons[0].Node.GetBelow<OMBButton>()!;
        ok.Click();
        ok.Click();
        Assert.Equal([false], answers);
    }

    [Fact]
    public void A_tap_beside_a_popup_closes_it()
    {
        _popups.RequestSinglePopup(GenericPopupRequest.CreateWIPRequest());
        // Gives the popup time to open, so the tap at (20, 20) meets a finished window and lands
        // beside it.
        _app.Step(times: 30);
        foreach (var phase in (FingerPhase[])[FingerPhase.Down, FingerPhase.Up]) Input.Feed(new FingerEvent(0, phase, new Vector2(20f, 20f)));
        _app.Step();
        Assert.Null(_host.TopPopup);
    }

    public void Dispose()
    {
        _model.Release();
        _app.Dispose();
    }
}
