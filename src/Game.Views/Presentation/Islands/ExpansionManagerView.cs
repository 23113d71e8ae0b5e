/*
 * Turns taps on land for sale into purchase offers and marks the offered land on the island.
 * Initialize has to run first, because it stores the collaborators and subscribes to pointers,
 * popups and the wish for the closest expansion. An opened purchase popup becomes _offer, and
 * Light then tints its land and scenery and moves the camera, again at each change of selection.
 * Closing that popup or destroying the component leads to StopOffering, which removes the marks
 * but leaves the camera where it is.
 */
namespace Brambleholt.Presentation;

/// <summary>
/// A tap anywhere on land for sale is a tap on its sign. While the player thinks about buying it, the camera shows it whole
/// and it is lit with all that grows there; a tap on other land offers that instead.
/// </summary>
public sealed class ExpansionManagerView : Component, IIslandPointerHandler
{
    private const float OfferZoom = 400f;
    private const float OfferScrollDuration = 0.6f;

    /// <summary>The bar below hides the lower part of the island.</summary>
    private const float OfferOffset = -120f;

    private static readonly Color OfferColor = new(1f, 0.93f, 0.45f, 0.45f);
    private static readonly Color SceneryColor = new(0.34f, 0.3f, 0.08f, 1f);

    /// <summary>
    /// Filled by Light and emptied by Unlight. Views in it may be destroyed in the meantime, so
    /// SetSceneryLook checks each one.
    /// </summary>
    private readonly List<SceneryView> _litScenery = [];
    private Island? _island;
    private IsometricGridView? _isometricGridView;
    private IslandInput? _islandInput;
    private PopupManager? _popupManager;
    private IslandCameraOperatorView? _camera;
    /// <summary>
    /// Set only while a purchase popup for this island's land is open; Light is subscribed to its
    /// selection event for just that time.
    /// </summary>
    private BuyExpansionPopupRequest? _offer;
    private BuildingUnderlay? _offeredLand;

    public IslandPointerHandlerPriority Priority => IslandPointerHandlerPriority.ExpansionManager;

    /// <summary>
    /// Keeps taps coming while a purchase popup is on top, so that other land can be picked behind
    /// it. False before Initialize.
    /// </summary>
    public bool AllowWhileBlocked => _popupManager?.TopPopupRequest is BuyExpansionPopupRequest;

    private ExpansionManager ExpansionManager => _island!.ExpansionManager;

    public void Initialize(
        Island island, IsometricGridView isometricGridView, IslandInput islandInput, PopupManager popupManager, IslandCameraOperatorView camera)
    {
        (_island, _isometricGridView, _islandInput, _popupManager, _camera) = (island, isometricGridView, islandInput, popupManager, camera);
        islandInput.RegisterPointerHandler(this);
        island.CameraOperator.ScrollToClosestExpansionEvent += OnClosestExpansionWanted;
        popupManager.PopupOpenedEvent += OnPopupOpened;
        popupManager.PopupClosedEvent += OnPopupClosed;
    }

    public bool HandlePointerClick(Pointer pointer)
    {
        var index = _isometricGridView!.WorldPositionToGridIndex(pointer.Current.Position);
        // The tile must be among the block's available ones, too; otherwise the tap is declined
        // and left for other handlers.
        if (ExpansionManager.GetBlockForIndex(index) is not { State: ExpansionBlockUnlockState.CanUnlock } block || !block.AvailableIndices.Contains(index)) return false;
        // Without a purchase popup on top, the block handles the press and its answer is passed
        // on.
        if (_popupManager!.TopPopupRequest is not BuyExpansionPopupRequest offer) return block.OnPressed();
        offer.SelectExpansion(block);
        return true;
    }

    public bool HandlePointerDown(Pointer pointer) => false;

    public bool HandlePointerUp(Pointer pointer) => false;

    public bool HandleDrag(Pointer pointer) => false;

    protected override void OnDestroy()
    {
        // Without Initialize nothing was subscribed, so there is nothing to undo.
        if (_island is null) return;
        _islandInput!.UnregisterPointerHandler(this);
        _island.CameraOperator.ScrollToClosestExpansionEvent -= OnClosestExpansionWanted;
        _popupManager!.PopupOpenedEvent -= OnPopupOpened;
        _popupManager.PopupClosedEvent -= OnPopupClosed;
        StopOffering();
    }

    private void OnClosestExpansionWanted(PopupSequence? popupSequence, BuildingProperties? building)
    {
        var middle = _isometricGridView!.WorldPositionToGridPoint(new Vector3(_camera!.CameraPosition, 0f));
        ExpansionManager.GetClosestExpansionBlock(middle, building)?.OpenBuyExpansionPopup(popupSequence);
    }

    private void OnPopupOpened(PopupRequest request)
    {
        // Offers for blocks that this island's manager doesn't list are ignored.
        if (request is not BuyExpansionPopupRequest offer || !ExpansionManager.AllExpansionBlocks.Contains(offer.Block)) return;
        _offer = offer;
        offer.SelectedExpansionChangedEvent += Light;
        Light();
    }

    private void OnPopupClosed(PopupRequest request, bool instant)
    {
        if (request == _offer) StopOffering();
    }

    private void StopOffering()
    {
        if (_offer is null) return;
        _offer.SelectedExpansionChangedEvent -= Light;
        _offer = null;
        Unlight();
    }

    private void Light()
    {
        // Light also runs when the selection changes, so the marks of the block before must go
        // first.
        Unlight();
        var block = _offer!.Block;
        _offeredLand = BuildingUnderlay.Template.New(Node);
        _offeredLand.SetSize(block.Area.Size);
        _offeredLand.SetColor(OfferColor);
        // This is 4194303, a very high order that is still far below the integer limit.
        _offeredLand.UpdateSortingOrder(int.MaxValue >> 9);
        _offeredLand.Node.LocalPosition = GridGeometry.ToPosition(block.Area.Index);
        foreach (var gridObject in _isometricGridView!.IsometricGrid.GetInArea(block.Area))
            if (_isometricGridView.GetGridObjectView(gridObject) is SceneryView scenery) _litScenery.Add(scenery);
        SetSceneryLook(MaterialType.SpriteTransparentTintLighten, SceneryColor);
        var middle = _isometricGridView.GridPointToWorldPosition(block.Center);
        // Ends whatever still moves the camera, so that this move isn't held up by it.
        _camera!.StopAllAnimations();
        // The camera aims 120 units below the block's centre, which lifts the land above the
        // middle. Zoom is half the view's height, so at 400 the view is 800 high and the shift is
        // 15% of it, unless the camera's bounds limit it.
        _camera.ScrollAndZoom(null, new Vector2(middle.X, middle.Y + OfferOffset), null, OfferZoom, OfferScrollDuration);
    }

    private void Unlight()
    {
        _offeredLand?.Node.Destroy();
        _offeredLand = null;
        // The look must be reset before the list is cleared, since the list is the only record of
        // what was lit.
        SetSceneryLook(MaterialType.SpriteTransparent, Color.White);
        _litScenery.Clear();
    }

    private void SetSceneryLook(MaterialType materialType, Color color)
    {
        var material = MaterialAssetCollection.GetAsset(materialType)!.Material;
        foreach (var scenery in _litScenery)
        {
            if (!scenery.Alive) continue;
            scenery.RendererGroup?.SetMaterial(material);
            scenery.RendererGroup?.SetColor(color);
        }
    }
}
