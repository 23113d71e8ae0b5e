/*
 * Opens popups in a running test park and checks the host that shows them: focus, the shade behind
 * the top window, the back button, early taps and what stays behind when a scene ends. Requests go
 * in through the game's PopupManager, and the outcome is read from the host that the constructor
 * makes after adding the touch node. Windows take frames to open and close, so the tests step the
 * app in between. The numbers of steps matter: they decide whether a tap falls before or after the
 * moment from which a window accepts it.
 */
using Brambleholt.Tests.Presentation;

namespace Brambleholt.Tests.Ui;

public sealed class PopupHostTests : IDisposable
{
    private readonly TestPark _park = new();
    private readonly PopupManagerView _host;

    public PopupHostTests()
    {
        _park.App.Root.Add(new Node("Touches", new Touches()));
        _host = _park.ShowPopups();
    }

    /// <summary>
    /// Takes the names from the table itself, so a sample that is added there is opened here too.
    /// </summary>
    public static TheoryData<string> Samples => [.. PopupSamples.All.Keys];

    private PopupManager Popups => _park.Game.PopupManager;

    public void Dispose() => _park.Dispose();

    [Theory]
    [MemberData(nameof(Samples))]
    public void Every_popup_opens_and_closes(string name)
    {
        var request = PopupSamples.All[name](_park.Game);
        Popups.RequestSinglePopup(request);
        var popup = _host.TopPopup!;
        // Request and focus are right at once, before a single step; only the opening takes
        // frames.
        Assert.Equal((request, true), (popup.Request, popup.IsInFocus));
        _park.App.StepUntil(() => popup.IsOpened);

        Popups.ClosePopup(request);
        Assert.True(popup.IsClosing);
        _park.App.StepUntil(() => !popup.IsOpen);
        Assert.False(popup.Node.Active);
        // The shade may outlast the window, so it gets thirty steps more before it has to be gone.
        _park.App.Step(times: 30);
        Assert.False(_host.ModalBackground.Node.Active);
    }

    [Fact]
    public void A_scene_that_ends_with_an_open_window_leaves_nobody_listening()
    {
        var host = _host;
        // All samples run in one park, so each meets what the earlier ones have placed and earned.
        // The host is destroyed with its window still open: whatever a window has subscribed to or
        // switched on must be undone on that path too, not just by closing. The next round needs a
        // new host.
        foreach (var make in PopupSamples.All.Values)
        {
            Popups.RequestSinglePopup(make(_park.Game));
            Assert.True(host.TopPopup!.IsOpen);
            host.Node.Destroy();
            _park.App.Step();
            Assert.Equal(GameplayModeManager.GamePlayMode.Normal, _park.Game.GameplayModeManager.ActiveGamePlayMode);
            host = _park.ShowPopups();
        }

        Assert.Empty(Leftovers.Of(_park.Model));
    }

    [Fact]
    public void Each_kind_has_one_window_and_a_second_request_fills_it_anew()
    {
        Popups.RequestSinglePopup(GenericPopupRequest.CreateWIPRequest());
        var popup = _host.GetPopup<GenericPopup>()!;
        // This lies on top of the first request, yet the same view object shows it. The screen
        // name proves that its contents come from the second request.
        Popups.RequestInActiveSequence(GenericPopupRequest.NimbalErrorPopup(null));
        Assert.Same(popup, _host.TopPopup);
        Assert.Equal("gs_error", popup.AnalyticsScreenName);
        Assert.Equal("gs_error", ScreenView.ScreenBreadcrumbTrail[^1]);
    }

    [Fact]
    public void Focus_and_shade_go_with_the_top_popup_and_come_back()
    {
        Popups.RequestSinglePopup(GenericPopupRequest.CreateWIPRequest());
        var below = _host.TopPopup!;
        var spinner = new SpinnerPopupRequest(Localization.Literal("…"));
        Popups.RequestInActiveSequence(spinner);
        Assert.Equal((false, true), (below.IsInFocus, _host.TopPopup!.IsInFocus));
        Assert.Same(_host.TopPopup, _host.ModalBackground.CurrentPopup);
        // The shade sits directly before the top popup among its siblings, so that it covers the
        // popup below but not the top one. It has to move along when the top changes.
        Assert.Equal(_host.TopPopup!.Node.SiblingIndex - 1, _host.ModalBackground.Node.SiblingIndex);

        Popups.ClosePopup(spinner, instant: true);
        Assert.True(below.IsInFocus);
        Assert.Same(below, _host.ModalBackground.CurrentPopup);
        Assert.Equal(below.Node.SiblingIndex - 1, _host.ModalBackground.Node.SiblingIndex);
    }

