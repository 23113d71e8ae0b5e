/*
 * Tests life in a habitat: buying and placing, feeding and profit, limits, moving, touch, crates
 * and growing up. Most tests open a meadow and call Place, which sends a purchase through the same
 * builder that moves and previews use, so a null result means that the builder refused. Time
 * passes either in steps of the running app or through ComeBackAfter, which reloads the game and
 * makes earlier objects stale. The constructor gives each test its own cash and 200 vegetables.
 */
namespace Brambleholt.Tests.Habitats;

public sealed class HabitatTests : IDisposable
{
    private readonly TestPark _park = new();

    public HabitatTests()
    {
        _park.Earn(CurrencyType.Cash, 100_000);
        _park.Earn(CurrencyType.Vegetable, 200);
    }

    public void Dispose() => _park.Dispose();

    /// <summary>
    /// Finds the habitat in the current game, which is needed after a restart.
    /// </summary>
    private HabitatBuilding Meadow => _park.Island.FindBuilding<HabitatBuilding>()!;

    /// <summary>
    /// Buys and places as the shop would, and returns null when nothing could be placed. An instant
    /// purchase has no unlocking time and comes out revealed; otherwise the crate remains and takes
    /// up a crane.
    /// </summary>
    private HabitatBaseObject? Place(string key, HabitatBuilding? wanted = null, bool instant = true)
    {
        var properties = _park.Game.Properties.HabitatGridObjectPropertiesList.GetHabitatGridObjectProperties(key)!;
        var request = new ShopHabitatObjectBuilderRequest(
            properties, _park.Game.HabitatGridObjectsManager.GetPrice(properties), instant ? 0.0 : properties.UnlockDurationSeconds, GridObjectObtainSource.ShopPurchase)
        {
            RequestOriginator = wanted,
        };
        HabitatBaseObject? placed = null;
        var builder = _park.Island.HabitatGridObjectBuilder;
        builder.StartBuilding(request, GridIndex.Invalid, moveCameraToTarget: false);
        // The callback runs only for a successful placement, so placed stays null otherwise.
        builder.FinishProcess(gridObject => placed = gridObject);
        // Ends a process that couldn't be finished, so that a refused purchase doesn't linger into
        // the next one.
        builder.CancelProcess();
        // For a crate whose time isn't over this changes nothing: the crate test still finds it
        // preparing.
        placed?.FinishRevealingObject();
        return placed;
    }

    [Fact]
    public void Animals_eat_and_then_make_the_park_famous_until_they_are_hungry_again()
    {
        var habitat = _park.Open<HabitatBuilding>("savannaMeadow");
        // A new home already comes with its feeding tray, which later counts against the limit for
        // trays.
        Assert.Equal(["feedingTray"], habitat.Grid.AllGridObjects.Select(tray => tray.BaseKey));
        Assert.False(habitat.IsSuspended);
        var cash = _park.Balance.GetValue(CurrencyType.Cash);
        var male = (Animal)Place("meerkat.adultMale")!;
        Assert.True(_park.Balance.GetValue(CurrencyType.Cash) < cash);
        Assert.True(male.Revealed);
        // An empty home isn't suspended. It becomes so with its first animal, until a keeper's hut
        // opens.
        Assert.True(habitat.IsSuspended);
        _park.Open<ProviderBuilding>("keepersHut");
        Assert.False(habitat.IsSuspended);
        Place("meerkat.adultFemale");

        var needs = habitat.NeedsModule;
        Assert.Equal((16L, CurrencyType.Vegetable), (needs.RequiredNeeds, needs.CurrentNeedsType));
        // The wrong food and one vegetable too few are both refused without taking anything: 200
        // less the one accepted meal of 16 leaves 184.
        Assert.False(needs.TryFulfillNeeds(CurrencyType.Meat, 16));
        Assert.False(needs.TryFulfillNeeds(CurrencyType.Vegetable, 15));
        Assert.True(needs.TryFulfillNeeds(CurrencyType.Vegetable, 16));
        Assert.Equal(184, _park.Balance.GetValue(CurrencyType.Vegetable));

        // The name is kept as the sign of identity, because the animal after the restart is
        // another object.
        var name = male.Name;
        _park.ComeBackAfter(TimeSpan.FromMinutes(11));
        _park.App.Step(times: 3);
        habitat = Meadow;
        Assert.Equal(name, habitat.Grid.AllAnimals.First().Name);
        Assert.True(habitat.ProfitModule.IsFull);
        var appeal = _park.Balance.GetValue(CurrencyType.Appeal);
        Assert.True(habitat.OnPressed());
        Assert.Equal(14, _park.Balance.GetValue(CurrencyType.Appeal) - appeal);
        // Collecting the profit comes after the meal has been used up, so the home is hungry
        // again.
        Assert.False(habitat.NeedsModule.IsFulfilled);
        _park.App.Step(1f, 700);
        // Hungry animals earn nothing, however long the 700 seconds are.
        Assert.False(habitat.ProfitModule.HasProfitStacks);
    }

