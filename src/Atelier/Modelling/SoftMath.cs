/*
 * Offers the soft joins, steps and noise from which distances, reliefs and patterns are made. The
 * vector methods treat eight lanes separately, except Greatest, which reduces them to one number.
 * Noise blends values of Hash by means of Step, so a change to either alters colours although the
 * text that describes a shape stays the same.
 */
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Atelier.Modelling;

/// <summary>Minimum, maximum and steps without hard edges, and noise that is the same on every computer.</summary>
public static class SoftMath
{
    public static Vector256<float> Maximum(Vector256<float> a, Vector256<float> b, float softness)
    {
        var greater = Vector256.MaxNative(a, b);
        if (softness <= 0f) return greater;
        // Mix is 1 where both are equal and 0 once they differ by softness or more, so the result
        // rises above the greater by at most a quarter of softness: 1 and 1 with softness 0.2 give
        // 1.05. The early return above keeps softness 0 from dividing.
        var mix = Vector256.MaxNative(Vector256.Create(softness) - Vector256.Abs(a - b), Vector256<float>.Zero) / softness;
        return greater + mix * mix * softness * 0.25f;
    }

    public static Vector256<float> Minimum(Vector256<float> a, Vector256<float> b, float softness) => -Maximum(-a, -b, softness);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector256<float> Clamp(Vector256<float> values, float from, float to) =>
        Vector256.MinNative(Vector256.MaxNative(values, Vector256.Create(from)), Vector256.Create(to));

    /// <summary>
    /// Needs from and to to differ. The curve starts and ends level: a quarter of the way gives
    /// 0.156, half gives 0.5.
    /// </summary>
    public static float Step(float from, float to, float value)
    {
        var share = Math.Clamp((value - from) / (to - from), 0f, 1f);
        return share * share * (3f - 2f * share);
    }

    /// <summary>Rounded alike by every processor, unlike the platform's own: models are told apart by their last digit.</summary>
    public static float Between(float from, float to, float share) => MathF.FusedMultiplyAdd(from, 1f - share, to * share);

    /// <summary>The first terms of its series, around the nearest half turn: lumps need no more.</summary>
    public static Vector256<float> Sine(Vector256<float> angles)
    {
        // Taking away whole half turns leaves a rest within a quarter turn of 0, where the short
        // series is still close.
        var halfTurns = Vector256.Round(angles / MathF.PI);
        var rest = angles - halfTurns * MathF.PI;
        var square = rest * rest;
        var series = square * (1f / 362880f) - Vector256.Create(1f / 5040f);
        series = series * square + Vector256.Create(1f / 120f);
        series = series * square - Vector256.Create(1f / 6f);
        // An odd number of half turns flips the sine's sign, so its lowest bit is moved to the
        // sign bit. Angle 4 has one half turn and a rest of 0.858, whose sine 0.757 becomes
        // -0.757.
        var isOdd = Vector256.ConvertToInt32Native(halfTurns) << 31;
        return (rest + rest * square * series) ^ isOdd.AsSingle();
    }

    public static float Greatest(Vector256<float> values)
    {
        // Halves the candidates each time, from eight to four to two to one.
        var four = Vector128.MaxNative(values.GetLower(), values.GetUpper());
        var two = Vector128.MaxNative(four, Vector128.Shuffle(four, Vector128.Create(2, 3, 0, 1)));
        return Math.Max(two[0], two[1]);
    }

    public static Vector256<float> Step(float from, float to, Vector256<float> values)
    {
        var share = Clamp((values - Vector256.Create(from)) / (to - from), 0f, 1f);
        return share * share * (Vector256.Create(3f) - share * 2f);
    }

    /// <summary>A number from 0 to 1 that belongs to a pair of whole numbers.</summary>
    public static float Hash(float x, float y)
    {
        unchecked
        {
            // The conversion drops fractions, so callers floor first; otherwise -0.5 and 0.5 would
            // fall into the same cell. Overflow is part of the mixing.
            var mixed = (uint)float.ConvertToIntegerNative<int>(x) * 0x9E3779B1u ^ (uint)float.ConvertToIntegerNative<int>(y) * 0x85EBCA77u;
            mixed = (mixed ^ mixed >> 15) * 0x2C1B3C6Du;
            mixed = (mixed ^ mixed >> 12) * 0x297A2D39u;
            // Keeps 24 bits, which a float holds exactly, so both 0 and 1 can occur.
            return ((mixed ^ mixed >> 15) & 0xFFFFFF) / (float)0xFFFFFF;
        }
    }

    /// <summary>
    /// Blends the hashes of the four surrounding whole-number corners. At a corner it equals that
    /// corner's hash, and the level ends of Step avoid creases where cells meet.
    /// </summary>
    public static float Noise(float x, float y)
    {
        var (left, low) = (MathF.Floor(x), MathF.Floor(y));
        var (across, up) = (Step(0f, 1f, x - left), Step(0f, 1f, y - low));
        var lower = Hash(left, low) + (Hash(left + 1f, low) - Hash(left, low)) * across;
        var upper = Hash(left, low + 1f) + (Hash(left + 1f, low + 1f) - Hash(left, low + 1f)) * across;
        return lower + (upper - lower) * up;
    }
}
