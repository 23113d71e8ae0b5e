namespace Brambleholt.Habitats;

/// <summary>What stands between a grown female and her next family. The list shows them in this order.</summary>
public enum BreedingStatus
{
    MateAvailable,
    NoMates,
    NoSleepingHut,
    MateIsBreeding,
    MateIsRetired,

    /// <summary>The player hasn't enough experience with them yet.</summary>
    Locked,
}

/// <summary>A grown female who may have a family now or soon, and whom she could have it with.</summary>
public sealed record BreedingOpportunity(HabitatBuilding Home, Animal Mother, BreedingStatus Status, IReadOnlyList<Animal> Mates, int UnlockLevel)
{
    public SpeciesProperties Species => Mother.SpeciesProperties;

    /// <summary>Null for who can't think of it: in her crate, busy with a family already, or retired.</summary>
    public static BreedingOpportunity? Find(HabitatBuilding home, Animal mother, int level)
    {
        if (!home.IsOnIsland || !mother.Revealed || mother.RetiringModule is { IsRetired: true }) return null;
        if (mother.BreedingPartnerModule is not { IsCarrier: true, IsBreeding: false }) return null;
        AnimalProperties[] babies = [.. mother.SpeciesProperties.GetBreedingOptions()];
        if (babies.Length == 0 || mother.SpeciesProperties.SpeciesBreedingOptions.Count == 0) return null;
        var unlockLevel = babies.Min(static baby => baby.FirstUnlockLevel);
        Animal[] males = [.. home.Grid.AllAnimals.Where(static animal => animal is { Revealed: true, BreedingPartnerModule.IsCarrier: false })];
        Animal[] mates = [.. males.Where(static male => male is { BreedingPartnerModule.IsBreeding: false, RetiringModule.IsRetired: false })];
        var status = level < unlockLevel ? BreedingStatus.Locked
            : males.Length == 0 ? BreedingStatus.NoMates
            : !home.Grid.AllHabitatObjects.Any(static thing => thing is { Revealed: true, Properties.RequiredForBreeding: true }) ? BreedingStatus.NoSleepingHut
            : mates.Length > 0 ? BreedingStatus.MateAvailable
            : males.Any(static male => male.BreedingPartnerModule is { IsBreeding: true }) ? BreedingStatus.MateIsBreeding
            : BreedingStatus.MateIsRetired;
        return new BreedingOpportunity(home, mother, status, mates, unlockLevel);
    }
}

/// <summary>Who in the whole park could have a family. It is looked up anew each time, so it can't be wrong.</summary>
public sealed class BreedingOpportunities
{
    private readonly IslandsManager _islandsManager;
    private readonly GridTileDependencies _services;

    /// <param name="census">Hears of whoever comes, goes or leaves his crate.</param>
    public BreedingOpportunities(IslandsManager islandsManager, GridTileDependencies services, HabitatCensus census)
    {
        (_islandsManager, _services) = (islandsManager, services);
        census.CountedEvent += Tell;
        services.GameState.LevelUpEvent += (_, _) => Tell();
        foreach (var nursery in islandsManager.FindBuildings<BreedingCenterBuilding>()) nursery.BreedingModule.FindPairs(FindAnimal);
    }

    /// <summary>Somebody may have joined or left the list, or has other prospects.</summary>
    public event Action? ChangedEvent;

    /// <summary>Somebody explains to the player what makes a baby likelier.</summary>
    public bool ShowsLuck { get; set; }

    /// <summary>Those who can begin at once come first.</summary>
    public IReadOnlyList<BreedingOpportunity> GetAll() =>
        [.. _islandsManager.FindBuildings<HabitatBuilding>().SelectMany(Find).OrderBy(static each => each.Status)];

    public bool CanBeginSomewhere() => _islandsManager.FindBuildings<HabitatBuilding>().SelectMany(Find).Any(static each => each.Status == BreedingStatus.MateAvailable);

    public BreedingOpportunity? Find(Animal mother) => mother.AssignedBuilding is { } home ? BreedingOpportunity.Find(home, mother, _services.GameState.Level) : null;

    /// <summary>Only of species of which a pair lives in the park: who has no zebras needn't hear of foals.</summary>
    public IEnumerable<AnimalProperties> GetBabiesUnlockedAt(int level) =>
        _islandsManager.FindBuildings<HabitatBuilding>(static home =>
                home.Grid.AllAnimals.Select(static animal => animal.Properties.Gender).Distinct().Count() > 1)
            .Select(static home => home.CurrentSpecies)
            .OfType<SpeciesProperties>()
            .Distinct()
            .Select(static species => species.GetBreedingOptions().MinBy(static baby => baby.FirstUnlockLevel))
            .OfType<AnimalProperties>()
            .Where(baby => baby.FirstUnlockLevel == level);

    /// <summary>A pair to be: nothing is decided or paid yet.</summary>
    public BreedingProcess Begin(BreedingOpportunity opportunity, Animal? father = null) =>
        new(
            opportunity.Mother,
            father is not null && opportunity.Mates.Contains(father) ? father : opportunity.Mates[0],
            opportunity.Species.SpeciesBreedingOptions[0],
            _services,
            ShowsLuck);

    public Animal? FindAnimal(string identifier) =>
        _islandsManager.FindBuildings<HabitatBuilding>().SelectMany(static home => home.Grid.AllAnimals).FirstOrDefault(animal => animal.UniqueIdentifier == identifier);

    private IEnumerable<BreedingOpportunity> Find(HabitatBuilding home) =>
        home.Grid.AllAnimals.Select(animal => BreedingOpportunity.Find(home, animal, _services.GameState.Level)).OfType<BreedingOpportunity>();

    private void Tell() => ChangedEvent?.Invoke();
}
