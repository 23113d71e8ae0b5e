namespace Engine.Drawing;

/// <summary>Smaller copies of pictures, for seeing them from afar.</summary>
public static class PixelScaling
{
    /// <summary>Halved as often as it has at least twice the pixels per unit that are wanted.</summary>
    public static PixelImage Shrink(PixelImage image, float density, float wanted)
    {
        for (; density > wanted * 1.01f; density *= 0.5f) image = Halve(image);
        return image;
    }

    /// <summary>Half as wide and high: each pixel is the mean of four. Odd edges are kept.</summary>
    public static PixelImage Halve(PixelImage image)
    {
        var half = PixelImage.Blank((image.Width + 1) / 2, (image.Height + 1) / 2);
        for (var y = 0; y < half.Height; y++)
        {
            var upper = y * 2;
            var lower = Math.Min(upper + 1, image.Height - 1);
            for (var x = 0; x < half.Width; x++)
            {
                var left = x * 2;
                var right = Math.Min(left + 1, image.Width - 1);
                for (var part = 0; part < 4; part++)
                {
                    var sum = image.Pixels[(upper * image.Width + left) * 4 + part] + image.Pixels[(upper * image.Width + right) * 4 + part]
                        + image.Pixels[(lower * image.Width + left) * 4 + part] + image.Pixels[(lower * image.Width + right) * 4 + part];
                    half.Pixels[(y * half.Width + x) * 4 + part] = (byte)((sum + 2) / 4);
                }
            }
        }

        return half;
    }
}
