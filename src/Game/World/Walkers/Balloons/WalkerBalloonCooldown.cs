namespace Brambleholt.World;

/// <summary>Remembers when a kind of balloon was last seen and last caught: it takes its time to come back, also over a restart.</summary>
internal sealed class WalkerBalloonCooldown(StorageDictionary storage, WalkerBalloonProperties properties) : IStorable
{
    private const string LastCollectTimeKey = "LastCollectTime";
    private const string LastShownTimeKey = "LastShownTime";

    private DateTime? _lastCollectTime = storage.GetNullableDateTime(LastCollectTimeKey);
    private DateTime? _lastShownTime = storage.GetNullableDateTime(LastShownTimeKey);

    public bool IsOver => HasPassed(_lastCollectTime, properties.CooldownAfterClickSeconds) && HasPassed(_lastShownTime, properties.CooldownAfterShowSeconds);

    public void OnShown() => _lastShownTime = AntiCheatDateTime.UtcNow;

    public void OnCollected() => _lastCollectTime = AntiCheatDateTime.UtcNow;

    public StorageDictionary Serialize()
    {
        storage.SetOrRemove(LastCollectTimeKey, _lastCollectTime);
        storage.SetOrRemove(LastShownTimeKey, _lastShownTime);
        return storage;
    }

    private static bool HasPassed(DateTime? moment, double seconds) => moment is not { } since || (AntiCheatDateTime.UtcNow - since).TotalSeconds >= seconds;
}
