namespace Brambleholt.World;

/// <summary>Keeps as many people of one role on the paths as the park's level brings. Whoever leaves is replaced at once.</summary>
public abstract class WalkerRoleSpawner
{
    private static readonly TimeSpan BetweenArrivals = TimeSpan.FromSeconds(2);

    private readonly WalkerType _walkerType;
    private readonly List<Walker> _activeWalkers = [];
    private DateTime _lastArrivalTime;

    protected WalkerRoleSpawner(WalkerType walkerType, WalkerDependencies dependencies)
    {
        (_walkerType, Dependencies) = (walkerType, dependencies);
        GameState.ParkLevelUpEvent += (_, _) => SpawnRoadAgents();
    }

    public abstract WalkerRole Role { get; }

    public IReadOnlyList<Walker> ActiveWalkers => _activeWalkers;

    protected abstract int MaxRoadAgents { get; }

    protected WalkerDependencies Dependencies { get; }

    protected GameState GameState => Dependencies.Services.GameState;

    private RoadAgentManager RoadAgentManager => Dependencies.Island.RoadAgentManager;

    public void SpawnRoadAgents() => SpawnRoadAgents(arrivals: []);

    protected abstract Walker CreateWalker(WalkerProperties walkerProperties);

    protected virtual void OnRoadAgentSpawned(Walker walker)
    {
    }

    protected virtual void OnRoadAgentRemoved(Walker walker)
    {
    }

    /// <summary>Where those come in who arrive while others are there already; anywhere when it is nowhere.</summary>
    protected virtual IReadOnlyList<GridIndex> FindArrivals() => [];

    private void SpawnRoadAgents(IReadOnlyList<GridIndex> arrivals)
    {
        if (!Dependencies.Island.IsUnlocked || RoadAgentManager.GetSpawnableIndices(_walkerType).Count == 0) return;
        var max = MaxRoadAgents;
        while (_activeWalkers.Count > max) Despawn(_activeWalkers.PickRandom()!);
        if (_activeWalkers.Count == max) return;
        var candidates = Dependencies.WalkerManager.GetAvailableWalkers(_walkerType).Where(walker => walker.Role == Role).ToList();
        while (candidates.Count > 0 && _activeWalkers.Count < max && TrySpawn(PickKind(candidates), arrivals))
        {
        }
    }

    /// <summary>Anybody of whom there are fewest: a small park would else be full of twins.</summary>
    private WalkerProperties PickKind(List<WalkerProperties> candidates)
    {
        var fewest = candidates.Min(CountOf);
        return candidates.FindAll(candidate => CountOf(candidate) == fewest).PickRandom()!;

        int CountOf(WalkerProperties kind) => _activeWalkers.Count(walker => walker.WalkerProperties == kind);
    }

    private bool TrySpawn(WalkerProperties walkerProperties, IReadOnlyList<GridIndex> arrivals)
    {
        var walker = CreateWalker(walkerProperties);
        if (!RoadAgentManager.TrySpawnRoadAgent(walker, arrivals))
        {
            walker.Remove();
            return false;
        }

        _activeWalkers.Add(walker);
        walker.RemovedEvent += OnLeft;
        OnRoadAgentSpawned(walker);
        return true;
    }

    private void Despawn(Walker walker)
    {
        Forget(walker);
        walker.Remove();
    }

    private void OnLeft(RoadAgent roadAgent)
    {
        Forget((Walker)roadAgent);
        // After a long pause everybody has gone home at once. A crowd at the gate would look as if something had happened.
        var now = AntiCheatDateTime.UtcNow;
        var isCrowd = now - _lastArrivalTime < BetweenArrivals;
        _lastArrivalTime = now;
        SpawnRoadAgents(isCrowd ? [] : FindArrivals());
    }

    private void Forget(Walker walker)
    {
        _activeWalkers.Remove(walker);
        walker.RemovedEvent -= OnLeft;
        OnRoadAgentRemoved(walker);
    }
}

/// <summary>Brings guests.</summary>
public sealed class GuestWalkerSpawner(WalkerType walkerType, WalkerDependencies dependencies) : WalkerRoleSpawner(walkerType, dependencies)
{
    private readonly WalkerType _walkerType = walkerType;

    public override WalkerRole Role => WalkerRole.Guest;

    protected override int MaxRoadAgents => GameState.CurrentParkLevelProperties.Guests;

    protected override Walker CreateWalker(WalkerProperties walkerProperties) =>
        new GuestWalker(walkerProperties, Dependencies, CanHaveProblematicEmotion, CanHaveAngryEmotion);

    /// <summary>So many guests with troubles are a task; more would be a burden.</summary>
    public bool CanHaveProblematicEmotion()
    {
        var problems = CountProblems(angryOnly: false);
        return ActiveWalkers.Count == 0
            || problems / (float)ActiveWalkers.Count < Dependencies.WalkersProperties.GuestProblemMaxProblematicEmotionsPercentage;
    }

    public bool CanHaveAngryEmotion()
    {
        var problems = CountProblems(angryOnly: false);
        var angry = problems == 0 ? 0f : CountProblems(angryOnly: true) / (float)problems;
        return angry < Dependencies.WalkersProperties.GuestProblemMaxAngryEmotionsPercentage
            && Rng.Value <= Dependencies.WalkersProperties.GuestProblemAngryEmotionsChancePercentage;
    }

    protected override IReadOnlyList<GridIndex> FindArrivals()
    {
        var island = Dependencies.Island;
        if (island.FindBuilding<ZooEntranceBuilding>() is not { } gate) return [];
        return island.IsometricGrid.GetDirectNeighbours(gate.Area, tile => tile is Road road && road.SupportsWalkerType(_walkerType))
            .ConvertAll(road => road.Area.Index);
    }

    private int CountProblems(bool angryOnly)
    {
        var count = 0;
        for (var i = 0; i < ActiveWalkers.Count; i++)
        {
            if (ActiveWalkers[i] is not GuestWalker { CurrentEmotion: { IsProblem: true } emotion }) continue;
            if (!angryOnly || emotion.EmotionType == WalkerEmotionType.Angry) count++;
        }

        return count;
    }
}

/// <summary>Brings those who work in the park.</summary>
public sealed class EmployeeWalkerSpawner(WalkerType walkerType, WalkerDependencies dependencies) : WalkerRoleSpawner(walkerType, dependencies)
{
    public override WalkerRole Role => WalkerRole.Employee;

    protected override int MaxRoadAgents => GameState.CurrentParkLevelProperties.Employees;

    protected override Walker CreateWalker(WalkerProperties walkerProperties) => new EmployeeWalker(walkerProperties, Dependencies);
}
