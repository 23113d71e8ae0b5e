using Brambleholt.Server;

const string help = """
    ./serve [--address http://*:5080] [--data FILE] [--admin NAME] [--news FILE] [--calendar FILE]
    ./serve --everything                  also plays the publisher: news, letters, statistics, other games, pictures of events, on samples in
                                          the folder "everything"; it prints how to start a game for which all of that is awake
    ./serve [--data FILE] --who NAME      tells whose account that is, and which names lead to it

    Runs a server for friends: accounts, games that follow their players, visits, gifts and rankings. Everything is kept in one file.
    The news (news.txt) is read by all players' games, a line for each thing:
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

var settings = new ServerSettings(
    FormattableString.Invariant($"http://*:{GameAddress.DefaultPort}"),
    Environment.GetEnvironmentVariable("BRAMBLEHOLT_DATABASE") ?? "Data Source=brambleholt.db") { News = "news.txt" };
string? who = null;
for (var i = 0; i < args.Length; i++)
{
    if (args[i] == "--everything")
    {
        Everything.Unpack();
        settings = settings with { News = Path.Combine(Everything.Folder, "news.txt"), Files = Everything.Folder };
        continue;
    }

    if (args[i] == "--help" || i + 1 == args.Length)
    {
        Console.WriteLine(help);
        return args[i] == "--help" ? 0 : 1;
    }

    if (args[i] == "--who")
    {
        who = args[++i];
        continue;
    }

    settings = (args[i], args[++i]) switch
    {
        ("--address", var address) => settings with { Address = address },
        ("--data", var file) => settings with { Database = $"Data Source={Path.GetFullPath(file)}" },
        ("--news", var file) => settings with { News = file },
        ("--calendar", var file) => settings with { Calendar = file },
        ("--admin", var name) => settings with { Administrator = name },
        var (option, _) => throw new ArgumentException($"{option} means nothing here."),
    };
}

if (who is not null)
{
    Console.WriteLine(ParkServer.Describe(settings.Database, who));
    return 0;
}

using var server = ParkServer.Start(settings);
Console.WriteLine("Friends sign in at one of these addresses:");
string[] addresses = [.. HomeAddresses.List(server.Address)];
foreach (var address in addresses) Console.WriteLine($"  {address}");
if (settings.Files is not null) Console.WriteLine($"With everything awake:\n  ./play --addresses {Everything.WriteAddresses(addresses[0])}");
server.WaitForShutdown();
return 0;
