namespace Brambleholt.Presentation;

/// <summary>Shows what the lesson under way is about: an advisor speaks, and an arrow hops over what is to be touched.</summary>
public sealed class TutorialView : Component
{
    /// <summary>Above every window, below what flies to the purse.</summary>
    private const int SortingOrder = 900;

    private const float NearZoom = 250f;
    private const float Flight = 1f;
    private const int BeginnersLevel = 5;

    /// <summary>So long there may be neither a next step nor a button: animals leave their crates, the camera arrives.</summary>
    private const double Patience = 6.0;

    /// <summary>The sign over a building appears a moment after its lesson.</summary>
    private const float SecondsToSecondLook = 1f;

    /// <summary>Who has gone elsewhere in between is fetched back when he rests, not before.</summary>
    private const float SecondsOfRest = 12f;

    /// <summary>So long he looks at what he has just put down.</summary>
    private const double SecondsOfPride = 4.0;

    /// <summary>Of a large thing the middle must be seen, whole signs.</summary>
    private const float LargestSight = 110f;

    private readonly AdvisorDialog _dialog = new();
    private readonly TutorialPointer _pointer = new();
    private readonly Canvas _canvas = new() { SortingOrder = SortingOrder };
    private Game? _game;
    private GameInterface _interface = null!;
    private IslandsManagerView _islands = null!;
    private TutorialTargetFinder _finder = null!;
    private HUDRegionHideRequest? _hidden;
    private TutorialStep? _step;
    private bool _isShown;
    private bool _makesRoom;
    private float _secondLook;
    private TutorialStep? _lookedAt;
    private bool _isElsewhere;
    private double _ownFlightEnds;
    private double _placedAt = double.MinValue;
    private double _guidedAt;
    private bool _isLeftAlone;

    public TutorialView() => _ = new Node("Tutorial", _canvas, new CanvasFit { MatchWidthOrHeight = 1f }, this) { _pointer.Node, _dialog.Node };

    public void Initialize(Game game, GameInterface gameInterface, IslandsManagerView islands)
    {
        (_game, _interface, _islands) = (game, gameInterface, islands);
        _finder = new TutorialTargetFinder(gameInterface, islands);
        _canvas.Camera = gameInterface.UICamera;
        game.TutorialManager.StepChangedEvent += OnStepChanged;
        Button.AnyClicking += OnClicking;
        // Who taps fast must not find the arrow where it was before.
        Button.AnyClicked += game.TutorialManager.Look;
        CurrencyQuestion.AskedEvent += game.TutorialManager.Explain;
        OnStepChanged();
    }

    protected override void OnFrame()
    {
        if (_game is null) return;
        if (Touches.Current is { Pointers.Count: > 0 })
        {
            _game.TutorialManager.LastTouch = Clock.UnscaledTime;
            _game.UninvitedOffers.SetBusy();
        }

        if (_game.PopupManager.TopPopupRequest is BuildConfirmPopupRequest or BuildHabitatObjectConfirmPopupRequest) _placedAt = Clock.UnscaledTime;
        Guide(_game);
        StayWithPlayer(_game);
    }

    protected override void OnDestroy()
    {
        if (_game is null) return;
        _game.TutorialManager.StepChangedEvent -= OnStepChanged;
        Button.AnyClicking -= OnClicking;
        Button.AnyClicked -= _game.TutorialManager.Look;
        CurrencyQuestion.AskedEvent -= _game.TutorialManager.Explain;
    }

    /// <summary>Before the button does what it says: a present that comes with the words may have to pay for it.</summary>
    private void OnClicking(Button button)
    {
        if (_dialog.LeavesButtons
            && _game!.TutorialManager.Step is { Continue: not null, Target: TutorialTarget.InWindow target }
            && button.Node.GetAbove<Canvas>() != _canvas
            && Touches.Current?.LastPressed is { } pointer
            && _finder.Find(target)?.Contains(pointer.Position) == true)
        {
            _game.TutorialManager.HearOut(target);
        }
    }

    private void Guide(Game game)
    {
        var isBusy = !game.TutorialProgress.IsIntroductionFinished || game.CutsceneManager.HoldsCelebration;
        var level = _interface.HUDView.LevelView;
        level.WaitsToCelebrate = isBusy || !game.UninvitedOffers.HasArrived;
        game.CutsceneManager.IsCelebrating = !level.WaitsToCelebrate && level.IsWaitingForLevelUp;
        _interface.HUDView.AppealView.WaitsToCelebrate = !game.UninvitedOffers.HasArrived;
        if (_islands.CurrentIslandView is { } island) island.OverlayManager.OnlyAnimalsSpeak = isBusy;
        // A beginner is also led through what is announced in between. An arrow over the only button would hide what he has won.
        if (!isBusy && !game.TutorialManager.IsAnswering && game.GameState.Level <= BeginnersLevel && _finder.FindAnswer() is { } answer)
        {
            Hide();
            _pointer.PointAt(ToCanvas(answer), showsArrow: false);
            return;
        }

        if (_step is not { Number: > 0 } step || Loader.IsLoading || _islands.IsLoading || _interface.HUDView.LevelView.IsLevelingUp && !game.PopupManager.IsShowingPopup)
        {
            Hide();
            return;
        }

        LookAgain(step);
        var target = step.Target is { } wanted && _finder.Find(wanted) is { } found ? ToCanvas(found) : (Rect?)null;
        var panel = (step.Target is { } whole ? _finder.FindPanel(whole) : null) is { } part ? ToCanvas(part) : (Rect?)null;
        var window = panel ?? (_finder.FindWindow() is { } open ? ToCanvas(open) : null);
        var subject = panel ?? (target is { } there && step.Continue is null ? _pointer.GetSpace(there, window) : target);
        if (!_isShown) Show(step, subject, window);
        else _dialog.Avoid(subject, game.TutorialProgress.TutorialCharacterType, window);
        _dialog.WayOut = _interface.PopupManagerView.TopPopup?.CloseButtonMaskTransform;
        Point(step, target, window);
        if (_makesRoom) MakeRoomForCarried();
    }

