/*
 * Turns pointer events into calls on the current road builder process and keeps one preview view
 * for each tile the process reports. A process that starts brings its existing previews, blocks
 * other island input and sets waiting buildings hopping; its end undoes this. Pointer down arms a
 * delayed long press, which lays the first tile and starts dragging; drags then extend the road
 * from tile to tile, and lifting the finger stops it. The handlers return false when nothing is
 * being drawn, and nearly all state hangs on the current process being set.
 */
using System.Collections;

namespace Brambleholt.Presentation;

/// <summary>
/// Lets fingers draw roads on an island: a tap lays or takes one, a long press begins to draw, and the camera waits until the
/// finger is lifted.
/// </summary>
public sealed class RoadBuilderView : Component, IIslandPointerHandler
{
    private const float LongPressDelay = 0.35f;

    private const float SecondsBetweenHops = 1.6f;

    /// <summary>
    /// Held from the start of a process to its end, unlike the camera request below, which is held
    /// only while a finger drags.
    /// </summary>
    private static readonly InputDisableRequest ProcessRequest =
        new(InputDisableRequestSource.RoadBuilder, InputHandlerFlags.IslandInput | InputHandlerFlags.IslandOverlay);

    private static readonly InputDisableRequest CameraRequest = new(InputDisableRequestSource.RoadBuilder, InputHandlerFlags.IslandCamera);

    /// <summary>
    /// Keyed by the tile's index, with at most one view for each tile.
    /// </summary>
    private readonly Dictionary<GridIndex, RoadPreviewView> _roadPreviewViews = [];
    private RoadBuilder? _roadBuilder;
    private PopupManager? _popupManager;
    private IsometricGridView? _isometricGridView;
    private IslandBackgroundLoader? _background;
    private IslandInput? _islandInput;
    private IslandCameraOperatorView? _cameraOperatorView;
    private InputDisableRequestHandler? _inputDisableRequestHandler;
    private RoadBuilderProcess? _process;
    private GridIndex _longPressIndex;
    private GridIndex _previousDragIndex;

    /// <summary>The finger has already laid what it wanted to.</summary>
    private bool _hasLaid;

    public IslandPointerHandlerPriority Priority => IslandPointerHandlerPriority.RoadBuilder;

    /// <summary>
    /// The process switches island input off for others, yet the strokes still have to arrive here.
    /// </summary>
    public bool AllowWhileBlocked => true;

    /// <summary>While another popup lies over the bar, the island isn't drawn on.</summary>
    private bool IsDrawing => _process is not null && _popupManager!.TopPopupRequest is RoadSelectionPopupRequest;

    public void Initialize(
        RoadBuilder roadBuilder,
        PopupManager popupManager,
        IsometricGridView isometricGridView,
        IslandBackgroundLoader background,
        IslandInput islandInput,
        IslandCameraOperatorView cameraOperatorView,
        InputDisableRequestHandler inputDisableRequestHandler)
    {
        (_roadBuilder, _popupManager, _isometricGridView) = (roadBuilder, popupManager, isometricGridView);
        (_background, _islandInput, _cameraOperatorView, _inputDisableRequestHandler) = (background, islandInput, cameraOperatorView, inputDisableRequestHandler);
        // The fields above must be set before this and the following steps, since the handlers use
        // them without checking.
        islandInput.RegisterPointerHandler(this);
        roadBuilder.ProcessStartedEvent += OnProcessStarted;
        roadBuilder.ProcessEndedEvent += OnProcessEnded;
        // A process that is already running raised its event before anyone listened here, so it is
        // taken up by hand.
        if (roadBuilder.CurrentProcess is { } process) OnProcessStarted(process);
    }

    public bool HandlePointerDown(Pointer pointer)
    {
        if (!IsDrawing) return false;
        // Both start at the touched tile: one is where the long press lays a road, the other is
        // where the first drag step sets out from.
        _longPressIndex = _previousDragIndex = GetIndex(pointer);
        _hasLaid = false;
        if (!ActionInvoker.IsInvoking(OnLongPressed)) ActionInvoker.Invoke(this, OnLongPressed, LongPressDelay);
        return true;
    }

    public bool HandlePointerClick(Pointer pointer)
    {
        if (!IsDrawing) return false;
        // A long press that laid a road has done this touch's work; without the check, lifting the
        // finger could turn or remove the same tile. If the long press laid nothing, the click
        // still counts as a tap.
        if (!_hasLaid) _process!.PlaceRoad(GetIndex(pointer), canRotate: true, canRemove: true);
        return true;
    }

    public bool HandleSecondaryClick(Pointer pointer)
    {
        if (!IsDrawing) return false;
        _process!.RemoveRoad(GetIndex(pointer));
        return true;
    }

    public bool HandleDrag(Pointer pointer)
    {
        if (!IsDrawing) return false;
        // A drag that comes before the 0.35 seconds are over calls off the long press, so that
        // touch doesn't begin to draw.
        ActionInvoker.CancelInvoke(OnLongPressed);
        // Dragging is set by the long press, and a finger over the interface draws nothing on the
        // tiles beneath it.
        if (_process!.IsDragging && !pointer.Current.IsInterface) DrawTo(GetIndex(pointer));
        return true;
    }

    public bool HandlePointerUp(Pointer pointer)
    {
        if (!IsDrawing) return false;
        ActionInvoker.CancelInvoke(OnLongPressed);
        _process!.StopDragging();
        return true;
    }

