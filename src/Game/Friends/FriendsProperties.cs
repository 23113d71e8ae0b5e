namespace Brambleholt.Friends;

public sealed class FriendsProperties(IPropertyDictionaryRoot root)
{
    /// <summary>Whom the game suggests as friends: so many levels below and above the player's own.</summary>
    public Range<int> SuggestionsRange { get; } = root.GetPropertyDictionary("friends").GetProperty<Range<int>>("suggestionsRange");

    /// <summary>What a balloon over a friend's park holds; without it there is none.</summary>
    public Currency VisitReward { get; } = root.GetPropertyDictionary("friends").GetOptionalProperty("visitReward", Currency.Invalid);
}

public sealed class GiftProperties(IPropertyDictionary properties)
{
    public FriendGiftType GiftType { get; } = properties.GetProperty<FriendGiftType>("giftType");

    public int GiftsPerDay { get; } = properties.GetProperty<int>("giftsPerDay");

    public Currencies Reward { get; } = properties.GetProperty<Currencies>("reward");
}

public sealed class GiftsProperties(IPropertyDictionaryRoot root)
{
    public IReadOnlyList<GiftProperties> Gifts { get; } = root.TryGetPropertyDictionary("gifts", out var section)
        ? section.GetAllNestedPropertyDictionariesWithType("gift", static gift => new GiftProperties(gift))
        : [];

    public GiftProperties? GetGiftProperties(FriendGiftType giftType) => Gifts.FirstOrDefault(gift => gift.GiftType == giftType);
}