    /// <summary>Whatever has gone wrong, and wherever the game was closed: who sees no next step has his buttons.</summary>
    private void StayWithPlayer(Game game)
    {
        if (_dialog.Node.Active
            || _pointer.Node.Active
            || Loader.IsLoading
            || _islands.IsLoading
            || game.PopupManager.IsShowingPopup
            || game.CutsceneManager.HasActiveCutscene)
        {
            _guidedAt = Clock.UnscaledTime;
        }

        if (_isLeftAlone || Clock.UnscaledTime < _guidedAt + Patience) return;
        _isLeftAlone = true;
        HideDisplay();
    }

    private void OnStepChanged()
    {
        _step = _game!.TutorialManager.Step;
        (_guidedAt, _isLeftAlone) = (Clock.UnscaledTime, false);
        Hide();
        HideDisplay();
        // Whoever begins it anew wants to be taken there again.
        if (_step is null) _lookedAt = null;
        _makesRoom = _step is { Speech: not null, Target: TutorialTarget.InWindow { Part: TutorialWindowPart.Confirm } };
        if (_step is not { Target: { } target }) return;
        _isElsewhere = _game.TutorialProgress.IsIntroductionFinished && (_step.IsSameAs(_lookedAt) || IsPlayerFlying || _step.Speech is null && Clock.UnscaledTime < _placedAt + SecondsOfPride);
        _secondLook = _isElsewhere ? SecondsOfRest : SecondsToSecondLook;
        _lookedAt = _step;
        if (!_isElsewhere) LookAt(target);
    }

    /// <summary>A button has just led him somewhere.</summary>
    private bool IsPlayerFlying => _islands.CurrentIslandView is { CameraOperatorView.IsAnimating: true } && Clock.UnscaledTime > _ownFlightEnds;

    private void LookAgain(TutorialStep step)
    {
        if (_secondLook <= 0f || step.Target is not { } target) return;
        if (_isElsewhere && Touches.Current is { Pointers.Count: > 0 }) _secondLook = SecondsOfRest;
        _secondLook -= Clock.UnscaledDelta;
        if (_secondLook <= 0f) LookAt(target);
    }

    private void Hide()
    {
        _isShown = false;
        _dialog.Hide();
        _pointer.Hide();
    }

    private void Show(TutorialStep step, Rect? subject, Rect? window)
    {
        _isShown = true;
        if (step.Speech is not { } speech) return;
        (Action, Action)? question = step.Question is var (yes, no) ? (ThenLook(yes), ThenLook(no)) : null;
        _dialog.Show(_game!.TutorialProgress.TutorialCharacterType, speech, step.Continue is { } next ? ThenLook(next) : null, question, subject, window);
    }

    /// <summary>Who taps fast finds the next words at once.</summary>
    private Action ThenLook(Action answer) => () =>
    {
        answer();
        _game!.TutorialManager.Look();
    };

    private void Point(TutorialStep step, Rect? target, Rect? panel)
    {
        if (_dialog.NextTap is { } next) _pointer.PointAt(ToCanvas(next), showsArrow: false);
        // A tap before the camera is there would meet the display's buttons.
        else if (target is not { } there
            || step.Target is TutorialTarget.InPark
                && _islands.CurrentIslandView is { CameraOperatorView.IsAnimating: true }
                && !IsInSight(step.Target))
        {
            _pointer.Hide();
        }
        else if (_finder.FindGoal(step.Target!) is { } goal) _pointer.ShowDrag(there.Center, ToCanvas(goal));
        else _pointer.PointAt(there, showsArrow: true, panel);
    }

