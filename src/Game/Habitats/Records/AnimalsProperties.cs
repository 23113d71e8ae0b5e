namespace Brambleholt.Habitats;

/// <summary>Names for animals, and the species among which a new player chooses.</summary>
public sealed class AnimalsProperties
{
    private readonly IReadOnlyList<string> _maleNames;
    private readonly IReadOnlyList<string> _femaleNames;

    public AnimalsProperties(IPropertyDictionaryRoot root, HabitatGridObjectPropertiesList habitatGridObjectPropertiesList)
    {
        var properties = root.GetPropertyDictionary("animals");
        _maleNames = properties.GetPropertyList<string>("maleNames");
        _femaleNames = properties.GetPropertyList<string>("femaleNames");
        StarterSpecies = habitatGridObjectPropertiesList.GetAllSpeciesProperties(properties.GetPropertyList<string>("starterSpecies"));
    }

    public IReadOnlyList<SpeciesProperties> StarterSpecies { get; }

    public string GetRandomName(AnimalGender gender) => (gender == AnimalGender.Female ? _femaleNames : _maleNames).PickRandom()!;
}
