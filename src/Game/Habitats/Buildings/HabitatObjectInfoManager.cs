namespace Brambleholt.Habitats;

/// <summary>Knows about whom the player wants to hear: one animal or thing at a time, wherever it lives.</summary>
public sealed class HabitatObjectInfoManager
{
    private HabitatBuilding? _activeHabitatBuilding;
    private HabitatBaseObject? _activeHabitatObject;

    /// <summary>Both are null when nobody is meant any more.</summary>
    public event Action<HabitatBuilding?, HabitatBaseObject?>? OnHabitatObjectInfoRequestChanged;

    /// <summary>About whom the player hears just now.</summary>
    public HabitatBaseObject? Active => _activeHabitatObject;

    public void RequestInfoForHabitatObject(HabitatBuilding habitatBuilding, HabitatBaseObject habitatGridObject) => Set(habitatBuilding, habitatGridObject);

    public void Clear() => Set(null, null);

    private void Set(HabitatBuilding? habitatBuilding, HabitatBaseObject? habitatGridObject)
    {
        if (_activeHabitatBuilding == habitatBuilding && _activeHabitatObject == habitatGridObject) return;
        (_activeHabitatBuilding, _activeHabitatObject) = (habitatBuilding, habitatGridObject);
        OnHabitatObjectInfoRequestChanged?.Invoke(habitatBuilding, habitatGridObject);
    }
}
