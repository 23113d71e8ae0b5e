/*
 * Keeps the quest counters and reports completed quests and claimed rewards to analytics. Both
 * deeds raise their counter first and then send its new value along with the quest's identifier.
 */
namespace Brambleholt.Statistics;

public sealed class QuestStats : BaseStats
{
    private readonly TrackedIntProperty _questsAccepted;
    private readonly TrackedIntProperty _questsCompleted;
    private readonly TrackedIntProperty _questRewardsClaimed;

    public QuestStats(StorageDictionary storage) : base(storage)
    {
        _questsAccepted = Count("QuestsAccepted");
        _questsCompleted = Count("QuestsCompleted");
        _questRewardsClaimed = Count("QuestRewardsClaimed");
    }

    public int QuestsAccepted => _questsAccepted.Value;

    public int QuestsCompleted => _questsCompleted.Value;

    public int QuestRewardsClaimed => _questRewardsClaimed.Value;

    public void QuestCompleted(string identifier, long targetAmount)
    {
        _questsCompleted.Increment(1);
        // The count is read after the increment, so the first completed quest is reported with 1,
        // not 0.
        Analytics.QuestCompleted(identifier, targetAmount, _questsCompleted.Value);
    }

    public void QuestRewardClaimed(string identifier)
    {
        _questRewardsClaimed.Increment(1);
        Analytics.QuestRewardClaimed(identifier, _questRewardsClaimed.Value);
    }
}
