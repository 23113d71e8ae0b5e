/*
 * Maps names to figures in one static dictionary, which Add fills and Find reads.
 */
namespace Engine.Drawing;

/// <summary>All figures by name, like <see cref="Sprites"/>.</summary>
public static class Figures
{
    private static readonly Dictionary<string, Figure> Known = [];

    public static IReadOnlyDictionary<string, Figure> All => Known;

    /// <summary>
    /// A name added again replaces its earlier figure.
    /// </summary>
    public static void Add(string name, Figure figure) => Known[name] = figure;

    public static Figure? Find(string name)
    {
        // Names are case-sensitive.
        if (Known.TryGetValue(name, out var figure)) return figure;
        Log.Warning($"There is no figure '{name}'.");
        return null;
    }
}