    [Fact]
    public void Back_closes_what_may_be_closed_and_asks_before_leaving()
    {
        var back = new BackButtonHandlerViewGame();
        _park.App.Root.Add(new Node("Back", back));
        back.Initialize(_park.Model, _host);

        Back();
        Assert.IsType<QuitGamePopupGame>(_host.TopPopup);
        Back();
        Assert.Null(_host.TopPopup);
        Assert.False(_park.Model.GameQuitter.HasQuitGameRequest);

        // This sample is set to be not dismissable, so Back must leave it open. The quit question
        // before it went away on Back without asking the game to quit.
        Popups.RequestSinglePopup(PopupSamples.All["question"](_park.Game));
        Back();
        Assert.IsType<GenericPopup>(_host.TopPopup);

        void Back()
        {
            Input.Press(Key.Back);
            // Gives the window time to open or close before the next press.
            _park.App.Step(times: 30);
        }
    }

    [Fact]
    public void An_answer_counts_once_and_after_the_window_has_closed()
    {
        var answers = new List<bool>();
        // The answer records whether a popup is still showing when it runs. The one false in the
        // list proves both things: the window was gone by then, and the second click added
        // nothing.
        var request = GenericPopupRequest.CreateWIPRequest().SetGreenOkButton(() => answers.Add(Popups.IsShowingPopup));
        Popups.RequestSinglePopup(request);
        var ok = _host.GetPopup<GenericPopup>()!.Buttons[0].Node.GetBelow<OMBButton>()!;
        ok.Click();
        ok.Click();
        Assert.Equal([false], answers);
    }

    [Fact]
    public void A_window_that_closes_takes_no_more_orders()
    {
        // After sixty steps the window is open, and the button's place is known. The tap comes one
        // step after the close, when the window is already on its way out.
        var (request, place) = OfferLand(frames: 60);
        Popups.ClosePopup(request);
        _park.App.Step();
        _park.App.Touch((place.X, place.Y));
        Assert.False(request.Block.IsUnlocked);
    }

    [Fact]
    public void Who_taps_on_while_a_window_opens_by_itself_neither_answers_nor_closes_it()
    {
        // It is there by then, but he hasn't seen it.
        var (request, place) = OfferLand(frames: 26);
        // The first tap hits the button that pays, the second falls beside the window. Both come
        // too early to count.
        _park.App.Touch((place.X, place.Y));
        _park.App.Touch((20f, 20f));
        Assert.False(request.Block.IsUnlocked);
        Assert.True(_host.TopPopup!.IsOpen);

        // A double click doesn't answer the question that its first half brings up.
        _park.App.StepUntil(() => _host.TopPopup!.IsOpened);
        _park.App.Touch((place.X, place.Y));
        _park.App.Touch((place.X, place.Y));
        Assert.False(request.Block.IsUnlocked);
        // After thirty steps of rest a tap on the same place does count, and the land is unlocked.
        _park.App.Step(times: 30);
        _park.App.Touch((place.X, place.Y));
        Assert.True(request.Block.IsUnlocked);
    }

    /// <summary>Its button may have come up under the finger that asked for it.</summary>
    [Theory]
    [InlineData("more-brooms", "Buy")]
    [InlineData("release", "Release")]
    [InlineData("matures", "GrowUp")]
    [InlineData("mature", "AllGrowUp")]
    [InlineData("trade-cards", "Confirm")]
    [InlineData("sell", "Sell")]
    [InlineData("demolish", "Red")]
    [InlineData("build", "Confirm")]
    public void Nobody_pays_or_decides_for_good_before_he_has_seen_the_question(string sample, string name)
    {
        _park.Earn(CurrencyType.Gold, 100);
        var (question, answers) = (PopupSamples.All[sample](_park.Game), 0);
        // Making a sample may open popups of its own. They go first, so that the message below is
        // the one on top.
        Popups.CloseAllPopups(instant: true);
        // The question opens from a button's answer, so that it comes up while a finger has just
        // tapped, as it does in play.
        Popups.RequestSinglePopup(GenericPopupRequest.CreateWIPRequest().SetGreenOkButton(() => Popups.RequestSinglePopup(question)));
        _park.App.Step(times: 60);
        Tap(((GenericPopup)_host.TopPopup!).Buttons[0].Face);
        var button = _host.GetPopup(question)!.Node.AllBelow<OMBButton>().First(button => button.Node.Name == name && button.Node.ActiveInTree);
        button.Clicked += () => answers++;
        // After 24 steps the tap must not reach the button, and the question must stay on top.
        // After ten more the same tap counts, once.
        _park.App.Step(times: 24);
        Tap(button.Node);
        Assert.Equal((question, 0), (Popups.TopPopupRequest, answers));
        _park.App.Step(times: 10);
        Tap(button.Node);
        Assert.Equal(1, answers);
    }

