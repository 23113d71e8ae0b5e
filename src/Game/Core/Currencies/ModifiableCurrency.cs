using Brambleholt.Data;

namespace Brambleholt.Core;

/// <summary>Gives some prices another value while it has an effect.</summary>
public interface ICurrencyModificationEffector
{
    bool HasEffect { get; }

    /// <summary>Of several the highest counts.</summary>
    float Priority { get; }

    Currency GetModifiedCurrency(Currency baseCurrency);
}

/// <summary>
/// A price that events change while they run. Whoever shows it to the player holds it as it is, so that what he reads is what he
/// pays.
/// </summary>
public sealed class ModifiableCurrency(Currency baseCurrency, params IReadOnlyList<ICurrencyModificationEffector> modificationEffectors) : IStorable
{
    private const string BaseCurrencyKey = "BaseCurrencies";

    private readonly HashSet<object> _modificationLockRequesters = [];
    private Currency? _lockedModification;

    public ModifiableCurrency(StorageDictionary storage, params IReadOnlyList<ICurrencyModificationEffector> modificationEffectors)
        : this(storage.TryGetStorageDict(BaseCurrencyKey, out var node) ? new Currency(node) : Currency.Invalid, modificationEffectors)
    {
    }

    public Currency BaseCurrency => baseCurrency;

    public Currency CurrentCurrency => _lockedModification ?? HighestPriorityModificationEffector?.GetModifiedCurrency(baseCurrency) ?? baseCurrency;

    public bool IsModified => HighestPriorityModificationEffector is not null;

    /// <summary>Negative when it is cheaper than usual.</summary>
    public long BonusValue => CurrentCurrency.Value - baseCurrency.Value;

    /// <summary>Among equals the first.</summary>
    public ICurrencyModificationEffector? HighestPriorityModificationEffector =>
        modificationEffectors.Where(effector => effector.HasEffect && effector.Priority > -1f).MaxBy(effector => effector.Priority);

    public void RequestLockCurrentCurrency(object requester)
    {
        _lockedModification ??= CurrentCurrency;
        _modificationLockRequesters.Add(requester);
    }

    public void RequestUnlockCurrentCurrency(object requester)
    {
        _modificationLockRequesters.Remove(requester);
        if (_modificationLockRequesters.Count == 0) _lockedModification = null;
    }

    public StorageDictionary Serialize()
    {
        var storage = new StorageDictionary();
        storage.Set(BaseCurrencyKey, baseCurrency);
        return storage;
    }
}
