using System.Globalization;

namespace Brambleholt.Data;

/// <summary>
/// The saved tree in memory, and the numbered files that it is kept in: "Data", "Data1", "Data2" … A save replaces the
/// current file; once that is a day old, the next number begins, and the newest fourteen are kept. Loading takes the newest
/// that can be read. Nothing old is touched before the new file is whole on the disk.
/// </summary>
public sealed class Storage
{
    public const string DataFilename = "Data";
    public const int OldVersionCount = 14;
    public const string CreationTimestampKey = "~Creation~";
    public const string UpdateTimestampKey = "~Update~";
    public const string VersionKey = "~Version~";

    private const string TemporaryPrefix = "tmp_";

    private static readonly TimeSpan TimestampGranularity = TimeSpan.FromDays(1);

    private readonly IFiles? _files;
    private readonly IDeviceClock _clock;

    /// <summary>A newer file than the loaded one could not be read: the next save must come after it.</summary>
    private long _newestUnreadable;

    private OlderSearch? _search;

    /// <summary>Takes the result of a save that was begun, and waits for it if it must.</summary>
    private Action? _finishSaving;

    private Task<Exception?>? _writing;

    /// <summary>What is being written, kept for the next time: a large park would need as much new memory every minute.</summary>
    private readonly MemoryStream _bytes = new();

    /// <summary>Without files the tree lasts as long as the program.</summary>
    public Storage(IFiles? files, IDeviceClock clock)
    {
        _files = files;
        _clock = clock;
        Load();
    }

    public event Action? NewGameEvent;

    public Dictionary<string, object?> Root { get; private set; } = [];

    /// <summary>What kept the last failed save from the disk. A later success doesn't clear it.</summary>
    public StorageWarning StorageWarning { get; set; }

    public DateTime CreationTimestamp
    {
        get => GetTimestamp(CreationTimestampKey);
        set => Root[CreationTimestampKey] = value.ToUniversalTime().Ticks;
    }

    public DateTime UpdateTimestamp
    {
        get => GetTimestamp(UpdateTimestampKey);
        set => Root[UpdateTimestampKey] = value.ToUniversalTime().Ticks;
    }

    /// <summary>The number of the current file.</summary>
    public long Version
    {
        get => Root.GetValueOrDefault(VersionKey) as long? ?? 0L;
        set => Root[VersionKey] = value;
    }

    /// <summary>The tree's part under a key, made when it is missing.</summary>
    public Dictionary<string, object?> GetDictionary(string key)
    {
        if (Root.GetValueOrDefault(key) is Dictionary<string, object?> known) return known;
        var made = new Dictionary<string, object?>(StringComparer.Ordinal);
        if (!string.IsNullOrEmpty(key)) Root[key] = made;
        return made;
    }

    /// <summary>Takes the newest file that can be read; none gives an empty tree.</summary>
    public void Load()
    {
        FinishSaving();
        Root = [];
        _newestUnreadable = 0;
        var files = ListSaveFiles();
        for (var i = files.Count - 1; i >= 0; i--)
        {
            if (TryRead(files[i]) is { } root)
            {
                Root = root;
                return;
            }

            Log.Warning("Failed to load file! Will try to load a backup!");
            _newestUnreadable = Math.Max(_newestUnreadable, NumberOf(files[i]));
        }
    }

    /// <summary>
    /// For a tree that can be read but makes no sense: the same part of the next older file takes its place. The newer file
    /// stays as it is; the next save begins a new one. When no older file is left, everything is as it was at first.
    /// </summary>
    public bool TryLoadOlder(string key)
    {
        FinishSaving();
        _search ??= new OlderSearch(Root.GetValueOrDefault(key), Version, _newestUnreadable);
        foreach (var file in ListSaveFiles().Reverse())
        {
            if (NumberOf(file) >= _search.Reached) continue;
            _search = _search with { Reached = NumberOf(file) };
            if (TryRead(file)?.GetValueOrDefault(key) is not Dictionary<string, object?> part) continue;
            Root[key] = part;
            _newestUnreadable = Math.Max(Math.Max(Version, _search.NewestUnreadable), 1L);
            return true;
        }

        Root[key] = _search.Part;
        _newestUnreadable = _search.NewestUnreadable;
        _search = null;
        return false;
    }

    public bool Save()
    {
        FinishSaving();
        if (_files is null) return false;
        var file = ChooseFile();
        return Conclude(file, WriteFile(file, stream => SaveGameSerialization.Serialize(stream, Root)));
    }

