namespace Brambleholt.Tests.Events;

public sealed class TournamentTests : IDisposable
{
    private readonly TestPark _park = new();

    public void Dispose() => _park.Dispose();

    private LeaderboardEvent? Tournament => _park.Game.EventDirector.GetActiveEvent<LeaderboardEvent>();

    [Theory]
    [InlineData(0, LeaderboardLeagueType.Bronze)]
    [InlineData(60, LeaderboardLeagueType.Silver)]
    [InlineData(170, LeaderboardLeagueType.Gold)]
    [InlineData(400, LeaderboardLeagueType.Diamond)]
    public void The_place_on_the_list_is_the_place_that_is_paid_also_when_nobody_plays_at_the_end(int meals, LeaderboardLeagueType expected)
    {
        // A week in January, about feeding.
        _park.GoTo("2030-01-20");
        Tournament!.UnlockEvent();
        for (var i = 0; i < meals; i++) _park.Game.GameStats.Deeds.Report(new Deed(DeedType.AnimalsFed));

        _park.GoTo("2030-01-22 23:59");
        var place = Tournament!.GetLeaderboard().First(entry => entry.UserId == LeaderboardEvent.MyUserId)!.Rank;
        var league = Tournament.EventProperties.GetLeague(place);
        Assert.Equal(expected, league.LeagueType);

        var shovels = _park.Balance.GetValue(CurrencyType.Shovel);
        _park.GoTo("2030-01-23 00:10");
        var won = league.Rewards.Currencies.Rewards.Single(currency => currency.ToCurrencyType() == CurrencyType.Shovel).Value;
        Assert.Equal((shovels + won, null), (_park.Balance.GetValue(CurrencyType.Shovel), Tournament));
        _park.GoTo("2030-01-23 00:20");
        Assert.Equal(shovels + won, _park.Balance.GetValue(CurrencyType.Shovel));

        _park.GoTo("2030-02-17");
        Assert.Equal((ActionType.BuildDecorations, 0L), (Tournament!.EventProperties.ActionBasedReward.ActionType, Tournament.Score));
    }

    [Fact]
    public void Who_never_took_part_gets_nothing_and_finds_the_next_one()
    {
        _park.GoTo("2030-01-20");
        var shovels = _park.Balance.GetValue(CurrencyType.Shovel);
        _park.Game.GameStats.Deeds.Report(new Deed(DeedType.AnimalsFed));
        Assert.Equal(0L, Tournament!.Score);
        _park.App.Device.Advance(TimeSpan.FromDays(4.0));
        _park.App.Step(0.5f, times: 5);
        Assert.Equal((shovels, null), (_park.Balance.GetValue(CurrencyType.Shovel), Tournament));
        _park.GoTo("2030-02-17");
        Assert.NotNull(Tournament);
    }
}
