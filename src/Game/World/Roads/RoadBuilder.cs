namespace Brambleholt.World;

/// <summary>Lets the player draw roads on an island, one drawing at a time.</summary>
public sealed class RoadBuilder(Island island, RoadProperties roadProperties, PopupManager popupManager)
{
    public event Action<RoadBuilderProcess>? ProcessStartedEvent;

    public event Action? ProcessEndedEvent;

    /// <summary>The drawing is over, whether or not it has changed anything.</summary>
    public event Action? RoadsAppliedEvent;

    public RoadBuilderProcess? CurrentProcess { get; private set; }

    /// <param name="place">What the road is to lead to, if the player comes from there.</param>
    public void StartProcess(RoadType roadType, GridArea? place = null)
    {
        if (CurrentProcess is not null) return;
        var process = CurrentProcess = new RoadBuilderProcess(island, roadProperties) { Gap = place is { } area ? FindGap(area) : null };
        process.FinishedEvent += OnFinished;
        process.SetRoadType(roadType);
        ProcessStartedEvent?.Invoke(process);
        popupManager.RequestSinglePopup(new RoadSelectionPopupRequest(process));
    }

    /// <summary>Leads a path to a building that has none, and shows it. False where everything around is built up.</summary>
    public bool LeadPathTo(GridArea place)
    {
        if (Approach.Find(island, place) is not { } missing) return false;
        Lay(missing);
        island.CameraOperator.ScrollTo(FindMiddle(place, missing));
        return true;
    }

    /// <summary>Leads a path to where one was missing.</summary>
    public void Lay(Approach approach)
    {
        var process = new RoadBuilderProcess(island, roadProperties);
        process.SetRoadType(approach.RoadType);
        foreach (var tile in approach.Tiles) process.PlaceRoad(tile, canRotate: false, canRemove: false);
        process.ApplyRoads();
        RoadsAppliedEvent?.Invoke();
    }

    private GridPoint FindGap(GridArea place) => Approach.Find(island, place) is { } missing ? FindMiddle(place, missing) : place.Center;

    /// <summary>From there one sees the building and the path that is near it.</summary>
    private static GridPoint FindMiddle(GridArea place, Approach missing) => GridPoint.Lerp(place.Center, new GridPoint(missing.Tiles[0]), 0.5f);

    private void OnFinished()
    {
        CurrentProcess!.FinishedEvent -= OnFinished;
        CurrentProcess = null;
        RoadsAppliedEvent?.Invoke();
        ProcessEndedEvent?.Invoke();
    }
}
