namespace Brambleholt.World;

/// <summary>Lets the player draw roads on an island, one drawing at a time.</summary>
public sealed class RoadBuilder(Island island, RoadProperties roadProperties, PopupManager popupManager)
{
    public event Action<RoadBuilderProcess>? ProcessStartedEvent;

    public event Action? ProcessEndedEvent;

    /// <summary>The drawing is over, whether or not it has changed anything.</summary>
    public event Action? RoadsAppliedEvent;

    public RoadBuilderProcess? CurrentProcess { get; private set; }

    public void StartProcess(RoadType roadType)
    {
        if (CurrentProcess is not null) return;
        var process = CurrentProcess = new RoadBuilderProcess(island, roadProperties);
        process.FinishedEvent += OnFinished;
        process.SetRoadType(roadType);
        ProcessStartedEvent?.Invoke(process);
        popupManager.RequestSinglePopup(new RoadSelectionPopupRequest(process));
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

    private void OnFinished()
    {
        CurrentProcess!.FinishedEvent -= OnFinished;
        CurrentProcess = null;
        RoadsAppliedEvent?.Invoke();
        ProcessEndedEvent?.Invoke();
    }
}
