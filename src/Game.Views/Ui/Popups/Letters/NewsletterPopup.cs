/*
 * Takes a mail address and a name and passes them to PublisherPost.SignUp. Refresh alone decides
 * whether the confirm button can be pressed, so it has to run after whatever changes the address
 * or the sending.
 */
namespace Brambleholt.Ui;

/// <summary>Where the publisher's letters shall go.</summary>
public sealed class NewsletterPopup : Popup<NewsletterPopupRequest>
{
    private const float Width = 700f;

    private readonly TextField _emailField = Kit.Field("Email", "newsletter_email");
    private readonly TextField _nameField = Kit.Field("Name", "enter_name");
    private readonly OMBButton _confirm = Kit.Button("Confirm", ButtonStyleType.RectangleRoundedGreen, "newsletter_send");

    public NewsletterPopup() : base(new PopupShell("NewsletterPopup", Width, 0f, "newsletter_title"))
    {
        (_emailField.CharacterLimit, _nameField.CharacterLimit) = (100, 40);
        Shell.FitHeight(
            14f,
            new Node("Text", Kit.Text("newsletter_text", FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18)).Fixed(Width - 100f, 64f),
            _emailField.Node.Fixed(Width - 150f, 60f), _nameField.Node.Fixed(Width - 150f, 60f), Kit.ButtonRow(_confirm.Node));
        // The name has no such handler because Refresh doesn't look at it; it may stay empty.
        _emailField.TextChanged += _ => Refresh();
        _emailField.Submitted += _ => _nameField.Focus();
        _confirm.Clicked += OnConfirmClicked;
    }

    public override string AnalyticsScreenName => "newsletter";

    protected override void OnPopupOpen(PopupRequest request)
    {
        Game.GameStats.SocialStats.NewsletterSignupViewed();
        Refresh();
    }

    private void Refresh() => _confirm.Interactable = PublisherPost.IsMailAddress(_emailField.Text) && !Game.PublisherPost.IsSending;

    private void OnConfirmClicked()
    {
        Game.PublisherPost.SignUp(_emailField.Text, _nameField.Text, hasArrived =>
        {
            Refresh();
            // The player may have closed the popup before the answer came. If the letter didn't
            // arrive, it stays open with what he wrote.
            if (hasArrived && IsOpen) ClosePopup(instant: true);
        });
        // Turns the button off while the letter is under way, so that it isn't sent twice.
        Refresh();
    }
}
