namespace Engine.Drawing;

/// <summary>Pixels that code writes one by one and that are shown as they are, in a texture of their own.</summary>
public sealed class Texture(int width, int height) : ImageSource
{
    public int Width => width;

    public int Height => height;

    /// <summary>Neighbouring pixels blend into each other; without it each is a sharp square.</summary>
    public bool Smooth { get; init; } = true;

    /// <summary>Grows with <see cref="Apply"/>.</summary>
    public int Version { get; private set; }

    public PixelImage Image { get; } = PixelImage.Blank(width, height);

    public void SetPixel(int x, int y, Color8 color)
    {
        var at = (y * width + x) * 4;
        var pixels = Image.Pixels;
        pixels[at] = (byte)(color.R * color.A / 255);
        pixels[at + 1] = (byte)(color.G * color.A / 255);
        pixels[at + 2] = (byte)(color.B * color.A / 255);
        pixels[at + 3] = color.A;
    }

    /// <summary>Shows what was written since; once a frame is enough.</summary>
    public void Apply() => Version++;
}
