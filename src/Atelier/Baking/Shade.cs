using Atelier.Modelling;

namespace Atelier.Baking;

/// <summary>What stands between a point and the light.</summary>
internal static class Shade
{
    private const float LongestStep = 0.3f;

    /// <summary>How much of the sun gets past everything on the way; narrow misses make soft edges.</summary>
    public static float Sunlight(Field field, Vector3 point, float hardness, bool isGentle = false)
    {
        var (way, light) = (0.02f, 1f);
        for (var step = 0; step < 120; step++)
        {
            var at = point + Daylight.ShadowDirection * way;
            var aside = field.FromBounds(at);
            var apart = aside.Length();
            if (apart > LongestStep && apart * hardness > way)
            {
                // Nothing is near enough to matter. Once it gets away from everything, nothing will be.
                if (Vector3.Dot(aside, Daylight.ShadowDirection) * hardness > apart) break;
                way += LongestStep;
                continue;
            }

            var distance = field.Clearance(at);
            var isNarrow = distance * hardness < way;
            if (isNarrow) distance = field.Distance(at);

            // Thin leaves and cloths hide the sun like thick walls, though one never gets far into them.
            var depth = distance < 0f && !isGentle ? distance * 8f : distance;
            light = Math.Min(light, 0.5f + 0.5f * hardness * depth / way);
            if (light < 0.02f) return 0f;

            // A near miss is looked at more closely: its narrowest point decides.
            way += Math.Clamp(Math.Abs(distance) * (isNarrow ? 0.5f : 1f), 0.008f, LongestStep);
        }

        return SoftMath.Step(0f, 1f, light);
    }

    /// <summary>How much of the sky is open above a point of the surface.</summary>
    public static float Openness(Field field, Vector3 point, Vector3 normal, bool standsOnGround)
    {
        var (closed, weight) = (0f, 1f);
        foreach (var reach in (ReadOnlySpan<float>)[0.02f, 0.05f, 0.10f, 0.19f, 0.34f])
        {
            var at = point + normal * reach;
            var distance = field.Distance(at);
            if (standsOnGround) distance = Math.Min(distance, at.Y);
            closed += weight * Math.Max(0f, reach - distance) / reach;
            weight *= 0.78f;
        }

        return Math.Clamp(1f - closed * 0.36f, 0.12f, 1f);
    }
}
