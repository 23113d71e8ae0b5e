/*
 * Follows improvements that are paid with cash and take time, improvements for gold that end at
 * once, and the gold that shortens a construction. The constructor provides the money, and the
 * tests compare balances, levels and events before and after a step. A stand needs the windmill's
 * power before it can be improved, so the windmill is opened in the tests that improve something.
 * Stand looks the shop up at each use, which matters after ComeBackAfter, when objects held from
 * before are out of date.
 */
namespace Brambleholt.Tests.World;

public sealed class UpgradeTests : IDisposable
{
    private readonly TestPark _park = new();

    public UpgradeTests()
    {
        _park.Earn(CurrencyType.Cash, 1_000_000);
        _park.Earn(CurrencyType.Gold, 1_000);
    }

    private FacilityBuilding Stand => _park.Island.FindBuilding<FacilityBuilding>()!;

    public void Dispose() => _park.Dispose();

    [Fact]
    public void A_shop_is_closed_while_it_is_improved_and_opens_with_a_tap()
    {
        _park.Open<ProviderBuilding>("windmill");
        var module = _park.Open<FacilityBuilding>("lemonadeStand").UpgradeModule;
        var level = module.CurrentLevelProperties;
        // Both balances are noted before the start, because the cost and the keys are booked when
        // the work begins and not when it ends.
        var (cash, keys) = (Balance(CurrencyType.Cash), Balance(CurrencyType.SilverKey));
        Assert.True(module.StartUpgrade());
        // While one improvement runs, neither a second one nor the way by gold is accepted, and
        // neither may change the balances compared below.
        Assert.False(module.StartUpgrade());
        Assert.False(module.UpgradeImmediately());
        Assert.Equal((cash - level.TimedUpgradeCost.Value, keys + level.TimedUpgradeReward.Value), (Balance(CurrencyType.Cash), Balance(CurrencyType.SilverKey)));
        Assert.Equal((1, true), (_park.Game.CraneManager.OccupiedWorkerCount, Stand.IsSuspended));
        Assert.True(Stand.OnPressed());
        Assert.IsType<SpeedUpPopupRequest>(_park.Game.PopupManager.TopPopupRequest);

        // One second more than the duration puts the end surely in the past; the steps that follow
        // let the park notice it.
        _park.ComeBackAfter(TimeSpan.FromSeconds(level.UpgradeDurationSeconds + 1));
        _park.App.Step(times: 3);
        module = Stand.UpgradeModule;
        // The time is over and the worker is free, yet the level is still 0 and the shop stays
        // closed: the level and the experience come with the tap.
        Assert.Equal((UpgradeState.WaitingForUpgradeFinish, 0, 0), (module.UpgradeState, module.Level, _park.Game.CraneManager.OccupiedWorkerCount));
        Assert.True(Stand.IsSuspended);
        var xp = Balance(CurrencyType.XP);
        Assert.True(Stand.OnPressed());
        Assert.Equal((1, false, xp + level.UpgradeCompletionReward.Value), (module.Level, Stand.IsSuspended, Balance(CurrencyType.XP)));
    }

    [Fact]
    public void Gold_improves_at_once_up_to_the_last_level()
    {
        var module = _park.Open<FacilityBuilding>("lemonadeStand").UpgradeModule;
        Assert.False(module.UpgradeImmediately(), "What has no power is put to work first.");
        _park.Open<ProviderBuilding>("windmill");
        var upgrades = new List<int>();
        module.UpgradedEvent += upgrades.Add;
        long keys = 0;
        // The reward is read before the upgrade, since the current level's properties change with
        // it. The body runs once more than there are upgrades, so the sum fits the balance just
        // because the last level's entry brings no key.
        do keys += module.CurrentLevelProperties.InstantUpgradeReward.Value;
        while (module.UpgradeImmediately());

        // The second argument of Range is a count, so this is 1, 2 and so on up to MaxLevel, with
        // no level skipped or told twice.
        Assert.Equal(Enumerable.Range(1, module.MaxLevel), upgrades);
        Assert.Equal((true, false, keys), (module.IsMaxLevel, module.CanUpgrade, Balance(CurrencyType.GoldKey)));
        Assert.InRange(keys, 1, module.MaxLevel / 2);
    }

