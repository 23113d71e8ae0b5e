namespace Atelier.Audio;

internal enum PartKind
{
    Melody,
    Chords,
    Strum,
    Bass,
    Drum,
}

/// <param name="Volume">In decibels, as heard beside the other parts.</param>
internal sealed record Part(string Name, string Instrument, PartKind Kind, int Octave, float Volume, float Pan, float Room);

/// <summary>Some bars with their harmonies, and what each part plays in them, bar by bar.</summary>
/// <param name="Loudness">In decibels, beside the other sections.</param>
/// <param name="Slowing">The share of the tempo that is left at its end.</param>
internal sealed record Section(
    string Name, IReadOnlyList<Chord[]> Bars, IReadOnlyDictionary<Part, IReadOnlyList<string[]>> Lines, float Loudness, float Slowing);

/// <summary>A song as it is written down; <see cref="ScoreReader"/> tells how.</summary>
internal sealed record Score(string Title, IReadOnlyList<Section> Sections)
{
    /// <summary>The tone that the melody's 1 stands for.</summary>
    public int Key { get; init; }

    public float Tempo { get; init; } = 100f;

    public int Beats { get; init; } = 4;

    /// <summary>Where the second half of a beat begins: a half is even, more makes it sway.</summary>
    public float Swing { get; init; } = 0.5f;

    /// <summary>Keys that everything sounds higher than it is written.</summary>
    public int Shift { get; init; }

    /// <summary>Seconds that the room rings.</summary>
    public float Room { get; init; } = 1.8f;

    public float Echo { get; init; }

    /// <summary>Seconds after the last bar.</summary>
    public float Tail { get; init; } = 3.5f;

    public bool Loops { get; init; }

    public uint Seed { get; init; } = 1;
}
