/*
 * Registers sounds by name, where a later one replaces its namesake, and finds them again.
 */
namespace Engine.Audio;

/// <summary>All sounds by name.</summary>
public static class Sounds
{
    private static readonly Dictionary<string, Sound> Known = [];
    private static readonly HashSet<string> Missed = [];

    public static IEnumerable<Sound> All => Known.Values;

    public static void Add(Sound sound) => Known[sound.Name] = sound;

    public static Sound? Find(string name)
    {
        if (Known.TryGetValue(name, out var sound)) return sound;
        // Add is true only the first time, so a missing name is logged once.
        if (Missed.Add(name)) Log.Warning($"There is no sound '{name}'.");
        return null;
    }
}
