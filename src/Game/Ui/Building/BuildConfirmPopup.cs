namespace Brambleholt.Ui;

/// <summary>
/// The bar below the island while a building is carried to its place: what it costs, and yes or no. It begins the carrying when
/// it opens, and goes when that ends, whoever ends it.
/// </summary>
public sealed class BuildConfirmPopup : Popup
{
    private BuildingBuilder? _buildingBuilder;
    private WarehouseManager? _warehouseManager;

    public static readonly Template<BuildConfirmPopup> Template = new(() =>
    {
        var shell = PopupShell.Bar("BuildConfirmPopup", 880f, 140f);
        var name = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);
        var subtitle = Kit.Text(FontSize.Size22, TextStyleType.RedDefault, TextAnchor.MiddleLeft, FontSize.Size18);
        var cost = new CurrencyView { Icon = Kit.Icon(), AmountText = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault) };
        var price = Kit.Row("Price", 8f, new Node("Icon", cost.Icon).Fixed(44f, 44f), new Node("Amount", cost.AmountText));
        price.Add(cost);
        var time = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault);
        var timeRow = Kit.Row("Time", 8f, new Node("Icon", Kit.Icon("ui/sign/clock")).Fixed(40f, 40f), new Node("Text", time));
        var demolish = Kit.SignButton("Demolish", ButtonStyleType.MoveButton, "hammer", 72f);
        var store = Kit.SignButton("Store", ButtonStyleType.MoveButton, "box", 72f);
        var flip = Kit.SignButton("Flip", ButtonStyleType.MoveButton, "turn", 72f);
        var cancel = Kit.SignButton("Cancel", ButtonStyleType.CloseButton, "close", 84f);
        var confirm = Kit.SignButton("Confirm", ButtonStyleType.HomeButton, "check", 84f);
        shell.Content.Add(Kit.Row(
            "Row", 22f,
            Kit.Column("Names", 2f, new Node("Name", name).Preferring(250f, 40f), new Node("Subtitle", subtitle).Preferring(250f, 30f)),
            price, timeRow, demolish.Node.Fixed(72f, 72f), store.Node.Fixed(72f, 72f), flip.Node.Fixed(72f, 72f), cancel.Node.Fixed(84f, 84f), confirm.Node.Fixed(84f, 84f)).Filling());
        var purse = PopupCurrencyBarsView.Build();
        shell.Root.Add(purse.Node.AlongTop(56f, 14f));
        var popup = shell.Complete(new BuildConfirmPopup
        {
            Shell = shell,
            BuildingNameText = name,
            SubtitleText = subtitle,
            CostCurrencyView = cost,
            TimeText = time,
            TimeContainer = timeRow,
            DemolishButton = demolish,
            WarehouseButton = store,
            CurrencyBars = purse,
        });
        demolish.Clicked += popup.OnDemolishClicked;
        store.Clicked += popup.OnWarehouseButtonClicked;
        flip.Clicked += popup.OnFlipClicked;
        cancel.Clicked += popup.OnCloseClicked;
        confirm.Clicked += popup.OnConfirmClicked;
        return popup;
    });

    public required OMBText BuildingNameText { get; init; }

    /// <summary>Why a building can be moved, but nothing else.</summary>
    public required OMBText SubtitleText { get; init; }

    public required CurrencyView CostCurrencyView { get; init; }

    public required OMBText TimeText { get; init; }

    public required Node TimeContainer { get; init; }

    public required OMBButton DemolishButton { get; init; }

    /// <summary>Takes a building off the island.</summary>
    public required OMBButton WarehouseButton { get; init; }

    public required PopupCurrencyBarsView CurrencyBars { get; init; }

    public override string AnalyticsScreenName => "build_confirm";

    private BuildingBuilderRequest BuilderRequest => GetRequest<BuildConfirmPopupRequest>().BuildingBuilderRequest;

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        _warehouseManager = model.Game!.WarehouseManager;
        CurrencyBars.Initialize(model.Game);
    }

    /// <summary>Where it can't stand, nothing happens, and the player goes on looking.</summary>
    public void OnConfirmClicked()
    {
        AudioManager.PlayClip(Clip.Click);
        _buildingBuilder?.FinishProcess();
    }

    public void OnFlipClicked()
    {
        AudioManager.PlayClip(Clip.Click);
        _buildingBuilder?.FlipPreviewBuilding();
    }

    public void OnDemolishClicked()
    {
        if (BuilderRequest.Building is not { } building) return;
        AudioManager.PlayClip(Clip.Click);
        PopupManager.RequestInSequence(Request!.ParentPopupSequence, GenericPopupRequest
            .DemolishPopupRequest(building.BuildingProperties.BuildingType, building.ObtainSource)
            .SetRedCancelButton()
            .SetGreenButton(new ButtonSettings(Localization.Key("timewarp_confirm"), () =>
            {
                OnCloseClicked();
                building.StartDemolishing();
            })));
    }

    public void OnWarehouseButtonClicked()
    {
        AudioManager.PlayClip(Clip.Click);
        _buildingBuilder?.StoreBuildingInWarehouse(_warehouseManager!);
        OnCloseClicked();
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        var confirm = GetRequest<BuildConfirmPopupRequest>();
        _buildingBuilder = confirm.BuildingBuilder;
        _buildingBuilder.StartBuildingEvent += OnStartBuilding;
        _buildingBuilder.StopBuildingEvent += OnStopBuilding;
        if (BuilderRequest is MoveBuildingBuilderRequest move) _buildingBuilder.StartMoving(move, confirm.MoveCameraToTarget);
        else _buildingBuilder.StartBuilding(BuilderRequest, confirm.DesiredIndex ?? GetViewedIndex(), confirm.MoveCameraToTarget);
    }

    /// <summary>Whatever closes the bar ends the carrying.</summary>
    protected override void OnPopupClose(bool instant) => StopBuilding();

    protected override void OnDestroy()
    {
        StopBuilding();
        base.OnDestroy();
    }

    private void StopBuilding()
    {
        if (_buildingBuilder is not { } builder) return;
        _buildingBuilder = null;
        builder.StartBuildingEvent -= OnStartBuilding;
        builder.StopBuildingEvent -= OnStopBuilding;
        builder.CancelProcess();
    }

    private static GridIndex GetViewedIndex() =>
        Picker.WorldCamera is { Alive: true } camera ? GridGeometry.ToIndex(camera.Node.Position) : GridIndex.Invalid;

    private void OnStartBuilding(BuildingPreview preview, bool moveCameraToTarget) => UpdateVisuals();

    private void OnStopBuilding(BuildingPreview preview) => OnCloseClicked();

    private void UpdateVisuals()
    {
        var request = BuilderRequest;
        var isMoving = request is MoveBuildingBuilderRequest;
        var hasPrice = !isMoving && request.Price is { IsValid: true, Value: > 0 };
        var takesTime = !isMoving && !request.IsInstantBuild;
        DemolishButton.Node.SetActive(isMoving && request.Building is { IsOnIsland: true, BuildingProperties.Destructible: true });
        WarehouseButton.Node.SetActive(isMoving && request.Building is { CanMoveToWarehouse: true });
        Shell.Title.LocalizedString = Localization.Key(isMoving ? "move_building" : "build_mode");
        BuildingNameText.LocalizedString = request.BuildingProperties.LocalizedName;
        SubtitleText.Node.SetActive(isMoving && request.Building is { BuildingUpgradeModule.UpgradeState: UpgradeState.Upgrading });
        SubtitleText.LocalizedString = Localization.Key("upgrading_verb");
        CostCurrencyView.Node.SetActive(hasPrice);
        if (hasPrice) CostCurrencyView.Initialize(request.Price);
        TimeContainer.SetActive(takesTime);
        TimeText.LocalizedString = Localization.TimeSpan(TimeSpan.FromSeconds(request.BuildingProperties.ConstructionDurationSeconds), hidePartWhenZero: true);
        CurrencyBars.Show(hasPrice ? request.Price.ToCurrencyType() : CurrencyType.Unknown, takesTime ? CurrencyType.Crane : CurrencyType.Unknown);
    }
}
