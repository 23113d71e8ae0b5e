using System.Runtime.CompilerServices;

namespace Engine.Ground;

/// <summary>
/// Chance that always falls the same way at the same place, and soft noise made of it. Pictures ask it for millions of
/// points while the game starts, when a call still takes longer than the answer: all of it becomes part of whoever asks.
/// </summary>
public static class LatticeNoise
{
    /// <summary>From 0 to 1.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float At(int x, int y)
    {
        var hash = (uint)x * 0x9E3779B1u ^ (uint)y * 0x85EBCA77u;
        hash = (hash ^ hash >> 15) * 0x2C1B3C6Du;
        hash = (hash ^ hash >> 12) * 0x297A2D39u;
        return ((hash ^ hash >> 15) >> 8) * (1f / 16777216f);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Smooth(float x, float y) => Smooth(x, y, 0);

    /// <summary>Repeats after <paramref name="period"/> steps, so that pictures made of it have no seam; 0 never does.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Smooth(float x, float y, int period)
    {
        var column = (int)MathF.Floor(x);
        var row = (int)MathF.Floor(y);
        var right = Ease(x - column);
        var down = Ease(y - row);
        var upper = Mix(Corner(column, row, period), Corner(column + 1, row, period), right);
        var lower = Mix(Corner(column, row + 1, period), Corner(column + 1, row + 1, period), right);
        return Mix(upper, lower, down);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static int Wrap(int value, int period) => (value % period + period) % period;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static float Corner(int x, int y, int period) => period == 0 ? At(x, y) : At(Wrap(x, period), Wrap(y, period) + period * 31);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static float Ease(float t) => t * t * (3f - 2f * t);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static float Mix(float a, float b, float t) => a + (b - a) * t;
}
