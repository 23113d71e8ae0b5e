namespace Brambleholt.World;

/// <summary>
/// Draws the ways through a tile. Everybody keeps to the right, so that those who come towards each other pass; each way
/// ends exactly where the next tile's begins.
/// </summary>
internal static class RoadAgentPathPatterns
{
    private const int StepsOfATurn = 6;

    private static readonly Vector2 Middle = new(0.5f, 0.5f);

    /// <param name="lane">How far from the middle of the road, in tiles.</param>
    /// <param name="isRounded">Takes corners in a bow.</param>
    public static RoadAgentPathAssets Create(float lane, bool isRounded)
    {
        var assets = new List<RoadAgentPathAsset>();
        foreach (var entry in DirectionExtensions.OrdinalDirections)
        {
            foreach (var exit in DirectionExtensions.OrdinalDirections)
                assets.Add(new RoadAgentPathAsset(entry, exit, Draw(entry, exit, lane, isRounded)));
            assets.Add(new RoadAgentPathAsset(entry, Direction.None, [Enter(entry, lane), Middle]));
            assets.Add(new RoadAgentPathAsset(Direction.None, entry, [Middle, Leave(entry, lane)]));
        }

        return new RoadAgentPathAssets(assets);
    }

    private static Vector2[] Draw(Direction entry, Direction exit, float lane, bool isRounded)
    {
        var (from, to) = (Enter(entry, lane), Leave(exit, lane));
        if (exit == entry.Opposite()) return [from, to];
        if (exit == entry) return TurnBack(from, to, -Outward(entry));
        var corner = Outward(entry).X == 0f ? new Vector2(from.X, to.Y) : new Vector2(to.X, from.Y);
        return isRounded ? [.. Enumerable.Range(0, StepsOfATurn + 1).Select(step => Bow(from, corner, to, step / (float)StepsOfATurn))] : [from, corner, to];
    }

    /// <summary>To the middle, around, and out again.</summary>
    private static Vector2[] TurnBack(Vector2 from, Vector2 to, Vector2 inward)
    {
        var (center, side) = ((from + to) * 0.5f + inward * 0.5f, (from - to) * 0.5f);
        var turn = new List<Vector2> { from };
        for (var step = 0; step <= StepsOfATurn; step++)
        {
            var (sine, cosine) = MathF.SinCos(MathF.PI * step / StepsOfATurn);
            turn.Add(center + side * cosine + inward * (side.Length() * sine));
        }

        turn.Add(to);
        return [.. turn];
    }

    private static Vector2 Bow(Vector2 from, Vector2 corner, Vector2 to, float t) =>
        Vector2.Lerp(Vector2.Lerp(from, corner, t), Vector2.Lerp(corner, to, t), t);

    private static Vector2 Enter(Direction side, float lane) => Middle + Outward(side) * 0.5f + RightOf(-Outward(side)) * lane;

    private static Vector2 Leave(Direction side, float lane) => Middle + Outward(side) * 0.5f + RightOf(Outward(side)) * lane;

    private static Vector2 Outward(Direction side)
    {
        var (u, v) = new GridIndex(0, 0).GetNeighbour(side);
        return new Vector2(u, v);
    }

    private static Vector2 RightOf(Vector2 heading) => new(-heading.Y, heading.X);
}
