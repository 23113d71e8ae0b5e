using System.Globalization;

namespace Brambleholt.Ui;

/// <summary>Buys a product: says its price, and what it would be otherwise. Points have their picture, money its words.</summary>
public sealed class ProductButton : Component
{
    private Game? _game;
    private Action<Purchase>? _collected;
    private StoreProduct? _product;
    private IAPWatcher? _watcher;

    public required CurrencyButton Price { get; init; }

    public OMBButton Button => Price.Button;

    /// <summary>What the same costs otherwise, crossed out; there only when that is more.</summary>
    public required Node OldPrice { get; init; }

    public required OMBText OldPriceText { get; init; }

    /// <summary>Height is for the price alone; the old one stands above it.</summary>
    /// <param name="label">What it brings, above the price.</param>
    public static ProductButton Build(string name = "Buy", OMBText? label = null)
    {
        var price = PriceButton.Build(name, label);
        var old = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        var line = new Node("Line", new Picture { Color = Color.Hex("D8402E"), Touchable = false }).Filling(-4f, 16f, -4f, 17f);
        var oldPrice = new Node("OldPrice", old) { line }.Sized(52f, 36f).At(TextAnchor.UpperCenter, 0f, 35f);
        var button = new ProductButton { Price = price, OldPrice = oldPrice, OldPriceText = old };
        price.Button.Clicked += button.OnClicked;
        price.Button.Node.Add(button);
        price.Button.Node.Add(oldPrice);
        return button;
    }

    /// <summary>Until the store is ready there is nothing to buy; then the button tells the price by itself.</summary>
    /// <param name="findComparison">The same at another price.</param>
    public void Show(Game game, Func<StoreProduct?> find, Func<StoreProduct?>? findComparison = null, Action<Purchase>? collected = null)
    {
        _watcher?.Disable();
        (_game, _collected) = (game, collected);
        _watcher = new IAPWatcher(game.IAPStore, find, findComparison);
        _watcher.IAPsChangedEvent += Present;
        Present(_watcher.IAP, _watcher.OldPriceIAP);
        if (IsRunning) _watcher.Enable();
    }

    /// <summary>How much more there is than in the comparison.</summary>
    public static ILocalizedString GetPercentage(decimal ratio) =>
        Localization.Integer((long)Math.Floor(ratio * 100m), NumberFormatting.PlusPercentage);

    protected override void OnEnable() => _watcher?.Enable();

    protected override void OnDisable() => _watcher?.Disable();

    private void Present(StoreProduct? product, StoreProduct? comparison)
    {
        _product = product;
        OldPrice.SetActive(product is not null && comparison is not null && comparison.CurrencyCode == product.CurrencyCode && comparison.Price > product.Price);
        OldPriceText.LocalizedString = comparison?.PriceText;
        Price.SetInteractable(product is not null);
        if (product is null)
        {
            ShowWords(Localization.Key("social_loading"));
        }
        else if (product.Points.IsValid)
        {
            Price.CurrencyIconImage.Node.SetActive(true);
            Price.Initialize(product.Points, buttonStyleType: ButtonStyleType.RectangleRoundedGreen);
            Price.Watch(_game!.GameState);
        }
        else
        {
            ShowWords(product.PriceText);
        }
    }

    private void ShowWords(ILocalizedString words)
    {
        Price.CurrencyIconImage.Node.SetActive(false);
        Price.LocalizedAmountText.LocalizedString = words;
        Price.Button.SetInteractableStyle(ButtonStyleType.RectangleRoundedGreen);
    }

    private void OnClicked()
    {
        if (_product is null) return;
        var collected = _collected;
        AudioManager.PlayClip(_product.Points.IsValid && _game!.GameState.CanAfford(_product.Points) ? Clip.Stamp : Clip.Click);
        _game!.PurchaseHandler.InitiatePurchase(_product, purchase =>
        {
            AudioManager.PlayClip(Clip.IAPCompleted);
            collected?.Invoke(purchase);
        });
    }
}
