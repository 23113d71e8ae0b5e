/*
 * Shows the festival's grand prize, the points still needed for it, and buttons for the gold pass
 * and the daily gift. Show sets what stays the same for one festival and then calls Update, which
 * handles what changes while it runs. Callers repeat only Update after points, a purchase or a
 * daily gift.
 */
namespace Brambleholt.Ui;

/// <summary>What a festival is about: the animals at the end of its track, how far it is to them, and the pass that brings more.</summary>
internal sealed class FestivalPrize
{
    public const float Width = 282f;
    public const float Height = 520f;

    private readonly AnimalPair _picture = new(246f, 206f);
    private readonly OMBText _name = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);
    private readonly OMBText _way = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
    private readonly Node _aboutPass = new("AboutPass", Kit.Text("festival_pass_about", FontSize.Size22, TextStyleType.BrownLightDefault, minSize: FontSize.Size18));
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
            _picture.Node.At(TextAnchor.UpperCenter, 0f, -22f),
            new Node("Name", _name).AlongTop(40f, 240f, 10f, 10f),
            new Node("Way", _way).AlongTop(58f, 282f, 16f, 16f),
            _aboutPass.AlongTop(62f, 350f, 16f, 16f),
            _pass.Node.Sized(236f, 76f).At(TextAnchor.LowerCenter, 0f, 22f),
            _dailyGift.Node.Sized(236f, 76f).At(TextAnchor.LowerCenter, 0f, 22f),
        }.Sized(Width, Height);
        // Both handlers are attached once and read the current festival on each click, so Show may
        // change the festival without subscribing again. Before the first Show they do nothing.
        _pass.Clicked += () => _festival?.OfferGoldPass();
        _dailyGift.Clicked += () => _festival?.CollectDailyGift();
    }

    /// <summary>Of gifts that have no other way.</summary>
    public static ILocalizedString ComesWithPass => Localization.Format(Localization.Key("unlock_with_x"), Localization.Key("gold_pass"));

    public Node Node { get; }

    public void Show(MilestonesEvent festival)
    {
        _festival = festival;
        _picture.Show(festival.GrandPrize);
        _name.LocalizedString = RewardPicture.OfFirst(festival.GrandPrize).Name;
        Update();
    }

    public void Update()
    {
        // Lets Update be called before a festival was shown; the parts then stay as they were
        // built.
        if (_festival is not { } festival) return;
        // The button and the text about the pass go together, as neither has a use once it is
        // bought.
        _pass.Node.SetActive(!festival.IsGoldPassPurchased);
        _aboutPass.SetActive(!festival.IsGoldPassPurchased);
        _dailyGift.Node.SetActive(festival.DailyGift.IsWaiting);
        // Asks the milestone itself whether it is reached, and only otherwise subtracts: with a
        // target of 1000 and 640 points, 360 are still to go.
        _way.LocalizedString = festival.FinalMilestone.IsReached
            ? Localization.Key("festival_all_reached")
            : Localization.Format(Localization.Key("festival_to_prize"), Localization.Integer(festival.FinalMilestone.Target - festival.Points));
    }
}
