namespace Atelier.Audio;

/// <summary>Lets through what lies below, around or above a pitch. It stays calm however fast the pitch glides.</summary>
internal struct Filter
{
    private float _damping;
    private float _gain1;
    private float _gain2;
    private float _gain3;
    private float _memory1;
    private float _memory2;

    public Filter(float hertz, float sharpness) => Tune(hertz, sharpness);

    public void Tune(float hertz, float sharpness)
    {
        var warped = MathF.Tan(MathF.PI * Math.Clamp(hertz, 10f, Units.Rate * 0.45f) / Units.Rate);
        _damping = 1f / sharpness;
        _gain1 = 1f / (1f + warped * (warped + _damping));
        _gain2 = warped * _gain1;
        _gain3 = warped * _gain2;
    }

    public float Below(float sample) => Step(sample).Low;

    /// <summary>What lies at the very pitch keeps its strength.</summary>
    public float Around(float sample) => Step(sample).Band * _damping;

    public float Above(float sample)
    {
        var (low, band) = Step(sample);
        return sample - _damping * band - low;
    }

    /// <summary>Brings white noise around a pitch to the strength of a plain tone, wherever the pitch lies.</summary>
    public static float LevelNoise(float hertz, float sharpness) =>
        0.35f / (0.577f * MathF.Sqrt(MathF.Min(1f, 1.57f * hertz / (sharpness * Units.Rate / 2f))));

    private (float Low, float Band) Step(float sample)
    {
        var rest = sample - _memory2;
        var band = _gain1 * _memory1 + _gain2 * rest;
        var low = _memory2 + _gain2 * _memory1 + _gain3 * rest;
        _memory1 = 2f * band - _memory1;
        _memory2 = 2f * low - _memory2;
        return (low, band);
    }
}
