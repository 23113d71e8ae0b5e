/*
 * Shows a price of several currencies and keeps it up to date while the button runs. Show stores
 * where the price comes from and who pays; from then on each change of that buyer's balance asks
 * for the price again and rebuilds the row. The subscription lasts only while the component is
 * enabled, and MayPay decides about each click with a price asked for at that moment.
 */
namespace Brambleholt.Ui;

/// <summary>A button for what costs several things at once, or nothing. What the player lacks is red.</summary>
public sealed class PricesButton : Component
{
    private readonly Node _prices = Kit.Row("Prices", 8f);
    private Func<Currencies>? _findPrice;
    private GameState? _buyer;
    private readonly SecondTap _question;
    private readonly FirstMoment _moment = new();

    public PricesButton(string name, string textKey, ButtonStyleType style = ButtonStyleType.RectangleRoundedGreen)
    {
        Action = Kit.Text(textKey, FontSize.Size22, TextStyleType.BrownSh, minSize: FontSize.Size18);
        Button = Kit.Button(name, style, new OMBText { Touchable = false });
        Button.Node.Preferring(280f, 96f);
        Button.Face!.Node.Add(_prices.Filling(14f, 8f, 14f, 38f));
        Button.Face.Node.Add(new Node("Action", Action).AlongTop(36f, 8f, 12f, 12f));
        Button.Node.Add(this);
        Button.Node.Add(_moment);
        _question = PriceButton.AddQuestion(Button, hasLabel: true);
        Button.MayClick = MayPay;
    }

    public OMBButton Button { get; }

    public OMBText Action { get; }

    /// <inheritdoc cref="CurrencyButton.OnlyLeadsOn"/>
    public bool OnlyLeadsOn { get; init; }

    /// <param name="findPrice">Asked again whenever the purse changes: cards that have come meanwhile are paid with in place of coins.</param>
    public void Show(Func<Currencies> findPrice, GameState buyer)
    {
        // Must come before the fields change, since it unsubscribes from the buyer still stored
        // there. So Show may be called repeatedly without a second subscription.
        StopWatching();
        (_findPrice, _buyer) = (findPrice, buyer);
        // A button that isn't running subscribes later, in OnEnable.
        if (IsRunning) buyer.BalanceChangedEvent += OnBalanceChanged;
        ShowPrice();
    }

    protected override void OnEnable()
    {
        if (_buyer is null) return;
        _buyer.BalanceChangedEvent += OnBalanceChanged;
        ShowPrice();
    }

    protected override void OnDisable() => StopWatching();

    private void StopWatching()
    {
        if (_buyer is not null) _buyer.BalanceChangedEvent -= OnBalanceChanged;
    }

    private void OnBalanceChanged(Currencies oldBalance, Currencies newBalance, FlyingCurrenciesData flyingCurrencies) => ShowPrice();

    /// <summary>
    /// A price that the buyer can't afford lets the click through without a question, so that the
    /// click's handler can deal with what is missing. Only an affordable price goes to the second
    /// tap, which is given its gold.
    /// </summary>
    private bool MayPay() => OnlyLeadsOn
        || _moment.IsOver && (_findPrice?.Invoke() is not { } price || !_buyer!.CanAfford(price) || _question.Allows(price.GetValue(CurrencyType.Gold)));

    private void ShowPrice()
    {
        var (price, buyer) = (_findPrice!(), _buyer!);
        // Copied first, because destroying a child changes the list that is walked.
        foreach (var old in _prices.Children.ToArray()) old.Destroy();
        for (var i = 0; i < price.KeyCount; i++)
            PriceButton.AddPrice(_prices, price[i], buyer, price.KeyCount > 2 ? 30f : 40f);
        _prices.SetActive(price.KeyCount > 0);
        // With nothing to pay the row is hidden and the action's strip grows from 36 to 72.
        Action.Node.AlongTop(price.KeyCount > 0 ? 36f : 72f, price.KeyCount > 0 ? 8f : 10f, 12f, 12f);
    }
}
