using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Brambleholt.Data;

/// <summary>
/// Owns the save store and is the one way to save: everybody writes into the tree, the store writes the tree, and everybody
/// hears how it went.
/// </summary>
public sealed class StorageController
{
    public const string GameRootKey = "GameRoot";
    public const string CloudStorageRootKey = "CloudStorageRoot";
    public const string ForeverRootKey = "ForeverRoot";
    public const string DeviceRootKey = "DeviceRoot";
    public const string PurchaseRootKey = "PurchaseRoot";

    private readonly Storage _storage;
    private readonly IDeviceClock _clock;

    /// <summary>When the tree was last written that lies on the disk, or came from there.</summary>
    private DateTime _savedTime;

    /// <param name="files">The folder of the save files; without one nothing outlives the program.</param>
    public StorageController(IFiles? files, IDeviceClock clock)
    {
        (_storage, _clock) = (new Storage(files, clock, HasPark), clock);
        _savedTime = clock.UtcNow;
    }

    /// <summary>Write your state into the tree now.</summary>
    public event Action<SaveContext>? SerializeEvent;

    /// <summary>The store has been written, or has tried.</summary>
    public event Action<SaveContext>? SerializedEvent;

    public event Action<SaveContext>? SaveFailedEvent;

    /// <summary>What belongs to the installation and outlives a game that is begun anew.</summary>
    public StorageDictionary ForeverRoot => GetRoot(ForeverRootKey);

    public StorageDictionary DeviceRoot => GetRoot(DeviceRootKey);

    public StorageDictionary PurchaseRoot => GetRoot(PurchaseRootKey);

    /// <summary>What travels to other devices, the game in it.</summary>
    public StorageDictionary CloudStorageRoot => GetRoot(CloudStorageRootKey);

    public StorageDictionary GameRoot => CloudStorageRoot.GetStorageDict(GameRootKey);

    public StorageWarning StorageWarning => _storage.StorageWarning;

    /// <inheritdoc cref="Storage.HasLostPark"/>
    public bool HasLostPark => _storage.HasLostPark;

    /// <inheritdoc cref="Storage.HasOlderPark"/>
    public bool HasOlderPark => _storage.HasOlderPark;

    public string Folder => _storage.Folder;

    /// <summary>The last save has failed: what was done since then isn't on the disk.</summary>
    public DateTime? UnsavedSince { get; private set; }

    /// <summary>Something happened that shouldn't be lost, and no save has written it yet.</summary>
    public bool IsSaveUrgent { get; private set; }

    /// <summary>
    /// Makes what lies under a root of the tree, which is first brought up to date. One that makes no sense gives way to that of
    /// the next older file, whose newer ones stay as they are. When none will do, everything is as it was and the first failure
    /// is told; only what belongs to the installation may begin anew, for no setting is worth a park.
    /// </summary>
    public T Load<T>(string rootKey, Func<T> create)
    {
        try
        {
            return Make();
        }
        catch (Exception newest) when (newest is not NewerSaveException || rootKey != CloudStorageRootKey)
        {
            var original = _storage.Root.GetValueOrDefault(rootKey);
            var others = _storage.ReadOlder(rootKey);
            if (rootKey != CloudStorageRootKey) others = others.Append(new Dictionary<string, object?>(StringComparer.Ordinal));
            _storage.HasOlderPark |= rootKey == CloudStorageRootKey;
            foreach (var other in others)
            {
                _storage.Root[rootKey] = other;
                if (!TryMake(out var made)) continue;
                _storage.StartNewFile();
                Log.Warning($"The newest {rootKey} can't be loaded; an older one takes its place. {newest}");
                return made;
            }

            _storage.Root[rootKey] = original;
            throw;
        }

        T Make()
        {
            CreateMigrator(rootKey).Migrate();
            return create();
        }

        bool TryMake([MaybeNullWhen(false)] out T made)
        {
            try
            {
                made = Make();
                return true;
            }
            catch (Exception older)
            {
                Log.Warning($"Another {rootKey} can't be loaded either: {older.Message}");
                made = default;
                return false;
            }
        }
    }

    /// <summary>Doesn't wait for the next regular save. Many such moments in a row share one.</summary>
    public void SaveSoon() => IsSaveUrgent = true;

    public void Save(SaveContext saveContext)
    {
        var time = WriteTree(saveContext);
        TellResult(saveContext, time, _storage.Save());
    }

    /// <summary>
    /// Saves the park as it is now without holding up the frame for the disk. Whoever saves before this is done waits for it,
    /// so the newest state is always the last on the disk.
    /// </summary>
    public IEnumerator SaveRoutine(SaveContext saveContext)
    {
        var time = WriteTree(saveContext);
        _storage.StartSaving(isSaved => TellResult(saveContext, time, isSaved));
        while (!_storage.TryFinishSaving()) yield return null;
    }

    /// <summary>
    /// Puts a copy from elsewhere in the game's place. Unreadable text fails before anything has changed, and what was here stays
    /// in its own file.
    /// </summary>
    public void LoadCloudStorage(string? input)
    {
        var root = string.IsNullOrEmpty(input) ? [] : SaveGameSerialization.FromBase64String(input);
        Migrator.CreateGameMigrator(new StorageDictionary(root).GetStorageDict(GameRootKey).InternalDictionary).Migrate();
        _storage.Root[CloudStorageRootKey] = root;
        _storage.StartNewFile();
    }

    public static string StorageToString(StorageDictionary storage) => SaveGameSerialization.ToBase64String(storage.InternalDictionary);

    public static bool StringToStorage(string storageString, out StorageDictionary storage)
    {
        try
        {
            storage = new StorageDictionary(SaveGameSerialization.FromBase64String(storageString));
            return true;
        }
        catch (FormatException)
        {
            storage = new StorageDictionary();
            return false;
        }
    }

    /// <summary>The player knows of it now.</summary>
    public void ForgetLostPark() => _storage.HasLostPark = false;

    public void ForgetOlderPark() => _storage.HasOlderPark = false;

    private void TellResult(SaveContext saveContext, DateTime time, bool isSaved)
    {
        if (isSaved) _savedTime = time;
        UnsavedSince = isSaved ? null : _savedTime;
        if (!isSaved) SaveFailedEvent?.Invoke(saveContext);
        SerializedEvent?.Invoke(saveContext);
    }

    /// <summary>Whoever can't write is left out: nobody keeps the others from the disk.</summary>
    /// <returns>When that was.</returns>
    private DateTime WriteTree(SaveContext saveContext)
    {
        IsSaveUrgent = false;
        foreach (var writer in Delegate.EnumerateInvocationList(SerializeEvent)) TreeChanges.TryWrite(writer, write => write(saveContext));
        return _clock.UtcNow;
    }

    private Migrator CreateMigrator(string rootKey) => rootKey switch
    {
        ForeverRootKey => Migrator.CreateForeverMigrator(ForeverRoot.InternalDictionary),
        DeviceRootKey => Migrator.CreateDeviceMigrator(DeviceRoot.InternalDictionary),
        _ => Migrator.CreateGameMigrator(GameRoot.InternalDictionary),
    };

    /// <summary>Before the first park there are only settings.</summary>
    private static bool HasPark(Dictionary<string, object?> root) =>
        (root.GetValueOrDefault(CloudStorageRootKey) as Dictionary<string, object?>)?.GetValueOrDefault(GameRootKey) is Dictionary<string, object?> { Count: > 0 };

    private StorageDictionary GetRoot(string key) => new StorageDictionary(_storage.Root).GetStorageDict(key);
}
