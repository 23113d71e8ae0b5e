using System.Buffers;

namespace Engine.Drawing;

/// <summary>Finished pixels: rows from the top, four bytes a pixel (red, green, blue, opacity), premultiplied.</summary>
public sealed record PixelImage(int Width, int Height, byte[] Pixels)
{
    /// <summary>For all threads together: the platform's own pool keeps some for each thread, and many threads paint.</summary>
    private static readonly ArrayPool<byte> Spare = ArrayPool<byte>.Create(maxArrayLength: 1 << 22, maxArraysPerBucket: 8);

    private bool _isLent;

    /// <summary>The image's own: what is lent may have more.</summary>
    public Span<byte> Bytes => Pixels.AsSpan(0, Width * Height * 4);

    public static PixelImage Blank(int width, int height) => new(width, height, new byte[width * height * 4]);

    /// <summary>
    /// A blank one for a short while: new memory takes longer than painting a word into it. Whoever looks at it last gives it back.
    /// </summary>
    public static PixelImage Lend(int width, int height)
    {
        var image = new PixelImage(width, height, Spare.Rent(width * height * 4)) { _isLent = true };
        image.Bytes.Clear();
        return image;
    }

    /// <summary>Does nothing to an image that somebody may keep.</summary>
    public void GiveBack()
    {
        if (!_isLent) return;
        _isLent = false;
        Spare.Return(Pixels);
    }
}
