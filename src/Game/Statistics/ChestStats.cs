/*
 * Counts opened chests by type, and purchased ones by whether keys paid for them. ChestOpened is
 * the one way in: it raises the counters and then reports the deed, so listeners already read the
 * new numbers.
 */
namespace Brambleholt.Statistics;

public sealed class ChestStats : BaseStats
{
    private readonly Deeds _deeds;
    private readonly Dictionary<ChestType, TrackedIntProperty> _opened = [];
    private readonly TrackedIntProperty _purchasedWithKeys;
    private readonly TrackedIntProperty _purchasedWithoutKeys;

    public ChestStats(StorageDictionary storage, Deeds deeds) : base(storage)
    {
        _deeds = deeds;
        // Every defined type gets its counter here, so the lookups by type need no check. The
        // type's name is part of the saved key.
        foreach (var type in Enum.GetValues<ChestType>()) _opened[type] = Count($"NumberOf{type}ChestsOpened");
        _purchasedWithKeys = Count("ChestsPurchasedWithKeys");
        // The last "Key" belongs to the saved name; without it, existing counts would not be
        // found.
        _purchasedWithoutKeys = Count("ChestsPurchasedWithoutKeysKey");
    }

    public int ChestsPurchasedWithKeys => _purchasedWithKeys.Value;

    public int ChestsPurchasedWithoutKeys => _purchasedWithoutKeys.Value;

    public TrackedPropertyReadOnly<int> GetNumberOfChestsOpened(ChestType type) => _opened[type];

    /// <param name="cost">Invalid for a chest that wasn't paid for with keys.</param>
    public void ChestOpened(ChestType type, Currency cost)
    {
        _opened[type].Increment(1);
        // Free, challenge and land chests count as opened only. Any other type also raises exactly
        // one of the two purchase counters.
        if (type is not (ChestType.Free or ChestType.Challenge or ChestType.Land)) (cost.IsValid ? _purchasedWithKeys : _purchasedWithoutKeys).Increment(1);
        _deeds.Report(new Deed(DeedType.ChestOpened, Detail: type));
    }
}
