namespace Brambleholt.Presentation;

/// <summary>
/// The camera above the island. Fingers move and zoom it around themselves, a fling glides on, zooming past a limit is
/// elastic, and the view never leaves the island's bounds, nor its middle the land.
/// </summary>
public sealed class IslandCameraOperatorView : CameraOperatorView
{
    /// <summary>The farthest view.</summary>
    public const float MinZoom = 1000f;

    public const float InitialCameraPositionAnimationTime = 3.5f;
    public const float DefaultZoomSize = 650f;
    public const float HighDPIScreenMaxZoom = 110f;
    public const float LowDPIScreenMinZoom = 160f;
    public const float ZoomElasticity = 0.6f;
    public const float ZoomStiffness = 1.5f;

    /// <summary>So little nearer than the nearest view that no sign is painted anew for a moment that passes at once.</summary>
    private const float NearGive = 0.2f;

    /// <summary>How much of half a view is land, at least, when somebody looks out to sea.</summary>
    private const float ShoreShare = 0.8f;

    /// <summary>The lower part of the view that a bar covers while something is placed or drawn.</summary>
    public const float BarShare = 0.27f;

    /// <summary>The display's bars and buttons hide what lies behind them, on a screen of the design's height.</summary>
    public static readonly Insets HiddenEdges = new(110f, 130f, 110f, 140f);

    /// <summary>The screen, in inches, that the default zoom was made for.</summary>
    private const float DesignDiagonal = 15.297966f;

    /// <summary>The tile in the middle of the screen.</summary>
    public static GridIndex ViewedIndex => Picker.WorldCamera is { Alive: true } camera ? GridGeometry.ToIndex(camera.Node.Position) : GridIndex.Invalid;

    /// <summary>A gate fills half of it.</summary>
    private const float CloseZoom = 225f;

    private IslandCameraOperator? _islandCameraOperator;
    private IslandInput? _islandInput;
    private Rect _bounds;
    private LandOutline? _land;
    private float _cameraZ;
    private bool _isArriving;

    /// <summary>The player is shown around: what he came for is next.</summary>
    private bool _isExploring;
    private bool _isPinching;
    private float _pinchSize;

    public required Camera CameraToOperate { get; init; }

    /// <summary>What stands somewhere, and its sign, in the world.</summary>
    public Func<GridPoint, Rect?>? FindPicture { get; set; }

    /// <summary>The nearest view.</summary>
    public float MaxZoom { get; private set; }

    public override float Zoom
    {
        get => CameraToOperate.OrthographicSize;
        set
        {
            CameraToOperate.OrthographicSize = value;
            RestrictToBounds();
        }
    }

    public override Vector2 CameraPosition
    {
        get => new(CameraToOperate.Node.Position.X, CameraToOperate.Node.Position.Y);
        set
        {
            CameraToOperate.Node.Position = new Vector3(value, _cameraZ);
            RestrictToBounds();
        }
    }

    /// <param name="islandBounds">What may be seen, in the world.</param>
    /// <param name="arrival">Above what the camera comes in; the middle of the bounds if there is no such place.</param>
    /// <param name="openingFlight">What it shows before that.</param>
    /// <param name="land">Where there is something to see.</param>
    public void Initialize(
        Timing timing, InputDisableRequestHandler inputDisableRequestHandler, IslandCameraOperator islandCameraOperator, IslandInput islandInput,
        Rect islandBounds, Vector2? arrival, IReadOnlyList<IslandAnimationSettings>? openingFlight = null, LandOutline? land = null)
    {
        InitializeCameraOperator(timing, inputDisableRequestHandler, InputHandlerFlags.IslandCamera);
        (_islandCameraOperator, _islandInput, _bounds, _land) = (islandCameraOperator, islandInput, islandBounds, land);
        _cameraZ = CameraToOperate.Node.Position.Z;
        MaxZoom = FindNearLimit();
        FlyIn(arrival, openingFlight ?? []);
        // This frame is drawn, too: it shows where the flight begins.
        ApplyCameraAnimation();
        RestrictToBounds();
        Display.Resized += RestrictToBounds;
        islandCameraOperator.ScrollToEvent += OnScrollTo;
        islandCameraOperator.LookCloselyEvent += OnLookClosely;
        islandCameraOperator.ShowWholeEvent += OnShowWhole;
        islandCameraOperator.Sight = IsInSight;
        islandInput.BeginPinchEvent += OnBeginPinch;
        islandInput.PinchEvent += OnPinch;
        islandInput.EndPinchEvent += OnEndPinch;
        islandInput.PointerDownEvent += OnPointerDown;
    }

