/*
 * Lets values be built by chaining calls on texts, numbers and other localized values, without
 * translating anything yet. When the value is shown, the wrappers work from the inside out, so the
 * order of the calls shows in the text. Settle letter case before adding a style: the case
 * wrappers see the finished inner text, tags included.
 */
using System.Globalization;

namespace Brambleholt.Support;

/// <summary>The same values, written from the other end.</summary>
public static class LocalizationExtensions
{
    public static ILocalizedString ToLocalizedLiteral(this string text) => Localization.Literal(text);

    public static ILocalizedString ToLocalizedInteger(this int number, NumberFormatting formatting = NumberFormatting.None) =>
        Localization.Integer(number, formatting);

    public static ILocalizedString ToLocalizedInteger(this long number, NumberFormatting formatting = NumberFormatting.None) =>
        Localization.Integer(number, formatting);

    public static ILocalizedString ToLocalizedTimeSpan(
        this TimeSpan span, bool hidePartWhenZero = false, TimeSpanFormatting formatting = TimeSpanFormatting.TwoParts) =>
        Localization.TimeSpan(span, hidePartWhenZero, formatting);

    /// <inheritdoc cref="CapitalizedString"/>
    public static ILocalizedString ToCapital(this ILocalizedString original) => new CapitalizedString(original);

    public static ILocalizedString ToUpper(this ILocalizedString original) => new RawUppercasedString(original);

    public static ILocalizedString ToLower(this ILocalizedString original, bool isNoun = false) => new RawLowercasedString(original, isNoun);

    public static ILocalizedString Bold(this ILocalizedString original) => new StylizedString(original, "b", "b");

    public static ILocalizedString Italic(this ILocalizedString original) => new StylizedString(original, "i", "i");

    public static ILocalizedString Colored(this ILocalizedString original, Color color)
    {
        // X2 writes two hexadecimal digits, so 10 becomes 0A and the parts keep their places. The
        // opening tag carries the value, the closing one only the name.
        var bytes = color.ToColor8();
        return new StylizedString(original, $"color=#{bytes.R:X2}{bytes.G:X2}{bytes.B:X2}", "color");
    }

    public static ILocalizedString FontSize(this ILocalizedString original, int fontSize) =>
        new StylizedString(original, string.Create(CultureInfo.InvariantCulture, $"size={fontSize}"), "size");

    /// <summary>"x2 - x5"; a single time is only mentioned when asked for.</summary>
    public static ILocalizedString ToLocalizedString(this Range<int> range, bool showOne)
    {
        // Without showOne, 1 to 1 gives the shared LiteralEmpty, which IsNullOrEmpty recognises; 3
        // to 3 gives the single form, and 1 to 3 gives both ends.
        if (range.AreEqual() && !showOne && range.Maximum == 1) return Localization.LiteralEmpty;
        var most = Localization.Format(Localization.Key("Xtimes"), Localization.Integer(range.Maximum));
        return range.AreEqual()
            ? most
            : Localization.Format("{0} - {1}", Localization.Format(Localization.Key("Xtimes"), Localization.Integer(range.Minimum)), most);
    }
}
