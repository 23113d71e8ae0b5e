/*
 * Runs the carrying of one building through a BuildingBuilder and keeps the bar in step with it.
 * OnPopupOpen takes the builder from the request, subscribes to its events and then starts a move
 * or a new construction. The builder's start event fills the bar through UpdateVisuals, and its
 * stop event closes the popup. Closing and destruction both lead to StopBuilding, which lets go of
 * the builder before cancelling it, so either side can end first without calling the other in a
 * circle.
 */
namespace Brambleholt.Ui;

/// <summary>
/// The bar below the island while a building is carried to its place: what it costs, and yes or no. It begins the carrying when
/// it opens, and goes when that ends, whoever ends it.
/// </summary>
public sealed class BuildConfirmPopup : Popup
{
    /// <summary>
    /// Set while the popup holds a builder. Null before opening and after StopBuilding, which is
    /// why the button handlers call it with a null check.
    /// </summary>
    private BuildingBuilder? _buildingBuilder;
    private WarehouseManager? _warehouseManager;

    public static readonly Template<BuildConfirmPopup> Template = new(() =>
    {
        var bar = new PlacementBar("BuildConfirmPopup");
        var popup = bar.Shell.Complete(new BuildConfirmPopup { Shell = bar.Shell, Bar = bar });
        bar.DemolishButton.Clicked += popup.OnDemolishClicked;
        bar.StoreButton.Clicked += popup.OnWarehouseButtonClicked;
        bar.FlipButton.Clicked += popup.OnFlipClicked;
        bar.CancelButton.Clicked += popup.OnCloseClicked;
        bar.ConfirmButton.Clicked += popup.OnConfirmClicked;
        return popup;
    });

    public required PlacementBar Bar { get; init; }

    public override string AnalyticsScreenName => "build_confirm";

    private BuildingBuilderRequest BuilderRequest => GetRequest<BuildConfirmPopupRequest>().BuildingBuilderRequest;

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        _warehouseManager = model.Game!.WarehouseManager;
        Bar.CurrencyBars.Initialize(model.Game);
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
        // A request without a building has nothing to demolish. The building is captured here, so
        // the confirmation below acts on this one even after the bar has closed.
        if (BuilderRequest.Building is not { } building) return;
        AudioManager.PlayClip(Clip.Click);
        PopupManager.RequestInSequence(Request!.ParentPopupSequence, GenericPopupRequest
            .DemolishPopupRequest(building.BuildingProperties.BuildingType, building.ObtainSource)
            .SetRedCancelButton()
            .SetGreenButton(new ButtonSettings(Localization.Key("timewarp_confirm"), () =>
            {
                // The bar closes first, so that the carrying is over before the demolition of the
                // same building starts.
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
        // Subscribed before the start below: an event raised during that call must already reach
        // UpdateVisuals, or the bar would keep its old texts and buttons.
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
        // Closing and destruction can both come here. The first call empties the field, and a
        // later one returns at once.
        if (_buildingBuilder is not { } builder) return;
        _buildingBuilder = null;
        // Unsubscribed before CancelProcess, so that a stop event raised by the cancelling doesn't
        // ask the popup to close again.
        builder.StartBuildingEvent -= OnStartBuilding;
        builder.StopBuildingEvent -= OnStopBuilding;
        builder.CancelProcess();
    }

    /// <summary>
    /// Without a living camera there is no viewed tile, and the builder receives GridIndex.Invalid.
    /// </summary>
    private static GridIndex GetViewedIndex() =>
        Picker.WorldCamera is { Alive: true } camera ? GridGeometry.ToIndex(camera.Node.Position) : GridIndex.Invalid;

    private void OnStartBuilding(BuildingPreview preview, bool moveCameraToTarget) => UpdateVisuals();

    private void OnStopBuilding(BuildingPreview preview) => OnCloseClicked();

    private void UpdateVisuals()
    {
        var request = BuilderRequest;
        var (isMoving, building) = (request is MoveBuildingBuilderRequest, request.Building);
        Shell.Title.LocalizedString = Localization.Key(isMoving ? "move_building" : "build_mode");
        Bar.NameText.LocalizedString = request.BuildingProperties.LocalizedName;
        Bar.SubtitleText.Node.SetActive(isMoving && building is { BuildingUpgradeModule.UpgradeState: UpgradeState.Upgrading });
        Bar.SubtitleText.LocalizedString = Localization.Key("upgrading_verb");
        Bar.DemolishButton.Node.SetActive(isMoving && building is { IsOnIsland: true, BuildingProperties.Destructible: true });
        Bar.StoreButton.Node.SetActive(isMoving && building is { CanMoveToWarehouse: true });
        // A move is shown with no price and no duration. An instant build keeps its price but
        // shows 0 seconds; an ordinary one shows both.
        Bar.ShowPrice(isMoving ? Currency.Invalid : request.Price, isMoving || request.IsInstantBuild ? 0.0 : request.BuildingProperties.ConstructionDurationSeconds);
    }
}
