/*
 * Turns JSON text into plain objects and back again. Decoding hands the text to JsonReader and
 * drops whatever it produced if reading failed. Encoding walks the tree recursively, with TryWrite
 * choosing the form by runtime type and the map and list writers calling it again for each child.
 * All of them append to one builder, and a false from any depth travels up and makes Encode
 * discard the partial text.
 */
using System.Collections;
using System.Globalization;
using System.Text;

namespace Brambleholt.Data;

/// <summary>JSON in which every number is a floating one, as its inventors have it; and the way back to text.</summary>
public static class JsonTool
{
    private const int BuilderCapacity = 2000;

    /// <summary>
    /// Null here may mean no text or unreadable text; only the overload with the flag tells them
    /// apart.
    /// </summary>
    public static object? Decode(string? json) => Decode(json, out _);

    /// <summary>No text at all is a success without a value.</summary>
    public static object? Decode(string? json, out bool success)
    {
        object? value = null;
        success = json is null || new JsonReader(json, wholeNumbers: false).TryRead(out value);
        return success ? value : null;
    }

    /// <summary>None when the tree holds something that JSON has no word for.</summary>
    public static string? Encode(object? value)
    {
        var builder = new StringBuilder(BuilderCapacity);
        return TryWrite(builder, value) ? builder.ToString() : null;
    }

    private static bool TryWrite(StringBuilder builder, object? value)
    {
        switch (value)
        {
            case null: builder.Append("null"); return true;
            case bool flag: builder.Append(flag ? "true" : "false"); return true;
            case string text: WriteText(builder, text); return true;
            case IDictionary map: return TryWriteMap(builder, map);
            case IList list: return TryWriteList(builder, list);
            // The range of type codes takes in the integers, floats and decimal, and enums through
            // their underlying type, but leaves out char, which ends as a failure. Going through
            // double costs large integers their last digits: 2^53 + 1 is written as 2^53.
            case IConvertible number when number.GetTypeCode() is >= TypeCode.SByte and <= TypeCode.Decimal:
                var floating = number.ToDouble(CultureInfo.InvariantCulture);
                builder.Append(CultureInfo.InvariantCulture, $"{floating:R}");
                // NaN and the infinities are already appended by now, which does no harm because
                // false makes Encode throw the text away.
                return double.IsFinite(floating);
            default: return false;
        }
    }

    private static bool TryWriteMap(StringBuilder builder, IDictionary map)
    {
        // The first separator is the opening brace itself, so two members give {"a":1, "b":2}. An
        // empty map never enters the loop, hence the whole "{}" at the end.
        var separator = "{";
        foreach (DictionaryEntry member in map)
        {
            builder.Append(separator);
            separator = ", ";
            WriteText(builder, member.Key.ToString()!);
            builder.Append(':');
            if (!TryWrite(builder, member.Value)) return false;
        }

        builder.Append(map.Count == 0 ? "{}" : "}");
        return true;
    }

    private static bool TryWriteList(StringBuilder builder, IList list)
    {
        builder.Append('[');
        for (var i = 0; i < list.Count; i++)
        {
            if (i > 0) builder.Append(", ");
            if (!TryWrite(builder, list[i])) return false;
        }

        builder.Append(']');
        return true;
    }

    private static void WriteText(StringBuilder builder, string text)
    {
        builder.Append('"');
        foreach (var letter in text)
        {
            switch (letter)
            {
                // Must come before the printable range, which also contains both characters.
                case '"' or '\\': builder.Append('\\').Append(letter); break;
                case '\b': builder.Append(@"\b"); break;
                case '\t': builder.Append(@"\t"); break;
                case '\n': builder.Append(@"\n"); break;
                case '\f': builder.Append(@"\f"); break;
                case '\r': builder.Append(@"\r"); break;
                case >= ' ' and <= '~': builder.Append(letter); break;
                default: builder.Append(CultureInfo.InvariantCulture, $"\\u{(int)letter:x4}"); break;
            }
        }

        builder.Append('"');
    }
}
