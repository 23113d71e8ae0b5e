/*
 * Counts what a player does with friends, other parks, avatars and outside pages. The counters lie
 * in one dictionary, whose keys are the names of the public properties, and the constructor fills
 * it once for all of them. Deeds go through Add, which increments, while likes received and total
 * friends are overwritten with a figure that the caller brings. Either way the property tells its
 * listeners.
 */
namespace Brambleholt.Statistics;

/// <summary>What a player does with friends and other people's parks.</summary>
public sealed class SocialStats : BaseStats
{
    /// <summary>
    /// Filled only in the constructor. The getters index it directly, so a name missing from the
    /// list there throws KeyNotFoundException when its property is read.
    /// </summary>
    private readonly Dictionary<string, TrackedIntProperty> _counts = [];

    public SocialStats(StorageDictionary storage) : base(storage)
    {
        // Each name serves both as the key in the dictionary and as the storage key. Renaming a
        // property therefore also changes the key under which its counter is kept. A new counter
        // needs its name here as well as its property.
        foreach (var key in (ReadOnlySpan<string>)
        [
            nameof(UniquePlayersVisited), nameof(UniquePlayersLiked), nameof(LikesReceived), nameof(NumberOfTimesAvatarChanged),
            nameof(AvatarPortraitsPurchased), nameof(AvatarBackgroundsPurchased), nameof(FriendRequestsSent), nameof(FriendGiftsSent),
            nameof(NumberOfTimesFacebookVisited), nameof(NumberOfTimesInstagramVisited), nameof(NumberOfTimesNewsletterSignupViewed),
            nameof(GiftCodePartsRedeemed), nameof(TotalFriends),
        ])
        {
            _counts[key] = Count(key);
        }
    }

    public TrackedPropertyReadOnly<int> UniquePlayersVisited => _counts[nameof(UniquePlayersVisited)];

    public TrackedPropertyReadOnly<int> UniquePlayersLiked => _counts[nameof(UniquePlayersLiked)];

    public TrackedPropertyReadOnly<int> LikesReceived => _counts[nameof(LikesReceived)];

    public TrackedPropertyReadOnly<int> NumberOfTimesAvatarChanged => _counts[nameof(NumberOfTimesAvatarChanged)];

    public TrackedPropertyReadOnly<int> AvatarPortraitsPurchased => _counts[nameof(AvatarPortraitsPurchased)];

    public TrackedPropertyReadOnly<int> AvatarBackgroundsPurchased => _counts[nameof(AvatarBackgroundsPurchased)];

    public TrackedPropertyReadOnly<int> FriendRequestsSent => _counts[nameof(FriendRequestsSent)];

    public TrackedPropertyReadOnly<int> FriendGiftsSent => _counts[nameof(FriendGiftsSent)];

    public TrackedPropertyReadOnly<int> NumberOfTimesFacebookVisited => _counts[nameof(NumberOfTimesFacebookVisited)];

    public TrackedPropertyReadOnly<int> NumberOfTimesInstagramVisited => _counts[nameof(NumberOfTimesInstagramVisited)];

    public TrackedPropertyReadOnly<int> NumberOfTimesNewsletterSignupViewed => _counts[nameof(NumberOfTimesNewsletterSignupViewed)];

    public TrackedPropertyReadOnly<int> GiftCodePartsRedeemed => _counts[nameof(GiftCodePartsRedeemed)];

    public TrackedPropertyReadOnly<int> TotalFriends => _counts[nameof(TotalFriends)];

    public void UniquePlayerVisited() => Add(nameof(UniquePlayersVisited));

    /// <summary>
    /// The delta is added as it is, so a negative one lowers the count: from 4, a delta of -1 gives
    /// 3.
    /// </summary>
    public void UniquePlayerLiked(int delta) => Add(nameof(UniquePlayersLiked), delta);

    public void AvatarChanged() => Add(nameof(NumberOfTimesAvatarChanged));

    public void AvatarPortraitPurchased() => Add(nameof(AvatarPortraitsPurchased));

    public void AvatarBackgroundPurchased() => Add(nameof(AvatarBackgroundsPurchased));

    public void FriendRequestSent() => Add(nameof(FriendRequestsSent));

    public void FriendGiftSent() => Add(nameof(FriendGiftsSent));

    public void FacebookVisited() => Add(nameof(NumberOfTimesFacebookVisited));

    public void InstagramVisited() => Add(nameof(NumberOfTimesInstagramVisited));

    public void NewsletterSignupViewed() => Add(nameof(NumberOfTimesNewsletterSignupViewed));

    public void GiftCodePartRedeemed() => Add(nameof(GiftCodePartsRedeemed));

    /// <summary>Others keep this count: it may fall.</summary>
    public void UpdateLikesReceived(int amount) => _counts[nameof(LikesReceived)].UpdateValue(amount);

    /// <summary>Friends may be lost.</summary>
    public void UpdateTotalFriends(int amount) => _counts[nameof(TotalFriends)].UpdateValue(amount);

    /// <summary>
    /// The default of 1 suits deeds that happen singly; only likes given pass an amount of their
    /// own.
    /// </summary>
    private void Add(string key, int amount = 1) => _counts[key].Increment(amount);
}
