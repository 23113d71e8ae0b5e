using System.Runtime.Intrinsics;
using Atelier.Modelling;

namespace Atelier.Baking;

/// <summary>What stands between points and the light.</summary>
internal static class Shade
{
    private const float LongestStep = 0.3f;

    /// <summary>How much of the sun gets past everything on the way; narrow misses make soft edges.</summary>
    /// <param name="wanted">For which of the points that is asked.</param>
    public static Vector256<float> Sunlight(Field field, in Points points, Sun sun, float hardness, Vector256<float> wanted, bool isGentle = false)
    {
        var towardsSun = new Points(sun.ShadowDirection);
        var longestStep = Vector256.Create(LongestStep);
        var (way, light) = (Vector256.Create(0.02f), Vector256<float>.One);
        var isOnItsWay = wanted;
        for (var step = 0; step < 120 && isOnItsWay != Vector256<float>.Zero; step++)
        {
            var at = points + towardsSun * way;
            var aside = field.FromBounds(at);
            var apart = aside.Length();

            // Nothing is near enough to matter. Once it gets away from everything, nothing will be.
            var isFar = Vector256.GreaterThan(apart, longestStep) & Vector256.GreaterThan(apart * hardness, way);
            isOnItsWay = Vector256.AndNot(isOnItsWay, isFar & Vector256.GreaterThan(Points.Dot(aside, towardsSun) * hardness, apart));
            var isNear = Vector256.AndNot(isOnItsWay, isFar);
            var distance = field.Clearance(at, isNear);
            var isNarrow = isNear & Vector256.LessThan(distance * hardness, way);
            distance = Vector256.ConditionalSelect(isNarrow, field.Distance(at, isNarrow), distance);

            // Thin leaves and cloths hide the sun like thick walls, though one never gets far into them.
            var depth = isGentle ? distance : Vector256.MinNative(distance, distance * 8f);
            light = Vector256.ConditionalSelect(
                isNear, Vector256.MinNative(light, Vector256.Create(0.5f) + depth * (0.5f * hardness) / way), light);
            isOnItsWay &= Vector256.GreaterThanOrEqual(light, Vector256.Create(0.02f));

            // A near miss is looked at more closely: its narrowest point decides.
            var free = Vector256.Abs(distance);
            free = SoftMath.Clamp(Vector256.ConditionalSelect(isNarrow, free * 0.5f, free), 0.008f, LongestStep);
            way += Vector256.ConditionalSelect(isNear, free, longestStep);
        }

        return SoftMath.Step(0f, 1f, light);
    }

    public static float Openness(Field field, Vector3 point, Vector3 normal, bool standsOnGround) =>
        Openness(field, new Points(point), new Points(normal), Lanes.Only(0), standsOnGround).ToScalar();

    /// <summary>How much of the sky is open above points of a surface.</summary>
    public static Vector256<float> Openness(Field field, in Points points, in Points normals, Vector256<float> wanted, bool standsOnGround)
    {
        var (closed, weight) = (Vector256<float>.Zero, 1f);
        foreach (var reach in (ReadOnlySpan<float>)[0.02f, 0.05f, 0.10f, 0.19f, 0.34f])
        {
            var at = points + normals * Vector256.Create(reach);
            var distance = field.Distance(at, wanted);
            if (standsOnGround) distance = Vector256.MinNative(distance, at.Y);
            closed += Vector256.MaxNative(Vector256<float>.Zero, Vector256.Create(reach) - distance) * (weight / reach);
            weight *= 0.78f;
        }

        return SoftMath.Clamp(Vector256<float>.One - closed * 0.36f, 0.12f, 1f);
    }
}
