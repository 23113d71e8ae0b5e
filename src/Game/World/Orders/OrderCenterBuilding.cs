namespace Brambleholt.World;

/// <summary>Orders supplies from far away, one kind at a time. Without power nobody answers the telephone.</summary>
public sealed class OrderCenterBuilding : UpgradableBuilding, INeedPower
{
    private const string TimingKey = "SuspendableTimingModule";
    private const string OrdersKey = "OrdersModule";
    private const string PowerKey = "PowerModule";

    private readonly StorageDictionary _storage;
    private readonly SuspendableTimingBuildingModule _timingModule;

    public OrderCenterBuilding(
        StorageDictionary storage, OrderCenterBuildingProperties properties, GridTileDependencies services, GridIndex index, GridObjectObtainSource obtainSource)
        : base(storage, properties, properties.Levels, services, index, obtainSource)
    {
        _storage = storage;
        AddModule(_timingModule = new SuspendableTimingBuildingModule(storage.GetStorageDict(TimingKey), services.EventTimeGroupMultipliers.Get(SuspendableTimingBuildingModule.OrderTimes)));
        AddModule(OrdersModule = new OrderCenterOrdersBuildingModule(storage.GetStorageDict(OrdersKey), this, _timingModule, services));
        AddModule(PowerModule = new PowerBuildingModule(storage.GetStorageDict(PowerKey), () => properties.Needs.IsEnabled(services.Properties.FeatureFlagProperties)));
    }

    public OrderCenterBuildingProperties OrderCenterProperties => (OrderCenterBuildingProperties)BuildingProperties;

    public OrderCenterOrdersBuildingModule OrdersModule { get; }

    public PowerBuildingModule PowerModule { get; }

    /// <summary>Somebody could order something now.</summary>
    public bool CanOrder => OrdersModule.CurrentOrder is null && !IsSuspended;

    public override void Release()
    {
        OrdersModule.Release();
        _timingModule.Release();
        base.Release();
    }

    public override StorageDictionary Serialize()
    {
        base.Serialize();
        _storage.Set(TimingKey, _timingModule);
        _storage.Set(OrdersKey, OrdersModule);
        _storage.Set(PowerKey, PowerModule);
        return _storage;
    }
}
