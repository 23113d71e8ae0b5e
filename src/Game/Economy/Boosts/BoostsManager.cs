/*
 * Keeps the list of running boosts, and passes on their start and end to whoever listens. Boosts
 * come in through the constructor, which restores saved ones, or through Start; both go through
 * Keep, which also subscribes to the end that takes them out again. Restored boosts raise no
 * BoostStartedEvent, so listeners that come later have to look them up with Find or ActiveBoosts.
 */
namespace Brambleholt.Economy;

/// <summary>All boosts that run now, whoever started them.</summary>
public sealed class BoostsManager : IStorable
{
    private const string ActiveBoostsKey = "ActiveBoosts";

    private readonly StorageDictionary _storage;
    private readonly RoutineRunner _routineRunner;
    private readonly List<Boost> _activeBoosts = [];

    public BoostsManager(StorageDictionary storage, RoutineRunner routineRunner)
    {
        (_storage, _routineRunner) = (storage, routineRunner);
        foreach (var boost in storage.GetModels(ActiveBoostsKey, Restore))
            if (boost is not null) Keep(boost);
    }

    public event Action<Boost>? BoostStartedEvent;

    public event Action<Boost>? BoostEndedEvent;

    public IReadOnlyList<Boost> ActiveBoosts => _activeBoosts;

    /// <param name="make">With what boosts run on.</param>
    public T Start<T>(Func<RoutineRunner, T> make) where T : Boost
    {
        var boost = make(_routineRunner);
        // Kept before the event is raised, so that handlers already find it in the list.
        Keep(boost);
        BoostStartedEvent?.Invoke(boost);
        return boost;
    }

    public T? Find<T>(Func<T, bool> predicate) where T : Boost
    {
        // In the order in which they were added: the first match wins.
        foreach (var boost in _activeBoosts)
            if (boost is T match && predicate(match)) return match;
        return null;
    }

    public StorageDictionary Serialize()
    {
        _storage.SetModels(ActiveBoostsKey, _activeBoosts);
        return _storage;
    }

    /// <summary>A new kind of boost adds its line. One that can't be read is a pity, but no reason to lose a park.</summary>
    private Boost? Restore(StorageDictionary storage)
    {
        switch (storage.GetEnum(Boost.BoostTypeKey, BoostType.Unknown))
        {
            case BoostType.BoostShopModule:
                return new BoostShopBoost(storage, _routineRunner);
            case BoostType.MilestonesEventMultipliedEventCurrency:
                return new EventPointsBoost(storage, _routineRunner);
            case var unknown:
                // The constructor skips the null, so the next Serialize leaves this boost out of
                // the save.
                Log.Warning($"A boost of the unknown kind '{unknown}' is dropped.");
                return null;
        }
    }

    private void Keep(Boost boost)
    {
        _activeBoosts.Add(boost);
        boost.BoostEndedEvent += OnBoostEnded;
    }

    private void OnBoostEnded(Boost boost)
    {
        // Removed first, so that handlers no longer find it.
        _activeBoosts.Remove(boost);
        BoostEndedEvent?.Invoke(boost);
    }
}
