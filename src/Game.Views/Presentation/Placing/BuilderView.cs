/*
 * Carries a preview from its builder's start event to its end. The start disables the island's
 * input, hangs a new view into the grid and lets the derived class fill it; until the end, a click
 * on the ground calls that view over. The builder's stop event, or a derived class through
 * EndPreview, lets it go and gives the input back. InitializeView has to come first, as it sets
 * what all of this uses.
 */
namespace Brambleholt.Presentation;

/// <summary>Shows what the player is placing. Meanwhile the island itself takes no touches.</summary>
public abstract class BuilderView<TPreview, TPreviewView> : Component where TPreviewView : GridObjectPreviewView, new()
{
    private const float ScrollTime = 0.6f;

    private static readonly InputDisableRequest InputRequest = new(InputDisableRequestSource.BuildingBuilder, InputHandlerFlags.IslandInput);

    private IPreviewBuilder<TPreview>? _builder;
    private TPreviewView? _previewView;
    private IslandCameraOperatorView _cameraOperatorView = null!;
    private IslandInput? _islandInput;
    private InputDisableRequestHandler? _inputDisableRequestHandler;

    protected IsometricGridView IsometricGridView { get; private set; } = null!;

    protected void InitializeView(
        IPreviewBuilder<TPreview> builder, IsometricGridView isometricGridView, IslandCameraOperatorView cameraOperatorView,
        IslandInput islandInput, InputDisableRequestHandler inputDisableRequestHandler)
    {
        (_builder, IsometricGridView) = (builder, isometricGridView);
        (_cameraOperatorView, _islandInput, _inputDisableRequestHandler) = (cameraOperatorView, islandInput, inputDisableRequestHandler);
        islandInput.PointerClickEvent += OnGroundClicked;
        builder.StartBuildingEvent += OnStartBuilding;
        builder.StopBuildingEvent += OnStopBuilding;
    }

    protected abstract void InitializePreview(TPreviewView view, TPreview preview);

    /// <param name="leave">How the preview goes. One that has been placed has gone already when its builder stops.</param>
    protected void EndPreview(Action<TPreviewView> leave)
    {
        if (_previewView is not null) leave(_previewView);
        // A second call, such as the stop event after a placement, finds no view to send away and
        // only asks for the input again.
        _previewView = null;
        _inputDisableRequestHandler!.RequestEnableInput(InputRequest);
    }

    protected override void OnDestroy()
    {
        if (_builder is not null)
        {
            _builder.StartBuildingEvent -= OnStartBuilding;
            _builder.StopBuildingEvent -= OnStopBuilding;
        }

        if (_islandInput is not null) _islandInput.PointerClickEvent -= OnGroundClicked;
        // Destroyed in the midst of placing, it would otherwise leave the island's input disabled.
        _inputDisableRequestHandler?.RequestEnableInput(InputRequest);
    }

    private void OnGroundClicked(Pointer pointer) => _previewView?.ComeTo(pointer);

    private void OnStartBuilding(TPreview preview, bool moveCameraToTarget)
    {
        _inputDisableRequestHandler!.RequestDisableInput(InputRequest);
        _previewView = new TPreviewView();
        IsometricGridView.Node.Add(new Node("Preview", _previewView));
        InitializePreview(_previewView, preview);
        // Heard only from here on, so a drop raised while the preview is being initialized moves
        // no camera.
        _previewView.DroppedEvent += KeepAboveBar;
        if (moveCameraToTarget) _cameraOperatorView.ScrollToTarget(_previewView.Node, 0f, ScrollTime);
        else KeepAboveBar();
    }

    /// <summary>What was lifted or dropped behind the bar comes out, as far as it fits between the bar and the upper edge.</summary>
    private void KeepAboveBar()
    {
        if (_previewView?.Node.Get<Shape>() is not { } shape) return;
        var (camera, zoom) = (_cameraOperatorView.CameraPosition, _cameraOperatorView.Zoom);
        // The zoom is half the height of the view. With the camera at 0, a zoom of 200 and a share
        // of 0.25, the bar's upper edge lies at -100.
        var bar = camera.Y - zoom + zoom * 2f * IslandCameraOperatorView.BarShare;
        var (position, bounds) = (shape.Node.Position.Y, shape.LocalBounds);
        // The smaller of two ways: until the bottom clears the bar, or until the middle is halfway
        // between bar and upper edge. With the bar at -100 and the edge at 200, a bottom at -150
        // and middle at -120 give 50; a tall one with -250 and -50 gives 100 and stays partly
        // covered. Zero or less means that it needs no scrolling.
        var hidden = Math.Min(bar - position - bounds.Bottom, (bar + camera.Y + zoom) * 0.5f - position - bounds.Center.Y);
        if (hidden > 0f) _cameraOperatorView.ScrollTo(null, camera - new Vector2(0f, hidden), ScrollTime);
    }

    private void OnStopBuilding(TPreview preview) => EndPreview(static view => view.CancelPreview());
}
