namespace Brambleholt.World;

/// <summary>What a path thinks of a road beside the tile.</summary>
public enum NeighbourType
{
    Ignore = 0,

    /// <summary>It needs that side to be free.</summary>
    Block = 1,
}

/// <summary>The pattern of a way through any tile.</summary>
/// <param name="Waypoints">In tiles, from the tile's smallest corner.</param>
public sealed record RoadAgentPathAsset(Direction EntryDirection, Direction ExitDirection, IReadOnlyList<Vector2> Waypoints)
{
    public NeighbourType NW { get; init; }

    public NeighbourType NE { get; init; }

    public NeighbourType SW { get; init; }

    public NeighbourType SE { get; init; }

    public NeighbourType GetNeighbourType(Direction direction) => direction switch
    {
        Direction.NW => NW,
        Direction.NE => NE,
        Direction.SW => SW,
        Direction.SE => SE,
        _ => NeighbourType.Block,
    };
}
