namespace Engine.Ui;

/// <summary>
/// Base of everything that arranges its children: padding, alignment, who takes part, and placing one child along one
/// axis. Widths are settled before heights, since a text's height follows from its width.
/// </summary>
public abstract class Layout : Component, ILayoutElement, ILayoutController
{
    private readonly List<Node> _children = [];
    private readonly float[] _minimum = new float[2];
    private readonly float[] _preferred = new float[2];
    private readonly float[] _flexible = new float[2];
    private readonly int[] _measuredIn = new int[2];
    private Insets _padding;
    private TextAnchor _childAlignment;

    public Insets Padding
    {
        get => _padding;
        set => Set(ref _padding, value);
    }

    public TextAnchor ChildAlignment
    {
        get => _childAlignment;
        set => Set(ref _childAlignment, value);
    }

    public virtual int LayoutPriority => 0;

    /// <summary>The active children that take part, in order.</summary>
    protected IReadOnlyList<Node> LayoutChildren => _children;

    protected Box Box => Node.RequireBox();

    public float GetMinimum(Axis axis)
    {
        Measure(axis);
        return _minimum[(int)axis];
    }

    public float GetPreferred(Axis axis)
    {
        Measure(axis);
        return _preferred[(int)axis];
    }

    public float GetFlexible(Axis axis)
    {
        Measure(axis);
        return _flexible[(int)axis];
    }

    public void Arrange(Axis axis)
    {
        CollectChildren();
        ArrangeChildren(axis);
    }

    protected internal override void OnAttached() => Node.RequireBox();

    protected override void OnEnable() => SetDirty();

    protected override void OnBoxChanged() => SetDirty();

    protected void SetDirty() => Node?.Box?.ContentChanged();

    /// <summary>Works out what the children together ask for and says so with <see cref="SetTotals"/>.</summary>
    protected abstract void MeasureChildren(Axis axis);

    protected abstract void ArrangeChildren(Axis axis);

    protected void SetTotals(Axis axis, float minimum, float preferred, float flexible)
    {
        _minimum[(int)axis] = minimum;
        _preferred[(int)axis] = Math.Max(minimum, preferred);
        _flexible[(int)axis] = flexible;
    }

    protected float PaddingOf(Axis axis) => axis == Axis.Horizontal ? _padding.Horizontal : _padding.Vertical;

    /// <summary>0 at the left or top, 0.5 in the middle, 1 at the right or bottom.</summary>
    protected float AlignmentOf(Axis axis) => (axis == Axis.Horizontal ? (int)_childAlignment % 3 : (int)_childAlignment / 3) * 0.5f;

    /// <summary>Where content of a size begins, from the left or the top.</summary>
    protected float GetStartOffset(Axis axis, float contentSize)
    {
        var size = axis == Axis.Horizontal ? Box.Rect.Width : Box.Rect.Height;
        var spare = size - contentSize - PaddingOf(axis);
        return (axis == Axis.Horizontal ? _padding.Left : _padding.Top) + spare * AlignmentOf(axis);
    }

    /// <summary>Puts a child at a distance from the left or top; without a size it keeps its own.</summary>
    protected static void PlaceChild(Node child, Axis axis, float position, float size)
    {
        var box = child.RequireBox();
        if (axis == Axis.Horizontal) box.SetInsetFromEdge(Edge.Left, position, size);
        else box.SetInsetFromEdge(Edge.Top, position, size);
    }

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        SetDirty();
    }

    private void Measure(Axis axis)
    {
        // Layouts in layouts ask each other three times each: only the first answer costs anything.
        var step = LayoutQueue.Step;
        if (step != 0 && _measuredIn[(int)axis] == step) return;
        _measuredIn[(int)axis] = step;
        CollectChildren();
        MeasureChildren(axis);
    }

    private void CollectChildren()
    {
        _children.Clear();
        foreach (var child in Node.Children)
            if (child.Active && child.Box is not null && child.Get<SizeHint>() is not { IgnoresLayout: true }) _children.Add(child);
    }
}
