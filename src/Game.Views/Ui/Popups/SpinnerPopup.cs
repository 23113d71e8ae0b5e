namespace Brambleholt.Ui;

public sealed class SpinnerPopupRequest(ILocalizedString text) : PopupRequest
{
    public ILocalizedString Text => text;
}

/// <summary>Says that something is being done. Only who began it ends it.</summary>
public sealed class SpinnerPopup : Popup
{
    public static readonly Template<SpinnerPopup> Template = new(() =>
    {
        var shell = new PopupShell("SpinnerPopup", 460f, 0f, "please_wait");
        shell.CloseButton.Node.SetActive(false);
        var text = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault);
        shell.FitHeight(18f, Kit.Spinner().Fixed(72f, 72f), new Node("Text", text));
        return shell.Complete(new SpinnerPopup { Shell = shell, Text = text });
    });

    public required OMBText Text { get; init; }

    public override string AnalyticsScreenName => "spinner";

    public override void OnCloseClicked()
    {
    }

    protected override void OnPopupOpen(PopupRequest request) => Text.LocalizedString = GetRequest<SpinnerPopupRequest>().Text;
}
