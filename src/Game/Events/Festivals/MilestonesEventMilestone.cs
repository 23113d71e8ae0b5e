namespace Brambleholt.Events;

public enum MilestonesEventMilestoneState
{
    Locked = 0,

    /// <summary>There is something to be collected, now or with the pass.</summary>
    Pending = 1,

    Completed = 2,
}

/// <summary>A place on a festival's track. It keeps nothing but what has been collected: how far the player is, his points say.</summary>
public sealed class MilestonesEventMilestone
{
    private readonly MilestonesEvent _event;
    private readonly long _previousTarget;

    public MilestonesEventMilestone(MilestonesEvent milestonesEvent, MilestonesEventMilestoneProperties properties, long previousTarget)
    {
        (_event, Properties, _previousTarget) = (milestonesEvent, properties, previousTarget);
        FreeReward = new MilestonesEventMilestoneReward(this, properties.FreeReward, needsGoldPass: false);
        GoldPassReward = new MilestonesEventMilestoneReward(this, properties.GoldPassReward, needsGoldPass: true);
    }

    public MilestonesEventMilestoneProperties Properties { get; }

    public string Identifier => Properties.Identifier;

    public long Target => Properties.Target;

    public MilestonesEventMilestoneReward FreeReward { get; }

    public MilestonesEventMilestoneReward GoldPassReward { get; }

    public IEnumerable<MilestonesEventMilestoneReward> Rewards => [FreeReward, GoldPassReward];

    public bool IsReached => _event.Points >= Target;

    public MilestonesEventMilestoneState State =>
        !IsReached ? MilestonesEventMilestoneState.Locked
        : FreeReward.IsCollected && GoldPassReward.IsCollected ? MilestonesEventMilestoneState.Completed
        : MilestonesEventMilestoneState.Pending;

    /// <summary>Of the way from the gift before.</summary>
    public float CompletionPercentage => Math.Clamp((_event.Points - _previousTarget) / (float)(Target - _previousTarget), 0f, 1f);

    /// <summary>Whether points lead to something here that the player would get for them. Only then are they sold.</summary>
    public bool LeadsToGift => !IsReached && Rewards.Any(static reward => reward.IsWithinReach);

    /// <summary>Only the next one can be bought.</summary>
    public bool CanSkip => Properties.SkipGoldCost > 0 && LeadsToGift && _event.Points >= _previousTarget && _event.State == EventState.Active;

    /// <summary>For the part of the way that is left.</summary>
    public Currency SkipCost => Currency.GoldCurrency(Math.Max(1L, (long)Math.Ceiling(Properties.SkipGoldCost * (decimal)(Target - _event.Points) / (Target - _previousTarget))));

    internal bool HasGoldPass => _event.IsGoldPassPurchased;
}

/// <summary>One of the two gifts that lie at a place.</summary>
public sealed class MilestonesEventMilestoneReward(MilestonesEventMilestone milestone, Reward reward, bool needsGoldPass)
{
    private bool _isCollected;

    public MilestonesEventMilestone Milestone => milestone;

    public Reward Reward => reward;

    public bool NeedsGoldPass => needsGoldPass;

    public bool IsValid => !reward.IsEmpty;

    /// <summary>Nothing is as good as collected.</summary>
    public bool IsCollected
    {
        get => _isCollected || !IsValid;
        internal set => _isCollected = value;
    }

    /// <summary>Only points are missing, if anything.</summary>
    public bool IsWithinReach => !IsCollected && (!needsGoldPass || milestone.HasGoldPass);

    public bool CanCollect => IsWithinReach && milestone.IsReached;
}
