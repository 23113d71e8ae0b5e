namespace Engine.Drawing;

/// <summary>
/// An image that can be painted at any size when it is first seen. Quads name its parts from 0 to 1 over <see cref="Size"/>;
/// its bleed lies beyond.
/// </summary>
public abstract class PaintedImage : ImageSource
{
    /// <summary>In design units, without the bleed.</summary>
    public abstract Vector2 Size { get; }

    /// <summary>How far shadow, outline or glow reach beyond the size; layout ignores them.</summary>
    public virtual Insets Bleed => default;

    /// <summary>Pixels per unit at which the art is stored; none when it is painted anew at any scale.</summary>
    public virtual float? StoredScale => null;

    /// <summary>It takes so long that it shows a moment later instead of holding up its first frame.</summary>
    public virtual bool MayComeLater => StoredScale is not null;

    /// <summary>Shows while this one is on its way: of a moving picture, the one before. They may stand in for each other in a ring.</summary>
    public PaintedImage? StandIn { get; set; }

    /// <summary>Pixels per unit above which it looks no better: what is soft needs few.</summary>
    public virtual float FinestScale => float.PositiveInfinity;

    /// <summary>
    /// Paints the image with its bleed, at so many pixels per unit; each side takes the next whole pixel.
    /// Stored art answers at its own scale or the half, quarter … that is asked for.
    /// </summary>
    public abstract PixelImage Paint(float scale);

    /// <summary>The place and the part of the image that include the bleed, for an image shown at <paramref name="place"/>.</summary>
    public (Rect Place, Rect Uv) WithBleed(Rect place)
    {
        var bleed = Bleed;
        if (bleed == default) return (place, new Rect(0f, 0f, 1f, 1f));
        var size = Size;
        var uv = Rect.FromEdges(-bleed.Left / size.X, -bleed.Bottom / size.Y, 1f + bleed.Right / size.X, 1f + bleed.Top / size.Y);
        var full = new Rect(place.X + uv.X * place.Width, place.Y + uv.Y * place.Height, uv.Width * place.Width, uv.Height * place.Height);
        return (full, uv);
    }
}
