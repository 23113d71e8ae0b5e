/*
 * Shows a warning button while a building is suspended for want of a provision such as power or
 * zookeepers. Initialize ties it to the module's and the building's events, each of which runs
 * UpdateIcons, and a tap opens the popup about what is missing. The two subclasses only choose the
 * icon.
 */
namespace Brambleholt.Presentation;

/// <summary>Tells that a building stands still because nobody provides for it, and where to get help.</summary>
public abstract class ResourceProvisionBuildingModuleView : Component
{
    private ResourceProvisionBuildingModule? _module;
    private Building _building = null!;
    private GridTileIconManager _gridTileIconManager = null!;
    private PopupManager _popupManager = null!;

    protected abstract GridTileIconType NoProvisionIconType { get; }

    public void Initialize(ResourceProvisionBuildingModule module, Building building, GridTileIconManager gridTileIconManager, PopupManager popupManager)
    {
        (_module, _building, _gridTileIconManager, _popupManager) = (module, building, gridTileIconManager, popupManager);
        module.ProvisionRequirementRefreshedEvent += UpdateIcons;
        building.SuspensionRefreshedEvent += UpdateIcons;
        building.StateChangedEvent += OnStateChanged;
        // The building may already be suspended when the view is made, so the first look doesn't
        // wait for an event.
        UpdateIcons();
    }

    protected override void OnDestroy()
    {
        // _module is set together with the other fields, so null means nothing was subscribed.
        if (_module is null) return;
        _module.ProvisionRequirementRefreshedEvent -= UpdateIcons;
        _building.SuspensionRefreshedEvent -= UpdateIcons;
        _building.StateChangedEvent -= OnStateChanged;
    }

    private void OnStateChanged(Building building, BuildingState state) => UpdateIcons();

    /// <summary>
    /// Suspension alone isn't enough: an inactive building or one off the island shows nothing. The
    /// module itself says in which mode the icon appears.
    /// </summary>
    private void UpdateIcons() => _gridTileIconManager.HandleIcon<ButtonGridTileIcon>(
        NoProvisionIconType, _building.IsActiveAndOnIsland && _module!.IsSuspended, icon => icon.Initialize(ShowMissingPopup), _module!.GamePlayMode);

    private void ShowMissingPopup() => _popupManager.RequestInActiveSequence(GenericPopupRequest.MissingProvisionPopup(_building, _popupManager));
}

public sealed class PowerBuildingModuleView : ResourceProvisionBuildingModuleView
{
    protected override GridTileIconType NoProvisionIconType => GridTileIconType.NoPower;
}

public sealed class ZookeepersBuildingModuleView : ResourceProvisionBuildingModuleView
{
    protected override GridTileIconType NoProvisionIconType => GridTileIconType.NoZookeeper;
}
