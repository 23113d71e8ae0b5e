/*
 * Turns a score into one list of notes ordered by beat. Of walks the sections and gives each
 * part's line to AddLine, which shares a bar evenly among its signs and finds the chord that
 * sounds at each. Add then chooses by the kind of part how a sign becomes keys, and every new note
 * goes through Put. Two pieces of state run through all this: the notes that a hold can still
 * lengthen, and a seeded source of chance, whose results depend on the order of the calls.
 */
namespace Atelier.Audio;

/// <summary>A note of one part, in beats from the beginning.</summary>
internal sealed record ScoreNote(Part Part, double Beat, int Key, float Strength, Chord Chord)
{
    /// <summary>
    /// In beats. Put starts it at one step, and each hold that follows adds its own step.
    /// </summary>
    public double Length { get; set; }

    public string Instrument { get; init; } = Part.Instrument;
}

/// <summary>Turns the signs of a score into notes, as players would who know their instruments.</summary>
internal sealed class Arrangement
{
    private static readonly int[] Scale = [0, 2, 4, 5, 7, 9, 11];

    private readonly Score _score;
    private readonly Chord[][] _bars;
    private readonly Chance _chance;
    private readonly List<ScoreNote> _notes = [];

    /// <summary>What a hold makes longer.</summary>
    private readonly List<ScoreNote> _held = [];

    private Arrangement(Score score)
    {
        _score = score;
        _bars = [.. score.Sections.SelectMany(static section => section.Bars)];
        _chance = new Chance(score.Seed);
    }

    public static IReadOnlyList<ScoreNote> Of(Score score)
    {
        var arrangement = new Arrangement(score);
        var bar = 0;
        foreach (var section in score.Sections)
        {
            foreach (var (part, line) in section.Lines) arrangement.AddLine(section, bar, part, line);
            bar += section.Bars.Count;
        }

        // Notes were gathered part by part, but Performance compares each with the one before it
        // in its part, so they must come in order of time.
        return [.. arrangement._notes.OrderBy(static note => note.Beat)];
    }

    private void AddLine(Section section, int firstBar, Part part, IReadOnlyList<string[]> line)
    {
        _held.Clear();
        for (var bar = 0; bar < section.Bars.Count; bar++)
        {
            var signs = line[bar % line.Count];
            var step = (double)_score.Beats / signs.Length;
            for (var i = 0; i < signs.Length; i++)
            {
                var chord = FindChord(firstBar + bar, (double)i / signs.Length);
                Add(part, signs[i], new Moment(firstBar + bar, i * step, step, chord, section.Loudness));
            }
        }
    }

    private Chord FindChord(int bar, double part)
    {
        // A walking bass asks for the bar after the last: a loop answers with its first bar, any
        // other song with its last.
        var chords = _bars[_score.Loops ? bar % _bars.Length : Math.Min(bar, _bars.Length - 1)];
        // With two chords, 0.5 gives index 1; the small addition keeps a product just under a
        // whole number from falling back to the chord before.
        return chords[Math.Min(chords.Length - 1, (int)(part * chords.Length + 1e-6))];
    }

    private void Add(Part part, string sign, Moment moment)
    {
        // A chord that is held follows a change of harmony.
        if (sign == "-" && part.Kind == PartKind.Chords && _held.Count > 1 && _held[0].Chord != moment.Chord) sign = "x";
        if (sign == "-")
        {
            foreach (var note in _held) note.Length += moment.Step;
            return;
        }

        // Cleared before a rest returns, so that a hold after a rest lengthens nothing.
        _held.Clear();
        if (sign == ".") return;
        var strength = moment.Accent * Units.Gain(moment.Loudness) + _chance.Noise() * 0.04f;
        switch (part.Kind)
        {
            case PartKind.Melody: Sing(part, moment, ReadStep(part, sign), strength); break;
            case PartKind.Chords: AddChord(part, moment, sign, strength); break;
            case PartKind.Strum: Strum(part, moment, sign, strength); break;
            case PartKind.Bass: Put(part, moment, FindBass(part, moment, sign), strength); break;
            default:
                var hit = sign switch { "X" => 0.95f, "o" => 0.32f, _ => strength * 0.8f };
                Put(part, moment, 12 * part.Octave + 12, hit * _chance.Between(0.78f, 1.12f));
                break;
        }
    }

    /// <summary>A phrase of four bars breathes: it grows towards its middle, and whatever lies high is sung out.</summary>
    private void Sing(Part part, Moment moment, int key, float strength)
    {
        const int phrase = 4;
        // Counted from the song's first bar: bar 2, beat 0 gives 0.5, where the swell is
        // strongest.
        var place = (moment.Bar % phrase + moment.Beat / _score.Beats) / phrase;
        // In octaves from the fifth above the key note; lower notes come out negative and so
        // softer.
        var height = (key - 12 * (part.Octave + 1) - _score.Key - 7) / 12f;
        Put(part, moment, key, strength * (0.9f + 0.14f * (float)Math.Sin(Math.PI * place) + 0.08f * height));
    }

