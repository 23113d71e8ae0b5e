namespace Brambleholt.Ui;

/// <summary>What a building is and does: before it is bought with its prices, afterwards with its next improvement.</summary>
public sealed class BuildingPopup : Popup
{
    public static readonly Template<BuildingPopup> Template = new(() =>
    {
        var shell = new PopupShell("BuildingPopup", 880f, 0f);
        var picture = Kit.Icon();
        var card = Kit.Panel("card/common");
        var level = Kit.Text(FontSize.Size22, TextStyleType.GreenSh, minSize: FontSize.Size18);
        var move = Kit.SignButton("Move", ButtonStyleType.MoveButton, "move", 60f);
        var store = Kit.SignButton("Store", ButtonStyleType.MoveButton, "box", 60f);
        var preview = new Node("Preview", card)
        {
            new Node("Glow", Kit.Icon("ui/glow")).Filling(0f, 0f, 0f, 0f),
            new Node("Picture", picture).Filling(18f, 34f, 18f, 18f),
            new Node("Level", level).AlongBottom(40f, 8f, 12f, 12f),
            move.Node.At(TextAnchor.LowerRight, 10f, -10f),
            store.Node.At(TextAnchor.LowerLeft, -10f, -10f),
        }.Fixed(270f, 300f);
        var profit = StatisticView.Build("Profit", "profit_amount");
        var interval = StatisticView.Build("Interval", "profit_interval");
        var storage = StatisticView.Build("Storage", "profit_storage");
        var reward = StatisticView.Build("Reward", "construction_reward");
        var statistics = Kit.Column("Statistics", 8f, profit.Node, interval.Node, storage.Node, reward.Node);
        var status = Kit.Text(FontSize.Size22, TextStyleType.RedDefault, minSize: FontSize.Size18);
        var options = PurchaseOptionsView.Build();
        shell.FitHeight(18f, Kit.Row("Facts", 26f, preview, statistics), new Node("Status", status), options.Node);
        var popup = shell.Complete(new BuildingPopup
        {
            Shell = shell,
            Card = card,
            Picture = picture,
            LevelText = level,
            MoveButton = move,
            StoreButton = store,
            ProfitView = profit,
            IntervalView = interval,
            StorageView = storage,
            RewardView = reward,
            StatusText = status,
            PurchaseOptions = options,
        });
        store.Clicked += popup.OnStoreClicked;
        move.Clicked += () => popup.GetRequest<BuildingPopupRequest>().Building?.RequestMoveBuilding(closePopups: true);
        return popup;
    });

    private Game? _game;

    public required Picture Card { get; init; }

    public required Picture Picture { get; init; }

    public required OMBText LevelText { get; init; }

    public required OMBButton MoveButton { get; init; }

    public required OMBButton StoreButton { get; init; }

    public required StatisticView ProfitView { get; init; }

    public required StatisticView IntervalView { get; init; }

    public required StatisticView StorageView { get; init; }

    public required StatisticView RewardView { get; init; }

    /// <summary>Why it doesn't work.</summary>
    public required OMBText StatusText { get; init; }

    public required PurchaseOptionsView PurchaseOptions { get; init; }

    public override string AnalyticsScreenName => "building";

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        _game = model.Game;
    }

    public void OnStoreClicked()
    {
        if (GetRequest<BuildingPopupRequest>().Building?.TryMoveToWarehouse(_game!.WarehouseManager) == true) OnCloseClicked();
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        var (building, properties) = (GetRequest<BuildingPopupRequest>().Building, GetRequest<BuildingPopupRequest>().BuildingProperties);
        Shell.Title.LocalizedString = properties.LocalizedName;
        Picture.Sprite = Sprites.Get($"building/{properties.BaseKey}");
        MoveButton.Node.SetActive(building is { CanMove: true });
        StoreButton.Node.SetActive(building is { CanMove: true, CanMoveToWarehouse: true });
        ShowStatus(building);
        ShowStatistics(building, properties);
        if (building is null) OfferConstruction(properties);
        else if (building.BuildingUpgradeModule is UpgradeBuildingModule { IsMaxLevel: false } module) OfferUpgrade(module);
        else PurchaseOptions.Node.SetActive(false);
    }

    private void ShowStatus(Building? building)
    {
        var isWithoutRoad = building?.RoadModule is { IsSuspended: true };
        StatusText.Node.SetActive(isWithoutRoad);
        if (isWithoutRoad) StatusText.LocalizedString = Localization.Key("needs_road");
    }

    private void ShowStatistics(Building? building, BuildingProperties properties)
    {
        var levels = (properties as FacilityBuildingProperties)?.LevelPropertiesList;
        foreach (var view in (ReadOnlySpan<StatisticView>)[ProfitView, IntervalView, StorageView, RewardView]) view.Node.SetActive(false);
        LevelText.Node.SetActive(building is not null && levels is not null);
        if (building is null && properties.ConstructionReward is { IsValid: true } reward)
            RewardView.Show(CurrencySpriteAssetCollection.GetCurrencySprite(reward), Localization.Integer(reward.Value));
        if (levels is null) return;
        var index = Math.Min(building?.Level ?? 0, levels.Count - 1);
        var (level, next) = (levels[index], building is null || index == levels.Count - 1 ? null : levels[index + 1]);
        LevelText.LocalizedString = Localization.Format("{0}/{1}", Localization.Integer(index + 1), Localization.Integer(levels.Count));
        var currency = level.ProfitPerStack[0];
        var icon = CurrencySpriteAssetCollection.GetCurrencySprite(currency);
        Compare(ProfitView, icon, level => level.ProfitPerStack[0].Value, value => Localization.Integer(value));
        Compare(StorageView, icon, level => level.ProfitPerStack[0].Value * level.ProfitMaxStacks, value => Localization.Integer(value));
        Compare(IntervalView, Sprites.Get("ui/sign/clock"), level => (long)level.ProfitIntervalSeconds, value => Localization.TimeSpan(TimeSpan.FromSeconds(value), hidePartWhenZero: true));

        void Compare(StatisticView view, Sprite? sprite, Func<FacilityBuildingLevelProperties, long> read, Func<long, ILocalizedString> write)
        {
            var value = read(level);
            view.Show(sprite, write(value), next is not null && read(next) != value ? write(read(next)) : null);
        }
    }

    private void OfferConstruction(BuildingProperties properties)
    {
        var manager = _game!.BuildingsManager;
        var (price, instantPrice) = (manager.GetConstructionCost(properties), manager.GetInstantConstructionCost(properties));
        PurchaseOptions.Show(
            "build", price, properties.ConstructionDurationSeconds, () => manager.TryPurchaseBuilding(properties, price, instant: false),
            instantPrice, () => manager.TryPurchaseBuilding(properties, instantPrice, instant: true));
    }

    private void OfferUpgrade(UpgradeBuildingModule module)
    {
        var level = module.CurrentLevelProperties;
        PurchaseOptions.Show(
            "upgrade", level.TimedUpgradeCost, level.UpgradeDurationSeconds, () => _game!.CraneManager.WhenCraneAvailable(level.UpgradeCranes, () => CloseAfter(module.StartUpgrade())),
            level.InstantUpgradeCost, () => CloseAfter(module.UpgradeImmediately()));
    }

    private void CloseAfter(bool isDone)
    {
        if (isDone) PopupManager.CloseAllOpenPopups();
    }
}
