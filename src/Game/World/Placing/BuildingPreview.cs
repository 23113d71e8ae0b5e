namespace Brambleholt.World;

/// <summary>Where a building comes from: its picture arrives differently.</summary>
public enum BuildingAnimationSource
{
    Shop = 0,
    Warehouse = 1,
    Moving = 2,
    BreedingCenter = 3,
    StickerBook = 4,
}

/// <summary>Stands in for a building while the player looks for its place. It never comes to the grid.</summary>
public sealed class BuildingPreview(
    BuildingProperties buildingProperties, Building? originalBuilding, GridArea area, bool isFlipped, Island island, BuildingAnimationSource buildingSource) : IGridObject
{
    private Approach? _approach;
    private GridArea? _approached;

    public event Action<IGridObject, GridArea>? MovedEvent;

    public event Action<IGridObject>? FlippedEvent;

    public BuildingProperties BuildingProperties => buildingProperties;

    /// <summary>The building that is moved; null for a new one.</summary>
    public Building? OriginalBuilding => originalBuilding;

    public BuildingAnimationSource BuildingSource => buildingSource;

    public GridArea Area { get; private set; } = area;

    public bool IsFlipped { get; private set; } = isFlipped;

    public IslandId IslandId => island.IslandId;

    public SurfaceType SurfaceType => buildingProperties.SurfaceType;

    public string UniqueIdentifier => "Preview";

    public string BaseKey => buildingProperties.BaseKey;

    public bool CanPlace => island.CanPlaceGridObject(Area, SurfaceType, originalBuilding);

    /// <summary>The path that would be laid to it from here. It is looked for once in each place, whoever asks.</summary>
    public Approach? Approach
    {
        get
        {
            if (_approached == Area) return _approach;
            _approached = Area;
            return _approach = buildingProperties.CheckForRoad && CanPlace ? Approach.Find(island, Area, originalBuilding) : null;
        }
    }

    public void MoveTo(GridIndex index)
    {
        if (index == Area.Index) return;
        var from = Area;
        Area = new GridArea(index, from.Size);
        MovedEvent?.Invoke(this, from);
    }

    public void Flip()
    {
        IsFlipped = !IsFlipped;
        FlippedEvent?.Invoke(this);
    }

    public StorageDictionary Serialize() => throw new InvalidOperationException("A BuildingPreview should not be serialized!");
}
