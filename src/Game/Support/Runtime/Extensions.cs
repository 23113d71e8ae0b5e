namespace Brambleholt.Support;

/// <summary>Small things that many features need.</summary>
public static class Extensions
{
    public static string? ToFirstUpper(this string? text) => string.IsNullOrEmpty(text) ? text : char.ToUpperInvariant(text[0]) + text[1..];

    public static string? ToFirstLower(this string? text) =>
        text is null or { Length: < 2 } ? text : char.ToLowerInvariant(text[0]) + text[1..];

    /// <summary>As a programmer writes it: "Dictionary&lt;String,List&lt;Int32&gt;&gt;".</summary>
    public static string GetFriendlyName(this Type type) => type.IsGenericType
        ? $"{type.Name[..type.Name.IndexOf('`')]}<{string.Join(",", type.GenericTypeArguments.Select(GetFriendlyName))}>"
        : type.Name;

    /// <summary>Negative once the moment has passed.</summary>
    public static double GetSecondsLeft(this DateTime dateTime) => (dateTime - AntiCheatDateTime.UtcNow).TotalSeconds;

    public static void Increment<TKey>(this IDictionary<TKey, int> counts, TKey key) =>
        counts[key] = counts.TryGetValue(key, out var count) ? count + 1 : 1;

    /// <summary>For a value that nobody has thought of.</summary>
    public static T GetFallbackValue<T>(this object? value, T fallbackValue)
    {
        Log.Error($"Unknown value '{value}'");
        return fallbackValue;
    }

    /// <summary>The upright rectangle that a box covers in its canvas's world.</summary>
    public static Rect GetWorldSpaceRect(this Box box)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        box.GetWorldCorners(corners);
        var scale = box.Node.WorldScale;
        return new Rect(corners[0].X, corners[0].Y, box.Size.X * scale.X, box.Size.Y * scale.Y);
    }

    /// <summary>A box that is exactly as large lies inside too.</summary>
    public static bool Contains(this Box box, Box other)
    {
        var (outer, inner) = (box.GetWorldSpaceRect(), other.GetWorldSpaceRect());
        outer = outer.Grow(Math.Min(outer.Width, outer.Height) * 0.001f);
        return outer.Contains(inner.Minimum) && outer.Contains(inner.Maximum);
    }
}
