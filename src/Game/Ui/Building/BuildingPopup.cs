/*
 * Shows one window for two cases, told apart by whether the request carries a building or just its
 * properties. OnPopupOpen fills the parts anew for the request: residents, advice, statistics, and
 * then the offer to construct or to upgrade. A building with no further upgrade gets no offer. The
 * advice found on opening is kept for the help button, and purchases go through the buildings
 * manager or the upgrade module.
 */
namespace Brambleholt.Ui;

/// <summary>What a building is and does: before it is bought with its prices, afterwards with its next improvement.</summary>
public sealed class BuildingPopup : Popup
{
    /// <summary>
    /// Both the number of rows built in the template and the limit on statistics taken in
    /// ShowStatistics, so the two can't drift apart.
    /// </summary>
    private const int MostStatistics = 4;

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
        var description = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);
        StatisticView[] statistics = [.. Enumerable.Range(0, MostStatistics).Select(i => StatisticView.Build($"Statistic{i}"))];
        var facts = Kit.Column("Statistics", 8f, [new Node("Description", description).Preferring(480f, 58f), .. statistics.Select(view => view.Node)]);
        var status = Kit.Text(FontSize.Size22, TextStyleType.RedDefault, minSize: FontSize.Size18);
        var help = Kit.Button("Help", ButtonStyleType.RectangleRoundedGreen, new OMBText { Size = FontSize.Size22, MinSize = FontSize.Size18, Touchable = false });
        var statusRow = Kit.Row("Status", 20f, new Node("Text", status).Preferring(430f, 60f), help.Node.Fixed(230f, 60f));
        var residents = HabitatResidentsView.Build();
        var options = PurchaseOptionsView.Build();
        shell.FitHeight(16f, Kit.Row("Facts", 26f, preview, facts), residents.Node, statusRow, options.Node);
        var popup = shell.Complete(new BuildingPopup
        {
            Shell = shell,
            Card = card,
            Picture = picture,
            LevelText = level,
            MoveButton = move,
            StoreButton = store,
            DescriptionText = description,
            StatisticViews = statistics,
            Residents = residents,
            Status = statusRow,
            StatusText = status,
            HelpButton = help,
            PurchaseOptions = options,
        });
        residents.AnimalClickedEvent += animal => popup.PopupManager.RequestInActiveSequence(new AnimalStatsPopupRequest(animal));
        residents.FreePlaceClickedEvent += popup.OnFreePlaceClicked;
        store.Clicked += popup.OnStoreClicked;
        help.Clicked += popup.OnHelpClicked;
        // The request is looked up at the click and not while the template is built, as the
        // building is known only once the popup has been requested.
        move.Clicked += () => popup.GetRequest<BuildingPopupRequest>().Building?.RequestMoveBuilding(closePopups: true);
        return popup;
    });

    private Game? _game;
    /// <summary>
    /// Set by ShowStatus on opening, so that the click runs the help whose label the button shows.
    /// Null for a kind not yet bought, or when there is nothing to advise.
    /// </summary>
    private BuildingAdvice? _advice;

    public required Picture Card { get; init; }

    public required Picture Picture { get; init; }

    public required OMBText LevelText { get; init; }

    public required OMBButton MoveButton { get; init; }

    public required OMBButton StoreButton { get; init; }

    /// <summary>What a kind is for; who owns one knows.</summary>
    public required OMBText DescriptionText { get; init; }

    public required IReadOnlyList<StatisticView> StatisticViews { get; init; }

    public required HabitatResidentsView Residents { get; init; }

    public required Node Status { get; init; }

    /// <summary>Why it doesn't work.</summary>
    public required OMBText StatusText { get; init; }

    public required OMBButton HelpButton { get; init; }

    public required PurchaseOptionsView PurchaseOptions { get; init; }

    public override string AnalyticsScreenName => "building";

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        _game = model.Game;
    }

    public void OnStoreClicked()
    {
        // Closes only when the move succeeded. With no building, or when the warehouse refuses,
        // the comparison with true fails and the window stays.
        if (GetRequest<BuildingPopupRequest>().Building?.TryMoveToWarehouse(_game!.WarehouseManager) == true) OnCloseClicked();
    }

    /// <summary>Leads to those who would like it here.</summary>
    public void OnFreePlaceClicked()
    {
        // Needs a request that carries a habitat: the cast fails for other buildings. The free
        // places belong to the residents view, which receives null for anything but a habitat.
        var habitat = (HabitatBuilding)GetRequest<BuildingPopupRequest>().Building!;
        // With a suggested animal the shop opens for it and this habitat; without one it opens on
        // the animals tab.
        PopupManager.RequestInActiveSequence(
            habitat.GetSuggestedAnimal() is { } animal ? new ShopPopupRequest(animal, habitat) : new ShopPopupRequest(ContentTab.Animals));
        OnCloseClicked();
    }

    public void OnHelpClicked()
    {
        // Taken before closing, so that the action is in hand whatever closing does to the popup.
        // It runs afterwards, and any window it opens comes after this one was told to close.
        var help = _advice?.Help;
        OnCloseClicked();
        help?.Invoke();
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        var (building, properties) = (GetRequest<BuildingPopupRequest>().Building, GetRequest<BuildingPopupRequest>().BuildingProperties);
        Shell.Title.LocalizedString = properties.LocalizedName;
        Picture.Sprite = Sprites.Get($"building/{properties.BaseKey}");
        // A null building fails these patterns too, so a kind that is merely offered shows neither
        // button. Storing needs both permissions, moving just the first.
        MoveButton.Node.SetActive(building is { CanMove: true });
        StoreButton.Node.SetActive(building is { CanMove: true, CanMoveToWarehouse: true });
        Residents.Show(building as HabitatBuilding);
        ShowStatus(building);
        ShowStatistics(building, properties);
        DescriptionText.Node.SetActive(building is null);
        DescriptionText.LocalizedString = Localization.Key($"{properties.BuildingType}_description");
        // Three cases: a kind to buy, a building that can still be upgraded, and the rest, where
        // the options are hidden because an earlier opening may have left them visible.
        if (building is null) OfferConstruction(properties);
        else if (building.BuildingUpgradeModule is UpgradeBuildingModule { IsMaxLevel: false } module) OfferUpgrade(module);
        else PurchaseOptions.Node.SetActive(false);
    }

    private void ShowStatus(Building? building)
    {
        _advice = building is null ? null : BuildingAdvice.Get(building, _game!);
        // The row is hidden before the early return, so that advice from an earlier opening
        // doesn't stay on show.
        Status.SetActive(_advice is not null);
        if (_advice is null) return;
        StatusText.LocalizedString = Localization.Key(_advice.TextKey);
        HelpButton.Texts[0].LocalizedString = Localization.Key(_advice.ButtonKey);
    }

    private void ShowStatistics(Building? building, BuildingProperties properties)
    {
        Statistic[] statistics = [.. BuildingStatistics.Get(properties, building).Take(MostStatistics)];
        // Goes through all the views and not just the statistics, to hide leftovers: with two
        // statistics, views 0 and 1 are filled, and 2 and 3 are switched off.
        for (var i = 0; i < MostStatistics; i++)
        {
            StatisticViews[i].Node.SetActive(i < statistics.Length);
            if (i < statistics.Length) StatisticViews[i].Show(statistics[i]);
        }

        var module = building?.BuildingUpgradeModule as UpgradeBuildingModule;
        // A kind on offer shows its size here, and an owned building its level. An owned building
        // without an UpgradeBuildingModule shows neither.
        LevelText.Node.SetActive(module is not null || building is null);
        // Levels count from zero but are shown from one: Level 0 with MaxLevel 4 reads "1/5". A
        // kind of 3 by 2 tiles reads "3×2".
        LevelText.LocalizedString = module is null
            ? Localization.Format("{0}×{1}", Localization.Integer(properties.Size.U), Localization.Integer(properties.Size.V))
            : Localization.Format("{0}/{1}", Localization.Integer(module.Level + 1), Localization.Integer(module.MaxLevel + 1));
    }

    private void OfferConstruction(BuildingProperties properties)
    {
        var manager = _game!.BuildingsManager;
        // Both prices are worked out once, on opening, and passed on to the purchase, so the
        // player is charged what the window showed.
        var (price, instantPrice) = (manager.GetConstructionCost(properties), manager.GetInstantConstructionCost(properties));
        PurchaseOptions.Show(
            "build", price, properties.ConstructionDurationSeconds, () => manager.TryPurchaseBuilding(properties, price, instant: false),
            instantPrice, () => manager.TryPurchaseBuilding(properties, instantPrice, instant: true));
    }

    private void OfferUpgrade(UpgradeBuildingModule module)
    {
        var level = module.CurrentLevelProperties;
        // The current level's properties hold the cost of leaving it. The timed upgrade starts
        // once WhenCraneAvailable calls back, while the instant one asks for no cranes. Both close
        // the windows only if the module reports success.
        PurchaseOptions.Show(
            "upgrade", level.TimedUpgradeCost, level.UpgradeDurationSeconds, () => _game!.CraneManager.WhenCraneAvailable(level.UpgradeCranes, () => CloseAfter(module.StartUpgrade())),
            level.InstantUpgradeCost, () => CloseAfter(module.UpgradeImmediately()));
    }

    private void CloseAfter(bool isDone)
    {
        // Closes all open popups, not just this one, to clear the view of the park. After a failed
        // upgrade they stay, and the player can choose again.
        if (isDone) PopupManager.CloseAllOpenPopups();
    }
}
