/*
 * Trades an entity currency, such as cards or parts, for its convertible currency and back. The
 * state is the direction, the chosen amount and the largest amount possible. UpdateConversion
 * recomputes the limit after an opening, a turn of direction or any change of balance, and then
 * calls UpdateAmount, which redraws both sides and the buttons; plus and minus need only
 * ChangeAmount. OnConfirmClicked hands the trade to the entity, and the balance event brings the
 * display up to date.
 */
namespace Brambleholt.Ui;

public sealed class ConvertEntityCurrencyPopup : Popup<ConvertEntityCurrencyPopupRequest>
{
    private bool _isBuying;
    /// <summary>
    /// Kept between Math.Min(1, _largestAmount) and _largestAmount: at least 1 where a trade is
    /// possible, and 0 where none is.
    /// </summary>
    private long _amount;
    private long _largestAmount;

    public ConvertEntityCurrencyPopup() : base(new PopupShell("ConvertEntityCurrencyPopup", 820f, 0f))
    {
        MinusButton.Node.Add(new HoldToRepeat(() => ChangeAmount(-1)));
        PlusButton.Node.Add(new HoldToRepeat(() => ChangeAmount(1)));
        Shell.FitHeight(
            16f,
            new Node("Description", DescriptionText),
            Kit.Row("Owned", 12f, Preview.Node, new Node("Amount", OwnedText)),
            Kit.Row("Trade", 16f, From.Node, ToggleButton.Node.Fixed(72f, 72f), To.Node),
            Kit.ButtonRow(MinusButton.Node.Fixed(72f, 72f), ConfirmButton.Node, PlusButton.Node.Fixed(72f, 72f)));
        Shell.AddPurse();
        ToggleButton.Clicked += OnToggleConversionClicked;
        FirstMoment.Protect(ConfirmButton);
        ConfirmButton.Clicked += OnConfirmClicked;
    }

