/*
 * Runs one command of the tool per start: the first argument picks a case of the switch, the rest
 * become name words and options. Parsing comes first and fills the variables the cases share, so a
 * malformed number stops the run before work begins. A word matches when it is a case-sensitive
 * part of a name, but what no words at all means differs from case to case. Results go to standard
 * output with exit code 0, misuse to the error stream with 1.
 */
using Atelier;
using Atelier.Audio;
using Atelier.Baking;
using Atelier.Creatures;
using Atelier.Interface;
using Atelier.Modelling;
using Atelier.Models;

const string help = """
    atelier bake                                    photographs every model that has changed, into content/art
    atelier sheet NAME… [--scale 2] [--out FILE]   a picture of all art whose name holds one of the words
                  --around                         models from all four sides
    atelier gallery [NAME…]                        a window to walk through it all: animals move, sounds play at a tap
    atelier clips NAME… [--turn 90] [--out FILE]    what animals whose names hold one of the words do, moment by moment
    atelier pack NAME… --out FILE                   the pictures whose names hold one of the words, for a server's "packs"
    atelier record NAME… [--out FOLDER]             the sounds whose names hold one of the words, as WAV files; of a place, two minutes
    """;

// No arguments at all ends up here too, and counts as asking for help, not as an error.
if (args is not [var command, .. var rest] || command is "help" or "--help")
{
    Console.WriteLine(help);
    return 0;
}

var words = new List<string>();
var scale = 1f;
var turn = 0;
var sides = 1;
string? file = null;
try
{
    for (var i = 0; i < rest.Length; i++)
    {
        switch (rest[i])
        {
            // Options take their value by stepping i forward, so the loop doesn't read it again as
            // a word. An option at the very end reaches past the array, and the catch below turns
            // that into the usage message. The invariant culture keeps 1.5 the same number on
            // every machine.
            case "--scale": scale = float.Parse(rest[++i], System.Globalization.CultureInfo.InvariantCulture); break;
            case "--turn": turn = int.Parse(rest[++i], System.Globalization.CultureInfo.InvariantCulture); break;
            case "--around": sides = 4; break;
            case "--out": file = rest[++i]; break;
            default: words.Add(rest[i]); break;
        }
    }
}
catch (Exception exception) when (exception is FormatException or IndexOutOfRangeException)
{
    Console.Error.WriteLine($"'{string.Join(' ', rest)}' isn't how it is written.\n{help}");
    return 1;
}

static Sprite Photograph(string name, Action<Model> build, float density)
{
    // The view and the art must get the same density, which is the sheet's scale.
    return new PhotographArt(Filmstrip.TakeWhole(build, View.Island(density)), density).ToSprite(name);
}

switch (command)
{
    // Without words nothing matches here, unlike in sheet and record, where no words means
    // everything.
    case "pack":
        Console.WriteLine($"{PicturePack.Write(Path.Combine("content", "art"), file ?? "pictures.zip", name => words.Exists(name.Contains))} pictures");
        return 0;
    case "sheet":
        InterfaceArt.Register();
        foreach (var (name, build) in Catalogue.Models)
        {
            if (words.Count > 0 && !words.Exists(name.Contains)) continue;
            for (var side = 0; side < sides; side++)
            {
                var degrees = side * 90;
                // Only turned copies get their degrees in the name, as in "name 90°", so four
                // sides remain four distinct names and each still contains the word that chose it.
                Sprites.Add(Photograph(side == 0 ? name : $"{name} {degrees}°", model => model.At(0f, 0f, 0f, build, degrees), scale));
            }
        }

        foreach (var (name, movement) in Catalogue.Movements)
            if (words.Count == 0 || words.Exists(name.Contains))
                Sprites.Add(new PhotographArt(Filmstrip.Take(movement, View.Island(scale)), scale).ToSprite(name));
        // Portraits have no test for an empty word list: they are taken only when asked for by
        // name.
        foreach (var (name, portrait) in Catalogue.Portraits)
            if (words.Exists(name.Contains)) Sprites.Add(new PhotographArt(portrait.Take(scale), scale).ToSprite(name));
        // Sprites.All can hold more than the loops above have added, so the words are applied once
        // more.
        var chosen = Sprites.All.Where(sprite => words.Count == 0 || words.Exists(sprite.Name.Contains)).ToList();
        // The parts of the string are evaluated from left to right: ??= sets the default name
        // before GetFullPath reads it.
        Console.WriteLine($"{Sheets.Write(file ??= "sheet.png", chosen, scale)} pictures in {Path.GetFullPath(file)}");
        return 0;
    case "clips":
        AnimalFigure.Register();
        var strips = new List<Sprite>();
        foreach (var (name, figure) in Figures.All)
        {
            if (!words.Exists(name.Contains)) continue;
            // The clips are read only once the figure reports that it is ready.
            SpinWait.SpinUntil(() => figure.IsReady);
            strips.AddRange(figure.Clips.Select(clip => ClipStrip.Make(name, figure, clip, turn)));
        }

        Console.WriteLine($"{Sheets.Write(file ??= "clips.png", strips, scale)} clips in {Path.GetFullPath(file)}");
        return 0;
    case "record":
        // Here --out names a folder, not a file; one that exists already is used as it is.
        var folder = Directory.CreateDirectory(file ?? "recordings").FullName;
        foreach (var sound in SoundArt.All)
            if (words.Count == 0 || words.Exists(sound.Name.Contains)) Console.WriteLine(Recordings.Write(folder, sound));
        return 0;
    // The limits are 4 GiB and 600 MiB. The L matters: 4 << 30 as an int would overflow to 0, and
    // every machine would pass the test.
    case "bake":
        // It is over before its memory is worth tidying, if there is plenty.
        if (GC.GetGCMemoryInfo().TotalAvailableMemoryBytes > 4L << 30) GC.TryStartNoGCRegion(600L << 20);
        new Gallery("content/art").Bake(Console.WriteLine);
        return 0;
    default:
        Console.Error.WriteLine($"There is no command '{command}'.\n{help}");
        return 1;
}
