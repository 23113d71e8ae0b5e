namespace Brambleholt.World;

/// <summary>
/// A guest of the park: comes in at the gate, strolls wherever the paths lead, and goes home again. Guests are never saved;
/// each start brings new ones.
/// </summary>
public sealed partial class GuestWalker : Walker
{
    /// <summary>Seconds before the end of a visit in which a guest walks towards the gate.</summary>
    private const double WayHome = 45.0;

    private readonly WalkerDependencies _dependencies;
    private readonly Func<bool> _canHaveProblematicEmotion;
    private readonly Func<bool> _canHaveAngryEmotion;
    private readonly Func<WalkerEmotionType, bool>? _isProblemCommon;
    private readonly GuestWalkerFavoriteObject[] _favoriteObjects;
    private DateTime? _visitEnd;
    private DateTime? _nextCarelessness;
    private ZooEntranceBuilding? _gate;
    private bool _isAtTheGate;

    /// <param name="canHaveProblematicEmotion">Whether the park bears one more guest with a problem.</param>
    /// <param name="canHaveAngryEmotion">Whether this one may be angry; chance has a say each time.</param>
    /// <param name="isProblemCommon">Whether enough others complain of the same.</param>
    public GuestWalker(
        WalkerProperties walkerProperties,
        WalkerDependencies dependencies,
        Func<bool> canHaveProblematicEmotion,
        Func<bool> canHaveAngryEmotion,
        Func<WalkerEmotionType, bool>? isProblemCommon = null)
        : base(walkerProperties, dependencies)
    {
        (_dependencies, _canHaveProblematicEmotion, _canHaveAngryEmotion) = (dependencies, canHaveProblematicEmotion, canHaveAngryEmotion);
        _isProblemCommon = isProblemCommon;
        _emotion = new WalkerEmotion(dependencies, () => Position);
        _favoriteObjects = dependencies.Favorites.Create();
        BeginVisit();
    }

    /// <summary>The player has tapped him: his information is to open, or to close.</summary>
    public event Action<GuestWalker>? InformationToggleRequestedEvent;

    public event Action? InformationToggledEvent;

    public event Action? VisitorQuestChangedEvent;

    /// <summary>The player has shown him a building: what he was looking for, or something else.</summary>
    public event Action<bool>? VisitorQuestAnsweredEvent;

    public string? Name { get; private set; }

    public IReadOnlyList<GuestWalkerFavoriteObject> FavoriteObjects => _favoriteObjects;

    /// <summary>He would like to be shown something.</summary>
    public VisitorQuest? VisitorQuest { get; private set; }

    public bool InformationActive { get; private set; }

    /// <summary>The player has read it once.</summary>
    public bool HasSeenInformation { get; private set; }

    /// <summary>It would be rude to walk on while somebody listens.</summary>
    public override bool IsWaiting => InformationActive || IsGuided;

    public override string InteractionLayerName => "GuestWalkers";

    public override bool IsClickable => true;

    private GridTileDependencies Services => _dependencies.Services;

    private WalkersProperties Numbers => _dependencies.WalkersProperties;

    private IslandsStats Stats => Services.GameStats.IslandsStats;

    public override void ComeBack(WalkerProperties walkerProperties)
    {
        base.ComeBack(walkerProperties);
        (_gate, _isAtTheGate, _nextCarelessness) = (null, false, null);
        (VisitorQuest, InformationActive, HasSeenInformation, IsGuided) = (null, false, false, false);
        (_numberOfTrashSeen, _numberOfWitheredFlowersSeen) = (0, 0);
        (CurrentEmotion, _emotionEnd, _forcedHappyEnd, _nextHighlight) = (null, null, null, null);
        BeginVisit();
    }

    /// <summary>His moments are mere dates, which cost a look each frame and leave nothing behind when they are set anew.</summary>
    public override void Live(DateTime now)
    {
        // Who has asked for the way stays until he has his answer.
        if (_visitEnd <= now && VisitorQuest is null)
        {
            Remove();
            return;
        }

        if (Balloon is { } balloon && balloon.ExpireTime <= now) balloon.FlyAway();
        if (HasCome(ref _emotionEnd, now)) TryRefreshEmotion();
        if (HasCome(ref _forcedHappyEnd, now)) TryRefreshEmotion();
        if (HasCome(ref _nextHighlight, now)) HighlightEmotion();
        if (HasCome(ref _nextCarelessness, now)) TryDropLitter();
        CurrentEmotion?.Bear(now);
    }

