/*
 * Holds the kind and direction of one road, and works out how it meets the roads on the four
 * sides. UpdateConnections asks Connect about each side and stores the answers, which stay as they
 * are until it is called again. It must therefore run after a change to this tile or to one beside
 * it. Kind and direction are saved in the layer's storage and read back by TryDeserialize.
 */
namespace Brambleholt.World;

/// <summary>One road on a tile. A tile has two where a footpath crosses a canal or another path.</summary>
public sealed class RoadLayer(StorageDictionary storage, BaseRoadTypeData roadTypeData, Direction moveDirection) : IStorable
{
    /// <summary>How two-way roads are travelled.</summary>
    public const Direction AllDirections = Direction.NW_SW_SE_NE;

    private const string RoadTypeKey = "RoadType";
    private const string MoveDirectionKey = "MoveDirection";

    public RoadLayer(BaseRoadTypeData roadTypeData, Direction moveDirection) : this(new StorageDictionary(), roadTypeData, moveDirection)
    {
    }

    public BaseRoadTypeData RoadTypeData => roadTypeData;

    /// <summary>Where a one-way road leads.</summary>
    public Direction MoveDirection { get; private set; } = moveDirection;

    /// <summary>As they were when the tile or a neighbour last changed; never saved.</summary>
    public RoadLayerConnections Connections { get; private set; }

    public static bool TryDeserialize(StorageDictionary storage, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out RoadLayer? roadLayer)
    {
        // A missing kind reads as None, which has no base data, so such a layer is refused.
        var roadType = storage.GetEnum(RoadTypeKey, RoadType.None);
        if (roadType.TryGetBaseRoadTypeData(out var data))
        {
            roadLayer = new RoadLayer(storage, data, storage.GetEnum(MoveDirectionKey, Direction.None));
            return true;
        }

        Log.Error($"Failed to get {nameof(BaseRoadTypeData)} for {nameof(RoadType)} {roadType}. This road layer will be ignored!");
        roadLayer = null;
        return false;
    }

    public void SetMoveDirection(Direction direction)
    {
        // Other requests are ignored without notice: a two-way road keeps its direction.
        if (roadTypeData.IsOneWay && direction.IsOneWay()) MoveDirection = direction;
    }

    /// <summary>
    /// Without a grid, all four sides become empty.
    /// </summary>
    public void UpdateConnections(RoadsGrid? roadsGrid, GridIndex gridIndex) => Connections = new RoadLayerConnections(
        Connect(roadsGrid, gridIndex, Direction.NW),
        Connect(roadsGrid, gridIndex, Direction.NE),
        Connect(roadsGrid, gridIndex, Direction.SW),
        Connect(roadsGrid, gridIndex, Direction.SE));

    public StorageDictionary Serialize()
    {
        storage.SetEnum(RoadTypeKey, roadTypeData.RoadType);
        storage.SetEnum(MoveDirectionKey, MoveDirection);
        return storage;
    }

    private RoadLayerConnection Connect(RoadsGrid? roadsGrid, GridIndex gridIndex, Direction side)
    {
        if (roadsGrid?.GetNeighbourRoad(gridIndex, side) is not { } neighbour
            || !neighbour.RoadLayers.TryGetConnectingLayer(roadTypeData.ConnectingRoadType, out var other)) return RoadLayerConnection.Empty;
        var (isOneWay, isOtherOneWay) = (roadTypeData.IsOneWay, other.RoadTypeData.IsOneWay);
        // Two one-way roads join if at least one of them runs along the line between the tiles and
        // they don't head against each other. Two that both lead NE, side by side across the NW
        // side, stay apart.
        if (isOneWay && isOtherOneWay && !CanMoveTo(other, side) && !other.CanMoveTo(this, side)) return RoadLayerConnection.Empty;
        // Take the NE side: one can't come in there if this one-way road leads NE, or if the
        // neighbour's does, as it leads away. One can't leave there if the neighbour leads SW,
        // straight back to this tile.
        return new RoadLayerConnection(
            other.RoadTypeData.RoadType | other.RoadTypeData.ConnectingRoadType,
            CanEnter: (!isOneWay || side != MoveDirection) && (!isOtherOneWay || other.MoveDirection != side),
            CanExit: !isOtherOneWay || other.MoveDirection.Opposite() != side);
    }

    private bool CanMoveTo(RoadLayer other, Direction side) =>
        !MoveDirection.IsOpposite(other.MoveDirection) && (MoveDirection == side || MoveDirection.IsOpposite(side));
}
