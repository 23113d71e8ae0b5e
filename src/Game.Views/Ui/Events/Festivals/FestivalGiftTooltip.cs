/*
 * A bubble over a gift on the track that names it and says what is still missing. Build makes the
 * panel and its growing animation; Show fills in the texts, moves the bubble to the gift and
 * starts it. Showing the same gift again while the bubble is open closes it, and a finished hiding
 * animation switches the node off.
 */
namespace Brambleholt.Ui;

/// <summary>Says what a gift on the track is, and what it still takes to get it.</summary>
internal sealed class FestivalGiftTooltip : BaseTooltipView
{
    private const float Width = 300f;
    private const float Height = 112f;

    private readonly OMBText _name = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);
    private readonly OMBText _way = Kit.Text(FontSize.Size22, TextStyleType.BrownLightDefault, minSize: FontSize.Size18);
    private MilestonesEventMilestoneReward? _gift;

    public static FestivalGiftTooltip Build()
    {
        var panel = new Node("Panel", new Picture { Sprite = Sprites.Get("ui/tooltip"), Type = PictureType.Sliced, Touchable = false }).Sized(Width, Height);
        var tooltip = new FestivalGiftTooltip
        {
            ShowTweener = new Tweener
            {
                Tracks = [new TransformScaleTweenerTrack { Component = panel, From = Vector3.Zero, To = Vector3.One, Duration = 0.18f }],
            },
        };
        panel.With(new Node("Name", tooltip._name).AlongTop(42f, 14f, 16f, 16f), new Node("Way", tooltip._way).AlongBottom(36f, 18f, 16f, 16f));
        _ = new Node("Tooltip", tooltip, tooltip.ShowTweener) { panel }.Sized(0f, 0f);
        return tooltip;
    }

    /// <param name="place">What it explains: it lies upon it, but never beyond the edge.</param>
    public void Show(Node place, MilestonesEvent festival, MilestonesEventMilestoneReward gift)
    {
        // Worked out before ResetView, so that the reset can't change the answer.
        var isAgain = gift == _gift && IsActive;
        ResetView(automaticallyReset: true);
        Node.SetActive(!isAgain);
        if (isAgain) return;
        _gift = gift;
        _name.LocalizedString = RewardPicture.OfFirst(gift.Reward).Name;
        var missing = gift.Milestone.Target - festival.Points;
        // The pass is named first, since points alone don't unlock such a gift. Otherwise a target
        // of 500 with 420 points gives 80 missing, and with none missing the gift counts as done.
        _way.LocalizedString = gift.NeedsGoldPass && !festival.IsGoldPassPurchased ? FestivalPrize.ComesWithPass
            : missing > 0 ? Localization.Format(Localization.Key("festival_missing"), Localization.Integer(missing))
            : Localization.Key("quest_done");
        // The gift lies under another parent, so its centre goes through world space into the
        // space of the tooltip's parent.
        var (room, middle) = (Node.Parent!.RequireBox().Rect, Node.Parent.ToLocal(place.ToWorld(new Vector3(place.RequireBox().Rect.Center, 0f))));
        // Keeps half the width, 150, free on both sides: in a room from -400 to 400 a gift at 380
        // puts the bubble at 250. Math.Max matters in a room narrower than the bubble, where the
        // upper limit would fall below the lower one and Math.Clamp would throw.
        Node.LocalPosition = middle with { X = Math.Clamp(middle.X, room.Left + Width * 0.5f, Math.Max(room.Left + Width * 0.5f, room.Right - Width * 0.5f)) };
        ShowTooltip();
    }

    protected override void OnFinishedHiding(Tweener tweener)
    {
        base.OnFinishedHiding(tweener);
        Node.SetActive(false);
    }
}
