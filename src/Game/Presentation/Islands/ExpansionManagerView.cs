namespace Brambleholt.Presentation;

/// <summary>A tap anywhere on land for sale is a tap on its sign.</summary>
public sealed class ExpansionManagerView : Component, IIslandPointerHandler
{
    private ExpansionManager? _expansionManager;
    private IsometricGridView? _isometricGridView;
    private IslandInput? _islandInput;
    private PopupManager? _popupManager;

    public IslandPointerHandlerPriority Priority => IslandPointerHandlerPriority.ExpansionManager;

    public bool AllowWhileBlocked => _popupManager?.TopPopupRequest is BuyExpansionPopupRequest;

    public void Initialize(ExpansionManager expansionManager, IsometricGridView isometricGridView, IslandInput islandInput, PopupManager popupManager)
    {
        (_expansionManager, _isometricGridView, _islandInput, _popupManager) = (expansionManager, isometricGridView, islandInput, popupManager);
        islandInput.RegisterPointerHandler(this);
    }

    public bool HandlePointerClick(Pointer pointer)
    {
        var index = _isometricGridView!.WorldPositionToGridIndex(pointer.Current.Position);
        return _expansionManager!.GetBlockForIndex(index) is { State: ExpansionBlockUnlockState.CanUnlock } block
            && block.AvailableIndices.Contains(index)
            && block.OnPressed();
    }

    public bool HandlePointerDown(Pointer pointer) => false;

    public bool HandlePointerUp(Pointer pointer) => false;

    public bool HandleDrag(Pointer pointer) => false;

    protected override void OnDestroy() => _islandInput?.UnregisterPointerHandler(this);
}
