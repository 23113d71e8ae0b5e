using System.Collections;

namespace Brambleholt.Habitats;

/// <summary>
/// A pair that would like a baby. First its chances are chosen, then it takes a while, and then it shows whether they were lucky.
/// The pair stays together until that is known.
/// </summary>
public sealed class BreedingProcess : IStorable
{
    private const string OptionKey = "SpeciesBreedingOptionIdentifier";
    private const string MotherKey = "BreedingCarrierIdentifier";
    private const string FatherKey = "BreedingMateIdentifier";
    private const string ChanceKey = "CurrentSuccessChance";
    private const string TimerKey = "BreedingProcess";

    private readonly GridTileDependencies _services;
    private readonly string _identifier = Guid.NewGuid().ToString();
    private readonly float _chanceAtFirst;
    private IEnumerator? _routine;

    /// <param name="showsLuck">Somebody explains what chances are, and how they are raised: even a first baby is not certain yet.</param>
    public BreedingProcess(Animal mother, Animal father, SpeciesBreedingOptionProperties option, GridTileDependencies services, bool showsLuck = false)
    {
        (Mother, Father, Option, _services) = (mother, father, option, services);
        _chanceAtFirst = option.ClampBreedingChance(mother.BreedingPartnerModule?.FailedBreedingAttemptsChanceBonus ?? 0f);
        Chance = IsFirstOfSpecies && !showsLuck ? 1f : _chanceAtFirst;
    }

    /// <summary>More luck was bought.</summary>
    public event Action? ChanceIncreasedEvent;

    public event Action? StateChangedEvent;

    public Animal Mother { get; }

    public Animal Father { get; private set; }

    public SpeciesBreedingOptionProperties Option { get; }

    /// <summary>From 0 to 1, exactly as the draw will have it.</summary>
    public float Chance { get; private set; }

    public bool CanIncreaseChance => Chance < 1f && !IsReadyToReveal;

    /// <summary>What a treat adds: nothing is promised beyond certainty. Nobody needs a second one for a first baby.</summary>
    public float ChanceIncrease => IsFirstOfSpecies ? 1f - Chance : Math.Min(1f - Chance, Option.PurchaseChanceIncreaseStep);

    /// <summary>Better chances are paid for together with the start: who thinks better of it has lost nothing.</summary>
    public Currencies Price { get; private set; } = Currencies.Empty;

    public bool HasBegun { get; private set; }

    /// <summary>Null before the start and when the time is over.</summary>
    public UpspeedableProcess? Timer { get; private set; }

    public bool IsReadyToReveal => HasBegun && Timer is not { CanSpeedup: true };

    private GoldCostBuckets Buckets => _services.Properties.GoldCostBucketsProperties.BuildingUpgradeBuckets;

    private IBaseTimeGroup TimeGroup => _services.Timing.GetTimeGroup(DeltaTimeType.Game);

    /// <summary>Null if the pair can't be found any more.</summary>
    public static BreedingProcess? Restore(StorageDictionary storage, Func<string, Animal?> findAnimal, GridTileDependencies services)
    {
        if (findAnimal(storage.Get(MotherKey, "")) is not { } mother || findAnimal(storage.Get(FatherKey, "")) is not { } father) return null;
        var options = mother.SpeciesProperties.SpeciesBreedingOptions;
        if ((options.FirstOrDefault(option => option.Identifier == storage.Get(OptionKey, "")) ?? options.FirstOrDefault()) is not { } found) return null;
        var process = new BreedingProcess(mother, father, found, services) { HasBegun = true };
        process.Chance = storage.Get(ChanceKey, process.Chance);
        process.BindPair();
        if (storage.TryGetStorageDict(TimerKey, out var timer)) process.RunTimer(new UpspeedableProcess(timer, process.TimeGroup, services.GameState, process.Buckets));
        return process;
    }

    /// <summary>Somebody leads the player through his first family: it has to end well.</summary>
    public bool IsBlessed { get; set; }

    /// <summary>Nobody who has waited for a species' first baby finds an empty basket.</summary>
    public bool IsFirstOfSpecies => _services.GameStats.AllHabitatGridObjectStats.GetBreedCount(Mother.SpeciesProperties).Value == 0;

