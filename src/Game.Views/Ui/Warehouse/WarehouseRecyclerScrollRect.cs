/*
 * Lists warehouse items in a recycled scroll view and decides what a finger on an item means. A
 * drag starts undecided; Decide makes it either a scroll, which is passed on to the base class, or
 * a lift, in which a picture follows the finger until it reaches a tile of the island and
 * PlaceEvent is raised. _dragMode carries this state from handler to handler. Show and Hide belong
 * together: Show notes the mode and tab, and Hide files the scroll position under them.
 */
namespace Brambleholt.Ui;

/// <summary>
/// What waits in the warehouse. A finger that moves sideways scrolls; one that moves up lifts the thing and carries it to the
/// island.
/// </summary>
public sealed class WarehouseRecyclerScrollRect : RecyclerScrollRect<WarehouseItemElement, WarehouseItemView>
{
    /// <summary>
    /// Compared with pointer positions; up to this distance on both axes the drag stays undecided.
    /// </summary>
    private const float ElementViewDragThreshold = 20f;

    private enum ItemViewDragMode
    {
        None,
        /// <summary>
        /// A drag has begun, but the finger hasn't gone far enough to tell scrolling from lifting.
        /// </summary>
        Calculate,
        DragScrollRect,
        DragItem,
    }

    /// <summary>
    /// Lives as long as the list, so it outlasts each opening of the popup. A pair that was never
    /// hidden has no entry and starts at Beginning.
    /// </summary>
    private readonly Dictionary<(WarehouseMode, WarehouseContentTab), Vector2> _normalizedPositions = [];
    private (WarehouseMode Mode, WarehouseContentTab Tab) _shown;
    private ItemViewDragMode _dragMode;
    private Vector2 _dragStart;

    /// <summary>Something is to be placed: on a tile that the finger points at, or wherever the player looks.</summary>
    public event Action<WarehouseItemElement, GridIndex?>? PlaceEvent;

    public event Action<BuildingWarehouseSlot>? SellEvent;

    public required DraggableGridObject DraggableGridObject { get; init; }

    public required WarehouseDetailsBalloon DetailsBalloon { get; init; }

    /// <summary>The one through which the popup is seen.</summary>
    public Camera? UICamera { get; set; }

    /// <summary>Knows the island to which things are carried.</summary>
    public IslandsManager? IslandsManager { get; set; }

    public bool SellBuildingsEnabled { get; set; }

    /// <summary>Begins where the player last left this list, unless something new lies in front.</summary>
    public void Show(IEnumerable<WarehouseSlot> slots, WarehouseMode mode, WarehouseContentTab tab)
    {
        _shown = (mode, tab);
        // CreateAll marks the slots as viewed, but the elements keep the IsNew they were made
        // with, so the next line still finds what is new.
        Initialize(WarehouseItemElement.CreateAll(slots));
        ScrollToNormalizedPosition(Elements!.Any(static element => element.IsNew) ? Beginning : _normalizedPositions.GetValueOrDefault(_shown, Beginning));
        _dragMode = ItemViewDragMode.None;
    }

    /// <summary>To its pile.</summary>
    public void ScrollTo(HabitatObjectWarehouseSlot wanted)
    {
        // A pile keeps only the slot it began with, so a won slot further down is found by its
        // equal properties. Without a match the list stays where it is.
        if (Elements!.FirstOrDefault(element => element.WarehouseSlot == wanted || (wanted.IsReward && element.HabitatGridObjectProperties == wanted.HabitatGridObjectProperties)) is { } pile)
            ScrollToElement(pile);
    }

    public void Hide()
    {
        _normalizedPositions[_shown] = Place;
        DraggableGridObject.Hide();
        DetailsBalloon.Hide(instant: true);
        Deinitialize();
    }

    protected override void InitializeElementView(WarehouseItemView view, WarehouseItemElement element)
    {
        view.Initialize(element, SellBuildingsEnabled);
        view.BeginDragEvent += OnItemBeginDrag;
        view.DragEvent += OnItemDrag;
        view.EndDragEvent += OnItemEndDrag;
        view.PointerDownEvent += OnItemPointerDown;
        view.PointerUpEvent += OnItemPointerUp;
        view.ClickedEvent += OnItemClicked;
        view.SellEvent += OnSellClicked;
    }

    /// <summary>
    /// Mirrors InitializeElementView. Views are reused, and a handler left on one would run twice
    /// after the next initialization.
    /// </summary>
    protected override void DeinitializeElementView(WarehouseItemView view)
    {
        view.BeginDragEvent -= OnItemBeginDrag;
        view.DragEvent -= OnItemDrag;
        view.EndDragEvent -= OnItemEndDrag;
        view.PointerDownEvent -= OnItemPointerDown;
        view.PointerUpEvent -= OnItemPointerUp;
        view.ClickedEvent -= OnItemClicked;
        view.SellEvent -= OnSellClicked;
    }

