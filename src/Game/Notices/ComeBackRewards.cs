namespace Brambleholt.Notices;

/// <summary>Whoever comes back on the second and seventh day after his first, or later, is given something; once each.</summary>
public sealed class ComeBackRewards : IStorable
{
    private const string NextDayKey = "NextDay";

    private readonly StorageDictionary _storage;
    private readonly Properties _properties;
    private readonly GameStats _gameStats;
    private readonly PopupManager _popupManager;
    private readonly RewardDistributor _rewards;
    private readonly DailyFirstAppOpenTracker _starts;

    /// <summary>Gifts for earlier days are given, or were never promised.</summary>
    private int _nextDay;

    public ComeBackRewards(
        StorageDictionary storage, Properties properties, GameStats gameStats, PopupManager popupManager, RewardDistributor rewards, DailyFirstAppOpenTracker starts)
    {
        (_storage, _properties, _gameStats, _popupManager, _rewards, _starts) = (storage, properties, gameStats, popupManager, rewards, starts);
        // A park that is older than the promise has missed what lies behind it.
        _nextDay = storage.Get(NextDayKey, (int)Math.Ceiling((AntiCheatDateTime.UtcNow - GetDate(0)).TotalDays));
        PayDueRewards();
    }

    private IEnumerable<ComeBackRewardProperties> Rewards => _properties.FeatureFlagProperties.ComeBackRewardNotificationsEnabled
        ? _properties.ComeBackRewards.Where(reward => reward.IsEnabled && reward.Days >= _nextDay)
        : [];

    /// <summary>Paid first, then shown: nothing is lost, nor given twice, if the game ends in between.</summary>
    public void PayDueRewards()
    {
        foreach (var due in Rewards.Where(reward => GetDate(reward.Days) <= AntiCheatDateTime.UtcNow).ToArray())
        {
            _nextDay = due.Days + 1;
            _rewards.AddPendingReward(due.Reward, new RewardOrigin(CurrenciesEarnedReason.ComeBackNotification, WarehouseSource.ComeBackNotification));
            _popupManager.TellLater(new ReceiveRewardPopupRequest(due.Reward, CurrenciesEarnedReason.ComeBackNotification, WarehouseSource.ComeBackNotification)
            {
                SubTitleText = Localization.Key("come_back_reward"),
                DistributeRewards = false,
            });
        }
    }

    public IEnumerable<NotificationData> GetNotifications() => Rewards.Select(reward => new NotificationData(
        NotificationId.ComeBack, (GetDate(reward.Days) - AntiCheatDateTime.UtcNow).TotalSeconds, Localization.Key("come_back_reward_notification")));

    public StorageDictionary Serialize()
    {
        _storage.Set(NextDayKey, _nextDay);
        return _storage;
    }

    /// <summary>At noon, where the player lives, or when he usually comes.</summary>
    private DateTime GetDate(int days) =>
        _starts.GetNoticeTime(_gameStats.FirstDateTimePlayed.ToLocalTime().Date.AddDays(days).ToUniversalTime(), _properties.ComeBackNotice);
}

public sealed class ComeBackRewardProperties(IPropertyDictionary section, Properties properties)
{
    public const string PropertiesTypeKey = "comebackNotificationReward";

    /// <summary>After the player's first.</summary>
    public int Days { get; } = section.GetProperty<int>("days");

    public Reward Reward { get; } = EventRewardReader.Read(section, properties);

    public bool IsEnabled { get; } = section.GetProperty<bool>("enabled");
}
