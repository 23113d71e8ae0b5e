/*
 * Computes a picture whose four channels hold four unrelated patterns in shades of grey: grass,
 * slabs, grain and stones. PaintPixel gets the same spot in two coordinates and asks one method
 * for each channel. What has to look upright or has a size of its own, such as blades and specks,
 * is laid out on screen cells, while slabs and stones follow the tile. Every value depends on the
 * position alone, so pixels can be computed in any order.
 */
namespace Engine.Host.Drawing.Ground;

/// <summary>Grass, slabs, grain and stones.</summary>
internal sealed class LandDetail() : DetailPicture(2048, 1024)
{
    protected override Vector4 PaintPixel(Vector2 screen, Vector2 tile) =>
        new(Grass(screen, tile), Slabs(tile), Grain(screen, tile), Stones(tile));

    /// <summary>A lawn mown in squares, with tufts and a few flowers.</summary>
    private static float Grass(Vector2 screen, Vector2 tile)
    {
        const float cellWidth = 12.5f, cellHeight = 10f;
        // The sum is taken before the & 1, so light and dark squares alternate like a chessboard:
        // tile (2.5, 3.1) gives 2 + 3 = 5, a dark one. Floor keeps this right below zero, where a
        // plain cast would round towards zero.
        var isLight = ((int)MathF.Floor(tile.X) + (int)MathF.Floor(tile.Y) & 1) == 0;
        var tone = (isLight ? 0.525f : 0.465f) + Noise(tile, 3) * 0.035f + Noise(tile, 9) * 0.06f;
        var (column, row) = ((int)(screen.X / cellWidth), (int)(screen.Y / cellHeight));
        // Blades and petals reach beyond the cell in which they stand, so the eight cells around
        // are asked too; otherwise they would be cut off at cell borders.
        for (var j = -1; j <= 1; j++)
        {
            for (var i = -1; i <= 1; i++)
            {
                // The wrapped cell only picks the random numbers, while the foot is placed with
                // the unwrapped one. So a plant at the seam looks the same from both sides, and
                // the layout repeats after 32 * 12.5 = 400 by 20 * 10 = 200 screen units.
                var (x, y) = (Wrap(column + i, 32), Wrap(row + j, 20));
                var kind = Chance(x, y + 500);
                var foot = new Vector2(
                    (column + i + 0.25f + 0.5f * Chance(x, y + 700)) * cellWidth,
                    (row + j + 0.3f + 0.4f * Chance(x, y + 900)) * cellHeight);
                var fromFoot = new Vector2(screen.X - foot.X, foot.Y - screen.Y);
                if (kind > 0.62f) tone += Tuft(fromFoot, 0.8f + 0.9f * (kind - 0.62f));
                else if (kind < 0.10f) tone = Flower(fromFoot, tone);
            }
        }

        return tone;
    }

    /// <summary>Three blades that bend outwards, and the shade at their foot.</summary>
    private static float Tuft(Vector2 at, float size)
    {
        var light = 0f;
        for (var blade = -1; blade <= 1; blade++)
        {
            // Runs from 0 at the foot to 1 at the tip. The outer blades are shorter, and their
            // middle line moves from 1.1 to 2.6 sizes sideways on the way up.
            var height = at.Y / ((blade == 0 ? 5f : 3.6f) * size);
            if (height is < 0f or > 1f) continue;
            var middle = blade * (1.1f + 1.5f * height * height) * size;
            var width = 0.75f * size * (1f - height) + 0.12f;
            // The brightest blade wins, so that crossing blades don't add up to a glaring spot.
            light = Math.Max(light, Maths.Clamp01((width - Math.Abs(at.X - middle)) * 2.5f + 0.5f) * (0.45f + 0.55f * height));
        }

        var shade = at.Y is < 0f and > -1.2f ? 0.05f * Maths.Clamp01(1.5f - Math.Abs(at.X) / 1.6f) * (1f + at.Y / 1.2f) : 0f;
        return light * 0.17f - shade;
    }

