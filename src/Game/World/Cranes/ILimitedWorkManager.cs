namespace Brambleholt.World;

/// <summary>Work that keeps somebody busy while it lasts.</summary>
public interface INeedLimitedWorker
{
    string UniqueIdentifier { get; }

    /// <summary>Null once the work is done.</summary>
    UpspeedableProcess? WorkerProcess { get; }
}

/// <summary>Workers of whom there are only so many: some stay for good, others leave after a while.</summary>
public interface ILimitedWorkManager
{
    /// <summary>Workers at work, and all there are.</summary>
    event Action<int, int>? JobCountChangedEvent;

    event Action<int, FlyingCurrenciesData>? PermanentWorkerCountChangedEvent;

    event Action<int, FlyingCurrenciesData>? TemporaryWorkerCountChangedEvent;

    int PermanentWorkerCount { get; }

    /// <summary>Below 0 while a job has taken more workers than were free.</summary>
    int AvailablePermanentWorkerCount { get; }

    int OccupiedPermanentWorkerCount { get; }

    int TemporaryWorkerCount { get; }

    int AvailableTemporaryWorkerCount { get; }

    int OccupiedTemporaryWorkerCount { get; }

    int TotalWorkerCount { get; }

    int AvailableWorkerCount { get; }

    int OccupiedWorkerCount { get; }
}
