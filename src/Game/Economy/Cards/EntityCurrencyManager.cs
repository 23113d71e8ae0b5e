/*
 * Keeps one object for each card or part in the balance data and tells listeners when one changes.
 * The base constructor has the derived manager's function build the list once, from the storage
 * section under its key, and then listens to the entities and to the balance. A new balance leads
 * to NotifyStatusChanged on the entities it concerns, and a StatusChangedEvent of theirs is passed
 * on as CurrencyChangedEvent. Serialize writes the entities back under the same key.
 */
namespace Brambleholt.Economy;

/// <summary>All cards or all parts that there are, in the order of the data.</summary>
public abstract class EntityCurrencyManager<T> : IStorable where T : EntityCurrency
{
    private readonly StorageDictionary _storage;
    private readonly string _storageKey;

    protected EntityCurrencyManager(StorageDictionary storage, string storageKey, GameState gameState, Func<StorageDictionary, IEnumerable<T>> create)
    {
        (_storage, _storageKey) = (storage, storageKey);
        Entities = [.. create(storage.GetStorageDict(storageKey))];
        // CurrencyChangedEvent is looked up only when the lambda runs, so those who subscribe
        // after construction are heard too.
        foreach (var entity in Entities) entity.StatusChangedEvent += () => CurrencyChangedEvent?.Invoke();
        gameState.BalanceChangedEvent += OnBalanceChanged;
    }

    public event Action? CurrencyChangedEvent;

    public IReadOnlyList<T> Entities { get; }

    public int NewAmount => Entities.Count(entity => entity.IsNew);

    public StorageDictionary Serialize()
    {
        var entities = _storage.GetStorageDict(_storageKey);
        foreach (var entity in Entities) entities.Set(entity.Properties.BaseKey, entity);
        _storage.Set(_storageKey, entities);
        return _storage;
    }

    /// <summary>
    /// Compares both balances by each entity's key: with 3 zebra cards before and 5 after, that
    /// entity is told, while those with equal amounts are left alone.
    /// </summary>
    private void OnBalanceChanged(Currencies before, Currencies after, FlyingCurrenciesData data)
    {
        foreach (var entity in Entities)
            if (before.GetValue(entity.Properties.BaseKey) != after.GetValue(entity.Properties.BaseKey)) entity.NotifyStatusChanged();
    }
}

/// <summary>
/// Each card's section is read by BaseKey, the key that Serialize stores it under; if the two
/// differed, saved progress wouldn't be found again.
/// </summary>
public sealed class CardsManager(StorageDictionary storage, IReadOnlyList<CardProperties> properties, GameState gameState, GameStats gameStats)
    : EntityCurrencyManager<Card>(storage, "Cards", gameState, cards => properties.Select(card => new Card(cards.GetStorageDict(card.BaseKey), card, gameState, gameStats)))
{
    public Card? GetCard(Func<Card, bool> predicate) => Entities.FirstOrDefault(predicate);
}

public sealed class PartsManager(
    StorageDictionary storage,
    IReadOnlyList<PartProperties> properties,
    GameState gameState,
    GameStats gameStats,
    IslandsManager islandsManager)
    : EntityCurrencyManager<Part>(
        storage,
        "Parts",
        gameState,
        parts => properties.Select(part => new Part(parts.GetStorageDict(part.BaseKey), part, gameState, gameStats, islandsManager)))
{
    public Part? GetPart(Func<Part, bool> predicate) => Entities.FirstOrDefault(predicate);
}
