/*
 * Shows the gate and the plaza's buildings, with people before them and signs above.
 * ZooEntrancePlazaBuildingView.Initialize places the people, runs the base set-up and adds a
 * balloon if the building is still locked by level. The derived views call it first; the gate then
 * hands its till to a profit module view, while the others subscribe to their managers and do a
 * first update, since events tell only of later changes. They share Signs, which needs the
 * dependencies that this Initialize has set. Each class that subscribes undoes it in its own
 * OnDestroy.
 */
using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Presentation;

/// <summary>
/// What belongs to the island's gate and plaza: never hidden, never moved. The better known the park is, the more people stand
/// about.
/// </summary>
public class ZooEntrancePlazaBuildingView : GridTileView
{
    /// <summary>
    /// The chance at a popularity of 0; it rises to 1 at the top level's number of guests.
    /// </summary>
    private const float LowPopularityCrowdChance = 0.6f;

    private GameState? _gameState;
    private GridObjectViewDependencies _dependencies = null!;

    public override bool CanHide => false;

    public override Color UnderlayColor => new(1f, 1f, 1f, 0f);

    protected EntrancePeopleView? People { get; private set; }

    /// <summary>Made when there is something to say: most of the plaza only stands there.</summary>
    protected GridTileIconManager Signs
    {
        // The first read makes, adds and readies the manager, and later ones return the same. It
        // must not be read before _dependencies is set.
        get
        {
            if (field is not null) return field;
            Node.Add(field = new GridTileIconManager { StandsStill = true });
            field.Initialize(_dependencies.OverlayManager, _dependencies.GameplayModeManager);
            return field;
        }
    }

    /// <summary>
    /// Null when the tile is no ZooEntrancePlazaBuilding, which Initialize treats like one without
    /// a lock.
    /// </summary>
    private ZooEntrancePlazaBuilding? Building => GridObject as ZooEntrancePlazaBuilding;

    public override void Initialize(GridTile gridTile, GridObjectViewDependencies dependencies)
    {
        (_dependencies, _gameState) = (dependencies, dependencies.GameState);
        // People are made and added before the base call, so that it already finds their renderers
        // among the RendererGroup's children.
        People = EntrancePeopleTemplates.Build(Node, gridTile);
        var popularity = _gameState.CurrentParkLevelProperties.Guests / (float)_gameState.GetParkLevelProperties(_gameState.MaxParkLevel).Guests;
        // With 500 guests now and 2000 at the top level, popularity is 0.25 and the chance 0.6 +
        // 0.4 * 0.25 = 0.7. The variation in speed keeps neighbours from moving in step.
        People?.Initialize(RendererGroup!, LowPopularityCrowdChance + (1f - LowPopularityCrowdChance) * Maths.Clamp01(popularity), fpsVariation: 0.15f);
        base.Initialize(gridTile, dependencies);
        if (Building is not { IsLevelLocked: true } building) return;
        Signs.SetIcon<UnlockAtLevelOverlay>(GridTileIconType.UnlockAtLevelBalloon, GamePlayMode.Normal).Initialize(building.UnlockLevel, OnPressed);
        _gameState.LevelUpEvent += OnLevelChanged;
    }

    public override void OnPressed()
    {
        PlayHop();
        base.OnPressed();
    }

    protected override void OnDestroy()
    {
        // Runs also where there was no lock; removing a handler that wasn't added does nothing.
        if (_gameState is not null) _gameState.LevelUpEvent -= OnLevelChanged;
        base.OnDestroy();
    }

    private void OnLevelChanged(int oldLevel, int newLevel)
    {
        // The building is asked rather than the levels passed in, so the balloon stays through
        // level-ups that don't unlock it.
        if (Building is { IsLevelLocked: false }) Signs.RemoveIcon(GridTileIconType.UnlockAtLevelBalloon);
    }
}

/// <summary>The gate, with its till.</summary>
public sealed class ZooEntranceBuildingView : ZooEntrancePlazaBuildingView
{
    /// <summary>
    /// Readied by this view itself, as its base class, unlike BuildingView, has no pling manager.
    /// </summary>
    public required PlingManager PlingManager { get; init; }

    public required ProfitBuildingModuleView ProfitBuildingModuleView { get; init; }

    public override void Initialize(GridTile gridTile, GridObjectViewDependencies dependencies)
    {
        base.Initialize(gridTile, dependencies);
        Signs.Prepare(GridTileIconType.ZooEntranceProfitPartial);
        Signs.Prepare(GridTileIconType.ZooEntranceProfit);
        PlingManager.Initialize(dependencies.Timing);
        ProfitBuildingModuleView.Initialize(((ZooEntranceBuilding)gridTile).LevelsProfitModule, dependencies.OverlayManager, Signs, PlingManager);
    }
}

/// <summary>A sign says that there is a ticket for it, or a gift that waits.</summary>
public sealed class GiftShopBuildingView : ZooEntrancePlazaBuildingView
{
    /// <summary>
    /// Separate from the base class's private field of the same name, and null until the base
    /// Initialize has returned.
    /// </summary>
    private GameState? _gameState;
    private GiftShopManager? _giftShopManager;

