/*
 * Holds eight positions as three vectors, one for each coordinate, so that lane i of X, Y and Z
 * together makes point i. The operators work lane by lane and never mix points, while a measure
 * such as Dot or Length gives eight numbers, one for each point. Shape builds its distance
 * functions from these; a single point goes the same way, spread over all lanes and read back from
 * the first.
 */
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Atelier.Modelling;

/// <summary>Eight points, or eight ways from one to another, for which a processor reckons at once as fast as for one.</summary>
internal readonly struct Points(Vector256<float> x, Vector256<float> y, Vector256<float> z)
{
    /// <summary>
    /// Tied to the eight floats of a Vector256. Only also uses Count - 1 as a bit mask, which works
    /// just for a power of two.
    /// </summary>
    public const int Count = 8;

    public readonly Vector256<float> X = x;
    public readonly Vector256<float> Y = y;
    public readonly Vector256<float> Z = z;

    /// <summary>The same point eight times.</summary>
    public Points(Vector3 all)
        : this(Vector256.Create(all.X), Vector256.Create(all.Y), Vector256.Create(all.Z))
    {
    }

    public Vector3 this[int index]
    {
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        get => new(X[index], Y[index], Z[index]);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Points operator +(in Points a, in Points b) => new(a.X + b.X, a.Y + b.Y, a.Z + b.Z);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Points operator -(in Points a, in Points b) => new(a.X - b.X, a.Y - b.Y, a.Z - b.Z);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Points operator *(in Points a, Vector256<float> lengths) => new(a.X * lengths, a.Y * lengths, a.Z * lengths);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Points operator /(in Points a, in Points b) => new(a.X / b.X, a.Y / b.Y, a.Z / b.Z);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector256<float> Dot(in Points a, in Points b) => a.X * b.X + a.Y * b.Y + a.Z * b.Z;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Points Abs(in Points points) => new(Vector256.Abs(points.X), Vector256.Abs(points.Y), Vector256.Abs(points.Z));

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Points Max(in Points a, in Points b) =>
        new(Vector256.MaxNative(a.X, b.X), Vector256.MaxNative(a.Y, b.Y), Vector256.MaxNative(a.Z, b.Z));

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Points Min(in Points a, in Points b) =>
        new(Vector256.MinNative(a.X, b.X), Vector256.MinNative(a.Y, b.Y), Vector256.MinNative(a.Z, b.Z));

    /// <summary>Those for which a comparison holds; the others join the first of them, so that none is far away.</summary>
    public Points Only(Vector256<float> wanted)
    {
        // The comparison gives one bit for each lane, and the trailing zeros lead to the first
        // wanted one: with lanes 2 and 5 wanted the bits are 100100, so point 2 fills the other
        // lanes. With none wanted the count is 32, which the mask of 7 turns into lane 0.
        var first = new Points(this[BitOperations.TrailingZeroCount(wanted.ExtractMostSignificantBits()) & (Count - 1)]);
        return new(
            Vector256.ConditionalSelect(wanted, X, first.X),
            Vector256.ConditionalSelect(wanted, Y, first.Y),
            Vector256.ConditionalSelect(wanted, Z, first.Z));
    }

    /// <summary>
    /// Compares the three coordinates within each point, so eight results remain; SoftMath.Greatest
    /// compares the lanes with one another instead.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Vector256<float> Greatest() => Vector256.MaxNative(X, Vector256.MaxNative(Y, Z));

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Vector256<float> Length() => Vector256.Sqrt(LengthSquared());

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Vector256<float> LengthSquared() => Dot(this, this);
}
