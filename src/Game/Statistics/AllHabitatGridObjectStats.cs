/*
 * Keeps lifetime counts for animals and habitat objects, and defines the filter by which animals
 * are asked for. The constructor declares each count through the base class, which reads it from
 * the save node and later writes it back. The handlers raise counters when something happens, and
 * the getters hand out the same counters to observe. Both sides build their dictionary keys with
 * the ToKey overloads, so a reader finds what a handler wrote only while these agree. Sums aren't
 * worked out on reading: a handler raises the general counter and the narrower ones together.
 */
namespace Brambleholt.Statistics;

/// <summary>Which animals are meant: all of them, as long as nothing is said.</summary>
public readonly record struct AnimalFilter(SpeciesProperties? Species = null, AnimalGender? Gender = null, AnimalAge? Age = null)
{
    /// <summary>
    /// A part that is null drops out: without a gender the animal's own is compared with itself,
    /// which holds for any animal. The default filter therefore fits every animal, and each part
    /// that is set narrows it further.
    /// </summary>
    public bool Fits(AnimalProperties animal) =>
        (Species is null || Species == animal.SpeciesProperties) && (Gender ?? animal.Gender) == animal.Gender && (Age ?? animal.Age) == animal.Age;
}

/// <summary>
/// What players ever did in their habitats. What stands there now is <see cref="HabitatCensus"/>'s to tell, which looks for itself.
/// </summary>
public sealed class AllHabitatGridObjectStats : BaseStats
{
    /// <summary>
    /// Used twice in the constructor, to ask whether the save has the key and to declare the count,
    /// so both must stay the same text.
    /// </summary>
    private const string AddedAnimalsKey = "AddedAnimals";
    /// <summary>
    /// Stands in the key where a species would, for counts over all species. It is part of saved
    /// keys: another text would leave the old counts unread.
    /// </summary>
    private const string AllAnimals = "animals";
    private const string AllHabitatObjects = "habitatObjects";

    private readonly TrackedIntProperty _numberOfTimesAnimalNeedsFulfilled;
    private readonly TrackedIntProperty _numberOfAnimalsReleased;
    private readonly TrackedIntProperty _numberOfBreedingAttempts;
    private readonly TrackedDictionaryIntProperty _needsFulfilled;
    private readonly TrackedDictionaryIntProperty _addedAnimals;
    private readonly TrackedDictionaryIntProperty _bred;
    private readonly TrackedDictionaryIntProperty _returnedToWild;
    private readonly TrackedDictionaryIntProperty _addedHabitatObjects;

    private readonly Deeds _deeds;

    public AllHabitatGridObjectStats(StorageDictionary storage, Deeds deeds) : base(storage)
    {
        _deeds = deeds;
        // Asked once, while loading, and kept. Serialize later sets this very key on the same
        // storage, so asking then would no longer tell an old save from a counted one.
        HasCounted = storage.Contains(AddedAnimalsKey);
        _numberOfTimesAnimalNeedsFulfilled = Count("NumberOfTimesAnimalNeedsFulfilled");
        _numberOfAnimalsReleased = Count("NumberOfAnimalsReleased");
        _numberOfBreedingAttempts = Count("NumberOfBreedingAttempts");
        _needsFulfilled = Counts("NumberOfNeedsFulfilledPerSpecies");
        _addedAnimals = Counts(AddedAnimalsKey);
        _bred = Counts("BreedCount");
        _returnedToWild = Counts("AnimalsReturnedToWildPerSpecies");
        _addedHabitatObjects = Counts("AddedHabitatObjects");
    }

    /// <summary>False in parks from before anybody counted: what they have then counts as added.</summary>
    public bool HasCounted { get; }

    /// <summary>Whole habitats were fed, all of them together.</summary>
    public TrackedPropertyReadOnly<int> NumberOfTimesAnimalNeedsFulfilled => _numberOfTimesAnimalNeedsFulfilled;

    public TrackedPropertyReadOnly<int> NumberOfAnimalsReleased => _numberOfAnimalsReleased;

    public TrackedPropertyReadOnly<int> NumberOfBreedingAttempts => _numberOfBreedingAttempts;

    /// <param name="foodType">Any without one.</param>
    public TrackedPropertyReadOnly<int> GetFulfillNeedsCountProperty(SpeciesProperties species, CurrencyType? foodType = null) =>
        _needsFulfilled.GetValue(ToKey(species, foodType));

    /// <summary>Animals that came to live in the park.</summary>
    public TrackedPropertyReadOnly<int> GetAddedAnimals(AnimalFilter filter = default) => _addedAnimals.GetValue(ToKey(filter));

    /// <summary>Born in the park.</summary>
    public TrackedPropertyReadOnly<int> GetBreedCount(SpeciesProperties? species = null, AnimalGender? gender = null) =>
        _bred.GetValue(ToKey(new AnimalFilter(species, gender)));

