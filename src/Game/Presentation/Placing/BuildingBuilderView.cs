namespace Brambleholt.Presentation;

/// <summary>Shows the building that the player is placing. Meanwhile the island itself takes no touches.</summary>
public sealed class BuildingBuilderView : Component
{
    private const float ScrollTime = 0.6f;

    private static readonly InputDisableRequest InputRequest = new(InputDisableRequestSource.BuildingBuilder, InputHandlerFlags.IslandInput);

    private BuildingPreviewView? _previewView;
    private IsometricGridView? _isometricGridView;
    private IslandCameraOperatorView? _cameraOperatorView;
    private InputDisableRequestHandler? _inputDisableRequestHandler;

    public event Action<BuildingPreview>? BuildCancelledEvent;

    public BuildingBuilder Builder { get; private set; } = null!;

    public void Initialize(
        BuildingBuilder buildingBuilder,
        IsometricGridView isometricGridView,
        IslandCameraOperatorView cameraOperatorView,
        InputDisableRequestHandler inputDisableRequestHandler)
    {
        (Builder, _isometricGridView, _cameraOperatorView, _inputDisableRequestHandler) =
            (buildingBuilder, isometricGridView, cameraOperatorView, inputDisableRequestHandler);
        buildingBuilder.StartBuildingEvent += OnStartBuilding;
        buildingBuilder.StopBuildingEvent += OnStopBuilding;
        buildingBuilder.FinishBuildingEvent += OnFinishBuilding;
    }

    protected override void OnDestroy()
    {
        if (_isometricGridView is null) return;
        Builder.StartBuildingEvent -= OnStartBuilding;
        Builder.StopBuildingEvent -= OnStopBuilding;
        Builder.FinishBuildingEvent -= OnFinishBuilding;
        _inputDisableRequestHandler!.RequestEnableInput(InputRequest);
    }

    private void OnStartBuilding(BuildingPreview preview, bool moveCameraToTarget)
    {
        _inputDisableRequestHandler!.RequestDisableInput(InputRequest);
        _previewView = new BuildingPreviewView();
        _isometricGridView!.Node.Add(new Node("Preview", _previewView));
        _previewView.Initialize(preview, _isometricGridView);
        if (moveCameraToTarget) _cameraOperatorView!.ScrollToTarget(_previewView.Node, 0f, ScrollTime);
    }

    private void OnStopBuilding(BuildingPreview preview)
    {
        if (_previewView is not null)
        {
            _previewView.CancelPreview();
            _previewView = null;
            BuildCancelledEvent?.Invoke(preview);
        }

        _inputDisableRequestHandler!.RequestEnableInput(InputRequest);
    }

    private void OnFinishBuilding(Building building)
    {
        _previewView?.PlaceBuilding(building);
        _previewView = null;
        _inputDisableRequestHandler!.RequestEnableInput(InputRequest);
    }
}
