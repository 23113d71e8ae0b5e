/*
 * Keeps the one preview of whatever is being placed and blocks island input for as long as it is
 * there. Subclasses call InitializeView first, then ShowPreview when placing starts and EndPreview
 * when it ends.
 */
namespace Brambleholt.Presentation;

/// <summary>Shows what the player is placing. Meanwhile the island itself takes no touches.</summary>
public abstract class BuilderView<TPreviewView> : Component where TPreviewView : GridObjectPreviewView, new()
{
    private const float ScrollTime = 0.6f;

    /// <summary>
    /// The same request is used to disable and to enable, so that the handler can match the two.
    /// </summary>
    private static readonly InputDisableRequest InputRequest = new(InputDisableRequestSource.BuildingBuilder, InputHandlerFlags.IslandInput);

    private TPreviewView? _previewView;
    private IslandCameraOperatorView _cameraOperatorView = null!;
    private InputDisableRequestHandler? _inputDisableRequestHandler;

    protected IsometricGridView IsometricGridView { get; private set; } = null!;

    protected void InitializeView(
        IsometricGridView isometricGridView, IslandCameraOperatorView cameraOperatorView, InputDisableRequestHandler inputDisableRequestHandler) =>
        (IsometricGridView, _cameraOperatorView, _inputDisableRequestHandler) = (isometricGridView, cameraOperatorView, inputDisableRequestHandler);

    protected void ShowPreview(Action<TPreviewView> initialize, bool moveCameraToTarget)
    {
        _inputDisableRequestHandler!.RequestDisableInput(InputRequest);
        _previewView = new TPreviewView();
        IsometricGridView.Node.Add(new Node("Preview", _previewView));
        // Comes after the preview has joined the tree, because its setup adds children to its own
        // node.
        initialize(_previewView);
        if (moveCameraToTarget) _cameraOperatorView.ScrollToTarget(_previewView.Node, 0f, ScrollTime);
    }

    /// <param name="leave">How the preview goes. One that has been placed has gone already when its builder stops.</param>
    protected void EndPreview(Action<TPreviewView> leave)
    {
        if (_previewView is not null) leave(_previewView);
        // Forgotten at once, though the preview may still be playing its way out; a second call
        // then only asks for input again.
        _previewView = null;
        _inputDisableRequestHandler!.RequestEnableInput(InputRequest);
    }

    /// <summary>
    /// Gives input back if the view is destroyed while something is being placed.
    /// </summary>
    protected override void OnDestroy() => _inputDisableRequestHandler?.RequestEnableInput(InputRequest);
}
