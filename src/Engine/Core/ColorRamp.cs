/*
 * Finds the colour at a time by blending the two keys around it, with colour and opacity searched
 * separately. Both searches stop at the first key not earlier than the time, so keys must be in
 * ascending order.
 */
namespace Engine.Core;

public readonly record struct ColorKey(float Time, Color Color);

public readonly record struct AlphaKey(float Time, float Alpha);

/// <summary>A colour that changes from time 0 to 1, with opacity keyed on its own.</summary>
public sealed class ColorRamp(ColorKey[] colors, AlphaKey[]? alphas = null)
{
    public IReadOnlyList<ColorKey> Colors => colors;

    public IReadOnlyList<AlphaKey> Alphas => alphas ?? [];

    public Color Evaluate(float time)
    {
        var color = colors.Length == 0 ? Color.White : colors[^1].Color;
        for (var i = 0; i < colors.Length; i++)
        {
            if (colors[i].Time < time) continue;
            // With keys at 0.2 and 0.6, time 0.3 blends a quarter of the way; up to 0.2 the first
            // key holds.
            color = i == 0 ? colors[0].Color
                : Color.Lerp(colors[i - 1].Color, colors[i].Color, Maths.InverseLerp(colors[i - 1].Time, colors[i].Time, time));
            break;
        }

        // Opacity keys replace the colour keys' own alpha; without any, that alpha stays.
        return alphas is { Length: > 0 } keys ? color.WithAlpha(AlphaAt(keys, time)) : color;
    }

    private static float AlphaAt(AlphaKey[] keys, float time)
    {
        for (var i = 0; i < keys.Length; i++)
        {
            if (keys[i].Time < time) continue;
            return i == 0 ? keys[0].Alpha
                : Maths.Lerp(keys[i - 1].Alpha, keys[i].Alpha, Maths.InverseLerp(keys[i - 1].Time, keys[i].Time, time));
        }

        return keys[^1].Alpha;
    }
}
