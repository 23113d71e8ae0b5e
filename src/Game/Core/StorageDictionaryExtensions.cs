namespace Brambleholt.Core;

/// <summary>Reads the game's small values from a save node, each with its own answer for a missing key.</summary>
public static class StorageDictionaryExtensions
{
    /// <summary>By which things know each other; whoever has none yet gets one that nobody else has.</summary>
    public static string GetIdentifier(this StorageDictionary storage, string key) => storage.Get(key, "") is { Length: > 0 } known ? known : Guid.NewGuid().ToString();

    public static Currencies GetCurrencies(this StorageDictionary storage, string key) =>
        storage.GetOrCreateModel(key, node => new Currencies(node), () => new Currencies());

    public static Currency GetCurrency(this StorageDictionary storage, string key) =>
        storage.GetOrCreateModel(key, node => new Currency(node), () => Currency.Invalid);

    public static GridIndex GetGridIndex(this StorageDictionary storage, string key) =>
        storage.GetOrCreateModel(key, node => new GridIndex(node), () => GridIndex.Invalid);

    public static OMBGameVersion GetVersion(this StorageDictionary storage, string key) =>
        storage.GetOrCreateModel(key, node => new OMBGameVersion(node), OMBGameVersion.GetCurrentVersion);

    public static RoutineAction GetRoutineAction(
        this StorageDictionary storage, string key, RoutineRunner routineRunner, Action? processCompletedAction, Func<RoutineAction> createNew) =>
        storage.GetOrCreateModel(key, node => new RoutineAction(node, routineRunner, processCompletedAction), createNew);
}
