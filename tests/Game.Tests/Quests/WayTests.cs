/*
 * Checks where the player is led for quests, challenges, medals and wishes. Each test brings the
 * park to a certain state, calls ShowWay, and looks at what came of it: the topmost window and
 * what it points at, a movement of the camera, or a change of island. A true result only says that
 * some way was found, so the tests of single cases look at the target as well. The broad ones walk
 * through the game data while the level rises, and name the entry that failed.
 */
namespace Brambleholt.Tests.Quests;

/// <summary>Whoever taps "Go" is taken somewhere, whatever the data ask for, as soon as it is asked.</summary>
public sealed class WayTests : IDisposable
{
    private readonly TestPark _park = new();

    private Game Game => _park.Game;

    public void Dispose() => _park.Dispose();

    [Fact]
    public void It_leads_to_what_coins_can_pay_for_before_what_costs_gold()
    {
        _park.ReachLevel(5);
        // Coins are plentiful and the loop below uses up the limit of lemonade stands, so the
        // search has to pass over them and still find a facility that is paid for in cash.
        _park.Earn(CurrencyType.Cash, 1_000_000);
        while (!Game.BuildingsManager.IsBuildingLimitReached(_park.Kind<BuildingProperties>("lemonadeStand"))) _park.Open<Building>("lemonadeStand");
        Assert.True(Game.QuestFactory.ShowWay(new QuestProperties("shop", QuestType.BuildFacility, QuestSubject.Anything)));
        var found = Game.PopupManager.OpenedPopupRequests.OfType<ShopPopupRequest>().Single().BuildingProperties!;
        Assert.Equal(CurrencyType.Cash, Game.BuildingsManager.GetConstructionCost(found).DiscountedCurrency.ToCurrencyType());
    }

    /// <summary>The first animal of the shop lives in the savanna.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1_000_000)]
    public void Whoever_wants_animals_fills_the_home_that_he_has_before_he_buys_another(long coins)
    {
        _park.ReachLevel(4);
        // The only home is in the jungle, while the first animal of the shop belongs in the
        // savanna. The suggestion must follow the home, whether there are coins for another or
        // not.
        _park.Open<HabitatBuilding>("jungleGlade");
        _park.Earn(CurrencyType.Cash, coins);
        Assert.True(Game.QuestFactory.ShowWay(QuestType.HaveTotalAnimals, QuestSubject.Anything));
        var found = Assert.IsType<ShopPopupRequest>(Game.PopupManager.TopPopupRequest).HabitatGridObjectProperties;
        Assert.Equal(HabitatBiomeType.Jungle, Assert.IsType<AnimalProperties>(found).BiomeType);
    }

    [Fact]
    public void Whoever_comes_to_an_empty_till_hears_when_the_next_coins_come()
    {
        var (empty, full) = (_park.Open<FacilityBuilding>("lemonadeStand"), _park.Open<FacilityBuilding>("lemonadeStand"));
        _park.Open<Building>("windmill");
        // Both tills are emptied first, so nothing can be collected and the answer has to be a
        // message instead of a place.
        foreach (var till in (FacilityBuilding[])[empty, full]) till.ProfitModule.TryCollectProfit();
        Assert.True(Game.QuestFactory.ShowWay(QuestType.CollectProfit, QuestSubject.Anything));
        Assert.Equal("all_is_well", Assert.IsType<GenericPopupRequest>(Game.PopupManager.TopPopupRequest).AnalyticsScreenName);

        full.ProfitModule.StackingProfitProcess.FulfillProcess();
        // Stays null if the camera is never sent anywhere, which the comparison below would show.
        GridPoint? seen = null;
        _park.Island.CameraOperator.ScrollToEvent += (place, _, _) => seen = place;
        Assert.True(Game.QuestFactory.ShowWay(QuestType.CollectProfit, QuestSubject.Anything));
        Assert.Equal((full.Area.Center, false), (seen, Game.PopupManager.IsShowingPopup));
    }

    [Fact]
    public void Whoever_wants_an_animal_without_a_home_hears_what_it_lacks()
    {
        _park.ReachLevel(4);
        Assert.True(Game.QuestFactory.ShowWay(QuestType.AddAnimal, QuestSubject.Anything));
        Assert.IsType<PurchaseAnimalPopupRequest>(Game.PopupManager.TopPopupRequest);
    }

    [Fact]
    public void Every_task_of_the_day_and_every_step_of_the_story_leads_somewhere()
    {
        // Pairs each quest with the level from which it is asked: the unlock level for daily
        // tasks, the minimum level for steps of the story. They are sorted by it because the level
        // in the loop can only rise; in any other order an early quest would be tried at too high
        // a level.
        var asked = Game.Properties.DailyQuestsProperties.All.Select(task => ((QuestProperties)task, task.UnlockLevel))
            .Concat(Game.Properties.AllStoryProperties.SelectMany(story => story.Chapters).SelectMany(chapter => chapter.Tasks)
                .SelectMany(task => task.Quests.Select(quest => ((QuestProperties)quest, task.MinimumLevel))))
            // A film is watched right there.
            .Where(one => !one.Item1.Subject.FilmReward.IsValid)
            .OrderBy(one => one.Item2).ToArray();
        Assert.All(asked, one =>
        {
            while (Game.GameState.Level < one.Item2) _park.Earn(CurrencyType.XP, 50);
            Assert.True(Game.QuestFactory.ShowWay(one.Item1), $"{one.Item1.Identifier} at level {one.Item2}");
        });
    }

