namespace Atelier.Audio;

/// <summary>Wind, waves and birds: what is heard when nothing happens.</summary>
internal sealed class Nature(Tape tape, double length)
{
    private const int SlowStep = 32;

    private readonly Chance _chance = tape.Chance;

    /// <summary>A band of noise that swells and glides, as often as it must to begin again where it ended.</summary>
    public void AddWind(float low, float high, float sharpness, float volume, int swells, float depth, float phase)
    {
        var count = Units.Frames(length);
        var seam = Units.Frames(2);
        var output = new float[count + seam];
        for (var side = -1; side <= 1; side += 2)
        {
            var filter = new Filter(low, sharpness);
            var soften = new Filter(high * 1.5f, 0.6f);
            var level = 1f;
            for (var i = 0; i < output.Length; i++)
            {
                if (i % SlowStep == 0)
                {
                    var gust = FindGust(i / (double)count, swells, phase);
                    var hertz = low + (high - low) * gust;
                    filter.Tune(hertz, sharpness);
                    level = Filter.LevelNoise(hertz, sharpness) * (1f - depth + depth * gust);
                }

                output[i] = soften.Below(filter.Around(_chance.Noise())) * level;
            }

            // Noise never fits itself: its end fades into its beginning.
            for (var i = 0; i < seam; i++)
            {
                var part = i / (float)seam;
                output[i] = output[i] * MathF.Sqrt(part) + output[count + i] * MathF.Sqrt(1f - part);
            }

            tape.Add(output.AsSpan(0, count), 0, Units.Gain(volume), side * 0.75f, 0.03f);
        }
    }

    /// <summary>A dark swell that gathers, breaks, and runs out as bright foam.</summary>
    public void AddWave()
    {
        var rise = _chance.Between(2.2f, 3.2f);
        var run = _chance.Between(3.5f, 5f);
        var output = tape.Scratch(Units.Frames(rise + run));
        for (var side = -1; side <= 1; side += 2)
        {
            var body = new Filter(300f, 0.5f);
            var dark = new Filter(1400f, 0.6f);
            var foam = new Filter(3000f, 0.6f);
            for (var i = 0; i < output.Length; i++)
            {
                var time = i / (float)Units.Rate;
                var gathered = Math.Clamp(time / rise, 0f, 1f);
                var left = 1f - Math.Clamp((time - rise) / run, 0f, 1f);
                if (i % SlowStep == 0)
                {
                    body.Tune(260f + 700f * gathered * left, 0.5f);
                    foam.Tune(2200f + 2600f * (1f - left), 0.6f);
                }

                var strength = gathered * gathered * gathered * left * left;
                var noise = _chance.Noise();
                output[i] = (dark.Below(body.Around(noise)) * 1.8f + foam.Around(noise) * 0.2f * gathered * gathered * gathered) * strength;
            }

            tape.Add(output, 0, 0.5f, side * 0.6f, 0.05f);
        }
    }

    /// <summary>A breath of wind goes through a tree: every leaf flutters for itself.</summary>
    public void AddGust()
    {
        var length = _chance.Between(3.5f, 5.5f);
        var output = tape.Scratch(Units.Frames(length));
        for (var side = -1; side <= 1; side += 2)
        {
            var leaves = new Filter(2600f, 0.6f);
            var flutter = new Filter(9f, 0.7f);
            for (var i = 0; i < output.Length; i++)
            {
                var part = i / (float)output.Length;
                if (i % SlowStep == 0) leaves.Tune(2200f + 1400f * MathF.Sin(MathF.PI * part), 0.6f);
                var strength = MathF.Sin(MathF.PI * MathF.Pow(part, 0.7f));
                output[i] = leaves.Around(_chance.Noise()) * strength * strength * (0.6f + MathF.Abs(flutter.Below(_chance.Noise())) * 40f);
            }

            tape.Add(output, 0, 0.5f, side * 0.6f, 0.05f);
        }
    }

    public void AddBird(BirdCall song)
    {
        var time = 0.0;
        for (var i = 0; i < song.Times; i++)
        {
            foreach (var (from, to, length, pause) in song.Syllables)
            {
                // No bird says it twice quite alike, and the last word is the softest.
                var hertz = 1000f * _chance.Between(0.985f, 1.015f);
                var output = tape.Scratch(Units.Frames(length * _chance.Between(0.92f, 1.08f)));
                Whistle(output, from * hertz, to * hertz, song.Reed);
                tape.Add(output, time, 0.3f * _chance.Between(0.75f, 1f) * (1f - 0.3f * i / song.Times), 0f, 0.5f);
                time += length + pause * _chance.Between(0.9f, 1.15f);
            }
        }
    }

    public void AddDrop(string key)
    {
        var note = new Note(Units.Hertz(Chord.ParseKey(key)), 1f, 0.4f);
        tape.Play(Orchestra.Find("kalimba"), 0, note, 0.3f, 0f, 1f);
    }

