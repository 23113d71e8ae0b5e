namespace Brambleholt.Core;

/// <summary>Earning and spending.</summary>
public sealed partial class GameState
{
    public const string GameStateWalletIdentifier = "GameState";

    private readonly List<Wallet> _wallets;

    public event Action<Currencies, Currencies, FlyingCurrenciesData>? BalanceChangedEvent;

    /// <summary>As it was given, also what didn't count because a level had been the last.</summary>
    public event Action<Currencies, CurrenciesEarnedReason, FlyingCurrenciesData>? CurrenciesEarnedEvent;

    public event Action<Currencies, IReadOnlySet<CurrenciesSpentReason>>? CurrenciesSpentEvent;

    /// <summary>Whoever can help the player to what is missing lets the deed go on.</summary>
    public event Action<Shortage>? CurrenciesMissingEvent;

    /// <summary>The sum of all wallets.</summary>
    public Currencies Balance => Sum(wallet => wallet.Balance);

    /// <summary>Of one currency: who asks often needn't add up all others.</summary>
    public long GetBalance(string currency)
    {
        var sum = 0L;
        foreach (var wallet in _wallets) sum += wallet.Balance.GetValue(currency);
        return sum;
    }

    /// <inheritdoc cref="GetBalance(string)"/>
    public long GetBalance(CurrencyType type) => GetBalance(type.ToCurrencyString());

    public Currencies CurrenciesSpent => Sum(wallet => wallet.Spent);

    public void EarnCurrencies(Currency currency, CurrenciesEarnedReason earnedReason, FlyingCurrenciesData flyingCurrenciesData)
    {
        if (currency.IsValid) EarnCurrencies(new Currencies(currency), earnedReason, flyingCurrenciesData);
        else Log.Error($"Earned an invalid currency ({currency}) from {earnedReason}.");
    }

    public void EarnCurrencies(Currencies currencies, CurrenciesEarnedReason earnedReason, FlyingCurrenciesData flyingCurrenciesData)
    {
        var accepted = GetAccepted(currencies, earnedReason);
        if (!accepted.IsEmpty())
        {
            var oldBalance = Balance;
            foreach (var currency in accepted)
                if (!_wallets.Exists(wallet => wallet.EarnCurrency(currency)))
                    Log.Error($"There is no available wallet for currency '{currency.Name}' so its value has been lost");
            BalanceChangedEvent?.Invoke(oldBalance, Balance, flyingCurrenciesData);
        }

        _gameStats.CurrenciesEarnedStats.CurrenciesEarned(currencies, earnedReason, Balance);
        foreach (var currency in currencies) _gameEventSequenceManager.LogCurrencyEarned(currency, earnedReason);
        SettleLevelUpReward(currencies, earnedReason);
        CurrenciesEarnedEvent?.Invoke(currencies, earnedReason, flyingCurrenciesData);
    }

    /// <summary>Money of an event can only be had while it is on.</summary>
    public bool CanEarn(CurrencyType type) => _wallets.Exists(wallet => wallet.CanEarnCurrency(type));

    public bool CanAfford(Currency currency) => currency.Value <= GetBalance(currency.Name);

    public bool CanAfford(Currencies currencies)
    {
        for (var i = 0; i < currencies.KeyCount; i++)
            if (!CanAfford(currencies[i])) return false;
        return true;
    }

    /// <inheritdoc cref="SpendCurrencies(Action?, ReadOnlySpan{ValueTuple{CurrenciesSpentReason, Currencies}})"/>
    public bool SpendCurrencies(Currency currency, CurrenciesSpentReason spentReason, Action? deed) => SpendCurrencies(new Currencies(currency), spentReason, deed);

    /// <inheritdoc cref="SpendCurrencies(Action?, ReadOnlySpan{ValueTuple{CurrenciesSpentReason, Currencies}})"/>
    public bool SpendCurrencies(Currencies currencies, CurrenciesSpentReason spentReason, Action? deed) => SpendCurrencies(deed, (spentReason, currencies));

