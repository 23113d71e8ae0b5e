/*
 * Builds the fixed tiles at the park entrance and decides what a touch on each of them does. The
 * gate combines a shared profit module, whose level follows the park level, with a module that
 * opens its popup; the extension tiles find the gate on their island and pass touches to it. A
 * plaza building gets a module that answers while its level is locked, and at most one more chosen
 * by its type. The popup modules return true, which ends the handling of the tap.
 */
namespace Brambleholt.World;

/// <summary>The gate. Guests pay here, the more the better known the park is.</summary>
public sealed class ZooEntranceBuilding : GridTile, IUnsavedGridObject
{
    public ZooEntranceBuilding(
        StorageDictionary storage, EntranceBuildingProperties properties, GridTileDependencies services, ZooEntranceDependencies shared, GridIndex index)
        : base(storage, properties, index)
    {
        // The till and its timing module come ready-made from the shared dependencies; this
        // constructor only attaches them and keeps the till's level up to date.
        LevelsProfitModule = shared.LevelsProfitModule;
        AddModule(shared.SuspendableTimingBuildingModule);
        AddModule(LevelsProfitModule);
        // Park levels are one higher than the module's level, which counts from 0: park level 5
        // sets level 4.
        services.GameState.ParkLevelUpEvent += (_, level) => LevelsProfitModule.SetBuildingLevel(level - 1);
        // When the introduction is still running, the level is set by the event. The handler reads
        // ParkLevel at that moment, so levels gained in the meantime count.
        if (services.TutorialProgress.IsIntroductionFinished) LevelsProfitModule.SetBuildingLevel(services.GameState.ParkLevel - 1);
        // Nobody pays at a gate that is still shut.
        else services.TutorialProgress.IntroductionFinishedEvent += () => LevelsProfitModule.SetBuildingLevel(services.GameState.ParkLevel - 1);
        AddModule(new ZooEntrancePopupBuildingModule(this, services.PopupManager));
    }

    public ZooEntranceLevelsProfitBuildingModule LevelsProfitModule { get; }
}

/// <summary>The gate's till. The sign over it empties it; the gate itself tells how the park is doing.</summary>
public sealed class ZooEntranceLevelsProfitBuildingModule(
    StorageDictionary storage, IBaseTimeGroup timeGroup, GridTileDependencies services, IReadOnlyList<IProfitLevelProperties> levels)
    : FacilityLevelsProfitBuildingModule(storage, timeGroup, services, levels)
{
    /// <summary>
    /// This and the two overrides below leave every phase of a touch unclaimed. If the till took
    /// one, the popup module of the gate might not get the tap.
    /// </summary>
    public override bool OnPressDown(Vector2 pointerPosition) => false;

    public override bool OnPressUp() => false;

    public override bool OnPressed() => false;

    /// <summary>
    /// Passes on only whether the till was full; the amount isn't part of this statistic.
    /// </summary>
    protected override void OnProfitCollected(AllBuildingStats stats, Currencies profit, bool wasMaxed) => stats.EntranceProfitCollected(wasMaxed);
}

/// <summary>A tap on the gate shows how the park is doing.</summary>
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
    /// <summary>
    /// Searched anew on each touch, so no reference to a gate is kept. It is null while the wing is
    /// on no island or the island has no gate, and the touch then counts as unhandled.
    /// </summary>
    private ZooEntranceBuilding? Entrance => Island?.IsometricGrid.FindGridObject(other => other is ZooEntranceBuilding) as ZooEntranceBuilding;

    /// <summary>
    /// Press down, press up and tap are all forwarded, so the gate sees the whole sequence as if it
    /// had been touched itself.
    /// </summary>
    public override bool OnPressDown(Vector2 pointerPosition) => Entrance?.OnPressDown(pointerPosition) ?? false;

    public override bool OnPressUp() => Entrance?.OnPressUp() ?? false;

    public override bool OnPressed() => Entrance?.OnPressed() ?? false;
}

/// <summary>A building on the plaza: the same in every park, never bought or moved.</summary>
public sealed class ZooEntrancePlazaBuilding : GridTile, IUnsavedGridObject
{
    /// <summary>
    /// These four values are compared with the Type from the properties and have to match it
    /// exactly, including case.
    /// </summary>
    private const string HarbourType = "harbour";
    private const string FestivalTerrainType = "festivalTerrain";
    private const string VisitorCenterType = "visitorCenter";
    private const string GiftShopType = "specialOffersStore";

    private readonly EntrancePlazaBuildingProperties _properties;
    private readonly GameState _gameState;

