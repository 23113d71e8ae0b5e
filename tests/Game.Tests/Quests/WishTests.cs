/*
 * Checks the wishes that visitors send as letters: which ones are chosen, how they count, what
 * they pay, what they say and where they lead. The manager keeps a few places, each with a wish
 * and a voice. Once the goals of a wish are achieved and collected, its place gets the next one,
 * so tests loop over Fulfil to see many of them. Other tests skip the manager and ask WishKinds
 * for the counter, voice or way of a kind. ComeBackAfter shows what is kept when the player
 * returns, and the properties below then read from the new game.
 */
namespace Brambleholt.Tests.Quests;

public sealed class WishTests : IDisposable
{
    private readonly TestPark _park = new();

    private WishManager Manager => _park.Game.WishManager;

    /// <summary>
    /// Names the place and not a fixed wish: after a gift is collected it returns the successor.
    /// Whatever is needed from the old one has to be kept beforehand.
    /// </summary>
    private Wish First => Manager.Places[0].Wish!;

    public void Dispose() => _park.Dispose();

    [Fact]
    public void A_new_park_has_three_wishes_that_can_be_done()
    {
        Assert.Equal(3, Manager.Wishes.Count());
        Assert.All(Manager.Wishes, wish => Assert.Equal(QuestState.InProgress, wish.State));
        // Type and subject are compared together, so two wishes may share a kind as long as they
        // are about different things.
        Assert.Equal(3, Manager.Wishes.Select(wish => (wish.Goals[0].Type, wish.Goals[0].Properties.Subject)).Distinct().Count());
    }

    [Fact]
    public void The_first_steps_come_one_after_the_other_and_each_gift_is_paid_once()
    {
        _park.Earn(CurrencyType.Cash, 100_000);
        // The first home of the shop and a resident fulfil the first step, and the wish for the
        // hut takes its place.
        _park.Open<HabitatBuilding>(_park.Game.Properties.BuildingPropertiesList.GetBuildings(GridObjectAvailability.Shop, BuildingType.Habitat).First().BaseKey);
        MoveIn();
        Assert.EndsWith("keepersHut", First.Identifier);
        _park.Open<Building>("keepersHut");
        Assert.Equal((QuestState.Achieved, 1), (First.State, Manager.GiftCount));

        _park.ComeBackAfter(TimeSpan.FromMinutes(5));
        Assert.Equal(QuestState.Achieved, First.State);
        // All three are read before collecting, because afterwards First is already the next wish
        // and the balance has changed.
        var (goal, gift, before) = (First.Current!, First.Current!.Reward.Currencies.Rewards, _park.Balance.GetValue(CurrencyType.Cash));
        Assert.True(goal.Collect());
        Assert.False(goal.Collect());
        Assert.Equal(before + gift.GetValue(CurrencyType.Cash), _park.Balance.GetValue(CurrencyType.Cash));
        Assert.EndsWith("firstMeal", First.Identifier);
        _park.ComeBackAfter(TimeSpan.FromMinutes(5));
        Assert.EndsWith("firstMeal", First.Identifier);
    }

    [Fact]
    public void Whoever_has_done_a_step_already_finds_its_gift_at_once()
    {
        _park.Earn(CurrencyType.Cash, 100_000);
        // The hut stands before anybody asks for it. When home and resident complete the step
        // before, the wish for the hut appears already achieved, with its gift waiting.
        _park.Open<Building>("keepersHut");
        _park.Open<HabitatBuilding>(_park.Game.Properties.BuildingPropertiesList.GetBuildings(GridObjectAvailability.Shop, BuildingType.Habitat).First().BaseKey);
        MoveIn();
        Assert.Equal(QuestState.Achieved, First.State);
    }

    [Fact]
    public void Nobody_praises_an_old_hand_for_his_first_hut()
    {
        _park.Earn(CurrencyType.Cash, 100_000);
        // The same buildings as in the test above, but at level 12 the step for the hut is passed
        // over without a gift, and the first meal is next.
        _park.ReachLevel(12);
        _park.Open<Building>("keepersHut");
        _park.Open<HabitatBuilding>("savannaMeadow");
        MoveIn();
        Assert.EndsWith("firstMeal", First.Identifier);
    }

