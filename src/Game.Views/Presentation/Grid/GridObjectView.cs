/*
 * Binds a view to one grid object and follows it through events. Initialize subscribes to moves
 * and flips and then applies the current state once, so the view is right before the first event
 * arrives. Moves go through UpdatePosition, which also renews the drawing order; flips mirror the
 * layers. Grey mode is separate from both and is switched by callers through SetGrayMode.
 */
namespace Brambleholt.Presentation;

/// <summary>Shows one object of the grid: where it stands, which way it faces, and in grey when it isn't meant.</summary>
public abstract class GridObjectView : GridObjectBaseView
{
    private IsometricGridView? _isometricGridView;
    private bool _isGray;

    public event Action? GrayModeChangedEvent;

    public IGridObject GridObject { get; private set; } = null!;

    protected IsometricGridView IsometricGridView => _isometricGridView!;

    public virtual void Initialize(IGridObject gridObject, IsometricGridView isometricGridView)
    {
        (GridObject, _isometricGridView) = (gridObject, isometricGridView);
        Node.Name = $"{gridObject.BaseKey} {gridObject.Area.Index}";
        gridObject.MovedEvent += OnMoved;
        gridObject.FlippedEvent += OnFlipped;
        UpdatePosition(gridObject.Area.Index, gridObject.Area.Size);
        UpdateFlip();
    }

    public void SetGrayMode(bool setGray)
    {
        // Repeated calls with the same value end here, so the material is not set again and
        // GrayModeChangedEvent is not raised.
        if (setGray == _isGray) return;
        _isGray = setGray;
        if (setGray) ActivateGrayMode();
        else DeactivateGrayMode();
    }

    protected virtual void ActivateGrayMode()
    {
        RendererGroup?.SetGrayedOut();
        GrayModeChangedEvent?.Invoke();
    }

    protected virtual void DeactivateGrayMode()
    {
        RendererGroup?.SetMaterial(Material.Plain);
        GrayModeChangedEvent?.Invoke();
    }

    protected virtual void OnFlipped(IGridObject gridObject) => UpdateFlip();

    /// <summary>The object has left the grid; some go with an animation.</summary>
    protected internal virtual void OnGridObjectViewRemoved() => Node.Destroy();

    protected virtual void UpdateFlip()
    {
        // Mirrors the node of the layers if there is one, so that other children of the view keep
        // their direction.
        var node = RendererGroup?.Node ?? Node;
        var scale = node.LocalScale;
        // The sign is set from the absolute value and not toggled, so calling this twice does no
        // harm: a width of -1.5 becomes 1.5 when unflipped and stays so.
        node.LocalScale = scale with { X = GridObject.IsFlipped ? -Math.Abs(scale.X) : Math.Abs(scale.X) };
    }

    protected override void OnDestroy()
    {
        // A view that was never initialized has no GridObject to unsubscribe from.
        if (_isometricGridView is null) return;
        GridObject.MovedEvent -= OnMoved;
        GridObject.FlippedEvent -= OnFlipped;
    }

    private void OnMoved(IGridObject gridObject, GridArea previousArea) => UpdatePosition(gridObject.Area.Index, gridObject.Area.Size);
}
