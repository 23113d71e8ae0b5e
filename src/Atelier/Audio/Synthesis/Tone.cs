namespace Atelier.Audio;

/// <summary>A sine whose pitch never moves: each frame follows from the two before it, which is much faster than asking for it.</summary>
internal struct Tone
{
    private readonly double _turn;
    private double _before;
    private double _last;

    /// <param name="position">Where within its swing it begins, from 0 to 1.</param>
    public Tone(double hertz, double position = 0.0)
    {
        var step = 2.0 * Math.PI * hertz / Units.Rate;
        var angle = 2.0 * Math.PI * position;
        _turn = 2.0 * Math.Cos(step);
        (_before, _last) = (Math.Sin(angle - step), Math.Sin(angle));
    }

    public float Next()
    {
        (_before, _last) = (_last, _turn * _last - _before);
        return (float)_last;
    }
}
