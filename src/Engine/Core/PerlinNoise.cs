/*
 * Finds the unit cell around a point, hashes its four corners through one fixed table and blends
 * their gradients into a value from 0 to 1.
 */
namespace Engine.Core;

/// <summary>Gradient noise on a lattice whose gradients are shuffled once, always the same way.</summary>
internal static class PerlinNoise
{
    private static readonly byte[] Lattice = ShuffledTwice(seed: 20301);

    public static float Sample(float x, float y)
    {
        var left = (int)MathF.Floor(x);
        var top = (int)MathF.Floor(y);
        var dx = x - left;
        var dy = y - top;
        // The mask wraps negative cells too: -1 becomes 255.
        var column = left & 255;
        var row = top & 255;

        // The sum reaches at most 255 + 255, and one more for the lower corners: 511, still inside
        // the table.
        var here = Lattice[column] + row;
        var next = Lattice[column + 1] + row;
        var upper = Mix(Gradient(Lattice[here], dx, dy), Gradient(Lattice[next], dx - 1f, dy), Ease(dx));
        var lower = Mix(Gradient(Lattice[here + 1], dx, dy - 1f), Gradient(Lattice[next + 1], dx - 1f, dy - 1f), Ease(dx));
        return Math.Clamp(0.5f + 0.5f * Mix(upper, lower, Ease(dy)), 0f, 1f);
    }

    /// <summary>
    /// The slope is zero at 0 and 1, so neighbouring cells join without a crease.
    /// </summary>
    private static float Ease(float t) => t * t * t * (t * (t * 6f - 15f) + 10f);

    private static float Mix(float a, float b, float t) => a + (b - a) * t;

    /// <summary>
    /// The factor makes straight gradients as long as diagonal ones.
    /// </summary>
    private static float Gradient(int hash, float x, float y) => (hash & 7) switch
    {
        0 => x + y,
        1 => x - y,
        2 => -x + y,
        3 => -x - y,
        4 => x * 1.4142f,
        5 => -x * 1.4142f,
        6 => y * 1.4142f,
        _ => -y * 1.4142f,
    };

    private static byte[] ShuffledTwice(int seed)
    {
        var order = Enumerable.Range(0, 256).Select(i => (byte)i).ToArray();
        new Random(seed).Shuffle(order);
        return [.. order, .. order, order[0]];
    }
}
