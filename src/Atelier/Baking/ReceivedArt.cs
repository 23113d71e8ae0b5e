using SkiaSharp;

namespace Atelier.Baking;

/// <summary>A picture that somebody else has sent: it is looked at before anything is made of it.</summary>
public sealed class ReceivedArt : SpriteArt
{
    private const int LongestSide = 4096;

    private readonly byte[] _file;

    private ReceivedArt(byte[] file) => _file = file;

    public override float? StoredScale => 1f;

    public static Sprite? Open(string name, byte[] file)
    {
        using var codec = Read(file);
        return codec is { Info: { Width: > 0 and <= LongestSide, Height: > 0 and <= LongestSide } info }
            ? new Sprite(name, new Vector2(info.Width, info.Height), new ReceivedArt(file))
            : null;
    }

    public override unsafe PixelImage Paint(float scale)
    {
        using var codec = Read(_file)!;
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        var image = PixelImage.Lend(info.Width, info.Height);
        // What is spoilt further down shows as far as it goes.
        fixed (byte* pixels = image.Pixels) codec.GetPixels(info, (IntPtr)pixels);
        return PixelScaling.Shrink(image, 1f, scale);
    }

    private static SKCodec? Read(byte[] file) => SKCodec.Create(new MemoryStream(file));
}
