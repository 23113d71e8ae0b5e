namespace Atelier.Audio;

/// <summary>Two ears, and beside them what is to be heard in the room as well. Everything that sounds is laid down here.</summary>
internal sealed class Tape(double seconds, uint seed)
{
    private const double LongestNote = 14;

    /// <summary>Seconds that sound takes past a head, at most.</summary>
    private const float FarEar = 0.00025f;

    private readonly float[] _note = new float[Units.Frames(Math.Min(seconds, LongestNote))];

    public float[] Left { get; } = new float[Units.Frames(seconds)];

    public float[] Right { get; } = new float[Units.Frames(seconds)];

    /// <summary>Once the room has answered, the place may be used for something else.</summary>
    public float[] Room { get; } = new float[Units.Frames(seconds)];

    /// <summary>Frames up to the end of the last sound.</summary>
    public int Length { get; set; }

    public Chance Chance { get; } = new(seed);

    /// <summary>A place to make a sound in before it is added.</summary>
    public Span<float> Scratch(int frames) => _note.AsSpan(0, Math.Min(frames, _note.Length));

    /// <param name="pan">From −1, left, to 1, right.</param>
    /// <param name="room">How much of it the room answers.</param>
    public void Add(ReadOnlySpan<float> samples, double time, float gain, float pan = 0f, float room = 0f)
    {
        // What comes from the side reaches the other ear a little later.
        var delay = (int)(Math.Clamp(pan, -1f, 1f) * FarEar * Units.Rate);
        var start = Math.Max(0, Units.Frames(time));
        var count = Math.Min(samples.Length, Left.Length - start - Math.Abs(delay));
        if (count <= 0) return;
        var angle = (Math.Clamp(pan, -1f, 1f) + 1f) * MathF.PI / 4f;
        var toLeft = MathF.Cos(angle) * MathF.Sqrt(2f) * gain;
        var toRight = MathF.Sin(angle) * MathF.Sqrt(2f) * gain;
        Blend(samples[..count], toLeft, Left.AsSpan(start + Math.Max(0, delay), count));
        Blend(samples[..count], toRight, Right.AsSpan(start + Math.Max(0, -delay), count));
        if (room > 0f) Blend(samples[..count], gain * room, Room.AsSpan(start, count));
        Length = Math.Max(Length, start + count + Math.Abs(delay));
    }

    public void Play(Instrument instrument, double time, in Note note, float gain = 1f, float pan = 0f, float room = 0.2f)
    {
        var length = instrument(_note, note, Chance);
        Add(_note.AsSpan(0, length), time, gain, pan, room);
    }

    /// <summary>Lays everything that rings beyond the end over the beginning, so that the piece runs on into itself.</summary>
    public void Close(double seconds)
    {
        var length = Units.Frames(seconds);
        for (var i = length; i < Left.Length; i++)
        {
            Left[i % length] += Left[i];
            Right[i % length] += Right[i];
        }

        Length = length;
    }

    /// <summary>Cuts the silence off the end.</summary>
    public void Trim(float decibelsBelowPeak, double fade)
    {
        var floor = Units.Gain(-decibelsBelowPeak) * Peak();
        while (Length > 1 && MathF.Abs(Left[Length - 1]) < floor && MathF.Abs(Right[Length - 1]) < floor) Length--;
        Length = Math.Min(Left.Length, Length + Units.Frames(fade));
        Fade(0.0005, fade);
    }

    public void Fade(double fadeIn, double fadeOut)
    {
        foreach (var side in (float[][])[Left, Right])
        {
            Shape.FadeIn(side.AsSpan(0, Length), fadeIn);
            Shape.FadeOutSoftly(side.AsSpan(0, Length), fadeOut);
        }
    }

    public float Peak()
    {
        var peak = 0f;
        for (var i = 0; i < Length; i++) peak = MathF.Max(peak, MathF.Max(MathF.Abs(Left[i]), MathF.Abs(Right[i])));
        return peak;
    }

    public void Amplify(float gain)
    {
        Shape.Scale(Left.AsSpan(0, Length), gain);
        Shape.Scale(Right.AsSpan(0, Length), gain);
    }

    /// <summary>Rounding to whole numbers would buzz in quiet moments; a trace of noise hides it.</summary>
    public SoundData ToSound()
    {
        var samples = new short[Length * 2];
        var chance = new Chance(7);
        for (var i = 0; i < Length; i++)
        {
            samples[2 * i] = Round(Left[i], chance);
            samples[2 * i + 1] = Round(Right[i], chance);
        }

        return new SoundData(samples);
    }

    private static short Round(float sample, Chance chance)
    {
        if (sample == 0f) return 0;
        var value = MathF.Round(sample * short.MaxValue + (chance.Next() - chance.Next()) * 0.5f);
        return (short)Math.Clamp(value, short.MinValue, short.MaxValue);
    }

    private static void Blend(ReadOnlySpan<float> samples, float gain, Span<float> onto)
    {
        var i = 0;
        for (; i <= samples.Length - Vector<float>.Count; i += Vector<float>.Count)
            (new Vector<float>(onto[i..]) + new Vector<float>(samples[i..]) * gain).CopyTo(onto[i..]);
        for (; i < samples.Length; i++) onto[i] += samples[i] * gain;
    }
}
