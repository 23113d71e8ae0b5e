using System.Collections;

namespace Brambleholt.Ui;

/// <summary>
/// The display of the player's own park. Level, purse and banners are bound to the game here, in one fixed order; the
/// buttons of features are described in <see cref="HUDButtons"/>.
/// </summary>
public sealed partial class HUDView : BaseHUDView
{
    private static readonly HUDRegionFlags TempDisabledRegions = new(HUDRegionType.None);

    private static readonly HUDRegionHideRequest AwayRequest = new(HUDRegionHideRequestSource.Visiting, HUDRegionFlags.All);

    private Game? _game;

    public override HUDModeType HUDMode => HUDModeType.Game;

    public required HUDRegionUpdater HUDRegionUpdater { get; init; }

    public required HUDLevelView LevelView { get; init; }

    /// <summary>Opens at a tap on the level.</summary>
    public required XPNeededView XPNeededView { get; init; }

    public required HUDAppealView AppealView { get; init; }

    public required HUDCurrencyBar CashCurrencyBar { get; init; }

    public required HUDCurrencyBar GoldCurrencyBar { get; init; }

    public required LimitedWorkCurrencyBarHUD CraneCurrencyBar { get; init; }

    /// <summary>All buttons but the settings, which belong to the purse.</summary>
    public required HUDButtonGroups Buttons { get; init; }

    public HUDShopButton ShopButton => Find<HUDShopButton>();

    public HUDWarehouseButton WarehouseButton => Find<HUDWarehouseButton>();

    public HUDUpgradeToggle UpgradeToggle => Find<HUDUpgradeToggle>();

    public required CurrencyAnimatorTargetFinder CurrencyAnimatorTargetFinder { get; init; }

    public required CurrencyCollectionPopout CurrencyCollectionPopout { get; init; }

    public required HUDNoticeBannerView NoticeBanner { get; init; }

    public required HUDWorkFinishedBannerView WorkFinishedBanner { get; init; }

    public required HUDQuestDoneBannerView QuestDoneBanner { get; init; }

    public required HUDFestivalBannerView FestivalBanner { get; init; }

    public required HUDGiftAvailableBannerView GiftAvailableBanner { get; init; }

    public required HUDBoostAvailableBannerView BoostAvailableBanner { get; init; }

    public required HUDPictureTakenBannerView PictureBanner { get; init; }

    public FestivalSigns FestivalSigns { get; } = new();

    /// <summary>All of it takes no touches while a new level is celebrated.</summary>
    public required Fade HudCanvasGroup { get; init; }

    public void Initialize(Game game, Camera uiCamera)
    {
        Node.Get<Canvas>()!.Camera = uiCamera;
        _game = game;
        LevelView.Initialize(game.GameState, game.PopupManager);
        XPNeededView.Initialize(game);
        AppealView.Initialize(game.GameState, game.PopupManager);
        Find<JournalBadge>().Initialize(game);
        CurrencyCollectionPopout.Initialize(game.GameState, game.Properties.CurrencyCollectionPopoutProperties.PopoutCurrencies, game.PopupManager);
        GoldCurrencyBar.Initialize(game);
        CashCurrencyBar.Initialize(game);
        GoldCurrencyBar.ShowOffers();
        CashCurrencyBar.ShowOffers();
        CraneCurrencyBar.Initialize(game.CraneManager, game.PopupManager);
        FestivalSigns.Initialize(game.EventDirector);
        Buttons.Initialize(game);
        CurrencyAnimatorTargetFinder.Initialize();
        Find<HUDBannerQueue>().IsPlayerBusy = () => game.PopupManager.IsShowingPopup || game.TutorialManager.IsSpeaking || game.CutsceneManager.HasActiveCutscene;
        NoticeBanner.Initialize(game);
        PictureBanner.Initialize(game.PopupManager);
        WorkFinishedBanner.Initialize(game);
        QuestDoneBanner.Initialize(game);
        FestivalBanner.Initialize(game);
        GiftAvailableBanner.Initialize(game);
        BoostAvailableBanner.Initialize(game);
        LevelView.IsLevelingUpChangedEvent += OnIsLevelingUpChanged;
        AppealView.IsLevelingUpChangedEvent += OnIsLevelingUpChanged;
        HUDRegionUpdater.RequestHide(new HUDRegionHideRequest(HUDRegionHideRequestSource.HUD, TempDisabledRegions), fastDisappear: true);
        if (!game.GameState.LateLevelUpRewards.IsEmpty()) Run(ShowLateRewards(game));
    }

    /// <summary>What a button is made of, for whoever points at it or flies to it.</summary>
    public T Find<T>() where T : class => Node.GetBelow<T>()!;

    /// <summary>The button that is seen now for this region.</summary>
    public HUDButtonSlot? FindButton(HUDRegionType region) => Array.Find(Buttons.Slots, slot => slot.Button.Region == region && slot.IsAvailable);

    public void OnSettingsClicked() => _game!.PopupManager.RequestSinglePopup(new SettingsPopupRequest());

    /// <summary>The park's card is at the gate. Whoever has lost his way in the woods finds himself there again.</summary>
    public void OnAppealClicked()
    {
        if (_game!.IslandsManager.FindBuildings<ZooEntranceBuilding>().FirstOrDefault() is not { } gate) return;
        _game.PopupManager.RequestSinglePopup(new ZooEntrancePopupRequest(gate, tab: Find<JournalBadge>().HasNews ? ZooEntranceTab.Journal : null));
        if (gate.Island is { } island && island == _game.IslandsManager.CurrentIsland && !IsInView(gate)) island.CameraOperator.ScrollTo(gate.Area);
    }

    /// <summary>Levels and banners that came meanwhile are still there when the player comes home.</summary>
    protected override void OnShow()
    {
        HUDRegionUpdater.RequestShow(AwayRequest);
        Find<HUDBannerQueue>().IsHeld = false;
    }

    /// <summary>The other park is seen as it is: there are no switches to look at it in another way.</summary>
    protected override void OnHide()
    {
        HUDRegionUpdater.RequestHide(AwayRequest, fastDisappear: false);
        Find<HUDBannerQueue>().IsHeld = true;
        IsometricGridView.TilesHidden = false;
        UpgradeBuildingModuleView.ToggleUpgradeIcons(false);
    }

    private static bool IsInView(GridTile tile)
    {
        var middle = GridGeometry.ToPosition(tile.Area.Center);
        return Picker.WorldCamera is { Alive: true } camera && camera.View.Contains(new Vector2(middle.X, middle.Y));
    }

    /// <summary>After the levels that brought them.</summary>
    private IEnumerator ShowLateRewards(Game game)
    {
        while (Loader.IsLoading || LevelView.IsWaitingForLevelUp || AppealView.IsWaitingForLevelUp) yield return null;
        // The park has opened again in another language, and they wait to be shown already.
        if (game.PopupManager.IsPopupRequested<ReceiveRewardPopupRequest>(static request => request.CurrenciesEarnedReason == CurrenciesEarnedReason.LevelUp)) yield break;
        game.PopupManager.TellLater(new ReceiveRewardPopupRequest(
            new Reward(new CurrenciesRewardOption(game.GameState.LateLevelUpRewards)), CurrenciesEarnedReason.LevelUp, WarehouseSource.Levelup)
        {
            SubTitleText = Localization.Key("level_up_reward_late"),
            DistributeRewards = false,
            OnCollect = _ => game.GameState.ForgetLateLevelUpRewards(),
        });
    }

    private void OnIsLevelingUpChanged(bool isLevelingUp) => HudCanvasGroup.Interactable = !isLevelingUp;
}
