namespace Brambleholt.Ui;

/// <summary>
/// Where the player buys what goes on his islands. Its overview shows the departments; each has its tabs, and a list that
/// shows the chosen one.
/// </summary>
public sealed partial class ShopPopup : Popup<ShopPopupRequest>
{
    private static readonly CurrencyType[] UsualBars = [CurrencyType.Cash, CurrencyType.Gold, CurrencyType.Crane];
    private static readonly CurrencyType[] ChestBars = [CurrencyType.SilverKey, CurrencyType.GoldKey, CurrencyType.DiamondKey];

    private SelectionItemView? _activeItem;

    /// <summary>The department and the tab that are shown now; neither on the overview. It may say the same again.</summary>
    public event Action<SelectionItemView?, ContentTabSettings?>? ContentChangedEvent;

    public Node SelectionView { get; }

    public IReadOnlyList<SelectionItemView> SelectionItems { get; }

    public StoreSignView StoreSign { get; } = StoreSignView.Build();

    public GridObjectsContentView Content { get; } = GridObjectsContentView.Build();

    /// <summary>Shows them in place of the cards where the data say so.</summary>
    public AnimalsContentView Animals { get; } = new();

    public ChestsContentView Chests { get; } = ChestsContentView.Build();

    /// <summary>Where the lists are: below the tabs, if there are any.</summary>
    public Node ContentRoom { get; }

    /// <summary>Leads back to the overview, and counts what is new there.</summary>
    public OMBButton BackButton { get; } = Kit.SignButton("Back", ButtonStyleType.HomeButton, Kit.BackwardSign, 68f);

    public BadgeView BackBadge { get; } = Kit.Badge("New");

    public PopupCurrencyBarsView CurrencyBars { get; }

    public override string AnalyticsScreenName => "shop";

