/*
 * Follows breeding from the choice of a pair to the placed baby, and tests what surrounds it:
 * sleeping huts, the starter species, childhood, stickers and the price of extra animals. Most
 * tests share the fixture's park, where FoundFamily sets up the pair, Begin makes a process for
 * it, and either Room carries that process through its states or Reveal on the process decides it
 * directly. Restarts through ComeBackAfter replace the game, so objects are looked up again
 * afterwards. Tests that change the numbers replace the properties text first and then build a
 * park of their own.
 */
namespace Brambleholt.Tests.Habitats;

public sealed class FamilyTests : IDisposable
{
    private readonly TestPark _park = new();

    private Game Game => _park.Game;

    /// <summary>
    /// Looked up on each use, so it yields the home of the reloaded game after a restart. Single
    /// throws when a second habitat stands on the island, so tests with two homes can't use it.
    /// </summary>
    private HabitatBuilding Home => _park.Island.FindBuildings<HabitatBuilding>().Single();

    /// <summary>
    /// The first slot of the only breeding centre, also fetched anew each time because a restart
    /// replaces it.
    /// </summary>
    private BreedingSlot Room => _park.Island.FindBuildings<BreedingCenterBuilding>().Single().BreedingModule.BreedingSlots[0];

    [Fact]
    public void A_sleeping_hut_is_proposed_to_the_pair_that_waits_for_it()
    {
        _park.Earn(CurrencyType.Cash, 10_000);
        _park.Earn(CurrencyType.XP, _park.Game.GameState.GetXpForLevel(5));
        var pair = _park.Open<HabitatBuilding>("savannaMeadow");
        TestPark.Reveal(_park.MoveIn("meerkat.adultFemale"));
        TestPark.Reveal(_park.MoveIn("meerkat.adultMale"));
        var alone = _park.Open<HabitatBuilding>("savannaMeadow");
        TestPark.Reveal(_park.MoveIn("zebra.adultMale"));
        Assert.NotNull(alone.CurrentSpecies);
        // The hut is picked by its traits, not by a key, so the test doesn't depend on which hut
        // the properties list first.
        var hut = _park.Game.Properties.HabitatGridObjectPropertiesList.GetFirstShopHabitatObject(thing => thing.RequiredForBreeding && thing.FitsBiome(HabitatBiomeType.Savanna))!;
        // The index handed over belongs to the lone zebra's home, yet the pair's home is returned:
        // being in need of a hut outranks the place pointed at.
        Assert.Same(pair, _park.Island.HabitatGridObjectBuilder.FindHome(hut, alone.Area.Index));
    }

    [Fact]
    public void The_first_species_brings_a_home_a_pair_and_food_once()
    {
        var lemur = Game.Properties.AnimalsProperties.StarterSpecies.Single(species => species.FullBaseKey == "ringTailedLemur");
        Game.StarterSpeciesManager.SetStarterSpecies(lemur);
        // A second choice follows at once. The single building, the two animals and the 60
        // vegetables checked below show that it brings nothing more.
        Game.StarterSpeciesManager.SetStarterSpecies(Game.Properties.AnimalsProperties.StarterSpecies[0]);

        Assert.Equal(HabitatBiomeType.Forest, Assert.IsType<HabitatBuildingProperties>(Game.WarehouseManager.BuildingSlots.Single().BuildingProperties).BiomeType);
        Assert.Equal(
            ["ringTailedLemur.adultMale", "ringTailedLemur.adultFemale"],
            Game.WarehouseManager.HabitatObjectSlots.Select(slot => slot.HabitatGridObjectProperties!.FullBaseKey));
        Assert.Equal(60, _park.Balance.GetValue(CurrencyType.Vegetable));
        _park.ComeBackAfter(TimeSpan.FromMinutes(1));
        Assert.Equal(lemur.FullBaseKey, Game.StarterSpeciesManager.StarterSpeciesProperties?.FullBaseKey);
    }

