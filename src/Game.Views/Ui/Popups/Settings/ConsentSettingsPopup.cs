/*
 * Lists the questions of consent that exist, each with a toggle that records a new answer at once.
 * The constructor builds the rows and remembers each toggle with its question, Initialize supplies
 * the Consent of the device, and OnPopupOpen sets the toggles by it.
 */
namespace Brambleholt.Ui;

public sealed class ConsentSettingsPopupRequest : PopupRequest;

/// <summary>What the player has agreed to, to be changed at any time.</summary>
public sealed class ConsentSettingsPopup : Popup<ConsentSettingsPopupRequest>
{
    private const float Width = 700f;

    private readonly Node _rows = new("Questions", new Column { Spacing = 8f, ChildAlignment = TextAnchor.UpperCenter });
    private readonly List<(ConsentQuestion Question, AnimatedToggle Toggle)> _toggles = [];
    private Consent? _consent;

    public ConsentSettingsPopup() : base(new PopupShell("ConsentSettingsPopup", Width, 0f, "privacy_policy"))
    {
        // A question that doesn't exist gets no row, so the list may be empty above the
        // publisher's links.
        if (Consent.Exists(ConsentQuestion.Terms)) AddRow(ConsentQuestion.Terms, "terms_of_service", "consent_terms_state");
        if (Consent.Exists(ConsentQuestion.Statistics)) AddRow(ConsentQuestion.Statistics, "consent_statistics_name", "consent_statistics_state");
        Shell.FitHeight(14f, _rows, PublisherLinks.BuildRow());
    }

    public override string AnalyticsScreenName => "consent_settings";

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        _consent = model.Device.Consent;
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        // The answers are read anew at each opening, and without animation, as nothing has been
        // changed yet.
        foreach (var (question, toggle) in _toggles) toggle.ToggleInstant(_consent!.IsGiven(question));
    }

    /// <summary>
    /// Runs in the constructor, while _consent is still null. The click handler reads the field
    /// only when clicked, by which time Initialize must have set it.
    /// </summary>
    private void AddRow(ConsentQuestion question, string titleKey, string textKey)
    {
        var toggle = Kit.Toggle(question.ToString(), out var touch);
        touch.Clicked += () =>
        {
            AudioManager.PlayClip(Clip.ToggleClick);
            _consent!.Answer(question, !_consent.IsGiven(question));
            // Asks for the recorded answer again instead of assuming that the opposite was taken,
            // so the toggle shows what Consent holds.
            toggle.ToggleAnimated(_consent.IsGiven(question));
        };
        _toggles.Add((question, toggle));
        _rows.Add(new Node("Question", Kit.Panel("note"))
        {
            new Node("Name", Kit.Text(titleKey, FontSize.Size30, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18)).Filling(20f, 38f, 150f, 4f),
            new Node("Meaning", Kit.Text(textKey, FontSize.Size22, TextStyleType.BrownLightDefault, TextAnchor.MiddleLeft, FontSize.Size18)).Filling(20f, 4f, 150f, 44f),
            toggle.Node.At(TextAnchor.MiddleRight, -16f),
        }.InReadingOrder().Fixed(Width - 76f, 84f));
    }
}
