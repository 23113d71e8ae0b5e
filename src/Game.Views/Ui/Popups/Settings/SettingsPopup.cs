/*
 * Joins the controls of the settings popup to the player's settings, and opens the popups that lie
 * behind its buttons. A control writes to Settings; SettingChangedEvent then leads to Refresh,
 * which sets all the controls from what is stored, so changes made elsewhere show up too.
 * Initialize must come before opening, and OnPopupOpen and Release subscribe and unsubscribe as a
 * pair.
 */
namespace Brambleholt.Ui;

/// <summary>What the player can choose about sound, language and messages.</summary>
public sealed partial class SettingsPopup : Popup<SettingsPopupRequest>
{
    private const int LongestCode = 24;

    /// <summary>
    /// Filled while the window is built. Refresh updates these signs along with the sliders.
    /// </summary>
    private readonly List<SliderIcon> _loudnessSigns = [];

    private Settings? _settings;
    private User? _user;
    private NimbalServer? _server;

    public OMBSlider MusicSlider { get; } = Kit.Slider("Music", 1f);

    public OMBSlider SoundEffectsSlider { get; } = Kit.Slider("Effects", 1f);

    public AnimatedToggle NotificationsToggle { get; }

    public OMBText LanguageText { get; } = new() { Size = FontSize.Size22, MinSize = FontSize.Size18, Touchable = false };

    /// <summary>For who is signed in.</summary>
    public Node AccountLine { get; }

    /// <summary>Ways to the publisher, if he has any.</summary>
    public Node PublisherLine { get; }

    public OMBButton NewsletterButton { get; } = Kit.Button("Newsletter", ButtonStyleType.RectangleBeige, "newsletter_title", FontSize.Size22);

    public OMBButton FeedbackButton { get; } = Kit.Button("Feedback", ButtonStyleType.RectangleBeige, "feedback_title", FontSize.Size22);

    public OMBButton ConsentButton { get; } = Kit.Button("Consent", ButtonStyleType.RectangleBeige, "privacy_policy", FontSize.Size22);

    public OMBButton GiftCodeButton { get; } = Kit.Button("GiftCode", ButtonStyleType.RectangleBeige, "gift_code", FontSize.Size22);

    public OMBButton CommunityButton { get; } = Kit.Button("Community", ButtonStyleType.RectangleBeige, "community", FontSize.Size22);

    public OMBButton OtherGamesButton { get; } = Kit.Button("OtherGames", ButtonStyleType.RectangleBeige, "our_other_games", FontSize.Size22);

    /// <summary>And to what else he has.</summary>
    public Node OffersLine { get; }

    public OMBText AccountText { get; } = new() { Size = FontSize.Size22, MinSize = FontSize.Size18, Touchable = false };

    public OMBText PlayerIdLabel { get; } = Kit.Text(FontSize.Size18, TextStyleType.BrownLightDefault, TextAnchor.MiddleLeft);

    public OMBText GameVersionText { get; } = Kit.Text(FontSize.Size18, TextStyleType.BrownLightDefault, TextAnchor.MiddleRight);

