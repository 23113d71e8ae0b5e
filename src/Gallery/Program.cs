/*
 * Runs the gallery: it reads the options, sets up a temporary player folder, the host and the art,
 * then either opens a showroom to walk through or photographs each chosen name in each language
 * and size onto one sheet. The folder is in place before Prefs opens, and Prefs is closed before
 * the folder is deleted. Bad options end with code 2.
 */
using Atelier.Interface;
using Engine.Host;
using Engine.Host.Driving;
using Gallery;

// Counts only as the sole argument; next to others Parse refuses it as unknown.
if (args is ["--help"])
{
    Console.WriteLine(Options.Help);
    return 0;
}

Options options;
try
{
    options = Options.Parse(args);
}
catch (FormatException exception)
{
    Console.Error.WriteLine($"{exception.Message}\n\n{Options.Help}");
    return 2;
}

var folder = Directory.CreateTempSubdirectory("gallery");
Log.Received += entry =>
{
    if (entry.Kind >= LogKind.Warning) Console.Error.WriteLine(entry.Text);
};
Brambleholt.Tutorials.TutorialProgress.IsShownAround = false;
PlayerFolder.Files = new FolderFiles(folder.FullName);
Prefs.Open(PlayerFolder.Files);
using var host = new DesktopHost(new HostOptions("Gallery") { FixedStep = options.Walk ? null : 1f / 60f, Clock = new PlayedClock(new DateTime(2030, 5, 1, 10, 0, 0, DateTimeKind.Utc)) });
InterfaceArt.Register();
new Atelier.Baking.Gallery(Path.Combine(Resources.Folder, "art")).Register();
Atelier.Creatures.AnimalFigure.Register();
if (options.Walk)
{
    Atelier.Audio.SoundArt.Register();
    _ = new Showroom(options.Choose);
    host.Run();
}
else
{
    using var room = new Room(host);
    foreach (var language in options.Languages)
        foreach (var size in options.Sizes)
            foreach (var name in options.Choose(Room.Names)) room.Photograph(name, language, size);
    room.Sheet.Save(options.Output);
    Console.WriteLine(options.Output);
}

// Something may still be on its way into the folder.
Prefs.Close();
folder.Delete(recursive: true);
return 0;
