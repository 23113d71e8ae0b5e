namespace Brambleholt.Quests;

/// <summary>What stories need, whoever tells them.</summary>
/// <param name="Tell">Lets somebody speak, if there is anything to say. What begins something ends in the book.</param>
public sealed record StorySources(QuestFactory QuestFactory, RewardDistributor Rewards, Action<string, bool> Tell);

/// <summary>Chapters that follow each other. The whole park has such a story, and a machine that waits to be opened has its own.</summary>
public sealed class StorySequence : IStorable, IReleasable
{
    private const string ChaptersKey = "StoryChapters";

    private readonly StorySources _sources;
    private readonly StoryChapter[] _chapters;

    public StorySequence(StorageDictionary storage, StorySequenceProperties properties, StorySources sources)
    {
        (Properties, _sources) = (properties, sources);
        var nodes = storage.GetStorageDict(ChaptersKey);
        _chapters = [.. properties.Chapters.Select(chapter => new StoryChapter(nodes.GetStorageDict(chapter.Identifier), chapter, sources))];
        foreach (var chapter in Chapters) chapter.ChangedEvent += OnChapterChanged;
    }

    public event Action<StorySequence>? ChangedEvent;

    public StorySequenceProperties Properties { get; }

    public IReadOnlyList<StoryChapter> Chapters => _chapters;

    /// <summary>Asked several times a second.</summary>
    public StoryChapter? ActiveChapter => Array.Find(_chapters, static chapter => chapter.State == StoryState.Active);

    public bool IsCompleted => Chapters.All(chapter => chapter.State == StoryState.Completed);

    /// <summary>A reward waits: that of a task, or the gift of a chapter.</summary>
    public bool HasReward => ActiveChapter is { } chapter && (chapter.IsAchieved || chapter.ActiveTask is { IsAchieved: true });

    /// <summary>What is to be done now, as far as somebody can show where.</summary>
    public IEnumerable<Quest> OpenQuests => ActiveChapter?.ActiveTask?.Quests.Where(static quest => quest is { State: QuestState.InProgress, CanShowWay: true }) ?? [];

    public int GetNumber(StoryChapter chapter) => Chapters.IndexOf(chapter) + 1;

    /// <summary>Begins the next chapter when none is under way. Answers whether one is now.</summary>
    public bool TryStart()
    {
        if (ActiveChapter is null && Chapters.FirstOrDefault(chapter => chapter.State == StoryState.Inactive) is { } next) next.Activate();
        return ActiveChapter is not null;
    }

    public void Release()
    {
        foreach (var chapter in Chapters) chapter.Release();
    }

    public StorageDictionary Serialize()
    {
        var (storage, chapters) = (new StorageDictionary(), new StorageDictionary());
        foreach (var chapter in Chapters) chapters.Set(chapter.Properties.Identifier, chapter);
        storage.Set(ChaptersKey, chapters);
        return storage;
    }

    private void OnChapterChanged()
    {
        if (ActiveChapter is null && Chapters.Any(chapter => chapter.State == StoryState.Completed))
        {
            if (!TryStart()) _sources.Tell(Properties.EndDialog, false);
        }

        ChangedEvent?.Invoke(this);
    }
}
