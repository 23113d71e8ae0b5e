/*
 * Builds a CurrencyButton out of a gold button, an icon and an amount text. The overload with a
 * text key only makes the label and passes it on to the other.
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
        var amount = new OMBText { Size = FontSize.Size30, MinSize = FontSize.Size18, Touchable = false };
        var button = Kit.Button(name, ButtonStyleType.RectangleRoundedGold, amount);
        // A label makes the button 24 higher (96 against 72) and moves the amount's last margin
        // from 2 to 38, which clears the 36 that the label takes.
        button.Node.Preferring(230f, label is null ? 72f : 96f);
        amount.Node.Filling(70f, 6f, 20f, label is null ? 2f : 38f);
        button.Face!.Node.Add(new Node("Icon", icon).Sized(44f, 44f).At(TextAnchor.LowerLeft, 22f, 16f));
        if (label is not null) button.Face.Node.Add(new Node("Action", label).AlongTop(36f, 8f, 12f, 12f));

        // Icon and amount are left empty here; whoever shows the button fills them through
        // CurrencyButton.
        var price = new CurrencyButton { Button = button, CurrencyIconImage = icon, LocalizedAmountText = amount };
        button.Node.Add(price);
        return price;
    }
}
