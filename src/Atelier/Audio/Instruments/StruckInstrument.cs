namespace Atelier.Audio;

/// <summary>Bars, tines, felt hammers and skins.</summary>
/// <param name="Home">The pitch at which the tones last as long as their partials say…</param>
/// <param name="Bend">…and how much higher notes are shorter than lower ones.</param>
internal sealed record StruckInstrument(float Home, float Bend, params Partial[] Partials)
{
    public float Loudness { get; init; } = 1f;

    public float Softness { get; init; } = 1f;

    public Touch Touch { get; init; }

    /// <summary>Seconds it sounds after it was let go; none if it always rings to its end.</summary>
    public float? RingsOn { get; init; }

    /// <summary>Some things have but one pitch.</summary>
    public float? Pitch { get; init; }

    /// <summary>How deep its strength sways, as with a fan over each bar.</summary>
    public float Sway { get; init; }

    public int Play(Span<float> output, in Note note, Chance chance)
    {
        var hertz = Pitch ?? note.Hertz;
        var dampAfter = RingsOn is { } rest ? note.Duration + rest : 0f;
        // No two blows meet the same spot.
        var softness = Softness * chance.Between(0.7f, 1.3f);
        var length = Strike.Ring(output, hertz, note.Strength * Loudness, Partials, MathF.Pow(Home / hertz, Bend), dampAfter, softness);
        output = output[..length];
        if (Touch.Strength > 0f) Touch.AddTo(output, note.Strength, chance);
        if (Sway > 0f) AddSway(output, chance);
        return length;
    }

    private void AddSway(Span<float> output, Chance chance)
    {
        const float hertz = 4.6f;
        var start = chance.Next() * Units.Turn;
        for (var i = 0; i < output.Length; i++) output[i] *= 1f - Sway * (1f + MathF.Sin(start + i * (Units.Turn * hertz / Units.Rate)));
    }
}
