namespace Brambleholt.World;

/// <summary>
/// Where tiles lie in the world, from the island's top corner; y grows upwards. Drawing and touching count tiles
/// differently: drawn, tile (u,v) spans from (u−1,v−1) to (u,v); touched, it spans from (u,v) to (u+1,v+1), so that cutting
/// off the fraction gives the tile.
/// </summary>
public static class GridGeometry
{
    public static readonly Vector2 ElementSize = new(100f, 50f);

    /// <summary>How far apart two neighbouring rows are in the drawing order.</summary>
    public const int SortingOrderOffset = 25;

    public static Vector3 ToPosition(GridPoint point) => ToOffset(point) - new Vector3(0f, ElementSize.Y, 0f);

    /// <summary>The lowest corner of the tile.</summary>
    public static Vector3 ToPosition(GridIndex index) => ToPosition(new GridPoint(index));

    /// <summary>From one place to another that is so many tiles away.</summary>
    public static Vector3 ToOffset(GridPoint tiles) => new((tiles.U - tiles.V) * ElementSize.X * 0.5f, (tiles.U + tiles.V) * ElementSize.Y * -0.5f, 0f);

    /// <summary>From the lowest corner of some tiles to their middle.</summary>
    public static Vector3 GetMiddle(GridSize size) => ToOffset(new GridArea(0, 0, size.U, size.V).Center);

    /// <summary>As touching counts.</summary>
    public static GridPoint ToPoint(Vector3 position) => new(
        position.X / ElementSize.X - position.Y / ElementSize.Y, -position.Y / ElementSize.Y - position.X / ElementSize.X);

    public static GridIndex ToIndex(Vector3 position) => new(ToPoint(position));

    public static int GetSortingOrder(GridPoint point, GridSize size) => (int)((point.U + point.V - size.U) * SortingOrderOffset);
}
