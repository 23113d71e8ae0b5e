/*
 * Finds a parser for a requested type and runs it on a text. Simple types are in the table from
 * the start; nullables, enums, pairs and ranges get a parser from MakeParser at first use, which
 * calls back into Parse for the inner types. ParseList cuts a bracketed text into items and sends
 * each through the same way. The Parse methods throw on bad input, while the Try methods turn the
 * exception into a message.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;

namespace Brambleholt.Data;

/// <summary>
/// Turns a text of the balance data into a value. Lists stand in brackets: "[a,b]"; where the items hold commas themselves
/// (amounts, pairs) "|" parts them: "[Cash,100|Gold,5]".
/// </summary>
public static class PropertiesParser
{
    public const char DefaultArraySeparator = ',';
    public const char ObjectArraySeparator = '|';
    public const char KeyValuePairSeparator = ',';
    public const char RangeSeparator = '~';

    /// <summary>
    /// Takes "1,000" as 1000 and "5-" as -5, but no exponent. For int and long, "5.0" passes and
    /// "5.5" throws.
    /// </summary>
    private const NumberStyles Number =
        NumberStyles.AllowLeadingWhite | NumberStyles.AllowTrailingWhite | NumberStyles.AllowLeadingSign | NumberStyles.AllowTrailingSign
        | NumberStyles.AllowDecimalPoint | NumberStyles.AllowThousands;

    /// <summary>
    /// Grows as types are asked for, so the checks in MakeParser run once for a type rather than at
    /// each value. A type that is not supported throws and leaves no entry.
    /// </summary>
    private static readonly ConcurrentDictionary<Type, Func<string, object>> Parsers = new(new Dictionary<Type, Func<string, object>>
    {
        [typeof(string)] = static text => text,
        [typeof(bool)] = static text => bool.Parse(text),
        [typeof(int)] = static text => int.Parse(text, Number, CultureInfo.InvariantCulture),
        [typeof(long)] = static text => long.Parse(text, Number, CultureInfo.InvariantCulture),
        [typeof(double)] = static text => double.Parse(text, Number, CultureInfo.InvariantCulture),
        [typeof(float)] = static text => float.Parse(text, Number, CultureInfo.InvariantCulture),
        [typeof(decimal)] = static text => decimal.Parse(text, Number, CultureInfo.InvariantCulture),
        [typeof(DateTime)] = static text => DateTime.Parse(text, CultureInfo.InvariantCulture),
        [typeof(Currencies)] = static text => Currencies.Parse(text),
        [typeof(Currency)] = static text => Currency.Parse(text),
    });

    public static T Parse<T>(string valueString) => (T)Parse(typeof(T), valueString);

    public static object Parse(Type parseType, string valueString) => Parsers.GetOrAdd(parseType, MakeParser)(valueString);

    public static bool TryParse<T>(string valueString, out string? error, out T? value) => Try(() => Parse<T>(valueString), out error, out value);

    /// <summary>
    /// The item type picks the separator. Ranges keep the comma because "~" stands inside them:
    /// "[1~3,5]" gives 1~3 and 5~5.
    /// </summary>
    public static IReadOnlyList<T> ParseList<T>(string valueString) => ParseList(valueString, Parse<T>, GetListSeparator(typeof(T)));

    public static IReadOnlyList<T> ParseList<T>(string valueString, Func<string, T> parse, char separator) =>
        [.. ParseStringList(valueString, separator).Select(item => parse(item.Trim()))];

    public static bool TryParseList<T>(string valueString, out string? error, out IReadOnlyList<T>? value) =>
        Try(() => ParseList<T>(valueString), out error, out value);

    /// <summary>The texts between the first "[" and the last "]".</summary>
    public static string[] ParseStringList(string valueString, char separator)
    {
        var start = valueString.IndexOf('[');
        var end = valueString.LastIndexOf(']');
        // Covers a missing bracket on either side, as an absent "]" gives -1, and a "]" that comes
        // before the "[".
        if (start < 0 || end < start) throw new FormatException($"Unable to parse array: {valueString}");
        // Empty pieces are dropped, so "[]" is an empty list and "[a,,b]" has two items.
        return valueString[(start + 1)..end].Split(separator, StringSplitOptions.RemoveEmptyEntries);
    }

    public static char GetListSeparator(Type type) =>
        type == typeof(Currencies) || type == typeof(Currency) || IsGeneric(type, typeof(KeyValuePair<,>))
            ? ObjectArraySeparator
            : DefaultArraySeparator;

    private static Func<string, object> MakeParser(Type type)
    {
        // The boxed inner value can be cast to the nullable type, so no wrapping is needed. No
        // text stands for null here.
        if (Nullable.GetUnderlyingType(type) is { } present) return text => Parse(present, text);
        if (type.IsEnum) return text => Enum.Parse(type, text, ignoreCase: true);
        if (IsGeneric(type, typeof(KeyValuePair<,>))) return text => ParseParts(type, text, KeyValuePairSeparator, mayRepeat: false);
        if (IsGeneric(type, typeof(Range<>))) return text => ParseParts(type, text, RangeSeparator, mayRepeat: true);
        throw new NotSupportedException($"Cannot parse property to type: {type.GetFriendlyName()}");
    }

    private static object ParseParts(Type type, string text, char separator, bool mayRepeat)
    {
        var pieces = text.Split(separator, StringSplitOptions.RemoveEmptyEntries);
        var arguments = type.GenericTypeArguments;
        // A range may be a single value: "5" becomes 5~5. A pair has no such short form and fails
        // the check below.
        if (pieces.Length == 1 && mayRepeat) pieces = [pieces[0], pieces[0]];
        if (pieces.Length != 2)
            throw new InvalidCastException($"Cannot parse '{text}' into a '{type.GetFriendlyName()}'");
        // A pair has two type arguments, so "Cash,100" is read as key and value each by its own
        // type. A range has one, which is first and last at once and serves both ends.
        return Activator.CreateInstance(type, Parse(arguments[0], pieces[0]), Parse(arguments[^1], pieces[1]))!;
    }

    private static bool IsGeneric(Type type, Type definition) => type.IsGenericType && type.GetGenericTypeDefinition() == definition;

    private static bool Try<T>(Func<T> parse, out string? error, out T? value)
    {
        try
        {
            value = parse();
            error = null;
            return true;
        }
        catch (Exception exception)
        {
            value = default;
            // Activator.CreateInstance wraps what a constructor throws, so the inner message is
            // the one that tells the cause.
            error = (exception as TargetInvocationException)?.InnerException?.Message ?? exception.Message;
            return false;
        }
    }
}
