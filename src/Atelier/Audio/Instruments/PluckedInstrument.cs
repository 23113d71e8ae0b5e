namespace Atelier.Audio;

/// <summary>A string over a hollow body.</summary>
/// <param name="Rings">Seconds until an open string is silent.</param>
/// <param name="Fades">Seconds until one that was let go is.</param>
/// <param name="Place">Where the finger plucks, as a share of the string.</param>
internal sealed record PluckedInstrument(float Rings, float Fades, float Brightness, float Place, float Roughness)
{
    public float LongestHold { get; init; } = float.MaxValue;

    /// <summary>Three pitches at which the body rings along, and the one below which it is mute.</summary>
    public (float Air, float Top, float Back, float Mute) Body { get; init; }

    public int Play(Span<float> output, in Note note, Chance chance)
    {
        var hold = MathF.Min(note.Duration, LongestHold);
        output = output[..Math.Min(output.Length, Units.Frames(MathF.Min(hold + Fades, Rings)))];

        // The string is a line of samples that runs round and round; smoothing and tuning take part of a frame each.
        var smoothing = Math.Clamp(0.5f - 0.42f * Brightness * MathF.Sqrt(note.Hertz / 400f), 0.04f, 0.5f);
        var period = (double)Units.Rate / note.Hertz - smoothing;
        var length = (int)(period - 0.1);
        var part = period - length;
        var tuning = (float)((1.0 - part) / (1.0 + part));
        Span<float> line = stackalloc float[length];
        Pluck(line, note.Strength, chance);

        var keeps = MathF.Pow(10f, -3f / (note.Hertz * Rings));
        var keepsLetGo = keeps * MathF.Pow(10f, -3f / (note.Hertz * Fades));
        var letGo = Units.Frames(hold);
        var (last, tunedIn, tunedOut, place) = (0f, 0f, 0f, 0);
        for (var i = 0; i < output.Length; i++)
        {
            var sample = line[place];
            output[i] = sample * note.Strength;
            var smooth = ((1f - smoothing) * sample + smoothing * last) * (i > letGo ? keepsLetGo : keeps);
            last = sample;
            tunedOut = tuning * (smooth - tunedOut) + tunedIn;
            tunedIn = smooth;
            line[place] = tunedOut;
            if (++place == length) place = 0;
        }

        Shape.FadeIn(output, 0.0015);
        Shape.FadeOut(output, 0.02);
        AddBody(output);
        return output.Length;
    }

    /// <summary>Two straight lines that meet at the finger, softened; twice round, so that the ends meet.</summary>
    private void Pluck(Span<float> line, float strength, Chance chance)
    {
        var corner = Math.Max(2, (int)(line.Length * Place));
        var follow = Math.Clamp(0.15f + 0.55f * strength * Brightness, 0.1f, 0.95f);
        var value = 0f;
        for (var pass = 0; pass < 2; pass++)
        {
            for (var i = 0; i < line.Length; i++)
            {
                var bent = i < corner ? 1f : -Place / (1f - Place);
                value += follow * (bent + Roughness * chance.Noise() - value);
                line[i] = value;
            }
        }

        var mean = 0f;
        foreach (var sample in line) mean += sample / line.Length;
        foreach (ref var sample in line) sample -= mean;
    }

    private void AddBody(Span<float> output)
    {
        var air = new Filter(Body.Air, 3f);
        var top = new Filter(Body.Top, 4f);
        var back = new Filter(Body.Back, 3f);
        var mute = new Filter(Body.Mute, 0.7f);
        foreach (ref var sample in output)
            sample = mute.Above(sample + 0.8f * air.Around(sample) + 0.7f * top.Around(sample) + 0.4f * back.Around(sample));
    }
}
