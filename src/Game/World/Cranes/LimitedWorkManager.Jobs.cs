/*
 * Keeps the record of one job: its identifier, how many workers it holds and the object that does
 * the work. That object isn't saved, so a record read from storage starts without it and gets it
 * through TryAttach. The temporary kind also carries the hired workers themselves, which keeps
 * them out of the manager's idle list until the job ends.
 */
namespace Brambleholt.World;

/// <summary>Who works where.</summary>
public abstract partial class LimitedWorkManager<JobInfoData>
{
    /// <summary>A job and how many it keeps busy. After a start it waits for the object that does the work.</summary>
    private class JobInfo : IStorable
    {
        private const string UniqueIdentifierKey = "UniqueIdentifier";

        private readonly string _uniqueIdentifier;

        public JobInfo(JobInfoData jobData, int workerCount) => (JobData, _uniqueIdentifier, WorkerCount) = (jobData, jobData.UniqueIdentifier, workerCount);

        public JobInfo(StorageDictionary storage) =>
            (_uniqueIdentifier, WorkerCount) = (storage.Get(UniqueIdentifierKey, ""), storage.Get(WorkerCountKey, 0));

        public JobInfoData? JobData { get; private set; }

        public int WorkerCount { get; }

        /// <summary>
        /// Without an object or a process the pattern doesn't match, so a job just read from
        /// storage counts as unfinished and keeps its workers busy.
        /// </summary>
        public bool IsFinished => JobData?.WorkerProcess is { KeepWaiting: false };

        public bool TryAttach(JobInfoData jobData)
        {
            // The first object to come is kept. The same one may come again and gets true; another
            // with the same identifier gets false.
            JobData ??= jobData;
            return ReferenceEquals(JobData, jobData);
        }

        public virtual StorageDictionary Serialize()
        {
            var storage = new StorageDictionary();
            storage.Set(UniqueIdentifierKey, _uniqueIdentifier);
            storage.Set(WorkerCountKey, WorkerCount);
            return storage;
        }

        public override string ToString() => $"[ID = {_uniqueIdentifier},Process = {JobData?.WorkerProcess?.ToString() ?? "null"},WorkerCount={WorkerCount}]";
    }

    /// <summary>A job of workers who will leave again, though not before it is done.</summary>
    private sealed class TemporaryWorkerJobInfo : JobInfo
    {
        private readonly List<RoutineAction> _temporaryWorkers;

        /// <summary>
        /// The count is 1 even when the list is empty, so a job that found no worker still counts
        /// as occupying one.
        /// </summary>
        public TemporaryWorkerJobInfo(JobInfoData jobData, List<RoutineAction> temporaryWorkers) : base(jobData, workerCount: 1) => _temporaryWorkers = temporaryWorkers;

        public TemporaryWorkerJobInfo(StorageDictionary storage, Func<StorageDictionary, RoutineAction> readWorker) : base(storage) =>
            _temporaryWorkers = storage.GetModels(TemporaryWorkerKey, readWorker);

        public IReadOnlyList<RoutineAction> AllTemporaryWorkers => _temporaryWorkers;

        public override StorageDictionary Serialize()
        {
            var storage = base.Serialize();
            storage.SetModels(TemporaryWorkerKey, _temporaryWorkers);
            return storage;
        }
    }
}
