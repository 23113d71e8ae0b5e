/*
 * Builds the settings window in the constructor, one line for each setting and two rows of buttons
 * beneath them. The sliders, the texts and the buttons of those rows come from property
 * initialisers, which run before this body, so they are merely placed and wired here. The handlers
 * work on the settings that Initialize supplies, so no control may be used before it.
 */
namespace Brambleholt.Ui;

public sealed partial class SettingsPopup
{
    /// <summary>
    /// The lines are 76 narrower than this, 604, and the footer 90 narrower, 590.
    /// </summary>
    private const float Width = 680f;

    public SettingsPopup() : base(new PopupShell("SettingsPopup", Width, 0f, "settings"))
    {
        // The toggle only displays a state. Clicks arrive at the separate button that is handed
        // out with it.
        NotificationsToggle = Kit.Toggle("Notifications", out var notificationsButton);
        var channels = Kit.SignButton("Channels", ButtonStyleType.EditButton, "pencil", 54f);
        var language = Kit.Button("Language", ButtonStyleType.RectangleMediumGreen, LanguageText);
        var account = Kit.Button("Account", ButtonStyleType.RectangleMediumGreen, AccountText);
        // Three lines are kept in properties as they are built, because Refresh shows or hides
        // them as a whole.
        Shell.FitHeight(
            12f,
            Line(LoudnessSign("music", MusicSlider), "settings_music", MusicSlider.Node.Preferring(300f, 48f)),
            Line(LoudnessSign("sound", SoundEffectsSlider), "settings_sound", SoundEffectsSlider.Node.Preferring(300f, 48f)),
            Line("globe", "settings_language", language.Node.Preferring(300f, 58f)),
            Line("bell", "settings_notifications", Kit.Row("Notices", 12f, channels.Node.Fixed(54f, 54f), NotificationsToggle.Node).Fixed(184f, 56f)),
            AccountLine = Line("friends", "settings_account", account.Node.Preferring(300f, 58f)),
            PublisherLine = Kit.ButtonRow(NewsletterButton.Node.Preferring(190f, 58f), FeedbackButton.Node.Preferring(190f, 58f), ConsentButton.Node.Preferring(190f, 58f)),
            OffersLine = Kit.ButtonRow(GiftCodeButton.Node.Preferring(190f, 58f), CommunityButton.Node.Preferring(190f, 58f), OtherGamesButton.Node.Preferring(190f, 58f)),
            new Node("Footer") { new Node("PlayerId", PlayerIdLabel).Filling(), new Node("Version", GameVersionText).Filling() }.Fixed(Width - 90f, 32f));
        MusicSlider.ValueChanged += OnMusicChanged;
        SoundEffectsSlider.ValueChanged += OnSoundEffectsChanged;
        notificationsButton.Clicked += OnNotificationsClicked;
        channels.Clicked += OnChannelsClicked;
        language.Clicked += OnLanguageClicked;
        NewsletterButton.Clicked += OnNewsletterClicked;
        FeedbackButton.Clicked += OnFeedbackClicked;
        ConsentButton.Clicked += OnConsentClicked;
        GiftCodeButton.Clicked += OnGiftCodeClicked;
        CommunityButton.Clicked += OnCommunityClicked;
        OtherGamesButton.Clicked += OnOtherGamesClicked;
        account.Clicked += OnAccountClicked;
    }

    /// <summary>Grey and crossed out while nothing is heard.</summary>
    private Node LoudnessSign(string sign, Slider slider)
    {
        // The material is put on an icon of its own, so the coloured one for the heard state stays
        // as it is.
        var silent = Kit.Icon($"ui/sign/{sign}");
        silent.ApplyMaterial(MaterialAssetCollection.GetAsset(MaterialType.UITransparentGreyscale));
        var (on, off) = (
            new Node("On", Kit.Icon($"ui/sign/{sign}")).Filling(),
            new Node("Off", silent) { new Node("Cross", Kit.Icon("ui/sign/cross")).Sized(26f, 26f).At(TextAnchor.LowerRight, 4f, -4f) }.Filling());
        var icon = new SliderIcon { Slider = slider, EnabledImage = on, DisabledImage = off };
        // Refresh goes through this list, so a sign left out would not follow a volume that is set
        // from the settings.
        _loudnessSigns.Add(icon);
        return new Node("Sign", icon) { on, off };
    }

    /// <summary>
    /// The other overload reads the control's width when it is called, so the control must have its
    /// size by then. A width of 300 gives a right margin of 330, which leaves the words 604 - 76 -
    /// 330 = 198, with a gap of 14 before the control.
    /// </summary>
    private static Node Line(string sign, string textKey, Node control) => Line(new Node("Sign", Kit.Icon($"ui/sign/{sign}")), textKey, control);

    /// <summary>The words have all the room that the control leaves them.</summary>
    private static Node Line(Node sign, string textKey, Node control) => new Node(textKey, Kit.Panel("note"))
    {
        sign.Sized(46f, 46f).At(TextAnchor.MiddleLeft, 16f),
        new Node("Text", Kit.Text(textKey, FontSize.Size30, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18))
            .Filling(76f, 4f, control.RequireBox().SizeDelta.X + 30f, 4f),
        control.At(TextAnchor.MiddleRight, -16f),
    }.InReadingOrder().Fixed(Width - 76f, 74f);
}
