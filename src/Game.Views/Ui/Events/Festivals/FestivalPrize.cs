namespace Brambleholt.Ui;

/// <summary>What a festival is about: the animal at the end of its track, and the pass that leads to it.</summary>
internal sealed class FestivalPrize
{
    public const float Width = 282f;
    public const float Height = 520f;

    private readonly Picture _picture = Kit.Icon();
    private readonly OMBText _name = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);
    private readonly OMBText _about = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
    private readonly OMBButton _pass = Kit.Button("GoldPass", ButtonStyleType.RectangleRoundedGold, "gold_pass");
    private readonly OMBButton _dailyGift = Kit.Button("DailyGift", ButtonStyleType.RectangleRoundedGreen, "festival_daily_gift");
    private MilestonesEvent? _festival;

    public FestivalPrize()
    {
        var rays = Kit.Rays(270f);
        rays.Node.At(TextAnchor.UpperCenter, 0f, -8f);
        Node = new Node("Prize", Kit.Panel("card/legendary"))
        {
            new Node("Light", new BoxClip()) { rays.Node }.Filling(10f, 200f, 10f, 10f),
            new Node("Picture", _picture).Sized(246f, 216f).At(TextAnchor.UpperCenter, 0f, -18f),
            new Node("Name", _name).AlongTop(40f, 240f, 10f, 10f),
            new Node("About", _about).AlongTop(96f, 290f, 16f, 16f),
            _pass.Node.Sized(236f, 76f).At(TextAnchor.LowerCenter, 0f, 22f),
            _dailyGift.Node.Sized(236f, 76f).At(TextAnchor.LowerCenter, 0f, 22f),
        }.Sized(Width, Height);
        _pass.Clicked += () => _festival?.OfferGoldPass();
        _dailyGift.Clicked += () => _festival?.CollectDailyGift();
    }

    public Node Node { get; }

    public void Show(MilestonesEvent festival)
    {
        _festival = festival;
        (_picture.Sprite, _name.LocalizedString) = RewardPicture.OfFirst(festival.FinalMilestone.GoldPassReward.Reward);
        Update();
    }

    public void Update()
    {
        if (_festival is not { } festival) return;
        _pass.Node.SetActive(!festival.IsGoldPassPurchased);
        _dailyGift.Node.SetActive(festival.DailyGift.IsWaiting);
        _about.LocalizedString = festival switch
        {
            { IsGoldPassPurchased: false } => Localization.Key("festival_pass_about"),
            { FinalMilestone: { IsReached: false, Target: var target } } => Localization.Format(Localization.Key("festival_to_prize"), Localization.Integer(target - festival.Points)),
            _ => Localization.Key("festival_all_reached"),
        };
    }
}
