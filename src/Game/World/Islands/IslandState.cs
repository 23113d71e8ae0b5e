/*
 * Keeps five running counters for one island and passes each change on to the park-wide totals in
 * GameState. After loading, the Add methods alone change a counter, so island and park move by the
 * same amount; a negative amount takes away, and nothing here stops at zero. IslandsManager adds
 * up the counters of its islands when it loads and hands the sums to GameState for correction.
 */
namespace Brambleholt.World;

/// <summary>What one island adds to the park's happiness, people and jobs.</summary>
public sealed class IslandState(StorageDictionary storage, GameState gameState) : IStorable
{
    public int Happiness { get; private set; } = storage.Get(nameof(Happiness), 0);

    public int Population { get; private set; } = storage.Get(nameof(Population), 0);

    public int Housing { get; private set; } = storage.Get(nameof(Housing), 0);

    public int Employees { get; private set; } = storage.Get(nameof(Employees), 0);

    public int Jobs { get; private set; } = storage.Get(nameof(Jobs), 0);

    /// <summary>The whole park's.</summary>
    public int AvailableHappiness => gameState.GlobalHappiness.Value;

    /// <summary>The whole park's.</summary>
    public int AvailablePopulation => gameState.GlobalPopulation.Value;

    public void AddHappiness(int amount)
    {
        Happiness += amount;
        gameState.AddGlobalHappiness(amount);
    }

    public void AddPopulation(int amount)
    {
        Population += amount;
        gameState.AddGlobalPopulation(amount);
    }

    public void AddHousing(int amount)
    {
        Housing += amount;
        gameState.AddGlobalHousing(amount);
    }

    public void AddEmployees(int amount)
    {
        Employees += amount;
        gameState.AddGlobalEmployees(amount);
    }

    public void AddJobs(int amount)
    {
        Jobs += amount;
        gameState.AddGlobalJobs(amount);
    }

    public StorageDictionary Serialize()
    {
        // The keys are the property names, the same that the initializers read. Renaming a
        // property changes its key, and a saved value under the old one would load as 0.
        storage.Set(nameof(Happiness), Happiness);
        storage.Set(nameof(Population), Population);
        storage.Set(nameof(Housing), Housing);
        storage.Set(nameof(Employees), Employees);
        storage.Set(nameof(Jobs), Jobs);
        return storage;
    }
}
