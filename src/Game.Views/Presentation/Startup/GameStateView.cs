/*
 * Plays the spending sound when the game state reports that currencies were spent. Initialize
 * subscribes to the event, IsAudible decides whether the spending should be heard, and OnDestroy
 * unsubscribes. The decision is static and changes no state, so it can be asked for without a
 * view.
 */
namespace Brambleholt.Presentation;

/// <summary>Lets spending be heard. What is bought for the island has a sound of its own.</summary>
public sealed class GameStateView : Component
{
    private static readonly HashSet<CurrencyType> AudibleCurrencies =
    [
        CurrencyType.Gold, CurrencyType.Cash, CurrencyType.SilverKey, CurrencyType.GoldKey, CurrencyType.DiamondKey, CurrencyType.Soap,
        CurrencyType.Grease, CurrencyType.Drill, CurrencyType.Part, CurrencyType.PurpleGem, CurrencyType.GreenGem, CurrencyType.OrangeGem,
        CurrencyType.Bolt, CurrencyType.Shovel, CurrencyType.Ticket, CurrencyType.GenderPotion, CurrencyType.YouthPotion, CurrencyType.GrowPotion,
        CurrencyType.Card, CurrencyType.CardDust,
    ];

    /// <summary>
    /// One of these among the reasons silences the whole spending, whatever else was paid.
    /// </summary>
    private static readonly HashSet<CurrenciesSpentReason> IgnoredSpendReasons =
    [
        CurrenciesSpentReason.CashBuilding, CurrenciesSpentReason.CashBuildingInstant,
        CurrenciesSpentReason.GoldBuilding, CurrenciesSpentReason.GoldBuildingInstant,
    ];

    private GameState? _gameState;

    public void Initialize(GameState gameState)
    {
        _gameState = gameState;
        gameState.CurrenciesSpentEvent += OnCurrenciesSpent;
    }

    /// <summary>
    /// Spending 50 gold is heard, 0 gold is not, and 50 gold for GoldBuilding is silent too; one
    /// audible currency above zero is enough for a mixed sum.
    /// </summary>
    public static bool IsAudible(Currencies spent, IReadOnlySet<CurrenciesSpentReason> reasons) =>
        !reasons.Overlaps(IgnoredSpendReasons) && spent.Any(currency => currency.Value > 0 && AudibleCurrencies.Contains(currency.ToCurrencyType()));

    protected override void OnDestroy()
    {
        if (_gameState is not null) _gameState.CurrenciesSpentEvent -= OnCurrenciesSpent;
    }

    private static void OnCurrenciesSpent(Currencies spent, IReadOnlySet<CurrenciesSpentReason> reasons)
    {
        if (IsAudible(spent, reasons)) AudioManager.PlayClip(Clip.CoinsCashSpent);
    }
}
