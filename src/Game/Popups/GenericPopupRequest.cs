/*
 * Gathers the texts, icon, buttons and rules of one message in a chain of Set calls, each of which
 * changes this same request and returns it, so a repeated call replaces what the earlier one set.
 * Static factories such as CreateErrorRequest start a chain and hand back the result. The chain
 * has to be complete before the request goes to PopupManager, which may open it at once when
 * nothing else is active.
 */
namespace Brambleholt.Popups;

/// <summary>
/// A message with up to three answers, put together word by word: whoever has something to say or to ask needs no popup of
/// its own.
/// </summary>
public sealed partial class GenericPopupRequest(string analyticsScreenName, bool enqueue = false) : PopupRequest(enqueue)
{
    /// <summary>
    /// Null stands for no condition, and IsValid then answers true.
    /// </summary>
    private Func<bool>? _isRequestValid;

    /// <summary>
    /// PopupManager.MayBegin asks this during a visit: a sequence that starts with such a message
    /// needn't wait until the player is home.
    /// </summary>
    public override bool OpensOnVisits => true;

    public string AnalyticsScreenName => analyticsScreenName;

    public ILocalizedString? Title { get; set; }

    public ILocalizedString? Subtitle { get; set; }

    public ILocalizedString? Body { get; set; }

    public ILocalizedString? Warning { get; set; }

    public ButtonSettings? GreenButton { get; set; }

    public ButtonSettings? RedButton { get; set; }

    /// <summary>It only says no.</summary>
    public bool IsRedHarmless { get; private set; }

    public ButtonSettings? GoldButton { get; set; }

    /// <summary>Happens after a close that was no answer.</summary>
    public Action? CloseAction { get; set; }

    public IconSettings? IconSettings { get; set; }

    public float? WindowMaxWidth { get; private set; }

    /// <summary>For questions about spending it.</summary>
    public bool ShowGoldCurrencyBar { get; private set; }

    /// <summary>
    /// PopupManager asks just before opening, where false drops the request unseen, and
    /// CloseOutdated asks again while it is on top, so the check may run more than once.
    /// </summary>
    public override bool IsValid => _isRequestValid?.Invoke() ?? true;

    /// <summary>
    /// Replaces both values: a later call without an action also removes an earlier CloseAction.
    /// </summary>
    public GenericPopupRequest SetDismissable(bool dismissable, Action? action = null)
    {
        (Dismissable, CloseAction) = (dismissable, action);
        return this;
    }

    public GenericPopupRequest SetFirstInQueue(bool firstInQueue)
    {
        FirstInQueue = firstInQueue;
        return this;
    }

    /// <summary>
    /// Writes all four texts, so a subtitle or warning that is left out becomes null even if it was
    /// set before.
    /// </summary>
    public GenericPopupRequest SetTexts(
        ILocalizedString title, ILocalizedString? body, ILocalizedString? subtitle = null, ILocalizedString? warning = null)
    {
        (Title, Body, Subtitle, Warning) = (title, body, subtitle, warning);
        return this;
    }

    public GenericPopupRequest SetGreenButton(ButtonSettings button)
    {
        GreenButton = button;
        return this;
    }

    public GenericPopupRequest SetGreenOkButton(Action? action = null) => SetGreenButton(new ButtonSettings(Localization.Key("ok"), action));

    public GenericPopupRequest SetRedButton(ButtonSettings button)
    {
        RedButton = button;
        return this;
    }

    /// <summary>
    /// Marks red as harmless, which SetRedButton alone doesn't: in
    /// CreateLimitedTimeOfferWarningRequest red is the answer that confirms.
    /// </summary>
    public GenericPopupRequest SetRedCancelButton(Action? action = null)
    {
        IsRedHarmless = true;
        return SetRedButton(new ButtonSettings(Localization.Key("cancel"), action));
    }

    public GenericPopupRequest SetGoldButton(ButtonSettings button)
    {
        GoldButton = button;
        return this;
    }

    public GenericPopupRequest SetIcon(Sprite? largeIcon, Sprite? smallIcon = null, bool showBackground = true)
    {
        IconSettings = new IconSettings(largeIcon, smallIcon, showBackground);
        return this;
    }

    public GenericPopupRequest SetWindowMaxWidth(float windowMaxWidth)
    {
        WindowMaxWidth = windowMaxWidth;
        return this;
    }

    public GenericPopupRequest SetShowGoldCurrencyBar(bool show = true)
    {
        ShowGoldCurrencyBar = show;
        return this;
    }

    /// <summary>Asked when its turn has come.</summary>
    public GenericPopupRequest SetValidCheck(Func<bool> isRequestValid)
    {
        _isRequestValid = isRequestValid;
        return this;
    }
}
