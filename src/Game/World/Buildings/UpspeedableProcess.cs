namespace Brambleholt.World;

/// <summary>
/// A wait that gold can end: building, improving, clearing land. It goes by a clock that runs on while the game is closed, and
/// whoever waits for it goes on in the frame in which its time is over, or it was paid for, or given up.
/// </summary>
public sealed class UpspeedableProcess : Wait, IStorable, IProgressTime
{
    private readonly GameState _gameState;
    private readonly GoldCostBuckets _goldCostBuckets;
    private readonly CurrenciesSpentReason _speedupSpentReason;

    /// <param name="timeGroup">The clock: the park's own, or one that events make faster.</param>
    public UpspeedableProcess(
        IBaseTimeGroup timeGroup, GameState gameState, GoldCostBuckets goldCostBuckets, double duration, CurrenciesSpentReason speedupSpentReason)
    {
        (TimeGroup, _gameState, _goldCostBuckets, _speedupSpentReason) = (timeGroup, gameState, goldCostBuckets, speedupSpentReason);
        StartTime = timeGroup.GetTime();
        EndTime = StartTime + duration;
        OriginalDuration = duration;
    }

    public UpspeedableProcess(StorageDictionary storage, IBaseTimeGroup timeGroup, GameState gameState, GoldCostBuckets goldCostBuckets)
    {
        (TimeGroup, _gameState, _goldCostBuckets) = (timeGroup, gameState, goldCostBuckets);
        StartTime = storage.Get("StartTime", 0.0);
        EndTime = storage.Get("EndTime", 0.0);
        OriginalDuration = storage.Get("OriginalDuration", EndTime - StartTime);
        Speedupped = storage.Get("Speedupped", false);
        Cancelled = storage.Get("Cancelled", false);
        _speedupSpentReason = storage.GetEnum("SpeedupCurrenciesSpentReason", CurrenciesSpentReason.Unknown);
    }

    /// <summary>Half of the rest was given away: the seconds that were left, what they would have cost, and how far it was.</summary>
    public event Action<double, Currency, float>? EndTimeHalvedEvent;

    public IBaseTimeGroup TimeGroup { get; }

    public double StartTime { get; private set; }

    public double EndTime { get; private set; }

    public double OriginalDuration { get; }

    public bool Cancelled { get; private set; }

    public bool Speedupped { get; private set; }

    public double Duration => EndTime - StartTime;

    /// <summary>Negative once the end has passed.</summary>
    public double TimeLeft => EndTime - TimeGroup.GetTime();

    public bool CanSpeedup => !Cancelled && !Speedupped && TimeLeft > 0.0;

    public override bool KeepWaiting => CanSpeedup;

    /// <summary>Falls while the time passes.</summary>
    public Currency UpspeedCost => Currency.GoldCurrency(_goldCostBuckets.GetGoldCostForSeconds(TimeLeft, MultiplierType.UpspeedGoldCost));

    public float CompletionPercentage => GetCompletion(Duration);

    /// <summary>Of the length that it began with: it goes on from where it was when the rest is halved.</summary>
    public float CompensatedCompletionPercentage => GetCompletion(OriginalDuration);

    public bool PaidSpeedup()
    {
        if (!CanSpeedup || !_gameState.SpendCurrencies(UpspeedCost, _speedupSpentReason, () => PaidSpeedup())) return false;
        Speedup();
        return true;
    }

    public void Speedup()
    {
        Cancelled = false;
        Speedupped = true;
        EndTime = TimeGroup.GetTime();
    }

    public void Cancel()
    {
        Cancelled = true;
        Speedupped = false;
    }

    public void HalfEndTime()
    {
        var (timeLeft, cost, completion) = (TimeLeft, UpspeedCost, CompletionPercentage);
        EndTime -= Math.Max(0.0, timeLeft / 2.0);
        EndTimeHalvedEvent?.Invoke(timeLeft, cost, completion);
    }

    /// <summary>What a film is worth to somebody who waits.</summary>
    public void HalfEndTimeForFilm(GameStats stats)
    {
        if (!CanSpeedup) return;
        HalfEndTime();
        stats.VideoStats.CutTimeInHalfVideoWatched();
    }

    /// <summary>Begins anew with another length.</summary>
    public void OverrideDuration(double duration)
    {
        StartTime = TimeGroup.GetTime();
        EndTime = StartTime + duration;
    }

    public StorageDictionary Serialize()
    {
        var storage = new StorageDictionary();
        storage.Set("StartTime", StartTime);
        storage.Set("EndTime", EndTime);
        storage.Set("OriginalDuration", OriginalDuration);
        storage.Set("Speedupped", Speedupped);
        storage.Set("Cancelled", Cancelled);
        storage.SetEnum("SpeedupCurrenciesSpentReason", _speedupSpentReason);
        return storage;
    }

    private float GetCompletion(double duration) => Duration <= 0.0 ? 1f : 1f - (float)Math.Clamp(TimeLeft / duration, 0.0, 1.0);
}
