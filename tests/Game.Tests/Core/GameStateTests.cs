/*
 * Checks how a player's balance grows, shrinks and outlasts a restart: levels and the rewards owed
 * for them, spending, the wallets of events and the gold price of time. Each Start builds a new
 * GameState over the same _storage, so Serialize followed by Start stands for closing the game and
 * opening it again. Errors that the game logs gather in the app, and a test that provokes one
 * takes it out with TakeErrors.
 */
namespace Brambleholt.Tests.Core;

public sealed class GameStateTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    private readonly StorageDictionary _storage = new();
    private readonly Properties _properties = new([]);

    public void Dispose() => _app.Dispose();

    /// <summary>
    /// Device and statistics get storages of their own that are new each time, so from one start to
    /// the next only _storage carries anything over.
    /// </summary>
    private GameState Start()
    {
        var device = new Device(new StorageDictionary());
        var stats = new GameStats(new StorageDictionary(), device.User, _properties.AnalyticsProperties);
        var runner = new RoutineRunner("Test");
        var diary = new GameEventSequenceManager(new(), new Timing(new()), _properties.GameEventSequenceProperties, runner);
        return new GameState(_storage, _properties.MultiplierProperties, _properties.GameStateProperties, stats, diary, runner);
    }

    /// <summary>
    /// The reason matters: a gain under LevelUp or AppealLevelUp settles a reward that is owed,
    /// while Quest, the default, settles none.
    /// </summary>
    private static void Earn(GameState state, CurrencyType type, long amount, CurrenciesEarnedReason reason = CurrenciesEarnedReason.Quest) =>
        state.EarnCurrencies(new Currencies(type, amount), reason, FlyingCurrenciesData.Default);

    [Fact]
    public void Experience_raises_as_many_levels_as_it_is_worth_and_their_rewards_wait()
    {
        var state = Start();
        var levels = new List<(int, int)>();
        state.LevelUpEvent += (from, to) => levels.Add((from, to));
        // One gain crosses two levels, each with its own event, and the 5 points beyond level 3
        // are kept.
        Earn(state, CurrencyType.XP, state.GetXpForLevel(3) + 5);
        Assert.Equal([(1, 2), (2, 3)], levels);
        Assert.Equal(state.GetXpForLevel(3) + 5, state.Balance.GetValue(CurrencyType.XP));
        // Reaching a level pays nothing by itself.
        Assert.Equal(0, state.Balance.GetValue(CurrencyType.Cash));

        // One reward is handed over; the other is paid when the game starts next.
        state.EarnCurrencies(state.GetLevelReward(2), CurrenciesEarnedReason.LevelUp, FlyingCurrenciesData.Default);
        state.Serialize();
        var next = Start();
        // Level 2 was paid by hand and level 3 is paid by this start, so each reward is in the sum
        // exactly once.
        var expected = state.GetLevelReward(2).GetValue(CurrencyType.Cash) + state.GetLevelReward(3).GetValue(CurrencyType.Cash);
        Assert.Equal((3, expected), (next.Level, next.Balance.GetValue(CurrencyType.Cash)));
        next.Serialize();
        // The payment was saved with the state, so a third start must not add the reward of level
        // 3 again.
        Assert.Equal(expected, Start().Balance.GetValue(CurrencyType.Cash));
    }

    [Fact]
    public void What_a_park_level_brings_is_not_lost_with_the_window()
    {
        var state = Start();
        // The lowest park level that gives anything. Range takes a count, hence the minus one:
        // with a maximum of 10 it yields 2 to 10.
        var level = Enumerable.Range(2, state.MaxParkLevel - 1).First(level => !state.GetAppealLevelReward(level).IsEmpty());
        // Climbs one level at a time. The levels passed on the way have empty rewards, so only the
        // last one leaves something owed.
        for (var reached = 2; reached <= level; reached++)
        {
            Assert.Equal(reached - 1, state.ParkLevel);
            Earn(state, CurrencyType.Appeal, state.GetRemainingAppealForNextParkLevel());
        }

        state.Serialize();
        var owed = state.GetAppealLevelReward(level);
        // The balance also holds the appeal earned above, so it is narrowed to the currencies of
        // the reward before the two are compared.
        Assert.Equal(owed, Start().Balance.InverseFilter([.. owed.Select(currency => currency.Name)]));

        // The first state, still unpaid, now takes the reward itself. The next start must find it
        // settled and not pay it a second time.
        state.EarnCurrencies(owed, CurrenciesEarnedReason.AppealLevelUp, FlyingCurrenciesData.Default);
        state.Serialize();
        Assert.Equal(owed, Start().Balance.InverseFilter([.. owed.Select(currency => currency.Name)]));
    }

    [Fact]
    public void Who_pays_a_level_at_once_has_paid_it()
    {
        var state = Start();
        // The handler pays while the gain that raised the level is still running. If that payment
        // didn't count, the next start would bring the cash to twice the reward.
        state.LevelUpEvent += (_, level) => state.EarnCurrencies(state.GetLevelReward(level), CurrenciesEarnedReason.LevelUp, FlyingCurrenciesData.Default);
        Earn(state, CurrencyType.XP, state.GetXpForLevel(2));
        state.Serialize();
        Assert.Equal(state.GetLevelReward(2).GetValue(CurrencyType.Cash), Start().Balance.GetValue(CurrencyType.Cash));
    }

    /// <summary>
    /// The points come once, with level 6: level 5 has none yet, and level 9 has no more than 10.
    /// </summary>
    [Theory]
    [InlineData(5, 0)]
    [InlineData(6, 10)]
    [InlineData(9, 10)]
    public void Who_enters_the_store_has_wildlife_points_also_in_an_old_park(int level, long points)
    {
        var state = Start();
        Earn(state, CurrencyType.XP, state.GetXpForLevel(level));
        state.Serialize();
        Assert.Equal(points, Start().Balance.GetValue(CurrencyType.WildlifeToken));

        // Such a park has had its presents, without points.
        foreach (var key in new[] { "LevelsBringWildlifePoints", "LevelUpReward", "Wallets" }) _storage.Remove(key);
        // With those keys gone, the start gives the points afterwards and reports them in
        // LateLevelUpRewards as well as in the balance.
        var late = Start();
        Assert.Equal((points, points), (late.Balance.GetValue(CurrencyType.WildlifeToken), late.LateLevelUpRewards.GetValue(CurrencyType.WildlifeToken)));
        late.Serialize();
        // Once saved, the late points are not given again: 10 stay 10 and don't become 20.
        Assert.Equal(points, Start().Balance.GetValue(CurrencyType.WildlifeToken));
    }

    [Fact]
    public void Experience_ends_at_the_last_level()
    {
        var state = Start();
        // Far more than the last level asks for, yet with room for additions before a long
        // overflows.
        Earn(state, CurrencyType.XP, long.MaxValue / 4);
        Assert.Equal((state.MaxLevel, state.GetXpForLevel(state.MaxLevel)), (state.Level, state.Balance.GetValue(CurrencyType.XP)));
        Earn(state, CurrencyType.XP, 100);
        Assert.Equal((state.GetXpForLevel(state.MaxLevel), 1f), (state.Balance.GetValue(CurrencyType.XP), state.LevelProgress));
    }

    [Fact]
    public void Spending_is_all_or_nothing_and_tells_what_is_missing()
    {
        var state = Start();
        Earn(state, CurrencyType.Cash, 100);
        Currencies? missing = null;
        state.CurrenciesMissingEvent += shortage => missing = shortage.Missing;
        // The 60 cash could be paid, the one gold could not, so the whole price is refused and the
        // event names the gold alone.
        var price = new Currencies(Currency.CashCurrency(60), Currency.GoldCurrency(1));
        Assert.False(state.SpendCurrencies(price, CurrenciesSpentReason.CashBuilding, deed: null));
        Assert.Equal(new Currencies(CurrencyType.Gold, 1), missing);
        Assert.Equal(100, state.Balance.GetValue(CurrencyType.Cash));

        Earn(state, CurrencyType.Gold, 1);
        Assert.True(state.SpendCurrencies(price, CurrenciesSpentReason.CashBuilding, deed: null));
        Assert.Equal((40L, 0L), (state.Balance.GetValue(CurrencyType.Cash), state.Balance.GetValue(CurrencyType.Gold)));
        // Subtracting a negative price would raise the balance, so it is refused.
        Assert.False(state.SpendCurrencies(new Currencies(CurrencyType.Cash, -5), CurrenciesSpentReason.CashBuilding, deed: null));
        Assert.Single(_app.TakeErrors());
    }

    [Fact]
    public void Nothing_negative_is_earned()
    {
        var state = Start();
        // Only the negative part is dropped. The 5 gold beside it is earned all the same, unlike a
        // price, which stands or falls as a whole.
        state.EarnCurrencies(new Currencies(Currency.GoldCurrency(5), Currency.CashCurrency(-3)), CurrenciesEarnedReason.Quest, FlyingCurrenciesData.Default);
        Assert.Equal((5L, 0L), (state.Balance.GetValue(CurrencyType.Gold), state.Balance.GetValue(CurrencyType.Cash)));
        Assert.Single(_app.TakeErrors());
    }

    [Fact]
    public void Events_bring_their_own_wallet_and_take_it_with_them()
    {
        var state = Start();
        // Without a wallet the gain is an error and isn't kept for later: the balance below is 5,
        // not 10.
        Earn(state, CurrencyType.LeaderboardEventPoint, 5);
        Assert.Single(_app.TakeErrors());
        state.CreateWallet(WalletType.LeaderboardEvent, "spring");
        state.CreateWallet(WalletType.LeaderboardEvent, "summer");
        Earn(state, CurrencyType.LeaderboardEventPoint, 5);
        // The points outlast the older wallet and go with the newer one, so summer's wallet holds
        // all 5.
        state.RemoveWallet(WalletType.LeaderboardEvent, "spring");
        Assert.Equal(5, state.Balance.GetValue(CurrencyType.LeaderboardEventPoint));
        state.RemoveWallet(WalletType.LeaderboardEvent, "summer");
        Assert.Equal(0, state.Balance.GetValue(CurrencyType.LeaderboardEventPoint));
    }

    /// <summary>
    /// A minute begun counts in full, so 61 seconds cost 2. Long waits are cheaper by the minute:
    /// 90000 seconds are 1500 minutes, but cost 60 gold.
    /// </summary>
    [Theory]
    [InlineData(30, 1)]
    [InlineData(60, 1)]
    [InlineData(61, 2)]
    [InlineData(90000, 60)]
    public void Time_costs_gold_by_the_minute(double seconds, long gold) => Assert.Equal(
        gold, _properties.GoldCostBucketsProperties.BuildingConstructionBuckets.GetGoldCostForSeconds(seconds, MultiplierType.UpspeedGoldCost));
}
