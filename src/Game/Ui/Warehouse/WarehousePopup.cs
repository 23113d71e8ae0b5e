/*
 * Lists the warehouse's slots, filtered by two rows of tabs: how a thing was come by, and what
 * kind of building it is. Opening chooses a pair of tabs that has something in it, listens for tab
 * and slot changes, and fills the list; each later change fills it again through ShowContent.
 * Dragging a thing out leads to Place, which asks for a build confirmation, and selling leads to
 * the sell popup. IsBuildingFromWarehouse is set on opening and cleared by the close and shop
 * buttons, while Place leaves it as it is.
 */
namespace Brambleholt.Ui;

/// <summary>
/// What the player owns and hasn't placed, above the island to which it is carried. After each thing it comes back, until the
/// player closes it.
/// </summary>
public sealed class WarehousePopup : Popup
{
    /// <summary>Where to look for something when nothing is wanted.</summary>
    private static readonly WarehouseContentTab[] ContentOrder = [WarehouseContentTab.Habitats, WarehouseContentTab.Facilities, WarehouseContentTab.Decorations];

    public static readonly Template<WarehousePopup> Template = new(() =>
    {
        var shell = PopupShell.Bar("WarehousePopup", 1160f, 318f);
        shell.Title.LocalizedString = Localization.Key("warehouse");
        var modes = WarehouseTabController<WarehouseMode>.Build(
            "Modes",
            WarehouseTabView<WarehouseMode>.Build(WarehouseMode.Rewarded, "rewarded", 170f),
            WarehouseTabView<WarehouseMode>.Build(WarehouseMode.Stored, "stored", 170f));
        var tabs = WarehouseTabController<WarehouseContentTab>.Build(
            "Tabs",
            WarehouseTabView<WarehouseContentTab>.Build(WarehouseContentTab.Habitats, "habitats", 170f),
            WarehouseTabView<WarehouseContentTab>.Build(WarehouseContentTab.Facilities, "facilities", 170f),
            WarehouseTabView<WarehouseContentTab>.Build(WarehouseContentTab.Decorations, "decorations", 170f));
        var content = new Node("Items");
        var dragged = DraggableGridObject.Build();
        var list = new BuildingWarehouseRecyclerScrollRect
        {
            Content = content.RequireBox(),
            ViewTemplate = BuildingWarehouseItemView.Template,
            DraggableGridObject = dragged,
            Layout = new RecyclerLayout
            {
                ScrollDirection = ScrollDirection.Horizontal, LayoutDirection = LayoutDirection.TopToBottom, Padding = new Insets(12f, 0f, 12f, 0f), Spacing = new Vector2(12f, 0f),
            },
        };
        var empty = Kit.Text(FontSize.Size30, TextStyleType.BrownLightDefault, minSize: FontSize.Size18);
        var goTo = Kit.Button("GoTo", ButtonStyleType.RectangleRoundedGreen, "gotoshop");
        var emptyState = Kit.Row("Empty", 30f, new Node("Text", empty).Preferring(560f, 90f), goTo.Node);
        var close = Kit.SignButton("Close", ButtonStyleType.CloseButton, "close", 64f);
        shell.Content.Add(modes.Node.Sized(350f, 48f).At(TextAnchor.UpperLeft, 8f));
        shell.Content.Add(tabs.Node.Sized(530f, 48f).At(TextAnchor.UpperRight, -40f));
        // The invisible graphic catches touches in the gaps between items, and the clip cuts off
        // items that are scrolled out of the box.
        shell.Content.Add(new Node("List", new GraphicRaycastTarget(), new BoxClip(), list) { content }.Filling(0f, 0f, 0f, 62f));
        shell.Content.Add(emptyState.Filling(0f, 0f, 0f, 62f));
        shell.Window.Add(close.Node.At(TextAnchor.UpperRight, 14f, 14f));
        // The dragged thing hangs on the root and not in the list, because the list's clip would
        // cut it off as soon as it left the box.
        shell.Root.Add(dragged.Node);
        var popup = shell.Complete(new WarehousePopup
        {
            Shell = shell,
            ModeTabController = modes,
            ContentTabController = tabs,
            List = list,
            NoBuildingsAvailableParent = emptyState,
            NoBuildingsAvailableText = empty,
        });
        close.Clicked += popup.OnCloseClicked;
        goTo.Clicked += popup.OnGoToButtonClicked;
        return popup;
    });

