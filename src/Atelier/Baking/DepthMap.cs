namespace Atelier.Baking;

/// <summary>How far each ray got before it met something. Blocks of rays that never met anything take no memory.</summary>
internal sealed class DepthMap(int blocksAcross, int blocksDown, int blockSize)
{
    public const float Nothing = 1e9f;

    private readonly float[]?[] _blocks = new float[blocksAcross * blocksDown][];

    /// <summary>Of one block, row by row.</summary>
    public float[] Open(int block)
    {
        var depths = new float[blockSize * blockSize];
        Array.Fill(depths, Nothing);
        return _blocks[block] = depths;
    }

    public bool IsEmpty(int block) => _blocks[block] is null;

    public float At(int x, int y)
    {
        if (x < 0 || y < 0 || x >= blocksAcross * blockSize || y >= blocksDown * blockSize) return Nothing;
        return _blocks[y / blockSize * blocksAcross + x / blockSize]?[y % blockSize * blockSize + x % blockSize] ?? Nothing;
    }

    /// <summary>1 where the object ends, less where one part stands clearly before another.</summary>
    /// <param name="reach">How wide the edge is, in rays.</param>
    public float Edge(int x, int y, int reach)
    {
        var own = At(x, y);
        var edge = 0f;
        foreach (var (aside, down) in (ReadOnlySpan<(int, int)>)[(reach, 0), (-reach, 0), (0, reach), (0, -reach)])
        {
            var behind = At(x + aside, y + down);
            if (behind - own > 0.30f) edge = behind >= Nothing ? 1f : Math.Max(edge, 0.6f);
        }

        return edge;
    }
}
