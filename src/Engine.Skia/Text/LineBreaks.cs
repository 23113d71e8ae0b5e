using System.Globalization;

namespace Engine.Skia.Text;

/// <summary>
/// Where a line may end: after blanks and hyphens, nearly anywhere in Chinese and Japanese, and in Thai, which has no blanks
/// between words, at the invisible marks that a text may carry or where its spelling shows that a syllable ends. A word
/// joiner keeps a borrowed word together.
/// </summary>
internal static class LineBreaks
{
    private const string NeverFirst = "、。，．！？）」』】ー々ぁぃぅぇぉっゃゅょァィゥェォッャュョ…：；:;!?,.)%»";
    private const char WordJoiner = '\u2060';
    private const string NeverLast = "「『（【«";

    /// <summary>Whether a line may begin with the letter at an index.</summary>
    public static bool IsAllowed(string text, int index)
    {
        var (before, after) = (text[index - 1], text[index]);
        if (after == ' ' || before == WordJoiner || after == WordJoiner || NeverFirst.Contains(after) || NeverLast.Contains(before)) return false;
        if (before is ' ' or '\u200B' or '-' or '\n') return true;
        if (char.IsDigit(before) && char.IsDigit(after)) return false;
        if (IsIdeographic(before) || IsIdeographic(after)) return true;
        return IsThai(before) && IsThai(after) && (BeginsThaiSyllable(after) || EndsThaiSyllable(before) && index + 1 < text.Length && IsMark(text[index + 1]));
    }

    /// <summary>
    /// Whether a line that begins here tears a Japanese phrase apart: one ends with its kana, and the next begins with another
    /// kind of letter.
    /// </summary>
    public static bool TearsPhrase(string text, int index)
    {
        var (before, after) = (text[index - 1], text[index]);
        return (IsIdeographic(before) || IsIdeographic(after)) && !char.IsPunctuation(before) && before is not (' ' or '\u200B' or '\n')
            && (IsHiragana(after) || !IsHiragana(before));
    }

    /// <summary>Whether a word too long for any line may be cut here: never between a letter and its marks.</summary>
    public static bool CanCut(string text, int index) => !IsMark(text[index]) && text[index - 1] != WordJoiner && !char.IsLowSurrogate(text[index]) && text[index] != ' ';

    public static bool IsIdeographic(char letter) =>
        letter is >= '\u2E80' and <= '\u9FFF' or >= '\uF900' and <= '\uFAFF' or >= '\uFF00' and <= '\uFFEF';

    private static bool IsHiragana(char letter) => letter is >= '\u3041' and <= '\u309F';

    private static bool IsThai(char letter) => letter is >= '\u0E00' and <= '\u0E7F';

    /// <summary>Vowels that are written ahead of their consonant.</summary>
    private static bool BeginsThaiSyllable(char letter) => letter is >= '\u0E40' and <= '\u0E44';

    /// <summary>The short a, the silencing mark, the sign of repetition.</summary>
    private static bool EndsThaiSyllable(char letter) => letter is '\u0E30' or '\u0E4C' or '\u0E46';

    private static bool IsMark(char letter) =>
        char.GetUnicodeCategory(letter) is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark || letter is '\u0E33' or '\u200D';
}
