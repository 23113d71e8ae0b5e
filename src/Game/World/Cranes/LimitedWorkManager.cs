/*
 * Keeps two tables of jobs by identifier, one for permanent workers and one for hired ones, plus a
 * list of idle hired workers. StartTracking takes an idle hired worker or else permanent ones, and
 * FinishTracking gives them back. Hired workers move between the idle list and a job's own list,
 * while permanent ones are merely counted: the free ones are the total less those in unfinished
 * jobs. Jobs read from storage have to be claimed through DeserializeJobData or StartTracking
 * before Initialize, which drops the unclaimed ones.
 */
namespace Brambleholt.World;

/// <summary>
/// Gives workers to jobs and takes them back. Those who will leave anyway are put to work first; one whose time is over in the
/// middle of a job finishes it.
/// </summary>
public abstract partial class LimitedWorkManager<JobInfoData> : ILimitedWorkManager, IStorable where JobInfoData : class, INeedLimitedWorker
{
    /// <summary>
    /// These texts name entries in saved data, so they have to stay as they are even where they
    /// differ from the constant's name.
    /// </summary>
    private const string PermanentWorkerJobsKey = "PermanentWorkerBuildings";
    private const string TemporaryWorkerJobsKey = "TemporaryWorkerBuildings";
    private const string WorkerCountKey = "WorkerCount";
    private const string TemporaryWorkerKey = "TemporaryWorkers";

    /// <summary>Workers who came together leave one after another.</summary>
    private const double SecondsBetweenLeaving = 0.1;

    private readonly StorageDictionary _storage;
    private readonly RoutineRunner _routineRunner;
    private readonly Dictionary<string, JobInfo> _permanentWorkerJobs;
    private readonly Dictionary<string, TemporaryWorkerJobInfo> _temporaryWorkerJobs;
    private readonly List<RoutineAction> _availableTemporaryWorkers;
    /// <summary>
    /// Decides whether a shortage of workers is logged as an error; before Initialize it is
    /// tolerated.
    /// </summary>
    private bool _isInitialized;

    protected LimitedWorkManager(StorageDictionary storage, RoutineRunner routineRunner, int defaultWorkerCount)
    {
        (_storage, _routineRunner) = (storage, routineRunner);
        _permanentWorkerJobs = storage.GetDictionaryModels(PermanentWorkerJobsKey, node => new JobInfo(node));
        _temporaryWorkerJobs = storage.GetDictionaryModels(TemporaryWorkerJobsKey, node => new TemporaryWorkerJobInfo(node, ReadWorker));
        _availableTemporaryWorkers = storage.GetModels(TemporaryWorkerKey, ReadWorker);
        PermanentWorkerCount = storage.Get(WorkerCountKey, defaultWorkerCount);
    }

    public event Action<int, int>? JobCountChangedEvent;

    public event Action<int, FlyingCurrenciesData>? PermanentWorkerCountChangedEvent;

    public event Action<int, FlyingCurrenciesData>? TemporaryWorkerCountChangedEvent;

    /// <summary>It is done; nobody gave it up.</summary>
    public event Action<JobInfoData>? JobFinishedEvent;

    public int PermanentWorkerCount { get; private set; }

    /// <summary>
    /// With 2 permanent workers and one unfinished job that took 3, this is -1.
    /// </summary>
    public int AvailablePermanentWorkerCount => PermanentWorkerCount - OccupiedPermanentWorkerCount;

    public int OccupiedPermanentWorkerCount => CountOccupied(_permanentWorkerJobs);

    /// <summary>
    /// Includes workers whose time ran out in the middle of a job; they drop out in FinishTracking.
    /// </summary>
    public int TemporaryWorkerCount => AvailableTemporaryWorkerCount + _temporaryWorkerJobs.Values.Sum(job => job.AllTemporaryWorkers.Count);

    public int AvailableTemporaryWorkerCount => _availableTemporaryWorkers.Count;

    /// <summary>Who is hired and has nothing to do, each with the time that he stays.</summary>
    public IReadOnlyList<IRoutineAction> AvailableTemporaryWorkers => _availableTemporaryWorkers;

