/*
 * A slot knows its kind by its properties and, if the thing already exists, holds the thing
 * itself; without it the slot is a reward. New slots start with an empty storage dictionary,
 * loaded ones keep the one they came from, and Serialize writes into it. The base class stores
 * type, source and the viewed mark, and each derived class adds its key and its object. The stored
 * type tells WarehouseManager which class to load, and IsValid whether the slot may be kept.
 */
namespace Brambleholt.World;

/// <summary>One thing that waits in the warehouse: taken off an island, or won and never placed yet.</summary>
public abstract class WarehouseSlot : IStorablePart
{
    /// <summary>
    /// Read by WarehouseManager before there is a slot, to choose the class; Serialize has to write
    /// TypeKey under this same key.
    /// </summary>
    public const string TypeStorageKey = "Type";

    private const string SourceKey = "Source";
    private const string ObtainSourceKey = "ObtainSource";
    private const string HasBeenViewedKey = "HasBeenViewed";

    protected WarehouseSlot(WarehouseSource source, GridObjectObtainSource obtainSource, bool showAddedAnimationPling)
    {
        Storage = new StorageDictionary();
        (Source, ObtainSource, ShowAddedAnimationPling) = (source, obtainSource, showAddedAnimationPling);
    }

    /// <summary>
    /// ShowAddedAnimationPling is not stored and stays false here, so a loaded slot does not count
    /// as just come in. Values that are missing fall back to Unknown and not viewed.
    /// </summary>
    protected WarehouseSlot(StorageDictionary storage)
    {
        Storage = storage;
        Source = storage.GetEnum(SourceKey, WarehouseSource.Unknown);
        ObtainSource = storage.GetEnum(ObtainSourceKey, GridObjectObtainSource.Unknown);
        HasBeenViewed = storage.Get(HasBeenViewedKey, false);
    }

    /// <summary>
    /// Raised at most once in a slot's life, and not at all for one that was loaded as viewed,
    /// since SetViewed returns early then.
    /// </summary>
    public event Action? HasBeenViewedEvent;

    public WarehouseSource Source { get; }

    public GridObjectObtainSource ObtainSource { get; }

    public bool HasBeenViewed { get; private set; }

    /// <summary>Has just come in: the list makes a little of it.</summary>
    public bool ShowAddedAnimationPling { get; }

    /// <summary>Stands for something that is yet to be built.</summary>
    public abstract bool IsReward { get; }

    /// <summary>Calls the player. What he put away himself never does.</summary>
    public bool IsNew => IsReward && !HasBeenViewed;

    /// <summary>False when the game no longer knows the kind.</summary>
    public abstract bool IsValid { get; }

    /// <summary>
    /// Goes into storage, so changing it for a class makes slots saved under the old word load by
    /// WarehouseManager's rule for other types.
    /// </summary>
    public abstract string TypeKey { get; }

    public StorageDictionary Storage { get; }

    public void SetViewed()
    {
        if (HasBeenViewed) return;
        // Set before the event, so that a listener who counts the new slots no longer finds this
        // one among them.
        HasBeenViewed = true;
        HasBeenViewedEvent?.Invoke();
    }

    /// <summary>
    /// Derived classes call this first and then add their own entries to the same dictionary, which
    /// is returned and not copied.
    /// </summary>
    public virtual StorageDictionary Serialize()
    {
        Storage.Set(TypeStorageKey, TypeKey);
        Storage.SetEnum(SourceKey, Source);
        Storage.SetEnum(ObtainSourceKey, ObtainSource);
        Storage.Set(HasBeenViewedKey, HasBeenViewed);
        return Storage;
    }
}

public sealed class BuildingWarehouseSlot : WarehouseSlot
{
    private const string BaseKeyKey = "BuildingBaseKey";
    private const string BuildingKey = "Building";

    /// <summary>
    /// For a building that stood on an island: the source is fixed, and how it was once obtained is
    /// taken over from the building.
    /// </summary>
    public BuildingWarehouseSlot(Building building, bool showAddedAnimationPling) : base(WarehouseSource.Island, building.ObtainSource, showAddedAnimationPling) =>
        (Building, BuildingProperties) = (building, building.BuildingProperties);

    public BuildingWarehouseSlot(
        BuildingProperties buildingProperties, WarehouseSource source, GridObjectObtainSource obtainSource, bool showAddedAnimationPling)
        : base(source, obtainSource, showAddedAnimationPling) => BuildingProperties = buildingProperties;

