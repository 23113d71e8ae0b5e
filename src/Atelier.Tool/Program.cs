using Atelier;
using Atelier.Interface;

const string help = """
    atelier sheet NAME… [--scale 2] [--out FILE]   a picture of all art whose name holds one of the words
    """;

if (args is not [var command, .. var rest] || command is "help" or "--help")
{
    Console.WriteLine(help);
    return 0;
}

var words = new List<string>();
var scale = 1f;
var file = "sheet.png";
for (var i = 0; i < rest.Length; i++)
{
    switch (rest[i])
    {
        case "--scale": scale = float.Parse(rest[++i], System.Globalization.CultureInfo.InvariantCulture); break;
        case "--out": file = rest[++i]; break;
        default: words.Add(rest[i]); break;
    }
}

switch (command)
{
    case "sheet":
        InterfaceArt.Register();
        var chosen = Sprites.All.Where(sprite => words.Count == 0 || words.Exists(sprite.Name.Contains)).ToList();
        Console.WriteLine($"{Sheets.Write(file, chosen, scale)} pictures in {Path.GetFullPath(file)}");
        return 0;
    default:
        Console.Error.WriteLine($"There is no command '{command}'.\n{help}");
        return 1;
}
