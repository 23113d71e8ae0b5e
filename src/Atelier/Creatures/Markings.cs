using Atelier.Modelling;

namespace Atelier.Creatures;

/// <summary>Patterns of fur: how much of the second colour there is at a place, from 0 to 1. Both sides of a body are alike.</summary>
internal static class Markings
{
    /// <summary>Stripes along a direction.</summary>
    /// <param name="share">How much of each period is coloured.</param>
    public static float Bands(float place, float period, float share = 0.5f)
    {
        const float edge = 0.06f;
        var along = place / period - MathF.Floor(place / period);
        return SoftMath.Step(0f, edge, along) * (1f - SoftMath.Step(share, share + edge, along));
    }

    public static float Spots(Vector3 at, float density, float radius = 0.34f) =>
        1f - SoftMath.Step(radius - 0.05f, radius + 0.05f, NearestTwo(at, density).First);

    /// <summary>Broken rings, as jaguars have them.</summary>
    public static float Rosettes(Vector3 at, float density)
    {
        var distance = NearestTwo(at, density).First;
        var isBroken = SoftMath.Noise(at.Y * 31f + at.Z * 23f, at.Z * 17f - Math.Abs(at.X) * 20f) <= 0.30f;
        return isBroken ? 0f : SoftMath.Step(0.22f, 0.28f, distance) * (1f - SoftMath.Step(0.41f, 0.47f, distance));
    }

    /// <summary>Fields with a net between them, like a giraffe's.</summary>
    public static float Fields(Vector3 at, float density)
    {
        var (first, second) = NearestTwo(at, density);
        return SoftMath.Step(0.14f, 0.22f, second - first);
    }

    /// <summary>A turtle's shell: a row of plates along its middle, and one on each side whose seams lie between theirs.</summary>
    /// <param name="across">From -1 to 1, like the other.</param>
    public static float Plates(float across, float along)
    {
        const float length = 0.46f;
        var row = along / length + 0.5f;
        var toEnd = MathF.Abs(row - MathF.Round(row));
        var fromMiddle = MathF.Abs(across) - 0.30f - 0.16f * toEnd;
        if (fromMiddle > 0f) toEnd = 0.5f - toEnd;
        return SoftMath.Step(0.030f, 0.060f, Math.Min(MathF.Abs(fromMiddle), toEnd * length));
    }

    public static float Above(float place, float edge, float softness = 0.02f) => SoftMath.Step(edge - softness, edge + softness, place);

    public static float Below(float place, float edge, float softness = 0.02f) => 1f - Above(place, edge, softness);

    /// <summary>Distances to the nearest two of many points strewn through space.</summary>
    private static (float First, float Second) NearestTwo(Vector3 at, float density)
    {
        at = new Vector3(Math.Abs(at.X), at.Y, at.Z) * density;
        var corner = new Vector3(MathF.Floor(at.X), MathF.Floor(at.Y), MathF.Floor(at.Z));
        var (first, second) = (float.MaxValue, float.MaxValue);
        for (var i = 0; i < 27; i++)
        {
            var cell = corner + new Vector3(i % 3 - 1, i / 3 % 3 - 1, i / 9 - 1);
            var seed = cell.X * 31f + cell.Z * 173f;
            var strewn = new Vector3(SoftMath.Hash(seed, cell.Y), SoftMath.Hash(seed + 5000f, cell.Y), SoftMath.Hash(seed + 9000f, cell.Y));
            var distance = Vector3.Distance(at, cell + new Vector3(0.5f) + 0.62f * (strewn - new Vector3(0.5f)));
            if (distance < first) (first, second) = (distance, first);
            else if (distance < second) second = distance;
        }

        return (first, second);
    }
}