    public int OccupiedTemporaryWorkerCount => CountOccupied(_temporaryWorkerJobs);

    public int TotalWorkerCount => PermanentWorkerCount + TemporaryWorkerCount;

    /// <summary>
    /// A permanent count below 0 eats into the hired workers: -1 and 1 idle give 0.
    /// </summary>
    public int AvailableWorkerCount => AvailablePermanentWorkerCount + AvailableTemporaryWorkerCount;

    public int OccupiedWorkerCount => OccupiedPermanentWorkerCount + OccupiedTemporaryWorkerCount;

    public IEnumerable<JobInfoData> PermanentWorkerJobs => GetJobData(_permanentWorkerJobs.Values);

    public IEnumerable<JobInfoData> TemporaryWorkerJobs => GetJobData(_temporaryWorkerJobs.Values);

    /// <summary>How long a new one stays.</summary>
    public abstract double TemporaryWorkerTimeSeconds { get; }

    /// <summary>Everything that works is there by now: whoever hasn't come for his workers is gone, and those who were hired for longer are free.</summary>
    public void Initialize()
    {
        _isInitialized = true;
        // Dictionary allows Remove inside foreach on modern .NET; adding an entry here would
        // throw.
        foreach (var (identifier, job) in _permanentWorkerJobs)
            if (job.JobData is null) _permanentWorkerJobs.Remove(identifier);
        foreach (var (identifier, job) in _temporaryWorkerJobs)
        {
            if (job.JobData is not null) continue;
            _temporaryWorkerJobs.Remove(identifier);
            // Workers with no time left are dropped here without an event.
            _availableTemporaryWorkers.AddRange(job.AllTemporaryWorkers.Where(static worker => worker.HasTimeLeft));
        }
    }

    /// <summary>Work that was going on when the game ended goes on with the workers that it had.</summary>
    public bool DeserializeJobData(JobInfoData jobData) => FindJob(jobData.UniqueIdentifier)?.TryAttach(jobData) == true;

    public void StartTracking(JobInfoData jobInfo, int workerCount)
    {
        // A job already claimed by this object, or loaded and waiting for it, keeps its workers:
        // nothing is assigned and no event is raised.
        if (DeserializeJobData(jobInfo)) return;
        if (_availableTemporaryWorkers.Count > 0)
        {
            // One hired worker does the whole job, so workerCount plays no part here.
            Assign(_temporaryWorkerJobs, jobInfo.UniqueIdentifier, new TemporaryWorkerJobInfo(jobInfo, [_availableTemporaryWorkers[0]]));
            _availableTemporaryWorkers.RemoveAt(0);
        }
        else if (AvailablePermanentWorkerCount >= 1)
        {
            // One free permanent worker is enough to start, even when workerCount is higher; that
            // is how the free count gets below 0.
            Assign(_permanentWorkerJobs, jobInfo.UniqueIdentifier, new JobInfo(jobInfo, workerCount));
        }
        else
        {
            // The job goes on without a worker but counts as 1: with a single permanent worker
            // already busy, listeners hear 2 occupied of 1.
            Assign(_temporaryWorkerJobs, jobInfo.UniqueIdentifier, new TemporaryWorkerJobInfo(jobInfo, []));
            // Parks of older versions don't say who works where, and somebody may have left since.
            if (_isInitialized) Log.Error($"No workers available to assign to job: {jobInfo.UniqueIdentifier}");
        }

        TellJobCount();
    }

    public void FinishTracking(string identifier)
    {
        // The record is fetched before it is removed, since its object is needed for the event
        // below. An unknown identifier, or a second call for the same job, does nothing.
        if (FindJob(identifier) is not { } job) return;
        _permanentWorkerJobs.Remove(identifier);
        if (_temporaryWorkerJobs.Remove(identifier, out var temporary))
        {
            _availableTemporaryWorkers.AddRange(temporary.AllTemporaryWorkers.Where(worker => worker.HasTimeLeft));
            // Their time ran out during the job, when they weren't in the idle list that
            // OnTemporaryWorkerExpired clears, so their leaving is told now.
            TellWorkersLeft(temporary.AllTemporaryWorkers.Count(worker => !worker.HasTimeLeft));
        }

        // A null process counts as done. A cancelled one has stopped waiting too, hence the
        // separate test. A process still running raises nothing, nor does a job whose object never
        // came.
        if (job.JobData is { WorkerProcess: null or { Cancelled: false, KeepWaiting: false } } done) JobFinishedEvent?.Invoke(done);
        TellJobCount();
    }

