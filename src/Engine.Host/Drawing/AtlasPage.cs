using Raylib_cs;

namespace Engine.Host.Drawing;

/// <summary>
/// A large texture that holds many small images. One that nobody has looked at for long is wiped as a whole, and its images are
/// painted again when they are next seen.
/// </summary>
internal sealed unsafe class AtlasPage : IDisposable
{
    private readonly Skyline _room;

    public AtlasPage(int size)
    {
        Size = size;
        _room = new Skyline(size);
        Texture = Rlgl.LoadTexture(null, size, size, PixelFormat.UncompressedR8G8B8A8, 1);
        TextureFilters.Smooth(Texture, size, size);
    }

    public int Size { get; }

    public uint Texture { get; }

    /// <summary>Images placed under an older generation are gone.</summary>
    public int Generation { get; private set; }

    public int FirstFrame { get; set; }

    public int LastUsedFrame { get; set; }

    /// <summary>Nothing is added any more, and what is still seen of it moves to a newer one.</summary>
    public bool IsLeft { get; set; }

    public bool HasPartsOfWindows { get; set; }

    public bool TryPlace(int width, int height, out int x, out int y) => _room.TryPlace(width, height, out x, out y);

    public void Upload(int x, int y, PixelImage image)
    {
        fixed (byte* pixels = image.Pixels)
            Rlgl.UpdateTexture(Texture, x, y, image.Width, image.Height, PixelFormat.UncompressedR8G8B8A8, pixels);
    }

    public void Wipe()
    {
        Generation++;
        IsLeft = false;
        _room.Clear();
    }

    public void Dispose()
    {
        Wipe();
        Rlgl.UnloadTexture(Texture);
    }
}
