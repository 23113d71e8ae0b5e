/*
 * Follows a park through starting, saving, quitting and starting again, also when saves are
 * damaged, too new or can't be written. All starts in a test share one disk in memory, so a new
 * Model stands for the next start of the program, and tests read or spoil the files on it by name.
 * A save made more than a day after the last goes into a file of its own, which leaves an older
 * park to fall back on. Handlers of SerializeEvent put nonsense into a save while it is being
 * written.
 */
using Brambleholt.Tests.Data;

namespace Brambleholt.Tests.Core;

public sealed class ModelTests : IDisposable
{
    private readonly MemoryFiles _disk = new();
    /// <summary>
    /// Replaced within a test when the whole program starts anew; Dispose then frees the last one.
    /// </summary>
    private HeadlessApp _app;

    public ModelTests() => _app = Start();

    public void Dispose() => _app.Dispose();

    private HeadlessApp Start()
    {
        var app = new HeadlessApp();
        PlayerFolder.Files = _disk;
        return app;
    }

    [Fact]
    public void A_window_that_waits_for_a_scene_doesnt_open_in_a_park_that_was_left()
    {
        var model = new Model();
        var windows = model.StartGame().PopupManager;
        // Holds the window back until after the quit, so that LetGo finds it still waiting.
        windows.Hold();
        windows.RequestSinglePopup(GenericPopupRequest.CreateWIPRequest());
        model.ApplicationQuit();
        // The scene ends with the program.
        windows.LetGo();
        Assert.False(windows.IsShowingPopup);
    }

    [Fact]
    public void A_park_is_there_again_after_the_program_ends()
    {
        var model = new Model();
        var game = model.StartGame();
        Assert.Equal((500L, 25L), (game.GameState.Balance.GetValue(CurrencyType.Cash), game.GameState.Balance.GetValue(CurrencyType.Gold)));
        game.GameState.SpendCurrencies(Currency.CashCurrency(300), CurrenciesSpentReason.CashBuilding, deed: null);
        game.AboutYouData.SetPlayerName("Maximiliane of Brambleholt");
        model.ApplicationQuit();

        // Read before the old app goes. Clock and uptime of the new device are both put 20 hours
        // further, so that they agree on the length of the pause.
        var (now, uptime) = (_app.Device.UtcNow, _app.Device.Uptime);
        _app.Dispose();
        _app = Start();
        _app.Device.UtcNow = now.AddHours(20);
        _app.Device.Uptime = uptime + TimeSpan.FromHours(20);
        game = new Model().StartGame();
        Assert.Equal(200, game.GameState.Balance.GetValue(CurrencyType.Cash));
        // The long name is kept only in part, and Trim drops a space that may be left at the cut.
        Assert.Equal("Maximiliane", game.AboutYouData.PlayerName.Trim());
        Assert.Equal(20.0, game.Timing.GameTime / 3600.0, 2);
        Assert.Equal((2, 1), (game.GameStats.NumberOfTimesPlayed.Value, game.GameStats.DaysPlayedStreak.Value));
    }

    [Fact]
    public void A_park_that_stands_still_is_saved_the_same()
    {
        var model = new Model();
        model.StartGame();
        model.StorageController.Save(SaveContext.ForceSave);
        // Single also demands that there is only one such file, here and after the second save.
        var first = _disk.Files.Single(file => file.Key.StartsWith("Data")).Value;
        model.StorageController.Save(SaveContext.ForceSave);
        Assert.Equal(first, _disk.Files.Single(file => file.Key.StartsWith("Data")).Value);
    }

    [Theory]
    [InlineData("No space left on device", "disk_full_title")]
    [InlineData("The disk has gone", "disk_warning_title")]
    public void A_park_that_cannot_be_saved_is_told_of_once_and_played_on(string failure, string title)
    {
        var model = new Model();
        var popups = model.StartGame().PopupManager;
        _disk.Failure = new IOException(failure);
        for (var attempt = 0; attempt < 3; attempt++)
        {
            // Set again before each save, so that all three attempts meet the failure and not only
            // the first.
            _disk.Restart(failAt: 2);
            model.StorageController.Save(SaveContext.AutoSave);
            _app.Step();
        }

        _app.TakeErrors();
        var warning = Assert.IsType<GenericPopupRequest>(popups.TopPopupRequest);
        Assert.Equal(Localization.Translate(Localization.Key(title)), Localization.Translate(warning.Title!));
        // Closing one window leaves none, so three failures gave a single warning. The
        // StorageWarning stays set all the same.
        popups.ClosePopup(warning, instant: true);
        Assert.False(popups.IsShowingPopup);
        Assert.NotEqual(StorageWarning.None, model.StorageController.StorageWarning);
    }

