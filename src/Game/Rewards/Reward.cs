/*
 * Gathers one option for each kind of prize and treats them alike through RewardOptions, from
 * which the counts, the checks and copying are derived. Adding and copying both go through the
 * constructor that sums options by kind. EarnReward pays everything out without emptying the
 * reward. Serialize and the storage constructor share the keys. A new kind needs its place in both
 * constructors, RewardOptions, subtraction, EarnReward and Serialize.
 */
namespace Brambleholt.Rewards;

/// <summary>
/// All that a player gets at once: money and things. Rewards are added up, shown and finally earned; a new kind of prize adds
/// its option here.
/// </summary>
public sealed class Reward : IStorable
{
    private const string CurrenciesKey = "Currencies";
    private const string BuildingsKey = "Buildings";
    private const string AnimalsKey = "Animals";
    private const string HabitatObjectsKey = "HabitatObjects";
    private const string WalkersKey = "Walkers";

    /// <summary>
    /// A loaded reward keeps the dictionary it was read from. Serialize writes into this same one
    /// and returns it, not a copy.
    /// </summary>
    private readonly StorageDictionary _storage = new();

    public Reward(params ReadOnlySpan<IRewardOption> options)
    {
        foreach (var option in options)
        {
            // Options of one kind add up: 100 gold and 50 gold become 150. A type without a case
            // is passed over without an error.
            switch (option)
            {
                case CurrenciesRewardOption currencies: Currencies += currencies; break;
                case BuildingsRewardOption buildings: Buildings += buildings; break;
                case AnimalsRewardOption animals: Animals += animals; break;
                case HabitatObjectsRewardOption habitatObjects: HabitatObjects += habitatObjects; break;
                case WalkersRewardOption walkers: Walkers += walkers; break;
            }
        }
    }

    public Reward(StorageDictionary storage, Properties properties)
    {
        _storage = storage;
        // Each part is read on its own; where an entry is missing, the empty option from the
        // initializer stays.
        if (storage.TryGetStorageDict(CurrenciesKey, out var currencies)) Currencies = new CurrenciesRewardOption(currencies);
        if (storage.TryGetStorageDict(BuildingsKey, out var buildings)) Buildings = new BuildingsRewardOption(buildings, properties.BuildingPropertiesList);
        if (storage.TryGetStorageDict(AnimalsKey, out var animals)) Animals = new AnimalsRewardOption(animals, properties.HabitatGridObjectPropertiesList);
        if (storage.TryGetStorageDict(HabitatObjectsKey, out var habitatObjects))
            HabitatObjects = new HabitatObjectsRewardOption(habitatObjects, properties.HabitatGridObjectPropertiesList);
        if (storage.TryGetStorageDict(WalkersKey, out var walkers)) Walkers = new WalkersRewardOption(walkers, properties.WalkersProperties.WalkerPropertiesList);
    }

    /// <summary>
    /// The option can't be exchanged after construction, but its contents can: RewardCodes fills it
    /// and GetSanitizedCopy takes from it.
    /// </summary>
    public CurrenciesRewardOption Currencies { get; } = new();

    public BuildingsRewardOption Buildings { get; } = new();

    public AnimalsRewardOption Animals { get; } = new();

    public HabitatObjectsRewardOption HabitatObjects { get; } = new();

    public WalkersRewardOption Walkers { get; } = new();

    /// <summary>In the order in which they are shown.</summary>
    public IReadOnlyList<IRewardOption> RewardOptions => [Animals, Buildings, HabitatObjects, Currencies, Walkers];

    /// <summary>Animals, buildings and what furnishes homes, each once.</summary>
    public IEnumerable<object> Things => Animals.Rewards.Concat<object>(Buildings.Rewards).Concat(HabitatObjects.Rewards).Distinct();

    public bool IsEmpty => RewardOptions.All(option => option.IsEmpty);

    /// <summary>
    /// Currencies add the number of their kinds, not their amounts: 2500 cash counts as 1.
    /// </summary>
    public int RewardCount => RewardOptions.Sum(option => option.RewardCount);

    public int DistinctRewardCount => RewardOptions.Sum(option => option.DistinctRewardCount);

    public bool HasLegendaryReward => RewardOptions.Any(option => option.HasLegendaryReward);

    /// <summary>
    /// Puts both lists one after the other and lets the constructor sum what is of one kind.
    /// </summary>
    public static Reward operator +(Reward a, Reward b) => new([.. a.RewardOptions, .. b.RewardOptions]);

    /// <summary>
    /// Written out by kind, because the constructor can only add.
    /// </summary>
    public static Reward operator -(Reward a, Reward b) => new(
        a.Currencies - b.Currencies, a.Buildings - b.Buildings, a.Animals - b.Animals, a.HabitatObjects - b.HabitatObjects, a.Walkers - b.Walkers);

