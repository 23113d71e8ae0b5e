namespace Brambleholt.Support;

/// <summary>
/// The same draws for the same seed, on every computer and for ever: islands scatter their trees from a stored seed, and
/// must not look different after an update. So the generator is our own and not the platform's.
/// </summary>
public sealed class SystemRandomProvider(int seed) : IRandomProvider
{
    private const int Greatest = int.MaxValue - 1;

    private ulong _state = (ulong)(uint)seed;

    public int Range(int minInclusive, int maxExclusive)
    {
        var span = (uint)((long)maxExclusive - minInclusive);
        return maxExclusive <= minInclusive ? minInclusive : (int)(minInclusive + (long)((ulong)Next() * span >> 32));
    }

    public float Range(float minInclusive, float maxInclusive) => (maxInclusive - minInclusive) * Range() + minInclusive;

    public float Range() => (float)(Range(0, int.MaxValue) * (1.0 / Greatest));

    private uint Next()
    {
        unchecked
        {
            _state += 0x9E3779B97F4A7C15UL;
            var mixed = (_state ^ _state >> 30) * 0xBF58476D1CE4E5B9UL;
            mixed = (mixed ^ mixed >> 27) * 0x94D049BB133111EBUL;
            return (uint)((mixed ^ mixed >> 31) >> 32);
        }
    }
}
