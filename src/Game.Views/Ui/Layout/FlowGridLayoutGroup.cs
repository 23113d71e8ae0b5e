/*
 * Lays out cells of equal size in a grid where either the columns or the rows are given and the
 * other number follows from the count of children. MeasureChildren reports the space for each
 * axis, and ArrangeChildren places the children row by row, from the same settings.
 */
namespace Brambleholt.Ui;

public enum ConstraintType
{
    FixedColumnCount = 0,
    FixedRowCount = 1,
}

/// <summary>Cells of one size in so many columns or rows. A last row that isn't full follows the alignment, as in a book of stamps.</summary>
public sealed class FlowGridLayoutGroup : Layout
{
    private Vector2 _cellSize = new(100f, 100f);
    private Vector2 _spacing;
    private ConstraintType _constraint;
    private int _constraintCount = 2;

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

    public ConstraintType Constraint
    {
        get => _constraint;
        set => Set(ref _constraint, value);
    }

    public int ConstraintCount
    {
        get => _constraintCount;
        // At least 1, because DivideUp divides by it.
        set => Set(ref _constraintCount, Math.Max(1, value));
    }

    protected override void MeasureChildren(Axis axis)
    {
        var isFixed = _constraint == (axis == Axis.Horizontal ? ConstraintType.FixedColumnCount : ConstraintType.FixedRowCount);
        // Seven children in three fixed columns count 3 across and 3 down. With cells of 100 and a
        // spacing of 10 that is 3 * 110 - 10 = 320, plus padding.
        var count = isFixed ? _constraintCount : DivideUp(LayoutChildren.Count, _constraintCount);
        var (cell, spacing) = axis == Axis.Horizontal ? (_cellSize.X, _spacing.X) : (_cellSize.Y, _spacing.Y);
        var size = (cell + spacing) * count + PaddingOf(axis) - spacing;
        SetTotals(axis, size, size, -1f);
    }

    protected override void ArrangeChildren(Axis axis)
    {
        var count = LayoutChildren.Count;
        if (count == 0) return;
        var perRow = _constraint == ConstraintType.FixedColumnCount ? _constraintCount : DivideUp(count, _constraintCount);
        // Fewer children than columns make the grid narrower, so that the alignment moves the
        // cells that exist: two children with three columns are placed as two.
        var columns = Math.Clamp(perRow, 1, count);
        var rows = DivideUp(count, columns);
        var isHorizontal = axis == Axis.Horizontal;
        var (cells, cell, spacing) = isHorizontal ? (columns, _cellSize.X, _spacing.X) : (rows, _cellSize.Y, _spacing.Y);
        var start = GetStartOffset(axis, cells * cell + (cells - 1) * spacing);
        var missing = rows * columns - count;
        for (var i = 0; i < count; i++)
        {
            var row = i / columns;
            // Only the last row is shifted, and only sideways. With 7 cells in 3 columns 2 are
            // missing, so an alignment of 0.5 moves the last cell by one whole place, into the
            // middle.
            var place = isHorizontal ? i % columns + (row + 1 == rows ? missing * AlignmentOf(axis) : 0f) : row;
            PlaceChild(LayoutChildren[i], axis, start + place * (cell + spacing), cell);
        }
    }

    private static int DivideUp(int count, int by) => (count + by - 1) / by;
}