    [Fact]
    public void A_building_names_what_it_lacks_most()
    {
        var habitat = _park.Open<HabitatBuilding>("savannaMeadow");
        // Each lack is put right before the next check, which shows the order: animals, then
        // keepers, then food.
        Assert.Equal(BuildingLack.Animals, habitat.Lack);
        Place("meerkat.adultMale");
        Assert.Equal(BuildingLack.Zookeepers, habitat.Lack);
        _park.Open<ProviderBuilding>("keepersHut");
        Assert.Equal(BuildingLack.Food, habitat.Lack);
        habitat.NeedsModule.TryFulfillNeeds(CurrencyType.Vegetable, habitat.NeedsModule.RequiredNeeds);
        Assert.Equal(BuildingLack.None, habitat.Lack);

        var stand = _park.Open<FacilityBuilding>("lemonadeStand");
        Assert.Equal(BuildingLack.Power, stand.Lack);
        while (_park.Island.IsometricGrid.GetDirectNeighbours(stand.Area, neighbour => neighbour is Road) is [Road road, ..]) road.Destroy();
        // All roads beside the stand are gone and power is still missing, so the road is the more
        // pressing lack.
        Assert.Equal(BuildingLack.Road, stand.Lack);
    }

    [Fact]
    public void What_stood_in_a_home_that_is_taken_down_waits_in_the_warehouse()
    {
        var habitat = _park.Open<HabitatBuilding>("savannaMeadow");
        Place("rubberBall");
        habitat.StartDemolishing(_park.Game.WarehouseManager);
        // Only the ball is listed. The tray that came with the home isn't handed back.
        Assert.Equal(["rubberBall"], _park.Game.WarehouseManager.HabitatObjectSlots.Select(slot => slot.HabitatObject!.BaseKey));
    }

    /// <summary>Otherwise the shelf would be a way around the limit.</summary>
    [Fact]
    public void Who_puts_animals_away_still_has_them()
    {
        var (habitat, warehouse) = (_park.Open<HabitatBuilding>("savannaMeadow"), _park.Game.WarehouseManager);
        var (male, female) = (Place("meerkat.adultMale")!, Place("meerkat.adultFemale")!);
        Assert.True(habitat.StoreObject(male, warehouse));
        // The stored male still counts as bought, so putting him away doesn't make room for a
        // cheaper one.
        Assert.Equal((1, 1), (Count(male), Count(female)));
        var slot = warehouse.ReaddHabitatGridObject(warehouse.FindHabitatObjectSlot("meerkat.adultMale")!, male);
        // Adding the male to the slot he already has must not open a second one.
        Assert.Equal([slot], warehouse.Slots);

        Assert.True(habitat.TryMoveToWarehouse(warehouse));
        // The female goes into the warehouse inside her home, and both still count.
        Assert.Equal((1, 1), (Count(male), Count(female)));

        int Count(HabitatBaseObject gridObject) =>
            _park.Game.HabitatGridObjectsManager.GetObtainedObjectCount(gridObject.HabitatGridObjectProperties, GridObjectObtainSource.ShopPurchase);
    }

