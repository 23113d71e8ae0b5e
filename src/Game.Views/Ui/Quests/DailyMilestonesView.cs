/*
 * Draws the milestone gifts as pins along a progress bar that runs to the day of the last gift.
 * Show rebuilds the pins from the track each time, and a tap on an unopened pin brings up the one
 * shared tooltip with the days left and the reward. Initialize prepares that tooltip and belongs
 * before the first Show.
 */
namespace Brambleholt.Ui;

/// <summary>A path with a gift for every so many days. A tap on one shows what will be in it, and how long that takes.</summary>
public sealed class DailyMilestonesView : Component
{
    private const float Width = 840f;
    private const float PinSize = 84f;

    private readonly ProgressBarWithText _bar = Kit.ProgressBar("Days", "gold", TextFormat.CurrentAndMax);
    private readonly Node _pins = new Node("Pins").Filling();
    private readonly MilestoneTooltip _tooltip = MilestoneTooltip.Build();

    private DailyMilestonesView()
    {
        // The bar is inset by half a pin at either end, so that its ends lie under the centres of
        // the first and last possible pins.
        _ = new Node("Milestones", this)
        {
            _bar.Node.AlongBottom(34f, 12f, PinSize * 0.5f, PinSize * 0.5f),
            _pins,
            _tooltip.Node.At(TextAnchor.MiddleCenter),
        }.Fixed(Width, PinSize + 30f);
    }

    public static DailyMilestonesView Build() => new();

    public void Initialize() => _tooltip.Initialize();

    public void Show(DailyGiftTrack milestones, int popupSortingOrder)
    {
        // Hidden before the pins go, because it may still be pointing at one of them.
        _tooltip.ResetView(automaticallyReset: false);
        _tooltip.UpdateSortingOrder(popupSortingOrder);
        foreach (var old in _pins.Children.ToArray()) old.Destroy();
        // Max would throw on an empty list. The bar then keeps what it last showed.
        if (milestones.Gifts.Count == 0) return;
        var last = milestones.Gifts.Max(gift => gift.Day);
        _bar.SetProgress(milestones.Day, last);
        // The cast keeps this from being a division of whole numbers, which would put every pin
        // but the last at 0.
        foreach (var gift in milestones.Gifts) _pins.Add(BuildPin(gift, milestones.Day, (float)gift.Day / last));
    }

    private Node BuildPin(DailyGift gift, int today, float share)
    {
        var day = Kit.Text(FontSize.Size22, TextStyleType.BrownSh, minSize: FontSize.Size18);
        day.LocalizedString = Localization.Integer(gift.Day);
        var isOpened = gift.State == DailyRewardState.Collected;
        var touch = new Button { Interactable = !isOpened };
        // The pin's left edge moves over 840 - 84 = 756. With a last gift on day 20, the one on
        // day 5 has a share of 0.25 and stands at 189, its centre at 231, right where the bar
        // reaches a quarter.
        var pin = new Node("Pin", new GraphicRaycastTarget(), touch)
        {
            (isOpened ? new Node("Opened", Kit.Icon("ui/sign/check")).Sized(56f, 56f) : ClosedGift.Build(68f).Show(gift.GiftBoxType).Node).At(TextAnchor.UpperCenter),
            new Node("Day", Kit.Icon("ui/badge")) { new Node("Number", day).Filling() }.Sized(38f, 38f).At(TextAnchor.LowerCenter, 0f, 10f),
        }.Sized(PinSize, PinSize + 30f).At(TextAnchor.MiddleLeft, share * (Width - PinSize));
        // Worked out when the pin is built: a gift on day 14 seen on day 10 says 4. The number
        // also picks the plural form.
        var days = gift.Day - today;
        touch.Clicked += () => _tooltip.Show(pin, Localization.Format(Localization.PluralKey("days_to_go", days), Localization.Integer(days)), gift.Reward);
        return pin.AtReadingSide();
    }
}
