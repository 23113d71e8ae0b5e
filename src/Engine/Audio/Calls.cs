namespace Engine.Audio;

/// <summary>
/// What is heard over a place now and then, in seconds after the last one has ended. Chance chooses the moment, the sound, where it
/// comes from, how far away it is and how high it lies, so that a place never sounds the same again.
/// </summary>
public sealed record Calls(IReadOnlyList<SoundData> Sounds, float ShortestRest, float LongestRest)
{
    /// <summary>What is left of the most distant one's loudness.</summary>
    public float Farthest { get; init; } = 0.4f;

    /// <summary>How far to either side they come from: at 1 a single ear may hear one.</summary>
    public float Width { get; init; } = 0.7f;

    /// <summary>The share by which one is higher or lower at most.</summary>
    public float Detune { get; init; } = 0.06f;
}

/// <summary>Lets the calls of a place be heard, for as long as the place is.</summary>
internal sealed class Caller(Calls calls, Random chance)
{
    private int _rest = ToFrames(chance.NextSingle() * calls.LongestRest);
    private int _last;
    private SoundData? _call;
    private Playhead _playhead;
    private float _left;
    private float _right;

    /// <param name="volume">As loud as the place itself…</param>
    /// <param name="step">…and by how much that changes with each frame.</param>
    public void AddTo(Span<float> output, float volume, float step)
    {
        for (var i = 0; i + 1 < output.Length; i += 2)
        {
            volume += step;
            if (_rest > 0)
            {
                _rest--;
                continue;
            }

            _call ??= Choose();
            if (_playhead.TryRead(_call.Samples, out var left, out var right))
            {
                output[i] += left * volume * _left;
                output[i + 1] += right * volume * _right;
                continue;
            }

            _call = null;
            _rest = ToFrames(Between(calls.ShortestRest, calls.LongestRest));
        }
    }

    private SoundData Choose()
    {
        var count = calls.Sounds.Count;
        _last = count > 1 ? (_last + chance.Next(1, count)) % count : 0;
        _playhead = new Playhead(1f + Between(-calls.Detune, calls.Detune));
        var distance = Between(calls.Farthest, 1f);
        var side = Between(-calls.Width, calls.Width);
        (_left, _right) = (distance * MathF.Min(1f, 1f - side), distance * MathF.Min(1f, 1f + side));
        return calls.Sounds[_last];
    }

    private float Between(float low, float high) => low + (high - low) * chance.NextSingle();

    private static int ToFrames(float seconds) => (int)(seconds * SoundData.Rate);
}
