/*
 * Hands each setting to output.Set with its file and line, its key prefixed by the last "[path]"
 * read.
 */
namespace Balance.Records;

/// <summary>Sections that are written by hand: "key = value" lines, under a path given once as "[path]".</summary>
internal static class Settings
{
    public static void Write(Output output, string file)
    {
        var path = "";
        var number = 0;
        foreach (var raw in File.ReadLines(file))
        {
            // Counted before anything is skipped, so that errors name the line an editor shows.
            number++;
            var line = raw.Trim();
            if (line.Length == 0 || line[0] == '#') continue;
            if (line[0] == '[' && line[^1] == ']')
            {
                path = line[1..^1];
                output.NameSource(file, number);
                continue;
            }

            // Only the first '=' divides, so a value may contain more of them.
            var equals = line.IndexOf('=');
            if (equals < 0) throw new SourceException(file, number, $"'{line}' sets nothing.");
            output.Set(file, number, $"{path}.{line[..equals].Trim()}", line[(equals + 1)..].Trim());
        }
    }
}
