/*
 * Joins the building model to its picture: the base class is given the builder and the input, and
 * InitializePreview sets up each BuildingPreviewView for a BuildingPreview. When
 * FinishBuildingEvent brings the real Building, EndPreview gets a callback that makes the view
 * land as that building.
 */
namespace Brambleholt.Presentation;

/// <summary>Shows the building that the player is placing.</summary>
public sealed class BuildingBuilderView : BuilderView<BuildingPreview, BuildingPreviewView>
{
    private BuildingBuilder? _builder;

    public void Initialize(
        BuildingBuilder buildingBuilder, IsometricGridView isometricGridView, IslandCameraOperatorView cameraOperatorView,
        IslandInput islandInput, InputDisableRequestHandler inputDisableRequestHandler)
    {
        InitializeView(buildingBuilder, isometricGridView, cameraOperatorView, islandInput, inputDisableRequestHandler);
        _builder = buildingBuilder;
        buildingBuilder.FinishBuildingEvent += OnFinishBuilding;
    }

    protected override void OnDestroy()
    {
        // Null when the view is destroyed before Initialize ran, in which case nothing was
        // subscribed.
        if (_builder is not null) _builder.FinishBuildingEvent -= OnFinishBuilding;
        base.OnDestroy();
    }

    protected override void InitializePreview(BuildingPreviewView view, BuildingPreview preview) => view.Initialize(preview, IsometricGridView);

    private void OnFinishBuilding(Building building) => EndPreview(view => view.PlaceBuilding(building));
}
