namespace Brambleholt.Core;

/// <summary>What was hard to come by is on the disk as soon as it was given or spent: nobody may have to do it twice.</summary>
public static class UrgentSaves
{
    /// <param name="save">Soon, and for good.</param>
    public static void Watch(GameState gameState, RewardDistributor rewards, ChestManager chests, Action save)
    {
        rewards.RewardGivenEvent += save;
        // What the player has seen in it he finds again.
        chests.ChestOpenedEvent += _ => save();
        // The server gives it away once.
        gameState.CurrenciesEarnedEvent += (_, reason, _) =>
        {
            if (reason == CurrenciesEarnedReason.FriendGift) save();
        };
        gameState.CurrenciesSpentEvent += (spent, _) =>
        {
            if (spent.GetValue(CurrencyType.Gold) > 0 || spent.GetValue(CurrencyType.WildlifeToken) > 0) save();
        };
    }
}
