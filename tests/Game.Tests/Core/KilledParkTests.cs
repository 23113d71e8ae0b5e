using Brambleholt.Tests.Data;

namespace Brambleholt.Tests.Core;

/// <summary>
/// Somebody plays on a real disk, and the program is ended by force at any moment: between a tap and the next save, or in the
/// middle of one. Whatever is there afterwards was paid for once, and no reward came twice or never.
/// </summary>
public sealed class KilledParkTests : IDisposable
{
    private readonly TestFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Fact]
    [Trait("Category", "Slow")]
    public void Nothing_is_paid_twice_or_lost_when_the_game_is_killed()
    {
        var buildings = 0;
        for (var visit = 0; visit < 8; visit++)
        {
            using var program = KilledProcessTests.StartProgram(_folder.Path, $"{visit}");
            for (var minute = 0; minute < 3 + visit; minute++) Assert.NotNull(program.StandardOutput.ReadLine());
            Thread.Sleep(visit * 7);
            program.Kill();
            program.WaitForExit();

            using var app = Start(_folder.Path, visit + 1);
            var game = new Model().StartGame();
            new Ledger(game).AssertBalanced();
            var standing = game.IslandsManager.FindBuildings<Building>().Count();
            Assert.InRange(standing, buildings, int.MaxValue);
            buildings = standing;
        }

        Assert.InRange(buildings, 4, int.MaxValue);
    }

    /// <summary>The other program: plays without a pause and says so each minute.</summary>
    internal static void Play(string folder, int visit)
    {
        using var app = Start(folder, visit);
        var model = new Model();
        var player = new CarefulPlayer(model.StartGame()) { CollectsAtTheGate = false };
        var saver = new AutoSaver { SaveInterval = 20f };
        app.Root.Add(new Node("Saver", saver));
        saver.Initialize(model.StorageController);
        for (var minute = 0; ; minute++)
        {
            for (var look = 0; look < 12; look++)
            {
                app.Step(0.5f, 10);
                player.Play();
            }

            // However slow the disk is, something of each visit has reached it before the end.
            if (minute == 1) model.StorageController.Save(SaveContext.ForceSave);
            Console.WriteLine("A minute has passed.");
        }
    }

    private static HeadlessApp Start(string folder, int hour)
    {
        var app = new HeadlessApp();
        app.Device.Advance(TimeSpan.FromHours(hour));
        PlayerFolder.Files = new FolderFiles(folder);
        return app;
    }
}
