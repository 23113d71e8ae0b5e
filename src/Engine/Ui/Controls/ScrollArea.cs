/*
 * Scrolls by writing the anchored position of Content. Drags and the wheel place it at once, while
 * OnLateFrame measures the speed of a drag, or glides on with that speed once the finger is gone,
 * and then raises Scrolled if the content has moved. The limits come from GetOvershoot, which,
 * like the normalized position, rests on GetExtents. That compares the content's local position
 * with the view's rectangle, so Content has to lie directly below View.
 */
namespace Engine.Ui;

/// <summary>
/// At the ends, Unrestricted makes GetOvershoot answer zero, Elastic lets a drag go past and
/// GlideAxis bring it back, and Clamped takes off the whole overshoot at once.
/// </summary>
public enum ScrollMovement
{
    Unrestricted = 0,
    Elastic = 1,
    Clamped = 2,
}

/// <summary>
/// Moves content that is larger than its viewport: dragged, thrown, turned by the wheel. Past the ends it gives like rubber
/// and comes back. Lists that make their views while scrolling derive from it.
/// </summary>
public class ScrollArea : Component, IDrag, IScroll, IDown
{
    private const float WheelStep = 60f;

    private Vector2 _dragStartContent;
    private Vector2 _dragStartPointer;
    private Vector2 _lastPosition;
    private bool _isDragging;
    /// <summary>
    /// Makes the first late frame after enabling raise Scrolled even if nothing moved, so that
    /// listeners learn where the content stands.
    /// </summary>
    private bool _isCatchUpNeeded;

    public event Action<Vector2>? Scrolled;

    /// <summary>A finger lies between the buttons, or on those that leave touches to what is behind them.</summary>
    public event Action? Touched;

    public required Box Content { get; set; }

    /// <summary>What the content is seen through; the area's own box when there is no other.</summary>
    public Box? Viewport { get; set; }

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    public ScrollMovement Movement { get; set; } = ScrollMovement.Elastic;

    public float Elasticity { get; set; } = 0.1f;

    public bool Inertia { get; set; } = true;

    /// <summary>What is left of the speed after a second without a finger.</summary>
    public float DecelerationRate { get; set; } = 0.135f;

    public Vector2 Velocity { get; set; }

    public bool IsDragging => _isDragging;

    public Box View => Viewport ?? Node.RequireBox();

    /// <summary>0 is the left or lower end, 1 the right or upper one.</summary>
    public Vector2 NormalizedPosition
    {
        get => new(GetNormalized(Axis.Horizontal), GetNormalized(Axis.Vertical));
        set
        {
            SetNormalizedPosition(value.X, Axis.Horizontal);
            SetNormalizedPosition(value.Y, Axis.Vertical);
        }
    }

    public void StopMovement() => Velocity = Vector2.Zero;

    public virtual void OnPointerDown(Pointer pointer)
    {
        StopMovement();
        Touched?.Invoke();
    }

    public virtual void OnBeginDrag(Pointer pointer)
    {
        if (ToView(pointer) is not { } position) return;
        _isDragging = true;
        _dragStartPointer = position;
        _dragStartContent = Content.AnchoredPosition;
    }

    public virtual void OnDrag(Pointer pointer)
    {
        if (!_isDragging || ToView(pointer) is not { } position) return;
        // Measured from the start of the drag and not from the last move, so that the give of the
        // rubber does not add up from call to call.
        var target = _dragStartContent + position - _dragStartPointer;
        var overshoot = GetOvershoot(target - Content.AnchoredPosition);
        target += overshoot;
        if (Movement == ScrollMovement.Elastic)
        {
            var size = View.Rect.Size;
            // The overshoot points back towards the view, so subtracting a part of it lets the
            // content hang past its end.
            target -= new Vector2(Rubber(overshoot.X, size.X), Rubber(overshoot.Y, size.Y));
        }

        SetContentAnchoredPosition(target);
    }

    public virtual void OnEndDrag(Pointer pointer) => _isDragging = false;

    public virtual void OnScroll(Pointer pointer)
    {
        // A positive wheel moves the content down and so shows what lies above; it goes sideways
        // only if Vertical is off. There is no rubber here: even an elastic area stops at its
        // ends.
        var move = Vertical ? new Vector2(0f, -pointer.Wheel * WheelStep) : new Vector2(pointer.Wheel * WheelStep, 0f);
        var target = Content.AnchoredPosition + move;
        if (Movement != ScrollMovement.Unrestricted) target += GetOvershoot(move);
        SetContentAnchoredPosition(target);
        StopMovement();
    }

    protected override void OnEnable() => _isCatchUpNeeded = true;

    protected override void OnDisable()
    {
        _isDragging = false;
        StopMovement();
    }

    protected override void OnLateFrame()
    {
        var delta = Clock.UnscaledDelta;
        if (delta <= 0f) return;
        if (!_isDragging) Glide(delta);
        else if (Inertia)
        {
            var velocity = (Content.AnchoredPosition - _lastPosition) / delta;
            // With a delta of 0.02 s a fifth of the new speed is taken, so one uneven frame just
            // before letting go does not decide the throw.
            Velocity = Vector2.Lerp(Velocity, velocity, Maths.Clamp01(delta * 10f));
        }

        if (_lastPosition != Content.AnchoredPosition || _isCatchUpNeeded)
        {
            _isCatchUpNeeded = false;
            _lastPosition = Content.AnchoredPosition;
            Scrolled?.Invoke(NormalizedPosition);
        }
    }

