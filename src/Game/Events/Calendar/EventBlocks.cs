namespace Brambleholt.Events;

/// <summary>
/// Long descriptions of events come with the game: an event names one with the line "block = festival" and says only what is its own. So
/// saves and calendars stay small.
/// </summary>
internal static class EventBlocks
{
    private const string BlockKey = "block";

    /// <summary>Puts in the block that the lines name; others are left as they are.</summary>
    public static string Expand(string lines)
    {
        var settings = lines.Split('\n').Select(static line => line.Split('=', 2, StringSplitOptions.TrimEntries)).Where(static parts => parts.Length == 2).ToArray();
        if (settings.FirstOrDefault(static setting => setting[0] == BlockKey) is not [_, var name]) return lines;
        var block = Resources.TryReadText($"events/{name}.txt") ?? throw new FormatException($"There is no block '{name}'.");
        foreach (var setting in settings) block = block.Replace($"{{{setting[0]}}}", setting[1], StringComparison.Ordinal);
        return block;
    }
}