    public OMBText DescriptionText { get; } = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);

    public EntityCurrencyPreviewView Preview { get; } = EntityCurrencyPreviewView.Build(96f);

    public OMBText OwnedText { get; } = Kit.Text(FontSize.Size40, TextStyleType.BrownDefault);

    public TradeSideView From { get; } = TradeSideView.Build("From");

    public TradeSideView To { get; } = TradeSideView.Build("To");

    public OMBButton ToggleButton { get; } = Kit.SignButton("Toggle", ButtonStyleType.InfoButton, "turn", 72f);

    public OMBButton MinusButton { get; } = Kit.SignButton("Minus", ButtonStyleType.RectangleBlue, "minus", 72f);

    public OMBButton PlusButton { get; } = Kit.SignButton("Plus", ButtonStyleType.RectangleBlue, "plus", 72f);

    public OMBButton ConfirmButton { get; } = Kit.Button("Confirm", ButtonStyleType.RectangleLargeRoundedGreen, "trade");

    public override string AnalyticsScreenName => Request.AnalyticsScreenName;

    private EntityCurrency Entity => Request.EntityCurrency;

    private EntityCurrencyProperties Properties => Entity.Properties;

    protected override void OnPopupOpen(PopupRequest request)
    {
        Shell.Title.LocalizedString = Entity.LocalizedName.ToCapital();
        Shell.Purse!.Show(Properties.ConvertableCurrencyType);
        Preview.Initialize(Properties);
        (_isBuying, _amount) = (false, 1);
        UpdateConversion();
        // Taken back in Release; otherwise a closed popup would go on redrawing, and a reopened
        // one would do so twice per change.
        Game.GameState.BalanceChangedEvent += OnBalanceChanged;
    }

    protected override void Release() => Game.GameState.BalanceChangedEvent -= OnBalanceChanged;

    private void OnBalanceChanged(Currencies oldBalance, Currencies newBalance, FlyingCurrenciesData flyingCurrencies) => UpdateConversion();

    private void OnToggleConversionClicked()
    {
        (_isBuying, _amount) = (!_isBuying, 1);
        UpdateConversion();
    }

    private void OnConfirmClicked()
    {
        if (!IsOpen || _amount <= 0) return;
        // Copied and set back to 1 before the trade, because the trade changes the balance and
        // OnBalanceChanged then redraws from _amount.
        var amount = _amount;
        _amount = 1;
        if (_isBuying) Entity.Buy(amount);
        else Entity.Sell(amount);
    }

    private void UpdateConversion()
    {
        var owned = Entity.Balance.Value;
        OwnedText.LocalizedString = Localization.Integer(owned, NumberFormatting.XTimes);
        // A sale is limited by what is owned, a purchase by what the balance pays for.
        _largestAmount = _isBuying ? FindLargestPurchase() : owned;
        // One of each is enough here, as the sentence needs the names alone. The entity's
        // properties go with whichever side is the entity, null with the other.
        var (from, to) = GetSides(1);
        DescriptionText.LocalizedString = Localization.Format(
            Localization.Key("turn_x_into_y"), TradeSideView.GetName(from, _isBuying ? null : Properties), TradeSideView.GetName(to, _isBuying ? Properties : null)).ToCapital();
        // What comes in meanwhile changes nothing of his choice.
        _amount = Math.Clamp(_amount, Math.Min(1, _largestAmount), _largestAmount);
        UpdateAmount();
    }

    private void ChangeAmount(int step)
    {
        // The lower bound gives way to 0 when nothing can be traded; a fixed 1 would lie above the
        // upper bound, and Math.Clamp throws on that.
        var amount = Math.Clamp(_amount + step, Math.Min(1, _largestAmount), _largestAmount);
        // At either end a held button keeps calling, and this spares the sound and the redraw.
        if (amount == _amount) return;
        _amount = amount;
        AudioManager.PlayClip(Clip.ToggleClick);
        UpdateAmount();
    }

    private void UpdateAmount()
    {
        var (from, to) = GetSides(_amount);
        From.Show(from, _isBuying ? null : Properties, isMissing: !Game.GameState.CanAfford(from));
        To.Show(to, _isBuying ? Properties : null);
        PlusButton.Interactable = _amount < _largestAmount;
        MinusButton.Interactable = _amount > 1;
        // Does not ask whether the price can be paid: a purchase of 1 stays open to someone short
        // of money, while From marks the cost as missing.
        ConfirmButton.Interactable = _amount > 0;
    }

    /// <summary>
    /// What is given comes first, what is received second; turning the direction swaps the two.
    /// </summary>
    private (Currency From, Currency To) GetSides(long amount) => _isBuying
        ? (Properties.GetPurchaseCost(amount, Properties.ConvertableCurrencyType), Properties.CreateCurrency(amount))
        : (Properties.CreateCurrency(amount), Properties.SellValue * amount);

    /// <summary>
    /// Many may cost a little less or more than so many times one, as prices are rounded once. Who can't pay a single one sees what
    /// it costs all the same, and is helped to the rest.
    /// </summary>
    private long FindLargestPurchase()
    {
        var type = Properties.ConvertableCurrencyType;
        var (balance, unit) = (Game.GameState.GetBalance(type), Properties.GetPurchaseCost(1, type));
        // No usable price means no purchase: the limit 0 turns plus, minus and confirm off. It
        // also keeps the division below from a zero.
        if (!unit.IsValid || unit.Value <= 0) return 0;
        // Starts one above the plain quotient, as rounding can make many cheaper than the single
        // price suggests, and then steps down until the cost fits. If one costs 3 and four cost
        // 10, a balance of 10 gives 10 / 3 + 1 = 4, which fits at once; the quotient alone would
        // stop at 3.
        var amount = balance / unit.Value + 1;
        while (amount > 0 && Properties.GetPurchaseCost(amount, type).Value > balance) amount--;
        // With a balance of 0 the loop ends at 0, and this lifts it to 1 so that the price of one
        // is still shown.
        return Math.Max(1, amount);
    }
}
