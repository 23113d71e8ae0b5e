namespace Brambleholt.Ui;

/// <summary>
/// The display of the player's own park. Every part of it is bound to the game here, in one fixed order; a new feature adds
/// its line where it stands on the screen.
/// </summary>
public sealed partial class HUDView : BaseHUDView
{
    private static readonly HUDRegionFlags TempDisabledRegions = new(HUDRegionType.None);

    private PopupManager? _popupManager;
    private IslandsManager? _islandsManager;

    public override HUDModeType HUDMode => HUDModeType.Game;

    public required HUDRegionUpdater HUDRegionUpdater { get; init; }

    public required HUDLevelView LevelView { get; init; }

    /// <summary>Opens at a tap on the level.</summary>
    public required XPNeededView XPNeededView { get; init; }

    public required HUDCurrencyBar CashCurrencyBar { get; init; }

    public required HUDCurrencyBar GoldCurrencyBar { get; init; }

    public required CurrencyAnimatorTargetFinder CurrencyAnimatorTargetFinder { get; init; }

    /// <summary>All of it takes no touches while a new level is celebrated.</summary>
    public required Fade HudCanvasGroup { get; init; }

    public void Initialize(GameState gameState, PopupManager popupManager, IslandsManager islandsManager, Camera uiCamera)
    {
        Node.Get<Canvas>()!.Camera = uiCamera;
        (_popupManager, _islandsManager) = (popupManager, islandsManager);
        LevelView.Initialize(gameState, popupManager);
        XPNeededView.Initialize(gameState);
        GoldCurrencyBar.Initialize(popupManager, gameState);
        CashCurrencyBar.Initialize(popupManager, gameState);
        CurrencyAnimatorTargetFinder.Initialize();
        LevelView.IsLevelingUpChangedEvent += OnIsLevelingUpChanged;
        HUDRegionUpdater.RequestHide(new HUDRegionHideRequest(HUDRegionHideRequestSource.HUD, TempDisabledRegions), fastDisappear: true);
    }

    public void OnSettingsClicked() => _popupManager!.RequestSinglePopup(new SettingsPopupRequest());

    public void OnRoadsClicked() => _islandsManager!.CurrentIsland?.RoadBuilder.StartProcess(RoadType.Path);

    private void OnIsLevelingUpChanged(bool isLevelingUp) => HudCanvasGroup.Interactable = !isLevelingUp;
}
