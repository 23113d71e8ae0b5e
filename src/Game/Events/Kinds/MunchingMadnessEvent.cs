/*
 * Carries an event about one stored food from its saved specs to its announcement and start
 * button. The specs keep the food and translate it into a currency. The organizer compares the
 * food to tell events apart, and follows the currency to a building that yields it; only if that
 * fails does it try to buy one. The running event adds just its type, since EventBase leads it
 * from active to ended.
 */
namespace Brambleholt.Events;

/// <summary>What stores one kind of food bears it so many times as fast.</summary>
public sealed record MunchingMadnessEventSpecs(EventIdentity Identity, decimal Multiplier, StoredFoodType FoodType) : MultiplierEventSpecs(Identity, Multiplier)
{
    private const string FoodTypeKey = "FoodType";

    /// <summary>
    /// A missing multiplier reads as 1 and a missing food as vegetables.
    /// </summary>
    public MunchingMadnessEventSpecs(StorageDictionary storage)
        : this(new EventIdentity(storage), storage.Get(MultiplierKey, 1m), storage.GetEnum(FoodTypeKey, StoredFoodType.Vegetable))
    {
    }

    public CurrencyType Food => FoodType switch
    {
        StoredFoodType.Meat => CurrencyType.Meat,
        StoredFoodType.Fish => CurrencyType.Fish,
        _ => CurrencyType.Vegetable,
    };

    public override void Write(StorageDictionary storage)
    {
        base.Write(storage);
        storage.SetEnum(FoodTypeKey, FoodType);
    }
}

public sealed class MunchingMadnessEvent(EventSeed seed) : EventBase<MunchingMadnessEventSpecs>(seed)
{
    public override EventType EventType => EventType.MunchingMadness;
}

public sealed class MunchingMadnessEventOrganizer : EventOrganizer
{
    public MunchingMadnessEventOrganizer(EventOrganizerSeed seed) : base(seed) => AddFestivalConditions();

    public override EventType EventType => EventType.MunchingMadness;

    private MunchingMadnessEventSpecs EventSpecs => (MunchingMadnessEventSpecs)Specs.EventSpecs;

    /// <summary>
    /// The cast is reached only once the base check has passed; a fish event doesn't match a meat
    /// one.
    /// </summary>
    public override bool IsMatchingActiveEvent(EventOrganizer other) =>
        base.IsMatchingActiveEvent(other) && ((MunchingMadnessEventOrganizer)other).EventSpecs.FoodType == EventSpecs.FoodType;

    /// <summary>To where the food grows, rather than where it can't for want of power, or to the shop that has such a place.</summary>
    protected override void OnStartButtonClicked() => Dependencies.QuestFactory.WayFinder.Follow(guide =>
        guide.GoTo<FacilityBuilding>(
            storage => storage.ProfitModule.MainProfitCurrencyType == EventSpecs.Food,
            static storage => !storage.IsSuspended,
            storage => guide.Open(new BuildingPopupRequest(storage)))
        || Dependencies.Properties.BuildingPropertiesList.FindMaker(EventSpecs.Food) is { } kind && guide.Buy(kind));

    /// <summary>
    /// Without an announcement there is no window either. Its button gets OnStartButtonClicked, so
    /// it leads the same way.
    /// </summary>
    protected override PopupRequest? GetStartedPopupRequest(EventBase liveEvent, EventPopupRequestData data) =>
        Announce(data, liveEvent.EventProcess, OnStartButtonClicked) is { } announcement
            ? new MunchingMadnessEventAnnouncementPopupRequest(announcement, (MunchingMadnessEvent)liveEvent)
            : null;
}
