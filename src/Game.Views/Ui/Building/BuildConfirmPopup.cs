/*
 * Runs the bar for placing, moving, storing or demolishing a building, on top of a
 * BuildingBuilder. OnPopupOpen subscribes to the builder and starts it; its start event delivers
 * the preview, which Follow keeps and watches, and each move of the preview refreshes the hint.
 * Finish, Flip and Store pass the player's decision on to the builder. The builder's stop event
 * closes the bar, and Release cancels the builder's process, so either end brings about the other.
 */
namespace Brambleholt.Ui;

/// <summary>
/// The bar below the island while a building is carried to its place: what it costs, and yes or no. It begins the carrying when
/// it opens, and goes when that ends, whoever ends it.
/// </summary>
public sealed class BuildConfirmPopup : PlacementPopup<BuildConfirmPopupRequest>
{
    /// <summary>
    /// Held from opening until Release. Outside that time it is null, and Flip, Store and Build
    /// then leave the builder alone.
    /// </summary>
    private BuildingBuilder? _buildingBuilder;
    /// <summary>
    /// Null until the builder reports its start, and again after Release. Set it through Follow
    /// only, so that the MovedEvent handler goes along with it.
    /// </summary>
    private BuildingPreview? _preview;

    public BuildConfirmPopup() : base(new PlacementBar("BuildConfirmPopup")) => Bar.DemolishButton.Clicked += OnDemolishClicked;

    private BuildingBuilderRequest BuilderRequest => Request.BuildingBuilderRequest;

    /// <summary>Whoever lives in a habitat moves to the warehouse first.</summary>
    public void OnDemolishClicked()
    {
        // A building that is yet to be built can't be demolished, so the click does nothing.
        if (BuilderRequest.Building is not { } building) return;
        AudioManager.PlayClip(Clip.Click);
        var habitat = building as HabitatBuilding;
        // One inhabitant that can't be stored is enough to refuse the demolition.
        if (habitat is { HasUnstorableObject: true })
        {
            Ask(GenericPopupRequest.CannotStoreHabitatRequest());
            return;
        }

        // The question depends on whether something is placed in the habitat. Green has no action
        // of its own; only red demolishes.
        Ask((habitat is { HasPlacedObject: true }
                ? GenericPopupRequest.DemolishHabitatPopupRequest(building.ObtainSource)
                : GenericPopupRequest.DemolishPopupRequest(building.BuildingProperties.BuildingType, building.ObtainSource))
            .SetGreenButton(new ButtonSettings(Localization.Key("cancel")))
            .SetRedButton(new ButtonSettings(Localization.Key("timewarp_confirm"), () =>
            {
                // The bar is closed before the demolition starts, since its Release cancels the
                // carrying of this same building.
                OnCloseClicked();
                building.StartDemolishing(Game.WarehouseManager);
            })));
    }

    protected override GridPoint? Place => _preview?.Area.Center;

    protected override bool IsFromWarehouse => BuilderRequest is WarehouseBuildingBuilderRequest;

    /// <summary>
    /// Counts only for a new building with a valid price in gold: 500 gold gives 500, while the
    /// same number in another currency, or any price of a building that already exists, gives 0.
    /// </summary>
    protected override long Gold => BuilderRequest is { Building: null, Price: { IsValid: true } price }
        && price.ToCurrencyType() == CurrencyType.Gold ? price.Value : 0L;

    protected override void Finish()
    {
        // Only a new building whose problem is the missing road needs a second yes, which then
        // calls Build. All else, other problems included, goes straight to Build and is left to
        // the builder.
        if (BuilderRequest.Building is null
            && Game.IslandsManager.CurrentIsland is { } island
            && _preview is { } preview
            && new PlacementSurvey(island, preview).FindProblem() == PlacementProblem.NoRoad)
        {
            Ask(GenericPopupRequest.OutOfReachPopup(BuilderRequest.BuildingProperties, Build));
        }
        else
        {
            Build();
        }
    }

    protected override void Flip() => _buildingBuilder?.FlipPreviewBuilding();

