/*
 * Builds a small card with an icon, an amount and a name: Build lays it out empty and Show fills
 * it, again and again if the card is reused.
 */
namespace Brambleholt.Ui;

/// <summary>A card for something that there is more of from now on.</summary>
public sealed class GainView : Component
{
    public required Picture Icon { get; init; }

    public required OMBText AmountText { get; init; }

    public required OMBText NameText { get; init; }

    public static GainView Build()
    {
        var view = new GainView
        {
            Icon = Kit.Icon(),
            AmountText = Kit.Text(FontSize.Size30, TextStyleType.GreenDarkDefault, minSize: FontSize.Size18),
            NameText = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18),
        };
        // The node needn't be kept, as it takes the view for its component and can be reached
        // through it. Icon and texts must exist before, since they are placed inside.
        _ = new Node("Gain", Kit.Panel("card/plain"), view)
        {
            new Node("Icon", view.Icon).Sized(70f, 62f).At(TextAnchor.UpperCenter, 0f, -12f),
            new Node("Amount", view.AmountText).AlongTop(40f, 74f, 8f, 8f),
            new Node("Name", view.NameText).AlongBottom(36f, 10f, 8f, 8f),
        }.Fixed(170f, 156f);
        return view;
    }

    public void Show(Sprite? icon, ILocalizedString name, long gain)
    {
        Icon.Sprite = icon;
        NameText.LocalizedString = name;
        AmountText.LocalizedString = Localization.Integer(gain, NumberFormatting.PlusX);
    }
}
