using System.Collections;

namespace Brambleholt.Reporting;

/// <summary>Tells minute by minute how long somebody really plays; time away doesn't count.</summary>
public sealed class EngagementTracker
{
    private const double EventWaitTimeSeconds = 60.0;

    private DateTime _lastEventSentTime = AntiCheatDateTime.UtcNow;

    public EngagementTracker(RoutineRunner routineRunner) => routineRunner.StartRoutine(SendEvents());

    public void ResetLastEventSentTime() => _lastEventSentTime = AntiCheatDateTime.UtcNow;

    public void SendEngagementEvent()
    {
        var played = AntiCheatDateTime.UtcNow - _lastEventSentTime;
        ResetLastEventSentTime();
        if (played > TimeSpan.Zero) Analytics.Engagement((long)played.TotalMilliseconds);
    }

    private IEnumerator SendEvents()
    {
        while (true)
        {
            yield return Wait.RealSeconds((float)EventWaitTimeSeconds);
            SendEngagementEvent();
        }
    }
}
