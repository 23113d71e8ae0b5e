namespace Engine.Ui;

/// <summary>
/// The rectangle of an interface node. Anchors tie its edges to fractions of the parent's rectangle; the size delta is
/// what its size differs by from the distance between the anchors. Y grows upwards; the node's origin is the pivot.
/// </summary>
public sealed class Box(Node node)
{
    private Vector2 _anchorMinimum = new(0.5f, 0.5f);
    private Vector2 _anchorMaximum = new(0.5f, 0.5f);
    private Vector2 _pivot = new(0.5f, 0.5f);
    private Vector2 _anchoredPosition;
    private Vector2 _sizeDelta = new(100f, 100f);

    public Node Node => node;

    /// <summary>What the size had been when the node's components last heard of it.</summary>
    internal Vector2 ToldSize { get; set; } = new(float.NaN);

    public Vector2 AnchorMinimum
    {
        get => _anchorMinimum;
        set => Set(ref _anchorMinimum, value);
    }

    public Vector2 AnchorMaximum
    {
        get => _anchorMaximum;
        set => Set(ref _anchorMaximum, value);
    }

    public Vector2 Pivot
    {
        get => _pivot;
        set
        {
            // The size stays, but all that was measured from the pivot moves.
            if (_pivot != value) ToldSize = new Vector2(float.NaN);
            Set(ref _pivot, value);
        }
    }

    /// <summary>From the anchors' reference point to the pivot.</summary>
    public Vector2 AnchoredPosition
    {
        get => _anchoredPosition;
        set => Set(ref _anchoredPosition, value);
    }

    public Vector2 SizeDelta
    {
        get => _sizeDelta;
        set => Set(ref _sizeDelta, value);
    }

    /// <summary>The lower left corner, relative to the lower anchors.</summary>
    public Vector2 OffsetMinimum
    {
        get => _anchoredPosition - _sizeDelta * _pivot;
        set
        {
            var change = value - OffsetMinimum;
            SizeDelta -= change;
            AnchoredPosition += change * (Vector2.One - _pivot);
        }
    }

    /// <summary>The upper right corner, relative to the upper anchors.</summary>
    public Vector2 OffsetMaximum
    {
        get => _anchoredPosition + _sizeDelta * (Vector2.One - _pivot);
        set
        {
            var change = value - OffsetMaximum;
            SizeDelta += change;
            AnchoredPosition += change * _pivot;
        }
    }

    public Vector2 Size => (_anchorMaximum - _anchorMinimum) * ParentRect.Size + _sizeDelta;

    /// <summary>The rectangle in the node's own coordinates.</summary>
    public Rect Rect
    {
        get
        {
            var size = Size;
            return new Rect(-_pivot.X * size.X, -_pivot.Y * size.Y, size.X, size.Y);
        }
    }

    internal Vector2 LocalPivot => Reference + _anchoredPosition;

    private Rect ParentRect => node.Parent?.Box?.Rect ?? default;

    private Vector2 Reference
    {
        get
        {
            var parent = ParentRect;
            return parent.Minimum + parent.Size * (_anchorMinimum + (_anchorMaximum - _anchorMinimum) * _pivot);
        }
    }

    /// <summary>Sets the size along one axis and leaves the anchors as they are.</summary>
    public void SetSizeKeepingAnchors(Axis axis, float size)
    {
        var anchors = _anchorMaximum - _anchorMinimum;
        var parent = ParentRect.Size;
        SizeDelta = axis == Axis.Horizontal
            ? _sizeDelta with { X = size - anchors.X * parent.X }
            : _sizeDelta with { Y = size - anchors.Y * parent.Y };
    }

    /// <summary>Ties the box to one edge of its parent, at a distance and with a size.</summary>
    public void SetInsetFromEdge(Edge edge, float inset, float size)
    {
        var atEnd = edge is Edge.Right or Edge.Top;
        var anchor = atEnd ? 1f : 0f;
        if (edge is Edge.Left or Edge.Right)
        {
            AnchorMinimum = _anchorMinimum with { X = anchor };
            AnchorMaximum = _anchorMaximum with { X = anchor };
            SizeDelta = _sizeDelta with { X = size };
            AnchoredPosition = _anchoredPosition with { X = atEnd ? -inset - size * (1f - _pivot.X) : inset + size * _pivot.X };
        }
        else
        {
            AnchorMinimum = _anchorMinimum with { Y = anchor };
            AnchorMaximum = _anchorMaximum with { Y = anchor };
            SizeDelta = _sizeDelta with { Y = size };
            AnchoredPosition = _anchoredPosition with { Y = atEnd ? -inset - size * (1f - _pivot.Y) : inset + size * _pivot.Y };
        }
    }

    /// <summary>Fills the parent, less the insets.</summary>
    public void Stretch(Insets insets = default)
    {
        AnchorMinimum = Vector2.Zero;
        AnchorMaximum = Vector2.One;
        OffsetMinimum = new Vector2(insets.Left, insets.Bottom);
        OffsetMaximum = new Vector2(-insets.Right, -insets.Top);
    }

    /// <summary>Lower left, upper left, upper right, lower right.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        var rect = Rect;
        var world = node.World;
        corners[0] = Vector3.Transform(new Vector3(rect.Left, rect.Bottom, 0f), world);
        corners[1] = Vector3.Transform(new Vector3(rect.Left, rect.Top, 0f), world);
        corners[2] = Vector3.Transform(new Vector3(rect.Right, rect.Top, 0f), world);
        corners[3] = Vector3.Transform(new Vector3(rect.Right, rect.Bottom, 0f), world);
    }

    internal void MovePivotTo(Vector2 position) => _anchoredPosition = position - Reference;

    /// <summary>Children came, went, moved or changed: the layout looks again.</summary>
    internal void ContentChanged()
    {
        UiScreens.TreeChanged();
        LayoutQueue.Add(this);
    }

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        node.PlacementChanged();
        LayoutQueue.Add(this);
    }
}

public enum Axis
{
    Horizontal = 0,
    Vertical = 1,
}

public enum Edge
{
    Left = 0,
    Right = 1,
    Top = 2,
    Bottom = 3,
}
