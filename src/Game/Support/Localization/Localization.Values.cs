/*
 * Builds the values from which texts are made later, and translates nothing itself. The factory
 * methods wrap a number, time, key or literal in a record that implements ILocalizedString;
 * Integer and Float then pass theirs through FormatNumber, which may set it into a pattern.
 * Format, Concat and Join both take and return such values, so they can be nested. Tables and
 * culture are first needed when a value's Translate is called.
 */
using System.Globalization;

namespace Brambleholt.Support;

public enum NumberFormatting
{
    None = 0,
    TimesX = 1,
    XTimes = 2,
    PlusX = 3,
    XPlus = 4,
    PlusPercentage = 5,
    MinusX = 6,
    XMinus = 7,
}

public enum DateFormatting
{
    Date = 0,
    DateHourMinute = 1,
    MonthYear = 2,
}

/// <summary>Makes the values that become texts.</summary>
public static partial class Localization
{
    /// <summary>For texts that speak of a thing in general: as many as nobody counts.</summary>
    public const long Many = 7;

    public static ILocalizedString LiteralEmpty { get; } = new RawLiteralString("");

    public static ILocalizedString LiteralSpace { get; } = new RawLiteralString(" ");

    public static ILocalizedString LiteralNewLine { get; } = new RawLiteralString("\n");

    public static ILocalizedString Literal(string literal) => new RawLiteralString(literal ?? throw new ArgumentNullException("value"));

    public static ILocalizedString Key(string key) => new RawKeyString(key ?? throw new ArgumentNullException(nameof(key)));

    public static ILocalizedString PluralKey(string key, long count) => new RawKeyString(key ?? throw new ArgumentNullException(nameof(key)), count);

    public static ILocalizedString Integer(long number, NumberFormatting numberFormatting = NumberFormatting.None) =>
        FormatNumber(new RawLongString(number), numberFormatting);

    /// <summary>
    /// N0 rounds to a whole number and groups the digits, so 1234.6 reads 1,235 in English.
    /// </summary>
    public static ILocalizedString Integer(double number, NumberFormatting numberFormatting = NumberFormatting.None) =>
        FormatNumber(new RawDoubleString(number, "N0"), numberFormatting);

    public static ILocalizedString Integer(decimal number, NumberFormatting numberFormatting = NumberFormatting.None) =>
        FormatNumber(new RawDecimalString(number, "N0"), numberFormatting);

    public static ILocalizedString Float(
        double number, int decimals, bool showTrailingZeroes = false, NumberFormatting numberFormatting = NumberFormatting.None) =>
        FormatNumber(new RawDoubleString(number, NumberPattern(decimals, showTrailingZeroes)), numberFormatting);

    public static ILocalizedString Float(
        decimal number, int decimals, bool showTrailingZeroes = false, NumberFormatting numberFormatting = NumberFormatting.None) =>
        FormatNumber(new RawDecimalString(number, NumberPattern(decimals, showTrailingZeroes)), numberFormatting);

    /// <summary>
    /// Takes percent as they are: the int 1 means one percent, while 1f goes to the overload below
    /// and means a hundred.
    /// </summary>
    public static ILocalizedString Percentage(int percent) => new RawPercentageString(percent, 0);

    /// <summary>1 is a hundred percent.</summary>
    public static ILocalizedString Percentage(float share, int decimals = 0) => new RawPercentageString(share * 100f, decimals);

    public static ILocalizedString Date(DateTime time, DateFormatting dateFormatting = DateFormatting.Date) =>
        new RawDateTimeString(time, FormatDate(dateFormatting));

    public static ILocalizedString TimeSpan(
        TimeSpan timeSpan, bool hidePartWhenZero = false, TimeSpanFormatting timeSpanFormatting = TimeSpanFormatting.TwoParts) =>
        new RawTimeSpanString(timeSpan, hidePartWhenZero, timeSpanFormatting);

    /// <summary>
    /// The count is used twice: it picks the plural form, days$1 before days$n, and it is the
    /// argument for {0}.
    /// </summary>
    public static ILocalizedString Days(int days) => Format(PluralKey("days", days), Integer(days));

    public static ILocalizedString Hours(int hours) => Format(PluralKey("hours", hours), Integer(hours));

    public static ILocalizedString Minutes(int minutes) => Format(PluralKey("minutes", minutes), Integer(minutes));

    /// <summary>
    /// The array is kept, not copied; changing it afterwards would change the text and what the
    /// value equals.
    /// </summary>
    public static ILocalizedString Format(ILocalizedString format, params ILocalizedString[] args) =>
        new FormatString(format ?? throw new ArgumentNullException(nameof(format)), args ?? []);

    public static ILocalizedString Format(string literal, params ILocalizedString[] args) => Format(Literal(literal), args);

    public static ILocalizedString Concat(params ILocalizedString[] args) => new LocalizedJoin(LiteralEmpty, args ?? []);

    public static ILocalizedString Join(ILocalizedString? separator, params ILocalizedString[] args) =>
        new LocalizedJoin(separator ?? LiteralEmpty, args ?? []);

    /// <summary>
    /// Compares by identity, without translating: LiteralEmpty itself counts as empty, another
    /// value that translates to nothing does not.
    /// </summary>
    public static bool IsNullOrEmpty(ILocalizedString? value) => value is null || ReferenceEquals(value, LiteralEmpty);

    /// <summary>
    /// RawDateTimeString looks for these very patterns when it puts the year first, so a change
    /// here must be made there too. The lone d is the culture's own short date.
    /// </summary>
    public static string FormatDate(DateFormatting dateFormatting) => dateFormatting switch
    {
        DateFormatting.DateHourMinute => "dd MMM yyyy H:mm",
        DateFormatting.MonthYear => "MMMM yyyy",
        _ => "d",
    };

    public static ILocalizedString FormatNumber(ILocalizedString value, NumberFormatting numberFormatting) => numberFormatting switch
    {
        NumberFormatting.TimesX => Format(Key("times_x"), value),
        NumberFormatting.XTimes => Format(Key("Xtimes"), value),
        NumberFormatting.PlusX => Format(Key("plus"), value),
        NumberFormatting.XPlus => Format("{0}+", value),
        NumberFormatting.PlusPercentage => Format(Key("plus_percentage"), value),
        NumberFormatting.MinusX => Format("-{0}", value),
        NumberFormatting.XMinus => Format("{0}-", value),
        _ => value,
    };

    /// <summary>
    /// With trailing zeroes the pattern is N2, say, which also groups digits: 1234.5 gives 1,234.50
    /// in English. Without them it is 0.## and groups nothing: 1234.5 stays 1234.5.
    /// </summary>
    private static string NumberPattern(int decimals, bool showTrailingZeroes)
    {
        // A bare N leaves the number of decimals to the culture. The other pattern has no such
        // form, so there a negative count throws.
        if (showTrailingZeroes) return decimals < 0 ? "N" : string.Create(CultureInfo.InvariantCulture, $"N{decimals}");
        ArgumentOutOfRangeException.ThrowIfNegative(decimals);
        // With no decimals this is "0.", which prints no point: 3.7 gives 4.
        return $"0.{new string('#', decimals)}";
    }
}
