/*
 * Holds rewards of one kind as a list of catalogue objects and stores them by their keys. The base
 * class counts, removes and serializes; each derived class supplies its storage key, the key of a
 * thing and the test for legendary ones, and finds the things again in a catalogue when it is
 * restored. The operators build new options and leave both sides alone, while Add, Remove and
 * TryGetFirstReward can change the list in place.
 */
namespace Brambleholt.Rewards;

/// <summary>Things, one entry for each: two equal buildings are two entries.</summary>
public abstract class BaseListRewardOption<T>(IEnumerable<T> rewards, string storageKey) : IRewardOption where T : class
{
    /// <summary>
    /// Copied, so later changes here don't reach the caller's collection, and a lazy query runs
    /// just once.
    /// </summary>
    private readonly List<T> _rewards = [.. rewards];

    /// <summary>
    /// The living list, not a copy: it shows later changes, and a loop over it throws if the list
    /// is changed meanwhile.
    /// </summary>
    public IReadOnlyList<T> Rewards => _rewards;

    public T? FirstReward => _rewards.Count > 0 ? _rewards[0] : null;

    public bool IsEmpty => _rewards.Count == 0;

    public int RewardCount => _rewards.Count;

    public int DistinctRewardCount => _rewards.Distinct().Count();

    public bool HasLegendaryReward => _rewards.Exists(IsLegendary);

    /// <summary>
    /// With a type parameter == compares references, so only the very same object counts, whereas
    /// Distinct and Remove go by Equals.
    /// </summary>
    public int GetCount(T item) => _rewards.Count(reward => reward == item);

    public void Add(T item, int amount = 1)
    {
        // An amount of zero or less adds nothing.
        for (var i = 0; i < amount; i++) _rewards.Add(item);
    }

    /// <summary>
    /// Takes away the first equal entry only, and does nothing if there is none.
    /// </summary>
    public void Remove(T item) => _rewards.Remove(item);

    /// <summary>
    /// With removeReward, repeated calls hand out the list from the front, one entry at a time,
    /// until it is empty and the answer is false with a null reward.
    /// </summary>
    public bool TryGetFirstReward(out object? reward, bool removeReward = false)
    {
        reward = FirstReward;
        if (removeReward && reward is not null) _rewards.RemoveAt(0);
        return reward is not null;
    }

    public StorageDictionary Serialize()
    {
        var storage = new StorageDictionary();
        // One key for each entry, so two equal things write their key twice and come back as two.
        storage.SetCollection(storageKey, _rewards.Select(GetKey));
        return storage;
    }

    public override string ToString() => string.Join(", ", _rewards.Select(GetKey));

    protected abstract string GetKey(T item);

    protected abstract bool IsLegendary(T item);

    /// <summary>Each thing on the other side takes one away, as long as there is one.</summary>
    protected static List<T> Subtract(BaseListRewardOption<T> from, BaseListRewardOption<T> what)
    {
        // Works on a copy, so the left side keeps its entries. A, A, B less A, C leaves A, B: one
        // A goes, and C finds nothing to take.
        var rest = from._rewards.ToList();
        foreach (var item in what._rewards) rest.Remove(item);
        return rest;
    }
}

public sealed class BuildingsRewardOption(params IEnumerable<BuildingProperties> rewards)
    : BaseListRewardOption<BuildingProperties>(rewards, BuildingsStorageKey)
{
    /// <summary>
    /// Used for writing and reading alike; under another name, buildings stored before wouldn't be
    /// found.
    /// </summary>
    public const string BuildingsStorageKey = "Buildings";

    /// <summary>
    /// OfType drops nulls, so a key for which the catalogue has no building leaves no entry.
    /// </summary>
    public BuildingsRewardOption(StorageDictionary storage, BuildingPropertiesList catalogue)
        : this(storage.GetList<string>(BuildingsStorageKey).Select(key => catalogue.GetBuildingProperties(key)).OfType<BuildingProperties>())
    {
    }

    /// <summary>
    /// The left side's entries come first, so its first reward stays the first. Equal entries are
    /// kept, not merged.
    /// </summary>
    public static BuildingsRewardOption operator +(BuildingsRewardOption a, BuildingsRewardOption b) => new(a.Rewards.Concat(b.Rewards));

    public static BuildingsRewardOption operator -(BuildingsRewardOption a, BuildingsRewardOption b) => new(Subtract(a, b));

    protected override string GetKey(BuildingProperties item) => item.BaseKey;

    protected override bool IsLegendary(BuildingProperties item) => item.BuildingRarity == Rarity.Legendary;
}

