/*
 * Shows the event that stands at one fixed place among the roster's displayed organizers.
 * Initialize subscribes to the roster, and each organizer change runs Show, which takes the
 * organizer at that place, moves the subscription to its event, fills the purse anew and refreshes
 * picture, timer and progress. Build has to come first, as it makes the target that Show hands to
 * the purse.
 */
namespace Brambleholt.Ui;

/// <summary>One of the running events at the edge of the display: its scene, the time that is left, how far the next gift is, and what there is to collect.</summary>
public sealed class HUDEventButton(int place) : Component, IHUDButtonView, ICurrencyAnimationTarget
{
    /// <summary>
    /// The places are 0, 1 and 2. With two events displayed, 2 &gt; 0 and 2 &gt; 1 hold but 2 &gt;
    /// 2 doesn't, so the third button isn't available.
    /// </summary>
    private const int Places = 3;
    private const float Size = 76f;
    private const float SceneSize = 96f;

    private readonly BadgeView _badge = Kit.Badge("Badge");
    private readonly OMBButton _button = Kit.SignButton("Face", ButtonStyleType.EditButton, "calendar", Size);
    private readonly RoutineActionView _timer = new() { TimerLabel = Kit.Text(FontSize.Size18, TextStyleType.BrownDefault), TimeSpanType = TimeSpanType.Short };
    private readonly Picture _way = new() { Sprite = Sprites.Get("ui/bar/gold"), Type = PictureType.Filled, Touchable = false };
    private readonly EventPurse _purse = new();
    private Tweener? _punch;
    private CurrencyAnimationTarget? _target;
    private EventRoster? _roster;
    private EventOrganizer? _organizer;
    /// <summary>
    /// Kept apart from the organizer, so that exactly the event that was subscribed to can be
    /// unsubscribed from later.
    /// </summary>
    private EventBase? _event;

    /// <summary>The festival ground's calendar has those that find no place.</summary>
    public static IEnumerable<HUDButton> All => Enumerable.Range(0, Places)
        .Select(static place => new HUDButton($"Event{place}", HUDGroup.RightEdge, HUDRegionType.EventButtons, Size)
        {
            Build = () => Build(place),
            IsAvailable = game => game.EventRoster.DisplayedEventOrganizers.Count > place,
        });

    public EventOrganizer? Organizer => _organizer;

    public void Initialize(Game game)
    {
        _roster = game.EventRoster;
        _roster.EventOrganizerChangedEvent += OnOrganizerChanged;
        _purse.Register();
        Show();
    }

    public void FlyingCurrencyStartedPlaying(FlyingCurrency flyingCurrency)
    {
    }

    /// <summary>
    /// Every landing restarts the punch, whatever animateHudElement says. The number on the badge
    /// comes from CollectableChangedEvent instead.
    /// </summary>
    public void FlyingCurrencyFinishedPlaying(FlyingCurrency? flyingCurrency, Currency earnedCurrency, bool animateHudElement) => _punch?.PlayFromStart();

    public void OnClicked()
    {
        // Any state other than Active leads to the popup for the time before the start. Without an
        // organizer neither branch does anything.
        if (_organizer?.State == EventOrganizerState.Active) _organizer.RequestEventPopup();
        else _organizer?.RequestPreStartEventPopup();
    }

    protected override void OnDestroy()
    {
        if (_roster is not null) _roster.EventOrganizerChangedEvent -= OnOrganizerChanged;
        if (_event is not null) _event.CollectableChangedEvent -= ShowProgress;
    }

    private static Node Build(int place)
    {
        var view = new HUDEventButton(place);
        view._button.Icons[0].Node.Sized(SceneSize, SceneSize);
        view._button.Clicked += view.OnClicked;
        var face = view._button.Node;
        view._target = new CurrencyAnimationTarget { Destination = face.RequireBox() };
        view._target.AddTarget(view);
        face.Add(view._target);
        face.Add(view._punch = Kit.Punch(face, 1.2f));
        return new Node("Event", view, view._purse)
        {
            view._button.Node.Filling(),
            new Node("Time", Kit.Panel("pill"), view._timer)
            {
                new Node("Way", view._way).Filling(4f, 4f, 4f, 4f).TurnedToReader(),
                new Node("Text", view._timer.TimerLabel).Filling(6f, 1f, 6f, 0f),
            }.Sized(70f, 28f).At(TextAnchor.LowerCenter, 0f, -14f),
            view._badge.Node.At(TextAnchor.UpperRight, 4f, 4f).AtReadingSide(),
        };
    }

    private void OnOrganizerChanged(EventOrganizer organizer) => Show();

    /// <summary>Who leaves keeps his face until the button has slid away.</summary>
    private void Show()
    {
        var displayed = _roster!.DisplayedEventOrganizers;
        // With too few organizers it returns before anything changes: picture, subscription and
        // click all stay with the last one.
        if (displayed.Count <= place) return;
        _organizer = displayed[place];
        // Show also runs when another place's organizer changes. Without this step the same event
        // would be subscribed to again, and ShowProgress would run several times for one change.
        if (_event is not null) _event.CollectableChangedEvent -= ShowProgress;
        _event = _organizer.Event;
        if (_event is not null) _event.CollectableChangedEvent += ShowProgress;
        // Emptied first, or the currencies of the event before would stay in the purse.
        _purse.Clear();
        foreach (var currency in _event?.EventCurrencies ?? []) _purse.Add(currency, _target!);
        // If the asset, its loading or the image in it yields null, the calendar sign takes its
        // place.
        _button.Icons[0].Sprite = _organizer.EventAsset?.LoadAsset()?.FindImage(EventLookKeys.HudButton) ?? Sprites.Get("ui/sign/calendar");
        _timer.Show(_organizer.CurrentProcess, updateObject: false);
        ShowProgress();
    }

    /// <summary>The pill fills on the way to the next gift.</summary>
    private void ShowProgress()
    {
        // Without an event the badge gets 0 and the pill is empty.
        _badge.SetAmount(_event?.CollectableAmount ?? 0);
        _way.FillAmount = _event?.WayToNextGift ?? 0f;
    }
}
