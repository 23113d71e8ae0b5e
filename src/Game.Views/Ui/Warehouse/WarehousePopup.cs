/*
 * Shows what lies in the warehouse by mode and tab, and starts the placing of what the player
 * picks. Opening switches the game to warehouse mode and chooses mode and tab; afterwards each
 * change of mode, tab or slots leads to ShowContent, which rebuilds the list and the badges. The
 * list reports a picked element through PlaceEvent, and Place turns it into a builder request.
 * IsBuildingFromWarehouse lives in the manager and outlasts the popup: opening sets it, the close
 * and shop buttons clear it, and its former value tells the next opening whether the player is
 * coming back.
 */
namespace Brambleholt.Ui;

/// <summary>
/// What the player owns and hasn't placed, above the island to which it is carried. After each thing it comes back, until the
/// player closes it.
/// </summary>
public sealed partial class WarehousePopup : Popup<WarehousePopupRequest>
{
    public BadgeTabController<WarehouseMode> ModeTabController { get; } = BadgeTabController<WarehouseMode>.Build(
        Kit.Column("Modes", 14f),
        BadgeTabView<WarehouseMode>.Build(WarehouseMode.Rewarded, "rewarded", 150f),
        BadgeTabView<WarehouseMode>.Build(WarehouseMode.Stored, "stored", 150f));

    public BadgeTabController<WarehouseContentTab> ContentTabController { get; }

    public WarehouseRecyclerScrollRect List { get; }

    public Node NoBuildingsAvailableParent { get; }

    public OMBText NoBuildingsAvailableText { get; } = Kit.Text(FontSize.Size30, TextStyleType.BrownLightDefault, minSize: FontSize.Size18);

    public override string AnalyticsScreenName => "building_warehouse";

    private WarehouseManager WarehouseManager => Game.WarehouseManager;

    /// <summary>
    /// As long as no tab is selected, the won things count as the current mode.
    /// </summary>
    private WarehouseMode CurrentMode => ModeTabController.SelectedTabId ?? WarehouseMode.Rewarded;

