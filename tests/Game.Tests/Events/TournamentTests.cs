/*
 * Checks the weekly tournament from the first deed to the payout, with the clock set to fixed
 * dates in January, February and August. A test unlocks the running event, reports deeds to the
 * game's statistics and reads score, rank and league from the event. Once the date has passed the
 * end, the event is gone, so the results show in the balance and in the popups. One test leaves
 * the player out and asks the neighbours for their scores directly.
 */
namespace Brambleholt.Tests.Events;

public sealed class TournamentTests : IDisposable
{
    private readonly TestPark _park = new();

    public void Dispose() => _park.Dispose();

    /// <summary>
    /// Null between two tournaments, and another object may come back after the clock has moved, so
    /// tests read it again after each jump.
    /// </summary>
    private LeaderboardEvent? Tournament => _park.Game.EventDirector.GetActiveEvent<LeaderboardEvent>();

    [Theory]
    [InlineData(0, LeaderboardLeagueType.Bronze)]
    [InlineData(200, LeaderboardLeagueType.Silver)]
    [InlineData(555, LeaderboardLeagueType.Gold)]
    [InlineData(1140, LeaderboardLeagueType.Diamond)]
    public void The_place_on_the_list_is_the_place_that_is_paid_also_when_nobody_plays_at_the_end(int meals, LeaderboardLeagueType expected)
    {
        // A week in January, about feeding.
        for (var day = 19; day <= 23; day++)
        {
            // Points per day are limited, so the meals are spread over five days: 1140 become 228
            // a day, 555 become 111 and 200 become 40.
            _park.GoTo($"2030-01-{day}");
            Tournament!.UnlockEvent();
            Feed(meals / 5);
        }

        _park.GoTo("2030-01-25 23:59");
        // Read in the last minute, two days after the last meal, because the event can't be asked
        // for its rank once it is over.
        var league = Tournament!.EventProperties.GetLeague(Tournament.OwnRank);
        Assert.Equal(expected, league.LeagueType);

        var shovels = _park.Balance.GetValue(CurrencyType.Shovel);
        _park.GoTo("2030-01-26 00:10");
        // Single throws unless the league pays shovels exactly once, so the sum below can't miss a
        // second entry.
        var won = league.Rewards.Currencies.Rewards.Single(currency => currency.ToCurrencyType() == CurrencyType.Shovel).Value;
        // The shovels are in the balance as soon as the tournament is over, before any popup has
        // been closed.
        Assert.Equal((shovels + won, null), (_park.Balance.GetValue(CurrencyType.Shovel), Tournament));
        // He leaves before he has heard how it ended.
        _park.GoTo("2030-01-26 00:15");
        // Coming back once more must not pay again, though the end is still to be told.
        Assert.Equal(shovels + won, _park.Balance.GetValue(CurrencyType.Shovel));
        Assert.True(_park.Game.PopupManager.IsPopupRequested<LeaderboardEventEndPopupRequest>());
        var popups = _park.Game.PopupManager;
        popups.CloseAllPopups(instant: true);
        // Other news may come first. Each round closes what is open and calls for the next, and a
        // false from TellNext fails the test instead of letting the loop turn for ever.
        while (popups.TopPopupRequest is not LeaderboardEventEndPopupRequest)
        {
            popups.CloseAllPopups(instant: true);
            Assert.True(popups.TellNext());
        }

        popups.ClosePopup(popups.TopPopupRequest);
        Assert.IsType<GiftBoxRewardPopupRequest>(popups.TopPopupRequest);
        _park.HearNews();
        // Once heard, the end is neither told nor paid a second time.
        _park.GoTo("2030-01-26 00:20");
        Assert.False(_park.Game.PopupManager.IsPopupRequested<LeaderboardEventEndPopupRequest>());
        Assert.Equal(shovels + won, _park.Balance.GetValue(CurrencyType.Shovel));

        _park.GoTo("2030-02-20");
        // The next tournament is about another deed and starts from zero, so nothing of January's
        // score is carried over.
        Assert.Equal((ActionType.BuildDecorations, 0L), (Tournament!.EventProperties.ActionBasedReward.ActionType, Tournament.Score));
    }

    [Fact]
    public void The_player_wears_his_own_face()
    {
        _park.GoTo("2030-01-19");
        Tournament!.UnlockEvent();
        var avatars = _park.Game.SocialManager.Avatars;
        foreach (var portrait in avatars.Portraits.Where(static portrait => portrait.IsUnlocked).Take(3))
        {
            avatars.Select(portrait, avatars.ActiveAvatarBackground);
            // The list is fetched again after each choice, and the player's own entry is found by
            // MyUserId. Single also fails if he were listed twice.
            Assert.Equal(portrait.PortraitType, Tournament.GetLeaderboard().Single(static entry => entry.UserId == LeaderboardEvent.MyUserId).Portrait);
        }
    }

