/*
 * One gift card on the track, bound to a single milestone reward for its whole life. The
 * constructor builds the fixed parts, picture and amount, and Update sets what changes: card
 * colour, collect bar, check mark, lock and fading. Update has to run after construction and
 * whenever the reward or the gold pass changes.
 */
namespace Brambleholt.Ui;

/// <summary>A gift on a festival's track. It glows when it can be taken, and has a check mark when it was.</summary>
internal sealed class FestivalGift
{
    public const float Width = 128f;
    public const float Height = 184f;

    private readonly MilestonesEventMilestoneReward _gift;
    private readonly Picture _card;
    private readonly Node _check = new Node("Collected", Kit.Icon("ui/sign/check")).Sized(52f, 52f).At(TextAnchor.MiddleCenter, 0f, 18f);
    private readonly Node _lock = new Node("NeedsPass", Kit.Icon("ui/sign/lock")).Sized(34f, 34f).At(TextAnchor.UpperRight, -4f, -4f);
    private readonly Node _collect;
    /// <summary>
    /// Sits on the Content node alone. The collect bar, check mark and lock are siblings of that
    /// node, so a collected gift fades while its check mark does not.
    /// </summary>
    private readonly Fade _fade = new();
    private readonly Button _touch = new();

    /// <param name="onClicked">Gets the gift, whether or not it can be taken.</param>
    public FestivalGift(MilestonesEventMilestoneReward gift, Action<MilestonesEventMilestoneReward> onClicked)
    {
        _gift = gift;
        _card = Kit.Panel("card/plain");
        var collect = Kit.Text("rewards.collect", FontSize.Size18, TextStyleType.BrownSh);
        _collect = new Node("Collect", Kit.Panel("bar/green")) { new Node("Text", collect).Filling(4f, 2f, 4f, 0f) }.AlongBottom(34f, 6f, 6f, 6f);
        Node = new Node("Gift", _card, new GraphicRaycastTarget(), _touch);
        Node.SetActive(gift.IsValid);
        // An invalid gift leaves an inactive node without children or click handler, and its
        // reward is not read. Update stops for the same reason.
        if (!gift.IsValid) return;

        var amount = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault);
        var isMoney = gift.Reward.TryGetFirstReward(out var first) && first is Currency;
        var (picture, _) = RewardPicture.OfFirst(gift.Reward);
        // Only money shows a number. Other rewards leave the amount blank and get a taller
        // picture, 126 instead of 98.
        if (isMoney) amount.LocalizedString = Localization.Integer(((Currency)first!).Value, NumberFormatting.PlusX);
        Node.With(
            new Node("Content", _fade)
            {
                new Node("Picture", Kit.Icon(picture)).Sized(108f, isMoney ? 98f : 126f).At(TextAnchor.UpperCenter, 0f, -12f),
                new Node("Amount", amount).AlongBottom(32f, 42f, 6f, 6f),
            }.Filling(),
            _collect, _check, _lock);
        _touch.Clicked += () => onClicked(gift);
    }

    public Node Node { get; }

    public MilestonesEventMilestoneReward Gift => _gift;

    public void Update(bool hasGoldPass)
    {
        if (!_gift.IsValid) return;
        // Being collectable comes first, so a pass gift that can be taken looks like any other
        // that can, and turns legendary again once it can't.
        _card.Sprite = Sprites.Get(_gift.CanCollect ? "ui/card/rare" : _gift.NeedsGoldPass ? "ui/card/legendary" : "ui/card/plain");
        _collect.SetActive(_gift.CanCollect);
        _check.SetActive(_gift.IsCollected);
        _lock.SetActive(_gift.NeedsGoldPass && !hasGoldPass);
        _fade.Opacity = _gift.IsCollected ? 0.45f : 1f;
    }
}
