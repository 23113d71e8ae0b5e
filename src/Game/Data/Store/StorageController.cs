using System.Collections;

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

    /// <param name="files">The folder of the save files; without one nothing outlives the program.</param>
    public StorageController(IFiles? files, IDeviceClock clock)
    {
        _storage = new Storage(files, clock);
        ForeverRoot = GetRoot(ForeverRootKey);
        DeviceRoot = GetRoot(DeviceRootKey);
        PurchaseRoot = GetRoot(PurchaseRootKey);
        CloudStorageRoot = GetRoot(CloudStorageRootKey);
        GameRoot = CloudStorageRoot.GetStorageDict(GameRootKey);
    }

    /// <summary>Write your state into the tree now.</summary>
    public event Action<SaveContext>? SerializeEvent;

    /// <summary>The store has been written, or has tried.</summary>
    public event Action<SaveContext>? SerializedEvent;

    public event Action<SaveContext>? SaveFailedEvent;

    /// <summary>What belongs to the installation and outlives a game that is begun anew.</summary>
    public StorageDictionary ForeverRoot { get; }

    public StorageDictionary DeviceRoot { get; }

    public StorageDictionary PurchaseRoot { get; }

    /// <summary>What travels to other devices, the game in it.</summary>
    public StorageDictionary CloudStorageRoot { get; private set; }

    public StorageDictionary GameRoot { get; private set; }

    public StorageWarning StorageWarning => _storage.StorageWarning;

    /// <summary>Brings saves of older versions up to date; once, before anybody reads the tree.</summary>
    public void Migrate()
    {
        Migrator.CreateForeverMigrator(ForeverRoot.InternalDictionary).Migrate();
        Migrator.CreateDeviceMigrator(DeviceRoot.InternalDictionary).Migrate();
        Migrator.CreateGameMigrator(GameRoot.InternalDictionary).Migrate();
    }

    public void Save(SaveContext saveContext)
    {
        SerializeEvent?.Invoke(saveContext);
        TellResult(saveContext, _storage.Save());
    }

    /// <summary>
    /// Saves the park as it is now without holding up the frame for the disk. Whoever saves before this is done waits for it,
    /// so the newest state is always the last on the disk.
    /// </summary>
    public IEnumerator SaveRoutine(SaveContext saveContext)
    {
        SerializeEvent?.Invoke(saveContext);
        _storage.StartSaving(isSaved => TellResult(saveContext, isSaved));
        while (!_storage.TryFinishSaving()) yield return null;
    }

    /// <summary>Puts a copy from elsewhere in the game's place. Unreadable text fails before anything has changed.</summary>
    public void LoadCloudStorage(string? input)
    {
        var root = string.IsNullOrEmpty(input) ? [] : SaveGameSerialization.FromBase64String(input);
        var node = new StorageDictionary(root);
        var game = node.GetStorageDict(GameRootKey);
        Migrator.CreateGameMigrator(game.InternalDictionary).Migrate();
        _storage.Root[CloudStorageRootKey] = root;
        CloudStorageRoot = node;
        GameRoot = game;
    }

    /// <summary>Goes back to the park of the next older file; false when there is none.</summary>
    public bool TryLoadOlderGame()
    {
        var isFound = _storage.TryLoadOlder(CloudStorageRootKey);
        CloudStorageRoot = GetRoot(CloudStorageRootKey);
        GameRoot = CloudStorageRoot.GetStorageDict(GameRootKey);
        if (isFound) Migrator.CreateGameMigrator(GameRoot.InternalDictionary).Migrate();
        return isFound;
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

    private void TellResult(SaveContext saveContext, bool isSaved)
    {
        if (!isSaved) SaveFailedEvent?.Invoke(saveContext);
        SerializedEvent?.Invoke(saveContext);
    }

    private StorageDictionary GetRoot(string key) => new(_storage.GetDictionary(key));
}
