namespace Atelier.Audio;

/// <summary>One of the tones a struck thing rings with.</summary>
/// <param name="Ratio">Its pitch as a multiple of the lowest.</param>
/// <param name="Seconds">How long it takes to sink by 60 decibels.</param>
internal readonly record struct Partial(float Ratio, float Strength, float Seconds);

/// <summary>The puff of noise when something is touched: a mallet, a finger, felt.</summary>
internal readonly record struct Touch(float Hertz, float Sharpness, float Milliseconds, float Strength)
{
    public void AddTo(Span<float> output, float strength, Chance chance)
    {
        var filter = new Filter(Hertz, Sharpness);
        var count = Math.Min(output.Length, Units.Frames(Milliseconds * 0.006));
        var fading = MathF.Exp(-1000f / (Milliseconds * Units.Rate));
        var level = Strength * strength;
        for (var i = 0; i < count; i++)
        {
            output[i] += filter.Around(chance.Noise()) * level * MathF.Min(1f, i / 24f);
            level *= fading;
        }
    }
}

internal static class Strike
{
    /// <summary>A struck thing is a handful of tones that fade, the high ones sooner and stronger the harder the blow.</summary>
    /// <param name="stretch">Makes all of them last longer.</param>
    /// <param name="dampAfter">Seconds after which a hand stops it, or 0.</param>
    public static int Ring(
        Span<float> output, float hertz, float strength, ReadOnlySpan<Partial> partials, float stretch = 1f, float dampAfter = 0f,
        float softness = 1f)
    {
        var longest = 0f;
        foreach (var partial in partials) longest = MathF.Max(longest, partial.Seconds * stretch);
        output = output[..Math.Min(output.Length, Units.Frames(longest + 0.01))];
        output.Clear();
        for (var i = 0; i < partials.Length; i++)
        {
            var blow = i == 0 ? 1f : MathF.Pow(strength, 0.8f * softness);
            AddTone(output, hertz * partials[i].Ratio, partials[i].Strength * blow, partials[i].Seconds * stretch);
        }

        var length = output.Length;
        if (dampAfter > 0f) length = Damp(output, dampAfter);
        Shape.FadeIn(output, 0.0012);
        Shape.FadeOut(output[..length], 0.012);
        Shape.Scale(output[..length], strength);
        return length;
    }

    /// <summary>Each sample follows from the two before it, which is much faster than a sine.</summary>
    private static void AddTone(Span<float> output, double hertz, double strength, float seconds)
    {
        if (hertz > Units.Rate * 0.42) return;
        var angle = 2.0 * Math.PI * hertz / Units.Rate;
        double keeps = Units.Decay(seconds);
        var fromLast = 2.0 * keeps * Math.Cos(angle);
        var fromBefore = -keeps * keeps;
        var (before, last) = (0.0, strength * Math.Sin(angle) * keeps);
        var count = Math.Min(output.Length, Units.Frames(seconds * 1.1));
        for (var i = 1; i < count; i++)
        {
            output[i] += (float)last;
            (before, last) = (last, fromLast * last + fromBefore * before);
        }
    }

    private static int Damp(Span<float> output, float after)
    {
        const float seconds = 0.18f;
        var fading = Units.Decay(seconds);
        var level = 1f;
        for (var i = Units.Frames(after); i < output.Length; i++) output[i] *= level *= fading;
        return Math.Min(output.Length, Units.Frames(after + 0.2));
    }
}
