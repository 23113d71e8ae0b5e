/*
 * Wraps the JournalPage in a popup: opening shows the page, and releasing it hides the page, which
 * marks the journal as read.
 */
namespace Brambleholt.Ui;

/// <summary>The great days of the park, and the medals for them.</summary>
public sealed class JournalPopup : Popup<JournalPopupRequest>
{
    public JournalPopup() : base(new PopupShell("JournalPopup", 880f, 0f, "journal")) => Shell.FitHeight(0f, Page.Node);

    public JournalPage Page { get; } = JournalPage.Build();

    public override string AnalyticsScreenName => "journal";

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        // The base goes first, since the page is given Game right after it.
        base.Initialize(model, popupViewModel);
        Page.Initialize(Game);
    }

    protected override void OnPopupOpen(PopupRequest request) => Page.Show();

    protected override void Release() => Page.Hide();
}
