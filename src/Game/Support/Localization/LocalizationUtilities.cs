using System.Globalization;
using System.Text.RegularExpressions;

namespace Brambleholt.Support;

/// <summary>Checks that a text has as many places to fill as there is to fill in.</summary>
public static partial class LocalizationUtilities
{
    public static IReadOnlyList<LanguageType> AllLanguages { get; } = Enum.GetValues<LanguageType>();

    /// <summary>How many arguments a text needs: one more than its greatest place.</summary>
    public static int CountPlaceholders(string text) => GetPlaceholderIds(text) is { Count: > 0 } ids ? ids[^1] + 1 : 0;

    public static IReadOnlyList<int> GetPlaceholderIds(string text)
    {
        var ids = new SortedSet<int>();
        foreach (Match match in Placeholder().Matches(text))
            if (int.TryParse(match.Groups["number"].ValueSpan, CultureInfo.InvariantCulture, out var id)) ids.Add(id);
        return [.. ids];
    }

    public static bool TryValidateFormatPlaceholders(ILocalizedString value, int expectedAmount, out string? error)
    {
        var text = value.Translate(Localization.CurrentCulture);
        var actual = CountPlaceholders(text);
        error = actual == expectedAmount
            ? null
            : $"The expected amount of placeholder does not match the actual amount: {actual} != {expectedAmount}\n{text}";
        return error is null;
    }

    [GeneratedRegex(@"(?<!\{)\{(?<number>[0-9]+).*?\}(?!\})")]
    private static partial Regex Placeholder();
}