    /// <summary>How many of it there are.</summary>
    public long GetCount(object thing) => thing switch
    {
        Currency currency => currency.Value,
        AnimalProperties animal => Animals.GetCount(animal),
        BuildingProperties building => Buildings.GetCount(building),
        HabitatObjectProperties habitatObject => HabitatObjects.GetCount(habitatObject),
        _ => 0,
    };

    public Reward Copy() => new([.. RewardOptions]);

    /// <summary>Without these currencies.</summary>
    public Reward GetSanitizedCopy(IReadOnlyCollection<CurrencyType> eventCurrencies)
    {
        // The copy has a currencies option of its own, made by adding to an empty one, so the
        // removal below leaves this reward untouched.
        var copy = Copy();
        copy.Currencies.Remove(eventCurrencies);
        return copy;
    }

    /// <summary>
    /// Options are compared by reference, so the one passed in has to come from this reward and not
    /// merely hold the same.
    /// </summary>
    public bool IsSoleRewardOption(IRewardOption option) => !option.IsEmpty && RewardOptions.All(other => other == option || other.IsEmpty);

    public bool TryGetFirstReward(out object? reward, bool removeReward = false)
    {
        // Asks in the order of display and stops at the first that answers. With removeReward that
        // option itself shrinks, and so does this reward.
        foreach (var option in RewardOptions)
            if (option.TryGetFirstReward(out reward, removeReward)) return true;
        reward = null;
        return false;
    }

    /// <summary>Money goes to the wallets, things to the warehouse, people to all islands. Who earns a reward twice gets it twice.</summary>
    public void EarnReward(GameState gameState, WarehouseManager warehouseManager, IslandsManager islandsManager, RewardOrigin origin)
    {
        // The multiplied experience is set on a separate value. Set on Rewards itself, it would
        // grow with each earning: 100 at 1.5 would give 150, then 225.
        var currencies = new Currencies(Currencies.Rewards);
        // Only experience is multiplied: 40 at 1.5 gives 60, while gold beside it stays the same.
        // Without any, no entry for it is set.
        if (currencies.GetValue(CurrencyType.XP) != 0)
            currencies.SetValue(CurrencyType.XP, (new Currency(CurrencyType.XP, currencies.GetValue(CurrencyType.XP)) * origin.XpMultiplier).Value);
        gameState.EarnCurrencies(currencies, origin.CurrenciesEarnedReason, new FlyingCurrenciesData(origin.EarnSource, origin.FlyingCurrencyAmount));
        // The animation follows the flying currencies: an origin with amount 0, such as one read
        // back from a save, adds things without it.
        foreach (var building in Buildings.Rewards)
            warehouseManager.AddBuilding(building, origin.WarehouseSource, origin.ObtainSource, showAddedAnimationPling: origin.FlyingCurrencyAmount > 0);
        // Animals and habitat objects share a base type and enter the warehouse by the same
        // method.
        foreach (var habitatObject in Animals.Rewards.Concat<HabitatGridObjectProperties>(HabitatObjects.Rewards))
            warehouseManager.AddHabitatObject(habitatObject, origin.WarehouseSource, origin.ObtainSource, showAddedAnimationPling: origin.FlyingCurrencyAmount > 0);
        // Only the type is unlocked; the origin plays no part here.
        foreach (var walker in Walkers.Rewards) islandsManager.UnlockWalkerType(walker.UnlockType);
    }

    public StorageDictionary Serialize()
    {
        // All parts are written, empty ones too, so an entry left from loading can't outlive its
        // contents.
        _storage.Set(CurrenciesKey, Currencies);
        _storage.Set(BuildingsKey, Buildings);
        _storage.Set(AnimalsKey, Animals);
        _storage.Set(HabitatObjectsKey, HabitatObjects);
        _storage.Set(WalkersKey, Walkers);
        return _storage;
    }

    public override string ToString() => string.Join(", ", RewardOptions.Select(option => $"[{option.GetType().Name}: {option}]"));
}

/// <summary>Where a reward comes from, for the statistics, and how it is to be seen.</summary>
/// <param name="XpMultiplier">Makes only the experience more.</param>
public sealed record RewardOrigin(
    CurrenciesEarnedReason CurrenciesEarnedReason,
    WarehouseSource WarehouseSource = WarehouseSource.Unknown,
    GridObjectObtainSource ObtainSource = GridObjectObtainSource.Reward,
    decimal XpMultiplier = 1m,
    object? EarnSource = null,
    int FlyingCurrencyAmount = 0);