    [Fact]
    public void In_an_older_park_who_lives_there_counts_as_chosen()
    {
        _park.Open<HabitatBuilding>("savannaMeadow");
        // No starter species is set and the animal isn't even revealed. After the restart the
        // choice is derived from the species living in the home.
        _park.MoveIn("meerkat.adultMale");
        _park.ComeBackAfter(TimeSpan.FromMinutes(1));
        Assert.Equal("meerkat", Game.StarterSpeciesManager.StarterSpeciesProperties?.FullBaseKey);
    }

    /// <summary>The program is closed and started again after every step: nothing gets lost, and nothing is paid twice.</summary>
    [Fact]
    public void A_baby_is_born_adopted_and_brought_home_and_its_parents_are_free_again()
    {
        _park.FoundFamily();
        // The identifier is kept instead of the animal, because the parents recorded with the baby
        // are compared after restarts, when this object belongs to a closed game.
        var mother = Home.Grid.AllAnimals.Single(animal => animal.Properties.Gender == AnimalGender.Female).UniqueIdentifier;
        var process = Begin();
        process.IsBlessed = true;
        // The first baby always comes: nobody can pay for its luck.
        Assert.False(process.TryIncreaseChance(Currency.GoldCurrency(3)));
        Assert.Equal((1f, true), (process.Chance, process.Price.IsEmpty()));
        _park.Earn(CurrencyType.Gold, 100);
        var gold = _park.Balance.GetValue(CurrencyType.Gold);
        Assert.True(Room.TryStart(process));
        // The process had an empty price, so starting it leaves the gold alone although there is
        // plenty to take.
        Assert.Equal(gold, _park.Balance.GetValue(CurrencyType.Gold));

        _park.ComeBackAfter(TimeSpan.FromSeconds(1));
        // One second away is too short for the birth. State, chance and the mark on the home must
        // all have come back from storage.
        Assert.Equal((BreedingSlotState.Waiting, 1f, true), (Room.State, Room.Process!.Chance, Home.HasActiveBreedingProcess));
        _park.ComeBackAfter(TimeSpan.FromDays(1));
        // The day away outlasts the waiting time, but the test leaves open how many steps the
        // loaded game takes to turn the slot ready.
        _park.App.StepUntil(() => Room.State == BreedingSlotState.ReadyToReveal);
        Room.Reveal();
        Room.Baby!.SetName("Pip");

        _park.ComeBackAfter(TimeSpan.FromSeconds(1));
        // The reveal already frees the parents' home, while the room stays occupied until the baby
        // has been placed.
        Assert.Equal((BreedingSlotState.Revealed, "Pip", false), (Room.State, Room.Baby!.Name, Home.HasActiveBreedingProcess));
        Assert.Contains(mother, Room.Baby.Parents);
        _park.Earn(CurrencyType.Cash, 100_000);
        // The first one of the park is nobody's bill; those after it are paid for.
        Assert.True(Room.AdoptionPrice.IsEmpty());
        // One more birth is reported by hand, with the same baby. That is enough to turn the empty
        // price into a real one.
        Game.GameStats.AllHabitatGridObjectStats.HandleAnimalBred(Room.Baby);
        Assert.False(Room.AdoptionPrice.IsEmpty());
        Assert.True(Room.TryAdopt(again: null));
        var cash = _park.Balance.GetValue(CurrencyType.Cash);
        // Adopting again still answers true, but the cash read after the first adoption must not
        // change: the bill is paid once.
        Assert.True(Room.TryAdopt(again: null));
        Assert.Equal(cash, _park.Balance.GetValue(CurrencyType.Cash));

        _park.ComeBackAfter(TimeSpan.FromSeconds(1));
        Assert.Equal(BreedingSlotState.BabyToPlace, Room.State);
        var builder = _park.Island.HabitatGridObjectBuilder;
        // GridIndex.Invalid names no tile, so the builder has to find a place by itself. The room
        // becomes free only with this placement, not with the adoption before it.
        builder.StartBuilding(new BredAnimalBuilderRequest(Room, Room.Baby!), GridIndex.Invalid, moveCameraToTarget: false);
        builder.FinishProcess();
        Assert.Equal(BreedingSlotState.Free, Room.State);
        Assert.Equal("Pip", Home.Grid.AllAnimals.Single(animal => animal.IsBaby).Name);
    }