    /// <summary>As long as nothing has begun.</summary>
    public void ChooseFather(Animal father)
    {
        if (!HasBegun) Father = father;
    }

    /// <summary>Before the start it is only added to the price.</summary>
    /// <param name="cost">One of those that the option names.</param>
    public bool TryIncreaseChance(Currency cost)
    {
        if (!CanIncreaseChance) return false;
        if (!HasBegun) Price = (Price + new Currencies(cost))!;
        else if (!_services.GameState.SpendCurrencies(cost, CurrenciesSpentReason.IncreaseSpeciesBreedingChance, () => TryIncreaseChance(cost))) return false;
        RaiseChance();
        return true;
    }

    /// <param name="again">Once more, when the player has covered what was missing.</param>
    public bool TryStart(Action? again = null)
    {
        if (HasBegun || !_services.GameState.SpendCurrencies(
            again, (CurrenciesSpentReason.BreedAnimal, new Currencies(Option.BreedingCost)), (CurrenciesSpentReason.IncreaseSpeciesBreedingChance, Price))) return false;
        // From here on the heart says how it will be.
        if (IsFirstOfSpecies && CanIncreaseChance) RaiseChance();
        HasBegun = true;
        BindPair();
        RunTimer(new UpspeedableProcess(TimeGroup, _services.GameState, Buckets, Option.BreedingDurationInSeconds, CurrenciesSpentReason.SpeedupSpeciesBreeding));
        _services.GameStats.AllHabitatGridObjectStats.HandleBreedingAttemptStarted();
        return true;
    }

    /// <summary>Says whether they were lucky. Either way the two are free again.</summary>
    /// <returns>Their baby, or null.</returns>
    public Animal? Reveal()
    {
        var isLucky = IsBlessed || IsFirstOfSpecies || Chance >= 1f || Rng.Value < Chance;
        var kind = isLucky ? Mother.SpeciesProperties.GetRandomBreedableAnimalProperties() : null;
        if (kind is null)
        {
            var boughtChance = Math.Max(0f, Chance - _chanceAtFirst);
            foreach (var parent in (ReadOnlySpan<Animal>)[Mother, Father]) parent.HandleBreedingAttemptFailed(boughtChance);
            Mother.AssignedBuilding?.TellContentsChanged();
            return null;
        }

        var baby = new Animal(new StorageDictionary(), kind, GridIndex.Invalid, GridObjectObtainSource.Breeding, _services, habitat: null);
        baby.RegisterParents(Mother, Father);
        _services.GameStats.AllHabitatGridObjectStats.HandleAnimalBred(baby, Mother.AssignedBuilding?.IslandId);
        Mother.HandleBreedingAttemptSuccessful(baby);
        Father.HandleBreedingAttemptSuccessful(baby);
        Mother.AssignedBuilding?.TellContentsChanged();
        return baby;
    }

    public void Release()
    {
        if (_routine is not null) _services.RoutineRunner.StopRoutine(_routine);
        _routine = null;
    }

    public StorageDictionary Serialize()
    {
        var storage = new StorageDictionary();
        storage.Set(OptionKey, Option.Identifier);
        storage.Set(MotherKey, Mother.UniqueIdentifier);
        storage.Set(FatherKey, Father.UniqueIdentifier);
        storage.Set(ChanceKey, Chance);
        storage.SetOrRemove(TimerKey, Timer);
        return storage;
    }

    private void RaiseChance()
    {
        Chance = Math.Min(1f, Chance + ChanceIncrease);
        ChanceIncreasedEvent?.Invoke();
    }

    private void BindPair()
    {
        Father.BreedingPartnerModule?.SetBreedingProcess(_identifier);
        Mother.BreedingPartnerModule?.SetBreedingProcess(_identifier);
        Mother.AssignedBuilding?.TellContentsChanged();
    }

    private void RunTimer(UpspeedableProcess timer)
    {
        Timer = timer;
        _routine = WaitForBaby();
        _services.RoutineRunner.StartRoutine(_routine);
        StateChangedEvent?.Invoke();
    }

    private IEnumerator WaitForBaby()
    {
        yield return Timer;
        // After a long absence the park must be whole first.
        yield return null;
        (_routine, Timer) = (null, null);
        StateChangedEvent?.Invoke();
    }
}
