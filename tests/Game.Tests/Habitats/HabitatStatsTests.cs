/*
 * Sets the different ways of counting against each other. Census follows what stands in the park
 * at the moment and goes down again, Stats adds up what has happened, and the trackers know owned
 * copies even in the warehouse. Both properties ask the current game on each use, so they stay
 * right after a restart, while species and animals held in variables belong to the game they came
 * from.
 */
using Brambleholt.Data;

namespace Brambleholt.Tests.Habitats;

/// <summary>Who lives in the park is counted as it is now, and beside it what was ever done.</summary>
public sealed class HabitatStatsTests : IDisposable
{
    private readonly TestPark _park = new();

    /// <summary>
    /// The test class is built anew for each test, so this cash is there at the start of every one.
    /// </summary>
    public HabitatStatsTests() => _park.Earn(CurrencyType.Cash, 1_000_000);

    private AllHabitatGridObjectStats Stats => _park.Game.GameStats.AllHabitatGridObjectStats;

    private HabitatCensus Census => _park.Game.HabitatGridObjectsManager.Census;

    public void Dispose() => _park.Dispose();

    [Fact]
    public void Animals_count_for_everybody_whom_they_fit_as_soon_as_they_are_out_of_their_crates()
    {
        var home = _park.Open<HabitatBuilding>("savannaMeadow");
        // The helper of this class also opens the crate, while the park's own MoveIn leaves the
        // female in hers. That is why the first count is 1 and no female has been added.
        var (male, female) = (MoveIn(home, "meerkat.adultMale"), _park.MoveIn("meerkat.adultFemale", home));
        var species = male.SpeciesProperties;
        var changes = new List<int>();
        Census.GetAnimalCount(new AnimalFilter(species)).ValueChangedEvent += (_, now) => changes.Add(now);
        Assert.Equal(
            (1, 1, 0),
            (Census.GetAnimalCount().Value,
             Stats.GetAddedAnimals(new AnimalFilter(species)).Value,
             Stats.GetAddedAnimals(new AnimalFilter(Gender: AnimalGender.Female)).Value));
        female.FinishRevealingObject();
        // A filter part that is left out matches everybody: both meerkats without a filter, one
        // when the gender is named, none for babies.
        Assert.Equal(
            (2, 1, 0),
            (Census.GetAnimalCount().Value,
             Census.GetAnimalCount(new AnimalFilter(species, AnimalGender.Female)).Value,
             Census.GetAnimalCount(new AnimalFilter(Age: AnimalAge.Baby)).Value));
        // The one home holds two meerkats, so it passes a minimum of 2 and fails a minimum of 3.
        Assert.Equal(
            (1, 0),
            (Census.GetHabitatCount(new HabitatFilter(species, MinimumAnimals: 2)).Value,
             Census.GetHabitatCount(new HabitatFilter(species, MinimumAnimals: 3)).Value));

        home.StoreObject(female, _park.Game.WarehouseManager);
        // Putting the female away lowers the census to 1, but she remains one of the 2 ever added.
        Assert.Equal((1, 2), (Census.GetAnimalCount().Value, Stats.GetAddedAnimals().Value));
        // The listener joined when the count was 1, so it hears 2 from the reveal and 1 from the
        // storing.
        Assert.Equal([2, 1], changes);
    }

    [Fact]
    public void A_park_from_before_anybody_counted_never_falls_below_zero()
    {
        var home = _park.Open<HabitatBuilding>("savannaMeadow");
        var animal = MoveIn(home, "meerkat.adultMale");
        _park.Model.StorageController.Save(SaveContext.PauseGame);
        var old = _park.Game.GameStats.Serialize().GetStorageDict("AllHabitatGridObjectStats");
        // Emptying the storage imitates a park saved before counting existed. The keys are copied
        // first because the loop removes them from the dictionary they come from.
        foreach (var key in old.InternalDictionary.Keys.ToArray()) old.Remove(key);
        Assert.False(new AllHabitatGridObjectStats(old, new Deeds()).HasCounted);
        var stats = new AllHabitatGridObjectStats(old, new Deeds());
        // Counts in those who live there already, so the animal appears as 1 although its arrival
        // was never recorded in these stats.
        _park.Game.HabitatGridObjectsManager.StatsTrackers.CountAsAdded(stats);
        Assert.Equal((1, 0), (stats.GetAddedAnimals(new AnimalFilter(animal.SpeciesProperties)).Value, stats.GetAddedHabitatObjects().Value));

        home.RemoveHabitatObject(animal);
        home.Destroy();
        Assert.Equal((0, 0, 0), (Census.GetAnimalCount().Value, Census.GetHabitatCount().Value, Census.GetHabitatObjectCount().Value));
    }

    [Fact]
    public void Meals_farewells_and_births_are_counted_for_their_species()
    {
        var home = _park.Open<HabitatBuilding>("savannaMeadow");
        var animal = MoveIn(home, "meerkat.adultMale");
        var (species, food) = (animal.SpeciesProperties, home.NeedsModule.CurrentNeedsType);
        Stats.HandleNeedsFulfilled(species, food);
        Stats.HandleAnimalBred(animal);
        Stats.HandleAnimalReleased(animal.Properties);
        _park.ComeBackAfter(TimeSpan.FromMinutes(1));
        // The species is taken from the reloaded game, since the earlier object belongs to the
        // closed one.
        species = ((AnimalProperties)_park.Game.Properties.HabitatGridObjectPropertiesList.GetHabitatGridObjectProperties("meerkat.adultMale")!).SpeciesProperties;
        Assert.Equal(
            (1, 1, 0),
            (Stats.NumberOfTimesAnimalNeedsFulfilled.Value,
             Stats.GetFulfillNeedsCountProperty(species, food).Value,
             Stats.GetFulfillNeedsCountProperty(species, CurrencyType.Gold).Value));
        Assert.Equal((1, 1, 0), (Stats.GetBreedCount().Value, Stats.GetBreedCount(species, AnimalGender.Male).Value, Stats.GetBreedCount(species, AnimalGender.Female).Value));
        Assert.Equal((1, 1), (Stats.NumberOfAnimalsReleased.Value, Stats.GetAnimalsReturnedToWildCount(species).Value));
    }

    [Fact]
    public void Owned_copies_are_known_wherever_they_are()
    {
        var home = _park.Open<HabitatBuilding>("savannaMeadow");
        var animal = MoveIn(home, "meerkat.adultMale");
        var (homes, animals) = (
            _park.Game.BuildingsManager.BuildingStatsTrackers.GetTracker(home.BuildingProperties),
            _park.Game.HabitatGridObjectsManager.StatsTrackers.GetTracker(animal.Properties));
        Check(onIsland: 1);
        Assert.True(home.TryMoveToWarehouse(_park.Game.WarehouseManager));
        // Only the count on the island drops when the home is stored with its animal; owned and
        // bought copies stay at 1.
        Check(onIsland: 0);
        Assert.Same(animal, animals.FindHabitatGridObject(_ => true));

        void Check(int onIsland) => Assert.Equal(
            (1, 1, 1, onIsland),
            (homes.TotalCount,
             homes.GetObtainedCount(GridObjectObtainSource.ShopPurchase),
             animals.GetObtainedCount(GridObjectObtainSource.ShopPurchase),
             animals.TotalCountOnIsland));
    }

    private Animal MoveIn(HabitatBuilding home, string key)
    {
        var animal = (Animal)_park.MoveIn(key, home);
        // Without this the animal stays in its crate and the census leaves it out.
        animal.FinishRevealingObject();
        return animal;
    }
}
