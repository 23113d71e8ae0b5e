/*
 * Watches the currencies earned and swaps three of them for their effect: Crane for permanent
 * workers, TempCrane for temporary ones, LevelUp for levels. The constructor first converts what
 * the balance already holds, then subscribes for later earnings.
 */
namespace Brambleholt.Rewards;

/// <summary>Turns what only looks like money into what it stands for, the moment it is earned.</summary>
public sealed class SpecialRewardDistributor
{
    private readonly GameState _gameState;
    private readonly CraneManager _craneManager;

    public SpecialRewardDistributor(GameState gameState, CraneManager craneManager)
    {
        (_gameState, _craneManager) = (gameState, craneManager);
        ParseCurrencies(gameState.Balance, FlyingCurrenciesData.Default);
        gameState.CurrenciesEarnedEvent += (earned, _, data) => ParseCurrencies(earned, data);
    }

    private void ParseCurrencies(Currencies currencies, FlyingCurrenciesData data)
    {
        Convert(CurrencyType.Crane, amount => _craneManager.AddPermanentWorkers((int)amount, data));
        Convert(CurrencyType.TempCrane, amount => _craneManager.AddTemporaryWorkers((int)amount, data));
        Convert(CurrencyType.LevelUp, amount => _gameState.EarnLevels(amount, data));

        void Convert(CurrencyType type, Action<long> give)
        {
            var amount = currencies.GetValue(type);
            // Spends first and gives only if that succeeds, so an amount is not both kept and
            // turned into its effect. Earning 2 Crane takes 2 from the balance and adds 2 workers;
            // 0 does nothing.
            if (amount > 0 && _gameState.SpendCurrencies(new Currency(type, amount), CurrenciesSpentReason.SpecialReward, deed: null)) give(amount);
        }
    }
}