    [Fact]
    public void A_habitat_has_room_for_one_family_and_one_of_each_thing()
    {
        var habitat = _park.Open<HabitatBuilding>("savannaMeadow");
        Assert.NotNull(Place("rubberBall"));
        Assert.NotNull(Place("oldTyre"));
        Assert.NotNull(Place("tallGrass"));
        // A second clump of the same grass is accepted, whereas a second rubber ball is refused
        // below: toys are limited per kind, decorations aren't held to one.
        Assert.NotNull(Place("tallGrass"));
        // Fills the home to its last place with one species, which prepares the refusals below.
        for (var i = 0; i < habitat.HabitatProperties.MaxAnimals; i++) Assert.NotNull(Place("zebra.adultMale"));
        var (toys, plants, tray) = (
            habitat.GetFurnishing(HabitatObjectType.Toy),
            habitat.GetFurnishing(HabitatObjectType.Decoration),
            habitat.GetFurnishing(HabitatObjectType.FoodTray));
        Assert.Equal((2, 2), (toys.Count, plants.Count));
        // The total must be the sum of the three furnishing groups, the tray included; the animals
        // add no charm.
        Assert.Equal(toys.Charm + plants.Charm + tray.Charm, habitat.GetTotalCharm());
        Expect("rubberBall", PreviewCanPlaceState.LimitReached);
        Expect("feedingTray", PreviewCanPlaceState.LimitReached);
        // The species would be right, so the reason is the full home.
        Expect("zebra.adultFemale", PreviewCanPlaceState.LimitReached);
        // This home is full as well, yet the species is named: it comes before the limit. The
        // hedgehog below is also of the wrong species, but there the biome comes first.
        Expect("meerkat.adultMale", PreviewCanPlaceState.WrongSpecies);
        Expect("hedgehog.adultMale", PreviewCanPlaceState.WrongBiome);
        Expect("toadstools", PreviewCanPlaceState.WrongBiome);
        // The builder must come to the same refusal as the direct question above.
        Assert.Null(Place("hedgehog.adultMale"));

        void Expect(string key, PreviewCanPlaceState expected)
        {
            var properties = _park.Game.Properties.HabitatGridObjectPropertiesList.GetHabitatGridObjectProperties(key)!;
            Assert.False(habitat.CanPlaceHabitatGridObject(properties, null, out var state));
            Assert.Equal(expected, state);
        }
    }

    [Fact]
    public void An_animal_moves_to_another_home()
    {
        var old = _park.Open<HabitatBuilding>("savannaMeadow");
        var animal = Place("meerkat.adultMale")!;
        var home = _park.Open<HabitatBuilding>("savannaMeadow");
        home.Flip(true);
        var builder = _park.Island.HabitatGridObjectBuilder;
        builder.StartBuilding(new MoveHabitatObjectBuilderRequest(animal), GridIndex.Invalid, moveCameraToTarget: false);
        // This tile lies outside both homes, so the preview can stand there but not be placed.
        builder.Preview!.MoveTo(new GridIndex(0, 0));
        Assert.False(builder.CanPlace(out _, out _));
        // Tiles inside a home have their own numbering, while the preview moves in that of the
        // island, hence the conversion.
        builder.Preview.MoveTo(home.ToIslandIndex(new GridIndex(1, 4)));
        for (var i = 0; i < 4; i++) builder.Preview.Flip();
        Assert.Equal(GridObjectDirection.SouthWest, ((AnimalGridObjectPreview)builder.Preview).LookDirection);
        builder.FinishProcess();
        // In a home that is turned itself, so that it is still seen to look there.
        Assert.Equal(GridObjectDirection.SouthEast, ((Animal)animal).LookDirection);
        Assert.Equal((home, new GridIndex(1, 4)), (animal.AssignedBuilding, animal.Area.Index));
        // With its last animal gone the old home has no species, so it isn't bound to meerkats any
        // longer.
        Assert.Null(old.CurrentSpecies);
        Assert.Same(animal, home.Grid.FindGridObject(new GridIndex(1, 4)));
        // Half a tile is added in both directions to aim at the middle of the tile instead of its
        // corner.
        Assert.True(home.TryFindHabitatGridObject(new GridPoint(home.ToIslandIndex(new GridIndex(1, 4)).U + 0.5f, home.ToIslandIndex(new GridIndex(1, 4)).V + 0.5f), out _));
    }

