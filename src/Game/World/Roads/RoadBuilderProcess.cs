/*
 * Keeps a grid of previews beside the island's roads and lets the player paint, turn and remove
 * there. The constructor makes a preview for each placed road; PlaceRoad, RemoveRoad and
 * TryRotateRoad change them and refresh the tiles around. ApplyRoads carries the dirty previews
 * over to the island and ends the drawing, while Cancel just ends it. The list, the dictionary and
 * the preview grid hold the same previews, so they must be changed together, as AddPreview and
 * RemovePreview do.
 */
namespace Brambleholt.World;

/// <summary>
/// One drawing: a copy of the island's roads that the player changes as he likes. Only when he agrees does the island become
/// like it.
/// </summary>
public sealed class RoadBuilderProcess
{
    private readonly Island _island;
    private readonly RoadProperties _roadProperties;
    private readonly RoadsGrid _previewRoadsGrid = new();
    private readonly List<RoadPreview> _allRoadPreviews = [];
    private readonly Dictionary<GridIndex, RoadPreview> _roadPreviews = [];

    /// <summary>What a drag has passed over so far; none while nobody drags.</summary>
    private HashSet<GridIndex>? _dragResult;

    public RoadBuilderProcess(Island island, RoadProperties roadProperties)
    {
        (_island, _roadProperties) = (island, roadProperties);
        // The layers are copied because a layer can be turned in place; shared ones would change
        // the placed road before the player agrees.
        foreach (var road in island.Roads) AddPreview(road.Area.Index, road).PreviewRoadTileModule.SetRoadLayers(road.RoadLayers.Copy());
        // A second pass, since a tile's connections depend on its neighbours, and those must all
        // be in the preview grid first.
        foreach (var preview in _allRoadPreviews) preview.UpdateWithNeighbours();
    }

    public event Action<GridIndex, RoadPreview>? RoadPreviewAddedEvent;

    public event Action<GridIndex, RoadPreview>? RoadPreviewRemovedEvent;

    public event Action<bool>? IsDraggingChangedEvent;

    public event Action<RoadType>? SelectedRoadTypeChangedEvent;

    /// <summary>There can't be a road where the player wants one.</summary>
    public event Action<PlacementProblem>? RefusedEvent;

    public event Action? FinishedEvent;

    /// <summary>Around there a path is missing; null when the player draws where he likes.</summary>
    public GridPoint? Gap { get; init; }

    public IReadOnlyList<RoadPreview> AllRoadPreviews => _allRoadPreviews;

    /// <summary>None takes roads away.</summary>
    public RoadType CurrentRoadType { get; private set; }

    public bool IsFinished { get; private set; }

    public bool IsDragging => _dragResult is not null;

    public bool HasChanges => _allRoadPreviews.Exists(preview => preview.PreviewRoadTileModule.IsDirty);

    public void SetRoadType(RoadType roadType)
    {
        CurrentRoadType = roadType;
        SelectedRoadTypeChangedEvent?.Invoke(roadType);
    }

    /// <summary>Uses what is selected on a tile. Where no road can be, it says why.</summary>
    /// <returns>False when there was nothing to be done.</returns>
    public bool PlaceRoad(GridIndex index, bool canRotate, bool canRemove)
    {
        if (CurrentRoadType == RoadType.None)
        {
            // Taking away ignores both flags and reports true even where there was no road.
            RemoveRoad(index);
            return true;
        }

        var isNew = !_roadPreviews.TryGetValue(index, out var preview);
        // Just tiles without a preview are tested, so a road that stands or is already drawn can
        // be painted over.
        if (isNew && !CanBuildTile(index))
        {
            RefusedEvent?.Invoke(FindProblem(index));
            // A refusal counts as handled: the event has told the player why, and false is left
            // for a tile that was already as wanted.
            return true;
        }

        preview ??= AddPreview(index, null);
        var module = preview.PreviewRoadTileModule;
        var isChanged = module.UpdateLayer(CurrentRoadType, canRotate, canRemove);
        // A tile without layers and without a placed road has nothing left to show, so its preview
        // goes. This happens when its last layer is taken away, or when a new tile got none.
        if (module is { IsDestroyPreview: true, ExistingRoad: null }) RemovePreview(index);
        else if (isNew) RoadPreviewAddedEvent?.Invoke(index, preview);
        UpdateAround(index);
        // The tile is noted even if nothing changed, so that CanUpdateIndex turns it down for the
        // rest of the drag.
        _dragResult?.Add(index);
        return isChanged;
    }

    public void RemoveRoad(GridIndex index)
    {
        RemovePreview(index);
        UpdateAround(index);
    }

