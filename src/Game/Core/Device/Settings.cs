/*
 * Holds the player's choices, read from storage with a default for each that is missing. Most
 * setters go through Change, which skips equal values, mirrors the sound choices to
 * LastSoundChoices and then raises SettingChangedEvent. The language takes its own way through
 * SwitchLanguage, since the localization has to change with it. Storage itself is written only in
 * Serialize.
 */
namespace Brambleholt.Core;

/// <summary>
/// Tells listeners which setting to read again. Some kinds stand for two: Music covers both the
/// switch and the volume, and Notifications also covers CallsWhenClosed.
/// </summary>
public enum SettingType
{
    Music = 0,
    SoundEffects = 1,
    Notifications = 2,
    Language = 3,
    SocialAuthentication = 4,
}

/// <summary>What the player has chosen on this device.</summary>
public sealed class Settings : IStorable
{
    private readonly StorageDictionary _storage;

    public Settings(StorageDictionary storage)
    {
        _storage = storage;
        MusicVolumeRange = storage.Get("MusicVolume", 1f);
        MusicEnabled = storage.Get("MusicEnabled", true);
        SoundEffectsVolumeRange = storage.Get("SoundEffectsVolume", 1f);
        SoundEffectsEnabled = storage.Get("SoundEffectsEnabled", true);
        NotificationsEnabled = storage.Get("NotificationsEnabled", true);
        // Reading with a default alone would turn "not asked yet" into a refusal, so the property
        // stays null unless there is an entry.
        if (storage.Contains("CallsWhenClosed")) CallsWhenClosed = storage.Get("CallsWhenClosed", false);
        SocialAuthenticationAllowed = storage.Get("SocialAuthenticationAllowed", false);
        CultureIdentifier = storage.Get("CultureIdentifier", DefaultLanguage);
        // Must follow the four sound values, which it reads from this object.
        LastSoundChoices.Keep(this);
        if (Localization.FindCulture(CultureIdentifier) is null)
        {
            Log.Error($"Deserialized invalid CultureIdentifier: {CultureIdentifier}. The identifier '{DefaultLanguage}' will be used instead.");
            CultureIdentifier = DefaultLanguage;
        }

        // Nobody can have subscribed yet, so the event goes unheard here. If the culture is
        // already the current one, the identifier read above simply stays.
        SwitchLanguage(CultureIdentifier);
    }

    public event Action<SettingType>? SettingChangedEvent;

    public static string DefaultLanguage => Localization.DefaultCulture.Identifier;

    public bool MusicEnabled { get; private set; }

    public float MusicVolumeRange { get; private set; }

    public bool SoundEffectsEnabled { get; private set; }

    public float SoundEffectsVolumeRange { get; private set; }

    public bool NotificationsEnabled { get; private set; }

    /// <summary>Whether the player may be called though the game is closed. Null as long as he hasn't been asked.</summary>
    public bool? CallsWhenClosed { get; private set; }

    public bool SocialAuthenticationAllowed { get; private set; }

    public string CultureIdentifier { get; private set; }

    public void SwitchLanguage(string cultureIdentifier)
    {
        // An unknown identifier changes nothing and raises no event.
        if (Localization.FindCulture(cultureIdentifier) is { } culture) SwitchLanguage(culture);
    }

    public void SwitchLanguage(LocalizationCulture culture)
    {
        if (culture == Localization.CurrentCulture) return;
        // The culture and the identifier are set before the event, so listeners that translate
        // their texts again get the new language.
        Localization.SetCulture(culture);
        CultureIdentifier = culture.Identifier;
        SettingChangedEvent?.Invoke(SettingType.Language);
    }

    /// <summary>
    /// A property can't be passed by reference, so Change gets its present value and a way to set
    /// it. Switching on music that is already on does nothing.
    /// </summary>
    public void ToggleMusic(bool on) => Change(MusicEnabled, on, value => MusicEnabled = value, SettingType.Music);

    public void SetMusicVolumeRange(float volume) => Change(MusicVolumeRange, volume, value => MusicVolumeRange = value, SettingType.Music);

    public void ToggleSoundEffects(bool on) => Change(SoundEffectsEnabled, on, value => SoundEffectsEnabled = value, SettingType.SoundEffects);

    public void SetSoundEffectsVolumeRange(float volume) =>
        Change(SoundEffectsVolumeRange, volume, value => SoundEffectsVolumeRange = value, SettingType.SoundEffects);

    public void ToggleNotifications(bool on) => Change(NotificationsEnabled, on, value => NotificationsEnabled = value, SettingType.Notifications);

    /// <summary>
    /// Compared as a nullable: a first answer of false differs from null, so it counts as a change
    /// and gets stored.
    /// </summary>
    public void ToggleCallsWhenClosed(bool on) => Change(CallsWhenClosed, on, value => CallsWhenClosed = value, SettingType.Notifications);

    public void ToggleSocialAuthenticationAllowed(bool on) =>
        Change(SocialAuthenticationAllowed, on, value => SocialAuthenticationAllowed = value, SettingType.SocialAuthentication);

    public StorageDictionary Serialize()
    {
        _storage.Set("MusicEnabled", MusicEnabled);
        _storage.Set("MusicVolume", MusicVolumeRange);
        _storage.Set("SoundEffectsEnabled", SoundEffectsEnabled);
        _storage.Set("SoundEffectsVolume", SoundEffectsVolumeRange);
        _storage.Set("NotificationsEnabled", NotificationsEnabled);
        // Without an answer no entry is written, which lets the constructor find null again.
        if (CallsWhenClosed is { } calls) _storage.Set("CallsWhenClosed", calls);
        _storage.Set("CultureIdentifier", CultureIdentifier);
        _storage.Set("SocialAuthenticationAllowed", SocialAuthenticationAllowed);
        return _storage;
    }

    /// <summary>
    /// The order matters: the value is set before Keep reads it from this object, and listeners are
    /// told last, when everything agrees.
    /// </summary>
    private void Change<T>(T current, T value, Action<T> set, SettingType type)
    {
        if (EqualityComparer<T>.Default.Equals(current, value)) return;
        set(value);
        LastSoundChoices.Keep(this);
        SettingChangedEvent?.Invoke(type);
    }
}
