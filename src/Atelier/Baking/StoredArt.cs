namespace Atelier.Baking;

/// <summary>A photograph in a file, read when it is first seen; of several side by side, one.</summary>
internal sealed class StoredArt(StoredFile file, int frame) : SpriteArt
{
    public override float? StoredScale => file.Density;

    public override PixelImage Paint(float scale) => file.Take(frame, scale);
}
