/*
 * Plays a park through building, earning, buying land, hiring cranes, reaching another island and
 * saving, and checks what the player has afterwards. Tests act through the park's managers or
 * press objects as a player would, and read popups from the top of the popup manager. Where time
 * passes with the game closed, ComeBackAfter brings up the park again, so buildings, blocks and
 * islands have to be looked up anew afterwards by type, coordinates or id. BuyAllLand serves the
 * tests that need an island bought out, and Unwritable the one about a failing save.
 */
namespace Brambleholt.Tests.World;

public sealed class IslandTests : IDisposable
{
    private readonly TestPark _park = new();

    public void Dispose() => _park.Dispose();

    [Fact]
    public void A_new_park_has_paths_a_gate_and_wild_land_around()
    {
        var island = _park.Island;
        Assert.True(island.IsUnlocked);
        Assert.NotEmpty(island.Roads);
        Assert.NotNull(island.FindBuilding<ZooEntranceBuilding>());
        Assert.DoesNotContain(_park.App.Entries, entry => entry.Text.StartsWith("Could not build"));
        Assert.True(island.ExpansionManager.TotalAvailableIndices > 100);
        Assert.True(island.ExpansionManager.HasExpansionsLeft);
        Assert.All(island.ExpansionManager.BlocksForSale, block => Assert.NotNull(block.BuySign));
        // Scenery may reach over tiles that belong to no block: the pattern is false for null, so
        // only unlocked land is ruled out.
        Assert.All(island.Wilderness, scenery => Assert.DoesNotContain(
            scenery.Area.Indices, tile => island.ExpansionManager.GetBlockForIndex(tile) is { IsUnlocked: true }));
        Assert.Equal([IslandId.Island01], _park.Game.IslandsManager.Islands.Where(other => other.IsUnlocked).Select(other => other.IslandId));
    }

    /// <summary>It would push out what the player has built there since.</summary>
    [Fact]
    public void Nothing_that_is_planted_at_each_start_stands_on_land_that_can_be_bought()
    {
        foreach (var island in _park.Game.IslandsManager.Islands)
        {
            // Holds only the land that was bought, not what was open from the start, where these
            // buildings may well stand.
            var bought = BuyAllLand(island).SelectMany(static block => block.AvailableIndices).ToHashSet();
            // The setup knows only place and key, so the size comes from the building's
            // properties.
            Assert.All(island.IslandSetup.SpecialBuildings, special => Assert.DoesNotContain(
                new GridArea(special.Index, _park.Game.Properties.BuildingPropertiesList.GetGridTileProperties(special.BaseKey)!.Size).Indices, bought.Contains));
        }
    }

    /// <summary>Some squares touch no other, and never come up for sale.</summary>
    [Fact]
    public void Who_has_bought_all_land_is_asked_for_no_more()
    {
        // Checked before buying as well, or a property that is true from the start would pass.
        Assert.False(_park.Game.IslandsManager.HasUnlockedAllExpansions);
        foreach (var island in _park.Game.IslandsManager.Islands) BuyAllLand(island);
        Assert.True(_park.Game.IslandsManager.HasUnlockedAllExpansions);
        Assert.False(_park.Game.QuestFactory.Opportunities.CanStart(new QuestProperties("land", QuestType.BuyExpansions), minimum: 1, out _));
    }

    [Fact]
    public void A_park_looks_the_same_when_the_player_comes_back()
    {
        _park.Buy("roundBush");
        // New signs and chests come up all around, where something grows.
        foreach (var block in _park.Island.ExpansionManager.BlocksForSale.ToArray()) block.Unlock();
        // One step lets the park settle after the land was opened, before it is described.
        _park.App.Step();
        var before = Describe();
        _park.ComeBackAfter(TimeSpan.FromHours(3));
        Assert.Equal(before, Describe());

        // Reads the park anew at each call, so the second call describes the one that was loaded.
        // Sorting makes the order of loading irrelevant.
        string[] Describe() =>
        [
            .. _park.Island.Buildings.Concat(_park.Island.Wilderness).Select(tile => $"{tile.BaseKey} {tile.Area} {tile.IsFlipped}")
                .Concat(_park.Island.Roads.Select(road => $"{road.RoadType} {road.Area.Index}")).Order(StringComparer.Ordinal),
        ];
    }

