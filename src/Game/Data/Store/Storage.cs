namespace Brambleholt.Data;

/// <summary>
/// The saved tree in memory, which is kept in numbered files. A save replaces the current file; once that is a day old, the next
/// number begins, and the newest fourteen are kept. Loading takes the newest that can be read.
/// </summary>
public sealed class Storage
{
    public const string DataFilename = "Data";
    public const int OldVersionCount = 14;
    public const string CreationTimestampKey = "~Creation~";
    public const string UpdateTimestampKey = "~Update~";
    public const string VersionKey = "~Version~";

    private const string HasLostParkKey = "~LostPark~";

    private static readonly TimeSpan TimestampGranularity = TimeSpan.FromDays(1);

    private readonly NumberedFiles? _files;
    private readonly IDeviceClock _clock;
    private readonly Func<Dictionary<string, object?>, bool> _hasPark;

    /// <summary>The tree isn't what the newest file holds: the next save must not take that file's place.</summary>
    private bool _needsNewFile;

    /// <summary>No file can be read: they must be out of the way before the first save.</summary>
    private bool _setsFilesAside;

    /// <summary>Takes the result of a save that was begun, and waits for it if it must.</summary>
    private Action? _finishSaving;

    private Task<Exception?>? _writing;

    /// <summary>What is being written, kept for the next time: a large park would need as much new memory every minute.</summary>
    private readonly MemoryStream _bytes = new();

    /// <summary>Without files the tree lasts as long as the program.</summary>
    /// <param name="hasPark">Whether it is worth more than an older tree; without an answer every tree is.</param>
    public Storage(IFiles? files, IDeviceClock clock, Func<Dictionary<string, object?>, bool>? hasPark = null)
    {
        _hasPark = hasPark ?? (static _ => true);
        _files = files is null ? null : new NumberedFiles(files);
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

    /// <summary>
    /// There was a park, but none of its files can be read. They stay in <see cref="Folder"/> under names that no save uses. It is
    /// remembered until it is set to false: whoever leaves before hearing of it is told the next time.
    /// </summary>
    public bool HasLostPark
    {
        get => Root.GetValueOrDefault(HasLostParkKey) is true;
        set
        {
            if (value) Root[HasLostParkKey] = true;
            else Root.Remove(HasLostParkKey);
        }
    }

    /// <summary>The newest file, or the park in it, can't be read, and an older one has taken its place. False once the player knows.</summary>
    public bool HasOlderPark { get; set; }

    /// <summary>Where the files lie; empty without a disk.</summary>
    public string Folder => _files?.Folder ?? "";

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

    /// <summary>Takes the newest file with a park that can be read; none gives a tree without one.</summary>
    public void Load()
    {
        FinishSaving();
        Root = [];
        _needsNewFile = _setsFilesAside = HasOlderPark = false;
        (Dictionary<string, object?> Root, string File)? withoutPark = null;
        foreach (var file in ListSaveFiles().Reverse())
        {
            if (_files!.Read(file) is not { } root)
            {
                Log.Warning("Failed to load file! Will try to load a backup!");
                _needsNewFile = true;
            }
            else if (_hasPark(root))
            {
                _needsNewFile |= withoutPark is not null;
                Take(root, file);
                HasOlderPark = _needsNewFile;
                return;
            }
            else
            {
                withoutPark ??= (root, file);
            }
        }

        if (withoutPark is { } start) Take(start.Root, start.File);
        if (_needsNewFile) HasLostPark = _setsFilesAside = true;

        void Take(Dictionary<string, object?> root, string file)
        {
            Root = root;
            // Somebody may have given an older file a newer name to have it back.
            if (Version < NumberedFiles.NumberOf(file)) Version = NumberedFiles.NumberOf(file);
        }
    }

    /// <summary>For a part of the tree that makes no sense: the same part of each older file, the newest first.</summary>
    public IEnumerable<object> ReadOlder(string key)
    {
        var current = Version;
        foreach (var file in ListSaveFiles().Reverse())
            if (NumberedFiles.NumberOf(file) < current && _files!.Read(file)?.GetValueOrDefault(key) is { } part) yield return part;
    }

    /// <summary>What the current file holds is worth keeping: the next save begins another.</summary>
    public void StartNewFile() => _needsNewFile = true;

    public bool Save()
    {
        FinishSaving();
        if (_files is null) return false;
        var failure = Prepare(out var file) ?? _files.Write(file, WriteBytes);
        return Conclude(file, failure);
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

        if (Prepare(out var file) is { } failure)
        {
            saved(Conclude(file, failure));
            return;
        }

        var writing = _writing = Task.Run(() => _files.Write(file, WriteBytes));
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
    public IReadOnlyList<string> ListSaveFiles() => _files?.List() ?? [];

    /// <summary>Removes every save file; the tree in memory stays.</summary>
    public void Delete()
    {
        FinishSaving();
        _files?.DeleteAll();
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

    private DateTime GetTimestamp(string key) => new(
        Math.Clamp(Root.GetValueOrDefault(key) as long? ?? 0L, DateTime.MinValue.Ticks, DateTime.MaxValue.Ticks), DateTimeKind.Utc);

    /// <summary>The tree as it is now, as bytes, and the file that they belong into.</summary>
    private Exception? Prepare(out string file)
    {
        file = DataFilename;
        try
        {
            file = ChooseFile();
            _bytes.SetLength(0);
            SaveGameSerialization.Serialize(_bytes, Root);
            return null;
        }
        catch (Exception exception) when (exception is CaughtException or IOException or UnauthorizedAccessException)
        {
            return exception;
        }
    }

    private void WriteBytes(Stream stream) => Seal.Write(stream, _bytes.GetBuffer().AsSpan(0, (int)_bytes.Length));

    private string ChooseFile()
    {
        if (_setsFilesAside) _files!.SetAside();
        _setsFilesAside = false;
        var now = _clock.UtcNow;
        if (_needsNewFile || (now - CreationTimestamp).Duration() >= TimestampGranularity)
        {
            Version = Math.Max(Version, _files!.FindHighestNumber()) + 1;
            CreationTimestamp = now;
            _needsNewFile = false;
        }

        UpdateTimestamp = now;
        return NumberedFiles.NameOf(Version);
    }

    private bool Conclude(string file, Exception? failure)
    {
        if (failure is not null) ReportFailure(file, failure);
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
}
