namespace Brambleholt.World;

/// <summary>What a tile's layers join on each side, all together: its picture follows from it.</summary>
public readonly record struct RoadTile(RoadType NW, RoadType NE, RoadType SW, RoadType SE)
{
    public static readonly RoadTile Empty;

    public static RoadTile operator |(RoadTile tile, RoadLayerConnections connections) => new(
        tile.NW | connections.NW.ConnectingRoadType,
        tile.NE | connections.NE.ConnectingRoadType,
        tile.SW | connections.SW.ConnectingRoadType,
        tile.SE | connections.SE.ConnectingRoadType);

    /// <summary>On how many sides the two have something in common.</summary>
    public int CountMatchingSides(RoadTile other) =>
        Matches(NW, other.NW) + Matches(NE, other.NE) + Matches(SW, other.SW) + Matches(SE, other.SE);

    public bool Compare(RoadTile other) => this == other;

    private static int Matches(RoadType a, RoadType b) => (a & b) != 0 ? 1 : 0;
}
