namespace Brambleholt.Tests.Events;

public sealed class FestivalTests : IDisposable
{
    private readonly TestPark _park = new();

    private MilestonesEvent Festival => _park.Game.EventDirector.GetEvent<MilestonesEvent>()!;

    public void Dispose() => _park.Dispose();

    [Fact]
    public void Whatever_is_done_in_the_park_leads_to_gifts_that_are_given_once()
    {
        _park.BeginFestival("featherFlight");
        for (var i = 0; i < 200 && !Festival.Milestones[1].IsReached; i++) _park.Game.GameStats.Deeds.Report(new Deed(DeedType.RoadCleaned));
        Assert.True(Festival.Milestones[1].IsReached);
        Assert.Equal(2, Festival.CollectableAmount);

        var shovels = Shovels;
        Festival.Collect(Festival.Milestones[0].FreeReward);
        Festival.Collect(Festival.Milestones[0].FreeReward);
        Assert.Equal((shovels + 2, 1), (Shovels, Festival.CollectableAmount));

        var points = Festival.Points;
        _park.ComeBackAfter(TimeSpan.FromHours(1));
        Assert.Equal((points, 1), (Festival.Points, Festival.CollectableAmount));
        Festival.Collect(Festival.Milestones[0].FreeReward);
        Assert.Equal(shovels + 2, Shovels);
    }

    [Fact]
    public void What_was_reached_is_paid_at_the_next_start_when_the_festival_ended_meanwhile()
    {
        _park.BeginFestival("featherFlight");
        Earn(12);
        var shovels = Shovels;
        _park.ComeBackAfter(TimeSpan.FromDays(20));
        Assert.Equal(shovels + 2, Shovels);
        _park.ComeBackAfter(TimeSpan.FromHours(1));
        Assert.Equal(shovels + 2, Shovels);
    }

    [Fact]
    public void The_pass_brings_the_prize_animals_and_costs_less_at_the_end()
    {
        _park.BeginFestival("savannaSafari");
        Earn(400);
        Assert.False(Festival.CanEarnEventCurrency);
        Assert.Equal(11, Festival.CollectableAmount);
        Assert.Equal(30, Festival.GoldPassCost.Value);
        _park.Game.GameState.EarnCurrencies(new Currency(CurrencyType.WildlifeToken, 15), CurrenciesEarnedReason.Quest, FlyingCurrenciesData.Default);
        Assert.False(Festival.TryBuyGoldPass());
        _park.Game.PopupManager.CloseAllPopups(instant: true);

        var animals = StoredAnimals;
        Festival.TryExpireEvent();
        Assert.True(Festival.TryBuyGoldPass());
        Assert.Equal((animals + 2, 0), (StoredAnimals, Festival.CollectableAmount));
        Assert.Equal(
            [LeaderboardMedalType.Silver, LeaderboardMedalType.Gold],
            _park.Game.JournalManager.Entries.Where(entry => entry.Properties.Type == AchievementType.CompleteMilestonesEvent).Select(entry => entry.Medal));
    }

    [Fact]
    public void The_last_gift_can_be_bought_when_time_is_up_and_so_can_a_part_of_the_way()
    {
        _park.BeginFestival("featherFlight");
        Earn(20);
        var next = Festival.NextMilestone!;
        Assert.Equal(2, next.SkipCost.Value);
        _park.Game.GameState.EarnCurrencies(Currency.GoldCurrency(100), CurrenciesEarnedReason.Quest, FlyingCurrenciesData.Default);
        Assert.True(Festival.TrySkip(next));
        Assert.Equal(25, Festival.Points);

        Festival.TryExpireEvent();
        var gems = _park.Game.GameState.Balance.GetValue(CurrencyType.PurpleGem);
        Assert.True(Festival.TryBuyNextMilestone());
        Assert.Equal((45, gems + 2), (Festival.Points, _park.Game.GameState.Balance.GetValue(CurrencyType.PurpleGem)));
    }

    [Theory]
    [InlineData("dig")]
    [InlineData("loveSeason")]
    [InlineData("holidaySeason")]
    public void Every_kind_of_festival_has_its_own_purse_that_goes_with_it(string look)
    {
        _park.BeginFestival(look);
        Earn(5);
        var festival = Festival;
        Assert.Equal(5, festival.Points);
        festival.Cancel();
        Assert.Equal(0, _park.Game.GameState.Balance.GetValue(festival.Kind.Points));
    }

    private long Shovels => _park.Game.GameState.Balance.GetValue(CurrencyType.Shovel);

    private int StoredAnimals => _park.Game.WarehouseManager.HabitatObjectSlots.Count();

    private void Earn(long points) =>
        _park.Game.GameState.EarnCurrencies(new Currency(Festival.Kind.Points, points), Festival.EarnedReason, FlyingCurrenciesData.Default);
}
