namespace Engine.Audio;

/// <summary>One sound being played.</summary>
internal sealed class Voice(Sound sound, string level, bool loops, float pitch = 1f, int importance = 0)
{
    /// <summary>What answers a touch later than this would only confuse.</summary>
    private const int LongestDelay = SoundData.Rate / 2;

    private const int Instant = SoundData.Rate / 30;

    private SoundData? _data;
    private Caller[] _callers = [];
    private Playhead _playhead = new(pitch);
    private int _delay;
    private float _heard = -1f;

    public Sound Sound => sound;

    public string Level => level;

    public int Importance => importance;

    /// <summary>Whether it is worth nothing when it comes late, unlike a song.</summary>
    public bool IsPrompt { get; init; }

    /// <summary>For what is left to chance in a place.</summary>
    public int Seed { get; init; }

    public float Volume { get; set; } = 1f;

    /// <summary>Nobody waits for it any more; it may still be fading for an instant.</summary>
    public bool IsEnding { get; private set; }

    public bool IsDone { get; private set; }

    /// <summary>Whoever begins now is heard together with it, as one event.</summary>
    public bool HasJustBegun => _playhead.Frame < Instant;

    public void End() => IsEnding = true;

    public void AddTo(Span<float> output, float gain)
    {
        if (IsEnding && _heard <= 0f)
        {
            IsDone = true;
            return;
        }

        if (!FindData(output.Length / 2)) return;

        // The volume glides to its new value over the stretch: a jump would click.
        var wanted = IsEnding ? 0f : Volume * gain / short.MaxValue;
        if (_heard < 0f) _heard = wanted;
        var step = (wanted - _heard) / (output.Length / 2);
        foreach (var caller in _callers) caller.AddTo(output, _heard, step);
        for (var i = 0; i + 1 < output.Length; i += 2)
        {
            if (!_playhead.TryRead(_data!.Samples, out var left, out var right) && !TryRestart(out left, out right)) return;
            _heard += step;
            output[i] += left * _heard;
            output[i + 1] += right * _heard;
        }

        _heard = wanted;
        if (IsEnding) IsDone = true;
    }

    public void Skip(int frames)
    {
        if (!FindData(frames)) return;
        _playhead.Skip(frames);
        if (_playhead.Frame < _data!.FrameCount) return;
        if (loops && _data.FrameCount > 0) _playhead.Wrap(_data.FrameCount);
        else IsDone = IsEnding = true;
    }

    private bool FindData(int frames)
    {
        if (_data is not null) return true;
        _data = sound.Data;
        if (_data is null)
        {
            _delay += frames;
            if (IsPrompt && _delay > LongestDelay) IsDone = IsEnding = true;
            return false;
        }

        if (_data.Calls.Count > 0) _callers = FindCallers(_data.Calls, new Random(Seed));
        return true;
    }

    private static Caller[] FindCallers(IReadOnlyList<Calls> calls, Random chance) => [.. calls.Select(kind => new Caller(kind, chance))];

    private bool TryRestart(out float left, out float right)
    {
        _playhead = new Playhead(pitch);
        if (_playhead.TryRead(_data!.Samples, out left, out right) && loops) return true;
        IsDone = IsEnding = true;
        return false;
    }
}