    /// <summary>
    /// Kept by species alone, so the bare species key is used, without gender or age.
    /// </summary>
    public TrackedPropertyReadOnly<int> GetAnimalsReturnedToWildCount(SpeciesProperties species) => _returnedToWild.GetValue(species.FullBaseKey);

    public TrackedPropertyReadOnly<int> GetAddedHabitatObjects(HabitatObjectType? type = null) => _addedHabitatObjects.GetValue(ToKey(type));

    /// <summary>Something new is out of its crate.</summary>
    public void HandleObjectAdded(HabitatGridObjectProperties properties)
    {
        // Anything that is neither an animal nor a habitat object matches no case and is left
        // uncounted, without an error. No deed is reported from here.
        switch (properties)
        {
            case AnimalProperties animal:
                Add(_addedAnimals, animal, animal.Age);
                break;
            case HabitatObjectProperties habitatObject:
                // The null key holds the sum over all types and is raised along with the type's
                // own, so GetAddedHabitatObjects() needs no adding up.
                _addedHabitatObjects.GetValue(ToKey(null)).Increment(1);
                _addedHabitatObjects.GetValue(ToKey(habitatObject.ObjectType)).Increment(1);
                break;
        }
    }

    /// <summary>
    /// One feeding raises three counters by one: the overall number, the species' and the one for
    /// species and food. The species' number is thus the sum over its foods, which is what
    /// GetFulfillNeedsCountProperty returns without a food type.
    /// </summary>
    public void HandleNeedsFulfilled(SpeciesProperties species, CurrencyType foodType)
    {
        _numberOfTimesAnimalNeedsFulfilled.Increment(1);
        _needsFulfilled.GetValue(ToKey(species, null)).Increment(1);
        _needsFulfilled.GetValue(ToKey(species, foodType)).Increment(1);
    }

    public void HandleBreedingAttemptStarted() => _numberOfBreedingAttempts.Increment(1);

    /// <summary>
    /// Counts first and reports after, so that a listener who reads GetBreedCount during the deed
    /// already sees this baby. The island goes along as the detail because Deed.Island falls back
    /// on it when the baby has no assigned home to tell it.
    /// </summary>
    public void HandleAnimalBred(Animal baby, IslandId? island = null)
    {
        // Without an age only the four counters of species and gender are raised, which are all
        // that GetBreedCount can ask for.
        Add(_bred, baby.Properties, age: null);
        _deeds.Report(new Deed(DeedType.AnimalBred, baby, Detail: island));
    }

    /// <summary>
    /// Only raises the two counters of releases. The animal stays in the added and bred counts,
    /// which tell what ever happened and don't go down.
    /// </summary>
    public void HandleAnimalReleased(AnimalProperties animal)
    {
        _numberOfAnimalsReleased.Increment(1);
        _returnedToWild.GetValue(animal.SpeciesProperties.FullBaseKey).Increment(1);
    }

    /// <summary>An animal counts for everybody whom it fits.</summary>
    private static void Add(TrackedDictionaryIntProperty counts, AnimalProperties animal, AnimalAge? age)
    {
        // Null stands for "any". Two species entries times two genders make four counters, and an
        // age doubles them to eight. For an animal of species S, gender G and age A these are
        // animals, animals_G, S and S_G, and each of them again with _A at its end.
        ReadOnlySpan<SpeciesProperties?> species = [null, animal.SpeciesProperties];
        ReadOnlySpan<AnimalGender?> genders = [null, animal.Gender];
        foreach (var one in species)
            foreach (var gender in genders)
            {
                counts.GetValue(ToKey(new AnimalFilter(one, gender))).Increment(1);
                if (age is not null) counts.GetValue(ToKey(new AnimalFilter(one, gender, age))).Increment(1);
            }
    }

    /// <summary>
    /// Joins the parts in a fixed order, species, gender, age, and leaves out those that are null.
    /// A filter with only an age A gives animals_A; the default filter gives animals. Add and the
    /// getters both come through here, and the texts go into the save, so order, separator and enum
    /// names must stay.
    /// </summary>
    private static string ToKey(AnimalFilter filter)
    {
        var key = filter.Species?.FullBaseKey ?? AllAnimals;
        if (filter.Gender is { } gender) key += $"_{gender}";
        return filter.Age is { } age ? $"{key}_{age}" : key;
    }

    private static string ToKey(SpeciesProperties species, CurrencyType? foodType) =>
        foodType is null ? species.FullBaseKey : $"{species.FullBaseKey}_{foodType}";

    private static string ToKey(HabitatObjectType? type) => type is null ? AllHabitatObjects : $"{AllHabitatObjects}_{type}";
}