    [Fact]
    public void Wishes_never_run_out()
    {
        _park.Earn(CurrencyType.XP, 100_000);
        for (var i = 0; i < 60; i++)
        {
            var place = Manager.Places[i % 3];
            Assert.NotNull(place.Wish);
            // A new wish must leave something to do; one that the park already fulfils would show
            // up here as achieved.
            Assert.True(place.Wish.State == QuestState.InProgress, place.Wish.Identifier);
            Assert.False(place.Wish.Goals[0].Reward.IsEmpty);
            Fulfil(place.Wish);
        }
    }

    /// <summary>The rules invent wishes of their own, which the next first step may ask for as well.</summary>
    [Fact]
    public void Nobody_wishes_for_the_same_thing_twice_at_a_time()
    {
        _park.Earn(CurrencyType.Cash, 1_000_000);
        _park.Open<HabitatBuilding>("savannaMeadow");
        MoveIn();
        for (var i = 0; i < 40; i++)
        {
            var goals = Manager.Wishes.SelectMany(wish => wish.Goals).ToArray();
            // A goal always matches itself, so exactly one match means that no other goal of the
            // same type has an overlapping subject.
            Assert.All(goals, goal => Assert.Single(goals, other => other.Type == goal.Type && other.Properties.Subject.Overlaps(goal.Properties.Subject)));
            Assert.All(Manager.Places, place => Assert.NotNull(place.Wish));
            // Only the first place moves on while the other two keep their wishes, so each
            // newcomer has to avoid what is already being asked.
            Fulfil(First);
        }
    }

    [Fact]
    public void Coins_from_the_gate_count_for_whoever_wishes_to_see_some_collected()
    {
        var game = _park.Game;
        var kind = WishKinds.Get(ObjectiveType.CollectFacilityProfit);
        // A counter built straight from the kind, without a wish around it, so that its value
        // shows just what this test does. It is made before the collection that it should see.
        var count = kind.Count(new QuestSources(game.GameState, game.GameStats, game.IslandsManager, game.Properties), new QuestSubject())!;
        _park.App.Step(seconds: 600f);
        _park.App.Step();
        // Clears the windows left from the time that passed. If one is missing afterwards, the way
        // led to the gate itself and not to a message.
        game.PopupManager.ClearAllPopups();
        Assert.True(game.QuestFactory.WayFinder.Follow(kind.Way(new QuestSubject())));
        Assert.Null(game.PopupManager.TopPopupRequest);
        Assert.True(game.IslandsManager.ZooEntranceProfitModule.TryCollectProfit());
        Assert.Equal(1, count.Value);
        // Carrots are no coins.
        var profit = new Currencies(new Currency(CurrencyType.Vegetable, 20));
        // The deed is the same as for coins, but its profit is in vegetables, so the count has to
        // stay at 1.
        game.GameStats.Deeds.Report(new Deed(DeedType.ProfitCollected, _park.Open<FacilityBuilding>("greensGarden")) { Profit = profit });
        Assert.Equal(1, count.Value);
    }

    /// <summary>Marmots are for sale a level before their babies, and nobody has babies for ever.</summary>
    [Fact]
    public void Nobody_wishes_for_a_baby_that_cannot_be_born()
    {
        _park.FoundFamily();
        _park.ReachLevel(10);
        _park.Earn(CurrencyType.Cash, 1_000_000);
        var meerkats = _park.Island.FindBuildings<HabitatBuilding>().Single();
        var marmots = _park.Open<HabitatBuilding>("mountainLedge");
        // At level 10 the marmots have both parents and still don't qualify, so the search finds
        // the meerkats only. When those have retired nothing is left, until level 11 lets the
        // marmots in.
        foreach (var key in (string[])["marmot.adultFemale", "marmot.adultMale"]) TestPark.Reveal(_park.MoveIn(key, marmots));
        Assert.Same(meerkats.CurrentSpecies, FindWanted());
        Retire(meerkats);
        Assert.Null(FindWanted());
        _park.ReachLevel(11);
        Assert.Same(marmots.CurrentSpecies, FindWanted());
        Retire(marmots);
        Assert.Null(FindWanted());

        // Asks the one rule for breeding which species it would choose now; null means that no
        // species qualifies.
        SpeciesProperties? FindWanted() => Manager.Candidates.Choose(
            _park.Game.Properties.WishesProperties.Rules.Single(static rule => rule.Type == ObjectiveType.BreedAnimal), static _ => false)?.Species;

        // Reports successful breeding again and again until the parent counts as retired. An
        // animal without a retiring module doesn't match the pattern and is passed over.
        static void Retire(HabitatBuilding home)
        {
            foreach (var parent in home.Grid.AllAnimals)
                while (parent.RetiringModule is { IsRetired: false }) parent.BreedingPartnerModule!.HandleBreedingAttemptSuccessful();
        }
    }

