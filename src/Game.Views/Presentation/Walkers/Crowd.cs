namespace Brambleholt.Presentation;

/// <summary>Everybody who can be seen on the paths of an island, so that people make room for each other.</summary>
public sealed class Crowd
{
    /// <summary>Tiles; who is farther away is in nobody's way.</summary>
    private const float ArmsLength = 0.5f;

    private readonly List<Lane> _lanes = [];

    public void Add(Lane lane) => _lanes.Add(lane);

    public void Remove(Lane lane) => _lanes.Remove(lane);

    /// <summary>
    /// How much the others press somebody to his right and ahead. Who is right before him presses him aside as well: he
    /// overtakes.
    /// </summary>
    public Vector2 GetPressure(Lane lane)
    {
        var (place, way, right) = (lane.Place, lane.Way, lane.Right);
        var pressure = Vector2.Zero;
        for (var i = 0; i < _lanes.Count; i++)
        {
            var apart = place - _lanes[i].Place;
            var distance = apart.LengthSquared();
            if (distance >= ArmsLength * ArmsLength || _lanes[i] == lane) continue;
            var strength = 1f - MathF.Sqrt(distance) / ArmsLength;
            pressure.X += Vector2.Dot(apart, right) < 0f ? -strength : strength;
            pressure.Y += strength * Vector2.Dot(apart, way) * 2f / ArmsLength;
        }

        return pressure;
    }
}
