using System.Collections;

namespace Brambleholt.Ui;

/// <summary>
/// What a building is and does: before it is bought with its prices, afterwards with its next improvement. What it tells of a
/// building in the park stays true while the player reads.
/// </summary>
public sealed partial class BuildingPopup : Popup
{
    private const float RefreshInterval = 0.5f;

    private Game? _game;
    private Routine? _refreshRoutine;

    public required Picture Card { get; init; }

    public required GridObjectImage Picture { get; init; }

    public required GridObjectCategoryBadgesView Badges { get; init; }

    /// <summary>How far it is improved, what landscape a home is, or how much room a kind needs.</summary>
    public required OMBText LevelText { get; init; }

    public required OMBButton MoveButton { get; init; }

    public required OMBButton StoreButton { get; init; }

    /// <summary>What a kind is for; who owns one that works knows.</summary>
    public required OMBText DescriptionText { get; init; }

    /// <summary>Whether a habitat tells of its animals or of its furniture.</summary>
    public required BadgeTabController<HabitatOptionsTab> HabitatOptions { get; init; }

    public required StatisticsView Statistics { get; init; }

    public required BuildingAdviceView Advice { get; init; }

    public required HabitatResidentsView Residents { get; init; }

    public required PurchaseOptionsView PurchaseOptions { get; init; }

    /// <summary>There while something is offered.</summary>
    public required PopupCurrencyBarsView CurrencyBars { get; init; }

    public override string AnalyticsScreenName => "building";

    /// <summary>None when the player looks at a kind in the shop.</summary>
    public Building? Building => GetRequest<BuildingPopupRequest>().Building;

