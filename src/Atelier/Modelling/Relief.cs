/*
 * Gives eight surface heights at once for points in the shape's own, unscaled coordinates.
 * Shape.Roughen multiplies them by the scale and subtracts them from the distance near the
 * surface, so a positive height swells the shape and a negative one sinks it.
 */
using System.Runtime.Intrinsics;

namespace Atelier.Modelling;

/// <summary>Raises and lowers a shape's surface a little.</summary>
public abstract record Relief
{
    internal abstract Vector256<float> Height(in Points at);
}

/// <summary>Small lumps: leaves, scoops of ice, wool.</summary>
public sealed record Lumps(float Density, float Strength) : Relief
{
    internal override Vector256<float> Height(in Points at)
    {
        var across = SoftMath.Sine(at.X * Density + SoftMath.Sine(at.Z * (Density * 0.7f)) * 1.3f);
        var up = SoftMath.Sine(at.Y * (Density * 1.1f) + Vector256.Create(0.7f));
        var along = SoftMath.Sine(at.Z * Density + SoftMath.Sine(at.Y * Density));
        return across * up * along * Strength;
    }
}

/// <summary>Rows that overlap like roof tiles.</summary>
public sealed record Steps(float Size, float Strength = 0.014f) : Relief
{
    internal override Vector256<float> Height(in Points at)
    {
        // The height falls from Strength at the foot of a row towards 0 at its top. RoofTiles has
        // the same factor 0.62, so equal sizes make the rows line up.
        var row = at.Y / (Size * 0.62f);
        return (Vector256<float>.One - (row - Vector256.Floor(row))) * Strength;
    }
}

/// <summary>Boughs that droop around a fir.</summary>
public sealed record Boughs(int Count, float Strength) : Relief
{
    internal override Vector256<float> Height(in Points at)
    {
        var waves = Vector256<float>.Zero;
        for (var i = 0; i < Points.Count; i++) waves = waves.WithElement(i, MathF.Cos(MathF.Atan2(at.X[i], at.Z[i]) * Count));
        // The waves fade out upwards: they are full below y = -0.175 and gone above 0.075.
        return waves * SoftMath.Clamp(Vector256.Create(0.3f) - at.Y * 4f, 0f, 1f) * Strength;
    }
}
