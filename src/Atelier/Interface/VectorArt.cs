using Engine.Skia;
using SkiaSharp;

namespace Atelier.Interface;

/// <summary>A sprite drawn by code at whatever size it is shown: always sharp, and no file to load.</summary>
public sealed class VectorArt(Vector2 size, Insets bleed, Action<SKCanvas> draw) : SpriteArt
{
    /// <summary>Large and rich enough to hold up a frame.</summary>
    public bool IsSlow { get; init; }

    public override bool MayComeLater => IsSlow;

    public override PixelImage Paint(float scale) => SkiaPixels.Paint(size, bleed, scale, draw);

    /// <summary>The drawing's origin is its upper left corner, with Y downwards.</summary>
    public static Sprite Sprite(string name, float width, float height, Action<SKCanvas> draw, Insets border = default, Insets bleed = default,
        float finest = float.PositiveInfinity, bool isSlow = false) =>
        new(name, new Vector2(width, height), new VectorArt(new Vector2(width, height), bleed, draw) { IsSlow = isSlow }) { Border = border, Overhang = bleed, Finest = finest };
}
