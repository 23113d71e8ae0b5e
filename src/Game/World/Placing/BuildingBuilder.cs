namespace Brambleholt.World;

public enum BuilderMode
{
    Idle = 0,
    Building = 1,
    Moving = 2,
}

/// <summary>
/// Leads a building to its place: shows it where it would fit, lets the player carry and turn it, and buys or moves it when he
/// agrees.
/// </summary>
public sealed class BuildingBuilder(Island island) : IPreviewBuilder<BuildingPreview>
{
    private BuildingBuilderRequest? _request;

    public event Action<BuildingPreview, bool>? StartBuildingEvent;

    public event Action<BuildingPreview>? StopBuildingEvent;

    public event Action<Building>? FinishBuildingEvent;

    public BuilderMode Mode { get; private set; }

    public BuildingPreview? BuildingPreview { get; private set; }

    /// <param name="isPlaceChosen">The player has pointed at the tile; otherwise a good one near it is proposed.</param>
    public void StartBuilding(BuildingBuilderRequest request, GridIndex hintIndex, bool moveCameraToTarget, bool isPlaceChosen = false)
    {
        if (Mode != BuilderMode.Idle) return;
        (Mode, _request) = (BuilderMode.Building, request);
        // What the player is proud of is proposed where everybody comes by.
        var gate = !isPlaceChosen && IsShowpiece(request.BuildingProperties) ? island.FindBuilding<ZooEntranceBuilding>() : null;
        StartPreview(request, isPlaceChosen ? hintIndex : FindPlace(request, gate?.Area.Index ?? hintIndex), moveCameraToTarget || gate is not null);
    }

    public void StartMoving(MoveBuildingBuilderRequest request, bool moveCameraToTarget)
    {
        if (Mode != BuilderMode.Idle) return;
        (Mode, _request) = (BuilderMode.Moving, request);
        StartPreview(request, request.From, moveCameraToTarget);
    }

    public void CancelProcess()
    {
        if (Mode == BuilderMode.Idle) return;
        var preview = BuildingPreview!;
        (Mode, _request, BuildingPreview) = (BuilderMode.Idle, null, null);
        StopBuildingEvent?.Invoke(preview);
    }

    public void FlipPreviewBuilding() => BuildingPreview?.Flip();

    /// <summary>Takes the building off the island instead of moving it. The caller ends the process.</summary>
    public void StoreBuildingInWarehouse(WarehouseManager warehouseManager) => _request?.Building?.TryMoveToWarehouse(warehouseManager);

    /// <summary>Builds where the preview stands. Where it can't, or when it isn't paid for, the player goes on looking.</summary>
    /// <param name="callback">Gets the building, or null.</param>
    public void FinishProcess(Action<Building?>? callback = null)
    {
        if (_request is not { } request || BuildingPreview is not { CanPlace: true } preview || !request.CanPlace(preview.Area))
        {
            callback?.Invoke(null);
            return;
        }

        if (preview.OriginalBuilding is { } building)
        {
            if (building.IsOnIsland) island.MoveBuilding(building, preview.Area.Index, preview.IsFlipped);
            else island.PlaceBuilding(building, preview.Area.Index, preview.IsFlipped);
            Complete(request, building, callback);
            return;
        }

        island.BuyBuilding(
            request.BuildingProperties,
            preview.Area.Index,
            preview.IsFlipped,
            request.Price,
            request.IsInstantBuild,
            request.ObtainSource,
            built => Complete(request, built, callback));
    }

    private static bool IsShowpiece(BuildingProperties building) => building.BuildingType.IsDecoration() && building.BuildingRarity > Rarity.Common;

    /// <summary>Decorations, since the player is busy with the next one, and whatever he is given to begin with.</summary>
    private static bool OpensItself(Building building) =>
        building.OpensItself || building.BuildingProperties.IsTrifle || building.ObtainSource is GridObjectObtainSource.Tutorial or GridObjectObtainSource.StarterSpecies;

    private GridIndex FindPlace(BuildingBuilderRequest request, GridIndex hintIndex)
    {
        island.MakeRoomFor(request.BuildingProperties);
        return new PlacementSearch(island, request.BuildingProperties).Find(hintIndex);
    }

    private void StartPreview(BuildingBuilderRequest request, GridIndex index, bool moveCameraToTarget)
    {
        var (properties, building) = (request.BuildingProperties, request.Building);
        BuildingPreview = new BuildingPreview(properties, building, new GridArea(index, properties.Size), building?.IsFlipped ?? false, island, request.BuildingSource);
        StartBuildingEvent?.Invoke(BuildingPreview, moveCameraToTarget);
    }

    private void Complete(BuildingBuilderRequest request, Building? building, Action<Building?>? callback)
    {
        if (building is not null)
        {
            if (building.BuildingProperties.CheckForRoad && Approach.Find(island, building.Area) is { } missing) island.RoadBuilder.Lay(missing);
            if (request.IsInstantBuild && building.State == BuildingState.WaitingForConstructionFinish && OpensItself(building)) building.FinishConstruction();
            request.OnBuildingBuilt(building);
            FinishBuildingEvent?.Invoke(building);
            // Whoever listened may have begun something else.
            if (_request == request && request.CanBuildMore) StartPreview(request, FindPlace(request, building.Area.Index), moveCameraToTarget: true);
            else CancelProcess();
        }

        callback?.Invoke(building);
    }
}
