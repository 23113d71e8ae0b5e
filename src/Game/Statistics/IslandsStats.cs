/*
 * Keeps the counters for land, islands, cleaning and guests, each made by the base class under a
 * fixed storage key. Game code reports a deed through a method, which increments the counter and
 * so tells its listeners. Most figures are handed out as read-only views that can be listened to,
 * while the two split by currency are plain numbers read at the moment of asking. Balloon taps are
 * counted per walker type in a dictionary of counters.
 */
namespace Brambleholt.Statistics;

/// <summary>Land, litter and guests.</summary>
public sealed class IslandsStats : BaseStats
{
    private readonly TrackedIntProperty _numberOfExpansionsPurchased;
    private readonly TrackedIntProperty _numberOfExpansionsPurchasedWithGold;
    private readonly TrackedIntProperty _numberOfExpansionsPurchasedWithCash;
    private readonly TrackedIntProperty _numberOfIslandsUnlocked;
    /// <summary>
    /// Keyed by the text that ToGameStatsKey gives for a walker type, so two types with the same
    /// text would share one counter.
    /// </summary>
    private readonly TrackedDictionaryIntProperty _walkerBalloonsTappedCountPerSource;
    private readonly TrackedIntProperty _numberOfTrashCleaned;
    private readonly TrackedIntProperty _numberOfTimesParkCleaned;
    private readonly TrackedIntProperty _numberOfVisitorsGuided;
    private readonly TrackedIntProperty _numberOfGuestsHelped;
    private readonly TrackedIntProperty _numberOfUniqueGuestsTapped;
    private readonly TrackedIntProperty _numberOfGuestsTapped;
    private readonly TrackedIntProperty _numberOfAngryGuestsHelped;

    public IslandsStats(StorageDictionary storage) : base(storage)
    {
        _numberOfExpansionsPurchased = Count("NumberOfExpansionsPurchased");
        // The small g in this key differs from the member's name. The string is what ties the
        // counter to its entry, so keep it as it stands when renaming things.
        _numberOfExpansionsPurchasedWithGold = Count("NumberOfExpansionsPurchasedWithgold");
        _numberOfExpansionsPurchasedWithCash = Count("NumberOfExpansionsPurchasedWithCash");
        _numberOfIslandsUnlocked = Count("NumberOfIslandsUnlocked");
        _walkerBalloonsTappedCountPerSource = Counts("WalkerBalloonsTappedCountPerSource");
        _numberOfTrashCleaned = Count("NumberOfTrashCleaned");
        _numberOfTimesParkCleaned = Count("NumberOfTimesParkCleaned");
        _numberOfVisitorsGuided = Count("NumberOfVisitorsGuided");
        _numberOfGuestsHelped = Count("NumberOfGuestsHelped");
        _numberOfUniqueGuestsTapped = Count("NumberOfUniqueGuestsTapped");
        _numberOfGuestsTapped = Count("NumberOfGuestsTapped");
        _numberOfAngryGuestsHelped = Count("NumberOfAngryGuestsHelped");
    }

    public TrackedPropertyReadOnly<int> NumberOfExpansionsPurchased => _numberOfExpansionsPurchased;

    public int NumberOfExpansionsPurchasedWithGold => _numberOfExpansionsPurchasedWithGold.Value;

    public int NumberOfExpansionsPurchasedWithCash => _numberOfExpansionsPurchasedWithCash.Value;

    public TrackedPropertyReadOnly<int> NumberOfIslandsUnlocked => _numberOfIslandsUnlocked;

    public TrackedPropertyReadOnly<int> NumberOfTrashCleaned => _numberOfTrashCleaned;

    public TrackedPropertyReadOnly<int> NumberOfTimesParkCleaned => _numberOfTimesParkCleaned;

    public TrackedPropertyReadOnly<int> NumberOfVisitorsGuided => _numberOfVisitorsGuided;

    public TrackedPropertyReadOnly<int> NumberOfGuestsHelped => _numberOfGuestsHelped;

    public TrackedPropertyReadOnly<int> NumberOfUniqueGuestsTapped => _numberOfUniqueGuestsTapped;

    public TrackedPropertyReadOnly<int> NumberOfGuestsTapped => _numberOfGuestsTapped;

    public TrackedPropertyReadOnly<int> NumberOfAngryGuestsHelped => _numberOfAngryGuestsHelped;

    /// <summary>
    /// Asking for a type that was never tapped makes its counter at 0, and later taps raise that
    /// same object, so a listener may subscribe before the first tap.
    /// </summary>
    public TrackedPropertyReadOnly<int> GetWalkerBalloonTapCountProperty(WalkerType walkerType) => GetBalloonCount(walkerType);

    /// <summary>Land paid for with both kinds of money counts for both.</summary>
    public void ExpansionsPurchased(Currencies spent)
    {
        // Counted once per purchase, whatever was paid. Spending 50 gold and 1000 cash adds 1 to
        // all three counters, so gold and cash together can exceed the total; spending neither
        // adds only here.
        _numberOfExpansionsPurchased.Increment(1);
        if (spent.GetValue(CurrencyType.Gold) > 0) _numberOfExpansionsPurchasedWithGold.Increment(1);
        if (spent.GetValue(CurrencyType.Cash) > 0) _numberOfExpansionsPurchasedWithCash.Increment(1);
    }

    public void IslandUnlocked() => _numberOfIslandsUnlocked.Increment(1);

    public void WalkerBalloonTapped(WalkerType walkerType) => GetBalloonCount(walkerType).Increment(1);

    public void TrashCleaned() => _numberOfTrashCleaned.Increment(1);

    public void ParkCleaned() => _numberOfTimesParkCleaned.Increment(1);

    public void VisitorGuided() => _numberOfVisitorsGuided.Increment(1);

    public void GuestHelped() => _numberOfGuestsHelped.Increment(1);

    /// <summary>
    /// Raises only the angry count. A caller that wants the guest among NumberOfGuestsHelped too
    /// must also call GuestHelped.
    /// </summary>
    public void AngryGuestHelped() => _numberOfAngryGuestsHelped.Increment(1);

    /// <summary>
    /// Nothing here remembers which guests were tapped, so the caller decides whether this one is
    /// new. GuestTapped is a separate count and isn't raised from here.
    /// </summary>
    public void UniqueGuestTapped() => _numberOfUniqueGuestsTapped.Increment(1);

    public void GuestTapped() => _numberOfGuestsTapped.Increment(1);

    /// <summary>
    /// Both the reader and the tap go through here, which keeps them on the same key and thus the
    /// same counter.
    /// </summary>
    private TrackedIntProperty GetBalloonCount(WalkerType walkerType) => _walkerBalloonsTappedCountPerSource.GetValue(walkerType.ToGameStatsKey());
}
