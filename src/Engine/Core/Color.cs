/*
 * Holds colours in two forms: Color with floats for reading, blending and tinting, and Color8 with
 * bytes. ToColor8 and ToColor convert between them, and only the way to bytes clamps and rounds.
 */
using System.Globalization;

namespace Engine.Core;

/// <summary>A colour with its opacity, each part from 0 to 1, not premultiplied.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1f)
{
    public static readonly Color White = new(1f, 1f, 1f);
    public static readonly Color Black = new(0f, 0f, 0f);
    public static readonly Color Clear = new(0f, 0f, 0f, 0f);

    /// <summary>Reads "RRGGBB" or "RRGGBBAA", with or without "#".</summary>
    public static Color Hex(string text) =>
        TryHex(text, out var color) ? color : throw new FormatException($"'{text}' is no colour: expected RRGGBB or RRGGBBAA.");

    public static bool TryHex(string text, out Color color)
    {
        var digits = text.AsSpan().TrimStart('#');
        color = White;
        if (digits.Length is not (6 or 8)) return false;
        // Takes hex digits only: a sign or a 0x prefix fails, and the caller gets White with
        // false.
        if (!uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var bits)) return false;
        // Six digits move up to make room for full opacity: FF8000 becomes FF8000FF, so both
        // lengths unpack alike.
        if (digits.Length == 6) bits = bits << 8 | 0xFF;
        color = new Color((bits >> 24) / 255f, (bits >> 16 & 0xFF) / 255f, (bits >> 8 & 0xFF) / 255f, (bits & 0xFF) / 255f);
        return true;
    }

    public Color WithAlpha(float alpha) => this with { A = alpha };

    public static Color Lerp(Color from, Color to, float t)
    {
        // Keeps t within 0 to 1, so the result never lies beyond either end.
        t = Maths.Clamp01(t);
        return new Color(
            from.R + (to.R - from.R) * t,
            from.G + (to.G - from.G) * t,
            from.B + (to.B - from.B) * t,
            from.A + (to.A - from.A) * t);
    }

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public Color8 ToColor8() => new(Byte(R), Byte(G), Byte(B), Byte(A));

    /// <summary>
    /// Adding 0.5 rounds to the nearest, as the cast only cuts: 0.5 gives 127.5, then 128.
    /// </summary>
    private static byte Byte(float part) => (byte)(Maths.Clamp01(part) * 255f + 0.5f);
}

/// <summary>A colour as vertices carry it: four bytes.</summary>
public readonly record struct Color8(byte R, byte G, byte B, byte A = 255)
{
    public static readonly Color8 White = new(255, 255, 255);

    public Color ToColor() => new(R / 255f, G / 255f, B / 255f, A / 255f);

    public Color8 WithAlpha(byte alpha) => this with { A = alpha };
}
