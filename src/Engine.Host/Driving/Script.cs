/*
 * Turns script text into numbered commands and holds the help text that describes them. Read does
 * the work one line at a time and lazily; Parse runs it over a whole string and returns a finished
 * list. IsTimed relies on that difference: only a list is searched for "clock", since searching a
 * lazy source would use up lines that are still to be typed. Nothing here checks commands or their
 * words; the player does that when it comes to a line.
 */
using System.Text.RegularExpressions;

namespace Engine.Host.Driving;

/// <summary>One line of a script: a command and its words.</summary>
public sealed record ScriptLine(int Number, string Command, string[] Words)
{
    public override string ToString() => $"line {Number}: {string.Join(' ', [Command, .. Words])}";
}

/// <summary>Reads the plain text that plays the game; see <see cref="Help"/> for the language.</summary>
public static partial class Script
{
    /// <summary>
    /// No code reads the commands from this text. ScriptPlayer.Do matches them itself, so a new
    /// command has to be added in both places.
    /// </summary>
    public const string Help = """
        ./drive SCRIPT [--save FOLDER] [--time 2030-05-01T10:00] [--size 1920x1080]
        ./drive - takes each command when it is typed. "ready" asks for the next one; the game stands still until it comes.

        A new game begins each time unless a folder with a saved one is given. Game time doesn't follow the computer's: a
        frame is always a sixtieth of a second, so what happened once happens again.

        A script plays the real game in its real window. One command a line; # begins a comment.
        Names are those of nodes ("Close", or "ShopPopup/Close" for one below another); words in double quotes are texts
        that show. Points are X,Y in a picture of 1280 × 720, from the upper left corner, whatever the window's size.

          wait 2.5                   so many seconds of game time
          wait NAME                  until a node shows (60 seconds at most; "wait NAME 10" for another limit)
          wait "Some words"          until a text shows
          gone NAME                  until a node has gone
          tap NAME  tap "Words"  tap 640,360
          hold NAME 1.5              press for some seconds
          drag 640,500 640,200 0.4   from one point to the next, so many seconds for each way; names do as well as points
          follow NAME GOAL 60        taps NAME whenever it shows, or drags it to GOAL if that shows too, for so many seconds
                                     at most or, after a fourth word, until that shows
          pinch 640,360 1.5          two fingers: more than 1 zooms in
          type "Words"               into the field that has the keyboard
          key back                   also: enter, tab, backspace, delete, left, right
          shot pictures/shop.png     saves what the window shows
          print cash level           values of the model; "print" alone names them all
          assert cash >= 100         stops with an error when it doesn't hold (= != < > <= >=); also: assert NAME, assert "Words"
          skip 3600                  moves the game's clock ahead by seconds, as if the player had been away
          away 60                    the player looks at something else while the game goes on, and sees what it calls him for
          clock "until the title"    prints real seconds since the last such line, at first since the program was started;
                                     a script with this command is played no faster than a player would
          resize 1920x1080
          quit                       leaves as a player would; the end of the script does the same
        """;

    /// <summary>Whether it wants to know how long things really take. Nobody knows that of commands that are still to be typed.</summary>
    public static bool IsTimed(IEnumerable<ScriptLine> script) => script is IReadOnlyList<ScriptLine> && script.Any(line => line.Command == "clock");

    public static IReadOnlyList<ScriptLine> Parse(string text)
    {
        using var reader = new StringReader(text);
        // Read is lazy, so it has to be run to its end here, before the reader is disposed.
        return [.. Read(reader)];
    }

    /// <summary>Each line is read when it is asked for, so somebody may still be typing the next.</summary>
    public static IEnumerable<ScriptLine> Read(TextReader reader)
    {
        // Blank lines and comments count too, so the number is the one an editor shows.
        for (var number = 1; reader.ReadLine() is { } line; number++)
        {
            // A comment begins only where a word does: "tap A #x" loses "#x", "tap A#x" keeps it,
            // and so does a quoted "#1", whose first character is the quote.
            var words = Word().Matches(line).Select(match => match.Value).TakeWhile(word => !word.StartsWith('#')).ToArray();
            // The command is lowered so that "Tap" works; the other words keep their case, as they
            // may be names or texts.
            if (words.Length > 0) yield return new ScriptLine(number, words[0].ToLowerInvariant(), words[1..]);
        }
    }

    /// <summary>Words in quotes stay together and keep their first quote as a mark.</summary>
    [GeneratedRegex("""
        "[^"]*"|\S+
        """)]
    private static partial Regex Word();
}
