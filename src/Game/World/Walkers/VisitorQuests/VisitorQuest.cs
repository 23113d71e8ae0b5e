namespace Brambleholt.World;

/// <summary>
/// A guest would like to see something and doesn't know the way. He asks for a while; once the player listens, the time runs in
/// which to show it to him.
/// </summary>
public sealed class VisitorQuest
{
    private readonly RoutineRunner _routineRunner;
    private readonly int _questTimeSeconds;
    private RoutineAction? _process;
    private bool _hasEnded;

    /// <param name="askingSeconds">How long a guest asks before he gives up.</param>
    public VisitorQuest(RoutineRunner routineRunner, GuestWalker walker, Building building, double askingSeconds, int questTimeSeconds, Currency reward)
    {
        (_routineRunner, Walker, Building, _questTimeSeconds, Reward) = (routineRunner, walker, building, questTimeSeconds, reward);
        _process = new RoutineAction(routineRunner, askingSeconds, AbortQuest);
        walker.RemovedEvent += OnWalkerRemoved;
        building.StateChangedEvent += OnBuildingStateChanged;
        walker.SetVisitorQuest(this);
    }

    /// <summary>With whether the guest has found what he was looking for.</summary>
    public event Action<VisitorQuest, bool>? QuestEndedEvent;

    public GuestWalker Walker { get; }

    public Building Building { get; }

    public Currency Reward { get; }

    /// <summary>The player has listened, and the time runs.</summary>
    public bool IsActive { get; private set; }

    /// <summary>When his patience ends.</summary>
    public DateTime ExpireTime => _process?.EndTime ?? AntiCheatDateTime.UtcNow;

    public float TimeLeftProgress => IsActive && _process is { } process ? (float)Math.Clamp(process.RemainingTimeSeconds / _questTimeSeconds, 0.0, 1.0) : 0f;

    public void StartQuest()
    {
        if (IsActive || _hasEnded) return;
        IsActive = true;
        _process?.CancelAction();
        _process = new RoutineAction(_routineRunner, _questTimeSeconds, AbortQuest);
    }

    /// <summary>Another one of the same kind will do: the same building, or the same animals.</summary>
    /// <returns>Whether that is it.</returns>
    public bool SelectBuilding(Building building)
    {
        var isRight = Building is HabitatBuilding target
            ? building is HabitatBuilding habitat && habitat.CurrentSpecies == target.CurrentSpecies
            : building.BaseKey == Building.BaseKey;
        FinishQuest(isRight, building);
        return isRight;
    }

    public void AbortQuest() => FinishQuest(success: false, shown: null);

    private void OnWalkerRemoved(RoadAgent walker) => AbortQuest();

    private void OnBuildingStateChanged(Building building, BuildingState state)
    {
        if (state != BuildingState.Normal) AbortQuest();
    }

    private void FinishQuest(bool success, Building? shown)
    {
        if (_hasEnded) return;
        (_hasEnded, IsActive) = (true, false);
        _process?.CancelAction();
        Walker.RemovedEvent -= OnWalkerRemoved;
        Building.StateChangedEvent -= OnBuildingStateChanged;
        Walker.SetVisitorQuest(null);
        QuestEndedEvent?.Invoke(this, success);
        Walker.AnswerVisitorQuest(shown, success);
    }
}
