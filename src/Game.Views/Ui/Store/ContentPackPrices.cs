/*
 * Shows up to two buttons for an offer, or the reason why it can't be bought. Show decides from
 * the offer at that moment which of them are visible, while the buttons ask findOffer again for
 * products and at a click. Both ways of paying end in OnBought, which marks the event and then
 * tells the caller.
 */
namespace Brambleholt.Ui;

/// <summary>What a bundle costs: points or money, a currency, or either. Who has it already, or is to wait for it, reads so.</summary>
public sealed class ContentPackPrices
{
    public const float ButtonHeight = 76f;
    private const float WidestButton = 250f;

    private readonly OMBText _reason = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);
    private Action? _pay;

    public ContentPackPrices()
    {
        // Subscribed once and led through _pay, so that a repeated Show replaces the action
        // instead of adding a second purchase to the click.
        PayButton.Button.Clicked += () => _pay?.Invoke();
        Node = Kit.ButtonRow(BuyButton.Button.Node, PayButton.Button.Node, new Node("Reason", _reason));
    }

    public Node Node { get; }

    public ProductButton BuyButton { get; } = ProductButton.Build();

    public CurrencyButton PayButton { get; } = PriceButton.Build("Pay");

    /// <param name="findOffer">Asked again when the store has news.</param>
    /// <param name="width">For all that stands there.</param>
    public void Show(Game game, Func<ContentPackOffer> findOffer, float width, Action? bought = null)
    {
        var offer = findOffer();
        var (isSoldInStore, isSoldForCurrency) = (offer.IsSoldInStore && offer.CanBeBought, offer.CurrencyPrice.IsValid && offer.CanBeBought);
        // Two buttons share the width less a gap of 20: 460 gives 220 each. One alone gets at most
        // 250, so 250 of 460, but all of 236.
        var each = Math.Min(WidestButton, isSoldInStore && isSoldForCurrency ? (width - 20f) * 0.5f : width);
        BuyButton.Button.Node.Fixed(each, ButtonHeight).SetActive(isSoldInStore);
        PayButton.Button.Node.Fixed(each, ButtonHeight).SetActive(isSoldForCurrency);
        _reason.Node.Fixed(width, ButtonHeight).SetActive(!offer.CanBeBought);
        // Owning it goes before the level. The text is set for a buyable offer, too, but its node
        // is hidden then.
        _reason.LocalizedString = offer.IsOwned ? Localization.Key("limit_reached")
            : Localization.Format(Localization.Key("unlocks_at_level_x"), Localization.Integer(offer.Variant.FirstLevel));
        if (isSoldInStore) BuyButton.Show(game, () => findOffer().Product, () => findOffer().FullPriceProduct, _ => OnBought());
        _pay = () => game.ContentPackShelf.TryBuyWithCurrency(findOffer(), OnBought);
        if (!isSoldForCurrency) return;
        PayButton.Initialize(offer.CurrencyPrice);
        PayButton.Watch(game.GameState);

        // The event is marked just when it is active and for this same pack; the caller is told in
        // either case.
        void OnBought()
        {
            game.EventDirector.GetActiveEvent<ContentPackEvent>(running => running.Pack == offer.Pack)?.SetPurchased();
            bought?.Invoke();
        }
    }
}
