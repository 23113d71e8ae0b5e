using System.Runtime.Intrinsics;
using Atelier.Modelling;

namespace Atelier.Baking;

/// <summary>A warm afternoon: sun from one side, blue from above, sand-coloured from below, and a bright rim.</summary>
internal static class Daylight
{
    private static readonly Vector3 Sunshine = new Vector3(1f, 0.90f, 0.73f) * 1.30f;
    private static readonly Vector3 Sky = new Vector3(0.60f, 0.74f, 1f) * 0.60f;
    private static readonly Vector3 Ground = new Vector3(1f, 0.80f, 0.55f) * 0.34f;
    private static readonly Vector3 Air = new(0.12f, 0.10f, 0.12f);
    private static readonly Vector3 Rim = new Vector3(1f, 0.95f, 0.85f) * 0.16f;

    public static Vector256<float> Reaches(in Points normals, Sun sun) =>
        Vector256.GreaterThan(Points.Dot(normals, new Points(sun.Direction)), Vector256.Create(-0.14f));

    /// <param name="sunlit">How much of the sun comes through, from 0 to 1.</param>
    /// <param name="open">How much of the sky is seen, from 0 to 1.</param>
    public static Vector3 Shade(in Substance material, Vector3 normal, Vector3 towardsViewer, Sun sun, float sunlit, float open)
    {
        // Light wraps around a little, as on something soft.
        var direct = Math.Max(0f, Vector3.Dot(normal, sun.Direction) * 0.88f + 0.12f) * sunlit;
        var around = Sky * (0.5f + 0.5f * normal.Y) + Ground * (0.5f - 0.5f * normal.Y) + Air;
        // Crevices go warm and purple, not grey.
        var occluded = new Vector3(MathF.Pow(open, 0.8f), open, MathF.Pow(open, 0.92f));
        var light = material.Color * (Sunshine * direct + around * occluded);

        var grazing = MathF.Pow(1f - Math.Max(0f, Vector3.Dot(normal, towardsViewer)), 3f);
        light += Rim * grazing * open * (0.4f + 0.6f * Math.Max(0f, normal.Y)) * (material.Color + new Vector3(0.15f));
        if (material.Gloss > 0f)
        {
            var half = Vector3.Normalize(sun.Direction + towardsViewer);
            var shine = MathF.Pow(Math.Max(0f, Vector3.Dot(normal, half)), 60f) + 0.12f * grazing;
            light += new Vector3(material.Gloss * sunlit * shine);
        }

        return light + material.Color * material.Light;
    }

    /// <summary>From light to what a screen shows: bright parts roll off, colours get a little fuller.</summary>
    public static Vector3 Develop(Vector3 light)
    {
        var shown = new Vector3(Part(light.X), Part(light.Y), Part(light.Z));
        var grey = new Vector3(Vector3.Dot(shown, new Vector3(0.3f, 0.59f, 0.11f)));
        return Vector3.Clamp(grey + (shown - grey) * 1.12f, Vector3.Zero, Vector3.One);
    }

    private static float Part(float light) =>
        MathF.Pow(light < 0.6f ? light : 0.6f + 0.4f * (1f - MathF.Exp(-(light - 0.6f) / 0.4f)), 1f / 2.2f);
}
