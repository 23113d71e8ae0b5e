/*
 * Follows a save through StorageController: handlers of SerializeEvent fill the tree, the store
 * writes it, and SerializedEvent tells of the end. Sheep and Herd fail on demand halfway through
 * writing, which shows how each part falls back to its last good state. SlowFiles holds up the
 * disk, so that saves overlap with the running game. AutoSaver is driven by stepping the app's
 * clock. Results are often read by a second controller on the same memory disk, as after a
 * restart.
 */
namespace Brambleholt.Tests.Data;

public sealed class StorageControllerTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    private readonly MemoryFiles _disk = new();

    public void Dispose() => _app.Dispose();

    [Fact]
    public void Everybody_writes_before_the_store_does_and_hears_of_it_after()
    {
        var controller = new StorageController(_disk, _app.Device);
        var pages = new List<string>();
        controller.SerializeEvent += context =>
        {
            controller.GameRoot.Set("Level", 4);
            pages.Add($"write {context}");
        };
        controller.SerializedEvent += _ => pages.Add("written");
        controller.Save(SaveContext.AutoSave);
        Assert.Equal(["write AutoSave", "written"], pages);
        // A new controller has only the disk to go by, so the value must have been written and not
        // just kept in memory.
        Assert.Equal(4, new StorageController(_disk, _app.Device).GameRoot.Get("Level", 0));
    }

    [Fact]
    public void Who_cannot_write_himself_is_saved_as_he_last_was_and_everybody_else_as_he_is()
    {
        var controller = new StorageController(_disk, _app.Device);
        var herd = new Herd(controller.GameRoot.GetStorageDict("Herd"));
        // Registered before the herd on purpose: a plain event call would stop at this exception,
        // and the herd would never be asked.
        controller.SerializeEvent += _ => throw new InvalidOperationException("Not today.");
        controller.SerializeEvent += _ => herd.TrySerialize();
        controller.Save(SaveContext.AutoSave);
        Assert.Equal("1: 1 1, 1 1, 1 1", SavedHerd());

        herd.Grow();
        herd.Sheep[1].IsIll = true;
        controller.Save(SaveContext.AutoSave);
        // The ill sheep had already set its age to 2 when it failed. That is taken back, so it
        // stays at 1 1 and not at 2 1.
        Assert.Equal("2: 2 2, 1 1, 2 2", SavedHerd());

        herd.Grow();
        herd.IsLost = true;
        controller.Save(SaveContext.AutoSave);
        // Now the herd itself fails, after its sheep were stored. The healthy sheep keep their new
        // 3, while the herd's own years go back to 2.
        Assert.Equal("2: 3 3, 1 1, 3 3", SavedHerd());

        herd.IsLost = herd.Sheep[1].IsIll = false;
        controller.Save(SaveContext.AutoSave);
        Assert.Equal("3: 3 3, 3 3, 3 3", SavedHerd());
        // The first handler fails in all four saves. The ill sheep fails in the second and third,
        // and the herd in the third, which makes three more.
        Assert.Equal(4 + 3, _app.TakeErrors().Length);
        // Parts that fail to write themselves are logged, but they don't count as trouble with the
        // disk.
        Assert.Equal(StorageWarning.None, controller.StorageWarning);

        string SavedHerd()
        {
            var node = new StorageController(_disk, _app.Device).GameRoot.GetStorageDict("Herd");
            return $"{node.Get("Years", 0)}: {string.Join(", ", node.GetModels("Sheep", sheep => $"{sheep.Get("Age", 0)} {sheep.Get("Wool", 0)}"))}";
        }
    }

    private sealed class Sheep : IStorablePart
    {
        public int Age { get; set; } = 1;

        public bool IsIll { get; set; }

        public StorageDictionary Storage { get; } = new();

        public StorageDictionary Serialize()
        {
            Storage.Set("Age", Age);
            // This call fails and so cuts the writing in two, with Age already set and Wool not.
            // Both hold the same number, so a half-written sheep would show.
            if (IsIll) Storage.SetCollection("Ills", [DayOfWeek.Monday]);
            Storage.Set("Wool", Age);
            return Storage;
        }
    }

    /// <summary>
    /// The node handed in hangs below the controller's root, so what the herd writes into it is
    /// part of the next save.
    /// </summary>
    private sealed class Herd(StorageDictionary storage) : IStorable
    {
        private int _years = 1;

        public Sheep[] Sheep { get; } = [new(), new(), new()];

        public bool IsLost { get; set; }

        public void Grow()
        {
            _years++;
            foreach (var sheep in Sheep) sheep.Age++;
        }

        public StorageDictionary Serialize()
        {
            storage.Set("Years", _years);
            storage.SetModels("Sheep", Sheep);
            // The null is refused only after the years and the sheep are in the node, so there is
            // something to take back.
            storage.Set("Shepherd", IsLost ? null! : "Tilda");
            return storage;
        }
    }

    [Fact]
    public void The_game_goes_on_while_the_disk_works_and_later_saves_come_later()
    {
        var disk = new SlowFiles(_disk);
        var controller = new StorageController(disk, _app.Device);
        var told = new List<SaveContext>();
        controller.SerializedEvent += told.Add;
        controller.GameRoot.Set("Level", 1);
        _app.Root.Add(new Node("Saver", new AutoSaver { SaveInterval = 1f }));
        _app.Root.GetBelow<AutoSaver>()!.Initialize(controller);
        // Two seconds pass at an interval of one, so a save is due, but its write waits for the
        // semaphore. The steps return all the same.
        _app.Step(0.5f, times: 4);
        Assert.Empty(told);

        disk.Disk.Release();
        // Steps the app while it waits, because the news arrives in the game's own steps. The ten
        // minutes only bound a very slow machine.
        Assert.True(SpinWait.SpinUntil(IsTold, TimeSpan.FromMinutes(10)));
        _app.Step(0.5f, times: 4);
        controller.GameRoot.Set("Level", 2);
        // Both permits must be there before the next call: one for the automatic save still
        // waiting, one for the last save. Save with QuitGame returns only when its write is done,
        // so a later release would never be reached.
        disk.Disk.Release(2);
        controller.Save(SaveContext.QuitGame);
        Assert.Equal([SaveContext.AutoSave, SaveContext.AutoSave, SaveContext.QuitGame], told);
        Assert.Equal(2, new StorageController(_disk, _app.Device).GameRoot.Get("Level", 0));

        bool IsTold()
        {
            // So small a step that waiting hardly brings the next automatic save nearer.
            _app.Step(0.0001f);
            return told.Count == 1;
        }
    }

    [Fact]
    public void What_is_not_on_the_disk_is_known_from_the_last_good_save_on()
    {
        var controller = new StorageController(_disk, _app.Device);
        Assert.Null(controller.UnsavedSince);
        controller.Save(SaveContext.AutoSave);
        var saved = _app.Device.UtcNow;
        _disk.Failure = new IOException("No space left on device", 28);
        for (var save = 0; save < 2; save++)
        {
            // Makes the very next step on the disk fail, whatever the count is by now.
            _disk.FailAt = _disk.Steps + 1;
            _app.Device.UtcNow += TimeSpan.FromMinutes(1.0);
            controller.Save(SaveContext.AutoSave);
            // The time is that of the last good save, and a second failure doesn't move it on.
            Assert.Equal(saved, controller.UnsavedSince);
        }

        controller.Save(SaveContext.AutoSave);
        Assert.Null(controller.UnsavedSince);
    }

    [Fact]
    public void What_is_urgent_is_saved_at_once_but_not_again_and_again()
    {
        var controller = new StorageController(_disk, _app.Device);
        var saves = 0;
        controller.SerializeEvent += _ => saves++;
        var saver = new AutoSaver();
        _app.Root.Add(new Node("Saver", saver));
        saver.Initialize(controller);
        // Ten seconds without a save show that the one below comes from SaveSoon and not from the
        // usual interval.
        _app.Step(1f, times: 10);
        Assert.Equal(0, saves);
        controller.SaveSoon();
        _app.Step(1f);
        Assert.Equal(1, saves);
        controller.SaveSoon();
        // Only 0.8 seconds after the first urgent save, the second request still has to wait.
        _app.Step(0.2f, times: 4);
        Assert.Equal(1, saves);
    }

    /// <summary>Writes when it is told to.</summary>
    private sealed class SlowFiles(IFiles files) : IFiles
    {
        public SemaphoreSlim Disk { get; } = new(0);

        public string Folder => files.Folder;

        public bool Exists(string name) => files.Exists(name);

        public byte[] Read(string name) => files.Read(name);

        public void Write(string name, Action<Stream> write)
        {
            // One permit lets one write through. Reading, replacing and listing don't wait.
            Disk.Wait();
            files.Write(name, write);
        }

        public void Replace(string from, string to) => files.Replace(from, to);

        public void Delete(string name) => files.Delete(name);

        public IReadOnlyList<string> List(string prefix) => files.List(prefix);
    }

    [Fact]
    public void Old_tutorials_get_their_new_numbers()
    {
        var old = new Dictionary<string, object?>
        {
            ["TutorialManager"] = new Dictionary<string, object?>
            {
                ["54"] = new Dictionary<string, object?> { ["Done"] = true },
                ["2"] = new Dictionary<string, object?> { ["Done"] = true },
                ["Other"] = 1,
            },
        };
        // Changes the given tree in place. Entry 54 is gone afterwards, while 2 and the key that
        // is no number remain.
        Migrator.CreateGameMigrator(old).Migrate();
        var tutorials = (Dictionary<string, object?>)old["TutorialManager"]!;
        Assert.Equal(["2", "Other"], tutorials.Keys.Order());
        Assert.Equal(1, old[Migrator.MigrationVersionKey]);
        // Version 9 is above the 1 that this migrator writes, so the file is refused and not
        // guessed at.
        old[Migrator.MigrationVersionKey] = 9;
        Assert.Throws<NewerSaveException>(() => Migrator.CreateGameMigrator(old).Migrate());
    }
}
