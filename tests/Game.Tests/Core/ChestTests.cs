/*
 * Plays chests through a whole test park: what the generator puts in, how keys and free chests
 * open them, and how rewards are paid. Buying or opening a chest puts a ChestPopupRequest among
 * the opened popups, and the tests take its rewards from there and hand them to ConsumeRewards.
 * Several tests call ComeBackAfter between these steps to see what outlasts an absence. Each test
 * has a park of its own, which Dispose ends.
 */
namespace Brambleholt.Tests.Core;

public sealed class ChestTests : IDisposable
{
    private readonly TestPark _park = new();

    public void Dispose() => _park.Dispose();

    /// <summary>
    /// Looked up through the park at each use, so it belongs to whatever game the park holds at
    /// that moment.
    /// </summary>
    private ChestManager Chests => _park.Game.ChestManager;

    /// <summary>
    /// A lazy query: each use looks at the popups that are open then, so a result must be taken out
    /// with First or Single to be kept.
    /// </summary>
    private IEnumerable<ChestRewards> Open => _park.Game.PopupManager.OpenedPopupRequests.OfType<ChestPopupRequest>().Select(request => request.Rewards);

    /// <summary>Nobody pays for an empty place, and nobody learns of it from the log.</summary>
    [Fact]
    public void Every_chest_gives_something_of_its_choice_at_every_level()
    {
        var game = _park.Game;
        var generator = new ChestGenerator(game.ChestCandidates, game.IslandsManager, game.WarehouseManager);
        // The levels tried are 5, 10, 15 and so on. The first pass starts at level 1 and earns 4
        // more, later ones add 5 at the end of the pass.
        for (; game.GameState.Level <= game.GameState.MaxLevel - 5; _park.Earn(CurrencyType.LevelUp, 5))
        {
            if (game.GameState.Level == 1) _park.Earn(CurrencyType.LevelUp, 4);
            foreach (var chest in game.Properties.ChestManagerProperties.AllChestProperties)
            {
                for (var i = 0; i < 200; i++)
                {
                    var rewards = generator.GenerateChest(chest);
                    Assert.True(rewards.Reward.DistinctRewardCount >= 2, $"{chest.ChestType} at level {game.GameState.Level}: {rewards.Reward}");
                    // A paid chest may lack a grand prize only if its first reward option lists
                    // something else. If that option holds nothing but grand prizes, one must come
                    // out.
                    if (ChestManager.PaidChestTypes.Contains(chest.ChestType))
                        Assert.True(rewards.GrandPrize is not null || chest.RewardOptions[0].Rewards.Any(item => item.HighlightType != RewardHighlightType.GrandPrize));
                    Assert.Equal(chest.HasBonusReward, !rewards.BonusReward.IsEmpty);
                }
            }
        }

        // Looked at after all the draws, since a problem that is only logged would not fail the
        // assertions above.
        Assert.Empty(_park.App.Errors);
    }

    [Fact]
    public void What_is_in_an_opened_chest_stays_in_it_even_if_the_game_is_killed()
    {
        _park.ReachLevel(10);
        var chest = Chests.GetChest(ChestType.Golden)!;
        _park.Earn(CurrencyType.GoldKey, chest.Properties.Cost.Value);
        // Saving first clears the urgency, so that the true further down can come only from the
        // purchase.
        _park.Model.StorageController.Save(SaveContext.AutoSave);
        Assert.False(_park.Model.StorageController.IsSaveUrgent);
        Assert.True(Chests.BuyChestWithKeys(chest));
        Assert.True(_park.Model.StorageController.IsSaveUrgent);
    }

