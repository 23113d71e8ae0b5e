/*
 * Finds labels whose letters lie on each other, by working out where the text stands within its
 * box. FindOverlaps takes the running, non-empty texts below a node and compares each pair once;
 * GetPlace gives it their rectangles in the world, cut by the clips around them. A text that is
 * clipped away has an empty place and is left out.
 */
using Brambleholt.Support;
using Brambleholt.Ui;

namespace Brambleholt.Tests;

/// <summary>Where the letters of labels really are, whatever the size of their boxes.</summary>
internal static class SeenTexts
{
    /// <summary>In parts of a letter's height: lines have some air above and below.</summary>
    private const float Air = 0.3f;

    /// <summary>Every two texts that lie on each other.</summary>
    public static IEnumerable<string> FindOverlaps(Node root)
    {
        (string Text, Rect Place)[] texts =
        [
            .. root.AllBelow<OMBText>().Where(text => text.IsRunning && text.Text.Length > 0).Select(text => (text.Text, GetPlace(text))).Where(seen => seen.Item2.Width > 0f),
        ];
        for (var i = 0; i < texts.Length; i++)
        {
            for (var k = i + 1; k < texts.Length; k++)
            {
                var common = texts[i].Place.Intersect(texts[k].Place);
                // The common part has to be larger than this both across and upwards. With heights
                // of 20 and 30 it is 20 * 0.3 = 6, so lines that only share their air don't count.
                var air = Math.Min(texts[i].Place.Height, texts[k].Place.Height) * Air;
                if (common.Width > air && common.Height > air) yield return $"'{texts[i].Text}' and '{texts[k].Text}' overlap";
            }
        }
    }

    private static Rect GetPlace(OMBText text)
    {
        var box = text.Node.RequireBox().Rect;
        // Measured with the lines broken at the box's width, and never taken as larger than the
        // box.
        var size = Vector2.Min(text.Measure(box.Width), box.Size);
        // The anchor counts row by row, three to a row, from the top left. Number 5 gives column 2
        // and row 1, so 1 and 0.5: at the right edge, halfway down.
        var (column, row) = ((int)text.Anchor % 3 * 0.5f, (int)text.Anchor / 3 * 0.5f);
        // The free room is shared out by these parts. As y grows upwards, the text's height is
        // taken off as well to reach its lower corner.
        var corner = new Vector2(box.Left + (box.Width - size.X) * column, box.Top - (box.Height - size.Y) * row - size.Y);
        var (lower, upper) = (Vector2.Transform(corner, text.Node.World), Vector2.Transform(corner + size, text.Node.World));
        var place = Rect.FromEdges(lower.X, lower.Y, upper.X, upper.Y);
        // Begins at the text's own node and goes up to the root, so nested clips all take their
        // part away.
        for (var node = text.Node; node is not null; node = node.Parent)
            if (node.Get<BoxClip>() is not null) place = place.Intersect(node.RequireBox().GetWorldSpaceRect());
        return place.Height > 0f ? place : default;
    }
}