    [Fact]
    public void Who_touches_an_animal_feeds_it_looks_at_it_or_lifts_it()
    {
        var habitat = _park.Open<HabitatBuilding>("savannaMeadow");
        _park.Open<ProviderBuilding>("keepersHut");
        var animal = Place("meerkat.adultMale");
        var ball = Place("rubberBall");
        var food = _park.Balance.GetValue(CurrencyType.Vegetable);
        // All food is spent, so that the tap can't feed anybody and opens the window of the
        // building instead.
        _park.Game.GameState.SpendCurrencies(new Currency(CurrencyType.Vegetable, food), CurrenciesSpentReason.Unknown, deed: null);
        habitat.OnPressed(touched: null);
        Assert.IsType<BuildingPopupRequest>(TakeRequest());
        _park.Earn(CurrencyType.Vegetable, food);
        habitat.OnPressed(animal);
        Assert.True(habitat.NeedsModule.IsFulfilled);
        var asked = new List<HabitatBaseObject?>();
        habitat.InfoRequestedEvent += asked.Add;
        habitat.OnPressed(animal);
        habitat.OnPressed(ball);
        habitat.StoreObject(ball!, _park.Game.WarehouseManager);
        // The null comes from storing the ball: the home reports that there is no object to show
        // any more.
        Assert.Equal([animal, ball, null], asked);
        ball = Place("rubberBall");

        habitat.OnLongPressed(ball);
        // A long press on a thing lifts that thing, one on bare ground lifts the whole building.
        Assert.Same(ball, Assert.IsType<BuildHabitatObjectConfirmPopupRequest>(TakeRequest()).HabitatObjectBuilderRequest.HabitatGridObject);
        habitat.OnLongPressed(touched: null);
        Assert.IsType<BuildConfirmPopupRequest>(TakeRequest());

        // Reads the uppermost request and closes all of them, so that the next check can't see an
        // old one.
        PopupRequest? TakeRequest()
        {
            var request = _park.Game.PopupManager.TopPopupRequest;
            _park.Game.PopupManager.CloseAllOpenPopups(instant: true);
            return request;
        }
    }

    [Fact]
    public void A_thing_that_every_home_has_needs_another_home()
    {
        var manager = _park.Game.HabitatGridObjectsManager;
        var kinds = _park.Game.Properties.HabitatGridObjectPropertiesList;
        Assert.False(manager.HasApplicableHabitatOnCurrentIsland(kinds.GetHabitatGridObjectProperties("rubberBall")!));
        var habitat = _park.Open<HabitatBuilding>("savannaMeadow");
        Assert.True(manager.HasApplicableHabitatOnCurrentIsland(kinds.GetHabitatGridObjectProperties("rubberBall")!));
        // After the ball, the only home has no room for another one, though tall grass is still
        // welcome.
        Place("rubberBall");
        Assert.False(manager.HasApplicableHabitatOnCurrentIsland(kinds.GetHabitatGridObjectProperties("rubberBall")!));
        Assert.True(manager.HasApplicableHabitatOnCurrentIsland(kinds.GetHabitatGridObjectProperties("tallGrass")!));
        for (var i = 0; i < habitat.HabitatProperties.MaxAnimals; i++) Place("meerkat.adultMale");
        // The same answer follows from animals: all places are taken, even though the species
        // would fit.
        Assert.False(manager.HasApplicableHabitatOnCurrentIsland(kinds.GetHabitatGridObjectProperties("meerkat.adultMale")!));
    }

    /// <summary>A zebra and a log are longer than they are wide.</summary>
    [Theory]
    [InlineData("zebra.adultMale", "savannaMeadow", false, 0)]
    [InlineData("zebra.adultMale", "savannaMeadow", true, 0)]
    [InlineData("zebra.adultMale", "savannaMeadow", true, 1)]
    [InlineData("hollowLog", "forestClearing", false, 1)]
    [InlineData("hollowLog", "forestClearing", true, 0)]
    [InlineData("hollowLog", "forestClearing", true, 1)]
    public void Whoever_is_placed_takes_the_tiles_that_were_lit(string key, string home, bool isHomeFlipped, int turns)
    {
        var habitat = _park.Open<HabitatBuilding>(home);
        habitat.Flip(isHomeFlipped);
        var gridObject = Place(key)!;
        var builder = _park.Island.HabitatGridObjectBuilder;
        // Tries each tile of the home, including the edge, where an object longer than one tile
        // sticks out. Each round starts from wherever the last successful one left it.
        foreach (var tile in habitat.Area.Indices)
        {
            builder.StartBuilding(new MoveHabitatObjectBuilderRequest(gridObject), GridIndex.Invalid, moveCameraToTarget: false);
            for (var i = 0; i < turns; i++) builder.Preview!.Flip();
            builder.Preview!.MoveTo(tile);
            // Remembered before finishing, as it is to be compared with the tiles really taken.
            var lit = builder.Preview.Area;
            var canPlace = builder.CanPlace(out _, out _);
            // Finishing is attempted even where placing is impossible. It must then leave the
            // object where it was, and the cancel ends the open process.
            builder.FinishProcess();
            builder.CancelProcess();
            // Holds both ways: a possible place ends up with all lit tiles under the object, an
            // impossible one doesn't. The bounds are checked first, so that only tiles of the home
            // are turned into local ones.
            Assert.Equal(canPlace, lit.Indices.All(each => habitat.Area.IsWithinBounds(each) && habitat.Grid.FindGridObject(habitat.ToLocalIndex(each)) == gridObject));
            if (canPlace) Assert.Equal(lit, habitat.ToIslandArea(gridObject.Area));
        }
    }

