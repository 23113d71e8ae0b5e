/*
 * Makes the gold buttons that offer a film, a small one with a sign only and a large one with text
 * beside the icon.
 */
namespace Brambleholt.Ui;

/// <summary>Offers something for a film.</summary>
public static class FilmButton
{
    /// <summary>For rows that say already what it is for.</summary>
    public static OMBButton BuildSmall(string name) => Kit.SignButton(name, ButtonStyleType.RectangleRoundedGold, "video", 76f);

    public static OMBButton Build(string name, string textKey)
    {
        var text = Kit.Text(textKey, FontSize.Size30, TextStyleType.GoldSh, minSize: FontSize.Size18);
        var button = Kit.Button(name, ButtonStyleType.RectangleLargeRoundedGold, text);
        button.Face!.Node.Add(new Node("Film", Kit.Icon("ui/sign/video")).Sized(52f, 52f).At(TextAnchor.MiddleLeft, 14f, 2f).AtReadingSide());
        // The icon takes 14 + 52 = 66 from its edge, so the text leaves 70 free there and 16
        // opposite, swapped for right-to-left languages.
        text.Node.Filling(Localization.ReadsFromRight ? 16f : 70f, 6f, Localization.ReadsFromRight ? 70f : 16f, 2f);
        button.Node.Preferring(290f, 72f);
        return button;
    }
}
