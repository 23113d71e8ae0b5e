namespace Engine.Audio;

/// <summary>One sound being played.</summary>
internal sealed class Voice(Sound sound, string level, bool loops)
{
    private int _frame;
    private float _heard = -1f;

    public string Level => level;

    public bool Loops => loops;

    public float Volume { get; set; } = 1f;

    public bool IsDone { get; set; }

    public void AddTo(Span<float> output, float gain)
    {
        if (sound.Data is not { } data) return;
        if (data.FrameCount == 0)
        {
            IsDone = true;
            return;
        }

        // The volume glides to its new value over the stretch: a jump would click.
        var wanted = Volume * gain;
        if (_heard < 0f) _heard = wanted;
        var step = (wanted - _heard) / (output.Length / 2);
        for (var i = 0; i + 1 < output.Length; i += 2)
        {
            if (_frame >= data.FrameCount)
            {
                if (!loops)
                {
                    IsDone = true;
                    return;
                }

                _frame = 0;
            }

            _heard += step;
            output[i] += data.Samples[_frame * 2] * _heard;
            output[i + 1] += data.Samples[_frame * 2 + 1] * _heard;
            _frame++;
        }
    }

    public void Skip(int frames)
    {
        if (sound.Data is not { } data) return;
        _frame += frames;
        if (_frame < data.FrameCount) return;
        if (loops && data.FrameCount > 0) _frame %= data.FrameCount;
        else IsDone = true;
    }
}
