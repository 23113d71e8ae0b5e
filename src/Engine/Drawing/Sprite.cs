namespace Engine.Drawing;

/// <summary>
/// A picture by name. Its size is in design units (one unit is one pixel of a 1280 × 720 screen, or one unit of the
/// island), whatever density its pixels have. The model may hold sprites freely: nothing is drawn until it is seen.
/// </summary>
public sealed class Sprite(string name, Vector2 size, SpriteArt art) : PaintedImage
{
    public string Name => name;

    public override Vector2 Size => size;

    public override Insets Bleed => Overhang;

    public override float? StoredScale => art.StoredScale;

    public override bool MayComeLater => art.MayComeLater;

    public override float FinestScale => Finest;

    /// <summary>The point that stands on a position, as fractions from the lower left corner.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);

    /// <summary>What stays unstretched when the sprite is drawn as a frame.</summary>
    public Insets Border { get; init; }

    /// <summary>The <see cref="Bleed"/> that this sprite was painted with.</summary>
    public Insets Overhang { get; init; }

    /// <summary>The <see cref="FinestScale"/> of this sprite.</summary>
    public float Finest { get; init; } = float.PositiveInfinity;

    /// <summary>Takes its place where it is drawn mirrored, so that the light still comes from the same side.</summary>
    public Sprite? Mirrored { get; set; }

    /// <summary>Known once it was seen. Only pictures from the disk have one.</summary>
    public Silhouette? Silhouette { get; private set; }

    public override PixelImage Paint(float scale)
    {
        var image = art.Paint(scale);
        if (art.StoredScale is not null) Silhouette ??= new Silhouette(image);
        return image;
    }

    public override string ToString() => name;
}
