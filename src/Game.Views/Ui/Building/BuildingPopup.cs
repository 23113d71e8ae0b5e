/*
 * Shows either one building in the park or one kind from the shop, depending on whether the
 * request carries a building. Opening sets the buttons and the habitat tab, then splits: ShowKind
 * fills in a kind once, while a building gets a coroutine that repeats ShowBuilding until Release
 * stops it. Both paths end by calling Offer or OfferNothing, which decide whether prices and
 * currency bars are visible. The selected habitat tab is shared state: it chooses the statistics,
 * the residents and the shop that a free place leads to.
 */
using System.Collections;

namespace Brambleholt.Ui;

/// <summary>
/// What a building is and does: before it is bought with its prices, afterwards with its next improvement. What it tells of a
/// building in the park stays true while the player reads.
/// </summary>
public sealed partial class BuildingPopup : Popup<BuildingPopupRequest>
{
    /// <summary>
    /// Seconds between two fillings, so a change in the park appears here about half a second late
    /// at worst.
    /// </summary>
    private const float RefreshInterval = 0.5f;

    /// <summary>
    /// Holds the running Refresh loop so that Release can stop it; a kind starts none.
    /// </summary>
    private Routine? _refreshRoutine;

    public Picture Card { get; } = Kit.Panel("card/common");

    public GridObjectImage Picture { get; } = GridObjectImage.Build();

    public GridObjectCategoryBadgesView Badges { get; } = CategoryBadges.Build();

    /// <summary>How far it is improved, what landscape a home is, or how much room a kind needs.</summary>
    public OMBText LevelText { get; } = Kit.Text(FontSize.Size22, TextStyleType.GreenSh, minSize: FontSize.Size18);

    public OMBButton MoveButton { get; } = Kit.SignButton("Move", ButtonStyleType.MoveButton, "move", 60f);

    public OMBButton StoreButton { get; } = Kit.SignButton("Store", ButtonStyleType.MoveButton, "box", 60f);

    /// <summary>Leads from the shop to the one that the player has.</summary>
    public OMBButton FindButton { get; } = Kit.SignButton("Find", ButtonStyleType.MoveButton, "glass", 60f);

