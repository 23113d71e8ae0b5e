/*
 * Advertises one game, with its name as the title and its picture above a button. Both the picture
 * and the button end in the same handler, which opens the offer held by the current request and
 * doesn't close the popup.
 */
namespace Brambleholt.Ui;

/// <summary>A picture of another game. A tap leads to its page, and the window stays until it is closed.</summary>
public sealed class OtherGamePopup : Popup<OtherGamePopupRequest>
{
    private const float Width = 760f;
    private const float Height = 430f;

    private readonly Picture _picture = new() { PreserveAspect = true };

    public OtherGamePopup() : base(new PopupShell("OtherGamePopup", Width + 90f, 0f, "our_other_games"))
    {
        var look = Kit.Button("Look", ButtonStyleType.RectangleRoundedGreen, "look_at_game");
        // A button without a look of its own, laid over the picture to make it tappable.
        var touch = new Button();
        touch.Clicked += OnPromoClicked;
        look.Clicked += OnPromoClicked;
        Shell.FitHeight(12f, new Node("Picture", _picture, touch).Fixed(Width, Height), Kit.ButtonRow(look.Node));
    }

    public override string AnalyticsScreenName => "cross_promo";

    public void OnPromoClicked() => Request.Offer.Open();

    protected override void OnPopupOpen(PopupRequest request)
    {
        Shell.Title.LocalizedString = Localization.Literal(Request.Offer.Name);
        _picture.Sprite = Request.Offer.Picture;
        // Reported on every opening, since the popup can be shown again with another offer.
        Request.Offer.See();
    }
}