    /// <summary>What each kind of letter says in an empty park, in one that lacks nothing, and where there is a reason for it.</summary>
    [Fact]
    public void Letters_complain_only_of_what_is_so()
    {
        _park.Earn(CurrencyType.Cash, 1_000_000);
        _park.ReachLevel(10);
        var game = _park.Game;
        // The voices are noted at four moments: with nothing built, with a hungry animal, with all
        // needs met, and with a reason for complaint nearly everywhere. Each later state builds on
        // the one before, so the order matters.
        var empty = Listen();
        var home = _park.Open<HabitatBuilding>("savannaMeadow");
        TestPark.Reveal(_park.MoveIn("meerkat.adultFemale", home));
        _park.Open<Building>("keepersHut");
        var hungry = Listen();
        // The currency that the home needs is earned first, or the feeding below would have
        // nothing to spend.
        _park.Earn(home.NeedsModule.CurrentNeedsType, 1_000);
        Assert.True(home.NeedsModule.TryFulfillNeeds(home.NeedsModule.CurrentNeedsType, home.NeedsModule.RequiredNeeds));
        _park.Open<Building>("windmill");
        var shop = _park.Open<FacilityBuilding>("lemonadeStand");
        var bed = _park.Open<SpecialDecorationBuilding>("daisyBed");
        var calm = Listen();
        AssertAllIsWell(ObjectiveType.FeedAnimal);
        AssertAllIsWell(ObjectiveType.WaterFlowers);

        // A male joins the female, which turns the voice for breeding from company into love.
        TestPark.Reveal(_park.MoveIn("meerkat.adultMale", home));
        // Waits one second longer than the flowers last. The same time fills the till of the shop,
        // so both complaints arise from one step.
        _park.App.Step((float)bed.DeteriorationModule.TimeLeft + 1f);
        _park.App.Step();
        Assert.True(shop.ProfitModule.IsFull);
        Assert.True(game.VisitorQuestManager.ActiveVisitorQuest is not null || game.VisitorQuestManager.TryStartNewQuest());
        var pressing = Listen();

        (ObjectiveType Type, string Empty, string Calm, string Pressing)[] expected =
        [
            (ObjectiveType.BuildBuilding, "useful", "useful", "useful"),
            (ObjectiveType.TotalBuildings, "useful", "useful", "useful"),
            (ObjectiveType.UpgradeBuilding, "useful", "better", "better"),
            (ObjectiveType.AddAnimal, "company", "company", "company"),
            (ObjectiveType.TotalAnimals, "company", "company", "company"),
            (ObjectiveType.BreedAnimal, "company", "company", "love"),
            (ObjectiveType.FeedAnimal, "company", "thanks", "thanks"),
            (ObjectiveType.AddHabitatObject, "cosy", "cosy", "cosy"),
            (ObjectiveType.TotalHabitatObjects, "cosy", "cosy", "cosy"),
            (ObjectiveType.CollectFacilityProfit, "thanks", "thanks", "till"),
            (ObjectiveType.CollectHabitatProfit, "company", "thanks", "heart"),
            (ObjectiveType.GuideVisitors, "thanks", "thanks", "lost"),
            (ObjectiveType.WaterFlowers, "thanks", "thanks", "thirsty"),
        ];
        // The table must name the types in the order of the enum. A type added later fails here
        // until it has a row of its own.
        Assert.Equal(Enum.GetValues<ObjectiveType>(), expected.Select(static row => row.Type));
        Assert.Equal(expected.Select(static row => $"{row.Type}: {row.Empty}, {row.Calm}, {row.Pressing}"), expected.Select(
            row => $"{row.Type}: {empty[row.Type]}, {calm[row.Type]}, {pressing[row.Type]}"));
        // The table has no column for this moment, so the one voice that matters in it is checked
        // separately.
        Assert.Equal("hungry", hungry[ObjectiveType.FeedAnimal]);

        // Cuts the common beginning off each key, so that "wish_voice_love" is noted as "love".
        Dictionary<ObjectiveType, string> Listen() => Enum.GetValues<ObjectiveType>()
            .ToDictionary(static type => type, type => WishKinds.Get(type).Voice(game.IslandsManager, QuestSubject.Anything)["wish_voice_".Length..]);

        // With nothing to feed or water, the way ends at a message whose subtitle is set.
        void AssertAllIsWell(ObjectiveType type)
        {
            Assert.True(game.QuestFactory.WayFinder.Follow(WishKinds.Get(type).Way(QuestSubject.Anything)));
            Assert.NotNull(Assert.IsType<GenericPopupRequest>(game.PopupManager.TopPopupRequest).Subtitle);
        }
    }

