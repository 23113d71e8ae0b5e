namespace Brambleholt.Presentation;

/// <summary>
/// What the camera is to do for some seconds. It goes to a place, follows something or glides, never two of these; it may
/// zoom besides.
/// </summary>
public sealed class CameraAnimationBuilder(float duration)
{
    public float Duration => duration;

    /// <summary>From where the camera is when the animation begins, if nothing is said.</summary>
    public Vector2? FromPosition { get; private set; }

    public Vector2? ToPosition { get; private set; }

    public Curve? PositionAnimationCurve { get; private set; }

    public Node? FollowTarget { get; private set; }

    public Vector2 FollowOffset { get; private set; }

    /// <summary>Pixels a second, as a finger moves.</summary>
    public Vector2? Velocity { get; private set; }

    public Curve? VelocityAnimationCurve { get; private set; }

    public float? FromZoom { get; private set; }

    public float? ToZoom { get; private set; }

    public Curve? ZoomAnimationCurve { get; private set; }

    /// <summary>To the middle of what can be touched of a node, or to the node itself.</summary>
    public CameraAnimationBuilder SetPosition(Node target, float yOffset = 0f, Curve? animationCurve = null)
    {
        var center = target.Get<Shape>() is { } shape
            ? target.ToWorld(new Vector3(shape.LocalBounds.Center, 0f))
            : target.Position;
        return SetPosition(null, new Vector2(center.X, center.Y + yOffset), animationCurve);
    }

    public CameraAnimationBuilder SetPosition(Vector2? fromPosition, Vector2 toPosition, Curve? animationCurve = null)
    {
        (FromPosition, ToPosition, PositionAnimationCurve) = (fromPosition, toPosition, animationCurve);
        return RemoveFollowTarget().RemoveVelocity();
    }

    public CameraAnimationBuilder SetFollowTarget(Node followTarget, Vector2? followOffset = null)
    {
        (FollowTarget, FollowOffset) = (followTarget, followOffset ?? Vector2.Zero);
        return RemovePosition().RemoveVelocity();
    }

    public CameraAnimationBuilder SetVelocity(Vector2 velocity, Curve? animationCurve = null)
    {
        (Velocity, VelocityAnimationCurve) = (velocity, animationCurve);
        return RemovePosition().RemoveFollowTarget();
    }

    public CameraAnimationBuilder SetZoom(float? fromZoom, float toZoom, Curve? animationCurve = null)
    {
        (FromZoom, ToZoom, ZoomAnimationCurve) = (fromZoom, toZoom, animationCurve);
        return this;
    }

    public CameraAnimationBuilder RemovePosition()
    {
        (FromPosition, ToPosition, PositionAnimationCurve) = (null, null, null);
        return this;
    }

    public CameraAnimationBuilder RemoveFollowTarget()
    {
        (FollowTarget, FollowOffset) = (null, Vector2.Zero);
        return this;
    }

    public CameraAnimationBuilder RemoveVelocity()
    {
        (Velocity, VelocityAnimationCurve) = (null, null);
        return this;
    }
}
