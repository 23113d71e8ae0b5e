using System.Text;

namespace Engine.Data;

/// <summary>
/// Files that ship with the game, read by name: "text/English.txt". The host names the folder that they lie in; a test may
/// put texts of its own in their place.
/// </summary>
public static class Resources
{
    private static readonly Dictionary<string, byte[]> Replacements = [];

    public static string Folder { get; set; } = Path.Combine(AppContext.BaseDirectory, "content");

    internal static bool HasReplacements => Replacements.Count > 0;

    public static byte[]? TryReadBytes(string name)
    {
        if (Replacements.TryGetValue(name, out var replacement)) return replacement;
        var path = PathOf(name);
        return File.Exists(path) ? File.ReadAllBytes(path) : null;
    }

    public static string? TryReadText(string name) => TryReadBytes(name) is { } bytes ? Decode(bytes) : null;

    public static string ReadText(string name) =>
        TryReadText(name) ?? throw new FileNotFoundException($"The game's file '{name}' is missing: it should lie in {Folder}.");

    public static void Replace(string name, string text) => Replacements[name] = Encoding.UTF8.GetBytes(text);

    public static void ClearReplacements() => Replacements.Clear();

    private static string PathOf(string name) => Path.Combine(Folder, name);

    private static string Decode(byte[] bytes)
    {
        using var reader = new StreamReader(new MemoryStream(bytes), Encoding.UTF8, detectEncodingFromByteOrderMarks: true);
        return reader.ReadToEnd();
    }
}
