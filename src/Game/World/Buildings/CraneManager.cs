/*
 * Keeps count of cranes and tells whether enough of them are free for a job. Jobs enter through
 * StartTracking and leave through FinishTracking; in between, the job's own process decides
 * whether its cranes are busy. The total is added up on demand from starting cranes, cranes in the
 * wallet and hired ones, which each leave on a timer of their own. Changes to jobs, hired cranes
 * or wallet cranes are told through JobCountChangedEvent with freshly computed numbers. Release
 * ends the subscription to the game state's balance.
 */
namespace Brambleholt.World;

/// <summary>Work that keeps cranes busy while it lasts.</summary>
public interface INeedCrane
{
    /// <summary>
    /// Jobs are tracked under this, so it must stay the same from StartTracking to FinishTracking.
    /// </summary>
    string UniqueIdentifier { get; }

    /// <summary>Null once the work is done.</summary>
    UpspeedableProcess? WorkerProcess { get; }

    /// <summary>What is going on, as in "building".</summary>
    ILocalizedString StatusLocalization { get; }

    IslandId IslandId { get; }

    GridPoint Center { get; }
}

public sealed class StartingCranesAbTestProperties(IPropertyDictionaryRoot root)
    : LocalAbTestProperties<int>(root.GetPropertyDictionary("startingCranesAbTest"))
{
    public override string ValueToString(int value) => value.ToString(System.Globalization.CultureInfo.InvariantCulture);

    /// <summary>
    /// Text that isn't a whole number gives 0. Both directions use the invariant culture, so a
    /// value survives the round trip on any device.
    /// </summary>
    public override int StringToValue(string text) =>
        int.TryParse(text, System.Globalization.CultureInfo.InvariantCulture, out var value) ? value : 0;
}

public sealed class CraneManagerProperties(IPropertyDictionaryRoot root)
{
    private readonly IPropertyDictionary _properties = root.GetPropertyDictionary("craneManager");

    public Currency HireCraneCost => _properties.GetProperty<Currency>("hireCraneCost");

    public double HireCraneTimeHours => _properties.GetProperty<double>("hireCraneTimeHours");

    public StartingCranesAbTestProperties StartingCranesAbTestProperties { get; } = new(root);
}

/// <summary>
/// How much can be built at a time. A crane that the player earned is a currency in his wallet; hired ones leave after a day,
/// though not from work that they have begun. Jobs report themselves again after a start, so nothing of them is saved.
/// </summary>
public sealed class CraneManager : IStorable
{
    private const string WorkerCountKey = "WorkerCount";
    private const string TemporaryWorkersKey = "TemporaryWorkers";

    private readonly StorageDictionary _storage;
    private readonly CraneManagerProperties _properties;
    private readonly RoutineRunner _routineRunner;
    private readonly GameState _gameState;
    private readonly GameEventSequenceManager _gameEventSequenceManager;
    private readonly PopupManager _popupManager;
    private readonly int _startingCranes;
    private readonly List<RoutineAction> _temporaryWorkers;
    /// <summary>
    /// Keeps the number of cranes next to each job, as the job itself doesn't tell it.
    /// </summary>
    private readonly Dictionary<string, (INeedCrane Job, int Cranes)> _jobs = [];

    public CraneManager(
        StorageDictionary storage,
        CraneManagerProperties properties,
        LocalAbTestManager localAbTestManager,
        RoutineRunner routineRunner,
        GameState gameState,
        GameEventSequenceManager gameEventSequenceManager,
        PopupManager popupManager)
    {
        (_storage, _properties, _routineRunner) = (storage, properties, routineRunner);
        (_gameState, _gameEventSequenceManager, _popupManager) = (gameState, gameEventSequenceManager, popupManager);
        // The test decides only while nothing is saved. Serialize writes the number down, so a
        // later change of the test's value leaves a saved park's starting cranes as they were.
        _startingCranes = storage.Contains(WorkerCountKey)
            ? storage.Get(WorkerCountKey, 0)
            : localAbTestManager.GetValue(properties.StartingCranesAbTestProperties);
        // Restored cranes go through Watch just like new ones; otherwise they would stay in the
        // list after their time is up.
        _temporaryWorkers = storage.GetModels(TemporaryWorkersKey, node => Watch(new RoutineAction(node, routineRunner, null)));
        gameState.BalanceChangedEvent += OnBalanceChanged;
    }

    /// <summary>Cranes at work, and all there are.</summary>
    public event Action<int, int>? JobCountChangedEvent;

    /// <summary>It is done; nobody gave it up.</summary>
    public event Action<INeedCrane>? JobFinishedEvent;

    /// <summary>With how many came, and whether they stay.</summary>
    public event Action<Currency>? WorkersAddedEvent;

    public Currency HireCraneCost => _properties.HireCraneCost;

    public double TemporaryCraneTimeHours => _properties.HireCraneTimeHours;

    public int TemporaryWorkerCount => _temporaryWorkers.Count;

