using System.Runtime.CompilerServices;
using Engine.Ground;

namespace Engine.Host.Drawing.Ground;

/// <summary>A picture in several sizes; width and height are those of the first, the largest.</summary>
internal sealed record DetailSizes(int Width, int Height, int Count)
{
    /// <summary>All sizes together need less than half as much again as the first.</summary>
    public byte[] Pixels { get; } = new byte[Width * Height * 6];
}

/// <summary>
/// Fine detail that repeats over the land or the sea: four grey pictures in the channels of one. They are laid out as the
/// screen shows them, so that tufts of grass stand upright, and cover 400 × 200 units of the world.
/// </summary>
internal abstract class DetailPicture(int width, int height)
{
    public const int WorldWidth = 400;
    public const int WorldHeight = 200;

    /// <summary>Tiles after which everything repeats, along both of the island's axes.</summary>
    protected const int Period = 4;

    /// <summary>The picture and all its halves, one after the other: the driver would take far longer to make them.</summary>
    /// <param name="shrink">So many times smaller than it is at its finest.</param>
    public DetailSizes PaintSizes(int shrink)
    {
        var size = Paint(width / shrink, height / shrink);
        var sizes = new DetailSizes(size.Width, size.Height, BitOperations.Log2((uint)Math.Max(size.Width, size.Height)) + 1);
        size.Bytes.CopyTo(sizes.Pixels);
        for (var (i, written) = (1, size.Bytes.Length); i < sizes.Count; i++, written += size.Bytes.Length)
        {
            size = PixelScaling.Halve(size);
            size.Bytes.CopyTo(sizes.Pixels.AsSpan(written));
        }

        return sizes;
    }

    private PixelImage Paint(int columns, int rows)
    {
        var image = PixelImage.Blank(columns, rows);
        Parallel.For(0, rows, row => PaintRow(image, row));
        return image;
    }

    private void PaintRow(PixelImage image, int row)
    {
        for (var column = 0; column < image.Width; column++)
        {
            var screen = new Vector2((column + 0.5f) / image.Width * WorldWidth, (row + 0.5f) / image.Height * WorldHeight);
            var tile = new Vector2(screen.X / 100f + screen.Y / 50f, screen.Y / 50f - screen.X / 100f);
            var pixel = PaintPixel(screen, tile);
            var at = (row * image.Width + column) * 4;
            for (var channel = 0; channel < 4; channel++) image.Pixels[at + channel] = (byte)(Maths.Clamp01(pixel[channel]) * 255f);
        }
    }

    /// <summary>A pixel by its place in world units, downwards, and in tiles.</summary>
    protected abstract Vector4 PaintPixel(Vector2 screen, Vector2 tile);

    /// <summary>Soft noise of so many bumps a tile, from −0.5 to 0.5.</summary>
    protected static float Noise(Vector2 tile, int bumps) =>
        LatticeNoise.Smooth(tile.X * bumps, tile.Y * bumps, bumps * Period) - 0.5f;

    protected static float Chance(int x, int y) => LatticeNoise.At(x, y);

    protected static int Wrap(int value, int period) => LatticeNoise.Wrap(value, period);

    /// <summary>From 0 at <paramref name="from"/> to 1 at <paramref name="to"/>, without corners.</summary>
    protected static float Step(float from, float to, float value)
    {
        var t = Maths.Clamp01((value - from) / (to - from));
        return t * t * (3f - 2f * t);
    }

    /// <summary>Distances to the nearest and the second nearest of scattered points, which cell it is, and the way there.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    protected static (float Nearest, float Second, float Tone, Vector2 Way) FindCell(Vector2 place, int period, float spread)
    {
        var (column, row) = ((int)MathF.Floor(place.X), (int)MathF.Floor(place.Y));
        var (nearest, second, tone, way) = (9f, 9f, 0f, Vector2.Zero);
        for (var j = -1; j <= 1; j++)
        {
            for (var i = -1; i <= 1; i++)
            {
                var (x, y) = (Wrap(column + i, period), Wrap(row + j, period));
                var offset = new Vector2(Chance(x, y + 1300), Chance(x, y + 1500)) * spread + new Vector2((1f - spread) * 0.5f);
                var toPoint = new Vector2(column + i, row + j) + offset - place;
                var distance = toPoint.LengthSquared();
                if (distance < nearest) (nearest, second, tone, way) = (distance, nearest, Chance(x, y + 1700), toPoint);
                else second = Math.Min(second, distance);
            }
        }

        return (MathF.Sqrt(nearest), MathF.Sqrt(second), tone, way);
    }
}
