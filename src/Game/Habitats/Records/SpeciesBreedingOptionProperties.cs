namespace Brambleholt.Habitats;

/// <summary>What it takes to bring two animals of a species together, and how likely it succeeds.</summary>
public sealed class SpeciesBreedingOptionProperties(IPropertyDictionary properties)
{
    public const string PropertiesTypeKey = "speciesBreedingOption";

    public string Identifier { get; } = properties.FullBaseKey;

    public Currency BreedingCost { get; } = properties.GetProperty<Currency>("breedingCost");

    public double BreedingDurationInSeconds { get; } = properties.GetProperty<double>("breedingDurationInSeconds");

    public float MinBaseBreedingChance { get; } = properties.GetProperty<float>("minBaseBreedingChance");

    public float MaxBaseBreedingChance { get; } = properties.GetProperty<float>("maxBaseBreedingChance");

    public float PurchaseChanceIncreaseStep { get; } = properties.GetProperty<float>("purchaseChanceIncreaseStep");

    /// <summary>Each of them pays for better chances.</summary>
    public IReadOnlyList<Currency> IncreaseChanceCostOptions { get; } = properties.GetPropertyList<Currency>("increaseChanceCostOptions");

    /// <summary>The chance to begin with, after earlier failures have added to it.</summary>
    public float ClampBreedingChance(float bonus) => Math.Clamp(MinBaseBreedingChance + bonus, MinBaseBreedingChance, MaxBaseBreedingChance);
}
