namespace Engine.Drawing;

/// <summary>Makes a sprite's pixels. May be called on any thread.</summary>
public abstract class SpriteArt
{
    /// <summary>
    /// Paints the sprite with its bleed. <paramref name="scale"/> is device pixels per design unit; art that is stored at
    /// a fixed density may answer with its own size, and is then scaled when drawn.
    /// </summary>
    public abstract PixelImage Paint(float scale);
}
