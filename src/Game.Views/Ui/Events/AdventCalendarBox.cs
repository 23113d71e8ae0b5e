/*
 * Shows one gift of the advent calendar as a pressable picture that sways while it can be opened.
 * The constructor builds the nodes but leaves picture and amount unset, so the popup must call
 * Update before the box is seen and again whenever the calendar changes. A press only asks the
 * calendar to reveal the gift; the box keeps no opened state and reads it afresh in Update.
 */
namespace Brambleholt.Ui;

/// <summary>A wrapped present on the wall; once opened, what was in it.</summary>
internal sealed class AdventCalendarBox
{
    private readonly AdventCalendarEvent _calendar;
    private readonly AdventCalendarGift _gift;
    private readonly Picture _picture = Kit.Icon();
    private readonly OMBText _amount = Kit.Text(FontSize.Size22, TextStyleType.BrownSh);
    private readonly Button _button = new();
    private readonly Tweener _sway;

    public AdventCalendarBox(AdventCalendarEvent calendar, AdventCalendarGift gift)
    {
        (_calendar, _gift) = (calendar, gift);
        var picture = new Node("Picture", _picture).Filling(8f, 8f, 8f, 8f);
        _sway = new Tweener
        {
            Loop = true,
            Tracks = [new TransformRotationZTweenerTrack { Component = picture, From = 0f, To = 7f, Duration = 2.6f, Curve = Sway }],
        };
        Node = new Node(gift.Identifier, Kit.Panel("card/plain"), _button, _sway)
        {
            picture,
            new Node("Amount", _amount).Sized(84f, 30f).At(TextAnchor.LowerCenter, 0f, 4f),
        };
        _button.Clicked += () => _calendar.TryReveal(_gift);
    }

    /// <summary>
    /// All movement falls in the first 40% of the 2.6 seconds, about one second; the picture then
    /// hangs still until the loop starts again.
    /// </summary>
    private static Curve Sway { get; } = new(
        new CurveKey(0f, 0f),
        new CurveKey(0.1f, 1f),
        new CurveKey(0.2f, -1f),
        new CurveKey(0.3f, 0.6f),
        new CurveKey(0.4f, 0f),
        new CurveKey(1f, 0f));

    public Node Node { get; }

    public void Update()
    {
        var isOpened = _calendar.IsOpened(_gift);
        _picture.Sprite = isOpened ? RewardPicture.OfFirst(_gift.Reward).Picture : Sprites.Get($"gift/{_calendar.GetGiftBoxType(_gift)}");
        _amount.LocalizedString = isOpened && _gift.Reward.Currencies.Rewards.FirstOrDefault(currency => currency.Value > 0) is { Value: > 0 } currency
            ? Localization.Integer(currency.Value)
            : Localization.LiteralEmpty;
        var canOpen = !isOpened && _calendar.CanRevealReward;
        _button.Interactable = canOpen;
        // A random start keeps the boxes from swinging in step, and a box that sways already isn't
        // started anew by each update.
        if (canOpen && !_sway.IsPlaying) _sway.PlayWithOffset(Rng.Range(0f, 2.6f));
        else if (!canOpen) _sway.StopIfPlaying();
    }
}
