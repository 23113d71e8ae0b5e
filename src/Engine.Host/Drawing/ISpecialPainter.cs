namespace Engine.Host.Drawing;

/// <summary>
/// What a special shape's painter knows of the camera: the part of the world that it sees, where in the picture that part's
/// lower left corner lies, and how large the whole picture is.
/// </summary>
public readonly record struct PaintView(Rect World, float PixelsPerUnit, Vector2 Corner, int Width, int Height)
{
    public Vector2 ToPixels(Vector2 world) => (world - World.Minimum) * PixelsPerUnit + Corner;
}

/// <summary>Draws one kind of <see cref="SpecialShape"/> with commands of its own.</summary>
public interface ISpecialPainter
{
    void Paint(SpecialShape shape, in DrawItem item, in PaintView view);
}
