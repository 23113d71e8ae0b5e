namespace Brambleholt.Notices;

/// <param name="Action">What it tells of.</param>
/// <param name="ShowInSettings">False for what has only the bell itself.</param>
public sealed record NotificationChannelSettings(NotificationChannelId ChannelId, ILocalizedString Name, ILocalizedString Action, bool ShowInSettings = true);

/// <summary>Features that call for the same kind of thing, and whether they may.</summary>
public sealed class NotificationChannel(StorageDictionary storage, NotificationChannelSettings settings) : IStorable
{
    private const string IsEnabledKey = "IsEnabled";

    private readonly List<Func<IEnumerable<NotificationData>>> _providers = [];

    public NotificationChannelSettings Settings => settings;

    public bool IsEnabled { get; private set; } = storage.Get(IsEnabledKey, true);

    /// <summary>Nobody is asked about what never calls.</summary>
    public bool IsShownInSettings => settings.ShowInSettings && _providers.Count > 0;

    public void Add(Func<IEnumerable<NotificationData>> getNotifications) => _providers.Add(getNotifications);

    public IEnumerable<NotificationData> GetNotifications() => IsEnabled ? _providers.SelectMany(static provider => provider()) : [];

    public void ToggleEnabled() => IsEnabled = !IsEnabled;

    public StorageDictionary Serialize()
    {
        storage.Set(IsEnabledKey, IsEnabled);
        return storage;
    }
}
