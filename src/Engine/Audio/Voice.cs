namespace Engine.Audio;

/// <summary>One sound being played.</summary>
internal sealed class Voice(Sound sound, string level, bool loops)
{
    private SoundData? _data;
    private int _frame;
    private float _heard = -1f;

    public string Level => level;

    public bool Loops => loops;

    public float Volume { get; set; } = 1f;

    /// <summary>Nobody waits for it any more; it may still be fading for an instant.</summary>
    public bool IsEnding { get; private set; }

    public bool IsDone { get; private set; }

    public void End() => IsEnding = true;

    public bool HasJustBegun(Sound other) => other == sound && !loops && _frame < SoundData.Rate / 30;

    public void AddTo(Span<float> output, float gain)
    {
        if (IsEnding && _heard <= 0f)
        {
            IsDone = true;
            return;
        }

        _data ??= sound.Data;
        if (_data is not { } data) return;

        // The volume glides to its new value over the stretch: a jump would click.
        var wanted = IsEnding ? 0f : Volume * gain / short.MaxValue;
        if (_heard < 0f) _heard = wanted;
        var step = (wanted - _heard) / (output.Length / 2);
        for (var i = 0; i + 1 < output.Length; i += 2)
        {
            if (_frame >= data.FrameCount && !Restart()) return;
            _heard += step;
            output[i] += data.Samples[_frame * 2] * _heard;
            output[i + 1] += data.Samples[_frame * 2 + 1] * _heard;
            _frame++;
        }

        _heard = wanted;
        if (IsEnding) IsDone = true;
    }

    public void Skip(int frames)
    {
        _data ??= sound.Data;
        if (_data is not { } data) return;
        _frame += frames;
        if (_frame < data.FrameCount) return;
        if (loops && data.FrameCount > 0) _frame %= data.FrameCount;
        else IsDone = IsEnding = true;
    }

    private bool Restart()
    {
        _frame = 0;
        if (loops && _data!.FrameCount > 0) return true;
        IsDone = IsEnding = true;
        return false;
    }
}
