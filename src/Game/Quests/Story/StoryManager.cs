namespace Brambleholt.Quests;

/// <summary>All stories, begun or not: that of the park, and those of machines that wait to be opened.</summary>
public sealed class StoryManager : IStorable, IReleasable
{
    private const string SequencesKey = "StoryChapterSequences";

    private readonly StorageDictionary _storage;
    private readonly List<StorySequence> _all = [];

    public StoryManager(StorageDictionary storage, IReadOnlyList<StorySequenceProperties> stories, QuestFactory questFactory, RewardDistributor rewards)
    {
        _storage = storage;
        var nodes = storage.GetStorageDict(SequencesKey);
        foreach (var story in stories.Where(story => story.IsEnabled))
        {
            var sources = new StorySources(questFactory, rewards, (dialog, isBeginning) =>
            {
                if (dialog.Length > 0) DialogWantedEvent?.Invoke(story, dialog, isBeginning);
            });
            var sequence = new StorySequence(nodes.GetStorageDict(story.Identifier), story, sources);
            _all.Add(sequence);
            sequence.ChangedEvent += OnChanged;
        }
    }

    public event Action<StorySequence>? ChangedEvent;

    /// <summary>Somebody has something to say, and at the beginning of a chapter also something to ask for.</summary>
    public event Action<StorySequenceProperties, string, bool>? DialogWantedEvent;

    public IReadOnlyList<StorySequence> All => _all;

    /// <summary>The one that leads through the park.</summary>
    public StorySequence? Main => _all.Find(sequence => sequence.Properties.SequenceType == StoryChapterSequenceType.Handholding);

    /// <summary>Begins once the player has been shown around. Stories of rides wait for them.</summary>
    public void Begin()
    {
        foreach (var sequence in _all)
            if (sequence.Properties.RideKey.Length == 0) sequence.TryStart();
    }

    public StorySequence? Find(StorySequenceProperties properties) => _all.Find(sequence => sequence.Properties == properties);

    public StorySequence? FindStoryOfRide(string baseKey) => _all.Find(sequence => sequence.Properties.RideKey == baseKey);

    public void Release()
    {
        foreach (var sequence in _all) sequence.Release();
    }

    public StorageDictionary Serialize()
    {
        var sequences = new StorageDictionary();
        foreach (var sequence in _all) sequences.Set(sequence.Properties.Identifier, sequence);
        _storage.Set(SequencesKey, sequences);
        return _storage;
    }

    private void OnChanged(StorySequence sequence) => ChangedEvent?.Invoke(sequence);
}
