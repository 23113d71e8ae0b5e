namespace Brambleholt.Core;

/// <summary>The player's level, from experience, and the park's, from appeal.</summary>
public sealed partial class GameState
{
    private readonly TrackedIntProperty _levelTracker;
    private readonly TrackedIntProperty _parkLevelTracker;
    private readonly LevelTable _levels;
    private readonly LevelTable _parkLevels;

    /// <summary>Granted, and not yet handed over by whoever shows the new level.</summary>
    private readonly Dictionary<CurrenciesEarnedReason, Currencies> _pendingLevelUpRewards;

    /// <summary>Of levels from the last visit, paid when this one began. The player hasn't seen them yet.</summary>
    public Currencies LateLevelUpRewards { get; private set; } = new();

    public event Action<int, int>? LevelUpEvent;

    /// <summary>The player has seen the new level.</summary>
    public event Action<int>? VisuallyLevelledUpEvent;

    public event Action<int, int>? ParkLevelUpEvent;

    public int Level => _levels.Level;

    public TrackedPropertyReadOnly<int> LevelTracker => _levelTracker;

    public int MaxLevel => _levels.MaxLevel;

    public bool ReachedMaxLevel => _levels.ReachedMaxLevel;

    /// <summary>The last level whose celebration wasn't missed, be it in an earlier visit.</summary>
    public int SeenLevel => _levels.SeenLevel;

    public float LevelProgress => _levels.GetProgress(GetBalance(CurrencyType.XP));

    public long CurrentLevelXP => GetXpForLevel(Level);

    public long NextLevelXP => GetXpForLevel(Level + 1);

    public int ParkLevel => _parkLevels.Level;

    public TrackedPropertyReadOnly<int> ParkLevelTracker => _parkLevelTracker;

    public int MaxParkLevel => _parkLevels.MaxLevel;

    public bool ReachedMaxParkLevel => _parkLevels.ReachedMaxLevel;

    public int SeenParkLevel => _parkLevels.SeenLevel;

    public float ParkLevelProgress => _parkLevels.GetProgress(GetBalance(CurrencyType.Appeal));

    public ParkLevelProperties CurrentParkLevelProperties => GetParkLevelProperties(ParkLevel);

    /// <summary>Counted from the beginning.</summary>
    public long GetXpForLevel(long level) => _levels.GetThreshold(level);

    public long GetRemainingXpForLevel() => NextLevelXP - GetBalance(CurrencyType.XP);

    public long GetAppealForParkLevel(int level) => _parkLevels.GetThreshold(level);

    public long GetRemainingAppealForNextParkLevel() => GetAppealForParkLevel(ParkLevel + 1) - GetBalance(CurrencyType.Appeal);

    public ParkLevelProperties GetParkLevelProperties(int level) => At(_properties.AllParkLevelProperties, level);

    public Currencies GetLevelReward(int level) => WithCashFactor(At(_properties.AllLevelProperties, level).Reward);

    /// <summary>Coins in chests and presents are written down for beginners. Whoever earns a hundred times as much gets as much more.</summary>
    public long GrowWithPark(string currency, long amount) =>
        currency == CurrencyType.Cash.ToCurrencyString() ? (long)(amount * At(_properties.AllLevelProperties, Level).CoinWorth) : amount;

    /// <inheritdoc cref="GrowWithPark(string, long)"/>
    public Currencies GrowWithPark(Currencies present) => present.Multiply(CurrencyType.Cash.ToCurrencyString(), (decimal)At(_properties.AllLevelProperties, Level).CoinWorth);

    /// <summary>A present that was written down for a level, for whoever gets it later.</summary>
    public Reward GrowSince(int level, Reward present)
    {
        var growth = At(_properties.AllLevelProperties, Level).CoinWorth / At(_properties.AllLevelProperties, level).CoinWorth;
        if (growth <= 1.0) return present;
        var currencies = present.Currencies.Rewards.Multiply(CurrencyType.Cash.ToCurrencyString(), (decimal)growth);
        return new Reward(new CurrenciesRewardOption(currencies), present.Buildings, present.Animals, present.HabitatObjects);
    }

    public Currencies GetAppealLevelReward(int level) => WithCashFactor(GetParkLevelProperties(level).Reward);

    /// <summary>What whoever celebrates a level has to hand over.</summary>
    public Currencies GetOwedLevelReward(int level) => _levels.IsPaidAlready(level) ? new Currencies() : GetLevelReward(level);

