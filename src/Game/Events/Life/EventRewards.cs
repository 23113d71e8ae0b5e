namespace Brambleholt.Events;

/// <summary>How events give presents.</summary>
public static class EventRewards
{
    /// <summary>Paid at once, whatever happens next; then shown, in a box of that kind.</summary>
    /// <param name="isTapped">The player has asked for this one: its box opens by itself.</param>
    public static void GiveReward(
        this EventDependencies park,
        Reward reward,
        CurrenciesEarnedReason earnedReason,
        WarehouseSource warehouseSource,
        GiftBoxType giftBoxType,
        ILocalizedString? subtitle = null,
        bool isTapped = false)
    {
        park.PayReward(reward, earnedReason, warehouseSource);
        park.ShowReward(reward, earnedReason, warehouseSource, giftBoxType, subtitle, isTapped);
    }

    public static void PayReward(this EventDependencies park, Reward reward, CurrenciesEarnedReason earnedReason, WarehouseSource warehouseSource) =>
        park.RewardDistributor.AddPendingReward(reward.Copy(), new RewardOrigin(earnedReason, warehouseSource));

    /// <summary>It is the player's already.</summary>
    /// <param name="news">Tells why, before he opens it.</param>
    public static void ShowReward(
        this EventDependencies park,
        Reward reward,
        CurrenciesEarnedReason earnedReason,
        WarehouseSource warehouseSource,
        GiftBoxType giftBoxType,
        ILocalizedString? subtitle = null,
        bool isTapped = false,
        PopupRequest? news = null)
    {
        var content = new ReceiveRewardPopupRequest(reward, earnedReason, warehouseSource, enqueue: false)
        {
            DistributeRewards = false,
            SubTitleText = subtitle,
        };
        var box = GiftBoxRewardPopupRequest.For(park.PopupManager, giftBoxType, content, enqueue: false, openInstant: isTapped);
        if (news is not null) park.PopupManager.RequestInSequence(news.ParentPopupSequence, box);
        // Whoever has just come back is greeted first.
        else if (park.PopupManager.IsPopupOpened<DailyBonusPopupRequest>()) park.PopupManager.TellLater(box);
        else park.PopupManager.RequestInActiveSequence(box);
    }
}
