namespace Atelier.Audio;

/// <summary>Noise and small irregularities. The same seed always gives the same sound.</summary>
internal sealed class Chance(uint seed)
{
    private uint _state = seed * 2654435761u ^ 0x9E3779B9u | 1u;

    /// <summary>From 0 to just below 1.</summary>
    public float Next()
    {
        _state ^= _state << 13;
        _state ^= _state >> 17;
        _state ^= _state << 5;
        return (_state >> 8) * (1f / 16777216f);
    }

    /// <summary>From −1 to 1: one sample of white noise.</summary>
    public float Noise() => Next() * 2f - 1f;

    public float Between(float low, float high) => low + (high - low) * Next();

    public int Below(int count) => (int)(Next() * count);
}
