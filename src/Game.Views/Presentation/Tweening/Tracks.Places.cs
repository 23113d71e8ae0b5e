/*
 * Ties positions, sizes, rotation, scale and the camera's view to the tweening. Most classes only
 * name the property, and the base tracks blend it from the start to To. The tracks for one axis
 * read the whole vector, change one part and write it back. RectTransformPositionTweenerTrack does
 * without a fixed To: it keeps its own start and asks for the target's position at each step. The
 * blends here aren't clamped, so a curve that goes beyond 1 overshoots the goal.
 */
namespace Brambleholt.Presentation;

public sealed class AnchoredPositionTweenerTrack : Vector2Track<Box>
{
    protected override Vector2 Value { get => Component.AnchoredPosition; set => Component.AnchoredPosition = value; }
}

public sealed class AnchoredPositionXTweenerTrack : FloatTrack<Box>
{
    protected override float Value
    {
        get => Component.AnchoredPosition.X;
        // Y is taken from the box as it is now, so a track for X and one for Y can move the same
        // box together.
        set => Component.AnchoredPosition = Component.AnchoredPosition with { X = value };
    }
}

public sealed class AnchoredPositionYTweenerTrack : FloatTrack<Box>
{
    protected override float Value
    {
        get => Component.AnchoredPosition.Y;
        set => Component.AnchoredPosition = Component.AnchoredPosition with { Y = value };
    }
}

public sealed class RectTransformWidthTweenerTrack : FloatTrack<Box>
{
    /// <summary>
    /// Only the horizontal size is written; a height track can run beside it.
    /// </summary>
    protected override float Value { get => Component.Size.X; set => Component.SetSizeKeepingAnchors(Axis.Horizontal, value); }
}

public sealed class RectTransformHeightTweenerTrack : FloatTrack<Box>
{
    protected override float Value { get => Component.Size.Y; set => Component.SetSizeKeepingAnchors(Axis.Vertical, value); }
}

/// <summary>Flies to another node, wherever that is by then. Ends when it is gone.</summary>
public sealed class RectTransformPositionTweenerTrack : TweenerTrackBase
{
    /// <summary>
    /// Where the flight begins. It is taken when a play starts and again when the delay is over, so
    /// a node that was moved during the delay flies from its new place.
    /// </summary>
    private Vector3 _from;

    /// <summary>0 for the directions in which it doesn't follow.</summary>
    public Vector3 Directions { get; init; } = Vector3.One;

    public required Node Component { get; init; }

    /// <summary>
    /// Can be changed during a flight; the next step then heads for the new node from the same
    /// start.
    /// </summary>
    public required Node Target { get; set; }

    /// <summary>
    /// Both nodes have to be alive. Once either is gone, the step returns false and the Tweener
    /// finishes the whole play, with its other tracks.
    /// </summary>
    public override bool IsValid => Component.Alive && Target.Alive;

    protected override bool TryUpdateComponentValue(float evaluatedTime)
    {
        if (!IsValid) return false;
        var position = Component.Position;
        // Worked out for each direction: from 10 to a target at 30, halfway is 20. If the node is
        // at 12, a direction of 1 gives 12 + (20 - 12) * 1 = 20, while 0 leaves it at 12, free for
        // another track to move.
        Component.Position = position + (_from + (Target.Position - _from) * evaluatedTime - position) * Directions;
        return true;
    }

    protected override void ResetComponentValue() => _from = Component.Position;
}

public sealed class TransformPositionTweenerTrack : Vector3Track<Node>
{
    protected override Vector3 Value { get => Component.Position; set => Component.Position = value; }
}

public sealed class TransformPositionXTweenerTrack : FloatTrack<Node>
{
    /// <summary>
    /// Only X is replaced, so another track can give the path its height.
    /// </summary>
    protected override float Value { get => Component.Position.X; set => Component.Position = Component.Position with { X = value }; }
}

public sealed class TransformPositionYTweenerTrack : FloatTrack<Node>
{
    protected override float Value { get => Component.Position.Y; set => Component.Position = Component.Position with { Y = value }; }
}

