/*
 * Reads JSON by recursive descent over a span: TryRead looks at the first character and hands over
 * to the method for that kind, and maps and lists call TryRead again for their items. The methods
 * share the unread rest of the text, which each shortens by what it has used, and the depth of
 * open brackets. A false result travels up through all callers and ends the reading. The
 * wholeNumbers switch changes both where a number ends and what type it gets.
 */
using System.Globalization;
using System.Text;

namespace Brambleholt.Data;

/// <summary>
/// Reads JSON into maps, lists, texts, numbers, flags and nulls: the kinds that a save can hold. Superfluous commas and
/// whatever follows the document are let pass; anything else that is wrong refuses the whole of it, without an exception.
/// </summary>
/// <param name="wholeNumbers">Numbers without point or exponent are read as integers, and unreadable ones as nought.</param>
internal ref struct JsonReader(ReadOnlySpan<char> text, bool wholeNumbers)
{
    /// <summary>A document of brackets only must not exhaust the stack.</summary>
    private const int DeepestNesting = 256;

    private const string Blanks = " \t\n\r";
    private const string WordBreak = " \t\n\r{}[],:\"";

    /// <summary>
    /// Begins at the next unread character. Nothing moves it back, so one reader serves for one
    /// document.
    /// </summary>
    private ReadOnlySpan<char> _rest = text;
    private int _depth;

    public bool TryRead(out object? value)
    {
        // Callers must go by the result: after a failure the value may still hold an empty text, a
        // nought or a flag.
        value = null;
        _rest = _rest.TrimStart(Blanks);
        if (_rest.IsEmpty) return false;
        switch (_rest[0])
        {
            case '{': return TryReadMap(out value);
            case '[': return TryReadList(out value);
            case '"':
                var isRead = TryReadText(out var text);
                value = text;
                return isRead;
            case '-' or (>= '0' and <= '9'): return TryReadNumber(out value);
            case 't': return TryReadWord("true", true, out value);
            case 'f': return TryReadWord("false", false, out value);
            case 'n': return TryReadWord("null", null, out value);
            default: return false;
        }
    }

    private bool TryReadMap(out object? value)
    {
        value = null;
        // Counts brackets open at the same time, so 256 levels pass and the 257th is refused.
        // Lists side by side don't add up, since each lowers the count when it closes.
        if (++_depth > DeepestNesting) return false;
        var map = new Dictionary<string, object?>(StringComparer.Ordinal);
        Skip(1);
        while (!TryTake('}'))
        {
            if (!TryReadText(out var key)) return false;
            _rest = _rest.TrimStart(Blanks);
            if (!_rest.StartsWith(':')) return false;
            Skip(1);
            if (!TryRead(out var item)) return false;
            // A key that comes twice keeps its last value.
            map[key] = item;
        }

        // Lowered only on success; a failure gives up the whole document, so the count no longer
        // matters.
        _depth--;
        value = map;
        return true;
    }

    private bool TryReadList(out object? value)
    {
        value = null;
        if (++_depth > DeepestNesting) return false;
        var list = new List<object?>();
        Skip(1);
        while (!TryTake(']'))
        {
            if (!TryRead(out var item)) return false;
            list.Add(item);
        }

        _depth--;
        value = list;
        return true;
    }

    private bool TryReadText(out string text)
    {
        text = "";
        if (!_rest.StartsWith('"')) return false;
        Skip(1);
        // A text without a backslash before its closing quote is cut out in one piece, and no
        // builder is needed.
        var end = _rest.IndexOfAny('"', '\\');
        if (end < 0) return false;
        if (_rest[end] == '"')
        {
            text = _rest[..end].ToString();
            Skip(end + 1);
            return true;
        }

        var builder = new StringBuilder();
        // Starts at the backslash already found. Each round copies the plain stretch before the
        // mark, then ends at a quote or reads an escape. An escaped quote is used up by
        // TryReadEscape, so the next search begins behind it. No further mark means that the
        // closing quote is missing.
        for (; end >= 0; end = _rest.IndexOfAny('"', '\\'))
        {
            builder.Append(_rest[..end]);
            var isEnd = _rest[end] == '"';
            Skip(end + 1);
            if (isEnd)
            {
                text = builder.ToString();
                return true;
            }

            if (!TryReadEscape(builder)) return false;
        }

        return false;
    }

    private bool TryReadEscape(StringBuilder builder)
    {
        if (_rest.IsEmpty) return false;
        var letter = _rest[0];
        Skip(1);
        switch (letter)
        {
            case '"' or '\\' or '/': builder.Append(letter); break;
            case 'b': builder.Append('\b'); break;
            case 'f': builder.Append('\f'); break;
            case 'n': builder.Append('\n'); break;
            case 'r': builder.Append('\r'); break;
            case 't': builder.Append('\t'); break;
            case 'u':
                if (_rest.Length < 4 || !ushort.TryParse(_rest[..4], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var code))
                    return false;
                builder.Append((char)code);
                Skip(4);
                break;
        }

        return true;
    }

    private bool TryReadNumber(out object? value)
    {
        // With wholeNumbers the word runs to the next blank, bracket, comma, colon or quote, so
        // "12abc" is one unreadable word. Without it the word ends at the first character that no
        // number has, so 12 is read and "abc" is left.
        var end = wholeNumbers ? _rest.IndexOfAny(WordBreak) : _rest.IndexOfAnyExcept("0123456789+-.eE");
        var word = end < 0 ? _rest : _rest[..end];
        Skip(word.Length);
        if (wholeNumbers && word.IndexOfAny('.', 'e', 'E') < 0)
        {
            // The result is not checked because a failed TryParse leaves 0, the value wanted for
            // unreadable numbers. That includes integers too large for a long.
            long.TryParse(word, NumberStyles.Integer, CultureInfo.InvariantCulture, out var integer);
            value = integer;
            return true;
        }

        var isNumber = double.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number);
        value = number;
        // "5.0" and "1e3" arrive here in both modes and become doubles. A word that can't be read
        // fails only without wholeNumbers; with it, the 0 left by TryParse stands.
        return isNumber || wholeNumbers;
    }

    private bool TryReadWord(string word, object? meaning, out object? value)
    {
        value = meaning;
        if (!_rest.StartsWith(word)) return false;
        Skip(word.Length);
        return true;
    }

    /// <summary>Passes over commas and blanks, and over the closing bracket if it comes next.</summary>
    private bool TryTake(char bracket)
    {
        // Commas are passed like blanks, so "[1,,2,]" gives two items. On a false result they are
        // already skipped, and the next item or key can be read straight away.
        _rest = _rest.TrimStart(" \t\n\r,");
        if (!_rest.StartsWith(bracket)) return false;
        Skip(1);
        return true;
    }

    /// <summary>
    /// Slicing throws if fewer characters are left, so callers must first have seen that many.
    /// </summary>
    private void Skip(int count) => _rest = _rest[count..];
}
