namespace Atelier.Audio;

/// <summary>A running tone: its position within one swing, moved by a pitch.</summary>
internal struct Wave(float position = 0f)
{
    private float _position = position;
    private float _step;

    public void Move(float hertz)
    {
        _step = hertz * (1f / Units.Rate);
        _position += _step;
        if (_position >= 1f) _position -= 1f;
    }

    public readonly float Sine => MathF.Sin(_position * Units.Turn);

    public readonly float Cosine => MathF.Cos(_position * Units.Turn);

    public readonly (float Sine, float Cosine) Both => MathF.SinCos(_position * Units.Turn);

    public readonly float Saw => 2f * _position - 1f - Round(_position);

    public readonly float Square => (_position < 0.5f ? 1f : -1f) + Round(_position) - Round((_position + 0.5f) % 1f);

    /// <summary>Rounds a jump off, which otherwise rings at pitches that belong to no note.</summary>
    private readonly float Round(float position)
    {
        if (position < _step)
        {
            var after = position / _step;
            return after + after - after * after - 1f;
        }

        if (position <= 1f - _step) return 0f;
        var before = (position - 1f) / _step;
        return before * before + before + before + 1f;
    }
}
