namespace Brambleholt.Ui;

/// <summary>A button that says what it costs, in the colour of what is spent.</summary>
public sealed class CurrencyButton : Component
{
    public const float IconSize = 44f;
    private const float MoreIconSize = 32f;
    private const double SecondsBetweenLooks = 0.25;

    /// <summary>Three prices need the room for their numbers.</summary>
    private const float CrowdedIconSize = 26f;

    private readonly List<(Currency Price, OMBText Amount)> _morePrices = [];
    private GameState? _buyer;
    private DiscountableCurrency? _price;
    private bool _isTooDear;
    private Func<DiscountableCurrency?>? _findPrice;
    private Action? _isOver;
    private double _nextLook;

    public required OMBButton Button { get; init; }

    public required Picture CurrencyIconImage { get; init; }

    public required OMBText LocalizedAmountText { get; init; }

    /// <summary>There only when it costs something.</summary>
    public IReadOnlyList<Node> CurrencyObjects { get; init; } = [];

    public Node? FreeObject { get; init; }

    /// <summary>How much is taken off, while something is.</summary>
    public OMBText? DiscountText { get; init; }

    /// <summary>What it costs besides.</summary>
    public required Node MorePrices { get; init; }

    public required SecondTap Question { get; init; }

    public required FirstMoment FirstMoment { get; init; }

    /// <summary>It only shows the way: what it names is paid elsewhere.</summary>
    public bool OnlyLeadsOn { get; set; }

    /// <summary>What it costs now.</summary>
    public Currency Currency { get; private set; }

    /// <summary>What he can't pay is red, for as long as he can't.</summary>
    public void Watch(GameState buyer)
    {
        if (_buyer == buyer) return;
        StopWatching();
        _buyer = buyer;
        if (!IsRunning) return;
        buyer.BalanceChangedEvent += OnBalanceChanged;
        ShowWhetherTooDear();
    }

    public void Initialize(DiscountableCurrency price, bool isInteractable = true, ButtonStyleType? buttonStyleType = null)
    {
        _findPrice = null;
        Follow(price);
        var currency = price.OriginalCurrency;
        var type = currency.ToCurrencyType();
        CurrencyIconImage.Sprite = CurrencySpriteAssetCollection.GetCurrencySprite(type);
        SetInteractable(isInteractable);
        Button.SetInteractableStyle(buttonStyleType ?? type switch
        {
            CurrencyType.Gold => ButtonStyleType.RectangleRoundedGold,
            CurrencyType.ResearchToken => ButtonStyleType.RectangleRoundedGreen,
            _ => ButtonStyleType.RectangleRoundedBlue,
        });
        foreach (var node in CurrencyObjects) node.SetActive(currency.Value != 0L);
        FreeObject?.SetActive(currency.Value == 0L);
        ShowPrice();
    }

    /// <summary>
    /// Sells what may pass or change its price while somebody looks at it. It is asked for again and again, and at each tap: nobody pays
    /// for what brings nothing any more, or more than he reads.
    /// </summary>
    /// <param name="findPrice">In the same currency each time; null once there is nothing left to buy.</param>
    /// <param name="isOver">What happens then, as soon as the player is back at this window; otherwise the button goes.</param>
    public void Sell(Func<DiscountableCurrency?> findPrice, Action? isOver = null, ButtonStyleType? buttonStyleType = null)
    {
        if (findPrice() is { } price) Initialize(price, buttonStyleType: buttonStyleType);
        (_findPrice, _isOver) = (findPrice, isOver ?? (() => Button.Node.SetActive(false)));
    }

    /// <summary>For what costs several things at once.</summary>
    public void ShowMorePrices(IReadOnlyList<Currency> prices)
    {
        foreach (var old in MorePrices.Children.ToArray()) old.Destroy();
        _morePrices.Clear();
        MorePrices.SetActive(prices.Count > 0);
        var (first, more) = prices.Count > 1 ? (CrowdedIconSize, CrowdedIconSize) : (IconSize, MoreIconSize);
        CurrencyIconImage.Node.Fixed(first, first);
        foreach (var price in prices) _morePrices.Add((price, PriceButton.AddPrice(MorePrices, price, _buyer, more)));
    }

