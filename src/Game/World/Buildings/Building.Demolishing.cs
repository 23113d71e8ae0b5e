/*
 * Takes a building down over time, with a routine that waits on an upspeedable process and then
 * either removes the building or puts it back to Normal. StartDemolishing begins it; after a load
 * the constructor calls RestoreDemolishing, and InitializeState starts the routine again. Both
 * paths share DemolishProcess and _demolishRoutine, which the routine clears before it sets the
 * final state, so listeners to that change find no process left.
 */
using System.Collections;

namespace Brambleholt.World;

/// <summary>How a building is taken down: it takes a while, and until it is over it can be kept after all.</summary>
public abstract partial class Building
{
    private const string DemolishKey = "DemolishUpspeedableProcess";

    private IEnumerator? _demolishRoutine;

    public UpspeedableProcess? DemolishProcess { get; private set; }

    /// <param name="warehouseManager">Keeps what can be saved from it.</param>
    public void StartDemolishing(WarehouseManager warehouseManager)
    {
        if (!BuildingProperties.Destructible || !IsOnIsland)
        {
            Log.Error($"This building cannot be demolished right now: ({BaseKey})!");
            return;
        }

        StoreContents(warehouseManager);
        StartDemolishRoutine();
    }

    public void CancelDemolish() => DemolishProcess?.Cancel();

    /// <summary>
    /// Runs before the process starts, and cancelling doesn't undo it.
    /// </summary>
    protected virtual void StoreContents(WarehouseManager warehouseManager)
    {
    }

    private void RestoreDemolishing()
    {
        if (State == BuildingState.Demolishing && _storage.TryGetStorageDict(DemolishKey, out var node))
            DemolishProcess = new UpspeedableProcess(node, ConstructionTimeGroup, Services.GameState, DemolishBuckets);
    }

    private GoldCostBuckets DemolishBuckets => Services.Properties.GoldCostBucketsProperties.BuildingDemolishBuckets;

    private void StartDemolishRoutine()
    {
        StopDemolishRoutine();
        _demolishRoutine = Demolish();
        Services.RoutineRunner.StartRoutine(_demolishRoutine);
    }

    private void StopDemolishRoutine()
    {
        if (_demolishRoutine is not null) Services.RoutineRunner.StopRoutine(_demolishRoutine);
        _demolishRoutine = null;
    }

    private IEnumerator Demolish()
    {
        // A restored or still running process is taken up as it is, so starting the routine again
        // doesn't begin the duration anew.
        var process = DemolishProcess ??= new UpspeedableProcess(
            ConstructionTimeGroup, Services.GameState, DemolishBuckets, BuildingProperties.DemolishDurationSeconds, CurrenciesSpentReason.SpeedupDemolish);
        SetState(BuildingState.Demolishing);
        yield return process;
        yield return null;
        (DemolishProcess, _demolishRoutine) = (null, null);
        if (process.Cancelled)
        {
            SetState(BuildingState.Normal);
            yield break;
        }

        Services.GameEventSequenceManager.LogDemolishBuilding(Area.Index, IslandId);
        // Destroyed still counts as opened (5 >= 3), so CountAsRemoved takes the building out of
        // the stats.
        SetState(BuildingState.Destroyed);
        RemoveFromIsland();
        // _demolishRoutine is null by now, so Release doesn't stop the very routine that calls it.
        Release();
    }
}