    public override void Initialize(GridTile gridTile, GridObjectViewDependencies dependencies)
    {
        base.Initialize(gridTile, dependencies);
        (_gameState, _giftShopManager) = (dependencies.GameState, dependencies.GiftShopManager);
        _gameState.BalanceChangedEvent += OnBalanceChanged;
        _giftShopManager.StateChangedEvent += UpdateSign;
        UpdateSign();
    }

    protected override void OnDestroy()
    {
        if (_gameState is not null) _gameState.BalanceChangedEvent -= OnBalanceChanged;
        if (_giftShopManager is not null) _giftShopManager.StateChangedEvent -= UpdateSign;
        base.OnDestroy();
    }

    private void OnBalanceChanged(Currencies oldBalance, Currencies newBalance, FlyingCurrenciesData flyingCurrencies) => UpdateSign();

    /// <summary>
    /// Wanted when a round can be started, or when one is open and the shop is enabled. An open
    /// round alone isn't enough.
    /// </summary>
    private void UpdateSign() => Signs.HandleIcon<ButtonGridTileIcon>(
        GridTileIconType.GiftShopCanPurchaseGift,
        _giftShopManager!.CanStartRound || (_giftShopManager.IsEnabled && _giftShopManager.IsRoundOpen),
        icon => icon.Initialize(OnPressed),
        GamePlayMode.Normal);
}

/// <summary>A sign says that a guest doesn't know the way, or that one may still ask today.</summary>
public sealed class VisitorCenterBuildingView : ZooEntrancePlazaBuildingView
{
    private GameState? _gameState;
    private VisitorQuestManager? _quests;

    public override void Initialize(GridTile gridTile, GridObjectViewDependencies dependencies)
    {
        base.Initialize(gridTile, dependencies);
        (_gameState, _quests) = (dependencies.GameState, dependencies.VisitorQuestManager);
        _gameState.LevelUpEvent += OnLevelUp;
        _quests.ActiveQuestChangedEvent += UpdateSign;
        UpdateSign();
    }

    protected override void OnDestroy()
    {
        if (_gameState is not null) _gameState.LevelUpEvent -= OnLevelUp;
        if (_quests is not null) _quests.ActiveQuestChangedEvent -= UpdateSign;
        base.OnDestroy();
    }

    private void OnLevelUp(int oldLevel, int newLevel) => UpdateSign();

    private void UpdateSign()
    {
        // Read once, so that the condition and the icon's look agree.
        var isAsked = _quests!.ActiveVisitorQuest is not null;
        // A quest under way keeps its sign even with the limit reached; without one, the sign goes
        // once the limit is reached.
        Signs.HandleIcon<VisitorQuestPendingGridTileIcon>(
            GridTileIconType.VisitorQuestPending,
            _quests.IsUnlocked && (isAsked || !_quests.HasReachedQuestLimit),
            icon => icon.Initialize(isAsked, OnPressed),
            GamePlayMode.Normal);
    }
}

/// <summary>The way to the other islands. While one of them is made ready, everybody is out there, and a bar tells how long.</summary>
public sealed class HarbourBuildingView : ZooEntrancePlazaBuildingView
{
    private IslandsManager? _islandsManager;
    private FriendsModule? _friends;
    private ProgressSign? _progress;
    private HarbourGridTileIcon? _sign;

    public override void Initialize(GridTile gridTile, GridObjectViewDependencies dependencies)
    {
        base.Initialize(gridTile, dependencies);
        (_islandsManager, _friends) = (dependencies.IslandsManager, dependencies.FriendsModule);
        Node.Add(_progress = new ProgressSign(dependencies, OnPressed));
        // Set once and kept; after that only its number of messages changes.
        _sign = Signs.SetIcon<HarbourGridTileIcon>(GridTileIconType.WorldMapBalloon, GamePlayMode.Normal);
        _sign.Initialize(OnPressed);
        _islandsManager.IslandUnlockStartedEvent += OnIslandChanged;
        _islandsManager.IslandUnlockedEvent += OnIslandChanged;
        _friends.StateChangedEvent += CountMessages;
        ShowProgress();
        CountMessages();
    }

    protected override void OnDestroy()
    {
        if (_friends is not null) _friends.StateChangedEvent -= CountMessages;
        if (_islandsManager is not null)
        {
            _islandsManager.IslandUnlockStartedEvent -= OnIslandChanged;
            _islandsManager.IslandUnlockedEvent -= OnIslandChanged;
        }

        base.OnDestroy();
    }

    private void OnIslandChanged(IslandId islandId) => ShowProgress();

    private void CountMessages() => _sign!.Messages.SetAmount(_friends!.AllUnseenIncomingMessages);

    private void ShowProgress()
    {
        // The manager is asked anew whichever island the event names, so start and finish share
        // this path: a process found goes to the bar and sends the people away, null brings them
        // back.
        _progress!.Process = _islandsManager!.FindUnlockInProgress();
        // SetPresent(true) also shows those whom chance left out. The Harbour template holds only
        // people of type Harbour, whom chance never leaves out, so nobody turns up who wasn't
        // there before.
        People?.SetPresent(_progress.Process is null);
    }
}
