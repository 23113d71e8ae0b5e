/*
 * Shows a grid of things with their balances, and beside it a panel that explains the selected
 * one. Initialize builds one tile for each type in the game's EntranceInventory; Show then reads
 * the balances and selects the first tile. The name of a tile's node carries its currency type:
 * BuildItem writes it and Show reads it back. The balances aren't watched, so the tiles are as
 * fresh as the last Show.
 */
namespace Brambleholt.Ui;

/// <summary>Everything that the player has and the display doesn't show. A tap tells what it is good for.</summary>
public sealed class InventoryPage : Component
{
    /// <summary>
    /// Four cells of 116 and three gaps of 12 make 500; with the gap of 24 and the panel of 250 the
    /// page is 774 wide, just within the 776 that the window gives its pages.
    /// </summary>
    private const int Columns = 4;

    /// <summary>
    /// Null until Initialize; Show and Select both need it.
    /// </summary>
    private GameState? _gameState;

    public required Node Items { get; init; }

    public required Picture SelectedIcon { get; init; }

    public required OMBText SelectedNameText { get; init; }

    public required OMBText SelectedAmountText { get; init; }

    public required OMBText SelectedDescriptionText { get; init; }

    public static InventoryPage Build()
    {
        var page = new InventoryPage
        {
            Items = new Node("Items", new FlowGridLayoutGroup
            {
                CellSize = new Vector2(116f, 116f),
                Spacing = new Vector2(12f, 12f),
                ConstraintCount = Columns,
                ChildAlignment = TextAnchor.UpperCenter,
            }),
            SelectedIcon = Kit.Icon(),
            SelectedNameText = Kit.Text(FontSize.Size30, TextStyleType.BordeauxSh, minSize: FontSize.Size18),
            SelectedAmountText = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18),
            SelectedDescriptionText = Kit.Text(FontSize.Size22, TextStyleType.BrownLightDefault, minSize: FontSize.Size18),
        };
        // The node needn't be kept: the page is one of its components, and the window reaches it
        // through the page's Node.
        _ = new Node("Inventory", page, new CultureHorizontalLayoutGroup { Spacing = 24f, ChildAlignment = TextAnchor.MiddleCenter })
        {
            page.Items,
            new Node("Selected", Kit.Panel("card/plain"))
            {
                new Node("Icon", page.SelectedIcon).Sized(104f, 104f).At(TextAnchor.UpperCenter, 0f, -16f),
                new Node("Name", page.SelectedNameText).AlongTop(40f, 124f, 12f, 12f),
                new Node("Amount", page.SelectedAmountText).AlongTop(30f, 164f, 12f, 12f),
                new Node("Text", page.SelectedDescriptionText).Filling(16f, 12f, 16f, 196f),
            }.Fixed(250f, 290f),
        };
        return page;
    }

    public void Initialize(Game game)
    {
        _gameState = game.GameState;
        // Tiles are added without removing earlier ones, so a second call would show each type
        // twice.
        foreach (var type in game.Properties.EntranceInventory) Items.Add(BuildItem(type));
    }

    public void Show()
    {
        // Each child must be a tile from BuildItem: it needs a CurrencyView, and a name that
        // GetBalance understands. Anything else added to Items would break this loop.
        foreach (var item in Items.Children) item.Get<CurrencyView>()!.SetAmount(_gameState!.GetBalance(item.Name));
        // An earlier selection isn't kept. With no tiles at all, the panel stays as it was.
        if (Items.Children.Count > 0) Select(Items.Children[0].Name.ToCurrencyType());
    }

    private Node BuildItem(CurrencyType type)
    {
        var (touch, amount) = (new Button(), Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18));
        var view = new CurrencyView { Icon = Kit.Icon(), AmountText = amount };
        // The zero only stands until Show puts the balance in.
        view.Initialize(type, 0);
        touch.Clicked += () => Select(type);
        return new Node(type.ToCurrencyString(), Kit.Panel("card/plain"), touch, view)
        {
            new Node("Icon", view.Icon).Sized(70f, 66f).At(TextAnchor.UpperCenter, 0f, -8f),
            new Node("Amount", amount).AlongBottom(36f, 7f, 4f, 4f),
        };
    }

    private void Select(CurrencyType type)
    {
        SelectedIcon.Sprite = CurrencySpriteAssetCollection.GetCurrencySprite(type);
        SelectedNameText.LocalizedString = type.ToLocalization(Localization.Many).ToCapital();
        // Reads the balance at the tap, so this number can be newer than the one on the tile.
        SelectedAmountText.LocalizedString = Localization.Format(Localization.Key("in_storage"), Localization.Integer(_gameState!.GetBalance(type)));
        SelectedDescriptionText.LocalizedString = type.ToLocalizedTooltipString();
    }
}
