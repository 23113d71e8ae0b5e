namespace Engine.Skia.Text;

/// <summary>
/// Where a line may end: after blanks and hyphens, nearly anywhere in Chinese and Japanese, and in Thai, which has no blanks
/// between words, at the invisible marks that our texts carry or before a vowel that is written ahead of its consonant.
/// </summary>
internal static class LineBreaks
{
    private const string NeverFirst = "、。，．！？）」』】ー々ぁぃぅぇぉっゃゅょァィゥェォッャュョ…：；!?,.)%";
    private const string NeverLast = "「『（【";

    /// <summary>Whether a line may begin with the letter at an index.</summary>
    public static bool IsAllowed(string text, int index)
    {
        var (before, after) = (text[index - 1], text[index]);
        if (after == ' ') return false;
        if (before is ' ' or '\u200B' or '-' or '\n') return true;
        if (IsIdeographic(before) || IsIdeographic(after)) return !NeverFirst.Contains(after) && !NeverLast.Contains(before);
        return before is >= '\u0E00' and <= '\u0E7F' && after is >= '\u0E40' and <= '\u0E44';
    }

    public static bool IsIdeographic(char letter) =>
        letter is >= '\u2E80' and <= '\u9FFF' or >= '\uF900' and <= '\uFAFF' or >= '\uFF00' and <= '\uFFEF';
}
