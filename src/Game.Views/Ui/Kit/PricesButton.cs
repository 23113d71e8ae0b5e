namespace Brambleholt.Ui;

/// <summary>A button for what costs several things at once, or nothing. What the player lacks is red.</summary>
public sealed class PricesButton
{
    private readonly Node _prices = Kit.Row("Prices", 8f);

    public PricesButton(string name, string textKey, ButtonStyleType style = ButtonStyleType.RectangleRoundedGreen)
    {
        Action = Kit.Text(textKey, FontSize.Size22, TextStyleType.BrownSh, minSize: FontSize.Size18);
        Button = Kit.Button(name, style, new OMBText { Touchable = false });
        Button.Node.Preferring(280f, 96f);
        Button.Face!.Node.Add(_prices.Filling(14f, 8f, 14f, 38f));
        Button.Face.Node.Add(new Node("Action", Action).AlongTop(36f, 8f, 12f, 12f));
    }

    public OMBButton Button { get; }

    public OMBText Action { get; }

    public void Show(Currencies price, GameState buyer)
    {
        foreach (var old in _prices.Children.ToArray()) old.Destroy();
        for (var i = 0; i < price.KeyCount; i++)
        {
            var amount = Kit.Text(FontSize.Size30, buyer.CanAfford(price[i]) ? TextStyleType.BrownSh : TextStyleType.RedShSt, minSize: FontSize.Size18);
            amount.LocalizedString = Localization.Integer(price[i].Value);
            _prices.Add(new Node("Icon", Kit.Icon(CurrencySpriteAssetCollection.GetCurrencySprite(price[i]))).Fixed(40f, 40f));
            _prices.Add(new Node("Amount", amount));
        }

        _prices.SetActive(price.KeyCount > 0);
        Action.Node.AlongTop(price.KeyCount > 0 ? 36f : 72f, price.KeyCount > 0 ? 8f : 10f, 12f, 12f);
    }
}
