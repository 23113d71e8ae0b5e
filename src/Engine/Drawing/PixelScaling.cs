using System.Runtime.InteropServices;

namespace Engine.Drawing;

/// <summary>Smaller copies of pictures, for seeing them from afar.</summary>
public static class PixelScaling
{
    /// <summary>Every other of a pixel's four parts, with room beside each for sums.</summary>
    private const uint EvenParts = 0x00FF00FF;

    /// <summary>Halved as often as it has at least twice the pixels per unit that are wanted. Takes the place of the larger one.</summary>
    public static PixelImage Shrink(PixelImage image, float density, float wanted)
    {
        for (; density > wanted * 1.01f; density *= 0.5f)
        {
            var half = Halve(image);
            image.GiveBack();
            image = half;
        }

        return image;
    }

    /// <summary>Half as wide and high, and lent: each pixel is the mean of four. Odd edges are kept.</summary>
    public static PixelImage Halve(PixelImage image)
    {
        var half = PixelImage.Lend((image.Width + 1) / 2, (image.Height + 1) / 2);
        var from = MemoryMarshal.Cast<byte, uint>(image.Bytes);
        var to = MemoryMarshal.Cast<byte, uint>(half.Bytes);
        for (var y = 0; y < half.Height; y++)
        {
            var upper = from.Slice(y * 2 * image.Width, image.Width);
            var lower = from.Slice(Math.Min(y * 2 + 1, image.Height - 1) * image.Width, image.Width);
            for (var x = 0; x < half.Width; x++)
            {
                var right = Math.Min(x * 2 + 1, image.Width - 1);
                to[y * half.Width + x] = Mean(upper[x * 2], upper[right], lower[x * 2], lower[right]);
            }
        }

        return half;
    }

    private static uint Mean(uint a, uint b, uint c, uint d)
    {
        const uint half = 0x00020002;
        var even = (a & EvenParts) + (b & EvenParts) + (c & EvenParts) + (d & EvenParts) + half;
        var odd = (a >> 8 & EvenParts) + (b >> 8 & EvenParts) + (c >> 8 & EvenParts) + (d >> 8 & EvenParts) + half;
        return even >> 2 & EvenParts | (odd >> 2 & EvenParts) << 8;
    }
}
