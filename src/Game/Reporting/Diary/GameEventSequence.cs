/*
 * Holds the steps of one stretch of play, its age in minutes and the time it ended. All of it is
 * read from the storage dictionary at construction and then lives in fields; Serialize writes it
 * back into that same dictionary, so later changes need another call to be saved.
 */
namespace Brambleholt.Reporting;

/// <summary>What the player did during some minutes of play.</summary>
public sealed class GameEventSequence(StorageDictionary storage) : IStorable
{
    private const string SequenceStepsStorageKey = "SequenceSteps";
    private const string SequenceGameTimeAgeInMinutesStorageKey = "GameTimeAgeInMinutes";
    private const string SequenceEndUTCTimeStampStorageKey = "EndTimeStampUTC";
    private const string SequenceEndTimeStampGameTimeStorageKey = "EndTimeGameTime";

    private readonly List<GameEventSequenceStep> _sequenceSteps = storage.GetModels(SequenceStepsStorageKey, node => new GameEventSequenceStep(node));
    /// <summary>
    /// Kept as DateTime.ToBinary gives it, so read it with FromBinary. It is 0 until SetTimeStamps
    /// is called.
    /// </summary>
    private long _timestampUTC = storage.Get(SequenceEndUTCTimeStampStorageKey, 0L);
    private double _timestampGameTime = storage.Get(SequenceEndTimeStampGameTimeStorageKey, 0.0);

    /// <summary>
    /// A new one at each call, with storage of its own, so that steps added to one never show up in
    /// another.
    /// </summary>
    public static GameEventSequence Empty => new(new StorageDictionary());

    public IReadOnlyList<GameEventSequenceStep> Steps => _sequenceSteps;

    public int AgeInMinutes { get; private set; } = storage.Get(SequenceGameTimeAgeInMinutesStorageKey, 0);

    public void Add(GameEventSequenceStep step) => _sequenceSteps.Add(step);

    /// <summary>
    /// Counts calls and looks at no clock: the caller must call once a minute.
    /// </summary>
    public void LapseSequenceAge() => AgeInMinutes++;

    /// <summary>When it ended.</summary>
    public void SetTimeStamps(DateTime utc, double gameTime) => (_timestampUTC, _timestampGameTime) = (utc.ToBinary(), gameTime);

    public StorageDictionary Serialize()
    {
        storage.SetModels(SequenceStepsStorageKey, _sequenceSteps);
        storage.Set(SequenceGameTimeAgeInMinutesStorageKey, AgeInMinutes);
        storage.Set(SequenceEndUTCTimeStampStorageKey, _timestampUTC);
        storage.Set(SequenceEndTimeStampGameTimeStorageKey, _timestampGameTime);
        return storage;
    }
}
