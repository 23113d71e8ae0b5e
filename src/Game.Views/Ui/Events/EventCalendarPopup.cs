namespace Brambleholt.Ui;

/// <summary>What is on in the park, and what comes next. The list follows the events while it is open.</summary>
public sealed class EventCalendarPopup : Popup<EventCalendarPopupRequest>
{
    private const float Width = 880f;

    private readonly List<EventCalendarItem> _items = [];
    private readonly Node _noEvents = new Node("NoEvents", Kit.Text("event_calendar_empty", FontSize.Size30, TextStyleType.BrownDefault)).Preferring(600f, 160f);
    private readonly Node _list;

    public EventCalendarPopup() : base(new PopupShell("EventCalendarPopup", Width, 600f, "event_calendar"))
    {
        (var area, _list) = Kit.ScrollColumn("Events", 14f, new Insets(4f, 8f, 4f, 8f));
        _list.Add(_noEvents);
        Shell.Content.Add(area.Filling());
    }

    /// <summary>What a lesson points at: the event that ends first.</summary>
    public Node? FirstItem => _items.Count > 0 ? _items[0].Node : null;

    public override string AnalyticsScreenName => "event_calendar";

    protected override void OnPopupOpen(PopupRequest request)
    {
        Game.EventRoster.EventOrganizerChangedEvent += OnOrganizerChanged;
        Fill();
    }

    protected override void Release() => Game.EventRoster.EventOrganizerChangedEvent -= OnOrganizerChanged;

    protected override void OnPopupClosed()
    {
        Clear();
        base.OnPopupClosed();
    }

    private void OnOrganizerChanged(EventOrganizer organizer) => Fill();

    /// <summary>Running ones first, the one that ends soonest on top; then those that begin soonest. Of several with one look the first stands for all.</summary>
    private void Fill()
    {
        Clear();
        var latestStart = AntiCheatDateTime.UtcNow.AddDays(Game.Properties.AllEventsProperties.EventCalendarDaysLimit);
        var organizers = Game.EventRoster.EventOrganizers
            .Where(organizer => IsListed(organizer, latestStart))
            .OrderBy(organizer => (organizer.State != EventOrganizerState.Active, IsOffer(organizer), organizer.CurrentProcess?.RemainingTimeSeconds ?? 0.0))
            .DistinctBy(organizer => organizer.EventAsset?.Key);
        foreach (var organizer in organizers)
        {
            var item = new EventCalendarItem(organizer, IsOffer(organizer) ? "show_me" : "play_now", OnPlayClicked);
            _items.Add(item);
            _list.Add(item.Node.Fixed(Width - 90f, EventCalendarItem.Height));
        }

        _noEvents.SetActive(_items.Count == 0);
    }

    /// <summary>Nobody should wait for an offer; while there is one, it belongs to what is on.</summary>
    private static bool IsListed(EventOrganizer organizer, DateTime latestStart) => organizer.State switch
    {
        EventOrganizerState.Active => organizer.Event is { IsEventVisible: true } && (!IsOffer(organizer) || organizer.EventAsset is { Downloaded: true }),
        EventOrganizerState.PreStart => organizer.Specs.StartDate <= latestStart && !IsOffer(organizer),
        _ => false,
    };

    private static bool IsOffer(EventOrganizer organizer) => EventCalendarPopupRequest.ExcludedEventTypes.Contains(organizer.EventType);

    private void OnPlayClicked(EventOrganizer organizer)
    {
        OnCloseClicked();
        organizer.HandleEventCalendarPlayAction();
    }

    private void Clear()
    {
        foreach (var item in _items) item.Node.Destroy();
        _items.Clear();
    }
}
