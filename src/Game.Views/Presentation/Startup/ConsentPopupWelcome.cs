/*
 * Asks one consent question with a yes and a no button. The constructor builds the window, and
 * Initialize brings the Consent, which IsNeeded reads to tell whether the question is still open
 * and Answer writes to before it closes the popup.
 */
namespace Brambleholt.Presentation;

/// <summary>One question, before anything else. Any answer lets the game start.</summary>
public sealed class ConsentPopupWelcome : WelcomePopup
{
    private const float Width = 760f;

    private readonly ConsentQuestion _question;
    private Consent? _consent;

    public ConsentPopupWelcome(ConsentQuestion question, string titleKey, string textKey, string yesKey) : base(new PopupShell($"Consent{question}Popup", Width, 0f, titleKey))
    {
        _question = question;
        var (yes, no) = (Kit.Button("Yes", ButtonStyleType.RectangleRoundedGreen, yesKey), Kit.Button("No", ButtonStyleType.RectangleRoundedRed, "consent_no"));
        // The shell starts with a height of 0 and gets its real one here, from the rows it holds.
        Shell.FitHeight(18f, new Node("Body", Kit.Text(textKey, FontSize.Size30, TextStyleType.BrownDefault)), PublisherLinks.BuildRow(), Kit.ButtonRow(no.Node, yes.Node));
        yes.Clicked += () => Answer(true);
        no.Clicked += () => Answer(false);
    }

    public override string AnalyticsScreenName => "consent";

    /// <summary>
    /// Without a Consent the comparison gives false, so the question isn't asked.
    /// </summary>
    public bool IsNeeded => _consent?.IsOpen(_question) == true;

    public void Initialize(Consent? consent, ModalBackground modalBackground, Camera uiCamera)
    {
        _consent = consent;
        Initialize(modalBackground, uiCamera);
    }

    /// <summary>A click beside the window is no answer.</summary>
    public override void OnModalBackgroundClicked()
    {
    }

    private void Answer(bool isYes)
    {
        // A further click after the popup has closed must not record a second answer.
        if (!IsOpen) return;
        _consent!.Answer(_question, isYes);
        OnCloseClicked();
    }
}
