/*
 * Starts the game, or plays a script in it, and tells the outcome by the exit code. The options
 * are read first, then the park is locked, and only then are the log, the preferences and the art
 * touched, because they lie in the save folder. Art and game data load on other threads while the
 * window opens; host.Run then holds the main thread until the game is over. The code is 0 for a
 * good end, 1 for a failed script, 2 for unusable options or files, 3 for a park already open and
 * 4 after a crash.
 */
using Atelier.Audio;
using Atelier.Baking;
using Atelier.Creatures;
using Atelier.Interface;
using Brambleholt.Publisher;
using Brambleholt.Core;
using Brambleholt.Desktop;
using Brambleholt.Presentation;
using Brambleholt.Reporting;
using Brambleholt.World;
using Engine.Host;
using Engine.Host.Data;
using Engine.Host.Driving;

if (args is ["--help" or "--script-help"])
{
    Console.WriteLine(args[0] == "--help" ? Options.Help : Script.Help);
    return 0;
}

// This branch ends before the park is locked, so it can run while a game holds the same park.
if (args is [NoticeWatch.Option, var notices])
{
    NoticeWatch.Run(notices, "Brambleholt");
    return 0;
}

Options options;
IEnumerable<ScriptLine>? script;
try
{
    options = Options.Parse(args);
    script = options.Script switch { null => null, "-" => Script.Read(Console.In), var file => Script.Parse(File.ReadAllText(file)) };
    if (options.Addresses is { } addresses) PublisherAddresses.Use(File.ReadAllText(addresses));
}
catch (FormatException exception)
{
    Console.Error.WriteLine($"{exception.Message}\n\n{Options.Help}");
    return 2;
}
catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(exception.Message);
    return 2;
}

if (!ParkLock.TryTake(options.SaveFolder, out var parkLock))
{
    Console.Error.WriteLine($"The park in {options.SaveFolder} is open already.");
    return 3;
}

// The window is closed by then, and the park free for the next start.
AppDomain.CurrentDomain.ProcessExit += static (_, _) =>
{
    while (!LastCalls.AreOver) Thread.Sleep(10);
};
// Locals with using are disposed in reverse order, so the window and the log close before the park
// is let go. The lock is null when the folder could not be written, which using accepts.
using var held = parkLock;
using var log = new LogFile(Path.Combine(options.SaveFolder, "log.txt"));
// Has to come before Prefs.Open and before the art task, since RegisterArt lists the player's
// files through it.
PlayerFolder.Files = new FolderFiles(options.SaveFolder);
Prefs.Open(PlayerFolder.Files);

// While the window opens, other processors make the art known, and read the game's numbers and islands: the first time is by
// far the slowest.
var art = Task.Run(() => RegisterArt(options.SaveFolder));
var rehearsal = Task.Run(static () => (Properties.Shipped, IslandSetups.Load()));
var playedClock = new PlayedClock(options.StartTime);
Brambleholt.Tutorials.TutorialProgress.IsShownAround = options.IsShownAround;
// A script gets the played clock, and steps of a sixtieth of a second unless it is timed; a person
// gets the system clock and no fixed step.
using var host = new DesktopHost(new HostOptions("Brambleholt")
{
    Width = options.Size.Width,
    Height = options.Size.Height,
    Clock = script is null ? new SystemClock() : playedClock,
    FixedStep = script is null || Script.IsTimed(script) ? null : 1f / 60f,
});
SoundArt.Register();
// The icon below is fetched by name and so needs the art registered. Wait also throws here
// whatever went wrong in that task.
art.Wait();
var icon = Task.Run(static () => Sprites.Get("ui/gameicon").Paint(1f));
using var watch = script is null ? new NoticeWatch(Path.Combine(options.SaveFolder, "notices.txt")) : null;
// A script's pictures are nobody's memories.
_ = new PictureFolder(host, "Brambleholt", Path.Combine(options.SaveFolder, "pictures"), isHidden: script is not null);
host.FrameStarting += ShowIcon;
GameScenes.Register();
ExceptionReporter.KeepsRunning = options.KeepRunning;
Analytics.Platform = new LogAnalyticsSink();
Stage.Load(GameScenes.First);
// A fault in it shows again when the game itself begins, where the player hears of it.
Task.WaitAny(rehearsal);
if (rehearsal is { IsCompletedSuccessfully: true, Result.Item1.FeatureFlagProperties.VatEnabled: true })
{
    AnimalFigure.Shelf = new SkinShelf(options.CacheFolder);
    // They used to lie beside the park.
    _ = Task.Run(() => SkinShelf.Clear(options.SaveFolder));
}
// Made without a script too, with an empty list, so that the exit code can ask for Failure either
// way.
var player = new ScriptPlayer(host, script ?? [], playedClock) { IsLive = options.Script == "-" };
if (script is not null) player.Begin();
host.Run();
foreach (var line in WebTraffic.Describe()) Log.Message(line);
if (player.Failure is not null) Console.Error.WriteLine(player.Failure);
// A crash outranks a failed script: when both happened the code is 4.
return ExceptionReporter.HasCrashed ? 4 : player.Failure is null ? 0 : 1;

static void RegisterArt(string saveFolder)
{
    InterfaceArt.Register();
    new Gallery(Path.Combine(Resources.Folder, "art")).Register();
    PicturePack.RegisterAll([.. PlayerFolder.Files!.List(PicturePacks.FilePrefix).Select(pack => Path.Combine(saveFolder, pack))], Path.Combine(saveFolder, "packs"));
    AnimalFigure.Register();
    PictureFiles.Open = ReceivedArt.Open;
}

// The window needn't wait for its picture.
void ShowIcon()
{
    // Asked anew at each frame until the icon is painted; then the handler takes itself off, so
    // the icon is set once.
    if (!icon.IsCompletedSuccessfully) return;
    host.FrameStarting -= ShowIcon;
    DesktopHost.SetIcon(icon.Result);
}
