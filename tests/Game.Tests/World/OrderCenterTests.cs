/*
 * Follows orders of the supply barn from payment to collection, and the boosts that shorten them
 * or raise profits. The constructor prepares a park at level 10 with money, a windmill for power
 * and the barn. Tests start an order through Barn.OrdersModule, let time pass either with App.Step
 * while the game runs or with ComeBackAfter while the player is away, and compare balances. Barn,
 * Soap and Amount look things up on each use, because a park that was loaded again has other
 * objects.
 */
namespace Brambleholt.Tests.World;

public sealed class OrderCenterTests : IDisposable
{
    private readonly TestPark _park = new();

    public OrderCenterTests()
    {
        // The level comes first: soap can be ordered in these tests at player level 10 and
        // building level 0.
        _park.Earn(CurrencyType.XP, _park.Game.GameState.GetXpForLevel(10));
        _park.Earn(CurrencyType.Cash, 1_000_000);
        _park.Earn(CurrencyType.Gold, 100);
        _park.Earn(CurrencyType.PurpleGem, 10);
        // An order stands still without power, so the tests that wait for one depend on this
        // windmill.
        _park.Open<PowerGeneratorBuilding>("windmill");
        _park.Open<OrderCenterBuilding>("supplyBarn");
    }

    private OrderCenterBuilding Barn => _park.Island.FindBuildings<OrderCenterBuilding>().Single();

    /// <summary>
    /// Takes the first option whose first product is soap. Its price, duration and yield are read
    /// from the game's data, so the tests don't repeat those numbers.
    /// </summary>
    private OrderCenterBuildingOrderProperties Soap => Barn.OrdersModule.Options.First(option => option.ToCurrencies[0].IsMatchingName(CurrencyType.Soap))!;

    private long Amount(CurrencyType type) => _park.Balance.GetValue(type);

    public void Dispose() => _park.Dispose();

    [Fact]
    public void An_order_is_paid_once_comes_in_its_time_and_is_taken_in_with_a_tap()
    {
        var cash = Amount(CurrencyType.Cash);
        Assert.True(Barn.OrdersModule.TryStartOrder(Soap));
        Assert.False(Barn.OrdersModule.TryStartOrder(Soap));
        // Compared after the second attempt, so it also shows that the refused start took no
        // money.
        Assert.Equal(cash - Soap.FromCurrencies[0].Value, Amount(CurrencyType.Cash));
        // A press before the time is over has nothing to hand out.
        Assert.False(Barn.OrdersModule.OnPressed());

        // Whoever is away for longer finds it there, once.
        _park.ComeBackAfter(TimeSpan.FromSeconds(Soap.OrderDurationSeconds + 1.0));
        Assert.True(Barn.OnPressed());
        Assert.Equal(Soap.ToCurrencies[0].Value, Amount(CurrencyType.Soap));
        // Leaving and returning once more shows that the collected order was not saved as still
        // waiting, which would pay it out twice.
        _park.ComeBackAfter(TimeSpan.FromSeconds(1.0));
        Assert.Null(Barn.OrdersModule.CurrentOrder);
        Assert.Equal(Soap.ToCurrencies[0].Value, Amount(CurrencyType.Soap));
    }

    [Fact]
    public void Every_way_to_its_orders_ends_there()
    {
        var popups = _park.Game.PopupManager;
        // Clears what the setup may have left open, because the test reads the topmost popup.
        popups.CloseAllPopups(instant: true);
        Assert.True(Barn.OnPressed());
        Assert.IsType<OrderCenterPopupRequest>(popups.TopPopupRequest);
        // The press has put the orders on top of the building's own popup, so closing them
        // uncovers that one.
        popups.ClosePopup(popups.TopPopupRequest, instant: true);
        Assert.IsType<BuildingPopupRequest>(popups.TopPopupRequest);
        BuildingAdvice.Get(Barn, popups, _park.Game.WarehouseManager)!.Help!();
        Assert.IsType<OrderCenterPopupRequest>(popups.TopPopupRequest);
    }

    [Fact]
    public void It_can_still_be_hurried_after_a_restart_and_stays_hurried()
    {
        Barn.OrdersModule.TryStartOrder(Soap);
        _park.ComeBackAfter(TimeSpan.FromSeconds(1.0));
        var gold = Amount(CurrencyType.Gold);
        Assert.True(Barn.OrdersModule.CurrentOrder!.TrySpeedUp());
        Assert.Equal(gold - Soap.SpeedUpCost.Value, Amount(CurrencyType.Gold));
        // No time passes here, so the order can be collected only because the speed-up itself was
        // saved.
        _park.ComeBackAfter(TimeSpan.Zero);
        Assert.True(Barn.OrdersModule.TryCollectOrder());
    }

