/*
 * Lists the buildings of one type in the shop, remembers how far each type was scrolled, and can
 * point out a single building. Initialize must hand over the game before Show, which builds the
 * elements, restores the position and subscribes; Hide undoes this and stores the position. At
 * most one view is highlighted at a time, and a drag, another search with a match or Hide takes
 * the highlight away.
 */
namespace Brambleholt.Ui;

/// <summary>Everything of some kinds that is for sale: what the player can have, then what comes with higher levels.</summary>
public sealed class BuildingsRecyclerScrollRect : NewContentRecyclerScrollRect<BuildingItemElement, GridObjectItemView>
{
    private static readonly Vector2 FocusOffset = new(60f, 0f);

    /// <summary>
    /// Lives as long as the list, not just while it is shown. A type that was never hidden has no
    /// entry and starts at the zero vector.
    /// </summary>
    private readonly Dictionary<BuildingType, Vector2> _positions = [];
    private Game? _game;
    private BuildingType _buildingType;
    private GridObjectItemView? _highlightedView;

    public void Initialize(Game game) => _game = game;

    /// <summary>Begins where the player last left this kind.</summary>
    public void Show(BuildingType buildingType)
    {
        _buildingType = buildingType;
        Initialize(GetFilteredBuildings());
        // Only works on the elements that the line before has set up, so the order matters.
        ScrollToNormalizedPosition(_positions.GetValueOrDefault(buildingType));
        Subscribe();
    }

    public void Hide()
    {
        TryDeselectHighlightObject();
        // Must run before Deinitialize, while the position still belongs to the shown elements,
        // and before another Show replaces _buildingType.
        _positions[_buildingType] = NormalizedPosition;
        Unsubscribe();
        Deinitialize();
    }

    public GridObjectItemView? TryScrollToBuilding(Func<BuildingProperties, bool> predicate)
    {
        // Without elements or a match, the scroll position and any earlier highlight stay as they
        // are.
        if (Elements?.FirstOrDefault(element => predicate(element.BuildingProperties)) is not { } element) return null;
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

    protected override bool IsNewContent(BuildingItemElement element) => !element.HasViewedObject;

    protected override void SetElementSeen(BuildingItemElement element) => _game!.BuildingsManager.AddViewedShopBuilding(element.BuildingProperties);

    protected override void InitializeElementView(GridObjectItemView view, BuildingItemElement element)
    {
        // Paired with the removal in DeinitializeElementView. Views are used again for other
        // elements, and a handler left behind would make one tap ask for several popups.
        view.LockedItemClickedEvent += OnLockedItemClicked;
        view.Initialize(element);
        base.InitializeElementView(view, element);
    }

    protected override void DeinitializeElementView(GridObjectItemView view)
    {
        view.LockedItemClickedEvent -= OnLockedItemClicked;
        base.DeinitializeElementView(view);
    }

    private void OnLockedItemClicked(GridObjectItemElement element) => _game!.PopupManager.RequestInActiveSequence(
        GenericPopupRequest.LockedUntilLevelPopup(element.TitleText, element.Picture, element.UnlockLevel ?? 0));

    /// <summary>
    /// Unlocked buildings come first, then locked ones, each group by unlock level and then by
    /// translated name. Unlocked buildings of levels 4 and 2 and a locked one of level 7 are listed
    /// as 2, 4, 7; one that starts above MaxLevel is left out. Only locked elements carry an unlock
    /// level.
    /// </summary>
    private BuildingItemElement[] GetFilteredBuildings()
    {
        var (level, maxLevel) = (_game!.GameState.Level, _game.GameState.MaxLevel);
        return
        [
            .. _game.Properties.BuildingPropertiesList.GetBuildings(GridObjectAvailability.Shop, _buildingType)
                .Where(building => building.FirstUnlockLevel <= maxLevel)
                .Select(building => (Building: building, IsLocked: !building.IsUnlocked(level)))
                .OrderBy(entry => entry.IsLocked)
                .ThenBy(entry => entry.Building.FirstUnlockLevel)
                .ThenBy(entry => Localization.Translate(entry.Building.LocalizedName), StringComparer.CurrentCulture)
                .Select(entry => new BuildingItemElement(entry.Building, _game, entry.IsLocked, entry.IsLocked ? entry.Building.FirstUnlockLevel : null)),
        ];
    }
}
