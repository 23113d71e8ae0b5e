namespace Brambleholt.Friends;

/// <summary>Floats over a friend's park with something in it, where the game's numbers name what: once a day.</summary>
public sealed class FriendVisitingBalloon(StorageDictionary storage, Currency reward, GameState gameState) : IStorable
{
    private const string LastCollectTimeKey = "LastCollectTime";

    private DateTime? _lastCollectDay = storage.GetNullableDateTime(LastCollectTimeKey);

    public Currency Reward => reward;

    public bool IsThere => reward.IsValid && !(AntiCheatDateTime.Today <= _lastCollectDay?.Date);

    /// <param name="earnSource">Where it was caught.</param>
    public bool TryCollect(object earnSource)
    {
        if (!IsThere) return false;
        _lastCollectDay = AntiCheatDateTime.Today;
        gameState.EarnCurrencies(reward, CurrenciesEarnedReason.FriendIslandVisiting, new FlyingCurrenciesData(earnSource));
        return true;
    }

    public StorageDictionary Serialize()
    {
        storage.SetOrRemove(LastCollectTimeKey, _lastCollectDay);
        return storage;
    }
}
