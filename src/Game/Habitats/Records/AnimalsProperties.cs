namespace Brambleholt.Habitats;

/// <summary>Names for animals, and the species among which a new player chooses.</summary>
public sealed class AnimalsProperties
{
    /// <summary>Those that were given longest ago come first.</summary>
    private readonly List<string> _maleNames;
    private readonly List<string> _femaleNames;

    public AnimalsProperties(IPropertyDictionaryRoot root, HabitatGridObjectPropertiesList habitatGridObjectPropertiesList)
    {
        var properties = root.GetPropertyDictionary("animals");
        _maleNames = [.. properties.GetPropertyList<string>("maleNames")];
        _femaleNames = [.. properties.GetPropertyList<string>("femaleNames")];
        StarterSpecies = habitatGridObjectPropertiesList.GetAllSpeciesProperties(properties.GetPropertyList<string>("starterSpecies"));
    }

    public IReadOnlyList<SpeciesProperties> StarterSpecies { get; }

    /// <summary>One that hasn't been given for long: two pets with one name would only confuse their friends.</summary>
    public string GetRandomName(AnimalGender gender)
    {
        var names = gender == AnimalGender.Female ? _femaleNames : _maleNames;
        var name = names[Rng.Range(0, (names.Count + 1) / 2)];
        TellGiven(name);
        return name;
    }

    /// <summary>Somebody in the park is called so.</summary>
    public void TellGiven(string name)
    {
        foreach (var names in (ReadOnlySpan<List<string>>)[_maleNames, _femaleNames])
            if (names.Remove(name)) names.Add(name);
    }
}
