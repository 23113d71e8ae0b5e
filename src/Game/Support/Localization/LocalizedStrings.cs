/*
 * Describes texts as small records that become strings only in Translate. Some hold a literal,
 * key, number or time; others wrap further values and translate these first, so one call runs down
 * the whole tree with the same culture. Keys are looked up through Localization in the current
 * language's table, while the culture passed in supplies the forms of numbers, dates and letters.
 * Equality compares how a text is made and not the result, so it needs no tables.
 */
using System.Globalization;

namespace Brambleholt.Support;

/// <summary>How a text is made; it becomes text when it is shown. Two are equal when they are made alike. Logs show how it is made.</summary>
public interface ILocalizedString
{
    string Translate(LocalizationCulture formattingCulture);
}

/// <summary>Shown as it is written, mostly by a player: what looks like markup in it means nothing.</summary>
public sealed record RawLiteralString(string Text) : ILocalizedString
{
    /// <summary>Nobody sees it, and no tag begins with it.</summary>
    private const string WordJoiner = "\u2060";

    /// <summary>
    /// Puts the joiner behind each opening angle bracket, so the text grows by one character for
    /// each.
    /// </summary>
    public string Translate(LocalizationCulture formattingCulture) => Text.Replace("<", $"<{WordJoiner}", StringComparison.Ordinal);

    public override string ToString() => $"[RawLiteralString: Literal={Text}]";
}

/// <summary>A text from the tables; with a count, the form that fits the count.</summary>
public sealed record RawKeyString(string TextKey, long? Count = null) : ILocalizedString
{
    /// <summary>
    /// A count of 0 is still a count and asks for a plural form; only null takes the plain key.
    /// </summary>
    public string Translate(LocalizationCulture formattingCulture) =>
        Count is { } count ? Localization.TranslatePluralKey(TextKey, count) : Localization.TranslateKey(TextKey);

    public override string ToString() => Count is { } count ? FormattableString.Invariant($"[KeyString={TextKey},Count={count}]") : $"[KeyString={TextKey}]";
}

public sealed record RawLongString(long Number) : ILocalizedString
{
    /// <summary>
    /// N0 groups by the culture: 1234567 gives 1,234,567 in English and 1.234.567 in German.
    /// </summary>
    public string Translate(LocalizationCulture formattingCulture) => Number.ToString("N0", formattingCulture.Info);

    public override string ToString() => FormattableString.Invariant($"[RawLongString: Long={Number}]");
}

/// <summary>
/// The pattern takes part in equality, so the same number with N0 and with 0.## makes two different
/// values.
/// </summary>
public sealed record RawDoubleString(double Number, string Pattern) : ILocalizedString
{
    public string Translate(LocalizationCulture formattingCulture) => Number.ToString(Pattern, formattingCulture.Info);

    public override string ToString() => FormattableString.Invariant($"[RawDoubleString: Double={Number}, Format={Pattern}]");
}

public sealed record RawDecimalString(decimal Number, string Pattern) : ILocalizedString
{
    public string Translate(LocalizationCulture formattingCulture) => Number.ToString(Pattern, formattingCulture.Info);

    public override string ToString() => FormattableString.Invariant($"[RawDecimalString: Decimal={Number}, Format={Pattern}]");
}

public sealed record RawPercentageString(float Percent, int Decimals) : ILocalizedString
{
    /// <summary>
    /// Percent is already scaled, so 12.5 means 12.5 percent. What surrounds the number comes from
    /// the table's percentage text; with two decimals allowed it still reads 12.5, not 12.50.
    /// </summary>
    public string Translate(LocalizationCulture formattingCulture) =>
        Localization.Format(Localization.Key("percentage"), Localization.Float(Percent, Decimals, showTrailingZeroes: false))
            .Translate(formattingCulture);

    public override string ToString() => FormattableString.Invariant($"[RawPercentageString: Percentage={Percent}, Decimals={Decimals}]");
}

public sealed record RawDateTimeString(DateTime Time, string Pattern) : ILocalizedString
{
    public string Translate(LocalizationCulture formattingCulture) => Time.ToString(GetPattern(formattingCulture.LanguageType), formattingCulture.Info);

    public override string ToString() => FormattableString.Invariant($"[RawDateTimeString: DateTime={Time}, Format={Pattern}]");

    /// <summary>Eastern Asia begins with the year. Thai names of months are so long that only their short forms fit.</summary>
    private string GetPattern(LanguageType language) => language switch
    {
        LanguageType.Thai => Pattern.Replace("MMMM", "MMM"),
        LanguageType.Japanese or LanguageType.Chinese_Simplified or LanguageType.Chinese_Traditional => BeginWithYear("yyyy年M月", "d日"),
        LanguageType.Korean => BeginWithYear("yyyy년 M월", " d일"),
        _ => Pattern,
    };