    [Fact]
    public void Where_the_data_say_so_a_film_brings_it_at_once_so_many_times_a_day()
    {
        // An option of its own, outside Barn.OrdersModule.Options, whose numbers the test can rely
        // on: 100 cash for 2 soap in 600 seconds, with one film a day.
        var option = new OrderCenterBuildingOrderProperties(PropertiesFileParser.ParsePropertyFileFormat("""
            soap.playerUnlockLevel = 1
            soap.buildingUnlockLevel = 0
            soap.fromCurrencies = [Cash,100]
            soap.toCurrencies = [Soap,2]
            soap.orderDurationSeconds = 600
            soap.film.type = orderCenterInstantOrderVideoOption
            soap.film.dailyLimit = 1
            """).GetPropertyDictionary("soap"));
        _park.App.Step(times: 5);
        Assert.False(Barn.OrdersModule.IsFilmOffered(Soap));
        var cash = Amount(CurrencyType.Cash);
        // The broken-off film comes first: it must bring no order and must not use up the single
        // film of the day, or the second round would not be offered one.
        foreach (var isWatched in (ReadOnlySpan<bool>)[false, true])
        {
            Assert.True(Barn.OrdersModule.IsFilmOffered(option));
            Barn.OrdersModule.WatchFilmForOrder(option);
            _park.EndFilm(isWatched);
            // Collected right after the film, although the order would take 600 seconds.
            Assert.Equal(isWatched, Barn.OrdersModule.TryCollectOrder());
            _park.App.Step(60f);
        }

        // The film saves the wait and not the price. 100 cash were paid once, so the round without
        // a full film cost nothing.
        Assert.Equal((cash - 100, 2), (Amount(CurrencyType.Cash), Amount(CurrencyType.Soap)));
        _park.ComeBackAfter(TimeSpan.FromSeconds(1.0));
        _park.App.Step(1f, 5);
        // The used film still counts after loading; a day later the offer is back.
        Assert.False(Barn.OrdersModule.IsFilmOffered(option));
        _park.ComeBackAfter(TimeSpan.FromDays(1.0));
        _park.App.Step(1f, 5);
        Assert.True(Barn.OrdersModule.IsFilmOffered(option));
    }

    [Fact]
    public void What_is_locked_is_not_ordered_and_without_power_nothing_comes()
    {
        // The player is at level 10, so the building's level is what locks this option.
        var locked = Barn.OrdersModule.Options.First(static option => option is { BuildingUnlockLevel: > 0, PlayerUnlockLevel: <= 10 })!;
        Assert.Equal(OrderOptionState.BuildingLevelLocked, Barn.OrdersModule.GetState(locked));
        Assert.False(Barn.OrdersModule.TryStartOrder(locked));

        Barn.OrdersModule.TryStartOrder(Soap);
        var mill = _park.Island.FindBuildings<PowerGeneratorBuilding>().Single();
        mill.TryMoveToWarehouse(_park.Game.WarehouseManager);
        // One step passes before the time is noted, so that what still runs off in it isn't taken
        // for progress without power. In the 60 seconds that follow, at most half a second may be
        // lost.
        _park.App.Step();
        var left = Barn.OrdersModule.CurrentOrder!.TimeLeft;
        _park.App.Step(seconds: 60f);
        Assert.Equal(left, Barn.OrdersModule.CurrentOrder.TimeLeft, 0.5);
    }

    [Fact]
    public void A_larger_load_takes_the_place_of_the_smaller_one()
    {
        Assert.Equal([10L], GetLoads());
        _park.ReachLevel(28);
        Barn.OrdersModule.SetBuildingLevel(1);
        Assert.Equal([25L], GetLoads());
        Barn.OrdersModule.SetBuildingLevel(2);
        Assert.Equal([60L], GetLoads());

        // Keeps the loads of options that bring soap. A single number in the result means that the
        // larger option has replaced the smaller one and isn't listed beside it.
        long[] GetLoads() => [.. Barn.OrdersModule.Offered.Select(static option => option.ToCurrencies.GetValue(CurrencyType.Soap)).Where(static load => load > 0)];
    }

    [Fact]
    public void A_good_idea_halves_the_wait_until_its_time_is_over()
    {
        var laboratory = _park.Open<BoostLaboratoryBuilding>("brightIdeasLab");
        var shop = laboratory.BoostShopModule;
        var soapy = shop.PurchasableBoosts.First(boost => boost.Properties.BoostingType == PurchasableBoostBoostingType.ProduceSoap)!;
        // Started before the boost is bought, so the boost has to hurry an order that is already
        // running.
        Barn.OrdersModule.TryStartOrder(Soap);
        Assert.True(shop.BoostSlots[0].TryPurchaseBoost(soapy));
        // The slot is taken now. The gems are compared further down and show that this attempt was
        // not charged.
        Assert.False(shop.BoostSlots[0].TryPurchaseBoost(soapy));
        Assert.False(laboratory.CanMoveToWarehouse);
        // Half the duration and one second to spare: an order of 600 seconds has to be ready after
        // 301.
        _park.App.Step(seconds: (float)Soap.OrderDurationSeconds / 2f + 1f);
        Assert.True(Barn.OrdersModule.CurrentOrder!.CanCollect);
        Assert.Equal(10 - soapy.Properties.Cost.Value, Amount(CurrencyType.PurpleGem));

        _park.ComeBackAfter(TimeSpan.FromMinutes(10.0));
        Assert.True(_park.Game.PurchasableBoostsManager.IsActive(PurchasableBoostBoostingType.ProduceSoap));
        // Adds the boost's full duration to the ten minutes already gone, so its end falls into
        // the absence. The steps after it give the game time to notice.
        _park.ComeBackAfter(TimeSpan.FromSeconds(soapy.Properties.DurationSeconds));
        _park.App.Step(times: 5);
        Assert.False(_park.Game.PurchasableBoostsManager.IsActive(PurchasableBoostBoostingType.ProduceSoap));
        // Finds the laboratory again, since the variable from before the absence belongs to the
        // earlier park.
        Assert.All(_park.Island.FindBuildings<BoostLaboratoryBuilding>().Single().BoostShopModule.BoostSlots.Take(1), slot => Assert.True(slot.IsFree));
    }