    /// <summary>
    /// During the introduction there is nothing but the park; later, while somebody speaks, he has the lower corners and what he doesn't
    /// speak about is gone from there. What stands at the edges stays: a tap for it would meet the land behind.
    /// </summary>
    private void HideDisplay()
    {
        var hidden = _isLeftAlone ? null
            : !_game!.TutorialProgress.IsIntroductionFinished ? HUDRegionFlags.All
            : _step is { Speech: not null } step ? ~(HUDRegionFlags.Edges | new HUDRegionFlags(
                HUDRegionType.CurrencyBars,
                HUDRegionType.Level,
                HUDRegionType.Appeal,
                HUDRegionType.EventButtons,
                (step.Target as TutorialTarget.Display)?.Region ?? HUDRegionType.None,
                step.Target is TutorialTarget.Offer ? HUDRegionType.ShopButton : HUDRegionType.None))
            : null;
        _dialog.IsBelowDisplay = _dialog.LeavesButtons = _game!.TutorialProgress.IsIntroductionFinished;
        if (hidden?.Flags == _hidden?.Flags) return;
        var updater = _interface.HUDView.HUDRegionUpdater;
        var (old, request) = (_hidden, hidden is null ? null : new HUDRegionHideRequest(HUDRegionHideRequestSource.Tutorial, hidden));
        _hidden = request;
        if (request is not null) updater.RequestHide(request, fastDisappear: old is null && !_game.TutorialProgress.IsIntroductionFinished);
        if (old is not null) updater.RequestShow(old);
    }

    /// <summary>Who is spoken of comes into the picture.</summary>
    private void LookAt(TutorialTarget target)
    {
        if (_islands.CurrentIslandView is not { } island || _game!.TutorialManager.ActiveTutorial is { MovesView: false }) return;
        _ownFlightEnds = Clock.UnscaledTime + Flight;
        switch (target)
        {
            case TutorialTarget.Resident { Home: var home } when island.IsometricGridView.GetGridObjectView(home) is { } view && !IsNear(island):
                island.CameraOperatorView.ScrollAndZoomToTarget(view.Node, NearZoom, 60f, Flight);
                break;
            // By the shore it would hide behind the display, were the camera not nearer.
            case TutorialTarget.InPark { Building: ZooEntrancePlazaBuilding building } when !IsInSight(target):
                island.Island.CameraOperator.LookCloselyAt(building.Area);
                break;
            case TutorialTarget.InPark or TutorialTarget.Crate when _finder.Find(target) is { } place && !IsInSight(target):
                var (camera, middle) = (island.Camera, new Vector2(Display.Width, Display.Height) * 0.5f);
                island.CameraOperatorView.ScrollTo(null, island.CameraOperatorView.CameraPosition + camera.ScreenToWorld(place.Center) - camera.ScreenToWorld(middle), Flight);
                break;
            case TutorialTarget.Meal { Home: var home }:
                island.Island.CameraOperator.ScrollTo(home.Area);
                break;
        }
    }

    /// <summary>What is carried to its place shows whole between the advisor's words and the bar.</summary>
    private void MakeRoomForCarried()
    {
        if (_dialog.Underside is not { } top || _islands.CurrentIslandView is not { } island || island.IsometricGridView.Node.GetBelow<BuildingPreviewView>() is not { } carried) return;
        _makesRoom = false;
        var (camera, screen) = (island.CameraOperatorView, _pointer.Node.RequireBox().Rect);
        var bottom = screen.Bottom + screen.Height * IslandCameraOperatorView.BarShare;
        var zoom = Math.Max(camera.Zoom, carried.Height / (top - bottom) * screen.Height * 0.5f);
        var middle = (top + bottom) / screen.Height * zoom;
        camera.StopAllAnimations();
        camera.ScrollAndZoom(null, new Vector2(carried.Node.Position.X, carried.Node.Position.Y + carried.Height * 0.5f - middle), null, zoom, Flight);
    }

    private static bool IsNear(IslandView island) => island.CameraOperatorView.Zoom <= NearZoom + 1f;

    private bool IsInSight(TutorialTarget target)
    {
        if (_finder.Find(target) is not { } found) return false;
        var (there, screen) = (ToCanvas(found), _pointer.Node.RequireBox().Rect);
        var hidden = IslandCameraOperatorView.HiddenEdges;
        var (width, height) = (Math.Min(there.Width, LargestSight) * 0.5f, Math.Min(there.Height, LargestSight) * 0.5f);
        return there.Center.X - width > screen.Left + hidden.Left && there.Center.X + width < screen.Right - hidden.Right
            && there.Center.Y - height > screen.Bottom + hidden.Bottom && there.Center.Y + height < screen.Top - hidden.Top;
    }

    private Rect ToCanvas(Node node)
    {
        var world = node.RequireBox().GetWorldSpaceRect();
        var camera = _interface.UICamera;
        var (from, to) = (camera.WorldToScreen(world.Minimum), camera.WorldToScreen(world.Maximum));
        return ToCanvas(new Rect(from.X, from.Y, to.X - from.X, to.Y - from.Y));
    }

    private Rect ToCanvas(Rect screen)
    {
        var from = ToCanvas(screen.Minimum);
        return new Rect(from.X, from.Y, screen.Width / _canvas.ScaleFactor, screen.Height / _canvas.ScaleFactor);
    }

    /// <summary>From the middle of the screen.</summary>
    private Vector2 ToCanvas(Vector2 screen) => (screen - new Vector2(Display.Width, Display.Height) * 0.5f) / _canvas.ScaleFactor;
}
