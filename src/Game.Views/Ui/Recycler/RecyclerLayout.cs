namespace Brambleholt.Ui;

/// <summary>How a list is laid out: cells in columns and rows, as wide and high as the largest entry in them.</summary>
public sealed record RecyclerLayout
{
    public ScrollDirection ScrollDirection { get; init; } = ScrollDirection.Vertical;

    public LayoutDirection LayoutDirection { get; init; } = LayoutDirection.LeftToRight;

    public TextAnchor ContentAlignment { get; init; } = TextAnchor.MiddleCenter;

    public TextAnchor ElementAlignment { get; init; } = TextAnchor.MiddleCenter;

    /// <summary>Columns of a list that scrolls up and down, rows of one that scrolls sideways.</summary>
    public int Cells { get; init; } = 1;

    public Insets Padding { get; init; }

    public Vector2 Spacing { get; init; }

    /// <summary>Views fill their cells.</summary>
    public bool ForceExpand { get; init; }

    /// <summary>The first column is the one on the right, and a list that scrolls sideways begins there.</summary>
    public bool ReadsFromRight { get; init; }

    public RecyclerLayoutData<TElement> Calculate<TElement>(IReadOnlyList<TElement> elements) where TElement : IRecyclerElement
    {
        if (elements.Count == 0) return RecyclerLayoutData<TElement>.Empty;
        var (columns, rows) = GetGridSize(elements.Count);
        var widths = new float[columns];
        var heights = new float[rows];
        for (var i = 0; i < elements.Count; i++)
        {
            var (column, row) = GetCell(i, columns, rows);
            widths[column] = Math.Max(widths[column], elements[i].Size.X);
            heights[row] = Math.Max(heights[row], elements[i].Size.Y);
        }

        var size = new Vector2(
            Padding.Horizontal + (columns - 1) * Spacing.X + widths.Sum(),
            Padding.Vertical + (rows - 1) * Spacing.Y + heights.Sum());
        var anchor = GetContentAnchor();
        var lefts = GetStarts(widths, Padding.Left - anchor.X * size.X, Spacing.X);
        var tops = GetStarts(heights, Padding.Top - (1f - anchor.Y) * size.Y, Spacing.Y);
        var placed = new RecyclerLayoutElement<TElement>[elements.Count];
        for (var i = 0; i < placed.Length; i++)
        {
            var (column, row) = GetCell(i, columns, rows);
            var cell = new Rect(lefts[column], -tops[row] - heights[row], widths[column], heights[row]);
            placed[i] = new RecyclerLayoutElement<TElement>(elements[i], ForceExpand ? cell : AlignInCell(cell, elements[i].Size), cell);
        }

        return new RecyclerLayoutData<TElement>(size, anchor, placed);
    }

    /// <summary>Fractions of a rectangle, from its lower left corner.</summary>
    public static Vector2 ToAnchor(TextAnchor alignment) => new((int)alignment % 3 * 0.5f, 1f - (int)alignment / 3 * 0.5f);

    /// <summary>Content hangs from the end at which scrolling begins.</summary>
    private Vector2 GetContentAnchor()
    {
        var anchor = ToAnchor(ContentAlignment);
        return ScrollDirection == ScrollDirection.Vertical ? anchor with { Y = 1f } : anchor with { X = ReadsFromRight ? 1f : 0f };
    }

    private (int Columns, int Rows) GetGridSize(int count)
    {
        var across = Math.Max(Cells, 1);
        var along = (count + across - 1) / across;
        return ScrollDirection == ScrollDirection.Vertical ? (across, along) : (along, across);
    }

    private (int Column, int Row) GetCell(int index, int columns, int rows)
    {
        var (column, row) = LayoutDirection == LayoutDirection.TopToBottom ? (index / rows, index % rows) : (index % columns, index / columns);
        return (ReadsFromRight ? columns - 1 - column : column, row);
    }

    private Rect AlignInCell(Rect cell, Vector2 size)
    {
        var corner = cell.Minimum + (cell.Size - size) * ToAnchor(ElementAlignment);
        return new Rect(corner.X, corner.Y, size.X, size.Y);
    }

    private static float[] GetStarts(float[] sizes, float first, float spacing)
    {
        var starts = new float[sizes.Length];
        for (var i = 0; i < starts.Length; i++)
        {
            starts[i] = first;
            first += sizes[i] + spacing;
        }

        return starts;
    }
}
