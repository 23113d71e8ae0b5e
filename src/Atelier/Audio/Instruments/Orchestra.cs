/*
 * Finds an instrument by name and tells how much to amplify it so that different instruments sound
 * equally loud. Table entries are delegates, many of them the Play method of a record that is set
 * up once and shared by its callers; each writes a note into a span and returns its length in
 * frames. Find hands out the delegate. Level plays a test note with it, measures the result and
 * remembers the gain for that instrument and octave; the gain is only returned, not applied here.
 */
using System.Collections.Concurrent;

namespace Atelier.Audio;

/// <summary>All instruments, by the names that scores use.</summary>
internal static class Orchestra
{
    /// <summary>
    /// Overtones of a BlownInstrument start at twice the pitch: for the organ, 0.7 belongs to
    /// partial 2 and 0.07 to partial 7. Its last number is how many keys too low an unslurred note
    /// starts: the whistle's 0.7 gives 2^(-0.7/12), about 0.96 of the pitch. The last number of a
    /// BrassInstrument opens the horn's filter, for the cornet up to 1.2 + 6 = 7.2 times the pitch
    /// at full level and strength. Changing an entry also changes what Level measures for it.
    /// </summary>
    private static readonly Dictionary<string, Instrument> Instruments = new()
    {
        ["marimba"] = new StruckInstrument(
            330f, 0.7f, new(1f, 1f, 1.3f), new(1.004f, 0.2f, 1.8f), new(3.98f, 0.34f, 0.4f), new(9.9f, 0.18f, 0.14f), new(17f, 0.07f, 0.07f))
        {
            Loudness = 0.85f, Touch = new(1600f, 0.5f, 5f, 0.4f),
        }.Play,
        ["glockenspiel"] = new StruckInstrument(
            1200f, 0.5f, new(1f, 1f, 1.6f), new(2.76f, 0.32f, 0.8f), new(5.4f, 0.16f, 0.35f), new(8.9f, 0.05f, 0.15f))
        {
            Loudness = 0.7f, Touch = new(6000f, 0.8f, 2f, 0.12f),
        }.Play,
        ["kalimba"] = new StruckInstrument(
            440f, 0.5f, new(1f, 1f, 1.4f), new(2f, 0.16f, 0.8f), new(3.01f, 0.1f, 0.5f), new(5.42f, 0.28f, 0.3f), new(6.3f, 0.16f, 0.2f))
        {
            Loudness = 0.85f, Touch = new(1100f, 0.5f, 8f, 0.4f),
        }.Play,
        ["vibraphone"] = new StruckInstrument(440f, 0.5f, new(1f, 1f, 3.2f), new(4f, 0.28f, 1.3f), new(9.8f, 0.14f, 0.4f), new(17f, 0.05f, 0.12f))
        {
            RingsOn = 0.25f, Sway = 0.16f, Touch = new(2600f, 0.5f, 4f, 0.12f),
        }.Play,
        ["piano"] = new StruckInstrument(
            // Each hammer meets two strings that are hardly apart: one fades soon, the other sings on.
            300f, 0.6f, new(1f, 0.8f, 2.8f), new(1.0008f, 0.35f, 7f), new(2.001f, 0.5f, 2.4f), new(2.0028f, 0.22f, 5f),
            new(3.004f, 0.34f, 2.3f), new(4.01f, 0.26f, 1.9f), new(5.02f, 0.17f, 1.5f), new(6.03f, 0.12f, 1.2f), new(7.05f, 0.08f, 1f),
            new(8.08f, 0.06f, 0.8f), new(10.14f, 0.04f, 0.6f))
        {
            Loudness = 0.7f, Softness = 1.3f, RingsOn = 0.08f, Touch = new(900f, 0.5f, 12f, 0.22f),
        }.Play,
        ["musicbox"] = new StruckInstrument(
            900f, 0.5f, new(1f, 0.8f, 1.8f), new(1.0025f, 0.3f, 1.5f), new(2.01f, 0.2f, 1.2f), new(4.2f, 0.32f, 0.7f), new(6.9f, 0.14f, 0.35f))
        {
            Loudness = 0.8f,
        }.Play,
        ["bass"] = new StruckInstrument(
            // Small loudspeakers play none of its lowest tone: the ear finds it by the higher ones.
            70f, 0.4f, new(1f, 1f, 3.4f), new(2f, 0.9f, 2.6f), new(3f, 0.5f, 1.8f), new(4f, 0.34f, 1.3f), new(5f, 0.2f, 0.9f),
            new(6f, 0.13f, 0.7f), new(7f, 0.09f, 0.5f), new(9f, 0.05f, 0.3f))
        {
            Loudness = 0.6f, Softness = 1f, RingsOn = 0f, Touch = new(900f, 0.6f, 7f, 0.2f),
        }.Play,
        ["ukulele"] = new PluckedInstrument(1.5f, 0.12f, 0.75f, 0.19f, 0.12f) { Body = (330f, 620f, 1250f, 170f) }.Play,
        ["guitar"] = new PluckedInstrument(3f, 0.2f, 0.55f, 0.17f, 0.08f) { Body = (110f, 220f, 430f, 70f) }.Play,
        ["pizzicato"] = new PluckedInstrument(0.55f, 0.1f, 0.35f, 0.3f, 0.05f) { Body = (280f, 460f, 900f, 60f), LongestHold = 0.3f }.Play,
        ["whistle"] = new BlownInstrument(new(0.045f, 0.3f, 0.85f, 0.09f), [0.05f, 0.03f], 0.5f, 0.006f, 0.7f).Play,
        ["flute"] = new BlownInstrument(new(0.07f, 0.4f, 0.85f, 0.12f), [0.42f, 0.34f, 0.16f, 0.09f, 0.05f], 0.5f, 0.005f, 0.25f).Play,
        ["cornet"] = new BrassInstrument(new(0.03f, 0.25f, 0.8f, 0.09f), 6f).Play,
        ["trombone"] = new BrassInstrument(new(0.045f, 0.3f, 0.8f, 0.11f), 7f).Play,
        ["tuba"] = new BrassInstrument(new(0.035f, 0.22f, 0.65f, 0.12f), 5f).Play,
        // Small pipes of wood, which a crank gives breath.
        ["organ"] = new BlownInstrument(new(0.018f, 0.3f, 0.95f, 0.05f), [0.7f, 0.5f, 0.34f, 0.2f, 0.12f, 0.07f], 0.25f, 0.004f, 0.1f).Play,
        ["clarinet"] = WarmInstruments.Clarinet,
        ["strings"] = WarmInstruments.Strings,
        ["epiano"] = WarmInstruments.ElectricPiano,
        ["kick"] = Percussion.Kick,
        ["brush"] = Percussion.Brush,
        ["shaker"] = Percussion.Shaker,
        ["snap"] = Percussion.FingerSnap,
        ["chuck"] = Percussion.MutedStrum,
        ["woodblock"] = new StruckInstrument(440f, 0f, new(1f, 1f, 0.09f), new(2.6f, 0.5f, 0.05f), new(4.3f, 0.25f, 0.03f))
        {
            Touch = new(2100f, 1f, 3f, 0.3f),
        }.Play,
        ["bongo"] = new StruckInstrument(
            440f, 0f, new(1f, 1f, 0.28f), new(1.59f, 0.45f, 0.16f), new(2.14f, 0.25f, 0.11f), new(2.65f, 0.15f, 0.08f))
        {
            Touch = new(1400f, 0.7f, 6f, 0.35f),
        }.Play,
        ["triangle"] = new StruckInstrument(
            440f, 0f, new(1f, 0.6f, 1.4f), new(1.53f, 0.5f, 1.1f), new(2.28f, 0.5f, 0.9f), new(3.17f, 0.3f, 0.7f), new(3.9f, 0.2f, 0.5f))
        {
            Loudness = 0.5f, Pitch = 2350f,
        }.Play,
    };