    /// <summary>Brings a place to the middle of what the bar leaves free.</summary>
    public void ScrollAboveBar(GridPoint place) => OnScrollTo(place, -Zoom * BarShare, IslandCameraOperator.DefaultAnimationDuration);

    /// <summary>Moves no farther than it must for the display to hide nothing of it. What is too high shows its upper end.</summary>
    public void BringIntoPicture(Rect thing, float duration)
    {
        var clear = FindClear(CameraPosition, Zoom);
        var hidden = new Vector2(
            Math.Min(0f, thing.Left - clear.Left) + Math.Max(0f, thing.Right - clear.Right),
            thing.Top > clear.Top ? thing.Top - clear.Top : Math.Max(Math.Min(0f, thing.Bottom - clear.Bottom), thing.Top - clear.Top));
        if (hidden != Vector2.Zero) ScrollTo(null, CameraPosition + hidden, duration);
    }

    protected override Vector2 ScaleVelocity(Vector2 velocity)
    {
        var (view, pixels) = (ViewSize, CameraToOperate.PixelRect.Size);
        return view * -velocity / pixels;
    }

    protected override void OnLateFrame()
    {
        if (_islandInput is null) return;
        SpringBack(Timing.GetDeltaTime(DeltaTimeType.Animation));
        if (ApplyCameraAnimation()) RestrictToBounds();
        _isArriving &= IsAnimating;
        _isExploring &= IsAnimating;
    }

    protected override void OnDestroy()
    {
        Display.Resized -= RestrictToBounds;
        if (_islandInput is not null)
        {
            _islandInput.BeginPinchEvent -= OnBeginPinch;
            _islandInput.PinchEvent -= OnPinch;
            _islandInput.EndPinchEvent -= OnEndPinch;
            _islandInput.PointerDownEvent -= OnPointerDown;
        }

        if (_islandCameraOperator is not null)
        {
            _islandCameraOperator.ScrollToEvent -= OnScrollTo;
            _islandCameraOperator.LookCloselyEvent -= OnLookClosely;
            _islandCameraOperator.ShowWholeEvent -= OnShowWhole;
            _islandCameraOperator.Sight = null;
        }

        base.OnDestroy();
    }

    private Vector2 ViewSize => FindViewSize(Zoom);

    private Vector2 FindViewSize(float zoom) => new(zoom * 2f * CameraToOperate.Aspect, zoom * 2f);

    /// <summary>Who reads a window doesn't look at the park.</summary>
    private bool IsInSight(GridPoint place)
    {
        if (IsInputDisabled) return false;
        var position = Node.ToWorld(GridGeometry.ToPosition(place));
        return FindClear(CameraPosition, Zoom).Contains(new Vector2(position.X, position.Y));
    }

    /// <summary>What the display leaves free of the view from there.</summary>
    private Rect FindClear(Vector2 camera, float zoom)
    {
        var (half, unit) = (FindViewSize(zoom) * 0.5f, zoom * 2f / Display.DesignHeight);
        return Rect.FromEdges(
            camera.X - half.X + HiddenEdges.Left * unit, camera.Y - half.Y + HiddenEdges.Bottom * unit,
            camera.X + half.X - HiddenEdges.Right * unit, camera.Y + half.Y - HiddenEdges.Top * unit);
    }