    public ZooEntrancePlazaBuilding(
        StorageDictionary storage, EntrancePlazaBuildingProperties properties, GridTileDependencies services, GridIndex index)
        : base(storage, properties, index)
    {
        (_properties, _gameState) = (properties, services.GameState);
        // Every plaza building gets the lock check, and it has the same priority as the popup
        // modules below. The number therefore doesn't rank it ahead of them, so keep it added
        // first.
        AddModule(new ZooEntrancePlazaBuildingLevelLockedModule(this, services.PopupManager));
        // At most one branch applies. A type not named here gets the notice only if it has an
        // unlock level: with 6 it shows the notice once open, while with 0 it gets no popup module
        // and neither module answers the tap.
        if (properties.Type == HarbourType) AddModule(new HarbourBuildingPopupModule(services.PopupManager));
        else if (properties.Type == FestivalTerrainType) AddModule(new FestivalTerrainBuildingPopupModule(services.PopupManager));
        else if (properties.Type == VisitorCenterType) AddModule(new VisitorCenterBuildingPopupModule(this, services.PopupManager));
        else if (properties.Type == GiftShopType) AddModule(new GiftShopBuildingPopupModule(services.PopupManager));
        else if (properties.UnlockLevel > 0) AddModule(new UnfurnishedBuildingPopupModule(this, services.PopupManager));
    }

    public ILocalizedString LocalizedName => Localization.Key(_properties.StringReference);

    public int UnlockLevel => _properties.UnlockLevel;

    public bool IsFestivalGround => _properties.Type == FestivalTerrainType;

    /// <summary>
    /// Worked out on each read, so a building opens without any event: with an unlock level of 8 it
    /// is locked at 7 and open at 8. It compares with GameState.Level, whereas the gate's till
    /// follows ParkLevel.
    /// </summary>
    public bool IsLevelLocked => _gameState.Level < UnlockLevel;
}

/// <summary>Tells from which level on the doors are open.</summary>
public sealed class ZooEntrancePlazaBuildingLevelLockedModule(ZooEntrancePlazaBuilding building, PopupManager popupManager) : IBuildingInputModule
{
    public BuildingInputPriority Priority => BuildingInputPriority.BuildingPopup;

    public bool OnPressed()
    {
        // False lets the tap go on to the module that opens the building's own popup; this one
        // only speaks up while the level is too low.
        if (!building.IsLevelLocked) return false;
        popupManager.RequestSinglePopup(
            GenericPopupRequest.LockedUntilLevelPopup(building.LocalizedName, Sprites.Get($"building/{building.BaseKey}"), building.UnlockLevel, popupManager));
        return true;
    }
}

/// <summary>The doors are open, but there is nothing to do inside yet: whoever knocks hears so.</summary>
public sealed class UnfurnishedBuildingPopupModule(ZooEntrancePlazaBuilding building, PopupManager popupManager) : IBuildingInputModule
{
    public BuildingInputPriority Priority => BuildingInputPriority.BuildingPopup;

    public bool OnPressed()
    {
        // The icon is looked up by the building's BaseKey, so each building using this notice
        // needs a sprite of that name under building/.
        popupManager.RequestSinglePopup(GenericPopupRequest.CreateWIPRequest().SetIcon(Sprites.Get($"building/{building.BaseKey}")));
        return true;
    }
}

/// <summary>At the festival ground one learns what is on.</summary>
public sealed class FestivalTerrainBuildingPopupModule(PopupManager popupManager) : IBuildingInputModule
{
    public BuildingInputPriority Priority => BuildingInputPriority.BuildingPopup;

    public bool OnPressed()
    {
        // Needs nothing from the building, so the module takes only the popup manager.
        popupManager.RequestSinglePopup(new EventCalendarPopupRequest());
        return true;
    }
}

/// <summary>Tells whether a guest needs somebody who knows the way.</summary>
public sealed class VisitorCenterBuildingPopupModule(ZooEntrancePlazaBuilding building, PopupManager popupManager) : IBuildingInputModule
{
    public BuildingInputPriority Priority => BuildingInputPriority.BuildingPopup;

    public bool OnPressed()
    {
        // The request carries the building along, unlike those for the calendar, the gifts and the
        // map.
        popupManager.RequestSinglePopup(new VisitorCenterPopupRequest(building));
        return true;
    }
}

/// <summary>Whoever comes in may choose a gift.</summary>
public sealed class GiftShopBuildingPopupModule(PopupManager popupManager) : IBuildingInputModule
{
    public BuildingInputPriority Priority => BuildingInputPriority.BuildingPopup;

    public bool OnPressed()
    {
        // The level isn't checked here; a locked shop relies on the lock module having taken the
        // tap.
        popupManager.RequestSinglePopup(new GiftShopPopupRequest());
        return true;
    }
}

/// <summary>From the harbour ships sail to the other islands.</summary>
public sealed class HarbourBuildingPopupModule(PopupManager popupManager) : IBuildingInputModule
{
    public BuildingInputPriority Priority => BuildingInputPriority.BuildingPopup;

    public bool OnPressed()
    {
        // Opens the map whatever the level, so the harbour too depends on the lock module
        // answering first.
        popupManager.RequestSinglePopup(new WorldMapPopupRequest());
        return true;
    }
}
