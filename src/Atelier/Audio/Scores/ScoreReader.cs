using System.Globalization;

namespace Atelier.Audio;

/// <summary>
/// Reads songs from text. A section lists the chords of its bars and a line for each part that plays; a line with fewer
/// bars is repeated, one with a plus goes on, and "%" stands for the bar before. The tokens of a bar share it evenly: "-" holds,
/// "." rests, and beyond that
/// <list type="bullet">
/// <item>melody: 1 to 7 are steps of the scale; ' and , an octave up and down; # and b half a step</item>
/// <item>chords: x all tones at once, digits single ones from the lowest</item>
/// <item>strum: d down, u up, x muted</item>
/// <item>bass: r root, 3 5 7 tones of the chord, 8 the octave, a on the way to the next root</item>
/// <item>drum: x hit, X accent, o hardly touched</item>
/// </list>
/// </summary>
internal sealed class ScoreReader
{
    private readonly Dictionary<string, Part> _parts = [];
    private readonly Dictionary<string, Draft> _drafts = [];
    private Draft? _current;
    private Score _score = new("", []);

    private ScoreReader()
    {
    }

    public static Score Read(string text)
    {
        var reader = new ScoreReader();
        var number = 0;
        foreach (var line in text.Split('\n'))
        {
            number++;
            var content = line.Split("//")[0].Trim();
            if (content.Length == 0) continue;
            try
            {
                reader.ReadLine(content);
            }
            catch (Exception exception)
                when (exception is FormatException or ArgumentException or KeyNotFoundException or IndexOutOfRangeException)
            {
                throw new FormatException($"Line {number} of the song '{reader._score.Title}': {exception.Message}", exception);
            }
        }

        return reader._score;
    }

    private void ReadLine(string line)
    {
        var end = line.IndexOf(' ');
        var (head, rest) = end < 0 ? (line, "") : (line[..end], line[end..].Trim());
        var words = new Words(rest);
        switch (head)
        {
            case "song":
                _score = _score with { Title = rest };
                break;
            case "key":
                _score = _score with { Key = Chord.ParseTone(rest, out _) };
                break;
            case "tempo":
                ReadTempo(words);
                break;
            case "part":
                _parts[words[0]] = new Part(
                    words[0], words[1], Enum.Parse<PartKind>(words[2], ignoreCase: true), (int)words.Get("octave", 5f),
                    words.Get("volume", -6f), words.Get("pan", 0f), words.Get("room", 0.2f));
                break;
            case "section":
                _current = words.Count > 1 && !words[1].Contains('=') ? new Draft(_drafts[words[1]]) : new Draft();
                (_current.Loudness, _current.Slowing) = (words.Get("loudness", 0f), words.Get("slowing", 1f));
                _drafts[words[0]] = _current;
                break;
            case "form":
                _score = _score with { Sections = [.. words.Select(name => _drafts[name].Finish(name))] };
                break;
            case "chords":
                Current.Bars = [.. SplitBars(rest).Select(static bar => bar.Select(Chord.Parse).ToArray())];
                break;
            case ['+', .. var name]:
                Current.Lines[_parts[name]] = [.. Current.Lines[_parts[name]], .. SplitBars(rest)];
                break;
            default:
                Current.Lines[_parts[head]] = [.. SplitBars(rest)];
                break;
        }
    }

    private Draft Current => _current ?? throw new FormatException("No section has begun.");

    private void ReadTempo(Words words) => _score = _score with
    {
        Tempo = float.Parse(words[0], CultureInfo.InvariantCulture),
        Beats = (int)words.Get("beats", 4f),
        Swing = words.Get("swing", 0.5f),
        Shift = (int)words.Get("shift", 0f),
        Room = words.Get("room", 1.8f),
        Echo = words.Get("echo", 0f),
        Tail = words.Get("tail", 3.5f),
        Seed = (uint)words.Get("seed", 1f),
        Loops = words.Contains("loop"),
    };

    private static List<string[]> SplitBars(string text)
    {
        var bars = new List<string[]>();
        foreach (var bar in text.Split('|', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
            bars.Add(bar == "%" ? bars[^1] : bar.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        return bars;
    }

    private sealed class Words(string text) : List<string>(text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
    {
        public float Get(string name, float otherwise)
        {
            var word = Find(word => word.StartsWith(name + '=', StringComparison.Ordinal));
            return word is null ? otherwise : float.Parse(word.AsSpan(name.Length + 1), CultureInfo.InvariantCulture);
        }
    }

    private sealed class Draft
    {
        public Draft()
        {
        }

        public Draft(Draft model)
        {
            Bars = model.Bars;
            foreach (var (part, line) in model.Lines) Lines[part] = line;
        }

        public IReadOnlyList<Chord[]> Bars { get; set; } = [];

        public Dictionary<Part, IReadOnlyList<string[]>> Lines { get; } = [];

        public float Loudness { get; set; }

        public float Slowing { get; set; }

        public Section Finish(string name) => new(name, Bars, Lines, Loudness, Slowing);
    }
}
