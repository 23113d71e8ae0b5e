namespace Atelier.Baking;

/// <summary>What reaches a point of a surface.</summary>
/// <param name="SunlitMirrored">How much would come from the sun's mirror image.</param>
internal readonly record struct Light(Vector3 Point, Vector3 Normal, float Sunlit, float SunlitMirrored, float Open)
{
    /// <summary>Whether there is as much of it at another point, as on the same surface right beside.</summary>
    public bool Reaches(Vector3 point, Vector3 normal, float pixel) =>
        Vector3.DistanceSquared(Point, point) < 4.5f * pixel * pixel && Vector3.Dot(Normal, normal) > 0.93f;
}