    protected virtual void SetContentAnchoredPosition(Vector2 position)
    {
        var current = Content.AnchoredPosition;
        if (!Horizontal) position.X = current.X;
        if (!Vertical) position.Y = current.Y;
        Content.AnchoredPosition = position;
    }

    /// <summary>
    /// Writes the position directly, so it also moves the content along an axis that Horizontal or
    /// Vertical has switched off. Content that fits the view stays where it is.
    /// </summary>
    protected virtual void SetNormalizedPosition(float value, Axis axis)
    {
        var (content, view) = GetExtents(axis);
        var hidden = content.Size - view.Size;
        if (hidden <= 0f) return;
        // A view from -200 to 200 and a content 1000 long hide 600. At 0 the content starts at
        // -200; at 1 it starts at -800 and ends at 200, the view's end.
        var wanted = view.Start - value * hidden;
        var move = wanted - content.Start;
        Content.AnchoredPosition += axis == Axis.Horizontal ? new Vector2(move, 0f) : new Vector2(0f, move);
    }

    private void Glide(float delta)
    {
        var overshoot = GetOvershoot(Vector2.Zero);
        if (overshoot == Vector2.Zero && Velocity == Vector2.Zero) return;
        var position = Content.AnchoredPosition;
        var velocity = Velocity;
        GlideAxis(ref position.X, ref velocity.X, overshoot.X, delta);
        GlideAxis(ref position.Y, ref velocity.Y, overshoot.Y, delta);
        Velocity = velocity;
        if (Movement == ScrollMovement.Clamped) position += GetOvershoot(position - Content.AnchoredPosition);
        SetContentAnchoredPosition(position);
    }

    private void GlideAxis(ref float position, ref float velocity, float overshoot, float delta)
    {
        if (Movement == ScrollMovement.Elastic && overshoot != 0f)
        {
            position = Maths.SmoothDamp(position, position + overshoot, ref velocity, Elasticity, float.PositiveInfinity, delta);
            if (Math.Abs(velocity) < 1f) velocity = 0f;
        }
        else if (Inertia)
        {
            // The power makes the slowdown independent of the frame rate: of a speed of 1000, a
            // rate of 0.135 leaves about 367 after half a second and 135 after a whole one.
            velocity *= MathF.Pow(DecelerationRate, delta);
            if (Math.Abs(velocity) < 1f) velocity = 0f;
            position += velocity * delta;
        }
        else velocity = 0f;
    }

    /// <summary>How far the content must go back so that it covers the view, if it were moved by so much.</summary>
    private Vector2 GetOvershoot(Vector2 move)
    {
        if (Movement == ScrollMovement.Unrestricted) return Vector2.Zero;
        return new Vector2(
            Horizontal ? GetOvershoot(Axis.Horizontal, move.X, startsAtEnd: false) : 0f,
            Vertical ? GetOvershoot(Axis.Vertical, move.Y, startsAtEnd: true) : 0f);
    }

    private float GetOvershoot(Axis axis, float move, bool startsAtEnd)
    {
        var (content, view) = GetExtents(axis);
        var start = content.Start + move;
        var end = start + content.Size;
        var viewEnd = view.Start + view.Size;
        // Content that is smaller than the view rests at the left or the top.
        if (content.Size <= view.Size) return startsAtEnd ? viewEnd - end : view.Start - start;
        // Content larger than the view can leave a gap at one end only. With a view from -200 to
        // 200, a start at -150 gives -50.
        return start > view.Start ? view.Start - start : end < viewEnd ? viewEnd - end : 0f;
    }

    private float GetNormalized(Axis axis)
    {
        var (content, view) = GetExtents(axis);
        var hidden = content.Size - view.Size;
        // Not clamped: past the ends it goes below 0 or above 1. Content that fits counts as being
        // at the left or the top, where GetOvershoot lets it rest.
        return hidden <= 0f ? (axis == Axis.Vertical ? 1f : 0f) : (view.Start - content.Start) / hidden;
    }

    private ((float Start, float Size) Content, (float Start, float Size) View) GetExtents(Axis axis)
    {
        var view = View.Rect;
        var content = Content.Rect;
        var place = Content.Node.LocalPosition;
        var scale = Content.Node.LocalScale;
        return axis == Axis.Horizontal
            ? ((place.X + content.Left * scale.X, content.Width * scale.X), (view.Left, view.Width))
            : ((place.Y + content.Bottom * scale.Y, content.Height * scale.Y), (view.Bottom, view.Height));
    }

    private Vector2? ToView(Pointer pointer)
    {
        if (pointer.Press.Camera is not { } camera) return null;
        var local = View.Node.ToLocal(new Vector3(camera.ScreenToWorld(pointer.Position), 0f));
        return new Vector2(local.X, local.Y);
    }

    /// <summary>
    /// Nears the view's size but does not reach it, so pulling gets harder. With a size of 500, an
    /// overshoot of 100 gives about 50 and one of 1000 about 262.
    /// </summary>
    private static float Rubber(float overshoot, float size) =>
        (1f - 1f / (Math.Abs(overshoot) * 0.55f / Math.Max(1f, size) + 1f)) * size * Math.Sign(overshoot);
}
