/*
 * Sells one special effect of a ride. The constructor lays out picture, ride name, gain and
 * purchase buttons once; Initialize gives the buttons the game state, and each opening fills
 * everything from the effect in the request. The effect is turned into a PurchaseOffer, which
 * feeds both the buttons and the purse.
 */
namespace Brambleholt.Ui;

/// <summary>What music or a show adds to a ride, and the two ways to have it.</summary>
public sealed class RideEffectPopup : Popup<RideEffectPopupRequest>
{
    private const float FactWidth = 420f;

    private readonly Picture _picture = Kit.Icon();
    private readonly OMBText _rideText = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size22);
    private readonly StatisticView _gain = StatisticView.Build("Gain");

    public RideEffectPopup() : base(new PopupShell("RideEffectPopup", 660f, 0f))
    {
        var preview = new Node("Preview", Kit.Panel("card/common"))
        {
            new Node("Glow", Kit.Icon("ui/glow")).Filling(),
            new Node("Picture", _picture).Sized(128f, 128f).At(TextAnchor.MiddleCenter),
        };
        Shell.FitHeight(
            24f, preview.Fixed(230f, 180f), new Node("Ride", _rideText), _gain.Node.Fixed(FactWidth, StatisticView.Height), PurchaseOptions.Node);
        // OnPopupOpen relies on the purse being there, so it has to be added before the first
        // opening.
        Shell.AddPurse();
    }

    public PurchaseOptionsView PurchaseOptions { get; } = PurchaseOptionsView.Build();

    public override string AnalyticsScreenName => "construct_attraction_special_effect";

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        PurchaseOptions.Watch(Game.GameState);
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        var effect = Request.Effect;
        Shell.Title.LocalizedString = effect.SpecialEffectType.ToLocalizedString().ToCapital();
        _picture.Sprite = Sprites.Get(RideEffectsView.GetPicture(effect.SpecialEffectType));
        _rideText.LocalizedString = effect.BuildingInfo.BuildingProperties.LocalizedName;
        _gain.Show(Statistic.Gain(effect, Game.Properties.FeatureFlagProperties));
        // The callback goes into the timed and the instant action alike, and closes all open
        // popups, not just this one.
        var offer = PurchaseOffer.ForUpgrade(effect, "build", () => PopupManager.CloseAllOpenPopups());
        PurchaseOptions.Show(offer);
        // The purse follows the offer: the timed currency, the instant one if that button is
        // shown, and cranes if there is a wait.
        Shell.Purse!.Show(offer.Currencies);
    }
}
