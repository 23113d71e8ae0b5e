/*
 * Keeps the upgrade signs and the progress sign of one building in step with its upgrade module.
 * State changes renew everything, while balance changes and the static toggle renew only the signs
 * for what could be improved. That toggle is shared by all views of this type: ToggleUpgradeIcons
 * sets the flag and then tells each subscribed view. Initialize has to run before any update,
 * because it supplies the module, the icon manager and the progress sign.
 */
using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Presentation;

/// <summary>Shows that a building is being improved, and that it is ready; on request also which ones could be.</summary>
public sealed class UpgradeBuildingModuleView : Component
{
    private static readonly Vector2 AboveProgressBar = new(0f, 52f);

    private UpgradeBuildingModule? _upgradeBuildingModule;
    private GridObjectViewDependencies? _dependencies;
    private GridTileIconManager? _gridTileIconManager;
    private ProgressSign? _progress;
    private Vector2 _iconOffset;

    public static event Action? ToggleLevelIconEvent;

    /// <summary>The player looks for what he could improve.</summary>
    public static bool UpgradeIconsActive { get; private set; }

    public static void ToggleUpgradeIcons(bool active)
    {
        // Asking for the present value does nothing. The flag is set before the event is raised
        // because the handlers read it.
        if (UpgradeIconsActive == active) return;
        UpgradeIconsActive = active;
        ToggleLevelIconEvent?.Invoke();
    }

    public void Initialize(
        UpgradeBuildingModule upgradeBuildingModule,
        GridObjectViewDependencies dependencies,
        GridTileIconManager gridTileIconManager,
        Vector2 iconOffset = default)
    {
        (_upgradeBuildingModule, _dependencies, _gridTileIconManager, _iconOffset) = (upgradeBuildingModule, dependencies, gridTileIconManager, iconOffset);
        // Needs a GridTileView that the node can find, whose OnPressed is handed to the sign. The
        // sign must exist before UpdateUpgradeProgress, which sets its Process.
        Node.Add(_progress = new ProgressSign(dependencies, Node.Get<GridTileView>()!.OnPressed));
        upgradeBuildingModule.UpgradeStateChangedEvent += OnUpgradeStateChanged;
        dependencies.GameState.BalanceChangedEvent += OnBalanceChanged;
        ToggleLevelIconEvent += UpdateUpgradeAvailableIcon;
        UpdateUpgradeProgress();
    }

    protected override void OnDestroy()
    {
        // Without dependencies Initialize never ran, and there is nothing to unsubscribe. The
        // static event matters most here: it outlives the views and would hold on to destroyed
        // ones.
        if (_dependencies is null) return;
        _upgradeBuildingModule!.UpgradeStateChangedEvent -= OnUpgradeStateChanged;
        _dependencies.GameState.BalanceChangedEvent -= OnBalanceChanged;
        ToggleLevelIconEvent -= UpdateUpgradeAvailableIcon;
    }

    private void OnUpgradeStateChanged(UpgradeState oldState, UpgradeState newState) => UpdateUpgradeProgress();

    private void OnBalanceChanged(Currencies oldBalance, Currencies newBalance, FlyingCurrenciesData flyingCurrencies)
    {
        // With the toggle off both signs are unwanted whatever the balance is, so the work is
        // spared.
        if (UpgradeIconsActive) UpdateUpgradeAvailableIcon();
    }

    private void UpdateUpgradeProgress()
    {
        var state = _upgradeBuildingModule!.UpgradeState;
        _progress!.Process = _upgradeBuildingModule.WorkerProcess;
        // The arrow moves up by 52 to clear the progress bar, on top of the building's own offset:
        // for a trash can with (0, 40) that makes (0, 92). It needs no setup, hence the null.
        _gridTileIconManager!.HandleIcon<GridTileIcon>(
            GridTileIconType.UpgradeArrow, state == UpgradeState.Upgrading, null, GamePlayMode.Normal, AboveProgressBar + _iconOffset);
        _gridTileIconManager.HandleIcon<ButtonGridTileIcon>(
            GridTileIconType.BuildingUpgradeReady,
            state == UpgradeState.WaitingForUpgradeFinish,
            icon => icon.Initialize(() => _upgradeBuildingModule.OnPressed()),
            GamePlayMode.Normal,
            _iconOffset);
        UpdateUpgradeAvailableIcon();
    }

    private void UpdateUpgradeAvailableIcon()
    {
        var module = _upgradeBuildingModule!;
        // Both signs need the toggle as well as their own condition, and a press on either opens
        // the popup instead of going to the upgrade module.
        _gridTileIconManager!.HandleIcon<RarityLevelPinGridTileIcon>(
            GridTileIconType.BuildingTimedUpgradeAvailable,
            UpgradeIconsActive && module.TimedUpgradeAvailable,
            icon => icon.Initialize(module, ShowPopup),
            GamePlayMode.Normal,
            _iconOffset);
        _gridTileIconManager.HandleIcon<ButtonGridTileIcon>(
            GridTileIconType.BuildingMaxLevel, UpgradeIconsActive && module.IsComplete, icon => icon.Initialize(ShowPopup), GamePlayMode.Normal, _iconOffset);
    }

    /// <summary>
    /// A building without a popup module ignores the press.
    /// </summary>
    private void ShowPopup() => _upgradeBuildingModule!.BuildingInfo.BuildingPopupModule?.OnPressed();
}
