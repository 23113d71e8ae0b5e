namespace Brambleholt.Core;

/// <summary>What the player wants to be called.</summary>
public sealed class AboutYouData : IStorable
{
    public const int MaxPlayerNameCharacters = 12;

    private const string PlayerNameStorageKey = "PlayerName";

    private readonly StorageDictionary _storage;
    private string? _ownName;

    public AboutYouData(StorageDictionary storage)
    {
        _storage = storage;
        // Parks from before there was a difference have kept the name that everybody begins with.
        if (storage.Get(PlayerNameStorageKey, "") is { Length: > 0 } name && name != DefaultName) _ownName = name;
    }

    public event Action? PlayerNameSetEvent;

    /// <summary>For lists, where everybody needs one.</summary>
    public string PlayerName => _ownName ?? DefaultName;

    /// <summary>He has told it.</summary>
    public bool HasOwnName => _ownName is not null;

    private static string DefaultName => Localization.Translate(Localization.Key("player"));

    /// <summary>Long names are cut between what a reader takes for letters; an empty one keeps the old name.</summary>
    public void SetPlayerName(string name)
    {
        if (!string.IsNullOrEmpty(name)) _ownName = OMBUtilities.Truncate(name, MaxPlayerNameCharacters);
        PlayerNameSetEvent?.Invoke();
    }

    /// <summary>
    /// Something said to the player, by his name if he has told it. Nobody is called "Player" to his face: the text's second form
    /// does without a name.
    /// </summary>
    /// <param name="textKey">Its first place is for the name.</param>
    public ILocalizedString Address(string textKey, params ReadOnlySpan<ILocalizedString> others) =>
        Localization.Format(Localization.Key(_ownName is null ? $"{textKey}_unnamed" : textKey), [Localization.Literal(PlayerName), .. others]);

    public StorageDictionary Serialize()
    {
        _storage.SetOrRemove(PlayerNameStorageKey, _ownName);
        return _storage;
    }
}
