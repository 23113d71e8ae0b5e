/*
 * Builds an order centre from three modules, each kept under its own key: timing, orders and
 * power. The orders module takes its orders' time groups from the timing module and asks this
 * building for its options and whether it is active.
 */
namespace Brambleholt.World;

/// <summary>Orders supplies from far away, one kind at a time. Without power nobody answers the telephone.</summary>
public sealed class OrderCenterBuilding : UpgradableBuilding, INeedPower
{
    private const string TimingKey = "SuspendableTimingModule";
    private const string OrdersKey = "OrdersModule";
    private const string PowerKey = "PowerModule";

    private readonly SuspendableTimingBuildingModule _timingModule;
    private readonly PowerRecord _powerRecord;

    public OrderCenterBuilding(
        StorageDictionary storage, OrderCenterBuildingProperties properties, GridTileDependencies services, GridIndex index, GridObjectObtainSource obtainSource)
        : base(storage, properties, properties.Levels, services, index, obtainSource)
    {
        // Must exist before the orders module, whose constructor may restore a stored order and
        // ask at once for its time group.
        _timingModule = KeepModule(
            TimingKey,
            node => new SuspendableTimingBuildingModule(
                node, services.EventTimeGroupMultipliers.Get(SuspendableTimingBuildingModule.OrderTimes)));
        OrdersModule = KeepModule(OrdersKey, node => new OrderCenterOrdersBuildingModule(node, this, _timingModule, services));
        // The need is passed as a delegate, so the feature flags are read when the module asks,
        // not once here.
        PowerModule = KeepModule(PowerKey, node => new PowerBuildingModule(node, () => properties.Needs.IsEnabled(services.Properties.FeatureFlagProperties)));
        _powerRecord = new PowerRecord(storage, this, PowerModule, services);
    }

    public OrderCenterBuildingProperties OrderCenterProperties => (OrderCenterBuildingProperties)BuildingProperties;

    public OrderCenterOrdersBuildingModule OrdersModule { get; }

    public PowerBuildingModule PowerModule { get; }

    /// <summary>Somebody could order something now.</summary>
    public bool CanOrder => OrdersModule.CurrentOrder is null && !IsSuspended;

    public override StorageDictionary Serialize()
    {
        // The record holds the same storage as the building, so it is saved before the base call
        // returns the result.
        _powerRecord.Save();
        return base.Serialize();
    }
}
