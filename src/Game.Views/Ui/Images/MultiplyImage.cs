/*
 * Draws its sprite with a material of its own that holds a second sprite; without a second one it
 * acts as a plain picture.
 */
namespace Brambleholt.Ui;

/// <summary>A picture through which a second one shows, as cloth through its pattern.</summary>
public sealed class MultiplyImage : Picture
{
    private Material? _ownMaterial;

    public Sprite? SecondSprite { get; init; }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (SecondSprite is null) return;
        // Made at the first enabling and kept for later ones.
        Material = _ownMaterial ??= new Material("Multiply", Look.Multiply) { SecondImage = SecondSprite };
        SetVerticesDirty();
    }

    protected override void Fill(Pen pen)
    {
        base.Fill(pen);
        // Only a plain quad gets the second set of coordinates, copied from the first.
        if (SecondSprite is null || pen.VertexCount != 4) return;
        var vertices = pen.Vertices;
        foreach (ref var vertex in vertices) vertex.Uv2 = vertex.Uv;
    }
}
