using System.Collections;

namespace Brambleholt.Habitats;

public enum MatureState
{
    Timed = 0,
    ForeverYoung = 1,
    GrowUp = 2,
}

/// <summary>
/// Childhood. It passes while the baby can be seen in an open habitat; when it is over a sign over its home says so. The player
/// decides when he likes, and may make it longer, for more each time.
/// </summary>
public sealed class AnimalMaturingModule : IBuildingSuspensionModule, IStorable
{
    private const string StateKey = "MatureState";
    private const string TimeKey = "MatureTime";
    private const string ExtendedAmountKey = "ExtendedAmount";

    private readonly StorageDictionary _storage;
    private readonly Animal _animal;
    private readonly AnimalBabyProperties _properties;
    private readonly IBaseTimeGroup _timeGroup;
    private readonly GridTileDependencies _services;
    private double? _matureTime;
    private int _extendedAmount;
    private IEnumerator? _matureRoutine;

    public AnimalMaturingModule(
        StorageDictionary storage, Animal animal, AnimalBabyProperties properties, IBaseTimeGroup timeGroup, GridTileDependencies services)
    {
        (_storage, _animal, _properties, _timeGroup, _services) = (storage, animal, properties, timeGroup, services);
        CurrentMatureState = storage.GetEnum(StateKey, MatureState.Timed);
        if (CurrentMatureState == MatureState.Timed)
        {
            _matureTime = storage.Get(TimeKey, timeGroup.GetTime() + properties.MatureDurationInSeconds);
            _extendedAmount = storage.Get(ExtendedAmountKey, 0);
        }

        animal.ObjectStateChangedEvent += OnObjectStateChanged;
        animal.OnHabitatChangedEvent += OnHabitatChanged;
        OnHabitatChanged(null, animal.AssignedBuilding);
    }

    public event Action? SuspensionChangedEvent;

    public static Currency YouthPotionCost { get; } = new(CurrencyType.YouthPotion, 1);

    public static Currency GrowPotionCost { get; } = new(CurrencyType.GrowPotion, 1);

    public MatureState CurrentMatureState { get; private set; }

    public bool IsSuspended { get; private set; } = true;

    public double TimeLeftUntilMature => _matureTime is { } time ? time - _timeGroup.GetTime() : double.MaxValue;

    /// <summary>So much longer for the price, and for a film.</summary>
    public (TimeSpan Paid, TimeSpan Film) Extensions => (
        TimeSpan.FromSeconds(_properties.MatureDurationInSeconds),
        TimeSpan.FromSeconds(_properties.VideoExtendMatureDurationInSeconds));

    /// <summary>It could be grown up by now, and waits for the player's word.</summary>
    public bool WantsToGrowUp => !IsSuspended && CurrentMatureState == MatureState.Timed && TimeLeftUntilMature <= 0.0;

    /// <summary>What a longer childhood costs, more each time up to a limit.</summary>
    public Currency MatureCost =>
        (_properties.MatureCost + (long)_extendedAmount * _properties.ExtendBabyDurationAddedCost).MinValue(_properties.MatureMaxCost);

    /// <summary>Once childhood is over, and for money, it goes on.</summary>
    public bool TryExtendDuration(Action? extended = null)
    {
        if (!WantsToGrowUp || !_services.GameState.SpendCurrencies(MatureCost, CurrenciesSpentReason.ExtendBabyDuration, () => TryExtendDuration(extended))) return false;
        _extendedAmount++;
        Extend(_properties.MatureDurationInSeconds, extended);
        return true;
    }

    /// <summary>Whether a film would make childhood longer now.</summary>
    public bool IsFilmOffered => WantsToGrowUp && _services.Films.IsOffered(VideoSource.ExtendBabyPhase) && _services.Films.CanShow(VideoSource.ExtendBabyPhase);

    /// <summary>A shorter while than for money, and the next one costs no more for it.</summary>
    public void ExtendWithFilm(Action? extended = null)
    {
        if (!WantsToGrowUp) return;
        _services.Films.ShowAd(
            isWatched =>
            {
                if (isWatched && WantsToGrowUp) Extend(_properties.VideoExtendMatureDurationInSeconds, extended);
            },
            VideoSource.ExtendBabyPhase);
    }

