using Raylib_cs;

namespace Engine.Host.Drawing;

/// <summary>
/// A large texture that holds many small images on shelves: rows of one height, filled from left to right. Nothing is ever
/// taken out alone; a page that nobody has looked at for long is wiped as a whole, and its images are painted again
/// when they are next seen.
/// </summary>
internal sealed unsafe class AtlasPage : IDisposable
{
    public const int UsualSize = 2048;

    private readonly Dictionary<int, (int X, int Y)> _shelves = [];
    private int _nextShelf;

    public AtlasPage(int size)
    {
        Size = size;
        Texture = Rlgl.LoadTexture(null, size, size, PixelFormat.UncompressedR8G8B8A8, 1);
        TextureFilters.Smooth(Texture, size, size);
    }

    public int Size { get; }

    public uint Texture { get; }

    /// <summary>Images placed under an older generation are gone.</summary>
    public int Generation { get; private set; }

    public int LastUsedFrame { get; set; }

    public bool TryPlace(int width, int height, out int x, out int y)
    {
        var shelf = ShelfHeight(height);
        if (_shelves.TryGetValue(shelf, out var open) && open.X + width <= Size)
        {
            (x, y) = open;
            _shelves[shelf] = (x + width, y);
            return true;
        }

        (x, y) = (0, _nextShelf);
        if (_nextShelf + shelf > Size || width > Size) return false;
        _nextShelf += shelf;
        _shelves[shelf] = (width, y);
        return true;
    }

    public void Upload(int x, int y, PixelImage image)
    {
        fixed (byte* pixels = image.Pixels)
            Rlgl.UpdateTexture(Texture, x, y, image.Width, image.Height, PixelFormat.UncompressedR8G8B8A8, pixels);
    }

    public void Wipe()
    {
        Generation++;
        _shelves.Clear();
        _nextShelf = 0;
    }

    public void Dispose()
    {
        Wipe();
        Rlgl.UnloadTexture(Texture);
    }

    private static int ShelfHeight(int height) => height <= 64 ? (height + 7) / 8 * 8 : (height + 31) / 32 * 32;
}
