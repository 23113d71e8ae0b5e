namespace Brambleholt.World;

/// <summary>Keeps as many people of one role on the paths as the park's level brings. Whoever leaves is replaced at once.</summary>
public abstract class WalkerRoleSpawner
{
    private static readonly TimeSpan BetweenArrivals = TimeSpan.FromSeconds(2);

    /// <summary>Until then somebody who has left can still be seen, and his last words read.</summary>
    private static readonly TimeSpan WayHome = TimeSpan.FromSeconds(10);

    private readonly WalkerType _walkerType;
    private readonly List<Walker> _activeWalkers = [];
    private readonly Queue<(Walker Walker, DateTime LeftAt)> _atHome = [];
    private DateTime _lastArrivalTime;

    protected WalkerRoleSpawner(WalkerType walkerType, WalkerDependencies dependencies)
    {
        (_walkerType, Dependencies) = (walkerType, dependencies);
        GameState.ParkLevelUpEvent += (_, _) => SpawnRoadAgents();
        RoadAgentManager.RoadAgentRemovedEvent += OnLeft;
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
        while (_activeWalkers.Count < max && PickKind() is { } kind && TrySpawn(kind, arrivals))
        {
        }
    }

    /// <summary>Anybody of whom there are fewest: a small park would else be full of twins.</summary>
    private WalkerProperties? PickKind()
    {
        var candidates = Dependencies.WalkerManager.GetAvailableWalkers(_walkerType);
        var (fewest, chosen) = (int.MaxValue, default(RandomChoice<WalkerProperties>));
        for (var i = 0; i < candidates.Count; i++)
        {
            if (candidates[i].Role != Role) continue;
            var count = CountOf(candidates[i]);
            if (count < fewest) (fewest, chosen) = (count, default);
            if (count == fewest) chosen.Offer(candidates[i]);
        }

        return chosen.Picked;
    }

    private int CountOf(WalkerProperties kind)
    {
        var count = 0;
        foreach (var walker in _activeWalkers)
            if (walker.WalkerProperties == kind) count++;
        return count;
    }

    private bool TrySpawn(WalkerProperties walkerProperties, IReadOnlyList<GridIndex> arrivals)
    {
        var walker = Welcome(walkerProperties);
        if (!RoadAgentManager.TrySpawnRoadAgent(walker, arrivals))
        {
            walker.Remove();
            GoHome(walker);
            return false;
        }

        _activeWalkers.Add(walker);
        OnRoadAgentSpawned(walker);
        return true;
    }

    private Walker Welcome(WalkerProperties walkerProperties)
    {
        if (!_atHome.TryPeek(out var first) || (AntiCheatDateTime.UtcNow - first.LeftAt).Duration() < WayHome) return CreateWalker(walkerProperties);
        _atHome.Dequeue();
        first.Walker.ComeBack(walkerProperties);
        return first.Walker;
    }

    private void GoHome(Walker walker) => _atHome.Enqueue((walker, AntiCheatDateTime.UtcNow));

    private void Despawn(Walker walker)
    {
        Forget(walker);
        walker.Remove();
    }

    private void OnLeft(RoadAgent roadAgent)
    {
        if (roadAgent is not Walker walker || !_activeWalkers.Contains(walker)) return;
        Forget(walker);
        // After a long pause everybody has gone home at once. A crowd at the gate would look as if something had happened.
        var now = AntiCheatDateTime.UtcNow;
        var isCrowd = now - _lastArrivalTime < BetweenArrivals;
        _lastArrivalTime = now;
        SpawnRoadAgents(isCrowd ? [] : FindArrivals());
    }

    private void Forget(Walker walker)
    {
        _activeWalkers.Remove(walker);
        GoHome(walker);
        OnRoadAgentRemoved(walker);
    }
}

/// <summary>Brings guests: as many as the park is famous for, where there is enough for them to see.</summary>
public sealed class GuestWalkerSpawner(WalkerType walkerType, WalkerDependencies dependencies) : WalkerRoleSpawner(walkerType, dependencies)
{
    /// <summary>Even an empty island is worth a walk to some.</summary>
    private const int Wanderers = 10;

    private const int GuestsForEachSight = 5;

    /// <summary>Nobody reads the same complaint a dozen times.</summary>
    private const int MostWithTheSameProblem = 2;

    private readonly Predicate<IGridObject> _isPath = tile => tile is Road road && road.SupportsWalkerType(walkerType);
    private readonly List<IGridObject> _pathsAtTheGate = [];
    private readonly List<GridIndex> _arrivals = [];

    public override WalkerRole Role => WalkerRole.Guest;

    /// <summary>Nobody comes before the gate is open.</summary>
    protected override int MaxRoadAgents => Dependencies.Services.TutorialProgress.IsIntroductionFinished
        ? Math.Min(GameState.CurrentParkLevelProperties.Guests, Wanderers + GuestsForEachSight * CountSights())
        : 0;

    protected override Walker CreateWalker(WalkerProperties walkerProperties) =>
        new GuestWalker(walkerProperties, Dependencies, CanHaveProblematicEmotion, CanHaveAngryEmotion, IsProblemCommon);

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
        _pathsAtTheGate.Clear();
        _arrivals.Clear();
        var island = Dependencies.Island;
        if (island.FindBuilding<ZooEntranceBuilding>() is { } gate) island.IsometricGrid.GetDirectNeighbours(gate.Area, _pathsAtTheGate, _isPath);
        foreach (var path in _pathsAtTheGate) _arrivals.Add(path.Area.Index);
        return _arrivals;
    }

    /// <summary>Shops, rides and inhabited homes.</summary>
    private int CountSights()
    {
        var (count, tiles) = (0, Dependencies.Island.Buildings);
        for (var i = 0; i < tiles.Count; i++)
            if (tiles[i] is FacilityBuilding { IsActive: true } or RideBuilding { StagesModule.IsOperational: true } or HabitatBuilding { Grid.HasRevealedAnimal: true }) count++;
        return count;
    }

    private bool IsProblemCommon(WalkerEmotionType problem)
    {
        var count = 0;
        for (var i = 0; i < ActiveWalkers.Count; i++)
            if (ActiveWalkers[i] is GuestWalker { CurrentEmotion.EmotionType: var emotion } && emotion == problem) count++;
        return count >= MostWithTheSameProblem;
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

    /// <summary>They come with the animals: nobody keeps an empty island.</summary>
    protected override int MaxRoadAgents => Math.Min(GameState.CurrentParkLevelProperties.Employees, 1 + CountHomes());

    protected override Walker CreateWalker(WalkerProperties walkerProperties) => new EmployeeWalker(walkerProperties, Dependencies);

    /// <summary>Those in which somebody lives.</summary>
    private int CountHomes()
    {
        var (count, tiles) = (0, Dependencies.Island.Buildings);
        for (var i = 0; i < tiles.Count; i++)
            if (tiles[i] is HabitatBuilding { Grid.HasRevealedAnimal: true }) count++;
        return count;
    }
}
