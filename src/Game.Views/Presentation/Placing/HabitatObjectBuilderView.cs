/*
 * Joins the habitat object model to its picture: the base class is given the builder and the
 * input, and InitializePreview sets up each preview view. When FinishBuildingEvent names the
 * object and its habitat, EndPreview gets a callback that makes the view land there.
 */
namespace Brambleholt.Presentation;

/// <summary>Shows the animal or thing that the player leads home.</summary>
public sealed class HabitatObjectBuilderView : BuilderView<HabitatGridObjectPreview, HabitatGridObjectPreviewView>
{
    private HabitatGridObjectBuilder? _builder;

    public void Initialize(
        HabitatGridObjectBuilder builder, IsometricGridView isometricGridView, IslandCameraOperatorView cameraOperatorView,
        IslandInput islandInput, InputDisableRequestHandler inputDisableRequestHandler)
    {
        InitializeView(builder, isometricGridView, cameraOperatorView, islandInput, inputDisableRequestHandler);
        _builder = builder;
        builder.FinishBuildingEvent += OnFinishBuilding;
    }

    protected override void OnDestroy()
    {
        // Null if Initialize never ran; then there is nothing to unsubscribe.
        if (_builder is not null) _builder.FinishBuildingEvent -= OnFinishBuilding;
        base.OnDestroy();
    }

    /// <summary>
    /// The builder goes along because the preview view asks it whether the place is valid and which
    /// habitat lies below.
    /// </summary>
    protected override void InitializePreview(HabitatGridObjectPreviewView view, HabitatGridObjectPreview preview) => view.Initialize(preview, _builder!, IsometricGridView);

    private void OnFinishBuilding(HabitatBaseObject gridObject, HabitatBuilding habitat) => EndPreview(view => view.Place(gridObject, habitat));
}