    /// <summary>What a kind is for; who owns one that works knows.</summary>
    public OMBText DescriptionText { get; } = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);

    /// <summary>Whether a habitat tells of its animals or of its furniture.</summary>
    public BadgeTabController<HabitatOptionsTab> HabitatOptions { get; } = BadgeTabController<HabitatOptionsTab>.Build(
        Kit.Row("HabitatOptions", TabSpacing),
        BadgeTabView<HabitatOptionsTab>.Build(HabitatOptionsTab.Animals, "animals", TabWidth),
        BadgeTabView<HabitatOptionsTab>.Build(HabitatOptionsTab.HabitatObjects, "habitat_items", TabWidth));

    public StatisticsView Statistics { get; } = StatisticsView.Build(FactsWidth);

    public RideEffectsView Effects { get; } = RideEffectsView.Build(FactsWidth);

    public BuildingAdviceView Advice { get; } = BuildingAdviceView.Build(FactsWidth);

    public HabitatResidentsView Residents { get; } = HabitatResidentsView.Build(FactsWidth);

    public PurchaseOptionsView PurchaseOptions { get; } = PurchaseOptionsView.Build();

    /// <summary>There while something is offered.</summary>
    public PopupCurrencyBarsView CurrencyBars { get; }

    public override string AnalyticsScreenName => "building";

    /// <summary>None when the player looks at a kind in the shop.</summary>
    public Building? Building => Request.Building;

    public BuildingProperties BuildingProperties => Request.BuildingProperties;

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        PurchaseOptions.Watch(Game.GameState);
        HabitatOptions.Initialize();
        // Attached after the tabs are initialized, so nothing they raise during their own setup
        // reaches the handler. Each call adds the handler once more, so a second call would make
        // every change run twice.
        HabitatOptions.TabChangedEvent += OnHabitatOptionsChanged;
    }

    public void OnStoreClicked()
    {
        // With no building the comparison with true fails, and so does a refused move; in both
        // cases the popup stays open.
        if (Building?.TryMoveToWarehouse(Game.WarehouseManager) == true) OnCloseClicked();
    }

    public void OnFindClicked()
    {
        // Searches again instead of keeping the result from opening, so a building that has gone
        // since then leads nowhere and the popup stays.
        if (FindOwned() is not { } owned) return;
        PopupManager.CloseAllOpenPopups();
        Game.IslandsManager.ScrollTo(owned);
    }

    /// <summary>Leads to those who would like it here.</summary>
    public void OnFreePlaceClicked()
    {
        // Needs a habitat: the animals branch casts the building and would throw for any other
        // type. The shop is requested before this popup closes.
        PopupManager.RequestInActiveSequence(
            HabitatOptions.SelectedTabId == HabitatOptionsTab.HabitatObjects
                ? new ShopPopupRequest(ContentTab.HabitatObjects, Building!)
                : ShopPopupRequest.ForHabitat((HabitatBuilding)Building!, Game.WarehouseManager));
        OnCloseClicked();
    }

    /// <summary>Carries it to another place, or away.</summary>
    public void OnHabitatObjectClicked(HabitatObject habitatObject)
    {
        // The popups close only when the move reports success; an object without an assigned
        // building changes nothing.
        if (habitatObject.AssignedBuilding?.TryMoveHabitatGridObject(habitatObject, moveCameraToTarget: true) == true) PopupManager.CloseAllOpenPopups();
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        var (building, properties) = (Building, BuildingProperties);
        // The patterns also fail for null, so a kind shows neither button. Moving asks for an
        // active building, storing does not.
        MoveButton.Node.SetActive(building is { IsActive: true, CanMove: true });
        StoreButton.Node.SetActive(building is { CanMove: true, CanMoveToWarehouse: true });
        // Must be set before the preview is drawn, because the lock there reads whether this
        // button is active.
        FindButton.Node.SetActive(building is null && FindOwned() is not null);
        HabitatOptions.Node.SetActive(building is HabitatBuilding);
        // ShowBuilding reads the selected tab, so it has to be chosen before the refresh loop
        // starts.
        HabitatOptions.SelectTab(Request.HabitatOptionsTab);
        var isLocked = building is null && Game.BuildingsManager.IsBuildingLimitReached(properties);
        // Of what the player has and needs only once, nothing is missing.
        ShowPreview(isLocked && !(FindButton.Node.Active && Game.BuildingsManager.IsSoldOut(properties)));
        Watch(building as HabitatBuilding);
        if (building is null) ShowKind(properties, isLocked);
        else _refreshRoutine = Run(Refresh(building));
    }

    protected override void Release()
    {
        // The loop has no end of its own; left running, it would go on writing into a popup that
        // has been released.
        _refreshRoutine?.Stop();
        _refreshRoutine = null;
        Watch(null);
    }

    /// <summary>One on this island needs no voyage.</summary>
    private Building? FindOwned() => Game.IslandsManager.FindBuildings<Building>(building => building.BuildingProperties == BuildingProperties)
        .MinBy(building => building.Island == Game.IslandsManager.CurrentIsland ? 0 : 1);

    private void OnHabitatOptionsChanged(HabitatOptionsTab tab)
    {
        // A tab can change while no habitat is on show, and then there is nothing to fill.
        if (!IsOpen || Building is not HabitatBuilding habitat) return;
        Residents.Show(habitat, tab);
        // Fills the numbers at once instead of leaving those of the other tab until the next
        // refresh.
        ShowBuilding(habitat);
    }

    private void ShowKind(BuildingProperties properties, bool isLimitReached)
    {
        var manager = Game.BuildingsManager;
        var (price, instantPrice) = (manager.GetConstructionCost(properties), manager.GetInstantConstructionCost(properties));
        // The level replaces the purpose only if the limit is reached and a later level raises it.
        // With a next unlock level of 12 the text names 12; with none the purpose stays.
        DescriptionText.LocalizedString = isLimitReached && properties.GetNextUnlockLevel(Game.GameState.Level) is { } level
            ? Localization.Format(Localization.Key("next_one_at_level"), Localization.Integer(level))
            : GetPurpose(properties);
        DescriptionText.Node.SetActive(true);
        LevelText.LocalizedString = properties.Size.ToLocalizedString();
        LevelText.Node.SetActive(!isLimitReached);
        // These views are shared with ShowBuilding, so a kind passes null to leave nothing of a
        // building in them.
        Effects.Show(null, Game);
        Statistics.Show(BuildingKindStatistics.Get(properties, Game.Properties.FeatureFlagProperties));
        Advice.Show(null);
        // A kind that needs no research gives null here, fails the pattern and goes on to the
        // ordinary offer.
        if (Game.ResearchManager.GetResearch(properties) is { IsUnlocked: false } research)
        {
            DescriptionText.LocalizedString = Localization.Key("research_needed");
            // It can't be hurried, so that the second price is never shown.
            Offer(new PurchaseOffer(
                "draw_up", research.Properties.ResearchCost, 0.0, Open, research.Properties.ResearchCost, Open) { IsPlacedFirst = true });
            return;

            // Serves both actions of the offer, so neither one buys the building: each leads to
            // the research.
            void Open() => OpenResearch(research);
        }

        if (manager.IsSoldOut(properties))
        {
            OfferNothing();
            return;
        }

        // Reaching the limit doesn't end the sale: as long as the kind isn't sold out, it is
        // offered as an extra one. The two actions pass on the prices fetched above and don't ask
        // for them again.
        Offer(new PurchaseOffer(
            isLimitReached ? "get_extra" : "build",
            price,
            properties.ConstructionDurationSeconds,
            () => manager.TryPurchaseBuilding(properties, price.DiscountedCurrency, instant: false),
            instantPrice, () => manager.TryPurchaseBuilding(
                properties, instantPrice.DiscountedCurrency, instant: true)) { IsPlacedFirst = true });
    }

    /// <summary>Plans need somewhere to be drawn. Once they are begun, their price here would be wrong.</summary>
    private void OpenResearch(Research research)
    {
        var hasOffice = Game.IslandsManager.FindBuildings<ResearchBuilding>(office => office.IsActive).Any();
        // Looked up even when an office stands, and First throws if the properties hold no
        // research building.
        var office = Game.Properties.BuildingPropertiesList.GetAllBuildingPropertiesOfType<ResearchBuildingProperties>().First();
        // Read before the next popup is requested, so that the request closed below is surely the
        // one of this card.
        var card = Request;
        PopupManager.RequestInActiveSequence(hasOffice ? new ResearchBuildingPopupRequest(research) : new BuildingPopupRequest(office));
        // Without an office this card stays open behind the offer to build one.
        if (hasOffice) PopupManager.ClosePopup(card, instant: true);
    }

    /// <summary>
    /// The first match wins, so large families come before other habitats. A decoration without a
    /// story falls through to the last arm, where each building type needs a key made of its name
    /// and "_description".
    /// </summary>
    private static ILocalizedString GetPurpose(BuildingProperties properties) => properties switch
    {
        HabitatBuildingProperties { IsForLargeFamily: true } => Localization.Key("habitat_for_large_family"),
        HabitatBuildingProperties habitat => Localization.Format(Localization.Key("a_habitat_suited_for_animals_which_require_x"), habitat.BiomeType.ToLandscape()),
        DecorationBuildingProperties { Story: { } story } => story,
        _ => Localization.Key($"{properties.BuildingType}_description"),
    };

    private IEnumerator Refresh(Building building)
    {
        while (true)
        {
            // Comes before the wait, so the first filling isn't delayed by the interval.
            ShowBuilding(building);
            yield return Wait.RealSeconds(RefreshInterval);
        }
    }

    /// <summary>
    /// Runs again and again on the same views, from the loop and from a change of tab, so each pass
    /// has to set or hide everything that an earlier one may have shown.
    /// </summary>
    private void ShowBuilding(Building building)
    {
        var showsObjects = HabitatOptions.SelectedTabId == HabitatOptionsTab.HabitatObjects;
        Advice.Show(showsObjects ? null : BuildingAdvice.Get(building, PopupManager, Game.WarehouseManager));
        // The numbers of what stands still mean nothing.
        var isWorking = showsObjects || !building.Lack.StopsWork();
        // The furniture tab counts as working, so its numbers remain even when a lack stops the
        // habitat. Otherwise a stopped building gets an empty list, which clears the old numbers.
        Statistics.Show(
            !isWorking ? []
            : building is not HabitatBuilding habitat ? BuildingStatistics.Get(building)
            : showsObjects ? HabitatStatistics.GetObjects(habitat)
            : HabitatStatistics.GetAnimals(habitat));
        Effects.Show(building as RideBuilding, Game);
        // While a ride wants soap, the advice has no room for it.
        var lockedStages = building is RideBuilding { Lack: BuildingLack.Supplies, StagesModule: { IsLevelLocked: true } stages } ? stages : null;
        DescriptionText.LocalizedString = lockedStages is null
            ? GetPurpose(building.BuildingProperties)
            : Localization.Format(Localization.Key("next_stage_at_level_x"), Localization.Integer(lockedStages.NextStageLevel));
        // The last two conditions belong together. A decoration and a ride with a locked stage
        // always show the text, another building only while it is stopped, and a habitat not at
        // all.
        DescriptionText.Node.SetActive(building is DecorationBuilding || lockedStages is not null || !isWorking && building is not HabitatBuilding);
        var module = building.BuildingUpgradeModule as UpgradeBuildingModule;
        // A habitat names its landscape even if it can be improved; a building without an upgrade
        // module gets null, which hides the line below.
        LevelText.LocalizedString = building is HabitatBuilding home ? home.BiomeType.ToLocalizedString() : module?.GetLevelText();
        LevelText.Node.SetActive(LevelText.LocalizedString is not null);
        // Null fails the pattern too. The return keeps OfferNothing from hiding what has just been
        // offered.
        if (module is { CanUpgrade: true })
        {
            OfferUpgrade(module);
            return;
        }

        OfferNothing();
    }

    private void OfferNothing()
    {
        CurrencyBars.Node.SetActive(false);
        PurchaseOptions.Node.SetActive(false);
    }

    private void Offer(PurchaseOffer offer)
    {
        PurchaseOptions.Show(offer);
        CurrencyBars.Show(offer.Currencies);
        // Undoes OfferNothing, which an earlier pass may have called.
        CurrencyBars.Node.SetActive(true);
    }

    /// <summary>
    /// A ride whose stages aren't operational yet is built by its next stage, so the button says
    /// "build"; every other module says "upgrade".
    /// </summary>
    private void OfferUpgrade(UpgradeBuildingModule module) => Offer(PurchaseOffer.ForUpgrade(
        module, module is RideStagesBuildingModule { IsOperational: false } ? "build" : "upgrade", () => PopupManager.CloseAllOpenPopups()));
}