    [Fact]
    public void A_park_that_cannot_be_read_is_told_of_until_somebody_has_heard_it()
    {
        // Three bytes that can't be read as a save.
        _disk.Files["Data4"] = [1, 2, 3];
        for (var start = 1; start <= 3; start++)
        {
            var model = new Model();
            var popups = model.StartGame().PopupManager;
            _app.TakeErrors();
            _app.Step();
            var told = popups.TopPopupRequest as GenericPopupRequest;
            // The first start tells of it, but nobody presses the button, so the second tells it
            // again. There it is pressed, and the third start is silent.
            Assert.Equal(start < 3, told is not null);
            if (start == 2)
            {
                // The shown path contains zero-width spaces, which have to go before it can be
                // compared.
                Assert.Contains(_disk.Folder, Localization.Translate(told!.Body!).Replace("\u200B", ""), StringComparison.Ordinal);
                told.GreenButton!.Action!();
            }

            model.ApplicationQuit();
            // The bytes are kept under another name, and later starts leave them as they are.
            Assert.Equal([1, 2, 3], _disk.Files["Damaged-Data4"]);
        }
    }

    [Fact]
    public void A_park_that_makes_no_sense_gives_way_to_yesterdays()
    {
        var model = new Model();
        model.StartGame().AboutYouData.SetPlayerName("Tilda");
        model.StorageController.Save(SaveContext.ForceSave);
        _app.Device.Advance(TimeSpan.FromDays(1.1));
        // The file itself stays readable; only what it says about the islands can't be used. So
        // the failure comes while the park is built, not while the file is parsed.
        model.StorageController.SerializeEvent += _ => model.StorageController.GameRoot.InternalDictionary["IslandsManager"] = "nonsense";
        model.StorageController.Save(SaveContext.ForceSave);
        var damaged = _disk.Files["Data1"];

        model = new Model();
        Assert.Equal("Tilda", model.StartGame().AboutYouData.PlayerName);
        Assert.Equal("Some time is missing", TakeMessage(model));
        // The message was read by its button, so this start has nothing more to tell.
        model.StartGame();
        Assert.Null(TakeMessage(model));
        model.StorageController.Save(SaveContext.ForceSave);
        // The save made after falling back leaves this file byte for byte as it was.
        Assert.Equal(damaged, _disk.Files["Data1"]);
        Assert.Equal("Tilda", new Model().StartGame().AboutYouData.PlayerName);
    }

    /// <summary>What the player is told at the start, and reads.</summary>
    private string? TakeMessage(Model model)
    {
        // The step lets the window come up. Pressing its button marks the message as heard, so a
        // call changes what the next start tells. Null means that no such window is on top.
        _app.Step();
        if (model.Game!.PopupManager.TopPopupRequest is not GenericPopupRequest message) return null;
        message.GreenButton!.Action!();
        return Localization.Translate(message.Title!);
    }

    [Fact]
    public void Settings_that_make_no_sense_never_keep_a_park_from_loading()
    {
        var model = new Model();
        model.StartGame().AboutYouData.SetPlayerName("Tilda");
        // Settings lie under DeviceRoot, apart from the park in GameRoot, so nonsense in them must
        // not cost the park.
        model.StorageController.SerializeEvent += _ => model.StorageController.DeviceRoot.InternalDictionary["Settings"] = "nonsense";
        model.StorageController.Save(SaveContext.ForceSave);
        Assert.Equal("Tilda", new Model().StartGame().AboutYouData.PlayerName);
    }

