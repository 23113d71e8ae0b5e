/*
 * Turns the words of the command line into settings for the server. Parse begins with defaults,
 * some from the environment and the current folder, then goes through the words from left to right
 * and replaces the record by a changed copy at each option. So a later option wins over an earlier
 * one and over the defaults. An unknown option, a missing value or a malformed proxy address ends
 * in a FormatException, whose message is printed above Help.
 */
using System.Net;

namespace Brambleholt.Server;

/// <summary>What <c>./serve</c> is asked for.</summary>
internal sealed record ServeOptions(ServerSettings Settings)
{
    /// <summary>
    /// Printed for --help and below the message of a FormatException. The options are listed by
    /// hand, so a new one in Parse has to be added here too.
    /// </summary>
    public const string Help = """
        ./serve [--address http://*:5080] [--data FILE] [--admin NAME] [--news FILE] [--calendar FILE] [--proxy ADDRESS]
        ./serve --everything                  also plays the publisher: news, letters, statistics, other games, pictures of events, on samples in
                                              the folder "everything"; it prints how to start a game for which all of that is awake
        ./serve [--data FILE] --who NAME      tells whose account that is, and which names lead to it

        Runs a server for friends: accounts, games that follow their players, visits, gifts and rankings. Everything is kept in one file.
        Players sign in at the harbour: its sign shows the islands, and the small boat there leads to the friends.
        Friends outside this house need HTTPS, as the game sends no password across the internet without it. A web server with a certificate in
        front of this one brings it: name its address here, so that each player has his own allowance of calls. With Caddy, for example:
          ./serve --address http://127.0.0.1:5080 --proxy 127.0.0.1
          caddy reverse-proxy --from park.example.org --to 127.0.0.1:5080       friends type in park.example.org
        The news (news.txt, if it is there at the start) is read by all players' games. Who has news also takes letters, gift codes and
        statistics; nobody else does. A line for each thing:
          gift.christmas = G10,C500          ten diamonds and 500 coins, once for each park
          property.craneManager.hireCraneTimeHours = 48     another number for the game's balance, from the next start on
          adjust_tokens = spring             players may be asked once for a rating in the store; each new word asks again
          update_available = 1.11.0          there is a newer game
          gift.sorry@1A2B3C4D = G20          for one player alone, by the number in his settings
          code.BADGER = G5                   what a gift code brings, once for each player
          newsletter = G15                   for whoever asks for the letters
          [group badgers]                    what stands below is for a part of the players; each group is as large as the others
        The calendar (calendar.json) says which events there are, and when; without one it is the game's own year (content/events.json), which
        is also a good beginning for another.
        For many players name a PostgreSQL database in BRAMBLEHOLT_DATABASE ("Host=…;Database=…;Username=…;Password=…") instead.
        """;

    /// <summary>
    /// Looked for in the folder from which the program is started, and only while the options are
    /// parsed.
    /// </summary>
    private const string UsualNews = "news.txt";

    /// <summary>Only tells whose account this name leads to.</summary>
    public string? Who { get; private init; }

    /// <summary>Also plays the publisher, on samples.</summary>
    public bool WantsEverything { get; private init; }

    /// <exception cref="FormatException">It means nothing here.</exception>
    public static ServeOptions Parse(IReadOnlyList<string> words)
    {
        // The variable replaces only the default: --data is applied later and wins.
        var database = Environment.GetEnvironmentVariable("BRAMBLEHOLT_DATABASE") ?? "Data Source=brambleholt.db";
        var options = new ServeOptions(new ServerSettings(FormattableString.Invariant($"http://*:{GameAddress.DefaultPort}"), database)
        {
            News = File.Exists(UsualNews) ? UsualNews : null,
        });
        for (var i = 0; i < words.Count; i++)
        {
            // This one has no value, so it is dealt with before the code below takes the next
            // word. It sets News as well: a --news before it is lost, one after it replaces the
            // sample.
            if (words[i] == "--everything")
            {
                options = options with
                {
                    WantsEverything = true,
                    Settings = options.Settings with { News = Path.Combine(Everything.Folder, "news.txt"), Files = Everything.Folder },
                };
                continue;
            }

            // The parts are worked out from left to right: the option is read first, then ++i
            // moves on to its value, and the loop's own step goes past both. With "--who Ann", i
            // goes from 0 to 1 here and is 2 in the next round. A last word without a value is
            // refused here, even if there is no such option.
            var (option, value, settings) = (words[i], i + 1 < words.Count ? words[++i] : throw new FormatException($"{words[i]} needs a value."), options.Settings);
            // Only the arm that matches is run, so a value is parsed as an IP address for --proxy
            // alone; a host name is refused there.
            options = option switch
            {
                "--who" => options with { Who = value },
                "--address" => options with { Settings = settings with { Address = value } },
                "--data" => options with { Settings = settings with { Database = $"Data Source={Path.GetFullPath(value)}" } },
                "--news" => options with { Settings = settings with { News = value } },
                "--calendar" => options with { Settings = settings with { Calendar = value } },
                "--proxy" => options with
                {
                    Settings = settings with
                    {
                        Proxy = IPAddress.TryParse(value, out var proxy) ? proxy : throw new FormatException($"{value} is no address like 127.0.0.1."),
                    },
                },
                "--admin" => options with { Settings = settings with { Administrator = value } },
                _ => throw new FormatException($"There is no option {option}."),
            };
        }

        return options;
    }
}
