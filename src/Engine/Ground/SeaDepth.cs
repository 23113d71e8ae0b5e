/*
 * Measures how far water lies from land and writes it to the second of four channels per texel.
 * Bake works on a grid of half the side length: it finds distances along rows, combines them
 * across rows into straight-line distances, blurs these and samples them back to full size. Each
 * stage needs the one before it finished, while its parallel rows write only their own cells.
 */
namespace Engine.Ground;

/// <summary>How far the nearest land is from every point of the water, up to four tiles, in soft steps.</summary>
internal static class SeaDepth
{
    /// <summary>In steps of two texels.</summary>
    private const int Farthest = 16;

    /// <summary>Reads the coast from the first channel and writes the second.</summary>
    public static void Bake(byte[] shapes, int side)
    {
        var half = side / 2;
        var along = new float[half * half];
        var depth = new float[half * half];
        Parallel.For(0, half, row => FindAlongRow(shapes, side, row, along.AsSpan(row * half, half)));
        Parallel.For(0, half, row => FindAcrossRows(along, half, row, depth.AsSpan(row * half, half)));
        // Each pass blurs sideways into along, then downwards back into depth, so the result ends
        // in depth and no blur overwrites its own input.
        for (var pass = 0; pass < 2; pass++)
        {
            Blur(depth, along, half, 1);
            Blur(along, depth, half, half);
        }

        Parallel.For(0, side, row =>
        {
            for (var column = 0; column < side; column++)
                shapes[(row * side + column) * 4 + 1] = (byte)Math.Min(255f, Sample(depth, half, column, row) / Farthest * 255f);
        });
    }

    private static void FindAlongRow(byte[] shapes, int side, int row, Span<float> distances)
    {
        // Larger than Farthest, so a row without land loses to the cap in FindAcrossRows.
        var steps = 99f;
        for (var column = 0; column < distances.Length; column++)
            distances[column] = steps = shapes[(row * 2 * side + column * 2) * 4] > 127 ? 0f : steps + 1f;
        steps = 99f;
        for (var column = distances.Length - 1; column >= 0; column--)
        {
            // Zero marks land from the first sweep: water, water, land, water turns from 100, 101,
            // 0, 1 into 2, 1, 0, 1.
            steps = distances[column] == 0f ? 0f : steps + 1f;
            distances[column] = Math.Min(steps, distances[column]);
        }
    }

    private static void FindAcrossRows(float[] along, int half, int row, Span<float> distances)
    {
        for (var column = 0; column < half; column++)
        {
            var least = (float)(Farthest * Farthest);
            // Rows further away can't beat the cap. Land 3 steps along a row 4 away gives 9 + 16,
            // so 5.
            for (var other = Math.Max(0, row - Farthest); other <= Math.Min(half - 1, row + Farthest); other++)
            {
                var distance = along[other * half + column];
                least = Math.Min(least, distance * distance + (other - row) * (other - row));
            }

            distances[column] = MathF.Sqrt(least);
        }
    }

    private static void Blur(float[] from, float[] to, int half, int step) => Parallel.For(0, half, row =>
    {
        for (var column = 0; column < half; column++)
        {
            var at = row * half + column;
            var place = step == 1 ? column : row;
            var sum = 0f;
            // At the border the edge cell repeats, so the sum still has seven values.
            for (var offset = -3; offset <= 3; offset++) sum += from[at + Math.Clamp(offset, -place, half - 1 - place) * step];
            to[at] = sum / 7f;
        }
    });

    private static float Sample(float[] depth, int half, int column, int row)
    {
        // Column 5 lands at 2.25, between cells 2 and 3. The upper limit keeps the right and lower
        // neighbours inside the grid.
        var x = Math.Clamp((column - 0.5f) * 0.5f, 0f, half - 1.001f);
        var y = Math.Clamp((row - 0.5f) * 0.5f, 0f, half - 1.001f);
        var at = (int)y * half + (int)x;
        var (right, down) = (x - (int)x, y - (int)y);
        var upper = depth[at] * (1f - right) + depth[at + 1] * right;
        var lower = depth[at + half] * (1f - right) + depth[at + half + 1] * right;
        return upper * (1f - down) + lower * down;
    }
}
