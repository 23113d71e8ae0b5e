/*
 * Holds either a quest or the pause before the next one, or neither while it waits to be filled.
 * FestivalTasks decides what happens: it gives and takes quests, starts pauses and is called back
 * when one runs out. The constructor brings back a saved pause only; a saved quest is read through
 * ReadQuest and made by FestivalTasks, which then hands it over with Give.
 */
namespace Brambleholt.Events;

/// <summary>A place for one of the festival's quests. Today's are new at midnight, the others follow each other all day.</summary>
public sealed class FestivalTask : IStorable
{
    private const string QuestKey = "Quest";
    private const string QuestIdentifierKey = "QuestIdentifier";
    private const string PauseKey = "Pause";

    private readonly StorageDictionary _storage;
    private readonly RoutineRunner _routineRunner;
    private readonly Action<FestivalTask> _onPauseEnded;
    private RoutineAction? _pause;

    public FestivalTask(StorageDictionary storage, FestivalTaskProperties properties, RoutineRunner routineRunner, Action<FestivalTask> onPauseEnded)
    {
        (_storage, Properties, _routineRunner, _onPauseEnded) = (storage, properties, routineRunner, onPauseEnded);
        if (storage.TryGetStorageDict(PauseKey, out var pause)) _pause = new RoutineAction(pause, routineRunner, OnPauseEnded);
    }

    public FestivalTaskProperties Properties { get; }

    public bool IsOngoing => Properties.IsOngoing;

    /// <summary>None during a pause.</summary>
    public Quest? Quest { get; private set; }

    /// <summary>Until there is another quest.</summary>
    public IRoutineAction? Pause => _pause;

    /// <summary>What it asked for when the park was left.</summary>
    internal static (string Identifier, StorageDictionary Storage)? ReadQuest(StorageDictionary storage) =>
        storage.TryGetStorageDict(QuestKey, out var node) ? (storage.Get(QuestIdentifierKey, ""), node) : null;

    public StorageDictionary Serialize()
    {
        _storage.SetOrRemove(PauseKey, _pause);
        _storage.SetOrRemove(QuestKey, Quest);
        _storage.Set(QuestIdentifierKey, Quest?.Identifier ?? "");
        return _storage;
    }

    /// <summary>
    /// Ends the pause, so that the two never exist together. It doesn't release an earlier quest:
    /// that has to be taken first.
    /// </summary>
    internal void Give(Quest quest)
    {
        StopPause();
        Quest = quest;
    }

    /// <summary>
    /// Does no harm when there is no quest. Whoever listens to the quest should let go of it
    /// before, as the reference is gone afterwards.
    /// </summary>
    internal void Take()
    {
        Quest?.Release();
        Quest = null;
    }

    /// <summary>
    /// A pause that is already running goes on and isn't started anew.
    /// </summary>
    internal void StartPause() => _pause ??= new RoutineAction(_routineRunner, TimeSpan.FromMinutes(Properties.PauseMinutes).TotalSeconds, OnPauseEnded);

    /// <summary>
    /// The owner isn't called from here, so whoever stops a pause early has to fill the place
    /// himself.
    /// </summary>
    internal void StopPause()
    {
        _pause?.CancelAction();
        _pause = null;
    }

    private void OnPauseEnded()
    {
        // Cleared before the owner is called: he fills the place, and if he finds no quest it must
        // count as free, not as pausing.
        _pause = null;
        _onPauseEnded(this);
    }
}
