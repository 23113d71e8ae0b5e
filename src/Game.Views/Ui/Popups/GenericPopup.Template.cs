/*
 * Gives Template a factory that makes the shell, texts, pictures and buttons first and hands them
 * to a new GenericPopup at the end. The buttons want a click handler before there is a popup, so
 * they get the local function Answer, which looks for the popup only when it is called.
 */
namespace Brambleholt.Ui;

public sealed partial class GenericPopup
{
    public static readonly Template<GenericPopup> Template = new(() =>
    {
        var shell = new PopupShell("GenericPopup", DefaultWidth, 0f);
        var subtitle = Kit.Text(FontSize.Size30, TextStyleType.OrangeDefault);
        var body = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault);
        var warning = Kit.Text(FontSize.Size22, TextStyleType.RedDefault);
        var texts = new Column { Spacing = 12f, ChildAlignment = TextAnchor.MiddleCenter };
        var large = Kit.Icon();
        var small = Kit.Icon();
        var image = new Node("Image", Kit.Panel("well"))
        {
            new Node("Large", large).Filling(12f, 12f, 12f, 12f),
            new Node("Small", small).Sized(56f, 56f).At(TextAnchor.LowerRight, 8f, -8f),
        };
        // Captured by Answer as a variable, not as a value, so the buttons see the popup that is
        // assigned further down.
        GenericPopup? popup = null;
        GenericPopupButton[] buttons =
        [
            GenericPopupButton.Build("Green", ButtonStyleType.RectangleRoundedGreen, Answer),
            GenericPopupButton.Build("Red", ButtonStyleType.RectangleRoundedRed, Answer),
            GenericPopupButton.Build("Gold", ButtonStyleType.RectangleRoundedGold, Answer),
        ];
        // The array keeps green, red, gold for whoever uses the index; only the row on screen is
        // in another order.
        shell.FitHeight(
            24f,
            Kit.Row(
                "Message", 24f, image.Fixed(170f, 170f),
                new Node("Texts", texts) { new Node("Subtitle", subtitle), new Node("Body", body), new Node("Warning", warning) }.Flexible()),
            Kit.ButtonRow(buttons[1].Node, buttons[2].Node, buttons[0].Node));
        var purse = shell.AddPurse();
        // The variable is set once Complete has returned. Until then a click would find null in
        // Answer, so nothing may press a button while the popup is being built.
        return popup = shell.Complete(new GenericPopup
        {
            CurrencyBars = purse,
            Shell = shell,
            SubtitleText = subtitle,
            BodyText = body,
            WarningText = warning,
            ImageRoot = image,
            LargeImage = large,
            SmallImage = small,
            TextLayoutGroup = texts,
            Buttons = buttons,
        });

        void Answer(GenericPopupButton button) => popup!.OnButtonClicked(button);
    });
}
