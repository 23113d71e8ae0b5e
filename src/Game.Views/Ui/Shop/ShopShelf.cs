namespace Brambleholt.Ui;

/// <summary>Everything of a tab that is for sale: what the player can have, then what comes with higher levels.</summary>
public abstract class ShopShelf<TView> : NewContentRecyclerScrollRect<GridObjectItemElement, TView> where TView : Component
{
    private readonly Dictionary<ContentTab, Arrangement> _arrangements = [];
    private Game? _game;
    private ContentTab _tab;
    private Building? _requestOriginator;

    /// <summary>How large it shows each.</summary>
    protected abstract Vector2 CardSize { get; }

    protected Game Game => _game!;

    public void Initialize(Game game) => _game = game;

    /// <summary>Begins where the player last left this tab, with everything in its place until a level or a new wish brings something to the front.</summary>
    public virtual void Show(ContentTabSettings settings, Building? requestOriginator)
    {
        (_tab, _requestOriginator) = (settings.Tab, requestOriginator);
        var maxLevel = Game.GameState.MaxLevel;
        // There are so many animals that the newest would be hard to find. What was looked at or bought doesn't count: nobody who comes back
        // should have to search.
        var newestFirst = _tab == ContentTab.Animals;
        var last = _arrangements.GetValueOrDefault(_tab);
        GridObjectItemElement[] all = [.. settings.CreateElements(Game, requestOriginator).Where(element => element.UnlockLevel <= maxLevel)];
        if (last?.Level != Game.GameState.Level || last.RequestOriginator != requestOriginator || !last.Wanted.SetEquals(FindWanted(all))) last = null;
        GridObjectItemElement[] elements =
        [
            .. all.AsEnumerable()
                .OrderBy(element => last?.Places.GetValueOrDefault(element.Properties))
                .ThenBy(element => element.IsLocked)
                .ThenBy(element => !element.SuitsOriginator)
                .ThenBy(element => !element.IsWanted)
                .ThenBy(element => newestFirst && !element.IsLocked ? -element.UnlockLevel : element.UnlockLevel)
                .ThenBy(element => Localization.Translate(element.TitleText), StringComparer.CurrentCulture),
        ];
        foreach (var element in elements) element.CardSize = CardSize;
        Initialize(elements);
        ScrollToNormalizedPosition(last?.ScrolledTo ?? Beginning);
        Subscribe();
    }

    /// <summary>Whoever has been at a shelf needn't go through all of it: nothing there is news any more.</summary>
    public virtual void Hide()
    {
        var places = (Elements ?? []).Select(static (element, place) => (element.Properties, place)).ToDictionary();
        _arrangements[_tab] = new Arrangement(places, Place, Game.GameState.Level, _requestOriginator, [.. FindWanted(Elements ?? [])]);
        Unsubscribe();
        foreach (var element in Elements ?? [])
            if (!element.IsLocked) element.RememberViewed();
        Deinitialize();
    }

    protected override bool IsNewContent(GridObjectItemElement element) => element.IsNews;

    protected override void SetElementSeen(GridObjectItemElement element) => element.RememberViewed();

    protected void TellLevel(GridObjectItemElement element) =>
        Game.PopupManager.RequestInActiveSequence(
            GenericPopupRequest.LockedUntilLevelPopup(
                element.TitleText, element.Picture, element.UnlockLevel, Game.PopupManager, element.Story));

    private static IEnumerable<IHaveUnlockLevels> FindWanted(IEnumerable<GridObjectItemElement> elements) =>
        elements.Where(static element => element.IsWanted).Select(static element => element.Properties);

    /// <summary>How a tab was left, and for whom something was looked for there.</summary>
    private sealed record Arrangement(Dictionary<IHaveUnlockLevels, int> Places, Vector2 ScrolledTo, int Level, Building? RequestOriginator, HashSet<IHaveUnlockLevels> Wanted);
}