    public int TotalWorkerCount => _startingCranes + (int)_gameState.Balance.GetValue(CurrencyType.Crane) + _temporaryWorkers.Count;

    /// <summary>
    /// A tracked job whose process is missing or can no longer be sped up takes no cranes, even
    /// before FinishTracking is called.
    /// </summary>
    public int OccupiedWorkerCount => _jobs.Values.Where(work => work.Job.WorkerProcess is { CanSpeedup: true }).Sum(work => work.Cranes);

    /// <summary>
    /// Can't go below 0: if 3 cranes are at work and a hired one leaves, the total is 2 and 2 - 3
    /// would give -1.
    /// </summary>
    public int AvailableWorkerCount => Math.Max(0, TotalWorkerCount - OccupiedWorkerCount);

    public IEnumerable<INeedCrane> Jobs => _jobs.Values.Select(work => work.Job);

    public bool CheckCraneAvailable(int requiredCraneCount) => AvailableWorkerCount >= requiredCraneCount;

    /// <summary>Does the work at once, or asks the player to hire a crane and does it then.</summary>
    public void WhenCraneAvailable(int requiredCraneCount, Action work)
    {
        if (CheckCraneAvailable(requiredCraneCount)) work();
        else _popupManager.RequestInActiveSequence(GenericPopupRequest.HireCranePopup(HireCraneCost, Hire));

        void Hire()
        {
            // Checks again after hiring, because one crane may not be enough: with none free and 2
            // required, the player is asked a second time. If the hire can't be paid, the work is
            // not done.
            if (TryHireCrane()) WhenCraneAvailable(requiredCraneCount, work);
        }
    }

    public void StartTracking(INeedCrane job, int cranes)
    {
        // Reporting the same identifier again replaces the entry, so its cranes aren't counted
        // twice.
        _jobs[job.UniqueIdentifier] = (job, cranes);
        TellJobCount();
    }

    public void FinishTracking(string uniqueIdentifier)
    {
        // An unknown identifier is ignored, so Building.Release can call this whether or not the
        // building was ever tracked.
        if (!_jobs.Remove(uniqueIdentifier, out var work)) return;
        // Finished means that the process is gone, or that it ended without being cancelled. A
        // building released in the middle of construction still has a process that can be sped up,
        // so it leaves without this event.
        if (work.Job.WorkerProcess is null or { Cancelled: false, CanSpeedup: false }) JobFinishedEvent?.Invoke(work.Job);
        TellJobCount();
    }

    /// <summary>Takes on a crane for a day.</summary>
    public bool TryHireCrane()
    {
        // Payment comes first; if it fails, nothing is logged and no crane is added.
        if (!_gameState.SpendCurrencies(HireCraneCost, CurrenciesSpentReason.CraneHire)) return false;
        _gameEventSequenceManager.LogCraneBoughtOrHired(hired: true);
        AddTemporaryWorkers(1);
        return true;
    }

    public void AddTemporaryWorkers(int count)
    {
        // Each crane gets its own timer, in seconds: a setting of 24 hours would make 86400.
        for (var i = 0; i < count; i++)
            _temporaryWorkers.Add(Watch(new RoutineAction(_routineRunner, _properties.HireCraneTimeHours * 3600.0, null)));
        _gameEventSequenceManager.LogCranesAcquired(count);
        WorkersAddedEvent?.Invoke(Currency.TemporaryCraneCurrency(count));
        TellJobCount();
    }

    /// <summary>
    /// Undoes the subscription from the constructor; without it the game state would keep this
    /// manager alive and go on calling it.
    /// </summary>
    public void Release() => _gameState.BalanceChangedEvent -= OnBalanceChanged;

    public StorageDictionary Serialize()
    {
        // Wallet cranes aren't written here, as they are part of the player's balance.
        _storage.Set(WorkerCountKey, _startingCranes);
        _storage.SetModels(TemporaryWorkersKey, _temporaryWorkers);
        return _storage;
    }

    private RoutineAction Watch(RoutineAction worker)
    {
        worker.CompletedEvent += _ =>
        {
            // Removed before the count is told, so listeners get the total without this crane.
            _temporaryWorkers.Remove(worker);
            TellJobCount();
        };
        return worker;
    }

    private void OnBalanceChanged(Currencies oldBalance, Currencies newBalance, FlyingCurrenciesData data)
    {
        var change = newBalance.GetValue(CurrencyType.Crane) - oldBalance.GetValue(CurrencyType.Crane);
        // Balance changes of other currencies end here. From 2 cranes to 3 the change is 1 and the
        // newcomer is announced; a drop only updates the count.
        if (change == 0L) return;
        if (change > 0L) WorkersAddedEvent?.Invoke(new Currency(CurrencyType.Crane, change));
        TellJobCount();
    }

    private void TellJobCount() => JobCountChangedEvent?.Invoke(OccupiedWorkerCount, TotalWorkerCount);
}
