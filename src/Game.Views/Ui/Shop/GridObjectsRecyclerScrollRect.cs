/*
 * Lays out a tab's elements as large reused cards, in as many rows as fit the height, and
 * remembers the one card that is highlighted. TryScrollToObject sets the highlight; a drag, hiding
 * the list or an arrow of GridObjectsContentView clears it. Since a card can pass to another
 * element, FindView and Refresh look up the card of an element anew at each call.
 */
namespace Brambleholt.Ui;

/// <summary>A tab's things as large cards, each with its price.</summary>
public sealed class GridObjectsRecyclerScrollRect : ShopShelf<GridObjectItemView>
{
    private static readonly Vector2 FocusOffset = new(60f, 0f);

    private GridObjectItemView? _highlightedView;

    protected override Vector2 CardSize => GridObjectItemView.CardSize;

    public override void Hide()
    {
        TryDeselectHighlightObject();
        base.Hide();
    }

    public GridObjectItemView? TryScrollToObject(Func<GridObjectItemElement, bool> predicate)
    {
        // Without a match the earlier highlight stays; with one it is cleared before the new card
        // is marked, so two cards are not lit together.
        if (Elements?.FirstOrDefault(predicate) is not { } element) return null;
        TryDeselectHighlightObject();
        _highlightedView = ScrollToElement(element, FocusOffset);
        _highlightedView?.SetHighlight(true);
        return _highlightedView;
    }

    /// <summary>The card that shows it now: cards are passed on while the list moves.</summary>
    public GridObjectItemView? FindView(IHaveUnlockLevels kind)
    {
        // While Elements is null the comparison is false, and the result is null. A card counts
        // only if its purchase button lies within the visible window.
        for (var i = 0; i < Elements?.Count; i++)
            if (Elements[i].Properties == kind && TryGetElementView(Elements[i], out var view) && View.Contains(view.PurchaseButtonMaskTransform)) return view;
        return null;
    }

    /// <summary>The same cards, as things are now.</summary>
    public void Refresh()
    {
        // Calls the card's own Initialize, not InitializeElementView, which would subscribe
        // TellLevel a second time.
        foreach (var element in Elements ?? [])
            if (TryGetElementView(element, out var view)) view.Initialize(element);
    }

    public void TryDeselectHighlightObject()
    {
        _highlightedView?.SetHighlight(false);
        _highlightedView = null;
    }

    public override void OnBeginDrag(Pointer pointer)
    {
        TryDeselectHighlightObject();
        base.OnBeginDrag(pointer);
    }

    /// <summary>A high window has room for more than one row.</summary>
    protected override void OnBoxChanged()
    {
        var gap = Layout.Spacing.Y;
        // The last row needs no gap after it, hence the extra gap in the sum. With a gap of 28 and
        // cards 300 high, a height of 628 gives 656 / 328 = 2 rows, and 627 still gives 1. A very
        // low window keeps one row.
        var rows = Math.Max(1, (int)((View.Rect.Height + gap) / (GridObjectItemView.CardSize.Y + gap)));
        if (rows != Layout.Cells) Layout = Layout with { Cells = rows };
        base.OnBoxChanged();
    }

    protected override void InitializeElementView(GridObjectItemView view, GridObjectItemElement element)
    {
        // Taken back in DeinitializeElementView; a reused card would otherwise report a single tap
        // several times.
        view.LockedItemClickedEvent += TellLevel;
        view.PurchaseButton.Watch(Game.GameState);
        view.Initialize(element);
        base.InitializeElementView(view, element);
    }

    protected override void DeinitializeElementView(GridObjectItemView view)
    {
        view.LockedItemClickedEvent -= TellLevel;
        base.DeinitializeElementView(view);
    }
}