    [Fact]
    public void It_takes_days_to_win()
    {
        _park.GoTo("2030-01-19");
        Tournament!.UnlockEvent();
        Feed(1000);
        var (first, most) = (Tournament.Score, Tournament.EventProperties.PointsPerDay);
        // A meal brings 5 points and still counts in full when it crosses the limit, so the score
        // can end up to 4 above it. With a limit of 102, the 21st meal would lead from 100 to 105,
        // which is 3 above.
        Assert.InRange(first, most, most + 4);
        _park.ComeBackAfter(TimeSpan.FromMinutes(10));
        Feed(1);
        // Ten minutes later it is still the same day, so coming back doesn't open a new allowance.
        Assert.Equal(first, Tournament!.Score);
        _park.ComeBackAfter(TimeSpan.FromDays(1));
        Assert.False(Tournament!.IsEnoughForToday);
        Feed(1);
        // The new day counts from zero while the total goes on: one meal gives 5 today and first +
        // 5 altogether.
        Assert.Equal((first + 5, 5L), (Tournament.Score, Tournament.PointsToday));
    }

    [Theory]
    [InlineData("2030-01-19")]
    [InlineData("2030-02-19")]
    [InlineData("2030-08-19")]
    public void Neighbours_earn_through_the_whole_week_what_the_player_could_have_earned(string day)
    {
        _park.GoTo(day);
        var rules = Tournament!.EventProperties;
        var deed = rules.ActionBasedReward.Reward.Value;
        var neighbours = new NeighbouringParks("a week", _park.Game.Properties.WalkersProperties, rules);
        // The argument is the share of the week that has passed, from 0 to 1. The scores at the
        // start are kept by user id to measure the first day's gain.
        var before = neighbours.GetEntries(0f).ToDictionary(entry => entry.UserId, entry => entry.TotalScore);
        for (var date = 1; date <= 7; date++)
        {
            var after = neighbours.GetEntries(date / 7f).ToDictionary(entry => entry.UserId, entry => entry.TotalScore);
            // The gain of a single day, never negative and at most one deed above the limit. A
            // neighbour who only turned up during the week would make the lookup in before throw.
            Assert.All(after, entry => Assert.InRange(entry.Value - before[entry.Key], 0L, rules.PointsPerDay + deed));
            Assert.All(after.Values, score => Assert.Equal(0L, score % deed));
            // Between 40 and 60 neighbours must gain something on each day, so the list neither
            // stands still nor stops before the end.
            Assert.InRange(after.Count(entry => entry.Value > before[entry.Key]), 40, 60);
            before = after;
        }
    }

    [Fact]
    public void A_fine_decoration_counts_more_than_a_plain_one()
    {
        _park.GoTo("2030-02-20");
        Tournament!.UnlockEvent();
        _park.Earn(CurrencyType.Cash, 5000);
        // The tuple is built from left to right, and each Build measures only its own gain, so the
        // bush's 2 points don't count towards the arch's 12.
        Assert.Equal((2L, 12L), (Build("roundBush"), Build("hedgeArch")));

        long Build(string decoration)
        {
            var before = Tournament!.Score;
            Assert.NotNull(_park.Buy(decoration));
            return Tournament.Score - before;
        }
    }

    [Fact]
    public void Who_never_took_part_gets_nothing_and_finds_the_next_one()
    {
        _park.GoTo("2030-01-23");
        var shovels = _park.Balance.GetValue(CurrencyType.Shovel);
        // Reported without UnlockEvent, so the deed leaves the score at zero.
        _park.Game.GameStats.Deeds.Report(new Deed(DeedType.AnimalsFed));
        Assert.Equal(0L, Tournament!.Score);
        // The clock moves on to 27 January while the game stays open, and the steps give it the
        // chance to notice that the tournament has ended.
        _park.App.Device.Advance(TimeSpan.FromDays(4.0));
        _park.App.Step(0.5f, times: 5);
        Assert.Equal((shovels, null), (_park.Balance.GetValue(CurrencyType.Shovel), Tournament));
        _park.GoTo("2030-02-20");
        Assert.NotNull(Tournament);
    }

    [Fact]
    public void Whoever_leaves_the_game_open_for_weeks_finds_the_next_one()
    {
        _park.GoTo("2030-01-23");
        Tournament!.UnlockEvent();
        // The days add up: 23 January and 4 make the 27th, when the end is told, and 24 more lead
        // to 20 February, when the next tournament runs and no end is waiting.
        foreach (var (days, isTold) in ((double, bool)[])[(4.0, true), (24.0, false)])
        {
            _park.App.Device.Advance(TimeSpan.FromDays(days));
            _park.App.Step(0.5f, times: 5);
            Assert.Equal(isTold, _park.Game.PopupManager.IsPopupRequested<LeaderboardEventEndPopupRequest>());
        }

        Assert.Equal(ActionType.BuildDecorations, Tournament!.EventProperties.ActionBasedReward.ActionType);
    }

    private void Feed(int times)
    {
        // Goes straight to the statistics, so no animal or food is needed in the park.
        for (var i = 0; i < times; i++) _park.Game.GameStats.Deeds.Report(new Deed(DeedType.AnimalsFed));
    }
}