    private void OnItemPointerDown(WarehouseItemView view)
    {
        // A press on another item during a drag brings up no balloon.
        if (_dragMode == ItemViewDragMode.None) DetailsBalloon.Show(view);
    }

    private void OnItemPointerUp(WarehouseItemView view) => DetailsBalloon.Hide();

    private void OnItemClicked(WarehouseItemView view) => PlaceEvent?.Invoke(view.Element!, null);

    private void OnSellClicked(WarehouseItemView view) => SellEvent?.Invoke(view.Element!.BuildingSlot!);

    private void OnItemBeginDrag(WarehouseItemView view, Pointer pointer)
    {
        _dragMode = ItemViewDragMode.Calculate;
        // The place of the press and not of the first drag event, so the whole way of the finger
        // counts towards the threshold.
        _dragStart = pointer.PressPosition;
    }

    private void OnItemDrag(WarehouseItemView view, Pointer pointer)
    {
        if (_dragMode == ItemViewDragMode.Calculate) Decide(view, pointer);
        // Tested right after Decide, so the step that settles the mode already scrolls or moves.
        if (_dragMode == ItemViewDragMode.DragScrollRect) OnDrag(pointer);
        else if (_dragMode == ItemViewDragMode.DragItem) UpdateDragItem(view, pointer);
    }

    private void Decide(WarehouseItemView view, Pointer pointer)
    {
        var way = pointer.Position - _dragStart;
        // The vertical way is tested first and wins on a slant, up or down alike: a way of (25,
        // 30) lifts, (25, 10) scrolls and (15, 10) decides nothing yet.
        if (Math.Abs(way.Y) > ElementViewDragThreshold)
        {
            _dragMode = ItemViewDragMode.DragItem;
            AudioManager.PlayClip(Clip.LiftBuilding);
            DraggableGridObject.Show(view.Element!);
            // The card's own picture disappears while the dragged one is shown; EndDrag brings it
            // back.
            view.BuildingImage.Node.SetActive(false);
        }
        else if (Math.Abs(way.X) > ElementViewDragThreshold)
        {
            _dragMode = ItemViewDragMode.DragScrollRect;
            DetailsBalloon.Hide(instant: true);
            // The item's view received the start of this drag, so the base class is told of it
            // now, before it gets OnDrag and OnEndDrag.
            OnBeginDrag(pointer);
        }
    }

    /// <summary>
    /// Places the item as soon as the finger reaches a valid tile, not when it is released.
    /// </summary>
    private void UpdateDragItem(WarehouseItemView view, Pointer pointer)
    {
        // The same pointer position is converted twice: here by the popup's camera for the
        // picture, further down by the world's camera for the tile.
        DraggableGridObject.MoveTo(UICamera!.ScreenToWorld(pointer.Position));
        // As long as the finger is above the list or beyond the island, the player may think better of it.
        if (pointer.Current.IsInterface || Picker.WorldCamera is not { Alive: true } world) return;
        var element = view.Element!;
        // The finger holds it by its middle.
        var place = world.ScreenToWorld(pointer.Position) - new Vector2(0f, element.GridSize.V * GridGeometry.ElementSize.Y * 0.5f);
        // The tile is sought below the finger by half the item's V in element heights; with V = 4
        // that is two heights.
        var index = GridGeometry.ToIndex(new Vector3(place, 0f));
        // Without a current island the result is null, which counts as out of bounds.
        if (IslandsManager?.CurrentIsland?.IsometricGrid.IsWithinBounds(index) != true) return;
        // Done before PlaceEvent, so picture and mode are back at rest when the listeners run, and
        // further drag events of this finger do nothing.
        EndDrag(view);
        pointer.IsHandedOver = true;
        PlaceEvent?.Invoke(element, index);
    }

    private void OnItemEndDrag(WarehouseItemView view, Pointer pointer)
    {
        // Has to be asked before EndDrag resets the mode; the base class gets an end only for a
        // scroll it saw begin.
        if (_dragMode == ItemViewDragMode.DragScrollRect) OnEndDrag(pointer);
        EndDrag(view);
    }

    /// <summary>
    /// Serves both the release and the placing. Each step only restores a resting state, so it may
    /// run again for the same drag.
    /// </summary>
    private void EndDrag(WarehouseItemView view)
    {
        DraggableGridObject.Hide();
        DetailsBalloon.Hide();
        view.BuildingImage.Node.SetActive(true);
        _dragMode = ItemViewDragMode.None;
    }
}
