namespace Brambleholt.Ui;

/// <summary>A festival's gifts in the order in which they are reached: for everybody above, for owners of the pass below, and the way between them.</summary>
internal sealed class FestivalTrack
{
    private const float Gap = 10f;
    private const float RailHeight = 50f;

    private readonly List<(MilestonesEventMilestone Milestone, Picture Way, FestivalGift[] Gifts)> _places = [];
    private readonly Node _row;
    private readonly DynamicScrollRect _scrolling;
    private readonly FestivalGiftTooltip _tooltip = FestivalGiftTooltip.Build();

    public FestivalTrack()
    {
        (var area, _row) = Kit.ScrollRow("Track", 0f, new Insets(8f, 0f, 8f, 0f));
        _scrolling = area.Get<DynamicScrollRect>()!;
        Node = new Node("TrackAndTooltip") { area.Filling(), _tooltip.Node };
        _tooltip.Initialize();
    }

    public static float Height => FestivalGift.Height * 2f + RailHeight + Gap * 2f;

    public Node Node { get; }

    public void Explain(MilestonesEvent festival, MilestonesEventMilestoneReward gift)
    {
        foreach (var (_, _, gifts) in _places)
            foreach (var view in gifts)
                if (view.Gift == gift) _tooltip.Show(view.Node, festival, gift);
    }

    /// <summary>What a lesson points at: a gift that waits, or the first that only the pass brings.</summary>
    public Node? Find(bool needsGoldPass)
    {
        foreach (var (_, _, gifts) in _places)
            foreach (var view in gifts)
                if (needsGoldPass ? view.Gift is { NeedsGoldPass: true, IsValid: true } : view.Gift.CanCollect) return view.Node;
        return null;
    }

    public void Fill(MilestonesEvent festival, Action<MilestonesEventMilestoneReward> onClicked)
    {
        foreach (var old in _row.Children.ToArray()) old.Destroy();
        _places.Clear();
        foreach (var milestone in festival.Milestones)
        {
            FestivalGift[] gifts = [new(milestone.FreeReward, onClicked), new(milestone.GoldPassReward, onClicked)];
            var way = new Picture { Sprite = Sprites.Get("ui/bar/gold"), Type = PictureType.Filled, Touchable = false };
            var points = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault);
            points.LocalizedString = Localization.Integer(milestone.Target);
            _places.Add((milestone, way, gifts));
            _row.Add(new Node("Place")
            {
                gifts[0].Node.Sized(FestivalGift.Width, FestivalGift.Height).At(TextAnchor.UpperCenter),
                new Node("Way", Kit.Panel("bar")) { new Node("Fill", way).Filling(0f, 3f, 0f, 3f).TurnedToReader() }.Sized(FestivalGift.Width + Gap, 22f).At(TextAnchor.MiddleCenter),
                new Node("Points", Kit.Panel("pill")) { new Node("Amount", points).Filling(8f, 2f, 8f, 0f) }.Sized(66f, 38f).At(TextAnchor.MiddleCenter),
                gifts[1].Node.Sized(FestivalGift.Width, FestivalGift.Height).At(TextAnchor.LowerCenter),
            }.Fixed(FestivalGift.Width + Gap, Height));
        }

        Update(festival);
        ScrollToNext(festival);
    }

    public void Update(MilestonesEvent festival)
    {
        foreach (var (milestone, way, gifts) in _places)
        {
            way.FillAmount = milestone.CompletionPercentage;
            foreach (var gift in gifts) gift.Update(festival.IsGoldPassPurchased);
        }
    }

    /// <summary>First what waits, else what comes next.</summary>
    private void ScrollToNext(MilestonesEvent festival)
    {
        var place = _places.FindIndex(place => place.Milestone.Rewards.Any(reward => reward.CanCollect));
        if (place < 0) place = _places.FindIndex(place => !place.Milestone.IsReached);
        var share = place < 0 ? 1f : Math.Clamp((place - 1f) / Math.Max(1, _places.Count - 5), 0f, 1f);
        _scrolling.NormalizedPosition = new Vector2(Localization.ReadsFromRight ? 1f - share : share, 0f);
    }
}
