/*
 * Holds all lifetime statistics of a player and moves them between the save and memory. The
 * constructor reads its own values, makes every feature's stats from a child node, and then counts
 * the new session and the days since the last one. Features that report deeds share the one Deeds
 * object, so a listener subscribes in a single place. Serialize writes everything back under the
 * keys it was read from. Since making it already counts, it should be made once for each session.
 */
namespace Brambleholt.Statistics;

/// <summary>
/// Everything that is counted over a player's life: how often and on how many days in a row they came, and the counts of
/// each feature. Making it counts the session that begins.
/// </summary>
public sealed class GameStats : IStorable
{
    private const string FirstDateTimePlayedKey = "FirstDateTimePlayed";
    private const string LastDatePlayedKey = "LastDatePlayed";
    private const string DaysPlayedStreakKey = "DaysPlayedStreak";
    private const string NumberOfTimesPlayedKey = "NumberOfTimesPlayed";
    private const string NumberOfDaysPlayedKey = "NumberOfDaysPlayed";
    private const string NumberOfDailyBonusStreaksCompletedKey = "NumberOfDailyBonusStreaksCompleted";

    private readonly StorageDictionary _storage;

    /// <summary>A date and no moment: it stays what it was when the player travels.</summary>
    private readonly DateTime _lastDatePlayed = DateTime.SpecifyKind(AntiCheatDateTime.Today, DateTimeKind.Utc);
    private readonly TrackedIntProperty _daysPlayedStreak;
    private readonly TrackedIntProperty _numberOfTimesPlayed;
    /// <summary>
    /// Filled by Add and walked by Serialize: a feature that is made without Add would be read but
    /// not written back.
    /// </summary>
    private readonly List<(string Key, BaseStats Stats)> _features = [];

    public GameStats(StorageDictionary storage, User user, AnalyticsProperties analyticsProperties)
    {
        // Must come before the first Add, which takes the child nodes from this field.
        _storage = storage;
        // A save without the key gets the present moment, which Serialize then writes, so later
        // sessions read the same start.
        FirstDateTimePlayed = storage.GetDateTime(FirstDateTimePlayedKey, AntiCheatDateTime.UtcNow);
        AllBuildingStats = Add("BuildingStats", node => new AllBuildingStats(node));
        // Deeds already exists here, because property initialisers run before the constructor's
        // body.
        AllHabitatGridObjectStats = Add("AllHabitatGridObjectStats", node => new AllHabitatGridObjectStats(node, Deeds));
        CurrenciesSpentStats = Add("CurrenciesSpentStats", node => new CurrenciesSpentStats(node, user, analyticsProperties));
        CurrenciesEarnedStats = Add("CurrenciesEarnedStats", node => new CurrenciesEarnedStats(node, user, analyticsProperties));
        IslandsStats = Add("IslandsStats", node => new IslandsStats(node));
        AdStats = Add("AdStats", node => new AdStats(node));
        CardStats = Add("CardStats", node => new CardStats(node));
        ChestStats = Add("ChestStats", node => new ChestStats(node, Deeds));
        // The small s in the key is how it is saved; spelled like the property, it would miss the
        // existing node.
        IAPStats = Add("IAPstats", node => new IAPStats(node));
        PartStats = Add("PartStats", node => new PartStats(node));
        QuestStats = Add("QuestStats", node => new QuestStats(node));
        SocialStats = Add("SocialStats", node => new SocialStats(node));
        TutorialStats = Add("TutorialStats", node => new TutorialStats(node));
        VideoStats = Add("VideoStats", node => new VideoStats(node));
        _daysPlayedStreak = new TrackedIntProperty(storage.Get(DaysPlayedStreakKey, 0));
        // Counts the session that begins now, so the first one ever reads 1.
        _numberOfTimesPlayed = new TrackedIntProperty(storage.Get(NumberOfTimesPlayedKey, 0) + 1);
        NumberOfDaysPlayed = storage.Get(NumberOfDaysPlayedKey, 0);
        NumberOfDailyBonusStreaksCompleted = storage.Get(NumberOfDailyBonusStreaksCompletedKey, 0);
        // Comes last because it changes the streak and the days read above. The saved date is
        // still the previous session's here; Serialize replaces it with today's. Without a saved
        // date the fallback is today, which gives 0 days and changes nothing.
        CountDays((_lastDatePlayed - storage.GetDateTime(LastDatePlayedKey, _lastDatePlayed).Date).Days);
    }

