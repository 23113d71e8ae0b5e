/*
 * Fills a scrolling list with a card for each part and opens the popup that belongs to a tap.
 * Initialize with the game has to come before Show, which makes new elements, restores the scroll
 * position and subscribes. Hide remembers the position and takes all that down again.
 */
namespace Brambleholt.Ui;

/// <summary>All parts there are, the rarest first.</summary>
public sealed class PartsCollectionRecyclerScrollRect : NewContentRecyclerScrollRect<PartsCollectionItemElement, PartsCollectionItemView>
{
    private static readonly Vector2 FocusElementOffset = new(0f, 60f);

    private Game? _game;
    /// <summary>
    /// Null until the first Hide, so the first Show starts at the beginning.
    /// </summary>
    private Vector2? _storedPosition;

    public void Initialize(Game game) => _game = game;

    public void Show(Rarity? focusRarity)
    {
        // The last sort weighs most. It is stable, so parts of equal rarity keep the name order of
        // the sort before it.
        Initialize(_game!.PartsManager.Entities.Select(part => new PartsCollectionItemElement(part))
            .OrderBy(element => element.LocalizedName)
            .OrderByDescending(element => element.Part.Properties.Rarity));
        ScrollToNormalizedPosition(_storedPosition ?? Beginning);
        // A part the player has none of is passed over. If no part fits, the restored position
        // stays.
        if (focusRarity is { } rarity && Elements!.FirstOrDefault(element => element.Part.Properties.Rarity == rarity && element.Part.Balance.Value > 0) is { } focus)
            ScrollToElement(focus, FocusElementOffset);
        Subscribe();
    }

    public void Hide()
    {
        // Without a list on show there is no place worth storing, and the earlier one is kept.
        if (!IsInitialized) return;
        _storedPosition = Place;
        Unsubscribe();
        Deinitialize();
    }

    protected override bool IsNewContent(PartsCollectionItemElement element) => element.Part.IsNew;

    protected override void SetElementSeen(PartsCollectionItemElement element) => element.Part.SetViewed();

    protected override void InitializeElementView(PartsCollectionItemView view, PartsCollectionItemElement element)
    {
        view.FrameClickedEvent += OnFrameClicked;
        view.ConvertClickedEvent += OnConvertClicked;
        view.Initialize(element);
        base.InitializeElementView(view, element);
    }

    protected override void DeinitializeElementView(PartsCollectionItemView view)
    {
        // Mirrors InitializeElementView; a handler left behind on a reused view would answer one
        // tap twice.
        view.FrameClickedEvent -= OnFrameClicked;
        view.ConvertClickedEvent -= OnConvertClicked;
        view.Deinitialize();
        base.DeinitializeElementView(view);
    }

    private void OnFrameClicked(Part part) => _game!.PopupManager.RequestInActiveSequence(new GridObjectInformationPopupRequest(part.Properties.BuildingProperties));

    private void OnConvertClicked(Part part) => _game!.PopupManager.RequestInActiveSequence(new ConvertEntityCurrencyPopupRequest(part));
}
