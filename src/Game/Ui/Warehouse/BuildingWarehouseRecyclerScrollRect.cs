/*
 * Lists warehouse slots and turns gestures on their views into scrolling, placing or selling. Show
 * sorts and groups the slots and restores the scroll position for the type and mode; Hide stores
 * it again. A drag starts undecided in _dragMode, and Decide settles whether the scroll rect or
 * the DraggableGridObject follows the finger. PlaceEvent and SellEvent leave the actual work to
 * the listener.
 */
namespace Brambleholt.Ui;

/// <summary>
/// What is stored, new things first. A finger that moves sideways scrolls; one that moves up lifts the thing and carries it to
/// the island.
/// </summary>
public sealed class BuildingWarehouseRecyclerScrollRect : RecyclerScrollRect<BuildingWarehouseItemElement, BuildingWarehouseItemView>
{
    /// <summary>
    /// The finger must move further than this along one axis before a drag is decided; exactly 20
    /// isn't enough.
    /// </summary>
    private const float ElementViewDragThreshold = 20f;

    /// <summary>
    /// A drag goes from None to Calculate and from there to one of the two drag modes, or stays
    /// undecided until the finger lifts. EndDrag leads back to None.
    /// </summary>
    private enum ItemViewDragMode
    {
        None,
        Calculate,
        DragScrollRect,
        DragItem,
    }

    private readonly Dictionary<(BuildingType, WarehouseMode), Vector2> _normalizedPositions = [];
    /// <summary>
    /// What Show listed last. Hide stores the scroll position under this key, so it has to run
    /// before the next Show.
    /// </summary>
    private (BuildingType Type, WarehouseMode Mode) _shown;
    private ItemViewDragMode _dragMode;
    private Vector2 _dragStart;

    /// <summary>Something is to be placed: on a tile that the finger points at, or wherever the player looks.</summary>
    public event Action<BuildingWarehouseSlot, GridIndex?>? PlaceEvent;

    public event Action<BuildingWarehouseSlot>? SellEvent;

    public required DraggableGridObject DraggableGridObject { get; init; }

    /// <summary>The one through which the popup is seen.</summary>
    public Camera? UICamera { get; set; }

    public void Show(IEnumerable<BuildingWarehouseSlot> slots, BuildingType buildingType, WarehouseMode mode)
    {
        _shown = (buildingType, mode);
        // False sorts before true, so unseen slots lead, and the stable sort keeps the given order
        // otherwise. The array is complete before Group marks the slots as viewed, which would
        // otherwise disturb the sorting.
        Initialize(Group([.. slots.OrderBy(slot => slot.HasBeenViewed)], buildingType.IsDecoration(), mode));
        ScrollToNormalizedPosition(_normalizedPositions.GetValueOrDefault(_shown));
        _dragMode = ItemViewDragMode.None;
    }

    public void Hide()
    {
        _normalizedPositions[_shown] = NormalizedPosition;
        DraggableGridObject.Hide();
        Deinitialize();
    }

    protected override void InitializeElementView(BuildingWarehouseItemView view, BuildingWarehouseItemElement element)
    {
        view.Initialize(element);
        // Each handler added here is removed in DeinitializeElementView. The two lists must match,
        // or a view that is used again would report one gesture several times.
        view.BeginDragEvent += OnItemBeginDrag;
        view.DragEvent += OnItemDrag;
        view.EndDragEvent += OnItemEndDrag;
        view.ClickedEvent += OnItemClicked;
        view.SellEvent += OnSellClicked;
    }

    protected override void DeinitializeElementView(BuildingWarehouseItemView view)
    {
        view.BeginDragEvent -= OnItemBeginDrag;
        view.DragEvent -= OnItemDrag;
        view.EndDragEvent -= OnItemEndDrag;
        view.ClickedEvent -= OnItemClicked;
        view.SellEvent -= OnSellClicked;
    }