    [Fact]
    public void Childhood_is_made_longer_for_more_each_time_or_for_a_film_which_costs_nothing()
    {
        _park.FoundFamily();
        var childhood = ((Animal)_park.MoveIn("meerkat.babyFemale")).MaturingModule!;
        TestPark.Reveal(Home.Grid.AllAnimals.Single(animal => animal.IsBaby));
        _park.Earn(CurrencyType.Gold, 1000);
        var (first, gold) = (childhood.MatureCost, _park.Balance.GetValue(CurrencyType.Gold));
        // There is gold enough, so the refusal comes from the childhood that is still running. It
        // can be extended only once it has ended.
        Assert.False(childhood.TryExtendDuration());

        WaitUntilItEnds();
        var whole = Extend(() => childhood.TryExtendDuration());
        // The price charged is the one shown before the extension; the dearer one applies to the
        // next.
        Assert.Equal(gold - first.Value, _park.Balance.GetValue(CurrencyType.Gold));
        Assert.True(childhood.MatureCost.Value > first.Value);

        WaitUntilItEnds();
        var second = childhood.MatureCost;
        var some = Extend(() =>
        {
            childhood.ExtendWithFilm();
            _park.EndFilm(isWatched: true);
        });
        // The film must add at least a second, and at least a second less than the paid extension
        // did.
        Assert.InRange(some, 1.0, whole - 1.0);
        // Neither the price of the next extension nor the gold moves through a film: the balance
        // is still the starting gold less the first price.
        Assert.Equal((second, gold - first.Value), (childhood.MatureCost, _park.Balance.GetValue(CurrencyType.Gold)));

        // Returns the seconds left right after extending. As the tests call it when nothing is
        // left, that is the length of the extension itself.
        double Extend(Action extend)
        {
            extend();
            return childhood.TimeLeftUntilMature;
        }

        // Steps are a minute long, so the end may be overrun by up to that much. Popups that
        // opened meanwhile are closed before the test goes on.
        void WaitUntilItEnds()
        {
            while (childhood.TimeLeftUntilMature > 0.0) _park.App.Step(60f);
            _park.Game.PopupManager.CloseAllOpenPopups();
        }
    }

    [Fact]
    public void Who_has_grown_too_large_for_a_full_home_waits_in_the_warehouse()
    {
        var numbers = Resources.ReadText(PropertiesFileParser.PropertiesFileName);
        // The grown female becomes nine blocks wide while the baby keeps its size, so the baby
        // fits the home and the adult doesn't. The text has to match exactly, as Replace otherwise
        // changes nothing.
        Resources.Replace(PropertiesFileParser.PropertiesFileName, numbers.Replace("meerkat.adultFemale.blocksX = 1", "meerkat.adultFemale.blocksX = 9"));
        using var park = new TestPark();
        var home = park.Open<HabitatBuilding>("savannaMeadow");
        var baby = (Animal)park.MoveIn("meerkat.babyFemale", home);
        TestPark.Reveal(baby);
        baby.SetName("Pip");
        var grown = home.MatureAnimal(baby, park.Game.WarehouseManager);
        // The baby has left the grid although the adult found no room there. The name passes to
        // the adult, and the warehouse holds the very object that was returned.
        Assert.Equal((0, "Pip"), (home.Grid.TotalAnimals, grown!.Name));
        Assert.Same(grown, Assert.Single(park.Game.WarehouseManager.HabitatObjectSlots).HabitatObject);
    }

