namespace Brambleholt.Ui;

/// <summary>An outline for any text, whatever its style.</summary>
public sealed class OMBTextOuterGlow : Component, IMeshEffect
{
    public Color EffectColor { get; set; } = Color.Black;

    public Vector2 EffectDistance { get; set; } = new(1f, -1f);

    public void Modify(Pen pen) => MeshEffectUtilities.ApplyOutline(pen, EffectColor, EffectDistance);
}