    /// <summary>Saves the tree as it is now; the disk may take its time while the game goes on.</summary>
    /// <param name="saved">Hears in <see cref="TryFinishSaving"/>, or before anything else is done with the files, how it went.</param>
    public void StartSaving(Action<bool> saved)
    {
        FinishSaving();
        if (_files is null)
        {
            saved(false);
            return;
        }

        var file = ChooseFile();
        try
        {
            _bytes.SetLength(0);
            SaveGameSerialization.Serialize(_bytes, Root);
        }
        catch (CaughtException exception)
        {
            saved(Conclude(file, exception));
            return;
        }

        var writing = _writing = Task.Run(() => WriteFile(file, _bytes.WriteTo));
        _finishSaving = () => saved(Conclude(file, writing.Result));
    }

    /// <summary>False while a save is still on its way to the disk.</summary>
    public bool TryFinishSaving()
    {
        if (_writing is { IsCompleted: false }) return false;
        FinishSaving();
        return true;
    }

    /// <summary>The names of the save files, the oldest first.</summary>
    public IReadOnlyList<string> ListSaveFiles()
    {
        if (_files is null) return [];
        try
        {
            return [.. _files.List(DataFilename).OrderBy(NumberOf)];
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Unable to get files: {exception.Message}");
            return [];
        }
    }

    /// <summary>Removes every save file; the tree in memory stays.</summary>
    public void Delete()
    {
        FinishSaving();
        foreach (var file in ListSaveFiles()) TryDelete(file);
    }

    public void NewGame()
    {
        Delete();
        NewGameEvent?.Invoke();
    }

    private void FinishSaving()
    {
        var finish = _finishSaving;
        _finishSaving = null;
        finish?.Invoke();
    }

    private static long NumberOf(string file) =>
        long.TryParse(file.AsSpan(DataFilename.Length), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0L;

    private DateTime GetTimestamp(string key) => new(
        Math.Clamp(Root.GetValueOrDefault(key) as long? ?? 0L, DateTime.MinValue.Ticks, DateTime.MaxValue.Ticks), DateTimeKind.Utc);

    private Dictionary<string, object?>? TryRead(string file)
    {
        try
        {
            return SaveGameSerialization.FromBytes(_files!.Read(file));
        }
        catch (Exception exception) when (exception is FormatException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"Unable to load dictionary to {file}: {exception.Message}");
            return null;
        }
    }

    private string ChooseFile()
    {
        var now = _clock.UtcNow;
        if (_newestUnreadable >= Version && _newestUnreadable > 0) StartVersion(_newestUnreadable + 1, now);
        else if ((now - CreationTimestamp).Duration() >= TimestampGranularity) StartVersion(Version + 1, now);
        UpdateTimestamp = now;
        return Version == 0 ? DataFilename : string.Create(CultureInfo.InvariantCulture, $"{DataFilename}{Version}");
    }

    private void StartVersion(long version, DateTime now)
    {
        Version = version;
        CreationTimestamp = now;
    }

    /// <summary>Only the files are touched here: this may run beside the game.</summary>
    private Exception? WriteFile(string file, Action<Stream> write)
    {
        try
        {
            _files!.Write(TemporaryPrefix + file, write);
            _files.Replace(TemporaryPrefix + file, file);
        }
        catch (Exception exception)
        {
            return exception;
        }

        DeleteOldVersions();
        return null;
    }

    private bool Conclude(string file, Exception? failure)
    {
        if (failure is null) _newestUnreadable = 0;
        else ReportFailure(file, failure);
        return failure is null;
    }

    private void ReportFailure(string file, Exception exception)
    {
        StorageWarning = StorageWarnings.Of(exception);
        var message = $"Unable to save dictionary to {file}: {exception.Message}";
        // Nobody can mend a full disk from afar; anything else is worth a report.
        if (StorageWarning == StorageWarning.DiskFull) Log.Warning(message);
        else Log.Error(message);
    }

    private void DeleteOldVersions()
    {
        var files = ListSaveFiles();
        for (var i = 0; i < files.Count - OldVersionCount; i++) TryDelete(files[i]);
    }

    private void TryDelete(string file)
    {
        try
        {
            _files!.Delete(file);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Unable to delete dictionary at {file}: {exception.Message}");
        }
    }

    /// <summary>What there was before anybody looked for something older, and the last file that was tried.</summary>
    private sealed record OlderSearch(object? Part, long Reached, long NewestUnreadable);
}
