namespace Brambleholt.Presentation;

/// <summary>Shows the animal or thing that the player leads home. Meanwhile the island itself takes no touches.</summary>
public sealed class HabitatObjectBuilderView : Component
{
    private const float ScrollTime = 0.6f;

    private static readonly InputDisableRequest InputRequest = new(InputDisableRequestSource.BuildingBuilder, InputHandlerFlags.IslandInput);

    private HabitatGridObjectBuilder _builder = null!;
    private HabitatGridObjectPreviewView? _previewView;
    private IsometricGridView? _isometricGridView;
    private IslandCameraOperatorView? _cameraOperatorView;
    private InputDisableRequestHandler? _inputDisableRequestHandler;

    public event Action<HabitatGridObjectPreview>? BuildCancelledEvent;

    public void Initialize(
        HabitatGridObjectBuilder builder,
        IsometricGridView isometricGridView,
        IslandCameraOperatorView cameraOperatorView,
        InputDisableRequestHandler inputDisableRequestHandler)
    {
        (_builder, _isometricGridView, _cameraOperatorView, _inputDisableRequestHandler) =
            (builder, isometricGridView, cameraOperatorView, inputDisableRequestHandler);
        builder.StartBuildingEvent += OnStartBuilding;
        builder.StopBuildingEvent += OnStopBuilding;
        builder.FinishBuildingEvent += OnFinishBuilding;
    }

    protected override void OnDestroy()
    {
        if (_isometricGridView is null) return;
        _builder.StartBuildingEvent -= OnStartBuilding;
        _builder.StopBuildingEvent -= OnStopBuilding;
        _builder.FinishBuildingEvent -= OnFinishBuilding;
        _inputDisableRequestHandler!.RequestEnableInput(InputRequest);
    }

    private void OnStartBuilding(HabitatGridObjectPreview preview, bool moveCameraToTarget)
    {
        _inputDisableRequestHandler!.RequestDisableInput(InputRequest);
        _previewView = new HabitatGridObjectPreviewView();
        _isometricGridView!.Node.Add(new Node("Preview", _previewView));
        _previewView.Initialize(preview, _builder, _isometricGridView);
        if (moveCameraToTarget) _cameraOperatorView!.ScrollToTarget(_previewView.Node, 0f, ScrollTime);
    }

    private void OnStopBuilding(HabitatGridObjectPreview preview)
    {
        if (_previewView is not null)
        {
            _previewView.CancelPreview();
            _previewView = null;
            BuildCancelledEvent?.Invoke(preview);
        }

        _inputDisableRequestHandler!.RequestEnableInput(InputRequest);
    }

    private void OnFinishBuilding(HabitatBaseObject gridObject, HabitatBuilding habitat)
    {
        _previewView?.Place(gridObject, habitat);
        _previewView = null;
        _inputDisableRequestHandler!.RequestEnableInput(InputRequest);
    }
}
