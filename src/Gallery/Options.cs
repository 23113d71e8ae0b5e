/*
 * Reads the command line into an unchanging record and picks page and popup names by it. Parse
 * goes through the words once, making a new record for each option, and throws a FormatException
 * with a readable message for whatever it cannot use; Program prints that message with the help.
 * Choose serves the check at the end of Parse as well as the caller that shows the pages.
 */
namespace Gallery;

/// <summary>What the command line asks for.</summary>
internal sealed record Options
{
    public const string Help = """
        gallery [WORD…]            every page and popup whose name holds one of the words, on one sheet
          --language German,Thai   in these languages; "all" for every one
          --size 1280x720,960x720  in windows of these sizes; "all" for the narrowest, the usual and the widest
          --out FILE               where the sheet goes (gallery.png)
        gallery --walk [WORD…]     a window to walk through all art and sound: animals move, sounds play at a tap
        """;

    public IReadOnlyList<string> Words { get; private init; } = [];

    public IReadOnlyList<LanguageType> Languages { get; private init; } = [LanguageType.English];

    public IReadOnlyList<(int Width, int Height)> Sizes { get; private init; } = [(1280, 720)];

    public string Output { get; private init; } = "gallery.png";

    public bool Walk { get; private init; }

    public static Options Parse(string[] words)
    {
        var options = new Options();
        for (var i = 0; i < words.Length; i++)
        {
            // The cases are tried from the top, so the pattern for a leading dash catches only
            // options not known above it. A repeated option replaces its earlier value, while
            // plain words add up.
            options = words[i] switch
            {
                "--language" => options with { Languages = ParseLanguages(TakeValue(ref i)) },
                "--size" => options with { Sizes = ParseSizes(TakeValue(ref i)) },
                "--walk" => options with { Walk = true },
                "--out" => options with { Output = TakeValue(ref i) },
                ['-', ..] => throw new FormatException($"There is no option {words[i]}."),
                var word => options with { Words = [.. options.Words, word] },
            };
        }

        // Fails before a window opens if no name fits. A walk is let through, since its words
        // choose among other names than those of Room.
        if (!options.Walk && !options.Choose(Room.Names).Any()) throw new FormatException($"No page or popup is called {string.Join(" or ", options.Words)}.");
        return options;

        // Moves the index of the loop on, so the value is not read again as a word. Whatever comes
        // next is taken, even if it starts with a dash.
        string TakeValue(ref int at) => at + 1 < words.Length ? words[++at] : throw new FormatException($"{words[at]} needs a value.");
    }

    /// <summary>
    /// One fitting word is enough, in any case and anywhere in the name: "BUT" finds "buttons".
    /// Without words every name is chosen.
    /// </summary>
    public IEnumerable<string> Choose(IEnumerable<string> names) =>
        names.Where(name => Words.Count == 0 || Words.Any(word => name.Contains(word, StringComparison.OrdinalIgnoreCase)));

    private static IReadOnlyList<LanguageType> ParseLanguages(string text) => text == "all"
        ? [.. Localization.SupportedCultures.Select(culture => culture.LanguageType)]
        : [.. text.Split(',').Select(ParseLanguage)];

    private static LanguageType ParseLanguage(string name) =>
        Localization.SupportedCultures.FirstOrDefault(culture => $"{culture.LanguageType}".Equals(name, StringComparison.OrdinalIgnoreCase))?.LanguageType
        ?? throw new FormatException($"There is no language '{name}': write it as German.");

    private static IReadOnlyList<(int Width, int Height)> ParseSizes(string text) => text == "all"
        ? [(960, 720), (1280, 720), (1680, 720)]
        : [.. text.Split(',').Select(ParseSize)];

    private static (int Width, int Height) ParseSize(string text) =>
        text.Split('x') is [var width, var height] && int.TryParse(width, out var across) && int.TryParse(height, out var down) && across > 0 && down > 0
            ? (across, down)
            : throw new FormatException($"'{text}' is no size: write it as 1280x720.");
}
