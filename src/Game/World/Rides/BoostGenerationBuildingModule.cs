/*
 * Lets a roller coaster boost the earning buildings around it for a timed round. A round begins
 * when the needs become active or, under the feature flag, with each successful supply; it
 * consists of an end time and a routine that waits for it. Changes of area, island, level,
 * suspension and needs lead to UpdateBoosted, which compares the buildings in reach with those
 * already boosted and signs this module on or off with them. Only the end time is stored; the
 * boosted buildings are found again.
 */
using System.Collections;

namespace Brambleholt.World;

/// <summary>
/// Cheers up whatever earns money near by, from the moment the coaster gets its supplies until they are used up. It looks around
/// anew whenever something comes, goes or moves there.
/// </summary>
public sealed class BoostGenerationBuildingModule
    : IGenerateBoost, IBuildingAreaModule, IBuildingIslandModule, IBuildingLevelModule, IBuildingSuspendableModule, IStorable, IReleasable
{
    private const string EndTimeKey = "EndTime";

    private readonly StorageDictionary _storage;
    private readonly RollerCoasterBuilding _coaster;
    private readonly IReadOnlyList<RollerCoasterBuildingStageProperties> _levels;
    private readonly GridTileDependencies _services;
    /// <summary>
    /// The modules with which this one is signed on at present. It has to match the calls of
    /// AddBoostGenerator, as it is the only record of whom to sign off from.
    /// </summary>
    private readonly List<BoostModule> _boosted = [];
    private IsometricGrid? _grid;
    private GridArea _buildingArea;
    private int _level;
    /// <summary>
    /// Null means that no round is under way. Otherwise it is a point in time on the clock of the
    /// needs' time group, and _routine is waiting for it.
    /// </summary>
    private double? _endTime;
    private IEnumerator? _routine;

    public BoostGenerationBuildingModule(StorageDictionary storage, RollerCoasterBuilding coaster, RollerCoasterBuildingProperties properties, GridTileDependencies services)
    {
        (_storage, _coaster, _levels, _services) = (storage, coaster, properties.Levels, services);
        // The stored value is an end and not a remainder, so a restored round ends when it was
        // going to and does not start over. The fields must be set before this, as Start uses
        // them.
        if (storage.Contains(EndTimeKey)) Start(storage.Get(EndTimeKey, 0.0));
        coaster.NeedsModule.NeedsChangedEvent += OnNeedsChanged;
        coaster.NeedsModule.FulfillNeedsAttemptedEvent += OnFulfillNeedsAttempted;
    }

    /// <summary>It has begun, is over, or reaches others than before.</summary>
    public event Action? BoostStateChangedEvent;

    /// <summary>With music and shows, as a share.</summary>
    public decimal BoostPercentage => GetPercentage(CurrentLevel);

    /// <summary>
    /// Zero at the last stage, where NextLevel is held to the current one.
    /// </summary>
    public decimal ExtraPercentageNextLevel => GetPercentage(NextLevel) - BoostPercentage;

    public int BoostRange => CurrentLevel.BoostRange;

    public GridArea AreaOfEffect => _buildingArea.AddRange(BoostRange);

    public int BoostedBuildings => _boosted.Count;

    /// <summary>Seconds until it wants more.</summary>
    public double TimeLeft => _endTime is { } end ? Math.Max(0.0, end - _coaster.NeedsModule.TimeGroup.GetTime()) : 0.0;

    public RollerCoasterBuildingStageProperties NextLevel => _levels[Math.Clamp(_level + 1, 0, _levels.Count - 1)];

    public RollerCoasterBuildingStageProperties CurrentLevel => _levels[Math.Clamp(_level, 0, _levels.Count - 1)];

    private FeatureFlagProperties Features => _services.Properties.FeatureFlagProperties;

    /// <summary>Where good spirits count twice, half of them are normal.</summary>
    public static decimal GetShare(long percentage, FeatureFlagProperties features) => percentage / (features.NewPopularityLoopEnabled ? 200m : 100m);

    /// <summary>
    /// Only remembers the area. The boosted buildings change with the next evaluation.
    /// </summary>
    public void UpdateBuildingArea(GridArea area) => _buildingArea = area;

    public void EvaluateArea() => UpdateBoosted();

    public void AddToIsland(Island island) => _grid = island.IsometricGrid;

    public void RemoveFromIsland(Island island)
    {
        // The grid goes first: without it UpdateBoosted finds nobody in reach and signs off from
        // all.
        _grid = null;
        UpdateBoosted();
    }

    public void EvaluateIsland() => UpdateBoosted();

    public void SetBuildingLevel(int level)
    {
        // A new stage can change the reach at once, but a round under way keeps its end; the new
        // duration counts from the next round.
        _level = level;
        UpdateBoosted();
    }

    /// <summary>
    /// The argument is not used, because UpdateBoosted asks the coaster itself through IsRunning.
    /// </summary>
    public void SetSuspensionStatus(bool isSuspended) => UpdateBoosted();

    public void Release()
    {
        // The routine is stopped first, so that it cannot wake later and look for buildings again.
        // Unlike UpdateBoosted, this raises no event.
        Stop();
        foreach (var boost in _boosted) boost.RemoveBoostGenerator(this);
        _boosted.Clear();
    }

    public StorageDictionary Serialize()
    {
        // Without a round the key has to go, or the next load would start one that is already
        // over.
        if (_endTime is { } end) _storage.Set(EndTimeKey, end);
        else _storage.Remove(EndTimeKey);
        return _storage;
    }

    /// <summary>
    /// A stage of 20 percent with effects of 10 gives 30 / 100 = 0.3. Under the feature flag it is
    /// 30 / 200 = 0.15, doubled to 0.3 while the needs are fulfilled.
    /// </summary>
    private decimal GetPercentage(RollerCoasterBuildingStageProperties level) =>
        GetShare(level.BoostPercentage + _coaster.EffectsStrength, Features) * (Features.NewPopularityLoopEnabled && _coaster.NeedsModule.IsFulfilled ? 2m : 1m);

    private void OnNeedsChanged()
    {
        // A round under way is not prolonged here. The update below runs either way, since the
        // coaster may just have started or stopped.
        if (_endTime is null && _coaster.NeedsModule.IsActive) StartRound();
        UpdateBoosted();
    }

    /// <summary>Where it runs without supplies, they begin a round of their own.</summary>
    private void OnFulfillNeedsAttempted(FulfillNeedsResult result, CurrencyType supply)
    {
        // Under the flag a successful supply replaces the round: with 100 of 600 seconds left, the
        // full 600 begin again. The event is raised by hand because the same buildings may stay
        // boosted while the percentage has changed.
        if (result != FulfillNeedsResult.Success || !Features.NewPopularityLoopEnabled) return;
        Stop();
        StartRound();
        BoostStateChangedEvent?.Invoke();
    }

    private void StartRound() => Start(_coaster.NeedsModule.TimeGroup.GetTime() + CurrentLevel.BoostDurationSeconds);

    private void Start(double endTime)
    {
        // Set before the routine starts, since Run reads it as soon as it is first advanced.
        _endTime = endTime;
        _routine = Run();
        _services.RoutineRunner.StartRoutine(_routine);
    }

    private void Stop()
    {
        // Ends the waiting only. Signing off from the boosted buildings is left to the caller.
        if (_routine is not null) _services.RoutineRunner.StopRoutine(_routine);
        (_routine, _endTime) = (null, null);
    }

    /// <summary>
    /// Both fields are cleared before the needs are reset, so that OnNeedsChanged, if called then,
    /// finds no round under way and may begin the next. With no needs in stock nothing is reset,
    /// and the buildings are let go directly.
    /// </summary>
    private IEnumerator Run()
    {
        yield return new WaitUntilTimeGroupSeconds(_coaster.NeedsModule.TimeGroup, _endTime!.Value);
        // Whoever loads a park must have it in hand before anything changes.
        yield return null;
        (_routine, _endTime) = (null, null);
        // Who had nothing to begin with stands still until somebody brings it.
        if (_coaster.NeedsModule.CurrentNeeds > 0) _coaster.NeedsModule.ResetNeeds();
        else UpdateBoosted();
    }

    private void UpdateBoosted()
    {
        // A coaster at rest, without a round or off the island reaches nobody, so the steps below
        // also serve to end the boost.
        List<IGridObject> inRange = _coaster.IsRunning && _endTime is not null && _grid is not null ? _grid.GetInArea(AreaOfEffect) : [];
        // A set, so that a module found through several grid objects counts once and the order of
        // the finds does not matter.
        var boosts = new HashSet<BoostModule>();
        foreach (var gridObject in inRange)
            if (BoostModule.Find(gridObject) is { } boost) boosts.Add(boost);
        // With the same buildings as before nobody is signed on twice and no event is raised.
        if (boosts.SetEquals(_boosted)) return;
        // All are signed off before any is signed on: going from A and B to B and C, B leaves and
        // comes back.
        foreach (var boost in _boosted) boost.RemoveBoostGenerator(this);
        _boosted.Clear();
        _boosted.AddRange(boosts);
        foreach (var boost in _boosted) boost.AddBoostGenerator(this);
        BoostStateChangedEvent?.Invoke();
    }
}
