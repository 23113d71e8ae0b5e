namespace Brambleholt.Publisher;

/// <summary>The addresses that whoever publishes the game has filled in. What has none doesn't exist for the players.</summary>
public static class PublisherAddresses
{
    private const string FileName = "publisher.txt";

    private static Dictionary<string, string>? _addresses;

    public static string? Server => Find("server");

    public static string? Terms => Find("terms");

    public static string? Privacy => Find("privacy");

    public static string? Statistics => Find("statistics");

    public static string? Support => Find("support");

    /// <summary>What led to this copy of the game, if its publisher wants to know: no address.</summary>
    public static string? Campaign => Find("campaign");

    /// <summary>Where players meet: each page with its name, as in "Forum https://…, Videos https://…".</summary>
    public static IReadOnlyList<(string Name, string Address)> Pages =>
    [
        .. (Find("pages") ?? "").Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
            .Select(static page => (Name: page[..Math.Max(0, page.LastIndexOf(' '))].Trim(), Address: page[(page.LastIndexOf(' ') + 1)..]))
            .Where(static page => page.Name.Length > 0 && WebPages.IsPage(page.Address)),
    ];

    /// <summary>Takes other addresses than those that came with the game.</summary>
    public static void Use(string? text) => _addresses = text is null ? null : Parse(text);

    public static string? Find(string name) => (_addresses ??= Parse(Resources.TryReadText(FileName) ?? "")).GetValueOrDefault(name);

    private static Dictionary<string, string> Parse(string text)
    {
        var addresses = new Dictionary<string, string>(StringComparer.Ordinal);
        foreach (var line in text.Split('\n', StringSplitOptions.TrimEntries))
        {
            var equals = line.IndexOf('=');
            if (equals < 0 || line.StartsWith('#') || line[(equals + 1)..].Trim() is not { Length: > 0 } address) continue;
            addresses[line[..equals].Trim()] = address;
        }

        return addresses;
    }
}
