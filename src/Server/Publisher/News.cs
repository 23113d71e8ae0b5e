using System.Globalization;

namespace Brambleholt.Server.Publisher;

/// <summary>
/// What whoever runs the server writes for his players, a line for each thing. Below "[group NAME]" stands what only a part of them
/// gets, below "gift.x@NUMBER" what only the player with that support number does. Codes and the letter's gift stay with the server.
/// </summary>
internal sealed class News
{
    private const string CodePrefix = "code.";
    private const string GroupPrefix = "[group ";
    private const string LetterGiftKey = "newsletter";

    private readonly List<string> _common = [];
    private readonly List<(string Name, List<string> Lines)> _groups = [];
    private readonly Dictionary<string, string> _codes = new(StringComparer.OrdinalIgnoreCase);

    public News(string text)
    {
        var lines = _common;
        foreach (var line in text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var equals = line.IndexOf('=');
            if (line.StartsWith('#')) continue;
            if (line.StartsWith(GroupPrefix, StringComparison.Ordinal)) _groups.Add((line[GroupPrefix.Length..].TrimEnd(']').Trim(), lines = []));
            else if (line.StartsWith(CodePrefix, StringComparison.Ordinal) && equals > 0) _codes[line[CodePrefix.Length..equals].Trim()] = line[(equals + 1)..].Trim();
            else if (equals > 0 && line[..equals].Trim() == LetterGiftKey) LetterGift = line[(equals + 1)..].Trim();
            else lines.Add(line);
        }
    }

    /// <summary>For whoever wants to have letters.</summary>
    public string? LetterGift { get; }

    /// <summary>Read each time: it may be written while the server runs.</summary>
    public static News Read(string? file) => new(File.Exists(file) ? File.ReadAllText(file) : "");

    public string? FindCode(string code) => _codes.GetValueOrDefault(code.Trim());

    /// <param name="player">Empty for who hasn't said who he is: he belongs to no group.</param>
    public IEnumerable<string> WriteFor(string player)
    {
        if (player.Length > 0 && _groups.Count > 0)
        {
            // The same group each time, and as many players in one as in another.
            var group = _groups[(int)(GetNumber(player) % _groups.Count)];
            yield return $"abgroup = {group.Name}";
            foreach (var line in group.Lines) yield return line;
        }

        foreach (var line in _common)
        {
            var (at, equals) = (line.IndexOf('@'), line.IndexOf('='));
            if (at < 0 || at > equals) yield return line;
            else if (player.StartsWith(line[(at + 1)..equals].Trim(), StringComparison.OrdinalIgnoreCase)) yield return $"{line[..at]} {line[equals..]}";
        }
    }

    private static long GetNumber(string player) =>
        long.TryParse(player.AsSpan(0, Math.Min(8, player.Length)), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var number) ? number : 0L;
}
