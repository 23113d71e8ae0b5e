/*
 * Decodes a picture file and hands out one frame at a time, shrunk to the wanted scale. A lone
 * frame is decoded afresh on each call. A strip is cut into all its frames at once, and those not
 * yet taken wait behind a weak reference, guarded by the lock together with their scale.
 */
using SkiaSharp;

namespace Atelier.Baking;

/// <summary>
/// A file with a photograph, or with several moments side by side. Those are seen one soon after the other, so all are read
/// together, and wait as long as nothing else needs the memory.
/// </summary>
internal sealed class StoredFile(string path, float density, int frames)
{
    private readonly Lock _gate = new();
    private readonly WeakReference<PixelImage?[]> _waiting = new([]);
    private float _scale;

    public float Density => density;

    public PixelImage Take(int frame, float scale)
    {
        if (frames == 1) return PixelScaling.Shrink(Read(), density, scale);
        lock (_gate)
        {
            // Another scale, a collected array or a frame already handed out makes the whole strip
            // be read again.
            if (scale != _scale || !_waiting.TryGetTarget(out var moments) || moments[frame] is null) moments = ReadMoments(scale);
            var taken = moments[frame]!;
            // Emptied so that no two callers get the same image.
            moments[frame] = null;
            return taken;
        }
    }

    private PixelImage?[] ReadMoments(float scale)
    {
        var strip = Read();
        var moments = new PixelImage?[frames];
        // Multiplying before dividing keeps the starts even: 10 pixels in 4 frames start at 0, 2,
        // 5 and 7, each 2 wide.
        for (var i = 0; i < frames; i++) moments[i] = PixelScaling.Shrink(Cut(strip, i * strip.Width / frames, strip.Width / frames), density, scale);
        strip.GiveBack();
        _scale = scale;
        _waiting.SetTarget(moments);
        return moments;
    }

    private unsafe PixelImage Read()
    {
        using var codec = SKCodec.Create(path) ?? throw new FileNotFoundException($"{path} is missing or damaged.");
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        var image = PixelImage.Lend(info.Width, info.Height);
        fixed (byte* pixels = image.Pixels)
        {
            var result = codec.GetPixels(info, (IntPtr)pixels);
            return result == SKCodecResult.Success ? image : throw new InvalidDataException($"{path} can't be decoded: {result}");
        }
    }

    private static PixelImage Cut(PixelImage image, int left, int width)
    {
        var cut = PixelImage.Lend(width, image.Height);
        // Row by row, four bytes a pixel.
        for (var y = 0; y < image.Height; y++) Array.Copy(image.Pixels, (y * image.Width + left) * 4, cut.Pixels, y * width * 4, width * 4);
        return cut;
    }
}
