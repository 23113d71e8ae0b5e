namespace Brambleholt.Habitats;

public enum BreedingSlotState
{
    Locked,
    Free,
    Waiting,
    ReadyToReveal,

    /// <summary>Born, and nobody has looked into the basket.</summary>
    Revealed,
    BabyToAdopt,
    BabyToPlace,
}

/// <summary>A room of the nursery: one pair at a time, and then their baby until it has a home.</summary>
public sealed class BreedingSlot : IStorable
{
    private const string UnlockedKey = "IsUnlocked";
    private const string ProcessKey = "BreedingProcess";
    private const string BabyKindKey = "BredAnimalBaseKey";
    private const string BabyKey = "BredAnimal";
    private const string WelcomedKey = "HasWelcomedBredAnimal";
    private const string AdoptedKey = "HasPurchasedBredAnimal";
    private const string SwappedKey = "HasSwappedGender";

    private readonly StorageDictionary _storage;
    private readonly BreedingSlotProperties _properties;
    private readonly GridTileDependencies _services;
    private bool _isUnlocked;
    private bool _isWelcomed;
    private bool _isAdopted;
    private bool _hasSwappedGender;

    public BreedingSlot(StorageDictionary storage, BreedingSlotProperties properties, GridTileDependencies services)
    {
        (_storage, _properties, _services) = (storage, properties, services);
        _isUnlocked = storage.Get(UnlockedKey, properties.IsFree);
        _isWelcomed = storage.Get(WelcomedKey, false);
        _isAdopted = storage.Get(AdoptedKey, false);
        _hasSwappedGender = storage.Get(SwappedKey, false);
        if (services.Properties.HabitatGridObjectPropertiesList.GetAnimalProperties(storage.Get(BabyKindKey, "")) is { } kind)
            Baby = new Animal(storage.GetStorageDict(BabyKey), kind, GridIndex.Invalid, GridObjectObtainSource.Breeding, services, habitat: null);
    }

    /// <summary>Whatever can be seen of it.</summary>
    public event Action? StateChangedEvent;

    public static Currency SwapGenderCost { get; } = new(CurrencyType.GenderPotion, 1);

    public Currency UnlockCost => _properties.UnlockCost;

    public string Identifier => _properties.Identifier;

    public BreedingProcess? Process { get; private set; }

    public Animal? Baby { get; private set; }

    /// <summary>Once, as long as it hasn't moved out.</summary>
    public bool CanSwapGender => Baby is not null && !_isAdopted && !_hasSwappedGender;

    /// <summary>Nothing once it is paid, and nothing for the first baby of the park: nobody is told about prices while he marvels.</summary>
    public Currencies AdoptionPrice => Baby is null || _isAdopted || _services.GameStats.AllHabitatGridObjectStats.GetBreedCount().Value <= 1
        ? Currencies.Empty : _services.GameState.GetPriceWithCards(Baby.Properties, Baby.Properties.CardCost);

    public BreedingSlotState State =>
        Baby is not null ? _isAdopted ? BreedingSlotState.BabyToPlace : _isWelcomed ? BreedingSlotState.BabyToAdopt : BreedingSlotState.Revealed
        : Process is not null ? Process.IsReadyToReveal ? BreedingSlotState.ReadyToReveal : BreedingSlotState.Waiting
        : _isUnlocked ? BreedingSlotState.Free : BreedingSlotState.Locked;

    /// <summary>Once all islands are there: the pair lives on one of them.</summary>
    public void FindPair(Func<string, Animal?> findAnimal)
    {
        if (Process is null && Baby is null && _storage.TryGetStorageDict(ProcessKey, out var process)) Host(BreedingProcess.Restore(process, findAnimal, _services));
    }

    public bool TryUnlock()
    {
        if (_isUnlocked || !_services.GameState.SpendCurrencies(UnlockCost, CurrenciesSpentReason.BreedingSlotBuildingModuleUnlockBreedingSlot, () => TryUnlock())) return false;
        _isUnlocked = true;
        StateChangedEvent?.Invoke();
        return true;
    }

    public bool TryStart(BreedingProcess process)
    {
        if (State != BreedingSlotState.Free || !process.TryStart(() => TryStart(process))) return false;
        Host(process);
        return true;
    }

    /// <summary>Looks whether there is a baby. From here on it is born, whatever happens to the window that shows it.</summary>
    /// <returns>The pair, for whoever wants to comfort it or to congratulate; null if it wasn't time yet.</returns>
    public BreedingProcess? Reveal()
    {
        if (State != BreedingSlotState.ReadyToReveal) return null;
        var process = Process!;
        Unhost();
        Baby = process.Reveal();
        (_isWelcomed, _isAdopted, _hasSwappedGender) = (false, false, false);
        StateChangedEvent?.Invoke();
        return process;
    }

    public void Welcome()
    {
        if (State != BreedingSlotState.Revealed) return;
        _isWelcomed = true;
        StateChangedEvent?.Invoke();
    }

    /// <summary>It is still the same child of the same parents, with another name.</summary>
    public bool TrySwapGender()
    {
        if (!CanSwapGender) return false;
        var old = Baby!;
        var other = old.SpeciesProperties.GetAnimalProperties(animal => animal.IsBaby && animal.Gender != old.Properties.Gender);
        if (other is null || !_services.GameState.SpendCurrencies(SwapGenderCost, CurrenciesSpentReason.SwapBredAnimalGender, () => TrySwapGender())) return false;
        var storage = old.SerializeForOtherGender();
        old.Release();
        Baby = new Animal(storage, other, GridIndex.Invalid, GridObjectObtainSource.Breeding, _services, habitat: null);
        _hasSwappedGender = true;
        StateChangedEvent?.Invoke();
        return true;
    }

    /// <summary>Paid once: what is adopted already only looks for its place.</summary>
    /// <param name="again">Once more, when the player has covered what was missing.</param>
    public bool TryAdopt(Action? again)
    {
        if (Baby is null || _isAdopted) return _isAdopted;
        if (!_services.GameState.SpendCurrencies(AdoptionPrice, CurrenciesSpentReason.AdoptBreedingCenterAnimal, again)) return false;
        (_isWelcomed, _isAdopted) = (true, true);
        StateChangedEvent?.Invoke();
        return true;
    }

    /// <summary>It has a home now.</summary>
    public void OnBabyPlaced()
    {
        Baby = null;
        (_isWelcomed, _isAdopted, _hasSwappedGender) = (false, false, false);
        StateChangedEvent?.Invoke();
    }

    public void Release()
    {
        Unhost();
        Baby?.Release();
    }

    public StorageDictionary Serialize()
    {
        _storage.Set(UnlockedKey, _isUnlocked);
        _storage.Set(WelcomedKey, _isWelcomed);
        _storage.Set(AdoptedKey, _isAdopted);
        _storage.Set(SwappedKey, _hasSwappedGender);
        _storage.SetOrRemove(ProcessKey, Process);
        _storage.SetOrRemove(BabyKindKey, Baby?.BaseKey);
        _storage.SetOrRemove(BabyKey, Baby);
        return _storage;
    }

    private void Host(BreedingProcess? process)
    {
        Process = process;
        if (process is not null) process.StateChangedEvent += Tell;
        Tell();
    }

    private void Unhost()
    {
        if (Process is null) return;
        Process.StateChangedEvent -= Tell;
        Process.Release();
        Process = null;
    }

    private void Tell() => StateChangedEvent?.Invoke();
}
