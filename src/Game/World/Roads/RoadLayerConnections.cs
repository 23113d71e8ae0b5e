namespace Brambleholt.World;

/// <summary>How a layer meets the road on one side of its tile.</summary>
/// <param name="ConnectingRoadType">The neighbour's kind and its family; none where nothing joins.</param>
/// <param name="CanEnter">One may come in through this side.</param>
/// <param name="CanExit">One may leave through this side.</param>
public readonly record struct RoadLayerConnection(RoadType ConnectingRoadType, bool CanEnter, bool CanExit)
{
    public static readonly RoadLayerConnection Empty;
}

public readonly record struct RoadLayerConnections(
    RoadLayerConnection NW, RoadLayerConnection NE, RoadLayerConnection SW, RoadLayerConnection SE)
{
    public static readonly RoadLayerConnections Empty;

    public RoadLayerConnection GetConnectionInDirection(Direction direction) => direction switch
    {
        Direction.NW => NW,
        Direction.NE => NE,
        Direction.SW => SW,
        Direction.SE => SE,
        _ => RoadLayerConnection.Empty,
    };
}
