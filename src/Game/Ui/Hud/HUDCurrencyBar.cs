namespace Brambleholt.Ui;

/// <summary>How much there is of a currency, with a button for more: at the top of the screen, and above popups that sell.</summary>
public sealed class HUDCurrencyBar : CurrencyBalanceView
{
    private PopupManager? _popupManager;

    public HUDCurrencyBar(CurrencyType currencyType) => CurrencyType = currencyType;

    public static HUDCurrencyBar Build(CurrencyType type)
    {
        var pill = new CurrencyPill(type.ToString(), $"currency/{type}");
        var bar = new HUDCurrencyBar(type) { AnimationTarget = pill.Target, IconTweener = pill.Punch, Sparks = pill.Sparks, CurrencyLabel = pill.Amount };
        pill.Plus.Clicked += bar.OnPlusButtonClicked;
        pill.Node.Add(bar);
        return bar;
    }

    public void Initialize(PopupManager popupManager, GameState gameState)
    {
        _popupManager = popupManager;
        Follow(gameState, gameState.Balance.GetValue(CurrencyType));
    }

    /// <summary>Until the shop sells currencies, there is nothing to open.</summary>
    public void OnPlusButtonClicked() => _popupManager?.RequestInActiveSequence(GenericPopupRequest.CreateWIPRequest());
}
