/*
 * Turns one side of a tile into another by fixed tables: across, clockwise and back. IsOpposite,
 * IsNext and IsPrevious compare with the result of such a turn. A direction that a table lacks
 * goes through Missing, which logs it and yields None, so these comparisons can log as well.
 */
namespace Brambleholt.World;

/// <summary>Turning from one side of a tile to another. Only single sides can be turned.</summary>
public static class DirectionExtensions
{
    /// <summary>
    /// In the order of Next: each entry turned clockwise gives the one after it, and SW leads back
    /// to NW.
    /// </summary>
    public static ReadOnlySpan<Direction> OrdinalDirections => [Direction.NW, Direction.NE, Direction.SE, Direction.SW];

    /// <summary>
    /// None has an answer of its own here; Next and Previous log it.
    /// </summary>
    public static Direction Opposite(this Direction direction) => direction switch
    {
        Direction.NE => Direction.SW,
        Direction.SW => Direction.NE,
        Direction.SE => Direction.NW,
        Direction.NW => Direction.SE,
        Direction.None => Direction.None,
        _ => Missing("Opposite", direction),
    };

    /// <summary>Clockwise.</summary>
    public static Direction Next(this Direction direction) => direction switch
    {
        Direction.NE => Direction.SE,
        Direction.SE => Direction.SW,
        Direction.SW => Direction.NW,
        Direction.NW => Direction.NE,
        _ => Missing("Next", direction),
    };

    public static Direction Previous(this Direction direction) => direction switch
    {
        Direction.NE => Direction.NW,
        Direction.NW => Direction.SW,
        Direction.SW => Direction.SE,
        Direction.SE => Direction.NE,
        _ => Missing("Previous", direction),
    };

    public static bool IsOpposite(this Direction direction, Direction other) => other == direction.Opposite();

    public static bool IsNext(this Direction direction, Direction other) => other == direction.Next();

    public static bool IsPrevious(this Direction direction, Direction other) => other == direction.Previous();

    /// <summary>
    /// True for the two sides that meet this one at a corner: for NE these are SE and NW.
    /// </summary>
    public static bool IsNextOrPrevious(this Direction direction, Direction other) => direction.IsNext(other) || direction.IsPrevious(other);

    /// <summary>
    /// False for None and for joined directions.
    /// </summary>
    public static bool IsOneWay(this Direction direction) => direction is Direction.NE or Direction.SE or Direction.SW or Direction.NW;

    private static Direction Missing(string turn, Direction direction)
    {
        Log.Warning($"Missing {turn} case for '{direction}'");
        return Direction.None;
    }
}
