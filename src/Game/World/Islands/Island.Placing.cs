/*
 * Puts roads, scenery and buildings on the island, whether bought, given at the start or read from
 * a save, and takes them off its lists again. A tile that is added goes through Enqueue, which
 * sorts it into the island's lists and hands it to the initialization queue. The queue is handled
 * at once for a single tile, but only after the whole batch when a park is set up. The handlers at
 * the end undo the lists and let the neighbours evaluate themselves.
 */
using System.Diagnostics.CodeAnalysis;

namespace Brambleholt.World;

/// <summary>How things come to the island, move and go.</summary>
public sealed partial class Island
{
    /// <summary>Stood where the island has changed since the park was saved: they go to the warehouse.</summary>
    internal List<Building> DisplacedBuildings { get; } = [];

    /// <summary>Pays for a building and builds it. Without enough cranes the player is asked to hire one first.</summary>
    /// <param name="built">Gets the building, or null when it wasn't paid for.</param>
    public void BuyBuilding(
        BuildingProperties properties, GridIndex index, bool isFlipped, Currency cost, bool instant, GridObjectObtainSource obtainSource, Action<Building?>? built)
    {
        Start();

        // Also handed to SpendCurrencies, so a call from there repeats both the crane check and
        // the check of the place.
        void Start()
        {
            if (instant) Buy();
            else _services.CraneManager.CheckCraneAvailable(Buy, requiredCraneCount: properties.ConstructionCranes);
        }

        // The place is asked about before the payment, so nothing is spent on one that is taken.
        void Buy()
        {
            // The place may have been taken while a crane was hired.
            var isPaid = CanPlaceGridObject(new GridArea(index, properties.Size), properties.SurfaceType) && IsPaid();
            built?.Invoke(isPaid ? PlaceNewBuilding(properties, index, isFlipped, instant, obtainSource) : null);
        }

        // A cost that isn't valid, or is zero or less, counts as paid without SpendCurrencies
        // being asked.
        bool IsPaid() => !cost.IsValid || cost.Value <= 0 || _services.GameState.SpendCurrencies(cost, GetSpentReason(instant, obtainSource), Start);
    }

    public Building? PlaceNewBuilding(BuildingProperties properties, GridIndex index, bool isFlipped, bool instant, GridObjectObtainSource obtainSource)
    {
        // Whether the place is free isn't asked here; the caller must have seen to it. Null means
        // that the factory made nothing, and then nothing is added.
        if (_gridTileFactory.DeserializeBuilding(new StorageDictionary(), properties, index, obtainSource) is not { } building) return null;
        building.Flip(isFlipped);
        AddGridTile(building);
        building.StartConstructing(instant);
        BuildingAddedEvent?.Invoke(building, IslandId);
        return building;
    }

    /// <summary>Puts down a building that exists already.</summary>
    public void PlaceBuilding(Building building, GridIndex index, bool isFlipped)
    {
        building.MoveTo(index);
        building.Flip(isFlipped);
        AddGridTile(building);
        BuildingAddedEvent?.Invoke(building, IslandId);
    }

    public void MoveBuilding(Building building, GridIndex newIndex, bool isFlipped)
    {
        // Must be read before MoveTo: afterwards Area names the new place.
        var oldIndex = building.Area.Index;
        building.MoveTo(newIndex);
        building.Flip(isFlipped);
        BuildingMovedEvent?.Invoke(building, oldIndex);
    }

    /// <summary>For what belongs to the island itself, on any land.</summary>
    public bool TryBuildSpecialGridTile(
        SpecialGridTileProperties properties, GridIndex index, bool isFlipped, [NotNullWhen(true)] out GridTile? gridTile)
    {
        gridTile = IsometricGrid.CanPlaceGridObject(new GridArea(index, properties.Size), properties.SurfaceType)
            ? _gridTileFactory.DeserializeGridTile(new StorageDictionary(), properties, index, GridObjectObtainSource.Initial)
            : null;
        // Null for two reasons: the place isn't allowed, or the factory made nothing.
        if (gridTile is null) return false;
        gridTile.Flip(isFlipped);
        AddGridTile(gridTile);
        return true;
    }

    public Road AddRoad(GridIndex index, RoadType roadType) => PlaceRoad(index, roadType.CreateLayers());

    /// <summary>The ways of walkers follow when <see cref="RoadsGrid"/> is told of the change.</summary>
    public Road PlaceRoad(GridIndex index, IEnumerable<RoadLayer> roadLayers)
    {
        var road = CreateRoad(index, roadLayers);
        AddGridTile(road);
        // Counted by layers, as OnGridObjectRemoved takes them off by layers too.
        _services.GameStats.AllBuildingStats.RoadAdded(road.RoadLayers.Count);
        RoadAddedEvent?.Invoke(road, IslandId);
        return road;
    }

    /// <summary>
    /// Only makes the road: the caller has to enqueue it, and to count and announce it where that
    /// is wanted.
    /// </summary>
    private Road CreateRoad(GridIndex index, IEnumerable<RoadLayer> roadLayers)
    {
        var road = new Road(new StorageDictionary(), _services.Properties.BuildingPropertiesList.RoadProperties, _services, index);
        road.RoadTileModule.SetRoadLayers(roadLayers);
        road.InitializeState();
        return road;
    }

