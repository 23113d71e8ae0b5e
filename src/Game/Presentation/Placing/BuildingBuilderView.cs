/*
 * Connects a BuildingBuilder's events to the preview handling of its base class: start shows a
 * preview, stop cancels it and finish lands it as the building. OnDestroy unsubscribes before the
 * base gives input back.
 */
namespace Brambleholt.Presentation;

/// <summary>Shows the building that the player is placing.</summary>
public sealed class BuildingBuilderView : BuilderView<BuildingPreviewView>
{
    private BuildingBuilder? _builder;

    public void Initialize(
        BuildingBuilder buildingBuilder, IsometricGridView isometricGridView, IslandCameraOperatorView cameraOperatorView,
        InputDisableRequestHandler inputDisableRequestHandler)
    {
        InitializeView(isometricGridView, cameraOperatorView, inputDisableRequestHandler);
        _builder = buildingBuilder;
        buildingBuilder.StartBuildingEvent += OnStartBuilding;
        buildingBuilder.StopBuildingEvent += OnStopBuilding;
        buildingBuilder.FinishBuildingEvent += OnFinishBuilding;
    }

    protected override void OnDestroy()
    {
        // Null if Initialize never ran, and then there is nothing to unsubscribe.
        if (_builder is not null)
        {
            _builder.StartBuildingEvent -= OnStartBuilding;
            _builder.StopBuildingEvent -= OnStopBuilding;
            _builder.FinishBuildingEvent -= OnFinishBuilding;
        }

        base.OnDestroy();
    }

    private void OnStartBuilding(BuildingPreview preview, bool moveCameraToTarget) =>
        ShowPreview(view => view.Initialize(preview, IsometricGridView), moveCameraToTarget);

    /// <summary>
    /// After a finish the base holds no preview any more, so a stop that follows doesn't cancel the
    /// building that is landing.
    /// </summary>
    private void OnStopBuilding(BuildingPreview preview) => EndPreview(static view => view.CancelPreview());

    private void OnFinishBuilding(Building building) => EndPreview(view => view.PlaceBuilding(building));
}
