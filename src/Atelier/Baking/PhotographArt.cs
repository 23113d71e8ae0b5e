namespace Atelier.Baking;

/// <summary>A photograph as a sprite's art, at the density that it was taken with.</summary>
public sealed class PhotographArt(Photograph photograph, float density) : SpriteArt
{
    public override float? StoredScale => density;

    public override PixelImage Paint(float scale) => PixelScaling.Shrink(photograph.Image, density, scale);

    /// <summary>The sprite stands on the photograph's origin.</summary>
    public Sprite ToSprite(string name)
    {
        var size = new Vector2(photograph.Image.Width, photograph.Image.Height) / density;
        var origin = photograph.Origin / density;
        return new Sprite(name, size, this) { Pivot = new Vector2(origin.X / size.X, 1f - origin.Y / size.Y) };
    }
}