    public ContentTabSettings? CurrentSettings => _activeItem?.CurrentTabSettings;

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        Content.Initialize(Game);
        Animals.Initialize(Game);
        Chests.Initialize(Game);
        foreach (var item in SelectionItems)
        {
            item.ClickedEvent += SetContent;
            item.Tabs.Initialize();
            item.Tabs.TabChangedEvent += OnTabChanged;
            item.Tabs.Node.SetActive(false);
        }
    }

    /// <summary>A tab that no department has leads to the overview.</summary>
    public void SetContent(ContentTab tab) => SetContent(item => item.FindTab(tab));

    public void SetContent(BuildingType buildingType) => SetContent(item => item.FindTab(buildingType));

    public GridObjectItemView? TryScrollToBuilding(BuildingProperties properties) => TryScrollTo(element => element.Properties == properties);

    public GridObjectItemView? TryScrollToBuilding(BuildingType buildingType) =>
        TryScrollTo(element => element.Properties is BuildingProperties building && (building.BuildingType & buildingType) != 0);

    public GridObjectItemView? TryScrollToAnimal(AnimalProperties properties) => TryScrollTo(element => element.Properties == properties);

    public void OnBackClicked()
    {
        AudioManager.PlayClip(Clip.Click);
        ResetContent();
    }

    public override void OnBackButtonPressed()
    {
        if (_activeItem is not null) ResetContent();
        else base.OnBackButtonPressed();
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        FPSLimiter.PushUnlimitedFPSRequest(FPSLimitRequestSource.ShopPopup);
        OpenDepartments();
        var shop = Request;
        if (shop.HabitatGridObjectProperties is { } properties)
        {
            SetContent(properties is AnimalProperties ? ContentTab.Animals : ContentTab.HabitatObjects);
            TryScrollTo(element => element.Properties == properties);
        }
        else if (shop.Tab is { } tab)
        {
            SetContent(tab);
        }
        else if (shop.BuildingType != BuildingType.None)
        {
            SetContent(shop.BuildingType);
            if (shop.BuildingProperties is { } building) TryScrollToBuilding(building);
            else TryScrollToBuilding(shop.BuildingType);
        }
        else
        {
            ResetContent();
        }
    }

    /// <summary>What was pointed out has been found when something else opens.</summary>
    protected override void OnFocusChanged()
    {
        if (!IsInFocus)
        {
            Content.List.TryDeselectHighlightObject();
            return;
        }

        // What was free may be taken, and what had to be drawn up may lie on the drawing board.
        StoreSign.Update(Game, _activeItem is null);
        Content.List.Refresh();
    }

    protected override void Release() => FPSLimiter.PopUnlimitedFPSRequest(FPSLimitRequestSource.ShopPopup);

    protected override void OnPopupClosed()
    {
        ResetContent();
        base.OnPopupClosed();
    }

    private GridObjectItemView? TryScrollTo(Func<GridObjectItemElement, bool> predicate)
    {
        if (Animals.Node.Active) Animals.List.TryScrollToAnimal(predicate);
        return _activeItem is null ? null : Content.List.TryScrollToObject(predicate);
    }

    private void SetContent(Func<SelectionItemView, ContentTabSettings?> find)
    {
        foreach (var item in SelectionItems)
        {
            if (!item.Node.Active || find(item) is not { } settings) continue;
            SetContent(item, settings);
            return;
        }

        ResetContent();
    }

    private void SetContent(SelectionItemView item, ContentTabSettings settings)
    {
        HideContent();
        _activeItem = item;
        item.UpdateTab(settings);
        var hasTabs = item.Tabs.Tabs.Count(tab => tab.Node.Active) > 1;
        item.Tabs.Node.SetActive(hasTabs);
        ContentRoom.Filling(0f, 0f, 0f, hasTabs ? TabsHeight : 0f);
        item.Tabs.SelectTab(settings.Tab);
        if (settings is ChestsContentTabSettings) Chests.Show();
        else if (settings is AnimalsContentTabSettings && Game.Properties.FeatureFlagProperties.VerticalAnimalShopEnabled) Animals.Show(settings, Request.RequestOriginator);
        else Content.Show(settings, Request.RequestOriginator);
        CurrencyBars.Show(settings is ChestsContentTabSettings ? ChestBars : UsualBars);
        RefreshObjects();
    }

    private void ResetContent()
    {
        HideContent();
        RefreshObjects();
        if (!Node.Active) return;
        foreach (var item in SelectionItems) item.ShowTweener.PlayFromStart();
    }

    private void HideContent()
    {
        Content.Hide();
        Animals.Hide();
        Chests.Hide();
        CurrencyBars.Show(UsualBars);
        _activeItem?.Tabs.Node.SetActive(false);
        _activeItem = null;
    }

    /// <summary>What a level has brought is there at the next visit; on narrow screens the signs stand closer.</summary>
    private void OpenDepartments()
    {
        foreach (var item in SelectionItems)
        {
            foreach (var tab in item.Tabs.Tabs) tab.Node.SetActive(tab.TabSettings.HasContent(Game));
            item.Node.SetActive(item.Tabs.Tabs.Any(tab => tab.Node.Active));
            // Each visit begins at the front: where a wish has led the last time is nobody's business.
            if (item.Tabs.Tabs.FirstOrDefault(static tab => tab.Node.Active) is { } first) item.UpdateTab(first.TabSettings);
        }

        var width = SelectionItems.Count(item => item.Node.Active) * (SelectionItemView.Width + SignGap);
        var size = Math.Min(1f, (Shell.Content.RequireBox().Rect.Width - SignGap) / width);
        SelectionView.Sized(width - SignGap, SelectionItemView.Height);
        SelectionView.LocalScale = new Vector3(size, size, 1f);
    }

    private void OnTabChanged(ContentTab tab)
    {
        if (_activeItem is { } item && item.FindTab(tab) is { } settings && settings != CurrentSettings) SetContent(item, settings);
    }

    private void RefreshObjects()
    {
        foreach (var item in SelectionItems) item.UpdateBadges(Game);
        SelectionView.SetActive(_activeItem is null);
        StoreSign.Update(Game, _activeItem is null);
        BackButton.Node.SetActive(_activeItem is not null);
        BackBadge.SetAmount(SelectionItems.Sum(item => item.GetHighlightedAmount(Game)) - (CurrentSettings?.GetHighlightedAmount(Game) ?? 0));
        ContentChangedEvent?.Invoke(_activeItem, CurrentSettings);
    }
}
