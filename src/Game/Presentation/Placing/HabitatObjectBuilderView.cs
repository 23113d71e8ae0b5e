/*
 * Ties a HabitatGridObjectBuilder to the preview that is on screen while something is being
 * placed. Initialize subscribes to the builder's three events: a start shows a preview view bound
 * to that builder, a stop cancels it, and a finish places it with the object and habitat that the
 * event carries. OnDestroy undoes the subscriptions.
 */
namespace Brambleholt.Presentation;

/// <summary>Shows the animal or thing that the player leads home.</summary>
public sealed class HabitatObjectBuilderView : BuilderView<HabitatGridObjectPreviewView>
{
    private HabitatGridObjectBuilder? _builder;

    public void Initialize(
        HabitatGridObjectBuilder builder, IsometricGridView isometricGridView, IslandCameraOperatorView cameraOperatorView,
        InputDisableRequestHandler inputDisableRequestHandler)
    {
        InitializeView(isometricGridView, cameraOperatorView, inputDisableRequestHandler);
        // Set before the subscriptions, since OnStartBuilding hands it on without a null check and
        // OnDestroy needs it to unsubscribe.
        _builder = builder;
        builder.StartBuildingEvent += OnStartBuilding;
        builder.StopBuildingEvent += OnStopBuilding;
        builder.FinishBuildingEvent += OnFinishBuilding;
    }

    protected override void OnDestroy()
    {
        if (_builder is not null)
        {
            _builder.StartBuildingEvent -= OnStartBuilding;
            _builder.StopBuildingEvent -= OnStopBuilding;
            _builder.FinishBuildingEvent -= OnFinishBuilding;
        }

        base.OnDestroy();
    }

    private void OnStartBuilding(HabitatGridObjectPreview preview, bool moveCameraToTarget) =>
        ShowPreview(view => view.Initialize(preview, _builder!, IsometricGridView), moveCameraToTarget);

    private void OnStopBuilding(HabitatGridObjectPreview preview) => EndPreview(static view => view.CancelPreview());

    private void OnFinishBuilding(HabitatBaseObject gridObject, HabitatBuilding habitat) => EndPreview(view => view.Place(gridObject, habitat));
}
