namespace Brambleholt.Core;

/// <summary>What the player wants to be called.</summary>
public sealed class AboutYouData(StorageDictionary storage) : IStorable
{
    public const int MaxPlayerNameCharacters = 12;

    private const string PlayerNameStorageKey = "PlayerName";

    public event Action? PlayerNameSetEvent;

    public string PlayerName { get; private set; } = storage.Get(PlayerNameStorageKey, DefaultName);

    private static string DefaultName => Localization.Translate(Localization.Key("player"));

    /// <summary>Long names are cut between what a reader takes for letters; an empty one keeps the old name.</summary>
    public void SetPlayerName(string name)
    {
        if (!string.IsNullOrEmpty(name)) PlayerName = OMBUtilities.Truncate(name, MaxPlayerNameCharacters);
        else if (PlayerName.Length == 0) PlayerName = DefaultName;
        PlayerNameSetEvent?.Invoke();
    }

    public StorageDictionary Serialize()
    {
        storage.Set(PlayerNameStorageKey, PlayerName);
        return storage;
    }
}
