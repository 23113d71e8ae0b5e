namespace Atelier.Baking;

/// <summary>Something for each point of a picture, in square blocks; those where nothing is to be seen take no memory.</summary>
internal sealed class BlockMap<T>(int across, int down, int size, T nothing)
{
    private readonly T[]?[] _blocks = new T[across * down][];

    public void Open(int block) => Array.Fill(_blocks[block] = new T[size * size], nothing);

    public bool IsOpen(int block) => _blocks[block] is not null;

    /// <summary>Only points in open blocks can be written.</summary>
    public T this[int x, int y]
    {
        get => x >= 0 && y >= 0 && x < across * size && y < down * size && _blocks[BlockOf(x, y)] is { } block ? block[PlaceOf(x, y)] : nothing;
        set => _blocks[BlockOf(x, y)]![PlaceOf(x, y)] = value;
    }

    private int BlockOf(int x, int y) => y / size * across + x / size;

    private int PlaceOf(int x, int y) => y % size * size + x % size;
}
