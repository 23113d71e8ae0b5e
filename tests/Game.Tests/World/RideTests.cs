/*
 * Drives carousels, swings and roller coasters through a headless park and checks their stages,
 * supplies, profits and boosts. The constructor prepares a rich park with land and power, and each
 * test then opens a ride, steps the clock and taps the ride as a player would. Order matters: a
 * ride needs its first stage before it asks for supplies, and supplies before a round. Where a
 * test leaves and returns with ComeBackAfter, it looks the ride up on the island again before
 * checking its state.
 */
namespace Brambleholt.Tests.World;

public sealed class RideTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so the park, its balance and
    /// its clock are never shared between tests.
    /// </summary>
    private readonly TestPark _park = new();

    /// <summary>
    /// Clears the hurdles that are not under test: the level, the prices, the land and the power.
    /// The windmill comes before the rides, so that the lack a ride reports is its supplies and not
    /// its power.
    /// </summary>
    public RideTests()
    {
        _park.Earn(CurrencyType.XP, _park.Game.GameState.GetXpForLevel(40));
        _park.Earn(CurrencyType.Cash, 100_000_000);
        _park.Earn(CurrencyType.Gold, 1000);
        foreach (var block in _park.Island.ExpansionManager.AllExpansionBlocks.Take(30)) block.Unlock();
        _park.Open<PowerGeneratorBuilding>("windmill");
    }

    public void Dispose() => _park.Dispose();

    /// <summary>
    /// Follows one ride from an empty site to the end of its first round. Level 0 needs nothing and
    /// does not run; level 1 asks for soap, runs once it has it, and asks again when the profit is
    /// collected.
    /// </summary>
    [Fact]
    public void A_carousel_is_built_stage_by_stage_wants_soap_turns_and_asks_again()
    {
        var carousel = _park.Open<AttractionBuilding>("leafCarousel");
        Assert.Equal((false, 0L), (carousel.IsRunning, carousel.NeedsModule.RequiredNeeds));
        Assert.True(carousel.StagesModule.StartUpgrade());
        Assert.False(carousel.CanMoveToWarehouse);
        // The long step lets the timed stage run out, and the short ones give the park some frames
        // to notice it. The stage still waits for a tap, which is why OnPressed comes before the
        // check of level 1.
        _park.App.Step(seconds: 400f);
        _park.App.Step(times: 3);
        Assert.True(carousel.OnPressed());
        Assert.Equal((1, CurrencyType.Soap, BuildingLack.Supplies), (carousel.Level, carousel.NeedsModule.CurrentNeedsType, carousel.Lack));

        // Exactly the required soap is earned, so a balance of zero afterwards shows that the tap
        // took the whole amount and no more.
        _park.Earn(CurrencyType.Soap, carousel.NeedsModule.RequiredNeeds);
        Assert.True(carousel.OnPressed());
        Assert.True(carousel.IsRunning);
        Assert.Equal(0L, _park.Balance.GetValue(CurrencyType.Soap));

        _park.ComeBackAfter(TimeSpan.FromHours(2.0));
        carousel = _park.Island.FindBuildings<AttractionBuilding>().Single();
        // The appeal is read after the return and just before collecting, so that the rise can
        // only come from TryCollectProfit.
        var appeal = _park.Balance.GetValue(CurrencyType.Appeal);
        Assert.True(carousel.ProfitModule.TryCollectProfit());
        Assert.True(_park.Balance.GetValue(CurrencyType.Appeal) > appeal);
        Assert.Equal((false, BuildingLack.Supplies), (carousel.IsRunning, carousel.Lack));
    }

    /// <summary>
    /// A bought ride reaches its normal state without a tap, whether it is built at once or over
    /// time. It is still not operational then, because no stage has been opened.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nobody_has_to_open_a_building_site(bool instant)
    {
        var carousel = (AttractionBuilding)_park.Buy("leafCarousel", instant)!;
        // Five seconds beyond the construction time keep the check clear of the exact moment of
        // completion.
        if (!instant) _park.App.Step(seconds: (float)carousel.BuildingProperties.ConstructionDurationSeconds + 5f);
        _park.App.Step(times: 3);
        Assert.Equal((BuildingState.Normal, false), (carousel.State, carousel.StagesModule.IsOperational));
    }

    /// <summary>
    /// Holding parts lowers the price of a timed stage to the one in the level's properties, and
    /// starting the stage uses the parts up.
    /// </summary>
    [Fact]
    public void Parts_that_the_player_has_make_a_stage_cheaper_and_are_used_up()
    {
        var stages = _park.Open<AttractionBuilding>("leafCarousel").StagesModule;
        // Both values are read before any parts are earned, since the cost is worked out anew from
        // what the player holds.
        var (price, part) = (stages.TimedUpgradeCost.Value, stages.PartCost.Name);
        _park.Game.GameState.EarnCurrencies(new Currency(part, 7), CurrenciesEarnedReason.Quest, FlyingCurrenciesData.Default);
        Assert.True(stages.TimedUpgradeCost.Value < price);
        Assert.Equal(stages.CurrentLevelProperties.TimedUpgradeCost, stages.TimedUpgradeCost);
        Assert.True(stages.StartUpgrade());
        // Only the parts that the stage asks for are taken: if it asked for 3 of the 7, 4 would
        // remain.
        Assert.Equal(7 - stages.PartCost.Value, _park.Balance.GetValue(part));
    }

    /// <summary>
    /// Music can be bought only after the first stage. Its strength is added to the base profit, so
    /// a base of 10 and a strength of 2 would give 12, and a purchased boost for music lowers its
    /// price.
    /// </summary>
    [Fact]
    public void Music_adds_to_every_round_and_costs_less_on_a_good_day()
    {
        var swing = _park.Open<AttractionBuilding>("kiteSwing");
        var music = swing.SpecialEffects.First(effect => effect.SpecialEffectType == AttractionSpecialEffectType.Music)!;
        Assert.False(music.CanUpgrade);
        Assert.True(swing.StagesModule.UpgradeImmediately());
        var (plain, price) = (swing.ProfitModule.CurrentBaseProfit, music.TimedUpgradeCost.Value);

        // The boost is paid for in its own currency, so just that amount is earned first. The
        // result of TryPurchase is not checked directly; the lower price below is the proof.
        var idea = _park.Game.PurchasableBoostsManager.PurchasableBoosts.First(boost => boost.Properties.BoostingType == PurchasableBoostBoostingType.AttractionMusic)!;
        _park.Earn(idea.Properties.Cost.ToCurrencyType(), idea.Properties.Cost.Value);
        idea.TryPurchase();
        Assert.True(music.TimedUpgradeCost.Value < price);
        Assert.True(music.UpgradeImmediately());
        Assert.Equal(plain + music.Properties.Strength, swing.ProfitModule.CurrentBaseProfit);

        Assert.True(music.IsPlaying);
        // Switching the music off only silences it. Both the silence and the added profit have to
        // survive the return.
        music.ToggleVisibility();
        _park.ComeBackAfter(TimeSpan.FromMinutes(1.0));
        swing = _park.Island.FindBuildings<AttractionBuilding>().Single();
        // Only the music was unlocked, so the first unlocked effect is the same one as before.
        music = swing.SpecialEffects.First(effect => effect.IsUnlocked)!;
        Assert.False(music.IsPlaying);
        Assert.Equal(plain + music.Properties.Strength, swing.ProfitModule.CurrentBaseProfit);
    }

    /// <summary>
    /// When a tap could either collect profit or open finished music, the first tap must open the
    /// music.
    /// </summary>
    [Fact]
    public void Music_that_is_ready_opens_at_the_first_tap_however_full_the_till_is()
    {
        var carousel = _park.Open<AttractionBuilding>("leafCarousel");
        Assert.True(carousel.StagesModule.UpgradeImmediately());
        _park.Earn(CurrencyType.Soap, carousel.NeedsModule.RequiredNeeds);
        Assert.True(carousel.Supply());
        _park.Earn(CurrencyType.Cash, 1_000_000);
        Assert.True(carousel.SpecialEffects[0].StartUpgrade());
        // One day is long enough for both to be waiting, the profit in the till and the finished
        // music. The check below confirms that before the tap, as otherwise the test would prove
        // nothing about their order.
        _park.ComeBackAfter(TimeSpan.FromDays(1.0));
        carousel = _park.Island.FindBuildings<AttractionBuilding>().Single();
        var music = carousel.SpecialEffects[0];
        Assert.Equal((true, UpgradeState.WaitingForUpgradeFinish), (carousel.ProfitModule.HasProfitStacks, music.UpgradeState));
        carousel.OnPressed();
        Assert.True(music.IsUnlocked);
    }

    /// <summary>
    /// The last stage alone does not complete a ride. The check stands before each effect's
    /// upgrade, so it also covers the moment when a single effect is missing.
    /// </summary>
    [Fact]
    public void A_ride_is_complete_with_its_last_stage_and_all_its_music_and_shows()
    {
        var swing = _park.Open<AttractionBuilding>("kiteSwing");
        var stages = swing.StagesModule;
        while (stages.Level < stages.MaxLevel) Assert.True(stages.UpgradeImmediately());
        Assert.True(stages.HasSomethingToShow);
        // The ride is supplied first, so that no lack of soap can bring up advice of its own while
        // the loop expects none.
        _park.Earn(CurrencyType.Soap, swing.NeedsModule.RequiredNeeds);
        Assert.True(swing.Supply());
        foreach (var effect in swing.SpecialEffects)
        {
            Assert.Equal((false, null), (stages.IsComplete, GetAdvice()));
            Assert.True(effect.UpgradeImmediately());
        }

        Assert.True(stages.IsComplete);
        Assert.Contains("max_level_reached", GetAdvice()!.Text.ToString());

        BuildingAdvice? GetAdvice() => BuildingAdvice.Get(swing, _park.Game.PopupManager, _park.Game.WarehouseManager);
    }

    /// <summary>
    /// With this feature flag a ride runs without supplies at a multiplier of 1 and with them at 2.
    /// A coaster likewise gives a boost of 0.1 without supplies and 0.2 with them.
    /// </summary>
    [Fact]
    public void Where_supplies_only_cheer_up_rides_run_without_them_for_half_as_much()
    {
        // The flag is part of the park's configuration, so the test needs a park of its own and
        // repeats the preparation of the constructor.
        using var park = new TestPark("featureFlags.newPopularityLoopEnabled = true");
        park.ReachLevel(40);
        park.Earn(CurrencyType.Cash, 100_000_000);
        foreach (var block in park.Island.ExpansionManager.BlocksForSale.ToArray()) block.Unlock();
        park.Open<PowerGeneratorBuilding>("windmill");
        var swing = park.Open<AttractionBuilding>("kiteSwing");
        swing.StagesModule.OpenFirstStage();
        Assert.Equal((true, BuildingLack.None, 1m), (swing.IsRunning, swing.Lack, swing.ProfitModule.Boost!.BoostMultiplier));
        park.App.Step(seconds: (float)swing.ProfitModule.CurrentLevelProperties.ProfitIntervalSeconds + 1f, times: 2);
        Assert.True(swing.ProfitModule.HasProfitStacks);
        park.Earn(swing.NeedsModule.CurrentNeedsType, swing.NeedsModule.RequiredNeeds);
        Assert.True(swing.Supply());
        Assert.Equal(2m, swing.ProfitModule.Boost.BoostMultiplier);

        var coaster = park.Open<RollerCoasterBuilding>("brambleRacer");
        var module = coaster.BoostGenerationModule;
        coaster.StagesModule.OpenFirstStage();
        // Adds windmills only while power is what the coaster lacks; the limit of four keeps a
        // coaster that stays without power from looping forever.
        for (var i = 0; i < 4 && coaster.Lack == BuildingLack.Power; i++) park.Open<PowerGeneratorBuilding>("windmill");
        Assert.Equal((true, 0.1m), (module.TimeLeft > 0.0, module.BoostPercentage));
        // Some of the unsupplied round has to pass first. Only then does a full TimeLeft show that
        // supplies start a new round instead of raising the boost of the old one.
        park.App.Step(seconds: 60f, times: 2);
        park.Earn(coaster.NeedsModule.CurrentNeedsType, coaster.NeedsModule.RequiredNeeds);
        Assert.True(coaster.Supply());
        Assert.Equal((module.CurrentLevel.BoostDurationSeconds, 0.2m), (module.TimeLeft, module.BoostPercentage));

        // A round with supplies is followed by one without.
        park.App.Step(seconds: (float)module.CurrentLevel.BoostDurationSeconds + 1f);
        park.App.Step(times: 5);
        Assert.Equal((true, 0.1m), (module.TimeLeft > 0.0, module.BoostPercentage));
        // The round without supplies is not followed by another while the player stays; coming
        // back, even after one second, starts one.
        park.App.Step(seconds: (float)module.CurrentLevel.BoostDurationSeconds + 1f);
        park.App.Step(times: 5);
        Assert.Equal(0.0, module.TimeLeft);
        park.ComeBackAfter(TimeSpan.FromSeconds(1));
        Assert.True(park.Island.FindBuildings<RollerCoasterBuilding>().Single().BoostGenerationModule.TimeLeft > 0.0);
    }

    /// <summary>
    /// Without the flag a coaster gives nothing until it is supplied: the near stand stays at 1
    /// before that, then gets 1 plus the boost, while the stand just out of reach stays at 1.
    /// </summary>
    [Fact]
    public void A_coaster_fills_the_tills_that_it_reaches_until_its_supplies_are_used_up()
    {
        // Its reach needs more land than a new park has.
        foreach (var block in _park.Island.ExpansionManager.BlocksForSale.ToArray()) block.Unlock();
        var coaster = _park.Open<RollerCoasterBuilding>("brambleRacer");
        coaster.StagesModule.OpenFirstStage();
        for (var i = 0; i < 4 && coaster.Lack == BuildingLack.Power; i++) _park.Open<PowerGeneratorBuilding>("windmill");
        var (reach, kind) = (coaster.BoostGenerationModule.AreaOfEffect, _park.Kind<BuildingProperties>("lemonadeStand"));
        var (near, far) = (PutStand(0), PutStand(1));
        Assert.Equal(1m, near.ProfitModule.Boost!.BoostMultiplier);

        _park.Earn(coaster.NeedsModule.CurrentNeedsType, coaster.NeedsModule.RequiredNeeds);
        Assert.True(coaster.Supply());
        Assert.Equal((1m + coaster.BoostGenerationModule.BoostPercentage, 1m), (near.ProfitModule.Boost.BoostMultiplier, far.ProfitModule.Boost!.BoostMultiplier));

        _park.ComeBackAfter(TimeSpan.FromMinutes(30.0));
        Assert.True(_park.Island.FindBuildings<RollerCoasterBuilding>().Single().IsRunning);
        // Together with the 30 minutes already gone, a full duration is certain to outlast the
        // round. The old reference serves only to read that duration.
        _park.ComeBackAfter(TimeSpan.FromSeconds(coaster.BoostGenerationModule.CurrentLevel.BoostDurationSeconds));
        _park.App.Step(times: 5);
        Assert.False(_park.Island.FindBuildings<RollerCoasterBuilding>().Single().IsRunning);

        // Its last tile is the first or, further out, the one after the last that is reached.
        FacilityBuilding PutStand(int further)
        {
            // Walks along the edge of the reach until a stand fits, as roads, the coaster or the
            // other stand may be in the way.
            for (var v = reach.Index.V; v > 0; v--)
            {
                // Areas count down from their index. With a reach that starts at U 40 and a stand
                // 2 tiles wide, place is 41 and covers 41 and 40, which touches the reach; one
                // further it is 42 and covers 42 and 41, which misses it.
                var place = new GridIndex(reach.Index.U + kind.Size.U - 1 + further, v);
                if (!_park.Island.CanPlaceGridObject(new GridArea(place, kind.Size), kind.SurfaceType)) continue;
                var stand = (FacilityBuilding)_park.Island.PlaceNewBuilding(kind, place, isFlipped: false, instant: true, GridObjectObtainSource.Initial)!;
                stand.FinishConstruction();
                return stand;
            }

            throw new InvalidOperationException("There is no room at the edge of its reach.");
        }
    }
}
