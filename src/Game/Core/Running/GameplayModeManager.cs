/*
 * Holds the active mode and tells its listeners when it changes. A mode is set from outside, or by
 * the two builders of the current island, whose start, stop and finish events switch the build
 * modes on and off. FollowBuilders moves those subscriptions when the island changes, so that the
 * builders of an island left behind no longer steer the mode. Release ends the subscription to the
 * islands manager, which would otherwise keep this object alive and calling.
 */
namespace Brambleholt.Core;

/// <summary>
/// What the player is doing in the park just now. It decides which signs hang over the buildings; every start begins with
/// plain play.
/// </summary>
public sealed partial class GameplayModeManager : IReleasable
{
    /// <summary>The active mode is a single value; together they say in which modes something is shown.</summary>
    [Flags]
    public enum GamePlayMode
    {
        None = 0,
        Normal = 1,
        BuildMode = 2,
        SupplyMode = 4,
        WarehouseMode = 8,
        VisitorQuestMode = 16,
        WaterMode = 32,
        CleanTrashMode = 64,
        PhotoMode = 128,
        GuideGuestMode = 256,
        FeedMode = 512,
        HabitatGridObjectBuildMode = 1024,

        /// <summary>In somebody else's park.</summary>
        Visiting = 2048,
        ActionBasedEventRewardFilter = Normal | BuildMode | SupplyMode | WaterMode | CleanTrashMode | FeedMode | HabitatGridObjectBuildMode,
        /// <summary>
        /// Has every bit set, so a test against it matches each mode, Visiting included.
        /// </summary>
        All = -1,
    }

    private readonly IslandsManager _islandsManager;
    private readonly FeatureFlagProperties _featureFlagProperties;
    private readonly Listeners<Action> _modeListeners = new();
    private BuildingBuilder? _buildingBuilder;
    private HabitatGridObjectBuilder? _habitatGridObjectBuilder;
    private GamePlayMode _gamePlayMode = GamePlayMode.Normal;

    public GameplayModeManager(FeatureFlagProperties featureFlagProperties, IslandsManager islandsManager)
    {
        (_featureFlagProperties, _islandsManager) = (featureFlagProperties, islandsManager);
        islandsManager.IslandChangedEvent += FollowBuilders;
        // The event tells only of later changes, so an island that is already there is taken up
        // here.
        FollowBuilders(islandsManager.CurrentIsland);
    }

    public event Action? ActiveGamePlayModeChangedEvent
    {
        add => _modeListeners.Add(value);
        remove => _modeListeners.Remove(value);
    }

    /// <summary>What the mode is about; all else steps back.</summary>
    public event Action<IReadOnlySet<IGridObject>>? SetObjectsOfInterestEvent;

    /// <summary>What a tap on a building or a path means just now, when it isn't the usual. It goes with the mode. True if that was looked for.</summary>
    public Func<GridTile, bool>? TileChosen { get; set; }

    public GamePlayMode ActiveGamePlayMode
    {
        get => _gamePlayMode;
        set
        {
            // Setting the same mode again neither calls the listeners nor clears TileChosen.
            if (_gamePlayMode == value) return;
            (_gamePlayMode, TileChosen) = (value, null);
            // TileChosen is already null here, so one that a listener sets for the new mode stays.
            foreach (var listener in _modeListeners.Current) listener();
        }
    }

    public void SetActiveMode(GamePlayMode gamePlayMode, IReadOnlySet<IGridObject>? overrideObjectsOfInterest = null)
    {
        ActiveGamePlayMode = gamePlayMode;
        // Raised after the mode's listeners have run, and also when the mode was already the same.
        if (overrideObjectsOfInterest is not null) SetObjectsOfInterestEvent?.Invoke(overrideObjectsOfInterest);
    }

    public void SetActiveModeIfCurrentWasMode(GamePlayMode ifWasCurrent, GamePlayMode newMode)
    {
        if (_gamePlayMode == ifWasCurrent) SetActiveMode(newMode);
    }

    public void Release()
    {
        _islandsManager.IslandChangedEvent -= FollowBuilders;
        // Null detaches from both builders. If a build mode is on, it also goes back to Normal,
        // which still reaches the mode's listeners.
        FollowBuilders(null);
    }

    private void FollowBuilders(Island? island)
    {
        if (_buildingBuilder is { } old)
        {
            old.StartBuildingEvent -= OnStartBuilding;
            old.StopBuildingEvent -= OnStopBuilding;
            old.FinishBuildingEvent -= OnFinishBuilding;
        }

        if (_habitatGridObjectBuilder is { } oldHabitat)
        {
            oldHabitat.StartBuildingEvent -= OnStartHabitatObject;
            oldHabitat.StopBuildingEvent -= OnStopHabitatObject;
            oldHabitat.FinishBuildingEvent -= OnFinishHabitatObject;
        }

        // What was carried stays behind.
        SetActiveModeIfCurrentWasMode(GamePlayMode.BuildMode, GamePlayMode.Normal);
        // Both checks run before the builder fields change, so listeners called from here still
        // find the old island's builders in use.
        SetActiveModeIfCurrentWasMode(GamePlayMode.HabitatGridObjectBuildMode, GamePlayMode.Normal);
        (_buildingBuilder, _habitatGridObjectBuilder) = (island?.BuildingBuilder, island?.HabitatGridObjectBuilder);
        // Handlers are attached only when both builders exist. Removing a handler that was never
        // attached does nothing, so the detaching above works either way.
        if (_buildingBuilder is not { } builder || _habitatGridObjectBuilder is not { } habitatBuilder) return;
        builder.StartBuildingEvent += OnStartBuilding;
        builder.StopBuildingEvent += OnStopBuilding;
        builder.FinishBuildingEvent += OnFinishBuilding;
        habitatBuilder.StartBuildingEvent += OnStartHabitatObject;
        habitatBuilder.StopBuildingEvent += OnStopHabitatObject;
        habitatBuilder.FinishBuildingEvent += OnFinishHabitatObject;
    }

    private void OnStartBuilding(BuildingPreview preview, bool moveCameraToTarget)
    {
        // Must come before the mode change, so that listeners told of BuildMode find the ranges of
        // this building and not of the last one. It raises no range event itself.
        ShowRangesOf(preview.BuildingProperties);
        SetActiveMode(GamePlayMode.BuildMode);
    }

    /// <summary>
    /// Goes back only from BuildMode: if another mode has taken over meanwhile, a stop that comes
    /// later leaves it alone.
    /// </summary>
    private void OnStopBuilding(BuildingPreview preview) => SetActiveModeIfCurrentWasMode(GamePlayMode.BuildMode, GamePlayMode.Normal);

    private void OnFinishBuilding(Building building) => SetActiveModeIfCurrentWasMode(GamePlayMode.BuildMode, GamePlayMode.Normal);

    private void OnStartHabitatObject(HabitatGridObjectPreview preview, bool moveCameraToTarget) => SetActiveMode(GamePlayMode.HabitatGridObjectBuildMode);

    private void OnStopHabitatObject(HabitatGridObjectPreview preview) =>
        SetActiveModeIfCurrentWasMode(GamePlayMode.HabitatGridObjectBuildMode, GamePlayMode.Normal);

    private void OnFinishHabitatObject(HabitatBaseObject gridObject, HabitatBuilding habitat) =>
        SetActiveModeIfCurrentWasMode(GamePlayMode.HabitatGridObjectBuildMode, GamePlayMode.Normal);
}
