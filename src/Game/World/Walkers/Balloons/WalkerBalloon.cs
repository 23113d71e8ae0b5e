namespace Brambleholt.World;

/// <summary>A small present over a guest's head. It is the player's with a tap, and flies away if nobody wants it.</summary>
public sealed class WalkerBalloon(WalkerBalloonProperties properties, Currency reward, CurrenciesEarnedReason earnedReason)
{
    /// <summary>The player has it; it is gone right after.</summary>
    public event Action<WalkerBalloon>? CollectedEvent;

    public event Action<WalkerBalloon>? GoneEvent;

    public WalkerBalloonProperties Properties { get; } = properties;

    public Currency Reward { get; } = reward;

    public CurrenciesEarnedReason EarnedReason { get; } = earnedReason;

    public DateTime ExpireTime { get; } = AntiCheatDateTime.UtcNow.AddSeconds(properties.ShowDurationSeconds);

    public bool IsGone { get; private set; }

    public void Collect()
    {
        if (IsGone) return;
        IsGone = true;
        CollectedEvent?.Invoke(this);
        GoneEvent?.Invoke(this);
    }

    public void FlyAway()
    {
        if (IsGone) return;
        IsGone = true;
        GoneEvent?.Invoke(this);
    }
}
