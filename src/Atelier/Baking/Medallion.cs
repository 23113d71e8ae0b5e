/*
 * Paints a round badge pixel by pixel: a filled disc with two rings around it, and the face laid
 * over it. Colours are premultiplied by opacity throughout, which is what lets a layer be faded by
 * one factor and added to what is below. The square is cut to its content at the end, with the
 * ring's middle as origin.
 */
namespace Atelier.Baking;

/// <summary>A face in a ring: what is wider than the ring is cut off below, and stands out above.</summary>
internal static class Medallion
{
    private static readonly Vector3 Ground = new(125f, 205f, 220f);
    private static readonly Vector3 Band = new(255f, 246f, 227f);
    private static readonly Vector3 Edge = new(176f, 112f, 62f);

    /// <param name="middle">Of the ring, from the photograph's origin.</param>
    public static Photograph Frame(Photograph face, Vector2 middle, float radius)
    {
        var reach = (int)MathF.Ceiling(radius * 1.2f);
        var side = reach * 2;
        var image = PixelImage.Blank(side, side);
        // The face's pixel that falls on the square's upper left corner.
        var offset = face.Origin + middle - new Vector2(reach);
        for (var y = 0; y < side; y++)
        {
            for (var x = 0; x < side; x++)
            {
                var fromMiddle = new Vector2(x + 0.5f, y + 0.5f) - new Vector2(reach);
                var distance = fromMiddle.Length();
                var disc = Inside(radius * 1.10f - distance);
                // From the inside out: with a radius of 100, Ground reaches to 100, Band to 107
                // and Edge to 110.
                var color = Vector3.Lerp(
                    Edge, Vector3.Lerp(Band, Ground, Inside(radius - distance)), Inside(radius * 1.07f - distance)) * disc;
                var opacity = disc;
                // Above the middle the face covers the ring, below it the ring covers the face.
                var shown = fromMiddle.Y < 0f ? 1f : Inside(radius - distance);
                var from = Read(face.Image, x + (int)offset.X, y + (int)offset.Y) * shown;
                // The face hides the disc by its own opacity: at W = 51, a fifth, four fifths of
                // the disc remain.
                color = new Vector3(from.X, from.Y, from.Z) + color * (1f - from.W / 255f);
                opacity = from.W / 255f + opacity * (1f - from.W / 255f);
                var at = (y * side + x) * 4;
                (image.Pixels[at], image.Pixels[at + 1], image.Pixels[at + 2]) = ((byte)color.X, (byte)color.Y, (byte)color.Z);
                image.Pixels[at + 3] = (byte)(opacity * 255f);
            }
        }

        return new Photograph(image, new Vector2(reach)).Trimmed();
    }

    /// <summary>
    /// Softens an edge over one pixel: depth -0.5 gives 0, the edge itself 0.5, and 0.5 gives 1.
    /// </summary>
    private static float Inside(float depth) => Math.Clamp(depth + 0.5f, 0f, 1f);

    private static Vector4 Read(PixelImage image, int x, int y)
    {
        // The square may reach past the face's picture; there the disc shows alone.
        if (x < 0 || y < 0 || x >= image.Width || y >= image.Height) return Vector4.Zero;
        var at = (y * image.Width + x) * 4;
        return new Vector4(image.Pixels[at], image.Pixels[at + 1], image.Pixels[at + 2], image.Pixels[at + 3]);
    }
}
