/*
 * Presents a building's upgrade through a progress overlay and several icons. Changes of upgrade
 * state run through UpdateUpgradeProgress, which refreshes all of them, while play mode and tile
 * hiding affect the overlay alone. The icons for available upgrades and maximum level also depend
 * on a static switch shared by all views, which ToggleUpgradeIcons sets and announces. Initialize
 * ties each view to these sources, and OnDestroy unties it.
 */
using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Presentation;

/// <summary>Shows that a building is being improved, and that it is ready; on request also which ones could be.</summary>
public sealed class UpgradeBuildingModuleView : Component
{
    /// <summary>
    /// Added to the view's own offset for the arrow alone: an offset of (0, 10) puts the arrow at
    /// (0, 62).
    /// </summary>
    private static readonly Vector2 AboveProgressBar = new(0f, 52f);

    private UpgradeBuildingModule? _upgradeBuildingModule;
    private GridObjectViewDependencies? _dependencies;
    private GridTileIconManager? _gridTileIconManager;
    private ProgressOverlay? _progressOverlay;
    private Vector2 _iconOffset;

    public static event Action? ToggleLevelIconEvent;

    /// <summary>The player looks for what he could improve.</summary>
    public static bool UpgradeIconsActive { get; private set; }

    public static void ToggleUpgradeIcons(bool active)
    {
        // An unchanged value raises no event, so the views are not refreshed for nothing.
        if (UpgradeIconsActive == active) return;
        // Set before the event is raised, because the handlers read it.
        UpgradeIconsActive = active;
        ToggleLevelIconEvent?.Invoke();
    }

    public void Initialize(UpgradeBuildingModule upgradeBuildingModule, GridObjectViewDependencies dependencies, GridTileIconManager gridTileIconManager, Vector2 iconOffset = default)
    {
        (_upgradeBuildingModule, _dependencies, _gridTileIconManager, _iconOffset) = (upgradeBuildingModule, dependencies, gridTileIconManager, iconOffset);
        dependencies.GameplayModeManager.ActiveGamePlayModeChangedEvent += ToggleProgressBar;
        // This event and ToggleLevelIconEvent are static and outlive the view, so both must be
        // released in OnDestroy.
        IsometricGridView.TilesHiddenChangedEvent += OnTilesHiddenChanged;
        upgradeBuildingModule.UpgradeStateChangedEvent += OnUpgradeStateChanged;
        dependencies.GameState.BalanceChangedEvent += OnBalanceChanged;
        ToggleLevelIconEvent += UpdateUpgradeAvailableIcon;
        // Brings the overlay and the icons in line with the state the module already has, and with
        // the switch, which may have been on before this view existed.
        UpdateUpgradeProgress();
    }

    protected override void OnDestroy()
    {
        if (_dependencies is null) return;
        _dependencies.GameplayModeManager.ActiveGamePlayModeChangedEvent -= ToggleProgressBar;
        IsometricGridView.TilesHiddenChangedEvent -= OnTilesHiddenChanged;
        _upgradeBuildingModule!.UpgradeStateChangedEvent -= OnUpgradeStateChanged;
        _dependencies.GameState.BalanceChangedEvent -= OnBalanceChanged;
        ToggleLevelIconEvent -= UpdateUpgradeAvailableIcon;
    }

    private void OnTilesHiddenChanged(bool hidden) => ToggleProgressBar();

    private void OnUpgradeStateChanged(UpgradeState oldState, UpgradeState newState) => UpdateUpgradeProgress();

    private void OnBalanceChanged(Currencies oldBalance, Currencies newBalance, FlyingCurrenciesData flyingCurrencies)
    {
        // With the switch off, both icon conditions are false whatever the balance is, so a
        // refresh would change nothing.
        if (UpgradeIconsActive) UpdateUpgradeAvailableIcon();
    }

    private void ToggleProgressBar()
    {
        // The overlay needs a worker process, normal play and visible tiles; losing any one of
        // them removes it.
        var isWanted = _upgradeBuildingModule!.WorkerProcess is not null
            && _dependencies!.GameplayModeManager.ActiveGamePlayMode == GamePlayMode.Normal
            && !IsometricGridView.TilesHidden;
        // Nothing to do if the overlay's presence already matches the wish. This keeps repeated
        // events from creating a second one or removing one that is gone.
        if (isWanted == _progressOverlay is not null) return;
        if (isWanted)
        {
            _progressOverlay = _dependencies!.OverlayManager.CreateOverlay(Node, ProgressOverlay.Template);
            // Presses on the overlay are passed to the tile, so a GridTileView must sit on the
            // same node.
            _progressOverlay.Initialize(_upgradeBuildingModule.WorkerProcess!, Node.Get<GridTileView>()!.OnPressed);
        }
        else
        {
            _progressOverlay!.Remove();
            _progressOverlay = null;
        }
    }

    private void UpdateUpgradeProgress()
    {
        var state = _upgradeBuildingModule!.UpgradeState;
        // Must come before the arrow, whose condition asks whether the overlay exists.
        ToggleProgressBar();
        _gridTileIconManager!.HandleIcon<GridTileIcon>(
            GridTileIconType.UpgradeArrow, state == UpgradeState.Upgrading && _progressOverlay is not null, null, GamePlayMode.Normal, AboveProgressBar + _iconOffset);
        // Waiting for the finish is a state of its own, apart from Upgrading, so the arrow and
        // this button are not wanted together.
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
        // Both icons are handled on every call, so turning the switch off withdraws whichever was
        // shown. Pressing either opens the building's popup.
        _gridTileIconManager!.HandleIcon<RarityLevelPinGridTileIcon>(
            GridTileIconType.BuildingTimedUpgradeAvailable,
            UpgradeIconsActive && module.TimedUpgradeAvailable,
            icon => icon.Initialize(module.BuildingInfo, ShowPopup),
            GamePlayMode.Normal,
            _iconOffset);
        _gridTileIconManager.HandleIcon<ButtonGridTileIcon>(
            GridTileIconType.BuildingMaxLevel, UpgradeIconsActive && module.IsMaxLevel, icon => icon.Initialize(ShowPopup), GamePlayMode.Normal, _iconOffset);
    }

    /// <summary>
    /// A building without a popup module ignores the press.
    /// </summary>
    private void ShowPopup() => _upgradeBuildingModule!.BuildingInfo.BuildingPopupModule?.OnPressed();
}