    [Fact]
    public void Who_swaps_the_gender_keeps_the_child()
    {
        _park.FoundFamily();
        var process = Begin();
        process.IsBlessed = true;
        Room.TryStart(process);
        process.Timer!.Speedup();
        _park.App.StepUntil(() => Room.State == BreedingSlotState.ReadyToReveal);
        var births = new List<Deed>();
        // Must be subscribed before Reveal, which reports the birth while it runs. Other deeds add
        // an empty list.
        Game.GameStats.Deeds.DoneEvent += deed => births.AddRange(deed.Type == DeedType.AnimalBred ? [deed] : []);
        Room.Reveal();
        Assert.Same(Room.Baby, Assert.Single(births).Thing);
        var (baby, gender) = (Room.Baby!.UniqueIdentifier, Room.Baby.Properties.Gender);
        Assert.False(Room.TrySwapGender());
        _park.Earn(CurrencyType.GenderPotion, 2);
        Assert.True(Room.TrySwapGender());
        // Two potions were earned and one is left, so this refusal isn't for want of a potion: a
        // baby is swapped once.
        Assert.False(Room.TrySwapGender());
        // The baby is read from the room again rather than from a variable, so the check holds
        // whether the swap changes the object or puts another in its place. Only the identifier
        // has to stay.
        Assert.Equal((baby, 1L), (Room.Baby!.UniqueIdentifier, _park.Balance.GetValue(CurrencyType.GenderPotion)));
        Assert.NotEqual(gender, Room.Baby.Properties.Gender);
    }

    [Fact]
    public void Pairs_are_as_lucky_as_they_are_told_and_luckier_after_a_failure()
    {
        _park.FoundFamily();
        var pair = Game.BreedingOpportunities.GetAll().Single();
        var mother = pair.Mother;
        // The first baby of a species is certain. It is used up here, so that the loop below meets
        // real odds.
        Assert.NotNull(Game.BreedingOpportunities.Begin(pair).Reveal());
        var (expected, lucky) = (0.0, 0);
        for (var attempt = 0; attempt < 10_000; attempt++)
        {
            var process = Game.BreedingOpportunities.Begin(pair);
            // The chance is the failure bonus of the mother after the option has clamped it, so it
            // may differ from one attempt to the next.
            Assert.Equal(process.Option.ClampBreedingChance(mother.BreedingPartnerModule!.FailedBreedingAttemptsChanceBonus), process.Chance);
            // Adding up the chances gives the expected number of babies even though the chance
            // moves between attempts.
            expected += process.Chance;
            if (process.Reveal() is not { } baby) continue;
            lucky++;
            baby.Release();
        }

        // With 10,000 attempts the standard deviation is at most 50, the root of 10,000 × 0.5 ×
        // 0.5. A margin of 200 is therefore at least four deviations wide, and chance alone will
        // hardly ever fail the test.
        Assert.InRange(lucky, expected - 200, expected + 200);
        // Had the chance stayed at its minimum throughout, both sides would be equal. The sum has
        // to lie above, so some attempts were luckier than that.
        Assert.True(expected > 10_000 * mother.SpeciesProperties.SpeciesBreedingOptions[0].MinBaseBreedingChance);
    }

    [Fact]
    public void The_first_baby_of_a_species_always_comes_and_later_ones_are_luck()
    {
        var numbers = Resources.ReadText(PropertiesFileParser.PropertiesFileName);
        // With both ends of the base chance at zero, a chance of 1 can come only from the rule
        // about the first baby, and a later failure is certain.
        Resources.Replace(
            PropertiesFileParser.PropertiesFileName,
            numbers.Replace("minBaseBreedingChance = 0.5", "minBaseBreedingChance = 0")
                .Replace("maxBaseBreedingChance = 0.8", "maxBaseBreedingChance = 0"));
        using var park = new TestPark();
        park.FoundFamily();
        Assert.Equal(1f, Begin("meerkat").Chance);
        // The process begun one line earlier was never revealed, so it didn't use up the certain
        // baby. This reveal does, and the next one fails.
        Assert.NotNull(Begin("meerkat").Reveal());
        Assert.Null(Begin("meerkat").Reveal());

        var home = park.Open<HabitatBuilding>("savannaMeadow");
        // The cast gives the collection expression a type, which foreach alone can't supply.
        foreach (var zebra in (ReadOnlySpan<string>)["zebra.adultFemale", "zebra.adultMale"]) TestPark.Reveal(park.MoveIn(zebra, home));
        // The zebras still have their own certain baby although the meerkats have had theirs.
        Assert.Equal(1f, Begin("zebra").Chance);
        Assert.NotNull(Begin("zebra").Reveal());
        Assert.Equal(0f, Begin("zebra").Chance);

        // Builds the opportunity by hand with its status already set to MateAvailable, so the
        // zebras need no sleeping hut. The animals are chosen by species because two pairs live in
        // this park in the end.
        BreedingProcess Begin(string species)
        {
            Animal[] pair =
            [
                .. park.Island.FindBuildings<HabitatBuilding>()
                    .SelectMany(static home => home.Grid.AllAnimals)
                    .Where(animal => animal.SpeciesProperties.FullBaseKey == species),
            ];
            return park.Game.BreedingOpportunities.Begin(new BreedingOpportunity(pair[0].AssignedBuilding!, pair[0], BreedingStatus.MateAvailable, [pair[1]], 1));
        }
    }

