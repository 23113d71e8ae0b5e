namespace Brambleholt.World;

/// <summary>A tap on the building opens a window: one, however often it is tapped while another is still to come.</summary>
public abstract class PopupOnTapModule(PopupManager popupManager, Func<PopupRequest> makeRequest) : IBuildingInputModule
{
    public BuildingInputPriority Priority => BuildingInputPriority.BuildingPopup;

    public bool OnPressed()
    {
        var request = makeRequest();
        if (!popupManager.IsPopupRequested<PopupRequest>(other => other.GetType() == request.GetType())) popupManager.RequestSinglePopup(request);
        return true;
    }
}

/// <summary>The gate shows how the park is doing.</summary>
public sealed class ZooEntrancePopupBuildingModule(ZooEntranceBuilding building, PopupManager popupManager)
    : PopupOnTapModule(popupManager, () => new ZooEntrancePopupRequest(building));

/// <summary>At the festival ground one learns what is on.</summary>
public sealed class FestivalTerrainBuildingPopupModule(PopupManager popupManager) : PopupOnTapModule(popupManager, static () => new EventCalendarPopupRequest());

/// <summary>Tells whether a guest needs somebody who knows the way.</summary>
public sealed class VisitorCenterBuildingPopupModule(ZooEntrancePlazaBuilding building, PopupManager popupManager)
    : PopupOnTapModule(popupManager, () => new VisitorCenterPopupRequest(building));

/// <summary>Whoever comes in may choose a gift.</summary>
public sealed class GiftShopBuildingPopupModule(PopupManager popupManager) : PopupOnTapModule(popupManager, static () => new GiftShopPopupRequest());

/// <summary>From the harbour ships sail to the other islands.</summary>
public sealed class HarbourBuildingPopupModule(PopupManager popupManager) : PopupOnTapModule(popupManager, static () => new WorldMapPopupRequest());

/// <summary>The doors are open, but there is nothing to do inside yet: whoever knocks hears so.</summary>
public sealed class UnfurnishedBuildingPopupModule(ZooEntrancePlazaBuilding building, PopupManager popupManager)
    : PopupOnTapModule(popupManager, () => GenericPopupRequest.CreateWIPRequest().SetIcon(Sprites.Get($"building/{building.BaseKey}")));

/// <summary>Tells from which level on the doors are open.</summary>
public sealed class ZooEntrancePlazaBuildingLevelLockedModule(ZooEntrancePlazaBuilding building, PopupManager popupManager) : IBuildingInputModule
{
    public BuildingInputPriority Priority => BuildingInputPriority.BuildingPopup;

    public bool OnPressed()
    {
        if (!building.IsLevelLocked) return false;
        popupManager.RequestSinglePopup(
            GenericPopupRequest.LockedUntilLevelPopup(building.LocalizedName, Sprites.Get($"building/{building.BaseKey}"), building.UnlockLevel, popupManager));
        return true;
    }
}
