/*
 * Maps each button style to a face and a text style, so that the look of a button is chosen by its
 * ButtonStyleType alone. The collection builds its entries through New, which puts "ui/" before
 * the short face name and fetches the text settings. ButtonStyleSettings then derives both sprites
 * and the round shape from that one image name, so the names of the pictures carry meaning and
 * can't be changed freely.
 */
namespace Brambleholt.Ui;

/// <summary>How a button looks: its face, its face while it is held down, and its words.</summary>
public sealed record ButtonStyleSettings(string ImageName, TextStyleSettings TextStyleSettings)
{
    /// <summary>
    /// Looked up by name at each read; the record itself holds only the name.
    /// </summary>
    public Sprite ButtonImage => Sprites.Get(ImageName);

    /// <summary>
    /// Told from the folder in the name: "ui/round/red" is round, "ui/button/red" is not. A round
    /// face kept under another folder would count as straight.
    /// </summary>
    public bool IsRound => ImageName.StartsWith("ui/round/", StringComparison.Ordinal);

    /// <summary>
    /// The pressed face is found under the name of the normal one, so "ui/button/green/small" needs
    /// "ui/button/green/small/pressed" beside it. A new face needs both pictures.
    /// </summary>
    public Sprite PressedImage => Sprites.Get($"{ImageName}/pressed");
}

/// <summary>
/// The styles that the rest of the interface names, such as the RectangleRounded ones that
/// CurrencyButton picks by currency.
/// </summary>
public sealed class ButtonStyleAssetCollection : AssetCollection<ButtonStyleType, ButtonStyleSettings, ButtonStyleAssetCollection>
{
    /// <summary>
    /// Several styles share a face: RectangleGreen, RectangleRoundedGreen and
    /// RectangleLargeRoundedGreen all use "button/green", so a new picture there changes all three.
    /// To set one apart, give its line another face. The text style goes with the colour of the
    /// face, with BrownDefault on beige.
    /// </summary>
    protected override IEnumerable<(ButtonStyleType, ButtonStyleSettings)> Assets =>
    [
        New(ButtonStyleType.RectangleGreen, "button/green", TextStyleType.GreenGr),
        New(ButtonStyleType.RectangleRed, "button/red", TextStyleType.RedGr),
        New(ButtonStyleType.RectangleGold, "button/gold", TextStyleType.GoldGr),
        New(ButtonStyleType.RectangleBlue, "button/blue", TextStyleType.BlueGr),
        New(ButtonStyleType.RectangleGrey, "button/grey", TextStyleType.GreyGr),
        New(ButtonStyleType.SideTabSelected, "button/gold/small", TextStyleType.GoldGr),
        New(ButtonStyleType.SideTabDeselected, "button/beige/small", TextStyleType.BrownDefault),
        New(ButtonStyleType.RectangleBeige, "button/beige", TextStyleType.BrownDefault),
        New(ButtonStyleType.RectangleRoundedGreen, "button/green", TextStyleType.GreenGr),
        New(ButtonStyleType.RectangleRoundedRed, "button/red", TextStyleType.RedGr),
        New(ButtonStyleType.RectangleRoundedGold, "button/gold", TextStyleType.GoldGr),
        New(ButtonStyleType.RectangleRoundedBlue, "button/blue", TextStyleType.BlueGr),
        New(ButtonStyleType.RectangleRoundedGrey, "button/grey", TextStyleType.GreyGr),
        New(ButtonStyleType.RectangleLargeRoundedGreen, "button/green", TextStyleType.GreenGr),
        New(ButtonStyleType.RectangleLargeRoundedRed, "button/red", TextStyleType.RedGr),
        New(ButtonStyleType.RectangleLargeRoundedGold, "button/gold", TextStyleType.GoldGr),
        New(ButtonStyleType.RectangleLargeRoundedBlue, "button/blue", TextStyleType.BlueGr),
        New(ButtonStyleType.RectangleLargeRoundedGrey, "button/grey", TextStyleType.GreyGr),
        New(ButtonStyleType.RectangleMediumGreen, "button/green/small", TextStyleType.GreenGr),
        New(ButtonStyleType.RectangleMediumGold, "button/gold/small", TextStyleType.GoldGr),
        New(ButtonStyleType.CloseButton, "round/red", TextStyleType.RedGr),
        New(ButtonStyleType.BackButton, "round/blue", TextStyleType.BlueGr),
        New(ButtonStyleType.InfoButton, "round/blue", TextStyleType.BlueGr),
        New(ButtonStyleType.MoveButton, "round/blue", TextStyleType.BlueGr),
        New(ButtonStyleType.RectangleSmallRed, "button/red/small", TextStyleType.RedGr),
        New(ButtonStyleType.ViewButton, "round/blue", TextStyleType.BlueGr),
        New(ButtonStyleType.StoreButton, "round/gold", TextStyleType.GoldGr),
        New(ButtonStyleType.HomeButton, "round/green", TextStyleType.GreenGr),
        New(ButtonStyleType.RectangleSmallestRoundedGreen, "button/green/small", TextStyleType.GreenGr),
        New(ButtonStyleType.RectangleSmallestRoundedGold, "button/gold/small", TextStyleType.GoldGr),
        New(ButtonStyleType.RectangleSmallestRoundedBlue, "button/blue/small", TextStyleType.BlueGr),
        New(ButtonStyleType.EditButton, "round/beige", TextStyleType.BrownDefault),
        New(ButtonStyleType.RandomButton, "round/purple", TextStyleType.PurpleGr),
        New(ButtonStyleType.VisitButton, "button/blue", TextStyleType.BlueGr),
        New(ButtonStyleType.YourScoreButton, "button/purple", TextStyleType.PurpleGr),
        New(ButtonStyleType.StickerBookOverviewButton, "button/beige", TextStyleType.BrownDefault),
    ];

    /// <summary>
    /// Faces are given without "ui/", which IsRound relies on being added here. The text style must
    /// have an entry in TextStyleAssetCollection, since the result is taken as not null.
    /// </summary>
    private static (ButtonStyleType, ButtonStyleSettings) New(ButtonStyleType type, string face, TextStyleType text) =>
        (type, new ButtonStyleSettings($"ui/{face}", TextStyleAssetCollection.GetAsset(text)!));
}
