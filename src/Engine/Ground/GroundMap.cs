namespace Engine.Ground;

/// <summary>
/// An island's ground, tile by tile: u grows to the lower right of the screen, v to the lower left. All that is seen of it
/// follows from these few bytes. Around the tiles lies a margin of sea.
/// </summary>
public sealed class GroundMap
{
    public const int Margin = 8;

    private readonly Soil[] _soils;
    private readonly Paving[] _pavings;
    private readonly bool[] _closed;

    public GroundMap(int width, int height)
    {
        Width = width;
        Height = height;
        Side = Math.Max(width, height) + Margin * 2;
        _soils = new Soil[Side * Side];
        _pavings = new Paving[Side * Side];
        _closed = new bool[Side * Side];
    }

    public static readonly Vector3 WarmStone = new(0.950f, 0.800f, 0.690f);

    public SeaLook Sea { get; init; } = SeaLook.Mild;

    /// <summary>Of the plaza's slabs.</summary>
    public Vector3 PlazaColor { get; init; } = WarmStone;

    public int Width { get; }

    public int Height { get; }

    /// <summary>Tiles along each side of the square that is drawn, margins included.</summary>
    public int Side { get; }

    /// <summary>A tile looks different now. Coasts stay as they are once the ground has been seen.</summary>
    public event Action<int, int>? Changed;

    public Soil this[int u, int v]
    {
        get => _soils[IndexOf(u, v)];
        set => Set(_soils, u, v, value);
    }

    public Paving GetPaving(int u, int v) => _pavings[IndexOf(u, v)];

    public void SetPaving(int u, int v, Paving paving) => Set(_pavings, u, v, paving);

    /// <summary>Land that doesn't belong to the park yet lies in the shade.</summary>
    public bool IsClosed(int u, int v) => _closed[IndexOf(u, v)];

    public void SetClosed(int u, int v, bool closed) => Set(_closed, u, v, closed);

    internal ReadOnlySpan<Soil> Soils => _soils;

    internal ReadOnlySpan<Paving> Pavings => _pavings;

    internal ReadOnlySpan<bool> Closed => _closed;

    private void Set<T>(T[] tiles, int u, int v, T value)
    {
        ref var old = ref tiles[IndexOf(u, v)];
        if (EqualityComparer<T>.Default.Equals(old, value)) return;
        old = value;
        Changed?.Invoke(u, v);
    }

    private int IndexOf(int u, int v) =>
        u >= 0 && v >= 0 && u < Width && v < Height
            ? (v + Margin) * Side + u + Margin
            : throw new ArgumentOutOfRangeException(nameof(u), $"Tile ({u},{v}) lies outside of {Width} × {Height}.");
}
