namespace Brambleholt.Presentation;

/// <summary>Moves a camera: one animation after another, each built when its turn has come.</summary>
public abstract class CameraOperatorView : Component, IInputHandler
{
    /// <summary>Pixels a second of the finger: slower lets go without a glide.</summary>
    public const float VelocityStartMagnitudeThreshold = 30f;

    /// <summary>A let-go view slows down to a stand evenly.</summary>
    private const float GlideSeconds = 0.7f;

    /// <summary>Screens that the fastest flick goes on for; who is thrown farther gets lost.</summary>
    private const float LongestGlide = 0.28f;

    private readonly Queue<CameraAnimationBuilder> _queue = new();
    private InputDisableRequestHandler? _inputDisableRequestHandler;
    private CameraAnimation? _active;

    public InputHandlerFlags Flags { get; private set; }

    public bool IsInputDisabled { get; private set; }

    public bool IsAnimating => _active is not null;

    /// <summary>Half the height of what is seen, in world units.</summary>
    public abstract float Zoom { get; set; }

    public abstract Vector2 CameraPosition { get; set; }

    protected Timing Timing { get; private set; } = null!;

    public void InitializeCameraOperator(Timing timing, InputDisableRequestHandler inputDisableRequestHandler, InputHandlerFlags flags)
    {
        (Timing, _inputDisableRequestHandler, Flags) = (timing, inputDisableRequestHandler, flags);
        inputDisableRequestHandler.RegisterInputHandler(this);
    }

    public bool IsAnimationQueued(CameraAnimationBuilder cameraAnimation) => _queue.Contains(cameraAnimation);

    public void ScrollToTarget(Node target, float yOffset, float duration) =>
        StartAnimation(new CameraAnimationBuilder(duration).SetPosition(target, yOffset));

    public void ScrollTo(Vector2? fromPosition, Vector2 toPosition, float duration, Curve? animationCurve = null)
    {
        if (duration > 0f)
        {
            StartAnimation(new CameraAnimationBuilder(duration).SetPosition(fromPosition, toPosition, animationCurve));
            return;
        }

        DropActive();
        CameraPosition = toPosition;
    }

    public void ZoomTo(float? fromZoom, float toZoom, float duration)
    {
        if (duration > 0f)
        {
            StartAnimation(new CameraAnimationBuilder(duration).SetZoom(fromZoom, toZoom));
            return;
        }

        DropActive();
        SetZoom(toZoom);
    }

    public void ScrollAndZoomToTarget(Node target, float toZoom, float offset, float duration) =>
        StartAnimation(new CameraAnimationBuilder(duration).SetPosition(target, offset).SetZoom(null, toZoom));

    public void ScrollAndZoom(
        Vector2? fromPosition, Vector2 toPosition, float? fromZoom, float toZoom, float duration, Curve? animationCurve = null)
    {
        if (duration > 0f)
        {
            StartAnimation(new CameraAnimationBuilder(duration)
                .SetPosition(fromPosition, toPosition, animationCurve)
                .SetZoom(fromZoom, toZoom, animationCurve));
            return;
        }

        DropActive();
        CameraPosition = toPosition;
        Zoom = toZoom;
    }

    /// <summary>Begins at once, or after those that wait already.</summary>
    public void StartAnimation(CameraAnimationBuilder builder)
    {
        if (_active is not null)
        {
            _queue.Enqueue(builder);
            return;
        }

        _active = Build(builder);
        FPSLimiter.PushUnlimitedFPSRequest(FPSLimitRequestSource.CameraOperator);
    }

    /// <summary>Glides on with a velocity of the screen.</summary>
    public void SetVelocityAnimation(Vector2 velocity)
    {
        var fastest = LongestGlide * Display.Width * 2f / GlideSeconds;
        if (velocity.Length() > fastest) velocity *= fastest / velocity.Length();
        StartAnimation(new CameraAnimationBuilder(GlideSeconds).SetVelocity(velocity));
    }

    /// <summary>Ends the animation at work; the next one takes its place.</summary>
    public void StopAnimation()
    {
        if (_queue.TryDequeue(out var next)) _active = Build(next);
        else DropActive();
    }

    public void StopAllAnimations()
    {
        _queue.Clear();
        DropActive();
    }

    public void EnableInput() => IsInputDisabled = false;

    public void DisableInput()
    {
        IsInputDisabled = true;
        OnInputDisabled();
    }

    public virtual void SetZoom(float zoom) => Zoom = zoom;

    /// <summary>What a movement of the finger means in the world.</summary>
    protected abstract Vector2 ScaleVelocity(Vector2 velocity);

    protected virtual void OnInputDisabled()
    {
    }

    /// <summary>Once a frame, after the fingers have had their say; false when nothing is animated.</summary>
    protected bool ApplyCameraAnimation()
    {
        if (_active is not { } animation) return false;
        if (animation.GetPosition() is { } position) CameraPosition = position;
        if (animation.GetVelocity() is { } velocity)
            CameraPosition += ScaleVelocity(velocity * Timing.GetDeltaTime(DeltaTimeType.Animation));
        if (animation.GetZoom() is { } zoom) Zoom = zoom;
        if (animation.GetIsFinished()) StopAnimation();
        return true;
    }

    protected override void OnDestroy()
    {
        FPSLimiter.PopUnlimitedFPSRequest(FPSLimitRequestSource.CameraOperator);
        _inputDisableRequestHandler?.UnregisterInputHandler(this);
    }

    private CameraAnimation Build(CameraAnimationBuilder builder) => new(Timing, builder, CameraPosition, Zoom);

    private void DropActive()
    {
        _active = null;
        FPSLimiter.PopUnlimitedFPSRequest(FPSLimitRequestSource.CameraOperator);
    }
}
