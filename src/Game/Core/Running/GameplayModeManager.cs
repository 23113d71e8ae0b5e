namespace Brambleholt.Core;

/// <summary>
/// What the player is doing in the park just now. It decides which signs hang over the buildings; every start begins with
/// plain play.
/// </summary>
public sealed partial class GameplayModeManager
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
        ActionBasedEventRewardFilter = Normal | BuildMode | SupplyMode | WaterMode | CleanTrashMode | FeedMode | HabitatGridObjectBuildMode,
        All = -1,
    }

    private readonly IslandsManager _islandsManager;
    private BuildingBuilder? _buildingBuilder;
    private GamePlayMode _gamePlayMode = GamePlayMode.Normal;

    public GameplayModeManager(IslandsManager islandsManager)
    {
        _islandsManager = islandsManager;
        islandsManager.IslandChangedEvent += FollowBuilder;
        FollowBuilder(islandsManager.CurrentIsland);
    }

    public event Action? ActiveGamePlayModeChangedEvent;

    /// <summary>What the mode is about; all else steps back.</summary>
    public event Action<IReadOnlySet<IGridObject>>? SetObjectsOfInterestEvent;

    /// <summary>What a tap on a building means just now, when it isn't the usual.</summary>
    public Action<Building>? BuildingChosen { get; set; }

    public GamePlayMode ActiveGamePlayMode
    {
        get => _gamePlayMode;
        set
        {
            if (_gamePlayMode == value) return;
            _gamePlayMode = value;
            ActiveGamePlayModeChangedEvent?.Invoke();
        }
    }

    public void SetActiveMode(GamePlayMode gamePlayMode, IReadOnlySet<IGridObject>? overrideObjectsOfInterest = null)
    {
        ActiveGamePlayMode = gamePlayMode;
        if (overrideObjectsOfInterest is not null) SetObjectsOfInterestEvent?.Invoke(overrideObjectsOfInterest);
    }

    public void SetActiveModeIfCurrentWasMode(GamePlayMode ifWasCurrent, GamePlayMode newMode)
    {
        if (_gamePlayMode == ifWasCurrent) SetActiveMode(newMode);
    }

    public void Release()
    {
        _islandsManager.IslandChangedEvent -= FollowBuilder;
        FollowBuilder(null);
    }

    private void FollowBuilder(Island? island)
    {
        if (_buildingBuilder is { } old)
        {
            old.StartBuildingEvent -= OnStartBuilding;
            old.StopBuildingEvent -= OnStopBuilding;
            old.FinishBuildingEvent -= OnFinishBuilding;
        }

        _buildingBuilder = island?.BuildingBuilder;
        if (_buildingBuilder is not { } builder) return;
        builder.StartBuildingEvent += OnStartBuilding;
        builder.StopBuildingEvent += OnStopBuilding;
        builder.FinishBuildingEvent += OnFinishBuilding;
    }

    private void OnStartBuilding(BuildingPreview preview, bool moveCameraToTarget) => SetActiveMode(GamePlayMode.BuildMode);

    private void OnStopBuilding(BuildingPreview preview) => SetActiveModeIfCurrentWasMode(GamePlayMode.BuildMode, GamePlayMode.Normal);

    private void OnFinishBuilding(Building building) => SetActiveModeIfCurrentWasMode(GamePlayMode.BuildMode, GamePlayMode.Normal);
}
