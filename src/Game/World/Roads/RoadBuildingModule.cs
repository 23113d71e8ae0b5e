/*
 * Keeps HasRoad in step with the roads beside a building; the building is suspended while it is
 * false. The area and the island come from outside and are stored, and the Evaluate methods then
 * run CheckForRoad, which raises the event when the answer changes. Pressing a building without a
 * road opens a popup, whose buttons hand over to the island's RoadBuilder.
 */
namespace Brambleholt.World;

/// <summary>Holds a building up until a road leads to it, and tells a player who wonders why.</summary>
public sealed class RoadBuildingModule(StorageDictionary storage, PopupManager popupManager)
    : IBuildingInputModule, IBuildingSuspensionModule, IBuildingAreaModule, IBuildingIslandModule, IStorable
{
    private const string HasRoadKey = "HasRoad";

    private Island? _island;
    private GridArea _area;

    public event Action? SuspensionChangedEvent;

    /// <summary>Any road will do, water too, as long as it runs along one of the building's sides.</summary>
    public bool HasRoad { get; private set; } = storage.Get(HasRoadKey, false);

    public BuildingInputPriority Priority => BuildingInputPriority.RoadModule;

    public bool IsSuspended => !HasRoad;

    /// <summary>
    /// One tile wider than the building, since the roads that count lie just outside it.
    /// </summary>
    public GridArea AreaOfEffect => _area.AddRange(1);

    public bool OnPressed()
    {
        // The press is used up by the popup while the road is missing; otherwise false is
        // returned.
        if (!HasRoad) RequestMissingRoadPopup();
        return !HasRoad;
    }

    public void UpdateBuildingArea(GridArea area) => _area = area;

    public void EvaluateArea() => CheckForRoad();

    public void AddToIsland(Island island) => _island = island;

    public void RemoveFromIsland(Island island)
    {
        _island = null;
        // With the island gone the check finds no road, so a building that had one becomes
        // suspended and listeners are told.
        CheckForRoad();
    }

    public void EvaluateIsland() => CheckForRoad();

    /// <summary>Where a path can be led, nobody has to draw it.</summary>
    public void RequestMissingRoadPopup()
    {
        var draw = new ButtonSettings(Localization.Key("build_paths"), StartBuildingPaths);
        var canLead = _island is not null && Approach.Find(_island, _area) is not null;
        var request = new GenericPopupRequest("missing_path_connection")
            .SetTexts(Localization.Key("missing_path"), Localization.Key(canLead ? "missing_path_description" : "missing_path_enclosed"));
        // If a path can be led, that takes the green button and drawing moves to the gold one; if
        // not, drawing is the single choice.
        popupManager.RequestInActiveSequence(canLead
            ? request.SetGoldButton(draw).SetGreenButton(new ButtonSettings(Localization.Key("lead_path_here"), LeadPathHere))
            : request.SetGreenButton(draw));
    }

    public StorageDictionary Serialize()
    {
        storage.Set(HasRoadKey, HasRoad);
        return storage;
    }

    private void CheckForRoad()
    {
        var hasRoad = _island?.IsometricGrid.ContainsDirectNeighbour(_area, static neighbour => neighbour is Road) == true;
        if (hasRoad == HasRoad) return;
        HasRoad = hasRoad;
        SuspensionChangedEvent?.Invoke();
    }

    private void LeadPathHere()
    {
        popupManager.CloseAllOpenPopups();
        // LeadPathTo searches again, so if the way has been built up since the popup opened,
        // nothing is laid.
        _island?.RoadBuilder.LeadPathTo(_area);
    }

    private void StartBuildingPaths()
    {
        popupManager.CloseAllOpenPopups(instant: true);
        _island?.RoadBuilder.StartProcess(RoadType.Path, _area);
    }
}
