namespace Brambleholt.Tests;

/// <summary>A park that can be left and come back to, on a disk in memory.</summary>
public sealed partial class TestPark : IDisposable
{
    private readonly MemoryFiles _disk;

    /// <param name="numbers">Others than the game's own, as a publisher may send them: "films.hidden = []".</param>
    public TestPark(params IReadOnlyList<string> numbers) : this(new MemoryFiles(), numbers)
    {
    }

    /// <summary>The park that lies on this disk.</summary>
    internal TestPark(MemoryFiles disk, params IReadOnlyList<string> numbers)
    {
        _disk = disk;
        App = StartApp();
        if (numbers.Count > 0)
        {
            var storage = new StorageController(_disk, Clock.Device);
            storage.ForeverRoot.GetStorageDict("WebService").Set("LastResponse", string.Join('\n', numbers.Select(static number => $"property.{number}")));
            storage.Save(SaveContext.ForceSave);
        }

        Model = new Model();
        Game = Model.StartGame();
    }

    /// <summary>What somebody finds who copies the folder now.</summary>
    internal MemoryFiles CopyOfDisk => new() { Files = new(_disk.Files) };

    public HeadlessApp App { get; private set; }

    public Model Model { get; private set; }

    public Game Game { get; private set; }

    public Island Island => Game.IslandsManager.GetIsland(IslandId.Island01)!;

    public Currencies Balance => Game.GameState.Balance;

    public void Dispose() => App.Dispose();

    /// <summary>Wherever he is, until the program starts anew his clock goes on as before. Null is home.</summary>
    public static void TravelTo(string? timeZone)
    {
        Environment.SetEnvironmentVariable("TZ", timeZone);
        TimeZoneInfo.ClearCachedData();
    }

    /// <summary>Closes the program and starts it again after a while.</summary>
    /// <param name="timeZone">Where he has gone meanwhile.</param>
    public void ComeBackAfter(TimeSpan away, string? timeZone = null)
    {
        Restart(away, timeZone);
        App.Step();
    }

    /// <summary>The player has read how his park did meanwhile.</summary>
    public void CloseGreeting()
    {
        if (Game.PopupManager.TopPopupRequest is DailyBonusPopupRequest greeting) Game.PopupManager.ClosePopup(greeting, instant: true);
    }

    /// <summary>Whatever waited for a moment of leisure has been told.</summary>
    public void HearNews()
    {
        do Game.PopupManager.CloseAllPopups(instant: true);
        while (Game.PopupManager.TellNext());
    }

    /// <summary>Before the first frame nothing has happened yet.</summary>
    public void Restart(TimeSpan away, string? timeZone = null)
    {
        Model.ApplicationQuit();
        var (now, uptime) = (App.Device.UtcNow, App.Device.Uptime);
        App.Quit();
        if (timeZone is not null) TravelTo(timeZone);
        App = StartApp();
        App.Device.UtcNow = now + away;
        App.Device.Uptime = uptime + away;
        Model = new Model();
        Game = Model.StartGame();
    }

    /// <summary>On that day the program is started, by somebody who has seen the festival ground.</summary>
    public void GoTo(string day)
    {
        const System.Globalization.DateTimeStyles universal =
            System.Globalization.DateTimeStyles.AssumeUniversal | System.Globalization.DateTimeStyles.AdjustToUniversal;
        Restart(DateTime.Parse(day, System.Globalization.CultureInfo.InvariantCulture, universal) - App.Device.UtcNow);
        if (Game.GameState.SeenLevel < 10) ReachLevel(10);
        App.Step(times: 3);
    }

    public void Earn(CurrencyType type, long amount) =>
        Game.GameState.EarnCurrencies(new Currencies(type, amount), CurrenciesEarnedReason.Quest, FlyingCurrenciesData.Default);

    /// <summary>The level has been celebrated, too.</summary>
    public void ReachLevel(int level)
    {
        Earn(CurrencyType.XP, Game.GameState.GetXpForLevel(level) - Balance.GetValue(CurrencyType.XP));
        Game.GameState.VisuallyLevelledUp(level);
    }

    public T Kind<T>(string baseKey) where T : BuildingProperties => (T)Game.Properties.BuildingPropertiesList.GetBuildingProperties(baseKey)!;

    /// <summary>Chooses in the shop, and agrees to the place that is proposed.</summary>
    public Building? Buy(string baseKey, bool instant = false) => CarefulPlayer.Buy(Game, baseKey, instant);

    /// <summary>Buys a building and has it open at once.</summary>
    public T Open<T>(string baseKey) where T : Building
    {
        var building = (T)Buy(baseKey, instant: true)!;
        if (!building.IsActive) building.FinishConstruction();
        return building;
    }

    /// <summary>Leads an animal, or brings a thing, to a home, for nothing. It arrives in its crate.</summary>
    /// <param name="home">Any that would have it, if nothing is said.</param>
    public HabitatBaseObject MoveIn(string key, HabitatBuilding? home = null)
    {
        var (builder, kind) = (Island.HabitatGridObjectBuilder, Game.Properties.HabitatGridObjectPropertiesList.GetHabitatGridObjectProperties(key)!);
        HabitatBaseObject? resident = null;
        builder.StartBuilding(
            new ShopHabitatObjectBuilderRequest(
                kind, Currencies.Empty, 0.0, GridObjectObtainSource.ShopPurchase) { RequestOriginator = home },
            GridIndex.Invalid,
            moveCameraToTarget: false);
        builder.FinishProcess(gridObject => resident = gridObject);
        builder.CancelProcess();
        return resident!;
    }

    /// <summary>As its window does when it closes.</summary>
    public void EndFilm(bool isWatched)
    {
        var film = Game.PopupManager.OpenedPopupRequests.OfType<FilmPopupRequest>().Single();
        Game.PopupManager.ClosePopup(film);
        film.End(isWatched);
    }

    private HeadlessApp StartApp()
    {
        var app = new HeadlessApp();
        PlayerFolder.Files = _disk;
        ForgetLooks();
        return app;
    }

    /// <summary>How the last player looked at the park isn't kept from one start to the next.</summary>
    static partial void ForgetLooks();
}