    /// <summary>Spends all of it or nothing. When something is missing, everybody hears what.</summary>
    /// <param name="deed">What it is wanted for, from its first check on: it is done once more when the player has covered what is missing.
    /// Null only where there is nothing to go on with.</param>
    public bool SpendCurrencies(Action? deed, params ReadOnlySpan<(CurrenciesSpentReason Reason, Currencies Currencies)> prices)
    {
        var total = new Currencies();
        var reasons = new HashSet<CurrenciesSpentReason>();
        foreach (var (reason, currencies) in prices)
        {
            if (currencies.ContainsInvalid() || currencies.ContainsNegative())
            {
                Log.Error($"Player is trying to spend {(currencies.ContainsInvalid() ? "invalid" : "negative")} currencies on {reason}");
                return false;
            }

            total = (total + currencies)!;
            reasons.Add(reason);
        }

        if (!CanSpendCurrencies(total, deed)) return false;
        var oldBalance = Balance;
        foreach (var currency in total) _wallets.Exists(wallet => wallet.SpendCurrency(currency));
        CurrenciesSpentEvent?.Invoke(total, reasons);
        foreach (var (reason, currencies) in prices)
        {
            _gameStats.CurrenciesSpentStats.CurrenciesSpent(currencies, reason);
            foreach (var currency in currencies) _gameEventSequenceManager.LogCurrencySpent(currency, reason);
        }

        BalanceChangedEvent?.Invoke(oldBalance, Balance, FlyingCurrenciesData.Default);
        return true;
    }

    /// <summary>Tells what is missing when there isn't enough.</summary>
    public bool CanSpendCurrencies(Currencies totalToSpend, Action? deed)
    {
        var missing = Balance.MissingCurrencies(totalToSpend);
        if (missing.IsEmpty()) return true;
        CurrenciesMissingEvent?.Invoke(new Shortage(totalToSpend, missing, deed));
        return false;
    }

    public void RemoveCurrency(string currency)
    {
        foreach (var wallet in _wallets) wallet.RemoveCurrency(currency);
    }

    /// <summary>Whoever brings currencies of his own gets a wallet for them, or a share in one that is there.</summary>
    public void CreateWallet(WalletType walletType, string ownerIdentifier)
    {
        if (_wallets.Find(wallet => wallet.WalletType == walletType) is { } existing) existing.AddOwner(ownerIdentifier);
        else _wallets.Add(new Wallet(walletType, ownerIdentifier));
    }

    /// <summary>A wallet without owners is gone, with all that is in it.</summary>
    public void RemoveWallet(WalletType walletType, string ownerIdentifier)
    {
        if (_wallets.Find(wallet => wallet.WalletType == walletType) is not { } wallet)
        {
            Log.Error($"Wallet '{walletType}' for owner '{ownerIdentifier}' can't be removed because it doesn't exist");
            return;
        }

        wallet.RemoveOwner(ownerIdentifier);
        if (!wallet.HasOwners) _wallets.Remove(wallet);
    }

    private Currencies Sum(Func<Wallet, Currencies> part)
    {
        var sum = new Currencies();
        foreach (var wallet in _wallets)
            foreach (var currency in part(wallet)) sum.SetValue(currency.Name, sum.GetValue(currency.Name) + currency.Value);
        return sum;
    }

    /// <summary>What of a gain counts: levels rise here, and nothing invalid or negative gets in.</summary>
    private Currencies GetAccepted(Currencies currencies, CurrenciesEarnedReason earnedReason)
    {
        var accepted = new Currencies(currencies);
        if (accepted.ContainsInvalid())
        {
            Log.Error($"Earned an invalid currency ({currencies}) from {earnedReason}. '{CurrencyNames.Invalid}' will be removed.");
            accepted.Remove(CurrencyNames.Invalid);
        }

        Grow(accepted, CurrencyType.XP, _levels);
        Grow(accepted, CurrencyType.Appeal, _parkLevels);
        if (earnedReason == CurrenciesEarnedReason.CheatMenu || !accepted.ContainsNegative()) return accepted.WithoutEmpty();
        Log.Error($"Earned a negative currency ({currencies} from {earnedReason}. The negative currency will be removed.");
        return accepted.WithoutNegative();
    }

    private void Grow(Currencies gained, CurrencyType type, LevelTable levels)
    {
        if (gained.GetValue(type) > 0) gained.SetValue(type, levels.Gain(GetBalance(type), gained.GetValue(type)));
    }
}