    /// <summary>
    /// Only a ShopPurchase is booked as cash; any other source counts as gold, instant or not.
    /// </summary>
    private static CurrenciesSpentReason GetSpentReason(bool instant, GridObjectObtainSource obtainSource) => (obtainSource, instant) switch
    {
        (GridObjectObtainSource.ShopPurchase, true) => CurrenciesSpentReason.CashBuildingInstant,
        (GridObjectObtainSource.ShopPurchase, false) => CurrenciesSpentReason.CashBuilding,
        (_, true) => CurrenciesSpentReason.GoldBuildingInstant,
        _ => CurrenciesSpentReason.GoldBuilding,
    };

    private void AddGridTile(GridTile gridTile)
    {
        Enqueue(gridTile);
        _initializationQueue.HandleQueue();
    }

    private void Enqueue(GridTile gridTile)
    {
        // Roads are kept twice, in _roads and in RoadsGrid, and OnGridObjectRemoved must take them
        // from both. What is neither road nor scenery goes to _buildings, even when it is no
        // Building.
        if (gridTile is Road road)
        {
            _roads.Add(road);
            RoadsGrid.AddRoad(road.Area.Index, road);
        }
        else if (gridTile is Scenery scenery)
        {
            _scenery.Add(scenery);
        }
        else
        {
            _buildings.Add(gridTile);
        }

        _initializationQueue.Enqueue(gridTile);
    }

    private void PlaceStartingTiles()
    {
        var kinds = _services.Properties.BuildingPropertiesList;
        foreach (var starting in IslandSetup.StartingBuildings)
        {
            if (kinds.GetGridTileProperties(starting.BaseKey) is not { } properties) continue;
            if (_gridTileFactory.DeserializeGridTile(new StorageDictionary(), properties, starting.Index, GridObjectObtainSource.Initial) is not { } tile) continue;
            tile.Flip(starting.IsFlipped);
            if (tile is Building { IsActive: true } building) building.StartingBuildingConstructed();
            Enqueue(tile);
        }

        // Doesn't go through PlaceRoad, so starting roads neither raise RoadAddedEvent nor count
        // in the statistics here.
        foreach (var starting in IslandSetup.StartingRoads) Enqueue(CreateRoad(starting.Index, starting.RoadType.CreateLayers()));
        _initializationQueue.HandleQueue();
    }

    /// <summary>Kinds that the game no longer knows are left out; the rest of the park is there.</summary>
    private void DeserializeGrid(StorageDictionary grid)
    {
        foreach (var key in grid.InternalDictionary.Keys.ToArray())
        {
            var node = grid.GetStorageDict(key);
            if (_services.Properties.BuildingPropertiesList.GetGridTileProperties(node.Get(IsometricGrid.BaseKeyKey, "")) is not { } properties) continue;
            // The place comes from the node, not from the key, though Serialize writes the same
            // index to both.
            var index = node.GetGridIndex(IsometricGrid.GridTileIndexKey);
            var tile = node.GetPart(
                IsometricGrid.GridTileKey, storage => _gridTileFactory.DeserializeGridTile(storage, properties, index, GridObjectObtainSource.Unknown));
            if (tile is null) continue;
            // What no longer fits stays off the grid: a Building is kept by Displace, anything
            // else is dropped.
            if (IsometricGrid.CanPlaceGridObject(tile.Area, tile.SurfaceType)) Enqueue(tile);
            else if (tile is Building building) Displace(building);
        }

        _initializationQueue.HandleQueue();
    }

    private void Displace(Building building)
    {
        DisplacedBuildings.Add(building);
        building.CountAsRemoved();
    }

    private void OnGridObjectAdded(IGridObject gridObject)
    {
        if (gridObject is not Scenery) EvaluateNeighbours(gridObject);
    }

    private void OnGridObjectRemoved(IGridObject gridObject)
    {
        // Scenery leaves quietly: no event, no statistics and no evaluation of its neighbours,
        // just as OnGridObjectAdded passes it over.
        if (gridObject is Scenery scenery)
        {
            _scenery.Remove(scenery);
            return;
        }

        if (gridObject is Road road)
        {
            _roads.Remove(road);
            RoadsGrid.RemoveRoad(road.Area.Index);
            _services.GameStats.AllBuildingStats.RoadRemoved(road.RoadLayers.Count);
            RoadRemovedEvent?.Invoke(road, IslandId);
        }
        else if (gridObject is GridTile tile)
        {
            // Tiles that aren't a Building leave the list without an event or a deed.
            _buildings.Remove(tile);
            if (tile is Building building)
            {
                BuildingRemovedEvent?.Invoke(building, IslandId);
                _services.GameStats.Deeds.Report(new Deed(DeedType.ParkChanged));
            }
        }

        // Last, so that the neighbours judge an island whose lists no longer hold it.
        EvaluateNeighbours(gridObject);
    }

    private void EvaluateNeighbours(IGridObject gridObject)
    {
        // The neighbours come as a list of their own, so an evaluation may change the grid on the
        // way. Those that are no GridTile are passed over.
        foreach (var neighbour in IsometricGrid.GetDirectNeighbours(gridObject.Area)) (neighbour as GridTile)?.TryEvaluateIsland();
    }
}
