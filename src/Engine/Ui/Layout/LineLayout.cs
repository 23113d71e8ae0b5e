/*
 * Sums the children's sizes along the line and takes the largest across it, then hands out the
 * room in the same two ways. Along the line children grow together from minimum to preferred, and
 * what is left goes out by flexible share. Across it each child is sized and aligned on its own.
 * Row and Column differ only in the axis they pass.
 */
namespace Engine.Ui;

/// <summary>Children in one line. Room beyond what they prefer goes to the flexible ones, or to all when they are made to fill.</summary>
public abstract class LineLayout(Axis line) : Layout
{
    private float _spacing;
    private bool _fillsWidth;
    private bool _reversed;

    public float Spacing
    {
        get => _spacing;
        set => Set(ref _spacing, value);
    }

    public bool FillsWidth
    {
        get => _fillsWidth;
        set => Set(ref _fillsWidth, value);
    }

    public bool Reversed
    {
        get => _reversed;
        set => Set(ref _reversed, value);
    }

    protected override void MeasureChildren(Axis axis)
    {
        var minimum = 0f;
        var preferred = 0f;
        var flexible = 0f;
        foreach (var child in LayoutChildren)
        {
            var size = SizesOf(child, axis);
            if (axis == line)
            {
                minimum += size.Minimum + _spacing;
                preferred += size.Preferred + _spacing;
                flexible += size.Flexible;
            }
            else
            {
                minimum = Math.Max(minimum, size.Minimum);
                preferred = Math.Max(preferred, size.Preferred);
                flexible = Math.Max(flexible, size.Flexible);
            }
        }

        // Each child added a gap, but the last has none after it: three children with a spacing of
        // 10 keep 20.
        var lastGap = axis == line && LayoutChildren.Count > 0 ? _spacing : 0f;
        SetTotals(axis, minimum - lastGap + PaddingOf(axis), preferred - lastGap + PaddingOf(axis), flexible);
    }

    protected override void ArrangeChildren(Axis axis)
    {
        if (axis == line) ArrangeAlong(axis);
        else ArrangeAcross(axis);
    }

    private void ArrangeAlong(Axis axis)
    {
        // Totals are renewed here because the getters below, once measured in a layout step, only
        // return what was stored last.
        MeasureChildren(axis);
        var room = axis == Axis.Horizontal ? Box.Rect.Width : Box.Rect.Height;
        var (minimum, preferred, flexible) = (GetMinimum(axis), GetPreferred(axis), GetFlexible(axis));
        // With a minimum of 100, a preferred size of 200 and room for 150 this is 0.5, so each
        // child stands halfway between its own two sizes. Equal totals would divide by zero and
        // count as 1.
        var towardsPreferred = preferred > minimum ? Maths.Clamp01((room - minimum) / (preferred - minimum)) : 1f;
        var spare = Math.Max(0f, room - preferred);
        // Flexible children use up the spare room, which leaves nothing to align.
        var position = GetStartOffset(axis, (flexible > 0f ? room : Math.Min(preferred, room)) - PaddingOf(axis));
        for (var i = 0; i < LayoutChildren.Count; i++)
        {
            var child = LayoutChildren[_reversed ? LayoutChildren.Count - 1 - i : i];
            var size = SizesOf(child, axis);
            var length = Maths.Lerp(size.Minimum, size.Preferred, towardsPreferred);
            // A spare 60 between shares of 1 and 2 adds 20 and 40.
            if (flexible > 0f) length += spare * size.Flexible / flexible;
            PlaceChild(child, axis, position, length);
            position += length + _spacing;
        }
    }

    private void ArrangeAcross(Axis axis)
    {
        var room = (axis == Axis.Horizontal ? Box.Rect.Width : Box.Rect.Height) - PaddingOf(axis);
        foreach (var child in LayoutChildren)
        {
            var size = SizesOf(child, axis);
            // Takes the room there is, within the child's own limits: 20 to 80 gives 50 in a room
            // of 50, and 80 in one of 200.
            var length = size.Flexible > 0f ? room : Math.Clamp(room, Math.Min(size.Minimum, size.Preferred), size.Preferred);
            PlaceChild(child, axis, GetStartOffset(axis, length), length);
        }
    }

    private (float Minimum, float Preferred, float Flexible) SizesOf(Node child, Axis axis)
    {
        var flexible = LayoutSizes.GetFlexible(child, axis);
        // Filling concerns widths in a column too, where any share above 0 means the full width.
        return (LayoutSizes.GetMinimum(child, axis), LayoutSizes.GetPreferred(child, axis), _fillsWidth && axis == Axis.Horizontal ? Math.Max(1f, flexible) : flexible);
    }
}

/// <summary>Children side by side.</summary>
public class Row() : LineLayout(Axis.Horizontal);

/// <summary>Children one below the other.</summary>
public class Column() : LineLayout(Axis.Vertical);
