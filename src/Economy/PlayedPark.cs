using System.Collections.Concurrent;
using System.Globalization;

namespace Economy;

/// <summary>A park without a window, that can be left and come back to. Its disk is memory.</summary>
public sealed class PlayedPark : IDisposable
{
    /// <summary>Beside the park, for whoever goes on with it: how many days it has seen, and when that was.</summary>
    private const string DiaryFile = "diary.txt";

    private readonly MemoryDisk _disk = new();
    private ManualDeviceClock _clock = new();
    private Model _model;

    /// <param name="folder">Where <see cref="CopyTo"/> left a park to go on with.</param>
    public PlayedPark(int seed, string? folder = null)
    {
        if (folder is not null)
        {
            foreach (var file in Directory.GetFiles(folder).Where(static file => Path.GetFileName(file) != DiaryFile))
            {
                var content = File.ReadAllBytes(file);
                _disk.Write(Path.GetFileName(file), stream => stream.Write(content));
            }

            var words = File.ReadAllText(Path.Combine(folder, DiaryFile)).Split(' ');
            DaysBefore = int.Parse(words[0], CultureInfo.InvariantCulture);
            _clock.UtcNow = new DateTime(long.Parse(words[1], CultureInfo.InvariantCulture), DateTimeKind.Utc);
        }

        Begin(_clock);
        Rng.Seed(seed);
        // He knows his way, and opens the gate at once.
        TutorialProgress.IsShownAround = false;
        (_model, Game) = Open();
    }

    public Game Game { get; private set; }

    public int DaysBefore { get; }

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
    public void CopyTo(string folder, int days)
    {
        Directory.CreateDirectory(folder);
        foreach (var name in _disk.List("")) File.WriteAllBytes(Path.Combine(folder, name), _disk.Read(name));
        File.WriteAllText(Path.Combine(folder, DiaryFile), string.Create(CultureInfo.InvariantCulture, $"{days} {_clock.UtcNow.Ticks}"));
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
