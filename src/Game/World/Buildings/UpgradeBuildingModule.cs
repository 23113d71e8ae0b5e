using System.Collections;

namespace Brambleholt.World;

/// <summary>
/// Gives a building levels. An upgrade takes time and a crane, and then waits for a tap; with gold it is there at once.
/// </summary>
public class UpgradeBuildingModule : IBuildingInputModule, IBuildingSuspensionModule, IBuildingUpgradeModule, INeedCrane, IStorable, IReleasable
{
    private const string ProcessKey = "UpgradeUpspeedableProcess";
    private const string LastUpgradeTimeKey = "LastUpgradeTime";

    private readonly StorageDictionary _storage;
    private readonly IReadOnlyList<UpgradeBuildingLevelProperties> _levels;
    private readonly Building _building;
    private readonly GridTileDependencies _services;
    private IEnumerator? _upgradeRoutine;

    public UpgradeBuildingModule(
        StorageDictionary storage, IReadOnlyList<UpgradeBuildingLevelProperties> levels, Building building, GridTileDependencies services)
    {
        (_storage, _levels, _building, _services) = (storage, levels, building, services);
        Level = storage.Get("Level", 0);
        LastUpgradeTime = storage.GetDateTime(LastUpgradeTimeKey, AntiCheatDateTime.UtcNow);
        UniqueIdentifier = storage.GetIdentifier("UniqueIdentifier");
        UpgradeState = storage.GetEnum("UpgradeState", UpgradeState.Idle);
        if (UpgradeState != UpgradeState.Upgrading) return;
        if (storage.TryGetStorageDict(ProcessKey, out var node))
            WorkerProcess = new UpspeedableProcess(node, UpgradeTimeGroup, services.GameState, Buckets);
        StartUpgradeRoutine();
    }

    public event Action<int>? UpgradedEvent;

    public event Action<UpgradeState, UpgradeState>? UpgradeStateChangedEvent;

    public event Action? SuspensionChangedEvent;

    public BuildingInputPriority Priority => BuildingInputPriority.UpgradeModule;

    public int Level { get; private set; }

    public int MaxLevel => _levels.Count - 1;

    /// <summary>Worth a badge only where there was some way to go.</summary>
    public bool IsMaxLevel => MaxLevel >= 2 && Level >= MaxLevel;

    public UpgradeState UpgradeState { get; private set; }

    public UpgradeBuildingLevelProperties CurrentLevelProperties => _levels[Math.Clamp(Level, 0, MaxLevel)];

    /// <summary>What stands still is put to work first.</summary>
    public virtual bool CanUpgrade => _building.IsActive && Level < MaxLevel && UpgradeState == UpgradeState.Idle && !_building.Lack.StopsWork();

    public virtual Currency TimedUpgradeCost => CurrentLevelProperties.TimedUpgradeCost;

    public virtual Currency InstantUpgradeCost => CurrentLevelProperties.InstantUpgradeCost;

    /// <summary>The player could have it improved now.</summary>
    public bool TimedUpgradeAvailable => CanUpgrade && _services.GameState.CanAfford(TimedUpgradeCost);

    /// <summary>Nothing can be added to it any more.</summary>
    public virtual bool IsComplete => IsMaxLevel;

    /// <summary>It has a sign for players who look for improvements: one can be had, or all of them are there.</summary>
    public virtual bool HasSomethingToShow => TimedUpgradeAvailable || IsComplete;

    /// <summary>Since then it has been the same for everybody who comes by; at first since it was built.</summary>
    public DateTime LastUpgradeTime { get; private set; }

    public virtual bool IsSuspended => CurrentLevelProperties.SuspendBuildingWhileUpgrading && UpgradeState != UpgradeState.Idle;

    public string UniqueIdentifier { get; }

    public UpspeedableProcess? WorkerProcess { get; private set; }

    /// <summary>Shops are improved faster during some events.</summary>
    public IBaseTimeGroup UpgradeTimeGroup => _services.Timing.GetEventTimeGroup(
        DeltaTimeType.VIPGame, _building is FacilityBuilding ? EventTimeGroupType.FacilityUpgrade : null);

    public CraneJobType JobType => CraneJobType.Upgrade;

    public virtual ILocalizedString StatusLocalization => Localization.Key("upgrading_verb");

    public Building BuildingInfo => _building;

    public IslandId IslandId => _building.IslandId;

    public GridPoint Center => _building.Area.Center;

    protected GridTileDependencies Services => _services;

    protected GameState GameState => _services.GameState;

    /// <summary>What the player has for it already, and is used up besides the price.</summary>
    protected virtual Currencies Material => Currencies.Empty;

    private GoldCostBuckets Buckets => _services.Properties.GoldCostBucketsProperties.BuildingUpgradeBuckets;