    [Fact]
    public void What_was_paid_for_better_chances_counts_until_there_is_a_baby()
    {
        _park.FoundFamily();
        // While the first baby is still certain, the chance is 1 and leaves nothing to buy, so
        // that baby is revealed first.
        Begin().Reveal();
        var pair = Begin();
        pair.TryIncreaseChance(Currency.GoldCurrency(3));
        // Has to come directly before Reveal, since another draw in between would use up the high
        // number.
        HaveBadLuck();
        Assert.Null(pair.Reveal());
        // The new process starts where the failed one ended, plus 0.1 for the failure. Three
        // decimals are compared, as sums of floats are seldom exact.
        Assert.Equal(pair.Chance + 0.1f, Begin().Chance, 3);
    }

    [Fact]
    public void A_treat_promises_no_more_than_it_adds()
    {
        var numbers = Resources.ReadText(PropertiesFileParser.PropertiesFileName);
        Resources.Replace(
            PropertiesFileParser.PropertiesFileName, numbers.Replace("purchaseChanceIncreaseStep = 0.1", "purchaseChanceIncreaseStep = 0.3"));
        using var park = new TestPark();
        park.FoundFamily();
        Begin().Reveal();
        var pair = Begin();
        List<float> promised = [];
        while (pair.CanIncreaseChance)
        {
            // The promise is read before the purchase, since buying changes what the next treat
            // can add.
            promised.Add(MathF.Round(pair.ChanceIncrease, 3));
            pair.TryIncreaseChance(Currency.GoldCurrency(3));
        }

        // A full step of 0.3 comes first. The second is cut to the 0.2 that is left below the
        // limit, not announced as another 0.3.
        Assert.Equal([0.3f, 0.2f], promised);

        // Hides the method of the class, which would work on the fixture's park and its unchanged
        // numbers.
        BreedingProcess Begin() => park.Game.BreedingOpportunities.Begin(park.Game.BreedingOpportunities.GetAll().Single());
    }

    [Fact]
    public void What_a_family_still_needs_is_told_one_after_the_other()
    {
        _park.Earn(CurrencyType.Cash, 1_000);
        _park.Earn(CurrencyType.XP, Game.GameState.GetXpForLevel(2));
        _park.Open<HabitatBuilding>("savannaMeadow");
        TestPark.Reveal(_park.MoveIn("meerkat.adultFemale"));
        // The level is reported before the missing mate, although both stand in the way here.
        AssertStatus(BreedingStatus.Locked);
        _park.Earn(CurrencyType.XP, Game.GameState.GetXpForLevel(5));
        AssertStatus(BreedingStatus.NoMates);
        TestPark.Reveal(_park.MoveIn("meerkat.adultMale"));
        AssertStatus(BreedingStatus.NoSleepingHut);
        _park.PutUpHut();
        AssertStatus(BreedingStatus.MateAvailable);
        Room.TryStart(Begin());
        // A pair whose process has started is no longer offered.
        Assert.Empty(Game.BreedingOpportunities.GetAll());

        void AssertStatus(BreedingStatus expected)
        {
            // Opens the nursery on the first call made at level 4 or above, here between the
            // Locked and the NoMates check. Room relies on it later.
            if (!_park.Island.FindBuildings<BreedingCenterBuilding>().Any() && Game.GameState.Level >= 4) _park.Open<BreedingCenterBuilding>("nurseryHouse");
            Assert.Equal(expected, Game.BreedingOpportunities.GetAll().Single().Status);
        }
    }

