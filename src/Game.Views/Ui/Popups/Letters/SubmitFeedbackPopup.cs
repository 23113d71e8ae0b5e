/*
 * Lets the player write over four single-line fields as if they were one sheet, and sends them as
 * one text. OnFrame moves what is too long for a line into the next one, and Written joins the
 * lines for Refresh and for sending. The fields are emptied only when the letter has arrived.
 */
namespace Brambleholt.Ui;

/// <summary>A sheet with some lines for the publisher. What couldn't be sent stays on it.</summary>
public sealed class SubmitFeedbackPopup : Popup<SubmitFeedbackPopupRequest>
{
    private const float Width = 760f;
    private const int LineLength = 60;

    private readonly TextField[] _lines = [.. Enumerable.Range(1, 4).Select(static number => Kit.Field($"Line{number}", number == 1 ? "feedback_begin" : "feedback_more"))];
    private readonly OMBButton _confirm = Kit.Button("Confirm", ButtonStyleType.RectangleRoundedGreen, "feedback_send");
    private User? _user;

    public SubmitFeedbackPopup() : base(new PopupShell("SubmitFeedbackPopup", Width, 0f, "feedback_title"))
    {
        var text = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        text.LocalizedString = Localization.Format(Localization.Key("att_alt_popup_title"), OMBUtilities.GameTitleLocalization);
        Shell.FitHeight(
            8f,
            [new Node("Text", text).Fixed(Width - 100f, 40f), .. _lines.Select(static line => line.Node.Fixed(Width - 100f, 56f)), Kit.ButtonRow(_confirm.Node)]);
        for (var i = 0; i < _lines.Length; i++)
        {
            // The last line has itself as the next, so submitting it keeps the focus there.
            var next = _lines[Math.Min(i + 1, _lines.Length - 1)];
            _lines[i].TextChanged += _ => Refresh();
            _lines[i].Submitted += _ => next.Focus();
        }

        // Only the last line has a limit, as the others must be able to grow past 60 before Wrap
        // moves the rest on.
        _lines[^1].CharacterLimit = LineLength;
        _confirm.Clicked += OnConfirmClicked;
    }

    public override string AnalyticsScreenName => "feedback";

    /// <summary>
    /// Blank lines drop out: "Hello ", "" and "Bye" become two lines, and nothing but spaces counts
    /// as nothing written.
    /// </summary>
    private string Written => string.Join('\n', _lines.Select(static line => line.Text.Trim()).Where(static line => line.Length > 0));

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        _user = model.Device.User;
    }

    protected override void OnPopupOpen(PopupRequest request) => Refresh();

    protected override void OnFrame()
    {
        // Goes from top to bottom, so what spills into a line that is then too long itself moves
        // on in the same frame.
        for (var i = 0; i < _lines.Length - 1; i++)
            if (_lines[i].Text.Length > LineLength) Wrap(_lines[i], _lines[i + 1]);
    }

    /// <summary>Whole words that have no room go on in the next line, and whoever writes them with them.</summary>
    private static void Wrap(TextField line, TextField next)
    {
        var (text, caret) = (line.Text, line.Selection.End);
        // Just behind the last space up to index 60, or 0 if there is none. With that space at 57,
        // end is 58 and the rest goes on.
        var end = text.LastIndexOf(' ', LineLength) + 1;
        // A word without a space is cut at 60, or at 59 where the cut would split a surrogate
        // pair.
        if (end == 0) end = char.IsHighSurrogate(text[LineLength - 1]) ? LineLength - 1 : LineLength;
        next.Text = $"{text[end..]} {next.Text}".Trim();
        line.Text = text[..end].TrimEnd();
        // The caret keeps its place in the text: with end at 58, a caret at 61 goes to 3 in the
        // next line.
        if (TextField.Focused == line && caret >= end) next.Focus(caret - end);
    }

    private void Refresh() => _confirm.Interactable = Written.Length > 0 && !Game.PublisherPost.IsSending;

    private void OnConfirmClicked()
    {
        Game.PublisherPost.SendFeedback(Written, _user!, hasArrived =>
        {
            if (hasArrived)
            {
                foreach (var line in _lines) line.Text = "";
                // The lines are emptied even if the popup was closed meanwhile, but there is only
                // something to close if it is open.
                if (IsOpen) ClosePopup(instant: true);
            }

            Refresh();
        });
        Refresh();
    }
}
