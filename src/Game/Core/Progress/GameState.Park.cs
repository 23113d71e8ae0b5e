/*
 * Keeps the totals of all islands and counts the time that is played. Callers hand in changes as
 * they happen, and now and then the full sums, against which each total is checked and, where it
 * differs, overwritten. CountPlayTime is a routine that the constructor starts; it gathers the
 * length of the frames and calls PlayMinute when more than a minute has come together. The tracked
 * totals are filled from storage in the constructor and written back by Serialize, while the
 * counts of this session begin at zero.
 */
using System.Collections;

namespace Brambleholt.Core;

/// <summary>The totals of all islands together, and the time that was played.</summary>
public sealed partial class GameState
{
    private const float MagicElevenSeconds = 11f;
    private const int MinutesOfAnActiveSession = 5;

    private readonly TrackedIntProperty _globalHappiness;
    private readonly TrackedIntProperty _globalPopulation;
    private readonly TrackedIntProperty _globalHousing;
    private readonly TrackedIntProperty _globalEmployees;
    private readonly TrackedIntProperty _globalJobs;
    private readonly TrackedLongProperty _totalMinutesPlayed;
    private readonly TrackedLongProperty _totalFiveMinuteSessions;

    /// <summary>Every eleven seconds of play.</summary>
    public event Action? SecondsPlayedChangedEvent;

    /// <summary>Minutes of this session, before and after.</summary>
    public event Action<long, long>? MinutePlayedEvent;

    public TrackedPropertyReadOnly<int> GlobalHappiness => _globalHappiness;

    public TrackedPropertyReadOnly<int> GlobalPopulation => _globalPopulation;

    public TrackedPropertyReadOnly<int> GlobalHousing => _globalHousing;

    public TrackedPropertyReadOnly<int> GlobalEmployees => _globalEmployees;

    public TrackedPropertyReadOnly<int> GlobalJobs => _globalJobs;

    public TrackedPropertyReadOnly<long> TotalMinutesPlayed => _totalMinutesPlayed;

    public TrackedPropertyReadOnly<long> TotalFiveMinuteSessions => _totalFiveMinuteSessions;

    public int MinutesPlayedInThisSession { get; private set; }

    public int SecondsPlayedInThisSession { get; private set; }

    /// <summary>
    /// Takes the difference and not the new total, as do the other Add methods; a loss is a
    /// negative change.
    /// </summary>
    public void AddGlobalHappiness(int change) => _globalHappiness.Increment(change);

    public void AddGlobalPopulation(int change) => _globalPopulation.Increment(change);

    public void AddGlobalHousing(int change) => _globalHousing.Increment(change);

    public void AddGlobalEmployees(int change) => _globalEmployees.Increment(change);

    public void AddGlobalJobs(int change) => _globalJobs.Increment(change);

    /// <summary>The totals must be what the islands add up to.</summary>
    public void CorrectGlobalIslandStatsIfNeeded(int population, int housing, int happiness, int employees, int jobs)
    {
        // Each total is judged by itself, so one that is wrong leaves the others alone. The five
        // sums are all plain ints, and a caller who swaps two of them gets no compile error but
        // wrong totals.
        Correct("population", _globalPopulation, population);
        Correct("housing", _globalHousing, housing);
        Correct("happiness", _globalHappiness, happiness);
        Correct("employees", _globalEmployees, employees);
        Correct("jobs", _globalJobs, jobs);
    }

    /// <summary>1 is enough for everybody; a park without guests is content.</summary>
    public float GetHappinessPercentage() =>
        _globalHousing.Value == 0 ? 1f : Math.Max(0f, _globalHappiness.Value / (float)_globalHousing.Value);

    private static void Correct(string name, TrackedIntProperty total, int value)
    {
        // Equal totals end here, so neither the error nor an update comes from a check that finds
        // nothing.
        if (total.Value == value) return;
        Log.Error($"Global {name} value is incorrect. Correcting...");
        total.UpdateValue(value);
    }

    private IEnumerator CountPlayTime()
    {
        var (seconds, minute) = (0f, 0f);
        while (true)
        {
            // Both timers take the same frame time but are emptied separately, as 11 does not
            // divide 60.
            seconds += Clock.UnscaledDelta;
            minute += Clock.UnscaledDelta;
            if (seconds > MagicElevenSeconds)
            {
                seconds %= MagicElevenSeconds;
                SecondsPlayedInThisSession += (int)MagicElevenSeconds;
                SecondsPlayedChangedEvent?.Invoke();
            }

            if (minute > 60f)
            {
                minute %= 60f;
                PlayMinute();
            }

            // Hands control back until the routine is resumed; without it the endless loop would
            // hold up the game.
            yield return null;
        }
    }

    private void PlayMinute()
    {
        // The counts rise before anybody is told, so listeners already read the new values.
        _totalMinutesPlayed.Increment(1);
        MinutesPlayedInThisSession++;
        if (MinutesPlayedInThisSession == MinutesOfAnActiveSession) _totalFiveMinuteSessions.Increment(1);
        _gameEventSequenceManager.MinutePlayed();
        MinutePlayedEvent?.Invoke(MinutesPlayedInThisSession - 1, MinutesPlayedInThisSession);
    }
}
