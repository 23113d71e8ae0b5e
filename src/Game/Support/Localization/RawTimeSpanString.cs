/*
 * Turns a time span into short localized text. Translate skips leading units that are below 1,
 * writes the first one that counts, then appends smaller units until the number in ShowParts is
 * reached. Each number goes through Part, which puts it into the localized pattern of its unit.
 */
using System.Globalization;

namespace Brambleholt.Support;

public enum TimeSpanFormatting
{
    OnePart = 1,
    TwoParts = 2,
    ThreeParts = 3,
    FourParts = 4,
}

/// <summary>A duration as "2d 4h": from its largest unit on, so many parts. A part that is left out ends the text.</summary>
public sealed record RawTimeSpanString(TimeSpan Span, bool HidePartWhenZero, TimeSpanFormatting ShowParts) : ILocalizedString
{
    private static readonly string[] Units = ["day_symbol", "hour_symbol", "minute_symbol", "second_symbol"];

    public string Translate(LocalizationCulture formattingCulture)
    {
        ReadOnlySpan<int> values = [Span.Days, Span.Hours, Span.Minutes, Span.Seconds];
        // Stops at the seconds at the latest, so a zero span still gives one part, 0 seconds.
        var unit = 0;
        while (unit < 3 && values[unit] < 1) unit++;
        var text = Part(unit, values[unit], formattingCulture);
        for (var part = 1; part < (int)ShowParts && ++unit < values.Length; part++)
        {
            // Ends the text rather than skipping the part: 2 days, 0 hours and 5 minutes with
            // ThreeParts stops after the days.
            if (HidePartWhenZero && values[unit] < 1) break;
            text = $"{text} {Part(unit, values[unit], formattingCulture)}";
        }

        return text;
    }

    public override string ToString() =>
        FormattableString.Invariant($"[RawTimeSpanString: DateTime={Span}, HideZero={HidePartWhenZero}, #Parts={(int)ShowParts}]");

    private static string Part(int unit, int value, LocalizationCulture culture) =>
        Localization.Format(Localization.Key(Units[unit]), Localization.Literal(value.ToString(CultureInfo.InvariantCulture))).Translate(culture);
}
