/*
 * Restores the player's progress from storage, wires up the levels and writes everything back on
 * Serialize. The constructor first builds the trackers and level tables, then the totals, wallets
 * and pending rewards, and only then pays what is still owed and starts the play time routine. The
 * storage dictionary is kept and updated in place, so constructor and Serialize must agree on each
 * key.
 */
namespace Brambleholt.Core;

/// <summary>
/// The player's money and progress. This is the one place where anything is earned or spent, always for a reason; levels,
/// statistics and everybody who listens follow from it.
/// </summary>
public sealed partial class GameState : IStorable
{
    private const string LevelsBringWildlifePointsKey = "LevelsBringWildlifePoints";

    private readonly StorageDictionary _storage;
    private readonly MultiplierProperties _multiplierProperties;
    private readonly GameStateProperties _properties;
    private readonly GameStats _gameStats;
    private readonly GameEventSequenceManager _gameEventSequenceManager;

    public GameState(
        StorageDictionary storage,
        MultiplierProperties multiplierProperties,
        GameStateProperties properties,
        GameStats gameStats,
        GameEventSequenceManager gameEventSequenceManager,
        RoutineRunner routineRunner)
    {
        _storage = storage;
        _multiplierProperties = multiplierProperties;
        _properties = properties;
        _gameStats = gameStats;
        _gameEventSequenceManager = gameEventSequenceManager;
        // The trackers come before the level tables, because a table notes the level at its
        // creation and regards rewards up to that level as paid.
        _levelTracker = new TrackedIntProperty(storage.Get("Level", 1));
        _parkLevelTracker = new TrackedIntProperty(storage.Get("ParkAppealLevel", 1));
        // Where no seen level is stored, the present one counts as seen, so a save at level 7
        // without that key does not announce seven levels again.
        _levels = new LevelTable([.. properties.AllLevelProperties.Select(level => level.XpNeeded)], _levelTracker, storage.Get("SeenLevel", _levelTracker.Value), LevelUp);
        _parkLevels = new LevelTable(
            [.. properties.AllParkLevelProperties.Select(level => level.AppealNeeded)],
            _parkLevelTracker,
            storage.Get("SeenParkLevel", _parkLevelTracker.Value),
            LevelUpPark);
        UserProperties.SetLevel(Level);
        UserProperties.SetParkLevel(ParkLevel);
        _totalMinutesPlayed = new TrackedLongProperty(storage.Get("TotalMinutesPlayed", 0L));
        _totalFiveMinuteSessions = new TrackedLongProperty(storage.Get("TotalFiveMinuteSessions", 0L));
        _globalHappiness = new TrackedIntProperty(storage.Get("GlobalHappiness", 0));
        _globalPopulation = new TrackedIntProperty(storage.Get("GlobalPopulation", 0));
        _globalHousing = new TrackedIntProperty(storage.Get("GlobalHousing", 0));
        _globalEmployees = new TrackedIntProperty(storage.Get("GlobalEmployees", 0));
        _globalJobs = new TrackedIntProperty(storage.Get("GlobalJobs", 0));
        _wallets = storage.GetModels("Wallets", node => new Wallet(node));
        // Both reasons must be present, even with nothing owed, because Serialize reads them by
        // index and would throw on a missing one.
        _pendingLevelUpRewards = new Dictionary<CurrenciesEarnedReason, Currencies>
        {
            [CurrenciesEarnedReason.LevelUp] = storage.GetCurrencies("LevelUpReward"),
            [CurrenciesEarnedReason.AppealLevelUp] = storage.GetCurrencies("AppealLevelUpReward"),
        };
        CreateWallet(WalletType.GameState, GameStateWalletIdentifier);
        // The mark is missing in a save that was never written with it, and in a new park too.
        // Serialize sets it, so this runs until the first save and not after.
        if (!storage.Get(LevelsBringWildlifePointsKey, false)) OweMissedWildlifePoints();
        // Follows the step above, so that whatever it adds to the pending rewards is paid in this
        // same start.
        PayPendingLevelUpRewards();
        // Comes last, since the routine raises counters that must exist by its first step.
        routineRunner.StartRoutine(CountPlayTime());
    }

    public StorageDictionary Serialize()
    {
        _storage.Set("Level", Level);
        _storage.SetModels("Wallets", _wallets);
        // Rewards not yet paid outlast the session this way; the next start reads and pays them.
        _storage.Set("LevelUpReward", _pendingLevelUpRewards[CurrenciesEarnedReason.LevelUp]);
        _storage.Set(LevelsBringWildlifePointsKey, true);
        _storage.Set("AppealLevelUpReward", _pendingLevelUpRewards[CurrenciesEarnedReason.AppealLevelUp]);
        _storage.Set("TotalMinutesPlayed", _totalMinutesPlayed.Value);
        _storage.Set("TotalFiveMinuteSessions", _totalFiveMinuteSessions.Value);
        _storage.Set("GlobalHappiness", _globalHappiness.Value);
        _storage.Set("GlobalPopulation", _globalPopulation.Value);
        _storage.Set("GlobalHousing", _globalHousing.Value);
        _storage.Set("GlobalEmployees", _globalEmployees.Value);
        _storage.Set("GlobalJobs", _globalJobs.Value);
        _storage.Set("ParkAppealLevel", ParkLevel);
        _storage.Set("SeenLevel", SeenLevel);
        _storage.Set("SeenParkLevel", SeenParkLevel);
        return _storage;
    }
}
