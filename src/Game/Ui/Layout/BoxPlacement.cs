namespace Brambleholt.Ui;

/// <summary>Short words for where a node's box lies in its parent's. Fractions count from the lower left corner.</summary>
public static class BoxPlacement
{
    public static readonly Vector2 Top = new(0.5f, 1f);
    public static readonly Vector2 Bottom = new(0.5f, 0f);
    public static readonly Vector2 Left = new(0f, 0.5f);
    public static readonly Vector2 Right = new(1f, 0.5f);
    public static readonly Vector2 Middle = new(0.5f, 0.5f);
    public static readonly Vector2 BottomLeft = Vector2.Zero;
    public static readonly Vector2 BottomRight = Vector2.UnitX;
    public static readonly Vector2 TopLeft = Vector2.UnitY;
    public static readonly Vector2 TopRight = Vector2.One;

    /// <summary>A box of a fixed size whose own corner, edge or middle lies at the parent's, so far away.</summary>
    public static Node At(this Node node, Vector2 anchor, float width, float height, float x = 0f, float y = 0f)
    {
        var box = node.RequireBox();
        box.AnchorMinimum = box.AnchorMaximum = box.Pivot = anchor;
        box.SizeDelta = new Vector2(width, height);
        box.AnchoredPosition = new Vector2(x, y);
        return node;
    }

    /// <summary>As large as the parent, less a margin at each side.</summary>
    public static Node Filling(this Node node, Insets margins = default)
    {
        var box = node.RequireBox();
        (box.AnchorMinimum, box.AnchorMaximum) = (Vector2.Zero, Vector2.One);
        box.OffsetMinimum = new Vector2(margins.Left, margins.Bottom);
        box.OffsetMaximum = new Vector2(-margins.Right, -margins.Top);
        return node;
    }
}