    /// <param name="used">Called also when the potion is drunk later, since none was there.</param>
    public bool TrySetForeverYoung(Action? used = null) =>
        TryUse(YouthPotionCost, CurrenciesSpentReason.KeepAnimalYoung, MatureState.ForeverYoung, used, () => TrySetForeverYoung(used));

    /// <summary>Childhood may have ended while the player thought about it, or bought the potion: then he keeps it.</summary>
    /// <inheritdoc cref="TrySetForeverYoung"/>
    public bool TryMatureNow(Action? used = null)
    {
        if (!WantsToGrowUp) return TryUse(GrowPotionCost, CurrenciesSpentReason.MatureAnimal, MatureState.GrowUp, used, () => TryMatureNow(used));
        AskForWord();
        used?.Invoke();
        return true;
    }

    public void Release()
    {
        StopMaturing();
        _animal.ObjectStateChangedEvent -= OnObjectStateChanged;
        _animal.OnHabitatChangedEvent -= OnHabitatChanged;
        if (_animal.AssignedBuilding is { } habitat) Unsubscribe(habitat);
    }

    public StorageDictionary Serialize()
    {
        _storage.SetEnum(StateKey, CurrentMatureState);
        _storage.SetOrRemove(TimeKey, _matureTime);
        _storage.SetOrRemove(ExtendedAmountKey, CurrentMatureState == MatureState.Timed ? _extendedAmount : null);
        return _storage;
    }

    private void Extend(double seconds, Action? extended)
    {
        _matureTime = _timeGroup.GetTime() + seconds;
        StartMaturing();
        TellHome();
        extended?.Invoke();
    }

    private bool TryUse(Currency potion, CurrenciesSpentReason reason, MatureState state, Action? used, Action again)
    {
        if (CurrentMatureState == state || !_services.GameState.SpendCurrencies(potion, reason, again)) return false;
        _matureTime = null;
        CurrentMatureState = state;
        StartMaturing();
        TellHome();
        used?.Invoke();
        return true;
    }

    private void OnObjectStateChanged(HabitatBaseObject animal) => UpdateMatureModule();

    private void OnHabitatChanged(HabitatBuilding? from, HabitatBuilding? to)
    {
        if (from is not null) Unsubscribe(from);
        if (to is not null)
        {
            to.IslandChangedEvent += UpdateMatureModule;
            to.StateChangedEvent += OnHabitatStateChanged;
        }

        UpdateMatureModule();
    }

    private void Unsubscribe(HabitatBuilding habitat)
    {
        habitat.IslandChangedEvent -= UpdateMatureModule;
        habitat.StateChangedEvent -= OnHabitatStateChanged;
    }

    private void OnHabitatStateChanged(Building habitat, BuildingState state) => UpdateMatureModule();

    private void UpdateMatureModule()
    {
        var isSuspended = !_animal.Revealed || _animal.AssignedBuilding is not { IsActiveAndOnIsland: true };
        if (isSuspended != IsSuspended)
        {
            IsSuspended = isSuspended;
            SuspensionChangedEvent?.Invoke();
        }

        if (isSuspended) StopMaturing();
        else StartMaturing();
    }

    private void StartMaturing()
    {
        StopMaturing();
        if (IsSuspended || CurrentMatureState == MatureState.ForeverYoung) return;
        _matureRoutine = WaitUntilGrown();
        _services.RoutineRunner.StartRoutine(_matureRoutine);
    }

    private void StopMaturing()
    {
        if (_matureRoutine is not null) _services.RoutineRunner.StopRoutine(_matureRoutine);
        _matureRoutine = null;
    }

    private IEnumerator WaitUntilGrown()
    {
        // A park that is being built up from its save isn't ready for questions.
        yield return null;
        if (_matureTime is { } time) yield return new WaitUntilTimeGroupSeconds(_timeGroup, time);
        _matureRoutine = null;
        // Whoever has used a potion wants to see what it does, not first close all windows that led here.
        if (CurrentMatureState == MatureState.GrowUp) AskForWord();
        else TellHome();
    }

    private void AskForWord() => _services.PopupManager.RequestInActiveSequence(new AnimalMaturesPopupRequest(_animal));

    private void TellHome() => _animal.AssignedBuilding?.TellContentsChanged();
}
