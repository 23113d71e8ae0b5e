/*
 * Tests the challenges a park offers: their ladders of targets, their order, and which are offered
 * at a level. Achieve brings a quest to Achieved, and Collect pays it and sets the next target, or
 * completes it after the last. A restart replaces the Game, so a quest has to be fetched again
 * with Find after ComeBackAfter.
 */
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
            // Reward, points and balance are noted before Achieve, because collecting moves the
            // quest on to another target. The points are the sum before the bar is emptied: 40 +
            // 20 = 60 would leave 10 and open one chest.
            var (reward, points) = (shops.Target.Reward, _park.Game.ChallengesManager.Points + ((ChallengeTarget)shops.Target).Points);
            var chests = _park.Game.GameStats.ChestStats.GetNumberOfChestsOpened(ChestType.Challenge).Value;
            var before = _park.Balance.GetValue(reward.Name);
            shops.Achieve();
            _park.ComeBackAfter(TimeSpan.FromSeconds(5));
            shops = Find("shops");
            Assert.Equal(QuestState.Achieved, shops.State);
            _park.Game.ChallengesManager.Collect(shops);
            // The second call must pay nothing, as the quest has already moved on to its next
            // target.
            _park.Game.ChallengesManager.Collect(shops);
            Assert.Equal(expected, shops.TargetAmount);
            Assert.Equal(before + reward.Value, _park.Balance.GetValue(reward.Name));
            // A full bar is a chest, and what was too much counts for the next.
            Assert.Equal(
                (points % 50, chests + points / 50),
                (_park.Game.ChallengesManager.Points, _park.Game.GameStats.ChestStats.GetNumberOfChestsOpened(ChestType.Challenge).Value));
        }
    }

    [Fact]
    public void What_is_done_stands_first()
    {
        var land = Find("land");
        land.Achieve();
        Assert.Same(land, _park.Game.ChallengesManager.GetSorted()[0]);
    }

    [Fact]
    public void Whoever_hears_of_challenges_has_done_none_of_them_yet()
    {
        // These are achieved before the unlock level is reached, and the count must still be 0
        // once it is.
        foreach (var quest in _park.Game.ChallengesManager.Quests) quest.Achieve();
        _park.Earn(CurrencyType.XP, _park.Game.GameState.GetXpForLevel(_park.Game.Properties.HUDProperties.OngoingQuestsUnlockLevel));
        Assert.Equal((true, 0), (_park.Game.ChallengesManager.IsUnlocked, _park.Game.ChallengesManager.AchievedCount));
    }

    [Fact]
    public void Nobody_is_asked_for_what_his_level_does_not_bring_or_what_there_is_no_more_of()
    {
        var first = _park.Game.ChallengesManager.Quests.Count;
        Assert.DoesNotContain(_park.Game.ChallengesManager.Quests, IsAboutRides);
        _park.Earn(CurrencyType.XP, _park.Game.GameState.GetXpForLevel(12));
        Assert.Contains(_park.Game.ChallengesManager.Quests, IsAboutRides);
        Assert.True(_park.Game.ChallengesManager.Quests.Count > first + 3);

        var stages = Find("stages");
        // Unlike the shops' ladder this one has an end, and the loop stops only when Collect
        // reports it as Completed.
        while (stages.State != QuestState.Completed)
        {
            stages.Achieve();
            _park.Game.ChallengesManager.Collect(stages);
        }

        Assert.DoesNotContain(stages, _park.Game.ChallengesManager.Quests);

        static bool IsAboutRides(Quest quest) => quest.QuestType == QuestType.FulfillAttractionNeeds;
    }

    /// <summary>
    /// Single throws when no identifier, or more than one, ends with the name, so a missing
    /// challenge fails here.
    /// </summary>
    private Quest Find(string name) => _park.Game.ChallengesManager.Quests.Single(quest => quest.Identifier.EndsWith(name, StringComparison.Ordinal));
}