    [Fact]
    public void A_park_is_called_what_its_player_calls_it_and_until_then_follows_the_language()
    {
        try
        {
            Speak(LanguageType.German);
            Assert.Equal("Mein Park", _park.Game.IslandsManager.ZooName);
            // Saved and loaded while the name is German: had the default been stored as the
            // player's choice, it would not turn English below.
            _park.ComeBackAfter(TimeSpan.FromMinutes(1));
            Speak(LanguageType.English);
            Assert.Equal("My Park", _park.Game.IslandsManager.ZooName);

            _park.Game.IslandsManager.SetZooName("Otterwood");
            _park.ComeBackAfter(TimeSpan.FromMinutes(1));
            Speak(LanguageType.German);
            Assert.Equal("Otterwood", _park.Game.IslandsManager.ZooName);
            // A blank name is ignored, and the earlier one stays.
            _park.Game.IslandsManager.SetZooName(" ");
            Assert.Equal("Otterwood", _park.Game.IslandsManager.ZooName);
        }
        finally
        {
            // The language is shared by the whole process, so it is reset even when a check fails;
            // otherwise later tests would run in German.
            Localization.Reset();
        }

        static void Speak(LanguageType language) => Localization.SetCulture(language);
    }

    [Fact]
    public void A_shop_is_built_opened_and_earns_while_the_player_is_away()
    {
        _park.Earn(CurrencyType.Cash, 100_000);
        var shop = (FacilityBuilding)_park.Buy("lemonadeStand")!;
        Assert.Equal(BuildingState.Constructing, shop.State);
        Assert.Equal(1, _park.Game.CraneManager.OccupiedWorkerCount);
        Assert.True(shop.RoadModule!.HasRoad);

        // One second more than the building time, so that construction ends during the absence.
        _park.ComeBackAfter(TimeSpan.FromSeconds(shop.BuildingProperties.ConstructionDurationSeconds + 1));
        _park.App.Step(times: 3);
        shop = _park.Island.FindBuilding<FacilityBuilding>()!;
        // The crane is free as soon as the time is over, but the shop opens only when the player
        // presses it.
        Assert.Equal((BuildingState.WaitingForConstructionFinish, 0), (shop.State, _park.Game.CraneManager.OccupiedWorkerCount));
        Assert.True(shop.OnPressed());
        Assert.Equal(BuildingState.Normal, shop.State);
        // Without power the stand would not earn during the two days that follow.
        _park.Open<ProviderBuilding>("windmill");

        _park.ComeBackAfter(TimeSpan.FromDays(2));
        shop = _park.Island.FindBuilding<FacilityBuilding>()!;
        Assert.True(shop.ProfitModule.IsFull);
        // Read after the return and just before the press, so that the difference is the till
        // alone.
        var before = _park.Balance.GetValue(CurrencyType.Cash);
        Assert.True(shop.OnPressed());
        var till = shop.ProfitModule.CurrentLevelProperties;
        // A full till pays all its stacks at once: with 10 coins a stack and 5 stacks, that would
        // be 50.
        Assert.Equal(till.ProfitPerStack.GetValue(CurrencyType.Cash) * till.ProfitMaxStacks, _park.Balance.GetValue(CurrencyType.Cash) - before);
    }

    [Fact]
    public void A_shop_stands_still_without_a_road()
    {
        _park.Earn(CurrencyType.Cash, 100_000);
        var shop = _park.Open<FacilityBuilding>("lemonadeStand");
        _park.Open<ProviderBuilding>("windmill");
        Assert.False(shop.IsSuspended);
        // Copied first, because destroying a road changes the list that is walked through.
        foreach (var road in _park.Island.Roads.ToArray()) road.Destroy();
        Assert.True(shop.IsSuspended);
        _park.App.Step(3600f);
        Assert.False(shop.ProfitModule.HasProfitStacks);
        // One tile of path beside the stand is enough to end the suspension. Only the road module
        // is asked here, not the shop as a whole.
        _park.Island.AddRoad(new GridIndex(shop.Area.Index.U + 1, shop.Area.Index.V), RoadType.Path);
        Assert.False(shop.RoadModule!.IsSuspended);
    }