    private static float FindNearLimit()
    {
        var diagonal = new Vector2(Display.Width, Display.Height).Length() / Display.Dpi;
        return Math.Clamp(diagonal / DesignDiagonal * DefaultZoomSize, HighDPIScreenMaxZoom, LowDPIScreenMinZoom);
    }

    private void FlyIn(Vector2? arrival, IReadOnlyList<IslandAnimationSettings> openingFlight)
    {
        foreach (var move in openingFlight)
        {
            StartAnimation(new CameraAnimationBuilder(move.MinDuration)
                .SetPosition(move.FromPosition, move.ToPosition, move.AnimationCurve)
                .SetZoom(move.FromZoomLevel, move.ToZoomLevel, move.AnimationCurve));
        }

        // After a flight it goes on from where that ended.
        var isFirst = openingFlight.Count == 0;
        (_isArriving, _isExploring) = (isFirst, !isFirst);
        var from = arrival ?? _bounds.Center;
        var to = arrival is null ? from : from + new Vector2(30f, 170f);
        StartAnimation(new CameraAnimationBuilder(InitialCameraPositionAnimationTime)
            .SetPosition(isFirst ? from : null, to)
            .SetZoom(isFirst ? MaxZoom * 3f : null, MaxZoom * 2.35f));
    }

    private void OnBeginPinch(PinchEventData pinch)
    {
        if (IsInputDisabled) return;
        _isPinching = true;
        _pinchSize = Zoom;
        if (IsAnimating) StopAllAnimations();
        else FPSLimiter.PushUnlimitedFPSRequest(FPSLimitRequestSource.CameraOperator);
    }

    private void OnPinch(PinchEventData pinch)
    {
        if (IsInputDisabled || !_isPinching) return;
        _pinchSize /= pinch.ScaleDelta;
        var offset = ZoomOffset(_pinchSize);
        LocalPosition += FindShift(pinch);
        CameraToOperate.OrthographicSize = _pinchSize + offset - Damp(offset);
        RestrictToBounds();
    }

    /// <summary>What lies under the fingers stays there while the size changes, and follows them as they move.</summary>
    private Vector2 FindShift(PinchEventData pinch)
    {
        var (view, pixels) = (ViewSize, CameraToOperate.PixelRect);
        var camera = LocalPosition;
        var center = camera - view * 0.5f + view * (pinch.Center - pixels.Minimum) / pixels.Size;
        return (camera - center) * (1f - pinch.ScaleDelta) - view * pinch.Delta / pixels.Size;
    }

    private void OnEndPinch(PinchEventData pinch)
    {
        // Fingers that began while the camera was off, as to draw a road, don't fling it when it is on again.
        if (!IsInputDisabled && _isPinching)
        {
            if (!IsAnimating && pinch.Velocity.Length() >= VelocityStartMagnitudeThreshold) SetVelocityAnimation(pinch.Velocity);
            else if (pinch.Pointers == 0) FPSLimiter.PopUnlimitedFPSRequest(FPSLimitRequestSource.CameraOperator);
        }

        _isPinching = false;
    }

    private void OnPointerDown(Pointer pointer)
    {
        if (!IsInputDisabled) StopAllAnimations();
    }

    private void OnLookClosely(GridPoint target, float yOffset, float seconds)
    {
        if (!_isExploring) StopAllAnimations();
        var (position, before, zoomBefore) = (Node.ToWorld(GridGeometry.ToPosition(target)), CameraPosition, Zoom);
        var zoom = Math.Min(Math.Max(CloseZoom, MaxZoom), seconds > 0f ? Zoom : float.MaxValue);
        ScrollAndZoom(null, new Vector2(position.X, position.Y + yOffset), null, zoom, IslandCameraOperator.DefaultAnimationDuration);
        if (seconds <= 0f) return;
        ZoomTo(null, zoom, seconds);
        ScrollAndZoom(null, before, null, zoomBefore, IslandCameraOperator.DefaultAnimationDuration);
    }

