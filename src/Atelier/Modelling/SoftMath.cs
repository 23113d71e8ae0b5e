namespace Atelier.Modelling;

/// <summary>Minimum, maximum and steps without hard edges, and noise that is the same on every computer.</summary>
public static class SoftMath
{
    public static float Maximum(float a, float b, float softness)
    {
        if (softness <= 0f) return Math.Max(a, b);
        var mix = Math.Max(softness - Math.Abs(a - b), 0f) / softness;
        return Math.Max(a, b) + mix * mix * softness * 0.25f;
    }

    public static float Minimum(float a, float b, float softness) => -Maximum(-a, -b, softness);

    public static float Step(float from, float to, float value)
    {
        var share = Math.Clamp((value - from) / (to - from), 0f, 1f);
        return share * share * (3f - 2f * share);
    }

    /// <summary>A number from 0 to 1 that belongs to a pair of whole numbers.</summary>
    public static float Hash(float x, float y)
    {
        unchecked
        {
            var mixed = (uint)(int)x * 0x9E3779B1u ^ (uint)(int)y * 0x85EBCA77u;
            mixed = (mixed ^ mixed >> 15) * 0x2C1B3C6Du;
            mixed = (mixed ^ mixed >> 12) * 0x297A2D39u;
            return ((mixed ^ mixed >> 15) & 0xFFFFFF) / (float)0xFFFFFF;
        }
    }

    public static float Noise(float x, float y)
    {
        var (left, low) = (MathF.Floor(x), MathF.Floor(y));
        var (across, up) = (Step(0f, 1f, x - left), Step(0f, 1f, y - low));
        var lower = Hash(left, low) + (Hash(left + 1f, low) - Hash(left, low)) * across;
        var upper = Hash(left, low + 1f) + (Hash(left + 1f, low + 1f) - Hash(left, low + 1f)) * across;
        return lower + (upper - lower) * up;
    }
}
