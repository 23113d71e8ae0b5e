/*
 * Turns taps on the island into presses on the expansion block under them, and lights a block's
 * land while its purchase popup is open. Initialize registers with the island input and the popup
 * manager, and OnDestroy undoes both. The lit underlay lives from the popup's opening to its
 * closing.
 */
namespace Brambleholt.Presentation;

/// <summary>A tap anywhere on land for sale is a tap on its sign. While the player thinks about buying it, it is lit.</summary>
public sealed class ExpansionManagerView : Component, IIslandPointerHandler
{
    private static readonly Color OfferColor = new(1f, 0.93f, 0.45f, 0.45f);

    private ExpansionManager? _expansionManager;
    private IsometricGridView? _isometricGridView;
    private IslandInput? _islandInput;
    private PopupManager? _popupManager;
    private BuildingUnderlay? _offeredLand;

    public IslandPointerHandlerPriority Priority => IslandPointerHandlerPriority.ExpansionManager;

    /// <summary>
    /// Lets taps reach the land while the purchase popup is on top, so the player can go on to
    /// another block.
    /// </summary>
    public bool AllowWhileBlocked => _popupManager?.TopPopupRequest is BuyExpansionPopupRequest;

    public void Initialize(ExpansionManager expansionManager, IsometricGridView isometricGridView, IslandInput islandInput, PopupManager popupManager)
    {
        (_expansionManager, _isometricGridView, _islandInput, _popupManager) = (expansionManager, isometricGridView, islandInput, popupManager);
        islandInput.RegisterPointerHandler(this);
        popupManager.PopupOpenedEvent += OnPopupOpened;
        popupManager.PopupClosedEvent += OnPopupClosed;
    }

    public bool HandlePointerClick(Pointer pointer)
    {
        var index = _isometricGridView!.WorldPositionToGridIndex(pointer.Current.Position);
        // The order matters: OnPressed acts on the block, so it runs only once the block is known
        // to be unlockable and to contain the tapped tile. Its result becomes the answer.
        return _expansionManager!.GetBlockForIndex(index) is { State: ExpansionBlockUnlockState.CanUnlock } block
            && block.AvailableIndices.Contains(index)
            && block.OnPressed();
    }

    public bool HandlePointerDown(Pointer pointer) => false;

    public bool HandlePointerUp(Pointer pointer) => false;

    public bool HandleDrag(Pointer pointer) => false;

    protected override void OnDestroy()
    {
        _islandInput?.UnregisterPointerHandler(this);
        if (_popupManager is null) return;
        _popupManager.PopupOpenedEvent -= OnPopupOpened;
        _popupManager.PopupClosedEvent -= OnPopupClosed;
    }

    private void OnPopupOpened(PopupRequest request)
    {
        // Requests for blocks that this manager doesn't hold are ignored, so _offeredLand may
        // still be null when such a popup closes.
        if (request is not BuyExpansionPopupRequest { Block: var block } || !_expansionManager!.AllExpansionBlocks.Contains(block)) return;
        _offeredLand = BuildingUnderlay.Template.New(Node);
        _offeredLand.SetSize(block.Area.Size);
        _offeredLand.SetColor(OfferColor);
        // Comes to 4194303, a very high order that keeps the light above other things in its
        // sorting layer.
        _offeredLand.UpdateSortingOrder(int.MaxValue >> 9);
        _offeredLand.Node.LocalPosition = GridGeometry.ToPosition(block.Area.Index);
    }

    private void OnPopupClosed(PopupRequest request, bool instant)
    {
        if (request is not BuyExpansionPopupRequest) return;
        _offeredLand?.Node.Destroy();
        _offeredLand = null;
    }
}