    public BuildingProperties BuildingProperties => GetRequest<BuildingPopupRequest>().BuildingProperties;

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        _game = model.Game!;
        CurrencyBars.Initialize(_game, popupViewModel.HUDRegionUpdater);
        PurchaseOptions.Watch(_game.GameState);
        HabitatOptions.Initialize();
        HabitatOptions.TabChangedEvent += OnHabitatOptionsChanged;
    }

    public void OnStoreClicked()
    {
        if (Building?.TryMoveToWarehouse(_game!.WarehouseManager) == true) OnCloseClicked();
    }

    /// <summary>Leads to those who would like it here.</summary>
    public void OnFreePlaceClicked()
    {
        PopupManager.RequestInActiveSequence(
            HabitatOptions.SelectedTabId == HabitatOptionsTab.HabitatObjects ? new ShopPopupRequest(ContentTab.HabitatObjects) : ShopPopupRequest.ForHabitat((HabitatBuilding)Building!));
        OnCloseClicked();
    }

    /// <summary>Carries it to another place, or away.</summary>
    public void OnHabitatObjectClicked(HabitatObject habitatObject)
    {
        if (Building?.Island is not { } island) return;
        PopupManager.RequestInActiveSequence(new BuildHabitatObjectConfirmPopupRequest(island.HabitatGridObjectBuilder, new MoveHabitatObjectBuilderRequest(habitatObject), moveCameraToTarget: true));
        PopupManager.CloseAllOpenPopups();
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        var (building, properties) = (Building, BuildingProperties);
        MoveButton.Node.SetActive(building is { CanMove: true });
        StoreButton.Node.SetActive(building is { CanMove: true, CanMoveToWarehouse: true });
        HabitatOptions.Node.SetActive(building is HabitatBuilding);
        HabitatOptions.SelectTab(GetRequest<BuildingPopupRequest>().HabitatOptionsTab);
        var isLocked = building is null && _game!.BuildingsManager.IsBuildingLimitReached(properties);
        ShowPreview(isLocked);
        Watch(building as HabitatBuilding);
        if (building is null) ShowKind(properties, isLocked);
        else _refreshRoutine = Run(Refresh(building));
    }

    protected override void Release()
    {
        _refreshRoutine?.Stop();
        _refreshRoutine = null;
        Watch(null);
    }

    private void OnHabitatOptionsChanged(HabitatOptionsTab tab)
    {
        if (!IsOpen || Building is not HabitatBuilding habitat) return;
        Residents.Show(habitat, tab);
        ShowBuilding(habitat);
    }

    private void ShowKind(BuildingProperties properties, bool isLimitReached)
    {
        var manager = _game!.BuildingsManager;
        var (price, instantPrice) = (manager.GetConstructionCost(properties), manager.GetInstantConstructionCost(properties));
        DescriptionText.LocalizedString = isLimitReached && properties.GetNextUnlockLevel(_game.GameState.Level) is { } level
            ? Localization.Format(Localization.Key("next_one_at_level"), Localization.Integer(level))
            : GetPurpose(properties);
        DescriptionText.Node.SetActive(true);
        LevelText.LocalizedString = properties.Size.ToLocalizedString();
        LevelText.Node.SetActive(!isLimitReached);
        Statistics.Show(BuildingKindStatistics.Get(properties, _game.Properties.FeatureFlagProperties));
        Advice.Show(null);
        Offer(new PurchaseOffer(
            isLimitReached ? "get_extra" : "build", price, properties.ConstructionDurationSeconds, () => manager.TryPurchaseBuilding(properties, price, instant: false),
            instantPrice, () => manager.TryPurchaseBuilding(properties, instantPrice, instant: true)));
    }

    private static ILocalizedString GetPurpose(BuildingProperties properties) => properties is HabitatBuildingProperties habitat
        ? Localization.Format(Localization.Key("a_habitat_suited_for_animals_which_require_x"), habitat.BiomeType.ToLandscape())
        : Localization.Key($"{properties.BuildingType}_description");

    private IEnumerator Refresh(Building building)
    {
        while (true)
        {
            ShowBuilding(building);
            yield return Wait.RealSeconds(RefreshInterval);
        }
    }

    private void ShowBuilding(Building building)
    {
        var showsObjects = HabitatOptions.SelectedTabId == HabitatOptionsTab.HabitatObjects;
        Advice.Show(showsObjects ? null : BuildingAdvice.Get(building, PopupManager));
        // The numbers of what stands still mean nothing.
        var isWorking = showsObjects || !building.Lack.StopsWork();
        Statistics.Show(
            !isWorking ? []
            : building is not HabitatBuilding habitat ? BuildingStatistics.Get(building)
            : showsObjects ? HabitatStatistics.GetObjects(habitat)
            : HabitatStatistics.GetAnimals(habitat));
        DescriptionText.LocalizedString = GetPurpose(building.BuildingProperties);
        DescriptionText.Node.SetActive(!isWorking && building is not HabitatBuilding);
        var module = building.BuildingUpgradeModule as UpgradeBuildingModule;
        LevelText.LocalizedString = building is HabitatBuilding home ? home.BiomeType.ToLocalizedString() : module?.GetLevelText();
        LevelText.Node.SetActive(LevelText.LocalizedString is not null);
        if (module is { CanUpgrade: true })
        {
            OfferUpgrade(module);
            return;
        }

        CurrencyBars.Node.SetActive(false);
        PurchaseOptions.Node.SetActive(false);
    }

    private void Offer(PurchaseOffer offer)
    {
        PurchaseOptions.Show(offer);
        CurrencyBars.Show(offer.Currencies);
        CurrencyBars.Node.SetActive(true);
    }

    private void OfferUpgrade(UpgradeBuildingModule module)
    {
        var level = module.CurrentLevelProperties;
        Offer(new PurchaseOffer(
            "upgrade", level.TimedUpgradeCost, level.UpgradeDurationSeconds, () => module.StartUpgradeWhenCraneAvailable(Close),
            level.InstantUpgradeCost, () =>
            {
                if (module.UpgradeImmediately()) Close();
            })
        {
            TimedBonus = level.TimedUpgradeReward,
            InstantBonus = level.InstantUpgradeReward,
            TimeScale = module.UpgradeTimeGroup.Scale,
        });

        void Close() => PopupManager.CloseAllOpenPopups();
    }
}
