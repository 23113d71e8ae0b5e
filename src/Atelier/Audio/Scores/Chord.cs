namespace Atelier.Audio;

/// <summary>A harmony such as "Am7" or "F/C". Tones are counted from C, 0 to 11.</summary>
internal sealed record Chord(string Name, int Bass, IReadOnlyList<int> Tones)
{
    private static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7],
        ["m"] = [0, 3, 7],
        ["6"] = [0, 4, 7, 9],
        ["m6"] = [0, 3, 7, 9],
        ["7"] = [0, 4, 7, 10],
        ["m7"] = [0, 3, 7, 10],
        ["maj7"] = [0, 4, 7, 11],
        ["dim7"] = [0, 3, 6, 9],
        ["sus4"] = [0, 5, 7],
        ["7sus4"] = [0, 5, 7, 10],
        ["add9"] = [0, 4, 7, 2],
        ["9"] = [0, 4, 7, 10, 2],
        ["m9"] = [0, 3, 7, 10, 2],
        ["maj9"] = [0, 4, 7, 11, 2],
    };

    public static Chord Parse(string name)
    {
        var parts = name.Split('/');
        var root = ParseTone(parts[0], out var used);
        if (!Kinds.TryGetValue(parts[0][used..], out var kind)) throw new FormatException($"There is no chord '{name}'.");
        return new Chord(name, parts.Length > 1 ? ParseTone(parts[1], out _) : root, [.. kind.Select(tone => (tone + root) % 12)]);
    }

    /// <summary>Reads a letter from A to G with an optional sharp (#) or flat (b).</summary>
    public static int ParseTone(string text, out int used)
    {
        var tone = text.Length > 0 ? "C D EF G A B".IndexOf(text[0]) : -1;
        if (tone < 0) throw new FormatException($"'{text}' begins with no tone.");
        used = text.Length > 1 && text[1] is '#' or 'b' ? 2 : 1;
        if (used == 2) tone += text[1] == '#' ? 1 : -1;
        return (tone + 12) % 12;
    }

    /// <summary>Reads a tone with its octave: "C4" is the middle C.</summary>
    public static int ParseKey(string text)
    {
        var tone = ParseTone(text, out var used);
        return 12 * (text[used] - '0' + 1) + tone;
    }

    public bool Has(int key) => Tones.Contains(key % 12);
}
