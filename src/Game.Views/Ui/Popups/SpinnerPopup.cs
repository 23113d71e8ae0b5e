/*
 * Shows a turning spinner above a line of text taken from the request. The player gets no way out:
 * the close button is hidden and the close handler does nothing, so closing has to come from code.
 */
namespace Brambleholt.Ui;

/// <summary>Says that something is being done. Only who began it ends it.</summary>
public sealed class SpinnerPopup : Popup<SpinnerPopupRequest>
{
    public SpinnerPopup() : base(new PopupShell("SpinnerPopup", 460f, 0f, "please_wait"))
    {
        Shell.CloseButton.Node.SetActive(false);
        Shell.FitHeight(18f, Kit.Spinner().Fixed(72f, 72f), new Node("Text", Text));
    }

    public OMBText Text { get; } = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault);

    public override string AnalyticsScreenName => "spinner";

    public override void OnCloseClicked()
    {
    }

    protected override void OnPopupOpen(PopupRequest request) => Text.LocalizedString = Request.Text;
}
