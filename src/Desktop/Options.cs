/*
 * Turns the words of the command line into one immutable record of settings. Parse starts from the
 * defaults in the property initializers and makes a changed copy for each pair of option and
 * value, while ParseTime and ParseSize read the two values that have a form of their own. An
 * unknown option, a missing value or a malformed time or size throws a FormatException, which
 * Program prints together with Help before it takes the park.
 */
using System.Globalization;

namespace Brambleholt.Desktop;

/// <summary>What the command line asks for.</summary>
internal sealed record Options
{
    public const string Help = """
        brambleholt                the game, with the park that was left last
          --save FOLDER            keeps the park in another folder
          --size 1920x1080         the window's size at the start
          --script FILE            plays by itself: ./drive --help tells the language
          --time 2030-05-01T10:00  the date on which a script begins (UTC)
          --introduction no        whoever knows the game begins a new park without being shown around
          --addresses FILE         takes the publisher's addresses from there instead of content/publisher.txt
          --keep-running yes       goes on after an exception instead of saving and ending
        """;

    public string SaveFolder { get; private init; } = Path.Combine(LocalData, "Brambleholt");

    /// <summary>
    /// For what can be made anew at any time: the computer's own place for such things, so that whoever copies his park copies only that.
    /// A park that is kept elsewhere has its own.
    /// </summary>
    public string CacheFolder { get; private init; } = OperatingSystem.IsWindows()
        ? Path.Combine(LocalData, "Brambleholt Cache")
        : OperatingSystem.IsMacOS() ? Path.Combine(Home, "Library", "Caches", "Brambleholt")
        : Path.Combine(Environment.GetEnvironmentVariable("XDG_CACHE_HOME") is { Length: > 0 } caches ? caches : Path.Combine(Home, ".cache"), "Brambleholt");

    /// <summary>
    /// Null when a person plays. Program reads a single "-" as the standard input and anything else
    /// as a file name.
    /// </summary>
    public string? Script { get; private init; }

    public string? Addresses { get; private init; }

    public bool KeepRunning { get; private init; }

    public bool IsShownAround { get; private init; } = true;

    /// <summary>
    /// The date counts only for a script, since the host runs on the system clock without one.
    /// </summary>
    public DateTime StartTime { get; private init; } = new(2030, 5, 1, 10, 0, 0, DateTimeKind.Utc);

    public (int Width, int Height) Size { get; private init; } = (Display.DesignWidth, Display.DesignHeight);

    /// <summary>
    /// DoNotVerify gives the path even when the folder does not exist yet; whoever writes there has
    /// to create it.
    /// </summary>
    private static string LocalData => Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);

    private static string Home => Environment.GetFolderPath(Environment.SpecialFolder.UserProfile, Environment.SpecialFolderOption.DoNotVerify);

    public static Options Parse(string[] words)
    {
        var options = new Options();
        // Words come in pairs, so i stands on an option and i + 1 on its value. The value is
        // fetched before the name is looked at: a lone unknown word at the end is reported as
        // needing a value. An option given twice keeps its last value.
        for (var i = 0; i < words.Length; i += 2)
        {
            var value = i + 1 < words.Length ? words[i + 1] : throw new FormatException($"{words[i]} needs a value.");
            options = words[i] switch
            {
                "--save" => options with { SaveFolder = Path.GetFullPath(value), CacheFolder = Path.Combine(Path.GetFullPath(value), "cache") },
                "--addresses" => options with { Addresses = value },
                "--script" => options with { Script = value },
                "--time" => options with { StartTime = ParseTime(value) },
                "--introduction" => options with { IsShownAround = value != "no" },
                "--keep-running" => options with { KeepRunning = value == "yes" },
                "--size" => options with { Size = ParseSize(value) },
                _ => throw new FormatException($"There is no option {words[i]}."),
            };
        }

        return options;
    }

    /// <summary>
    /// A time without an offset is taken as UTC and one with an offset is converted:
    /// 2030-05-01T10:00+02:00 becomes 08:00 UTC.
    /// </summary>
    private static DateTime ParseTime(string text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal | DateTimeStyles.AssumeUniversal, out var time)
            ? time
            : throw new FormatException($"'{text}' is no time: write it as 2030-05-01T10:00.");

    /// <summary>
    /// The list pattern wants exactly two parts around a small x: 1280x720 gives (1280, 720), while
    /// 1280, 1x2x3 and 0x720 are refused.
    /// </summary>
    private static (int Width, int Height) ParseSize(string text) =>
        text.Split('x') is [var width, var height] && int.TryParse(width, out var across) && int.TryParse(height, out var down) && across > 0 && down > 0
            ? (across, down)
            : throw new FormatException($"'{text}' is no size: write it as 1280x720.");
}
