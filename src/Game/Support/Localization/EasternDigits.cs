namespace Brambleholt.Support;

/// <summary>Writes a text's numbers in the forms of its script, but leaves markup alone, and codes of Latin letters and digits.</summary>
internal static class EasternDigits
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
                while (i + 1 < letters.Length && char.IsAsciiLetterOrDigit(letters[i + 1])) i++;
                var word = letters[start..(i + 1)];
                if (word.ContainsAnyExceptInRange('0', '9')) continue;
                foreach (ref var digit in word) digit = (char)(source.zero + digit - '0');
            }
        });
    }
}
