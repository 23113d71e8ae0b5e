namespace Brambleholt.Ui;

/// <summary>Puts nodes into place while a template builds them. Each answers the node, so that words can follow each other.</summary>
public static class Placement
{
    public static Node Sized(this Node node, float width, float height)
    {
        node.RequireBox().SizeDelta = new Vector2(width, height);
        if (node.Get<SizeHint>() is { } hint) (hint.PreferredWidth, hint.PreferredHeight) = (width, height);
        return node;
    }

    /// <summary>Ties a node to the same corner or edge of its parent, moved by an offset.</summary>
    public static Node At(this Node node, TextAnchor place, float x = 0f, float y = 0f)
    {
        var box = node.RequireBox();
        box.Pivot = box.AnchorMinimum = box.AnchorMaximum = new Vector2((int)place % 3 * 0.5f, 1f - (int)place / 3 * 0.5f);
        box.AnchoredPosition = new Vector2(x, y);
        return node;
    }

    /// <summary>As large as the parent, less the distances from its edges.</summary>
    public static Node Filling(this Node node, float left = 0f, float bottom = 0f, float right = 0f, float top = 0f)
    {
        node.RequireBox().Stretch(new Insets(left, bottom, right, top));
        return node;
    }

    public static Node Filling(this Node node, Insets insets) => node.Filling(insets.Left, insets.Bottom, insets.Right, insets.Top);

    /// <summary>As wide as the parent, at its upper edge.</summary>
    public static Node AlongTop(this Node node, float height, float inset = 0f, float left = 0f, float right = 0f)
    {
        var box = node.RequireBox();
        box.AnchorMinimum = new Vector2(0f, 1f);
        box.AnchorMaximum = Vector2.One;
        box.Pivot = new Vector2(0.5f, 1f);
        box.OffsetMinimum = new Vector2(left, -inset - height);
        box.OffsetMaximum = new Vector2(-right, -inset);
        return node;
    }

    /// <summary>As wide as the parent, at its lower edge.</summary>
    public static Node AlongBottom(this Node node, float height, float inset = 0f, float left = 0f, float right = 0f)
    {
        var box = node.RequireBox();
        box.AnchorMinimum = Vector2.Zero;
        box.AnchorMaximum = new Vector2(1f, 0f);
        box.Pivot = new Vector2(0.5f, 0f);
        box.OffsetMinimum = new Vector2(left, inset);
        box.OffsetMaximum = new Vector2(-right, inset + height);
        return node;
    }

    /// <summary>Changes sides where the player reads from the right. It comes last, when the place is settled.</summary>
    public static Node AtReadingSide(this Node node)
    {
        if (!Localization.ReadsFromRight) return node;
        var box = node.RequireBox();
        var (left, right) = (box.AnchorMinimum, box.AnchorMaximum);
        box.AnchorMinimum = left with { X = 1f - right.X };
        box.AnchorMaximum = right with { X = 1f - left.X };
        box.Pivot = box.Pivot with { X = 1f - box.Pivot.X };
        box.AnchoredPosition = box.AnchoredPosition with { X = -box.AnchoredPosition.X };
        return node;
    }

    /// <summary>Bars and switches fill from the side at which the player begins to read. Only for what looks alike from both sides.</summary>
    public static Node TurnedToReader(this Node node)
    {
        if (Localization.ReadsFromRight) node.LocalScale = node.LocalScale with { X = -1f };
        return node;
    }

    /// <summary>A picture and its words stay side by side in every language: the row begins where the player begins to read.</summary>
    public static Node InReadingOrder(this Node row)
    {
        foreach (var child in row.Children) child.AtReadingSide();
        return row;
    }

    /// <summary>Takes its share of the room that is left in a row or column.</summary>
    public static Node Flexible(this Node node, float width = 1f, float height = -1f)
    {
        var hint = node.Get<SizeHint>() ?? node.Add<SizeHint>();
        (hint.FlexibleWidth, hint.FlexibleHeight) = (width, height);
        return node;
    }

    /// <summary>Asks a row or column for this size.</summary>
    public static Node Preferring(this Node node, float width, float height)
    {
        if (node.Get<SizeHint>() is null) node.Add<SizeHint>();
        return node.Sized(width, height);
    }

    /// <summary>Keeps this size in a row or column, however little room there is.</summary>
    public static Node Fixed(this Node node, float width, float height)
    {
        node.Preferring(width, height);
        var hint = node.Get<SizeHint>()!;
        (hint.MinimumWidth, hint.MinimumHeight) = (width, height);
        return node;
    }

    public static Node With(this Node node, params ReadOnlySpan<Node> children)
    {
        foreach (var child in children) node.Add(child);
        return node;
    }
}