    [Fact]
    public void Legendary_cards_follow_their_animal()
    {
        var game = _park.Game;
        // 29 levels on top of the first make level 30.
        _park.Earn(CurrencyType.LevelUp, 29);
        var generator = new ChestGenerator(game.ChestCandidates, game.IslandsManager, game.WarehouseManager);
        var seen = 0;
        for (var i = 0; i < 300; i++)
        {
            var reward = generator.GenerateChest(Chests.GetChest(ChestType.Diamond)!.Properties).Reward;
            bool IsLegendary(Currency currency) => game.Properties.FindEntityCurrency(currency.Name)?.Rarity == Rarity.Legendary;
            // Draws without both an animal and a legendary card say nothing about the rule and are
            // skipped. A search that finds no card also fails the IsValid pattern.
            if (reward.Animals.FirstReward is not { } animal
                || reward.Currencies.Rewards.Find(IsLegendary) is not { IsValid: true } cards) continue;
            Assert.Equal(animal.SpeciesProperties.Card.BaseKey, cards.Name);
            seen++;
        }

        // Without this the test would pass even if the loop had skipped all 300 draws.
        Assert.True(seen > 10);
    }

    [Fact]
    public void What_may_be_in_a_chest_is_listed_by_worth_and_kind()
    {
        var properties = _park.Game.Properties.ChestManagerProperties;
        foreach (var chest in properties.AllChestProperties)
        {
            // Handed over in reverse, so that an order already present in the data cannot pass for
            // sorting. Highlighted items are left out of the comparison.
            var items = properties.Sort(chest.AllRewards.Reverse()).Where(static item => item.HighlightType == RewardHighlightType.Default).ToList();
            // OrderByDescending is stable, so the lists are equal exactly when rarity never rises
            // from one item to the next. The loop below then checks the order of kinds within one
            // rarity.
            Assert.Equal(items.OrderByDescending(static item => item.Rarity), items);
            foreach (var (_, same) in items.GroupBy(static item => item.Rarity))
                Assert.Equal(same.AsEnumerable().OrderBy(static item => GetPlace(item)), same);
        }

        static int GetPlace(RewardItemProperties item) => item switch
        {
            SpeciesRewardItemProperties => 0,
            HabitatObjectRewardItemProperties => 1,
            BuildingRewardItemProperties => 2,
            EntityCurrencyRewardItemProperties => 3,
            _ => 4,
        };
    }

    [Fact]
    public void A_festivals_points_are_in_chests_while_it_lasts()
    {
        _park.Earn(CurrencyType.LevelUp, 4);
        var (game, silver) = (_park.Game, Chests.GetChest(ChestType.Silver)!);
        Assert.Null(game.ChestCandidates.FindEventBonus(silver.Properties));
        _park.BeginFestival("featherFlight");
        Assert.Equal(CurrencyType.ParkFestivalEventPoint, game.ChestCandidates.FindEventBonus(silver.Properties)!.CurrencyType);
        _park.Earn(CurrencyType.SilverKey, 10);
        // Both chests are bought while the festival runs. The first is consumed at once, the
        // second is left for after its end.
        for (var i = 0; i < 2; i++) Chests.BuyChestWithKeys(silver);
        var first = Open.First();
        Assert.Equal(1L, first.Reward.Currencies.Rewards.GetValue(CurrencyType.ParkFestivalEventPoint));
        var before = Points();
        Chests.ConsumeRewards(first);
        Assert.True(Points() > before);

        // The other one is opened when it is over.
        _park.ComeBackAfter(TimeSpan.FromDays(30));
        // The greeting is closed first, then waiting popups are brought up one by one until the
        // chest appears. If TellNext has nothing more to show, the assertion ends the loop.
        _park.CloseGreeting();
        while (!Open.Any()) Assert.True(_park.Game.PopupManager.TellNext());
        var late = Open.Single();
        Assert.True(late.Reward.Currencies.Rewards.GetValue(CurrencyType.ParkFestivalEventPoint) > 0);
        // The points are still in the chest after the festival, so they are dropped before the
        // rest is consumed.
        Chests.DropEventCurrencies(late);
        Assert.Equal(0L, late.Reward.Currencies.Rewards.GetValue(CurrencyType.ParkFestivalEventPoint));
        Chests.ConsumeRewards(late);
        Assert.Empty(_park.App.Errors);

        long Points() => _park.Balance.GetValue(CurrencyType.ParkFestivalEventPoint);
    }