    [Fact]
    public void Every_letter_has_something_to_say_that_its_neighbours_do_not_say_and_nothing_heard_this_evening()
    {
        _park.Earn(CurrencyType.XP, 100_000);
        var heard = new List<string>();
        for (var i = 0; i < 150; i++)
        {
            var place = Manager.Places[i % Manager.Places.Count];
            Manager.Voices.Choose(Manager.Places);
            var said = place.Voice;
            // Notes what the neighbours say before this place is answered, keyed by wish, since a
            // wish that stays must keep its words.
            var others = Manager.Places.Where(one => one != place).ToDictionary(static one => one.Wish!, static one => one.Voice);
            Assert.Equal(Manager.Places.Count, Manager.Places.Select(static one => one.Voice).OfType<string>().Distinct().Count());
            Fulfil(place.Wish!);

            Manager.Voices.Choose(Manager.Places);
            // The old voice is compared with the last 36 before it joins the list; the other way
            // round it would find itself.
            Assert.DoesNotContain(said, heard.TakeLast(36));
            heard.Add(said!);
            Assert.NotEqual(said, place.Voice);
            // A wish that was there before must still have its noted voice. For a new wish or an
            // empty place the expected value falls back to the actual one, so those always pass.
            Assert.All(Manager.Places, one => Assert.Equal(one.Wish is { } wish ? others.GetValueOrDefault(wish, one.Voice) : one.Voice, one.Voice));
            // Every fourth round also answers the third letter and returns to the park before new
            // voices are chosen: the first two must be unchanged, and the third must be none of
            // the last 36.
            if (i % 4 != 3) continue;
            // Whoever comes back later finds his letters as he left them, and a new one where he has answered one.
            var before = Manager.Places.Select(static one => one.Voice!).ToArray();
            Fulfil(Manager.Places[2].Wish!);
            _park.ComeBackAfter(TimeSpan.FromMinutes(5));
            Manager.Voices.Choose(Manager.Places);
            Assert.Equal(before[..2], Manager.Places.Take(2).Select(static one => one.Voice));
            heard.Add(before[2]);
            Assert.DoesNotContain(Manager.Places[2].Voice, heard.TakeLast(36));
        }
    }

