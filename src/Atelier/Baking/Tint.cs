/*
 * Packs a colour into four bytes and compares two with a small tolerance.
 */
namespace Atelier.Baking;

/// <summary>A colour that is already lessened by its opacity.</summary>
internal readonly record struct Tint(byte Red, byte Green, byte Blue, byte Opacity)
{
    public static Tint From(Vector4 color)
    {
        // The added half makes the cast round: 0.5 becomes 128, not 127.
        color = color * 255f + new Vector4(0.5f);
        return new Tint((byte)color.X, (byte)color.Y, (byte)color.Z, (byte)color.W);
    }

    /// <summary>
    /// Runs from 0 to 255, unlike the 0 to 1 that From takes.
    /// </summary>
    public Vector4 ToVector() => new(Red, Green, Blue, Opacity);

    public bool IsLike(in Tint other)
    {
        const int shade = 5;
        return Opacity == other.Opacity
            && Math.Abs(Red - other.Red) <= shade && Math.Abs(Green - other.Green) <= shade && Math.Abs(Blue - other.Blue) <= shade;
    }
}
