namespace Brambleholt.Tests;

public sealed partial class TestPark
{
    /// <summary>Opens boxes and takes what is in them, as the windows do.</summary>
    public void CollectAll()
    {
        var popups = Game.PopupManager;
        while (popups.TopPopupRequest is { } top)
        {
            popups.ClosePopup(top);
            if (top is GiftBoxRewardPopupRequest box) box.OnContinue?.Invoke();
            if (top is not ReceiveRewardPopupRequest reward) continue;
            Game.RewardDistributor.AddPendingReward(reward.Reward!, new RewardOrigin(reward.CurrenciesEarnedReason));
            reward.OnCollect?.Invoke(reward.Reward!);
        }
    }
}
