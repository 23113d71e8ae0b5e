/*
 * A card with the gift that matters now above and the grand prize below. Show binds the festival
 * and draws only the grand prize; the upper half is filled by Update, which must follow it and run
 * again whenever points, gifts or the pass change. Update also remembers the gift that can be
 * collected, and the collect button hands that one to the festival.
 */
namespace Brambleholt.Ui;

/// <summary>Beside the shaft: the gift to which the next fossils lead, and the animal at the end of it all.</summary>
internal sealed class FestivalNextGift
{
    public const float Least = 250f;

    private readonly Picture _picture = Kit.Icon();
    private readonly OMBText _name = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
    private readonly ProgressBarWithText _way = Kit.ProgressBar("Way", "gold", TextFormat.CurrentAndMax);
    private readonly OMBButton _collect = Kit.Button("CollectGift", ButtonStyleType.RectangleRoundedGreen, "rewards.collect");
    private readonly AnimalPair _prize = new(196f, 166f);
    private readonly Node _aboutPrize;
    private readonly Tweener _punch;
    private MilestonesEvent? _festival;
    private MilestonesEventMilestoneReward? _waiting;

    public FestivalNextGift()
    {
        var rays = Kit.Rays(280f);
        var gift = new Node("Gift", _picture).Sized(150f, 120f).At(TextAnchor.UpperCenter, 0f, -54f);
        var comesWith = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        comesWith.LocalizedString = FestivalPrize.ComesWithPass;
        _aboutPrize = new Node("AboutPrize", comesWith);
        gift.Add(_punch = Kit.Punch(gift, 1.25f));
        Node = new Node("NextGift", Kit.Panel("card/legendary"))
        {
            new Node("Title", Kit.Text("festival_next_gift", FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18)).AlongTop(40f, 12f, 10f, 10f),
            gift,
            new Node("Name", _name).AlongTop(34f, 176f, 10f, 10f),
            _way.Node.AlongTop(34f, 214f, 20f, 20f),
            _collect.Node.AlongTop(62f, 206f, 20f, 20f),
            new Node("Light", new BoxClip()) { rays.Node.At(TextAnchor.MiddleCenter) }.Filling(10f, 10f, 10f, 276f),
            new Node("Prize") { _prize.Node.At(TextAnchor.MiddleCenter) }.Filling(10f, 14f, 10f, 280f),
            _aboutPrize.AlongTop(28f, 252f, 10f, 10f),
        };
        _collect.Clicked += () =>
        {
            // Takes the gift found by the last Update, and does nothing if there was none.
            if (_waiting is { } waiting) _festival?.Collect(waiting);
        };
    }

    public Node Node { get; }

    public void Show(MilestonesEvent festival)
    {
        _festival = festival;
        _prize.Show(festival.GrandPrize);
    }

    public void Update()
    {
        if (_festival is not { } festival) return;
        // The first collectable reward in milestone order, whether free or from the pass, so older
        // gifts are offered before newer ones.
        var waiting = festival.Milestones.SelectMany(static milestone => milestone.Rewards).FirstOrDefault(static reward => reward.CanCollect);
        // Must be compared before the field is overwritten: the picture jumps only when another
        // gift starts to wait, not on each Update with the same one.
        if (waiting is not null && waiting != _waiting) _punch.PlayFromStart();
        _waiting = waiting;
        var next = festival.NextMilestone;
        // The button takes the room of the progress bar and of the note about the pass, so both
        // give way while a gift waits.
        _collect.Node.SetActive(waiting is not null);
        _way.Node.SetActive(waiting is null && next is not null);
        _aboutPrize.SetActive(waiting is null && !festival.IsGoldPassPurchased);
        // A waiting gift goes first, then the next milestone's free gift, then its pass gift if
        // the free one isn't valid. Null means that nothing waits and no milestone is left, which
        // shows the check mark.
        var shown = waiting ?? (next is null ? null : next.FreeReward.IsValid ? next.FreeReward : next.GoldPassReward);
        (_picture.Sprite, _name.LocalizedString) = shown is null ? (Sprites.Get("ui/sign/check"), Localization.Key("festival_all_reached")) : RewardPicture.OfFirst(shown.Reward);
        // For money the amount replaces the name that was just set, so this has to come after it.
        if (shown?.Reward.TryGetFirstReward(out var first) == true && first is Currency money) _name.LocalizedString = Localization.Integer(money.Value, NumberFormatting.PlusX);
        if (next is not null) _way.SetProgress(festival.Points, next.Target);
    }
}