    [Fact]
    public void A_crate_takes_a_crane_and_a_tap()
    {
        _park.Open<HabitatBuilding>("savannaMeadow");
        var animal = Place("zebra.adultMale", instant: false)!;
        // The crane is taken for as long as the crate is being prepared, and given back once it is
        // ready, before anybody taps it.
        Assert.Equal((ObjectState.PreparingReveal, 1), (animal.CurrentObjectState, _park.Game.CraneManager.OccupiedWorkerCount));
        _park.ComeBackAfter(TimeSpan.FromMinutes(5));
        _park.App.Step(times: 3);
        animal = Meadow.Grid.AllAnimals.Single();
        Assert.Equal((ObjectState.ReadyForReveal, 0), (animal.CurrentObjectState, _park.Game.CraneManager.OccupiedWorkerCount));
        var experience = _park.Balance.GetValue(CurrencyType.XP);
        animal.OnPressed();
        animal.FinishRevealingObject();
        // Finishing twice must pay the experience once.
        animal.FinishRevealingObject();
        Assert.Equal(animal.RevealReward.Value, _park.Balance.GetValue(CurrencyType.XP) - experience);
    }

    [Fact]
    public void Nobody_pays_for_a_place_that_was_taken_while_he_hired_a_crane()
    {
        var habitat = _park.Open<HabitatBuilding>("savannaMeadow");
        _park.Earn(CurrencyType.Gold, 100);
        // The count is read once and then run down, because each crate takes a crane and
        // AvailableWorkerCount shrinks during the loop.
        for (var i = _park.Game.CraneManager.AvailableWorkerCount; i > 0; i--) Place("zebra.adultMale", instant: false);
        var animals = habitat.Grid.TotalAnimals;
        Assert.Null(Place("zebra.adultMale", instant: false));
        var question = Assert.IsType<CraneHireBuyPopupRequest>(_park.Game.PopupManager.TopPopupRequest);
        // Hiring runs the callback, which carries on with the interrupted placement and adds the
        // animal.
        _park.Game.CraneManager.TryHireCrane(question.OnSuccess);
        var cash = _park.Balance.GetValue(CurrencyType.Cash);
        // The same callback runs again after its place has been taken. Neither another animal nor
        // a further payment may come of it.
        _park.Game.CraneManager.TryHireCrane(question.OnSuccess);
        Assert.Equal((animals + 1, cash), (habitat.Grid.TotalAnimals, _park.Balance.GetValue(CurrencyType.Cash)));
    }

