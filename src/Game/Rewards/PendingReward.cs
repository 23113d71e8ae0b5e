/*
 * Keeps a reward together with its origin and carries both through a save. Serialize and the
 * storage constructor share the keys, so a key must change in both or saved values are no longer
 * found. The origin's EarnSource and FlyingCurrencyAmount aren't written and come back as null and
 * 0.
 */
namespace Brambleholt.Rewards;

/// <summary>A reward that is yet to be paid. After a restart it is paid without flying coins.</summary>
public sealed class PendingReward(Reward reward, RewardOrigin origin) : IStorable
{
    private const string RewardKey = "Reward";
    private const string WarehouseSourceKey = "WarehouseSource";
    private const string CurrenciesEarnedReasonKey = "CurrenciesEarnedReason";
    private const string XpMultiplierKey = "XpMultiplier";
    private const string ObtainSourceKey = "ObtainSource";

    /// <summary>
    /// A missing origin entry falls back to Unknown, and a missing multiplier to 1, which leaves
    /// the experience as it is.
    /// </summary>
    public PendingReward(StorageDictionary storage, Properties properties) : this(
        new Reward(storage.GetStorageDict(RewardKey), properties),
        new RewardOrigin(
            storage.GetEnum(CurrenciesEarnedReasonKey, CurrenciesEarnedReason.Unknown),
            storage.GetEnum(WarehouseSourceKey, WarehouseSource.Unknown),
            storage.GetEnum(ObtainSourceKey, GridObjectObtainSource.Unknown),
            storage.Get(XpMultiplierKey, 1m)))
    {
    }

    public Reward Reward => reward;

    public RewardOrigin Origin => origin;

    public StorageDictionary Serialize()
    {
        var storage = new StorageDictionary();
        storage.Set(RewardKey, reward);
        storage.SetEnum(WarehouseSourceKey, origin.WarehouseSource);
        storage.SetEnum(CurrenciesEarnedReasonKey, origin.CurrenciesEarnedReason);
        storage.SetEnum(ObtainSourceKey, origin.ObtainSource);
        storage.Set(XpMultiplierKey, origin.XpMultiplier);
        return storage;
    }
}
