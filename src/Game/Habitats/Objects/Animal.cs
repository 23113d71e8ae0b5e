/*
 * Holds what is particular to one animal: its name, the way it looks, and the identifiers of its
 * parents and children, all read from storage and written back by Serialize. The kind of life in
 * its properties decides which modules it gets: breeding and retiring for the grown, timing and
 * maturing for babies, and the others stay null. Most members that depend on age therefore just
 * ask a module that may be missing. An animal changes age or gender by way of storage: the two
 * special serializers drop the keys that mustn't carry over.
 */
namespace Brambleholt.Habitats;

/// <summary>
/// An animal with its own name and family. The young grow up; the old have had their families and may go back to the wild.
/// </summary>
public sealed class Animal : HabitatBaseObject
{
    public const int MaxNameCharacters = 10;

    /// <summary>
    /// These strings are the keys in saved parks. If one is changed, the old value is no longer
    /// found and loading falls back: without its name key, an animal draws a new random name.
    /// </summary>
    private const string LookDirectionKey = "LookDirection";
    private const string NameKey = "Name";
    private const string ParentsKey = "Parents";
    private const string ChildrenKey = "Children";
    private const string BreedingPartnerKey = "BreedingPartnerModule";
    private const string TimingKey = "SuspendableTimingModule";
    private const string MatureKey = "MatureModule";
    private const string RetiringKey = "RetiringModule";

    private readonly HashSet<string> _parents;
    private readonly HashSet<string> _children;
    /// <summary>
    /// Kept so that Serialize can write it; only babies have one.
    /// </summary>
    private readonly SuspendableTimingBuildingModule? _timingModule;

    public Animal(
        StorageDictionary storage,
        AnimalProperties properties,
        GridIndex index,
        GridObjectObtainSource obtainSource,
        GridTileDependencies services,
        HabitatBuilding? habitat) : base(storage, properties, index, obtainSource, services, habitat)
    {
        Properties = properties;
        LookDirection = storage.GetEnum(LookDirectionKey, GridObjectDirection.SouthWest);
        // Drawing a name needs the gender, so Properties must be set by now. A missing key is what
        // makes SerializeForOtherGender lead to a new name.
        Name = storage.Contains(NameKey) ? storage.Get(NameKey, "") : GetRandomName();
        services.AnimalNames.TellGiven(Name, properties.IsBaby);
        _parents = storage.GetHashSet<string>(ParentsKey);
        _children = storage.GetHashSet<string>(ChildrenKey);
        switch (properties.Life)
        {
            case AnimalAdultProperties adult:
                BreedingPartnerModule = new AnimalBreedingPartnerModule(storage.GetStorageDict(BreedingPartnerKey), this, adult);
                // Takes the breeding module, which must therefore be created first.
                RetiringModule = new AnimalRetiringModule(storage.GetStorageDict(RetiringKey), this, BreedingPartnerModule, services.PopupManager);
                break;
            case AnimalBabyProperties baby:
                AddModule(_timingModule = new SuspendableTimingBuildingModule(storage.GetStorageDict(TimingKey)));
                // Runs on the time group of the timing module above. Its constructor already looks
                // at the animal's home and whether it is revealed, which the base constructor must
                // have set up.
                AddModule(MaturingModule = new AnimalMaturingModule(storage.GetStorageDict(MatureKey), this, baby, _timingModule.TimeGroup, services));
                break;
        }

        UpdateSuspensionStatus();
    }

    public event Action? NameChangedEvent;

    public AnimalProperties Properties { get; }

    public SpeciesProperties SpeciesProperties => Properties.SpeciesProperties;

    public bool IsBaby => Properties.IsBaby;

    /// <summary>What a baby becomes.</summary>
    public AnimalProperties? GrownProperties => SpeciesProperties.GetAnimalProperties(animal => !animal.IsBaby && animal.Gender == Properties.Gender);

    public GridObjectDirection LookDirection { get; private set; }

    public string Name { get; private set; }

    /// <summary>
    /// Identifiers, not references, so the family can be saved without the relatives themselves.
    /// </summary>
    public IReadOnlySet<string> Parents => _parents;

    public IReadOnlySet<string> Children => _children;

    /// <summary>Babies only.</summary>
    public AnimalMaturingModule? MaturingModule { get; }

    /// <summary>Grown animals only.</summary>
    public AnimalBreedingPartnerModule? BreedingPartnerModule { get; }

    public AnimalRetiringModule? RetiringModule { get; }

    public ILocalizedString LocalizedGivenName => Localization.Literal(Name);

    /// <summary>Strangers go by their species. Who was born here has a name from the first day.</summary>
    public override ILocalizedString LocalizedName => Revealed || _parents.Count > 0 ? LocalizedGivenName : base.LocalizedName;

