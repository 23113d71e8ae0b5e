namespace Atelier.Baking;

/// <summary>What the rays of a picture have met, and the picture that comes of it.</summary>
internal sealed class Film(Frame frame)
{
    private const int RaysAcross = Block.RaysAcross;

    private static readonly Vector4 Ink = new(0.75f, 0.9f, 0.8f, 0f);

    /// <summary>In rows; nothing where there is nothing to be seen.</summary>
    private readonly Block?[] _blocks = new Block[frame.BlocksAcross * frame.BlocksDown];

    public void Add(Block block) => _blocks[block.Top / Block.Size * frame.BlocksAcross + block.Left / Block.Size] = block;

    public void ForEachBlock(Action<Block> work) =>
        Parallel.For(0, _blocks.Length, i =>
        {
            if (_blocks[i] is { } block) work(block);
        });

    /// <summary>What the ray through the middle of a pixel met.</summary>
    public Seen MiddleOf(int x, int y) => BlockAt(x, y) is { } block ? block[x % Block.Size, y % Block.Size].Middle : Seen.Nothing;

    public Light LightAt(int x, int y) => BlockAt(x, y) is { } block ? block[x % Block.Size, y % Block.Size].Light : default;

    /// <param name="outline">How dark lines are around things.</param>
    /// <param name="mirrored">Takes the same picture with the light from the other side, if there is one.</param>
    public PixelImage Develop(float outline, PixelImage? mirrored)
    {
        var image = PixelImage.Blank(frame.Width, frame.Height);
        ForEachBlock(block =>
        {
            for (var y = block.Top; y < Math.Min(block.Top + Block.Size, frame.Height); y++)
            {
                for (var x = block.Left; x < Math.Min(block.Left + Block.Size, frame.Width); x++)
                {
                    var middle = MiddleOf(x, y);
                    var colors = HasOneColor(x, y) ? (middle.Color.ToVector(), middle.Mirrored.ToVector()) : Mix(x, y, outline);
                    Put(image, x, y, colors.Item1);
                    if (mirrored is not null) Put(mirrored, x, y, colors.Item2);
                }
            }
        });
        ForEachBlock(static block => block.GiveBack());
        return image;
    }

    private static void Put(PixelImage image, int x, int y, Vector4 color)
    {
        color += new Vector4(0.5f, 0.5f, 0.5f, 0f);
        var pixel = image.Pixels.AsSpan((y * image.Width + x) * 4, 4);
        (pixel[0], pixel[1], pixel[2], pixel[3]) = ((byte)color.X, (byte)color.Y, (byte)color.Z, (byte)color.W);
    }

    private bool HasOneColor(int x, int y) =>
        !(HasRays(x, y) || HasRays(x - 1, y) || HasRays(x + 1, y) || HasRays(x, y - 1) || HasRays(x, y + 1));

    /// <summary>Premultiplied: the sum over the rays that met something, shared among all.</summary>
    private (Vector4 Color, Vector4 Mirrored) Mix(int x, int y, float outline)
    {
        var (sum, mirrored) = (Vector4.Zero, Vector4.Zero);
        for (var ray = 0; ray < Block.RaysPerPixel; ray++)
        {
            var (rayX, rayY) = (x * RaysAcross + ray % RaysAcross, y * RaysAcross + ray / RaysAcross);
            var seen = SeenBy(rayX, rayY);
            var edge = seen.Color.Opacity < 255 ? 0f : outline * Edge(seen.Depth, rayX, rayY);
            sum += Draw(seen.Color, edge);
            mirrored += Draw(seen.Mirrored, edge);
        }

        return (sum / Block.RaysPerPixel, mirrored / Block.RaysPerPixel);
    }

    private static Vector4 Draw(Tint tint, float edge)
    {
        var color = tint.ToVector();
        return color - color * Ink * edge;
    }

    /// <summary>1 where the object ends, less where one part stands clearly before another.</summary>
    private float Edge(float depth, int rayX, int rayY)
    {
        const int reach = RaysAcross * 2 / 3;
        var edge = 0f;
        foreach (var (aside, down) in (ReadOnlySpan<(int, int)>)[(reach, 0), (-reach, 0), (0, reach), (0, -reach)])
        {
            var behind = SeenBy(rayX + aside, rayY + down).Depth;
            if (behind - depth > 0.30f) edge = behind >= Seen.Nowhere ? 1f : Math.Max(edge, 0.6f);
        }

        return edge;
    }

    private Seen SeenBy(int rayX, int rayY)
    {
        // Rays may lie right outside of the picture.
        var (x, y) = ((rayX + RaysAcross) / RaysAcross - 1, (rayY + RaysAcross) / RaysAcross - 1);
        if (BlockAt(x, y) is not { } block) return Seen.Nothing;
        var (column, row) = (x % Block.Size, y % Block.Size);
        return block.HasRays(column, row)
            ? block.Rays(column, row)[(rayY - y * RaysAcross) * RaysAcross + rayX - x * RaysAcross]
            : block[column, row].Middle;
    }

    private bool HasRays(int x, int y) => BlockAt(x, y)?.HasRays(x % Block.Size, y % Block.Size) ?? false;

    private Block? BlockAt(int x, int y)
    {
        if (x < 0 || y < 0) return null;
        var (column, row) = (x / Block.Size, y / Block.Size);
        return column < frame.BlocksAcross && row < frame.BlocksDown ? _blocks[row * frame.BlocksAcross + column] : null;
    }
}
