namespace Engine.Drawing;

/// <summary>Makes a sprite's pixels; see <see cref="PaintedImage.Paint"/>. May be called on any thread.</summary>
public abstract class SpriteArt
{
    public virtual float? StoredScale => null;

    /// <summary>See <see cref="PaintedImage.MayComeLater"/>.</summary>
    public virtual bool MayComeLater => StoredScale is not null;

    public abstract PixelImage Paint(float scale);
}
