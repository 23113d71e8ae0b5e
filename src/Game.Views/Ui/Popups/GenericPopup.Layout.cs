/*
 * Builds the window's node tree in the constructor, from texts and pictures that the property
 * initializers have already made by then.
 */
namespace Brambleholt.Ui;

public sealed partial class GenericPopup
{
    public GenericPopup() : base(new PopupShell("GenericPopup", DefaultWidth, 0f))
    {
        ImageRoot = new Node("Image", Kit.Panel("well"))
        {
            new Node("Large", LargeImage).Filling(12f, 12f, 12f, 12f),
            new Node("Small", SmallImage).Sized(56f, 56f).At(TextAnchor.LowerRight, 8f, -8f),
        };
        // The index counts, not the place on screen: OnPopupOpen pairs these with the green, red
        // and gold settings, and the back button takes index 1 for red. The row below shows red,
        // gold, green.
        Buttons =
        [
            GenericPopupButton.Build("Green", ButtonStyleType.RectangleRoundedGreen, OnButtonClicked),
            GenericPopupButton.Build("Red", ButtonStyleType.RectangleRoundedRed, OnButtonClicked),
            GenericPopupButton.Build("Gold", ButtonStyleType.RectangleRoundedGold, OnButtonClicked),
        ];
        Shell.FitHeight(
            24f,
            Kit.Row(
                "Message", 24f, ImageRoot.Fixed(170f, 170f),
                new Node("Texts", TextLayoutGroup) { new Node("Subtitle", SubtitleText), new Node("Body", BodyText), new Node("Warning", WarningText) }.Flexible()),
            Kit.ButtonRow(Buttons[1].Node, Buttons[2].Node, Buttons[0].Node));
        CurrencyBars = Shell.AddPurse();
    }
}
