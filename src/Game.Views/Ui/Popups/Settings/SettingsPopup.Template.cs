/*
 * Builds a settings popup from a template: sliders for music and effects, the language button, the
 * notifications toggle and a footer for player id and version. The controls are made first, then
 * laid out in the shell, then given to the new popup, whose handlers are attached last. Texts and
 * states are filled in when the popup opens.
 */
namespace Brambleholt.Ui;

public sealed partial class SettingsPopup
{
    private const float Width = 680f;

    public static readonly Template<SettingsPopup> Template = new(() =>
    {
        var shell = new PopupShell("SettingsPopup", Width, 0f, "settings");
        var music = Kit.Slider("Music", 1f);
        var effects = Kit.Slider("Effects", 1f);
        var notifications = Kit.Toggle("Notifications", out var notificationsButton);
        // Made without words, since Refresh writes the name of the current language into it.
        var languageText = new OMBText { Size = FontSize.Size22, MinSize = FontSize.Size18, Touchable = false };
        var language = Kit.Button("Language", ButtonStyleType.RectangleMediumGreen, languageText);
        var playerId = Kit.Text(FontSize.Size18, TextStyleType.BrownLightDefault, TextAnchor.MiddleLeft);
        var version = Kit.Text(FontSize.Size18, TextStyleType.BrownLightDefault, TextAnchor.MiddleRight);
        // Line measures each control to see how much room its words get, so sizes are set before
        // the call. The toggle is passed with the size it already has.
        shell.FitHeight(
            12f,
            Line("music", "settings_music", music.Node.Preferring(300f, 48f)),
            Line("sound", "settings_sound", effects.Node.Preferring(300f, 48f)),
            Line("globe", "settings_language", language.Node.Preferring(300f, 58f)),
            Line("bell", "settings_notifications", notifications.Node),
            new Node("Footer") { new Node("PlayerId", playerId).Filling(), new Node("Version", version).Filling() }.Fixed(Width - 90f, 32f));
        var popup = shell.Complete(new SettingsPopup
        {
            Shell = shell,
            MusicSlider = music,
            SoundEffectsSlider = effects,
            NotificationsToggle = notifications,
            LanguageText = languageText,
            PlayerIdLabel = playerId,
            GameVersionText = version,
        });
        // The handlers are methods of the popup, so they can be attached only once it exists.
        music.ValueChanged += popup.OnMusicChanged;
        effects.ValueChanged += popup.OnSoundEffectsChanged;
        notificationsButton.Clicked += popup.OnNotificationsClicked;
        language.Clicked += popup.OnLanguageClicked;
        return popup;
    });

    /// <summary>The words have all the room that the control leaves them.</summary>
    private static Node Line(string sign, string textKey, Node control) => new Node(textKey, Kit.Panel("note"))
    {
        new Node("Sign", Kit.Icon($"ui/sign/{sign}")).Sized(46f, 46f).At(TextAnchor.MiddleLeft, 16f),
        new Node("Text", Kit.Text(textKey, FontSize.Size30, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18)).Filling(76f, 4f, control.RequireBox().SizeDelta.X + 30f, 4f),
        control.At(TextAnchor.MiddleRight, -16f),
    }.InReadingOrder().Fixed(Width - 76f, 74f);
}