public sealed class AnimalsRewardOption(params IEnumerable<AnimalProperties> rewards) : BaseListRewardOption<AnimalProperties>(rewards, AnimalsStorageKey)
{
    public const string AnimalsStorageKey = "Animals";

    public AnimalsRewardOption(StorageDictionary storage, HabitatGridObjectPropertiesList catalogue)
        : this(catalogue.GetAllAnimalProperties(storage.GetList<string>(AnimalsStorageKey)))
    {
    }

    public static AnimalsRewardOption operator +(AnimalsRewardOption a, AnimalsRewardOption b) => new(a.Rewards.Concat(b.Rewards));

    public static AnimalsRewardOption operator -(AnimalsRewardOption a, AnimalsRewardOption b) => new(Subtract(a, b));

    /// <summary>
    /// The restoring constructor hands these same texts to the catalogue, so both must use the same
    /// form of key.
    /// </summary>
    protected override string GetKey(AnimalProperties item) => item.FullBaseKey;

    protected override bool IsLegendary(AnimalProperties item) => item.Rarity == Rarity.Legendary;
}

public sealed class HabitatObjectsRewardOption(params IEnumerable<HabitatObjectProperties> rewards)
    : BaseListRewardOption<HabitatObjectProperties>(rewards, HabitatObjectsStorageKey)
{
    public const string HabitatObjectsStorageKey = "HabitatObjects";

    public HabitatObjectsRewardOption(StorageDictionary storage, HabitatGridObjectPropertiesList catalogue)
        : this(catalogue.GetAllHabitatObjectProperties(storage.GetList<string>(HabitatObjectsStorageKey)))
    {
    }

    public static HabitatObjectsRewardOption operator +(HabitatObjectsRewardOption a, HabitatObjectsRewardOption b) => new(a.Rewards.Concat(b.Rewards));

    public static HabitatObjectsRewardOption operator -(HabitatObjectsRewardOption a, HabitatObjectsRewardOption b) => new(Subtract(a, b));

    protected override string GetKey(HabitatObjectProperties item) => item.FullBaseKey;

    protected override bool IsLegendary(HabitatObjectProperties item) => item.Rarity == Rarity.Legendary;
}

/// <summary>People who come to the park from now on, with all of their theme.</summary>
public sealed class WalkersRewardOption(params IEnumerable<WalkerProperties> rewards) : BaseListRewardOption<WalkerProperties>(rewards, WalkersStorageKey)
{
    public const string WalkersStorageKey = "Walkers";

    public WalkersRewardOption(StorageDictionary storage, WalkerPropertiesList catalogue)
        : this(catalogue.GetAllWalkerProperties(storage.GetList<string>(WalkersStorageKey)))
    {
    }

    public static WalkersRewardOption operator +(WalkersRewardOption a, WalkersRewardOption b) => new(a.Rewards.Concat(b.Rewards));

    public static WalkersRewardOption operator -(WalkersRewardOption a, WalkersRewardOption b) => new(Subtract(a, b));

    protected override string GetKey(WalkerProperties item) => item.BaseKey;

    /// <summary>
    /// Walkers never count as legendary, so HasLegendaryReward is false whatever the list holds.
    /// </summary>
    protected override bool IsLegendary(WalkerProperties item) => false;
}
