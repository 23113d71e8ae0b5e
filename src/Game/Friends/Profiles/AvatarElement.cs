/*
 * Lets the player own a portrait or a background, and saves that he does. The base class handles
 * price, unlocking and storage, while the two derived classes add their type, the reason for
 * spending and the statistic. A purchase pays first, then unlocks, then counts; SetUnlocked by
 * itself neither charges nor counts.
 */
namespace Brambleholt.Friends;

/// <summary>A face or a background that the player can have, once and for good.</summary>
public abstract class AvatarElement(StorageDictionary storage, AvatarElementProperties properties, GameState gameState) : IStorable
{
    private const string IsUnlockedKey = "IsUnlocked";

    public event Action? StateChangedEvent;

    /// <summary>
    /// What has no price is unlocked whatever storage says. As that is saved too, it stays his if
    /// it gets a price later.
    /// </summary>
    public bool IsUnlocked { get; private set; } = properties.IsUnlockedByDefault || storage.Get(IsUnlockedKey, false);

    public string Identifier => properties.Identifier;

    public Currency CurrencyCost => properties.CurrencyCost;

    protected abstract CurrenciesSpentReason SpendReason { get; }

    public void PurchaseWithCurrency(Action? onSuccess = null)
    {
        // What he owns isn't charged twice, and onSuccess isn't called for it. If the spending
        // fails, nothing is unlocked; GameState gets the same purchase as a callback, onSuccess
        // included.
        if (IsUnlocked || !gameState.SpendCurrencies(CurrencyCost, SpendReason, () => PurchaseWithCurrency(onSuccess))) return;
        SetUnlocked();
        OnPurchased();
        onSuccess?.Invoke();
    }

    public void SetUnlocked()
    {
        IsUnlocked = true;
        StateChangedEvent?.Invoke();
    }

    public StorageDictionary Serialize()
    {
        storage.Set(IsUnlockedKey, IsUnlocked);
        return storage;
    }

    protected abstract void OnPurchased();
}

public sealed class AvatarPortrait(
    StorageDictionary storage, AvatarPortraitProperties properties, GameState gameState, SocialStats stats)
    : AvatarElement(storage, properties, gameState)
{
    public AvatarPortraitType PortraitType => properties.PortraitType;

    protected override CurrenciesSpentReason SpendReason => CurrenciesSpentReason.AvatarPortrait;

    protected override void OnPurchased() => stats.AvatarPortraitPurchased();
}

public sealed class AvatarBackground(
    StorageDictionary storage, AvatarBackgroundProperties properties, GameState gameState, SocialStats stats)
    : AvatarElement(storage, properties, gameState)
{
    public AvatarBackgroundType BackgroundType => properties.BackgroundType;

    protected override CurrenciesSpentReason SpendReason => CurrenciesSpentReason.AvatarBackground;

    protected override void OnPurchased() => stats.AvatarBackgroundPurchased();
}
