/*
 * Works out places and texture coordinates for the pictures that one plain quad cannot show, and
 * hands them to the pen. It keeps no state: Picture chooses the method and passes the box. Texture
 * coordinates are shares of the sprite from 0 to 1, counted from the lower left, and go past that
 * range only for the bleed around a frame.
 */
namespace Engine.Ui;

/// <summary>The quads of frames, repeated and partly filled pictures.</summary>
internal static class PictureShapes
{
    /// <summary>Corners keep their size, edges stretch along one axis, the middle along both. Shrinks when the box is too small.</summary>
    public static void Sliced(Pen pen, Sprite sprite, Rect rect)
    {
        var size = sprite.Size;
        var border = sprite.Border;
        var bleed = sprite.Bleed;
        // One factor serves both axes, so corners shrink without being distorted. Borders of 20
        // and 20 in a width of 30 give 0.75: each corner is 15 wide and nothing is left for the
        // middle.
        var fit = Math.Min(1f, Math.Min(Fit(rect.Width, border.Horizontal), Fit(rect.Height, border.Vertical)));
        Span<float> x = [rect.Left - bleed.Left * fit, rect.Left + border.Left * fit, rect.Right - border.Right * fit, rect.Right + bleed.Right * fit];
        Span<float> y = [rect.Bottom - bleed.Bottom * fit, rect.Bottom + border.Bottom * fit, rect.Top - border.Top * fit, rect.Top + bleed.Top * fit];
        // The borders are not scaled by fit here, so a shrunken corner still shows its whole part
        // of the sprite.
        Span<float> u = [-bleed.Left / size.X, border.Left / size.X, 1f - border.Right / size.X, 1f + bleed.Right / size.X];
        Span<float> v = [-bleed.Bottom / size.Y, border.Bottom / size.Y, 1f - border.Top / size.Y, 1f + bleed.Top / size.Y];
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                // Leaves out cells without area, such as a side with neither border nor bleed, or
                // the middle of a shrunken frame.
                if (x[column + 1] <= x[column] || y[row + 1] <= y[row]) continue;
                pen.Quad(
                    sprite,
                    Rect.FromEdges(x[column], y[row], x[column + 1], y[row + 1]),
                    Color8.White,
                    Rect.FromEdges(u[column], v[row], u[column + 1], v[row + 1]));
            }
        }
    }

    public static void Tiled(Pen pen, Sprite sprite, Rect rect)
    {
        var size = sprite.Size;
        // The size is the step of both loops; at zero they would never end.
        if (size.X < 1f || size.Y < 1f) return;
        for (var y = rect.Bottom; y < rect.Top; y += size.Y)
        {
            for (var x = rect.Left; x < rect.Right; x += size.X)
            {
                // The last tile is cut, not squeezed: 100 filled with tiles of 40 ends in one 20
                // wide that shows half the sprite.
                var width = Math.Min(size.X, rect.Right - x);
                var height = Math.Min(size.Y, rect.Top - y);
                pen.Quad(sprite, new Rect(x, y, width, height), Color8.White, new Rect(0f, 0f, width / size.X, height / size.Y));
            }
        }
    }

    public static void Filled(Pen pen, Sprite sprite, Rect rect, FillMethod method, float amount)
    {
        if (amount <= 0f) return;
        if (method == FillMethod.Radial)
        {
            Radial(pen, sprite, rect, amount);
            return;
        }

        var uv = method == FillMethod.Horizontal ? new Rect(0f, 0f, amount, 1f) : new Rect(0f, 0f, 1f, amount);
        pen.Quad(sprite, new Rect(rect.X, rect.Y, uv.Width * rect.Width, uv.Height * rect.Height), Color8.White, uv);
    }

    /// <summary>A slice of a pie that starts at the top, clockwise; made of wedges that end at the corners.</summary>
    private static void Radial(Pen pen, Sprite sprite, Rect rect, float amount)
    {
        ReadOnlySpan<float> stops = [0f, 0.125f, 0.25f, 0.375f, 0.5f, 0.625f, 0.75f, 0.875f, 1f];
        // The corners lie at the odd eighths, so no wedge reaches across one. An amount of 0.3
        // makes three wedges, the last from 0.25 to 0.3.
        for (var i = 0; i + 1 < stops.Length && stops[i] < amount; i++)
        {
            var center = Corner(rect, new Vector2(0.5f));
            pen.Quad(sprite, center, Corner(rect, Edge(stops[i])), Corner(rect, Edge(Math.Min(stops[i + 1], amount))), center);
        }
    }

    private static Vertex Corner(Rect rect, Vector2 uv) => new(rect.Minimum + uv * rect.Size, uv, Color8.White);

    /// <summary>Where a hand that started at the top and turned clockwise meets the edge of the unit square.</summary>
    private static Vector2 Edge(float turn)
    {
        var angle = turn * MathF.Tau;
        var direction = new Vector2(MathF.Sin(angle), MathF.Cos(angle));
        // Dividing by the longer part pushes the direction out to the square: an eighth of a turn
        // gives (1, 1), a quarter (1, 0.5).
        return new Vector2(0.5f) + direction * (0.5f / Math.Max(Math.Abs(direction.X), Math.Abs(direction.Y)));
    }

    private static float Fit(float room, float border) => border > 0f ? Math.Max(0f, room) / border : 1f;
}
