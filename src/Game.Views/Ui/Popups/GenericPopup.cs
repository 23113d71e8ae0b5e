/*
 * Fills one window from a GenericPopupRequest and sees to it that leaving it runs the right
 * action. OnPopupOpen sets width, texts, answers and pictures anew, so nothing of the last request
 * stays visible. There are two ways out: OnCloseClicked runs the request's close action, while an
 * answer runs its own action and leaves the close action alone. The back button picks one of these
 * two ways. In both, the window closes before the action runs.
 */
namespace Brambleholt.Ui;

/// <summary>The one window for messages and questions.</summary>
public sealed partial class GenericPopup : Popup<GenericPopupRequest>
{
    private const float DefaultWidth = 660f;

    /// <summary>With room for three answers beside each other, or for somebody who speaks.</summary>
    private const float WideWidth = 800f;

    private string _analyticsScreenName = "";
    private Action? _closeAction;

    public OMBText SubtitleText { get; } = Kit.Text(FontSize.Size30, TextStyleType.OrangeDefault);

    public OMBText BodyText { get; } = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault);

    public OMBText WarningText { get; } = Kit.Text(FontSize.Size22, TextStyleType.RedDefault);

    public Node ImageRoot { get; }

    public Picture LargeImage { get; } = Kit.Icon();

    public Picture SmallImage { get; } = Kit.Icon();

    public Column TextLayoutGroup { get; } = new() { Spacing = 12f, ChildAlignment = TextAnchor.MiddleCenter };

    /// <summary>Green, red and gold.</summary>
    public IReadOnlyList<GenericPopupButton> Buttons { get; }

    /// <summary>The button of a message that only wants to be read.</summary>
    public Node? Acknowledgement => Request is { GreenButton: { Action: null }, RedButton: null, GoldButton: null } ? Buttons[0].Face : null;

    public PopupCurrencyBarsView CurrencyBars { get; }

    public override string AnalyticsScreenName => _analyticsScreenName;

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        // The kind of currency is chosen once here; OnPopupOpen only shows or hides the bar.
        CurrencyBars.Show(CurrencyType.Gold);
    }

    public override void OnCloseClicked()
    {
        if (!IsOpen) return;
        // Taken out before closing, so that a close action runs once at most, even if closing
        // leads back here.
        var action = _closeAction;
        _closeAction = null;
        base.OnCloseClicked();
        action?.Invoke();
    }

    /// <summary>Who can't simply close it says no, or gives the only answer there is.</summary>
    public override void OnBackButtonPressed()
    {
        GenericPopupButton[] answers = [.. Buttons.Where(static button => button.Node.Active)];
        // Closing goes before answering. A window that isn't dismissable, with green and red,
        // answers red if IsRedHarmless and otherwise ignores the button; with one visible answer
        // that one is given, whatever its colour.
        if (Request is { Dismissable: true }) OnCloseClicked();
        else if (IsOpen && (answers.Length == 1 ? answers[0] : Request.IsRedHarmless ? Buttons[1] : null) is { } answer) OnButtonClicked(answer);
    }

    /// <summary>The window goes first: an answer may open the next one.</summary>
    private void OnButtonClicked(GenericPopupButton button)
    {
        // Calls the base version below, not the override above, since the override would run the
        // close action as well as the answer's.
        var action = button.TakeAction();
        base.OnCloseClicked();
        action?.Invoke();
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        var generic = Request;
        _analyticsScreenName = generic.AnalyticsScreenName;
        _closeAction = generic.CloseAction;
        ButtonSettings?[] answers = [generic.GreenButton, generic.RedButton, generic.GoldButton];
        // Wide for three answers or for a picture without a background. Green and red alone give
        // 660, a gold one besides gives 800, and WindowMaxWidth overrules both.
        var isWide = generic.IconSettings is { ShowBackground: false } || (answers[0] ?? answers[1] ?? answers[2]) is not null && !answers.Contains(null);
        Shell.SetWidth(generic.WindowMaxWidth ?? (isWide ? WideWidth : DefaultWidth));
        Shell.Title.LocalizedString = generic.Title;
        Show(SubtitleText, generic.Subtitle);
        Show(BodyText, generic.Body);
        Show(WarningText, generic.Warning);
        // Must be known before the loop, because one answer with a price changes the height of
        // them all.
        var isTall = answers.Any(answer => answer?.UpperCurrency is not null);
        for (var i = 0; i < Buttons.Count; i++) Buttons[i].SetButton(answers[i], isTall, Game.GameState);
        SetIcons(generic.IconSettings);
        CurrencyBars.Node.SetActive(generic.ShowGoldCurrencyBar);
        Shell.CloseButton.Node.SetActive(generic.Dismissable);
    }

    private static void Show(OMBText label, ILocalizedString? text)
    {
        label.Node.SetActive(text is not null);
        label.LocalizedString = text;
    }

    /// <summary>Beside a picture the words begin at one edge. A picture without a background stands in the window itself.</summary>
    private void SetIcons(IconSettings? settings)
    {
        // The small picture lies inside ImageRoot, so without a large one it isn't seen either.
        var hasImage = settings is { LargeIcon: not null, ShowBackground: true };
        Shell.ShowSpeaker(settings is { ShowBackground: false } ? settings.LargeIcon : null);
        ImageRoot.SetActive(hasImage);
        LargeImage.Sprite = settings?.LargeIcon;
        SmallImage.Node.SetActive(settings?.SmallIcon is not null);
        SmallImage.Sprite = settings?.SmallIcon;
        var anchor = hasImage ? TextAnchor.MiddleLeft : TextAnchor.MiddleCenter;
        foreach (var text in (ReadOnlySpan<OMBText>)[SubtitleText, BodyText, WarningText]) text.AlignTo(anchor);
        // Reads back the anchor that AlignTo has just set, so it has to come after the loop.
        TextLayoutGroup.ChildAlignment = BodyText.Anchor;
    }
}
