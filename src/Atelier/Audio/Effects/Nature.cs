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
    public void AddWave(double time, float size, float pan)
    {
        var rise = _chance.Between(2.2f, 3.2f);
        var run = _chance.Between(3.5f, 5.5f);
        var output = tape.Scratch(Units.Frames(rise + run));
        for (var side = -1; side <= 1; side += 2)
        {
            var body = new Filter(300f, 0.5f);
            var dark = new Filter(1400f, 0.6f);
            var foam = new Filter(3000f, 0.6f);
            for (var i = 0; i < output.Length; i++)
            {
                var time0 = i / (float)Units.Rate;
                var gathered = Math.Clamp(time0 / rise, 0f, 1f);
                var left = 1f - Math.Clamp((time0 - rise) / run, 0f, 1f);
                if (i % SlowStep == 0)
                {
                    body.Tune(260f + 700f * gathered * left, 0.5f);
                    foam.Tune(2200f + 2600f * (1f - left), 0.6f);
                }

                var strength = gathered * gathered * gathered * left * left;
                var noise = _chance.Noise();
                output[i] = (dark.Below(body.Around(noise)) * 1.8f + foam.Around(noise) * 0.2f * gathered * gathered * gathered) * strength;
            }

            tape.Add(output, time, size, pan + side * 0.5f, 0.05f);
        }
    }

    public void AddBird(double time, BirdCall call, float volume, float pan)
    {
        var hertz = call.Hertz * _chance.Between(0.94f, 1.06f);
        for (var i = 0; i < call.Count; i++)
        {
            var output = tape.Scratch(Units.Frames(call.Length));
            var bend = i % 2 == 0 ? call.Bend : 1f / MathF.Sqrt(call.Bend);
            var wave = new Wave();
            for (var k = 0; k < output.Length; k++)
            {
                var part = k / (float)output.Length;
                wave.Move(hertz * MathF.Pow(bend, part * part * (3f - 2f * part)) * (1f + 0.012f * MathF.Sin(part * 40f)));
                output[k] = wave.Sine * MathF.Sin(MathF.PI * part) * MathF.Sin(MathF.PI * MathF.Sqrt(part));
            }

            tape.Add(output, time + i * call.Step, Units.Gain(volume - i), pan, 0.8f);
        }
    }

    private static float FindGust(double part, int swells, float phase)
    {
        var angle = part * 2.0 * Math.PI;
        var slow = Math.Sin(swells * angle + phase + 0.8 * Math.Sin(angle * 2.0 + phase));
        return 0.5f + 0.25f * (float)(slow + Math.Sin((swells * 2 - 1) * angle + 2.0 * phase));
    }
}

/// <summary>A few quick whistled syllables, each gliding to a multiple of its pitch.</summary>
internal sealed record BirdCall(float Hertz, int Count, double Length, double Step, float Bend)
{
    public static readonly BirdCall Dove = new(1250f, 2, 0.26, 0.42, 0.93f);

    public static readonly BirdCall[] All =
    [
        new(3100f, 3, 0.09, 0.15, 1.35f),
        new(2300f, 2, 0.2, 0.3, 0.82f),
        new(4200f, 7, 0.035, 0.06, 1.15f),
        Dove,
        new(2700f, 4, 0.11, 0.17, 0.75f),
    ];
}
