using System.Buffers;

namespace Engine.Drawing;

/// <summary>Finished pixels: rows from the top, four bytes a pixel (red, green, blue, opacity), premultiplied.</summary>
public sealed record PixelImage(int Width, int Height, byte[] Pixels)
{
    private bool _isLent;

    public static PixelImage Blank(int width, int height) => new(width, height, new byte[width * height * 4]);

    /// <summary>
    /// A blank one for a short while: new memory takes longer than painting a word into it. It may have more bytes than it needs.
    /// Whoever looks at it last gives it back.
    /// </summary>
    public static PixelImage Lend(int width, int height)
    {
        var pixels = ArrayPool<byte>.Shared.Rent(width * height * 4);
        Array.Clear(pixels, 0, width * height * 4);
        return new PixelImage(width, height, pixels) { _isLent = true };
    }

    /// <summary>Does nothing to an image that somebody may keep.</summary>
    public void GiveBack()
    {
        if (!_isLent) return;
        _isLent = false;
        ArrayPool<byte>.Shared.Return(Pixels);
    }
}
