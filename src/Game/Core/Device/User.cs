/*
 * Identifies the player and adds up the time played. The total is the sum of the finished
 * stretches plus the one that is running; a pause closes the running stretch and a return opens a
 * new one. The user key goes to the user properties and the log metadata at the start and whenever
 * it changes.
 */
namespace Brambleholt.Core;

/// <summary>Who plays on this device, and for how long by now.</summary>
public sealed class User : IStorable
{
    private readonly StorageDictionary _storage;
    private double _secondsPlayedPreviousSessions;
    /// <summary>
    /// Null while the game is paused, so that the total stands still.
    /// </summary>
    private DateTime? _lastEnterGameTime;

    public User(StorageDictionary storage)
    {
        _storage = storage;
        // Without a stored flag the InstallId decides: a fresh storage has none and gives true,
        // one that has it gives false.
        TrackingPlaytimeFromFirstOpen = storage.Get("TrackedPlaytimeFromTheStart", !storage.Contains("InstallId"));
        UserKey = storage.Get("UserKey", "");
        IsPayingUser = storage.Get("IsPayingUser", false);
        InstallId = storage.GetIdentifier("InstallId");
        // Serialize writes this entry, so after a save the next start is no longer the first.
        IsFirstAppOpen = !storage.Contains("FirstAppOpen");
        FirstAppOpenDate = storage.GetDateTime("FirstAppOpen", AntiCheatDateTime.UtcNow);
        // The draw only serves as the default; once stored, the same number comes back at each
        // start.
        CurrencyTrackingThreshold = storage.Get("CurrencyTrackingThreshold", Rng.Value);
        _secondsPlayedPreviousSessions = storage.Get("SecondsPlayed", 0.0);
        // Counting begins here, without waiting for ApplicationPaused.
        _lastEnterGameTime = AntiCheatDateTime.UtcNow;
        UserProperties.SetUserId(InstallId);
        TellUserKey();
    }

    /// <summary>The player's name at the game's servers; empty until there has been one.</summary>
    public string UserKey { get; private set; }

    /// <summary>By which the makers find this player's reports. Without a name at the servers it is the installation's own.</summary>
    public string SupportId => UserKey.Length > 0 ? UserKey : InstallId[..InstallId.IndexOf('-')].ToUpperInvariant();

    public bool IsPayingUser { get; private set; }

    /// <summary>
    /// Needs a hyphen while there is no user key: SupportId then takes what stands before the first
    /// one, so "3f2a-77" gives "3F2A".
    /// </summary>
    public string InstallId { get; }

    public DateTime FirstAppOpenDate { get; }

    public bool IsFirstAppOpen { get; private set; }

    public bool TrackingPlaytimeFromFirstOpen { get; }

    /// <summary>From 0 to 1, drawn once: a share of the players reports every coin.</summary>
    public float CurrencyTrackingThreshold { get; }

    public void SetUserKey(string userKey)
    {
        if (UserKey == userKey) return;
        UserKey = userKey;
        TellUserKey();
    }

    public void SetPayingUser() => IsPayingUser = true;

    /// <summary>
    /// With 100 seconds from before and an entry 30 seconds ago this gives 130. No field is
    /// changed, so asking repeatedly counts nothing twice.
    /// </summary>
    public double GetTotalSecondsPlayed() => _secondsPlayedPreviousSessions
        + (_lastEnterGameTime is { } entered ? (AntiCheatDateTime.UtcNow - entered).TotalSeconds : 0.0);

    public void ApplicationPaused(bool paused)
    {
        if (paused)
        {
            // Has to come before the entry time is cleared, or the running stretch would be lost.
            // A second pause in a row adds nothing.
            _secondsPlayedPreviousSessions = GetTotalSecondsPlayed();
            _lastEnterGameTime = null;
            IsFirstAppOpen = false;
        }
        else _lastEnterGameTime ??= AntiCheatDateTime.UtcNow;
    }

    public StorageDictionary Serialize()
    {
        _storage.Set("UserKey", UserKey);
        _storage.Set("IsPayingUser", IsPayingUser);
        _storage.Set("InstallId", InstallId);
        _storage.SetDateTime("FirstAppOpen", FirstAppOpenDate);
        // Includes the running stretch but leaves the fields alone, so saving in the middle of
        // play doesn't disturb the count.
        _storage.Set("SecondsPlayed", GetTotalSecondsPlayed());
        _storage.Set("TrackedPlaytimeFromTheStart", TrackingPlaytimeFromFirstOpen);
        _storage.Set("CurrencyTrackingThreshold", CurrencyTrackingThreshold);
        return _storage;
    }

    private void TellUserKey()
    {
        UserProperties.SetQuilletId(UserKey);
        LogMetadata.SetUserMetadata("user_key", SupportId);
    }
}
