namespace Brambleholt.Core;

/// <summary>
/// A level that grows with a currency which is only ever gathered: experience, or the park's appeal. What would lead beyond
/// the last level is cut off, so that the balance ends at the last threshold.
/// </summary>
internal sealed class LevelTable(IReadOnlyList<long> thresholds, TrackedIntProperty level, int seenLevel, Action levelUp)
{
    private readonly int _levelAtStart = level.Value;

    /// <summary>The last one that the player was told of.</summary>
    public int SeenLevel { get; set; } = seenLevel;

    public int Level => level.Value;

    public int MaxLevel => thresholds.Count;

    public bool ReachedMaxLevel => Level >= MaxLevel;

    /// <summary>What an earlier visit reached was paid when the park opened.</summary>
    public bool IsPaidAlready(int of) => of <= _levelAtStart;

    public long GetThreshold(long of) => thresholds.Count == 0 ? 0L : thresholds[(int)Math.Clamp(of - 1, 0L, thresholds.Count - 1L)];

    public float GetProgress(long balance)
    {
        if (ReachedMaxLevel) return 1f;
        var (from, to) = (GetThreshold(Level), GetThreshold(Level + 1));
        return to > from ? Maths.Clamp01((balance - from) / (float)(to - from)) : 0f;
    }

    /// <summary>Takes a gain, rises as often as it leads to, and answers how much of it counts.</summary>
    public long Gain(long balance, long gained)
    {
        while (!ReachedMaxLevel)
        {
            var next = GetThreshold(Level + 1);
            if (balance + gained < next) return gained;
            levelUp();
            if (ReachedMaxLevel) return next - balance;
        }

        return 0L;
    }
}
