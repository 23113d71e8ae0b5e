namespace Brambleholt.Ui;

/// <summary>A card for something that there is more of from now on.</summary>
public sealed class GainView : Component
{
    public required OMBText AmountText { get; init; }

    public static GainView Build(string icon, string textKey)
    {
        var view = new GainView { AmountText = Kit.Text(FontSize.Size30, TextStyleType.GreenDarkDefault, minSize: FontSize.Size18) };
        _ = new Node(textKey, Kit.Panel("card/plain"), view)
        {
            new Node("Icon", Kit.Icon(icon)).Sized(70f, 62f).At(TextAnchor.UpperCenter, 0f, -12f),
            new Node("Amount", view.AmountText).AlongTop(40f, 74f, 8f, 8f),
            new Node("Name", Kit.Text(textKey, FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18)).AlongBottom(36f, 10f, 8f, 8f),
        }.Fixed(170f, 156f);
        return view;
    }

    /// <summary>Where nothing is gained there is no card.</summary>
    public void Show(long gain)
    {
        Node.SetActive(gain > 0);
        AmountText.LocalizedString = Localization.Integer(gain, NumberFormatting.PlusX);
    }
}
