namespace Engine.Core;

/// <summary>The one shared generator of chance. The host seeds it at start; a test seeds it to repeat a run.</summary>
public static class Rng
{
    private static Random _random = new(1);

    public static void Seed(int seed) => _random = new Random(seed);

    /// <summary>A whole number from <paramref name="minimum"/> up to, but not including, <paramref name="maximum"/>.</summary>
    public static int Range(int minimum, int maximum) => maximum <= minimum ? minimum : _random.Next(minimum, maximum);

    /// <summary>A number between both ends, both included.</summary>
    public static float Range(float minimum, float maximum) => minimum + (maximum - minimum) * Value;

    /// <summary>A number from 0 to 1, both included.</summary>
    public static float Value => _random.Next(0, 1 << 24) / (float)((1 << 24) - 1);
}
