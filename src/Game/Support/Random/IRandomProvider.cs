namespace Brambleholt.Support;

/// <summary>A source of chance. The shared one serves everything that may differ from run to run.</summary>
public interface IRandomProvider
{
    /// <summary>The maximum is never drawn.</summary>
    int Range(int minInclusive, int maxExclusive);

    float Range(float minInclusive, float maxInclusive);

    /// <summary>From 0 to 1, both included.</summary>
    float Range();
}

public sealed class EngineRandomProvider : IRandomProvider
{
    private EngineRandomProvider()
    {
    }

    public static EngineRandomProvider Instance { get; } = new();

    public int Range(int minInclusive, int maxExclusive) => Rng.Range(minInclusive, maxExclusive);

    public float Range(float minInclusive, float maxInclusive) => Rng.Range(minInclusive, maxInclusive);

    public float Range() => Rng.Value;
}
