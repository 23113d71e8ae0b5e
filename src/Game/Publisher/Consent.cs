namespace Brambleholt.Publisher;

public enum ConsentQuestion
{
    /// <summary>The terms of use, and what becomes of the player's data.</summary>
    Terms = 0,

    /// <summary>Whether the game may tell its makers how it is played.</summary>
    Statistics = 1,
}

/// <summary>What the player has agreed to. An answer stands until he changes it in the settings; who gives none is asked at the next start.</summary>
public sealed class Consent(StorageDictionary storage) : IStorable
{
    private readonly Dictionary<string, bool> _answers = storage.GetDictionary<bool>("Answers");

    public event Action<ConsentQuestion>? ChangedEvent;

    /// <summary>Those that this publisher has a reason to ask.</summary>
    public static IEnumerable<ConsentQuestion> Questions => Enum.GetValues<ConsentQuestion>().Where(Exists);

    public static bool Exists(ConsentQuestion question) => question switch
    {
        ConsentQuestion.Terms => PublisherAddresses.Terms is not null || PublisherAddresses.Privacy is not null,
        _ => PublisherAddresses.Statistics is not null,
    };

    public bool IsOpen(ConsentQuestion question) => Exists(question) && !_answers.ContainsKey(question.ToString());

    public bool IsGiven(ConsentQuestion question) => Exists(question) && _answers.GetValueOrDefault(question.ToString());

    public void Answer(ConsentQuestion question, bool isYes)
    {
        var wasGiven = IsGiven(question);
        _answers[question.ToString()] = isYes;
        if (wasGiven != isYes) ChangedEvent?.Invoke(question);
    }

    public StorageDictionary Serialize()
    {
        storage.SetDictionary("Answers", _answers);
        return storage;
    }
}