    private static float Flower(Vector2 at, float tone)
    {
        var distance = MathF.Sqrt(at.X * at.X + at.Y * at.Y * 2f);
        // The radius swings five times around the circle between 1.9 and 3.1, which makes five
        // petals. Beyond it the blend falls to 0 and the tone comes back unchanged.
        var petals = 2.5f + 0.6f * MathF.Cos(MathF.Atan2(at.Y * 1.5f, at.X) * 5f);
        return distance < 0.8f ? 0.72f : tone + (1f - tone) * Maths.Clamp01((petals - distance) * 2f + 0.5f);
    }

    /// <summary>Three rows a tile, each slab with a tone of its own, a light upper edge and dark joints.</summary>
    private static float Slabs(Vector2 tile)
    {
        // Odd rows are shifted by half a slab. Tile (0.7, 0.4) lies in row 1; along is 2.1 + 0.5 =
        // 2.6, so it is column 2, at x = 0.6 and y = 0.2 within the slab, and the nearest edge is
        // 0.2 away.
        var row = (int)MathF.Floor(tile.Y * 3f);
        var along = tile.X * 3f + (row & 1) * 0.5f;
        var column = (int)MathF.Floor(along);
        var (x, y) = (along - column, tile.Y * 3f - row);
        var edge = Math.Min(Math.Min(x, 1f - x), Math.Min(y, 1f - y));
        var tone = 0.5f + (Chance(Wrap(column, 3 * Period), Wrap(row, 3 * Period) + 77) - 0.5f) * 0.16f + Noise(tile, 12) * 0.05f;
        tone += 0.05f * Step(0.1f, 0.05f, Math.Min(x, y));
        // Comes last, so that the joint also covers the light edge added just before.
        return tone + (0.3f - tone) * Step(0.045f, 0.02f, edge);
    }

    /// <summary>Ripples and specks, for sand, snow, dry grass and mud.</summary>
    private static float Grain(Vector2 screen, Vector2 tile)
    {
        var tone = 0.5f + Noise(tile, 2) * 0.22f + Noise(tile, 6) * 0.12f;
        var ripple = MathF.Sin((screen.Y / WorldHeight * 22f + 0.9f * (Noise(tile + new Vector2(2.5f, 0f), 2) + 0.5f)) * MathF.Tau);
        tone += 0.035f * ripple * (Noise(tile, 1) + 0.5f);
        var (column, row) = ((int)(screen.X / 5f), (int)(screen.Y / 4f));
        var speck = Chance(column, row + 4000);
        // Few cells have a speck: above 0.94 it is light, below that dark. A value of 0.98 gives a
        // radius of 0.9 + 0.1 * 4 = 1.3, which stays within its cell of 5 by 4, so no neighbours
        // are asked here.
        if (speck <= 0.88f) return tone;
        var at = screen - new Vector2((column + 0.5f) * 5f, (row + 0.5f) * 4f);
        var distance = MathF.Sqrt(at.X * at.X + at.Y * at.Y * 2.5f);
        return tone + (speck > 0.94f ? 0.16f : -0.15f) * Maths.Clamp01((0.9f + (speck - 0.88f) * 4f - distance) * 1.6f);
    }

    private static float Stones(Vector2 tile)
    {
        var (nearest, second, tone, way) = FindCell(tile * 2.5f, 10, 0.7f);
        var stone = 0.5f + (tone - 0.5f) * 0.2f + 0.1f * Math.Clamp(way.X + way.Y, -0.6f, 0.6f) + Noise(tile, 8) * 0.08f;
        // Where the two nearest cells are almost equally far away runs the border between two
        // stones; there the tone goes four fifths of the way to the dark 0.27.
        return stone + (0.27f - stone) * Step(0.1f, 0.03f, second - nearest) * 0.8f;
    }
}