    [Fact]
    public void Every_challenge_leads_somewhere_from_the_day_on_which_it_is_offered()
    {
        _park.Earn(CurrencyType.XP, Game.GameState.GetXpForLevel(Game.Properties.HUDProperties.OngoingQuestsUnlockLevel));
        // Add returns true only the first time, so each ladder is tried once, at the level on
        // which it first shows up.
        var known = new HashSet<string>();
        for (; Game.GameState.Level < 30; _park.Earn(CurrencyType.XP, Game.GameState.GetRemainingXpForLevel()))
            foreach (var ladder in Game.ChallengesManager.Quests.Where(ladder => known.Add(ladder.Identifier)))
                Assert.True(ladder.ShowWay(), $"{ladder.Identifier} at level {Game.GameState.Level}");
        // Proves that the climb came far enough to meet a late ladder; without it the loop could
        // pass after seeing hardly any.
        Assert.Contains("coasterCare", known);
    }

    [Theory]
    [InlineData("letter", typeof(NewsletterPopupRequest))]
    [InlineData("page", typeof(CommunityPopupRequest))]
    [InlineData("codes", typeof(SettingsPopupRequest))]
    [InlineData("friendGifts", typeof(FriendsPopupRequest))]
    public void What_is_done_in_a_window_is_shown_there(string ladder, Type window)
    {
        // Found by the end of its identifier, so the first match in the list counts.
        Assert.True(Game.QuestFactory.ShowWay(Game.Properties.ChallengesProperties.All.First(one => one.Identifier.EndsWith(ladder, StringComparison.Ordinal))!));
        Assert.IsType(window, Game.PopupManager.TopPopupRequest);
    }

    [Fact]
    public void Every_medal_leads_somewhere()
    {
        _park.Earn(CurrencyType.XP, Game.GameState.GetXpForLevel(10));
        Assert.All(Game.JournalManager.Medals.Where(static medal => medal.CanShowWay), static medal => Assert.True(medal.ShowWay(), medal.Properties.Identifier));
    }

    [Fact]
    public void Every_wish_leads_somewhere()
    {
        _park.Earn(CurrencyType.Cash, 1_000_000);
        // Goes round the three places, thirty turns for each, and earns a little XP every time, so
        // the wishes are met at many levels.
        for (var i = 0; i < 90; i++)
        {
            var wish = Game.WishManager.Places[i % 3].Wish!;
            Assert.True(wish.Current!.ShowWay(), $"{wish.Identifier} at level {Game.GameState.Level}");
            // Works on a copy, so that collecting a goal can't disturb the loop over the list.
            foreach (var goal in wish.Goals.ToArray())
            {
                goal.Achieve();
                goal.Collect();
            }

            _park.Earn(CurrencyType.XP, 40);
        }
    }

    [Fact]
    public void Nobody_is_led_to_a_stored_thing_for_which_there_is_no_home()
    {
        var wanted = new QuestSubject { HabitatObjectType = HabitatObjectType.Decoration };
        _park.Open<HabitatBuilding>("savannaMeadow");
        // The only home is in the savanna, so a stored thing for the mountains fits nowhere and
        // the way must lead to the shop. Once one for the savanna is stored too, it leads to the
        // warehouse.
        Store(HabitatBiomeType.Mountains);
        Assert.True(Game.QuestFactory.ShowWay(QuestType.AddHabitatObject, wanted));
        var shop = Assert.IsType<ShopPopupRequest>(Game.PopupManager.TopPopupRequest);
        Assert.True(shop.HabitatGridObjectProperties!.FitsBiome(HabitatBiomeType.Savanna));

        Store(HabitatBiomeType.Savanna);
        Assert.True(Game.QuestFactory.ShowWay(QuestType.AddHabitatObject, wanted));
        Assert.IsType<WarehousePopupRequest>(Game.PopupManager.TopPopupRequest);

        // Takes the first shop object of the wanted type that belongs to exactly this biome, and
        // puts it in the warehouse as if it came from a chest.
        void Store(HabitatBiomeType biome) => Game.WarehouseManager.AddHabitatObject(
            Game.Properties.HabitatGridObjectPropertiesList.GetFirstShopHabitatObject(thing => thing.ObjectType == wanted.HabitatObjectType && thing.BiomeType == biome)!,
            WarehouseSource.Chest,
            GridObjectObtainSource.Chest,
            showAddedAnimationPling: false);
    }

    [Fact]
    public void What_the_open_island_lacks_is_found_on_another()
    {
        foreach (var road in _park.Island.Roads) road.TrashSpawnerModule.SpawnTrash();
        Game.IslandsManager.UnlockIsland(IslandId.Island02, instant: true);
        var bay = Game.IslandsManager.GetIsland(IslandId.Island02)!;
        // Leaves nothing to buy on the second island. The list is copied because unlocking changes
        // the very property that the filter reads.
        foreach (var block in bay.ExpansionManager.AllExpansionBlocks.Where(static block => !block.IsUnlocked).ToArray()) block.Unlock();
        foreach (var quest in (QuestType[])[QuestType.CleanPark, QuestType.BuyExpansions])
        {
            // Opened again for each quest, since the one before has led back to the first island.
            Game.IslandsManager.OpenIsland(bay.IslandId);
            Assert.True(Game.QuestFactory.ShowWay(quest));
            Assert.Same(_park.Island, Game.IslandsManager.CurrentIsland);
        }
    }
}