    [Fact]
    public void A_letter_that_has_waited_brings_the_coins_of_today_and_nothing_else_more()
    {
        var goals = Manager.Wishes.Select(static wish => wish.Goals[0]).ToArray();
        // Copies of the promised amounts, to be compared after the rewards have grown with the
        // level.
        var before = goals.Select(static goal => new Currencies(goal.Reward.Currencies.Rewards)).ToArray();
        _park.ReachLevel(30);
        for (var i = 0; i < goals.Length; i++)
        {
            var (promised, now) = (before[i], goals[i].Reward.Currencies.Rewards);
            Assert.True(now.GetValue(CurrencyType.Cash) > promised.GetValue(CurrencyType.Cash) * 50);
            // Only cash may grow with the level; every other currency keeps exactly the promised
            // amount.
            Assert.All(promised.Where(static one => !one.IsMatchingName(CurrencyType.Cash)), one => Assert.Equal(one.Value, now.GetValue(one.Name)));
        }

        // One from an old save, that promised little, and one that promised more than is usual today.
        var (poor, rich) = (goals[1].Reward.Currencies, goals[2].Reward.Currencies);
        var usual = poor.Rewards.GetValue(CurrencyType.Cash);
        // Taking away all but 500 leaves a poor promise, and the next line makes another one a
        // million too rich. After the return the poor one is raised to the usual amount, while the
        // rich one is left as it was.
        poor.Remove(new Currency(CurrencyType.Cash, usual - 500));
        rich.Add(new Currency(CurrencyType.Cash, 1_000_000));
        var most = rich.Rewards.GetValue(CurrencyType.Cash);
        _park.ComeBackAfter(TimeSpan.FromMinutes(5));
        // Skips the first place, because the changed goals belong to the second and the third.
        long[] found = [.. Manager.Places.Skip(1).Select(static place => place.Wish!.Goals[0].Reward.Currencies.Rewards.GetValue(CurrencyType.Cash))];
        Assert.Equal([usual, most], found);
    }

    [Fact]
    public void A_wish_for_one_island_counts_only_what_happens_there()
    {
        var game = _park.Game;
        var bench = game.Properties.BuildingPropertiesList.GetBuildings(GridObjectAvailability.Shop, BuildingType.Decoration).First();
        _park.Earn(CurrencyType.Cash, 100_000);
        ObjectiveType[] types = [ObjectiveType.BuildBuilding, ObjectiveType.TotalBuildings];
        IslandId?[] islands = [null, IslandId.Island01, IslandId.Island02];
        // Two types by three islands give six counters, grouped by type, with null standing for
        // anywhere. They exist before the bench is opened. It stands on the first island, so each
        // group reads 1, 1, 0.
        var counts = types.SelectMany(type => islands.Select(island =>
            WishKinds.Get(type).Count(game.QuestFactory.Sources.On(island), new QuestSubject { Building = bench, Island = island })!)).ToArray();
        _park.Open<Building>(bench.BaseKey);
        Assert.Equal([1, 1, 0, 1, 1, 0], counts.Select(count => count.Value));

        // Where nobody has been yet, the map shows the way.
        Assert.True(game.QuestFactory.ShowWay(new QuestProperties("far", QuestType.BuildDecoration, new QuestSubject { Island = IslandId.Island02 })));
        // The second island hasn't been unlocked here, so the player gets the world map and not a
        // shop.
        Assert.True(game.PopupManager.IsPopupRequested<WorldMapPopupRequest>());
    }

    [Fact]
    public void Every_kind_of_wish_can_be_told_counted_and_shown()
    {
        var game = _park.Game;
        foreach (var type in Enum.GetValues<ObjectiveType>())
        {
            // The empty subject is the hardest case for texts and ways, as there is no building or
            // species to name.
            var (kind, about) = (WishKinds.Get(type), QuestSubject.Anything);
            Assert.NotEmpty(Localization.Translate(kind.Text(about, 3)));
            Assert.NotEmpty(Localization.Translate(Localization.Key(kind.Voice(game.IslandsManager, about))));
            Assert.True(kind.Count(game.QuestFactory.Sources, about).Value >= 0);
            Assert.True(game.QuestFactory.WayFinder.Follow(kind.Way(about)), type.ToString());
        }
    }

    /// <summary>
    /// Achieves and collects each goal, which frees the place for the next wish. The goals are
    /// copied first, so the list may change meanwhile.
    /// </summary>
    private static void Fulfil(Wish wish)
    {
        foreach (var goal in wish.Goals.ToArray())
        {
            goal.Achieve();
            goal.Collect();
        }
    }

    /// <summary>
    /// Needs a habitat to be open already, or First throws. The first shop animal for its biome
    /// moves in and is revealed at once, so the tests don't have to wait for a crate.
    /// </summary>
    private void MoveIn()
    {
        var home = _park.Game.IslandsManager.FindBuildings<HabitatBuilding>().First();
        var animal = _park.Game.Properties.HabitatGridObjectPropertiesList.GetFirstShopAnimalForBiomeType(home.BiomeType)!;
        var resident = _park.MoveIn(animal.FullBaseKey, home);
        resident.RevealWithoutCrate();
    }
}
