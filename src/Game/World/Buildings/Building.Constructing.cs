using System.Collections;

namespace Brambleholt.World;

/// <summary>How a building comes to be: it takes time and cranes, then waits for the tap that opens it.</summary>
public abstract partial class Building
{
    private const string ConstructionKey = "ConstructionUpspeedableProcess";

    private IEnumerator? _constructionRoutine;

    /// <summary>Its work is done. What took none, and was not paid for to be quick, has nothing to announce.</summary>
    public event Action? ConstructionFinishedEvent;

    public event Action<Currency>? ConstructionRewardEarnedEvent;

    public UpspeedableProcess? ConstructionProcess { get; private set; }

    /// <summary>There is nothing to celebrate yet, so nobody has to come and open it.</summary>
    public virtual bool OpensItself => false;

    private IBaseTimeGroup ConstructionTimeGroup => Services.Timing.GetTimeGroup(DeltaTimeType.VIPGame);

    private GoldCostBuckets Buckets => Services.Properties.GoldCostBucketsProperties.BuildingConstructionBuckets;

    /// <param name="instant">It was paid for to stand at once.</param>
    public void StartConstructing(bool instant)
    {
        if (instant) CompleteConstruction();
        else if (BuildingProperties.ConstructionDurationSeconds < 1) SetState(BuildingState.WaitingForConstructionFinish);
        else StartConstructionRoutine();
    }

    /// <summary>Begins the work that is under way anew, with another length.</summary>
    public void OverrideConstructionDuration(double duration) => ConstructionProcess?.OverrideDuration(duration);

    /// <summary>The tap that opens the building, and its reward: experience or appeal, as long as there is a level to reach.</summary>
    public virtual void FinishConstruction()
    {
        if (State != BuildingState.WaitingForConstructionFinish) return;
        Services.GameEventSequenceManager.LogBuildingUnlock(Area.Index, IslandId);
        Stats.HandleNewBuilding(this);
        SetState(BuildingState.Normal);
        Services.GameStats.Deeds.Report(new Deed(DeedType.ParkChanged));
        Services.GameStats.Deeds.Report(new Deed(DeedType.BuildingBuilt, this));
        var (reward, gameState) = (BuildingProperties.ConstructionReward, Services.GameState);
        var isEarned = reward.ToCurrencyType() switch
        {
            CurrencyType.XP => !gameState.ReachedMaxLevel,
            CurrencyType.Appeal => !gameState.ReachedMaxParkLevel,
            _ => false,
        };
        if (!isEarned) return;
        gameState.EarnCurrencies(reward, CurrenciesEarnedReason.BuildingConstruction, new FlyingCurrenciesData(this));
        ConstructionRewardEarnedEvent?.Invoke(reward);
    }

    private void RestoreConstructing()
    {
        if (State == BuildingState.Constructing && _storage.TryGetStorageDict(ConstructionKey, out var node))
            ConstructionProcess = new UpspeedableProcess(node, ConstructionTimeGroup, Services.GameState, Buckets);
    }

    private void StartConstructionRoutine()
    {
        StopConstructionRoutine();
        _constructionRoutine = Construct();
        Services.RoutineRunner.StartRoutine(_constructionRoutine);
    }

    private void StopConstructionRoutine()
    {
        if (_constructionRoutine is not null) Services.RoutineRunner.StopRoutine(_constructionRoutine);
        _constructionRoutine = null;
    }

    private void RequestSpeedUp()
    {
        if (ConstructionProcess is not null) Services.PopupManager.RequestSinglePopup(new SpeedUpPopupRequest(this));
    }

    private IEnumerator Construct()
    {
        var isNew = ConstructionProcess is null;
        ConstructionProcess ??= new UpspeedableProcess(
            ConstructionTimeGroup, Services.GameState, Buckets, BuildingProperties.ConstructionDurationSeconds, CurrenciesSpentReason.SpeedupBuild);
        Services.CraneManager.StartTracking(this, BuildingProperties.ConstructionCranes);
        SetState(BuildingState.Constructing);
        if (isNew && Services.Properties.FeatureFlagProperties.ShowSpeedUpPopupAfterConstructingBuilding) RequestSpeedUp();
        yield return ConstructionProcess;
        // After a long absence the island must be whole before its buildings change.
        yield return null;
        ConstructionProcess = null;
        _constructionRoutine = null;
        CompleteConstruction();
        if (OpensItself) FinishConstruction();
    }

    private void CompleteConstruction()
    {
        Services.CraneManager.FinishTracking(UniqueIdentifier);
        ConstructionFinishedEvent?.Invoke();
        SetState(BuildingState.WaitingForConstructionFinish);
    }
}