    [Fact]
    public void Who_cannot_pay_gets_nothing()
    {
        // Spends exactly what is there, so the balance is zero whatever a new park starts with.
        _park.Game.GameState.SpendCurrencies(Currency.CashCurrency(_park.Balance.GetValue(CurrencyType.Cash)), CurrenciesSpentReason.CashBuilding, deed: null);
        Assert.Null(_park.Buy("lemonadeStand"));
        Assert.Null(_park.Island.FindBuilding<FacilityBuilding>());
    }

    [Fact]
    public void Without_a_free_crane_the_player_is_asked_to_hire_one()
    {
        _park.Earn(CurrencyType.Cash, 100_000);
        _park.Earn(CurrencyType.Gold, 100);
        // Each stand under construction keeps one crane busy, so after the loop none is free.
        for (var i = 0; i < _park.Game.CraneManager.TotalWorkerCount; i++) Assert.NotNull(_park.Buy("lemonadeStand"));
        Assert.Null(_park.Buy("lemonadeStand"));
        var question = Assert.IsType<CraneHireBuyPopupRequest>(_park.Game.PopupManager.TopPopupRequest);
        // The popup carries the interrupted purchase as OnSuccess; hiring runs it, so the stand
        // need not be bought again.
        _park.Game.CraneManager.TryHireCrane(question.OnSuccess);
        // Three stands are the two from the loop and the one refused at first. The hired crane is
        // busy with it, so none is free.
        Assert.Equal((0, 3), (_park.Game.CraneManager.AvailableWorkerCount, _park.Island.FindBuildings<FacilityBuilding>().Count()));
    }

    [Fact]
    public void Nobody_pays_for_a_place_that_was_taken_while_he_hired_a_crane()
    {
        _park.Earn(CurrencyType.Cash, 100_000);
        _park.Earn(CurrencyType.Gold, 100);
        for (var i = 0; i < _park.Game.CraneManager.TotalWorkerCount; i++) _park.Buy("lemonadeStand");
        var kind = _park.Kind<BuildingProperties>("windmill");
        var place = new PlacementSearch(_park.Island, kind).Find(_park.Island.Roads[0].Area.Index);
        var built = new List<Building?>();
        // Called directly, since the test needs a place of its own choosing and the callback that
        // reports the outcome.
        _park.Island.BuyBuilding(kind, place, false, kind.GetConstructionCost(0), instant: false, GridObjectObtainSource.ShopPurchase, built.Add);
        var question = Assert.IsType<CraneHireBuyPopupRequest>(_park.Game.PopupManager.TopPopupRequest);
        // Takes the place while the question is still open, so the purchase resumed by hiring
        // finds it occupied.
        _park.Island.AddRoad(place, RoadType.Path);
        var cash = _park.Balance.GetValue(CurrencyType.Cash);
        _park.Game.CraneManager.TryHireCrane(question.OnSuccess);
        // The callback must come exactly once even on failure, with null for the building.
        Assert.Null(Assert.Single(built));
        Assert.Equal(cash, _park.Balance.GetValue(CurrencyType.Cash));
    }

    [Fact]
    public void Land_is_bought_cleared_and_taken_over()
    {
        _park.Earn(CurrencyType.Cash, 1_000_000);
        _park.Earn(CurrencyType.Shovel, 100);
        // 64 tiles are a whole block of 8 by 8, with none of them unavailable.
        var land = _park.Island.ExpansionManager.BlocksForSale.First(block => block.AvailableIndices.Count == 64);
        // Coordinates and prices are kept, because the block is looked up again after the absence
        // and its waiting time is needed for it.
        var (key, price) = ((land.U, land.V), land.Prices);
        Assert.Equal(0, price.CashPrice.CurrentCurrency.Value % 500);
        land.TryUnlock(new Currencies(price.CashPrice.CurrentCurrency), instant: false);
        Assert.Equal(ExpansionBlockUnlockState.Unlocking, land.State);

        _park.ComeBackAfter(TimeSpan.FromSeconds(price.UnlockTimeSeconds + 1));
        land = _park.Island.ExpansionManager.GetBlock(key.U, key.V)!;
        Assert.Equal(ExpansionBlockUnlockState.WaitingToFinish, land.State);
        // The scenery stays after the time is over, and goes only when the player presses the
        // sign.
        Assert.Contains(_park.Island.Wilderness, scenery => land.Area.IsOverlapping(scenery.Area));
        Assert.True(land.BuySign!.OnPressed());
        Assert.True(land.IsUnlocked);
        Assert.Null(land.BuySign);
        Assert.DoesNotContain(_park.Island.Wilderness, scenery => land.Area.IsOverlapping(scenery.Area));
        // Taking over land puts its neighbour up for sale. Where there is no neighbour the value
        // is null, which passes too.
        Assert.NotEqual(ExpansionBlockUnlockState.Locked, _park.Island.ExpansionManager.GetBlock(key.U, key.V - 1)?.State);
    }

