/*
 * Switches the shop between an overview of departments and a content list for one tab. Requests,
 * clicks and tab changes lead to SetContent, which hides the old list, adjusts the tabs and takes
 * the first content view that accepts the settings; ResetContent leads back to the overview. Both
 * finish in RefreshObjects, which brings badges, visibility and listeners in line with _activeItem
 * and _activeContent. Initialize has to run first, because it supplies the game that all of this
 * reads.
 */
namespace Brambleholt.Ui;

/// <summary>
/// Where the player buys what goes on his islands. Its overview shows the departments; each has its tabs, and a list that
/// shows the chosen one.
/// </summary>
public sealed partial class ShopPopup : Popup
{
    private Game? _game;
    private SelectionItemView? _activeItem;
    /// <summary>
    /// Null means that the overview is shown. The back button, CurrentSettings and the handling of
    /// tab changes all go by this.
    /// </summary>
    private IContentView? _activeContent;

    /// <summary>What is shown now; nothing on the overview.</summary>
    public event Action<ContentTabSettings?>? ContentChangedEvent;

    public required Node SelectionView { get; init; }

    public required IReadOnlyList<SelectionItemView> SelectionItems { get; init; }

    public required IReadOnlyList<IContentView> ContentViews { get; init; }

    /// <summary>Where the lists are: below the tabs, if there are any.</summary>
    public required Node ContentRoom { get; init; }

    /// <summary>Leads back to the overview, and counts what is new there.</summary>
    public required OMBButton BackButton { get; init; }

    public required BadgeView BackBadge { get; init; }

    public required PopupCurrencyBarsView CurrencyBars { get; init; }

    public override string AnalyticsScreenName => "shop";

    public ContentTabSettings? CurrentSettings => _activeContent is null ? null : _activeItem?.CurrentTabSettings;

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        _game = model.Game!;
        CurrencyBars.Initialize(_game);
        foreach (var view in ContentViews) view.Initialize(_game);
        foreach (var item in SelectionItems)
        {
            item.ClickedEvent += SetContent;
            item.Tabs.Initialize();
            item.Tabs.TabChangedEvent += OnTabChanged;
            item.Tabs.Node.SetActive(false);
            // Tabs with nothing for sale are switched off here, and a department left without an
            // active tab disappears with them.
            foreach (var tab in item.Tabs.Tabs) tab.Node.SetActive(tab.TabSettings.HasContent(_game));
            item.Node.SetActive(item.Tabs.Tabs.Any(tab => tab.Node.Active));
        }
    }

    /// <summary>A tab that no department has leads to the overview.</summary>
    public void SetContent(ContentTab tab) => SetContent(item => item.FindTab(tab));

    public void SetContent(BuildingType buildingType) => SetContent(item => item.FindTab(buildingType));

    /// <summary>
    /// Gives null when the overview or a list of another kind is shown, so the matching content has
    /// to be set first.
    /// </summary>
    public GridObjectItemView? TryScrollToBuilding(BuildingProperties properties) =>
        (_activeContent as BuildingsContentView)?.List.TryScrollToBuilding(building => building == properties);

    /// <summary>
    /// The types are compared as bit flags: one shared bit is enough, so 0b0110 matches a building
    /// of 0b0010.
    /// </summary>
    public GridObjectItemView? TryScrollToBuilding(BuildingType buildingType) =>
        (_activeContent as BuildingsContentView)?.List.TryScrollToBuilding(building => (building.BuildingType & buildingType) != 0);

    public void OnBackClicked()
    {
        AudioManager.PlayClip(Clip.Click);
        ResetContent();
    }

    public override void OnBackButtonPressed()
    {
        // The first press leaves a list for the overview; only from there does the popup's usual
        // handling take over.
        if (_activeContent is not null) ResetContent();
        else base.OnBackButtonPressed();
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        // Taken back in OnPopupClosed; every push needs its pop.
        FPSLimiter.PushUnlimitedFPSRequest(FPSLimitRequestSource.ShopPopup);
        var shop = GetRequest<ShopPopupRequest>();
        // A tab takes precedence over a building type. With a type, the list is opened before
        // scrolling, since the search runs on the active list, and a particular building is
        // preferred to the first of its type.
        if (shop.Tab is { } tab)
        {
            SetContent(tab);
        }
        else if (shop.BuildingType != BuildingType.None)
        {
            SetContent(shop.BuildingType);
            if (shop.BuildingProperties is { } properties) TryScrollToBuilding(properties);
            else TryScrollToBuilding(shop.BuildingType);
        }
        else
        {
            ResetContent();
        }
    }

    protected override void OnPopupClosed()
    {
        FPSLimiter.PopUnlimitedFPSRequest(FPSLimitRequestSource.ShopPopup);
        ResetContent();
        base.OnPopupClosed();
    }

    private void SetContent(Func<SelectionItemView, ContentTabSettings?> find)
    {
        foreach (var item in SelectionItems)
        {
            if (find(item) is not { } settings) continue;
            SetContent(item, settings);
            return;
        }

        ResetContent();
    }

    private void SetContent(SelectionItemView item, ContentTabSettings settings)
    {
        // Has to come before _activeItem changes, because it switches off the tabs of the
        // department that is being left.
        HideContent();
        _activeItem = item;
        item.UpdateTab(settings);
        // A lone tab offers no choice, so its bar stays hidden and the list takes up that height
        // as well.
        var hasTabs = item.Tabs.Tabs.Count(tab => tab.Node.Active) > 1;
        item.Tabs.Node.SetActive(hasTabs);
        ContentRoom.Filling(0f, 0f, 0f, hasTabs ? TabsHeight : 0f);
        item.Tabs.SelectTab(settings.Tab);
        // The views are asked in order until one accepts. If none does, this stays null and
        // RefreshObjects shows the overview.
        _activeContent = ContentViews.FirstOrDefault(view => view.TrySetContent(settings));
        _activeContent?.Show();
        RefreshObjects();
    }

    private void ResetContent()
    {
        HideContent();
        _activeItem = null;
        RefreshObjects();
        // While the popup itself is inactive, as it may be during a reset on closing, the
        // departments' entrance isn't played.
        if (!Node.Active) return;
        foreach (var item in SelectionItems) item.ShowTweener.PlayFromStart();
    }

    private void HideContent()
    {
        _activeContent?.Hide();
        _activeContent = null;
        _activeItem?.Tabs.Node.SetActive(false);
    }

    private void OnTabChanged(ContentTab tab)
    {
        // SetContent selects the tab while _activeContent is still null, so a change reported from
        // there is ignored here instead of starting SetContent again. Choosing the tab that is
        // already shown does nothing either.
        if (_activeContent is not null && _activeItem?.FindTab(tab) is { } settings && settings != CurrentSettings) SetContent(_activeItem, settings);
    }

    private void RefreshObjects()
    {
        foreach (var item in SelectionItems) item.UpdateBadges(_game!);
        SelectionView.SetActive(_activeContent is null);
        BackButton.Node.SetActive(_activeContent is not null);
        // Counts what is new elsewhere: with 7 new things in all and 3 in the open tab, the badge
        // gets 4. On the overview nothing is subtracted.
        BackBadge.SetAmount(SelectionItems.Sum(item => item.GetHighlightedAmount(_game!)) - (CurrentSettings?.GetHighlightedAmount(_game!) ?? 0));
        ContentChangedEvent?.Invoke(CurrentSettings);
    }
}
