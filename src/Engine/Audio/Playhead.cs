namespace Engine.Audio;

/// <summary>A place within finished samples. At another pitch than 1 it moves faster or slower, and lies between two of them.</summary>
internal struct Playhead(float pitch)
{
    private double _position;

    public readonly int Frame => (int)_position;

    public void Skip(int frames) => _position += (double)frames * pitch;

    public void Wrap(int frameCount) => _position %= frameCount;

    /// <summary>Answers false behind the last sample.</summary>
    public bool TryRead(short[] samples, out float left, out float right)
    {
        var at = (int)_position * 2;
        if (at >= samples.Length)
        {
            (left, right) = (0f, 0f);
            return false;
        }

        (left, right) = (samples[at], samples[at + 1]);
        if (pitch != 1f && at + 3 < samples.Length)
        {
            var part = (float)(_position - at / 2);
            left += part * (samples[at + 2] - left);
            right += part * (samples[at + 3] - right);
        }

        _position += pitch;
        return true;
    }
}