    [Fact]
    public void Whoever_needs_room_hears_of_his_land_that_is_being_cleared_and_gets_it_as_soon_as_it_is()
    {
        _park.Earn(CurrencyType.Cash, 1_000_000);
        _park.Earn(CurrencyType.Shovel, 100);
        var home = _park.Kind<BuildingProperties>("savannaMeadow");
        var land = _park.Island.ExpansionManager.BlocksForSale.First(block => block.AvailableIndices.Count == 64);
        var (u, v) = (land.U, land.V);
        // Fills the open land with habitats until no further one fits. The check is made anew for
        // each tile, as every placement takes room from the next.
        foreach (var tile in _park.Island.ExpansionManager.AllExpansionBlocks.Where(static block => block.IsUnlocked).SelectMany(static block => block.Area.Indices).ToArray())
            if (_park.Island.CanPlaceGridObject(new GridArea(tile, home.Size), home.SurfaceType))
                _park.Island.PlaceNewBuilding(home, tile, isFlipped: false, instant: true, GridObjectObtainSource.Initial);
        land.TryUnlock(new Currencies(land.Prices.CashPrice.CurrentCurrency), instant: false);
        Buy();
        // While the land is still being cleared, the player is offered to speed it up, and the
        // popup knows which building waits for it.
        Assert.Same(home, Assert.IsType<SpeedUpPopupRequest>(_park.Game.PopupManager.TopPopupRequest).WaitingBuilding);

        _park.ComeBackAfter(TimeSpan.FromSeconds(land.Prices.UnlockTimeSeconds + 1));
        // The time is over, but nobody has taken the land over, so there is no room yet. The
        // purchase itself does that, and goes on to the confirmation.
        Assert.False(_park.Island.HasRoomFor(home));
        Buy();
        Assert.True(_park.Island.ExpansionManager.GetBlock(u, v)!.IsUnlocked);
        Assert.IsType<BuildConfirmPopupRequest>(_park.Game.PopupManager.TopPopupRequest);

        // Goes through the park at each call, so that it reaches the present game after the player
        // has come back.
        void Buy() => _park.Game.IslandsManager.TryPurchaseBuilding(
            home, home.GetConstructionCost(0), instant: false, GridObjectObtainSource.ShopPurchase, () => home.GetConstructionCost(0));
    }

    [Fact]
    public void Whoever_wants_a_large_home_is_offered_the_land_that_makes_room_for_it_soonest()
    {
        var (home, tree, land) = (_park.Kind<BuildingProperties>("savannaKingdom"), _park.Kind<BuildingProperties>("cherryTree"), _park.Island.ExpansionManager);
        // Rows of trees with lanes between them, so that guests reach all the land.
        foreach (var tile in land.AllExpansionBlocks.Where(static block => block.IsUnlocked).SelectMany(static block => block.Area.Indices).ToArray())
            if (tile.U % 4 != 0 && _park.Island.CanPlaceGridObject(new GridArea(tile, tree.Size), tree.SurfaceType))
                _park.Island.PlaceNewBuilding(tree, tile, isFlipped: false, instant: true, GridObjectObtainSource.Initial);
        // Fixed before any land is opened, so that each round searches from the same point.
        var place = land.BlocksForSale.First().Center;
        // Four blocks at most may be needed. Each round asks again, since the best block depends
        // on what has been opened so far.
        for (var bought = 0; bought < 4 && !_park.Island.HasRoomFor(home); bought++)
        {
            land.GetClosestExpansionBlock(place, home)!.Unlock();
            _park.App.Step(0.5f, 4);
            // Chests on the new land would take up the room that is being measured.
            foreach (var chest in _park.Island.FindBuildings<ExpansionChest>().ToArray()) chest.Destroy();
        }

        Assert.True(_park.Island.HasRoomFor(home));
    }

