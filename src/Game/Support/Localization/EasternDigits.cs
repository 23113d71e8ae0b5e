using System.Text;

namespace Brambleholt.Support;

/// <summary>
/// Writes a text's numbers in the forms of its script. Markup stays as it is, and what people copy: codes of Latin letters and
/// digits, and addresses of computers.
/// </summary>
public static class EasternDigits
{
    public static string Replace(string text, char zero)
    {
        if (!text.AsSpan().ContainsAnyInRange('0', '9')) return text;
        return string.Create(text.Length, (text, zero), static (letters, source) =>
        {
            source.text.CopyTo(letters);
            var inTag = false;
            for (var i = 0; i < letters.Length; i++)
            {
                inTag = letters[i] == '<' || inTag && letters[i] != '>';
                if (inTag || !char.IsAsciiLetterOrDigit(letters[i])) continue;
                var start = i;
                while (i + 1 < letters.Length && (char.IsAsciiLetterOrDigit(letters[i + 1]) || IsInnerDot(letters, i + 1))) i++;
                var word = letters[start..(i + 1)];
                if (word.Count('.') > 1 || word.ContainsAnyExcept("0123456789.")) continue;
                foreach (ref var digit in word)
                    if (digit != '.') digit = (char)(source.zero + digit - '0');
            }
        });
    }

    /// <summary>Whoever writes with other digits types them, too, where a computer expects the common ones.</summary>
    public static string Undo(string text) => Ascii.IsValid(text)
        ? text
        : string.Concat(text.Select(static letter => char.IsDigit(letter) ? (char)('0' + (int)char.GetNumericValue(letter)) : letter));

    private static bool IsInnerDot(ReadOnlySpan<char> letters, int at) =>
        letters[at] == '.' && at + 1 < letters.Length && char.IsAsciiLetterOrDigit(letters[at + 1]);
}
