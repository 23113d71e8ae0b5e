/*
 * Reads one species together with everything nested in it: its animals, its card and its breeding
 * options. The animals and the card receive the species itself and look up shared values there, so
 * the plain values are set first and the nested ones after them. Later queries filter the animals
 * by availability, level or a given predicate. Breeding picks a baby by weight from those that the
 * breeding center offers, and names are put together from age and gender.
 */
namespace Brambleholt.Habitats;

/// <summary>A kind of animal: what it eats, where it likes to live, and its animals by age and gender.</summary>
public sealed class SpeciesProperties
{
    public const string PropertiesTypeKey = "species";

    public SpeciesProperties(IPropertyDictionary properties, MultiplierProperties multiplierProperties)
    {
        FullBaseKey = properties.FullBaseKey;
        // The prefix is part of the name: the identifier "zebra" gives "animal/zebra", to which
        // each animal adds its own ending.
        AssetName = $"animal/{properties.GetProperty<string>("assetIdentifier")}";
        NeedsType = properties.GetProperty<CurrencyType>("needsType");
        ProfitIntervalSeconds = properties.GetProperty<double>("profitIntervalSeconds");
        ProfitMaxStacks = properties.GetProperty<long>("profitMaxStacks");
        WildlifePoints = properties.GetProperty<long>("wildlifePoints");
        DescriptionStringReference = properties.GetProperty<string>("descriptionStringReference");
        StringReference = properties.GetProperty<string>("stringReference");
        BiomeType = properties.GetProperty<HabitatBiomeType>("biomeType");
        Rarity = properties.GetProperty<Rarity>("rarity");
        // This species is passed on before it is finished. The constructor of an animal must not
        // read Animals, Card or SpeciesBreedingOptions through it, since they are not set yet.
        Animals = properties.GetAllNestedPropertyDictionariesWithType(AnimalProperties.PropertiesTypeKey, section => new AnimalProperties(section, this));
        // Comes after the animals, so that Animals is set when the card receives the species.
        // SpeciesBreedingOptions is still null at this point.
        Card = properties.GetNestedPropertyDictionary(CardProperties.PropertiesBaseKey, section => new CardProperties(section, this, multiplierProperties));
        SpeciesBreedingOptions = properties.GetAllNestedPropertyDictionariesWithType(
            SpeciesBreedingOptionProperties.PropertiesTypeKey, section => new SpeciesBreedingOptionProperties(section));
    }

    public string FullBaseKey { get; }

    /// <summary>Its voice, and what the names of its pictures begin with.</summary>
    public string AssetName { get; }

    /// <summary>What it eats.</summary>
    public CurrencyType NeedsType { get; }

    /// <summary>From one meal to the next.</summary>
    public double ProfitIntervalSeconds { get; }

    public long ProfitMaxStacks { get; }

    /// <summary>Thanks for letting one of them go.</summary>
    public long WildlifePoints { get; }

    public string DescriptionStringReference { get; }

    public string StringReference { get; }

    public HabitatBiomeType BiomeType { get; }

    public Rarity Rarity { get; }

    /// <summary>Grown ones first; the first stands for the species.</summary>
    public IReadOnlyList<AnimalProperties> Animals { get; }

    public CardProperties Card { get; }

    public IReadOnlyList<SpeciesBreedingOptionProperties> SpeciesBreedingOptions { get; }

    public ILocalizedString LocalizedName => Localization.Key(StringReference);

    /// <summary>As in "zebra foal".</summary>
    public ILocalizedString LocalizedYoungName => Localization.Key($"{StringReference}_young");

    /// <summary>
    /// The lowest among its animals: with levels 4 and 7 it is 4. A species without animals throws
    /// here, whereas IsUnlocked then answers false.
    /// </summary>
    public int FirstUnlockLevel => Animals.Min(animal => animal.FirstUnlockLevel);

    /// <summary>
    /// One unlocked animal opens the whole species, even while its others are still locked.
    /// </summary>
    public bool IsUnlocked(int level) => Animals.Any(animal => animal.IsUnlocked(level));

    public bool HasAnimalOfAvailabilityType(GridObjectAvailability availability) => GetAnimalsOfAvailabilityType(availability).Any();

    /// <summary>
    /// Availability is a set of flags, and one flag in common is enough. The filter runs anew each
    /// time the result is enumerated.
    /// </summary>
    public IEnumerable<AnimalProperties> GetAnimalsOfAvailabilityType(GridObjectAvailability availability) =>
        Animals.Where(animal => (animal.Availability & availability) != 0);

    /// <summary>
    /// Without a predicate this is the first in the order of the data. Null when there are no
    /// animals or none fits.
    /// </summary>
    public AnimalProperties? GetAnimalProperties(Func<AnimalProperties, bool>? predicate = null) =>
        predicate is null ? Animals.FirstOrDefault() : Animals.FirstOrDefault(predicate);

    /// <summary>The babies that a family of this species can have.</summary>
    public IEnumerable<AnimalProperties> GetBreedingOptions() =>
        GetAnimalsOfAvailabilityType(GridObjectAvailability.BreedingCenter).Where(animal => animal.Life is AnimalBabyProperties);

    /// <summary>
    /// The weights are relative and need not add up to 1: with weights 3 and 1 the first baby
    /// should come about three times in four.
    /// </summary>
    public AnimalProperties? GetRandomBreedableAnimalProperties()
    {
        var babies = new WeightedList<AnimalProperties>();
        // The cast and the null override rely on GetBreedingOptions, which lets through only
        // animals whose Life is AnimalBabyProperties. Loosening that filter would break this line.
        foreach (var baby in GetBreedingOptions()) babies.Add(baby, ((AnimalBabyProperties)baby.Life!).BreedingChance);
        return babies.PickRandom();
    }

    /// <summary>As in "adult female zebra" or "female zebra foal".</summary>
    public ILocalizedString LocalizedFullName(AnimalGender? gender = null, AnimalAge? age = null)
    {
        var isYoung = age == AnimalAge.Baby;
        var name = isYoung ? LocalizedYoungName : LocalizedName;
        // The young name already tells the age, so for a baby only the gender goes into the
        // format; otherwise "foal" would be joined by a second word for young. When there is no
        // format for the combination, the bare name is returned.
        return EnumExtensions.AnimalAgeGenderLocalization(gender, isYoung ? null : age) is { } format ? Localization.Format(format, name) : name;
    }

    public VisualRarity GetVisualRarity(bool isLocked = false) => Rarity.ToVisualRarity(isLocked);

    public override string ToString() => FullBaseKey;
}
