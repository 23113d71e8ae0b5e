namespace Brambleholt.Quests;

/// <summary>All that makes one kind of wish. Whoever adds one to <see cref="WishKinds"/> hears from the compiler what it lacks.</summary>
public sealed record WishKind
{
    public required Func<QuestSources, QuestSubject, QuestCount> Count { get; init; }

    /// <summary>What stands in the park already counts; else only what is done from now on.</summary>
    public required bool IsTotal { get; init; }

    public required QuestText Text { get; init; }

    /// <summary>What those who wish for it add in their own words: the key of the text. Nobody complains of what isn't so just now.</summary>
    public required Func<IslandsManager, QuestSubject, string> Voice { get; init; }

    public required Func<QuestSubject, Way> Way { get; init; }

    /// <summary>What the park lacks, for rules to choose from. Null where their own lists say all there is to say.</summary>
    public required Func<WishCandidates, WishTargetProperties, IEnumerable<WishCandidate>>? Candidates { get; init; }

    /// <summary>The sign for wishes that name nothing of which there is a picture.</summary>
    public required Func<QuestSubject, string> Sign { get; init; }

    /// <summary>Whoever does one of these does this as well.</summary>
    public required IReadOnlyList<QuestType> Twins { get; init; }

    /// <summary>How old the animals in its picture are, if the wish doesn't say so itself.</summary>
    public AnimalAge? ShownAge { get; init; }

    /// <summary>Whether there is any such thing to do at the player's level.</summary>
    public Func<WishDependencies, bool> IsUnlocked { get; init; } = static _ => true;

    /// <summary>Whether the player can still do it: a letter that waits for what won't come any more makes room for another.</summary>
    public Func<WishCandidates, QuestSubject, bool> CanComeTrue { get; init; } = static (_, _) => true;

    public QuestKind ToQuestKind() => new(Count, Text, Way);
}
