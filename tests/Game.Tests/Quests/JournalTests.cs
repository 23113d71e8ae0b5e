/*
 * Tests the journal, which turns deeds and statistics into entries with medals. The tests report
 * events through GameStats or move the clock with ComeBackAfter, and then read the entries.
 * Journal asks for the manager at each access, because a restart replaces the Game. Local
 * functions and lambdas pick out one type of achievement, as entries of other types may stand
 * beside it.
 */
namespace Brambleholt.Tests.Quests;

public sealed class JournalTests : IDisposable
{
    private readonly TestPark _park = new();

    private JournalManager Journal => _park.Game.JournalManager;

    public void Dispose() => _park.Dispose();

    [Fact]
    public void A_ladder_gives_a_medal_for_each_step_and_better_ones_higher_up()
    {
        var levels = _park.Game.Properties.JournalProperties.Medals.Single(medal => medal.Type == AchievementType.ReachXPLevel);
        var (steps, medals) = (new List<long>(), new List<LeaderboardMedalType>());
        // Each step is found from the one before. The loop ends at 90, or when there is no further
        // step, since a comparison with null is false.
        for (var step = levels.GetNextStep(0); step < 90; step = levels.GetNextStep(step!.Value))
        {
            steps.Add(step!.Value);
            medals.Add(levels.GetMedal(step.Value));
        }

        Assert.Equal([5, 10, 15, 20, 30, 40, 50, 60, 70, 80], steps);
        // Distinct keeps the order of first appearance, so this also shows that bronze comes first
        // and gold last.
        Assert.Equal([LeaderboardMedalType.Bronze, LeaderboardMedalType.Silver, LeaderboardMedalType.Gold], medals.Distinct());
    }

    [Fact]
    public void What_happened_stays_written_down_and_is_new_until_it_is_read()
    {
        _park.Earn(CurrencyType.Cash, 100_000);
        _park.Game.GameStats.ChestStats.ChestOpened(ChestType.Silver, Currency.Invalid);
        // A silver chest isn't worth an entry; the golden one that follows is the first.
        Assert.Empty(Journal.Entries);
        _park.Game.GameStats.ChestStats.ChestOpened(ChestType.Golden, Currency.Invalid);
        var home = _park.Open<HabitatBuilding>(_park.Game.Properties.BuildingPropertiesList.GetBuildings(GridObjectAvailability.Shop, BuildingType.Habitat).First().BaseKey);
        var baby = (Animal)_park.MoveIn(_park.Game.Properties.HabitatGridObjectPropertiesList.GetFirstShopAnimalForBiomeType(home.BiomeType)!.FullBaseKey, home);
        // That happens every evening.
        _park.Game.GameStats.Deeds.Report(new Deed(DeedType.AnimalMatured, baby));
        Assert.Equal(1, Journal.UnreadCount);
        _park.Game.GameStats.Deeds.Report(new Deed(DeedType.AnimalBred, baby));
        // The name is given after the deed was reported, yet the entry's text must contain it,
        // even after the restart.
        baby.SetName("Momo");
        Assert.Equal(2, Journal.UnreadCount);
        Assert.Equal(2, Journal.GetScore(Journal.Entries));
        Journal.SetRead(Journal.Entries[0]);

        // Forty days are longer than any month, so both entries remain but none belongs to this
        // month. One was read before, which leaves one unread.
        _park.ComeBackAfter(TimeSpan.FromDays(40));
        Assert.Equal(1, Journal.UnreadCount);
        Assert.Equal([LeaderboardMedalType.Bronze, LeaderboardMedalType.Bronze], Journal.Entries.Select(entry => entry.Medal));
        Assert.Contains("Momo", Localization.Translate(Journal.Entries[1].Text), StringComparison.Ordinal);
        Assert.Empty(Journal.GetEntriesOfThisMonth());
    }

    [Fact]
    public void The_third_day_in_a_row_brings_its_medal_and_a_missed_day_begins_the_ladder_again()
    {
        var day = TimeSpan.FromDays(1);
        _park.ComeBackAfter(day);
        Assert.DoesNotContain(Journal.Entries, IsStreak);
        _park.ComeBackAfter(day);
        // The day of the first start counts: with two returns it makes three.
        Assert.Equal(3, Journal.Entries.Single(IsStreak).Amount);
        // The gap sets the streak back to 1. The next day makes 2 and adds nothing, and the day
        // after makes 3 and brings the second entry.
        _park.ComeBackAfter(3 * day);
        _park.ComeBackAfter(day);
        Assert.Single(Journal.Entries, IsStreak);
        _park.ComeBackAfter(day);
        Assert.Equal(2, Journal.Entries.Count(IsStreak));

        static bool IsStreak(JournalEntry entry) => entry.Properties.Type == AchievementType.PlayDaysStreak;
    }

    [Fact]
    public void A_heart_that_was_lost_and_came_back_earns_no_second_medal()
    {
        var hearts = _park.Game.GameStats.SocialStats;
        foreach (var received in (int[])[1, 3, 1, 4, 6, 4, 5, 4, 10]) hearts.UpdateLikesReceived(received);
        // The steps are 1, 5 and 10. The jump from 4 to 6 is entered as 5, the step and not the
        // number received, and falling back to 4 and rising to 5 again adds nothing.
        Assert.Equal([1L, 5L, 10L], Journal.Entries.Where(static entry => entry.Properties.Type == AchievementType.ReceiveLikes).Select(static entry => entry.Amount));
    }

    [Fact]
    public void Whoever_plays_alone_is_ranked_by_his_months()
    {
        for (var month = 1; month <= 3; month++)
        {
            for (var chest = 0; chest < month; chest++) _park.Game.GameStats.ChestStats.ChestOpened(ChestType.Golden, Currency.Invalid);
            // No month has more than 31 days, so each batch of chests falls into a month of its
            // own. After the third no time passes, so that month is the current one.
            if (month < 3) _park.ComeBackAfter(TimeSpan.FromDays(31));
        }

        var ranking = new OwnMonthsRanking(Journal).GetEntries();
        Assert.Equal([3L, 2L, 1L], ranking.Select(entry => entry.Score));
        // The third month has the most chests and is the current one, so the first place is marked
        // as his own and the former months are not.
        Assert.Equal([true, false, false], ranking.Select(entry => entry.IsMine));
    }

    [Fact]
    public void Every_medal_says_what_it_is_for()
    {
        Assert.All(Journal.Medals, medal => Assert.NotEmpty(Localization.Translate(medal.Goal)));
        // Each medal gets the same building, amount and name, whatever its text makes use of, so
        // that every type of entry is put into words once.
        foreach (var medal in Journal.Properties.Medals)
            Assert.NotEmpty(
                Localization.Translate(new JournalEntry(medal, _park.Kind<BuildingProperties>("lemonadeStand"), 5, "Fair").Text));
    }
}
