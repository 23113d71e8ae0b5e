/*
 * Shows the festival ground in one of three looks, worked out from the level lock and the event
 * roster. Events and level-ups lead to OnChanged, which sets the signs at once and the look either
 * at once or through Wake, which waits for the player to be watching. State is what should be seen
 * now, and _shown is what is seen; the two may differ while Wake waits.
 */
using System.Collections;
using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Presentation;

/// <summary>How the festival ground looks.</summary>
public enum FestivalTerrainState
{
    Asleep,
    Decked,
    Party,
}

/// <summary>
/// The festival ground sleeps until the first event, is decked before one, and has its party while one is on. It wakes before the
/// player's eyes.
/// </summary>
public sealed class FestivalTerrainBuildingView : ZooEntrancePlazaBuildingView
{
    private const string BandSong = "music/Bandstand";
    private const int Rockets = 3;

    private EventRoster? _roster;
    private ZooEntrancePlazaBuilding? _building;
    private GameState? _gameState;
    private PopupManager? _popupManager;
    private double _daysLimit;
    private PlaceMusic? _band;
    /// <summary>
    /// Written only by Show. OnChanged compares it with State to find out whether the ground is
    /// about to leave its sleep.
    /// </summary>
    private FestivalTerrainState _shown;
    private Routine? _waking;

    /// <summary>What is seen in each state.</summary>
    public required IReadOnlyDictionary<FestivalTerrainState, IReadOnlyList<Node>> Looks { get; init; }

    private FestivalTerrainState State
    {
        get
        {
            var excluded = EventCalendarPopupRequest.ExcludedEventTypes;
            // The lock comes first: a ground that isn't unlocked sleeps even while an event is on.
            // After that a running event goes before a scheduled one.
            if (_building!.IsLevelLocked) return FestivalTerrainState.Asleep;
            return _roster!.HasAnyActiveEvent(excluded) ? FestivalTerrainState.Party
                : _roster.HasScheduledEvents(excluded, _daysLimit) ? FestivalTerrainState.Decked
                : FestivalTerrainState.Asleep;
        }
    }

    public override void Initialize(GridTile gridTile, GridObjectViewDependencies dependencies)
    {
        base.Initialize(gridTile, dependencies);
        (_building, _gameState, _roster, _popupManager) = ((ZooEntrancePlazaBuilding)gridTile, dependencies.GameState, dependencies.EventRoster, dependencies.PopupManager);
        _daysLimit = dependencies.AllEventsProperties.EventCalendarDaysLimit;
        // The band and the fields above must be there before Show and State are used below, as
        // both read them without a check.
        _band = new PlaceMusic(BandSong, dependencies.OverlayManager.Canvas.Camera!);
        Node.Add(new Node("Band", _band) { LocalPosition = GridGeometry.GetMiddle(gridTile.Area.Size) });
        _roster.EventOrganizerChangedEvent += OnEventsChanged;
        _gameState.LevelUpEvent += OnLevelUp;
        Show(State);
        UpdateSigns();
    }

    protected override void OnDestroy()
    {
        if (_roster is not null) _roster.EventOrganizerChangedEvent -= OnEventsChanged;
        if (_gameState is not null) _gameState.LevelUpEvent -= OnLevelUp;
        base.OnDestroy();
    }

    private void OnEventsChanged(EventOrganizer organizer) => OnChanged();

    private void OnLevelUp(int oldLevel, int newLevel) => OnChanged();

    private void OnChanged()
    {
        UpdateSigns();
        // A Wake that still waits reads State only when it is done waiting, so what changes until
        // then needs no second routine.
        if (_waking is { IsDone: false }) return;
        // Only the step out of sleep is celebrated. From Decked to Party, or on a node that isn't
        // active, the look just changes.
        if (_shown == FestivalTerrainState.Asleep && State != FestivalTerrainState.Asleep && Node.ActiveInTree) _waking = Run(Wake());
        else Show(State);
    }

    /// <summary>Behind a window, or far away, nobody would see it.</summary>
    private IEnumerator Wake()
    {
        while (_popupManager!.TopPopupRequest is not null || !_band!.IsInSight) yield return null;
        Show(State);
        AudioManager.PlayClip(Clip.QuestComplete);
        for (var i = 0; i < Rockets; i++)
        {
            // The rockets stand side by side at -160, 0 and 160 from the band, the middle one
            // higher: 330 against 260.
            SpawnedParticles.Play(ParkEffect.Fireworks, PlingParent, _band.Node.Position + new Vector3(i * 160f - 160f, 260f + i % 2 * 70f, 0f));
            AudioManager.PlayClip(Clip.Firework);
            yield return Wait.RealSeconds(0.5f);
        }
    }

    private void Show(FestivalTerrainState state)
    {
        _shown = state;
        // Each node is set on or off, so the look shown before needs no clearing of its own.
        foreach (var (look, nodes) in Looks)
            foreach (var node in nodes) node.SetActive(look == state);
        _band!.Node.SetActive(state == FestivalTerrainState.Party);
        People?.SetPresent(state != FestivalTerrainState.Asleep);
    }

    private void UpdateSigns()
    {
        // Read once, so that both signs go by the same answer: at most one is wanted, and none in
        // sleep. They follow State, not _shown, and may be up before the ground wakes.
        var state = State;
        Signs.HandleIcon<ButtonGridTileIcon>(
            GridTileIconType.EventsActive, state == FestivalTerrainState.Party, icon => icon.Initialize(OnPressed), GamePlayMode.Normal);
        Signs.HandleIcon<ButtonGridTileIcon>(
            GridTileIconType.EventsScheduled,
            state == FestivalTerrainState.Decked,
            icon => icon.Initialize(OnPressed),
            GamePlayMode.Normal);
    }
}