    public BuildingWarehouseSlot(StorageDictionary storage, BuildingPropertiesList buildingPropertiesList, GridTileFactory gridTileFactory) : base(storage)
    {
        var baseKey = storage.Get(BaseKeyKey, "");
        // Asks for null instead of a failure, so that one unknown key costs only this slot and not
        // the loading of the whole warehouse.
        BuildingProperties = buildingPropertiesList.GetBuildingProperties(baseKey, allowNull: true);
        // With no properties the building is not read even if it is stored, as its kind is needed
        // to make it. A known kind without a stored building stays a reward. What is read gets an
        // invalid grid index, for it stands on no island.
        if (BuildingProperties is null) Log.Error($"BuildingWarehouseSlot: BuildingProperties not found for key {baseKey}");
        else if (storage.TryGetStorageDict(BuildingKey, out var node))
            Building = gridTileFactory.DeserializeBuilding(node, BuildingProperties, GridIndex.Invalid, GridObjectObtainSource.Unknown);
    }

    /// <summary>With everything that it was on its island; null for one that is yet to be built.</summary>
    public Building? Building { get; }

    public BuildingProperties? BuildingProperties { get; }

    public override bool IsReward => Building is null;

    public override bool IsValid => BuildingProperties is not null;

    public override string TypeKey => "Building";

    public override StorageDictionary Serialize()
    {
        base.Serialize();
        // A slot of unknown kind has no key to give and leaves the entry in its storage as it was.
        if (BuildingProperties is not null) Storage.Set(BaseKeyKey, BuildingProperties.BaseKey);
        // A reward has no building to store, and from the missing entry the loading constructor
        // sees that it is one.
        Storage.SetOrRemove(BuildingKey, Building);
        return Storage;
    }
}

/// <summary>An animal, or something for its home.</summary>
public sealed class HabitatObjectWarehouseSlot : WarehouseSlot
{
    public const string HabitatObjectTypeKey = "HabitatObject";

    private const string BaseKeyKey = "HabitatObjectBaseKey";
    /// <summary>
    /// The same word as HabitatObjectTypeKey but another use: that one is a value stored under
    /// Type, this one the key under which the object lies.
    /// </summary>
    private const string ObjectKey = "HabitatObject";

    /// <summary>
    /// As with a building from an island: the object itself is kept, so the slot is no reward and
    /// IsNew is false from the start.
    /// </summary>
    public HabitatObjectWarehouseSlot(HabitatBaseObject habitatObject, bool showAddedAnimationPling)
        : base(WarehouseSource.Island, habitatObject.ObtainSource, showAddedAnimationPling) =>
        (HabitatObject, HabitatGridObjectProperties) = (habitatObject, habitatObject.HabitatGridObjectProperties);

    public HabitatObjectWarehouseSlot(
        HabitatGridObjectProperties properties, WarehouseSource source, GridObjectObtainSource obtainSource, bool showAddedAnimationPling)
        : base(source, obtainSource, showAddedAnimationPling) => HabitatGridObjectProperties = properties;

    public HabitatObjectWarehouseSlot(StorageDictionary storage, GridTileDependencies services) : base(storage)
    {
        var baseKey = storage.Get(BaseKeyKey, "");
        HabitatGridObjectProperties = services.Properties.HabitatGridObjectPropertiesList.GetHabitatGridObjectProperties(baseKey);
        // Leaves the slot invalid, and WarehouseManager drops it while loading. Otherwise a stored
        // object is made with neither a grid index nor a habitat, since it lives in none while it
        // waits here.
        if (HabitatGridObjectProperties is null) Log.Error($"HabitatObjectWarehouseSlot: HabitatGridObjectProperties not found for key {baseKey}");
        else if (storage.TryGetStorageDict(ObjectKey, out var node))
            HabitatObject = HabitatObjectFactory.DeserializeHabitatObject(
                node, HabitatGridObjectProperties, GridIndex.Invalid, GridObjectObtainSource.Unknown, services, habitat: null);
    }

    /// <summary>Null for one that is yet to be made.</summary>
    public HabitatBaseObject? HabitatObject { get; }

    public HabitatGridObjectProperties? HabitatGridObjectProperties { get; }

    public override bool IsReward => HabitatObject is null;

    public override bool IsValid => HabitatGridObjectProperties is not null;

    public override string TypeKey => HabitatObjectTypeKey;

    public override StorageDictionary Serialize()
    {
        base.Serialize();
        // Has to be the full key, because FindHabitatObjectSlot compares with it and loading looks
        // the kind up by what is written here; buildings use BaseKey instead.
        if (HabitatGridObjectProperties is not null) Storage.Set(BaseKeyKey, HabitatGridObjectProperties.FullBaseKey);
        Storage.SetOrRemove(ObjectKey, HabitatObject);
        return Storage;
    }
}
