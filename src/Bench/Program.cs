/*
 * Runs the measurements one after another and prints their tables; a single word as argument picks
 * one part. Data is measured before there is a window, everything else with one host that all
 * parts share. The order matters: the player's folder and the clock are set before a game starts,
 * and art is registered before a scene asks for it. Parts that use the same game build on what the
 * lines before them have left in it.
 */
using Atelier.Baking;
using Atelier.Creatures;
using Atelier.Interface;
using Bench;
using Engine.Host;
using Engine.Host.Driving;

// Messages go to the error stream, so the tables on standard output stay whole.
Log.Received += entry => Console.Error.WriteLine(entry.Text);
// One word measures one part alone.
bool Wants(string part) => args.Length == 0 || args[0] == part;
if (Wants("data")) DataGauge.Measure();
if (args is ["data"]) return;

Console.WriteLine();
// Whatever the games save lands in a temporary folder, which is deleted at the end, and not among
// a player's files.
var folder = Directory.CreateTempSubdirectory("Bench");
Brambleholt.Tutorials.TutorialProgress.IsShownAround = false;
PlayerFolder.Files = new FolderFiles(folder.FullName);
// With a fixed step the game advances a sixtieth of a second in each frame, however long that
// frame took.
using var host = new DesktopHost(new HostOptions("Bench")
{
    FixedStep = 1f / 60f,
    // A clock that ran on by itself would tell the game that the computer had slept between its frames.
    Clock = new PlayedClock(new DateTime(2030, 5, 1, 10, 0, 0, DateTimeKind.Utc)),
});
// Scenes reads its icon names from the registered sprites once, at first use; art that came later
// would be missing there.
InterfaceArt.Register();
new Gallery(Path.Combine(Resources.Folder, "art")).Register();
AnimalFigure.Register();
if (Wants("popups")) PopupGauge.Measure(host);

Console.WriteLine();
var gauge = new Gauge(host);
Gauge.PrintHead();
if (Wants("animals"))
{
    gauge.Measure("60 animals that begin to move", static root => Scenes.Animals(root, 60));
    gauge.Measure("the same once more", static root => Scenes.Animals(root, 60));
    var animals = new Model().StartGame().Properties.HabitatGridObjectPropertiesList;
    string[] turned = ["lion.adultMale", "hedgehog.adultFemale", "zebra.babyMale", "giraffe.adultMale"];
    // Four animals at 180 measured frames each make 720 frames in one line.
    gauge.MeasurePlay("animals are turned in their window", turned, (root, animal) => Scenes.AnimalToTurn(root, animals.GetAnimalProperties(animal)!), Scenes.TurnAnimal);
}

if (Wants("interface"))
{
    gauge.Measure("interface: 800 pictures, 150 labels", static root => Scenes.Interface(root, 800, 150));
    // The bare canvas is what the next line is to be compared with: the difference is the cost of
    // the idle nodes.
    gauge.Measure("empty screen", static root => Scenes.IdleNodes(root, 0));
    gauge.Measure("empty screen, 10,000 idle nodes", static root => Scenes.IdleNodes(root, 10_000));
    gauge.Measure("popup of 500 nodes", static root => Scenes.Popup(root, 500, "Card"));
    string[] words = ["Ticket", "Number", "Garden", "Flower", "Balloon"];
    gauge.MeasureFirst("first frame of a popup of 500 nodes", words, static (root, word) => Scenes.Popup(root, 500, word));
    // The words have just been shown above, so the difference between both lines is what new ones
    // cost.
    gauge.MeasureFirst("the same with known words", words, static (root, word) => Scenes.Popup(root, 500, word));
}

if (Wants("park"))
{
    gauge.Measure("world: 5,000 sprites, the camera moves", static root => Scenes.World(root, 5000), Scenes.MoveCamera);
    foreach (var half in (ReadOnlySpan<float>)[110f, 360f, 1000f])
        gauge.Measure($"an island's ground, {half * 2} units high", root => Scenes.Island(root, half), Scenes.AwaitGround);
    // Four scenes share this game, from empty to full. The 300 buildings of the third are still
    // there when the fourth asks for none and adds people; in another order the new parks wouldn't
    // be new.
    var game = new Model().StartGame();
    gauge.Measure("a new park, 640 units high", root => ParkScenes.Park(root, game, 0, 320f), Scenes.AwaitGround);
    gauge.Measure("a new park, 2000 units high", root => ParkScenes.Park(root, game, 0, 1000f), Scenes.AwaitGround);
    gauge.Measure("a park with 300 buildings, 1300 units high", root => ParkScenes.Park(root, game, 300, 650f), Scenes.AwaitGround);
    gauge.Measure("the same with 150 people on the paths", root => ParkScenes.BusyPark(root, game, 150, 650f), Scenes.AwaitGround);
    // A game of its own, so that the rides find land without those buildings.
    gauge.Measure("ten rides that run", static root => ParkScenes.Rides(root, new Model().StartGame()), Scenes.AwaitGround);
}

if (Wants("game"))
{
    // This fills the stage by itself, so the measurement below has nothing to build and takes what
    // is running.
    ParkScenes.OpenGame(host, people: 150, halfHeight: 650f);
    gauge.Measure("the game: 380 buildings, animals, 150 people", static _ => { });
}

folder.Delete(recursive: true);
