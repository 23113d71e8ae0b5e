namespace Atelier.Audio;

/// <param name="Duration">Seconds until it is let go; it may ring on.</param>
/// <param name="Strength">From 0 to 1: harder is louder and brighter.</param>
/// <param name="GlideFrom">The pitch of the note it is slurred to, or 0.</param>
internal readonly record struct Note(float Hertz, float Duration, float Strength, float GlideFrom = 0f);

/// <summary>Writes one note and answers how many frames it took.</summary>
internal delegate int Instrument(Span<float> output, in Note note, Chance chance);
