namespace Brambleholt.Habitats;

/// <summary>Names for animals, the species among which a new player chooses, and what an animal may find at home.</summary>
public sealed class AnimalsProperties
{
    public AnimalsProperties(IPropertyDictionaryRoot root, HabitatGridObjectPropertiesList habitatGridObjectPropertiesList)
    {
        var properties = root.GetPropertyDictionary("animals");
        MaleNames = properties.GetPropertyList<string>("maleNames");
        FemaleNames = properties.GetPropertyList<string>("femaleNames");
        SecondsBetweenFinds = properties.GetProperty<Range<int>>("secondsBetweenFinds");
        FoundCash = properties.GetProperty<int>("foundCash");
        CommonFinds = properties.GetProperty<int>("commonFinds");
        RareFinds = properties.GetPropertyList<Currency>("rareFinds");
        StarterSpecies = habitatGridObjectPropertiesList.GetAllSpeciesProperties(properties.GetPropertyList<string>("starterSpecies"));
    }

    public IReadOnlyList<string> MaleNames { get; }

    public IReadOnlyList<string> FemaleNames { get; }

    public IReadOnlyList<SpeciesProperties> StarterSpecies { get; }

    public Range<int> SecondsBetweenFinds { get; }

    /// <summary>Times the player's level, twice.</summary>
    public int FoundCash { get; }

    /// <summary>So many are coins for each that is rare.</summary>
    public int CommonFinds { get; }

    public IReadOnlyList<Currency> RareFinds { get; }
}
