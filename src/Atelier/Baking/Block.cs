using System.Collections.Concurrent;

namespace Atelier.Baking;

/// <summary>
/// A small square of a picture in the making. There are thousands, and the moments of what moves need them again and again:
/// to use old memory takes much less time than to get new.
/// </summary>
internal sealed class Block
{
    /// <summary>Pixels along its side.</summary>
    public const int Size = 8;

    /// <summary>Rays along the side of a pixel that one alone can't speak for.</summary>
    public const int RaysAcross = 3;
    public const int RaysPerPixel = RaysAcross * RaysAcross;

    private static readonly ConcurrentBag<Block> Spare = [];

    private readonly Glimpse[] _glimpses = new Glimpse[Size * Size];
    private Seen[]? _rays;
    private ulong _pixelsWithRays;

    private Block(Beam beam) => Beam = beam;

    public int Left { get; private set; }

    public int Top { get; private set; }

    public Beam Beam { get; private set; }

    /// <summary>By the pixel's place in the block.</summary>
    public ref Glimpse this[int x, int y] => ref _glimpses[y * Size + x];

    /// <summary>Every pixel has to be looked at before it is asked for.</summary>
    public static Block Take(int left, int top, Beam beam)
    {
        if (!Spare.TryTake(out var block)) block = new Block(beam);
        (block.Left, block.Top, block.Beam, block._pixelsWithRays) = (left, top, beam, 0);
        return block;
    }

    public void GiveBack() => Spare.Add(this);

    public bool HasRays(int x, int y) => (_pixelsWithRays >> (y * Size + x) & 1) != 0;

    /// <summary>What each ray of a pixel met, if one wasn't enough.</summary>
    public Span<Seen> Rays(int x, int y) => _rays.AsSpan((y * Size + x) * RaysPerPixel, RaysPerPixel);

    public Span<Seen> AddRays(int x, int y)
    {
        _rays ??= new Seen[Size * Size * RaysPerPixel];
        _pixelsWithRays |= 1UL << (y * Size + x);
        return Rays(x, y);
    }
}

/// <summary>What the ray through the middle of a pixel met.</summary>
/// <param name="Start">How far all rays of the pixel surely get.</param>
internal readonly record struct Glimpse(float Start, Seen Middle, Light Light);
