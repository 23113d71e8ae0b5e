namespace Brambleholt.Tests.Quests;

public sealed class ChallengeTests : IDisposable
{
    private readonly TestPark _park = new();

    public void Dispose() => _park.Dispose();

    [Fact]
    public void A_ladder_goes_on_forever_and_each_step_is_paid_once()
    {
        var shops = Find("shops");
        Assert.Equal((QuestState.InProgress, 3L), (shops.State, shops.TargetAmount));
        foreach (var expected in (long[])[6, 10, 15, 20, 25])
        {
            var (reward, points) = (shops.Target.Reward, _park.Game.ChallengesManager.Points + ((ChallengeTarget)shops.Target).Points);
            var chests = _park.Game.GameStats.ChestStats.GetNumberOfChestsOpened(ChestType.Challenge).Value;
            var before = _park.Balance.GetValue(reward.Name);
            shops.Achieve();
            _park.ComeBackAfter(TimeSpan.FromSeconds(5));
            shops = Find("shops");
            Assert.Equal(QuestState.Achieved, shops.State);
            _park.Game.ChallengesManager.Collect(shops);
            _park.Game.ChallengesManager.Collect(shops);
            Assert.Equal(expected, shops.TargetAmount);
            Assert.Equal(before + reward.Value, _park.Balance.GetValue(reward.Name));
            // A full bar is a chest, and what was too much counts for the next.
            Assert.Equal((points % 50, chests + points / 50), (_park.Game.ChallengesManager.Points, _park.Game.GameStats.ChestStats.GetNumberOfChestsOpened(ChestType.Challenge).Value));
        }
    }

    [Fact]
    public void What_is_done_stands_first()
    {
        var land = Find("land");
        land.Achieve();
        Assert.Same(land, _park.Game.ChallengesManager.GetSorted()[0]);
    }

    private Quest Find(string name) => _park.Game.ChallengesManager.Quests.Single(quest => quest.Identifier.EndsWith(name, StringComparison.Ordinal));
}