    private Game? _game;

    public required WarehouseTabController<WarehouseMode> ModeTabController { get; init; }

    public required WarehouseTabController<WarehouseContentTab> ContentTabController { get; init; }

    public required BuildingWarehouseRecyclerScrollRect List { get; init; }

    public required Node NoBuildingsAvailableParent { get; init; }

    public required OMBText NoBuildingsAvailableText { get; init; }

    public override string AnalyticsScreenName => "building_warehouse";

    private WarehouseManager WarehouseManager => _game!.WarehouseManager;

    /// <summary>
    /// The fallback counts only while no tab is selected.
    /// </summary>
    private WarehouseMode CurrentMode => ModeTabController.SelectedTabId ?? WarehouseMode.Rewarded;

    /// <summary>
    /// With nothing selected and nothing wanted, ChooseStart therefore looks at Facilities before
    /// it goes through ContentOrder.
    /// </summary>
    private WarehouseContentTab CurrentTab => ContentTabController.SelectedTabId ?? WarehouseContentTab.Facilities;

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        _game = model.Game!;
        List.UICamera = popupViewModel.UICamera;
        // These handlers are attached once and not removed on closing, unlike those in
        // OnPopupOpen. Initializing the same popup twice would handle each drop and each sale
        // twice.
        List.PlaceEvent += Place;
        List.SellEvent += slot => PopupManager.RequestInActiveSequence(new SellBuildingPopupRequest(slot));
        ModeTabController.Initialize();
        ContentTabController.Initialize();
    }

    public int GetCountForWarehouseType(WarehouseMode mode, WarehouseContentTab tab) => GetSlots(mode, tab).Count();

    /// <summary>The player has seen enough: after the next thing the warehouse stays closed.</summary>
    public override void OnCloseClicked()
    {
        // Cleared before the base method runs, so whatever the closing sets off already finds it
        // false.
        WarehouseManager.IsBuildingFromWarehouse = false;
        base.OnCloseClicked();
    }

    public void OnGoToButtonClicked()
    {
        WarehouseManager.IsBuildingFromWarehouse = false;
        // Closing comes first, so that the shop requested on the next line isn't among the popups
        // being closed.
        PopupManager.CloseAllPopups();
        PopupManager.RequestInActiveSequence(new ShopPopupRequest(GetBuildingType(CurrentTab)));
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        FPSLimiter.PushUnlimitedFPSRequest(FPSLimitRequestSource.BuildingWarehousePopup);
        WarehouseManager.IsBuildingFromWarehouse = true;
        WarehouseManager.WarehouseSlotAddedEvent += OnSlotsChanged;
        WarehouseManager.WarehouseSlotRemovedEvent += OnSlotsChanged;
        var (mode, tab) = ChooseStart(GetRequest<WarehousePopupRequest>().WarehouseContent);
        // Both tabs are selected before their events are subscribed to. Otherwise the first
        // selection could fill the list with the new mode and the old tab; this way ShowContent
        // runs once, with both in place.
        ModeTabController.SelectTab(mode);
        ContentTabController.SelectTab(tab);
        ModeTabController.TabChangedEvent += OnModeChanged;
        ContentTabController.TabChangedEvent += OnTabChanged;
        ShowContent();
    }

    protected override void OnPopupClose(bool instant)
    {
        FPSLimiter.PopUnlimitedFPSRequest(FPSLimitRequestSource.BuildingWarehousePopup);
        // Undoes each subscription made in OnPopupOpen. A handler left behind would refresh a
        // closed popup, and after reopening would run twice for each change.
        ModeTabController.TabChangedEvent -= OnModeChanged;
        ContentTabController.TabChangedEvent -= OnTabChanged;
        WarehouseManager.WarehouseSlotAddedEvent -= OnSlotsChanged;
        WarehouseManager.WarehouseSlotRemovedEvent -= OnSlotsChanged;
    }

    protected override void OnPopupClosed()
    {
        // Done here and not in OnPopupClose, so that the list stays filled until the popup has
        // closed.
        List.Hide();
        base.OnPopupClosed();
    }

    /// <summary>
    /// The results are flags that can be combined. The last case serves Facilities and would also
    /// take Animals and HabitatItems, for which this popup builds no tabs.
    /// </summary>
    private static BuildingType GetBuildingType(WarehouseContentTab tab) => tab switch
    {
        WarehouseContentTab.Habitats => BuildingType.Habitat,
        WarehouseContentTab.Decorations => BuildingType.AllDecorations,
        _ => BuildingType.AllFacilities | BuildingType.AllSpecialBuildings,
    };

    /// <summary>
    /// A slot fits a tab when its type shares at least one bit with the tab's flags. Stored means
    /// simply that a slot is not a reward. The query is lazy and walks the slots anew each time it
    /// is enumerated.
    /// </summary>
    private IEnumerable<BuildingWarehouseSlot> GetSlots(WarehouseMode mode, WarehouseContentTab tab) => WarehouseManager.BuildingSlots.Where(
        slot => slot.IsReward == (mode == WarehouseMode.Rewarded) && (GetBuildingType(tab) & slot.BuildingProperties!.BuildingType) != 0);

    /// <summary>Where the player was, if there is still something; otherwise the first place with anything.</summary>
    private (WarehouseMode, WarehouseContentTab) ChooseStart(WarehouseContentTab? wanted)
    {
        // The mode is the outer loop, so each tab of the current mode is tried before the other
        // mode. With Stored and Decorations selected and nothing wanted, it tries stored
        // decorations, habitats and facilities, then the rewarded ones in the same order. Repeated
        // entries only cost another count. A wanted tab is the only one tried, in either mode.
        foreach (var mode in (ReadOnlySpan<WarehouseMode>)[CurrentMode, WarehouseMode.Rewarded, WarehouseMode.Stored])
            foreach (var tab in wanted is { } only ? [only] : (WarehouseContentTab[])[CurrentTab, .. ContentOrder])
                if (GetCountForWarehouseType(mode, tab) > 0) return (mode, tab);
        // Nothing was found, so the popup opens on an empty list, yet still on the wanted tab if
        // there is one.
        return (WarehouseMode.Rewarded, wanted ?? CurrentTab);
    }

    private void OnModeChanged(WarehouseMode mode) => ShowContent();

    private void OnTabChanged(WarehouseContentTab tab) => ShowContent();

    private void OnSlotsChanged(WarehouseSlot slot) => ShowContent();

    private void ShowContent()
    {
        var (mode, tab) = (CurrentMode, CurrentTab);
        // Before the first Show there is nothing to hide; afterwards the old items have to go
        // before new ones are shown.
        if (List.IsInitialized) List.Hide();
        // A mode's badge adds up its three content tabs, whichever is selected. The content badges
        // below count only within the selected mode, so under Stored they are all 0.
        foreach (var view in ModeTabController.Tabs) view.Badge.SetAmount(ContentOrder.Sum(each => CountNew(view.TabId, each)));
        foreach (var view in ContentTabController.Tabs) view.Badge.SetAmount(CountNew(mode, view.TabId));
        // Copied into an array, so that the list and the empty check below see the same slots even
        // if the warehouse changes later. Such a change comes back here through OnSlotsChanged.
        BuildingWarehouseSlot[] slots = [.. GetSlots(mode, tab)];
        List.Show(slots, GetBuildingType(tab), mode);
        NoBuildingsAvailableParent.SetActive(slots.Length == 0);
        NoBuildingsAvailableText.LocalizedString = Localization.Key(mode == WarehouseMode.Rewarded ? "warehouse_nothing_rewarded" : "warehouse_nothing_stored");
    }

    /// <summary>What the player put away himself is never new.</summary>
    private int CountNew(WarehouseMode mode, WarehouseContentTab tab) =>
        mode == WarehouseMode.Rewarded ? GetSlots(mode, tab).Count(slot => !slot.HasBeenViewed) : 0;

    private void Place(BuildingWarehouseSlot slot, GridIndex? index)
    {
        // Without a current island there is nowhere to build, so the drop is ignored and the
        // warehouse stays open.
        if (_game!.IslandsManager.CurrentIsland is not { } island) return;
        var request = new WarehouseBuildingBuilderRequest(WarehouseManager, slot, slot.BuildingProperties!.ConstructionDurationSeconds);
        // The index may be null, in which case no place is asked for. The confirmation is
        // requested before the open popups are closed, so it is already in the sequence when the
        // warehouse goes.
        PopupManager.RequestInActiveSequence(new BuildConfirmPopupRequest(island.BuildingBuilder, request, desiredIndex: index));
        PopupManager.CloseAllOpenPopups();
    }
}