    /// <summary>
    /// dd MMM yyyy H:mm becomes yyyy年M月d日 H:mm, and MMMM yyyy becomes yyyy年M月. A lone d matches
    /// neither and stays the culture's short date.
    /// </summary>
    private string BeginWithYear(string month, string day) => Pattern.Replace("dd MMM yyyy", month + day).Replace("MMMM yyyy", month);
}

public sealed record RawUppercasedString(ILocalizedString Original) : ILocalizedString
{
    /// <summary>
    /// The culture's own rules apply: in Turkish, i becomes İ. The whole text is turned, tags of an
    /// inner StylizedString included.
    /// </summary>
    public string Translate(LocalizationCulture formattingCulture) => formattingCulture.Info.TextInfo.ToUpper(Original.Translate(formattingCulture));

    public override string ToString() => $"[RawUppercasedString: LocalizedString={Original}]";
}

/// <summary>A name that stands alone begins with a capital letter, whatever it does in a sentence.</summary>
public sealed record CapitalizedString(ILocalizedString Original) : ILocalizedString
{
    /// <summary>
    /// Only the first character is turned, so a text that begins with a tag stays as it is. The
    /// length is checked first because text[0] would throw on an empty text.
    /// </summary>
    public string Translate(LocalizationCulture formattingCulture) => Original.Translate(formattingCulture) is { Length: > 0 } text
        ? formattingCulture.Info.TextInfo.ToUpper(text[0]) + text[1..]
        : "";

    public override string ToString() => $"[CapitalizedString: LocalizedString={Original}]";
}

public sealed record RawLowercasedString(ILocalizedString Original, bool IsNoun) : ILocalizedString
{
    public string Translate(LocalizationCulture formattingCulture)
    {
        var text = Original.Translate(formattingCulture);
        // In a language with CapitalNouns, Gold as a noun stays Gold; otherwise it becomes gold.
        return IsNoun && formattingCulture.HasFlag(CultureFlags.CapitalNouns) ? text : formattingCulture.Info.TextInfo.ToLower(text);
    }

    public override string ToString() => $"[RawLowercasedString: LocalizedString={Original}]";
}

/// <summary>A text between tags that change its look.</summary>
public sealed record StylizedString(ILocalizedString Original, string OpenTag, string CloseTag) : ILocalizedString
{
    /// <summary>
    /// The tags are given apart because the opening one may carry a value: color=#FF8000 is closed
    /// by color.
    /// </summary>
    public string Translate(LocalizationCulture formattingCulture) => $"<{OpenTag}>{Original.Translate(formattingCulture)}</{CloseTag}>";

    public override string ToString() => $"[StylizedString: LocalizedString={Original}, OpenTag={OpenTag}, CloseTag={CloseTag}]";
}

/// <summary>A pattern with places {0}, {1} … and what fills them.</summary>
public sealed record FormatString(ILocalizedString Pattern, params ILocalizedString[] Args) : ILocalizedString
{
    /// <summary>
    /// The arguments are strings by now, made with the given culture, so the invariant one doesn't
    /// affect them. Braces inside an argument are not read as places. A place in the pattern
    /// without an argument throws a FormatException here, when the text is shown, not when the
    /// value is made.
    /// </summary>
    public string Translate(LocalizationCulture formattingCulture) => string.Format(
        CultureInfo.InvariantCulture, Pattern.Translate(formattingCulture), [.. Args.Select(object (argument) => argument.Translate(formattingCulture))]);

    /// <summary>
    /// The equality that records generate would compare the arrays by reference; this goes through
    /// their elements in order.
    /// </summary>
    public bool Equals(FormatString? other) => other is not null && Pattern.Equals(other.Pattern) && Args.AsSpan().SequenceEqual(other.Args);

    /// <summary>
    /// Leaves out what the arguments are: equal values still get equal hashes, and Equals tells
    /// apart those that share one.
    /// </summary>
    public override int GetHashCode() => HashCode.Combine(Pattern, Args.Length);

    public override string ToString() => $"[FormatString: Format={Pattern}, Args={string.Join(';', Args.AsEnumerable())}]";
}

/// <summary>
/// An argument that translates to nothing still gets its separator, so a, nothing and b joined by a
/// comma give two commas in a row. No arguments give an empty text.
/// </summary>
public sealed record LocalizedJoin(ILocalizedString Separator, params ILocalizedString[] Args) : ILocalizedString
{
    public string Translate(LocalizationCulture formattingCulture) =>
        string.Join(Separator.Translate(formattingCulture), Args.Select(argument => argument.Translate(formattingCulture)));

    public bool Equals(LocalizedJoin? other) => other is not null && Separator.Equals(other.Separator) && Args.AsSpan().SequenceEqual(other.Args);

    public override int GetHashCode() => HashCode.Combine(Separator, Args.Length);

    public override string ToString() => $"[LocalizedJoin: Seperator={Separator}, Args={string.Join(';', Args.AsEnumerable())}]";
}
