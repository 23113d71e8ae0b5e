/*
 * Runs a calendar in which the player opens at most one gift per local day and, after the last,
 * takes a grand prize. What may be done follows from three saved facts: the identifiers opened,
 * the day of the last opening and whether the grand prize was taken. TryReveal,
 * TryCollectGrandPrize and the midnight timer go through OnChanged, which tells listeners first
 * and then lets ExpireWhenDone see whether the calendar is finished. Initialize starts that timer
 * and Release cancels it. The organizer reads the same properties to highlight the grand prize and
 * builds the popup for the running event.
 */
namespace Brambleholt.Events;

public enum AdventCalendarEventState
{
    RevealGift = 0,

    /// <summary>Nothing more today.</summary>
    Cooldown = 1,

    CollectGrandPrize = 2,
}

/// <summary>
/// A wall of presents, of which one may be opened each day, and a large one for whoever has opened them all. What is in a box is
/// the player's as soon as he chooses it.
/// </summary>
public sealed class AdventCalendarEvent : EventBase<AdventCalendarEventSpecs>
{
    private const string GiftOrderKey = "GiftOrder";
    private const string OpenedGiftsKey = "OpenedGifts";
    private const string IsGrandPrizeCollectedKey = "IsGrandPrizeCollected";
    private const string LastOpenedDayKey = "LastOpenedDay";

    private readonly AdventCalendarEventProperties _properties;
    private readonly HashSet<string> _opened;
    /// <summary>
    /// A local date without a time. A new calendar has DateTime.MinValue here, which lies before
    /// any today, so its first box can be opened at once.
    /// </summary>
    private DateTime _lastOpenedDay;
    private RoutineAction? _midnight;

    public AdventCalendarEvent(EventSeed seed) : base(seed)
    {
        _properties = new AdventCalendarEventProperties(Specs.EventProperties, Dependencies.Properties);
        _opened = Storage.GetHashSet<string>(OpenedGiftsKey);
        IsGrandPrizeCollected = Storage.Get(IsGrandPrizeCollectedKey, false);
        _lastOpenedDay = Storage.GetDateTime(LastOpenedDayKey, DateTime.MinValue);
        var order = Storage.GetList<string>(GiftOrderKey);
        // A calendar without a saved order is shuffled once; later starts sort by the saved
        // places, so the wall looks the same again. A gift missing from the saved list gets the
        // index -1 and moves to the front.
        Gifts = order.Count == 0 ? _properties.Gifts.Shuffle() : [.. _properties.Gifts.OrderBy(gift => order.IndexOf(gift.Identifier))];
        AddEndCondition(EventConditions.PopupClosed<AdventCalendarPopupRequest>(Dependencies.PopupManager));
    }

    public event Action? GiftsChangedEvent;

    public override EventType EventType => EventType.AdventCalendar;

    /// <summary>As they hang on the wall: nobody should know what comes on which day.</summary>
    public IReadOnlyList<AdventCalendarGift> Gifts { get; }

    public Reward GrandPrize => _properties.GrandPrize;

    public bool IsGrandPrizeCollected { get; private set; }

    /// <summary>Today's box is still to be chosen.</summary>
    public bool CanRevealReward => HiddenGifts > 0 && EventProcess is { HasTimeLeft: true } && AntiCheatDateTime.Today > _lastOpenedDay;

    public bool CanCollectGrandPrize => HiddenGifts == 0 && !IsGrandPrizeCollected;

    /// <summary>There are more boxes left than days: the large one stays shut.</summary>
    public bool HasMissedTooMany => HiddenGifts > DaysLeft;

    /// <summary>Whoever stays away would miss it.</summary>
    public bool HasGiftTomorrow => HiddenGifts > (CanRevealReward ? 1 : 0) && EventProcess?.EndTime > _midnight?.EndTime;

    /// <summary>Until the next box may be opened.</summary>
    public IRoutineAction? ResetProcess => _midnight;

    /// <summary>
    /// The two conditions exclude each other, as one needs hidden gifts and the other needs none.
    /// Cooldown is what remains, also when the grand prize is already taken.
    /// </summary>
    public AdventCalendarEventState CalendarEventState =>
        CanRevealReward ? AdventCalendarEventState.RevealGift : CanCollectGrandPrize ? AdventCalendarEventState.CollectGrandPrize : AdventCalendarEventState.Cooldown;

    public override int CollectableAmount => CanRevealReward || CanCollectGrandPrize ? 1 : 0;

    private int HiddenGifts => Gifts.Count - _opened.Count;

    /// <summary>On which a box may be opened, today included if it hasn't been.</summary>
    private int DaysLeft => (EventProcess is { HasTimeLeft: true } process ? (int)Math.Ceiling((process.EndTime!.Value.ToLocalTime() - AntiCheatDateTime.Today).TotalDays) : 0)
        - (AntiCheatDateTime.Today > _lastOpenedDay ? 0 : 1);

    public override void Initialize()
    {
        base.Initialize();
        // Asked after the base has run, so that a calendar which isn't active by then gets neither
        // a timer nor a popup.
        if (State != EventState.Active) return;
        WaitForMidnight();
        TryShowPopup();
        ExpireWhenDone();
    }

