/*
 * Lays a festival's milestones side by side in a scrolling row, each place holding a free gift, a
 * pass gift, a progress bar and the points needed. Fill rebuilds the places for a festival and
 * then sets the scroll position; Update only refreshes bars and gifts in the places that exist.
 * Scrolling is left to the nested Glide, which works frame by frame: a festival filled for the
 * first time is shown from its far end back to the player's place, while the same one filled again
 * jumps straight there.
 */
namespace Brambleholt.Ui;

/// <summary>A festival's gifts in the order in which they are reached: for everybody above, for owners of the pass below, and the way between them.</summary>
internal sealed class FestivalTrack
{
    private const float Gap = 10f;
    private const float RailHeight = 50f;
    /// <summary>
    /// The step from one place to the next. Scroll distances are an index times this, so the place
    /// at index 3 begins at 3 * PlaceWidth; the places built in Fill must keep exactly this width.
    /// </summary>
    private const float PlaceWidth = FestivalGift.Width + Gap;

    private readonly List<(MilestonesEventMilestone Milestone, Picture Way, FestivalGift[] Gifts)> _places = [];
    private readonly Node _row;
    private readonly DynamicScrollRect _scrolling;
    private readonly FestivalGiftTooltip _tooltip = FestivalGiftTooltip.Build();
    private readonly Glide _glide;
    /// <summary>
    /// Identifier of the festival filled last. It only lives as long as this track, and decides
    /// between the long glide and the jump.
    /// </summary>
    private string? _introduced;
    private int _next;

    public FestivalTrack()
    {
        (var area, _row) = Kit.ScrollRow("Track", 0f, new Insets(8f, 0f, 8f, 0f));
        _scrolling = area.Get<DynamicScrollRect>()!;
        Node = new Node("TrackAndTooltip") { area.Filling(), _tooltip.Node };
        _tooltip.Initialize();
        Node.Add(_glide = new Glide(_scrolling));
    }

    public static float Height => FestivalGift.Height * 2f + RailHeight + Gap * 2f;

    public Node Node { get; }

    /// <summary>
    /// Looks the gift up among the built places to find the node the tooltip hangs on. A gift that
    /// isn't on the track shows nothing.
    /// </summary>
    public void Explain(MilestonesEvent festival, MilestonesEventMilestoneReward gift)
    {
        foreach (var (_, _, gifts) in _places)
            foreach (var view in gifts)
                if (view.Gift == gift) _tooltip.Show(view.Node, festival, gift);
    }

    /// <summary>What a lesson points at: a gift that waits, or the first that only the pass brings.</summary>
    public Node? Find(bool needsGoldPass)
    {
        // Walks the places in milestone order and, within each, the free gift before the pass
        // gift, so the earliest match wins. Null means that nothing on the track fits.
        foreach (var (_, _, gifts) in _places)
            foreach (var view in gifts)
                if (needsGoldPass ? view.Gift is { NeedsGoldPass: true, IsValid: true } : view.Gift.CanCollect) return view.Node;
        return null;
    }

    public void Fill(MilestonesEvent festival, Action<MilestonesEventMilestoneReward> onClicked)
    {
        // The children are copied to an array first, because destroying them while walking the
        // live collection could change it underway.
        foreach (var old in _row.Children.ToArray()) old.Destroy();
        _places.Clear();
        foreach (var milestone in festival.Milestones)
        {
            // Index 0 is the free gift and goes to the top, index 1 the pass gift and goes to the
            // bottom. The layout below relies on this order.
            FestivalGift[] gifts = [new(milestone.FreeReward, onClicked), new(milestone.GoldPassReward, onClicked)];
            var way = new Picture { Sprite = Sprites.Get("ui/bar/gold"), Type = PictureType.Filled, Touchable = false };
            var points = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault);
            points.LocalizedString = Localization.Integer(milestone.Target);
            _places.Add((milestone, way, gifts));
            _row.Add(new Node("Place")
            {
                gifts[0].Node.Sized(FestivalGift.Width, FestivalGift.Height).At(TextAnchor.UpperCenter),
                new Node("Way", Kit.Panel("bar")) { new Node("Fill", way).Filling(0f, 3f, 0f, 3f).TurnedToReader() }.Sized(PlaceWidth, 22f).At(TextAnchor.MiddleCenter),
                new Node("Points", Kit.Panel("pill")) { new Node("Amount", points).Filling(8f, 2f, 8f, 0f) }.Sized(66f, 38f).At(TextAnchor.MiddleCenter),
                gifts[1].Node.Sized(FestivalGift.Width, FestivalGift.Height).At(TextAnchor.LowerCenter),
            }.Fixed(PlaceWidth, Height));
        }