    private int ReadStep(Part part, string sign)
    {
        if (sign[0] is < '1' or > '7') throw new FormatException($"The song '{_score.Title}' has no step '{sign}' for {part.Name}.");
        // With key 0 and octave 5, the sign 3' gives 72 + 4 + 12 = 88.
        var key = 12 * (part.Octave + 1) + _score.Key + Scale[sign[0] - '1'];
        foreach (var mark in sign.AsSpan(1)) key += mark switch { '\'' => 12, ',' => -12, '#' => 1, 'b' => -1, _ => 0 };
        return key;
    }

    private void AddChord(Part part, Moment moment, string sign, float strength)
    {
        var keys = FindKeys(moment.Chord, 12 * (part.Octave + 1) + 4);
        if (sign == "x")
        {
            // Delays are in beats and rise with the key, which rolls the chord from below: the
            // third tone comes 0.02 to 0.03 beats late.
            for (var i = 0; i < keys.Length; i++) Put(part, moment, keys[i], strength * 0.8f, (i + _chance.Next()) * 0.01);
            return;
        }

        var index = sign[0] - '1';
        // Digits beyond the chord go on an octave higher: 5 on three keys is the second key plus
        // 12.
        Put(part, moment, keys[index % keys.Length] + 12 * (index / keys.Length), strength);
    }

    /// <summary>As close together as they go, from the lowest; but two tones that rub against each other sound an octave apart.</summary>
    private static int[] FindKeys(Chord chord, int centre)
    {
        int[] keys = [.. chord.Tones.Select(tone => Nearest(tone, centre)).Order()];
        var upper = Array.FindIndex(keys, 1, key => keys.Contains(key - 1));
        if (upper < 0) return keys;
        // The move that ends nearer to the centre wins. Cmaj7 around 64 starts as 59, 60, 64, 67:
        // 59 would rise to 71, 7 away, and 60 would fall to 48, 16 away, so 59 rises.
        if (keys[upper - 1] + 12 - centre < centre - (keys[upper] - 12)) keys[upper - 1] += 12;
        else keys[upper] -= 12;
        Array.Sort(keys);
        return keys;
    }

    /// <summary>One string after the other, no stroke as quick as the last; on its way up the hand misses a string or two.</summary>
    private void Strum(Part part, Moment moment, string sign, float strength)
    {
        if (sign == "x")
        {
            Put(part, moment, 60, strength, instrument: "chuck");
            return;
        }

        var secondsBetween = 0.01 + 0.009 * _chance.Next();
        // This array lies in a cache shared by all callers, so it must only be read.
        var keys = Ukulele.FindShape(moment.Chord);
        var isDown = sign == "d";
        var count = isDown ? keys.Length : keys.Length - 1 - _chance.Below(2);
        for (var i = 0; i < count; i++)
        {
            var key = keys[isDown ? i : keys.Length - 1 - i];
            Put(part, moment, key, strength * (isDown ? 1f : 0.75f) * (1f - 0.06f * i), i * secondsBetween * _score.Tempo / 60.0);
        }
    }

    private int FindBass(Part part, Moment moment, string sign)
    {
        var centre = 12 * (part.Octave + 1) + 4;
        var root = Nearest(moment.Chord.Bass, centre);
        if (sign == "r") return root;
        if (sign == "8") return root + 12;
        if (sign == "a")
        {
            var next = Nearest(FindChord(moment.Bar + 1, 0.0).Bass, centre);
            // Half a step below the next root if that lies higher, otherwise two above it: from 36
            // to 43 by way of 42, from 43 to 36 by way of 38.
            return next + (next > root ? -1 : 2);
        }

        var tones = moment.Chord.Tones;
        // Centred on root + 5, the tone lands between one below the root and ten above it.
        return Nearest(sign switch { "3" => tones[1], "7" => tones[^1], _ => tones[2] }, root + 5);
    }

    private void Put(Part part, Moment moment, int key, float strength, double delay = 0.0, string? instrument = null)
    {
        var beat = moment.Bar * _score.Beats + moment.Beat + delay;
        var note = new ScoreNote(part, beat, key, Math.Clamp(strength, 0.1f, 1f), moment.Chord)
        {
            Length = moment.Step, Instrument = instrument ?? part.Instrument,
        };
        _notes.Add(note);
        _held.Add(note);
    }

    /// <summary>The key of a tone that lies nearest to another key.</summary>
    private static int Nearest(int tone, int centre)
    {
        // The double remainder keeps the distance from 0 to 11 even when the tone is above the
        // centre. Tone 7 around 64 gives 55, which is 9 away, so the next line answers 67.
        var key = centre - ((centre - tone) % 12 + 12) % 12;
        return centre - key > 6 ? key + 12 : key;
    }

    private readonly record struct Moment(int Bar, double Beat, double Step, Chord Chord, float Loudness)
    {
        /// <summary>The first beat leads, those between the beats step back.</summary>
        public float Accent => Beat == 0.0 ? 0.86f : Beat % 1.0 == 0.0 ? 0.76f : 0.66f;
    }
}
