namespace Brambleholt.World;

/// <summary>
/// Swims or sails about on its water: from one open place to another that it can reach straight on, in curves. Whoever has a
/// leader swims after him instead.
/// </summary>
public sealed class Swimmer(IslandWaters waters, SwimmerKind kind, GridIndex start, Swimmer? leader = null)
{
    private const int Tries = 12;

    /// <summary>Tiles to a place at which it counts as reached.</summary>
    private const float Arrived = 0.8f;

    private GridPoint _target = GetMiddle(start);
    private float _rest;

    public SwimmerKind Kind => kind;

    public GridPoint Position { get; private set; } = GetMiddle(start);

    /// <summary>Degrees: 0 is towards larger v, 90 towards larger u.</summary>
    public float Heading { get; private set; } = Rng.Range(0f, 360f);

    public void Update(float seconds)
    {
        if (leader is not null)
        {
            Follow(leader, seconds);
            return;
        }

        _rest -= seconds;
        if (_rest > 0f) return;
        if (Position.DistanceTo(_target) < Arrived)
        {
            _target = PickTarget();
            _rest = Rng.Range(0f, kind.LongestRest);
            return;
        }

        TurnTo(_target, seconds);
        Swim(kind.Speed * seconds);
    }

    private static GridPoint GetMiddle(GridIndex tile) => new(tile.U + 0.5f, tile.V + 0.5f);

    private void Follow(Swimmer ahead, float seconds)
    {
        var gap = Position.DistanceTo(ahead.Position) - kind.Gap;
        if (gap <= 0f) return;
        TurnTo(ahead.Position, seconds);
        Position = GridPoint.Lerp(Position, ahead.Position, Math.Min(gap, kind.Speed * 1.6f * seconds) / (gap + kind.Gap));
    }

    private void TurnTo(GridPoint place, float seconds)
    {
        var way = place - Position;
        var wanted = MathF.Atan2(way.U, way.V) * 180f / MathF.PI;
        var off = Maths.Repeat(wanted - Heading + 180f, 360f) - 180f;
        Heading = Maths.Repeat(Heading + Math.Clamp(off, -kind.TurnSpeed * seconds, kind.TurnSpeed * seconds), 360f);
    }

    private void Swim(float way)
    {
        var (u, v) = MathF.SinCos(Heading * MathF.PI / 180f);
        Position += new GridPoint(u, v) * way;
    }

    /// <summary>Rather ahead than back; nowhere when it is closed in.</summary>
    private GridPoint PickTarget()
    {
        for (var i = 1; i <= Tries; i++)
        {
            var turn = Rng.Range(-1f, 1f) * 180f * i / Tries;
            var (u, v) = MathF.SinCos((Heading + turn) * MathF.PI / 180f);
            var way = new GridPoint(u, v) * kind.Way.PickRandom();
            if (IsOpen(way)) return Position + way;
        }

        return Position;
    }

    private bool IsOpen(GridPoint way)
    {
        var steps = (int)MathF.Ceiling(way.ToVector2().Length());
        for (var i = 1; i <= steps; i++)
            if (!kind.ShoreDistance.ContainsValue(waters.GetDistanceToShore(new GridIndex(Position + way * (i / (float)steps))))) return false;
        return true;
    }
}

/// <summary>How somebody moves on water.</summary>
/// <param name="Speed">Tiles a second.</param>
/// <param name="TurnSpeed">Degrees a second.</param>
/// <param name="Way">Tiles that it goes before it thinks anew.</param>
/// <param name="ShoreDistance">Tiles that it keeps from land.</param>
/// <param name="LongestRest">Seconds.</param>
/// <param name="Gap">Tiles behind its leader.</param>
public sealed record SwimmerKind(float Speed, float TurnSpeed, Range<float> Way, Range<int> ShoreDistance, float LongestRest, float Gap)
{
    public static readonly SwimmerKind Boat = new(0.55f, 24f, new(5f, 12f), new(3, 9), 0f, 0f);
    public static readonly SwimmerKind Duck = new(0.28f, 75f, new(1.2f, 4f), new(2, 4), 5f, 0f);
    public static readonly SwimmerKind Duckling = new(0.28f, 240f, new(1f, 1f), new(1, 4), 0f, 0.24f);
}
