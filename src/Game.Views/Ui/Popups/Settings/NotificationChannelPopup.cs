/*
 * Offers a toggle for each notification channel that is meant for the settings, and one more for
 * calls while the game is closed. Initialize builds the rows through AddRow, which takes a way to
 * read the state and a way to change it, so that both kinds work alike. OnPopupOpen reads the
 * states again through the stored readers.
 */
namespace Brambleholt.Ui;

public sealed class NotificationChannelPopupRequest : PopupRequest;

/// <summary>For what the player wants to be called, and whether a closed game may do it too.</summary>
public sealed class NotificationChannelPopup : Popup<NotificationChannelPopupRequest>
{
    private const float Width = 700f;

    private readonly Node _rows = new("Channels", new Column { Spacing = 8f, ChildAlignment = TextAnchor.UpperCenter });
    private readonly List<(AnimatedToggle Toggle, Func<bool> IsOn)> _toggles = [];
    private Settings? _settings;

    /// <summary>
    /// The shell receives _rows while it is still empty, as the channels are known only in
    /// Initialize.
    /// </summary>
    public NotificationChannelPopup() : base(new PopupShell("NotificationChannelPopup", Width, 0f, "settings_notifications")) => Shell.FitHeight(12f, _rows);

    public override string AnalyticsScreenName => "notification_channels";

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        _settings = model.Device.Settings;
        // Each pass has a channel variable of its own, so the reader and the change stay bound to
        // the row's own channel.
        foreach (var channel in Game.LocalNotificationManager.AllNotificationChannels.Where(static channel => channel.IsShownInSettings))
            AddRow(channel.Settings.ChannelId.ToString(), channel.Settings.Name, channel.Settings.Action, () => channel.IsEnabled, channel.ToggleEnabled);
        // CallsWhenClosed may be null, which counts as off. Null, false and true show as off, off
        // and on, and a click then passes true, true and false.
        AddRow(
            "WhenClosed", Localization.Key("notifications_when_closed"), Localization.Key("notifications_when_closed_description"),
            () => _settings.CallsWhenClosed == true, () => _settings.ToggleCallsWhenClosed(_settings.CallsWhenClosed != true));
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        foreach (var (toggle, isOn) in _toggles) toggle.ToggleInstant(isOn());
    }

    /// <summary>
    /// Adds to both _rows and _toggles. A row missing from the second would not be brought up to
    /// date at opening.
    /// </summary>
    private void AddRow(string name, ILocalizedString title, ILocalizedString description, Func<bool> isOn, Action change)
    {
        var (first, second) = (
            Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18),
            Kit.Text(FontSize.Size22, TextStyleType.BrownLightDefault, TextAnchor.MiddleLeft, FontSize.Size18));
        (first.LocalizedString, second.LocalizedString) = (title, description);
        var toggle = Kit.Toggle(name, out var touch);
        // The change comes before isOn is read, so the toggle moves to the state that really
        // resulted, even if the change was not accepted.
        touch.Clicked += () =>
        {
            AudioManager.PlayClip(Clip.ToggleClick);
            change();
            toggle.ToggleAnimated(isOn());
        };
        _toggles.Add((toggle, isOn));
        _rows.Add(new Node("Channel", Kit.Panel("note"))
        {
            new Node("Name", first).Filling(20f, 30f, 150f, 4f),
            new Node("Action", second).Filling(20f, 4f, 150f, 40f),
            toggle.Node.At(TextAnchor.MiddleRight, -16f),
        }.InReadingOrder().Fixed(Width - 76f, 72f));
    }
}
