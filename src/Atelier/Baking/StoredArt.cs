using SkiaSharp;

namespace Atelier.Baking;

/// <summary>A photograph in a file, read when it is first seen; of several side by side, one.</summary>
internal sealed class StoredArt(string path, float density, int frame = 0, int frames = 1) : SpriteArt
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

        if (frames > 1) image = Cut(image, frame * image.Width / frames, image.Width / frames);
        return PixelScaling.Shrink(image, density, scale);
    }

    private static PixelImage Cut(PixelImage image, int left, int width)
    {
        var cut = PixelImage.Blank(width, image.Height);
        for (var y = 0; y < image.Height; y++) Array.Copy(image.Pixels, (y * image.Width + left) * 4, cut.Pixels, y * width * 4, width * 4);
        return cut;
    }
}