    [Fact]
    public void A_chest_offers_no_land_that_is_paid_for()
    {
        _park.Earn(CurrencyType.Cash, 1_000_000);
        _park.Earn(CurrencyType.Shovel, 100);
        var land = _park.Island.ExpansionManager.AllExpansionBlocks.First(static block => block is { IsUnlocked: false, ShouldContainChest: true });
        // Opens all other land, so that the chest has no block left to offer but its own.
        foreach (var neighbour in _park.Island.ExpansionManager.AllExpansionBlocks.Where(block => block != land && !block.IsUnlocked).ToArray()) neighbour.Unlock();
        var (u, v) = (land.U, land.V);
        Assert.True(land.Chest!.OnPressed());
        Assert.IsType<GenericPopupRequest>(_park.Game.PopupManager.TopPopupRequest);
        _park.Game.PopupManager.CloseAllPopups();
        // Once the land is paid for, the same chest offers to speed up the clearing instead.
        land.TryUnlock(new Currencies(land.Prices.CashPrice.CurrentCurrency), instant: false);
        Assert.True(land.Chest.OnPressed());
        Assert.IsType<SpeedUpPopupRequest>(_park.Game.PopupManager.TopPopupRequest);

        _park.ComeBackAfter(TimeSpan.FromSeconds(land.Prices.UnlockTimeSeconds + 1));
        land = _park.Island.ExpansionManager.GetBlock(u, v)!;
        // After the waiting time the chest works like the sign: pressing it takes the land over.
        Assert.True(land.Chest!.OnPressed());
        Assert.True(land.IsUnlocked);
    }

    [Fact]
    public void Nobody_pays_twice_for_land_that_he_got_by_hiring_a_crane()
    {
        _park.Earn(CurrencyType.Cash, 1_000_000);
        _park.Earn(CurrencyType.Gold, 100);
        // Keeps all cranes busy, so that unlocking the land has to ask for another.
        for (var i = 0; i < _park.Game.CraneManager.TotalWorkerCount; i++) _park.Buy("lemonadeStand");
        var land = _park.Island.ExpansionManager.BlocksForSale.First();
        land.TryUnlock(new Currencies(land.Prices.CashPrice.CurrentCurrency), instant: false);
        var question = Assert.IsType<CraneHireBuyPopupRequest>(_park.Game.PopupManager.TopPopupRequest);
        _park.Game.CraneManager.TryHireCrane(question.OnSuccess);
        Assert.Equal(ExpansionBlockUnlockState.Unlocking, land.State);
        var cash = _park.Balance.GetValue(CurrencyType.Cash);
        // Answers the same question a second time. The land is already being cleared, so no cash
        // may go; the balance was read between the two answers.
        _park.Game.CraneManager.TryHireCrane(question.OnSuccess);
        Assert.Equal(cash, _park.Balance.GetValue(CurrencyType.Cash));
    }

    /// <summary>
    /// At full share each count is worth 5 gold around a base of 25: 25 - 3 * 5 = 10 and 25 + 2 * 5
    /// = 35. Half the share gives 15, not 12.5, so the price is rounded.
    /// </summary>
    [Theory]
    [InlineData(1.0, 0, 25)]
    [InlineData(1.0, -3, 10)]
    [InlineData(1.0, 2, 35)]
    [InlineData(0.5, 0, 15)]
    public void Land_costs_more_gold_after_gold_was_spent_on_it(double share, int counter, long gold)
    {
        // Sets the counter directly in the storage that the manager reads, so no land has to be
        // bought. An attribute cannot hold a decimal, hence the cast of share below.
        var node = new StorageDictionary();
        node.Set("GoldCostCounter", counter);
        var properties = _park.Game.Properties;
        var requirements = new ExpansionRequirementManager(node, properties.AllExpansionProperties, properties.FeatureFlagProperties);
        Assert.Equal(gold, ExpansionPrices.Calculate(requirements, properties, new EventQuerier(), (decimal)share).GoldPrice.BaseCurrency.Value);
    }

