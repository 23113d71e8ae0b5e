/*
 * Holds a table from button style to sprite name and text style, and derives the rest of a
 * button's look from the sprite name alone. The pressed face, whether the button is round, and its
 * resting style all come from how that name begins or ends. Renaming a face can therefore change
 * how its button behaves, not only which picture it shows. The names in the table lack the leading
 * "ui/", which New puts in front.
 */
namespace Brambleholt.Ui;

/// <summary>How a button looks: its face, its face while it is held down, and its words.</summary>
public sealed record ButtonStyleSettings(string ImageName, TextStyleSettings TextStyleSettings)
{
    /// <summary>
    /// Looked up by name at each read; the record itself keeps only the name.
    /// </summary>
    public Sprite ButtonImage => Sprites.Get(ImageName);

    /// <summary>
    /// Counts on the prefix from New: "round/red" becomes "ui/round/red" and is round, "button/red"
    /// becomes "ui/button/red" and isn't. The comparison is exact, so upper and lower case matter.
    /// </summary>
    public bool IsRound => ImageName.StartsWith("ui/round/", StringComparison.Ordinal);

    /// <summary>The look of the same shape when there is nothing to press. Round buttons stay what they are: they rest only for moments.</summary>
    public ButtonStyleType? Resting => ImageName switch
    {
        _ when IsRound => null,
        _ when ImageName.EndsWith("/square", StringComparison.Ordinal) => ButtonStyleType.RectangleGrey,
        _ when ImageName.EndsWith("/large", StringComparison.Ordinal) => ButtonStyleType.RectangleLargeRoundedGrey,
        _ => ButtonStyleType.RectangleRoundedGrey,
    };

    /// <summary>
    /// Each face needs a second sprite below its own name: "ui/button/green/small" is held down as
    /// "ui/button/green/small/pressed".
    /// </summary>
    public Sprite PressedImage => Sprites.Get($"{ImageName}/pressed");
}

/// <summary>
/// Styles may share a look: BackButton, InfoButton, MoveButton and ViewButton all use "round/blue"
/// with the same text style. To change one of them alone, change its row and not the sprite.
/// </summary>
public sealed class ButtonStyleAssetCollection : AssetCollection<ButtonStyleType, ButtonStyleSettings, ButtonStyleAssetCollection>
{
    /// <summary>
    /// The end of a face name decides how the button rests: "/square" leads to RectangleGrey,
    /// "/large" to RectangleLargeRoundedGrey, and other faces that aren't round, such as
    /// "button/green/pill", to RectangleRoundedGrey. The three grey rows rest as themselves, so
    /// taking the resting style twice changes nothing.
    /// </summary>
    protected override IEnumerable<(ButtonStyleType, ButtonStyleSettings)> Assets =>
    [
        New(ButtonStyleType.RectangleGreen, "button/green/square", TextStyleType.GreenGr),
        New(ButtonStyleType.RectangleRed, "button/red/square", TextStyleType.RedGr),
        New(ButtonStyleType.RectangleGold, "button/gold/square", TextStyleType.GoldGr),
        New(ButtonStyleType.RectangleBlue, "button/blue/square", TextStyleType.BlueGr),
        New(ButtonStyleType.RectangleGrey, "button/grey/square", TextStyleType.GreyGr),
        New(ButtonStyleType.SideTabSelected, "button/gold/small", TextStyleType.GoldGr),
        New(ButtonStyleType.SideTabDeselected, "button/beige/small", TextStyleType.BrownDefault),
        New(ButtonStyleType.RectangleBeige, "button/beige", TextStyleType.BrownDefault),
        New(ButtonStyleType.RectangleRoundedGreen, "button/green", TextStyleType.GreenGr),
        New(ButtonStyleType.RectangleRoundedRed, "button/red", TextStyleType.RedGr),
        New(ButtonStyleType.RectangleRoundedGold, "button/gold", TextStyleType.GoldGr),
        New(ButtonStyleType.RectangleRoundedBlue, "button/blue", TextStyleType.BlueGr),
        New(ButtonStyleType.RectangleRoundedGrey, "button/grey", TextStyleType.GreyGr),
        New(ButtonStyleType.RectangleLargeRoundedGreen, "button/green/large", TextStyleType.GreenGr),
        New(ButtonStyleType.RectangleLargeRoundedRed, "button/red/large", TextStyleType.RedGr),
        New(ButtonStyleType.RectangleLargeRoundedGold, "button/gold/large", TextStyleType.GoldGr),
        New(ButtonStyleType.RectangleLargeRoundedBlue, "button/blue/large", TextStyleType.BlueGr),
        New(ButtonStyleType.RectangleLargeRoundedGrey, "button/grey/large", TextStyleType.GreyGr),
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
        New(ButtonStyleType.RectangleSmallestRoundedGreen, "button/green/pill", TextStyleType.GreenGr),
        New(ButtonStyleType.RectangleSmallestRoundedGold, "button/gold/pill", TextStyleType.GoldGr),
        New(ButtonStyleType.RectangleSmallestRoundedBlue, "button/blue/pill", TextStyleType.BlueGr),
        New(ButtonStyleType.EditButton, "round/beige", TextStyleType.BrownDefault),
        New(ButtonStyleType.RandomButton, "round/purple", TextStyleType.PurpleGr),
        New(ButtonStyleType.VisitButton, "button/blue", TextStyleType.BlueGr),
        New(ButtonStyleType.YourScoreButton, "button/purple", TextStyleType.PurpleGr),
        New(ButtonStyleType.StickerBookOverviewButton, "button/beige", TextStyleType.BrownDefault),
    ];

    /// <summary>
    /// The text style is fetched while the table is being read, so a style named in a row must have
    /// its entry in TextStyleAssetCollection; the exclamation mark takes that for granted.
    /// </summary>
    private static (ButtonStyleType, ButtonStyleSettings) New(ButtonStyleType type, string face, TextStyleType text) =>
        (type, new ButtonStyleSettings($"ui/{face}", TextStyleAssetCollection.GetAsset(text)!));
}
