/*
 * Asks for one line of text and hands it to the SetName callback of the request. OnPopupOpen fills
 * title, limit and current name from the request, so one popup serves different kinds of names.
 * The button and the field's submit both end in OnConfirmClicked, which passes the text on and
 * closes.
 */
namespace Brambleholt.Ui;

/// <summary>One line for a name.</summary>
public sealed class NameInputPopup : Popup<NameInputPopupRequest>
{
    public NameInputPopup() : base(new PopupShell("NameInputPopup", 620f, 0f))
    {
        RandomButton = Kit.SignButton("Random", ButtonStyleType.RandomButton, "turn", 60f);
        var confirm = Kit.Button("Confirm", ButtonStyleType.RectangleRoundedGreen, "ok");
        Shell.FitHeight(
            14f,
            Kit.Row("Line", 12f, NameField.Node.Preferring(400f, 64f), RandomButton.Node.Fixed(60f, 60f)),
            new Node("Limit", MaximumCharactersText).Fixed(480f, 30f),
            Kit.ButtonRow(confirm.Node));
        // Only fills the field; the player still has to confirm. Without a generator the button is
        // hidden, and a null result becomes an empty text.
        RandomButton.Clicked += () => NameField.Text = Request.GetRandomName?.Invoke() ?? "";
        confirm.Clicked += OnConfirmClicked;
        NameField.Submitted += _ => OnConfirmClicked();
    }

    public TextField NameField { get; } = Kit.Field("Name", "enter_name");

    public OMBButton RandomButton { get; }

    public OMBText MaximumCharactersText { get; } = Kit.Text(FontSize.Size18, TextStyleType.BrownLightDefault);

    public override string AnalyticsScreenName => "name_input";

    protected override void OnPopupOpen(PopupRequest request)
    {
        // The limit is assigned before the text, since a tuple assignment stores from left to
        // right.
        Shell.Title.LocalizedString = Request.Header;
        (NameField.CharacterLimit, NameField.Text) = (Request.MaximumCharacters, Request.CurrentName);
        MaximumCharactersText.LocalizedString = Localization.Format(Localization.Key("maximum_of_0_characters"), Localization.Integer(Request.MaximumCharacters));
        RandomButton.Node.SetActive(Request.GetRandomName is not null);
        NameField.Focus();
    }

    private void OnConfirmClicked()
    {
        // Button and submit can both fire, so a confirmation that comes when the popup is no
        // longer open is dropped and SetName isn't called for it.
        if (!IsOpened) return;
        Request.SetName(NameField.Text);
        OnCloseClicked();
    }
}
