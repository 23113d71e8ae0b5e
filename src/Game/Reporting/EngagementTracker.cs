using System.Collections;

namespace Brambleholt.Reporting;

/// <summary>Tells minute by minute how long somebody really plays. Time away doesn't count, nor does that of a computer asleep.</summary>
public sealed class EngagementTracker
{
    private static readonly TimeSpan Longest = TimeSpan.FromMinutes(1.0);

    /// <summary>Not told yet. Null while the player looks at something else.</summary>
    private DateTime? _since;

    /// <param name="isAtHome">A visit to somebody is counted by the player's own park.</param>
    public EngagementTracker(RoutineRunner routineRunner, bool isAtHome)
    {
        if (isAtHome) routineRunner.StartRoutine(Watch());
    }

    /// <summary>What has been played since the last time.</summary>
    public void Tell()
    {
        if (_since is not { } since) return;
        _since = AntiCheatDateTime.UtcNow;
        var played = _since.Value - since;
        if (played > TimeSpan.Zero) Analytics.Engagement((long)Math.Min(played.TotalMilliseconds, Longest.TotalMilliseconds));
    }

    private IEnumerator Watch()
    {
        for (; ; )
        {
            if (!App.HasFocus || App.IsPaused)
            {
                Tell();
                _since = null;
            }
            else
            {
                _since ??= AntiCheatDateTime.UtcNow;
                if (AntiCheatDateTime.UtcNow - _since >= Longest) Tell();
            }

            yield return null;
        }
    }
}
