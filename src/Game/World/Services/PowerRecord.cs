namespace Brambleholt.World;

/// <summary>Tells the statistics when a building gets or loses its power. A park that is loaded finds its windmills anew; that is no news.</summary>
public sealed class PowerRecord
{
    private const string HasPowerKey = "HasPower";

    private readonly StorageDictionary _storage;
    private readonly BuildingProperties _building;
    private readonly PowerBuildingModule _power;
    private readonly AllBuildingStats _stats;
    private bool _hasPower;

    public PowerRecord(StorageDictionary storage, Building building, PowerBuildingModule power, GridTileDependencies services)
    {
        (_storage, _building, _power, _stats) = (storage, building.BuildingProperties, power, services.GameStats.AllBuildingStats);
        _hasPower = storage.Get(HasPowerKey, false);
        power.SuspensionChangedEvent += OnPowerChanged;
    }

    public void Save() => _storage.Set(HasPowerKey, _hasPower);

    private void OnPowerChanged()
    {
        if (_power.IsProvided == _hasPower) return;
        _hasPower = _power.IsProvided;
        _stats.BuildingPowerChanged(_building, _hasPower);
    }
}