    public Currencies GetOwedAppealLevelReward(int level) => _parkLevels.IsPaidAlready(level) ? new Currencies() : GetAppealLevelReward(level);

    /// <summary>For whoever has seen what the level brings: it flies to where it belongs.</summary>
    public void HandOverLevelReward(int level) => HandOver(GetOwedLevelReward(level), CurrenciesEarnedReason.LevelUp);

    public void HandOverAppealLevelReward(int level) => HandOver(GetOwedAppealLevelReward(level), CurrenciesEarnedReason.AppealLevelUp);

    /// <summary>Gives the experience that so many levels are worth from here on.</summary>
    public void EarnLevels(decimal amount, FlyingCurrenciesData flyingCurrenciesData)
    {
        var first = Math.Min(1m - (decimal)LevelProgress, amount);
        var rest = amount - first;
        var whole = (long)rest;
        decimal Worth(long level) => GetXpForLevel(level + 1) - GetXpForLevel(level);
        var experience = Worth(Level) * first + (GetXpForLevel(Level + 1 + whole) - GetXpForLevel(Level + 1)) + Worth(Level + 1 + whole) * (rest - whole);
        EarnCurrencies(Currency.XPCurrency((long)Math.Ceiling(experience)), CurrenciesEarnedReason.LevelUpCurrency, flyingCurrenciesData);
    }

    public void VisuallyLevelledUp(int level)
    {
        _levels.SeenLevel = level;
        VisuallyLevelledUpEvent?.Invoke(level);
    }

    public void VisuallyLevelledUpPark(int level) => _parkLevels.SeenLevel = level;

    /// <summary>The player has seen them.</summary>
    public void ForgetLateLevelUpRewards() => LateLevelUpRewards = new();

    private static T At<T>(IReadOnlyList<T> list, int level) => list[Math.Clamp(level - 1, 0, list.Count - 1)];

    private Currencies WithCashFactor(Currencies reward) =>
        reward.Multiply(CurrencyType.Cash.ToCurrencyString(), _multiplierProperties.GetMultiplier(MultiplierType.LevelUpCashReward));

    private void HandOver(Currencies reward, CurrenciesEarnedReason reason)
    {
        if (reward.SumValues > 0) EarnCurrencies(reward, reason, FlyingCurrenciesData.Default);
    }

    private void LevelUp()
    {
        _levelTracker.Increment(1);
        UserProperties.SetLevel(Level);
        Analytics.LevelUp(Level, _totalMinutesPlayed.Value);
        // Owed before anybody hears of it: whoever hands it over at once settles it.
        _pendingLevelUpRewards[CurrenciesEarnedReason.LevelUp] += GetLevelReward(Level);
        LevelUpEvent?.Invoke(Level - 1, Level);
    }

    private void LevelUpPark()
    {
        _parkLevelTracker.Increment(1);
        UserProperties.SetParkLevel(ParkLevel);
        _pendingLevelUpRewards[CurrenciesEarnedReason.AppealLevelUp] += GetAppealLevelReward(ParkLevel);
        ParkLevelUpEvent?.Invoke(ParkLevel - 1, ParkLevel);
    }

    /// <summary>The game ended before they were handed over.</summary>
    private void PayPendingLevelUpRewards()
    {
        foreach (var (reason, reward) in _pendingLevelUpRewards.ToArray())
        {
            if (reward.IsEmpty()) continue;
            EarnCurrencies(reward, reason, FlyingCurrenciesData.Default);
            LateLevelUpRewards += reward;
        }
    }

    /// <summary>Levels haven't always brought wildlife points. Whoever is past them already gets his once.</summary>
    private void OweMissedWildlifePoints()
    {
        var missed = Enumerable.Range(1, Level).Sum(level => GetLevelReward(level).GetValue(CurrencyType.WildlifeToken));
        _pendingLevelUpRewards[CurrenciesEarnedReason.LevelUp] += new Currency(CurrencyType.WildlifeToken, missed);
    }

    private void SettleLevelUpReward(Currencies paid, CurrenciesEarnedReason reason)
    {
        if (_pendingLevelUpRewards.TryGetValue(reason, out var pending)) _pendingLevelUpRewards[reason] = (pending - paid)!.WithoutNegative();
    }
}
