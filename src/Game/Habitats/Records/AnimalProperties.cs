/*
 * Holds the balance data of one animal and answers the questions that every habitat object must
 * answer. What is the same for the whole species, such as biome, rarity, name and meal interval,
 * is read through SpeciesProperties and not stored twice. The species builds its animals and hands
 * itself to each of them, so the two refer to each other. Life carries what only some ages and
 * genders need.
 */
namespace Brambleholt.Habitats;

/// <summary>An animal of one species, age and gender. It is paid for with its species' cards.</summary>
public sealed class AnimalProperties : HabitatGridObjectProperties
{
    public const string PropertiesTypeKey = "animal";
    public const string SortingId = "Animal";

    public AnimalProperties(IPropertyDictionary properties, SpeciesProperties speciesProperties) : base(properties)
    {
        // The species may still be under construction here, with its list of animals not yet set,
        // so only the reference is kept. Whatever depends on it is worked out later, in the
        // properties below.
        SpeciesProperties = speciesProperties;
        Gender = properties.GetProperty<AnimalGender>("gender");
        Age = properties.GetProperty<AnimalAge>("age");
        CardCost = properties.GetProperty<Currency>("cardCost");
        NeedsAmount = properties.GetProperty<int>("needsAmount");
        PreviewScale = properties.GetProperty<float>("previewScale");
        WorldScale = properties.GetProperty<float>("worldScale");
        // Without this section Life stays null. With one, its type picks the record, and an
        // unknown type throws, so the animal is not created.
        if (properties.TryGetNestedPropertyDictionary("AgeGenderSettings", out var life)) Life = AnimalLifeProperties.Read(life);
    }

    public SpeciesProperties SpeciesProperties { get; }

    public AnimalGender Gender { get; }

    public AnimalAge Age { get; }

    public bool IsBaby => Age == AnimalAge.Baby;

    public Currency CardCost { get; }

    /// <summary>Food for one meal.</summary>
    public int NeedsAmount { get; }

    public double NeedsFulfillDurationSeconds => SpeciesProperties.ProfitIntervalSeconds;

    /// <summary>In windows, where each is as large as it fits.</summary>
    public float PreviewScale { get; }

    public float WorldScale { get; }

    /// <summary>Null for animals that neither grow nor found families.</summary>
    public AnimalLifeProperties? Life { get; }

    /// <summary>
    /// With the asset name "animal/zebra", a young male gives "animal/zebra/babyMale" and a grown
    /// female "animal/zebra/female". The baby part takes the name of the enum member, so renaming a
    /// gender changes the path.
    /// </summary>
    public override string PictureName => $"{SpeciesProperties.AssetName}/{(IsBaby ? $"baby{Gender}" : Gender == AnimalGender.Male ? "male" : "female")}";

    public override Currency PurchaseCost => CardCost;

    public override ILocalizedString LocalizedSubtitle => Gender.ToLocalizedString();

    public override bool CanBeStoredInWarehouse => true;

    public override HabitatBiomeType BiomeType => SpeciesProperties.BiomeType;

    public override Rarity Rarity => SpeciesProperties.Rarity;

    public override string StringReference => SpeciesProperties.StringReference;

    /// <summary>Babies are as hard to get as their parents.</summary>
    public override bool IsExclusive =>
        (IsBaby ? SpeciesProperties.GetAnimalProperties(animal => !animal.IsBaby) ?? this : this).Availability == GridObjectAvailability.Nowhere;

    public ILocalizedString LocalizedDescription => Localization.Key(SpeciesProperties.DescriptionStringReference);

    /// <summary>Who isn't called a cub is grown.</summary>
    public ILocalizedString LocalizedFullName => SpeciesProperties.LocalizedFullName(Gender, IsBaby ? Age : null);

    /// <summary>
    /// No gender is passed, so young males and females share one name, while grown ones go by the
    /// name of the species.
    /// </summary>
    public override ILocalizedString LocalizedKindName => IsBaby ? SpeciesProperties.LocalizedFullName(age: Age) : LocalizedName;

    public override ILocalizedString GetPluralLocalizedType(long amount) => Localization.PluralKey("animal", amount);
}