public sealed class TransformLocalPositionTweenerTrack : Vector3Track<Node>
{
    /// <summary>
    /// Works on LocalPosition, unlike the tracks above that write Position. Both kinds on one node
    /// would overwrite each other.
    /// </summary>
    protected override Vector3 Value { get => Component.LocalPosition; set => Component.LocalPosition = value; }
}

public sealed class TransformLocalPositionXTweenerTrack : FloatTrack<Node>
{
    protected override float Value
    {
        get => Component.LocalPosition.X;
        set => Component.LocalPosition = Component.LocalPosition with { X = value };
    }
}

public sealed class TransformLocalPositionYTweenerTrack : FloatTrack<Node>
{
    protected override float Value
    {
        get => Component.LocalPosition.Y;
        set => Component.LocalPosition = Component.LocalPosition with { Y = value };
    }
}

/// <summary>Degrees, as plain numbers: from 350 to 10 goes the long way round.</summary>
public sealed class TransformRotationTweenerTrack : Vector3Track<Node>
{
    /// <summary>
    /// The three angles are blended apart from each other: halfway from 350 to 10 is 180, not 0.
    /// For the short way, give 370 as the goal.
    /// </summary>
    protected override Vector3 Value { get => Component.LocalEuler; set => Component.LocalEuler = value; }
}

public sealed class TransformRotationZTweenerTrack : FloatTrack<Node>
{
    protected override float Value
    {
        get => Component.LocalEuler.Z;
        // The other two angles are read back and written unchanged.
        set => Component.LocalEuler = Component.LocalEuler with { Z = value };
    }
}

public sealed class TransformScaleTweenerTrack : Vector3Track<Node>
{
    /// <summary>
    /// With a curve that reaches 1.1, a scale from 1 to 2 goes up to 2.1 before it settles.
    /// </summary>
    protected override Vector3 Value { get => Component.LocalScale; set => Component.LocalScale = value; }
}

public sealed class TransformScaleXTweenerTrack : FloatTrack<Node>
{
    protected override float Value
    {
        get => Component.LocalScale.X;
        set => Component.LocalScale = Component.LocalScale with { X = value };
    }
}

public sealed class TransformScaleYTweenerTrack : FloatTrack<Node>
{
    protected override float Value
    {
        get => Component.LocalScale.Y;
        set => Component.LocalScale = Component.LocalScale with { Y = value };
    }
}

public sealed class LayoutElementPreferredWidthTweenerTrack : FloatTrack<SizeHint>
{
    protected override float Value { get => Component.PreferredWidth; set => Component.PreferredWidth = value; }
}

public sealed class LayoutElementPreferredHeightTweenerTrack : FloatTrack<SizeHint>
{
    protected override float Value { get => Component.PreferredHeight; set => Component.PreferredHeight = value; }
}

/// <summary>The part of the screen that the camera fills.</summary>
public sealed class CameraViewPortRectTweenerTrack : TweenerTrack<Camera, Rect>
{
    protected override Rect Value { get => Component.Viewport; set => Component.Viewport = value; }

    /// <summary>
    /// Place and size are blended apart, each in a straight line. With X from 0 to 0.5 and Width
    /// from 1 to 0.5, halfway gives 0.25 and 0.75, so the right edge stays at 1.
    /// </summary>
    protected override Rect Blend(Rect from, Rect to, float t) => new(
        Maths.LerpUnclamped(from.X, to.X, t),
        Maths.LerpUnclamped(from.Y, to.Y, t),
        Maths.LerpUnclamped(from.Width, to.Width, t),
        Maths.LerpUnclamped(from.Height, to.Height, t));
}

public sealed class CameraOrthographicSizeTweenerTrack : FloatTrack<Camera>
{
    /// <summary>
    /// Blends the size itself: halfway from 5 to 10 is 7.5.
    /// </summary>
    protected override float Value { get => Component.OrthographicSize; set => Component.OrthographicSize = value; }
}
