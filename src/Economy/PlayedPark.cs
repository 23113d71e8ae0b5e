using System.Collections.Concurrent;

namespace Economy;

/// <summary>A park without a window, that can be left and come back to. Its disk is memory.</summary>
public sealed class PlayedPark : IDisposable
{
    private readonly MemoryDisk _disk = new();
    private ManualDeviceClock _clock = new();
    private Model _model;

    public PlayedPark(int seed)
    {
        Begin(_clock);
        Rng.Seed(seed);
        // He knows his way, and opens the gate at once.
        TutorialProgress.IsShownAround = false;
        (_model, Game) = Open();
    }

    public Game Game { get; private set; }

    public Dictionary<(CurrencyType Type, CurrenciesSpentReason Reason), long> Spent { get; } = [];

    /// <summary>All that was ever earned, by what it was for.</summary>
    public Dictionary<(CurrencyType Type, CurrenciesEarnedReason Reason), long> Earned { get; } = [];

    public void Pass(float seconds, float frame = 0.5f)
    {
        for (var time = 0f; time < seconds; time += frame)
        {
            _clock.Advance(TimeSpan.FromSeconds(frame));
            App.Step(frame);
        }
    }

    /// <summary>The program is closed and started again.</summary>
    public void ComeBackAfter(TimeSpan away)
    {
        _model.ApplicationQuit();
        var clock = new ManualDeviceClock { UtcNow = _clock.UtcNow + away, Uptime = _clock.Uptime + away };
        Begin(clock);
        (_model, Game) = Open();
        Pass(1f, 0.1f);
    }

    /// <summary>As the program would have left it, for somebody who wants to play on.</summary>
    public void CopyTo(string folder)
    {
        Directory.CreateDirectory(folder);
        foreach (var name in _disk.List("")) File.WriteAllBytes(Path.Combine(folder, name), _disk.Read(name));
    }

    public void Dispose() => App.Reset();

    private (Model Model, Game Game) Open()
    {
        var model = new Model();
        var game = model.StartGame();
        game.GameState.CurrenciesEarnedEvent += (earned, reason, _) =>
        {
            foreach (var type in Enum.GetValues<CurrencyType>())
                if (earned.GetValue(type) is > 0 and var amount) Earned[(type, reason)] = Earned.GetValueOrDefault((type, reason)) + amount;
        };
        game.GameState.CurrenciesSpentEvent += (spent, reasons) =>
        {
            foreach (var type in Enum.GetValues<CurrencyType>())
                if (spent.GetValue(type) is > 0 and var amount) Spent[(type, reasons.First())] = Spent.GetValueOrDefault((type, reasons.First())) + amount;
        };
        // He watches no scene, and no chest being opened, but takes what is in it.
        game.CutsceneManager.CutsceneChangedEvent += game.CutsceneManager.Finish;
        game.PopupManager.PopupOpenedEvent += request =>
        {
            if (request is ChestPopupRequest chest) game.ChestManager.ConsumeRewards(chest.Rewards);
        };
        return (model, game);
    }

    private void Begin(ManualDeviceClock clock)
    {
        _clock = clock;
        Clock.Device = clock;
        App.Reset();
        Prefs.Close();
        PlayerFolder.Files = _disk;
    }

    private sealed class MemoryDisk : IFiles
    {
        private readonly ConcurrentDictionary<string, byte[]> _files = [];

        public string Folder => "";

        public bool Exists(string name) => _files.ContainsKey(name);

        public byte[] Read(string name) => _files[name];

        public void Write(string name, Action<Stream> write)
        {
            var stream = new MemoryStream();
            write(stream);
            _files[name] = stream.ToArray();
        }

        public void Replace(string from, string to)
        {
            _files[to] = _files[from];
            Delete(from);
        }

        public void Delete(string name) => _files.TryRemove(name, out _);

        public IReadOnlyList<string> List(string prefix) => [.. _files.Keys.Where(name => name.StartsWith(prefix, StringComparison.Ordinal))];
    }
}