        Update(festival);
        _next = FindNext();
        // Compared before _introduced is overwritten two lines down; the other way round every
        // festival would count as known and the glide would never play.
        if (_introduced == festival.Identifier) _glide.JumpTo(_next * PlaceWidth);
        else ShowAll();
        _introduced = festival.Identifier;
    }

    /// <summary>From the animals at its end back to where the player is.</summary>
    public void ShowAll() => _glide.BackTo(_next * PlaceWidth);

    public void Update(MilestonesEvent festival)
    {
        foreach (var (milestone, way, gifts) in _places)
        {
            way.FillAmount = milestone.CompletionPercentage;
            foreach (var gift in gifts) gift.Update(festival.IsGoldPassPurchased);
        }
    }

    /// <summary>First what waits, else what comes next.</summary>
    private int FindNext()
    {
        // The earliest place with something to collect wins, even if later ones are reached too.
        // Without one it is the first unreached place, and when all are reached and emptied, the
        // last. With five places, the first three reached and nothing to collect, the result is 3.
        var place = _places.FindIndex(static place => place.Milestone.Rewards.Any(static reward => reward.CanCollect));
        if (place < 0) place = _places.FindIndex(static place => !place.Milestone.IsReached);
        return place < 0 ? _places.Count - 1 : place;
    }

    /// <summary>
    /// Puts a place at the edge where reading begins, once the track knows how wide it is. Whoever touches the track has seen enough.
    /// </summary>
    private sealed class Glide(DynamicScrollRect scrolling) : Component
    {
        private const float Pause = 0.7f;
        private const float Seconds = 1.6f;

        private float _distance;
        private float _time;
        private bool _isMoving;

        /// <summary>
        /// Starts the clock at its end, so the very next frame computes a share of 1, writes the
        /// final position and stops.
        /// </summary>
        public void JumpTo(float distance) => (_distance, _time, _isMoving) = (distance, Pause + Seconds, true);

        public void BackTo(float distance) => (_distance, _time, _isMoving) = (distance, 0f, true);

        protected override void OnFrame()
        {
            if (!_isMoving) return;
            _time += Clock.Delta;
            // Worked out before the position is written, so the frame that passes the end still
            // places the track exactly at its goal. A drag clears it for good, and the glide
            // doesn't resume when the finger lifts.
            _isMoving = _time < Pause + Seconds && !scrolling.IsDragging;
            var hidden = scrolling.Content.Rect.Width - scrolling.View.Rect.Width;
            if (scrolling.IsDragging || hidden <= 0f) return;
            // Stays 0 during the pause, then runs to 1. At 1.5 seconds it is (1.5 - 0.7) / 1.6 =
            // 0.5, and the smoothing below leaves that at 0.5. With a distance of 400 and 800
            // hidden, the goal is 0.5, so the position is halfway from 1 to 0.5: 0.75.
            var share = Math.Clamp((_time - Pause) / Seconds, 0f, 1f);
            var position = float.Lerp(1f, Math.Min(1f, _distance / hidden), share * share * (3f - 2f * share));
            // Position counts from where reading begins, so it is mirrored for languages read from
            // the right.
            scrolling.NormalizedPosition = new Vector2(Localization.ReadsFromRight ? 1f - position : position, 0f);
        }
    }
}