    public virtual void AddPermanentWorkers(int count, FlyingCurrenciesData flyingCurrenciesData)
    {
        PermanentWorkerCount += count;
        PermanentWorkerCountChangedEvent?.Invoke(count, flyingCurrenciesData);
    }

    public virtual void AddTemporaryWorkers(int count, FlyingCurrenciesData flyingCurrenciesData)
    {
        // Of three who come together, the second stays 0.1 seconds longer than the first and the
        // third 0.2 seconds longer.
        for (var i = 0; i < count; i++)
            _availableTemporaryWorkers.Add(new RoutineAction(_routineRunner, TemporaryWorkerTimeSeconds + SecondsBetweenLeaving * i, OnTemporaryWorkerExpired));
        TemporaryWorkerCountChangedEvent?.Invoke(count, flyingCurrenciesData);
    }

    public virtual StorageDictionary Serialize()
    {
        // Writes into the same storage that the constructor read, so an override can add its own
        // entries to it. Idle hired workers are saved here, busy ones inside their jobs.
        _storage.SetModels(PermanentWorkerJobsKey, _permanentWorkerJobs);
        _storage.SetModels(TemporaryWorkerJobsKey, _temporaryWorkerJobs);
        _storage.Set(WorkerCountKey, PermanentWorkerCount);
        _storage.SetModels(TemporaryWorkerKey, _availableTemporaryWorkers);
        return _storage;
    }

    /// <summary>Asked while nothing happens, so it makes no garbage.</summary>
    private static int CountOccupied<T>(Dictionary<string, T> jobs) where T : JobInfo
    {
        var count = 0;
        // Finished jobs are skipped, so permanent workers are free as soon as the process ends,
        // even before FinishTracking. A hired one has to wait for that call to get back into the
        // idle list.
        foreach (var job in jobs.Values)
            if (!job.IsFinished) count += job.WorkerCount;
        return count;
    }

    /// <summary>
    /// Skips jobs whose object hasn't come yet. The result is lazy and reads the live table, so
    /// copy it before starting jobs while going through it.
    /// </summary>
    private static IEnumerable<JobInfoData> GetJobData(IEnumerable<JobInfo> jobs) => jobs.Select(job => job.JobData).OfType<JobInfoData>();

    private static void Assign<T>(Dictionary<string, T> jobs, string identifier, T job) where T : JobInfo
    {
        if (jobs.TryGetValue(identifier, out var old))
            Log.Error($"The job '{identifier}' is already being tracked! The current entry will be replaced: {old} -> {job}");
        jobs[identifier] = job;
    }

    private JobInfo? FindJob(string identifier) => _permanentWorkerJobs.GetValueOrDefault(identifier) ?? _temporaryWorkerJobs.GetValueOrDefault(identifier);

    private RoutineAction ReadWorker(StorageDictionary storage) => new(storage, _routineRunner, OnTemporaryWorkerExpired);

    /// <summary>Those at work stay until they are done.</summary>
    private void OnTemporaryWorkerExpired() => TellWorkersLeft(_availableTemporaryWorkers.RemoveAll(worker => !worker.IsRunning));

    private void TellWorkersLeft(int count)
    {
        // Listeners get the change and not the new total, so leaving is negative; when nobody
        // left, nothing is raised.
        if (count > 0) TemporaryWorkerCountChangedEvent?.Invoke(-count, FlyingCurrenciesData.Default);
    }

    /// <summary>
    /// Raised when a job starts or ends, after the tables have changed. Adding workers doesn't
    /// raise it, although the total changes.
    /// </summary>
    private void TellJobCount() => JobCountChangedEvent?.Invoke(OccupiedWorkerCount, TotalWorkerCount);
}
