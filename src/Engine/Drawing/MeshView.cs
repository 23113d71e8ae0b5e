namespace Engine.Drawing;

/// <summary>Shows quads of the owner's own making in the world.</summary>
public sealed class MeshView : Drawn
{
    public Pen Mesh { get; } = new();

    protected internal override Pen Shape => Mesh;
}
