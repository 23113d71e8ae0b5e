using SkiaSharp;

namespace Atelier.Baking;

/// <summary>A photograph in a file, read when it is first seen.</summary>
internal sealed class StoredArt(string path, float density) : SpriteArt
{
    public override float? StoredScale => density;

    public override unsafe PixelImage Paint(float scale)
    {
        using var codec = SKCodec.Create(path) ?? throw new FileNotFoundException($"{path} is missing or damaged.");
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        var image = PixelImage.Blank(info.Width, info.Height);
        fixed (byte* pixels = image.Pixels)
        {
            var result = codec.GetPixels(info, (IntPtr)pixels);
            if (result != SKCodecResult.Success) throw new InvalidDataException($"{path} can't be decoded: {result}");
        }

        for (var own = density; own > scale * 1.01f; own *= 0.5f) image = PixelScaling.Halve(image);
        return image;
    }
}
