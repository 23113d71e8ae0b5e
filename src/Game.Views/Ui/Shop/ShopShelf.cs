namespace Brambleholt.Ui;

/// <summary>Everything of a tab that is for sale: what the player can have, then what comes with higher levels.</summary>
public abstract class ShopShelf<TView> : NewContentRecyclerScrollRect<GridObjectItemElement, TView> where TView : Component
{
    /// <summary>Whoever is back so soon is still shopping.</summary>
    private const double SecondsOfOrder = 300.0;

    private readonly Dictionary<ContentTab, Vector2> _positions = [];
    private readonly Dictionary<ContentTab, Arrangement> _arrangements = [];
    private Game? _game;
    private ContentTab _tab;

    /// <summary>How large it shows each.</summary>
    protected abstract Vector2 CardSize { get; }

    protected Game Game => _game!;

    public void Initialize(Game game) => _game = game;

    /// <summary>Begins where the player last left this tab, with everything in its place while he shops.</summary>
    public virtual void Show(ContentTabSettings settings, Building? requestOriginator)
    {
        _tab = settings.Tab;
        var maxLevel = Game.GameState.MaxLevel;
        // There are so many animals that those somebody asks for, or the park lacks, would be hard to find.
        var newestFirst = _tab == ContentTab.Animals;
        var places = _arrangements.GetValueOrDefault(_tab) is { } last && last.Level == Game.GameState.Level && Clock.UnscaledTime < last.LeftAt + SecondsOfOrder ? last.Places : null;
        GridObjectItemElement[] elements =
        [
            .. settings.CreateElements(Game, requestOriginator)
                .Where(element => element.UnlockLevel <= maxLevel)
                .OrderBy(element => places?.GetValueOrDefault(element.Properties))
                .ThenBy(element => element.IsLocked)
                .ThenBy(element => !element.IsWanted)
                .ThenBy(element => newestFirst && !element.IsLocked && element.HasViewedObject)
                .ThenBy(element => newestFirst && !element.IsLocked && element.ObjectsObtained > 0)
                .ThenBy(element => element.UnlockLevel)
                .ThenBy(element => Localization.Translate(element.TitleText), StringComparer.CurrentCulture),
        ];
        foreach (var element in elements) element.CardSize = CardSize;
        Initialize(elements);
        ScrollToNormalizedPosition(_positions.GetValueOrDefault(_tab, Beginning));
        Subscribe();
    }

    /// <summary>Whoever has been at a shelf needn't go through all of it: nothing there is news any more.</summary>
    public virtual void Hide()
    {
        _positions[_tab] = Place;
        _arrangements[_tab] = new Arrangement(Game.GameState.Level, Clock.UnscaledTime, (Elements ?? []).Select(static (element, place) => (element.Properties, place)).ToDictionary());
        Unsubscribe();
        foreach (var element in Elements ?? [])
            if (!element.IsLocked) element.RememberViewed();
        Deinitialize();
    }

    protected override bool IsNewContent(GridObjectItemElement element) => !element.HasViewedObject;

    protected override void SetElementSeen(GridObjectItemElement element) => element.RememberViewed();

    private sealed record Arrangement(int Level, double LeftAt, Dictionary<IHaveUnlockLevels, int> Places);

    protected void TellLevel(GridObjectItemElement element) =>
        Game.PopupManager.RequestInActiveSequence(GenericPopupRequest.LockedUntilLevelPopup(element.TitleText, element.Picture, element.UnlockLevel, Game.PopupManager, element.Story));
}
