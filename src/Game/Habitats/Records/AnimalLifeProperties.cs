namespace Brambleholt.Habitats;

/// <summary>What an animal's age and gender mean for its life.</summary>
public abstract record AnimalLifeProperties
{
    public static AnimalLifeProperties Read(IPropertyDictionary properties) => properties.Type switch
    {
        "animalAdultMale" => new AnimalAdultMaleProperties(properties),
        "animalAdultFemale" => new AnimalAdultFemaleProperties(properties),
        "animalBabyMale" or "animalBabyFemale" => new AnimalBabyProperties(properties),
        var type => throw new NotSupportedException($"Properties type {type} not supported"),
    };
}

/// <summary>Grown animals may have so many families; then they retire.</summary>
public abstract record AnimalAdultProperties(int MaxSuccessfulBreedingAttempts) : AnimalLifeProperties;

public sealed record AnimalAdultMaleProperties(IPropertyDictionary Properties)
    : AnimalAdultProperties(Properties.GetProperty<int>("maxSuccessfulBreedingAttempts"));

/// <summary>Each failure makes the next attempt likelier to succeed.</summary>
public sealed record AnimalAdultFemaleProperties(IPropertyDictionary Properties)
    : AnimalAdultProperties(Properties.GetProperty<int>("maxSuccessfulBreedingAttempts"))
{
    public float BreedingAttemptFailedChanceIncreaseStep { get; } = Properties.GetProperty<float>("breedingAttemptFailedChanceIncreaseStep");
}

/// <summary>Childhood ends by itself, and can be made longer.</summary>
public sealed record AnimalBabyProperties(IPropertyDictionary Properties) : AnimalLifeProperties
{
    public double MatureDurationInSeconds { get; } = Properties.GetProperty<double>("matureDurationInSeconds");

    public Currency MatureCost { get; } = Properties.GetProperty<Currency>("matureCost");

    public int MatureMaxCost { get; } = Properties.GetProperty<int>("matureMaxCost");

    /// <summary>Added to the price for each time that childhood was made longer before.</summary>
    public int ExtendBabyDurationAddedCost { get; } = Properties.GetProperty<int>("extendBabyLifetimeCost");

    public double VideoExtendMatureDurationInSeconds { get; } = Properties.GetProperty<double>("videoExtendMatureDurationInSeconds");

    /// <summary>Weight among the babies of the species.</summary>
    public float BreedingChance { get; } = Properties.GetProperty<float>("breedingChance");
}
