/*
 * Opens the shop and counts on its badge what is new or can be opened. Build puts the button
 * together, and Initialize supplies the game, on which both click and badge depend. Events of
 * buildings, habitat objects and chests lead to UpdateBadge, while a click looks at the current
 * tutorial step to choose where the shop opens.
 */
namespace Brambleholt.Ui;

/// <summary>The way to the shop. It counts what the player could have and hasn't seen.</summary>
public sealed class HUDShopButton : Component, IHUDButtonView
{
    private Game? _game;

    public required BadgeView HighlightedAmountBadge { get; init; }

    /// <summary>What isn't wanted after all flies back here.</summary>
    public required LandingPunch Landing { get; init; }

    /// <summary>What a tutorial's finger points at.</summary>
    public Box MaskTransform => Node.RequireBox();

    public static Node Build()
    {
        var button = Kit.SignButton("Shop", ButtonStyleType.HomeButton, "cart", 108f);
        var view = new HUDShopButton
        {
            HighlightedAmountBadge = Kit.Badge("New"),
            Landing = LandingPunch.AddTo(button.Node),
        };
        button.Node.Add(view);
        button.Node.Add(view.HighlightedAmountBadge.Node.At(TextAnchor.UpperRight));
        button.Clicked += view.OnShopClicked;
        return button.Node;
    }

    public void Initialize(Game game)
    {
        _game = game;
        game.BuildingsManager.ViewedShopBuildingHistoryChangedEvent += UpdateBadge;
        game.HabitatGridObjectsManager.ViewStatusChangedEvent += UpdateBadge;
        game.ChestManager.ChestOpenableChangedEvent += OnChestOpenableChanged;
        // The events tell only of changes, so what is there already is counted here.
        UpdateBadge();
    }

    /// <summary>Whoever is led here for something finds the shop open at its shelf.</summary>
    public void OnShopClicked() => _game!.PopupManager.RequestSinglePopup(_game.TutorialManager.Step?.Target switch
    {
        TutorialTarget.Offer { Building: { } building } => new ShopPopupRequest(building),
        TutorialTarget.Offer { GridObject: { } gridObject } => ShopPopupRequest.For(gridObject, requestOriginator: null),
        TutorialTarget.OnShelf => new ShopPopupRequest(ContentTab.Chests),
        _ => new ShopPopupRequest(),
    });

    protected override void OnDestroy()
    {
        // Without Initialize nothing was subscribed to.
        if (_game is null) return;
        _game.BuildingsManager.ViewedShopBuildingHistoryChangedEvent -= UpdateBadge;
        _game.HabitatGridObjectsManager.ViewStatusChangedEvent -= UpdateBadge;
        _game.ChestManager.ChestOpenableChangedEvent -= OnChestOpenableChanged;
    }

    /// <summary>
    /// The type doesn't matter, since the total of all chests is read again.
    /// </summary>
    private void OnChestOpenableChanged(ChestType type) => UpdateBadge();

    /// <summary>
    /// Added up afresh each time rather than counted on: 2 buildings, 1 animal, no habitat object
    /// and 3 chests give 6.
    /// </summary>
    private void UpdateBadge() => HighlightedAmountBadge.SetAmount(
        _game!.BuildingsManager.GetNewBuildingCount(BuildingType.AllBuildings)
        + _game.HabitatGridObjectsManager.NewAnimalsCount + _game.HabitatGridObjectsManager.NewHabitatObjectsCount + _game.ChestManager.TotalOpenableChests);
}
