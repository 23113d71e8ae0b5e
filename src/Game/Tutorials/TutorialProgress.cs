namespace Brambleholt.Tutorials;

/// <summary>
/// What the player has learned, and from whom. It is there before the park is: guests and the gate's till wait until he has been
/// shown around.
/// </summary>
public sealed class TutorialProgress : IStorable
{
    private const string TutorialCharacterKey = "TutorialCharacter";
    private const string SkipOptionalTutorialsKey = "SkipOptionalTutorials";
    private const string CompletedKey = "Completed";
    private const string HighestStepsKey = "HighestSteps";
    private const string ExplainedKey = "Explained";

    private readonly StorageDictionary _storage;
    private readonly HashSet<int> _completed;
    private readonly Dictionary<string, int> _highestSteps;
    private readonly HashSet<int> _explained;

    /// <param name="isKnownPark">It has been played before there was anybody to show it.</param>
    public TutorialProgress(StorageDictionary storage, bool isKnownPark)
    {
        _storage = storage;
        TutorialCharacterType = storage.GetEnum(TutorialCharacterKey, TutorialCharacterType.Unknown);
        SkipsOptionalTutorials = storage.Get(SkipOptionalTutorialsKey, !IsShownAround);
        var isIntroduced = !storage.Contains(CompletedKey) && (isKnownPark || !IsShownAround);
        _completed = [.. storage.GetList<int>(CompletedKey)];
        _highestSteps = storage.GetDictionary<int>(HighestStepsKey);
        _explained = [.. storage.GetList<int>(ExplainedKey)];
        if (isIntroduced) _completed.Add((int)TutorialType.Introduction);
    }

    public event Action<TutorialCharacterType>? TutorialCharacterChangedEvent;

    /// <summary>The park is open.</summary>
    public event Action? IntroductionFinishedEvent;

    /// <summary>False for whoever knows it all and begins a new park.</summary>
    public static bool IsShownAround { get; set; } = true;

    public TutorialCharacterType TutorialCharacterType { get; private set; }

    /// <summary>"No, thank you": lessons come when he asks for them.</summary>
    public bool SkipsOptionalTutorials { get; set; }

    public bool IsIntroductionFinished => IsCompleted(TutorialType.Introduction);

    public bool IsCompleted(TutorialType type) => _completed.Contains((int)type);

    /// <summary>The player will be given this lesson without asking for it.</summary>
    public bool IsDue(TutorialType type) => !SkipsOptionalTutorials && !IsCompleted(type);

    public void ChooseTutorialCharacter(TutorialCharacterType type)
    {
        TutorialCharacterType = type;
        TutorialCharacterChangedEvent?.Invoke(type);
    }

    public void Complete(TutorialType type)
    {
        if (_completed.Add((int)type) && type == TutorialType.Introduction) IntroductionFinishedEvent?.Invoke();
    }

    /// <summary>Whether the player has never come so far in it.</summary>
    public bool TryReach(TutorialType type, int step)
    {
        var key = type.ToString();
        if (_highestSteps.TryGetValue(key, out var highest) && highest >= step) return false;
        _highestSteps[key] = step;
        return true;
    }

    public bool HasReached(TutorialType type, int step) => _highestSteps.GetValueOrDefault(type.ToString()) >= step;

    public bool HasBegun(TutorialType type) => _highestSteps.ContainsKey(type.ToString());

    /// <summary>The player has been told what it is for.</summary>
    public bool IsExplained(CurrencyType type) => _explained.Contains((int)type);

    public void SetExplained(CurrencyType type) => _explained.Add((int)type);

    public StorageDictionary Serialize()
    {
        _storage.SetEnum(TutorialCharacterKey, TutorialCharacterType);
        _storage.Set(SkipOptionalTutorialsKey, SkipsOptionalTutorials);
        _storage.SetCollection(CompletedKey, _completed);
        _storage.SetDictionary(HighestStepsKey, _highestSteps);
        _storage.SetCollection(ExplainedKey, _explained);
        return _storage;
    }
}
