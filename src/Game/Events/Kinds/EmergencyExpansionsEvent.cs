/*
 * Runs a discount on land expansions that affects one aspect of buying, given by DiscountType, by
 * a saved multiplier. The event listens for unlocked expansions from Initialize to Release and
 * tries to expire as soon as none are left. The organizer asks for remaining land before the
 * start, tells discounts of different types apart and announces the event with a button that leads
 * to buying land.
 */
namespace Brambleholt.Events;

/// <summary>Land costs less of one thing: coins, shovels or time.</summary>
public sealed record EmergencyExpansionsEventSpecs(EventIdentity Identity, decimal Multiplier, ExpansionDiscountType DiscountType)
    : MultiplierEventSpecs(Identity, Multiplier)
{
    private const string DiscountTypeKey = "DiscountType";

    /// <summary>
    /// The multiplier is 1 when none is saved, which as a factor changes nothing.
    /// </summary>
    public EmergencyExpansionsEventSpecs(StorageDictionary storage)
        : this(new EventIdentity(storage), storage.Get(MultiplierKey, 1m), storage.GetEnum(DiscountTypeKey, ExpansionDiscountType.TimerDuration))
    {
    }

    public override void Write(StorageDictionary storage)
    {
        base.Write(storage);
        storage.SetEnum(DiscountTypeKey, DiscountType);
    }
}

/// <summary>It ends early when there is no land left to buy, and never while somebody looks at a price.</summary>
public sealed class EmergencyExpansionsEvent : EventBase<EmergencyExpansionsEventSpecs>
{
    public EmergencyExpansionsEvent(EventSeed seed) : base(seed) =>
        AddEndCondition(EventConditions.PopupClosed<BuyExpansionPopupRequest>(Dependencies.PopupManager));

    public override EventType EventType => EventType.EmergencyExpansions;

    public override void Initialize()
    {
        Dependencies.IslandsManager.AnyExpansionUnlockedEvent += ExpireWithoutLand;
        // One that is over lets go of everything here.
        base.Initialize();
        // The handler hears of later unlocks; this call covers the case in which all land was
        // already unlocked when the event was loaded.
        ExpireWithoutLand();
    }

    public override void Release()
    {
        // The manager would otherwise keep a reference to this event and go on calling it after
        // its release.
        Dependencies.IslandsManager.AnyExpansionUnlockedEvent -= ExpireWithoutLand;
        base.Release();
    }

    private void ExpireWithoutLand()
    {
        if (Dependencies.IslandsManager.HasUnlockedAllExpansions) TryExpireEvent();
    }
}

public sealed class EmergencyExpansionsEventOrganizer : EventOrganizer
{
    public EmergencyExpansionsEventOrganizer(EventOrganizerSeed seed) : base(seed)
    {
        AddPreStartCondition(EventConditions.LandLeft(Dependencies.IslandsManager));
        AddFestivalConditions();
    }

    public override EventType EventType => EventType.EmergencyExpansions;

    /// <summary>
    /// Compared by IsMatchingActiveEvent, so a discount on time and one on coins don't count as the
    /// same event, though both are of one EventType.
    /// </summary>
    private ExpansionDiscountType DiscountType => ((EmergencyExpansionsEventSpecs)Specs.EventSpecs).DiscountType;

    /// <summary>Cheap land and quick land go together.</summary>
    public override bool IsMatchingActiveEvent(EventOrganizer other) =>
        base.IsMatchingActiveEvent(other) && ((EmergencyExpansionsEventOrganizer)other).DiscountType == DiscountType;

    protected override void OnStartButtonClicked() => Dependencies.QuestFactory.ShowWay(QuestType.BuyExpansions);

    /// <summary>
    /// Without an announcement from Announce there is no popup either. The start button's handler
    /// is handed over here, so a tap leads to the quest for buying land.
    /// </summary>
    protected override PopupRequest? GetStartedPopupRequest(EventBase liveEvent, EventPopupRequestData data) =>
        Announce(data, liveEvent.EventProcess, OnStartButtonClicked) is { } announcement
            ? new EmergencyExpansionsEventAnnouncementPopupRequest(announcement, (EmergencyExpansionsEvent)liveEvent)
            : null;
}