    [Fact]
    public void The_young_grow_up_and_stay_themselves()
    {
        var habitat = _park.Open<HabitatBuilding>("savannaMeadow");
        var baby = (Animal)Place("meerkat.babyFemale")!;
        baby.SetName("Mimilove \U0001F993");
        // The emoji is dropped but the space before it stays.
        Assert.Equal("Mimilove ", baby.Name);
        baby.SetName("Maximiliane");
        baby.RegisterParents((Animal)Place("meerkat.adultMale")!);
        // The eleven letters given are cut to ten.
        Assert.Equal("Maximilian", baby.Name);
        Assert.False(baby.CanBeReleasedToWildlife);
        _park.Open<ProviderBuilding>("keepersHut");
        // Division to whole minutes rounds down, so two are added: 150 seconds give 2 + 2 steps,
        // or 240 seconds, which is past the end.
        _park.App.Step(60f, (int)(baby.MaturingModule!.TimeLeftUntilMature / 60.0) + 2);
        // Nobody is interrupted: it waits for a word, alone or with others.
        Assert.IsNotType<AnimalMaturesPopupRequest>(_park.Game.PopupManager.TopPopupRequest);
        Assert.Same(baby, Assert.IsType<AnimalMaturesPopupRequest>(AnimalsMaturePopupRequest.Ask(_park.Game.IslandsManager)).Animal);
        Assert.Equal(1, TimeAway.Read(_park.Game).GrownBabies);
        var other = (Animal)Place("meerkat.babyMale")!;
        _park.App.Step(60f, (int)(other.MaturingModule!.TimeLeftUntilMature / 60.0) + 2);
        // Ask returns a question about a single animal when one is waiting and a joint one for
        // several.
        Assert.Equal([baby, other], Assert.IsType<AnimalsMaturePopupRequest>(AnimalsMaturePopupRequest.Ask(_park.Game.IslandsManager)).Animals);

        // A question that waited asks nobody who has been given an answer meanwhile.
        var (both, one) = (AnimalsMaturePopupRequest.Ask(_park.Game.IslandsManager)!, new AnimalMaturesPopupRequest(other));
        Assert.True(one.IsValid);
        _park.Earn(CurrencyType.YouthPotion, 1);
        Assert.True(other.MaturingModule!.TrySetForeverYoung());
        // The joint question stays valid through the baby that still waits and drops the other
        // from its list; the single one has nobody left.
        Assert.Equal((true, false), (both.IsValid, one.IsValid));
        Assert.Equal([baby], ((AnimalsMaturePopupRequest)both).Animals);
        habitat.RemoveHabitatObject(other);
        habitat.MatureAnimal(baby, _park.Game.WarehouseManager);
        // The adult is another object, found by the identifier it takes over from the baby.
        var grown = habitat.Grid.AllAnimals.Single(animal => animal.UniqueIdentifier == baby.UniqueIdentifier);
        Assert.Equal(("Maximilian", false, AnimalGender.Female), (grown.Name, grown.IsBaby, grown.Properties.Gender));
        Assert.True(grown.CanBeReleasedToWildlife);
        habitat.ReleaseAnimal(grown);
        // The father is the one left in the home, and the release has earned one token.
        Assert.Equal((1, 1L), (habitat.Grid.TotalAnimals, _park.Balance.GetValue(CurrencyType.WildlifeToken)));
    }

    [Fact]
    public void A_potion_is_seen_to_work_above_the_window_it_was_given_in()
    {
        var habitat = _park.Open<HabitatBuilding>("savannaMeadow");
        var baby = (Animal)Place("meerkat.babyFemale")!;
        _park.Earn(CurrencyType.GrowPotion, 1);
        // The window of the home is open first, and the growing-up popup has to come out on top of
        // it.
        _park.Game.PopupManager.RequestSinglePopup(new BuildingPopupRequest(habitat));
        Assert.True(baby.MaturingModule!.TryMatureNow());
        _park.App.Step(0.1f, 5);
        Assert.Same(baby, Assert.IsType<AnimalMaturesPopupRequest>(_park.Game.PopupManager.TopPopupRequest).Animal);
    }

    [Fact]
    public void Who_thinks_about_a_potion_until_childhood_is_over_keeps_it()
    {
        _park.Open<HabitatBuilding>("savannaMeadow");
        var baby = (Animal)Place("meerkat.babyFemale")!;
        _park.Earn(CurrencyType.GrowPotion, 1);
        _park.App.Step(60f, (int)(baby.MaturingModule!.TimeLeftUntilMature / 60.0) + 2);
        var isDone = false;
        Assert.True(baby.MaturingModule.TryMatureNow(() => isDone = true));
        // The late potion counts as a success and the callback runs, but the potion isn't used:
        // childhood is over, so only the usual question is asked.
        Assert.Equal((true, 1L), (isDone, _park.Balance.GetValue(CurrencyType.GrowPotion)));
        Assert.Same(baby, Assert.IsType<AnimalMaturesPopupRequest>(_park.Game.PopupManager.TopPopupRequest).Animal);
    }
}
