/*
 * Gives each UTF-16 unit of a text a level from 0 to 2. GetLevels sorts the units into kinds and
 * picks the text's own direction; ResolveNumbers, then ResolveNeutrals, rewrite the same array in
 * place until only Left, Right and the two number kinds remain, which become levels. The order
 * matters: neutrals look at neighbours whose numbers are already settled.
 */
using System.Globalization;

namespace Engine.Skia.Text;

/// <summary>
/// The direction of each letter in a text that mixes writing from left to right and from right to left, by the Unicode rules
/// without explicit embeddings: even levels run to the right, odd ones to the left.
/// </summary>
internal static class Bidi
{
    private enum Kind : byte
    {
        Left,
        Right,
        ArabicLetter,
        Number,
        ArabicNumber,
        Sign,
        Terminator,
        Separator,
        Neutral,
        Mark,
    }

    /// <param name="readsRightToLeft">How the player's language is read: a foreign name at the beginning doesn't turn a sentence around.</param>
    public static byte[] GetLevels(string text, bool readsRightToLeft, out bool isRightToLeft)
    {
        var kinds = new Kind[text.Length];
        var (hasLeft, hasRight, mixes) = (false, false, false);
        for (var i = 0; i < text.Length; i++)
        {
            kinds[i] = KindOf(text[i]);
            hasLeft |= kinds[i] == Kind.Left;
            hasRight |= kinds[i] is Kind.Right or Kind.ArabicLetter;
            mixes |= hasRight || kinds[i] == Kind.ArabicNumber;
        }

        // Without right-to-left letters this is false whatever the player reads; with them, a text
        // that has no Left letter is true for anyone. Digits count for neither side.
        isRightToLeft = hasRight && (readsRightToLeft || !hasLeft);

        var levels = new byte[text.Length];
        if (!mixes) return levels;
        var start = isRightToLeft ? Kind.Right : Kind.Left;
        ResolveNumbers(kinds, start);
        ResolveNeutrals(kinds, start);
        // Two Latin letters, a blank, two Hebrew letters, a blank and 12 give 0 0 0 1 1 1 2 2 in a
        // left-to-right text, and 2 2 1 1 1 1 2 2 in a right-to-left one.
        for (var i = 0; i < levels.Length; i++)
        {
            levels[i] = kinds[i] switch
            {
                Kind.Right => 1,
                Kind.Left => (byte)(isRightToLeft ? 2 : 0),
                _ => 2,
            };
        }

        return levels;
    }

    private static void ResolveNumbers(Kind[] kinds, Kind start)
    {
        // Marks go first, so that none stands between neighbours that later steps compare.
        var before = start;
        foreach (ref var kind in kinds.AsSpan())
        {
            if (kind == Kind.Mark) kind = before;
            before = kind;
        }

        // Needs ArabicLetter still apart from Right, so the two are merged only afterwards.
        var strong = start;
        foreach (ref var kind in kinds.AsSpan())
        {
            if (kind is Kind.Left or Kind.Right or Kind.ArabicLetter) strong = kind;
            else if (kind == Kind.Number && strong == Kind.ArabicLetter) kind = Kind.ArabicNumber;
        }

        foreach (ref var kind in kinds.AsSpan())
            if (kind == Kind.ArabicLetter) kind = Kind.Right;

        // A single character joins two numbers of one kind: 1.5 becomes three Numbers, while 1,,2
        // stays apart.
        for (var i = 1; i + 1 < kinds.Length; i++)
        {
            var joins = kinds[i - 1] == kinds[i + 1]
                && (kinds[i] is Kind.Sign or Kind.Separator && kinds[i - 1] == Kind.Number
                    || kinds[i] == Kind.Separator && kinds[i - 1] == Kind.ArabicNumber);
            if (joins) kinds[i] = kinds[i - 1];
        }

        // One pass each way, so that 5%% and $$5 are both taken in whole.
        for (var i = 1; i < kinds.Length; i++)
            if (kinds[i] == Kind.Terminator && kinds[i - 1] == Kind.Number) kinds[i] = Kind.Number;
        for (var i = kinds.Length - 2; i >= 0; i--)
            if (kinds[i] == Kind.Terminator && kinds[i + 1] == Kind.Number) kinds[i] = Kind.Number;

        // What joined no number turns neutral. A Number after a Left letter, or at the beginning
        // of a left-to-right text, becomes Left and so gets level 0 there instead of 2.
        strong = start;
        foreach (ref var kind in kinds.AsSpan())
        {
            if (kind is Kind.Sign or Kind.Separator or Kind.Terminator) kind = Kind.Neutral;
            if (kind is Kind.Left or Kind.Right) strong = kind;
            else if (kind == Kind.Number && strong == Kind.Left) kind = Kind.Left;
        }
    }

    /// <summary>Blanks and signs between two stretches of one direction belong to it, others to the text's own.</summary>
    private static void ResolveNeutrals(Kind[] kinds, Kind start)
    {
        for (var i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] != Kind.Neutral) continue;
            var end = i;
            while (end < kinds.Length && kinds[end] == Kind.Neutral) end++;
            // Numbers count as Right here: a blank between a Hebrew letter and 12 becomes Right
            // even in a left-to-right text.
            var before = i == 0 ? start : DirectionOf(kinds[i - 1]);
            var after = end == kinds.Length ? start : DirectionOf(kinds[end]);
            kinds.AsSpan(i, end - i).Fill(before == after ? before : start);
            i = end - 1;
        }
    }

    private static Kind DirectionOf(Kind kind) => kind == Kind.Left ? Kind.Left : Kind.Right;

    /// <summary>
    /// Listed characters go before the ranges, where the Arabic comma would count as a letter.
    /// </summary>
    private static Kind KindOf(char letter) => letter switch
    {
        >= '0' and <= '9' => Kind.Number,
        '+' or '-' => Kind.Sign,
        '#' or '$' or '%' or '€' or '£' or '¥' or '₺' or '₩' or '°' or '٪' => Kind.Terminator,
        ',' or '.' or '/' or ':' or '\u00A0' or '،' => Kind.Separator,
        >= '٠' and <= '٩' or '٫' or '٬' => Kind.ArabicNumber,
        >= '۰' and <= '۹' => Kind.Number,
        '\u200F' => Kind.Right,
        '\u200E' => Kind.Left,
        _ => KindByCategory(letter),
    };

    private static Kind KindByCategory(char letter)
    {
        var category = char.GetUnicodeCategory(letter);
        // Tested before the ranges, because Hebrew points and Arabic vowel signs lie within them.
        if (category == UnicodeCategory.NonSpacingMark) return Kind.Mark;
        if (letter is >= '\u0590' and < '\u0600' or >= '\uFB1D' and <= '\uFB4F') return Kind.Right;
        if (letter is >= '\u0600' and <= '\u08FF' or >= '\uFB50' and <= '\uFDFF' or >= '\uFE70' and <= '\uFEFC') return Kind.ArabicLetter;
        return category is UnicodeCategory.SpaceSeparator or UnicodeCategory.Format or UnicodeCategory.Control
            or (>= UnicodeCategory.ConnectorPunctuation and <= UnicodeCategory.OtherSymbol)
            ? Kind.Neutral
            : Kind.Left;
    }
}
