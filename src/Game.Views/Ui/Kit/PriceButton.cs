/*
 * Builds the button that names one price, and lends out the pieces that other price displays need.
 * The overload with a text key only makes the label; the one that takes an OMBText builds the
 * face, the price row and the discount pill, then ties them together in a CurrencyButton on the
 * same node. AddPrice, GetStyle and AddQuestion keep no state, so PricesButton uses them for a
 * button of its own.
 */
namespace Brambleholt.Ui;

/// <summary>Builds buttons that name their price.</summary>
public static class PriceButton
{
    /// <param name="textKey">What it does, above the price; none for a price alone.</param>
    public static CurrencyButton Build(string name, string? textKey = null) =>
        Build(name, textKey is null ? null : Kit.Text(textKey, FontSize.Size22, TextStyleType.BrownSh, minSize: FontSize.Size18));

    public static CurrencyButton Build(string name, OMBText? label)
    {
        var icon = Kit.Icon();
        var amount = new OMBText { Size = FontSize.Size30, MinSize = FontSize.Size18, Touchable = false, Wraps = false };
        var button = Kit.Button(name, ButtonStyleType.RectangleRoundedGold, amount);
        // A label changes three things that belong together: the button is 96 high instead of 72,
        // the price row leaves 38 free above it instead of 4, and the question of the second tap
        // gets 4 instead of 20.
        button.Node.Preferring(230f, label is null ? 72f : 96f);
        // Picture and number stand in the middle together, however long the number is.
        var more = Kit.Row("More", 8f);
        more.SetActive(false);
        button.Face!.Node.Add(
            Kit.Row("Price", 8f, new Node("Icon", icon).Fixed(CurrencyButton.IconSize, CurrencyButton.IconSize), amount.Node, more)
                .Filling(10f, 8f, 10f, label is null ? 4f : 38f));
        if (label is not null) button.Face.Node.Add(new Node("Action", label).AlongTop(36f, 8f, 12f, 12f));

        var discount = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        button.Node.Add(new Node("Discount", Kit.Panel("pill")) { new Node("Percentage", discount).Filling(10f, 2f, 10f, 2f) }
            .Sized(88f, 38f).At(TextAnchor.UpperLeft, -16f, 22f).AtReadingSide());
        var moment = new FirstMoment();
        button.Node.Add(moment);
        var price = new CurrencyButton
        {
            Button = button,
            CurrencyIconImage = icon,
            LocalizedAmountText = amount,
            DiscountText = discount,
            MorePrices = more,
            Question = AddQuestion(button, hasLabel: label is not null),
            FirstMoment = moment,
        };
        button.Node.Add(price);
        return price;
    }

    /// <summary>Hides what the button does, never what it costs.</summary>
    public static SecondTap AddQuestion(OMBButton button, bool hasLabel) => SecondTap.AddTo(button, hasLabel ? 4f : 20f);

    /// <summary>What the buyer lacks is red.</summary>
    public static TextStyleType GetStyle(Currency price, GameState? buyer) => buyer?.CanAfford(price) == false ? TextStyleType.RedShSt : TextStyleType.BrownSh;

    /// <summary>
    /// Appends to the row and removes nothing, so who shows a price anew must empty the row first.
    /// The colour is chosen once and doesn't follow the balance; without a buyer the amount stays
    /// brown.
    /// </summary>
    public static OMBText AddPrice(Node row, Currency price, GameState? buyer, float iconSize = 40f)
    {
        var amount = Kit.Text(FontSize.Size30, GetStyle(price, buyer), minSize: FontSize.Size18);
        amount.Wraps = false;
        amount.LocalizedString = Localization.Integer(price.Value);
        row.Add(new Node("Icon", Kit.Icon(CurrencySpriteAssetCollection.GetCurrencySprite(price))).Fixed(iconSize, iconSize));
        row.Add(new Node("Amount", amount));
        return amount;
    }
}
