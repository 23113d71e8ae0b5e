namespace Brambleholt.Ui;

/// <summary>Everything of a tab that is for sale: what the player can have, then what comes with higher levels.</summary>
public sealed class GridObjectsRecyclerScrollRect : NewContentRecyclerScrollRect<GridObjectItemElement, GridObjectItemView>
{
    private static readonly Vector2 FocusOffset = new(60f, 0f);

    private readonly Dictionary<ContentTab, Vector2> _positions = [];
    private Game? _game;
    private ContentTab _tab;
    private GridObjectItemView? _highlightedView;

    public void Initialize(Game game) => _game = game;

    /// <summary>Begins where the player last left this tab.</summary>
    public void Show(ContentTabSettings settings, Building? requestOriginator)
    {
        _tab = settings.Tab;
        var maxLevel = _game!.GameState.MaxLevel;
        // There are so many animals that those the park lacks would be hard to find.
        var newestFirst = _tab == ContentTab.Animals;
        Initialize(
        [
            .. settings.CreateElements(_game, requestOriginator)
                .Where(element => element.UnlockLevel <= maxLevel)
                .OrderBy(element => element.IsLocked)
                .ThenBy(element => newestFirst && !element.IsLocked && element.HasViewedObject)
                .ThenBy(element => newestFirst && !element.IsLocked && element.ObjectsObtained > 0)
                .ThenBy(element => element.UnlockLevel)
                .ThenBy(element => Localization.Translate(element.TitleText), StringComparer.CurrentCulture),
        ]);
        ScrollToNormalizedPosition(_positions.GetValueOrDefault(_tab, Beginning));
        Subscribe();
    }

    /// <summary>Whoever has been at a shelf needn't go through all of it: nothing there is news any more.</summary>
    public void Hide()
    {
        TryDeselectHighlightObject();
        _positions[_tab] = Place;
        Unsubscribe();
        foreach (var element in Elements ?? [])
            if (!element.IsLocked) element.RememberViewed();
        Deinitialize();
    }

    public GridObjectItemView? TryScrollToObject(Func<GridObjectItemElement, bool> predicate)
    {
        if (Elements?.FirstOrDefault(predicate) is not { } element) return null;
        TryDeselectHighlightObject();
        _highlightedView = ScrollToElement(element, FocusOffset);
        _highlightedView?.SetHighlight(true);
        return _highlightedView;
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
        var rows = Math.Max(1, (int)((View.Rect.Height + gap) / (GridObjectItemView.CardSize.Y + gap)));
        if (rows != Layout.Cells) Layout = Layout with { Cells = rows };
        base.OnBoxChanged();
    }

    protected override bool IsNewContent(GridObjectItemElement element) => !element.HasViewedObject;

    protected override void SetElementSeen(GridObjectItemElement element) => element.RememberViewed();

    protected override void InitializeElementView(GridObjectItemView view, GridObjectItemElement element)
    {
        view.LockedItemClickedEvent += OnLockedItemClicked;
        view.PurchaseButton.Watch(_game!.GameState);
        view.Initialize(element);
        base.InitializeElementView(view, element);
    }

    protected override void DeinitializeElementView(GridObjectItemView view)
    {
        view.LockedItemClickedEvent -= OnLockedItemClicked;
        base.DeinitializeElementView(view);
    }

    private void OnLockedItemClicked(GridObjectItemElement element) =>
        _game!.PopupManager.RequestInActiveSequence(GenericPopupRequest.LockedUntilLevelPopup(element.TitleText, element.Picture, element.UnlockLevel, _game.PopupManager));
}