    protected override void Store()
    {
        if (BuilderRequest.Building is HabitatBuilding { HasUnstorableObject: true })
        {
            Ask(GenericPopupRequest.CannotStoreHabitatRequest());
            return;
        }

        AudioManager.PlayClip(Clip.ChestClose);
        // The building is stored before the bar closes, because Release drops the builder and this
        // call would then do nothing.
        _buildingBuilder?.StoreBuildingInWarehouse(Game.WarehouseManager);
        OnCloseClicked();
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        Bar.FlipButton.Node.SetActive(BuilderRequest.BuildingProperties.CanMirror);
        _buildingBuilder = Request.BuildingBuilder;
        // The handlers are attached before the start, so that a start event raised during
        // StartMoving or StartBuilding isn't missed.
        _buildingBuilder.StartBuildingEvent += OnStartBuilding;
        _buildingBuilder.StopBuildingEvent += OnStopBuilding;
        // Without a desired index the building starts at the viewed one, and isPlaceChosen tells
        // the builder that nobody asked for that place.
        if (BuilderRequest is MoveBuildingBuilderRequest move) _buildingBuilder.StartMoving(move, Request.MoveCameraToTarget);
        else _buildingBuilder.StartBuilding(BuilderRequest, Request.DesiredIndex ?? IslandCameraOperatorView.ViewedIndex, Request.MoveCameraToTarget, isPlaceChosen: Request.DesiredIndex is not null);
    }

    /// <summary>
    /// A ride that is being unlocked counts as upgrading too, so it gets the subtitle and can't be
    /// demolished or stored meanwhile.
    /// </summary>
    private static bool IsUpgrading(Building building) => building is { BuildingUpgradeModule.UpgradeState: UpgradeState.Upgrading } or RideBuilding { UnlockInProgress: true };

    /// <summary>What goes on in some buildings would be lost with them.</summary>
    private static bool CanInteract(Building building) => !IsUpgrading(building)
        && building.BuildingProperties.BuildingType is not (BuildingType.MovieTheater or BuildingType.BreedingCenter)
        && building is not BoostLaboratoryBuilding { BoostShopModule.HasActiveBoost: true };

    /// <summary>Whatever closes the bar ends the carrying.</summary>
    protected override void Release()
    {
        if (_buildingBuilder is not { } builder) return;
        // The field is cleared and the handlers are removed before CancelProcess, so a stop event
        // raised by cancelling doesn't come back through OnStopBuilding. A second Release finds
        // null and returns.
        _buildingBuilder = null;
        builder.StartBuildingEvent -= OnStartBuilding;
        builder.StopBuildingEvent -= OnStopBuilding;
        Follow(null);
        builder.CancelProcess();
    }

    private void Build() => _buildingBuilder?.FinishProcess();

    private void Ask(GenericPopupRequest question) => PopupManager.RequestInSequence(Request.ParentPopupSequence, question);

    private void OnStartBuilding(BuildingPreview preview, bool moveCameraToTarget)
    {
        Follow(preview);
        UpdateVisuals();
    }

    private void OnStopBuilding(BuildingPreview preview) => OnCloseClicked();

    private void Follow(BuildingPreview? preview)
    {
        // The old preview is let go first, so at most one preview drives the hint. Passing null
        // only lets go.
        if (_preview is not null) _preview.MovedEvent -= OnMoved;
        _preview = preview;
        if (preview is not null) preview.MovedEvent += OnMoved;
    }

    private void OnMoved(IGridObject gridObject, GridArea from) => UpdateHint();

