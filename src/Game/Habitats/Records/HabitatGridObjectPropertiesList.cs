/*
 * Builds the species and the habitat objects from the balance data once, then serves as the place
 * to look them up. Animals are not read on their own but gathered from their species, and both
 * kinds are joined in one list with one dictionary. The typed lookups all go through that
 * dictionary and narrow the result. Lookups of a single key answer null for an unknown one, while
 * those of many keys log it and go on. Shop queries filter the joined list by availability.
 */
namespace Brambleholt.Habitats;

/// <summary>Every species with its animals, and every thing that can stand in a habitat, in the order of the data.</summary>
public sealed class HabitatGridObjectPropertiesList
{
    private readonly Dictionary<string, HabitatGridObjectProperties> _byKey;
    private readonly Dictionary<string, SpeciesProperties> _speciesByKey;

    public HabitatGridObjectPropertiesList(IPropertyDictionaryRoot root, MultiplierProperties multiplierProperties)
    {
        AllSpeciesProperties = root.GetPropertyDictionariesWithType(
            SpeciesProperties.PropertiesTypeKey, section => new SpeciesProperties(section, multiplierProperties));
        // Each species has built its own animals by now, so they come out grouped by species, and
        // the same instances are shared by both.
        AllAnimalProperties = [.. AllSpeciesProperties.SelectMany(species => species.Animals)];
        AllHabitatObjectProperties = root.GetPropertyDictionariesWithType(
            HabitatObjectProperties.PropertiesTypeKey, section => new HabitatObjectProperties(section));
        AllHabitatGridObjectProperties = [.. AllAnimalProperties, .. AllHabitatObjectProperties];
        _speciesByKey = AllSpeciesProperties.ToDictionary(species => species.FullBaseKey, StringComparer.Ordinal);
        // Animals and things share one set of keys here. A key that occurs twice, even once in
        // each kind, throws while the list is being built. Upper and lower case count as
        // different.
        _byKey = AllHabitatGridObjectProperties.ToDictionary(properties => properties.FullBaseKey, StringComparer.Ordinal);
    }

    public IReadOnlyList<SpeciesProperties> AllSpeciesProperties { get; }

    public IReadOnlyList<AnimalProperties> AllAnimalProperties { get; }

    public IReadOnlyList<HabitatObjectProperties> AllHabitatObjectProperties { get; }

    public IReadOnlyList<HabitatGridObjectProperties> AllHabitatGridObjectProperties { get; }

    /// <summary>
    /// Worked out anew on each enumeration, one card for each species and in the same order.
    /// </summary>
    public IEnumerable<CardProperties> AllCardProperties => AllSpeciesProperties.Select(species => species.Card);

    public SpeciesProperties? GetSpeciesProperties(string? baseKey) => baseKey is null ? null : _speciesByKey.GetValueOrDefault(baseKey);

    /// <summary>
    /// The cast makes the key of a habitat object answer null here, just as an unknown key does.
    /// </summary>
    public AnimalProperties? GetAnimalProperties(string? fullBaseKey) => GetHabitatGridObjectProperties(fullBaseKey) as AnimalProperties;

    public HabitatObjectProperties? GetHabitatObjectProperties(string? fullBaseKey) => GetHabitatGridObjectProperties(fullBaseKey) as HabitatObjectProperties;

    public HabitatGridObjectProperties? GetHabitatGridObjectProperties(string? fullBaseKey) =>
        fullBaseKey is null ? null : _byKey.GetValueOrDefault(fullBaseKey);

    /// <summary>
    /// A key given twice yields its species twice, and the result follows the order of the keys.
    /// </summary>
    public IReadOnlyList<SpeciesProperties> GetAllSpeciesProperties(IEnumerable<string> baseKeys) =>
        FindAll(baseKeys, GetSpeciesProperties, nameof(SpeciesProperties));

    public IReadOnlyList<AnimalProperties> GetAllAnimalProperties(IEnumerable<string> baseKeys) =>
        FindAll(baseKeys, GetAnimalProperties, nameof(AnimalProperties));

    public IReadOnlyList<HabitatObjectProperties> GetAllHabitatObjectProperties(IEnumerable<string> baseKeys) =>
        FindAll(baseKeys, GetHabitatObjectProperties, nameof(HabitatObjectProperties));

    /// <summary>Those of one kind that can be had in one of some ways.</summary>
    public IEnumerable<T> GetHabitatGridObjects<T>(GridObjectAvailability availability) where T : HabitatGridObjectProperties =>
        AllHabitatGridObjectProperties.OfType<T>().Where(properties => (properties.Availability & availability) != 0);

    /// <summary>What the shop offers first: the one of the lowest level, and of those the first by its name.</summary>
    public AnimalProperties? GetFirstShopAnimal(Func<AnimalProperties, bool> predicate) => GetFirstInShop(predicate);

    public AnimalProperties? GetFirstShopAnimalForBiomeType(HabitatBiomeType biomeType) => GetFirstInShop<AnimalProperties>(animal => animal.BiomeType == biomeType);

    public HabitatObjectProperties? GetFirstShopHabitatObject(Func<HabitatObjectProperties, bool> predicate) => GetFirstInShop(predicate);

    /// <summary>
    /// Looks at things of the type that share at least one way of being had with All, and one of
    /// them unlocked at the level is enough. With none of that type the answer is false.
    /// </summary>
    public bool IsHabitatObjectOfTypeUnlocked(HabitatObjectType type, int playerLevel) =>
        GetHabitatGridObjects<HabitatObjectProperties>(GridObjectAvailability.All).Any(properties => properties.ObjectType == type && properties.IsUnlocked(playerLevel));

    /// <summary>
    /// Shared by the three lookups of many keys. A bad key costs only its own entry: of three keys
    /// with the second unknown, two records come back and one error is logged.
    /// </summary>
    private static List<T> FindAll<T>(IEnumerable<string> baseKeys, Func<string, T?> find, string kind) where T : class
    {
        var found = new List<T>();
        foreach (var baseKey in baseKeys)
        {
            if (find(baseKey) is { } properties) found.Add(properties);
            else Log.Error($"Invalid key for {kind}: '{baseKey}'");
        }

        return found;
    }

    /// <summary>
    /// Sorts by the first entry of the unlock levels, which is not searched for the smallest.
    /// Something without levels counts as 0 and so comes before one of level 3. Ties are settled by
    /// the translated name, so the winner can change with the language. Null when nothing in the
    /// shop meets the predicate.
    /// </summary>
    private T? GetFirstInShop<T>(Func<T, bool> predicate) where T : HabitatGridObjectProperties =>
        GetHabitatGridObjects<T>(GridObjectAvailability.Shop)
            .Where(predicate)
            .OrderBy(properties => properties.UnlockLevels.Count > 0 ? properties.UnlockLevels[0] : 0)
            .ThenBy(properties => Localization.Translate(properties.LocalizedName), StringComparer.CurrentCulture)
            .FirstOrDefault();
}
