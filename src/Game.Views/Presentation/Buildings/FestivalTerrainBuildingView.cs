using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Presentation;

/// <summary>The festival ground sleeps until the first event, is decked before one, and has its party while one is on.</summary>
public sealed class FestivalTerrainBuildingView : ZooEntrancePlazaBuildingView
{
    private EventRoster? _roster;
    private ZooEntrancePlazaBuilding? _building;
    private GameState? _gameState;
    private double _daysLimit;

    public required GridTileIconManager GridTileIconManager { get; init; }

    public override void Initialize(GridTile gridTile, GridObjectViewDependencies dependencies)
    {
        base.Initialize(gridTile, dependencies);
        (_building, _gameState, _roster) = ((ZooEntrancePlazaBuilding)gridTile, dependencies.GameState, dependencies.EventRoster);
        _daysLimit = dependencies.AllEventsProperties.EventCalendarDaysLimit;
        GridTileIconManager.Initialize(dependencies.OverlayManager, dependencies.GameplayModeManager);
        _roster.EventOrganizerChangedEvent += OnEventsChanged;
        _gameState.LevelUpEvent += OnLevelUp;
        ShowWhatIsOn();
    }

    protected override void OnDestroy()
    {
        if (_roster is not null) _roster.EventOrganizerChangedEvent -= OnEventsChanged;
        if (_gameState is not null) _gameState.LevelUpEvent -= OnLevelUp;
        base.OnDestroy();
    }

    private void OnEventsChanged(EventOrganizer organizer) => ShowWhatIsOn();

    private void OnLevelUp(int oldLevel, int newLevel) => ShowWhatIsOn();

    private void ShowWhatIsOn()
    {
        var excluded = EventCalendarPopupRequest.ExcludedEventTypes;
        var isOpen = !_building!.IsLevelLocked;
        var isOn = isOpen && _roster!.HasAnyActiveEvent(excluded);
        GridTileIconManager.HandleIcon<ButtonGridTileIcon>(GridTileIconType.EventsActive, isOn, icon => icon.Initialize(OnPressed), GamePlayMode.Normal);
        GridTileIconManager.HandleIcon<ButtonGridTileIcon>(
            GridTileIconType.EventsScheduled, isOpen && !isOn && _roster!.HasScheduledEvents(excluded, _daysLimit), icon => icon.Initialize(OnPressed), GamePlayMode.Normal);
    }
}
