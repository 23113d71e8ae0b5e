/*
 * Sets how an existing texture is sampled, blended or in hard pixels, and clamps it at its edges;
 * Set wraps the bare id in the struct raylib's calls take, described as RGBA8 with one mip level.
 */
using Raylib_cs;

namespace Engine.Host.Drawing;

internal static class TextureFilters
{
    public static void Smooth(uint texture, int width, int height) => Set(texture, width, height, TextureFilter.Bilinear);

    public static void Sharp(uint texture, int width, int height) => Set(texture, width, height, TextureFilter.Point);

    private static void Set(uint texture, int width, int height, TextureFilter filter)
    {
        var handle = new Texture2D { Id = texture, Width = width, Height = height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 };
        Raylib.SetTextureFilter(handle, filter);
        Raylib.SetTextureWrap(handle, TextureWrap.Clamp);
    }
}
