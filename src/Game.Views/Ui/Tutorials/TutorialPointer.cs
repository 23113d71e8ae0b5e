namespace Brambleholt.Ui;

/// <summary>A plump arrow that hops over what the player is shown, or a hand that shows how to drag. Touches go through it.</summary>
public sealed class TutorialPointer : Component
{
    private const float ArrowHeight = 104f;
    private const float Hop = 16f;
    private const float HopsPerSecond = 1.6f;
    private const float SecondsToDrag = 1.5f;
    private const float Pause = 0.5f;

    private readonly Picture _arrow = Kit.Icon("ui/guide/arrow");
    private readonly Picture _hand = Kit.Icon("ui/guide/hand");
    private float _time;

    public TutorialPointer()
    {
        var hand = new Node("Hand", _hand).Sized(92f, 112f);
        hand.RequireBox().Pivot = new Vector2(0.5f, 1f);
        _ = new Node("Pointer", this) { new Node("Arrow", _arrow).Sized(92f, ArrowHeight), hand, Spot, Goal }.Filling();
        Hide();
    }

    /// <summary>Lies on what is to be touched; scripts follow it.</summary>
    public Node Spot { get; } = new Node("TutorialSpot").Sized(2f, 2f);

    /// <summary>Where a drag leads.</summary>
    public Node Goal { get; } = new Node("TutorialGoal").Sized(2f, 2f);

    public void Hide() => Node.SetActive(false);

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
        var hop = MathF.Abs(MathF.Sin(_time * HopsPerSecond * MathF.PI)) * Hop;
        // Small things are pointed at from their edge, large ones in their upper half.
        var isAbove = ComesFromAbove(target, panel);
        var edge = isAbove ? Math.Min(target.Top, target.Center.Y + 60f) : Math.Max(target.Bottom, target.Center.Y - 60f);
        _arrow.Node.RequireBox().AnchoredPosition = new Vector2(target.Center.X, isAbove ? edge + hop + ArrowHeight * 0.5f : edge - hop - ArrowHeight * 0.5f);
        _arrow.Node.LocalScale = new Vector3(1f, isAbove ? 1f : -1f, 1f);
    }

    /// <summary>The target, and the arrow beside it: nobody else should stand there.</summary>
    public Rect GetSpace(Rect target, Rect? panel) => ComesFromAbove(target, panel)
        ? new Rect(target.Left, target.Bottom, target.Width, target.Height + ArrowHeight)
        : new Rect(target.Left, target.Bottom - ArrowHeight, target.Width, target.Height + ArrowHeight);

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

    private bool ComesFromAbove(Rect target, Rect? panel)
    {
        var screen = Node.RequireBox().Rect;
        var isUnderWords = panel is { } whole && target.Center.Y < whole.Center.Y && target.Bottom - ArrowHeight - Hop > screen.Bottom;
        return !isUnderWords && target.Top + ArrowHeight + Hop < screen.Top;
    }

    private void Begin()
    {
        if (!Node.Active) _time = 0f;
        Node.SetActive(true);
        _time += Clock.UnscaledDelta;
    }
}