    private void OnShowWhole(GridPoint target)
    {
        if (!_isExploring) StopAllAnimations();
        var (position, picture) = (Node.ToWorld(GridGeometry.ToPosition(target)), FindPicture?.Invoke(target));
        var zoom = Math.Max(Math.Max(CloseZoom, MaxZoom), FindZoomFor(picture));
        ScrollAndZoom(null, ShowTop(picture, new Vector2(position.X, position.Y), zoom), null, zoom, IslandCameraOperator.DefaultAnimationDuration);
    }

    private void OnScrollTo(GridPoint target, float yOffset, float duration)
    {
        // Who comes to see something doesn't wait until he has seen all else.
        if (_isArriving) StopAllAnimations();
        var position = Node.ToWorld(GridGeometry.ToPosition(target));
        ScrollTo(null, ShowTop(FindPicture?.Invoke(target), new Vector2(position.X, position.Y + yOffset), Zoom), duration);
    }

    /// <summary>How near the camera may come for the display to hide nothing of it.</summary>
    private float FindZoomFor(Rect? picture)
    {
        if (picture is not { } seen) return 0f;
        var clear = FindClear(Vector2.Zero, 1f);
        return Math.Max(seen.Width / clear.Width, seen.Height / clear.Height);
    }

    /// <summary>Over a high building the sign would hang behind the display.</summary>
    private Vector2 ShowTop(Rect? picture, Vector2 camera, float zoom) =>
        picture is { } seen ? camera with { Y = camera.Y + Math.Max(0f, seen.Top - FindClear(camera, zoom).Top) } : camera;

    private void SpringBack(float delta)
    {
        var offset = ZoomOffset(Zoom);
        if (_isPinching || Maths.Approximately(offset, 0f)) return;
        var velocity = 0f;
        Zoom = Maths.SmoothDamp(Zoom, Zoom + offset, ref velocity, ZoomElasticity, float.PositiveInfinity, delta) + velocity;
    }

    /// <summary>How far a size lies beyond the limits: positive when too near, negative when too far.</summary>
    private float ZoomOffset(float size) => size < MaxZoom ? MaxZoom - size : size > MinZoom ? MinZoom - size : 0f;

    /// <summary>The farther beyond a limit, the less each step still gives.</summary>
    private float Damp(float offset)
    {
        if (Maths.Approximately(offset, 0f)) return 0f;
        var range = offset < 0f ? (MinZoom - MaxZoom) * 0.5f : MaxZoom * NearGive;
        return Math.Sign(offset) * (1f - 1f / (Math.Abs(offset) / (ZoomStiffness * range) + 1f)) * range;
    }

    private Vector2 LocalPosition
    {
        get => new(CameraToOperate.Node.LocalPosition.X, CameraToOperate.Node.LocalPosition.Y);
        set => CameraToOperate.Node.LocalPosition = new Vector3(value, CameraToOperate.Node.LocalPosition.Z);
    }

    private void RestrictToBounds()
    {
        if (_bounds.Width <= 0f) return;
        var largest = Math.Min(_bounds.Height * 0.5f, _bounds.Width * 0.5f / CameraToOperate.Aspect);
        if (Zoom > largest) CameraToOperate.OrthographicSize = largest;
        var position = Restrict(CameraPosition, ViewSize);
        if (position != CameraPosition) CameraToOperate.Node.Position = new Vector3(position, _cameraZ);
    }

    private Vector2 Restrict(Vector2 position, Vector2 view)
    {
        var half = view * 0.5f;
        if (_land is not null) position = _land.Clamp(position, half.X * ShoreShare);
        return Vector2.Min(Vector2.Max(position, _bounds.Minimum + half), _bounds.Maximum - half);
    }
}