    /// <summary>Its price in coins is the least there is, and stays for a while.</summary>
    [Fact]
    public void Land_costs_as_much_gold_after_other_land_was_bought_with_coins()
    {
        _park.Earn(CurrencyType.Cash, 1_000_000);
        var land = _park.Island.ExpansionManager.BlocksForSale.ToArray();
        var gold = land[0].Prices.GoldPrice.BaseCurrency;
        // Buys the three blocks at 1 to 3 and never land[0], whose price is watched. They are
        // opened instantly, so no crane is held up, and a rise would show after any of them.
        foreach (var other in land[1..4])
        {
            Assert.True(other.StartUnlocking(new Currencies(other.Prices.CashPrice.CurrentCurrency), instant: true));
            Assert.Equal(gold, land[0].Prices.GoldPrice.BaseCurrency);
        }
    }

    [Fact]
    public void An_island_is_reached_after_its_time_even_while_the_game_is_closed()
    {
        var island = _park.Game.IslandsManager.GetIsland(IslandId.Island02)!;
        // The money a new park has is not enough, so the start must be refused before it is
        // earned.
        Assert.False(island.TryStartUnlocking(new Currencies(island.IslandProperties.CashCost), instant: false));
        _park.Earn(CurrencyType.Cash, island.IslandProperties.CashCost.Value);
        Assert.True(island.TryStartUnlocking(new Currencies(island.IslandProperties.CashCost), instant: false));
        Assert.True(island.UnlockInProgress);

        // He hears of it when he has seen his park: the first time he leaves before.
        foreach (var absence in (double[])[island.IslandProperties.UnlockTimeSeconds + 1, 60.0])
        {
            // The first absence covers the journey, the second is a short one. After neither may
            // the news come up by itself once the greeting is closed.
            _park.ComeBackAfter(TimeSpan.FromSeconds(absence));
            _park.App.Step(times: 3);
            _park.CloseGreeting();
            Assert.False(_park.Game.PopupManager.IsShowingPopup);
        }

        island = _park.Game.IslandsManager.GetIsland(IslandId.Island02)!;
        Assert.Equal((true, false), (island.IsUnlocked, island.UnlockInProgress));
        Assert.NotEmpty(island.Wilderness);
        // Other news may be waiting before this one, so popups are closed and the next one called
        // up until it appears. TellNext answers false when nothing is left, which ends the test
        // instead of looping on.
        while (_park.Game.PopupManager.TopPopupRequest is not GenericPopupRequest { AnalyticsScreenName: "island_is_reached" })
        {
            _park.Game.PopupManager.CloseAllOpenPopups(instant: true);
            Assert.True(_park.Game.PopupManager.TellNext());
        }

        ((GenericPopupRequest)_park.Game.PopupManager.TopPopupRequest).GreenButton!.Action!();
        // The button of the news takes the player to the new island.
        Assert.Equal(island, _park.Game.IslandsManager.CurrentIsland);
        _park.ComeBackAfter(TimeSpan.FromDays(1));
        // The news is told once; after another day it is not waiting again, and the game opens on
        // the island visited last.
        Assert.False(_park.Game.PopupManager.IsPopupRequested<GenericPopupRequest>(static request => request.AnalyticsScreenName == "island_is_reached"));
        Assert.Equal(IslandId.Island02, _park.Game.IslandsManager.CurrentIsland?.IslandId);
    }

