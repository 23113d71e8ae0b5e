namespace Brambleholt.World;

/// <summary>
/// A guest of the park: comes in at the gate, strolls wherever the paths lead, and goes home again. Guests are never saved;
/// each start brings new ones.
/// </summary>
public sealed class GuestWalker : Walker
{
    /// <summary>Seconds before the end of a visit in which a guest walks towards the gate.</summary>
    private const double WayHome = 45.0;

    private readonly WalkerDependencies _dependencies;
    private readonly RoutineAction _visitProcess;
    private RoutineAction? _trySpawnTrashProcess;
    private ZooEntranceBuilding? _gate;
    private bool _isAtTheGate;

    public GuestWalker(WalkerProperties walkerProperties, WalkerDependencies dependencies) : base(walkerProperties, dependencies)
    {
        _dependencies = dependencies;
        Name = dependencies.WalkersProperties.GetRandomName(walkerProperties.Gender);
        _visitProcess = new RoutineAction(
            dependencies.Services.RoutineRunner, dependencies.WalkersProperties.GuestVisitDurationRangeInSeconds.PickRandom(), Remove);
        Island.RoadsChangedEvent += TryValidateRoads;
        WaitWithLitter();
    }

    public string? Name { get; }

    public override string InteractionLayerName => "GuestWalkers";

    public override void Update(float speed)
    {
        base.Update(speed);
        if (_isAtTheGate) Remove();
    }

    protected override void OnDestinationReached(GridIndex gridIndex)
    {
        if (_gate is not null) _isAtTheGate = _gate.Area.AddRange(1).IsOverlapping(gridIndex);
        else if (_visitProcess.RemainingTimeSeconds < WayHome && Island.FindBuilding<ZooEntranceBuilding>() is { } gate && TrySetDestination(gate)) _gate = gate;
    }

    /// <summary>There is no way to the gate any more.</summary>
    protected override void OnDestinationReset() => _gate = null;

    protected override void OnRemoved()
    {
        Island.RoadsChangedEvent -= TryValidateRoads;
        _visitProcess.CancelAction();
        _trySpawnTrashProcess?.CancelAction();
        base.OnRemoved();
    }

    private void WaitWithLitter()
    {
        if (!Island.TrashManager.TrashSpawningAllowed) return;
        _trySpawnTrashProcess = new RoutineAction(
            _dependencies.Services.RoutineRunner, _dependencies.WalkersProperties.GuestSpawnTrashIntervalRangeInSeconds.PickRandom(), TryDropLitter);
    }

    private void TryDropLitter()
    {
        if (Rng.Value <= _dependencies.WalkersProperties.GuestSpawnTrashChance && Island.RoadsGrid.GetRoad(new GridIndex(Position)) is Road road)
            road.TrashSpawnerModule.RequestSpawnTrash();
        WaitWithLitter();
    }
}
