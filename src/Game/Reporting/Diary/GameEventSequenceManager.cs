/*
 * Records steps into one active sequence and moves it to a list of ended ones when it is old
 * enough. LogEvent adds steps, MinutePlayed drives the age, and Close stamps the sequence, counts
 * it and opens the next, until the number of sequences reaches the cap. From then on the active
 * sequence is null, and logging does nothing. The constructor takes up all of this from the save,
 * and Serialize puts it back.
 */
using System.Collections;

namespace Brambleholt.Reporting;

/// <summary>
/// Keeps a diary of the park's first hours: every step that the player takes, in sequences of some minutes. It stays in the
/// save, where whoever looks into a fault finds how the park came to be what it is.
/// </summary>
public sealed partial class GameEventSequenceManager : IStorable
{
    private const string ActiveSequenceStorageKey = "ActiveSequence";
    private const string PendingOutboxStorageKey = "PendingOutbox";
    private const string BackOffTimeLeftSecondsStorageKey = "BackOffTimeLeftSeconds";
    private const string LastBackOffTimeSecondsStorageKey = "LastBackOffTimeSeconds";
    private const string TotalSequenceCountStorageKey = "TotalSequenceCount";

    private readonly StorageDictionary _storage;
    private readonly Timing _timing;
    private readonly GameEventSequenceProperties _properties;
    private readonly List<GameEventSequence> _pendingSequenceOutbox;
    private readonly double _lastBackOffTime;
    private GameEventSequence? _activeSequence;
    private double _backoffTimeLeftSeconds;
    private int _totalSequenceCount;

    public GameEventSequenceManager(StorageDictionary storage, Timing timing, GameEventSequenceProperties properties, RoutineRunner routineRunner)
    {
        (_storage, _timing, _properties) = (storage, timing, properties);
        // Must be read before IsRecording is asked, which compares it with the cap; otherwise a
        // full diary would start recording again after loading.
        _totalSequenceCount = storage.Get(TotalSequenceCountStorageKey, 0);
        // Built on the stored dictionary, so a sequence that was under way goes on with its steps
        // and age.
        if (IsRecording) _activeSequence = new GameEventSequence(storage.GetStorageDict(ActiveSequenceStorageKey));
        _pendingSequenceOutbox = storage.GetModels(PendingOutboxStorageKey, node => new GameEventSequence(node));
        _backoffTimeLeftSeconds = storage.Get(BackOffTimeLeftSecondsStorageKey, 0.0);
        _lastBackOffTime = storage.Get(LastBackOffTimeSecondsStorageKey, 0.0);
        if (_backoffTimeLeftSeconds > 0.0) routineRunner.StartRoutine(CountDown());
    }

    /// <summary>None once the diary is full.</summary>
    public GameEventSequence? ActiveSequence => _activeSequence;

    /// <summary>Ended ones, the oldest first.</summary>
    public IReadOnlyList<GameEventSequence> PendingSequenceOutbox => _pendingSequenceOutbox;

    /// <summary>
    /// With a cap of 3 it is true at counts 0, 1 and 2, and false from 3 on. A cap of 0 records
    /// nothing.
    /// </summary>
    private bool IsRecording => _totalSequenceCount < _properties.TotalSequenceCap;

    /// <summary>
    /// With no active sequence the step isn't even created. Steps carry UnscaledGameTime, but the
    /// end of a sequence carries GameTime, so don't subtract one from the other.
    /// </summary>
    public void LogEvent(string stepName, params IEnumerable<GameEventSequenceParameter> parameters) =>
        _activeSequence?.Add(new GameEventSequenceStep(stepName, parameters, AntiCheatDateTime.UtcNow, _timing.UnscaledGameTime));

    public void MinutePlayed()
    {
        if (_activeSequence is not { } sequence) return;
        sequence.LapseSequenceAge();
        // At an interval of 5, the fifth minute closes the sequence. A saved one that is already
        // older than the interval closes at the next minute.
        if (sequence.AgeInMinutes >= _properties.SequenceSendIntervalMinutes) Close(sequence);
    }

    public StorageDictionary Serialize()
    {
        // The active sequence is null once the diary is full, hence not a plain Set.
        _storage.SetOrRemove(ActiveSequenceStorageKey, _activeSequence);
        _storage.SetModels(PendingOutboxStorageKey, _pendingSequenceOutbox);
        _storage.Set(BackOffTimeLeftSecondsStorageKey, _backoffTimeLeftSeconds);
        _storage.Set(LastBackOffTimeSecondsStorageKey, _lastBackOffTime);
        _storage.Set(TotalSequenceCountStorageKey, _totalSequenceCount);
        return _storage;
    }

    private void Close(GameEventSequence sequence)
    {
        sequence.SetTimeStamps(AntiCheatDateTime.UtcNow, _timing.GameTime);
        _pendingSequenceOutbox.Add(sequence);
        // Has to come before the next line asks IsRecording: at a cap of 3, the third closing
        // would still see 2 and open a fourth sequence.
        _totalSequenceCount++;
        _activeSequence = IsRecording ? GameEventSequence.Empty : null;
    }

    private IEnumerator CountDown()
    {
        // Waits first and subtracts after, so 2.5 takes three waits and ends at -0.5. What is left
        // is saved by Serialize, and after loading the constructor goes on only if it is above 0.
        for (; _backoffTimeLeftSeconds > 0.0; _backoffTimeLeftSeconds--) yield return Wait.Seconds(1f);
    }
}
