namespace Brambleholt.Notices;

/// <summary>
/// Asks, once the player has come a little further, whether he may be called though the game is closed. His answer stands until he
/// changes it in the settings; who closes the question is asked again some days later.
/// </summary>
public sealed class NoticeQuestion : IStorable, IReleasable
{
    private const string CooldownKey = "CooldownDateTime";
    private const int FirstLevel = 5;
    private const double PauseDays = 7.0;

    private readonly StorageDictionary _storage;
    private readonly Settings _settings;
    private readonly PopupManager _popupManager;
    private readonly GameState _gameState;
    private DateTime _nextTime;
    private PopupRequest? _question;

    public NoticeQuestion(StorageDictionary storage, Settings settings, PopupManager popupManager, GameState gameState)
    {
        (_storage, _settings, _popupManager, _gameState) = (storage, settings, popupManager, gameState);
        _nextTime = storage.GetDateTime(CooldownKey, DateTime.MinValue);
        gameState.VisuallyLevelledUpEvent += OnLevelledUp;
    }

    public void Release() => _gameState.VisuallyLevelledUpEvent -= OnLevelledUp;

    public StorageDictionary Serialize()
    {
        _storage.SetDateTime(CooldownKey, _nextTime);
        return _storage;
    }

    private void OnLevelledUp(int level)
    {
        if (level < FirstLevel || _settings.CallsWhenClosed is not null || !_settings.NotificationsEnabled || AntiCheatDateTime.UtcNow < _nextTime) return;
        if (_question is not null && _popupManager.IsPopupRequested(_question)) return;
        _question = new GenericPopupRequest("notification_permission_request") { Told = () => _nextTime = AntiCheatDateTime.UtcNow.AddDays(PauseDays) }
            .SetTexts(Localization.Key("settings_notifications"), Localization.Key("notification_consent_request"))
            .SetIcon(Sprites.Get("ui/sign/bell"))
            .SetRedButton(new ButtonSettings(Localization.Key("timewarp_cancel"), () => _settings.ToggleCallsWhenClosed(false)))
            .SetGreenButton(new ButtonSettings(Localization.Key("timewarp_confirm"), () => _settings.ToggleCallsWhenClosed(true)));
        _popupManager.TellLater(_question);
    }
}
