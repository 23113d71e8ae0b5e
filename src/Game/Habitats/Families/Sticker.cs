namespace Brambleholt.Habitats;

/// <summary>A species in the sticker book. It sticks there from the day on which the first of them came out of its crate.</summary>
public sealed class Sticker(StorageDictionary storage, SpeciesProperties species) : IStorable
{
    private const string UnlockedKey = "IsUnlocked";
    private const string NewKey = "HighlightNewState";

    public event Action<Sticker>? ChangedEvent;

    public SpeciesProperties Species => species;

    public bool IsUnlocked { get; private set; } = storage.Get(UnlockedKey, false);

    /// <summary>Nobody has looked at it since it was won.</summary>
    public bool IsNew { get; private set; } = storage.Get(NewKey, false);

    public bool TryUnlock()
    {
        if (IsUnlocked) return false;
        (IsUnlocked, IsNew) = (true, true);
        ChangedEvent?.Invoke(this);
        return true;
    }

    public void SetSeen()
    {
        if (!IsNew) return;
        IsNew = false;
        ChangedEvent?.Invoke(this);
    }

    public StorageDictionary Serialize()
    {
        storage.Set(UnlockedKey, IsUnlocked);
        storage.Set(NewKey, IsNew);
        return storage;
    }
}

/// <summary>A page of the sticker book. When it is full a building is its reward; more of the same can be bought.</summary>
public sealed class StickerCollection(StorageDictionary storage, StickerCollectionProperties properties, IReadOnlyList<Sticker> stickers) : IStorable
{
    private const string RewardedKey = "IsRewarded";

    public StickerCollectionProperties Properties => properties;

    public IReadOnlyList<Sticker> Stickers => stickers;

    public int CollectedStickers => stickers.Count(static sticker => sticker.IsUnlocked);

    public bool IsComplete => CollectedStickers == stickers.Count;

    public bool IsRewarded { get; private set; } = storage.Get(RewardedKey, false);

    public bool HasNews => (IsComplete && !IsRewarded) || stickers.Any(static sticker => sticker.IsNew);

    public ILocalizedString LocalizedName => Localization.Key(properties.LocalizationKey);

    /// <summary>The reward lies in the warehouse before anybody sees it.</summary>
    public bool TryCollectReward(RewardDistributor rewards)
    {
        if (!IsComplete || IsRewarded) return false;
        IsRewarded = true;
        rewards.AddPendingReward(Reward, new RewardOrigin(CurrenciesEarnedReason.StickerBook, WarehouseSource.StickerBook));
        return true;
    }

    public Reward Reward => new(new BuildingsRewardOption(properties.BuildingReward));

    public StorageDictionary Serialize()
    {
        storage.Set(RewardedKey, IsRewarded);
        return storage;
    }
}