    public void SetInteractable(bool isInteractable) => Button.Interactable = isInteractable;

    protected override void OnCreate() => Button.MayClick = MayPay;

    protected override void OnEnable()
    {
        if (_buyer is not null) _buyer.BalanceChangedEvent += OnBalanceChanged;
        if (_price is null) return;
        _price.DiscountChangedEvent += ShowPrice;
        ShowPrice();
    }

    protected override void OnDisable()
    {
        StopWatching();
        if (_price is not null) _price.DiscountChangedEvent -= ShowPrice;
    }

    protected override void OnFrame()
    {
        if (_findPrice is null || Clock.UnscaledTime < _nextLook) return;
        _nextLook = Clock.UnscaledTime + SecondsBetweenLooks;
        if (Node.GetAbove<BasePopup>() is not { IsInFocus: false }) IsSoldAsShown();
    }

    private bool IsSoldAsShown()
    {
        if (_findPrice is null) return true;
        if (_findPrice() is { } price)
        {
            var shown = Currency.Value;
            if (price.DiscountedCurrency.Value == shown) return true;
            Follow(price);
            ShowPrice();
            return Currency.Value < shown;
        }

        var isOver = _isOver;
        (_findPrice, _isOver) = (null, null);
        isOver!();
        return false;
    }

    /// <summary>Whoever can't pay isn't asked, but hears what is missing.</summary>
    private bool MayPay() =>
        IsSoldAsShown() && (OnlyLeadsOn
        || FirstMoment.IsOver
            && (!Currency.IsValid || Currency.ToCurrencyType() is not (CurrencyType.Gold or CurrencyType.WildlifeToken) || _buyer?.CanAfford(Currency) == false || Question.Allows(Currency.Value)));

    private void Follow(DiscountableCurrency price)
    {
        if (IsRunning && _price is not null) _price.DiscountChangedEvent -= ShowPrice;
        _price = price;
        if (IsRunning) price.DiscountChangedEvent += ShowPrice;
    }

    private void ShowPrice()
    {
        Currency = _price!.DiscountedCurrency;
        LocalizedAmountText.LocalizedString = Localization.Integer(Currency.Value);
        if (DiscountText is not null)
        {
            DiscountText.Node.Parent!.SetActive(_price.HasDiscount);
            if (_price.HasDiscount)
            {
                DiscountText.LocalizedString = Localization.Format(
                    Localization.Key("minus_percentage"), Localization.Integer((long)MathF.Round(_price.DiscountPercentage * 100f)));
            }
        }

        ShowWhetherTooDear();
    }

    private void StopWatching()
    {
        if (_buyer is not null) _buyer.BalanceChangedEvent -= OnBalanceChanged;
    }

    private void OnBalanceChanged(Currencies oldBalance, Currencies newBalance, FlyingCurrenciesData flyingCurrencies) => ShowWhetherTooDear();

    private void ShowWhetherTooDear()
    {
        if (_buyer is null) return;
        foreach (var (price, amount) in _morePrices) amount.ApplyStyle(PriceButton.GetStyle(price, _buyer));
        if (!Currency.IsValid) return;
        var isTooDear = !_buyer.CanAfford(Currency);
        if (isTooDear) LocalizedAmountText.ApplyStyle(TextStyleType.RedShSt);
        else if (_isTooDear) Button.ApplySettings();
        _isTooDear = isTooDear;
    }
}

public sealed class CurrencyIconView : Component
{
    public required Picture Icon { get; init; }

    public void Initialize(Currency currency) => Initialize(currency.ToCurrencyType());

    public void Initialize(CurrencyType currencyType) => Icon.Sprite = CurrencySpriteAssetCollection.GetCurrencySprite(currencyType);
}
