namespace Engine.Drawing;

/// <summary>Finished pixels: rows from the top, four bytes a pixel (red, green, blue, opacity), premultiplied.</summary>
public sealed record PixelImage(int Width, int Height, byte[] Pixels)
{
    public static PixelImage Blank(int width, int height) => new(width, height, new byte[width * height * 4]);
}
