namespace Brambleholt.World;

/// <summary>The gate. Guests pay here, the more the better known the park is.</summary>
public sealed class ZooEntranceBuilding : GridTile, IUnsavedGridObject
{
    public ZooEntranceBuilding(
        StorageDictionary storage, EntranceBuildingProperties properties, GridTileDependencies services, ZooEntranceDependencies shared, GridIndex index)
        : base(storage, properties, index)
    {
        LevelsProfitModule = shared.LevelsProfitModule;
        AddModule(shared.SuspendableTimingBuildingModule);
        AddModule(LevelsProfitModule);
        services.GameState.ParkLevelUpEvent += (_, level) => LevelsProfitModule.SetBuildingLevel(level - 1);
        LevelsProfitModule.SetBuildingLevel(services.GameState.ParkLevel - 1);
        AddModule(new ZooEntrancePopupBuildingModule(this, services.PopupManager));
    }

    public ProfitBuildingModule LevelsProfitModule { get; }
}

/// <summary>A tap on a gate with an empty till shows how the park is doing.</summary>
public sealed class ZooEntrancePopupBuildingModule(ZooEntranceBuilding building, PopupManager popupManager) : IBuildingInputModule
{
    public BuildingInputPriority Priority => BuildingInputPriority.BuildingPopup;

    public bool OnPressed()
    {
        popupManager.RequestSinglePopup(new ZooEntrancePopupRequest(building));
        return true;
    }
}

/// <summary>A wing of the gate: whoever touches it touches the gate.</summary>
public sealed class ZooEntranceExtensionBuilding(StorageDictionary storage, EntranceExtensionBuildingProperties properties, GridIndex index)
    : GridTile(storage, properties, index), IUnsavedGridObject
{
    private ZooEntranceBuilding? Entrance => Island?.IsometricGrid.FindGridObject(other => other is ZooEntranceBuilding) as ZooEntranceBuilding;

    public override bool OnPressDown(Vector2 pointerPosition) => Entrance?.OnPressDown(pointerPosition) ?? false;

    public override bool OnPressUp() => Entrance?.OnPressUp() ?? false;

    public override bool OnPressed() => Entrance?.OnPressed() ?? false;
}

/// <summary>A building on the plaza: the same in every park, never bought or moved.</summary>
public sealed class ZooEntrancePlazaBuilding : GridTile, IUnsavedGridObject
{
    private const string HarbourType = "harbour";

    private readonly EntrancePlazaBuildingProperties _properties;

    public ZooEntrancePlazaBuilding(
        StorageDictionary storage, EntrancePlazaBuildingProperties properties, GridTileDependencies services, GridIndex index)
        : base(storage, properties, index)
    {
        _properties = properties;
        if (properties.Type == HarbourType) AddModule(new HarbourBuildingPopupModule(services.PopupManager));
    }

    public ILocalizedString LocalizedName => Localization.Key(_properties.StringReference);
}

/// <summary>From the harbour ships sail to the other islands.</summary>
public sealed class HarbourBuildingPopupModule(PopupManager popupManager) : IBuildingInputModule
{
    public BuildingInputPriority Priority => BuildingInputPriority.BuildingPopup;

    public bool OnPressed()
    {
        popupManager.RequestSinglePopup(new WorldMapPopupRequest());
        return true;
    }
}
