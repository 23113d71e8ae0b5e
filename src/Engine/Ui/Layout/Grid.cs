/*
 * Measures and places children in equal cells, whatever sizes the children ask for. Widths must be
 * settled first: the height is counted in rows, and the rows follow from how many columns fit the
 * box's width. Measuring and arranging both work on the children that the base class has just
 * collected.
 */
namespace Engine.Ui;

/// <summary>Children in cells of one size, row by row, as many to a row as fit or as are asked for.</summary>
public class Grid : Layout
{
    private Vector2 _cellSize = new(100f, 100f);
    private Vector2 _spacing;
    private int _columns;

    public Vector2 CellSize
    {
        get => _cellSize;
        set => Set(ref _cellSize, value);
    }

    public Vector2 Spacing
    {
        get => _spacing;
        set => Set(ref _spacing, value);
    }

    /// <summary>0 takes as many as fit the width.</summary>
    public int Columns
    {
        get => _columns;
        set => Set(ref _columns, value);
    }

    /// <summary>
    /// The last cell needs no gap, so one spacing is added to the room: 320 wide with cells of 100
    /// and gaps of 10 gives 330 / 110 = 3. The 0.001 keeps rounding from losing a column that fits
    /// exactly, and at least 1 keeps the row divisions valid.
    /// </summary>
    private int ColumnCount =>
        _columns > 0
            ? _columns
            : Math.Max(1, (int)((Box.Rect.Width - Padding.Horizontal + _spacing.X + 0.001f) / (_cellSize.X + _spacing.X)));

    protected override void MeasureChildren(Axis axis)
    {
        if (axis == Axis.Horizontal)
        {
            // Without a fixed count the least is one cell and the wish is all children in one row.
            var columns = _columns > 0 ? _columns : Math.Max(1, LayoutChildren.Count);
            var one = Length(1, _cellSize.X, _spacing.X);
            SetTotals(
                axis,
                (_columns > 0 ? Length(columns, _cellSize.X, _spacing.X) : one) + Padding.Horizontal,
                Length(columns, _cellSize.X, _spacing.X) + Padding.Horizontal,
                -1f);
            return;
        }

        // Rounds up: 7 children in 3 columns make (7 + 2) / 3 = 3 rows.
        var rows = (LayoutChildren.Count + ColumnCount - 1) / ColumnCount;
        var height = Length(rows, _cellSize.Y, _spacing.Y) + Padding.Vertical;
        SetTotals(axis, height, height, -1f);
    }

    protected override void ArrangeChildren(Axis axis)
    {
        var columns = ColumnCount;
        // A single unfilled row is aligned by the cells it really has.
        var used = Math.Min(columns, LayoutChildren.Count);
        var rows = (LayoutChildren.Count + columns - 1) / columns;
        var start = axis == Axis.Horizontal
            ? GetStartOffset(axis, Length(used, _cellSize.X, _spacing.X))
            : GetStartOffset(axis, Length(rows, _cellSize.Y, _spacing.Y));
        for (var i = 0; i < LayoutChildren.Count; i++)
        {
            if (axis == Axis.Horizontal) PlaceChild(LayoutChildren[i], axis, start + i % columns * (_cellSize.X + _spacing.X), _cellSize.X);
            else PlaceChild(LayoutChildren[i], axis, start + i / columns * (_cellSize.Y + _spacing.Y), _cellSize.Y);
        }
    }

    private static float Length(int count, float cell, float gap) => count == 0 ? 0f : count * (cell + gap) - gap;
}