    /// <summary>A drop closes over a bubble, which sings higher the smaller it gets.</summary>
    public void AddWaterDrop()
    {
        var foley = new Foley(tape);
        var hertz = _chance.Between(620f, 1250f);
        foley.Glide(0, 0.09, hertz, hertz * _chance.Between(1.5f, 2f), 0f, -3f, room: 0.9f)
            .Air(0, 0.012, 3200f, 5200f, 0.8f, 0.001, -14f, room: 0.6f);
        if (_chance.Next() < 0.5f) foley.Glide(_chance.Between(0.12f, 0.2f), 0.06, hertz * 1.4f, hertz * 2.2f, -9f, -3f, room: 0.9f);
    }

    public void AddRollingStone() => new Foley(tape).Scatter(0, _chance.Between(0.5f, 0.9f), 7, 280f, 900f, 0.06f, Foley.Stone, -2f, 1.2);

    private static void Whistle(Span<float> output, float from, float to, float reed)
    {
        var wave = new Wave();
        for (var i = 0; i < output.Length; i++)
        {
            var part = i / (float)output.Length;
            wave.Move(from * MathF.Pow(to / from, part * part * (3f - 2f * part)));
            var (sine, cosine) = wave.Both;
            output[i] = sine * (1f + reed * cosine) * MathF.Sin(MathF.PI * part) * MathF.Sin(MathF.PI * MathF.Sqrt(part));
        }
    }

    private static float FindGust(double part, int swells, float phase)
    {
        var angle = part * 2.0 * Math.PI;
        var slow = Math.Sin(swells * angle + phase + 0.8 * Math.Sin(angle * 2.0 + phase));
        return 0.5f + 0.25f * (float)(slow + Math.Sin((swells * 2 - 1) * angle + 2.0 * phase));
    }
}

/// <summary>A syllable glides from one pitch to another, in kilohertz, and is followed by a pause; length and pause are seconds.</summary>
/// <param name="Times">How often all of it is said.</param>
internal sealed record BirdCall(int Times, params (float From, float To, float Length, float Pause)[] Syllables)
{
    /// <summary>How much of the octave above sounds along: little birds whistle, larger ones have a voice.</summary>
    public float Reed { get; init; }

    public static readonly BirdCall Dove = new(2, (0.5f, 0.53f, 0.24f, 0.07f), (0.6f, 0.55f, 0.5f, 0.1f), (0.52f, 0.5f, 0.3f, 0.5f)) { Reed = 0.15f };

    public static readonly BirdCall[] Songs =
    [
        // A tit saws, two notes up and down.
        new(3, (4.3f, 4.5f, 0.09f, 0.05f), (3.3f, 3.2f, 0.13f, 0.07f)),
        new(2, (4.5f, 4.4f, 0.07f, 0.03f), (4.5f, 4.4f, 0.07f, 0.03f), (3.4f, 3.2f, 0.16f, 0.12f)),

        // A blackbird on a roof takes its time.
        new(1, (1.9f, 2.3f, 0.18f, 0.04f), (2.6f, 2.1f, 0.22f, 0.05f), (2.1f, 2.15f, 0.3f, 0.06f), (3.4f, 4.2f, 0.05f, 0.02f), (4.4f, 3.2f, 0.06f, 0.1f)) { Reed = 0.08f },
        new(1, (2.4f, 2f, 0.25f, 0.05f), (1.7f, 2.2f, 0.2f, 0.03f), (2.3f, 2.35f, 0.26f, 0.1f)) { Reed = 0.08f },
        new(1, (2.2f, 2.8f, 0.14f, 0.03f), (2.1f, 2.05f, 0.28f, 0.05f), (2.7f, 1.9f, 0.2f, 0.04f), (3.8f, 4.6f, 0.05f, 0.1f)) { Reed = 0.08f },

        // A wren rattles.
        new(9, (4.6f, 3.6f, 0.035f, 0.022f)),

        // A finch falls down the stairs.
        new(1, (4.4f, 3.9f, 0.06f, 0.03f), (4.2f, 3.6f, 0.06f, 0.03f), (3.9f, 3.3f, 0.07f, 0.03f), (3.5f, 2.9f, 0.08f, 0.03f), (2.9f, 3.9f, 0.12f, 0.1f)),

        // A robin trickles.
        new(1, (3.6f, 4.8f, 0.08f, 0.03f), (4.9f, 4.1f, 0.1f, 0.05f), (3.2f, 3.1f, 0.14f, 0.03f), (4.2f, 4.6f, 0.05f, 0.02f), (4.7f, 3.7f, 0.09f, 0.1f)),

        // A single question.
        new(1, (2.6f, 3.5f, 0.2f, 0.1f)),
        new(2, (3f, 2.4f, 0.13f, 0.16f)),
    ];
}
