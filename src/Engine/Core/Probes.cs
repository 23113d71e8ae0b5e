using System.Globalization;

namespace Engine.Core;

/// <summary>Values of the running game that a script or a tool may ask for by name.</summary>
public static class Probes
{
    private static readonly Dictionary<string, Func<object?>> Values = new(StringComparer.OrdinalIgnoreCase);

    public static IEnumerable<string> Names => Values.Keys.Order(StringComparer.OrdinalIgnoreCase);

    /// <summary>A later value of the same name takes the place of an earlier one.</summary>
    public static void Add(string name, Func<object?> value) => Values[name] = value;

    /// <summary>The value as text, or nothing when there is none of the name.</summary>
    public static string? TryRead(string name) =>
        Values.TryGetValue(name, out var value) ? Convert.ToString(value(), CultureInfo.InvariantCulture) ?? "none" : null;

    internal static void Clear() => Values.Clear();
}
