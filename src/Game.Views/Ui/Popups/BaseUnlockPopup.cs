namespace Brambleholt.Ui;

/// <summary>What new land demands and costs.</summary>
/// <param name="ActionKey">What is done to it.</param>
/// <param name="GoldPrice">To have it at once, whatever it demands: nobody pays less for having the coins, too.</param>
public sealed record UnlockOffer(
    string ActionKey,
    int AppealLevel,
    ModifiableCurrency Shovels,
    ModifiableCurrency Cash,
    double Seconds,
    ModifiableCurrency GoldPrice)
{
    public bool NeedsCrane { get; init; }

    /// <summary>Above 1 the wait is shorter than usual.</summary>
    public double TimeScale { get; init; } = 1.0;

    /// <summary>What the player looks for in his purse.</summary>
    public CurrencyType[] Currencies =>
    [
        CurrencyType.Cash,
        CurrencyType.Gold,
        .. Shovels.CurrentCurrency.Value > 0 ? [CurrencyType.Shovel] : (CurrencyType[])[],
        .. NeedsCrane ? [CurrencyType.Crane] : (CurrencyType[])[],
    ];
}

/// <summary>What every such popup is made of.</summary>
public sealed class UnlockWidgets
{
    public UnlockWidgets()
    {
        Options.Node.Add(UnlockNowButton.Button.Node);
        Needs = Kit.Row("Needs", 28f, AppealLevel.Node, Shovels.Node, Cash.Node);
    }

    public ExpansionRequirementView AppealLevel { get; } = ExpansionRequirementView.Build("ParkLevel");

    public ExpansionRequirementView Shovels { get; } = ExpansionRequirementView.Build("Shovels");

    public ExpansionRequirementView Cash { get; } = ExpansionRequirementView.Build("Cash");

    public Node Needs { get; }

    public PurchaseOptionsView Options { get; } = PurchaseOptionsView.Build();

    /// <summary>For whoever doesn't have what it takes.</summary>
    public CurrencyButton UnlockNowButton { get; } = PriceButton.Build("UnlockNow", "unlock_now");

    public bool MeetsRequirements => AppealLevel.MeetsRequirement && Shovels.MeetsRequirement && Cash.MeetsRequirement;
}

/// <summary>
/// Offers new land. Who has all that it demands pays and waits, or has it at once for gold, as everybody else
/// can. What is earned or bought meanwhile counts.
/// </summary>
public abstract class BaseUnlockPopup<T> : Popup<T> where T : PopupRequest
{
    private GameState? _followed;
    private ModifiableCurrency[] _heldPrices = [];

    protected BaseUnlockPopup(PopupShell shell) : base(shell) => Widgets.UnlockNowButton.Button.Clicked += OnUnlockNowClicked;

    public UnlockWidgets Widgets { get; } = new();

    protected abstract UnlockOffer Offer { get; }

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        Widgets.Options.Watch(Game.GameState);
        Widgets.UnlockNowButton.Watch(Game.GameState);
        foreach (var view in (ReadOnlySpan<ExpansionRequirementView>)[Widgets.AppealLevel, Widgets.Shovels, Widgets.Cash]) view.Initialize(Game);
    }

    public void OnUnlockNowClicked() => Unlock(new Currencies(Offer.GoldPrice.CurrentCurrency), instant: true);

    protected abstract void Unlock(Currencies price, bool instant);

    protected override void OnPopupOpen(PopupRequest request)
    {
        _followed = Game.GameState;
        _followed.BalanceChangedEvent += OnBalanceChanged;
        UpdateVisuals();
    }

    protected override void Release()
    {
        if (_followed is not null) _followed.BalanceChangedEvent -= OnBalanceChanged;
        _followed = null;
        HoldPrices();
    }

    protected void UpdateVisuals()
    {
        var offer = Offer;
        HoldPrices(offer.Shovels, offer.Cash, offer.GoldPrice);
        var (shovels, cash, gold) = (offer.Shovels.CurrentCurrency, offer.Cash.CurrentCurrency, offer.GoldPrice.CurrentCurrency);
        Shell.Purse!.Show(offer.Currencies);
        Widgets.AppealLevel.UpdateVisuals(offer.AppealLevel);
        Widgets.Shovels.UpdateVisuals(offer.Shovels);
        Widgets.Cash.UpdateVisuals(offer.Cash);
        var isMet = Widgets.MeetsRequirements;
        Widgets.Options.Show(new PurchaseOffer(
            offer.ActionKey, cash, offer.Seconds, () => Unlock(shovels.Value > 0 ? new Currencies(cash, shovels) : new Currencies(cash), instant: false),
            gold, OnUnlockNowClicked)
        {
            TimeScale = offer.TimeScale,
        });
        Widgets.Options.TimedButton.Button.Node.SetActive(isMet);
        Widgets.Options.InstantButton.Button.Node.SetActive(isMet && offer.Seconds > 0.0);
        Widgets.UnlockNowButton.Button.Node.SetActive(!isMet);
        Widgets.UnlockNowButton.Initialize(gold);
    }

    /// <summary>Something has become cheaper or dearer, and he reads it at once.</summary>
    protected void ChangePrices()
    {
        HoldPrices();
        UpdateVisuals();
    }

    /// <summary>The player pays what he reads, also when an event ends while he does.</summary>
    private void HoldPrices(params ModifiableCurrency[] prices)
    {
        foreach (var price in _heldPrices.Except(prices)) price.RequestUnlockCurrentCurrency(this);
        foreach (var price in prices) price.RequestLockCurrentCurrency(this);
        _heldPrices = prices;
    }

    private void OnBalanceChanged(Currencies oldBalance, Currencies newBalance, FlyingCurrenciesData flyingCurrenciesData) => UpdateVisuals();
}