    [Fact]
    public void The_last_sticker_of_a_page_brings_its_statue_once()
    {
        _park.Earn(CurrencyType.XP, Game.GameState.GetXpForLevel(10));
        var page = Game.StickerBookManager.StickerCollections[0];
        // All stickers but the first are unlocked by hand. The first has to come from play:
        // opening the home and revealing the meerkat below.
        foreach (var sticker in page.Stickers.Skip(1)) sticker.TryUnlock();
        Assert.False(page.TryCollectReward(Game.RewardDistributor));
        _park.Open<HabitatBuilding>("savannaMeadow");
        TestPark.Reveal(_park.MoveIn("meerkat.adultMale"));
        Assert.Equal(1, Game.StickerBookManager.PagesWithNews);
        Assert.True(page.TryCollectReward(Game.RewardDistributor));

        _park.ComeBackAfter(TimeSpan.FromMinutes(1));
        // The page is fetched again from the reloaded game, which must remember that its reward
        // was collected.
        page = Game.StickerBookManager.StickerCollections[0];
        Assert.False(page.TryCollectReward(Game.RewardDistributor));
        Assert.Single(Game.WarehouseManager.BuildingSlots, slot => slot.BuildingProperties == page.Properties.BuildingReward);
    }

    [Fact]
    public void One_more_than_the_level_allows_is_dearer_each_time_and_never_without_its_cards()
    {
        _park.Open<HabitatBuilding>("savannaMeadow");
        foreach (var animal in Game.Properties.HabitatGridObjectPropertiesList.AllAnimalProperties.Where(animal => !animal.IsBaby))
        {
            var last = 0L;
            var allowed = Game.HabitatGridObjectsManager.GetPurchaseLimit(animal);
            for (var copy = 0; copy < allowed + 3; copy++)
            {
                var price = Game.HabitatGridObjectsManager.GetPrice(animal);
                Assert.True(price.GetValue(CurrencyType.Cash) > 0);
                var gold = price.GetValue(CurrencyType.Gold);
                // With a limit of 2, copies 0 and 1 cost no gold, while copies 2, 3 and 4 each
                // cost more than the one before. As the last allowed copy leaves 0 behind, the
                // first extra one must cost something.
                Assert.True(copy < allowed ? gold == 0 : gold > last, $"{animal}: {gold} after {last}");
                last = gold;
                // Stands in for the purchase. The source is recorded as a buyer would cause it, so
                // that the next price takes this copy into account.
                Game.WarehouseManager.AddHabitatObject(
                    animal, WarehouseSource.Gift, copy < allowed ? GridObjectObtainSource.ShopPurchase : GridObjectObtainSource.GoldPurchaseExtra, showAddedAnimationPling: false);
            }
        }
    }

    public void Dispose() => _park.Dispose();

    /// <summary>The next throw of the dice is a high one.</summary>
    private static void HaveBadLuck()
    {
        // Tries seeds from 2 upwards until the first number drawn is at least 0.95. That draw is
        // spent by looking at it, so the seed is set once more and the next draw repeats it. A
        // chance of up to 0.95 then fails.
        var seed = 1;
        do Rng.Seed(++seed);
        while (Rng.Value < 0.95f);
        Rng.Seed(seed);
    }

    /// <summary>
    /// Single throws unless exactly one opportunity is offered, so this needs a park with one pair
    /// that isn't breeding already.
    /// </summary>
    private BreedingProcess Begin() => Game.BreedingOpportunities.Begin(Game.BreedingOpportunities.GetAll().Single());
}
