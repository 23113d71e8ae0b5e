namespace Brambleholt.Support;

/// <summary>Writes a text's digits in the forms of its script, but leaves those inside markup alone.</summary>
internal static class EasternDigits
{
    public static string Replace(string text, char zero)
    {
        if (!text.AsSpan().ContainsAnyInRange('0', '9')) return text;
        return string.Create(text.Length, (text, zero), static (letters, source) =>
        {
            var inTag = false;
            for (var i = 0; i < letters.Length; i++)
            {
                var letter = source.text[i];
                inTag = letter == '<' || inTag && letter != '>';
                letters[i] = !inTag && char.IsAsciiDigit(letter) ? (char)(source.zero + letter - '0') : letter;
            }
        });
    }
}