    public void ToggleInformation()
    {
        InformationActive = !InformationActive;
        if (InformationActive)
        {
            if (!HasSeenInformation) Stats.UniqueGuestTapped();
            HasSeenInformation = true;
            Stats.GuestTapped();
        }

        InformationToggledEvent?.Invoke();
    }

    /// <summary>The player has heard enough about him.</summary>
    public void FallSilent()
    {
        if (InformationActive) InformationToggleRequestedEvent?.Invoke(this);
    }

    public override void Update(float speed)
    {
        base.Update(speed);
        if (_isAtTheGate) Remove();
    }

    protected override void HandleClick()
    {
        if (VisitorQuest is { IsActive: false }) StartVisitorQuest();
        else if (Balloon is { } balloon) balloon.Collect();
        else InformationToggleRequestedEvent?.Invoke(this);
    }

    public void StartVisitorQuest()
    {
        if (VisitorQuest is not { } quest) return;
        quest.StartQuest();
        Services.PopupManager.RequestSinglePopup(new VisitorQuestPopupRequest(quest));
        VisitorQuestChangedEvent?.Invoke();
    }

    /// <param name="shown">The player's answer; none when he gave none.</param>
    internal void AnswerVisitorQuest(Building? shown, bool isRight)
    {
        if (shown is null) return;
        if (isRight)
        {
            UpdateEmotion(WalkerEmotionType.Happy);
            TrySetDestination(shown);
        }

        VisitorQuestAnsweredEvent?.Invoke(isRight);
    }

    internal void SetVisitorQuest(VisitorQuest? visitorQuest)
    {
        VisitorQuest = visitorQuest;
        // He was on his way home.
        if (visitorQuest is not null && _gate is not null) ResetDestination();
        VisitorQuestChangedEvent?.Invoke();
    }

    protected override void OnDestinationReached(GridIndex gridIndex)
    {
        if (_gate is not null) _isAtTheGate = _gate.Area.AddRange(1).IsOverlapping(gridIndex);
        else if (_visitEnd < After(WayHome) && VisitorQuest is null) TryGoHome();
        LookAround(gridIndex);
    }

    protected override void OnDestinationReset()
    {
        _gate = null;
        CurrentEmotion?.TryRefreshHelpNeeded();
    }

    protected override void OnRemoved()
    {
        FallSilent();
        Balloon?.FlyAway();
        base.OnRemoved();
    }

    private void BeginVisit()
    {
        Name = Numbers.GetRandomName(WalkerProperties.Gender);
        _visitEnd = After(Numbers.GuestVisitDurationRangeInSeconds.PickRandom());
        foreach (var favorite in _favoriteObjects) favorite.Choose();
        TryRefreshEmotion();
        WaitWithLitter();
    }

    private void TryGoHome()
    {
        if (Island.FindBuilding<ZooEntranceBuilding>() is { } gate && TrySetDestination(gate)) _gate = gate;
    }

    private static DateTime After(double seconds) => AntiCheatDateTime.UtcNow.AddSeconds(seconds);

    private static bool IsToCome(DateTime? moment) => moment > AntiCheatDateTime.UtcNow;

    private static bool HasCome(ref DateTime? moment, DateTime now)
    {
        if (moment is null || moment > now) return false;
        moment = null;
        return true;
    }

    private void WaitWithLitter()
    {
        if (Island.TrashManager.TrashSpawningAllowed) _nextCarelessness = After(Numbers.GuestSpawnTrashIntervalRangeInSeconds.PickRandom());
    }

    private void TryDropLitter()
    {
        if (Rng.Value <= Numbers.GuestSpawnTrashChance && Island.RoadsGrid.GetRoad(new GridIndex(Position)) is Road road)
            road.TrashSpawnerModule.RequestSpawnTrash();
        WaitWithLitter();
    }
}
