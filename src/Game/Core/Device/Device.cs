/*
 * Builds the parts that are shared by the whole installation, each from its own section of one
 * storage dictionary, and writes them back in Serialize. Pauses are passed on to the user, whose
 * playtime depends on them. The constructor also starts listening for low memory, so Release has
 * to be called when the device is done with.
 */
namespace Brambleholt.Core;

/// <summary>What belongs to this installation rather than to one park.</summary>
public sealed class Device
{
    private const string UserStorageKey = "Device";
    private const string SettingsStorageKey = "Settings";
    private const string ConsentStorageKey = "Consent";
    private const string StatisticsStorageKey = "Statistics";
    private const string NumberOfLowMemoryWarningsKey = "NumberOfLowMemoryWarnings";
    private const string FirstInstallVersionKey = "FirstInstallVersion";
    private const string NetworkStorageKey = "NetworkState";
    private const string LocalAbTestManagerStorageKey = "LocalAbTestManager";
    private const string LastSentDeviceInfoKey = "LastSentDeviceInfo";

    private readonly StorageDictionary _storage;
    private readonly OMBGameVersion _firstInstallVersion;
    private readonly NetworkStateTracker _networkStateTracker;
    /// <summary>
    /// Measured once, when the device is made; a screen size that changes later is noticed only by
    /// the next one.
    /// </summary>
    private readonly DeviceInfo _deviceInfo = DeviceInfo.Current();

    public Device(StorageDictionary storage)
    {
        _storage = storage;
        _firstInstallVersion = storage.GetVersion(FirstInstallVersionKey);
        // Comes first because the statistics and the network tracker are both handed this object.
        Consent = new Consent(storage.GetStorageDict(ConsentStorageKey));
        // Before all that have something to tell.
        Statistics = new StatisticsQueue(storage.GetStorageDict(StatisticsStorageKey), Consent);
        _networkStateTracker = new NetworkStateTracker(storage.GetStorageDict(NetworkStorageKey), Consent);
        User = new User(storage.GetStorageDict(UserStorageKey));
        Settings = new Settings(storage.GetStorageDict(SettingsStorageKey));
        LocalAbTestManager = new LocalAbTestManager(storage.GetStorageDict(LocalAbTestManagerStorageKey));
        NumberOfLowMemoryWarnings = storage.Get(NumberOfLowMemoryWarningsKey, 0);
        // Records compare by value, so one differing field is enough to report again, such as a
        // ScreenWidth of 2560 after 1920. The stored copy is replaced only in Serialize; if that
        // isn't reached, the next start compares with the old one again.
        if (storage.GetModelOrDefault(LastSentDeviceInfoKey, DeviceInfo.FromStorage) != _deviceInfo) Analytics.DeviceInfo(_deviceInfo);
        // Undone in Release; until then the event holds on to this object and goes on counting.
        App.LowMemory += OnLowMemory;
    }

    public User User { get; }

    public Settings Settings { get; }

    public Consent Consent { get; }

    public StatisticsQueue Statistics { get; }

    public LocalAbTestManager LocalAbTestManager { get; }

    public int NumberOfLowMemoryWarnings { get; private set; }

    public void ApplicationPaused(bool paused) => User.ApplicationPaused(paused);

    public void Release()
    {
        App.LowMemory -= OnLowMemory;
        _networkStateTracker.Release();
        Statistics.Release();
    }

    public StorageDictionary Serialize()
    {
        // The parts' results aren't used here. User, Settings and LocalAbTestManager write into
        // the dictionaries that the constructor gave them.
        User.TrySerialize();
        Settings.TrySerialize();
        Consent.TrySerialize();
        Statistics.TrySerialize();
        _networkStateTracker.TrySerialize();
        LocalAbTestManager.TrySerialize();
        _storage.Set(NumberOfLowMemoryWarningsKey, NumberOfLowMemoryWarnings);
        _storage.Set(FirstInstallVersionKey, _firstInstallVersion);
        _storage.Set(LastSentDeviceInfoKey, _deviceInfo);
        return _storage;
    }

    private void OnLowMemory() => NumberOfLowMemoryWarnings++;
}