    [Fact]
    public void Who_clicks_a_bar_away_twice_touches_nothing_that_lies_below()
    {
        var (land, touches) = (new Button(), 0);
        land.Clicked += () => touches++;
        // Lies below the popups: the same camera, but a lower sorting order. Its button fills the
        // canvas, so a tap that gets through is counted.
        _park.App.Root.Add(new Node("Land", new Canvas { Camera = _host.ModalBackground.Canvas.Camera, SortingOrder = -1 }) { new Node("Button", new GraphicRaycastTarget(), land).Filling() });
        Popups.RequestSinglePopup(PopupSamples.All["build"](_park.Game));
        _park.App.Step(times: 60);
        var bar = ((BuildConfirmPopup)_host.TopPopup!).Bar;
        // Taken while the bar is still open, as the second tap has to hit the same place after it
        // has gone.
        var place = ScreenPlace.Of(bar.CancelButton.Node)!.Value;
        Tap(bar.CancelButton.Node);
        // Sixteen steps after the first tap the bar is no longer the top popup, yet the land must
        // not feel the second one. Thirty steps later it does.
        _park.App.Step(times: 16);
        _park.App.Touch((place.X, place.Y));
        Assert.Equal((null, 0), (_host.TopPopup, touches));
        _park.App.Step(times: 30);
        _park.App.Touch((place.X, place.Y));
        Assert.Equal(1, touches);
    }

    [Fact]
    public void A_tap_beside_a_popup_closes_it()
    {
        Popups.RequestSinglePopup(GenericPopupRequest.CreateWIPRequest());
        _park.App.Step(times: 30);
        _park.App.Touch((20f, 20f));
        Assert.Null(_host.TopPopup);
    }

    /// <summary>The next task is shorter: the second of two quick taps falls beside the window.</summary>
    [Fact]
    public void Who_taps_twice_for_his_reward_still_reads_the_next_task()
    {
        Popups.RequestSinglePopup(PopupSamples.All["story-task"](_park.Game));
        var popup = Assert.IsType<StoryChapterPopup>(_host.TopPopup);
        _park.App.Step(times: 60);
        // The height is kept to prove, six steps after collecting, that the window has already
        // been laid out for the next task. Only then does the tap at (20, 20) test what it should.
        var (height, collect) = (popup.Shell.Window.RequireBox().Size.Y, ScreenPlace.Of(popup.CollectButton.Node)!.Value);
        _park.App.Touch((collect.X, collect.Y));
        _park.App.Step(times: 6);
        Assert.NotEqual(height, popup.Shell.Window.RequireBox().Size.Y);
        _park.App.Touch((20f, 20f));
        Assert.Same(popup, _host.TopPopup);
        _park.App.Step(times: 30);
        _park.App.Touch((20f, 20f));
        Assert.Null(_host.TopPopup);
    }

    /// <summary>
    /// Taps where the node is on the screen now. A node without such a place makes the test fail
    /// here.
    /// </summary>
    private void Tap(Node node)
    {
        var place = ScreenPlace.Of(node)!.Value;
        _park.App.Touch((place.X, place.Y));
    }

    /// <summary>Opens a window that sells land to a rich player.</summary>
    /// <returns>With the place of the button that pays for it at once.</returns>
    private (BuyExpansionPopupRequest Request, Vector2 Place) OfferLand(int frames)
    {
        _park.Earn(CurrencyType.Cash, 1_000);
        _park.Earn(CurrencyType.Gold, 10_000);
        var request = new BuyExpansionPopupRequest(_park.Island.ExpansionManager.BlocksForSale.First());
        Popups.RequestSinglePopup(request);
        // The number of steps sets how far the window has opened: callers pass 60 for one that is
        // open and 26 for one that still ignores taps.
        _park.App.Step(times: frames);
        return (request, ScreenPlace.Of(Assert.IsType<BuyExpansionPopup>(_host.TopPopup).Widgets.Options.InstantButton.Button.Node)!.Value);
    }
}