    [Fact]
    public void At_level_5_a_first_chest_waits_and_then_one_every_four_hours()
    {
        Assert.Equal((false, 0), (Chests.CanOpenChest(ChestType.Free), Chests.TotalOpenableChests));
        _park.Earn(CurrencyType.LevelUp, 4);
        Assert.True(Chests.CanOpenChest(ChestType.Free));
        Chests.TryOpenFreeChest();
        // The second call must change nothing: Single below fails if two chests are open.
        Chests.TryOpenFreeChest();
        Assert.Equal(ChestType.Free, Open.Single().ChestType);
        Assert.False(Chests.CanOpenChest(ChestType.Free));
        // Five seconds short of four hours the chest is still shut. The six one-second steps that
        // follow reach 14,401 seconds.
        _park.ComeBackAfter(TimeSpan.FromSeconds(14_400 - 5));
        Assert.False(Chests.CanOpenChest(ChestType.Free));
        _park.App.Step(1f, 6);
        Assert.True(Chests.CanOpenChest(ChestType.Free));
    }

    [Fact]
    public void A_chest_comes_back_until_it_is_collected_and_pays_once()
    {
        _park.Earn(CurrencyType.LevelUp, 4);
        _park.Earn(CurrencyType.SilverKey, 5);
        var chest = Chests.GetChest(ChestType.Silver)!;
        Assert.True(Chests.CanOpenChest(ChestType.Silver));
        Assert.True(Chests.BuyChestWithKeys(chest));
        Assert.False(Chests.BuyChestWithKeys(chest));
        // Kept as text, so that the contents can be compared with those of the request that is
        // found after coming back.
        var before = Open.Single().Reward.ToString();

        _park.ComeBackAfter(TimeSpan.FromMinutes(1));
        Assert.True(_park.Game.PopupManager.TellNext());
        var rewards = Open.Single();
        Assert.Equal(before, rewards.Reward.ToString());
        var cash = _park.Balance.GetValue(CurrencyType.Cash);
        Chests.ConsumeRewards(rewards);
        // Consumed twice on purpose: the cash may grow by the chest's amount just once.
        Chests.ConsumeRewards(rewards);
        Assert.Equal(rewards.Reward.Currencies.Rewards.GetValue(CurrencyType.Cash), _park.Balance.GetValue(CurrencyType.Cash) - cash);
        _park.ComeBackAfter(TimeSpan.FromMinutes(1));
        Assert.False(_park.Game.PopupManager.TellNext());
        Assert.Empty(Open);
    }

    [Fact]
    public void The_bonus_belongs_to_the_chest_when_its_film_has_ended()
    {
        _park.Earn(CurrencyType.LevelUp, 4);
        _park.App.Step(1f, 20);
        Chests.TryOpenFreeChest();
        var rewards = Open.Single();
        Chests.GiveBonusRewardWithVideo(rewards, _ => { });
        // A film that is left early gives no bonus but does not use up the chance, as the second
        // try shows.
        EndFilm(isWatched: false);
        Assert.False(rewards.BonusRewardGiven);
        _park.App.Step(1f, 40);
        Chests.GiveBonusRewardWithVideo(rewards, _ => { });
        EndFilm(isWatched: true);
        Assert.True(rewards.BonusRewardGiven);

        _park.ComeBackAfter(TimeSpan.FromMinutes(1));
        Assert.True(_park.Game.PopupManager.TellNext());
        Assert.True(Open.Single().BonusRewardGiven);
    }

    /// <summary>
    /// Needs exactly one open film, or Single throws. The popup is closed before End reports
    /// whether the film was watched.
    /// </summary>
    private void EndFilm(bool isWatched)
    {
        var film = _park.Game.PopupManager.OpenedPopupRequests.OfType<FilmPopupRequest>().Single();
        _park.Game.PopupManager.ClosePopup(film);
        film.End(isWatched);
    }
}
