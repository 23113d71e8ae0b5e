/*
 * Turns a builder's settings into functions of progress, which the camera operator asks for
 * position, velocity and zoom each frame. The constructor fills open starting values from the
 * camera as it stands, so it should run only when the animation begins. A getter returns null for
 * what is not animated, and the operator then leaves that part alone.
 */
namespace Brambleholt.Presentation;

/// <summary>An animation at work. What its builder left open was settled when it began.</summary>
public sealed class CameraAnimation
{
    private readonly Timing _timing;
    private readonly TimeSpan _startTime;
    private readonly Func<float, Vector2>? _position;
    private readonly Func<float, Vector2>? _velocity;
    private readonly Func<float, float>? _zoom;

    public CameraAnimation(Timing timing, CameraAnimationBuilder builder, Vector2 cameraPosition, float cameraZoom)
    {
        _timing = timing;
        _startTime = timing.AnimationTimeSpan;
        Duration = builder.Duration;
        // Following ignores progress and reads the target anew on each call, so a moving target is
        // kept in view.
        if (builder.FollowTarget is { } target) _position = _ => new Vector2(target.Position.X, target.Position.Y) + builder.FollowOffset;
        else if (builder.ToPosition is { } to) _position = Between(builder.FromPosition ?? cameraPosition, to, builder.PositionAnimationCurve);
        // The velocity runs down to zero over the duration.
        if (builder.Velocity is { } velocity) _velocity = Between(velocity, Vector2.Zero, builder.VelocityAnimationCurve);
        if (builder.ToZoom is not { } toZoom) return;
        var (fromZoom, curve) = (builder.FromZoom ?? cameraZoom, builder.ZoomAnimationCurve ?? DefaultCurve);
        _zoom = progress => fromZoom + (toZoom - fromZoom) * Maths.Clamp01(curve.Evaluate(progress));
    }

    public static Curve DefaultCurve { get; } = Curve.EaseInOut();

    public float Duration { get; }

    /// <summary>
    /// Not capped: 0.5 of 2 seconds gives 0.25, and a late frame may give more than 1. A duration
    /// of zero or less gives 0 instead of a division.
    /// </summary>
    public float GetProgressPercentage() =>
        Duration > 0f ? (float)((_timing.AnimationTimeSpan - _startTime).TotalSeconds / Duration) : 0f;

    public Vector2? GetPosition() => _position?.Invoke(GetProgressPercentage());

    public Vector2? GetVelocity() => _velocity?.Invoke(GetProgressPercentage());

    public float? GetZoom() => _zoom?.Invoke(GetProgressPercentage());

    public bool GetIsFinished() => GetProgressPercentage() >= 1f;

    private static Func<float, Vector2> Between(Vector2 from, Vector2 to, Curve? curve)
    {
        curve ??= DefaultCurve;
        // Clamping keeps a curve that overshoots from carrying the value past either end.
        return progress => Vector2.Lerp(from, to, Maths.Clamp01(curve.Evaluate(progress)));
    }
}
