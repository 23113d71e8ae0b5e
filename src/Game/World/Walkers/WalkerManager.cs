/*
 * Keeps the unlocked themes as bit flags and answers from them which walkers of a type may come.
 * An answer is worked out when a type is first asked for and kept until UnlockWalkerType drops it.
 * Serialize writes the flags into the dictionary they were read from.
 */
namespace Brambleholt.World;

/// <summary>Knows who may come to an island: everybody, and the people of those themes that the player has.</summary>
public sealed class WalkerManager(StorageDictionary storage, WalkerPropertiesList allWalkerProperties) : IStorable
{
    private const string UnlockedWalkersKey = "unlockedWalkers";

    private readonly Dictionary<WalkerType, IReadOnlyList<WalkerProperties>> _availableWalkers = [];

    public WalkerUnlockType UnlockedWalkers { get; private set; } = (WalkerUnlockType)storage.Get(UnlockedWalkersKey, 0);

    public IReadOnlyList<WalkerProperties> GetAvailableWalkers(WalkerType walkerType) =>
        _availableWalkers.TryGetValue(walkerType, out var available) ? available : _availableWalkers[walkerType] = FindAvailableWalkers(walkerType);

    /// <summary>The newcomers appear as others go home.</summary>
    public void UnlockWalkerType(WalkerUnlockType unlockType)
    {
        UnlockedWalkers |= unlockType;
        // Lists made before the new flag lack the newcomers, so they have to be found again.
        _availableWalkers.Clear();
    }

    public StorageDictionary Serialize()
    {
        storage.Set(UnlockedWalkersKey, (int)UnlockedWalkers);
        return storage;
    }

    /// <summary>
    /// HasFlag is true for 0, so a walker whose UnlockType is 0 needs no unlocking; with 5
    /// unlocked, 4 passes and 2 does not.
    /// </summary>
    private IReadOnlyList<WalkerProperties> FindAvailableWalkers(WalkerType walkerType) => allWalkerProperties.GetApplicableWalkerProperties(
        walker => walker.Enabled && walker.WalkerType == walkerType && UnlockedWalkers.HasFlag(walker.UnlockType));
}