    private void UpdateVisuals()
    {
        var request = BuilderRequest;
        // building is whatever existing building the request has, moved only that of a move
        // request. With moved null, the subtitle and the demolish and store buttons are hidden.
        var (building, moved) = (request.Building, (request as MoveBuildingBuilderRequest)?.Building);
        Bar.NameText.LocalizedString = GetName(request);
        var canInteract = moved is not null && CanInteract(moved);
        Bar.SubtitleText.Node.SetActive(moved is not null && IsUpgrading(moved));
        Bar.SubtitleText.LocalizedString = Localization.Key("upgrading_verb");
        Bar.DemolishButton.Node.SetActive(moved is { IsOnIsland: true, BuildingProperties.Destructible: true });
        Bar.DemolishButton.Interactable = canInteract;
        // A home says itself who can't leave it.
        Bar.StoreButton.Node.SetActive(moved is { IsOnIsland: true, CanMoveToWarehouse: true } or HabitatBuilding { IsOnIsland: true, BuildingProperties.Movable: true });
        Bar.StoreButton.Interactable = canInteract;
        // Existing buildings and instant ones show 0 seconds. Otherwise a time given by the active
        // tutorial wins over the building's own: 5 from the tutorial and 60 from the properties
        // show 5.
        Bar.ShowPrice(
            moved is null && request.Price is { IsValid: true, Value: > 0 } ? new Currencies(request.Price) : Currencies.Empty,
            building is not null || request.IsInstantBuild ? 0.0
                : Game.TutorialManager.ActiveTutorial?.GetConstructionSeconds(request.BuildingProperties) ?? request.BuildingProperties.ConstructionDurationSeconds);
        if (request is WarehouseBuildingBuilderRequest { IsInstantBuild: true }) Bar.ShowInstant();
        UpdateHint();
    }

    /// <summary>Of decorations there are often more on the shelf.</summary>
    private ILocalizedString GetName(BuildingBuilderRequest request)
    {
        var (name, baseKey) = (request.BuildingProperties.LocalizedName, request.BuildingProperties.BaseKey);
        // Three stored decorations give the name with (x3). None stored, or a building of another
        // kind, gives the bare name.
        var stored = request.BuildingProperties.BuildingType.IsDecoration() ? Game.WarehouseManager.GetBuildingCount(slot => slot.BuildingProperties!.BaseKey == baseKey) : 0;
        return stored > 0 ? Localization.Format("{0} (x{1})", name, Localization.Integer(stored)) : name;
    }

    /// <summary>What is good or bad about the place where the building hangs now.</summary>
    private void UpdateHint()
    {
        // Without a preview or an island there is nothing to survey, and the last hint stays.
        if (_preview is null || Game.IslandsManager.CurrentIsland is not { } island) return;
        var survey = new PlacementSurvey(island, _preview);
        // The first match wins: a problem, a reach of 0, a reach above 0, a path, a good place,
        // and else an empty hint. Problems declared before NoRoad are Bad, NoRoad and later ones
        // are Warning, so the order of the enum matters. A null count means neither reach hint
        // applies, and a trash can that reaches something passes on to the path test. A reach of 0
        // is Bad only if an active tutorial refuses the preview.
        var problem = survey.FindProblem();
        if (problem != PlacementProblem.None)
            Bar.ShowHint(
                problem < PlacementProblem.NoRoad ? PlacementHint.Bad : PlacementHint.Warning,
                problem == PlacementProblem.TilesAreTaken && survey.FindObstacle() is { } obstacle
                    ? Localization.Format(Localization.Key("in_the_way_x"), obstacle)
                    : Localization.Key($"placement_{problem}"));
        else if (survey.CountReached() is 0)
            Bar.ShowHint(
                Game.TutorialManager.ActiveTutorial?.Accepts(_preview) == false ? PlacementHint.Bad : PlacementHint.Warning, Localization.Key("placement_reaches_none"));
        else if (_preview.BuildingProperties is not TrashCanBuildingProperties && survey.CountReached() is { } reached)
            Bar.ShowHint(PlacementHint.Good, Localization.Format(Localization.Key("placement_reaches"), Localization.Integer(reached)));
        else if (survey.GetsPath)
            Bar.ShowHint(PlacementHint.Good, Localization.Key("placement_path"));
        else if (survey.IsGood())
            Bar.ShowHint(PlacementHint.Good, Localization.Key("placement_good"));
        else
            Bar.ShowHint(PlacementHint.None, text: null);
    }
}
