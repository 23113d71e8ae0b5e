namespace Atelier.Audio;

/// <summary>
/// Stacks a short sound from layers, each beginning at a time in seconds. Pitched layers keep to C D E G A, which fit every song.
/// Volumes are decibels.
/// </summary>
internal sealed class Foley(Tape tape)
{
    /// <summary>What things ring with that are made of…</summary>
    public static readonly float[] Wood = [1f, 2.57f, 4.2f, 5.9f];
    public static readonly float[] Box = [1f, 1.47f, 2.09f, 2.56f, 3.4f];
    public static readonly float[] Stone = [1f, 1.83f, 2.71f, 4.13f, 5.3f];
    public static readonly float[] Metal = [1f, 2.76f, 4.07f, 5.4f, 7.2f];
    public static readonly float[] Coin = [1f, 1.34f, 2.11f, 2.94f];

    /// <summary>Seconds that the room rings; 0 for none.</summary>
    public float Room { get; private set; } = 0.5f;

    public Foley In(float room)
    {
        Room = room;
        return this;
    }

    /// <param name="notes">Such as "C4 E4+G4": one after another, or together with a plus.</param>
    public Foley Notes(
        double time, string instrument, string notes, double step = 1, float volume = 0f, float strength = 0.8f, float duration = 0.25f,
        float room = 0.25f)
    {
        var play = Orchestra.Find(instrument);
        var index = 0;
        foreach (var chord in notes.Split(' '))
        {
            foreach (var key in chord.Split('+'))
            {
                var note = new Note(Units.Hertz(Chord.ParseKey(key)), duration, strength);
                tape.Play(play, time + index * step, note, Units.Gain(volume) * 0.5f, (index % 2 - 0.5f) * 0.3f, room);
            }

            index++;
        }

        return this;
    }

    /// <summary>Noise around a gliding pitch: wind, dust, leaves, a fuse; it may fly from one side to the other.</summary>
    public Foley Air(
        double time, double duration, float from, float to, float sharpness, double swell, float volume = 0f, float panFrom = 0f,
        float panTo = 0f, float room = 0.1f)
    {
        var output = tape.Scratch(Units.Frames(duration));
        var rising = Math.Max(24, Units.Frames(swell));
        var filter = new Filter(from, sharpness);
        var level = 1f;
        for (var i = 0; i < output.Length; i++)
        {
            if (i % 8 == 0)
            {
                var hertz = from * MathF.Pow(to / from, i / (float)output.Length);
                filter.Tune(hertz, sharpness);
                level = Filter.LevelNoise(hertz, sharpness);
            }

            var strength = i < rising ? i / (float)rising : (output.Length - i) / (float)(output.Length - rising);
            output[i] = filter.Around(tape.Chance.Noise()) * strength * strength * level;
        }

        Fly(output, time, Units.Gain(volume), panFrom, panTo, room);
        return this;
    }

    /// <summary>A plain tone that glides: a thump when it falls, a pop when it rises.</summary>
    /// <param name="curve">How soon it is near its end.</param>
    /// <param name="second">The strength of the octave above it.</param>
    public Foley Glide(
        double time, double duration, float from, float to, float volume = 0f, float curve = 6f, float wobble = 0f, float wobbles = 0f,
        float second = 0f, float room = 0.08f)
    {
        var output = tape.Scratch(Units.Frames(duration));
        var rising = Units.Frames(0.002);
        var wave = new Wave();
        for (var i = 0; i < output.Length; i++)
        {
            var part = i / (float)output.Length;
            var hertz = to + (from - to) * MathF.Exp(-curve * part);
            wave.Move(hertz * (1f + wobble * MathF.Sin(Units.Turn * wobbles * i / Units.Rate) * (1f - part)));
            var tone = wave.Sine * (1f + second * 2f * wave.Cosine);
            output[i] = tone * MathF.Min(1f, i / (float)rising) * (1f - part) * (1f - part);
        }

        tape.Add(output, time, Units.Gain(volume), 0f, room);
        return this;
    }

    /// <summary>Something of a material is struck.</summary>
    /// <param name="click">How much of the blow itself is heard, from 0 to 1.</param>
    public Foley Hit(
        double time, float hertz, float rings, float[] material, float volume = 0f, float click = 0.3f, float room = 0.12f, float pan = 0f)
    {
        Span<Partial> partials = stackalloc Partial[material.Length];
        for (var i = 0; i < partials.Length; i++)
            partials[i] = new Partial(material[i], 1f / (1f + i * 0.7f), rings / (1f + i * 0.6f));
        var output = tape.Scratch(Units.Frames(rings + 0.02));
        var length = Strike.Ring(output, hertz, 1f, partials);
        tape.Add(output[..length], time, Units.Gain(volume) * 0.5f, pan, room);
        if (click <= 0f) return this;
        return Air(time, 0.012 + rings * 0.05, hertz * 6f, hertz * 4f, 0.7f, 0.0005, volume + Units.Decibels(click), pan, pan);
    }

    /// <summary>Many small hits, dense at first: gravel, splinters, a handful of coins.</summary>
    public Foley Scatter(
        double time, double duration, int count, float low, float high, float rings, float[] material, float volume = 0f, double rush = 1.6)
    {
        var chance = tape.Chance;
        for (var i = 0; i < count; i++)
        {
            var part = Math.Pow((i + chance.Next()) / count, rush);
            var softer = volume - 12f * (float)part - 5f * chance.Next();
            var hertz = low * MathF.Pow(high / low, chance.Next());
            Hit(time + part * duration, hertz, rings * chance.Between(0.6f, 1.2f), material, softer, 0.25f, 0.12f, chance.Noise() * 0.5f);
        }

        return this;
    }

    /// <summary>A coin on another, and once more.</summary>
    public Foley Clink(double time, float hertz, float volume = -5f) =>
        Hit(time, hertz, 0.1f, Coin, volume - 3f, 0.2f).Hit(time + 0.055, hertz * 1.335f, 0.32f, Coin, volume, 0.1f);

    public Foley Boom(double time, double duration, float volume = 0f) =>
        Glide(time, duration, 130f, 38f, volume, 7f, second: 0.25f, room: 0.3f)
            .Air(time, duration * 0.9, 1600f, 140f, 0.6f, 0.002, volume - 1f, room: 0.35f)
            .Air(time, 0.05, 3800f, 1200f, 0.6f, 0.0005, volume - 3f);

    private void Fly(Span<float> output, double time, float gain, float panFrom, float panTo, float room)
    {
        if (panFrom == panTo)
        {
            tape.Add(output, time, gain, panFrom, room);
            return;
        }

        const int step = 48;
        for (var start = 0; start < output.Length; start += step)
        {
            var pan = panFrom + (panTo - panFrom) * start / output.Length;
            tape.Add(output.Slice(start, Math.Min(step, output.Length - start)), time + start / (double)Units.Rate, gain, pan, room);
        }
    }
}
