/*
 * Leads an animal or another habitat object to its place. Opening starts the builder, whose start
 * event delivers the preview; from then on each move or flip reaches OnMoved, which asks the
 * builder whether the place will do and shows the answer as a hint. Finishing goes to the builder
 * and flipping to the preview. Release unhooks both and cancels the process, and the builder's
 * stop event closes the bar.
 */
namespace Brambleholt.Ui;

/// <summary>The bar below the island while somebody looks for a home. It says why a place won't do.</summary>
public sealed class BuildHabitatObjectConfirmPopup : PlacementPopup<BuildHabitatObjectConfirmPopupRequest>
{
    private HabitatGridObjectBuilder? _builder;
    private HabitatGridObjectPreview? _preview;

    public BuildHabitatObjectConfirmPopup() : base(new PlacementBar("BuildHabitatObjectConfirmPopup")) => Bar.DemolishButton.Node.SetActive(false);

    private HabitatObjectBuilderRequest BuilderRequest => Request.HabitatObjectBuilderRequest;

    /// <summary>
    /// Null until the builder has delivered a preview, and again after Release.
    /// </summary>
    protected override GridPoint? Place => _preview?.Area.Center;

    protected override bool IsFromWarehouse => BuilderRequest is WarehouseHabitatObjectBuilderRequest;

    /// <summary>A newborn that isn't set down sleeps in the nursery a little longer, as can be seen there.</summary>
    public override void OnCloseClicked()
    {
        // A second call ends here, so the nursery isn't requested twice.
        if (!IsOpen) return;
        // Taken from the request before the base closes the popup, so that the search below
        // doesn't depend on the request any more.
        var newborn = (BuilderRequest as BredAnimalBuilderRequest)?.HabitatGridObject;
        base.OnCloseClicked();
        // The nursery opens only if one of its slots still holds this very baby. A newborn that
        // has been set down and has left its slot is not found, and nothing more is requested.
        if (newborn is not null
            && Game.IslandsManager
                .FindBuildings<BreedingCenterBuilding>(home => home.BreedingModule.BreedingSlots.Any(room => room.Baby == newborn))
                .FirstOrDefault() is { } nursery)
        {
            PopupManager.RequestSinglePopup(new BreedingCenterPopupRequest(nursery.BreedingModule));
        }
    }

    protected override long Gold => BuilderRequest.Price.GetValue(CurrencyType.Gold);

    protected override void Finish() => _builder?.FinishProcess();

    protected override void Flip() => _preview?.Flip();

    protected override void Store()
    {
        AudioManager.PlayClip(Clip.ChestClose);
        // Both originals are there only for an object that already belongs to a habitat. Without
        // them nothing is stored, but the sound plays and the bar closes all the same.
        if (_preview is { OriginalHabitatBuilding: { } home, OriginalHabitatGridObject: { } gridObject }) home.StoreObject(gridObject, Game.WarehouseManager);
        OnCloseClicked();
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        _builder = Request.HabitatGridObjectBuilder;
        _builder.StartBuildingEvent += OnStartBuilding;
        _builder.StopBuildingEvent += OnStopBuilding;
        // Called after both handlers are attached, so an event raised during the call is not
        // missed. Without a desired index the preview starts where the camera looks, and
        // isPlaceChosen tells the builder that nobody picked that place.
        _builder.StartBuilding(
            BuilderRequest, Request.DesiredIndex ?? IslandCameraOperatorView.ViewedIndex, Request.MoveCameraToTarget, isPlaceChosen: Request.DesiredIndex is not null);
    }

    protected override void Release()
    {
        if (_builder is not { } builder) return;
        // The field is emptied and the handlers are removed before CancelProcess, so a stop event
        // raised by the cancelling can't close the bar again. The preview is checked on its own,
        // because the builder may not have delivered one.
        _builder = null;
        builder.StartBuildingEvent -= OnStartBuilding;
        builder.StopBuildingEvent -= OnStopBuilding;
        if (_preview is not null)
        {
            _preview.MovedEvent -= OnMoved;
            _preview.FlippedEvent -= OnMoved;
        }

        _preview = null;
        builder.CancelProcess();
    }

    private void OnStartBuilding(HabitatGridObjectPreview preview, bool moveCameraToTarget)
    {
        _preview = preview;
        preview.MovedEvent += OnMoved;
        preview.FlippedEvent += OnMoved;
        var (request, properties) = (BuilderRequest, preview.HabitatGridObjectProperties);
        // Something that exists already keeps its own name; something new is called by its kind.
        Bar.NameText.LocalizedString = preview.OriginalHabitatGridObject?.LocalizedName ?? properties.LocalizedKindName;
        // An instant build shows a duration of 0, whatever the properties say.
        Bar.ShowPrice(request.Price, request.IsInstantBuild ? 0.0 : properties.UnlockDurationSeconds);
        Bar.SubtitleText.Node.SetActive(false);
        // A crate looks the same from everywhere.
        Bar.FlipButton.Node.SetActive(preview.OriginalHabitatGridObject is null or { Revealed: true });
        Bar.StoreButton.Node.SetActive(preview is { OriginalHabitatBuilding: not null, OriginalHabitatGridObject.CanBeStoredInWarehouse: true });
        OnMoved(preview);
    }

    private void OnStopBuilding(HabitatGridObjectPreview preview) => OnCloseClicked();

    private void OnMoved(HabitatGridObjectPreview preview)
    {
        // A good place needs no reason. InValid with a habitat under the preview means that its
        // tiles are taken, while InValid without one falls through to the default text of
        // GetReason.
        var canPlace = _builder!.CanPlace(out var habitat, out var state);
        Bar.ShowHint(
            canPlace ? PlacementHint.Good : PlacementHint.Bad,
            canPlace ? Localization.Key("placement_good")
            : state == PreviewCanPlaceState.InValid && habitat is not null ? Localization.Key("placement_TilesAreTaken")
            : GetReason(preview.HabitatGridObjectProperties, state));
    }

    private static ILocalizedString GetReason(HabitatGridObjectProperties properties, PreviewCanPlaceState state) => state switch
    {
        PreviewCanPlaceState.NoRoomLeft => Localization.Format(Localization.Key("x_not_enough_space_for_y"), Localization.PluralKey("habitat", 1)),
        PreviewCanPlaceState.WrongSpecies => Localization.Key("habitat_other_species"),
        PreviewCanPlaceState.WrongBiome => Localization.Format(Localization.Key("transport_animal_description"), properties.BiomeType.ToLandscape()),
        PreviewCanPlaceState.LimitReached => Localization.Key("habitat_limit_reached"),
        PreviewCanPlaceState.IsBreeding => Localization.Key(
            properties is AnimalProperties ? "this_animal_is_required_in_breeding_process" : "this_shed_is_required_in_breeding_process"),
        _ => Localization.Key("transport_x"),
    };
}
