/*
 * Shows a popup about an event, filled from the announcement in its request. The base builds
 * banner, words, timer and button once, and OnPopupOpen fills them anew at each opening; Release
 * hides the timer again. The two popups with a gain call the base's OnPopupOpen first and then
 * fill their own extra row. The button runs the announcement's action and closes the popup.
 */
namespace Brambleholt.Ui;

/// <summary>
/// Tells of an event in its own pictures and words, and leads to it. It closes when that is no news any more. What a kind of event has to
/// add stands between its words and the button.
/// </summary>
public abstract class EventAnnouncementPopup<T> : Popup<T> where T : EventAnnouncementPopupRequest
{
    private readonly EventPicture _banner = EventPicture.Build();
    private readonly OMBText _subtitle = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size22);
    private readonly OMBText _description = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
    private readonly RoutineActionView _timer = EventTimer.Build();
    private readonly OMBButton _button = Kit.Button("Start", ButtonStyleType.RectangleLargeRoundedGreen, "show_me");

    protected EventAnnouncementPopup(string name, params ReadOnlySpan<Node> extras) : base(new PopupShell(name, 700f, 0f))
    {
        var words = Kit.Column("Words", 6f, new Node("Subtitle", _subtitle).Fixed(600f, 40f), new Node("Description", _description).Preferring(600f, 62f));
        Shell.FitHeight(14f, [_banner.Node.Fixed(620f, 250f), words, .. extras, Kit.ButtonRow(_button.Node)]);
        _banner.Node.Add(_timer.Node.Sized(190f, 44f).At(TextAnchor.LowerRight, -14f, 14f).AtReadingSide());
        _button.Clicked += OnStartClicked;
    }

    public void OnStartClicked()
    {
        // A click that comes when the popup is not open must not run the action. OnClick may be
        // null, and then the button just closes.
        if (!IsOpen) return;
        Request.Announcement.OnClick?.Invoke();
        OnCloseClicked();
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        var announcement = Request.Announcement;
        var look = announcement.LoadedAsset;
        Shell.Title.LocalizedString = look.GetText(EventLookKeys.Title);
        _subtitle.LocalizedString = look.GetText(EventLookKeys.Subtitle);
        _description.LocalizedString = look.GetText(EventLookKeys.Description);
        // Other kinds of request give null here, so the banner gets no reward to highlight.
        _banner.Show(look, EventLookKeys.AnnouncementBanner, (Request as SimpleAnnouncementPopupRequest)?.HighlightedReward);
        _timer.Show(announcement.Process, updateObject: false);
        // A null process, or one with no time left, hides the timer's node; this comes after Show
        // and so has the last word.
        _timer.Node.SetActive(announcement.Process is { HasTimeLeft: true });
        _button.Texts[0].LocalizedString = Localization.Key(announcement.ButtonType == AnnouncementButtonType.PlayNow ? "play_now" : "show_me");
    }

    protected override void Release() => _timer.Hide(updateObject: false);
}

/// <summary>An event that needs no more than its own words.</summary>
public sealed class SimpleAnnouncementPopup() : EventAnnouncementPopup<SimpleAnnouncementPopupRequest>("SimpleAnnouncementPopup")
{
    public override string AnalyticsScreenName => "simple_event_announcement";
}

/// <summary>Says of what land needs less, and how much less.</summary>
public sealed class EmergencyExpansionEventAnnouncementPopup : EventAnnouncementPopup<EmergencyExpansionsEventAnnouncementPopupRequest>
{
    private readonly EventGain _gain;

    /// <summary>
    /// The gain is made here and handed to the private constructor, because the base needs its node
    /// while it is being built and the field must keep the same object for OnPopupOpen.
    /// </summary>
    public EmergencyExpansionEventAnnouncementPopup() : this(new EventGain())
    {
    }

    private EmergencyExpansionEventAnnouncementPopup(EventGain gain) : base("EmergencyExpansionEventAnnouncementPopup", gain.Node) => _gain = gain;

    public override string AnalyticsScreenName => "emergency_expansions_event_announcement";

    protected override void OnPopupOpen(PopupRequest request)
    {
        base.OnPopupOpen(request);
        var liveEvent = Request.EmergencyExpansionsEvent;
        // Discounts on anything but shovels and cash fall to the clock sign, so a new discount
        // type needs its own case unless the clock suits it.
        _gain.Show(liveEvent.Specs.DiscountType switch
        {
            ExpansionDiscountType.ShovelCost => "currency/Shovel",
            ExpansionDiscountType.CashCost => "currency/Cash",
            _ => "ui/sign/clock",
        }, EventUtils.GetDiscountPercentageText(liveEvent));
    }
}

/// <summary>Says which food grows how many times as fast.</summary>
public sealed class MunchingMadnessEventAnnouncementPopup : EventAnnouncementPopup<MunchingMadnessEventAnnouncementPopupRequest>
{
    private readonly EventGain _gain;

    public MunchingMadnessEventAnnouncementPopup() : this(new EventGain())
    {
    }

    /// <summary>
    /// The base takes gain.Node before the field is set, so _gain is still null while the base
    /// constructor runs.
    /// </summary>
    private MunchingMadnessEventAnnouncementPopup(EventGain gain) : base("MunchingMadnessEventAnnouncementPopup", gain.Node) => _gain = gain;

    public override string AnalyticsScreenName => "text_with_icon_event_announcement";

    protected override void OnPopupOpen(PopupRequest request)
    {
        base.OnPopupOpen(request);
        var specs = Request.MunchingMadnessEvent.Specs;
        // The sprite's name is made from Food, so a food needs a picture under currency/ with
        // exactly its name.
        _gain.Show($"currency/{specs.Food}", EventUtils.GetMultiplierText(specs.Multiplier));
    }
}