    [Fact]
    public void What_has_just_become_affordable_is_told_once_while_there_is_a_place_for_it()
    {
        var shop = _park.Open<BoostLaboratoryBuilding>("brightIdeasLab").BoostShopModule;
        var rare = shop.PurchasableBoosts.First(static boost => boost.Properties.Rarity == PurchasableBoostRarityType.Rare)!.Properties.Cost;
        var (none, enough) = (new Currencies(), (new Currencies(rare) + new Currencies(new Currency(CurrencyType.PurpleGem, 10)))!);
        var told = shop.FindJustAffordable(none, enough)!;
        Assert.Equal(PurchasableBoostRarityType.Rare, told.Properties.Rarity);
        // Both balances already cover the boost, so nothing has just become affordable.
        Assert.Null(shop.FindJustAffordable(enough, enough + enough));

        var common = shop.PurchasableBoosts.First(static boost => boost.Properties.Rarity == PurchasableBoostRarityType.Common)!;
        // With the slots filled, the same jump in money that was told above is kept quiet, because
        // there is no place for a boost.
        foreach (var slot in shop.BoostSlots.Where(static slot => slot.IsFree).ToArray()) Assert.True(slot.TryPurchaseBoost(common));
        Assert.Null(shop.FindJustAffordable(none, enough));
    }

    [Fact]
    public void Ideas_about_money_fill_the_gate_open_every_till_at_once_and_lower_prices()
    {
        FacilityBuilding[] shops = [_park.Open<FacilityBuilding>("lemonadeStand"), _park.Open<FacilityBuilding>("appleCart")];
        _park.App.Step(seconds: 600f);
        _park.App.Step();
        var gate = _park.Game.IslandsManager.ZooEntranceProfitModule;
        // Taken before the boost, as the amount that has to grow by half; the tolerance of 1.0
        // allows for rounding.
        var plain = gate.AvailableProfit.Value;
        Start(PurchasableBoostBoostingType.EntranceProfit);
        Assert.Equal(plain * 1.5, gate.AvailableProfit.Value, 1.0);

        Start(PurchasableBoostBoostingType.FacilityProfit);
        Assert.All(shops, shop => Assert.True(shop.ProfitModule.HasProfitStacks));
        // One shop is emptied by hand, and the boost empties the other along with it.
        shops[0].ProfitModule.TryCollectProfit();
        Assert.All(shops, shop => Assert.False(shop.ProfitModule.HasProfitStacks));

        var cup = _park.Game.Properties.BuildingPropertiesList.GetBuildingProperties("silverCup")!;
        Assert.Equal(0f, _park.Game.BuildingsManager.GetConstructionCost(cup).DiscountPercentage);
        Start(PurchasableBoostBoostingType.BuildRareDecorations);
        Assert.Equal(0.3f, _park.Game.BuildingsManager.GetConstructionCost(cup).DiscountPercentage);

        void Start(PurchasableBoostBoostingType type)
        {
            var boost = _park.Game.PurchasableBoostsManager.PurchasableBoosts.First(boost => boost.Properties.BoostingType == type)!;
            // Earns exactly the price, in the currency of the price, and buys from the manager
            // directly, so no laboratory with a free slot is needed.
            _park.Earn(boost.Properties.Cost.ToCurrencyType(), boost.Properties.Cost.Value);
            Assert.True(boost.TryPurchase());
        }
    }

    [Fact]
    public void Its_power_is_counted_once_also_after_the_park_was_loaded()
    {
        Assert.Equal(1, CountPowered());
        _park.ComeBackAfter(TimeSpan.FromMinutes(1));
        Assert.Equal(1, CountPowered());
        // The count has to fall with the windmill. Had loading counted the barn a second time, the
        // check before this would show 2.
        _park.Island.FindBuilding<PowerGeneratorBuilding>()!.TryMoveToWarehouse(_park.Game.WarehouseManager);
        Assert.Equal(0, CountPowered());

        long CountPowered() => _park.Game.GameStats.AllBuildingStats.GetBuildingProvidedWithPowerCountPropertyBaseKey("supplyBarn").Value;
    }
}
