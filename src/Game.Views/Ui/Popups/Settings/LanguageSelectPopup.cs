/*
 * Lets the player tick a language and switches to it only after he has confirmed. The rows and the
 * popup share one LanguageSelectModel, which holds the choice apart from
 * Localization.CurrentCulture. Ok compares the two: if they are equal the popup closes, otherwise
 * a second popup asks, and its green button leads to SwitchLanguage.
 */
namespace Brambleholt.Ui;

public sealed class LanguageSelectPopupRequest : PopupRequest;

/// <summary>The language that is ticked, which isn't the one in use before the player says so.</summary>
public sealed class LanguageSelectModel(LocalizationCulture selectedCulture)
{
    public event Action? SelectedCultureChangedEvent;

    public LocalizationCulture SelectedCulture
    {
        get;
        set
        {
            // Choosing the same language again raises no event. Otherwise the field changes first,
            // because the listeners read the property when they are called.
            if (field == value) return;
            field = value;
            SelectedCultureChangedEvent?.Invoke();
        }
    } = selectedCulture;
}

/// <summary>Every language of the game in its own words. Another one builds the park's screens anew.</summary>
public sealed partial class LanguageSelectPopup : Popup<LanguageSelectPopupRequest>
{
    private readonly LanguageSelectModel _languageSelectModel = new(Localization.CurrentCulture);
    private Model? _model;
    private SceneLoader? _sceneLoader;

    public ScrollArea ScrollRect { get; }

    public Node LanguageItemContentContainer { get; }

    public override string AnalyticsScreenName => "language_select";

    /// <summary>
    /// Adds a row for each supported culture, so a second call would list them all twice.
    /// </summary>
    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        (_model, _sceneLoader) = (model, popupViewModel.SceneLoader);
        foreach (var culture in Localization.SupportedCultures)
            LanguageSelectButtonView.Template.New(LanguageItemContentContainer).Initialize(culture, _languageSelectModel);
    }

    public void OnOkButtonClicked()
    {
        if (_languageSelectModel.SelectedCulture == Localization.CurrentCulture)
        {
            OnCloseClicked();
            return;
        }

        // It can't be dismissed, so one of its two buttons has to answer. Cancel is given no
        // handler here, and the tick stays where it was.
        PopupManager.RequestInActiveSequence(new GenericPopupRequest("language_confirm")
            .SetTexts(Localization.Key("confirmspend.sure"), Localization.Key("title.switch_to_this_language"))
            .SetGreenOkButton(SwitchLanguage)
            .SetRedCancelButton()
            .SetDismissable(false));
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        ScrollRect.NormalizedPosition = Vector2.UnitY;
        // Drops a choice that was ticked earlier but not confirmed. The setter's event moves the
        // ticks back.
        _languageSelectModel.SelectedCulture = Localization.CurrentCulture;
        FPSLimiter.PushUnlimitedFPSRequest(FPSLimitRequestSource.LanguageSelectPopup);
    }

    /// <summary>
    /// Takes back the request that OnPopupOpen pushed, and must name the same source.
    /// </summary>
    protected override void Release() => FPSLimiter.PopUnlimitedFPSRequest(FPSLimitRequestSource.LanguageSelectPopup);

    private void SwitchLanguage()
    {
        // The language is switched before the scene is requested, so that the new screens are
        // built in it. Without a scene loader just the setting changes.
        _model!.Device.Settings.SwitchLanguage(_languageSelectModel.SelectedCulture);
        _sceneLoader?.LoadScene(new GameSceneRequest(_model));
    }
}