    /// <summary>A single wrong bit can make any number of a save the worst there is.</summary>
    [Fact]
    [Trait("Category", "Slow")]
    public async Task A_number_that_is_damaged_never_holds_up_the_start()
    {
        var model = new Model();
        model.StartGame();
        model.StorageController.Save(SaveContext.ForceSave);
        var good = _disk.Files["Data1"];
        // Tries one number of each kind, as every try is a whole start. Paths count as the same
        // kind when their last three keys agree, without those that begin with a bracket: a/b/c/d
        // and x/b/c/d are both b/c/d.
        foreach (var path in FindNumbers(SaveGameSerialization.FromBytes(good), []).DistinctBy(path => string.Join('/', path.TakeLast(3).Where(key => key[0] != '('))))
        {
            // Read afresh each time, so that only one number is wrong at once.
            var root = SaveGameSerialization.FromBytes(good);
            var node = root;
            // Stops at the dictionary that holds the number; the last key is used for the
            // replacement.
            foreach (var key in path[..^1]) node = (Dictionary<string, object?>)node[key]!;
            // The number keeps its type and only its value becomes extreme. Without the cast to
            // object the arms would share the type double, and an int would come back as a double.
            node[path[^1]] = node[path[^1]] switch { int => (object)int.MaxValue, long => long.MaxValue, float => float.NaN, _ => double.NaN };
            _disk.Files["Data1"] = SaveGameSerialization.ToBytes(root);
            // Longer than any computer is busy with something else.
            await Task.Run(Open).WaitAsync(TimeSpan.FromMinutes(10));
        }

        _app.TakeErrors();

        // Runs on another thread, so that a start that hangs ends in a TimeoutException. A refusal
        // of the save is a valid outcome, while any other exception reaches the test through the
        // awaited task.
        void Open()
        {
            try
            {
                var again = new Model();
                again.StartGame();
                _app.Step(0.5f, times: 2);
                again.Release();
            }
            catch (Exception exception) when (exception is NewerSaveException or InvalidDataException)
            {
                // It is told, and the file stays.
            }
        }

        // Walks down through nested dictionaries and gives the keys that lead to each number.
        // Other values end the walk, so numbers inside lists are not found.
        static IEnumerable<string[]> FindNumbers(Dictionary<string, object?> node, string[] path) => node.SelectMany(pair => pair.Value switch
        {
            Dictionary<string, object?> child => FindNumbers(child, [.. path, pair.Key]),
            int or long or float or double => [[.. path, pair.Key]],
            _ => [],
        });
    }

    [Fact]
    public void A_park_of_a_newer_game_is_left_alone()
    {
        var model = new Model();
        model.StartGame();
        model.StorageController.Save(SaveContext.ForceSave);
        _app.Device.Advance(TimeSpan.FromDays(1.1));
        model.StorageController.GameRoot.Set(Migrator.MigrationVersionKey, 99);
        model.StorageController.Save(SaveContext.ForceSave);
        // Yesterday's save could still be read, but a save that is too new isn't treated like a
        // damaged one: the start throws instead of falling back, and both files stay.
        Assert.Throws<NewerSaveException>(() => new Model().StartGame());
        Assert.Equal(2, _disk.Files.Keys.Count(name => name.StartsWith("Data")));
    }

    [Fact]
    public void A_game_that_cannot_start_with_any_park_leaves_them_alone()
    {
        var model = new Model();
        model.StartGame().AboutYouData.SetPlayerName("Tilda");
        model.StorageController.Save(SaveContext.ForceSave);
        _app.Device.Advance(TimeSpan.FromDays(1.1));
        model.Game!.AboutYouData.SetPlayerName("Hazel");
        model.StorageController.Save(SaveContext.ForceSave);

        // Now the fault lies in the balance data, so every save fails alike and none may be given
        // up for it. Replacements are static and have to be cleared before a start can succeed.
        Resources.Replace(PropertiesFileParser.PropertiesFileName, "nonsense = 1");
        model = new Model();
        Assert.ThrowsAny<Exception>(() => model.StartGame());
        // Quitting after the failed start must not write over the newest save: Hazel has to come
        // back, not Tilda.
        model.ApplicationQuit();
        Resources.ClearReplacements();
        Assert.Equal("Hazel", new Model().StartGame().AboutYouData.PlayerName);
    }

    [Fact]
    public void A_start_that_fails_leads_to_the_title_without_a_model()
    {
        Resources.Replace(PropertiesFileParser.PropertiesFileName, "nonsense = 1");
        var request = new WelcomeSceneRequest();
        _app.Root.Add(new Node("Runner"));
        var runner = new RoutineRunner("Test");
        runner.StartRoutine(request.LoadRoutine());
        // The routine completes even though the start fails, or this would wait in vain; the
        // missing Model is the sign of failure.
        _app.StepUntil(() => request.HasCompleted);
        Assert.Null(request.Model);
    }
}
