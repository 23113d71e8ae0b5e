namespace Brambleholt.Core;

/// <summary>What was hard to come by is on the disk as soon as it was given or spent: nobody may have to do it twice.</summary>
public static class UrgentSaves
{
    public static void Watch(GameState gameState, RewardDistributor rewards, ChestManager chests, StorageController storage)
    {
        rewards.RewardGivenEvent += storage.SaveSoon;
        // What the player has seen in it he finds again.
        chests.ChestOpenedEvent += _ => storage.SaveSoon();
        // The server gives it away once.
        gameState.CurrenciesEarnedEvent += (_, reason, _) =>
        {
            if (reason == CurrenciesEarnedReason.FriendGift) storage.SaveSoon();
        };
        gameState.CurrenciesSpentEvent += (spent, _) =>
        {
            if (spent.GetValue(CurrencyType.Gold) > 0 || spent.GetValue(CurrencyType.WildlifeToken) > 0) storage.SaveSoon();
        };
    }
}
