/*
 * Puts a centre's state into words; the first match wins, so a missing road hides missing power,
 * either hides an upgrade, and an upgrade hides even an order that is ready to collect.
 */
namespace Brambleholt.Ui;

public static class OrderTexts
{
    /// <summary>What a centre is doing, or why it isn't.</summary>
    public static ILocalizedString GetState(OrderCenterBuilding centre) => centre switch
    {
        { Lack: BuildingLack.Road } => Localization.Key("missing_path"),
        { Lack: BuildingLack.Power } => Localization.Key("missing_power"),
        { UpgradeModule.UpgradeState: not UpgradeState.Idle } => Localization.Key("upgrading_verb"),
        { OrdersModule.CurrentOrder: { CanCollect: true } } => Localization.Key("ready_to_collect"),
        { OrdersModule.CurrentOrder: { } order } => order.Description,
        _ => Localization.Key("no_active_order"),
    };
}
