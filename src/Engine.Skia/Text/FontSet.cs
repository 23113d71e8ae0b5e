using System.Text;
using SkiaSharp;

namespace Engine.Skia.Text;

/// <summary>
/// The game's fonts in the order of preference, and the system's for what none of them has. A face is chosen for a whole
/// word, if any has all of it: letters of two fonts in one word look like a mistake.
/// </summary>
internal sealed class FontSet(IReadOnlyList<string> files, FontLibrary library)
{
    private readonly Dictionary<int, Face?> _systemFaces = [];
    private readonly Dictionary<string, Face> _systemFacesByName = [];

    /// <summary>Letters without a look of their own, which any font will do for.</summary>
    public static bool IsInvisible(int codePoint) =>
        codePoint is '\n' or 0xAD or >= 0x200B and <= 0x200F or >= 0xFE00 and <= 0xFE0F or >= 0x2060 and <= 0x2069;

    /// <param name="length">How much of the word's beginning is written with it.</param>
    public Face Choose(ReadOnlySpan<char> word, out int length)
    {
        (Face? longest, length) = (null, 0);
        foreach (var file in files)
        {
            if (library.Load(file) is not { } face) continue;
            var covered = CountCovered(face, word);
            if (longest is null || covered > length) (longest, length) = (face, covered);
            if (length == word.Length) return longest;
        }

        foreach (var letter in word.EnumerateRunes())
        {
            if (IsInvisible(letter.Value) || IsInOurs(letter.Value) || FindInSystem(letter.Value) is not { } face) continue;
            length = word.Length;
            return face;
        }

        // What nobody has is shown as the box that says so.
        if (length == 0) length = word.Length;
        return longest ?? library.SystemFace;
    }

    private bool IsInOurs(int codePoint)
    {
        foreach (var file in files)
            if (library.Load(file)?.Has(codePoint) == true) return true;
        return false;
    }

    private static int CountCovered(Face face, ReadOnlySpan<char> word)
    {
        var covered = 0;
        foreach (var letter in word.EnumerateRunes())
        {
            if (!IsInvisible(letter.Value) && !face.Has(letter.Value)) break;
            covered += letter.Utf16SequenceLength;
        }

        return covered;
    }

    private Face? FindInSystem(int codePoint)
    {
        if (_systemFaces.TryGetValue(codePoint, out var face)) return face;
        if (SKFontManager.Default.MatchCharacter(null, SKFontStyle.Bold, null, codePoint) is { } typeface
            && !_systemFacesByName.TryGetValue(typeface.FamilyName, out face))
        {
            _systemFacesByName[typeface.FamilyName] = face = new Face(typeface);
        }

        return _systemFaces[codePoint] = face;
    }
}
