/*
 * Collects from the visiting balloon at three moments and compares the balance, to show that the
 * reward is paid once a day.
 */
namespace Brambleholt.Tests.Friends;

public sealed class VisitingBalloonTests : IDisposable
{
    private readonly TestPark _park = new();

    public void Dispose() => _park.Dispose();

    [Fact]
    public void Something_can_be_brought_home_from_a_friend_s_park_once_a_day()
    {
        var reward = _park.Game.FriendVisitingBalloon.Reward;
        var before = _park.Balance.GetValue(reward.Name);
        // The second number is the total since the start: 1, still 1 a second later, then 2 after
        // another day.
        foreach (var (away, times) in ((TimeSpan, int)[])[(TimeSpan.Zero, 1), (TimeSpan.FromSeconds(1), 1), (TimeSpan.FromDays(1), 2)])
        {
            _park.ComeBackAfter(away);
            _park.Game.FriendVisitingBalloon.TryCollect(this);
            Assert.Equal(before + reward.Value * times, _park.Balance.GetValue(reward.Name));
        }
    }
}
