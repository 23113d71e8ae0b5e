/*
 * Checks that Storage keeps a loadable park through crashes, damage, full disks and unreadable
 * folders. The tests save coins into a MemoryFiles disk, which can fail at a chosen step or hide
 * its files, and then open a new Storage on it as a restarted game would. Saves go to numbered
 * files, Data1 and up, and loading falls back to an older one when the newest is no good. The
 * device clock is moved by hand, since the age of a file decides when the next one begins.
 */
namespace Brambleholt.Tests.Data;

public sealed class StorageTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    private readonly MemoryFiles _disk = new();

    public void Dispose() => _app.Dispose();

    private Storage Open() => new(_disk, _app.Device);

    /// <summary>
    /// Reads through a newly opened store, so it sees what is on the disk. Null means that no coins
    /// were found.
    /// </summary>
    private int? SavedCoins() => Open().GetDictionary("Park").GetValueOrDefault("Coins") as int?;

    private bool SaveCoins(Storage store, int coins)
    {
        store.GetDictionary("Park")["Coins"] = coins;
        return store.Save();
    }

    [Fact]
    public void A_day_old_file_makes_room_for_the_next_and_fourteen_stay()
    {
        var store = Open();
        for (var day = 1; day <= 20; day++)
        {
            Assert.True(SaveCoins(store, day));
            Assert.True(SaveCoins(store, day * 100));
            _app.Device.Advance(TimeSpan.FromDays(1));
        }

        // Both saves of a day share a file, so twenty days make Data1 to Data20. The newest
        // fourteen are 7 to 20.
        Assert.Equal(Enumerable.Range(7, 14).Select(number => $"Data{number}"), store.ListSaveFiles());
        Assert.Equal(2000, SavedCoins());
    }

    /// <summary>Whenever the power goes, the newest complete park loads: the one before, or the one being saved.</summary>
    [Fact]
    public void Nothing_is_lost_at_any_step_of_a_save()
    {
        var store = Open();
        SaveCoins(store, 1);
        // Starts the count of steps again, so that Steps holds those of the second save alone.
        _disk.Restart();
        SaveCoins(store, 1);
        var steps = _disk.Steps;
        for (var step = 1; step <= steps; step++)
        {
            foreach (var startsNewFile in (bool[])[false, true])
            {
                _disk.Files.Clear();
                _disk.Restart();
                store = Open();
                for (var day = 0; day < 14; day++)
                {
                    SaveCoins(store, 1);
                    // Decides what the save under test will do. If a day passes after the
                    // fourteenth save too, it starts a new file and an old one has to go; if not,
                    // it writes over the current file.
                    _app.Device.Advance(TimeSpan.FromDays(startsNewFile || day < 13 ? 1 : 0));
                }

                _disk.Restart(failAt: step);
                SaveCoins(store, 2);
                _disk.Restart();
                _app.TakeErrors();
                // Either value is a whole park. Null would mean that neither the old nor the new
                // one could be loaded.
                Assert.True(SavedCoins() is 1 or 2, $"step {step}: {SavedCoins()}");
            }
        }
    }

    [Fact]
    public void A_damaged_file_gives_way_to_the_one_before_and_never_hides_what_comes_after()
    {
        var store = Open();
        SaveCoins(store, 1);
        _app.Device.Advance(TimeSpan.FromDays(1));
        SaveCoins(store, 2);
        var damaged = _disk.Files["Data2"];
        // Cuts the newest file in half, as a broken write might, so that loading has to go back to
        // Data1.
        _disk.Files["Data2"] = damaged[..(damaged.Length / 2)];

        store = Open();
        Assert.Single(_app.TakeErrors());
        Assert.Equal(1, store.GetDictionary("Park")["Coins"]);
        SaveCoins(store, 3);
        // The whole Data2 is back, yet the 3 saved after the fallback must win. That save must
        // therefore rank above the file that was passed over.
        _disk.Files["Data2"] = damaged;
        Assert.Equal(3, SavedCoins());
    }

    [Fact]
    public void One_bit_that_flips_never_gives_another_park()
    {
        var store = Open();
        SaveCoins(store, 1);
        _app.Device.Advance(TimeSpan.FromDays(1));
        SaveCoins(store, 2);
        var whole = _disk.Files["Data2"];
        // Tries every third bit to save time. As 3 and 8 share no factor, each of the eight places
        // in a byte still gets its turn.
        for (var bit = 0; bit < whole.Length * 8; bit += 3)
        {
            var damaged = _disk.Files["Data2"] = [.. whole];
            // The array on the disk is this same one, so the flip damages the file itself. Bit 11,
            // for example, is mask 8 in byte 1.
            damaged[bit / 8] ^= (byte)(1 << bit % 8);
            store = Open();
            // A flip that is noticed gives the older park with 1, and otherwise the coins must
            // still be 2. No third number may appear.
            Assert.Equal(store.HasOlderPark ? 1 : 2, store.GetDictionary("Park").GetValueOrDefault("Coins"));
        }

        _app.TakeErrors();
    }

    [Fact]
    public void A_file_without_a_park_gives_way_to_an_older_one_with_it()
    {
        SaveLevel(StartNew(), 4);
        // This file can be read without error but holds only the device's part. Being readable is
        // not enough: without a park it must not hide Data1.
        _disk.Files["Data2"] = SaveGameSerialization.ToBytes(new Dictionary<string, object?>(StringComparer.Ordinal)
        {
            [StorageController.DeviceRootKey] = new Dictionary<string, object?>(),
        });
        var controller = StartNew();
        Assert.Equal((4, true), (controller.GameRoot.Get("Level", 0), controller.HasOlderPark));
        SaveLevel(controller, 5);
        Assert.Equal(5, StartNew().GameRoot.Get("Level", 0));

        StorageController StartNew() => new(_disk, _app.Device);

        static void SaveLevel(StorageController controller, int level)
        {
            controller.GameRoot.Set("Level", level);
            controller.Save(SaveContext.AutoSave);
        }
    }

    [Fact]
    public void Files_that_cannot_be_read_at_all_are_kept_for_good()
    {
        // One array serves for both files, and the count further down compares references. So it
        // finds these very files, whatever they are called by then.
        byte[] damaged = [1, 2, 3];
        for (var time = 1; time <= 2; time++)
        {
            // The power went, or somebody cleared the disk: the numbers may begin again.
            _disk.Files["Data1"] = _disk.Files["Data2"] = damaged;
            // Leaves only the two damaged files under the store's own names, so its numbers start
            // again. The files kept in the first round must survive this, and the second round
            // must not write over them.
            foreach (var newer in _disk.Files.Keys.Where(name => name.StartsWith("Data", StringComparison.Ordinal)))
                if (newer is not "Data1" and not "Data2") _disk.Files.TryRemove(newer, out _);
            var store = Open();
            Assert.True(store.HasLostPark);
            for (var day = 0; day < 20; day++)
            {
                SaveCoins(store, day);
                _app.Device.Advance(TimeSpan.FromDays(1));
            }

            // Two more in each round: 2 after the first, 4 after the second.
            Assert.Equal(2 * time, _disk.Files.Values.Count(file => file == damaged));
            // The loss is remembered on the disk through twenty days of saves, until somebody
            // clears it and saves again.
            Assert.True(Open().HasLostPark);
            store.HasLostPark = false;
            SaveCoins(store, 0);
            Assert.False(Open().HasLostPark);
        }

        _app.TakeErrors();
    }

    [Fact]
    public void An_older_file_under_a_newer_name_counts_from_then_on()
    {
        var store = Open();
        for (var day = 1; day <= 3; day++)
        {
            SaveCoins(store, day);
            _app.Device.Advance(TimeSpan.FromDays(1));
        }

        // Now the highest number holds the oldest park, so name and age contradict each other.
        _disk.Files["Data7"] = _disk.Files["Data1"];
        store = Open();
        // With both times set to now, the loaded park no longer looks older than the files
        // between, and the next save has to be the one that loads.
        store.UpdateTimestamp = store.CreationTimestamp = _app.Device.UtcNow;
        SaveCoins(store, 4);
        Assert.Equal(4, SavedCoins());
    }

    [Fact]
    public void A_folder_that_could_not_be_looked_through_keeps_its_files()
    {
        SaveCoins(Open(), 1);
        var before = _disk.Files["Data1"];
        _disk.IsBlind = true;
        var store = Open();
        Assert.Null(store.GetDictionary("Park").GetValueOrDefault("Coins"));
        // A store that couldn't list the folder doesn't know which numbers are taken. Saving
        // anyway could write over Data1, so it refuses until the folder can be seen.
        Assert.False(SaveCoins(store, 2));
        Assert.Equal(StorageWarning.CreateDirectoryUnauthorizedException, store.StorageWarning);
        _disk.IsBlind = false;
        Assert.True(SaveCoins(store, 2));
        Assert.Equal(before, _disk.Files["Data1"]);
        _app.TakeErrors();
    }

    /// <summary>
    /// The last row and the second are both IOExceptions made from a message alone, so here the
    /// text decides between a full disk and an unknown failure.
    /// </summary>
    public static TheoryData<Exception, StorageWarning> Failures => new()
    {
        { new IOException("No space left on device", 28), StorageWarning.DiskFull },
        { new IOException("Disk full."), StorageWarning.DiskFull },
        { new UnauthorizedAccessException(), StorageWarning.CreateDirectoryUnauthorizedException },
        { new IOException("The disk has gone."), StorageWarning.Unknown },
    };

    [Theory]
    [MemberData(nameof(Failures))]
    public void A_failed_save_says_why_and_keeps_what_was(Exception failure, StorageWarning warning)
    {
        var store = Open();
        SaveCoins(store, 1);
        _disk.Failure = failure;
        // The second step fails, so the save has already begun when it breaks off.
        _disk.Restart(failAt: 2);
        Assert.False(SaveCoins(store, 2));
        Assert.Equal(warning, store.StorageWarning);
        // On a full disk the half that was written would take the room that somebody makes.
        Assert.Equal(["Data1"], _disk.Files.Keys);
        _app.TakeErrors();
        _disk.Restart();
        Assert.Equal(1, SavedCoins());
        // The same store goes on without being opened again: one failure must not block later
        // saves.
        Assert.True(SaveCoins(store, 3));
        Assert.Equal(3, SavedCoins());
    }

    [Theory]
    [InlineData("Anna")]
    [InlineData("../../etc")]
    [InlineData("..")]
    [InlineData("P")]
    [InlineData("Data7")]
    [InlineData("")]
    public void A_players_name_stays_in_its_folder_and_off_the_stores_files(string player)
    {
        // The names try to climb out of the folder, or to take a name that the store uses itself,
        // or are empty.
        var path = Lifecycles.GetPath(StorageLifecycle.Player, player)!;
        var parts = path.Split(Path.DirectorySeparatorChar);
        // Exactly one separator: a folder and a single name in it, however many slashes the player
        // typed.
        Assert.Equal(2, parts.Length);
        Assert.DoesNotContain(parts[1], (string[])["..", ".", "P", ""]);
        Assert.False(parts[1].StartsWith("Data", StringComparison.Ordinal));
    }
}