    private WarehouseContentTab CurrentTab => ContentTabController.SelectedTabId ?? WarehouseContentTab.Animals;

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        // The list needs the camera as soon as an item is lifted, and the sell flag before its
        // first views are filled.
        List.UICamera = popupViewModel.UICamera;
        List.IslandsManager = Game.IslandsManager;
        List.SellBuildingsEnabled = Game.Properties.FeatureFlagProperties.SellBuildingsEnabled;
        // Subscribed here and not in OnPopupOpen: Release doesn't take these two back, so each
        // opening would add another handler.
        List.PlaceEvent += Place;
        List.SellEvent += slot => PopupManager.RequestInActiveSequence(new SellBuildingPopupRequest(slot));
        ModeTabController.Initialize();
        ContentTabController.Initialize();
    }

    public int GetCountForWarehouseType(WarehouseMode mode, WarehouseContentTab tab) => GetSlots(mode, tab).Count();

    /// <summary>
    /// Searches in the order of WarehouseContent.All and gives null when the mode holds nothing in
    /// any tab.
    /// </summary>
    public WarehouseContentTab? GetFirstNonEmptyContentTab(WarehouseMode mode) =>
        WarehouseContent.All.FirstOrDefault(content => GetCountForWarehouseType(mode, content.Tab) > 0)?.Tab;

    /// <summary>The player has seen enough: after the next thing the warehouse stays closed.</summary>
    public override void OnCloseClicked()
    {
        // Cleared before the base call, so whatever the closing sets off already finds it false.
        WarehouseManager.IsBuildingFromWarehouse = false;
        base.OnCloseClicked();
    }

    /// <summary>What isn't sold is found in chests.</summary>
    public void OnGoToButtonClicked()
    {
        WarehouseManager.IsBuildingFromWarehouse = false;
        PopupManager.CloseAllOpenPopups();
        // From the won things the shop opens at the chests whatever the tab; from the stored
        // things on the Habitats tab it opens at Habitats.
        PopupManager.RequestSinglePopup(new ShopPopupRequest(CurrentMode == WarehouseMode.Rewarded ? ContentTab.Chests : WarehouseContent.Get(CurrentTab).ShopTab));
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        Game.GameplayModeManager.SetActiveMode(GameplayModeManager.GamePlayMode.WarehouseMode);
        Game.GameplayModeManager.TileChosen = LeaveFor;
        FPSLimiter.PushUnlimitedFPSRequest(FPSLimitRequestSource.BuildingWarehousePopup);
        // Has to be read before the next line sets it. If it is still true, neither the close nor
        // the shop button ended the last visit.
        var isBack = WarehouseManager.IsBuildingFromWarehouse;
        WarehouseManager.IsBuildingFromWarehouse = true;
        WarehouseManager.WarehouseSlotAddedEvent += OnSlotsChanged;
        WarehouseManager.WarehouseSlotRemovedEvent += OnSlotsChanged;
        // Whoever comes to see what is new finds it in front; whoever is setting things down goes on where he was.
        var news = isBack || Request.WarehouseContent is not null ? null : FindNews();
        // FindNews looks only among won things, so news goes with the Rewarded mode.
        var mode = news is null ? ChooseMode() : WarehouseMode.Rewarded;
        ModeTabController.SelectTab(mode);
        // A tab named by the request goes before news, and either is taken even if it is empty.
        // Without both, the tab of the last visit is tried first.
        ContentTabController.SelectTab(ChooseTab(mode, Request.WarehouseContent ?? news));
        // Subscribed only after both selections, so that no rebuild can start while mode and tab
        // don't yet belong together.
        ModeTabController.TabChangedEvent += OnModeChanged;
        ContentTabController.TabChangedEvent += OnTabChanged;
        ShowContent();
        // Comes after ShowContent because it searches the elements that were created there.
        if (Request.Wanted is { } wanted) List.ScrollTo(wanted);
    }

    /// <summary>
    /// Gives back what OnPopupOpen took; a new subscription or request there needs its counterpart
    /// here.
    /// </summary>
    protected override void Release()
    {
        FPSLimiter.PopUnlimitedFPSRequest(FPSLimitRequestSource.BuildingWarehousePopup);
        ModeTabController.TabChangedEvent -= OnModeChanged;
        ContentTabController.TabChangedEvent -= OnTabChanged;
        WarehouseManager.WarehouseSlotAddedEvent -= OnSlotsChanged;
        WarehouseManager.WarehouseSlotRemovedEvent -= OnSlotsChanged;
        // Returns to Normal only if the warehouse's mode is still active, so a mode set by
        // something else in the meantime stays.
        Game.GameplayModeManager.SetActiveModeIfCurrentWasMode(GameplayModeManager.GamePlayMode.WarehouseMode, GameplayModeManager.GamePlayMode.Normal);
    }

    protected override void OnPopupClosed()
    {
        // Also stores the scroll position, from which the list goes on when the player comes back.
        List.Hide();
        base.OnPopupClosed();
    }

    /// <summary>
    /// A lazy query that runs through the manager's slots anew each time it is enumerated.
    /// </summary>
    private IEnumerable<WarehouseSlot> GetSlots(WarehouseMode mode, WarehouseContentTab tab) =>
        WarehouseManager.Slots.Where(slot => slot.IsReward == (mode == WarehouseMode.Rewarded) && WarehouseContent.Get(tab).Contains(slot));

    /// <summary>
    /// The current tab goes first if it has news, so the player isn't moved without need; the
    /// result is null when nothing won is new.
    /// </summary>
    private WarehouseContentTab? FindNews() => CountNew(WarehouseMode.Rewarded, CurrentTab) > 0
        ? CurrentTab
        : WarehouseContent.All.FirstOrDefault(content => CountNew(WarehouseMode.Rewarded, content.Tab) > 0)?.Tab;

    /// <summary>Where that is for which he came; else where the player was, if there is still something; otherwise what was won.</summary>
    private WarehouseMode ChooseMode()
    {
        if (Request.Wanted is { } wanted) return wanted.IsReward ? WarehouseMode.Rewarded : WarehouseMode.Stored;
        var hasStored = GetFirstNonEmptyContentTab(WarehouseMode.Stored) is not null;
        // Stored needs something stored, and either the player was there or nothing was won. With
        // 3 won and 2 stored things, a player who was at Rewarded stays there; with 0 won and 2
        // stored he gets Stored; with nothing at all, Rewarded.
        return hasStored && (CurrentMode == WarehouseMode.Stored || GetFirstNonEmptyContentTab(WarehouseMode.Rewarded) is null) ? WarehouseMode.Stored : WarehouseMode.Rewarded;
    }

    /// <param name="wanted">Is shown even when it is empty.</param>
    private WarehouseContentTab ChooseTab(WarehouseMode mode, WarehouseContentTab? wanted) =>
        wanted ?? (GetCountForWarehouseType(mode, CurrentTab) > 0 ? CurrentTab : GetFirstNonEmptyContentTab(mode) ?? WarehouseContentTab.Animals);

    private void OnModeChanged(WarehouseMode mode) => ShowContent();

    private void OnTabChanged(WarehouseContentTab tab) => ShowContent();

    private void OnSlotsChanged(WarehouseSlot slot) => ShowContent();

    private void ShowContent()
    {
        var (mode, tab) = (CurrentMode, CurrentTab);
        // Must come before Show: Hide files the scroll position under the mode and tab shown so
        // far, which Show overwrites. A list that isn't initialized has no position to keep.
        if (List.IsInitialized) List.Hide();
        // Copied into an array, so the list and the test for emptiness below use the same result.
        WarehouseSlot[] slots = [.. GetSlots(mode, tab)];
        List.Show(slots, mode, tab);
        // Counted after Show, which marks what it lists as viewed, so the open tab adds nothing.
        // With two new animals and one new habitat won, opening Animals leaves 1 on the Rewarded
        // badge.
        foreach (var view in ModeTabController.Tabs) view.Badge.SetAmount(WarehouseContent.All.Sum(content => CountNew(view.TabId, content.Tab)));
        foreach (var view in ContentTabController.Tabs) view.Badge.SetAmount(CountNew(mode, view.TabId));
        NoBuildingsAvailableParent.SetActive(slots.Length == 0);
        NoBuildingsAvailableText.LocalizedString = Localization.Key(mode == WarehouseMode.Rewarded ? "warehouse_nothing_rewarded" : "warehouse_nothing_stored");
    }

    private int CountNew(WarehouseMode mode, WarehouseContentTab tab) => GetSlots(mode, tab).Count(static slot => slot.IsNew);

    /// <summary>
    /// A null index means that no tile was pointed at. Buildings go straight to the search for a
    /// place; a habitat object does so only if the current island has a habitat for it, and
    /// otherwise a popup is shown instead.
    /// </summary>
    private void Place(WarehouseItemElement element, GridIndex? index)
    {
        if (element.HabitatObjectSlot is not { } slot)
            Game.IslandsManager.LookForPlace(
                new WarehouseBuildingBuilderRequest(WarehouseManager, element.BuildingSlot!, element.BuildingProperties!.ConstructionDurationSeconds), index);
        else if (Game.HabitatGridObjectsManager.HasApplicableHabitatOnCurrentIsland(slot.HabitatGridObjectProperties!))
            Game.IslandsManager.LookForPlace(new WarehouseHabitatObjectBuilderRequest(WarehouseManager, slot) { RequestOriginator = Request.RequestOriginator }, index);
        else
            PopupManager.RequestInActiveSequence(GenericPopupRequest.NoHabitatPopup(slot.HabitatGridObjectProperties!, Game));
    }
}
