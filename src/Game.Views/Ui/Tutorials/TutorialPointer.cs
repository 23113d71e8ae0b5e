namespace Brambleholt.Ui;

/// <summary>A plump arrow that hops beside what the player is shown, or a hand that shows how to drag. Touches go through it.</summary>
public sealed class TutorialPointer : Component
{
    private const float Hop = 16f;
    private const float HopsPerSecond = 1.6f;
    private const float SecondsToDrag = 1.5f;
    private const float Pause = 0.5f;
    private const float SecondsToRethink = 0.4f;

    /// <summary>Large things are pointed at so far from their middle.</summary>
    private const float LongestReach = 60f;

    /// <summary>Beside small buttons a large arrow would be all that one sees.</summary>
    private const float SmallTarget = 120f;
    private const float SmallArrow = 0.74f;

    /// <summary>An arrow is narrow at its tip: it may touch the next button's edge.</summary>
    private const float Touch = 8f;

    private static readonly Vector2 ArrowSize = new(92f, 104f);

    /// <summary>On which side of the target it may stand, the usual ones first.</summary>
    private static readonly Vector2[] Sides = [Vector2.UnitY, -Vector2.UnitY, Vector2.UnitX, -Vector2.UnitX];

    private readonly Picture _arrow = Kit.Icon("ui/guide/arrow");
    private readonly Picture _hand = Kit.Icon("ui/guide/hand");
    private Vector2 _side = Vector2.UnitY;
    private Vector2 _chosenFor;
    private double _rethinkAt;
    private float _time;

    public TutorialPointer()
    {
        var hand = new Node("Hand", _hand).Sized(92f, 112f);
        hand.RequireBox().Pivot = new Vector2(0.5f, 1f);
        _ = new Node("Pointer", this) { new Node("Arrow", _arrow).Sized(ArrowSize.X, ArrowSize.Y), hand, Spot, Goal }.Filling();
        Hide();
    }

    /// <summary>Lies on what is to be touched; scripts follow it.</summary>
    public Node Spot { get; } = new Node("TutorialSpot").Sized(2f, 2f);

    /// <summary>Where a drag leads.</summary>
    public Node Goal { get; } = new Node("TutorialGoal").Sized(2f, 2f);

    public void Hide()
    {
        Node.SetActive(false);
        _rethinkAt = 0.0;
    }

    /// <param name="showsArrow">False where somebody speaks of it and says enough.</param>
    /// <param name="target">In the pointer's own measure, from the middle of the screen.</param>
    /// <param name="panel">What the target is a part of: the words above it stay readable.</param>
    public void PointAt(Rect target, bool showsArrow, Rect? panel = null)
    {
        Begin();
        Goal.SetActive(false);
        _hand.Node.SetActive(false);
        _arrow.Node.SetActive(showsArrow);
        Spot.RequireBox().AnchoredPosition = target.Center;
        if (!showsArrow) return;
        ChooseSide(target, panel);
        var hop = MathF.Abs(MathF.Sin(_time * HopsPerSecond * MathF.PI)) * Hop;
        var size = GetArrowSize(target);
        _arrow.Node.RequireBox().AnchoredPosition = GetEdge(target, _side) + _side * (hop + ArrowSize.Y * size * 0.5f);
        _arrow.Node.LocalScale = new Vector3(size, size, 1f);
        _arrow.Node.LocalEuler = new Vector3(0f, 0f, _side == Vector2.UnitY ? 0f : _side == -Vector2.UnitY ? 180f : _side == Vector2.UnitX ? -90f : 90f);
    }

    /// <summary>The target, and the arrow beside it: nobody else should stand there.</summary>
    public Rect GetSpace(Rect target, Rect? panel)
    {
        ChooseSide(target, panel);
        return target.Union(GetArrow(target, _side));
    }

    public void ShowDrag(Vector2 from, Vector2 to)
    {
        Begin();
        _arrow.Node.SetActive(false);
        _hand.Node.SetActive(true);
        Goal.SetActive(true);
        Spot.RequireBox().AnchoredPosition = from;
        Goal.RequireBox().AnchoredPosition = to;
        var share = Math.Clamp((_time % (SecondsToDrag + 2f * Pause) - Pause) / SecondsToDrag, 0f, 1f);
        share = share * share * (3f - 2f * share);
        _hand.Node.RequireBox().AnchoredPosition = Vector2.Lerp(from, to, share);
    }

    private static float GetArrowSize(Rect target) => Math.Min(target.Width, target.Height) < SmallTarget ? SmallArrow : 1f;

    /// <summary>Where its tip touches the target.</summary>
    private static Vector2 GetEdge(Rect target, Vector2 side) =>
        target.Center + side * Math.Min(LongestReach, (side.X == 0f ? target.Height : target.Width) * 0.5f);

    /// <summary>All the room that it needs for its hops.</summary>
    private static Rect GetArrow(Rect target, Vector2 side)
    {
        var size = ArrowSize * GetArrowSize(target);
        var (from, length) = (GetEdge(target, side), size.Y + Hop);
        var middle = from + side * length * 0.5f;
        var (width, height) = side.X == 0f ? (size.X, length) : (length, size.X);
        return new Rect(middle.X - width * 0.5f, middle.Y - height * 0.5f, width, height);
    }

    /// <summary>An arrow that lies on another button seems to mean that one.</summary>
    private void ChooseSide(Rect target, Rect? panel)
    {
        if (Clock.UnscaledTime < _rethinkAt && Vector2.DistanceSquared(target.Center, _chosenFor) < LongestReach * LongestReach) return;
        (_rethinkAt, _chosenFor) = (Clock.UnscaledTime + SecondsToRethink, target.Center);
        var isUnderWords = panel is { } whole && target.Center.Y < whole.Center.Y;
        var (best, fewest) = (Vector2.UnitY, int.MaxValue);
        foreach (var usual in Sides)
        {
            var side = isUnderWords && usual.X == 0f ? -usual : usual;
            var arrow = GetArrow(target, side);
            if (!Fits(arrow)) continue;
            var hidden = GuideSpace.WeighHidden(Node, arrow.Grow(-Touch), target.Center);
            if (hidden >= fewest) continue;
            (best, fewest) = (side, hidden);
            if (hidden == 0) break;
        }

        _side = best;
    }

    private bool Fits(Rect arrow)
    {
        var screen = Node.RequireBox().Rect;
        return arrow.Left >= screen.Left && arrow.Right <= screen.Right && arrow.Bottom >= screen.Bottom && arrow.Top <= screen.Top;
    }

    private void Begin()
    {
        if (!Node.Active) _time = 0f;
        Node.SetActive(true);
        _time += Clock.UnscaledDelta;
    }
}
