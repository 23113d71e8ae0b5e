namespace Engine.Host.Drawing;

/// <summary>What a special shape's painter knows of the camera: how the world maps to pixels, and how large the picture is.</summary>
public readonly record struct PaintView(Rect World, float PixelsPerUnit, int Width, int Height)
{
    public Vector2 ToPixels(Vector2 world) => (world - World.Minimum) * PixelsPerUnit;
}

/// <summary>Draws one kind of <see cref="SpecialShape"/> with commands of its own.</summary>
public interface ISpecialPainter
{
    void Paint(SpecialShape shape, in DrawItem item, in PaintView view);
}