    public bool IsOpened(AdventCalendarGift gift) => _opened.Contains(gift.Identifier);

    /// <summary>
    /// The box belongs to the place on the wall, so this depends on the saved order staying as it
    /// is. The properties refuse data with fewer boxes than gifts, which keeps the index in range.
    /// </summary>
    public GiftBoxType GetGiftBoxType(AdventCalendarGift gift) => _properties.GiftBoxTypes[Gifts.IndexOf(gift)];

    public void TryReveal(AdventCalendarGift gift)
    {
        if (!CanRevealReward || IsOpened(gift)) return;
        // Day and identifier are noted before the reward is given: from here on CanRevealReward is
        // false, and a second call during the giving would do nothing.
        _lastOpenedDay = AntiCheatDateTime.Today;
        _opened.Add(gift.Identifier);
        Dependencies.GiveReward(gift.Reward, CurrenciesEarnedReason.AdventCalendarEvent, WarehouseSource.AdventCalendarEvent, GetGiftBoxType(gift), isTapped: true);
        OnChanged();
    }

    public void TryCollectGrandPrize()
    {
        if (!CanCollectGrandPrize) return;
        // Set before anything is paid, since the guard above relies on it. The player's tap and
        // OnExpiring both lead here, and the prize must be given once.
        IsGrandPrizeCollected = true;
        Dependencies.GameStats.Deeds.Report(new Deed(DeedType.CalendarCompleted, Localization.Translate(EventUtils.GetEventTitle(this))));
        Dependencies.GiveReward(GrandPrize, CurrenciesEarnedReason.AdventCalendarEvent, WarehouseSource.AdventCalendarEvent, GiftBoxType.WhiteGold, isTapped: true);
        OnChanged();
    }

    public override void Release()
    {
        // Otherwise the timer would still call OnMidnight on a released event and start its
        // successor.
        _midnight?.CancelAction();
        base.Release();
    }

    public override StorageDictionary Serialize()
    {
        base.Serialize();
        Storage.SetCollection(GiftOrderKey, Gifts.Select(gift => gift.Identifier));
        Storage.SetCollection(OpenedGiftsKey, _opened);
        Storage.Set(IsGrandPrizeCollectedKey, IsGrandPrizeCollected);
        Storage.SetDateTime(LastOpenedDayKey, _lastOpenedDay);
        return Storage;
    }

    /// <summary>Whoever opened the last box has earned the large one, even if he left it standing.</summary>
    protected override void OnExpiring() => TryCollectGrandPrize();

    private void OnChanged()
    {
        GiftsChangedEvent?.Invoke();
        FireCollectableChanged();
        ExpireWhenDone();
    }

    /// <summary>
    /// The next local midnight, turned into universal time for the timer. It covers a single night,
    /// so OnMidnight has to call this again.
    /// </summary>
    private void WaitForMidnight() => _midnight = new RoutineAction(Dependencies.RoutineRunner, AntiCheatDateTime.Today.AddDays(1.0).ToUniversalTime(), OnMidnight);

    private void OnMidnight()
    {
        // The new timer comes first, because listeners told by OnChanged may read ResetProcess or
        // HasGiftTomorrow, and both look at the coming midnight.
        WaitForMidnight();
        OnChanged();
        TryShowPopup();
    }

    /// <summary>Everything is opened, or no other day comes.</summary>
    private void ExpireWhenDone()
    {
        // If the end is at noon the day after tomorrow, 2.5 days from today's midnight round up to
        // 3, and 2 remain once today's box is open. On the last day that makes 1 - 1 = 0, and the
        // calendar closes at once. A grand prize still to be taken keeps CollectableAmount at 1
        // and the calendar open.
        if (CollectableAmount == 0 && (IsGrandPrizeCollected || DaysLeft <= 0)) TryExpireEvent();
    }

    private void TryShowPopup()
    {
        // Stays quiet unless there is something to take, and doesn't ask for a second popup while
        // one is already requested.
        if (State != EventState.Active || EventProcess is not { HasTimeLeft: true } || CollectableAmount == 0) return;
        if (!Dependencies.PopupManager.IsPopupRequested<AdventCalendarPopupRequest>()) RequestEventPopup();
    }
}

public sealed class AdventCalendarEventOrganizer : EventOrganizer
{
    public AdventCalendarEventOrganizer(EventOrganizerSeed seed) : base(seed)
    {
        AddFestivalConditions(oneAtATime: false);
        // Parsed here from the specs, without an event, so lines that can't be read already throw
        // when the organizer is made.
        HighlightedReward = new AdventCalendarEventProperties(((AdventCalendarEventSpecs)Specs.EventSpecs).EventProperties, Dependencies.Properties).GrandPrize;
    }

    public override EventType EventType => EventType.AdventCalendar;

    public override int DisplayPriority => 2;

    protected override AnnouncementButtonType AnnouncementButtonType => AnnouncementButtonType.PlayNow;

    protected override PopupRequest? GetEventPopupRequest(EventBase liveEvent, EventPopupRequestData data) =>
        new AdventCalendarPopupRequest((AdventCalendarEvent)liveEvent, EventUtils.GetEventTitle(liveEvent));
}
