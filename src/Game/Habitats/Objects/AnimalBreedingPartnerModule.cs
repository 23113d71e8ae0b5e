namespace Brambleholt.Habitats;

/// <summary>A grown animal's part in founding families. Mothers remember failures: each makes the next attempt likelier to succeed.</summary>
public sealed class AnimalBreedingPartnerModule(StorageDictionary storage, Animal animal, AnimalAdultProperties properties) : IStorable
{
    private const string SuccessfulAttemptsKey = "SuccessfulBreedingAttempts";
    private const string ChanceBonusKey = "FailedBreedingAttemptsChanceBonus";

    private int _successfulBreedingAttempts = storage.Get(SuccessfulAttemptsKey, 0);
    private string? _breedingProcess;

    public event Action<Animal>? BreedingStateChanged;

    public event Action? RetireConditionMetEvent;

    public bool IsCarrier => properties is AnimalAdultFemaleProperties;

    public float FailedBreedingAttemptsChanceBonus { get; private set; } = storage.Get(ChanceBonusKey, 0f);

    public bool IsBreeding => !string.IsNullOrEmpty(_breedingProcess);

    public bool RetireConditionMet => _successfulBreedingAttempts >= properties.MaxSuccessfulBreedingAttempts;

    /// <summary>Null when it is over. Not saved: the process itself says so again.</summary>
    public void SetBreedingProcess(string? identifier)
    {
        _breedingProcess = identifier;
        BreedingStateChanged?.Invoke(animal);
    }

    public void HandleBreedingAttemptSuccessful()
    {
        _successfulBreedingAttempts++;
        SetBreedingProcess(null);
        if (RetireConditionMet) RetireConditionMetEvent?.Invoke();
        FailedBreedingAttemptsChanceBonus = 0f;
    }

    /// <param name="boughtChance">What was paid for isn't lost: it counts next time.</param>
    public void HandleBreedingAttemptFailed(float boughtChance)
    {
        if (properties is AnimalAdultFemaleProperties mother) FailedBreedingAttemptsChanceBonus += mother.BreedingAttemptFailedChanceIncreaseStep + boughtChance;
        SetBreedingProcess(null);
    }

    public StorageDictionary Serialize()
    {
        storage.Set(SuccessfulAttemptsKey, _successfulBreedingAttempts);
        if (IsCarrier) storage.Set(ChanceBonusKey, FailedBreedingAttemptsChanceBonus);
        return storage;
    }
}