    [Fact]
    public void The_plaza_tells_when_its_doors_open_and_the_harbour_leads_to_the_map()
    {
        // A lookup, because a key may occur more than once; Single also checks that there is just
        // one visitor center and one harbour.
        var plaza = _park.Island.FindBuildings<ZooEntrancePlazaBuilding>().ToLookup(building => building.BaseKey);
        var popups = _park.Game.PopupManager;
        Assert.True(plaza["visitorCenter"].Single().OnPressed());
        Assert.IsType<GenericPopupRequest>(popups.TopPopupRequest);
        popups.CloseAllPopups(instant: true);
        Assert.True(plaza["harbour"].Single().OnPressed());
        Assert.IsType<WorldMapPopupRequest>(popups.TopPopupRequest);

        // At level 10 the same building opens its own popup instead of the message.
        _park.Earn(CurrencyType.XP, _park.Game.GameState.GetXpForLevel(10));
        popups.CloseAllPopups(instant: true);
        Assert.True(plaza["visitorCenter"].Single().OnPressed());
        Assert.IsType<VisitorCenterPopupRequest>(popups.TopPopupRequest);
        // The fountain has nothing to open, so its press is reported as not handled.
        Assert.False(plaza["plazaFountain"].First().OnPressed());
    }

    [Fact]
    public void A_building_that_cannot_write_itself_is_there_again_and_so_is_all_else()
    {
        _park.Buy("lemonadeStand", instant: true);
        var stand = _park.Island.FindBuilding<FacilityBuilding>()!;
        _park.Island.IsometricGrid.RemoveGridObject(stand);
        // Takes the place of the stand on the grid and shares its storage, so what it writes
        // before failing ends up in the stand's own data.
        _park.Island.IsometricGrid.AddGridObject(new Unwritable(stand));
        // Earned just before the save: finding it again shows that one failing building does not
        // stop the rest from being saved.
        _park.Earn(CurrencyType.Cash, 77);
        _park.Model.StorageController.Save(SaveContext.AutoSave);
        Assert.Single(_park.App.TakeErrors());
        // A second model starts from what was just saved, while the first one is kept to compare
        // with.
        var again = new Model().StartGame();
        Assert.Equal(stand.Area, again.IslandsManager.GetIsland(IslandId.Island01)!.FindBuilding<FacilityBuilding>()!.Area);
        Assert.Equal(_park.Balance.GetValue(CurrencyType.Cash), again.GameState.Balance.GetValue(CurrencyType.Cash));
    }

    [Fact]
    public void A_building_that_cannot_be_read_is_made_anew_and_all_else_is_as_it_was()
    {
        _park.Buy("lemonadeStand", instant: true);
        _park.Buy("roundBush");
        var stand = _park.Island.FindBuilding<FacilityBuilding>()!;
        // Spoils the stand's data while the save is under way, so the fault shows only when it is
        // read.
        _park.Model.StorageController.SerializeEvent += _ => stand.Storage.InternalDictionary["Mirrored"] = "nonsense";
        _park.Model.StorageController.Save(SaveContext.AutoSave);
        var again = new Model().StartGame().IslandsManager.GetIsland(IslandId.Island01)!;
        // Asked after loading, so it covers both the save and the reading: exactly one error in
        // all.
        Assert.Single(_park.App.TakeErrors());
        Assert.Equal(stand.Area, again.FindBuilding<FacilityBuilding>()!.Area);
        Assert.Equal(_park.Island.Buildings.Count, again.Buildings.Count);
    }

    /// <summary>
    /// Works in rounds, because opening blocks puts their neighbours up for sale. Each round is
    /// noted before it is unlocked, since the list changes then; the result leaves out land that
    /// was open from the start.
    /// </summary>
    private List<ExpansionBlock> BuyAllLand(Island island)
    {
        var bought = new List<ExpansionBlock>();
        _park.Game.IslandsManager.UnlockIsland(island.IslandId, instant: true);
        while (island.ExpansionManager.HasExpansionsLeft)
        {
            bought.AddRange(island.ExpansionManager.BlocksForSale);
            foreach (var block in island.ExpansionManager.BlocksForSale.ToArray()) block.Unlock();
        }

        return bought;
    }

    private sealed class Unwritable(GridTile tile) : GridTile(tile.Storage, tile.Properties, tile.Area.Index)
    {
        public override StorageDictionary Serialize()
        {
            // Writes before it throws, so that the save meets a storage that is already changed
            // and not merely an error.
            Storage.Set("Mirrored", "nonsense");
            throw new InvalidOperationException("Out of ink.");
        }
    }
}