    /// <summary>Pays and begins. False when it can't be: no crane, no money, or nothing left to improve.</summary>
    /// <param name="started">Called also when it begins later, since something was missing.</param>
    public bool StartUpgrade(Action? started = null)
    {
        var level = CurrentLevelProperties;
        if (!CanUpgrade || _services.CraneManager.AvailableWorkerCount < level.UpgradeCranes) return false;
        if (!_services.GameState.SpendCurrencies(Material + TimedUpgradeCost, CurrenciesSpentReason.BuildingUpgrade, () => StartUpgradeWhenCraneAvailable(started))) return false;
        Earn(level.TimedUpgradeReward);
        StartUpgradeRoutine();
        started?.Invoke();
        return true;
    }

    /// <summary>Without a free crane the player is asked to hire one first.</summary>
    public void StartUpgradeWhenCraneAvailable(Action? started)
    {
        // Nobody hires somebody for what he can't pay.
        if (CanUpgrade && !_services.GameState.CanSpendCurrencies((Material + TimedUpgradeCost)!, () => StartUpgradeWhenCraneAvailable(started))) return;
        _services.CraneManager.CheckCraneAvailable(() => StartUpgrade(started), requiredCraneCount: CurrentLevelProperties.UpgradeCranes);
    }

    /// <param name="finished">Called also when it is done later, since something was missing.</param>
    public bool UpgradeImmediately(Action? finished = null)
    {
        var level = CurrentLevelProperties;
        if (!CanUpgrade
            || !_services.GameState.SpendCurrencies(
                Material + InstantUpgradeCost, CurrenciesSpentReason.BuildingUpgradeInstant, () => UpgradeImmediately(finished)))
        {
            return false;
        }

        Earn(level.InstantUpgradeReward);
        UpgradeForNothing();
        finished?.Invoke();
        return true;
    }

    public bool OnPressed()
    {
        if (UpgradeState == UpgradeState.WaitingForUpgradeFinish) FinishUpgrade(instant: false);
        else if (WorkerProcess is not null) _services.PopupManager.RequestSinglePopup(new SpeedUpPopupRequest(_building, this));
        else return false;
        return true;
    }

    public void Release()
    {
        if (_upgradeRoutine is not null) _services.RoutineRunner.StopRoutine(_upgradeRoutine);
        _services.CraneManager.FinishTracking(UniqueIdentifier);
    }

    public virtual StorageDictionary Serialize()
    {
        _storage.Set("Level", Level);
        _storage.Set("UniqueIdentifier", UniqueIdentifier);
        _storage.SetEnum("UpgradeState", UpgradeState);
        _storage.SetOrRemove(ProcessKey, WorkerProcess);
        _storage.SetDateTime(LastUpgradeTimeKey, LastUpgradeTime);
        return _storage;
    }

    /// <summary>For whoever counts what players do.</summary>
    protected virtual void Report()
    {
        _services.GameStats.AllBuildingStats.BuildingUpgraded(_building, Level);
        _services.GameStats.Deeds.Report(new Deed(DeedType.BuildingUpgraded, _building));
    }

    /// <summary>Whoever waits for the end of an upgrade sees one here too. The building doesn't stand still for it.</summary>
    protected void UpgradeForNothing()
    {
        SetState(UpgradeState.WaitingForUpgradeFinish);
        FinishUpgrade(instant: true);
    }

    private void StartUpgradeRoutine()
    {
        _upgradeRoutine = Upgrade();
        _services.RoutineRunner.StartRoutine(_upgradeRoutine);
    }

    private IEnumerator Upgrade()
    {
        WorkerProcess ??= new UpspeedableProcess(
            UpgradeTimeGroup, _services.GameState, Buckets, CurrentLevelProperties.UpgradeDurationSeconds, CurrenciesSpentReason.SpeedupUpgrade);
        _services.CraneManager.StartTracking(this, CurrentLevelProperties.UpgradeCranes);
        SetState(UpgradeState.Upgrading);
        SuspensionChangedEvent?.Invoke();
        yield return WorkerProcess;
        // Whoever loads a finished upgrade must have the building in hand before it changes.
        yield return null;
        WorkerProcess = null;
        _upgradeRoutine = null;
        _services.CraneManager.FinishTracking(UniqueIdentifier);
        SetState(UpgradeState.WaitingForUpgradeFinish);
        SuspensionChangedEvent?.Invoke();
    }

    private void FinishUpgrade(bool instant)
    {
        var reward = CurrentLevelProperties.UpgradeCompletionReward;
        Level++;
        LastUpgradeTime = AntiCheatDateTime.UtcNow;
        _services.GameEventSequenceManager.LogBuildingUpgrade(_building.Area.Index, IslandId, instant);
        Report();
        Earn(reward);
        SetState(UpgradeState.Idle);
        SuspensionChangedEvent?.Invoke();
        UpgradedEvent?.Invoke(Level);
    }

    private void SetState(UpgradeState state)
    {
        var old = UpgradeState;
        UpgradeState = state;
        if (old != state) UpgradeStateChangedEvent?.Invoke(old, state);
    }

    private void Earn(Currency reward)
    {
        if (reward.IsValid) _services.GameState.EarnCurrencies(reward, CurrenciesEarnedReason.BuildingUpgrade, new FlyingCurrenciesData(this));
    }
}
