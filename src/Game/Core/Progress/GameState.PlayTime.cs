/*
 * Turns frame time into seconds and minutes of play, for this session and in total. The routine
 * CountPlayTime runs as long as its runner resumes it and calls PlayMinute, which raises the
 * counters first and then tells the event sequence and the listeners.
 */
using System.Collections;

namespace Brambleholt.Core;

/// <summary>The time that was played.</summary>
public sealed partial class GameState
{
    private const float MagicElevenSeconds = 11f;
    private const int MinutesOfAnActiveSession = 5;

    private readonly TrackedLongProperty _totalMinutesPlayed;
    private readonly TrackedLongProperty _totalFiveMinuteSessions;

    /// <summary>Every eleven seconds of play.</summary>
    public event Action? SecondsPlayedChangedEvent;

    /// <summary>Minutes of this session, before and after.</summary>
    public event Action<long, long>? MinutePlayedEvent;

    public TrackedPropertyReadOnly<long> TotalMinutesPlayed => _totalMinutesPlayed;

    public TrackedPropertyReadOnly<long> TotalFiveMinuteSessions => _totalFiveMinuteSessions;

    public int MinutesPlayedInThisSession { get; private set; }

    public int SecondsPlayedInThisSession { get; private set; }

    private IEnumerator CountPlayTime()
    {
        var (seconds, minute) = (0f, 0f);
        while (true)
        {
            seconds += Clock.UnscaledDelta;
            minute += Clock.UnscaledDelta;
            if (seconds > MagicElevenSeconds)
            {
                // Keeps what exceeds the limit: at 11.25 the timer goes on from 0.25, so the
                // overshoot of a frame is not lost.
                seconds %= MagicElevenSeconds;
                SecondsPlayedInThisSession += (int)MagicElevenSeconds;
                SecondsPlayedChangedEvent?.Invoke();
            }

            if (minute > 60f)
            {
                minute %= 60f;
                PlayMinute();
            }

            yield return null;
        }
    }

    private void PlayMinute()
    {
        _totalMinutesPlayed.Increment(1);
        MinutesPlayedInThisSession++;
        // Equality lets a session count once: the fifth minute matches, the sixth no longer does.
        if (MinutesPlayedInThisSession == MinutesOfAnActiveSession) _totalFiveMinuteSessions.Increment(1);
        _gameEventSequenceManager.MinutePlayed();
        // At the fifth minute listeners get 4 and 5.
        MinutePlayedEvent?.Invoke(MinutesPlayedInThisSession - 1, MinutesPlayedInThisSession);
    }
}
