namespace Brambleholt.Ui;

/// <summary>An entry of a long list, which knows how large its view is.</summary>
public interface IRecyclerElement
{
    Vector2 Size { get; }
}

public enum ScrollDirection
{
    Horizontal = 0,
    Vertical = 1,
}

/// <summary>Whether a list fills its columns or its rows first.</summary>
public enum LayoutDirection
{
    TopToBottom = 0,
    LeftToRight = 1,
}

/// <summary>Where an entry goes, measured from the content's pivot.</summary>
public readonly record struct RecyclerLayoutElement<TElement>(TElement Element, Rect ElementRect, Rect CellRect)
{
    public bool IsVisible(Rect viewportRect) => ElementRect.Overlaps(viewportRect);
}

/// <summary>A list laid out: how large its content is, where it hangs, and where every entry goes.</summary>
public sealed record RecyclerLayoutData<TElement>(Vector2 Size, Vector2 Anchor, IReadOnlyList<RecyclerLayoutElement<TElement>> LayoutElements)
{
    public static RecyclerLayoutData<TElement> Empty { get; } = new(Vector2.Zero, Vector2.Zero, []);

    /// <summary>From the content's top left corner to the entry's, with y growing downwards.</summary>
    public Vector2 GetPositionRelativeToContentTopLeft(RecyclerLayoutElement<TElement> element)
    {
        var rect = element.ElementRect;
        return new Vector2(Anchor.X * Size.X + rect.Left, Size.Y * (1f - Anchor.Y) - rect.Top);
    }
}