    /// <summary>
    /// Kept as long as the program runs, because each measurement has to play and analyse a whole
    /// note. Threads may ask at once: if two miss the same key, both may measure, but one stored
    /// value is returned to both.
    /// </summary>
    private static readonly ConcurrentDictionary<(string Instrument, int Octave), float> Levels = [];

    /// <summary>
    /// Names are matched exactly, case included; an unknown one ends in a FormatException instead
    /// of a null delegate.
    /// </summary>
    public static Instrument Find(string name) =>
        Instruments.GetValueOrDefault(name) ?? throw new FormatException($"There is no instrument '{name}'.");

    /// <summary>Brings an ordinary note of every instrument to one loudness, so that volumes compare as they are heard.</summary>
    public static float Level(string instrument, int octave) => Levels.GetOrAdd((instrument, octave), static key =>
    {
        const float target = -26f;
        var samples = new float[Units.Frames(2)];
        // Octave 4 gives key 12 * 4 + 18 = 66, in the middle of the twelve that begin at 60. The
        // fixed 9 gives each measurement the same start for its chance. Strength 0.7 stays below
        // the 0.75 above which Brush taps, so its level is that of a sweep.
        var length = Find(key.Instrument)(samples, new Note(Units.Hertz(12 * key.Octave + 18), 0.5f, 0.7f), new Chance(9));
        // A note measured at -20 gets a gain of -6 decibels, one at -32 gets +6.
        return Units.Gain(target - Loudness.Loudest(samples, samples, length));
    });
}