    /// <summary>Lets a one-way road lead where the player's finger went.</summary>
    public void TryRotateRoad(GridIndex index, Direction direction)
    {
        if (direction == Direction.None || !_roadPreviews.TryGetValue(index, out var preview)) return;
        preview.PreviewRoadTileModule.SetDirection(CurrentRoadType, direction);
        UpdateAround(index);
    }

    public void StartDragging()
    {
        if (IsDragging) return;
        // An empty set already means that a drag is on; null means that there is none.
        _dragResult = [];
        IsDraggingChangedEvent?.Invoke(true);
    }

    public void StopDragging()
    {
        if (!IsDragging) return;
        _dragResult = null;
        IsDraggingChangedEvent?.Invoke(false);
    }

    /// <summary>A drag changes each tile once.</summary>
    public bool CanUpdateIndex(GridIndex index) => CurrentRoadType == RoadType.None
        ? _roadPreviews.GetValueOrDefault(index) is not { PreviewRoadTileModule.IsDestroyPreview: true }
        : _dragResult?.Contains(index) != true;

    public void ApplyRoads()
    {
        if (IsFinished) return;
        var changed = new HashSet<GridIndex>();
        foreach (var preview in _allRoadPreviews)
        {
            var (index, module) = (preview.Area.Index, preview.PreviewRoadTileModule);
            if (!module.IsDirty) continue;
            // The old road goes first, so that it doesn't stand in the way when CanBuildTile looks
            // at the tile.
            module.ExistingRoad?.Destroy();
            if (!module.IsDestroyPreview && CanBuildTile(index)) _island.PlaceRoad(index, module.RoadLayers);
            changed.Add(index);
            // The tiles around are gathered too, because their ways in and out depend on this one.
            // The set keeps a tile that two changes share from being listed twice.
            index.CollectIndicesAroundNonAlloc(changed);
        }

        // Walker paths are worked out once, after the loop, when all the new roads are in place.
        _island.RoadsGrid.UpdateWalkerPaths(changed);
        Finish();
    }

    public void Cancel() => Finish();

    private void Finish()
    {
        // Set before the event, so that listeners already see a finished drawing.
        IsFinished = true;
        FinishedEvent?.Invoke();
    }

    /// <summary>
    /// Asked after CanBuildTile has said no. The causes are tried in order, ground before locked
    /// land, and what is left over is put down to taken tiles.
    /// </summary>
    private PlacementProblem FindProblem(GridIndex index) =>
        !_island.IsometricGrid.IsBuildable(index.U, index.V, _roadProperties.SurfaceType)
            || _island.IsometricGrid.GetSurfaceType(index) == SurfaceType.Plaza ? PlacementProblem.GroundIsWrong
        : !_island.IsAreaUnlocked(new GridArea(index, GridSize.One)) ? PlacementProblem.LandIsLocked
        : PlacementProblem.TilesAreTaken;

    private bool CanBuildTile(GridIndex index) => _island.CanPlaceGridObject(new GridArea(index, GridSize.One), _roadProperties.SurfaceType);

    private RoadPreview AddPreview(GridIndex index, Road? existingRoad)
    {
        var preview = new RoadPreview(_roadProperties, existingRoad, index, _previewRoadsGrid);
        _allRoadPreviews.Add(preview);
        // Throws if the tile already has a preview, so callers look it up first.
        _roadPreviews.Add(index, preview);
        _previewRoadsGrid.AddRoad(index, preview);
        return preview;
    }

    /// <summary>A road that exists stays, as one that is to go.</summary>
    private void RemovePreview(GridIndex index)
    {
        if (!_roadPreviews.TryGetValue(index, out var preview)) return;
        if (preview.PreviewRoadTileModule.ExistingRoad is not null)
        {
            // Without layers the preview counts as one to be destroyed, and ApplyRoads then
            // removes the placed road.
            preview.PreviewRoadTileModule.RemoveRoadLayers();
            return;
        }

        _allRoadPreviews.Remove(preview);
        _roadPreviews.Remove(index);
        _previewRoadsGrid.RemoveRoad(index);
        // Raised last, when the preview is already out of all three collections.
        RoadPreviewRemovedEvent?.Invoke(index, preview);
    }

    private void UpdateAround(GridIndex index)
    {
        // After a removal there may be no road here any more, yet the neighbours must still drop
        // their connection to it.
        _previewRoadsGrid.GetRoad(index)?.UpdateWithNeighbours();
        foreach (var side in DirectionExtensions.OrdinalDirections)
            _previewRoadsGrid.GetNeighbourRoad(index, side)?.UpdateWithNeighbours();
    }
}
