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
        (ScrollArea, _list) = Kit.ScrollColumn("Events", 14f, new Insets(4f, 8f, 4f, 8f));
        _list.Add(_noEvents);
        Shell.Content.Add(ScrollArea.Filling());
    }

    /// <summary>What a lesson points at.</summary>
    public Node ScrollArea { get; }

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
            .OrderBy(organizer => (organizer.State != EventOrganizerState.Active, organizer.CurrentProcess?.RemainingTimeSeconds ?? 0.0))
            .DistinctBy(organizer => organizer.EventAsset?.Key);
        foreach (var organizer in organizers)
        {
            var item = new EventCalendarItem(organizer, OnPlayClicked);
            _items.Add(item);
            _list.Add(item.Node.Fixed(Width - 90f, EventCalendarItem.Height));
        }

        _noEvents.SetActive(_items.Count == 0);
    }

    private static bool IsListed(EventOrganizer organizer, DateTime latestStart) =>
        !EventCalendarPopupRequest.ExcludedEventTypes.Contains(organizer.EventType) && organizer.State switch
        {
            EventOrganizerState.Active => organizer.Event is { IsEventVisible: true },
            EventOrganizerState.PreStart => organizer.Specs.StartDate <= latestStart,
            _ => false,
        };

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