    /// <summary>Decorations of a kind are one entry. Whatever was listed is no longer new.</summary>
    private static List<BuildingWarehouseItemElement> Group(BuildingWarehouseSlot[] slots, bool joins, WarehouseMode mode)
    {
        var elements = new List<BuildingWarehouseItemElement>();
        foreach (var slot in slots)
        {
            var isNew = mode == WarehouseMode.Rewarded && !slot.HasBeenViewed;
            // Buildings never join, so each slot is an entry. For decorations, three slots with
            // the same properties become one entry with Amount 3, which keeps the first slot and
            // counts as new if any of them is.
            var index = joins ? elements.FindIndex(element => element.BuildingProperties == slot.BuildingProperties) : -1;
            if (index < 0) elements.Add(new BuildingWarehouseItemElement(slot, 1, isNew));
            else elements[index] = elements[index] with { Amount = elements[index].Amount + 1, IsNew = elements[index].IsNew || isNew };
        }

        // Runs after the loop, since that still reads HasBeenViewed to tell what is new. The
        // elements keep their own IsNew for this showing.
        foreach (var slot in slots) slot.SetViewed();
        return elements;
    }

    /// <summary>
    /// Null stands for no particular tile, as a tap names none.
    /// </summary>
    private void OnItemClicked(BuildingWarehouseItemView view) => PlaceEvent?.Invoke(view.Element!.WarehouseSlot, null);

    private void OnSellClicked(BuildingWarehouseItemView view) => SellEvent?.Invoke(view.Element!.WarehouseSlot);

    private void OnItemBeginDrag(BuildingWarehouseItemView view, Pointer pointer)
    {
        _dragMode = ItemViewDragMode.Calculate;
        // Measures from where the finger went down, not from where the drag was first noticed.
        _dragStart = pointer.PressPosition;
    }

    private void OnItemDrag(BuildingWarehouseItemView view, Pointer pointer)
    {
        // Not an alternative to the lines below: once the mode is settled, the same event already
        // moves the list or the thing.
        if (_dragMode == ItemViewDragMode.Calculate) Decide(view, pointer);
        if (_dragMode == ItemViewDragMode.DragScrollRect) OnDrag(pointer);
        else if (_dragMode == ItemViewDragMode.DragItem) UpdateDragItem(view, pointer);
    }

    private void Decide(BuildingWarehouseItemView view, Pointer pointer)
    {
        var way = pointer.Position - _dragStart;
        // The vertical way is checked first and counts in both directions. A move of (30, 25)
        // lifts the thing, (30, 5) scrolls, and (10, 15) leaves the matter open until the next
        // event.
        if (Math.Abs(way.Y) > ElementViewDragThreshold)
        {
            _dragMode = ItemViewDragMode.DragItem;
            DraggableGridObject.Show(view.BuildingImage.Sprite!);
            view.BuildingImage.Node.SetActive(false);
        }
        else if (Math.Abs(way.X) > ElementViewDragThreshold)
        {
            _dragMode = ItemViewDragMode.DragScrollRect;
            // The scroll rect hasn't heard of this drag yet, so its beginning is passed on before
            // OnItemDrag sends the movement.
            OnBeginDrag(pointer);
        }
    }

    private void UpdateDragItem(BuildingWarehouseItemView view, Pointer pointer)
    {
        // UICamera must be set before anything is dragged, as it turns the screen position into
        // the place of the carried picture.
        DraggableGridObject.MoveTo(UICamera!.ScreenToWorld(pointer.Position));
        // As long as the finger is above the list, the player may think better of it.
        if (pointer.Current.IsInterface || Picker.WorldCamera is not { Alive: true } world) return;
        // Read before the event goes out, because a listener may change the list and with it the
        // view's element. EndDrag also comes first, so that later movements of the same finger
        // find the mode None and don't place the thing again.
        var slot = view.Element!.WarehouseSlot;
        EndDrag(view);
        PlaceEvent?.Invoke(slot, GridGeometry.ToIndex(new Vector3(world.ScreenToWorld(pointer.Position), 0f)));
    }

    private void OnItemEndDrag(BuildingWarehouseItemView view, Pointer pointer)
    {
        if (_dragMode == ItemViewDragMode.DragScrollRect) OnEndDrag(pointer);
        // Runs in every mode. If the finger lifts above the interface, the carried picture
        // vanishes and nothing is placed; after a placement it merely sets the same state once
        // more.
        EndDrag(view);
    }

    private void EndDrag(BuildingWarehouseItemView view)
    {
        DraggableGridObject.Hide();
        view.BuildingImage.Node.SetActive(true);
        _dragMode = ItemViewDragMode.None;
    }
}
