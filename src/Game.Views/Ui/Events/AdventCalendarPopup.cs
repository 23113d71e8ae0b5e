/*
 * Lays out a calendar's gifts as a grid of boxes beside the grand prize, and keeps texts, timers
 * and buttons in step with the calendar's state. Opening subscribes to the event, hangs one
 * AdventCalendarBox per gift and calls UpdateVisuals; afterwards both events lead to the same
 * UpdateVisuals, which reads everything from the calendar again. Release undoes the subscriptions
 * and clears _event, so the same nodes can serve another opening.
 */
namespace Brambleholt.Ui;

/// <summary>The wall of presents. Today's waits for whoever leaves without it: the event's button says so.</summary>
public sealed class AdventCalendarPopup : Popup<AdventCalendarPopupRequest>
{
    /// <summary>As long as the wall isn't higher than a window.</summary>
    private const int MaxRows = 4;
    private const int FewestInRow = 5;
    private const float Width = 900f;
    private const float BoxSize = 92f;
    private const float Gap = 12f;

    private readonly List<AdventCalendarBox> _boxes = [];
    private readonly Node _wall = new("Wall", Kit.Panel("well"));
    private readonly OMBText _invitation = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);
    private readonly Node _invitationRow;
    private readonly RoutineActionView _nextGift = EventTimer.Build();
    private readonly RoutineActionView _end = EventTimer.Build();
    private readonly Picture _prize = Kit.Icon();
    private readonly OMBText _prizeName = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);
    private readonly OMBText _condition = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
    private readonly OMBButton _collect = Kit.Button("Collect", ButtonStyleType.RectangleRoundedGold, "collect");
    private AdventCalendarEvent? _event;

    public AdventCalendarPopup() : base(new PopupShell("AdventCalendarPopup", Width, 0f))
    {
        var prize = new Node("GrandPrize", Kit.Panel("card/legendary"))
        {
            new Node("Picture", _prize).Sized(190f, 170f).At(TextAnchor.UpperCenter, 0f, -18f),
            new Node("Name", _prizeName).AlongTop(44f, 192f, 10f, 10f),
            new Node("Condition", _condition).AlongBottom(64f, 14f, 12f, 12f),
            _collect.Node.Sized(190f, 66f).At(TextAnchor.LowerCenter, 0f, 16f),
        };
        _invitationRow = Kit.Row("Invitation", 12f, new Node("Text", _invitation).Preferring(330f, 44f), _nextGift.Node.Fixed(180f, 44f));
        Shell.FitHeight(14f, _invitationRow, Kit.Row("Calendar", 18f, _wall, prize.Fixed(240f, 322f)), _end.Node.Fixed(200f, 42f));
        // Bound once in the constructor, so it looks up _event at each press; between openings
        // that is null and a press does nothing.
        _collect.Clicked += () => _event?.TryCollectGrandPrize();
    }

    public override string AnalyticsScreenName => "advent_calendar_event";

    protected override void OnPopupOpen(PopupRequest request)
    {
        _event = Request.AdventCalendarEvent;
        _event.GiftsChangedEvent += UpdateVisuals;
        _event.StateChangedEvent += OnStateChanged;
        Shell.Title.LocalizedString = Request.TitleText;
        Hang(_event);
        _end.Show(_event.EventProcess, updateObject: false);
        UpdateVisuals();
    }

    protected override void Release()
    {
        if (_event is null) return;
        _event.GiftsChangedEvent -= UpdateVisuals;
        _event.StateChangedEvent -= OnStateChanged;
        _event = null;
        _nextGift.Hide(updateObject: false);
        _end.Hide(updateObject: false);
    }

    private void Hang(AdventCalendarEvent calendar)
    {
        // Boxes are tied to the calendar they were built with, and Release leaves them hanging, so
        // each opening replaces them.
        foreach (var box in _boxes) box.Node.Destroy();
        _boxes.Clear();
        // Both divisions round up. 24 gifts give (24 + 3) / 4 = 6 in a row and (24 + 5) / 6 = 4
        // rows; 10 gifts would need only 3 in a row, so FewestInRow makes it 5, in 2 rows.
        var inRow = Math.Max(FewestInRow, (calendar.Gifts.Count + MaxRows - 1) / MaxRows);
        var rows = (calendar.Gifts.Count + inRow - 1) / inRow;
        _wall.Fixed(inRow * (BoxSize + Gap) + Gap, rows * (BoxSize + Gap) + Gap);
        // Each column beyond five widens the window by as much as the wall grows, 104 units, which
        // leaves the prize its room.
        Shell.SetWidth(Width + (inRow - FewestInRow) * (BoxSize + Gap));
        foreach (var (place, gift) in calendar.Gifts.Index())
        {
            var box = new AdventCalendarBox(calendar, gift);
            _boxes.Add(box);
            // With six in a row, place 7 is column 1 of row 1: 12 + 104 = 116 from the left and as
            // far down, y being negative downwards.
            _wall.Add(
                box.Node.Sized(BoxSize, BoxSize)
                    .At(TextAnchor.UpperLeft, Gap + place % inRow * (BoxSize + Gap), -Gap - place / inRow * (BoxSize + Gap))
                    .AtReadingSide());
        }
    }

    private void UpdateVisuals()
    {
        if (_event is not { } calendar) return;
        var state = calendar.CalendarEventState;
        foreach (var box in _boxes) box.Update();
        // During the cooldown the row announces the next gift, so it goes when there is none
        // tomorrow.
        _invitationRow.SetActive(state != AdventCalendarEventState.Cooldown || calendar.HasGiftTomorrow);
        _invitation.LocalizedString = Localization.Key(state switch
        {
            AdventCalendarEventState.RevealGift => "gift_calendar_choose",
            AdventCalendarEventState.CollectGrandPrize => "gift_calendar_collect",
            _ => "gift_calendar_next",
        });
        _nextGift.Node.SetActive(state == AdventCalendarEventState.Cooldown);
        _nextGift.Show(calendar.ResetProcess, updateObject: false);
        (_prize.Sprite, _prizeName.LocalizedString) = RewardPicture.OfFirst(calendar.GrandPrize);
        // Button and condition share the foot of the card, so exactly one of them is active.
        _collect.Node.SetActive(calendar.CanCollectGrandPrize);
        _condition.Node.SetActive(!calendar.CanCollectGrandPrize);
        _condition.LocalizedString = Localization.Key(calendar.HasMissedTooMany ? "gift_calendar_missed" : "gift_calendar_prize");
        _end.Node.SetActive(calendar.EventProcess is { HasTimeLeft: true });
    }

    private void OnStateChanged(EventBase liveEvent) => UpdateVisuals();
}
