namespace Brambleholt.Events;

/// <summary>The festivals differ in their money, and in what else there is to do. This is all of it.</summary>
/// <param name="Root">What the lines of its calendar entries begin with.</param>
/// <param name="Points">What leads along its track.</param>
/// <param name="Earned">What the park brings: the points, or the tools to dig for them.</param>
public sealed record MilestonesEventKind(
    EventType EventType,
    string Root,
    WalletType Wallet,
    CurrencyType Points,
    CurrencyType Earned,
    IReadOnlyList<CurrencyType> Currencies,
    CurrenciesEarnedReason EarnedReason,
    CurrenciesSpentReason SpentReason,
    WarehouseSource WarehouseSource)
{
    public static readonly MilestonesEventKind ParkFestival = new(
        EventType.ParkFestival,
        "parkFestivalEvent",
        WalletType.ParkFestivalEvent,
        CurrencyType.ParkFestivalEventPoint,
        CurrencyType.ParkFestivalEventPoint,
        [CurrencyType.ParkFestivalEventPoint],
        CurrenciesEarnedReason.ParkFestivalEvent,
        CurrenciesSpentReason.ParkFestivalEvent,
        WarehouseSource.ParkFestivalEvent);

    public static readonly MilestonesEventKind AdventureLand = new(
        EventType.AdventureLand,
        "adventureLandEvent",
        WalletType.AdventureLandEvent,
        CurrencyType.AdventureLandEventPoint,
        CurrencyType.AdventureLandEventPoint,
        [CurrencyType.AdventureLandEventPoint],
        CurrenciesEarnedReason.AdventureLandEvent,
        CurrenciesSpentReason.AdventureLandEvent,
        WarehouseSource.AdventureLandEvent);

    public static readonly MilestonesEventKind MiningMadness = new(
        EventType.MiningMadness,
        "miningMadnessEvent",
        WalletType.MiningMadnessEvent,
        CurrencyType.MiningMadnessEventPoint,
        CurrencyType.MiningMadnessEventFirstMaterial,
        [
            CurrencyType.MiningMadnessEventPoint,
            CurrencyType.MiningMadnessEventResource,
            CurrencyType.MiningMadnessEventFirstMaterial,
            CurrencyType.MiningMadnessEventSecondMaterial,
            CurrencyType.MiningMadnessEventThirdMaterial,
        ],
        CurrenciesEarnedReason.MiningMadnessEvent,
        CurrenciesSpentReason.MiningMadnessEvent,
        WarehouseSource.MiningMadnessEvent);
}