    public override string AnalyticsScreenName => "settings";

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        (_settings, _user, _server) = (model.Device.Settings, model.Device.User, model.Forever.Server);
    }

    /// <summary>
    /// Volume and switch are stored together: 0.4 sets the volume to 0.4 and turns music on, 0 sets
    /// it to 0 and turns music off.
    /// </summary>
    public void OnMusicChanged(float value)
    {
        _settings!.SetMusicVolumeRange(value);
        _settings.ToggleMusic(value > 0f);
    }

    /// <summary>
    /// Works as for music, then plays a click. A drag brings many values in a row, hence one click
    /// at a time.
    /// </summary>
    public void OnSoundEffectsChanged(float value)
    {
        _settings!.SetSoundEffectsVolumeRange(value);
        _settings.ToggleSoundEffects(value > 0f);
        // So that it can be heard how loud that is.
        AudioManager.PlayClip(Clip.Click, playOneAtATime: true);
    }

    /// <summary>
    /// Changes only the setting. The toggle itself is moved by Refresh when the settings report the
    /// change.
    /// </summary>
    public void OnNotificationsClicked()
    {
        AudioManager.PlayClip(Clip.ToggleClick);
        _settings!.ToggleNotifications(!_settings.NotificationsEnabled);
    }

    /// <summary>
    /// Like the other popups opened from here, it joins the sequence that this one belongs to
    /// instead of starting its own.
    /// </summary>
    public void OnChannelsClicked() => PopupManager.RequestInSequence(Request.ParentPopupSequence, new NotificationChannelPopupRequest());

    public void OnLanguageClicked() => PopupManager.RequestInSequence(Request.ParentPopupSequence, new LanguageSelectPopupRequest());

    public void OnAccountClicked() => PopupManager.RequestInSequence(Request.ParentPopupSequence, AccountMessages.Manage(_server!, PopupManager));

    public void OnNewsletterClicked() => PopupManager.RequestInSequence(Request.ParentPopupSequence, new NewsletterPopupRequest());

    public void OnFeedbackClicked() => PopupManager.RequestInSequence(Request.ParentPopupSequence, new SubmitFeedbackPopupRequest());

    public void OnConsentClicked() => PopupManager.RequestInSequence(Request.ParentPopupSequence, new ConsentSettingsPopupRequest());

    /// <summary>
    /// The code that is entered goes to RedeemCode. The callback given with it does nothing, so
    /// this popup doesn't react to the outcome.
    /// </summary>
    public void OnGiftCodeClicked() => PopupManager.RequestInSequence(Request.ParentPopupSequence, new NameInputPopupRequest(
        Localization.Key("gift_code"), Request.GiftCode, LongestCode, code => Game.PublisherPost.RedeemCode(code, static _ => { })));

    public void OnCommunityClicked() => PopupManager.RequestInSequence(Request.ParentPopupSequence, new CommunityPopupRequest());

    public void OnOtherGamesClicked() => PopupManager.RequestInSequence(Request.ParentPopupSequence, new OtherGamesPopupRequest());

    protected override void OnPopupOpen(PopupRequest request)
    {
        _settings!.SettingChangedEvent += OnSettingChanged;
        // Set at once, so that the animated call in Refresh finds the toggle already in place and
        // it doesn't slide on opening.
        NotificationsToggle.ToggleInstant(_settings.NotificationsEnabled);
        GameVersionText.LocalizedString = Localization.Format(Localization.Key("version_0"), Localization.Literal(OMBGameVersion.Current.ToString()));
        PlayerIdLabel.LocalizedString = Localization.Format(Localization.Key("your_support_id"), Localization.Literal(_user!.SupportId));
        Refresh();
    }

    /// <summary>
    /// The settings belong to the device's model and not to this popup, so without this they would
    /// keep calling it after its release.
    /// </summary>
    protected override void Release() => _settings!.SettingChangedEvent -= OnSettingChanged;

    private void OnSettingChanged(SettingType settingType) => Refresh();

    /// <summary>
    /// Safe to repeat, as it adds nothing and only sets controls from the present state.
    /// </summary>
    private void Refresh()
    {
        // A sound that is off shows as 0 whatever volume is stored: off with 0.7 gives 0. No
        // callback may be sent, or OnMusicChanged would store that 0 over the 0.7.
        MusicSlider.SetValue(_settings!.MusicEnabled ? _settings.MusicVolumeRange : 0f, sendCallback: false);
        SoundEffectsSlider.SetValue(_settings.SoundEffectsEnabled ? _settings.SoundEffectsVolumeRange : 0f, sendCallback: false);
        // As the sliders were set without a callback, the signs are given the new values here.
        foreach (var sign in _loudnessSigns) sign.UpdateImage(sign.Slider.Value);
        NotificationsToggle.ToggleAnimated(_settings.NotificationsEnabled);
        NewsletterButton.Node.SetActive(PublisherPost.HasNewsletter);
        FeedbackButton.Node.SetActive(PublisherPost.TakesFeedback);
        ConsentButton.Node.SetActive(Consent.Questions.Any());
        // True if any of the three buttons above is shown, so that no empty row takes up room. A
        // button added to the row needs its condition here as well; the same goes for OffersLine.
        PublisherLine.SetActive(PublisherPost.HasNewsletter || PublisherPost.TakesFeedback || Consent.Questions.Any());
        GiftCodeButton.Node.SetActive(Game.PublisherPost.TakesCodes);
        CommunityButton.Node.SetActive(CommunityPopup.HasAnything);
        OtherGamesButton.Node.SetActive(OtherGames.Exist);
        OffersLine.SetActive(Game.PublisherPost.TakesCodes || CommunityPopup.HasAnything || OtherGames.Exist);
        AccountLine.SetActive(_settings.SocialAuthenticationAllowed);
        AccountText.LocalizedString = Localization.Literal(_server?.AccountName ?? "");
        LanguageText.LocalizedString = Localization.CurrentCulture.NativeName;
    }
}
