/*
 * Puts a warning icon on a building whose resource provision is missing, and opens a popup that
 * leads to the shop. The base class listens to the module and the building and sends their events
 * to UpdateIcons. Subclasses supply the icon type and the texts, and pass the building type to be
 * sold to the shared ShowMissingPopup. Initialize must run before the icon can be updated, and
 * OnDestroy undoes its subscriptions.
 */
namespace Brambleholt.Presentation;

/// <summary>Tells that a building stands still because nobody provides for it, and where to get help.</summary>
public abstract class ResourceProvisionBuildingModuleView : Component
{
    /// <summary>
    /// Null until Initialize has run, which is how OnDestroy knows whether there is anything to
    /// unsubscribe.
    /// </summary>
    private ResourceProvisionBuildingModule? _module;
    private Building _building = null!;
    private GridTileIconManager _gridTileIconManager = null!;

    protected abstract GridTileIconType NoProvisionIconType { get; }

    protected PopupManager PopupManager { get; private set; } = null!;

    public void Initialize(ResourceProvisionBuildingModule module, Building building, GridTileIconManager gridTileIconManager, PopupManager popupManager)
    {
        (_module, _building, _gridTileIconManager, PopupManager) = (module, building, gridTileIconManager, popupManager);
        module.ProvisionRequirementRefreshedEvent += UpdateIcons;
        building.SuspensionRefreshedEvent += UpdateIcons;
        building.StateChangedEvent += OnStateChanged;
        // Shows the present state at once, since the events report later changes only.
        UpdateIcons();
    }

    protected abstract void ShowMissingPopup();

    /// <summary>
    /// The subclasses' parameterless method, which the icon calls, ends here with its own texts.
    /// The popup is requested within the active sequence, and the shop is not requested until the
    /// green button is pressed.
    /// </summary>
    protected void ShowMissingPopup(string screen, ILocalizedString title, ILocalizedString body, BuildingType soldAs) => PopupManager.RequestInActiveSequence(
        new GenericPopupRequest(screen).SetTexts(title, body).SetGreenButton(new ButtonSettings(Localization.Key("gotoshop"), () =>
        {
            // Open popups, this one among them, are closed instantly before the shop is requested,
            // so it does not open on top of them.
            PopupManager.CloseAllOpenPopups(instant: true);
            PopupManager.RequestSinglePopup(new ShopPopupRequest(soldAs));
        })));

    protected override void OnDestroy()
    {
        if (_module is null) return;
        _module.ProvisionRequirementRefreshedEvent -= UpdateIcons;
        _building.SuspensionRefreshedEvent -= UpdateIcons;
        _building.StateChangedEvent -= OnStateChanged;
    }

    private void OnStateChanged(Building building, BuildingState state) => UpdateIcons();

    /// <summary>
    /// All three conditions must hold: a suspended module on a building that is inactive or not on
    /// the island gives no icon. The play modes in which it appears come from the module.
    /// </summary>
    private void UpdateIcons() => _gridTileIconManager.HandleIcon<ButtonGridTileIcon>(
        NoProvisionIconType, _building is { IsActive: true, IsOnIsland: true } && _module!.IsSuspended, icon => icon.Initialize(ShowMissingPopup), _module!.GamePlayMode);
}

public sealed class PowerBuildingModuleView : ResourceProvisionBuildingModuleView
{
    protected override GridTileIconType NoProvisionIconType => GridTileIconType.NoPower;

    /// <summary>
    /// The first key is the sentence, and the three after it fill its places in this order.
    /// </summary>
    protected override void ShowMissingPopup() => ShowMissingPopup(
        "missing_power",
        Localization.Key("missing_power"),
        Localization.Format(
            Localization.Key("needs_operate_place_in_range"), Localization.Key("facility$1"), Localization.Key("shop_power"), Localization.Key("power_generator")),
        BuildingType.PowerGenerator);
}

public sealed class ZookeepersBuildingModuleView : ResourceProvisionBuildingModuleView
{
    protected override GridTileIconType NoProvisionIconType => GridTileIconType.NoZookeeper;

    protected override void ShowMissingPopup() => ShowMissingPopup(
        "missing_zookeeper",
        Localization.Format(Localization.Key("missing_0"), Localization.Key("zookeeper$1")),
        Localization.Key("move_this_habitat_in_the_range_of_a_zookeeper_hut_or_buy_one_from_the_shop"),
        BuildingType.ZookeeperProvider);
}
