namespace Atelier.Modelling;

/// <summary>
/// Ground on which somebody lives: patches of what else grows there, tufts, and the way that feet have worn from the gate
/// into the open.
/// </summary>
/// <param name="Size">Of the home, in tiles.</param>
public sealed record Wildland(int Growth, int Blades, int Trodden, float Size) : Pattern
{
    /// <summary>The gate is in front, a little to the left.</summary>
    public const float Gate = -0.22f;

    private readonly Sward _tufts = new(Growth, Blades);
    private readonly Vector3 _growth = Paint.Color(Growth);
    private readonly Vector3 _trodden = Paint.Color(Trodden);

    public override Vector3 Color(Vector3 at, Vector3 normal, Vector3 color)
    {
        // Every home is a cut of its own from the same wide land.
        var place = at + new Vector3(Growth % 97, 0f, Growth % 89);
        var fray = SoftMath.Noise(place.X * 2.1f, place.Z * 2.1f) - 0.5f + 0.5f * (SoftMath.Noise(place.X * 7f, place.Z * 7f) - 0.5f);
        var shade = SoftMath.Noise(place.X * 0.45f, place.Z * 0.45f);
        var ground = _tufts.Color(place, normal, color * (0.90f + 0.20f * shade));
        var ways = Math.Min(Way(at), Clearing(at)) + 0.34f * fray;
        ground = Vector3.Lerp(ground, _growth * 0.92f, 0.45f * (1f - SoftMath.Step(0.16f, 0.34f, ways)));
        var bare = _trodden * (0.92f + 0.16f * SoftMath.Noise(place.X * 13f, place.Z * 13f));
        return Vector3.Lerp(ground, bare, 0.9f * (1f - SoftMath.Step(0.02f, 0.15f, ways)));
    }

    /// <summary>Distance from the edge of the winding way.</summary>
    private float Way(Vector3 at)
    {
        var along = Size / 2f - at.Z;
        var middle = Gate * Size + 0.42f * along + 0.34f * MathF.Sin(along * 1.5f);
        return Math.Max(0.8f * Math.Abs(at.X - middle) - 0.17f, -at.Z);
    }

    /// <summary>Where they meet, in the middle.</summary>
    private float Clearing(Vector3 at) => new Vector2((at.X - (Gate + 0.21f) * Size) * 0.8f, at.Z).Length() - 0.48f;
}