    protected override void OnDestroy()
    {
        // Without Initialize there is nothing to unsubscribe or release.
        if (_roadBuilder is null) return;
        _roadBuilder.ProcessStartedEvent -= OnProcessStarted;
        _roadBuilder.ProcessEndedEvent -= OnProcessEnded;
        ReleaseProcess();
        _islandInput!.UnregisterPointerHandler(this);
        _inputDisableRequestHandler!.RequestEnableInput(ProcessRequest);
        _inputDisableRequestHandler.RequestEnableInput(CameraRequest);
    }

    private GridIndex GetIndex(Pointer pointer) => _isometricGridView!.WorldPositionToGridIndex(pointer.Current.Position);

    private void OnLongPressed()
    {
        // The process may have ended, or another popup may have opened, during the delay.
        if (!IsDrawing) return;
        // Neither turning nor removing is allowed here, so a long press on an existing road can be
        // the start of a stroke without changing that road first.
        _hasLaid = _process!.PlaceRoad(_longPressIndex, canRotate: false, canRemove: false);
        _process.StartDragging();
    }

    /// <summary>A quick finger skips tiles between two frames; the road doesn't.</summary>
    private void DrawTo(GridIndex index)
    {
        // Goes one neighbour at a time: a finger that jumps three tiles along a straight line
        // makes three rounds, each turning the tile it leaves and then laying the next.
        while (_previousDragIndex != index)
        {
            var direction = _previousDragIndex.GetSingleMoveDirection(index);
            _process!.TryRotateRoad(_previousDragIndex, direction);
            _previousDragIndex = _previousDragIndex.GetNeighbour(direction);
            // A tile that can't be changed is passed over, but the walk goes on through it, so the
            // stroke can continue on the other side.
            if (_process.CanUpdateIndex(_previousDragIndex)) _process.PlaceRoad(_previousDragIndex, canRotate: false, canRemove: false);
        }
    }

    private void OnProcessStarted(RoadBuilderProcess process)
    {
        // Lets go of an earlier process first, so its events no longer reach this view.
        ReleaseProcess();
        _process = process;
        process.RoadPreviewAddedEvent += OnRoadPreviewAdded;
        process.RoadPreviewRemovedEvent += OnRoadPreviewRemoved;
        process.IsDraggingChangedEvent += OnIsDraggingChanged;
        // These were there before the events were subscribed to; they appear without sound or
        // drop.
        foreach (var preview in process.AllRoadPreviews) AddView(preview, instant: true);
        _inputDisableRequestHandler!.RequestDisableInput(ProcessRequest);
        if (process.Gap is { } gap) _cameraOperatorView!.ScrollAboveBar(gap);
        Run(HopWithoutPath(process));
    }

    /// <summary>Signs are away while roads are drawn: whoever waits for one makes himself noticed.</summary>
    private IEnumerator HopWithoutPath(RoadBuilderProcess process)
    {
        // Ends by itself once the process is released or replaced, at the latest after the current
        // wait of 1.6 seconds. A new process runs its own loop.
        while (_process == process)
        {
            foreach (var view in _isometricGridView!.GridObjectViews)
                if (view is BuildingView { Building: { IsActive: true, RoadModule.HasRoad: false } } building) building.PlayHop();
            yield return Wait.Seconds(SecondsBetweenHops);
        }
    }

    private void OnProcessEnded()
    {
        // A press still pending could otherwise go off in a process that starts within the delay.
        ActionInvoker.CancelInvoke(OnLongPressed);
        ReleaseProcess();
        _inputDisableRequestHandler!.RequestEnableInput(ProcessRequest);
        // If the process ends in the middle of a drag, its change event is no longer heard here,
        // so the camera has to be released explicitly.
        _inputDisableRequestHandler.RequestEnableInput(CameraRequest);
        foreach (var view in _roadPreviewViews.Values) view.DestroyRoadPreview(playParticles: false);
        _roadPreviewViews.Clear();
    }

    private void ReleaseProcess()
    {
        // Does nothing when no process is held, so it can be called repeatedly.
        if (_process is not { } process) return;
        _process = null;
        process.RoadPreviewAddedEvent -= OnRoadPreviewAdded;
        process.RoadPreviewRemovedEvent -= OnRoadPreviewRemoved;
        process.IsDraggingChangedEvent -= OnIsDraggingChanged;
    }

    private void OnRoadPreviewAdded(GridIndex index, RoadPreview preview)
    {
        // Adding the same index twice to the dictionary would throw, so a tile that already has a
        // view keeps it.
        if (!_roadPreviewViews.ContainsKey(index)) AddView(preview, instant: false);
    }

    private void OnRoadPreviewRemoved(GridIndex index, RoadPreview preview)
    {
        // Dust rises when a planned road is withdrawn, but not when a planned removal is.
        if (_roadPreviewViews.Remove(index, out var view)) view.DestroyRoadPreview(playParticles: !preview.PreviewRoadTileModule.IsDestroyPreview);
    }

    private void OnIsDraggingChanged(bool isDragging)
    {
        if (isDragging) _inputDisableRequestHandler!.RequestDisableInput(CameraRequest);
        else _inputDisableRequestHandler!.RequestEnableInput(CameraRequest);
    }

    private void AddView(RoadPreview preview, bool instant)
    {
        var view = new RoadPreviewView();
        _isometricGridView!.Node.Add(new Node("RoadPreview", view));
        view.Initialize(preview, _isometricGridView, _background!);
        view.PlayPlaceAnimation(instant);
        _roadPreviewViews.Add(preview.Area.Index, view);
    }
}
