/*
 * Sets up a plaza building with a module for its level lock and, depending on its type, a door
 * module that answers touches. The door is chosen once, in the constructor, while the lock is
 * worked out from the player's level at each reading.
 */
namespace Brambleholt.World;

/// <summary>A building on the plaza: the same in every park, never bought or moved.</summary>
public sealed class ZooEntrancePlazaBuilding : GridTile, IUnsavedGridObject
{
    private readonly EntrancePlazaBuildingProperties _properties;
    private readonly GameState _gameState;

    public ZooEntrancePlazaBuilding(
        StorageDictionary storage, EntrancePlazaBuildingProperties properties, GridTileDependencies services, GridIndex index)
        : base(storage, properties, index)
    {
        (_properties, _gameState) = (properties, services.GameState);
        // Added after the fields are set, because the module is given this tile and the properties
        // below read those fields.
        AddModule(new ZooEntrancePlazaBuildingLevelLockedModule(this, services.PopupManager));
        if (MakeDoor(services.PopupManager) is { } door) AddModule(door);
    }

    public ILocalizedString LocalizedName => Localization.Key(_properties.StringReference);

    public int UnlockLevel => _properties.UnlockLevel;

    public bool IsFestivalGround => _properties.Type == EntrancePlazaBuildingProperties.FestivalTerrain;

    /// <summary>
    /// With an UnlockLevel of 5, level 4 is locked and level 5 is open.
    /// </summary>
    public bool IsLevelLocked => _gameState.Level < UnlockLevel;

    /// <summary>
    /// The named types come first, so they get their own door even if they have an UnlockLevel. Any
    /// other type gets the unfurnished one if its level is above 0, and otherwise no door at all.
    /// </summary>
    private IBuildingInputModule? MakeDoor(PopupManager popupManager) => _properties.Type switch
    {
        EntrancePlazaBuildingProperties.Harbour => new HarbourBuildingPopupModule(popupManager),
        EntrancePlazaBuildingProperties.FestivalTerrain => new FestivalTerrainBuildingPopupModule(popupManager),
        EntrancePlazaBuildingProperties.VisitorCenter => new VisitorCenterBuildingPopupModule(this, popupManager),
        EntrancePlazaBuildingProperties.GiftShop => new GiftShopBuildingPopupModule(popupManager),
        _ when _properties.UnlockLevel > 0 => new UnfurnishedBuildingPopupModule(this, popupManager),
        _ => null,
    };
}