    /// <summary>What is done, as it happens.</summary>
    public Deeds Deeds { get; } = new();

    public AllBuildingStats AllBuildingStats { get; }

    public AllHabitatGridObjectStats AllHabitatGridObjectStats { get; }

    public CurrenciesSpentStats CurrenciesSpentStats { get; }

    public CurrenciesEarnedStats CurrenciesEarnedStats { get; }

    public IslandsStats IslandsStats { get; }

    public AdStats AdStats { get; }

    public CardStats CardStats { get; }

    public ChestStats ChestStats { get; }

    public IAPStats IAPStats { get; }

    public PartStats PartStats { get; }

    public QuestStats QuestStats { get; }

    public SocialStats SocialStats { get; }

    public TutorialStats TutorialStats { get; }

    public VideoStats VideoStats { get; }

    public DateTime FirstDateTimePlayed { get; }

    public TrackedPropertyReadOnly<int> DaysPlayedStreak => _daysPlayedStreak;

    public TrackedPropertyReadOnly<int> NumberOfTimesPlayed => _numberOfTimesPlayed;

    /// <summary>
    /// Changes only while the constructor runs, and by one at most, however many days have passed.
    /// </summary>
    public int NumberOfDaysPlayed { get; private set; }

    public int NumberOfDailyBonusStreaksCompleted { get; private set; }

    /// <summary>
    /// Whole days only: 47 hours after the start give 1. A clock that stands before the start gives
    /// 0 and no negative number.
    /// </summary>
    public int TotalDaysSinceCleanGame => Math.Max(0, (AntiCheatDateTime.UtcNow - FirstDateTimePlayed).Days);

    public void DailyRewardStreakCompleted() => NumberOfDailyBonusStreaksCompleted++;

    /// <summary>
    /// Can be called repeatedly: it sets present values and adds nothing. The date written is the
    /// one on which this object was made, even when the session runs past midnight.
    /// </summary>
    public StorageDictionary Serialize()
    {
        _storage.SetDateTime(FirstDateTimePlayedKey, FirstDateTimePlayed);
        _storage.SetDateTime(LastDatePlayedKey, _lastDatePlayed);
        foreach (var (key, stats) in _features) _storage.Set(key, stats);
        _storage.Set(DaysPlayedStreakKey, _daysPlayedStreak.Value);
        _storage.Set(NumberOfTimesPlayedKey, _numberOfTimesPlayed.Value);
        _storage.Set(NumberOfDaysPlayedKey, NumberOfDaysPlayed);
        _storage.Set(NumberOfDailyBonusStreaksCompletedKey, NumberOfDailyBonusStreaksCompleted);
        return _storage;
    }

    /// <summary>
    /// Reads the feature from the child node under the key and remembers both, so that it is
    /// written back to the same place.
    /// </summary>
    private T Add<T>(string key, Func<StorageDictionary, T> create) where T : BaseStats
    {
        var stats = create(_storage.GetStorageDict(key));
        _features.Add((key, stats));
        return stats;
    }

    /// <summary>
    /// With a streak of 3, a gap of 0 days leaves it at 3, 1 day makes it 4, and 5 days set it to
    /// 0; the last two each add one day played. A negative gap, when the clock has gone back, also
    /// ends the streak but adds no day.
    /// </summary>
    private void CountDays(int daysSinceLastTime)
    {
        if (daysSinceLastTime > 0) NumberOfDaysPlayed++;
        if (daysSinceLastTime == 1) _daysPlayedStreak.Increment(1);
        else if (daysSinceLastTime != 0) _daysPlayedStreak.UpdateValue(0);
    }
}
