namespace Brambleholt.World;

/// <summary>Keeps an island's paths full of people, and finds them for whoever looks for one.</summary>
public sealed class WalkerSpawnerManager
{
    public WalkerSpawnerManager(WalkerDependencies dependencies)
    {
        Dependencies = dependencies;
        WalkerSpawners = [.. AvailableWalkerTypes.Select(type => new WalkerSpawner(type, dependencies))];
        dependencies.Island.RoadsChangedEvent += SpawnRoadAgents;
        dependencies.Services.TutorialProgress.IntroductionFinishedEvent += SpawnRoadAgents;
        _ = new LifeOnThePaths(dependencies.Island, dependencies.Services.RoutineRunner);
        var news = new ParkNews(dependencies.Island, dependencies.Services.RoutineRunner);
        news.OpenedEvent += building => Tell(guest => guest.OnBuildingOpened(building));
        news.LostEvent += () => Tell(static guest => guest.OnLoss());
    }

    /// <summary>Nobody drives or sails on these islands yet.</summary>
    public static IReadOnlyList<WalkerType> AvailableWalkerTypes { get; } = [WalkerType.Pedestrian];

    /// <summary>What people of this island are made with.</summary>
    public WalkerDependencies Dependencies { get; }

    public IReadOnlyList<WalkerSpawner> WalkerSpawners { get; }

    public void SpawnRoadAgents()
    {
        foreach (var spawner in WalkerSpawners) spawner.SpawnRoadAgents();
    }

    /// <summary>For whoever asks the player to help that many: if fewer need it, others get into trouble.</summary>
    public void LetGuestsNeedHelp(long wanted)
    {
        var guests = FindWalkers<GuestWalker>();
        var missing = wanted - guests.Count(static guest => guest.CurrentEmotion is { IsAwaitingHelp: true });
        foreach (var guest in guests.Where(static guest => guest.CurrentEmotion is not { IsProblem: true }).Take((int)Math.Max(0L, missing))) guest.BecomeAProblem();
    }

    public T? FindWalker<T>(Func<T, bool>? predicate = null) where T : Walker => FindWalkers(predicate).FirstOrDefault();

    /// <summary>Guests first, and of each kind the longest there first.</summary>
    public List<T> FindWalkers<T>(Func<T, bool>? predicate = null) where T : Walker =>
    [
        .. WalkerSpawners.SelectMany(spawner => spawner.RoleSpawners)
            .SelectMany(spawner => spawner.ActiveWalkers)
            .OfType<T>()
            .Where(walker => predicate?.Invoke(walker) != false),
    ];

    private void Tell(Action<GuestWalker> news)
    {
        foreach (var guest in FindWalkers<GuestWalker>()) news(guest);
    }
}

/// <summary>Brings everybody who moves in the same way.</summary>
public sealed class WalkerSpawner(WalkerType walkerType, WalkerDependencies dependencies)
{
    public IReadOnlyList<WalkerRoleSpawner> RoleSpawners { get; } =
        [new GuestWalkerSpawner(walkerType, dependencies), new EmployeeWalkerSpawner(walkerType, dependencies)];

    public void SpawnRoadAgents()
    {
        foreach (var spawner in RoleSpawners) spawner.SpawnRoadAgents();
    }
}