    [Fact]
    public void An_improvement_for_gold_ends_like_any_other_and_stops_nobody()
    {
        var (windmill, stand) = (_park.Open<ProviderBuilding>("windmill"), _park.Open<FacilityBuilding>("lemonadeStand"));
        var (heard, stops) = (new List<(UpgradeState, UpgradeState)>(), 0);
        windmill.UpgradeModule.UpgradeStateChangedEvent += (from, to) => heard.Add((from, to));
        // Counts the refreshes that find the stand suspended; an upgrade of the windmill that cut
        // its power even for a moment would be counted here.
        stand.SuspensionRefreshedEvent += () => stops += stand.IsSuspended ? 1 : 0;
        Assert.True(windmill.UpgradeModule.UpgradeImmediately());
        // The way by gold goes through the same waiting state as a timed upgrade, so listeners to
        // that state hear of it, but it leaves again without a tap.
        Assert.Equal([(UpgradeState.Idle, UpgradeState.WaitingForUpgradeFinish), (UpgradeState.WaitingForUpgradeFinish, UpgradeState.Idle)], heard);
        Assert.Equal(0, stops);
    }

    [Theory]
    [InlineData(2, false)]
    [InlineData(3, true)]
    public void The_last_level_is_an_honour_where_there_are_more_than_two(int levels, bool isHonour)
    {
        _park.Open<ProviderBuilding>("windmill");
        var stand = _park.Open<FacilityBuilding>("lemonadeStand");
        var game = _park.Game;
        var currencies = new CurrencyRewardLevelSanitizer(game.GameState, game.Properties.BuildingPropertiesList);
        var services = new GridTileDependencies(
            game.Properties, game.PopupManager, game.GameRoutineRunner, game.GameState, game.GameStats,
            game.GameEventSequenceManager, game.Timing, game.PurchasableBoostsManager, game.ResearchManager, game.CraneManager,
            currencies, game.HabitatObjectInfoManager,
            game.EventQuerier, new EventTimeGroupMultipliers(game.EventQuerier, game.SpeedUps), game.TutorialProgress, game.VideoAds1Manager,
            new RideStories(game.PopupManager), new LandChests(new StorageDictionary(), game.Properties.BuildingPropertiesList, game.GameState, currencies));
        // The module is built by hand to give it a shortened list of levels, and its empty storage
        // makes it begin at level 0. The stand is the one already standing under power, without
        // which the upgrades would be refused.
        var module = new UpgradeBuildingModule(
            new StorageDictionary(), [.. ((FacilityBuildingProperties)stand.BuildingProperties).LevelPropertiesList.Take(levels)], stand, services);
        while (module.UpgradeImmediately())
        {
        }

        // Levels count from 0, so two entries end at level 1 and three at level 2. Both modules
        // can go no further, but the shorter one does not call its end the maximum.
        Assert.Equal((levels - 1, isHonour, false), (module.Level, module.IsMaxLevel, module.CanUpgrade));
    }

    [Fact]
    public void Time_is_bought_while_there_is_any_left()
    {
        // Buy leaves the stand under construction, which this test needs, so it is not opened as
        // in the other tests.
        var stand = (FacilityBuilding)_park.Buy("lemonadeStand")!;
        var process = stand.ConstructionProcess!;
        // The price is noted at the start but paid half way through, so the test also holds that
        // it is the same at both moments.
        var (gold, price) = (Balance(CurrencyType.Gold), process.UpspeedCost.Value);
        _park.App.Step((float)process.Duration / 2f);
        Assert.InRange(process.CompletionPercentage, 0.49f, 0.51f);
        Assert.True(process.PaidSpeedup());
        Assert.False(process.PaidSpeedup());
        Assert.Equal((gold - price, false), (Balance(CurrencyType.Gold), process.CanSpeedup));
        _park.App.Step(times: 3);
        Assert.Equal(BuildingState.WaitingForConstructionFinish, stand.State);
        stand.FinishConstruction();
        // The first call has already paid the experience; the second finds nothing to finish and
        // must leave the balance as it is.
        var xp = Balance(CurrencyType.XP);
        stand.FinishConstruction();
        Assert.Equal(xp, Balance(CurrencyType.XP));
    }

    private long Balance(CurrencyType type) => _park.Balance.GetValue(type);
}
