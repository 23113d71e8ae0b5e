/*
 * Shows a missing-provision icon for a module whose kind of provision is known at run time.
 * Refreshes of the requirement or the suspension, and changes of building state, all end in
 * UpdateIcons. Pressing the icon requests a popup that is built for the same provision.
 */
using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Presentation;

/// <summary>Tells that a building stands still because nobody provides for it, and where to get help.</summary>
public sealed class ProvidedBuildingModuleView : Component
{
    private ProvidedBuildingModule? _module;
    private Building _building = null!;
    private GridTileIconManager _gridTileIconManager = null!;
    private PopupManager _popupManager = null!;

    public void Initialize(ProvidedBuildingModule module, Building building, GridTileIconManager gridTileIconManager, PopupManager popupManager)
    {
        (_module, _building, _gridTileIconManager, _popupManager) = (module, building, gridTileIconManager, popupManager);
        module.ProvisionRequirementRefreshedEvent += UpdateIcons;
        building.SuspensionRefreshedEvent += UpdateIcons;
        building.StateChangedEvent += OnStateChanged;
        UpdateIcons();
    }

    protected override void OnDestroy()
    {
        // Without a module Initialize never ran, and the other fields are still null.
        if (_module is null) return;
        _module.ProvisionRequirementRefreshedEvent -= UpdateIcons;
        _building.SuspensionRefreshedEvent -= UpdateIcons;
        _building.StateChangedEvent -= OnStateChanged;
    }

    private void OnStateChanged(Building building, BuildingState state) => UpdateIcons();

    private void UpdateIcons()
    {
        // A building that is inactive or off the island shows no warning, even if its module is
        // suspended.
        var isMissing = _building is { IsActive: true, IsOnIsland: true } && _module!.IsSuspended;
        // Whatever is not Power is treated as a need for a zookeeper. That sign also appears in
        // FeedMode; the other modes are the same for both.
        var (sign, modes) = _module!.Provision == Provision.Power
            ? (GridTileIconType.NoPower, GamePlayMode.Normal | GamePlayMode.SupplyMode | GamePlayMode.GuideGuestMode)
            : (GridTileIconType.NoZookeeper, GamePlayMode.Normal | GamePlayMode.SupplyMode | GamePlayMode.GuideGuestMode | GamePlayMode.FeedMode);
        _gridTileIconManager.HandleIcon<ButtonGridTileIcon>(
            sign, isMissing, icon => icon.Initialize(() => _popupManager.RequestInActiveSequence(GenericPopupRequest.MissingProvisionPopup(_module.Provision, _popupManager))), modes);
    }
}
