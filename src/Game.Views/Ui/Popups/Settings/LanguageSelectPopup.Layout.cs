/*
 * Builds the window of the language popup: a scrolling list, still empty until Initialize fills
 * it, above an Ok button for which the lowest 86 units are kept free.
 */
namespace Brambleholt.Ui;

public sealed partial class LanguageSelectPopup
{
    public LanguageSelectPopup() : base(new PopupShell("LanguageSelectPopup", 600f, 626f, "settings_language"))
    {
        var (area, list) = Kit.ScrollColumn("Languages", 8f, new Insets(0f, 8f, 0f, 8f));
        var ok = Kit.Button("Ok", ButtonStyleType.RectangleRoundedGreen, "ok");
        Shell.Content.With(area.Filling(0f, 86f, 0f, 0f), ok.Node.At(TextAnchor.LowerCenter));
        ScrollRect = area.Get<ScrollArea>()!;
        LanguageItemContentContainer = list;
        ok.Clicked += OnOkButtonClicked;
    }
}
