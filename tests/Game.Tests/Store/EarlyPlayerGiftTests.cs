/*
 * Checks the gift for players who installed before an end date, which the test passes in as a
 * property. The gift box appears only after some levels, comes back at the next start while it is
 * unclaimed, and is gone for good once OnContinue has led to the reward and OnCollect has taken
 * it.
 */
namespace Brambleholt.Tests.Store;

public sealed class EarlyPlayerGiftTests
{
    [Theory]
    [InlineData("2999-12-31", 1)]
    [InlineData("2001-01-01", 0)]
    public void Who_was_early_enough_gets_his_gift_once_and_not_too_soon(string endDate, int gifts)
    {
        using var park = new TestPark($"preOrder.rewardByInstallingEndDate = {endDate}");
        Assert.Empty(Boxes());
        park.Earn(CurrencyType.LevelUp, 3);
        Assert.Equal(gifts, Boxes().Count);

        // Whoever leaves before he has it finds it again.
        park.ComeBackAfter(TimeSpan.FromDays(1));
        park.CloseGreeting();
        Assert.Equal(gifts, Boxes().Count);
        // Boxes returns a new list, so closing the popups inside the loop does not disturb it.
        // With the date in the past the loop has nothing to do.
        foreach (var box in Boxes())
        {
            park.Game.PopupManager.CloseAllPopups(instant: true);
            box.OnContinue!();
            var reward = park.Game.PopupManager.OpenedPopupRequests.OfType<ReceiveRewardPopupRequest>().Single();
            Assert.Equal("mosaicBench", reward.Reward!.Buildings.Rewards.Single().BaseKey);
            reward.OnCollect!(reward.Reward);
        }

        park.ComeBackAfter(TimeSpan.FromDays(1));
        park.CloseGreeting();
        Assert.Empty(Boxes());

        List<GiftBoxRewardPopupRequest> Boxes() => [.. park.Game.PopupManager.OpenedPopupRequests.OfType<GiftBoxRewardPopupRequest>()];
    }
}