    public override CraneJobType JobType => CraneJobType.Animal;

    public override CurrenciesEarnedReason RevealReason => CurrenciesEarnedReason.AdoptHabitatAnimal;

    public override CurrenciesSpentReason PrepareRevealReason => CurrenciesSpentReason.AdoptHabitatAnimal;

    public override CurrenciesSpentReason SpeedupPrepareRevealReason => CurrenciesSpentReason.SpeedupAnimalAdoption;

    public override ILocalizedString SpeedUpLocalization => Localization.Format(Localization.Key("x_is_waiting_to_join_its_new_home"), LocalizedName);

    /// <summary>
    /// False for babies, which have no breeding module.
    /// </summary>
    public override bool IsRequiredByActiveBreedingProcess => BreedingPartnerModule is { IsBreeding: true };

    /// <summary>Those who were born here may go when they are grown; the others once they have retired.</summary>
    public bool CanBeReleasedToWildlife =>
        !IsBaby && (_parents.Count > 0 || RetiringModule is { IsRetired: true }) && !IsRequiredByActiveBreedingProcess;

    /// <summary>
    /// An animal without a habitat isn't hungry: the pattern fails on null.
    /// </summary>
    public bool IsHungry => AssignedBuilding is { NeedsModule.IsFulfilled: false };

    public string GetRandomName() => Services.AnimalNames.Draw(Properties.Gender);

    /// <summary>An empty name changes nothing.</summary>
    public void SetName(string name)
    {
        if (string.IsNullOrWhiteSpace(name)) return;
        Name = OMBUtilities.Truncate(name, MaxNameCharacters);
        NameChangedEvent?.Invoke();
    }

    public void Look(GridObjectDirection direction)
    {
        // Turning to the same side ends here, so TellFlipped is called only for a real change.
        if (LookDirection == direction) return;
        LookDirection = direction;
        TellFlipped();
    }

    /// <summary>
    /// Having even one parent has effects elsewhere: the given name shows before the animal is
    /// revealed, and once grown it can be released without having retired. Registering a parent
    /// twice changes nothing, as this is a set.
    /// </summary>
    public void RegisterParents(params ReadOnlySpan<Animal> parents)
    {
        foreach (var parent in parents) _parents.Add(parent.UniqueIdentifier);
    }

    public void HandleBreedingAttemptSuccessful(Animal baby)
    {
        // Recorded before the module is told, because that raises events, possibly the one for
        // retiring, and listeners should find the child here. With a maximum of three successes,
        // the third call meets the condition.
        _children.Add(baby.UniqueIdentifier);
        BreedingPartnerModule?.HandleBreedingAttemptSuccessful();
    }

    /// <inheritdoc cref="AnimalBreedingPartnerModule.HandleBreedingAttemptFailed"/>
    public void HandleBreedingAttemptFailed(float boughtChance) => BreedingPartnerModule?.HandleBreedingAttemptFailed(boughtChance);

    public override void Release()
    {
        // Comes before the base release because it finds the home to unhook from through
        // AssignedBuilding; were that cleared first, its handlers would stay on the habitat.
        MaturingModule?.Release();
        base.Release();
    }

    /// <summary>The same animal, but without a childhood.</summary>
    public StorageDictionary SerializeForAdult()
    {
        // Serialize returns the animal's own Storage and not a copy, so the keys are removed from
        // that. Serializing this baby again would put them back.
        var storage = Serialize();
        storage.Remove(TimingKey);
        storage.Remove(MatureKey);
        return storage;
    }

    /// <summary>The same child, but for its name.</summary>
    public StorageDictionary SerializeForOtherGender()
    {
        // Childhood stays in the storage, so the time left and any extensions carry over; only the
        // name is drawn anew, to suit the gender.
        var storage = Serialize();
        storage.Remove(NameKey);
        return storage;
    }

    public override StorageDictionary Serialize()
    {
        base.Serialize();
        Storage.SetEnum(LookDirectionKey, LookDirection);
        Storage.Set(NameKey, Name);
        Storage.SetCollection(ParentsKey, _parents);
        Storage.SetCollection(ChildrenKey, _children);
        // Modules this animal doesn't have are null and leave no key, so a grown animal's save
        // holds no timing or maturing entry.
        Storage.SetOrRemove(BreedingPartnerKey, BreedingPartnerModule);
        Storage.SetOrRemove(TimingKey, _timingModule);
        Storage.SetOrRemove(MatureKey, MaturingModule);
        Storage.SetOrRemove(RetiringKey, RetiringModule);
        return Storage;
    }
}
