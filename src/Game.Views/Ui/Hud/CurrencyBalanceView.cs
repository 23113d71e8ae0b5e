namespace Brambleholt.Ui;

/// <summary>
/// Shows how much there is of a currency. What is spent counts down at once; what is earned counts up when it lands; and when
/// nothing is on its way any more, the number is the balance.
/// </summary>
public abstract class CurrencyBalanceView : HUDCurrencyTweenHelper
{
    private GameState? _gameState;
    private decimal _shownValue;
    private decimal _endValue;

    public required OMBText CurrencyLabel { get; init; }

    public CurrencyType CurrencyType { get; protected set; }

    protected virtual bool IsCounting => true;

    private decimal Balance => _gameState!.GetBalance(CurrencyType);

    public override void FlyingCurrencyFinishedPlaying(FlyingCurrency? flyingCurrency, Currency earnedCurrency, bool animateHudElement)
    {
        if (IsCounting)
        {
            _endValue += earnedCurrency.Value;
            if (animateHudElement) TweenTo(_shownValue, _endValue, TweenTime);
            else ShowAtOnce(_endValue);
        }

        base.FlyingCurrencyFinishedPlaying(flyingCurrency, earnedCurrency, animateHudElement);
    }

    protected void Follow(GameState gameState, decimal startValue)
    {
        Initialize();
        StopFollowing();
        _gameState = gameState;
        gameState.BalanceChangedEvent += OnBalanceChanged;
        ShowAtOnce(startValue);
    }

    protected void StopFollowing()
    {
        if (_gameState is not null) _gameState.BalanceChangedEvent -= OnBalanceChanged;
        _gameState = null;
    }

    protected override void UpdateValue(decimal value)
    {
        _shownValue = value;
        // What was spent at once may still be on its way here.
        CurrencyLabel.LocalizedString = Localization.Integer(Math.Max(0m, value));
    }

    protected override void FinishedTweening()
    {
        base.FinishedTweening();
        Synchronize();
    }

    protected override void OnEnable() => Synchronize();

    protected override void OnDestroy()
    {
        StopFollowing();
        base.OnDestroy();
    }

    private void Synchronize()
    {
        if (_gameState is not null && !FlyingCurrencyIsPlaying) ShowAtOnce(Balance);
    }

    private void ShowAtOnce(decimal value)
    {
        StopTweening();
        _endValue = value;
        UpdateValue(value);
    }

    private void OnBalanceChanged(Currencies oldBalance, Currencies newBalance, FlyingCurrenciesData flyingCurrenciesData)
    {
        var change = newBalance.GetValue(CurrencyType) - oldBalance.GetValue(CurrencyType);
        if (change >= 0L || !IsCounting) return;
        _endValue += change;
        TweenTo(_shownValue, _endValue, TweenTime);
    }
}
