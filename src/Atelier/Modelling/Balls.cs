using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Atelier.Modelling;

/// <summary>Eight balls, each with a shape inside and as much around it as it can melt into.</summary>
internal struct Balls
{
    private Points _middles;
    private Vector256<float> _reaches;

    /// <param name="shape">Nothing is never near.</param>
    public void Set(int index, Shape? shape)
    {
        var numbers = MemoryMarshal.Cast<Balls, float>(MemoryMarshal.CreateSpan(ref this, 1))[index..];
        var middle = shape?.Center ?? Vector3.Zero;
        (numbers[0], numbers[Points.Count], numbers[2 * Points.Count]) = (middle.X, middle.Y, middle.Z);

        // What is cut away matters wherever something else is.
        numbers[3 * Points.Count] = shape switch
        {
            null => float.NegativeInfinity,
            { Role: ShapeRole.Cut } => float.PositiveInfinity,
            _ => shape.Reach + shape.Blend,
        };
    }

    /// <summary>How far a point is from each ball.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public readonly Vector256<float> Distance(in Points point) => (point - _middles).Length() - _reaches;

    /// <summary>Which points are no further from one of the balls than given distances.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public readonly Vector256<float> IsWithin(Vector256<float> distances, int index, in Points points)
    {
        // A vector's own indexer would copy it first.
        ref var numbers = ref Unsafe.As<Balls, float>(ref Unsafe.AsRef(in this));
        var middle = new Points(
            Vector256.Create(Unsafe.Add(ref numbers, index)),
            Vector256.Create(Unsafe.Add(ref numbers, index + Points.Count)),
            Vector256.Create(Unsafe.Add(ref numbers, index + 2 * Points.Count)));
        var limit = distances + Vector256.Create(Unsafe.Add(ref numbers, index + 3 * Points.Count));
        return Vector256.LessThanOrEqual((points - middle).LengthSquared(), limit * Vector256.Abs(limit));
    }
}
