/*
 * Rewrites the vertices of a mesh in place, mirroring them on the chosen axes around the average
 * of their positions.
 */
namespace Brambleholt.Ui;

/// <summary>Mirrors the graphic beside it around its own middle.</summary>
public sealed class ImageFlipEffect : Component, IMeshEffect
{
    public bool Horizontal { get; init; }

    public bool Vertical { get; init; }

    public void Modify(Pen pen)
    {
        var vertices = pen.Vertices;
        // Without vertices the average below would divide by zero.
        if (vertices.IsEmpty) return;
        var sum = Vector2.Zero;
        foreach (ref readonly var vertex in vertices) sum += vertex.Position;
        var twiceCenter = sum * 2f / vertices.Length;
        foreach (ref var vertex in vertices)
        {
            // With corners at 10 and 30 twice the centre is 40, so 10 becomes 30 and 30 becomes
            // 10.
            var (position, mirrored) = (vertex.Position, twiceCenter - vertex.Position);
            vertex.Position = new Vector2(Horizontal ? mirrored.X : position.X, Vertical ? mirrored.Y : position.Y);
        }
    }
}
